using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Leads straight to the player's next story stage.</summary>
public class GUI_MainMenu : GUI_Base
{
    protected override void Layout(Area screen) => FullScreen(screen);

    public override IEnumerator<Wait> Show(object?[] values)
    {
        yield return Wait.For(base.Show(values));
        var stage = NextStage();
        PitStop.PrepareFor(stage);
        (CGame.ActualTier, CGame.ActualLevelId) = (stage.tier, stage.levelID);
        CGame.SetLevel(CGame.eLevel.Mission);
    }

    /// <summary>
    /// Of the chapter played last while it has missions left, else of the first open one that has. After the whole story, the road
    /// behind the chapter played last.
    /// </summary>
    private static GameMode NextStage()
    {
        var reached = new[] { User.LastSelectedTier, eTier.tier1, eTier.tier2, eTier.tier3, eTier.tier4 }
            .Where(static chapter => chapter is >= eTier.tier1 and <= eTier.tier4 && User.IsTierAvalilable(chapter))
            .Select(StageReachedIn).ToList();
        return reached.Find(static stage => !stage.IsLastLevel()) ?? reached[0];
    }

    /// <summary>A profile may be further than the tables reach. A stage that does not exist would lead back here for ever.</summary>
    private static GameMode StageReachedIn(eTier chapter) =>
        MissionSystem.GetLevel(chapter, Math.Clamp(User.ActualMissionLevel[chapter], 1, MissionSystem.GetLevelCountInTier(chapter)))!;

    public void Refresh() { }
    public void RefreshAttentions() { }
    public void RefreshEnergy() { }
    public void RefreshDailyRewardBox() { }
    public void UpdateAttention() { }
    public void UpdateNews() { }

    public IEnumerator<Wait> RefreshButtonAnimations()
    {
        yield break;
    }

    public IEnumerator<Wait> RefreshIE()
    {
        yield break;
    }

    public IEnumerator<Wait> UpdateWhatsNew()
    {
        yield break;
    }
}
