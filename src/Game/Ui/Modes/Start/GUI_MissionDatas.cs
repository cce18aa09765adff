using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The mission rows of the story's start screen, for the selected stage. A tap on a row's price skips it without asking.
/// </summary>
public sealed class GUI_MissionDatas : Widget
{
    public MissionElement[] missions = [];

    private bool inputEnabled, isSkipInProgress;

    /// <summary>The row to skip once the missing gold has been found.</summary>
    private int lastIdx;

    private static GameMode? Stage => MissionSystem.Selected;

    protected override void Layout(Area area) =>
        missions = Array.ConvertAll(area.Rows(GameMode.MissionSlots), static row => MissionElement.In(row, canSkip: true));

    protected override void Wire()
    {
        foreach (var (i, row) in missions.Index())
        {
            row.btn_skip!.Node.Name = $"btn_skip{i + 1}";
            row.btn_skip.btn.Sound = null;
            row.btn_skip.Tapped(() => OnBtnSkip(i));
        }
    }

    public void Init()
    {
        inputEnabled = true;
        foreach (var row in missions)
            if (row.Node.Get<GUI_HighlightObject>() == null) row.Node.Add<GUI_HighlightObject>();
        Refresh();
    }

    public void SetInputEnabled(bool isEnabled) => inputEnabled = isEnabled;

    public void Refresh()
    {
        if (Stage is not { } stage) return;
        for (int i = 0; i < missions.Length; i++)
        {
            missions[i].Node.SetActive(i < stage.missions.Count);
            if (i >= stage.missions.Count) continue;
            if (stage.IsCompletedBefore()) missions[i].SetToAfterMatch(stage, i, stage.missions[i].paramReach, isCompleted: true);
            else missions[i].SetToAfterMatch(stage, i, stage.missionParams[i], stage.IsMissionFinished(i));
        }
    }

    public IEnumerator<Wait> OnBtnSkip(int idx)
    {
        if (!inputEnabled || MissionSystem.needToHandleLevelUp) yield break;
        lastIdx = idx;
        if (Stage is not { } stage || isSkipInProgress || stage.IsMissionFinished(idx)) yield break;
        if (User.Params[eItemID.gold] < stage.skipPrice)
        {
            yield return Await(AskForGold(stage.skipPrice, SkipAfterTopUp));
            yield break;
        }
        isSkipInProgress = true;
        Click(SoundManager.eSoundClip2D.GUI_Button_Buy_01);
        yield return Await(missions[idx].btn_skip!.PlayBuyFx());
        // Paid after the effect, in the frame that settles the stage: a quit in between would leave all missions done and the stage open.
        if (IsAlive && Stage == stage && MissionSystem.SkipMission(idx)) DoSkip();
        isSkipInProgress = false;
    }

    /// <summary>Opens the popup that tells how much gold is missing; it runs <paramref name="retry"/> once the player has got it.</summary>
    internal static IEnumerator<Wait> AskForGold(int price, dOnIEnumerator? retry)
    {
        Click();
        return GUI_NotEnoughPopup.Open(eItemID.gold, price - User.Params[eItemID.gold], retry);
    }

    public IEnumerator<Wait> SkipAfterTopUp()
    {
        if (IsAlive && Stage?.IsMissionFinished(lastIdx) == false && MissionSystem.SkipMission(lastIdx))
        {
            Click(SoundManager.eSoundClip2D.GUI_Button_Buy_01);
            DoSkip();
        }
        isSkipInProgress = false;
        yield break;
    }

    /// <summary>Settles the stage as the end of a run would: the skip may have completed it.</summary>
    public void DoSkip()
    {
        MissionSystem.OnMatchFinished();
        Screens.RefreshStartGame();
        isSkipInProgress = false;
    }
}
