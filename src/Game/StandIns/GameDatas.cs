/*
 * Answers lookups of shop and reward data: boxes and purchases give null, and the loaders report
 * success without reading anything. The bronze to silver exchange is the one lookup with a result.
 */
namespace Sorvik.Game;

public static partial class GameDatas
{
    public static int CurrentSpecialOfferID;
    public static long SpecialOfferStartTimeTicks;

    public static DMysteryBox? GetMysteryBoxData(int mysteryID) => null;
    public static DIAP? GetIAPData(eIAP iapId) => null;
    public static void UpdateTokenConverts() { }
    public static void UpdateVideos() { }
    public static void InitCurrentSpecialOfferAvailability() { }
    /// <summary>
    /// Builds a new object on each call, so two results are never the same instance; any other type
    /// gives null.
    /// </summary>
    public static DTokenConvert? GetTokenConvert(DTokenConvert.eType id) =>
        id == DTokenConvert.eType.vehicle_bronze_to_silver ? new(id, eItemID.token_vehicle_bronze, eItemID.token_vehicle_silver) : null;
    public static DMysteryBox? GetRandomDailyRewardMysteryBoxData() => null;
    public static DIAP? GetStarterBoxData() => null;
    /// <summary>
    /// True lets a caller that checks the result go on, although no bundles are available
    /// afterwards.
    /// </summary>
    public static bool LoadBundleDatas() => true;
    public static bool LoadMysteryBoxDatas() => true;
}
