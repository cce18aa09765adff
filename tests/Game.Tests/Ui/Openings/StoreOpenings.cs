/*
 * Supplies the values for store, bounty, VIP and offer screens, each passed through Loaded. That
 * helper takes a function, not a value, so that lookups run only after the tables are filled;
 * searching mysteryBoxes earlier would find nothing.
 */
namespace Sorvik.Game.Tests;

internal sealed class StoreOpenings : IOpenings
{
    public Dictionary<string, Func<object?[]>> Values => new()
    {
        [nameof(GUI_GetReward)] = () =>
            [Loaded(() => GameDatas.mysteryBoxes.Find(box => box.Type == DMysteryBox.eType.giant_loot)), 10, false, false],
        [nameof(GUI_Store)] = () => [Loaded(() => GUI_Store.eOpenType.chests)],
        [nameof(GUI_Bounty)] = () => [Loaded(() => 0)],
        [nameof(GUI_VIPInfo)] = () => [Loaded(() => 0)],
        [nameof(GUI_VIPLevelUp)] = () => [Loaded(() => 10)],
        [nameof(GUI_SpecialOffer_Mix)] = () => [Loaded(() => Workshop.StoreScreens.Sale(withVehicle: false)), true],
        [nameof(GUI_SpecialOffer_Vehicle)] = () => [Loaded(() => Workshop.StoreScreens.Sale(withVehicle: true)), true],
    };

    /// <summary>The store's tables come with a login. Its explainers are screens of their own.</summary>
    private static T Loaded<T>(Func<T> value)
    {
        // An empty table means that no login has happened yet, so later openings skip it while the
        // table stays filled.
        if (GameDatas.mysteryBoxes.Count == 0) Workshop.GalleryScene.LogIn();
        Workshop.Lessons.SkipMenus();
        return value();
    }
}
