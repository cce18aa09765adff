using Sorvik.Engine;

namespace Sorvik.Game;

// Prompts that interrupt the player: the connection check, the daily bonus and the request for a rating.
public sealed partial class GUI_2D
{
    private const int FirstDailyBonusRun = 3;

    private bool checkConnectionInProgress;

    /// <summary>Whether the connection screen is needed: there is no avatar, account or network, or the server refuses or fails.</summary>
    public bool NeedToCheckConnection() =>
        !User.IsAvatarSet || User.ID < 0 || !IsInternetReachable() ||
        !ServerCommunication.Instance.IsGameplayEnabled || ServerCommunication.Instance.HasError;

    /// <summary>Whether a start was accepted and its run is about to begin.</summary>
    internal bool IsStarting => guis.Exists(static gui => gui.HasStartedRun) || IsInRunScene && guis.Count == 0;

    public IEnumerator<Wait> CheckConnection()
    {
        if (!CGame.connectionCheckEnabled) yield break;
        if (Get<GUI_ServerConnection>() is { } open) yield return Await(open.CheckConnection());
        if (checkConnectionInProgress) yield break;
        checkConnectionInProgress = true;
        try
        {
            // It would hide the road from a driver, and cut the show of his results short. Between the start button and the first metre it
            // would cost him the keys.
            while (IsStarting || GameLogic.IsGoingOn || GameLogic.Instance is { onEnded: true }) yield return Wait.Frame;
            if (!NeedToCheckConnection()) yield break;
            yield return Await(Get<GUI_ServerConnection>() is { } screen
                ? screen.CheckConnection()
                : GUI_ServerConnection.Open());
        }
        finally
        {
            checkConnectionInProgress = false;
        }
    }

    private Routine? diskWarning;

    /// <summary>
    /// Tells the player that his progress is not being saved, in the menus or over the results of a run. Call it again until he has read it:
    /// it waits while he drives or is busy with a popup or a tutorial, and a scene that ends takes the message with it.
    /// </summary>
    public void WarnOfDisk(Action onRead)
    {
        if (diskWarning is { IsRunning: true } || HasPopup() || User.ActualTutorialId != MenuTutorial.eID.none) return;
        if (IsStarting || GameLogic.IsGoingOn || GetActualGUI() is { CanRunAction: false }) return;
        diskWarning = Run(GUI_InfoPopup.Open(Localization.Localize("POPUP_no_disk_title"), Localization.Localize("POPUP_no_disk"), onRead));
    }

    public bool IsInternetReachable() => PluginManager.IsOnline;

    /// <summary>For buttons that need the network. False when offline, optionally with a popup that says so.</summary>
    public bool CheckInternet(bool showPopup)
    {
        if (IsInternetReachable()) return true;
        if (showPopup) Run(GUI_InfoPopup.Open(Localization.Localize("LBL_sorry"), Localization.Localize("POPUP_no_internet")));
        return false;
    }

    /// <summary>The player wants a rewarded video and there is none.</summary>
    public IEnumerator<Wait> ShowVideoWarning()
    {
        PluginManager.analytics?.TrackEvent(eEvent.RewardedVideo, new Dictionary<string, object> { ["Placement"] = "NoVideoAd" }, false);
        yield return Await(GUI_InfoPopup.Open(Localization.Localize("LBL_sorry"), Localization.Localize("POPUP_no_video")));
    }

    public IEnumerator<Wait> CheckDailyBonus()
    {
        if (User.ActualTutorialId != MenuTutorial.eID.none || DailyBonus.isActualBonusClaimed || User.PlayCount < FirstDailyBonusRun ||
            MissionSystem.needToHandleLevelUp || HasPopup()) yield break;
        if (DailyBonus.GetDailyBonus(DailyBonus.GetActualDay()) == null) yield break;
        yield return Await(GUI_CrossFader.Show());
        yield return Await(GUI_DailyBonus.Open());
    }

    /// <summary>Asks now and then whether the player wants to rate the game, until he has.</summary>
    public IEnumerator<Wait> ShowRateNowPopup(bool force)
    {
        if (User.IsRated || PlatformData.StoreLink == "" || !force && !IsTimeToAsk(User.PlayCount)) yield break;
        yield return Await(GUI_RateNowPopup.Open());
        while (HasPopup()) yield return Wait.Frame;
    }

    private static bool IsTimeToAsk(int runs) => runs switch
    {
        > 25 and < 60 => runs % 7 == 0,
        > 60 and < 120 => runs % 15 == 0,
        _ => false,
    };
}
