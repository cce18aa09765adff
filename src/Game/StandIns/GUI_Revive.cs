/*
 * Offers to continue a failed run for gold. Show takes the price and the state to return to from
 * its second and third values, while Step reads Enter and counts the time down. Paying starts
 * GameLogic's Revive; running out of time closes the screen and ends the run.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Enter pays; after six seconds the run ends.</summary>
public class GUI_Revive : GUI_Base
{
    private int gold;
    private GameLogic.eState state;
    private float actualTime = 6;

    protected override void Layout(Area screen) => isHideBackgroundGUI = false;

    public override IEnumerator<Wait> Show(object?[] values)
    {
        (gold, state) = ((int)values[1]!, (GameLogic.eState)values[2]!);
        yield return Wait.For(base.Show(values));
    }

    public override void Step()
    {
        if (Input.WentDown(Key.Enter)) OnContinueGold();
        actualTime -= Clock.Delta;
        // Time left, or a run that can't be revived, keeps the run from being ended here.
        if (actualTime > 0 || GameLogic.Instance is not { CanRevive: true } run) return;
        GUI_2D.Instance?.CloseImmediate<GUI_Revive>();
        run.OnEndGame();
    }

    public void OnContinueGold()
    {
        // With 40 gold and a price of 50 the press does nothing and the countdown goes on; exactly
        // 50 is enough.
        if (GameLogic.Instance is not { CanRevive: true } run || User.Params[eItemID.gold] < gold) return;
        User.Params[eItemID.gold] -= gold;
        User.OnParamChanged();
        // Runs on GUI_2D, so the revival doesn't depend on this screen staying alive.
        GUI_2D.Instance?.Run(run.Revive(state, GameDatas.REVIVE_FUEL_2, GameDatas.REVIVE_ARMOR_2));
    }
}
