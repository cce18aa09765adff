/*
 * Runs a physics world in frames and checks contacts, triggers, rays, forces and moving bodies
 * against plain numbers. Box builds a node with a box collider, a body if a kind is given, and a
 * Feeler, which writes what the node feels into the shared list Said. Tests move nodes or set
 * velocities, let Frames advance the world and then compare Said or the places. The order of
 * entries in Said matters unless a test sorts or counts them.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests;

public class PhysicsTests : SceneFixture
{
    /// <summary>
    /// A frame of this length is one physics step. The force test relies on the same 0.02 s.
    /// </summary>
    private const float Step = 0.02f;

    /// <summary>
    /// Writes a contact as "hits", entering a trigger as "+" and leaving it as "-", with the own
    /// node first. Met runs after the entry is written, so a handler that switches its node off
    /// cannot lose the news that called it.
    /// </summary>
    private sealed class Feeler(List<string> said) : Component, IContacts, ITriggers
    {
        public Action<Collider>? Met;

        public void OnContact(in Contact contact)
        {
            said.Add($"{Node.Name} hits {contact.Other.Node.Name}");
            Met?.Invoke(contact.Other);
        }

        public void OnTriggerEnter(Collider own, Collider other)
        {
            said.Add($"{Node.Name} + {other.Node.Name}");
            Met?.Invoke(other);
        }

        public void OnTriggerLeave(Collider own, Collider other) => said.Add($"{Node.Name} - {other.Node.Name}");
    }

    /// <summary>
    /// Without a kind the node gets no body, just a collider. A mass of 1000 and no drag keep the
    /// sums simple: an impulse of 1000 changes the speed by 1. A box of the default size reaches
    /// 0.5 from its centre.
    /// </summary>
    private Node Box(string name, Vector3 position, bool trigger = false, BodyKind? kind = null, Vector3? size = null)
    {
        var node = new Node(name) { Position = position };
        if (kind is { } given) node.Add(new Body { Kind = given, Mass = 1000, Drag = 0 });
        node.Add(new BoxCollider { Size = size ?? Vector3.One, IsTrigger = trigger });
        node.Add(new Feeler(Said));
        return node;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void No_touch_is_lost_between_things_that_are_asleep_or_fall_asleep_in_that_step(int stepOfTouch)
    {
        // The physics library forgets one in 128 such pairs in a step, and other ones in every process.
        const int Mines = 2000;
        // The field is 8000 long and centred, so it reaches to 4000, and the last mine at 3998
        // still lies above it.
        var field = Box("field", Vector3.Zero, kind: BodyKind.Static, size: new Vector3(Mines * 4, 1, 1));
        var mines = Enumerable.Range(0, Mines).Select(i => Box("mine", new Vector3(i * 2, 9, 0), true, BodyKind.Static)).ToList();
        Frames(1, Step);
        // Everything is put to sleep by hand. One step later or two, the mines are lowered from 9
        // to 0 into the field, so the touch falls at different moments after the call.
        foreach (var thing in mines.Append(field)) thing.Get<Body>()!.Sleep();
        Frames(stepOfTouch, Step);
        foreach (var mine in mines) mine.Position -= new Vector3(0, 9, 0);
        Frames(3, Step);
        // The exact count catches lost touches as well as doubled ones.
        Assert.Equal(Mines, Said.Count(static line => line == "mine + field"));
    }

    [Fact]
    public void What_drops_off_the_world_stops_falling_until_it_is_put_back()
    {
        var crate = Box("crate", new Vector3(0, -4990, 0), kind: BodyKind.Dynamic);
        // Six seconds are far more than the fall of 10 units to -5000 takes, so the crate must
        // have been held there.
        Frames(300, Step);
        Assert.InRange(crate.Position.Y, -5001, -5000);
        crate.Position = Vector3.Zero;
        Frames(50, Step);
        // One second of fall from rest is about 5 units. A crate that had kept its old speed would
        // be much lower.
        Assert.InRange(crate.Position.Y, -5.5f, -4.5f);
    }

    [Fact]
    public void Two_things_moved_by_code_feel_each_other_come_and_go()
    {
        Box("mine", Vector3.Zero, trigger: true);
        var car = Box("car", new Vector3(0, 0, -10), kind: BodyKind.Kinematic);
        // The car goes from -10 to 10 in steps of 1, so it enters the mine and leaves it again.
        // Each side hears of each event once.
        for (int i = 0; i < 20; i++)
        {
            car.Position += Vector3.UnitZ;
            Frames(1, Step);
        }
        Assert.Equal(["car + mine", "mine + car", "car - mine", "mine - car"], Said);
    }

    [Fact]
    public void A_thing_that_code_takes_over_stops_where_it_is()
    {
        var car = Box("car", new Vector3(0, 20, -10), kind: BodyKind.Dynamic);
        Frames(1, Step);
        car.Get<Body>()!.Velocity = new Vector3(0, 0, 30);
        Frames(3, Step);
        car.Get<Body>()!.Kind = BodyKind.Kinematic;
        // A trigger where the body would arrive if it kept gliding.
        Box("mine", car.Position + new Vector3(0, 0, 10), trigger: true);
        // At 30 units a second the body would cover 18 units in these 0.6 s and reach the trigger
        // 10 units ahead. The empty list shows that it stopped.
        Frames(30, Step);
        Assert.Empty(Said);
    }

    [Fact]
    public void A_wreck_that_becomes_a_trigger_when_hit_has_still_hit_the_car()
    {
        var (wreck, car) = (Box("wreck", Vector3.Zero), Box("car", Vector3.Zero));
        // Whichever side is told first turns the wreck into a trigger. The other side must still
        // hear of the contact, as it had already happened.
        foreach (var thing in (Node[])[wreck, car]) thing.Get<Feeler>()!.Met = _ => wreck.Get<Collider>()!.IsTrigger = true;
        Frames(1, Step);
        // Sorted, because the test does not fix which side is told first.
        Assert.Equal(["car hits wreck", "wreck hits car"], Said.Order());
    }

    [Fact]
    public void A_change_of_layer_holds_at_once()
    {
        var box = Box("box", Vector3.Zero);
        Frames(1, Step);
        box.Layer = Layers.IgnoredByRays;
        // No frame runs between the change of layer and the ray, so the change may not wait for
        // the next step.
        Assert.False(PhysicsWorld.Current.Raycast(new Vector3(0, 5, 0), -Vector3.UnitY, 10, Layers.NormalRays, out _));
    }

    [Fact]
    public void A_pooled_thing_reused_within_a_frame_is_met_again()
    {
        var can = Box("can", Vector3.Zero, trigger: true);
        Box("car", Vector3.Zero, kind: BodyKind.Kinematic);
        Frames(3, Step);
        Assert.Equal(["car + can", "can + car"], Said);
        // Off and on within one frame: the can must be met like a new one, although no step ever
        // saw it gone.
        can.SetActive(false);
        can.SetActive(true);
        Frames(3, Step);
        // Exactly the second pair follows, with no news of leaving in between.
        Assert.Equal(["car + can", "can + car"], Said[2..]);
    }

    [Fact]
    public void A_handler_that_switches_a_thing_off_spares_it_the_other_news_of_that_step()
    {
        var zombie = Box("zombie", Vector3.Zero, trigger: true);
        var car = Box("car", Vector3.Zero, kind: BodyKind.Kinematic);
        // The bumper gives the car a second collider at the same place, so the zombie would be met
        // twice in that step. Once it has switched itself off, the second meeting must stay
        // silent.
        new Node("bumper", car).Add(new BoxCollider());
        zombie.Get<Feeler>()!.Met = _ => zombie.SetActive(false);
        Frames(2, Step);
        Assert.Equal(["car + zombie", "zombie + car"], Said);
    }

    [Fact]
    public void Parked_things_take_no_part_until_they_come_back()
    {
        // All 500 lie on the same spot, -10000 on each axis. If they took part, they would all
        // touch one another, and Said could not stay empty.
        var parked = Enumerable.Range(0, 500).Select(i => Box("p" + i, new Vector3(-10000), kind: BodyKind.Kinematic)).ToList();
        Frames(2, Step);
        Assert.All(parked, node => Assert.Null(node.Get<Collider>()!.Shape?.RigidBody));
        parked[7].Position = new Vector3(0, 1, 5);
        Frames(1, Step);
        Assert.True(PhysicsWorld.Current.Raycast(new Vector3(0, 1, 0), Vector3.UnitZ, 10, Layers.Everything, out var hit));
        // The box at z = 5 begins at 4.5. It is found one step after it came back.
        Assert.Equal(("p7", 4.5f), (hit.Node.Name, hit.Distance));
        Assert.Empty(Said);
    }

    [Fact]
    public void A_car_drives_over_a_long_floor_and_stops_at_a_wall()
    {
        // The floor reaches from z = -500 to 1500 with its top at 0; the car starts 0.05 above it.
        Box("floor", new Vector3(0, -0.5f, 500), kind: BodyKind.Static, size: new Vector3(100, 1, 2000));
        Box("wall", new Vector3(0, 1, 402), kind: BodyKind.Static, size: new Vector3(20, 4, 1));
        var car = Box("car", new Vector3(0, 0.55f, 0), kind: BodyKind.Dynamic, size: new Vector3(2, 1, 4));
        var body = car.Get<Body>()!;
        (body.FixedRotation, body.Fast, body.Friction) = (true, true, 0);
        float last = 0, farthestBack = 0;
        for (int i = 0; i < 600; i++)
        {
            // The forward speed is set anew in each step, so the car keeps pushing against the
            // wall. The vertical speed is kept, so that gravity goes on working.
            body.Velocity = new Vector3(0, body.Velocity.Y, 40);
            Frames(1, Step);
            farthestBack = MathF.Min(farthestBack, car.Position.Z - last);
            last = car.Position.Z;
        }
        // The wall's face is at 402 - 0.5 = 401.5 and half the car is 2 long, so it stops near
        // 399.5. Unhindered it would have driven 480 in the 12 s.
        Assert.InRange(car.Position.Z, 399.3f, 399.7f);
        // The worst step backwards: the wall may push the car out a little, but must not throw it
        // back.
        Assert.InRange(farthestBack, -0.5f, 0);
        // The car presses against the wall for about a hundred steps, yet the hit is told once.
        Assert.Equal(1, Said.Count(line => line == "car hits wall"));
    }

    [Fact]
    public void Moving_things_are_shown_between_steps_and_keep_their_true_place()
    {
        var car = Box("car", new Vector3(0, 5, 0), kind: BodyKind.Dynamic);
        var body = car.Get<Body>()!;
        (body.UseGravity, body.Velocity) = (false, new Vector3(0, 0, 40));
        World.Current.Smoothing.Add(car);
        var places = new List<float>();
        for (int i = 0; i < 120; i++)
        {
            // Frames of 1/60 s do not match steps of 0.02 s. Without smoothing, some frames would
            // show a whole step of 0.8 and others none.
            Frames(1, 1 / 60f);
            places.Add(car.Position.Z);
        }
        // 40 / 60 is about 0.67 for each frame. The first ten frames are left out while the
        // smoothing settles.
        for (int i = 10; i < places.Count; i++) Assert.Equal(40 / 60f, places[i] - places[i - 1], 2);
        car.Position = new Vector3(0, 5, -500);
        Frames(1, 1 / 60f);
        // By now the car is near z = 80. A place set by code must hold at once, not be approached
        // from there; the 2 units leave room for its own speed.
        Assert.InRange(car.Position.Z, -500, -498);
    }

    [Fact]
    public void Rays_hit_triggers_keep_to_their_mask_and_pass_what_they_start_in()
    {
        Box("head", new Vector3(0, 0, 10), trigger: true);
        var near = Box("glass", new Vector3(0, 0, 5));
        near.Layer = Layers.IgnoredByRays;
        Box("gun", Vector3.Zero);
        Assert.True(PhysicsWorld.Current.Raycast(Vector3.Zero, Vector3.UnitZ, float.PositiveInfinity, Layers.NormalRays, out var hit));
        // The ray starts inside the gun, passes the glass because its layer is not in the mask,
        // and meets the trigger's front at 10 - 0.5 = 9.5. The normal points back at the ray.
        Assert.Equal(("head", 9.5f, -Vector3.UnitZ), (hit.Node.Name, hit.Distance, hit.Normal));
        // The path runs 0.5 beside the head, which a radius of 0.8 still touches. The sphere also
        // overlaps the gun at its start, as its corner is about 0.71 away, and must pass it.
        Assert.True(PhysicsWorld.Current.SphereCast(new Vector3(1, 0, 1), 0.8f, Vector3.UnitZ, 20, Layers.NormalRays, out hit));
        Assert.Equal("head", hit.Node.Name);
        Assert.True(Vector3.Dot(hit.Normal, Vector3.UnitZ) < 0);
        // The front at 9.5 lies beyond the length of 9. After a miss the hit holds zero, not what
        // the cast before had found.
        Assert.False(PhysicsWorld.Current.Raycast(Vector3.Zero, Vector3.UnitZ, 9, Layers.NormalRays, out hit));
        Assert.Equal(Vector3.Zero, hit.Point);
    }

    [Fact]
    public void Forces_change_the_speed_as_the_rules_count_on_it()
    {
        var barrel = Box("barrel", new Vector3(0, 50, 0), kind: BodyKind.Dynamic);
        var body = barrel.Get<Body>()!;
        body.UseGravity = false;
        body.AddForce(new Vector3(1000, 0, 0));                     // force x step / mass
        Assert.Equal(0.02f, body.Velocity.X, 5);
        body.AddForce(new Vector3(0, 0, 500), ForceMode.Impulse);   // impulse / mass
        Assert.Equal(0.5f, body.Velocity.Z, 5);
        body.ClearMotion();
        // The distance counts from the nearest point of the box: 49.5 - 47.5 = 2 of a radius of 4.
        // Half of 1000 divided by the mass gives 0.5.
        body.AddExplosion(1000, new Vector3(0, 47.5f, 0), 4);       // half the radius away: half the impulse, straight up
        Assert.Equal(0.5f, body.Velocity.Y, 3);
        // Here the nearest point is 9.5 away, outside the radius, so the speed stays as it was.
        body.AddExplosion(1000, new Vector3(0, 40, 0), 4);
        Assert.Equal(0.5f, body.Velocity.Y, 3);
    }

    [Fact]
    public void The_car_is_not_shaken_by_what_yields_to_it()
    {
        // Bodies on layer 5 give way to those on layer 6. Both weigh the same here, so an ordinary
        // collision would slow the car down.
        Layers.SetPushedBy(loose: 5, heavy: 6);
        var car = Box("car", Vector3.Zero, kind: BodyKind.Dynamic);
        var gib = Box("gib", new Vector3(0, 0, 1.2f), kind: BodyKind.Dynamic);
        (car.Layer, gib.Layer) = (6, 5);
        foreach (var node in new[] { car, gib }) node.Get<Body>()!.UseGravity = false;
        car.Get<Body>()!.Velocity = new Vector3(0, 0, 10);
        // The gap is 0.7 - 0.5 = 0.2, which the car covers in one step, so it pushes the gib for
        // nearly the whole 5 units.
        Frames(25, Step);
        Assert.Equal(10, car.Get<Body>()!.Velocity.Z, 3);
        // Boxes that just touch are 1 apart. 0.9 allows a little overlap, but not that the car
        // drives through the gib.
        Assert.True(gib.Position.Z > car.Position.Z + 0.9f);
    }
}
