/*
 * Computes a figure's skeleton from the root outwards. Solve places the pelvis, chains trunk, head
 * and jaw with Hang, then calls Arm and Leg for each side. Those hang the limb's first joint on
 * the trunk, work out a target for hand or ankle, and let Reach bend the two long bones towards
 * it. The bones span is both output and working memory: Hang reads the parent from it, so a parent
 * must be written before its children.
 */
using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// Turns a pose into 22 bones in the space of the figure's root: each joint's position, and each bone's rotation from the bind pose.
/// Arms and legs use inverse kinematics.
/// </summary>
public static class FigureSolver
{
    /// <summary>
    /// The part of a turn that the lower bone takes; the next one gets the rest. A spine pitch of
    /// 0.5 becomes 0.2 in the spine and 0.3 in the chest.
    /// </summary>
    private const float SpineShare = 0.4f, NeckShare = 0.4f;
    private const float Ball = 0.13f, Heel = -0.05f;

    /// <summary>The inverse of each limb's bind frame. A limb's bone rotations are relative to that frame.</summary>
    private static readonly Quaternion fromRightArm =
        Quaternion.Conjugate(Frame(FigureBuild.ArmDirection(1), Hinge(FigureBuild.ArmDirection(1), -Vector3.UnitZ)));
    private static readonly Quaternion fromLeftArm =
        Quaternion.Conjugate(Frame(FigureBuild.ArmDirection(-1), Hinge(FigureBuild.ArmDirection(-1), -Vector3.UnitZ)));
    /// <summary>
    /// Knees bulge forwards (+Z) in the bind frame, elbows backwards (-Z). These sides must suit
    /// the meshes' bind pose, or limbs would twist about their length.
    /// </summary>
    private static readonly Quaternion fromLeg = Quaternion.Conjugate(Frame(-Vector3.UnitY, Hinge(-Vector3.UnitY, Vector3.UnitZ)));

    /// <summary>The rotation from an arm that hangs straight down to the bind pose.</summary>
    public static readonly Quaternion HangingRightArm =
        Quaternion.Conjugate(fromRightArm) * Quaternion.Conjugate(Frame(-Vector3.UnitY, Vector3.UnitX));
    /// <summary>
    /// Must stay below fromLeftArm, because static fields are initialised in textual order. UnitX
    /// is the hinge of an arm that hangs down with its elbow pointing back.
    /// </summary>
    public static readonly Quaternion HangingLeftArm =
        Quaternion.Conjugate(fromLeftArm) * Quaternion.Conjugate(Frame(-Vector3.UnitY, Vector3.UnitX));

    public static void Solve(FigureBuild build, in FigurePose pose, Span<BonePose> bones)
    {
        float leg = build.HipHeight;
        var hipTurn = Turn(pose.HipTurn);
        var hips = pose.Hip * leg;
        bones[(int)FigureBone.Pelvis] = new BonePose(hips, hipTurn);
        Hang(build, bones, FigureBone.Spine, Turn(pose.Spine * SpineShare));
        Hang(build, bones, FigureBone.Chest, Turn(pose.Spine * (1 - SpineShare)));
        Hang(build, bones, FigureBone.Neck, Turn(pose.Head * NeckShare));
        Hang(build, bones, FigureBone.Head, Turn(pose.Head * (1 - NeckShare)));
        Hang(build, bones, FigureBone.Jaw, Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.62f * pose.Jaw));

