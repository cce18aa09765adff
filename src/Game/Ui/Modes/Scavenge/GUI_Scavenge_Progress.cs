using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The expedition that is out: its diary so far, the time left with two ways to cut it, and at the end the button that collects.
/// </summary>
public sealed partial class GUI_Scavenge_Progress : GUI_Base
{
    private const float DiaryEvery = 60;

    /// <summary>
    /// In seconds: finishing is free with less time left than the first, and doubled for a place shorter than the second.
    /// </summary>
    private const float FreeBelow = 300, DoubledBelow = 2400;

    /// <summary>The profile's own record.</summary>
    private TimerSaveData? timerSaveData;

    /// <summary>Null when the catalogue no longer has the place: the expedition can still be ended and collected.</summary>
    private GMExplore? gmExplore;

    private string freeText = "";
    private float refreshTime;
    private bool isDoneChecked;

    /// <summary>The seconds and the price that the labels show.</summary>
    private (int Seconds, int Price)? shown;

    private float SecondsLeft => (float)(timerSaveData?.GetRechargeCountdown() ?? 0);

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open(TimerSaveData expedition) => Screens.ShowIE<GUI_Scavenge_Progress>(expedition);

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btnSpeedUpGold.Sound = null;
        btnSpeedUpGold.Commits(OnSpeedUpGold);
        btnSpeedUpVideo.Commits(OnSpeedUpVideo);
        btnCollect.Tapped(OnCollect);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        var timer = timerSaveData = Value<TimerSaveData>(values, 0);
        gmExplore = MissionSystem.GetLevel(eTier.gm_explore, timer.id) as GMExplore;
        freeText = Localization.Localize("LBL_free");
        lblNavigation.SetText(Localization.Translate("Scavenge / {0}", gmExplore?.Name));
        if (gmExplore != null)
        {
            snapshot.Show(gmExplore);
            lbl_name.SetText(gmExplore.Name);
            lbl_chance.SetText($"{gmExplore.GetChance() + timer.extraParam}{Localization.Percent}");
            lbl_chance_detail.SetText(ScavengeTexts.Detail(gmExplore, timer.extraParam));
        }
        lblSpeedUpVideoTime.SetText("-" + Util.GetFormattedTime4(GameDatas.REWARDED_VIDEO_SPEEDUP_TIME_EXPLORE));
        InitDiary();
        Refresh();
        yield return Wait.For(base.Show([]));
        if (IsUp) ShowTutorial();
    }

    private static void ShowTutorial()
    {
        MenuTutorial.Show(MenuTutorial.eID.showGameModeExplore, 3);
        MenuTutorial.Show(MenuTutorial.eID.showGameModeExplore, 7);
    }

    public override void OnReactivate()
    {
        if (!IsUp) return;
        base.OnReactivate();
        ShowTutorial();
    }

    public override void Step()
    {
        base.Step();
        if (timerSaveData == null) return;
        ShowTime(timerSaveData);
        if (SecondsLeft < 0 && !isDoneChecked)
        {
            isDoneChecked = true;
            Refresh();
            // The last entry comes with the end, not up to a minute later.
            refreshTime = 0;
        }
        if ((refreshTime -= Clock.Delta) >= 0) return;
        InitDiary();
        refreshTime = DiaryEvery;
    }

    private void ShowTime(TimerSaveData timer)
    {
        var now = (Seconds: (int)MathF.Max(SecondsLeft, 0), Price: GetPrice());
        if (now == shown) return;
        shown = now;
        lbl_duration.SetText(Util.GetFormattedTime3(now.Seconds, true));
        lbl_timer_gold_price.SetText(now.Price == 0 ? freeText : Util.FormatCash(now.Price, false));
        way.FilledShare = timer.maxTime > 0 ? 1 - now.Seconds / timer.maxTime : 1;
    }

    /// <summary>Gold for ending it now.</summary>
    public int GetPrice()
    {
        if (timerSaveData is not { isFree: false } timer || SecondsLeft < FreeBelow) return 0;
        int price = TimerSteps.GoldPrice(timer, SecondsLeft);
        return gmExplore?.ExploreTime < DoubledBelow ? 2 * price : price;
    }

    public void Refresh()
    {
        bool isOut = SecondsLeft > 0;
        goInprogress.SetActive(isOut);
        goFinished.SetActive(!isOut);
        bool isSuccess = timerSaveData?.isSuccessful != false;
        snapshot.ShowEnd(isOut ? null : isSuccess);
        btnCollect.Color = isSuccess ? PlateColor.Yellow : PlateColor.Steel;
        btnCollect.IsHighlighted = isSuccess;
        btnCollect.Label.SetText(Localization.Localize(isSuccess ? "EXPEDITION_collect" : "RESULTS_continue"));
        if (isOut) isDoneChecked = false;
    }

    /// <summary>For the tutorial.</summary>
    public void SetFree() => timerSaveData?.isFree = true;

    /// <summary>The diary is planned ahead, but nobody writes down what hasn't happened yet.</summary>
    public void InitDiary()
    {
        if (timerSaveData == null) return;
        int before = scrollList.Count;
        float passed = SecondsLeft > 0 ? timerSaveData.maxTime - SecondsLeft : float.MaxValue;
        var lines = GMExplore.GetDiary(timerSaveData, timerSaveData.id)
            .SelectMany(static entry => entry.Value.Texts, static (entry, line) => (Second: entry.Key, Line: line))
            .Where(entry => entry.Second + entry.Line.Time <= passed);
        scrollList.Show(lines, static (row, entry, index) => row.SetText(index, entry.Second, entry.Line),
            pitch: entry => pDiaryItem.SetText(0, entry.Second, entry.Line) + Area.RowGap);
        if (scrollList.Count > before) scrollList.JumpTo(scrollList[^1]);
    }

    // The lines wrap elsewhere on a page of another width.
    public override void OnGUILayoutChanged() => InitDiary();

    public IEnumerator<Wait> OnSpeedUpGold()
    {
        if (!IsAlive || timerSaveData is not { } timer) yield break;
        int price = GetPrice();
        yield return Await(new Purchase(price, SpendReason)
        {
            IsOnSale = () => SecondsLeft > 0,
            Grant = () => Finish(timer, price),
            Retry = OnSpeedUpGold,
        }.Make());
    }

    private const string SpendReason = "Speed up explore";

    private void Finish(TimerSaveData timer, int price)
    {
        User.SpeedUpTimer(timer, (int)MathF.Ceiling(timer.maxTime));
        Refresh();
        InitDiary();
        MenuTutorial.Show(MenuTutorial.eID.showGameModeExplore, 4);
        PluginManager.analytics?.TrackEvent(eEvent.TimerFinish, new()
        {
            ["Type"] = timer.type.ToString(),
            ["Tier"] = ((int)User.LastSelectedTier).ToString(),
            ["UserLevel"] = User.LastSelectedLevelId.ToString(),
        }, false);
        // A free finish is reported too, which a purchase by itself leaves out.
        PluginManager.analytics?.TrackEvent(eEvent.SpendGold, new()
        {
            ["Placement"] = "ScavegeTimerFinish",
            ["LevelID"] = User.LastSelectedLevelId,
            ["Tier"] = (int)User.LastSelectedTier,
            ["Gold"] = price,
        }, false);
        if (price == 0) AdminTool.Instance.AddTransactionToBulk(eItemID.gold, 0, SpendReason);
    }

    public IEnumerator<Wait> OnSpeedUpVideo() => Screens.WatchVideo("Scavege Timer", OnTimerVideoEnded, isAlwaysAllowed: true);

    public IEnumerator<Wait> OnTimerVideoEnded()
    {
        if (timerSaveData != null) User.SpeedUpTimer(timerSaveData, (int)GameDatas.GetVideoSpeedUpTime(eTimerType.explore));
        yield return Await(Screens.GiveReward(GUI_2D.PointsOfVideo()));
        if (!IsAlive) yield break;
        Refresh();
        InitDiary();
    }

    /// <summary>The timer's completion pays, shows the reward and opens the list again.</summary>
    public IEnumerator<Wait> OnCollect()
    {
        btnCollect.Node.SetActive(false);
        if (timerSaveData != null) Launch(User.CompleteTimer(timerSaveData, false));
        yield break;
    }

    public IEnumerator<Wait> OnClose()
    {
        if (!inputEnabled) yield break;
        Screens.CloseImmediate<GUI_MenuHighlight>();
        yield return Wait.For(BackToHub());
    }
}
