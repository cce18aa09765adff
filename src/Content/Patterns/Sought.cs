using Sorvik.Game;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Content;

/// <summary>What missions ask the road for.</summary>
public static class Sought
{
    /// <summary>
    /// Rage lasts only some hundred metres. A stage that asks to ram something in rage has so much of it on a kilometre, or its mission
    /// would wait for luck.
    /// </summary>
    private const float InRage = 4;

    /// <summary>The supply that missions of this type are about; Nothing if they need none in particular.</summary>
    public static Supply By(Mission.eType type) => type switch
    {
        KillZombies or KillZombiesInBeast or HitZombies or ShootXZombies or KillXzombiesLeftSide or KillXzombiesRightSide
            or KillSomeMarkedZombies => Supply.Zombies,
        PickupCoinsXTimes => Supply.Coins,
        ShootXBarriers => Supply.Hurdles,
        Jump => Supply.Ramps,
        ShootXExplosives or KillZombiesWithExplosives or HitBarrelsInBeastMode or DestroySomeMarkedBarrels => Supply.Barrels,
        AvoidStrikers or ShootXStriker or HitStrikersInBeastMode => Supply.Strikers,
        HitJumpers or ScrapeOffZombies or ShootXJumpers or HitJumpersInBeastMode => Supply.Grabbers,
        AvoidFatZombies or ShootXFatZombies or HitFatZombiesInBeastMode => Supply.Crushers,
        _ => Supply.Nothing,
    };

    /// <summary>The supply that must stand closer than usual for a mission of this type; Nothing for most.</summary>
    private static Supply More(Mission.eType type) =>
        type is HitBarrelsInBeastMode or HitStrikersInBeastMode or HitJumpersInBeastMode or HitFatZombiesInBeastMode
            ? By(type) : Supply.Nothing;

    /// <summary>How many of what a mission is about stand on a kilometre of its stage, if the road has it at all.</summary>
    public static float PerKilometre(SetPlan road, Mission.eType type)
    {
        var supply = By(type);
        if (!road.Has(supply)) return 0;
        return More(type) == supply ? InRage : road.PerKilometre.GetValueOrDefault(supply);
    }

    /// <summary>The stages of a chapter whose missions need more on the road than others, with all that they need.</summary>
    public static IReadOnlyDictionary<int, Dictionary<Supply, float>> OnStages(int chapter)
    {
        var stages = new Dictionary<int, Dictionary<Supply, float>>();
        int stage = 0;
        foreach (var row in Level.ReadTable(BalanceTexts.Read("level")).Where(row => row.Int(0) == chapter))
        {
            stage++;
            foreach (var supply in Level.ReadMissions(row).Select(static mission => More(mission.type)))
                if (supply != Supply.Nothing) (stages.TryGetValue(stage, out var more) ? more : stages[stage] = [])[supply] = InRage;
        }
        return stages;
    }
}
