using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The store: loot boxes for gold, cash and gold packs with made-up prices, and videos that pay a little. It is always opened through
/// <see cref="GUI_2D.ShowStore"/>.
/// </summary>
public sealed partial class GUI_Store : GUI_Base
{
    public enum eOpenType
    {
        chests = 0,
        coins = 1,
        golds = 2,
    }

    private eOpenType actualSubMenuIdx;

    /// <summary>Only boxes that can give one of these are listed; null lists all.</summary>
    private List<eItemID>? itemIDs;

    public eOpenType ActualSubMenuIdx => actualSubMenuIdx;

    public IReadOnlyList<GUI_Store_MysteryBox_Pack> goScrollListMysteryItems => mysteryScrollList.Views;
    public IReadOnlyList<GUI_Store_Bundle_Pack> goScrollListBundleItems => bundleScrollList.Views;

    /// <summary>The coroutine ends when the store is shown and explained.</summary>
    public static IEnumerator<Wait> Open(eOpenType tab, List<eItemID>? wanted) => Screens.ShowIE<GUI_Store>(tab, wanted);

    internal override bool IsForRuns => true;

    protected override void Wire()
    {
        btnSubMenus.Tapped(index => OnSubMenu((eOpenType)index));
        btn_vip.Tapped(OnVip);
        bundleScrollList.Node.SetActive(false);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        if (values.Length > 1) itemIDs = Value<List<eItemID>?>(values, 1, null);
        ShowSubMenu(Value(values, 0, eOpenType.chests), null);
        RoadControll.Instance?.ResetDirection();
        SetBackButtonVisible(true);
        btn_vip.Node.SetActive(!GUI_TopBar.IsReviveWaiting);
        CrateStage.Rehearse();
        yield return Wait.For(base.Show([]));

        using var hold = HoldInput();
        if (actualSubMenuIdx == eOpenType.chests) yield return Await(GUI_NewMenuTutorial.Check(GUI_NewMenuTutorial.eType.chests));
        if (IsAlive) Refresh(isTutorialAllowed: true);
    }

    /// <summary>The button is shown whatever the flag says.</summary>
    public void SetBackButtonVisible(bool visible)
    {
        btn_back.Node.SetActive(true);
        OnCloseAction = OnBack;
        Screens.SetTopBarCurrency(true);
    }

    /// <param name="pItemIDs">Null keeps the present filter.</param>
    public void ShowSubMenu(eOpenType idx, List<eItemID>? pItemIDs)
    {
        actualSubMenuIdx = idx;
        itemIDs = pItemIDs ?? itemIDs;
        for (int i = 0; i < goSubMenusContent.Length; i++) goSubMenusContent[i].SetActive(i == (int)idx);
        btnSubMenus.Selected = (int)idx;
        PlaceMarker();
        goAds.SetActive(idx > eOpenType.chests);
        if (Enum.IsDefined(idx)) lblNavigation.SetText(Localization.Localize(pages[(int)idx].Key));
        Refresh(isTutorialAllowed: false);
    }

    public override void OnParamsChanged() => Refresh(isTutorialAllowed: false);

    public void Refresh(bool isTutorialAllowed)
    {
        if (actualSubMenuIdx == eOpenType.chests) RefreshBoxes(isTutorialAllowed);
        else RefreshPacks();
        lblVipLevel.SetText(Localization.Localize("VIP_level", VIPSystem.Instance.Level));
        btnSubMenus[(int)eOpenType.chests].Badge.Show(User.GetMysteryBoxCount());
    }

    private void RefreshPacks()
    {
        var basePack = GameDatas.GetIAPData(actualSubMenuIdx == eOpenType.golds ? eIAP.gold_pack_1 : eIAP.coin_pack_1);
        foreach (var tile in Node.AllBelow<GUI_Store_IAP_Pack>())
            if (GameDatas.GetIAPData(tile.type) is { } pack) tile.Set(pack, User.HasIAP(tile.type), basePack);
        foreach (var tile in Node.AllBelow<GUI_Store_Video_Pack>())
            if (GameDatas.GetVideo(tile.type) is { } video) tile.Set(video, isActive: false);
    }

