/*
 * Checks the patterns of the roads as plain data, without driving. PatternSets.Load turns an entry
 * of MissionSystem.MissionLevels into patterns, and the tests reckon with the places of their
 * elements: Z is the way along the pattern in metres, X the offset from the middle of the road.
 * Two of them ask where a car can get to, both with Steering: TrappedAt goes back from the end of
 * a pattern, and the challenge test goes forward through a chain of them. Mistakes found while
 * reading end up in Errors, which has to stay empty unless a test makes some on purpose.
 */
using System.Numerics;
using Sorvik.Content;
using static Sorvik.Game.Mission.eType;
using static Sorvik.Game.RoadObject.eRoadObjectType;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>
/// The roads of all modes: without mistakes, passable at every metre, and with the objects that their missions are about.
/// </summary>
public sealed class PatternTests : GameFixture
{
    /// <summary>
    /// Half a car's width plus a margin, and metres to the side for each metre ahead: less than the slowest car steers at full speed.
    /// </summary>
    private const float HalfCar = 1.25f, HalfLength = 2.2f, Steering = 0.11f, Cell = 0.1f;

    [Fact]
    public void Every_entry_finds_its_patterns_and_each_of_them_can_be_passed_wherever_one_comes_from()
    {
        var sets = MissionSystem.MissionLevels.Select(PatternSets.Load).ToList();
        // Exactly 128 entries must come with patterns, so adding or removing one means changing
        // this sum.
        Assert.Equal(100 + 18 + 5 + 5, sets.Count(static set => set.Count > 0));
        Assert.Empty(Errors);
        // A pattern with a spline brings its own path, so the question of steering doesn't arise.
        var patterns = sets.SelectMany(static set => set).Where(static pattern => pattern.spline == null);
        // Entries share patterns, and walking through one is slow: each is walked once, and on
        // several threads. The names of the faulty ones are collected, so that one run shows them
        // all.
        Assert.Empty(patterns.DistinctBy(static pattern => (pattern.name, pattern.length)).AsParallel()
            .Select(static pattern => TrappedAt(pattern) is { } z ? $"{pattern.name}: no way from everywhere before {z} m" : null)
            .OfType<string>());
    }

    [Theory]
    [InlineData(10016)]
    [InlineData(10017)]
    [InlineData(10018)]
    public void Where_nobody_may_be_left_behind_a_car_can_reach_everybody(int challenge)
    {
        const float Reach = 1.2f;
        var patterns = PatternSets.Load(MissionSystem.GetLevel(eTier.gm_challenge, challenge)!)
            .Where(static pattern => pattern.elements.Length > 0).ToList();
        var random = new Rng(4);
        float left = 0, right = 0, last = 0, start = 0;
        for (int i = 0; i < 500; i++)
        {
            // Patterns follow each other in random order, because the joints between them have to
            // be passable too.
            var pattern = random.Pick(patterns);
            foreach (var zombie in pattern.elements.Where(static element => element.type == RoadObject.eRoadObjectType.zombie_normal))
            {
                // All places that the car can be at after it has run over the ones before.
                float z = start + zombie.position.Z, way = (z - last) * Steering;
                (left, right, last) = (MathF.Max(left - way, zombie.position.X - Reach),
                    MathF.Min(right + way, zombie.position.X + Reach), z);
                // An example: from -1.2 to 1.2 the car can widen its range by 1.1 m over the next
                // 10 m. A zombie at X = 3 needs 1.8 to 4.2, which leaves 1.8 to 2.3. One at X = 4
                // needs at least 2.8, so left would pass right and nobody could reach it.
                Assert.True(left <= right, $"{pattern.name}: nobody gets to the zombie at {zombie.position} from the strip before");
            }
            // Places count from the start of their own pattern; adding its length makes them go on
            // over the whole chain.
            start += pattern.length;
        }
    }

