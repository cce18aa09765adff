using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One loot box in the store: its front opens boxes, bought or owned, and its back lists what may be inside.</summary>
public sealed partial class GUI_Store_MysteryBox_Pack : Widget, IStep
{
    /// <summary>Boxes up to this price can also be bought by the hundred and the thousand.</summary>
    private const int DearestInBulk = 5;

    private const int SecondRaysFrom = 20, ThirdRaysFrom = 150, RedText = 6, GreenText = 3;
    private const float FlipSpeed = 6;

    private static readonly Vector3 _showScale = Vector3.One, _hideScale = new(0, 1, 1);

    private int goldPrice;
    private bool isBasic = true, isTurning, sellsInBulk;

    /// <summary>True while the tile offers the tutorial's free box.</summary>
    private bool isGift;

    public int SpecialID;
    public DMysteryBox mysteryBox = null!;

    private int Owned => User.GetMysteryBox(mysteryBox.SpecialID);

    /// <summary>A tile with the buttons that suit the box's price.</summary>
    public static GUI_Store_MysteryBox_Pack For(DMysteryBox box) => new() { sellsInBulk = PriceOf(box) <= DearestInBulk };

    private static int PriceOf(DMysteryBox box) => box.Price?.GetItem(eItemID.gold).Amount ?? 0;

    protected override void Wire()
    {
        btnOpen.Tapped(() => OnOpen(1));
        btnOpen10.Tapped(() => OnOpenMore(10));
        btnOpen100.Tapped(() => OnOpenMore(100));
        btnOpen1000.Tapped(() => OnOpenMore(1000));
        btnOpenAll.Commits(OnOpenAll);
        btnInfo.Tapped(OnInfo);
        btnInfoBack.Tapped(OnInfoBack);
        btnOpen.btn.Sound = btnOpen10.btn.Sound = btnOpen100.btn.Sound = btnOpen1000.btn.Sound = btnOpenAll.Sound = null;
    }

    public void Set(DMysteryBox box, bool isActive)
    {
        // The tutorial's free offer must outlast a refresh for as long as it is lit.
        if (btnOpen.Node.Get<GUI_HighlightObject>() is { isHighlighted: true }) return;
        (mysteryBox, goldPrice, isGift) = (box, PriceOf(box), false);
        lbl_title.SetText(box.Name);
        go_badge.Node.SetActive(isActive);
        lbl_duration.Node.SetActive(box is DMysteryBoxTimeLimited { DurationHour: not 0 });
        mshCrate.Set(box.GetSpriteData(large: true));
        lbl_rewardCount.SetText(Localization.Localize("STORE_receive", box.GetRewardCountString()));
        lbl_price.SetText(Localization.Localize("STORE_each", Util.FormatCash(goldPrice)));
        go_rays1.SetActive(goldPrice < SecondRaysFrom);
        go_rays2.SetActive(goldPrice is >= SecondRaysFrom and < ThirdRaysFrom);
        go_rays3.SetActive(goldPrice >= ThirdRaysFrom);
        ListContents();
        foreach (var (button, count) in new[] { (btnOpen, 1), (btnOpen10, 10), (btnOpen100, 100), (btnOpen1000, 1000) })
            button.Refresh(Localization.Localize("STORE_open", count), ItemRequirement.Init(0, goldPrice * count), needFree: false);
        if (!isTurning) ShowSide(basic: true);
        Refresh();
    }

    private void ListContents()
    {
        var contents = mysteryBox.Items.Where(static entry => entry.Amount >= 1 && entry.Item.ItemID != eItemID.none)
            .GroupBy(static entry => entry.Item, static entry => entry.Amount)
            .Select(static amounts => (Item: amounts.Key, Least: amounts.Min(), Most: amounts.Max()))
            .OrderBy(static content => GetItemPriority(content.Item.ItemID));
        scrollList.Show(contents, static (row, content) =>
        {
            Screens.SetRewardGUI(content.Item, 0, row.rewardSlot.vqs_icon, null, null, shortenFormat: false);
            row.rewardSlot.lbl_count.SetText(content.Least == content.Most ? $"x{content.Least}" : $"x{content.Least}-{content.Most}");
            row.lbl_name.SetText(GameDatas.GetItemName(content.Item.ItemID, needFullName: true));
        });
    }

