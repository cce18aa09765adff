using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The hub: nine tiles that lead to the modes, the banners of offers, the free box and the quests. This file has its entry sequence and
/// where a tap leads; <see cref="GUI_2D.OnMap"/> opens it.
/// </summary>
public sealed partial class GUI_MainMenu : GUI_Base
{
    private const float RecheckDelay = 0.2f;
    private const int QuestStepOnHub = 5;

    /// <summary>True once the entry sequence has ended.</summary>
    public bool isShowEnded;

    /// <summary>Resets the static state to its values at the program's start.</summary>
    internal static void Setup()
    {
        (specialOfferIndex, specialBundle, justUnlockedItem) = (-1, null, new DReward());
        announced.Clear();
        (isSpecialBundlePoppedUp, nextSpecialBundlePopUpTime) = (false, DateTime.MaxValue);
    }

    /// <summary>The coroutine ends when the hub is shown and has shown its news.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_MainMenu>();

    internal override GUI_TopBar.eIndex Tab => GUI_TopBar.eIndex.map;

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        Route(btnStory.btn, OnStory);
        Route(btnItems.btn, OnItems);
        Route(btnStore.btn, OnStore);
        Route(btnTournament.btn, OnTournament);
        Route(btnChallenge.btn, OnChallenge);
        Route(btnExplore.btn, OnExplore);
        Route(btnArena.btn, OnArena);
        Route(btnTurret.btn, OnTurret);
        Route(btnBounty.btn, OnBounty);
        Route(btn_specialOffer, OnSpecialOffer);
        Route(btn_daily_reward_box, OnDailyRewardBox);
        Route(btn_quest, OnQuest);
        Route(btn_flashSale, OnFlashSale);
        btnStory.btn.Shortcut = Key.Enter;
    }

    private void Route(Button button, dOnIEnumerator route)
    {
        button.Sound = null;
        button.Tapped(Steps);

        IEnumerator<Wait> Steps()
        {
            if (!isRefreshingButtonAnimations) yield return Await(route());
        }
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        Node.SetActive(false);
        UpdateAttention();
        isShowEnded = false;
        if (User.ActualTutorialId == MenuTutorial.eID.quest && MenuTutorial.ActualTutorialIdx >= 2)
            MenuTutorial.Complete(MenuTutorial.eID.quest, true);
        if (specialOfferIndex == -1) specialOfferIndex = Rng.Effects.Range(0, specialofferPics.Length);
        foreach (var tile in new[] { btnArena, btnChallenge, btnExplore, btnItems, btnStory, btnTournament, btnTurret, btnBounty })
            tile.ResetComponents();
        User.CheckTurretWeapon();
        User.CheckWeapon();
        User.CheckDailyRewardBox();
        RefreshAll();
        // A hub that is open already was switched off above, and the base leaves it as it is.
        if (isShown) Node.SetActive(true);
        // No other menu may open before the daily bonus has.
        using (HoldInput())
        {
            yield return Wait.For(base.Show(values));
            if (!IsUp) yield break;

            Screens.ShowTopBar(Node, force: false);
            Screens.guiNotification?.ShowAllNotifications();
            yield return Await(RefreshIE());
            yield return Await(Screens.CheckDailyBonus());
        }
        yield return Await(RefreshButtonAnimations());
        // The player may have left through the top bar meanwhile.
        if (!IsUp) yield break;
        // The daily bonus has taken the marker from the tab.
        yield return Await(UpdateWhatsNew());

        MenuTutorial.Show(MenuTutorial.eID.welcome, 1);
        if (User.IsMusicEnabled) SoundManager.Instance?.PlayMenuMusic(true);
        if (!MissionSystem.needToHandleLevelUp)
        {
            MenuTutorial.CheckMapShowedTutorials();
            MenuTutorial.CheckTutorialsAfterLevelUp();
        }
        if (MayTeach(MenuTutorial.eID.quest) && QuestSystem.GetAllNotClaimedQuests(Quest.eType.tutorial).Count > 0)
            MenuTutorial.Start(MenuTutorial.eID.quest);
        MenuTutorial.Show(MenuTutorial.eID.quest, QuestStepOnHub);
        if (!isSpecialBundlePoppedUp) ShowSpecialBundleOnce();
        isShowEnded = true;
    }

    private static bool MayTeach(MenuTutorial.eID id) =>
        User.ActualTutorialId == MenuTutorial.eID.none && Screens.Get<GUI_Store>() == null && !Screens.HasPopup() &&
        !User.IsCompletedTutorial(id);

    public override void Step()
    {
        base.Step();
        CountSpecialOfferDown();
        CountFlashSaleDown();
        RefreshAttentionTimers();
    }

    public override void OnReactivate()
    {
        if (isShowEnded)
        {
            base.OnReactivate();
            MenuTutorial.CheckCompletedTutorials();
            Util.CallWithDelay(RecheckDelay, Recheck);
            RefreshAttentions();
            Launch(RefreshButtonAnimations());
        }
        // The player has left through the top bar and come back before the entry sequence has ended.
        else if (IsUp) GUI_CrossFader.Hide();
        MenuTutorial.Show(MenuTutorial.eID.quest, QuestStepOnHub);
    }

    private void Recheck()
    {
        if (GUI_2D.Instance?.GetActualGUI() != this) return;
        if (MayTeach(MenuTutorial.eID.freeChest) && User.GetMysteryBoxCount() >= 1) MenuTutorial.Start(MenuTutorial.eID.freeChest);
    }

    /// <summary>Shows the server's note once after an update. The new version is stored even when there is no room for the note.</summary>
    public IEnumerator<Wait> UpdateWhatsNew()
    {
        bool isUpdated = User.lastVersion != "" && User.lastVersion != Application.Version;
        bool isQuiet = Screens.Get<GUI_WhatsNew>() == null && User.IsCompletedTutorial(MenuTutorial.eID.welcome) &&
            User.ActualTutorialId == MenuTutorial.eID.none && justUnlockedItem.Items.Count == 0;
        if (isUpdated && isQuiet && User.WhatsNewDescription != "" && User.WhatsNewID != -1)
            yield return Await(GUI_WhatsNew.Open(Localization.Translate(User.WhatsNewDescription)));
        User.lastVersion = Application.Version;
    }

    /// <summary>Called when the server's news have arrived. The hub has no place for them.</summary>
    internal void UpdateNews() { }

    // ---- where taps lead ----

    private IEnumerator<Wait> OnStory() => Enter(btnStory, GUI_Story.Open());
    private IEnumerator<Wait> OnItems() => Enter(btnItems, Screens.OnInventory(0), fades: false);
    private IEnumerator<Wait> OnStore() => Enter(null, Screens.OnStoreChests(), fades: false);
    private IEnumerator<Wait> OnTournament() => Enter(btnTournament, GUI_Endurance.Open());
    private IEnumerator<Wait> OnChallenge() => Enter(btnChallenge, GUI_Challenge.Open());
    private IEnumerator<Wait> OnExplore() => Enter(btnExplore, Screens.ShowExplore(null));
    private IEnumerator<Wait> OnArena() => Enter(btnArena, GUI_PVP.Open());
    private IEnumerator<Wait> OnTurret() => Enter(btnTurret, GUI_Turret.Open());
    private IEnumerator<Wait> OnBounty() => Enter(btnBounty, GUI_Bounty.Open());

    /// <param name="tile">Its new-content animation ends.</param>
    private IEnumerator<Wait> Enter(GUI_MainMenu_Button? tile, IEnumerator<Wait> open, bool fades = true)
    {
        tile?.PlayNewContentAvailable(false);
        Click();
        // The top bar must not open a second screen during the fade.
        using (HoldInput())
        {
            yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
            if (fades) yield return Await(GUI_CrossFader.Show());
        }
        yield return Await(open);
    }

    private static IEnumerator<Wait> OnQuest()
    {
        PluginManager.analytics?.TrackEvent(eEvent.TapQuest, LastStage(), false);
        return OpenPopup(GUI_Quests.Open());
    }

    public IEnumerator<Wait> OnClose() => OpenPopup(GUI_QuitPopup.Open());

    private static IEnumerator<Wait> OpenPopup(IEnumerator<Wait> open)
    {
        Click();
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        yield return Await(open);
    }

    private IEnumerator<Wait> OnDailyRewardBox()
    {
        if (dailyBoxTimer is not { } timer || timer.GetRechargeCountdown() > 0) yield break;
        Click();
        yield return Await(User.CompleteTimer(timer, force: true));
    }

    private static Dictionary<string, object> LastStage() =>
        new() { ["TierID"] = $"{(int)User.LastSelectedTier}", ["LevelID"] = $"{User.LastSelectedLevelId}" };
}
