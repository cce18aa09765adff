namespace Sorvik.Game;

public static class Metascore
{
    public static void AddPoints(eMetascore type, float multiplier) { }
}
