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
            var variants = Enumerable.Range(0, RoadPlan.Of(item.ID).Variants);
            Assert.All(variants, variant => Assert.True(Assets.Has(RoadModels.NameOf(RoadItem.LookOf(item.ID), variant))));
        }
        // Seven stretches are a kilometre.
        foreach (var list in MissionSystem.MissionLevels.Select(static mode => mode.FixRoadList))
            for (int start = 0; start < list.Count; start++)
                foreach (var (id, count) in Enumerable.Range(start, 7).CountBy(i => Enum.Parse<eID>(RoadItem.LookOf(list[i % list.Count]))))
                    Assert.True(count <= RoadPlan.Looks[id].Variants, $"{id} comes {count} times within a kilometre");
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