    private void RefreshBoxes(bool isTutorialAllowed)
    {
        var datas = GameDatas.GetMysteryBoxDatasByReward(itemIDs);
        RefreshMysteryScrollList(datas, mysteryScrollList, mystery_go_scrollListItem, TileDistance, isTutorialAllowed);
        if (datas.Count == 0 && itemIDs is { Count: > 0 })
        {
            itemIDs = null;
            ShowSubMenu(eOpenType.chests, null);
        }
        else if (datas.Count > 0 && isTutorialAllowed)
        {
            MenuTutorial.Show(MenuTutorial.eID.mysterybox, 1);
            MenuTutorial.Show(MenuTutorial.eID.freeChest, 1);
        }
    }

    /// <summary>Owned boxes come first, also those that are not on sale. The tutorial lists the cheapest first.</summary>
    public static void RefreshMysteryScrollList(List<DMysteryBox> datas, DataList<GUI_Store_MysteryBox_Pack> scrollList,
        Func<DMysteryBox, GUI_Store_MysteryBox_Pack> go_scrollListItem, float offset, bool isTutorialAllowed)
    {
        bool isByPrice = isTutorialAllowed && User.ActualTutorialId == MenuTutorial.eID.mysterybox;
        var boxes = datas.Where(static box => box.IsAvailable() || User.GetMysteryBox(box.SpecialID) > 0)
            .OrderBy(box => isByPrice ? box.Price?.GetFirstItem().Amount ?? 0 : box.GetDisplayOrder());
        scrollList.Show(boxes, static (tile, box) =>
        {
            tile.SpecialID = box.SpecialID;
            tile.Set(box, isActive: false);
        }, _ => offset, go_scrollListItem);
    }

    /// <summary>No tab shows bundles; only the Workshop calls this.</summary>
    public void RefreshBundleScrollList(
        List<DBundle> datas, DataList<GUI_Store_Bundle_Pack> scrollList, Func<GUI_Store_Bundle_Pack> go_scrollListItem, float offset) =>
        scrollList.Show(datas.Where(static bundle => bundle.IsAvailable()).OrderBy(static bundle => bundle.DisplayOrder),
            static (tile, bundle) =>
            {
                tile.SpecialID = bundle.SpecialID;
                tile.Set(bundle, isActive: false);
            }, _ => offset, bundle => bundle.GetItem(eItemID.vehicle) != null ? bundleCar_go_scrollListItem() : go_scrollListItem());

    /// <summary>The player looks around for himself: what he was sent here for no longer hides the other boxes.</summary>
    public IEnumerator<Wait> OnSubMenu(eOpenType idx)
    {
        yield return Await(GUI_CrossFader.Show());
        itemIDs = null;
        if (IsAlive) ShowSubMenu(idx, null);
        GUI_CrossFader.Hide();
    }

    public IEnumerator<Wait> OnBack()
    {
        if (!inputEnabled) yield break;
        inputEnabled = false;
        Click();
        yield return Await(GUI_CrossFader.Show());
        MenuTutorial.Complete(MenuTutorial.eID.forge, true);
        MenuTutorial.Complete(MenuTutorial.eID.mysterybox, true);
        MenuTutorial.Complete(MenuTutorial.eID.freeChest, true);
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        yield return Await(Screens.CloseIE(this));
        Screens.Get<GUI_WeaponSelect_Popup>()?.Refresh();
        // The top bar closes the current menu before it opens the store, so there may be no screen below.
        if (Screens.GetGUICount() == 0) yield return Await(Screens.OnMap());
    }

    public static IEnumerator<Wait> OnVip() => GUI_VIPInfo.Open();
}
