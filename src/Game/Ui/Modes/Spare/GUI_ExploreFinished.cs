using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>An expedition came back with something. It shows the reward, and adds the points for a completed expedition.</summary>
public sealed class GUI_ExploreFinished : ExploreResult
{
    private const float BandWidth = 605;

    private GUI_Crate_Reward crateReward = null!;

    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open(GMExplore place, DReward reward, int videoBonus) =>
        Screens.ShowIE<GUI_ExploreFinished>(place, reward, videoBonus);

    protected override void Layout(Area screen) =>
        Page(screen, 610, "EXPEDITION_success", PlateColor.Red).Well(3, 3).CrateStrip(out crateReward, 130);

    public override IEnumerator<Wait> Show(object?[] values)
    {
        ShowPlace(Value<GMExplore>(values, 0), Value<int>(values, 2));
        Metascore.Instance.AddPoints(eMetascore.Scavenge_complete, 1);
        crateReward.Init(BandWidth, needFade: false);
        yield return Wait.For(base.Show([]));
        yield return Await(crateReward.IE_ShowReward(Value<DReward>(values, 1)));
        yield return Wait.For(UntilClosed());
    }
}
