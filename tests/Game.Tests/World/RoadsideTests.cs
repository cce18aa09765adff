using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Objects beside the road that react to the vehicle's position, and the weather.</summary>
public sealed class RoadsideTests : RoadFixture
{
    private readonly Node car = new("Car"), run = new("Run");

    public RoadsideTests() => run.Add<GameLogic>().vehicle = car.Add<Vehicle>();

    public override void Dispose()
    {
        run.DestroyNow();
        base.Dispose();
    }

    private void DriveTo(float z)
    {
        car.Position = new Vector3(0, 0, z);
        GameLoop.Frame(0.02f);
    }

    [Fact]
    public void Gate_doors_swing_shut_as_the_vehicle_comes_near()
    {
        var (left, right) = (new Node("Left"), new Node("Right"));
        var node = new Node("Gate") { Position = new Vector3(0, 0, 1000) };
        var gate = node.Add(new RoadGate { go_left_door = left, go_right_door = right });
        gate.Activate();
        foreach (var (z, angle) in ((float, float)[])[(600, 72.1f), (800, 39), (950, 0), (999, 0)])
        {
            DriveTo(z);
            Assert.Equal(angle, left.LocalEuler.Y, 0.1f);
            Assert.Equal(0, Angles.Between(left.LocalEuler.Y, -right.LocalEuler.Y), 0.01f);
        }
        gate.Deactivate();
        Assert.Equal(102, left.LocalEuler.Y, 0.01f);
    }

    [Fact]
    public void A_trigger_throws_once_and_hides_its_rivals()
    {
        TriggerObject.triggerObjects.Clear();
        TriggerObject Add(float z, float probability, float from = 0) =>
            new Node("Trigger") { Position = new Vector3(0, 0, z) }.Add(new TriggerObject
            {
                probability = probability,
                allowMoreThanOnce = false,
                kmtreshold = from,
            });
        var (never, late, always, far) = (Add(200, 0), Add(200, 100, from: 180), Add(200, 100, from: 150), Add(900, 100));
        DriveTo(90);
        Assert.All([never, late, always, far], trigger => Assert.True(trigger.Enabled));
        DriveTo(110);
        Assert.False(never.Enabled || never.played);
        Assert.True(late.Enabled && always.Enabled);
        DriveTo(160);
        Assert.True(always.played);
        Assert.All([never, late, always, far], trigger => Assert.False(trigger.Node.ActiveSelf));

        // The road is placed anew.
        always.Init();
        Assert.True(always.Enabled && always.Node.ActiveSelf && !always.played);
    }

    [Theory]
    [InlineData(eQuality.low, 63.33f, 190)]
    [InlineData(eQuality.ultra, 100, 300)]
    public void Fog_ends_where_the_camera_does(eQuality quality, float start, float end)
    {
        Lighting.Current = new Lighting();
        var preset = new Weather.WeatherParams { fogStart = 100, fogEnd = 300, isNight = true };
        User.Quality = quality;
        var weather = new Node("Weather").Add(new Weather { defaultWeather = preset });
        weather.Reset();
        Assert.Equal((start, end), (MathF.Round(Lighting.Current.FogStart, 2), Lighting.Current.FogEnd));
        Assert.True(weather.NeedNightEffects);

        // Half way from one preset to the next.
        weather.newWeather = preset with { fogStart = 0, isNight = false };
        weather.SetDistanceTaken(50);
        Assert.Equal(start / 2, Lighting.Current.FogStart, 0.01f);
        Assert.False(weather.NeedNightEffects);
        Lighting.Current = new Lighting();
    }
}
