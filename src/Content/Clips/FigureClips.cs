/*
 * Builds the animation clips of each zombie kind out of pose functions and bakes them into sampled
 * assets. Of picks the iterator for a kind, which yields motions through Loop or Once; Plan walks
 * through all kinds, samples each motion at even steps and writes the numbers out under the kind's
 * name. Most poses come from Gaits and Acts, while Perch, Guard and the local Charge are specific
 * to one kind and also serve as the pose handed to its leaps or hits.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Content.Moves;

namespace Sorvik.Content;

/// <summary>The clips of each kind of zombie, under the names that its rules play.</summary>
public static class FigureClips
{
    private const int FramesPerSecond = 30;

    /// <summary>
    /// A kind without a case of its own gets the normal set, which Plan still writes under that
    /// kind's own name.
    /// </summary>
    public static IEnumerable<Motion> Of(FigureKind kind) => kind switch
    {
        FigureKind.Grabber => Grabber(),
        FigureKind.Striker => Striker(),
        FigureKind.Crusher => Crusher(),
        _ => Normal(),
    };

    public static void Plan(AssetPlan plan) => plan.Add("clips", ["Content/Clips", "Engine/Animation/FigurePose.cs"], output =>
    {
        foreach (var kind in Enum.GetValues<FigureKind>())
            foreach (var motion in Of(kind))
            {
                // Both ends are sampled, hence the extra frame: 0.42 s gives 12.6, rounded to 13
                // steps and so 14 frames. The minimum of 2 keeps the division by frames - 1 valid
                // for very short motions.
                int frames = Math.Max(2, (int)MathF.Round(motion.Length * FramesPerSecond) + 1);
                var values = new float[frames * FigurePose.Count];
                for (int i = 0; i < frames; i++)
                {
                    // The last frame falls exactly on Length, which is phase 1 for a loop. A
                    // looped pose must therefore be the same at phases 0 and 1, or the clip jumps
                    // when it restarts.
                    var pose = motion.Pose(motion.Length * i / (frames - 1));
                    // Frames lie one after another, each taking FigurePose.Count floats, so frame
                    // 2 starts at 2 * Count.
                    pose.Numbers.CopyTo(values.AsSpan(i * FigurePose.Count));
                }
                // Only the kind is lowercased; the motion's name keeps its case, as in
                // clips/grabber/Jump. The kind in the path keeps equal names such as run apart.
                output.Clip($"clips/{kind.ToString().ToLowerInvariant()}/{motion.Name}", motion.Length,
                    motion.Loops, FigurePose.Count, values);
            }
    });

    /// <summary>
    /// The pose function receives a phase from 0 to 1, so changing the length only changes the
    /// speed.
    /// </summary>
    private static Motion Loop(string name, float length, Func<float, FigurePose> pose) =>
        new(name, length, true, time => pose(time / length));
    /// <summary>
    /// The pose function receives seconds, not a phase, so its own timing has to fit the length.
    /// </summary>
    private static Motion Once(string name, float length, Func<float, FigurePose> pose) => new(name, length, false, pose);

    private static IEnumerable<Motion> Normal()
    {
        for (int i = 1; i <= 5; i++)
        {
            // A for loop has one variable for all its rounds, and the lambdas run later. Without
            // this copy, motions collected into a list first would all see the final i.
            int seed = i;
            yield return Loop($"idle_{i}", 3.2f + 0.35f * i, p => Acts.Idle(p, seed));
        }
        for (int i = 1; i <= 4; i++)
        {
            int seed = i;
            // Runs 0, 1/3, 2/3, 1 over the four variants. The chase reverses it, from 0.6 down to
            // 0, so the lamest walker has the most even chase.
            float lame = (i - 1) / 3f;
            yield return Loop($"walking_{i}", 1.48f, p => Gaits.Shuffle(p, 0, lame, seed));
            // The seed is one higher than the walk's, which flips its parity and with it the arm
            // that Shuffle stretches out.
            yield return Loop($"chase_{i}", 1.02f, p => Gaits.Shuffle(p, 1, 0.6f * (1 - lame), seed + 1));
            yield return Loop($"hyperAttack_{i}", 1.5f + 0.2f * i, p => Acts.Claw(p, seed));
        }
        // Three ways to run, so that no two neighbours step alike.
        yield return Loop("run", 0.42f, p => Gaits.Run(p, new(0.42f, 0.50f, new Vector3(0.08f, -0.27f, 0.72f), 0.18f, 0.44f, 0.00f, 0.6f)));
        // Here the hands stay behind, at -0.50 ± 0.22 along the road, where run holds them ahead
        // at 0.72 ± 0.18 and run3 swings them through from -0.47 to 0.77.
        yield return Loop("run2", 0.45f, p =>
            Gaits.Run(p, new(0.60f, 0.34f, new Vector3(0.16f, -0.58f, -0.50f), 0.22f, 0.40f, 0.16f, 0.8f)));
        yield return Loop("run3", 0.40f, p =>
            Gaits.Run(p, new(0.30f, 0.62f, new Vector3(0.28f, -0.50f, 0.15f), 0.62f, 0.50f, -0.14f, 0.4f)));
        // Built directly because it loops and yet Acts.Bite takes seconds; Loop would hand it a
        // phase.
        yield return new Motion("biting", 1.5f, true, Acts.Bite);
        yield return Loop("crawl", 1.7f, Gaits.Crawl);
        yield return Loop("hanging_02", 1.1f, Acts.Cling);
        // Acts.Idle(0, 1) is the first frame of idle_1.
        yield return Once("knockback", 1, time => Acts.KnockedBack(time, Acts.Idle(0, 1)));
        yield return Once("hit_1", 0.75f, time => Acts.Shot(time, Acts.Idle(0, 1), 1));
        yield return Once("hit_2", 0.75f, time => Acts.Shot(time, Acts.Idle(0, 1), -1));
        // The length is given twice, to the clip and to Acts.Sawn; change both together.
        yield return Once("zombieslicing2", 1.1f, time => Acts.Sawn(time, 1.1f));
    }

    private static IEnumerable<Motion> Grabber()
    {
        yield return Loop("zombie_idle", 2.6f, Perch);
        yield return Loop("run", 0.46f, p => Gaits.Run(p, new(0.75f, 0.45f, new Vector3(0.25f, -0.62f, 0.40f), 0.45f, 0.42f, 0, 0.7f)));
        // Perch(0) is the first frame of zombie_idle, so the leap is built on the pose that the
        // grabber idles in.
        yield return Once("Jump", 1, time => Acts.Leap(time, Perch(0)));
        yield return Loop("Hanging", 1.6f, Acts.Hang);
        yield return Once("Pulling", 2, Acts.Pull);
        yield return Once("Attack01", 1, time => Acts.Strike(time, 1));
        yield return Once("Hit01", 0.9f, time => Acts.Shaken(time, 0));
        yield return Once("HitLeft", 0.9f, time => Acts.Shaken(time, -1));
        yield return Once("HitRight", 0.9f, time => Acts.Shaken(time, 1));
        yield return Once("zombieslicing2", 1.1f, time => Acts.Sawn(time, 1.1f));
    }

    /// <summary>Squats like a spider, claws near the ground, watching.</summary>
    private static FigurePose Perch(float p)
    {
        // Each wave runs a whole number of times per phase, so the loop closes. The different
        // Drift seeds keep the joints from swaying in step.
        var pose = FigurePose.Stand;
        pose.Hip = new Vector3(0.03f * S(p), 0.66f + 0.02f * S(2 * p), -0.06f);
        pose.HipTurn = new Vector3(0.35f, 0.08f * Drift(p, 1), 0);
        pose.Spine = new Vector3(0.55f + 0.05f * S(2 * p + 0.2f), 0.12f * Drift(p, 2), 0.06f * S(p));
        // The head pitches back by about 0.85 against the 0.90 that hips and spine lean forward
        // together, so the face stays up.
        pose.Head = new Vector3(-0.85f + 0.08f * Drift(p, 3), 0.35f * Drift(p, 4), 0.20f * Drift(p, 5));
        pose.Jaw = 0.35f + 0.25f * S(2 * p);
        pose.RightHand = new Vector3(0.48f, -0.52f + 0.03f * S(2 * p), 0.28f);
        pose.LeftHand = new Vector3(0.48f, -0.50f + 0.03f * S(2 * p + 0.3f), 0.30f);
        pose.RightElbow = pose.LeftElbow = 1.6f;
        pose.RightFingers = pose.LeftFingers = 0.35f + 0.2f * S(3 * p);
        // X points outward on either side, so equal positive values spread the feet.
        pose.RightFoot = new Vector3(0.30f, 0, 0.05f);
        pose.LeftFoot = new Vector3(0.30f, 0, -0.06f);
        pose.RightKnee = pose.LeftKnee = 0.9f;
        return pose;
    }

    private static IEnumerable<Motion> Striker()
    {
        FigurePose Charge(float p)
        {
            // Arms back and belly forward, so that the player sees the bomb.
            var pose = Gaits.Run(p, new(-0.08f, 0.30f, new Vector3(0.62f, -0.35f, -0.25f), 0.25f, 0.40f, 0, 0.9f));
            // Must follow Run, which derives the head's pitch from the lean and would leave it at
            // -0.02.
            pose.Head.X = 0.15f;
            return pose;
        }
        yield return Loop("run", 0.44f, Charge);
        yield return Loop("idle", 2.8f, p =>
        {
            var pose = Acts.Idle(p, 2, 0.3f);
            // Replaces the pitch from Acts.Idle with -0.17 to -0.07, leaning back about as far as
            // the run does.
            pose.Spine.X = -0.12f + 0.05f * S(2 * p);
            return pose;
        });
        yield return Once("hit1", 0.6f, time => Acts.Shot(time, Charge(0), 1));
        yield return Once("hit2", 0.6f, time => Acts.Shot(time, Charge(0), -1));
    }

    private static IEnumerable<Motion> Crusher()
    {
        yield return Loop("Idle", 3.4f, Guard);
        yield return Once("Jump", 1, time => Acts.Leap(time, Guard(0), 1.3f));
        yield return Once("zombieslicing", 1.4f, time => Acts.Sawn(time, 1.4f));
    }

    /// <summary>Stands broad behind its shield, heaving.</summary>
    private static FigurePose Guard(float p)
    {
        var pose = FigurePose.Stand;
        pose.Hip = new Vector3(0.02f * S(p), 0.90f + 0.012f * S(2 * p), 0);
        pose.Spine = new Vector3(0.24f + 0.05f * S(2 * p), 0.10f + 0.04f * S(p), 0);
        pose.Head = new Vector3(-0.20f + 0.05f * S(2 * p + 0.2f), -0.05f + 0.12f * Drift(p, 3), 0);
        pose.Jaw = 0.3f;
        // X counts outward, so the negative value brings the right arm across the body, while the
        // left one hangs at its own side.
        pose.RightHand = new Vector3(-0.46f, -0.34f + 0.02f * S(2 * p), 0.50f);
        pose.RightElbow = 2.2f;
        pose.LeftHand = new Vector3(0.32f, -0.88f + 0.02f * S(2 * p), 0.16f);
        pose.RightFingers = pose.LeftFingers = 1.0f;
        pose.RightFoot = new Vector3(0.25f, 0, 0.08f);
        pose.LeftFoot = new Vector3(0.26f, 0, -0.08f);
        pose.RightKnee = pose.LeftKnee = 0.35f;
        return pose;
    }
}
