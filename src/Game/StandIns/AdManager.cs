namespace Sorvik.Game;

public static class AdManager
{
    public static bool AdsEnabled = true;
}