    /// <summary>A kilometre is about fifteen seconds.</summary>
    [Fact]
    public void Every_wave_of_the_story_has_a_horde_and_from_the_third_stage_on_three_blockades()
    {
        foreach (var stage in MissionSystem.MissionLevels.OfType<Level>())
            foreach (var wave in PatternSets.Load(stage).Where(static pattern =>
                pattern is { patternType: RoadObjectPattern.ePattern.General, elements.Length: > 0, levelFixes.Count: 0 }))
            {
                // Only zombies that appear in every run count: those of a group with a chance of
                // 100 percent.
                var certain = Places(element =>
                    element is { type: zombie_normal, group: >= 0 } && wave.GroupProbabilities[element.group] == 100);
                // A horde starts at a zombie that has at least 20 within 70 m, itself included.
                var starts = certain.FindAll(z => certain.Count(other => other >= z && other < z + 70) >= 20);
                // Starts close together belong to one horde. Of starts at 100, 160 and 240 m only
                // the first counts, as the others have one less than 100 m before them.
                int hordes = starts.Count(z => !starts.Exists(other => other < z && other > z - 100));
                // One horde for each 500 to 1300 m. A wave without any fails here as well.
                Assert.InRange(wave.length / hordes, 500, 1300);
                var obstacles = Places(static element => Thing.Of(element).IsObstacle);
                // Two or more obstacles at the same Z make a blockade. The first two stages of
                // tier1 are spared: they may have 12 single obstacles at most and need no
                // blockade.
                int rows = obstacles.CountBy(static z => z).Count(static row => row.Value >= 2);
                Assert.True(stage is { tier: eTier.tier1, levelID: < 3 } ? obstacles.Count <= 12 : rows >= 3, wave.name);

                List<float> Places(Func<RoadObjectPatternElement, bool> counts) =>
                    [.. wave.elements.Where(counts).Select(static element => element.position.Z)];
            }
    }

    [Fact]
    public void No_wave_of_the_story_leaves_the_road_empty_for_much_longer_than_a_second()
    {
        foreach (var stage in MissionSystem.MissionLevels.OfType<Level>())
            foreach (var wave in PatternSets.Load(stage).Where(static pattern =>
                pattern is { patternType: RoadObjectPattern.ePattern.General, elements.Length: > 0 }))
            {
                float last = 0;
                foreach (var element in wave.elements)
                {
                    // What is likely to be missing can't fill a gap, so groups below 60 percent
                    // are passed over, and so are places for power-ups. Elements without a group
                    // have a negative number and count.
                    if (element.group >= 0 && wave.GroupProbabilities[element.group] < 60 || element.type == powerup_in_pattern) continue;
                    // The lower limit of 0 also demands that elements are sorted by Z.
                    Assert.InRange(element.position.Z - last, 0, 100);
                    last = element.position.Z;
                }
                // The rest up to the end counts too, so at the joint of two waves at most 200 m
                // can be empty.
                Assert.InRange(wave.length - last, 0, 100);
            }
    }

    /// <summary>What missions ask for stands on the road as often as planned.</summary>
    [Fact]
    public void Every_stage_has_what_its_missions_are_about()
    {
        var missing = new List<string>();
        foreach (var stage in MissionSystem.MissionLevels.OfType<Level>())
        {
            Assert.True(stage.LoadLevelBalance());
            // Tiers count from 1, the list of chapters from 0.
            var road = SetPlan.Chapters[(int)stage.tier - 1].Of(stage.levelID);
            var patterns = PatternSets.Load(stage)
                .Where(static pattern => pattern.patternType == RoadObjectPattern.ePattern.General && pattern.minDistance is > 0 and <= 500)
                .ToList();
            foreach (var mission in stage.missions)
            {
                var supply = Sought.By(mission.type);
                float planned = Sought.PerKilometre(road, mission.type);
                // The number to be expected on a kilometre: the chances of all fitting elements on
                // the ground, added up and scaled by length. Forty elements of 50 percent on 2000
                // m are 20 on the whole, and 10 on a kilometre.
                float found = 1000 / patterns.Sum(static pattern => pattern.length) * patterns.Sum(pattern => pattern.elements
                    .Where(element => element.position.Y == 0 && Thing.Of(element).Supply == supply)
                    .Sum(element => Chance(pattern, element)));
                if (found < 0.8f * planned) missing.Add($"{stage.tier} {stage.levelID}: {found:0.0} of {planned} {supply} on a kilometre");
            }
        }
        Assert.Empty(missing);

        // In a group the chance of the group decides, and the element's own is not used. Both are
        // percentages.
        static float Chance(RoadObjectPattern pattern, RoadObjectPatternElement element) =>
            (element.group >= 0 ? pattern.GroupProbabilities[element.group] : element.probability) / 100;
    }

