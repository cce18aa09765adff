/*
 * Checks how the ambient sound of one land gives way to the next as the driven distance nears a
 * new stretch. The constructor starts a manager with three looping sources on a desert stretch at
 * 0. The tests then queue later stretches in road order, report a distance and read the volumes of
 * the first two sources.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class AmbienceTests : GameFixture
{
    private readonly Node scene = new("scene");
    private readonly AmbientSoundManager manager;
    private AudioSource Desert => manager.ambients[0]!;
    private AudioSource City => manager.ambients[1]!;

    public AmbienceTests()
    {
        User.IsSoundEnabled = true;
        manager = scene.Add(new AmbientSoundManager { ambients = [Source(), Source(), Source()] });
        manager.Init(Stretch(0, Road.eAmbientSound.desert));
    }

    public override void Dispose()
    {
        scene.DestroyNow();
        base.Dispose();
    }

    private AudioSource Source() =>
        new Node("land", scene).Add(new AudioSource { Clip = new SoundClip("land", new short[44100]), Loop = true });

    private Road Stretch(float z, Road.eAmbientSound sound) =>
        new Node("road", scene) { Position = new Vector3(0, 0, z) }.Add(new Road { length = 200, ambientType = sound });

    /// <summary>
    /// The city stretch starts at 200, so at 175 it already has 0.75 of the volume and the desert
    /// 0.25. The two add up to 1 in each case, and a source at volume 0 must not be playing.
    /// </summary>
    [Theory]
    [InlineData(50, 1, 0)]
    [InlineData(175, 0.25f, 0.75f)]
    [InlineData(200, 0, 1)]
    [InlineData(260, 0, 1)]
    public void One_land_goes_over_into_the_next_before_the_seam(float distance, float desert, float city)
    {
        // The road is placed three stretches ahead.
        manager.SetNewRoad(Stretch(100, Road.eAmbientSound.desert));
        manager.SetNewRoad(Stretch(200, Road.eAmbientSound.city));
        manager.SetNewRoad(Stretch(400, Road.eAmbientSound.forest));
        manager.OnDistanceTaken(distance);
        Assert.Equal((desert, city), (Desert.Volume, City.Volume));
        Assert.Equal((desert > 0, city > 0), (Desert.IsPlaying, City.IsPlaying));
    }

    [Fact]
    public void The_same_land_goes_on_without_a_dip()
    {
        manager.SetNewRoad(Stretch(200, Road.eAmbientSound.desert));
        manager.OnDistanceTaken(190);
        Assert.Equal((1, true), (Desert.Volume, Desert.IsPlaying));
        // A distance reported after the stop must not start the sound again.
        manager.Stop();
        manager.OnDistanceTaken(195);
        Assert.False(Desert.IsPlaying);
    }
}
