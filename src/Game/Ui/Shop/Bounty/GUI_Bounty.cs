using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The bounty hunter's stall: six offers for skulls, which are renewed when the timer runs out, or at once for gold.</summary>
public sealed partial class GUI_Bounty : GUI_Base
{
    private const float FirstCardDelay = 0.1f, NextCardDelay = 0.05f;

    private TimerSaveData? bountyTimer;
    private bool shownAsFree;

    /// <summary>In the order of their slots.</summary>
    public IReadOnlyList<GUI_Bounty_Item> guiBounties => scrollList.Views;

    /// <summary>The coroutine ends when the screen is shown and explained.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Bounty>();

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btnTimerRefresh.Commits(RefreshBountiesForGold);
        btnTimerRefresh.Sound = null;
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        GUI_MainMenu.RemoveJustUnlockedItem(eItemID.bountySystem);
        Refresh(needAnim: true);
        yield return Wait.For(base.Show([]));

        using var hold = HoldInput();
        anim.Play();
        yield return Wait.Seconds(anim.LengthOf(ShowClip));
        if (!IsAlive) yield break;
        yield return Await(GUI_NewMenuTutorial.Check(GUI_NewMenuTutorial.eType.bounty));
        MenuTutorial.Show(MenuTutorial.eID.bountySystem, 1);
    }

    public void Refresh(bool needAnim)
    {
        if (needAnim) InitBounties(needAnim: true);
        scrollList.Position = 0;
        foreach (var card in guiBounties) card.Refresh(BountySystem.GetBountyByIndex(card.displayOrder));
        lblSkull1Count.SetText("x" + Util.FormatCash(User.Params[eItemID.bounty_skull_1]));
        int golden = User.Params[eItemID.bounty_skull_2];
        lblSkull2Count.SetText("x" + Util.FormatCash(golden));
        goSkull2.SetActive(golden > 0 || guiBounties.Any(static card => card.bounty?.Price?.GetItem(eItemID.bounty_skull_2).Amount > 0));
    }

    /// <summary>Builds the cards. Without a running timer it starts one and draws new offers.</summary>
    public void InitBounties(bool needAnim)
    {
        if (User.GetTimerSaveData(eTimerType.bounty) == null)
        {
            long end = Clock.Now.AddSeconds(GameDatas.BOUNTY_SHOP_REFRESH_TIME).Ticks;
            User.AddTimer(new TimerSaveData(eTimerType.bounty, 0, 0, 0, end, true, 0), needSound: true);
            BountySystem.RandomizeNewActualBounties();
        }
        bountyTimer = User.GetTimerSaveData(eTimerType.bounty);
        // A slot that has another offer now gets a new card.
        var offers = Enumerable.Range(1, BountySystem.BOUNTY_COUNT)
            .Select(static slot => (Slot: slot, BountySystem.GetBountyByIndex(slot)?.ID));
        scrollList.Show(offers, (card, offer) =>
        {
            card.displayOrder = offer.Slot;
            card.Refresh(BountySystem.GetBountyByIndex(offer.Slot));
            if (!needAnim) return;
            card.Node.SetActive(false);
            Launch(ShowLater(card.Node, FirstCardDelay + NextCardDelay * (offer.Slot - 1)));
        }, make: _ => pBountyItem());
        ShowPrice();
    }

    /// <summary>The offers' time is over. They stay until the player wants new ones: he may just be about to take one.</summary>
    private bool IsRenewalFree => bountyTimer is not { } timer || timer.GetRechargeCountdown() <= 0;

    private void ShowPrice()
    {
        shownAsFree = IsRenewalFree;
        lblTimerRefreshPrice.SetText(shownAsFree ? Localization.Localize("LBL_free") : $"{GameDatas.BOUNTY_SHOP_REFRESH_GOLD}");
    }

    public static IEnumerator<Wait> ShowLater(Node go, float delay)
    {
        yield return Wait.Seconds(delay);
        go.OrNull()?.SetActive(true);
    }

    public override void Step()
    {
        base.Step();
        if (bountyTimer == null) return;
        var left = bountyTimer.isJustCompleted || bountyTimer.EndDate < Clock.Now ? TimeSpan.Zero : bountyTimer.EndDate - Clock.Now;
        if (shownAsFree != IsRenewalFree) ShowPrice();
        lblTimer.SetText($"{left.Hours:00}:{left.Minutes:00}:{left.Seconds:00}");
    }

    public IEnumerator<Wait> RefreshBountiesForGold()
    {
        int price = IsRenewalFree ? 0 : GameDatas.BOUNTY_SHOP_REFRESH_GOLD, missing = price - User.Params[eItemID.gold];
        if (missing > 0)
        {
            Click();
            yield return Await(GUI_NotEnoughPopup.Open(eItemID.gold, missing));
            yield break;
        }
        User.Params[eItemID.gold] -= price;
        PluginManager.analytics?.TrackEvent(eEvent.RefreshBounty, new() { ["Placement"] = "BountyRefresh", ["Gold"] = price }, false);
        User.RemoveTimer(eTimerType.bounty);
        InitBounties(needAnim: true);
        Click(SoundManager.eSoundClip2D.GUI_Button_Buy_01);
        User.OnParamChanged();
        // Blocks taps for a moment, so that a double tap does not pay for a second refresh.
        yield return Wait.Seconds(GUI_BuyButton.FxTime);
    }

    public IEnumerator<Wait> OnClose()
    {
        if (!inputEnabled) yield break;
        using (HoldInput()) yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        yield return Await(BackToHub());
    }

    public override void OnReactivate()
    {
        base.OnReactivate();
        Refresh(needAnim: false);
    }
}
