using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Small components of cameras and vehicles.</summary>
public sealed class SmallPartsTests : RunFixture
{
    [Fact]
    public void A_trail_reads_back_what_it_wrote()
    {
        var trail = new Node("Trail").Add<TrailRecorder>();
        Seconds(1);
        trail.AddPoint(new Vector3(1, 2, 3));
        trail.AddPoint(new Vector3(9, 9, 9));
        Seconds(0.6f);
        trail.AddPoint(new Vector3(4.5f, 0, -1));
        trail.Save();
        Assert.Equal("1,2,3#4.5,0,-1#", Settings.GetText("trail"));
        trail.Load();
        Assert.Equal([new(1, 2, 3), new(4.5f, 0, -1)], trail.trail);

        foreach (var (text, points) in new[] { ("", 0), ("1,2,3", 0), ("1,2,3#4,5,6", 1), ("nonsense#1,2,3#", 1) })
        {
            Settings.Set("trail", text);
            trail.Load();
            Assert.Equal(points, trail.trail.Count);
        }
    }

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
        gliding.DistanceLimit = camera + 50;
        Car.Node.Position += new Vector3(0, 0, 100);
        Seconds(4);
        Assert.Equal(Camera.Main.Node.Position.Z - 5, sticking.Node.Position.Z, 0.1f);
        Assert.InRange(gliding.Node.Position.Z, camera + 50, camera + 53);
    }
}
