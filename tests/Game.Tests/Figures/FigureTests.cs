/*
 * Tests the zombie figures from their random looks and named clips to solved bones, ragdoll poses
 * and whole frames of a crowd. The constructor resets all static state, and xUnit builds a new
 * instance for each test case, so no case sees what another left behind. The foot test calls
 * FigureSolver directly on a bone array, while the ragdoll and crowd tests put a Figure on a Node
 * and work through that. Looks come from an Rng with a fixed seed, so a failure can be repeated.
 */
using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class FigureTests
{
    public FigureTests() => FreshState.Reset();

    [Fact]
    public void The_same_seed_gives_the_same_figure()
    {
        // Each figure gets a generator of its own with seed 9. One shared generator would have
        // moved on after the first figure, and the two would differ by right.
        foreach (var kind in Enum.GetValues<FigureKind>())
            Assert.Equal(FigureLook.Random(kind, new Rng(9)).Pieces, FigureLook.Random(kind, new Rng(9)).Pieces);
        // Joins the mesh names of a figure into one string, so two figures count as different when
        // at least one mesh differs. Of 40 seeds, 31 or more must give a string of their own.
        var looks = Enumerable.Range(0, 40).Select(seed =>
            FigureLook.Random(FigureKind.Normal, new Rng(seed)).Pieces.Select(piece => piece.Mesh).Aggregate(string.Concat));
        Assert.True(looks.Distinct().Count() > 30, "a crowd needs different figures");
    }

    /// <summary>What the rules of the road play by name.</summary>
    [Theory]
    [InlineData(FigureKind.Normal,
        "idle_1 idle_5 walking_1 walking_4 chase_1 chase_4 hyperAttack_1 hyperAttack_4 biting crawl run run2 run3 " +
        "idle_2 hanging_02 knockback hit_1 hit_2 zombieslicing2")]
    [InlineData(FigureKind.Grabber, "zombie_idle run Jump Hanging Pulling Attack01 Hit01 HitLeft HitRight zombieslicing2")]
    [InlineData(FigureKind.Striker, "run hit1 hit2")]
    [InlineData(FigureKind.Crusher, "Idle Jump zombieslicing")]
    public void Every_kind_has_its_clips(FigureKind kind, string names)
    {
        var player = FigureClip.PlayerFor(kind);
        Assert.All(names.Split(' '), name => Assert.True(player.LengthOf(name) > 0.3f, name));
    }

    /// <summary>Feet that stand still on the road are what gives weight, so each walk says how fast the figure must move for it.</summary>
    [Theory]
    [InlineData("walking_1", 0.5f)]
    [InlineData("chase_4", 1f)]
    [InlineData("run", 12.4f)]
    public void A_planted_foot_does_not_slide(string clip, float speed)
    {
        var build = FigureBuild.Of(FigureKind.Normal);
        var motion = FigureClips.Of(FigureKind.Normal).First(motion => motion.Name == clip);
        var bones = new BonePose[FigureBuild.BoneCount];
        float? from = null;
        float slid = 0, stood = 0;
        const int steps = 400;
        for (int i = 0; i < steps; i++)
        {
            float time = motion.Length * i / steps;
            FigureSolver.Solve(build, motion.Pose(time), bones);
            var foot = bones[(int)FigureBone.RightFoot];
            // The ball of the foot lies one ankle height below the foot bone and 0.13 in front of
            // it, turned with the foot.
            var ball = foot.Position + Vector3.Transform(new Vector3(0, -FigureBuild.AnkleHeight, 0.13f), foot.Rotation);
            // Above 0.012 the foot counts as lifted. Clearing the start makes the next stand
            // measure from its own first contact, not from the last one.
            if (ball.Y > 0.012f)
            {
                from = null;
                continue;
            }
            // The clip is played on the spot, so a planted foot moves backwards and the figure's
            // own speed must cancel that. At speed 1, a ball at Z 0.30 after 0.1 s and at Z 0.10
            // after 0.3 s is at 0.40 on the road both times, so it has slid 0.
            float onRoad = ball.Z + speed * time;
            from ??= onRoad;
            slid = MathF.Max(slid, MathF.Abs(onRoad - from.Value));
            // Each sample on the ground adds a 400th of the clip. Without this sum, a clip whose
            // foot never comes down would pass with a slide of 0.
            stood += motion.Length / steps;
        }
        Assert.True(stood > 0.04f, $"it stands for {stood} s only");
        Assert.True(slid < 0.04f, $"it slides {slid} m");
    }

    [Fact]
    public void A_ragdoll_takes_over_and_gives_back()
    {
        var figure = new Node("zombie") { Position = new Vector3(2, 0, 30), LocalEuler = new Vector3(0, 160, 0) }
            .Add(new Figure(FigureLook.Random(FigureKind.Normal, new Rng(3))));
        var pieces = new BonePose[(int)RagdollPart.Count];
        figure.WriteRagdoll(pieces);
        var (head, hand, foot) = (figure.BoneInWorld(FigureBone.Head), figure.BoneInWorld(FigureBone.LeftHand),
            figure.BoneInWorld(FigureBone.RightFoot));
        // An arm of a ragdoll points down its own y axis.
        var forearm = Vector3.Transform(-Vector3.UnitY, pieces[(int)RagdollPart.ForearmL].Rotation);
        // A dot product above 0.999 allows about 2.5 degrees between the ragdoll's forearm and the
        // line from forearm to hand.
        Assert.True(Vector3.Dot(forearm, Vector3.Normalize(hand.Position - figure.BoneInWorld(FigureBone.LeftForearm).Position)) > 0.999f);

        // The pieces go back unchanged, so the bones must land where they were before, within the
        // small loss of going through fewer parts.
        figure.FollowRagdoll(pieces);
        Assert.True(Vector3.Distance(head.Position, figure.BoneInWorld(FigureBone.Head).Position) < 0.03f);
        Assert.True(Vector3.Distance(hand.Position, figure.BoneInWorld(FigureBone.LeftHand).Position) < 0.06f);
        Assert.True(Vector3.Distance(foot.Position, figure.BoneInWorld(FigureBone.RightFoot).Position) < 0.03f);

        // Cut in two, the upper half goes where its chest goes.
        pieces[(int)RagdollPart.Chest].Position += new Vector3(0, 3, 0);
        figure.FollowRagdoll(pieces, cutInTwo: true);
        Assert.Equal(head.Position.Y + 3, figure.BoneInWorld(FigureBone.Head).Position.Y, 1);
        Assert.Equal(foot.Position.Y, figure.BoneInWorld(FigureBone.RightFoot).Position.Y, 1);

        // The head is hidden first, so that leaving the ragdoll has something to bring back
        // besides the pose.
        figure.Show(FigurePart.Head, false);
        figure.LeaveRagdoll();
        Assert.True(figure.Shows(FigurePart.Head));
        Assert.Equal(head.Position.Y, figure.BoneInWorld(FigureBone.Head).Position.Y, 3);
    }

    [Fact]
    public void A_crowd_allocates_nothing()
    {
        for (int i = 0; i < 60; i++)
        {
            var node = new Node("zombie");
            node.Add(new Figure(FigureLook.Random(FigureKind.Normal, new Rng(i))));
            var player = node.Add(FigureClip.PlayerFor(FigureKind.Normal));
            player.Play("run");
            // The fade of 5 outlasts the 80 frames below, which take about 1.3 s, so two clips are
            // still being mixed while the memory is counted.
            player.CrossFade("idle_1", 5);
        }
        // These frames come before the count, so that what is allocated once on first use is not
        // taken for a cost of each frame.
        for (int i = 0; i < 20; i++) GameLoop.Frame(1 / 60f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 60; i++) GameLoop.Frame(1 / 60f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
