/*
 * Samples keyframed poses and blends them into a figure. PlayerFor registers a kind's clips with a
 * new player under their names without the folder; Apply samples a pose through At and mixes it
 * into the player's figure. Clips are cached by asset name, and their values stay unchanged after
 * construction, so players can share them.
 */
using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>An animation of a <see cref="Figure"/>, read from the pack.</summary>
public sealed class FigureClip : Clip
{
    private static readonly ConcurrentDictionary<string, FigureClip> known = new();

    private readonly float[] values;
    private readonly int frames;

    public FigureClip(ClipAsset asset) : base(asset.Length, asset.Loops)
    {
        if (asset.Channels != FigurePose.Count)
            throw new ArgumentException($"A pose has {FigurePose.Count} numbers, the clip {asset.Channels}");
        values = asset.Values.ToArray();
        frames = asset.Frames;
    }

    /// <summary>A player that knows all clips of a kind. The clips themselves are shared.</summary>
    public static AnimationPlayer PlayerFor(FigureKind kind)
    {
        string folder = $"clips/{kind}/".ToLowerInvariant();
        var player = new AnimationPlayer();
        foreach (string name in Assets.Pack.Names.Where(name => name.StartsWith(folder, StringComparison.Ordinal))
            .Order(StringComparer.Ordinal))
            player.Add(name[folder.Length..], known.GetOrAdd(name, static key => new FigureClip(Assets.Clip(key))));
        return player;
    }

    public FigurePose At(float time)
    {
        float frame = Math.Clamp(time / Length, 0, 1) * (frames - 1);
        // Leaves a next frame to blend towards even at the end: with 31 frames, time = Length
        // gives frame 30, before 29 and a share of 1, exactly the last frame.
        int before = Math.Min((int)frame, frames - 2);
        var pose = Frame(before);
        pose.Mix(Frame(before + 1), frame - before);
        return pose;
    }

    /// <summary>
    /// Views the floats as a pose without copying, which relies on FigurePose's sequential layout.
    /// At copies the result before mixing, so the shared values stay intact.
    /// </summary>
    private ref readonly FigurePose Frame(int number) =>
        ref MemoryMarshal.Cast<float, FigurePose>(values.AsSpan(number * FigurePose.Count, FigurePose.Count))[0];

    protected internal override void Apply(AnimationPlayer player, float time, float share)
    {
        if (player.Figure is { } figure) figure.Pose.Mix(At(time), share);
    }
}
