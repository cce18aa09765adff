using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Starts an expedition, with a higher chance after a video. Its outcome is rolled here, at the start.</summary>
public sealed partial class GUI_ScavengeStart_Popup : GUI_Base
{
    private GMExplore gmExplore = null!;

    /// <summary>Percent that a video adds to the chance.</summary>
    private int extraVideoChance;
    private bool isFree;

    /// <summary>Not at a place where nothing can go wrong any more.</summary>
    private bool offersVideo = true;

    /// <summary>The coroutine ends when the popup is shown.</summary>
    public static IEnumerator<Wait> Open(GMExplore place) => Screens.ShowIE<GUI_ScavengeStart_Popup>(place);

    protected override void Wire()
    {
        btnClose.Tapped(OnClose);
        btnStart.Commits(OnStart);
        btnStartVideo.Commits(OnStartVideo);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        gmExplore = Value<GMExplore>(values, 0);
        lblName.SetText(gmExplore.Name);
        lbl_duration.SetText(ScavengeTexts.Length(gmExplore));
        lblAbout.SetText(Localization.Localize($"EXPLORER_mode_{gmExplore.levelID - 30000}_desc"));
        snapshot.Show(gmExplore);
        Refresh();
        yield return Wait.For(base.Show([]));
        if (!IsUp) yield break;
        MenuTutorial.Show(MenuTutorial.eID.showGameModeExplore, 2);
        MenuTutorial.Show(MenuTutorial.eID.showGameModeExplore, 6);
    }

    public void Refresh()
    {
        extraVideoChance = ScavengeTexts.OfVideo(gmExplore);
        offersVideo = extraVideoChance > 0 || isFree;
        MakeLayout();
        lbl_video_extra_chance.SetText(ScavengeTexts.VideoText(gmExplore));
        lbl_chance_plus.SetText($"{gmExplore.GetChance() + extraVideoChance}{Localization.Percent}");
        lbl_chance.SetText($"{gmExplore.GetChance()}{Localization.Percent}");
    }

    /// <summary>For the tutorial: the video's luck without the video, and without its VIP points.</summary>
    public void SetFree()
    {
        isFree = true;
        Refresh();
    }

    public IEnumerator<Wait> OnClose() => Dismiss();

    public IEnumerator<Wait> OnStart()
    {
        if (!inputEnabled) yield break;
        if (User.GetTimerSaveData(eTimerType.explore) is { } other)
        {
            yield return Await(ShowRunningExpedition(other));
            yield break;
        }
        Begin(bonus: 0);
        yield return Await(ShowExpedition());
    }

    public IEnumerator<Wait> OnStartVideo()
    {
        if (!inputEnabled) yield break;
        if (User.GetTimerSaveData(eTimerType.explore) is { } other) yield return Await(ShowRunningExpedition(other));
        else if (isFree) yield return Await(OnStartVideoEnded());
        else
        {
            yield return Await(Screens.WatchVideo("Scavenge Start", OnStartVideoEnded, OnStartVideoFailed,
                isAlwaysAllowed: true, gmExplore));
            // Only a video that really plays will call back.
            if (CGame.LastVideoAction == OnStartVideoEnded) inputEnabled = false;
        }
    }

    /// <summary>The expedition begins before the points are shown: a player who quits meanwhile has not watched for nothing.</summary>
    public IEnumerator<Wait> OnStartVideoEnded()
    {
        Begin(extraVideoChance);
        if (!isFree) yield return Await(Screens.GiveReward(GUI_2D.PointsOfVideo()));
        yield return Await(ShowExpedition());
    }

    public IEnumerator<Wait> OnStartVideoFailed()
    {
        inputEnabled = IsUp;
        yield break;
    }

    /// <summary>There is only one expedition at a time.</summary>
    private static IEnumerator<Wait> ShowRunningExpedition(TimerSaveData other)
    {
        if (other.GetRechargeCountdown() > 0) yield return Await(GUI_TimerInProgress.Open(other, selfSpeedUp: true));
        else if (MissionSystem.GetLevel(eTier.gm_explore, other.id) is { } place)
            yield return Await(GUI_InfoPopup.Open(
                Localization.Localize("POPUP_another_explore_title", place.Name), Localization.Localize("POPUP_another_explore_desc")));
    }

    private void Begin(int bonus)
    {
        inputEnabled = false;
        AchievementSystem.IncreaseFamily(eAchievement.Explorer_Level1);
        float seconds = gmExplore.GetExploreTime();
        bool succeeds = Rng.Game.Range(0, 100) < gmExplore.GetChance() + bonus;
        User.AddTimer(
            new TimerSaveData(eTimerType.explore, gmExplore.levelID, 0, seconds, Clock.Now.AddSeconds(seconds).Ticks,
                succeeds, bonus), true);
        GMExplore.DiarySeed = (int)Clock.Now.Ticks;
        PluginManager.analytics?.TrackEvent(eEvent.StartExplore, new()
        {
            ["LevelID"] = gmExplore.levelID,
            ["Tier"] = ((int)gmExplore.tier).ToString(),
            ["UserLevel"] = gmExplore.levelID,
        }, false);
    }

    private static IEnumerator<Wait> ShowExpedition()
    {
        yield return Await(GUI_CrossFader.Show());
        Launch(Screens.ShowExplore(null));
    }
}
