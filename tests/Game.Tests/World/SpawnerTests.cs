using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game.Tests.Levels;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests;

/// <summary>Which objects are spawned, when, and how they are despawned.</summary>
public sealed class SpawnerTests : LevelFixture
{
    /// <summary>An object that records the pushes that it gets.</summary>
    private sealed class Pushed : RoadObject
    {
        public float Force;
        public override void OnExploded(Vector3 dir, float force, bool asShoot) => Force = force;
    }

    private static RoadObjectPattern Pattern(float length, params (RoadObject.eRoadObjectType Type, float Z)[] elements) => new()
    {
        length = length,
        elements = [.. elements.Select(static at =>
            new RoadObjectPatternElement { type = at.Type, position = new Vector3(0, 0, at.Z), isFixedRotation = true })],
    };

    /// <summary>A run in the first chapter's fifth stage over these patterns.</summary>
    private static RoadObjectGenerator Start(params RoadObjectPattern[] patterns)
    {
        Play();
        (PatternSets.Open, PatternSets.OpenText) = (_ => [.. patterns], _ => "5");
        var run = GameLogic.Instance!;
        foreach (var type in new[]
        {
            zombie_normal, zombie_striker, barrel, roadblock_brick, powerup_coin, powerup_fuel, powerup_repairkit, supply_crate, ramp
        })
            Templates.Register("test " + type, node => node.Add(new Pushed { type = type }));
        run.roadObjectGenerator = new Node("objects").Add(new RoadObjectGenerator
        {
            pools = [.. new[]
            {
                zombie_normal, zombie_striker, barrel, roadblock_brick, powerup_coin, powerup_fuel, powerup_repairkit, supply_crate, ramp
            }
                .Select(static type => new Pool { templates = ["test " + type], canGenerateNewObject = true })],
        });
        run.roadObjectGenerator.InitPool();
        run.roadObjectGenerator.Init();
        return run.roadObjectGenerator;
    }

    private static IEnumerable<float> Places(RoadObjectGenerator spawner) =>
        spawner.GetActiveRoadObjects().Select(static placed => placed.Node.Position.Z);

    [Fact]
    public void Patterns_follow_each_other_and_fill_as_the_vehicle_comes_near()
    {
        var spawner = Start(Pattern(40, (powerup_coin, 10), (powerup_coin, 30)));
        Assert.Equal([10f, 30, 50, 70, 90], Places(spawner));
        spawner.SetDistanceTaken(250);
        Assert.DoesNotContain(350f, Places(spawner));
        spawner.SetDistanceTaken(250.1f);
        Assert.Contains(350f, Places(spawner));
        // Objects more than 20 m behind the car are back in their pools.
        Assert.Equal(250f, Places(spawner).Min());
    }

    /// <summary>It runs as far as the car drives until they meet.</summary>
    [Fact]
    public void No_striker_meets_the_car_before_the_run_counts()
    {
        var spawner = Start(Pattern(40, (zombie_striker, 0)));
        spawner.GenerateDistance = 500;
        spawner.SetDistanceTaken(1);
        Assert.Equal(GameLogic.StartZone + 100, Places(spawner).Min());
    }

