/*
 * LoadMetascoreDatas reports success at once without reading anything, so a caller can go straight
 * on.
 */
namespace Sorvik.Game;

public static class Metascore
{
    public static string balanceString = "";

    public static bool LoadMetascoreDatas() => true;
    public static void AddPoints(eMetascore type, float multiplier) { }
}