    /// <summary>No meteor and no burning car is placed where the road has a roof, so there the stage would never show what is new.</summary>
    [Fact]
    public void What_needs_the_open_sky_is_introduced_under_it()
    {
        foreach (var chapter in SetPlan.Chapters)
            foreach (var (number, letters) in chapter.Lessons)
            {
                var stage = (Level)MissionSystem.GetLevel((eTier)chapter.Number, number)!;
                var wave = Assert.Single(PatternSets.Load(stage), static pattern => pattern.levelFixes.Count > 0);
                foreach (var element in wave.elements.Where(element =>
                    element.type is roadblock_meteor or roadblock_explodingcar && letters.Contains(Thing.Of(element).Letter)))
                {
                    // The elements count from the end of the start stretch and FixRoadList from
                    // startPoint, so the place is converted before it can pick a stretch.
                    float metres = PatternComposer.StartLength + element.position.Z - stage.startPoint;
                    var road = RoadPlan.Of(stage.FixRoadList[(int)(metres / RoadItem.StretchLength)]);
                    // A roof that ends where it begins has no length, which means open sky.
                    Assert.True(road.RoofTo == road.RoofFrom, $"{stage.tier} {number}: {element.type} at {metres} m");
                }
            }
    }

    [Fact]
    public void No_road_goes_far_without_a_place_for_a_power_up()
    {
        // A pattern of 300 m needs two places, and one without any place fails whatever its
        // length.
        foreach (var pattern in MissionSystem.MissionLevels.Where(static mode => mode is not GMTurret).SelectMany(PatternSets.Load)
            .DistinctBy(static pattern => pattern.name))
            if (pattern.elements.Length > 0)
                Assert.True(pattern.length <= 150
                    * pattern.elements.Count(static element => element.type == powerup_in_pattern), pattern.name);
    }

