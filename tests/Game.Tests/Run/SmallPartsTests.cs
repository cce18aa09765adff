/*
 * Tests three components on nodes of their own: the pinch zoom, the objects that follow the
 * camera, and the random sounds. Input is posted or the clock is changed, then a few frames run
 * and the result is read from the component or its node.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Small components of cameras, vehicles and scenery.</summary>
public sealed class SmallPartsTests : RunFixture
{
    [Fact]
    public void Closing_fingers_pinch()
    {
        var zoom = new Node("Zoom").Add<PinchZoom>();
        void Move(InputKind kind, int finger, float x) => Input.Post(new InputEvent(kind, finger, new Vector2(x, 100)));
        Move(InputKind.FingerDown, 1, 100);
        Move(InputKind.FingerDown, 2, 300);
        Seconds(2 * FrameTime);
        Assert.Equal(0, zoom.pinchDelta);
        Move(InputKind.FingerMoved, 1, 140);
        Seconds(FrameTime);
        // The fingers were 200 apart and are now 160 apart. Closing by 40 gives a positive delta
        // of 20.
        Assert.Equal(20, zoom.pinchDelta);
        Move(InputKind.FingerUp, 1, 140);
        Seconds(2 * FrameTime);
        Assert.Equal(0, zoom.pinchDelta);
        Move(InputKind.FingerUp, 2, 300);
        Seconds(2 * FrameTime);
    }

    [Fact]
    public void What_follows_the_camera_glides_up_to_its_limit_or_sticks()
    {
        StartParked(200);
        Seconds(3);
        float camera = Camera.Main!.Node.Position.Z;
        var gliding = new Node("Dust") { Position = new Vector3(3, 1, 0) }.Add(new CameraFollowObject { camRelZ = 20 });
        var sticking = new Node("Haze") { Position = new Vector3(3, 1, 0) }.Add(new CameraFollowObject { camRelZ = -5, isSmooth = false });
        Seconds(FrameTime);
        Assert.True(Vector3.Distance(new Vector3(3, 1, camera + 20), gliding.Node.Position) < 0.01f);
        // The car's jump of 100 m takes the camera along, so the gliding object would aim far
        // beyond this limit. It may overshoot by up to 3 m, while the sticking one, which has no
        // limit set here, stays 5 m behind the camera.
        gliding.DistanceLimit = camera + 50;
        Car.Node.Position += new Vector3(0, 0, 100);
        Seconds(4);
        Assert.Equal(Camera.Main.Node.Position.Z - 5, sticking.Node.Position.Z, 0.1f);
        Assert.InRange(gliding.Node.Position.Z, camera + 50, camera + 53);
    }

    [Fact]
    public void Random_sounds_begin_at_once_and_wait_while_the_game_stands_still()
    {
        var node = new Node("Drops");
        var template = new Node("Drop").Add(new AudioSource { Clip = new SoundClip("drop", new short[22050]) });
        node.Add(new RandomSound
        {
            minRange = 1,
            maxRange = 1,
            positions = [new Node("Roof") { Position = Vector3.UnitY }],
            audioSources = [template]
        });
        Seconds(0.1f);
        Assert.Equal(Vector3.UnitY, node.Children.Single().Position);
        Seconds(0.6f);
        // The interval is fixed at 1 s, of which 0.7 s have passed. The paused second must not
        // count, so no sound starts during it; the 0.5 s after the release complete the interval.
        Clock.Slow("pause", 0);
        Seconds(1);
        Assert.Empty(node.Children);
        Clock.Release("pause");
        Seconds(0.5f);
        Assert.True(node.Children.Single().Get<AudioSource>()!.IsPlaying);
    }
}
