/*
 * Computes single poses for movements on the spot, from a phase p or a time in seconds, and keeps
 * no state between calls. Idle, Bite, Claw, Sawn, Hang and Cling calculate their pose directly,
 * while the others build a few key poses and let Keys pick or blend by time. Claw starts from
 * Idle; Pull, Strike and Shaken start from Hang; KnockedBack, Shot and Leap start from a rest pose
 * that the caller supplies. Key poses are made by assigning one pose to another variable and
 * changing that, which relies on the assignment making an independent copy.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Content.Moves;

namespace Sorvik.Content;

/// <summary>Zombie animations that stay in one place: waiting, biting, being hit, hanging on the car, leaping.</summary>
public static class Acts
{
    /// <summary>Slumped standing, never still: it sways, twitches, and its head hangs to one side.</summary>
    public static FigurePose Idle(float p, int seed, float slump = 1)
    {
        var pose = FigurePose.Stand;
        // The seed's parity picks the side to which the figure leans, and seed % 4 at the end
        // decides on mirroring, so seeds 0 to 3 give four different combinations.
        float side = seed % 2 == 0 ? 1 : -1;
        pose.Hip = new Vector3(0.035f * Drift(p, seed), 0.945f - 0.012f * S(2 * p), 0);
        pose.HipTurn = new Vector3(0.05f, 0.10f * side, 0.05f * Drift(p, seed + 1));
        // The bend forward has three strengths: seed 5 gives 0.30 + 0.05 * 2 = 0.40, before slump
        // scales it and the sway is added.
        pose.Spine = new Vector3((0.30f + 0.05f * (seed % 3)) * slump + 0.04f * S(2 * p + 0.2f), 0.12f * Drift(p, seed + 3),
            0.12f * side + 0.04f * Drift(p, seed));
        // A sudden jerk now and then.
        float jerk = MathF.Pow(MathF.Max(0, S(3 * p + seed * 0.21f)), 14);
        // The 14th power leaves only the peaks of the jerk: 0.9 becomes about 0.23, and 0.5 almost
        // nothing. Negative values are cut off first, because an even power would turn them into
        // jerks as well.
        pose.Head = new Vector3(0.18f * slump + 0.10f * Drift(p, seed + 4) - 0.25f * jerk,
            0.16f * Drift(p, seed + 5) + 0.30f * jerk * side, 0.34f * side * slump);
        // Uses the same drift as the sideways hip and spine, so these move together; other parts
        // add a number to the seed to move on their own.
        pose.Jaw = 0.25f + 0.12f * Drift(p, seed) + 0.35f * jerk;
        pose.RightHand = new Vector3(0.17f, -0.93f, 0.14f + 0.05f * Drift(p, seed + 6));
        pose.LeftHand = new Vector3(0.14f, -0.86f, 0.30f + 0.06f * Drift(p, seed + 7));
        pose.RightFingers = pose.LeftFingers = 0.55f;
        pose.LeftWrist = 0.4f;
        pose.RightShoulder = 0.10f * side;
        pose.LeftShoulder = -0.10f * side;
        pose.RightFoot = new Vector3(0.13f, 0, 0.06f * side);
        pose.LeftFoot = new Vector3(0.14f, 0, -0.07f * side);
        pose.LeftKnee = 0.3f;
        return seed % 4 >= 2 ? pose.Mirrored() : pose;
    }

    /// <summary>Kneels over its meal: head down, shaking, then tears upward.</summary>
    public static FigurePose Bite(float time)
    {
        // Goes down until 0.33 s and comes up again from 1.1 to 1.25 s, so the pose at the end is
        // the one at the start.
        float down = Smooth(0, 0.33f, time) * (1 - Smooth(1.1f, 1.25f, time));
        // Shakes 5.5 times a second, but only once the head is down, and fades out by 1.1 s, just
        // as the upward tear begins. The full strength between 0.4 and 1.0 s lasts about 3.3
        // swings.
        float shake = down * MathF.Sin(time * 5.5f * MathF.Tau) * Smooth(0.3f, 0.4f, time) * (1 - Smooth(1.0f, 1.1f, time));
        var pose = FigurePose.Stand;
        pose.Hip = new Vector3(0, 0.50f - 0.04f * down, -0.10f);
        pose.HipTurn = new Vector3(0.30f + 0.25f * down, 0, 0);
        pose.Spine = new Vector3(0.55f + 0.55f * down, 0.10f * shake, 0.08f * shake);
        pose.Head = new Vector3(-0.25f + 0.40f * down, 0.38f * shake, 0.22f * shake);
        // Works against the hip and spine: with down at 1 the jaw closes from 0.75 to 0.30 on the
        // meal, and it opens again as the body rises.
        pose.Jaw = 0.75f - 0.45f * down;
        pose.RightHand = new Vector3(0.20f, 0.08f + 0.10f * (1 - down), 0.52f);
        pose.LeftHand = new Vector3(0.12f, 0.10f + 0.22f * (1 - down), 0.46f);
        // Goes together with the hand positions above. Held hands have heights such as 0.08 here
        // or 1.42 in Hang, while free ones in Idle have -0.93, so changing the flag alone would
        // misplace them.
        pose.HandsHeld = 1;
        pose.RightFingers = pose.LeftFingers = 0.8f;
        // The shins lie on the ground.
        pose.RightFoot = new Vector3(0.16f, 0.01f, -0.52f);
        pose.LeftFoot = new Vector3(0.18f, 0.01f, -0.50f);
        pose.RightToe = pose.LeftToe = 1.35f;
        return pose;
    }

    /// <summary>Leans over the stopped car and claws at it.</summary>
    public static FigurePose Claw(float p, int seed)
    {
        float beat = seed % 2 == 0 ? 1 : 2;
        // The left hand runs 0.42 ahead in phase, so the claws don't strike together. Odd seeds
        // claw at twice the pace.
        float right = Smooth(-0.4f, 0.9f, S(beat * p)), left = Smooth(-0.4f, 0.9f, S(beat * p + 0.42f));
        // Doubling the seed keeps Idle's side at 1, and makes odd seeds take its mirrored pose.
        // Only the hip turn, fingers, shoulders and left knee survive from it; the lines below
        // replace the rest.
        var pose = Idle(p, seed * 2, 0.4f);
        pose.Hip = new Vector3(0.04f * S(p), 0.87f, 0.05f);
        // The trunk twists by the difference between the hands and the head turns the opposite
        // way; when both hands are equally far down, neither twists.
        pose.Spine = new Vector3(0.46f + 0.14f * S(2 * p), 0.34f * (left - right), 0.08f * S(p));
        pose.Head = new Vector3(-0.30f + 0.22f * S(2 * p + 0.1f), -0.25f * (left - right), 0.20f * S(p + 0.3f));
        pose.Jaw = 0.55f + 0.4f * S(2 * p);
        pose.RightHand = Vector3.Lerp(new Vector3(0.16f, 0.22f, 0.66f), new Vector3(0.02f, -0.48f, 0.72f), right);
        pose.LeftHand = Vector3.Lerp(new Vector3(0.16f, 0.22f, 0.66f), new Vector3(0.02f, -0.48f, 0.72f), left);
        pose.RightFoot = new Vector3(0.14f, 0, 0.14f);
        pose.LeftFoot = new Vector3(0.15f, 0, -0.16f);
        pose.RightWrist = 0.5f * right;
        pose.LeftWrist = 0.5f * left;
        return pose;
    }

    /// <summary>Thrown back by a blow: fast in, slow out.</summary>
    public static FigurePose KnockedBack(float time, FigurePose rest)
    {
        // The main parts get fixed values, so the blow looks much the same from any rest pose;
        // parts not set here, such as the fingers, keep the rest pose's values.
        var hit = rest;
        hit.Hip = new Vector3(0, 0.86f, -0.30f);
        hit.HipTurn = new Vector3(-0.25f, 0.1f, 0);
        hit.Spine = new Vector3(-0.75f, 0.20f, 0.10f);
        hit.Head = new Vector3(0.55f, -0.1f, 0.1f);
        hit.Jaw = 0.9f;
        hit.RightHand = new Vector3(0.45f, -0.05f, 0.72f);
        hit.LeftHand = new Vector3(0.55f, 0.25f, 0.55f);
        hit.LeftFoot = new Vector3(0.14f, 0.24f, 0.34f);
        hit.LeftToe = -0.5f;
        hit.RightFoot = new Vector3(0.12f, 0, -0.28f);
        var caught = rest;
        caught.Hip = new Vector3(0.02f, 0.84f, -0.16f);
        caught.Spine = new Vector3(0.30f, 0, 0);
        // Two equal keys hold a pose: the blow lands within 0.07 s, stays until 0.35 s, and takes
        // until 1.0 s to fade, by way of a forward stagger.
        return Keys(time, (0, rest), (0.07f, hit), (0.35f, hit), (0.70f, caught), (1.0f, rest));
    }

    /// <summary>Hit by a bullet: one shoulder is torn back, the rest follows.</summary>
    public static FigurePose Shot(float time, FigurePose rest, float side)
    {
        var hit = rest;
        // Adds to the rest pose instead of replacing it, so the figure's own stoop stays visible.
        // The sign of side chooses the shoulder, and the head turns against the spine.
        hit.Spine += new Vector3(-0.35f, 0.75f * side, 0.18f * side);
        hit.Head += new Vector3(0.30f, -0.50f * side, -0.25f * side);
        hit.Hip += new Vector3(-0.03f * side, -0.05f, -0.07f);
        hit.Jaw = 0.8f;
        // The arm on the hit side is flung to a fixed place, while the other is only shifted from
        // where it was.
        hit.RightHand = side > 0 ? new Vector3(0.55f, -0.35f, 0.05f) : hit.RightHand + new Vector3(0.1f, 0.25f, 0.2f);
        hit.LeftHand = side < 0 ? new Vector3(0.55f, -0.35f, 0.05f) : hit.LeftHand + new Vector3(0.1f, 0.25f, 0.2f);
        return Keys(time, (0, rest), (0.08f, hit), (0.22f, hit), (0.75f, rest));
    }

    /// <summary>Held by a saw: hangs from the blade and shakes until it gives way.</summary>
    public static FigurePose Sawn(float time, float length)
    {
        float force = Smooth(0, 0.15f, time);
        // Two unequal rates, 9 and 7.3 per second, keep the limbs from shaking in step; the pair
        // repeats only after 10 s.
        float tremor = MathF.Sin(time * 9 * MathF.Tau), other = MathF.Sin(time * 7.3f * MathF.Tau + 1);
        var pose = FigurePose.Stand;
        pose.Hip = new Vector3(0.02f * tremor, 0.98f, -0.05f);
        pose.HipTurn = new Vector3(0.20f + 0.05f * other, 0.10f * tremor, 0.10f * other);
        // The back arches further from 0.2 s until length, so length must be greater than 0.2. The
        // steady part goes from 0.10 to -0.45.
        pose.Spine = new Vector3(0.10f - 0.55f * force * Smooth(0.2f, length, time) + 0.12f * tremor, 0.20f * other, 0.16f * tremor);
        pose.Head = new Vector3(-0.45f + 0.25f * other, 0.30f * tremor, 0.25f * other);
        pose.Jaw = 1;
        pose.RightHand = new Vector3(0.45f + 0.12f * tremor, 0.15f + 0.25f * other, 0.45f);
        pose.LeftHand = new Vector3(0.50f + 0.12f * other, -0.05f + 0.25f * tremor, 0.50f);
        // Goes together with the foot heights below: free feet are given negative heights, about
        // -0.8 here, where standing poses have 0.
        pose.FeetFree = 1;
        pose.RightFoot = new Vector3(0.12f, -0.84f, -0.16f + 0.12f * tremor);
        pose.LeftFoot = new Vector3(0.12f, -0.80f, -0.26f + 0.12f * other);
        pose.RightToe = pose.LeftToe = 0.6f;
        return pose;
    }

    /// <summary>Nailed by the hands to the car's roof; the legs stream back along the road.</summary>
    public static FigurePose Hang(float p)
    {
        var pose = FigurePose.Stand;
        pose.Hip = new Vector3(0.10f * S(p), 0.52f + 0.02f * S(2 * p), -0.16f + 0.04f * S(2 * p + 0.2f));
        pose.HipTurn = new Vector3(0.10f, 0.25f * S(p + 0.1f), 0.20f * S(p));
        pose.Spine = new Vector3(0.05f, -0.16f * S(p + 0.1f), -0.12f * S(p));
        pose.Head = new Vector3(-0.10f + 0.12f * S(2 * p), 0.25f * S(p + 0.4f), 0.10f * S(p));
        pose.Jaw = 0.6f + 0.3f * S(2 * p);
        // Doesn't depend on p, so the nailed hands stay put while the hip and trunk sway beneath
        // them. Poses built on this one must leave a nailed hand alone.
        pose.RightHand = pose.LeftHand = new Vector3(0.20f, 1.42f, 0.46f);
        pose.HandsHeld = 1;
        pose.RightElbow = pose.LeftElbow = 0.6f;
        pose.RightFingers = pose.LeftFingers = 1.2f;
        pose.FeetFree = 1;
        // The feet get opposite signs in X because X is positive on both sides of the body; this
        // way both legs swing to the same side.
        pose.RightFoot = new Vector3(0.12f + 0.06f * S(p), -0.66f, -0.42f + 0.10f * S(2 * p));
        pose.LeftFoot = new Vector3(0.12f - 0.06f * S(p), -0.58f, -0.52f + 0.10f * S(2 * p + 0.4f));
        pose.RightToe = pose.LeftToe = 0.9f;
        return pose;
    }

    /// <summary>
    /// Lies on the bonnet, staring at the driver, and kicks the air in front of the bumper. The root is at the bonnet's front edge.
    /// </summary>
    public static FigurePose Cling(float p)
    {
        var pose = FigurePose.Stand;
        pose.Hip = new Vector3(0.06f * S(p), 0.17f + 0.02f * S(2 * p), -0.04f);
        pose.HipTurn = new Vector3(1.25f, 0.12f * S(p + 0.1f), 0.16f * S(p));
        pose.Spine = new Vector3(-0.10f + 0.08f * S(2 * p), 0.14f * S(p + 0.3f), -0.10f * S(p));
        // Bends back by 0.95 against the 1.25 by which the hip is pitched forward, which keeps the
        // face up.
        pose.Head = new Vector3(-0.95f + 0.12f * S(2 * p + 0.1f), 0.22f * S(p + 0.4f), 0.16f * S(p));
        pose.Jaw = 0.65f + 0.3f * S(2 * p);
        pose.RightHand = new Vector3(0.34f, 0.10f, 0.86f);
        pose.LeftHand = new Vector3(0.30f, 0.10f, 0.94f);
        pose.HandsHeld = 1;
        pose.RightElbow = pose.LeftElbow = 0.9f;
        pose.RightFingers = pose.LeftFingers = 1;
        pose.FeetFree = 1;
        // The feet move with opposite signs in height and depth, so they kick in turn.
        pose.RightFoot = new Vector3(0.14f, -0.62f + 0.10f * S(2 * p), 0.36f + 0.16f * S(2 * p + 0.1f));
        pose.LeftFoot = new Vector3(0.14f, -0.62f - 0.10f * S(2 * p), 0.36f - 0.16f * S(2 * p + 0.1f));
        pose.RightToe = pose.LeftToe = 0.9f;
        return pose;
    }

    /// <summary>Braces its feet against the door and tears.</summary>
    public static FigurePose Pull(float time)
    {
        // Starts and ends at Hang(0), as Strike and Shaken do, so these moves join the hanging
        // loop without a jump only where its p is 0.
        var braced = Hang(0);
        braced.Hip = new Vector3(0, 0.64f, -0.42f);
        braced.HipTurn = new Vector3(-0.55f, 0, 0);
        braced.Spine = new Vector3(0.85f, 0, 0);
        braced.Head = new Vector3(-0.55f, 0, 0);
        braced.Jaw = 1;
        braced.RightFoot = new Vector3(0.24f, -0.30f, 0.36f);
        braced.LeftFoot = new Vector3(0.26f, -0.36f, 0.34f);
        braced.RightToe = braced.LeftToe = -0.6f;
        var torn = braced;
        // Only the trunk changes between braced and torn, in 0.15 s, while hands and feet keep
        // their hold; that makes the tear look like a heave of the back.
        torn.Hip.Z = -0.56f;
        torn.Spine.X = 0.25f;
        torn.Head.X = 0.20f;
        return Keys(time, (0, Hang(0)), (0.55f, braced), (0.95f, braced), (1.10f, torn), (1.45f, torn), (2, Hang(0)));
    }

    /// <summary>Lets go with one claw and strikes.</summary>
    public static FigurePose Strike(float time, float side)
    {
        var back = Hang(0.1f);
        back.HandsHeld = 1;
        // The ref makes the assignment below write into the pose itself; a plain variable would
        // change only a copy of the vector. The other hand stays nailed.
        ref var hand = ref side > 0 ? ref back.RightHand : ref back.LeftHand;
        hand = new Vector3(0.60f, 1.55f, -0.10f);
        back.Spine = new Vector3(-0.15f, 0.55f * side, 0);
        var hit = Hang(0.2f);
        ref var claw = ref side > 0 ? ref hit.RightHand : ref hit.LeftHand;
        claw = new Vector3(-0.05f, 0.90f, 0.62f);
        hit.Spine = new Vector3(0.25f, -0.50f * side, 0);
        hit.Jaw = 1;
        // Winds up for 0.30 s and strikes within 0.12 s. The two poses come from slightly later
        // phases of Hang, so the body goes on swinging meanwhile.
        return Keys(time, (0, Hang(0)), (0.30f, back), (0.42f, hit), (0.62f, hit), (1, Hang(0)));
    }

    /// <summary>A blow while hanging: the body swings out to a side.</summary>
    public static FigurePose Shaken(float time, float side)
    {
        var hit = Hang(0);
        // The offsets leave the hands out, so the body swings out while the grip on the roof
        // holds.
        hit.Hip += new Vector3(0.42f * side, 0.10f, -0.14f);
        hit.HipTurn += new Vector3(-0.2f, 0.3f * side, 0.75f * side);
        hit.Spine += new Vector3(-0.3f, 0, -0.35f * side);
        hit.Head += new Vector3(0.4f, 0.2f * side, 0.3f * side);
        return Keys(time, (0, Hang(0)), (0.10f, hit), (0.28f, hit), (0.9f, Hang(0)));
    }

    /// <summary>Crouch, push, stretched flight, grab. The caller moves the root between 0.30 and 0.88 s.</summary>
    public static FigurePose Leap(float time, FigurePose rest, float reach = 1)
    {
        var crouch = rest;
        crouch.Hip = new Vector3(0, 0.56f, -0.08f);
        crouch.HipTurn = new Vector3(0.35f, 0, 0);
        crouch.Spine = new Vector3(0.45f, 0, 0);
        crouch.Head = new Vector3(-0.70f, 0, 0);
        crouch.RightHand = crouch.LeftHand = new Vector3(0.35f, -0.45f, -0.70f);
        var push = rest;
        push.Hip = new Vector3(0, 0.99f, 0.16f);
        push.HipTurn = new Vector3(0.45f, 0, 0);
        push.Spine = new Vector3(0.05f, 0, 0);
        push.Head = new Vector3(-0.45f, 0, 0);
        push.RightHand = push.LeftHand = new Vector3(0.16f, 0.20f, 0.85f);
        push.RightToe = push.LeftToe = 0.9f;
        // Each pose continues the one before: flight and grab keep push's hip position, and grab
        // also keeps the open jaw and free feet of flight. A change to push therefore shows in all
        // three.
        var flight = push;
        flight.HipTurn = new Vector3(0.85f, 0, 0);
        flight.Spine = new Vector3(-0.15f, 0, 0);
        flight.Head = new Vector3(-0.70f, 0, 0);
        flight.Jaw = 1;
        // Reach scales only the height of the hands in flight: at 0.5 they are at 0.31 and 0.25.
        // The grab is the same for every reach.
        flight.RightHand = new Vector3(0.12f, 0.62f * reach, 0.72f);
        flight.LeftHand = new Vector3(0.20f, 0.50f * reach, 0.78f);
        flight.FeetFree = 1;
        flight.RightFoot = new Vector3(0.10f, -0.88f, -0.06f);
        flight.LeftFoot = new Vector3(0.14f, -0.55f, 0.20f);
        flight.RightToe = flight.LeftToe = 1.0f;
        var grab = flight;
        grab.HipTurn = new Vector3(-0.10f, 0, 0);
        grab.Spine = new Vector3(0.40f, 0, 0);
        grab.Head = new Vector3(-0.35f, 0, 0);
        grab.RightHand = grab.LeftHand = new Vector3(0.10f, 0.55f, 0.70f);
        grab.RightFoot = new Vector3(0.18f, -0.42f, 0.34f);
        grab.LeftFoot = new Vector3(0.18f, -0.48f, 0.28f);
        grab.RightFingers = grab.LeftFingers = 1.1f;
        // Push and grab, at 0.33 and 0.90 s, fit the span in which the caller moves the root, so
        // the two must be changed together. The move ends in the grab, not in rest.
        return Keys(time, (0, rest), (0.17f, crouch), (0.33f, push), (0.50f, flight), (0.68f, flight), (0.90f, grab), (1, grab));
    }
}