        Arm(build, pose, bones, 1, pose.RightHand, pose.RightElbow, pose.RightWrist, pose.RightFingers, pose.RightShoulder);
        Arm(build, pose, bones, -1, pose.LeftHand, pose.LeftElbow, pose.LeftWrist, pose.LeftFingers, pose.LeftShoulder);
        Leg(build, pose, bones, 1, pose.RightFoot, pose.RightToe, pose.RightKnee);
        Leg(build, pose, bones, -1, pose.LeftFoot, pose.LeftToe, pose.LeftKnee);
    }

    /// <summary>Positions a bone on its parent and gives it a local rotation.</summary>
    public static void Hang(FigureBuild build, Span<BonePose> bones, FigureBone bone, Quaternion turn)
    {
        var parent = FigureBuild.Parents[(int)bone];
        var carrier = bones[(int)parent];
        // The bind-pose offset between the joints turns with the parent. The local turn stands on
        // the right of the product, so it applies first, in the parent's axes.
        bones[(int)bone] = new BonePose(
            carrier.Position + Vector3.Transform(build.Joint(bone) - build.Joint(parent), carrier.Rotation), carrier.Rotation * turn);
    }

    private static void Arm(FigureBuild build, in FigurePose pose, Span<BonePose> bones, int side, Vector3 hand,
        float elbow, float wrist, float fingers, float raise)
    {
        int shift = side > 0 ? 0 : FigureBuild.SideStep;
        Hang(build, bones, FigureBone.RightClavicle + shift, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, side * raise));
        // Only the position matters here: it is the shoulder from which Reach starts. The rotation
        // is replaced below.
        Hang(build, bones, FigureBone.RightUpperArm + shift, Quaternion.Identity);
        var chest = bones[(int)FigureBone.Chest].Rotation;
        var shoulder = bones[(int)FigureBone.RightUpperArm + shift].Position;
        float length = build.UpperArm + build.Forearm;

        hand.X *= side;
        var target = shoulder + Vector3.Transform(hand * length, chest);
        // Held hands read the same numbers as metres from the root, so they stay put while the
        // chest moves. Values between 0 and 1 blend the two targets.
        if (pose.HandsHeld > 0) target = Vector3.Lerp(target, hand, pose.HandsHeld);
        // Elbows hang down when the arms reach forward, and point back when they hang.
        var pole = Vector3.Transform(new Vector3(side * (0.35f + elbow), -0.55f, -0.75f), chest);
        var (upper, lower) = Reach(shoulder, target, build.UpperArm, build.Forearm, pole, side > 0 ? fromRightArm : fromLeftArm,
            out var joint, out var end, out var hinge);
        bones[(int)FigureBone.RightUpperArm + shift] = new BonePose(shoulder, upper);
        bones[(int)FigureBone.RightForearm + shift] = new BonePose(joint, lower);
        // The hinge is in root space, so this turn goes on the left of the forearm's rotation.
        // Wrist and fingers share the axis and their angles add up: 0.2 and 0.3 turn the fingers
        // by 0.5 from the forearm.
        var handTurn = Quaternion.CreateFromAxisAngle(hinge, wrist) * lower;
        bones[(int)FigureBone.RightHand + shift] = new BonePose(end, handTurn);
        var tip = end + Vector3.Transform(FigureBuild.ArmDirection(side) * build.Hand, handTurn);
        bones[(int)FigureBone.RightFingers + shift] = new BonePose(tip, Quaternion.CreateFromAxisAngle(hinge, wrist + fingers) * lower);
    }

    private static void Leg(FigureBuild build, in FigurePose pose, Span<BonePose> bones, int side, Vector3 foot, float toe, float knee)
    {
        int shift = side > 0 ? 0 : FigureBuild.SideStep;
        Hang(build, bones, FigureBone.RightThigh + shift, Quaternion.Identity);
        var hips = bones[(int)FigureBone.Pelvis];
        var hip = bones[(int)FigureBone.RightThigh + shift].Position;
        float size = build.HipHeight;
        foot.X *= side;

        // The hips' heading, without their tilt, decides where feet and knees point.
        var forward = Vector3.Transform(Vector3.UnitZ, hips.Rotation);
        // Feet follow half of the hips' yaw, and the knee turns them outward. With a yaw of 0.6
        // and a knee of 0.5, the right foot heads 0.3 + 0.35 = 0.65, the left one 0.3 - 0.35 =
        // -0.05.
        var heading = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 0.5f * MathF.Atan2(forward.X, forward.Z) + side * 0.7f * knee);
        var footTurn = heading * Quaternion.CreateFromAxisAngle(Vector3.UnitX, toe);
        // The foot pivots around its heel or ball, which keeps the sole from sliding.
        var pivot = new Vector3(0, 0, (toe > 0 ? Ball : Heel) * size / 0.92f);
        // At toe 0 both turns are equal and the pivot cancels out, leaving the ankle straight
        // above the sole. That is why changing between heel and ball there causes no jump.
        var ankle = foot * size + Vector3.Transform(pivot, heading)
            + Vector3.Transform(new Vector3(0, FigureBuild.AnkleHeight, 0) - pivot, footTurn);
        if (pose.FeetFree > 0)
        {
            var free = hips.Position + Vector3.Transform(foot * size, hips.Rotation);
            ankle = Vector3.Lerp(ankle, free, pose.FeetFree);
            footTurn = Quaternion.Slerp(footTurn, hips.Rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitX, toe), pose.FeetFree);
        }
        float thigh = Vector3.Distance(build.Joint(FigureBone.RightThigh), build.Joint(FigureBone.RightShin));
        float shin = Vector3.Distance(build.Joint(FigureBone.RightShin), build.Joint(FigureBone.RightFoot));
        // The slight upward part still gives the knee a side to bulge to when the leg points
        // straight ahead of the hips.
        var pole = Vector3.Transform(new Vector3(side * knee, 0.1f, 1), hips.Rotation);
        var (upper, lower) = Reach(hip, ankle, thigh, shin, pole, fromLeg, out var joint, out var end, out _);
        bones[(int)FigureBone.RightThigh + shift] = new BonePose(hip, upper);
        bones[(int)FigureBone.RightShin + shift] = new BonePose(joint, lower);
        // Uses the end that Reach attained, not the wanted ankle, so the foot stays on the shin
        // when the target is too far away.
        bones[(int)FigureBone.RightFoot + shift] = new BonePose(end, footTurn);
    }

    /// <summary>Two-bone inverse kinematics: the second bone ends at the target, or points at it when it is out of reach.</summary>
    private static (Quaternion Upper, Quaternion Lower) Reach(
        Vector3 from, Vector3 target, float first, float second, Vector3 pole, Quaternion unposed,
        out Vector3 joint, out Vector3 end, out Vector3 hinge)
    {
        var way = target - from;
        // Keeps the triangle of both bones and the distance solvable, and the divisor below above
        // zero. Bones of 0.45 and 0.42 allow 0.05 to about 0.869, so a limb is never quite
        // straight.
        float distance = Math.Clamp(way.Length(), MathF.Abs(first - second) + 0.02f, (first + second) * 0.999f);
        var direction = way.LengthSquared() < 1e-8f ? -Vector3.UnitY : Vector3.Normalize(way);
        // Only the part of the pole across the limb counts. If almost nothing is left, the pole
        // lies along the limb and another side is chosen.
        var aside = pole - direction * Vector3.Dot(pole, direction);
        if (aside.LengthSquared() < 1e-6f) aside = Vector3.Cross(direction, Vector3.UnitX);
        aside = Vector3.Normalize(aside);
        // The law of cosines gives the joint's distance along the line and its height beside it.
        // Two bones of 0.3 and a distance of 0.36 give 0.18 along and 0.24 aside.
        float along = (first * first - second * second + distance * distance) / (2 * distance);
        float aloof = MathF.Sqrt(MathF.Max(0, first * first - along * along));
        joint = from + direction * along + aside * aloof;
        end = from + direction * distance;
        hinge = Hinge(direction, aside);
        // Undoes the bind frame first, then turns to the new one. Both bones lie in the plane
        // across the hinge, so one hinge serves both frames.
        var upper = Frame((joint - from) / first, hinge) * unposed;
        var lower = Frame((end - joint) / second, hinge) * unposed;
        return (upper, lower);
    }

    /// <summary>The rotation that maps x to a direction and y to the limb's hinge axis.</summary>
    private static Quaternion Frame(Vector3 direction, Vector3 hinge)
    {
        // Direction and hinge must be perpendicular unit vectors; this order of the cross product
        // makes the axes right-handed, as a rotation matrix needs.
        var third = Vector3.Cross(direction, hinge);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            direction.X, direction.Y, direction.Z, 0, hinge.X, hinge.Y, hinge.Z, 0, third.X, third.Y, third.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>The axis about which a limb bends when its joint bulges towards a side.</summary>
    private static Vector3 Hinge(Vector3 direction, Vector3 bulge) => Vector3.Normalize(Vector3.Cross(direction, bulge));

    /// <summary>
    /// Angles are stored as pitch, yaw, roll, but the call expects yaw first. Roll is applied
    /// first, then pitch, then yaw.
    /// </summary>
    private static Quaternion Turn(Vector3 turn) => Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
}
