/*
 * Checks that the solver turns a pose, given in proportions of the body, into bone positions and
 * rotations that fit it. One test solves the same pose for every kind of figure and compares the
 * joints with the targets scaled to that build. The other solves a pose and its mirror image and
 * expects bones that mirror each other.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests;

public sealed class FigureSolverTests
{
    /// <summary>
    /// Unit length, so that a dot product with another unit vector is the cosine of the angle
    /// between them.
    /// </summary>
    private static Vector3 Direction(BonePose[] bones, FigureBone from, FigureBone to) =>
        Vector3.Normalize(bones[(int)to].Position - bones[(int)from].Position);

    [Fact]
    public void Hands_and_feet_reach_their_targets_in_every_build()
    {
        foreach (var kind in Enum.GetValues<FigureKind>())
        {
            var build = FigureBuild.Of(kind);
            var pose = FigurePose.Stand;
            pose.Hip = new Vector3(0, 0.8f, 0);
            // Counted in arm lengths from the shoulder. Its length is about 0.81, below 1, so the
            // arm can reach it without being stretched.
            pose.RightHand = new Vector3(0.1f, 0, 0.8f);
            // Counted in hip heights, unlike the hand, so the same pose suits tall and short
            // builds.
            pose.LeftFoot = new Vector3(0.2f, 0.1f, 0.3f);
            pose.LeftToe = 0.4f;
            var bones = new BonePose[FigureBuild.BoneCount];
            FigureSolver.Solve(build, pose, bones);

            var reach = bones[(int)FigureBone.RightHand].Position - bones[(int)FigureBone.RightUpperArm].Position;
            var wanted = pose.RightHand * (build.UpperArm + build.Forearm);
            Assert.True(Vector3.Distance(reach, wanted) < 0.001f, $"{kind}: the right hand is {reach}, not {wanted} from the shoulder");
            // A foot that rolls over its ball keeps the ball on the ground.
            var ball = bones[(int)FigureBone.LeftFoot].Position
                + Vector3.Transform(new Vector3(0, -FigureBuild.AnkleHeight, 0.13f * build.HipHeight / 0.92f),
                    bones[(int)FigureBone.LeftFoot].Rotation);
            // The target's height of 0.1 belongs to the ball of the foot, so the roll from LeftToe
            // may tilt the foot but must not move the ball up or down.
            Assert.Equal(0.1f * build.HipHeight, ball.Y, 3);

            // A bone's rotation maps its bind direction to its current one.
            var arm = Vector3.Transform(FigureBuild.ArmDirection(1), bones[(int)FigureBone.RightForearm].Rotation);
            // A cosine above 0.9999 allows less than one degree between the two directions.
            Assert.True(Vector3.Dot(arm, Direction(bones, FigureBone.RightForearm, FigureBone.RightHand)) > 0.9999f);
            var shin = Vector3.Transform(-Vector3.UnitY, bones[(int)FigureBone.LeftShin].Rotation);
            Assert.True(Vector3.Dot(shin, Direction(bones, FigureBone.LeftShin, FigureBone.LeftFoot)) > 0.9999f);
            // Knees bend forward, elbows down.
            Assert.True(bones[(int)FigureBone.LeftShin].Position.Z > bones[(int)FigureBone.LeftThigh].Position.Z);
            Assert.True(bones[(int)FigureBone.RightForearm].Position.Y < bones[(int)FigureBone.RightUpperArm].Position.Y);
        }
    }

    [Fact]
    public void A_mirrored_pose_gives_mirrored_bones()
    {
        var pose = FigurePose.Stand;
        var random = new Rng(4);
        // The ref changes the pose itself, each number by up to 0.15 either way, so that left and
        // right differ and a solver that mixed up the sides would show.
        foreach (ref float number in pose.Numbers) number += random.Range(-0.15f, 0.15f);
        (pose.HandsHeld, pose.FeetFree) = (0, 0);
        var (bones, mirrored) = (new BonePose[FigureBuild.BoneCount], new BonePose[FigureBuild.BoneCount]);
        FigureSolver.Solve(FigureBuild.Of(FigureKind.Normal), pose, bones);
        FigureSolver.Solve(FigureBuild.Of(FigureKind.Normal), pose.Mirrored(), mirrored);
        // A right bone of the plain pose is compared with the left one of the mirrored pose; the
        // head has no side and is compared with itself.
        foreach (var (right, left) in new[]
        {
            (FigureBone.RightHand, FigureBone.LeftHand), (FigureBone.RightFoot, FigureBone.LeftFoot), (FigureBone.Head, FigureBone.Head)
        })
        {
            // The mirror plane is x = 0, so only X changes its sign.
            var place = bones[(int)right].Position;
            Assert.True(Vector3.Distance(place with { X = -place.X }, mirrored[(int)left].Position) < 0.001f, right.ToString());
        }
    }
}
