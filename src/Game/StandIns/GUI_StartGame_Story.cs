/*
 * Prepares the chosen story stage, refreshes the vehicle and starts the mission on the CGame root,
 * all from Show.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Starts the run at once.</summary>
public class GUI_StartGame_Story : GUI_Base
{
    protected override void Layout(Area screen) => (isHideBackgroundGUI, NeedPopupBG) = (false, false);

    public override IEnumerator<Wait> Show(object?[] values)
    {
        yield return Wait.For(base.Show(values));
        // Expects the tier and the level id as the first two values; an unknown stage is not
        // prepared, but the start still follows.
        if (MissionSystem.GetLevel((eTier)values[0]!, (int)values[1]!) is { } stage) PitStop.PrepareFor(stage);
        RefreshAfterUpgrade();
        // Runs on the root, so Show ends without waiting for the mission.
        if (CGame.Instance is { } root) root.Run(root.StartMission());
    }

    public GUI_BuyButton? btnUpgradeAmmo;

    public GameMode? GetGameMode() => null;
    public void Refresh() { }
    public void RefreshAfterUpgrade() => GameLogic.Instance?.RefreshVehicle();
}
