using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Content.Moves;

namespace Sorvik.Content;

/// <summary>Clips that move forward: dragging, hurrying, running.</summary>
public static class Gaits
{
    /// <summary>How one kind of running differs from another.</summary>
    public readonly record struct RunStyle(float Lean, float Sway, Vector3 Reach, float Pump, float Lift, float Crooked, float Jaw);

    /// <summary>Long bounds, because the figure is as fast as a car: quick short steps would look like a film run too fast.</summary>
    public static FigurePose Run(float p, RunStyle style)
    {
        const float stride = 0.85f, ground = 0.15f;
        var pose = FigurePose.Stand;
        pose.Hip = new Vector3(0.03f * S(p), 0.885f - 0.060f * S(2 * p + 0.04f), 0);
        pose.HipTurn = new Vector3(0.16f, 0.26f * S(p + 0.27f), 0.07f * S(p));
        pose.Spine = new Vector3(style.Lean + 0.05f * S(2 * p + 0.2f), -style.Sway * S(p + 0.25f), style.Crooked);
        pose.Head = new Vector3(-style.Lean - 0.10f, style.Sway * 0.55f * S(p + 0.25f), -style.Crooked * 1.4f + 0.05f * S(2 * p));
        pose.Jaw = style.Jaw + 0.15f * S(2 * p);
        float a = S(p + 0.7f), b = S(p + 0.2f);
        pose.RightHand = style.Reach + new Vector3(0.10f * a, 0.17f * a, style.Pump * a);
        pose.LeftHand = style.Reach + new Vector3(0.10f * b, 0.17f * b, style.Pump * b);
        pose.RightWrist = 0.25f * a;
        pose.LeftWrist = 0.25f * b;
        pose.RightFingers = pose.LeftFingers = 0.45f;
        Put(ref pose, true, Foot(p, stride, ground, style.Lift, 0.30f), 0.08f);
        Put(ref pose, false, Foot(p + 0.5f, stride, ground, style.Lift, 0.30f), 0.08f);
        return pose;
    }

    /// <summary>One leg walks, the other is dragged behind; the head follows the trunk with a delay.</summary>
    /// <param name="hurry">0 shuffles, 1 stumbles after its prey.</param>
    /// <param name="lame">How much worse the left leg is.</param>
    public static FigurePose Shuffle(float p, float hurry, float lame, int seed)
    {
        float stride = Mix(0.50f, 0.62f, hurry), ground = Mix(0.62f, 0.56f, hurry);
        var pose = FigurePose.Stand;
        pose.Hip = new Vector3(0.085f * S(p + 0.05f), 0.945f - 0.050f * MathF.Max(0, S(p + 0.10f)) - 0.03f * hurry, 0);
        pose.HipTurn = new Vector3(0.06f + 0.08f * hurry, 0.28f * S(p + 0.22f), 0.13f * S(p));
        pose.Spine = new Vector3(0.36f + 0.10f * hurry + 0.13f * S(p - 0.06f), -0.40f * S(p + 0.19f),
            0.12f * lame + 0.05f * Drift(p, seed));
        pose.Head = new Vector3(-0.20f - 0.18f * hurry + 0.19f * S(p - 0.16f), 0.20f * Drift(p, seed + 2),
            -0.22f * lame + 0.12f * S(p - 0.20f));
        pose.Jaw = 0.30f + 0.15f * S(p + 0.4f);
        // One arm reaches, the other hangs and swings late.
        var hang = new Vector3(0.16f, -0.90f, 0.12f + 0.16f * S(p - 0.14f));
        var reach = new Vector3(0.06f + 0.05f * Drift(p, seed), -0.34f + 0.07f * S(p + 0.3f), 0.78f);
        pose.RightHand = Vector3.Lerp(hang, reach, seed % 2 == 0 ? 1 : 0.25f * hurry);
        pose.LeftHand = Vector3.Lerp(hang, reach, seed % 2 == 1 ? 0.9f : 0.6f * hurry);
        pose.RightFingers = pose.LeftFingers = 0.55f;
        pose.RightWrist = pose.LeftWrist = 0.30f;
        Put(ref pose, true, Foot(p, stride, ground, 0.10f), 0.11f);
        var bad = Foot(p + 0.5f - 0.06f * lame, stride * Mix(1, 0.75f, lame), ground * Mix(1, 1.05f, lame), Mix(0.10f, 0.015f, lame));
        bad.Toe = Mix(bad.Toe, 0.30f, lame);
        Put(ref pose, false, bad, 0.12f + 0.05f * lame);
        pose.LeftKnee = 0.5f * lame;
        return seed % 3 == 0 ? pose.Mirrored() : pose;
    }

    /// <summary>Pulls itself along by its hands; the legs are dead.</summary>
    public static FigurePose Crawl(float p)
    {
        var pose = FigurePose.Stand;
        pose.Hip = new Vector3(0.03f * S(p), 0.125f, 0);
        pose.HipTurn = new Vector3(1.48f, 0.10f * S(p), 0.12f * S(p));
        pose.Spine = new Vector3(-0.42f - 0.05f * S(2 * p), 0.10f * S(p + 0.2f), 0.22f * S(p));
        pose.Head = new Vector3(-0.75f, 0.15f * S(p), 0.1f);
        pose.Jaw = 0.45f + 0.2f * S(2 * p);
        pose.RightHand = CrawlHand(p);
        pose.LeftHand = CrawlHand(p + 0.5f);
        pose.HandsHeld = 1;
        pose.RightElbow = pose.LeftElbow = 1.2f;
        pose.RightFingers = pose.LeftFingers = 0.6f;
        pose.FeetFree = 1;
        pose.RightFoot = new Vector3(0.10f, -0.90f, -0.02f + 0.01f * S(p));
        pose.LeftFoot = new Vector3(0.20f, -0.86f, -0.02f);
        pose.RightToe = pose.LeftToe = 0.9f;
        return pose;
    }

    /// <summary>60 % pull, 40 % reach, in metres from the hips.</summary>
    private static Vector3 CrawlHand(float p)
    {
        p -= MathF.Floor(p);
        const float far = 0.98f, near = 0.45f;
        if (p < 0.6f) return new Vector3(0.22f, 0.035f, Mix(far, near, p / 0.6f));
        float t = (p - 0.6f) / 0.4f;
        return new Vector3(0.22f + 0.10f * MathF.Sin(MathF.PI * t), 0.035f + 0.16f * MathF.Sin(MathF.PI * t),
            Mix(near, far, Smooth(0, 1, t)));
    }
}
