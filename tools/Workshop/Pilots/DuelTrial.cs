using Sorvik.Game;
using static Sorvik.Game.Mission_PVP.eType;

namespace Sorvik.Workshop;

/// <summary>
/// Measures what a newcomer reaches in each kind of duel: the first car and rifle without upgrades, in a tournament's lowest rank, with a
/// reaction time of 0.4 s. The local server's first opponents are set to these results.
/// </summary>
public sealed class DuelTrial(int runs)
{
    private readonly List<string> medians = [];

    /// <summary>Yields once per frame.</summary>
    public IEnumerable<int> Frames()
    {
        Lessons.LeaveOnly();
        var tournament = PvPManager.tournaments!.Last(static listed => listed.Tiers is [eTier.tier1]);
        foreach (var kind in Enum.GetValues<Mission_PVP.eType>())
        {
            var results = new List<float>();
            for (int run = 0; run < runs; run++)
            {
                var duel = PvPManager.gameMode = new GMPvP(tournament, 0) { mission = new Mission_PVP(kind) };
                duel.SetPattern(tournament.Ranges[0].PatternTier, tournament.Ranges[0].PatternLevel);
                PvPManager.selectedOpponent = new PvPPlayer("Rook", 1, tournament.ID, 0);
                LeagueTrial.Equip(duel, 0);
                foreach (int frame in LeagueTrial.Drive(duel, new DuelPilot(kind) { Delay = LeagueTrial.LateFrames })) yield return frame;
                results.Add(duel.mission.current);
            }
            medians.Add($"{kind} {results.Order().ElementAt(runs / 2):F0}");
        }
    }

    public override string ToString() => string.Join(", ", medians);

    /// <summary>Prefers the side of the road that the duel counts, and rams barrels or takes ramps where those count.</summary>
    private sealed class DuelPilot(Mission_PVP.eType kind) : Autopilot
    {
        protected override float WorthOfPassing(RoadObject thing, float aside) =>
            (kind, thing.type) is (DestroyExplosives, RoadObject.eRoadObjectType.barrel) or (Jump, RoadObject.eRoadObjectType.ramp)
                ? 10 * Closeness(thing, aside, 10)
                : base.WorthOfPassing(thing, aside);

        protected override float WorthOfLane(float lane) => kind switch
        {
            KillLeftSide or StayLeftLongest => lane < -HalfCar ? 6 : 0,
            KillRightSide or StayRightLongest => lane > HalfCar ? 6 : 0,
            _ => 0,
        };
    }
}
