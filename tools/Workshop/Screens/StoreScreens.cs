/*
 * Shows the store, its bundles, the special offers and the crates, each as a coroutine on a newly
 * started game. The table pairs a name with an action, and each action goes through Start, which
 * prepares the game and the player before it launches the coroutine.
 */
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.ScreenFlow;

namespace Sorvik.Workshop;

/// <summary>The store, its offers and bundles, and every kind of crate.</summary>
public static class StoreScreens
{
    public static readonly (string Name, Action Build)[] All =
    [
        ("store", static () => Start(static () => Screens.ShowStore(GUI_Store.eOpenType.chests, null))),
        ("store-bundles", static () => Start(Bundles)),
        ("offers", static () => Start(Offers)),
        ("crates", static () => Start(Crates)),
        ("bounty", static () => Start(GUI_Bounty.Open)),
    ];

    /// <summary>
    /// Takes a function and calls it last, so that whatever the show looks up at once already finds
    /// the scenes registered, the game started and the skulls counted.
    /// </summary>
    internal static void Start(Func<IEnumerator<Wait>> show)
    {
        Content.GameScenes.Register();
        GalleryScene.StartGame();
        Lessons.LeaveOnly();
        Lessons.SkipMenus();
        User.Params[eItemID.bounty_skull_1] = 64;
        Launch(show());
    }

    private static IEnumerator<Wait> Bundles()
    {
        yield return Await(Screens.ShowStore(GUI_Store.eOpenType.chests, null));
        var store = Screens.Get<GUI_Store>()!;
        // The store was opened on its chests, so the lists are swapped by hand here, before the
        // bundle list gets its tiles.
        store.mysteryScrollList.Node.SetActive(false);
        store.bundleScrollList.Node.SetActive(true);
        store.RefreshBundleScrollList(GameDatas.bundles, store.bundleScrollList, store.bundle_go_scrollListItem, GUI_Store.TileDistance);
    }

    /// <summary>Each opens when the one before is closed.</summary>
    private static IEnumerator<Wait> Offers()
    {
        yield return Await(Screens.ShowStore(GUI_Store.eOpenType.golds, null));
        // Building the array evaluates the arguments of all popups now. Both sales therefore start
        // their half hour here, and the second has already lost the time that the earlier popups
        // stayed open.
        IEnumerator<Wait>[] popups =
        [
            OfferPopup.Open(GameDatas.GetSpecialOfferByID(1)!, isFlashSale: false), OfferPopup.Open(Sale(false), isFlashSale: true),
            OfferPopup.Open(Sale(true), isFlashSale: true), GUI_VIPLevelUp.Open(10),
        ];
        foreach (var popup in popups)
        {
            // The popup's coroutine may end while it is still on screen, so the loop below holds
            // the next one back until no popup is left.
            yield return Await(popup);
            while (Screens.HasPopup()) yield return Wait.Frame;
        }
    }

    /// <summary>The fullest bundle with or without a vehicle, on sale for half an hour.</summary>
    public static DBundle Sale(bool withVehicle) => FlashSaleManager.CopyBundle(
        GameDatas.bundles.Where(bundle => bundle.GetItem(eItemID.vehicle) != null == withVehicle)
            .MaxBy(static bundle => bundle.Reward?.Items.Count),
        Clock.Now, Clock.Now.AddMinutes(30), discountLevel: 2)!;

    private static IEnumerator<Wait> Crates()
    {
        for (int kind = 1; kind <= CrateStage.Kinds.Count; kind++)
        {
            // Kinds are counted from 1 but the list from 0, so kind 1 takes Kinds[0] and gets the
            // ID -1.
            var box = new DMysteryBox(-kind, (DMysteryBox.eType)kind, CrateStage.Kinds[kind - 1].Crate, null, 3, 3, 0, isAvailable: false);
            box.Items.AddRange(GameDatas.mysteryBoxes.Where(static sold => sold.IsAvailable()).SelectMany(static sold => sold.Items));
            yield return Await(GUI_GetReward.Open(box, 1, openForFree: true, openForReward: true));
        }
    }
}
