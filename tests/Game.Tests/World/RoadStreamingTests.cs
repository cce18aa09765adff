using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using static Sorvik.Game.Road.eID;

namespace Sorvik.Game.Tests;

public sealed class RoadStreamingTests : RoadFixture
{
    private IEnumerable<(Road.eID, float)> Placed => Generator.pool.GetActiveRoads().Select(road => (road.ID, road.StartZ));

    [Fact]
    public void Whatever_follows_whatever_there_is_road_under_and_ahead_of_the_vehicle()
    {
        var all = RoadItem.All.Select(item => item.ID).ToArray();
        var rng = new Rng(5);
        foreach (float speed in (float[])[12, 80, 127, 400])
        {
            var list = Enumerable.Range(0, rng.Range(1, 60)).Select(_ => rng.Pick(all)).ToList();
            var generator = new Node("Roads").Add<RoadGenerator>();
            generator.Init(list, 0);
            for (float z = 0; z < 12000; z += speed * 0.055f)
            {
                generator.SetDistanceTaken(z);
                var roads = generator.pool.GetActiveRoads();
                Assert.True(roads[0].StartZ <= MathF.Max(z - generator.DeleteDistance, 0) || roads[0].EndZ > z, $"hole behind {z}");
                Assert.True(roads[^1].EndZ >= z + generator.GenerateDistance, $"road ends before {z}");
                for (int i = 1; i < roads.Count; i++) Assert.Equal(roads[i - 1].EndZ, roads[i].StartZ);
                foreach (var road in roads) Assert.Equal(list[(int)(road.StartZ / road.length) % list.Count], road.ID);
            }
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_pool_holds_what_can_be_seen_at_once_and_the_list_goes_round()
    {
        Generator.pool.items = [new(urban1, "Roads/urban1", 200), new(urban2, "Roads/urban2", 200)];
        Generator.pool.InitFixRoadList([urban1, urban2, urban1]);
        var needed = Generator.pool.GetNeededRoadList();
        Assert.Equal((3, 2), (needed[urban1], needed[urban2]));
    }

    [Fact]
    public void A_stretch_shares_its_copy_of_a_material_only_while_it_lies_in_one_place()
    {
        Generator.Init([desert1], 0);
        Generator.SetDistanceTaken(0);
        var (source, road) = (new Material("World", "stone"), Generator.GetRoad(200)!);
        var copy = road.GetMaterialInstance(source);
        Assert.Same(copy, road.GetMaterialInstance(copy));
        Assert.Equal((150, 150, 0), (copy.GetNumber("_RoadPos"), copy.GetNumber("_RoadLength"), source.GetNumber("_RoadPos")));

        for (float z = 0; road.StartZ <= 150; z += 10) Generator.SetDistanceTaken(z);
        Assert.Equal(road.StartZ, road.GetMaterialInstance(source).GetNumber("_RoadPos"));
    }

    [Fact]
    public void Roads_come_300_m_ahead_and_go_20_m_behind()
    {
        Generator.Init([desert1, desertToTunnel, tunnel1, tunnelToDesert], 0);
        Generator.SetDistanceTaken(0);
        Assert.Equal([(desert1, 0), (desertToTunnel, 150)], Placed);
        Generator.SetDistanceTaken(151);
        Assert.Equal([(desert1, 0), (desertToTunnel, 150), (tunnel1, 300), (tunnelToDesert, 450)], Placed);
        Generator.SetDistanceTaken(170);
        Assert.Equal(desertToTunnel, Generator.GetActualRoad()!.ID);

        // A restart begins with the first road again.
        Generator.OnRestartGame();
        Assert.Empty(Placed);
        Generator.Init([desert1, tunnel1, desertToTunnel], 0);
        Assert.Equal([(desert1, 0f)], Placed);
    }

    [Fact]
    public void What_is_no_road_is_named_and_replaced()
    {
        Generator.Init([none, (Road.eID)999], 0);
        Generator.SetDistanceTaken(0);
        Assert.All(Placed, road => Assert.Equal(desert1, road.Item1));
        Assert.Contains("'999'", Errors[1]);
        Generator.Init([], 0);
        Assert.Equal([(desert1, 0f)], Placed);
    }

    [Fact]
    public void A_jump_that_empties_the_pool_does_not_end_the_road()
    {
        Generator.Init([Road.eID.desert1], 0);
        for (int frame = 0; frame < 20; frame++) Generator.SetDistanceTaken(2000);
        Assert.Contains("No road of type desert1", Errors);
        Assert.NotNull(Generator.GetRoad(2000));
        Assert.NotNull(Generator.GetRoad(2290));
    }

    [Fact]
    public void Driving_makes_no_garbage()
    {
        // The game's own roads, with their gates, in steps of a whole frame.
        RoadTemplates.Register();
        Generator.Init([urban1, urban2, urban_alley_in, urban_alley_loop, urban3], 0);
        float z = 0;
        Drive(3000);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Drive(9000);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000);

        void Drive(float to)
        {
            for (; z < to; z += 1.4f)
            {
                Generator.SetDistanceTaken(z);
                GameLoop.Frame(0.017f);
            }
        }
    }

    [Fact]
    public void Alleys_narrow_the_road_from_their_gate_on()
    {
        Generator.Init([urban_alley_in, urban_alley_loop], 0);
        Generator.SetDistanceTaken(0);
        Assert.Equal(RoadObjectPattern.ePattern.General, Generator.GetPattern(40));
        Assert.Equal(RoadObjectPattern.ePattern.Alley, Generator.GetPattern(60));

        Assert.True(Generator.IsInNoObjectArea(new Vector3(4.9f, 0, 109), RoadObject.eRoadObjectType.barrel));
        Assert.False(Generator.IsInNoObjectArea(new Vector3(5, 0, 109), RoadObject.eRoadObjectType.barrel));
        Assert.False(Generator.IsInNoObjectArea(new Vector3(0, 0, 100), RoadObject.eRoadObjectType.zombie_normal));
        Assert.False(Generator.IsInNoObjectArea(new Vector3(0, 0, 100000), RoadObject.eRoadObjectType.barrel));
    }

    protected override void Build(Node node, RoadItem item)
    {
        base.Build(node, item);
        if (item.ID != urban_alley_in) return;
        var road = node.Get<Road>()!;
        road.roadWidthTriggers.Add(new Node("Gate", node) { LocalPosition = new(0, 0, 50) }.Add(new RoadWidthTrigger
        {
            road = road,
            patternModifier = RoadObjectPattern.ePattern.Alley,
        }));
        road.noRO_Areas.Add(new Node("Free", node) { LocalPosition = new(0, 0, 100) }.Add(new NoRoadObjectArea
        {
            Width = 10,
            Height = 20,
            roadObjectType = [RoadObject.eRoadObjectType.barrel],
        }));
    }
}
