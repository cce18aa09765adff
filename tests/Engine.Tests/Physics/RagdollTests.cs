/*
 * Throws ragdolls across a wide static floor and checks that their joints hold, that they come to
 * rest, and that a repeated throw ends bit for bit where the first did. Both tests build the scene
 * with Throw, advance it through Frames in steps of 0.02 s, and then read the dolls' bodies.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests;

public class RagdollTests : SceneFixture
{
    private const int Floor = 0, Trunk = 3, Limbs = 4;

    private static Ragdoll[] Throw(int count)
    {
        Layers.SetCollides(Trunk, Trunk, false);
        // Starts at 1 so that the limbs' pairing with layer 0, the floor, is left alone; limbs
        // pass through trunks and through one another.
        for (int layer = 1; layer < 32; layer++) Layers.SetCollides(Limbs, layer, false);
        // Half of the box's height of 1 lies above its centre at -0.5, so the surface is at y = 0.
        var floor = new Node("floor") { Position = new Vector3(0, -0.5f, 0) };
        floor.Add(new Body { Kind = BodyKind.Static });
        floor.Add(new BoxCollider { Size = new Vector3(400, 1, 400) });
        var dolls = new Ragdoll[count];
        var now = new BonePose[(int)RagdollPart.Count];
        for (int i = 0; i < count; i++)
        {
            dolls[i] = new Ragdoll(null, Trunk, Limbs);
            for (int part = 0; part < now.Length; part++)
                now[part] = new BonePose(Ragdoll.BindPosition((RagdollPart)part) + new Vector3(i * 2, 0.5f, 0), Quaternion.Identity);
            dolls[i].SwitchOn(now, now, 0);
            dolls[i].Push(new Vector3(300, 1500, 6000));
            dolls[i].Spin(new Vector3(4, i, 2));
        }
        return dolls;
    }

    [Fact]
    public void Thrown_figures_hold_together_and_fall_asleep()
    {
        var dolls = Throw(5);
        var bones = new BonePose[(int)RagdollPart.Count];
        float widest = 0;
        // Gaps are sampled after each step, since a joint may open in flight and be closed again
        // at the end.
        for (int step = 0; step < 500; step++)
        {
            Frames(1, 0.02f);
            foreach (var doll in dolls) widest = MathF.Max(widest, doll.WidestGap);
        }
        Assert.True(widest < 0.15f, $"a joint opened by {widest} m");
        Assert.All(dolls, doll =>
        {
            Assert.True(doll.IsSleeping);
            Assert.InRange(doll.Bodies[0].Node.Position.Y, 0.05f, 0.5f);
            Assert.True(doll.Bodies[0].Node.Position.Z > 5);
        });
        dolls[0].Read(bones);
        dolls[0].SwitchOff();
        dolls[0].SwitchOn(bones, bones, 0);
        dolls[0].CutInTwo();
        Frames(10, 0.02f);
        Assert.False(dolls[0].IsSleeping);
    }

    [Fact]
    public void The_same_throw_ends_at_the_same_place_to_the_last_bit()
    {
        Vector3 End()
        {
            // Each run needs the same starting state, because the comparison below has no
            // tolerance.
            World.Reset();
            Clock.Reset();
            PhysicsWorld.Reset();
            var dolls = Throw(3);
            Frames(200, 0.02f);
            return dolls[1].Bodies[0].Node.Position;
        }
        Assert.Equal(End(), End());
    }
}
