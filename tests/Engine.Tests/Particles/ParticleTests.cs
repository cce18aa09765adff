/*
 * Runs particle systems and trails through frames of fixed length and checks how many pieces live
 * and where they are. Add puts a system on a new node, optionally below another, and tests vary
 * the shared style puff with copies. An effect has to be started by Play or Simulate, while a
 * trail emits by itself and is ruled by Emits. Most expected counts follow from the time that has
 * passed, the bursts, the rate and the life.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests;

public class ParticleTests : SceneFixture
{
    /// <summary>
    /// Five particles at the start and three at 0.5 s, each living 0.4 s, in a run of 1 s. A loop
    /// thus brings 8.
    /// </summary>
    private static readonly ParticleStyle puff = new() { Bursts = [(0, 5), (0.5f, 3)], Duration = 1, Life = 0.4f, Speed = 2 };

    private static ParticleSystem Add(ParticleStyle style, Node? parent = null) =>
        new Node("Effect", parent).Add(new ParticleSystem(style, new Material("Sprite")));

    [Fact]
    public void An_effect_plays_once_and_ends_with_its_last_particle()
    {
        var effect = Add(puff);
        // Merely being in the scene must not start the effect.
        Frames(1);
        Assert.False(effect.IsPlaying);
        effect.Play();
        Frames(6, 0.05f);
        Assert.Equal(5, effect.Count);
        Frames(6, 0.05f);
        // The first ones are gone after 0.4 s, the second burst has come at 0.5 s.
        Assert.Equal(3, effect.Count);
        // Now 0.95 s have passed. The second burst died at 0.9 s, but the run lasts until 1 s, so
        // the effect still plays without particles; two more frames take it to 1.05 s.
        Frames(7, 0.05f);
        Assert.Equal((0, true), (effect.Count, effect.IsPlaying));
        Frames(2, 0.05f);
        Assert.False(effect.IsPlaying);
    }

    [Fact]
    public void A_loop_repeats_its_bursts_and_stopping_lets_the_rest_fly()
    {
        var effect = Add(puff with { Loops = true, Life = 100 });
        var child = Add(puff with { Bursts = [], Rate = 10, Duration = 100, Life = 100 }, effect.Node);
        effect.Play();
        // Two whole loops and the start of the third, in steps that do not fit into a loop.
        Frames(51, 0.04f);
        Assert.Equal(2 * 8 + 5, effect.Count);
        Assert.InRange(child.Count, 19, 21);
        effect.Stop();
        // Stop also reaches the child below. For 2 s neither count may grow, yet nothing that
        // flies is removed until clear is asked for.
        Frames(50, 0.04f);
        Assert.Equal(2 * 8 + 5, effect.Count);
        Assert.InRange(child.Count, 19, 21);
        effect.Stop(clear: true);
        Assert.Equal((0, 0, false, false), (effect.Count, child.Count, effect.IsPlaying, child.IsPlaying));
    }

    [Fact]
    public void A_simulated_effect_moves_only_when_it_is_told()
    {
        var effect = Add(puff);
        effect.Simulate(0.3f, restart: true);
        // Simulate leaves the effect playing but paused, so these frames must not move its time.
        // Play then goes on from 0.3 s, and six frames bring it to 0.6 s.
        Frames(10);
        Assert.Equal(0.3f, effect.Time, 0.001f);
        Assert.Equal((5, true, true), (effect.Count, effect.IsPlaying, effect.IsPaused));
        effect.Play();
        Frames(6, 0.05f);
        Assert.Equal(0.6f, effect.Time, 0.001f);
        effect.Simulate(0.1f, restart: true);
        Assert.Equal((5, 0.1f), (effect.Count, effect.Time));
    }

    [Fact]
    public void Only_particles_of_the_world_stay_behind()
    {
        // The box has no size and the speed is 0, so the particle stays exactly where it was born
        // and any movement comes from the parent.
        var style = new ParticleStyle { Shape = ParticleShape.Box, Box = Vector3.Zero, Bursts = [(0, 1)], Speed = 0, Life = 100, Size = 1 };
        var parent = new Node("Car");
        var carried = Add(style, parent);
        var left = Add(style with { StaysInWorld = true }, parent);
        carried.Play();
        left.Play();
        Frames(1);
        parent.Position = new Vector3(0, 0, 10);
        // PlaceOf gives places in the world: the carried particle follows the car to 10, the other
        // stays at 0.
        Assert.Equal((10, 0), (carried.PlaceOf(0).Z, left.PlaceOf(0).Z));
    }

    [Fact]
    public void A_trail_is_made_of_pieces_and_fades_from_its_old_end()
    {
        var trail = new Node("Wheel").Add(new Trail(new Material("Sprite")) { PieceLength = 1, Life = 1 });
        // Five metres give about five whole pieces, and the range leaves room for the unfinished
        // ends.
        Drive(metres: 5);
        int whole = trail.Count;
        Assert.InRange(whole, 6, 7);
        // While not emitting (a car in the air) the trail leaves a gap; the next mark begins where emission resumes.
        trail.Emits = false;
        Drive(metres: 3);
        Assert.Equal(whole, trail.Count);
        trail.Emits = true;
        Drive(metres: 1);
        // One metre adds more than one piece, because the new mark has a beginning of its own and
        // is not joined to the old one across the gap.
        Assert.InRange(trail.Count, whole + 2, whole + 3);
        trail.Emits = false;
        // One second without emission is the whole life, so even the youngest piece is gone.
        Frames(20, 0.05f);
        Assert.Equal(0, trail.Count);

        void Drive(int metres)
        {
            // Steps of 0.1 m and 1 ms: the 9 m driven take 90 ms in all, too short for a piece to
            // fade while it is counted.
            for (int i = 0; i < metres * 10; i++)
            {
                trail.Node.Position += new Vector3(0, 0, 0.1f);
                Frames(1, 0.001f);
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Speed_that_is_added_leads_along_the_world_however_the_object_is_turned_and_scaled(bool staysInWorld)
    {
        var style = new ParticleStyle
        {
            Shape = ParticleShape.Box,
            Box = Vector3.Zero,
            Bursts = [(0, 1)],
            Speed = 0,
            Life = 100,
            StaysInWorld = staysInWorld
        };
        var effect = Add(style, new Node("Car") { LocalEuler = new Vector3(-90, 30, 0), LocalScale = new Vector3(2) });
        (effect.Forward, effect.ForwardFactor) = (Curve.Linear((0, 1), (1, 1)), 10);
        // The curve stays at 1 and the factor is 10, so the particle gains 10 units a second along
        // the world's z. Half a second makes 5, whatever the turn and the scale of 2 would do to a
        // local direction.
        effect.Play();
        Frames(1, 0.05f);
        // Taken after the first frame, so that the place of birth does not enter the result.
        float before = effect.PlaceOf(0).Z;
        Frames(10, 0.05f);
        var place = effect.PlaceOf(0);
        Assert.Equal(5, place.Z - before, 0.01f);
        Assert.Equal(0, place.Y, 0.01f);
    }

    [Fact]
    public void A_trail_outlives_the_point_that_it_began_with()
    {
        var trail = new Node("Wheel").Add(new Trail(new Material("Sprite")) { PieceLength = 1, Life = 1 });
        int errors = Log.ErrorCount;
        // The wheel stands still for 3 s, three times the life, so the point it began with expires
        // without a new piece being laid. This must log no error and leave a point or two to go on
        // from.
        Frames(60, 0.05f);
        Assert.Equal(errors, Log.ErrorCount);
        Assert.InRange(trail.Count, 1, 2);
    }
}
