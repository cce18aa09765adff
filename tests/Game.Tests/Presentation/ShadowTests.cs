/*
 * Tests how a SoftShadow places its spot under a body and how the quality level changes the spot's
 * material. The first test builds a wreck and a spot by hand, lets half a second pass and reads
 * the spot's position, tilt and tint. The second spawns a barrier in a started run and switches
 * the quality while it stands there.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Presentation;

/// <summary>The dark spots below what casts no shadow of its own.</summary>
public sealed class ShadowTests : RunFixture
{
    /// <summary>
    /// A wreck at height 1.2 has a full spot, at 2.7 half of the darkness is left and at 3.3 none.
    /// The last case tips the wreck by -90 degrees, where the spot's heading goes from 30 to 210,
    /// yet it must stay flat.
    /// </summary>
    [Theory]
    [InlineData(1.2f, 0, 1, 30)]
    [InlineData(2.7f, 0, 0.5f, 30)]
    [InlineData(3.3f, 0, 0, 30)]
    [InlineData(1.2f, -90, 1, 210)]
    public void A_wrecks_shadow_lies_flat_below_it_and_fades_with_the_height(float height, float pitch, float darkness, float heading)
    {
        var wreck = new Node("Wreck") { Position = new Vector3(3, height, 40), Euler = new Vector3(pitch, 30, 0) };
        var spot = new Node("Sheet").Add(new MeshRenderer(Meshes.Standing, new Material("Blob")));
        spot.Node.Add(new SoftShadow { center = new Node("Center", wreck) }).Init(wreck.Add(new Body { Kind = BodyKind.Kinematic }));
        Seconds(0.5f);
        Assert.Equal(new Vector3(3, 0.1f, 40), spot.Node.Position);
        Assert.Equal(heading, spot.Node.Euler.Y, 0.1f);
        Assert.Equal(1, spot.Node.Up.Y, 0.001f);
        Assert.Equal(darkness, spot.Look.Tint.W, 0.001f);
    }

    [Fact]
    public void A_barrier_keeps_its_spot_only_under_roofs_at_the_level_ultra_and_everywhere_below()
    {
        StartRun();
        var barrier = (RoadObject_Barrier)Run.roadObjectGenerator!.SpawnRoadObject(RoadObject.eRoadObjectType.roadblock_brick,
            default, Quaternion.Identity, true, false)!;
        // One barrier goes through both levels, so a change of quality has to reach objects that
        // are already spawned.
        foreach (var (quality, needsRoof) in ((eQuality, bool)[])[(eQuality.ultra, true), (eQuality.high, false)])
        {
            QualitySetting.Set(quality);
            Assert.Equal(needsRoof, barrier.softshadow!.Get<MeshRenderer>()!.Material!.IsOn(VehicleSoftShadow.UnderRoofs));
        }
    }
}
