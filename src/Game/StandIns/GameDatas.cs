namespace Sorvik.Game;

public static partial class GameDatas
{
    public static DMysteryBox? GetMysteryBoxData(int mysteryID) => null;
    public static DIAP? GetIAPData(eIAP iapId) => null;
    public static void UpdateTokenConverts() { }
    public static void UpdateVideos() { }
}
