using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using static Sorvik.Game.Road;

namespace Sorvik.Game.Tests;

/// <summary>The real stretches in a real run.</summary>
public sealed class RoadTemplateTests : RunFixture
{
    [Fact]
    public void Each_of_the_39_roads_has_its_details_and_enough_variants_for_any_stage()
    {
        Assert.Equal(39, RoadItem.All.Count);
        foreach (var item in RoadItem.All)
        {
            Assert.All((string[])["low", "medium", "high", "ultra"], level =>
                Assert.True(Templates.Has($"Details/{item.ID}_detail_{level}")));
            Assert.All(RoadPlan.Of(item.ID).Models, model =>
                Assert.True(Assets.Has(RoadModels.NameOf(RoadItem.LookOf(item.ID), model.Variant, model.Style))));
        }
        // Seven stretches are a kilometre. One piece of a tunnel is much like the next, so those may come back sooner.
        foreach (var list in MissionSystem.MissionLevels.Select(static mode => mode.FixRoadList))
            for (int start = 0; start < list.Count; start++)
                foreach (var (id, count) in Enumerable.Range(start, 7).CountBy(i => Enum.Parse<eID>(RoadItem.LookOf(list[i % list.Count]))))
                    Assert.True(RoadStyles.HasTunnel(id) || count <= RoadPlan.Looks[id].Variants,
                        $"{id} comes {count} times in a kilometre");
    }

    [Fact]
    public void A_tunnel_keeps_its_style_and_no_two_of_the_first_stages_look_alike()
    {
        foreach (var list in MissionSystem.MissionLevels.OfType<Level>().Select(static stage => stage.FixRoadList))
        {
            var styles = new RoadStyles(list, 4);
            for (int i = 0; i < 2 * list.Count; i++)
            {
                var (plan, next) = (RoadPlan.Of(list[i % list.Count]), RoadPlan.Of(list[(i + 1) % list.Count]));
                Assert.Contains((styles.At(i), 0), plan.Models);
                if (plan.End == Land.Tunnel && next.Start == Land.Tunnel) Assert.Equal(styles.At(i), styles.At(i + 1));
            }
        }
        Assert.Distinct(Enumerable.Range(0, 9).Select(static seed => new RoadStyles([eID.desert1], seed))
            .Select(static styles => (styles.At(0), styles.At(5))));
    }

    [Fact]
    public void No_two_stages_in_a_row_begin_in_the_same_street()
    {
        var stages = MissionSystem.MissionLevels.OfType<Level>().ToList();
        Assert.All(stages.Zip(stages.Skip(1)), static pair => Assert.NotEqual(StreetOf(pair.First), StreetOf(pair.Second)));

        static (eID, int, int) StreetOf(Level stage)
        {
            var road = Enum.Parse<eID>(RoadItem.LookOf(stage.FixRoadList[0]));
            int seed = RoadStyles.SeedOf(stage);
            return (road, new RoadStyles(stage.FixRoadList, seed).At(0), RoadModels.FirstOf(seed) % RoadPlan.Looks[road].Variants);
        }
    }

    [Fact]
    public void The_story_has_every_season_and_no_snow_in_the_desert()
    {
        var bySeason = MissionSystem.MissionLevels.OfType<Level>().ToLookup(RoadSeason.Of);
        Assert.All(Enum.GetValues<Season>(), season => Assert.NotEmpty(bySeason[season]));
        Assert.DoesNotContain(bySeason[Season.Winter].SelectMany(static stage => stage.FixRoadList).Select(RoadPlan.Of),
            static road => road.Start == Land.Desert || road.End == Land.Desert);
    }

    [Fact]
    public void A_mast_falls_beside_the_road_and_stands_again_when_its_stretch_comes_back()
    {
        RoadTemplates.Register();
        StartRun();
        var road = Templates.Create("Roads/desert1")!.Get<Road>()!;
        road.scenery!.Model = RoadModel.From(Assets.Raw(RoadModels.NameOf("desert1", 1)).Span);
        var (trigger, mast) = (Assert.Single(road.triggerObjects), road.scenery.Falling!.GetBelow<PropMesh>()!);
        trigger.probability = 100;
        foreach (float ahead in (float[])[0, 1000])
        {
            road.Node.Position = Car.Node.Position with { Y = 0 } + new Vector3(0, 0, ahead);
            road.Activate();
            Seconds(2);
            var tip = mast.Node.ToWorld(new Vector3(0, mast.High.Y, 0));
            Assert.Equal(ahead == 0, tip.Y < 5);
            Assert.True(MathF.Abs(tip.X) > eDefaultRoadWidth + 1);
            road.Deactivate();
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_vehicle_that_falls_off_the_floor_is_wrecked()
    {
        StartRun();
        Seconds(5);
        Car.Node.Position += new Vector3(300, 0, 0);
        Seconds(3);
        Assert.Equal(GameLogic.eState.endedArmor, Run.State);
    }
}
