using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>A figure's animation as code: its pose as a function of the time, from 0 to the length.</summary>
public sealed record Motion(string Name, float Length, bool Loops, Func<float, FigurePose> Pose);

/// <summary>The building blocks of all figure animations. Phases run from 0 to 1.</summary>
public static class Moves
{
    /// <summary>A sine over a phase.</summary>
    public static float S(float phase) => MathF.Sin(phase * MathF.Tau);

    public static float Smooth(float from, float to, float x)
    {
        x = Math.Clamp((x - from) / (to - from), 0, 1);
        return x * x * (3 - 2 * x);
    }

    public static float Mix(float a, float b, float t) => a + (b - a) * t;

    /// <summary>A slow wander from -1 to 1 that loops after a whole phase.</summary>
    public static float Drift(float phase, int seed) => 0.6f * S(phase + seed * 0.37f) + 0.4f * S(2 * phase + seed * 0.61f);

    /// <summary>Poses at set times, with a soft start and end of each move.</summary>
    public static FigurePose Keys(float time, params ReadOnlySpan<(float Time, FigurePose Pose)> keys)
    {
        int next = 1;
        while (next < keys.Length - 1 && time > keys[next].Time) next++;
        var pose = keys[next - 1].Pose;
        pose.Mix(keys[next].Pose, Smooth(keys[next - 1].Time, keys[next].Time, time));
        return pose;
    }

    /// <summary>
    /// The path of a foot. On the ground it slides back evenly under the body, so that it stands still on the road; then it swings forward.
    /// Planted feet make the figure look heavy.
    /// </summary>
    /// <param name="stride">Distance covered on the ground, in leg lengths.</param>
    /// <param name="ground">Share of the cycle spent on the ground.</param>
    /// <param name="swing">How far the leg overshoots the stride in the air.</param>
    public static (Vector3 Place, float Toe) Foot(float phase, float stride, float ground, float lift, float swing = 0)
    {
        phase -= MathF.Floor(phase);
        if (phase < ground)
        {
            float t = phase / ground;
            return (new Vector3(0, 0, stride * (0.5f - t)), 0.55f * Smooth(0.55f, 1, t));
        }
        float air = (phase - ground) / (1 - ground);
        float z = stride * (Smooth(0, 1, air) - 0.5f) - swing * MathF.Sin(MathF.Tau * air);
        return (new Vector3(0, lift * MathF.Sin(MathF.PI * MathF.Pow(air, 0.75f)), z),
            Mix(0.55f, -0.20f, Smooth(0, 0.85f, air)) + 0.5f * MathF.Sin(MathF.PI * air) * lift);
    }

    /// <summary>Sets one side's foot.</summary>
    public static void Put(ref FigurePose pose, bool right, (Vector3 Place, float Toe) foot, float outward)
    {
        foot.Place.X = outward;
        if (right) (pose.RightFoot, pose.RightToe) = foot;
        else (pose.LeftFoot, pose.LeftToe) = foot;
    }
}
