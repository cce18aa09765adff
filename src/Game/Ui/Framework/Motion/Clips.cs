using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Animations that many parts of the interface share. They move the "body" of an object, so that layouts can move the object itself
/// meanwhile.
/// </summary>
public static partial class Clips
{
    /// <summary>Floats up and fades, for something gained.</summary>
    public static readonly TrackClip Rise = new TrackClip(0.9f)
        .Position("body", Ease.Smooth, (0, new(0, -8, 0)), (0.9f, new(0, 34, 0)))
        .Scale("body", Ease.Smooth, (0, Size(0.5f)), (0.12f, Size(1.2f)), (0.25f, Size(1)))
        .Fade((0, 1), (0.6f, 1), (0.9f, 0));

    /// <summary>Appears with a bang, stays long enough to be read, and disappears.</summary>
    public static readonly TrackClip Bang = new TrackClip(1.3f)
        .Scale("body", Ease.Smooth, (0, Size(2.2f)), (0.12f, Size(0.92f)), (0.2f, Size(1.05f)), (0.28f, Size(1)),
            (1.1f, Size(1)), (1.3f, Size(0.8f)))
        .Fade((0, 0), (0.1f, 1), (1.1f, 1), (1.3f, 0));

    /// <summary>Comes in from the right border and leaves there.</summary>
    public static readonly TrackClip FromRight = new TrackClip(2.4f)
        .Position("body", Ease.Smooth, (0, new(420, 0, 0)), (0.22f, new(-12, 0, 0)), (0.32f, Vector3.Zero),
            (2.15f, Vector3.Zero), (2.4f, new(420, 0, 0)));

    /// <summary>A warning that flashes a few times.</summary>
    public static readonly TrackClip Flash = new TrackClip(1.5f)
        .Scale("body", Ease.Smooth, (0, Size(1.7f)), (0.15f, Size(1)))
        .Fade((0, 1), (0.3f, 1), (0.4f, 0.15f), (0.5f, 1), (0.8f, 1), (0.9f, 0.15f), (1, 1), (1.3f, 1), (1.5f, 0));

    /// <summary>Growth from its middle, and shrinks back into it.</summary>
    public static readonly TrackClip PopUp = new TrackClip(0.35f)
        .Scale("body", Ease.Smooth, (0, Size(0.4f)), (0.22f, Size(1.06f)), (0.35f, Size(1)))
        .Fade((0, 0), (0.12f, 1), (0.35f, 1));

    public static readonly TrackClip PopDown = new TrackClip(0.25f)
        .Scale("body", Ease.Smooth, (0, Size(1)), (0.08f, Size(1.05f)), (0.25f, Size(0.4f)))
        .Fade((0, 1), (0.08f, 1), (0.25f, 0));

    /// <summary>Pulses slowly for as long as it is shown.</summary>
    public static readonly TrackClip Breathe = new TrackClip(0.8f, loops: true)
        .Scale("body", Ease.Smooth, (0, Size(1)), (0.4f, Size(1.07f)), (0.8f, Size(1)));

    /// <summary>Adds an animation player with that clip as its default.</summary>
    public static AnimationPlayer On(Node node, TrackClip clip) => On(node, "clip", clip);

    private static TrackClip Fade(this TrackClip clip, params (float, float)[] opacity) =>
        clip.Field<Group>("body", static (group, value) => group.Opacity = value, Curve.Linear(opacity));

    private static Vector3 Size(float size) => new(size, size, 1);
}
