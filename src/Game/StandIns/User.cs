namespace Sorvik.Game;

public static class User
{
    public static int Quality { get; set; }
}
