using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>
/// What always holds in the menus, whatever way the player has taken to them: something is open and heard, it tells the truth, and what
/// is due arrives.
/// </summary>
internal sealed class Rulebook(Action<string> fault)
{
    private const int Second = 60;

    /// <summary>How many frames in a row each rule has been broken, by its message.</summary>
    private readonly Dictionary<string, int> broken = [];
    private readonly HashSet<string> brokenNow = [];

    /// <summary>The run whose results have been shown: nothing more happens in it.</summary>
    private GameLogic? over;

    /// <summary>
    /// From the opening shot to the results, also while a revive may come. The game has its own answer, which this one checks.
    /// </summary>
    public bool IsRunGoingOn => GameLogic.Instance is { } run && run != over &&
        (run.IsPlayingIntro || run.State is not (GameLogic.eState.uninitialized or GameLogic.eState.waitToStart));

    /// <summary>Called after each frame.</summary>
    public void Check()
    {
        brokenNow.Clear();
        if (GUI_2D.Instance is { } screens && CGame.Instance is { _started: true } && User.Energy_Story != null) CheckMenus(screens);
        foreach (string rule in broken.Keys.Except(brokenNow).ToList()) broken.Remove(rule);
    }

    private void CheckMenus(GUI_2D screens)
    {
        if (screens.guis.Exists(static screen => screen.GetType().Name.StartsWith("GUI_Results"))) over = GameLogic.Instance;
        if (IsRunGoingOn) return;
        var front = screens.GetActualGUI();
        if (front == null && !GUI_CrossFader.IsSwapping) Never(5, "nothing is open, and nobody drives");
        // A lost connection may interrupt anything, and is not what these rules are about.
        if (front is not { CanRunAction: true } or GUI_ServerConnection || GUI_CrossFader.IsFading) return;

        if (screens.HasValideTimerGUI())
            foreach (var timer in User.TimerSaveDatas)
                if (timer.EndDate < Clock.Now && !(timer.WaitsForCollection && timer.isJustCompleted))
                    Never(3, $"a due {timer.type} waits");
        if (User.IsMusicEnabled && SoundManager.Instance?.menuMusic is { IsPlaying: false } && front is not GUI_Sponsor)
            Never(4, "no music is heard");
        // A lesson waits for popups, and shows again after them.
        if (User.ActualTutorialId != MenuTutorial.eID.none && !IsLessonSeen(screens) &&
            front is { isPopup: false } or GUI_CarSelect_Popup or GUI_WeaponSelect_Popup)
            Never(4, $"the lesson {User.ActualTutorialId} goes on, and nothing of it shows");
        for (int i = 1; i < screens.guis.Count; i++)
            if (MustBeAnswered(screens.guis[i - 1]) && !screens.guis[i].isPopup)
                Never(1, $"{screens.guis[i].GetType().Name} lies over the unanswered {screens.guis[i - 1].GetType().Name}");
        if (screens.guiTopBar is { Node.ActiveInTree: true } bar && GUI_TopBar.IsRefreshingEnabled)
        {
            CheckAmount(bar.btnShopCoins, eItemID.coin);
            CheckAmount(bar.btnShopGold, eItemID.gold);
        }
    }

    /// <summary>Reports a rule that has been broken for some seconds without a break.</summary>
    private void Never(int seconds, string rule)
    {
        if (!brokenNow.Add(rule)) return;
        int frames = broken[rule] = broken.GetValueOrDefault(rule) + 1;
        if (frames == seconds * Second) fault(rule);
    }

    private static bool IsLessonSeen(GUI_2D screens) =>
        screens.Get<GUI_MenuHighlight>() != null || screens.Get<GUI_TutorialIngame>() != null || screens.GetExplainer() != null;

    /// <summary>Popups that bring something, or that wait for a decision.</summary>
    private static bool MustBeAnswered(GUI_Base screen) => screen is GUI_GetReward or GUI_GetReward_2D or GUI_Buy_Car or GUI_Buy_Weapon or
        GUI_Unlock_New_Content or GUI_LevelUp or GUI_QuitPopup or GUI_InfoPopup or GUI_DailyBonus;

    private void CheckAmount(Node place, eItemID kind)
    {
        string shown = place.GetBelow<GUI_TextMesh>()?.text ?? "", owned = Util.FormatCash(User.Params[kind], shorten: true);
        if (shown != owned) Never(3, $"the top bar shows another amount of {kind}");
    }
}