    /// <summary>Gold tokens first, then silver and bronze ones, ammunition, gold, cash and the rest.</summary>
    public static int GetItemPriority(eItemID itemID) => itemID switch
    {
        _ when GameDatas.TokenOf(itemID) is { } token => (int)itemID + 3000 - 1000 * token.Grade,
        >= eItemID.ammo_minigun and <= eItemID.ammo_rifle => (int)itemID + 4000,
        eItemID.gold => 5001,
        eItemID.coin => 6000,
        _ => (int)itemID + 10000,
    };

    public void Refresh()
    {
        int owned = Owned;
        lblFreeBoxCount.SetText(Localization.Localize("STORE_owned",
            Util.Colorize(Util.FormatCash(owned), owned < 1 ? RedText : GreenText)));
        goHasFreeBox.SetActive(owned >= 1);
        goDontHaveFreeBox.SetActive(owned < 1);
        lbl_price.Node.SetActive(owned < 1);
        ShowButtons(sellsInBulk ? 4 : 2);
    }

    /// <summary>The tutorial's gift: one button, and no price.</summary>
    public void SetFree()
    {
        isGift = true;
        lbl_price.SetText(Localization.Localize("LBL_free"));
        ShowButtons(1);
        btnOpen.Refresh(null, ItemRequirement.Init(0, 0), needFree: false);
    }

    public void Step()
    {
        if (isGift && MenuTutorial.MysteryBoxTutorialReward == null) Set(mysteryBox, isActive: false);
        if (lbl_duration.Node.ActiveSelf) lbl_duration.SetText(StoreTexts.AvailableFor(mysteryBox.GetRechargeCountdown()));
    }

    public IEnumerator<Wait> OnOpenMore(int qty) => OnOpen(qty);

    public IEnumerator<Wait> OnOpenAll() => OnOpen(Owned);

    /// <summary>Opens owned boxes, at most as many as there are; only a player who has none pays.</summary>
    public IEnumerator<Wait> OnOpen(int count)
    {
        if (!Screens.CheckInternet(showPopup: true)) yield break;
        // The price that was shown holds, even if the tile is refreshed during the waits.
        bool isGift = this.isGift;
        Screens.Get<GUI_Store>()?.mysteryScrollList.Scroll.SetScrolling(false);
        // All waiting comes before the payment, so that the box is paid and opened in one frame.
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        while (GUI_2D.isShowing) yield return Wait.Frame;

        bool isFree = Owned > 0;
        if (isFree) count = Math.Min(count, Owned);
        if (count < 1 || !IsAlive || !isFree && !mysteryBox.IsAvailable()) yield break;
        isGift &= !isFree;
        if (isGift) count = 1;
        int total = isFree || isGift ? 0 : goldPrice * count;
        string reason = $"Open a loot box {mysteryBox.Type}";

        Routine? opening = null;
        yield return Await(new Purchase(total, reason) { Grant = Open }.Make());
        if (opening != null) yield return Wait.For(opening);

        void Open()
        {
            if (isFree) User.AddMysteryBox(mysteryBox.SpecialID, -count);
            // What the tutorial has promised lies in the free box alone.
            if (!isGift) MenuTutorial.MysteryBoxTutorialReward = null;
            // Purchase records no transaction for a price of 0, but the back office wants free openings too.
            if (total == 0) AdminTool.Instance.AddTransactionToBulk(eItemID.gold, 0, reason);
            opening = Screens.Run(Screens.ShowReward3D(mysteryBox, count, isFree, openForReward: false));
        }
    }

    public void OnInfo() => Run(Turn(toBasic: false));

    public void OnInfoBack() => Run(Turn(toBasic: true));

    /// <summary>Flips the tile: one side is squeezed to nothing, the other widens.</summary>
    public IEnumerator<Wait> Turn(bool toBasic)
    {
        if (isTurning) yield break;
        isTurning = true;
        try
        {
            if (!toBasic) scrollList.Position = 0;
            yield return Wait.For(Scale(_showScale, _hideScale));
            ShowSide(toBasic);
            yield return Wait.For(Scale(_hideScale, _showScale));
        }
        finally
        {
            // Also when a change of tabs cuts the flip short.
            goCommon.LocalScale = goBasic.LocalScale = goInfo.LocalScale = _showScale;
            isTurning = false;
        }

        IEnumerator<Wait> Scale(Vector3 from, Vector3 to)
        {
            Run(GUIAnimation.PlayScale(goCommon, from, to, FlipSpeed));
            return GUIAnimation.PlayScale(isBasic ? goBasic : goInfo, from, to, FlipSpeed);
        }
    }

    private void ShowSide(bool basic)
    {
        isBasic = basic;
        goBasic.SetActive(basic);
        goInfo.SetActive(!basic);
    }
}
