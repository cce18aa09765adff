/*
 * Holds the duel's loading screen for a moment, then signals the run to start its opening
 * animation.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_Loading_PVP : GUI_Base
{
    public GUI_Loading_PVP() => (NeedPopupBG, Enable3DCamera) = (false, true);

    protected override void Layout(Area screen) { }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        yield return Wait.For(base.Show(values));
        // Counts real time, so the wait doesn't hang on the game clock.
        yield return Wait.RealSeconds(1);
        // Without a run there is nothing to signal, and Show just ends.
        if (GameLogic.Instance is { } run) run.startPVPAnim = true;
    }
}
