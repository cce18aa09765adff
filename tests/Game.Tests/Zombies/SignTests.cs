/*
 * Places zombies and barrels on an otherwise empty road and then looks at the signs over them. The
 * constructor parks the car through the fixture. Most tests create a sign pool from its template,
 * place or hit a target, let time run with Seconds, and read the pool's list or the target's own
 * reference. Pooled zombies and signs are used repeatedly, so several tests go through a second
 * life to find what the first has left behind.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.Mission.eType;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests;

/// <summary>Signs over the road: mission markers, health bars and damage numbers.</summary>
public sealed class SignTests : ZombieFixture
{
    /// <summary>
    /// xUnit makes a new instance for each test and each row of a theory, so each begins with a
    /// parked car and a cleared road.
    /// </summary>
    public SignTests() => Park();

    /// <summary>Zombies (z) and barrels (b) at their places along the road.</summary>
    [Theory]
    [InlineData("z500 z560 z700 z820", 0, "z560 z820")]
    [InlineData("b650 b750", 0, "b750")]
    [InlineData("z560 b900 b961", 0, "z560 b961")]
    [InlineData("z1219 z1221", 1000, "z1221")]
    public void Marks_keep_their_distance(string placed, int missionsFrom, string marked)
    {
        // Without arguments this empties the mission list and the counters. It has to come first,
        // because it would also remove the two missions set next.
        Count();
        Run.gameMode!.missions =
            [new(KillMarkedZombies, 100, minDist: missionsFrom), new(DestroyMarkedBarrels, 100, minDist: missionsFrom)];
        Templates.Create("ZombieMarkerPool");
        // Where is lazy and string.Join pulls one word at a time, so each object is spawned and
        // marked before the next one exists. The order of the words therefore matters: in the
        // first row z560 gets a marker, z700 is only 140 further and gets none, and z820 is 260
        // further and gets one.
        Assert.Equal(marked, string.Join(' ', placed.Split(' ').Where(static word =>
        {
            var thing = Road.SpawnRoadObject(word[0] == 'z' ? zombie_normal : barrel, V3.forward * int.Parse(word[1..]),
                Quaternion.Identity, false, false)!;
            Road.CreateMarkers(thing);
            return thing is { useZombieMarker: 2, zombieMarker: not null };
        })));
    }

    /// <summary>Zombies are scaled, and a sign that comes back from one must not keep that scale.</summary>
    [Fact]
    public void Signs_are_as_large_on_the_next_zombie()
    {
        Templates.Create("ZombieMarkerPool");
        Templates.Create("HeadshotIndicatorPool");
        var sizes = new List<Vector3>();
        // Clearing the road each round lets the next zombie receive used signs. A scale that was
        // kept would show from the second round on, as all six sizes are compared with the first.
        for (int i = 0; i < 3; i++)
        {
            var zombie = PlaceZombie();
            zombie.useZombieMarker = 2;
            zombie.CreateZombieMarker();
            sizes.Add(zombie.zombieMarker!.Node.Scale);
            zombie.OnCriticalHit(1000);
            sizes.Add(zombie.Node.GetBelow<HeadshotIndicator>()!.Node.Scale);
            Road.DeactivateAllObjects();
        }
        Assert.All(sizes, size => Assert.Equal(sizes[0].X, size.X, 3));
    }

    /// <summary>Two missions want the same grabber: both together give it one marker, and it leaves none behind.</summary>
    [Fact]
    public void A_target_of_two_missions_has_one_marker()
    {
        var pool = Templates.Create("ZombieMarkerPool")!.Get<ZombieMarkerPool>()!;
        // The grabber is already marked for the first mission when CreateMarkers runs, and the
        // second could claim it as well.
        Run.gameMode!.missions = [new(HitJumpers, 100), new(KillSomeMarkedZombies, 100)];
        var grabber = Road.SpawnRoadObject(zombie_jumper, V3.forward * 600, Quaternion.Identity, false, false)!;
        (grabber.useZombieMarker, grabber.markedMission) = (1, HitJumpers);
        Road.CreateMarkers(grabber);
        Assert.Single(pool.zombieMarkers, static marker => marker.Node.ActiveSelf);
        grabber.Deactivate();
        Assert.DoesNotContain(pool.zombieMarkers, static marker => marker.Node.ActiveSelf);
    }

    [Fact]
    public void A_health_bar_shows_what_is_left_for_three_seconds()
    {
        var zombie = PlaceZombie();
        // The damage follows the stage's zombieHP so that a quarter of the health goes at any
        // stage: with zombieHP 1 it is 50 of 200, which leaves 0.75.
        zombie.OnHitByBullet(25 * (Run.gameMode!.zombieHP + 1));
        Assert.Equal(0.75f, zombie.health_bar!.progress.Node.LocalScale.X, 3);
        Seconds(2.9f);
        Assert.Single(HealthBarPool.Instance!.actives);
        Seconds(0.2f);
        Assert.Empty(HealthBarPool.Instance.actives);
        Assert.Null(zombie.health_bar);
    }

    [Theory]
    [InlineData(12.4f, "12", 40, 2.5f)]
    [InlineData(12.6f, "13", 120, 4)]
    public void Damage_is_rounded_and_grows_with_the_distance(float damage, string text, float distance, float scale)
    {
        var pool = Templates.Create("FloatingDamageIndicatorPool")!.Get<FloatingDamageIndicatorPool>()!;
        // Eleven numbers are shown from a pool of ten, so the one at index 10 exists only if the
        // pool grows.
        pool.Fill(10);
        for (int i = 0; i < 11; i++) pool.Show(damage, Camera.Main!.Node.Position + V3.forward * distance);
        Assert.Equal((11, text), (pool.indicators.Count, pool.indicators[10].text.Text));
        Assert.Equal(scale, pool.indicators[10].Node.LocalScale.X, 1);
        Seconds(0.9f);
        Assert.DoesNotContain(pool.indicators, static number => number.Node.ActiveSelf);
    }

    [Fact]
    public void A_target_marker_waits_until_it_can_be_seen()
    {
        var eye = Camera.Main!.Node;
        // 30 units behind the camera, so the animation that is requested below cannot be seen yet.
        var place = new Node("Place") { Position = eye.Position - eye.Forward * 30 };
        var marker = Templates.Create("TargetMarker", place)!.Get<TargetMarker>()!;
        marker.target = eye;
        marker.PlayAnim();
        Seconds(0.1f);
        Assert.False(marker.anim!.IsAnyPlaying);
        place.Position = eye.Position + eye.Forward * 30;
        Seconds(0.1f);
        // Once the animation has started, the request is used up.
        Assert.Equal((true, false), (marker.anim.IsAnyPlaying, marker.canPlayAnim));
    }

    [Fact]
    public void Only_living_eyes_glow_at_night()
    {
        Run.gameMode!.IsNight = true;
        var zombie = PlaceZombie();
        Assert.True(zombie.eye!.Node.ActiveInTree);
        zombie.OnExploded(V3.up, 50, false);
        Assert.False(zombie.eye.Node.ActiveInTree);
        // PlaceAgain returns the same object that has just died, so this proves that its eyes are
        // switched on again.
        Assert.True(PlaceAgain(zombie, 60).eye!.Node.ActiveInTree);
    }

    /// <summary>Eyes fade from 50 m to nothing at 15 m, and are bright again in the zombie's next life.</summary>
    [Fact]
    public void Eyes_fade_as_the_car_comes_near()
    {
        // Halfway through the fade: (32.5 - 15) / (50 - 15) = 0.5.
        var zombie = PlaceZombie(0, 32.5f);
        zombie.EnableGreenEyes();
        Seconds(0.1f);
        var eyes = zombie.eye!.Node.Get<GreenEye>()!.eyeRenderers[0];
        Assert.InRange(eyes.Look.Tint.W, 0.47f, 0.53f);
        // Switching the node off and on stands for a return from the pool. No frame runs before
        // the check, so the reset must happen in the switch itself.
        zombie.Node.SetActive(false);
        zombie.Node.SetActive(true);
        Assert.Equal(1, eyes.Look.Tint.W);
    }
}
