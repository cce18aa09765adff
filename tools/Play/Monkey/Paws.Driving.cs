using Sorvik.Game;

namespace Sorvik.Play;

// Most runs are cut short, because much more goes wrong between runs than on the road.
internal sealed partial class Paws
{
    private GameLogic? driven;
    private int drivenFor, lastsFor;

    /// <summary>Called in each frame of driving.</summary>
    private void CutShort()
    {
        if (GameLogic.Instance is not { vehicle: { } car } run) return;
        if (run != driven)
        {
            (driven, drivenFor, lastsFor) = (run, 0, chance.Chance(0.2f) ? 5 * 60 * Second : chance.Range(4 * Second, 15 * Second));
            if (run.gameMode is { missions.Count: > 0 } stage and not (GMPvP or GMEndurance) && chance.Chance(0.5f) && !stage.IsLastLevel())
            {
                note("has all missions done");
                Shortcuts.FinishMissions(stage, stage.missions.Count);
            }
        }
        if (++drivenFor < lastsFor) return;
        // A revive gives some seconds more.
        drivenFor -= 2 * Second;
        if (run.gameMode is not GMTurret && chance.Chance(0.6f)) run.AddFuel(0.3f - car._actualFuel);
        else run.AddArmor(0.5f - car._actualArmor);
    }
}
