using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The survivors' animations. Every clip sets every joint, so that any of them can fade into any other.</summary>
public static class SurvivorClips
{
    public const string Idle = "idle", Ponder = "ponder", Work = "work", Walk = "walk";

    // The bones, by their paths below the figure. A side is -1 for left and 1 for right.
    internal const string Hips = "Hips", Chest = "Hips/Chest", Head = "Hips/Chest/Head";
    internal const float HipHeight = 0.98f;
    private const int Keys = 24;

    internal static string Arm(int side) => $"{Chest}/Arm{side}";
    internal static string Forearm(int side) => $"{Arm(side)}/Forearm";
    internal static string Thigh(int side) => $"{Hips}/Thigh{side}";
    internal static string Shin(int side) => $"{Thigh(side)}/Shin";

    /// <summary>Degrees. A limb that hangs down swings forward with a negative pitch.</summary>
    private record struct Limbs(Vector3 Arm, Vector3 Forearm, float Thigh, float Shin);

    private record struct Trunk(float Sink, Vector3 Hips, Vector3 Chest, Vector3 Head);

    /// <summary>Two steps of 0.6 m: at a metre a second the feet don't slide.</summary>
    private static readonly TrackClip walk = Loop(1.2f,
        static t => new(0.018f * (1 - MathF.Cos(2 * t)), new(0, 5 * MathF.Sin(t), 0), new(4, -9 * MathF.Sin(t), 0),
            new(0, 4 * MathF.Sin(t), 0)),
        static (t, side) => new(new(-20 * side * MathF.Sin(t), 0, 6 * side), new(-18 - 9 * side * MathF.Sin(t), 0, 0),
            20 * side * MathF.Sin(t) - 5, 6 + 42 * MathF.Pow(Math.Max(0, -side * MathF.Cos(t + 0.45f)), 2)));

    private static readonly TrackClip idle = Loop(7,
        static t => new(0.005f, new(0, 0, 1.5f * MathF.Sin(t)), new(MathF.Sin(2 * t), 5 * MathF.Sin(t), 0), new(2, 28 * MathF.Sin(t), 0)),
        static (t, side) => new(new(2 * MathF.Sin(2 * t), 0, 7 * side), new(-12, 0, 0), -2 + 2 * side, 4));

    /// <summary>Looks the car over with crossed arms.</summary>
    private static readonly TrackClip ponder = Loop(6,
        static t => new(0.005f, default, new(-3 + MathF.Sin(2 * t), 0, 0),
            new(9 + 4 * MathF.Sin(3 * t), 12 * MathF.Sin(t), 5 * MathF.Sin(t))),
        static (_, side) => new(new(-28, -62 * side, 0), new(-82 - 5 * side, 0, 0), -2 - 4 * side, 5));

    private static readonly TrackClip work = Loop(2.4f,
        static t => new(0.015f, default, new(14 + 2 * MathF.Sin(3 * t), 4 * MathF.Sin(t), 0), new(16, 0, 0)),
        static (t, side) => new(new(-38 + (side + 1) * 5 * MathF.Sin(3 * t), -12 * side, 0),
            new(-52 + (side + 1) * 9 * MathF.Sin(3 * t), 0, 0),
            -6 + 5 * side, 10));

    internal static AnimationPlayer MakePlayer() =>
        new AnimationPlayer { PlaysOnEnable = true }.Add(Idle, idle).Add(Ponder, ponder).Add(Work, work).Add(Walk, walk);

    /// <summary>Samples poses that are functions of the loop's phase, 0 to 2 pi.</summary>
    private static TrackClip Loop(float seconds, Func<float, Trunk> trunk, Func<float, int, Limbs> limbs)
    {
        var clip = new TrackClip(seconds, loops: true).Position(Hips, Ease.Linear, Sample(t => new(0, HipHeight - trunk(t).Sink, 0)));
        Turn(Hips, t => trunk(t).Hips);
        Turn(Chest, t => trunk(t).Chest);
        Turn(Head, t => trunk(t).Head);
        foreach (int side in (int[])[-1, 1])
        {
            Turn(Arm(side), t => limbs(t, side).Arm);
            Turn(Forearm(side), t => limbs(t, side).Forearm);
            Turn(Thigh(side), t => Vector3.UnitX * limbs(t, side).Thigh);
            Turn(Shin(side), t => Vector3.UnitX * limbs(t, side).Shin);
        }
        return clip;

        void Turn(string bone, Func<float, Vector3> angles) => clip.Turn(bone, Ease.Linear, Sample(angles));

        (float, Vector3)[] Sample(Func<float, Vector3> value) =>
            [.. Enumerable.Range(0, Keys + 1).Select(key => (seconds * key / Keys, value(MathF.Tau * key / Keys)))];
    }
}
