/*
 * Tests two components in a run: the recorder that stores a trail of points as text in the
 * settings, and the trigger that limits the camera's height while the car is inside it.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Small components of a run.</summary>
public sealed class RunPartsTests : RunFixture
{
    [Fact]
    public void A_trail_reads_back_what_it_wrote()
    {
        var trail = new Node("Trail").Add<TrailRecorder>();
        Seconds(1);
        trail.AddPoint(new Vector3(1, 2, 3));
        // This point comes right after the first and is dropped. The one added 0.6 seconds later
        // is kept.
        trail.AddPoint(new Vector3(9, 9, 9));
        Seconds(0.6f);
        trail.AddPoint(new Vector3(4.5f, 0, -1));
        trail.Save();
        Assert.Equal("1,2,3#4.5,0,-1#", Settings.GetText("trail"));
        trail.Load();
        Assert.Equal([new(1, 2, 3), new(4.5f, 0, -1)], trail.trail);

        // Only a point that ends in # counts, so an unfinished last one is left out, and a part
        // that cannot be read is skipped without losing those after it.
        foreach (var (text, points) in new[] { ("", 0), ("1,2,3", 0), ("1,2,3#4,5,6", 1), ("nonsense#1,2,3#", 1) })
        {
            Settings.Set("trail", text);
            trail.Load();
            Assert.Equal(points, trail.trail.Count);
        }
    }

    [Fact]
    public void A_low_roof_keeps_the_camera_down()
    {
        StartParked(200);
        ClearRoad();
        var roof = new Node("Tunnel") { Position = Car.Node.Position + new Vector3(0, 1, 50) };
        roof.Add(new BoxCollider { Size = new Vector3(30, 4, 10), IsTrigger = true });
        roof.Add(new CameraTrigger { cameraMax = 3 });
        Car.Node.Position = roof.Position - Vector3.UnitY;
        Seconds(4);
        Assert.Equal(3, CameraLogic.Instance!.Node.Position.Y, 0.05f);
        // The box is only 10 long, so 50 further on the car has left it and the camera returns to
        // its usual offset.
        Car.Node.Position = roof.Position + new Vector3(0, -1, 50);
        Seconds(4);
        Assert.Equal(Car.cameraOffset.Y, CameraLogic.Instance!.Node.Position.Y, 0.05f);
    }
}
