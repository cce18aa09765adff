using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A mission of a story stage as menus show it: its goal, its progress, and the price of skipping it.</summary>
public sealed partial class MissionElement : Component
{
    private const float DoneOpacity = 0.5f;

    /// <summary>The stage, and which of its missions this is.</summary>
    public GameMode gameMode { get; private set; } = null!;
    public int idx { get; private set; }

    /// <param name="progress">Where the mission stands; its target for a stage that was completed before.</param>
    /// <param name="isCompletedNow">Makes no difference: a mission just done looks like one done long ago.</param>
    public void SetToAfterMatch(GameMode gameMode, int idx, float progress, bool isCompleted, bool isCompletedNow = false)
    {
        (this.gameMode, this.idx) = (gameMode, idx);
        var mission = gameMode.missions[idx];
        // The open road's row at the end of the story can be neither completed nor skipped.
        bool isReal = gameMode.IsSkippableMission(idx);
        goInProgress.SetActive(isReal && !isCompleted && !mission.IsInOneGo);
        goCompleted.SetActive(isReal && isCompleted);
        if (btn_skip != null)
        {
            btn_skip.Node.SetActive(isReal && !isCompleted);
            btn_skip.Refresh(Localization.Localize("SKIP_pay"), ItemRequirement.Init(0, gameMode.skipPrice), needFree: false);
        }
        vqKind.Set(MissionPictures.Of(mission));
        txt_title.SetText(mission.GetDescription(gameMode));
        txt_title.Color = txt_title.Color with { A = isCompleted ? DoneOpacity : 1 };
        SetProgress(progress, mission.paramReach);
    }

    /// <param name="isAnimating">Makes no difference: the bar stands at its value at once.</param>
    public void SetProgress(float progress, float maxProgress, bool isAnimating = false)
    {
        string missing = gameMode.missions[idx].ToStringMissing(maxProgress - progress);
        txt_remaining_value.SetText(Localization.Localize("MISSION_to_go", missing));
        pb_progress.FilledShare = maxProgress > 0 ? Math.Clamp(progress / maxProgress, 0, 1) : 1;
    }
}