    [Fact]
    public void Turret_rides_bring_their_path_keep_it_free_and_put_every_target_where_it_can_be_shot()
    {
        foreach (var ride in MissionSystem.MissionLevels.OfType<GMTurret>())
        {
            var patterns = PatternSets.Load(ride);
            var first = Assert.Single(patterns, static pattern => pattern.minDistance <= 0);
            // When the first pattern is over, another has to be allowed there and for more than a
            // kilometre after it.
            Assert.Contains(patterns, pattern => pattern.minDistance <= first.length && pattern.maxDistance > first.length + 1000);
            Assert.True(first.length > 170);
            // Ten points for each unit of the spline, both ends included: a spline up to 8 gives
            // 81.
            Vector3[] path = [.. Enumerable.Range(0, (int)first.spline!.GetMaxT() * 10 + 1).Select(i => first.spline.GetPoint(i / 10f))];
            Assert.InRange(Assert.Single(first.elements, static element => element.type == turret_finish).position.Z, 170, path[^1].Z - 5);

            foreach (var (type, place, isThreat) in first.elements.Select(static it => (it.type, it.position, it.loadTargetMarker)))
            {
                // The list of roads starts again when the ride is longer than it.
                var road = ride.FixRoadList[(int)((place.Z - ride.startPoint) / RoadItem.StretchLength) % ride.FixRoadList.Count];
                float half = type == explodable_car ? 1.2f : 0.4f,
                    edge = RoadPlan.Of(road).IsNarrow ? RoadPlan.NarrowEdge : Road.eDefaultRoadWidth;
                Assert.True(MathF.Abs(place.X) + half <= edge, $"{ride.levelID}: the {type} at {place} stands beside the road");
                // Threats may stand in the way, since they are there to be shot. Others must leave
                // 2.25 m between their edge and the path: the middle of a barrel is more than 2.65
                // m away, that of a car more than 3.45 m.
                if (type is barrel or explodable_car && !isThreat)
                    Assert.True(path.Min(at => Vector3.Distance(at, place)) - half > HalfCar + 1,
                        $"{ride.levelID}: the {type} at {place} is in the way");
            }
            foreach (var mission in ride.missions)
            {
                // A fifth more targets than asked for, so that some can be missed: a mission for
                // 12 needs 15.
                int there = first.elements.Count(element => element.type == (mission.type == ShootXExplosives ? barrel : zombie_normal));
                Assert.True(there >= mission.paramReach * 1.2f, $"{ride.levelID}: only {there} for {mission.type}");
            }
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void Mistakes_in_a_drawing_are_named_and_the_rest_of_it_is_used()
    {
        // The first heading lacks its number, so the whole strip is dropped with its z. In the
        // second only the '?' is skipped. Errors name the line of the heading, and then row and
        // column within the strip.
        var strips = Strip.Read(new StringReader("= no level\n.z.\n= fine 2\n.?.\nz..\n"), "mine.txt", RoadObjectPattern.ePattern.General);
        Assert.Equal('z', Assert.Single(Assert.Single(strips).Things).Thing.Letter);
        Assert.Collection(Errors, static error => Assert.StartsWith("mine.txt, line 1:", error),
            static error => Assert.StartsWith("mine.txt, line 3: '?' in row 1, column 2", error));
    }

    /// <summary>
    /// Walks back from the end of the pattern, tracking the positions across the road from which a car gets through. Null if it does
    /// from every position at the start; otherwise the place where the fewest were left.
    /// </summary>
    private static float? TrappedAt(RoadObjectPattern pattern)
    {
        float edge = pattern.patternType == RoadObjectPattern.ePattern.Alley ? 4.4f : 7.9f;
        // Cell i stands for a car whose middle is at X = i * Cell - edge. On a wide road that
        // makes 159 cells.
        int cells = (int)(2 * edge / Cell) + 1;
        bool[] free = [.. Enumerable.Repeat(true, cells)], before = new bool[cells];
        var obstacles = pattern.elements.Select(static element => (Thing: Thing.Of(element), element.position))
            .Where(static at => at.Thing.IsObstacle).ToList();
        float reach = 0, narrowest = 0;
        for (float z = pattern.length; z >= 0; z--)
        {
            // A metre to the side takes nine metres ahead: collected until it makes a cell.
            for (reach += Steering; reach >= Cell; reach -= Cell)
            {
                // The copy limits the spread to one cell. Without it, cell i would see that i - 1
                // was just set, and one free cell would open everything to its right in a single
                // pass.
                free.CopyTo(before, 0);
                for (int i = 0; i < cells; i++) free[i] |= i > 0 && before[i - 1] || i + 1 < cells && before[i + 1];
            }
            foreach (var (thing, place) in obstacles)
            {
                if (MathF.Abs(place.Z - z) > thing.Length / 2 + HalfLength) continue;
                // An obstacle 2 m wide closes all places less than 2.25 m from its middle.
                for (int i = 0; i < cells; i++) free[i] &= MathF.Abs(i * Cell - edge - place.X) > thing.Width / 2 + HalfCar;
                // Moves along with each obstacle passed, so at the end it holds the one nearest to
                // the start.
                narrowest = z;
            }
            // Free cells only spread from free cells, so once none is left, none can come back.
            if (!free.Contains(true)) break;
        }
        return free.Contains(false) ? narrowest : null;
    }
}