    [Fact]
    public void A_stage_may_prescribe_a_pattern_and_each_has_its_part_of_the_road()
    {
        var (first, middle, prescribed) = (Pattern(40, (powerup_coin, 0)), Pattern(40, (barrel, 0)), Pattern(40, (ramp, 0)));
        (first.maxDistance, middle.minDistance, prescribed.maxDistance) = (40, 80, -1);
        prescribed.levelFixes.Add(new LevelFix(5, 2));
        var spawner = Start(first, middle, prescribed, new RoadObjectPattern { GameModeLevelID = 6 });
        spawner.GenerateDistance = 170;
        spawner.SetDistanceTaken(1);
        Assert.Equal([powerup_coin, ramp, barrel, barrel, barrel], spawner.GetActiveRoadObjects().Select(static placed => placed.type));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_road_goes_on_after_a_gap_in_the_patterns()
    {
        var (first, last) = (Pattern(40, (powerup_coin, 5)), Pattern(40, (barrel, 5)));
        (first.maxDistance, last.minDistance) = (0, 300);
        var spawner = Start(first, last);
        for (float z = 0; z < 400; z += 1.3f) spawner.SetDistanceTaken(z);
        Assert.Single(Errors, static error => error.StartsWith("Pattern not found!"));
        Assert.InRange(Places(spawner).Max(), 400, 500);
    }

    [Fact]
    public void Mistakes_in_a_pattern_are_named_and_the_drive_goes_on()
    {
        var bad = Pattern(1000, (barrel, 60), (powerup_coin, 20), ((RoadObject.eRoadObjectType)77, 70),
            (zombie_bull, 80), (ramp, 85), (barrel, 90));
        (bad.name, bad.elements[4].group) = ("muddle", 3);
        var spawner = Start(Pattern(0), bad);
        Assert.Equal([20f, 60, 90], Places(spawner));
        string[] named =
        [
            "no length", "/5, pattern 'muddle', element 1:", "element 2: '77'", "element 4: its group 3",
            "'muddle', element 2: there is no pool of zombie_bull"
        ];
        Assert.Equal(named.Length, Errors.Count);
        Assert.All(named.Zip(Errors), static pair => Assert.Contains(pair.First, pair.Second));
    }

    [Fact]
    public void Elements_of_a_group_come_together_and_each_laying_throws_anew()
    {
        var pattern = Pattern(10, (barrel, 1), (barrel, 2), (barrel, 3));
        pattern.GroupProbabilities = [50];
        foreach (var element in pattern.elements) element.group = 0;
        var spawner = Start(pattern);
        spawner.GenerateDistance = 2000;
        spawner.SetDistanceTaken(0);
        var laid = Places(spawner).GroupBy(static z => (int)z / 10).ToList();
        Assert.All(laid, static group => Assert.Equal(3, group.Count()));
        Assert.InRange(laid.Count, 70, 130);
    }

    [Theory]
    [InlineData(10_000, 5000, 8200)]
    [InlineData(0, 700, 800)] // a new player
    public void Power_ups_keep_their_distance_and_a_crate_comes_first(float longestRun, float firstCrateFrom, float firstCrateTo)
    {
        User.CrateGenerateMaxDistance = longestRun;
        var spawner = Start(Pattern(100, (powerup_in_pattern, 50)));
        spawner.DeactivateAllObjects();
        var found = new List<(RoadObject.eRoadObjectType Type, float At)>();
        for (float z = 0; z < 9000; z += 10)
        {
            spawner.SetDistanceTaken(z);
            foreach (var placed in spawner.GetActiveRoadObjects()) found.Add((placed.type, z));
            spawner.DeactivateAllObjects();
        }
        var powerUps = found.Where(static thing => thing.Type != supply_crate).Select(static thing => thing.At).ToList();
        // Gaps of 1500, 2000 and 2500 m, each to the next place that there is
        Assert.Equal(3, powerUps.Count);
        Assert.InRange(powerUps[0], 1500, 1700);
        Assert.InRange(powerUps[1] - powerUps[0], 2000, 2200);
        Assert.InRange(powerUps[2] - powerUps[1], 2500, 2700);
        Assert.InRange(found.First(static thing => thing.Type == supply_crate).At, firstCrateFrom, firstCrateTo);
    }

    [Fact]
    public void A_blast_fades_and_heavy_things_feel_half_of_it()
    {
        var spawner = Start(Pattern(1000));
        var zombie = (Pushed)spawner.SpawnRoadObject(zombie_normal, new Vector3(5, 0, 50), Quaternion.Identity, true, false)!;
        var heavy = (Pushed)spawner.SpawnRoadObject(barrel, new Vector3(-5, 0, 50), Quaternion.Identity, true, false)!;
        var far = (Pushed)spawner.SpawnRoadObject(zombie_normal, new Vector3(0, 0, 61), Quaternion.Identity, true, false)!;
        spawner.ExplodeObjectsInRadius(new Vector3(0, 0, 50), 10, 20, isConstant: false, asShoot: false);
        Assert.Equal((15, 10, 0), (zombie.Force, heavy.Force, far.Force));
        spawner.ExplodeObjectsInRadius(new Vector3(5, 0, 50), 10.5f, 20, isConstant: true, asShoot: false);
        Assert.Equal((20, 20, 0), (zombie.Force, heavy.Force, far.Force));
    }

    [Fact]
    public void A_revive_makes_room_and_leaves_what_helps()
    {
        var spawner = Start(Pattern(1000));
        (RoadObject.eRoadObjectType Type, float Z, bool Stays)[] things =
        [
            (barrel, 100, false), (powerup_fuel, 100, true), (ramp, 60, true), (zombie_normal, 10, true), (zombie_striker, 300, false),
            (roadblock_brick, 200, true)
        ];
        foreach (var (type, z, _) in things) spawner.SpawnRoadObject(type, new Vector3(0, 0, z), Quaternion.Identity, true, false);
        GameLogic.Instance!.vehicle!.Node.Position = Vector3.Zero;
        spawner.OnRevive();
        Assert.Equal(things.Where(static thing => thing.Stays).Select(static thing => thing.Type),
            spawner.GetActiveRoadObjects().Select(static left => left.type));
    }

    [Theory]
    [InlineData(1, "1_5")]
    [InlineData(6, "6_12")]
    [InlineData(13, "13")]
    [InlineData(20, "13")]
    public void The_index_of_a_chapter_names_the_set_of_each_stage(int stage, string line)
    {
        Assert.Equal(line, PatternSets.FindLine("1_5\n6_12\n13", stage));
        Assert.Equal(line, PatternSets.FindLine("1_5\r\n6_12\r\n13\r\n", stage));
    }

    public override void Dispose()
    {
        PatternBook.Register();
        base.Dispose();
    }
}
