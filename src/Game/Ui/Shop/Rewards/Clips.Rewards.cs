using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The animations of bursting crates and dealt cards.
public static partial class Clips
{
    /// <summary>Rays turn slowly behind a prize.</summary>
    public static readonly TrackClip Wheel = new TrackClip(40, loops: true).Turn("body", Ease.Linear, (0, Roll(0)), (40, Roll(-360)));

    /// <summary>A crate drops in, rattles ever harder and bursts just before the first card is due.</summary>
    public static readonly TrackClip CrateBursts = new TrackClip(1.15f)
        .Position("body", Ease.Smooth, (0, new(0, 90, 0)), (0.16f, new(0, -8, 0)), (0.26f, new(0, 10, 0)), (0.34f, Vector3.Zero))
        .Turn("body", Ease.Smooth, (0.36f, Roll(0)), (0.46f, Roll(4)), (0.56f, Roll(-5)), (0.64f, Roll(7)),
            (0.71f, Roll(-9)), (0.78f, Roll(11)),
            (0.84f, Roll(-12)), (0.9f, Roll(0)))
        .Scale("body", Ease.Smooth, (0, Size(1)), (0.16f, new(1.15f, 0.82f, 1)), (0.3f, Size(1)), (0.82f, Size(1.08f)),
            (0.94f, new(1.2f, 0.8f, 1)), (1.15f, Size(1.7f)))
        .Fade((0, 0), (0.1f, 1), (0.98f, 1), (1.15f, 0))
        .Call<AnimEvents>(0.94f, "", static events => events.PlaySound(SoundManager.eSoundClip2D.GUI_Results_Crate_01))
        .Call<Halo>(0.96f, "flash", static flash => flash.Play())
        .Scatter(0.96f);

    /// <summary>A card springs up at its place.</summary>
    public static readonly TrackClip Dealt = new TrackClip(0.36f)
        .Scale("body", Ease.Smooth, (0, Size(0.3f)), (0.14f, Size(1.1f)), (0.26f, Size(0.97f)), (0.36f, Size(1)))
        .Turn("body", Ease.Smooth, (0, Roll(-12)), (0.16f, Roll(3)), (0.3f, Roll(0)))
        .Fade((0, 0), (0.08f, 1));

    /// <summary>A rare card grows slowly, flips twice and lands hard.</summary>
    public static readonly TrackClip DealtWithPomp = new TrackClip(1)
        .Scale("body", Ease.Smooth, (0, Size(0.2f)), (0.14f, new(0.05f, 0.6f, 1)), (0.28f, Size(0.9f)),
            (0.42f, new(0.05f, 1.15f, 1)), (0.62f, Size(1.35f)),
            (0.8f, Size(0.95f)), (1, Size(1)))
        .Fade((0, 0), (0.1f, 1));

    /// <summary>Behind a card: rays flare up and go.</summary>
    public static readonly TrackClip Glint = new TrackClip(0.7f)
        .Scale("body", Ease.Smooth, (0, Size(0.5f)), (0.7f, Size(1.1f)))
        .Fade((0, 0), (0.15f, 1), (0.7f, 0))
        .Scatter(0.1f);

    /// <summary>Behind a card: rays fade in and stay.</summary>
    public static readonly TrackClip Shine = new TrackClip(0.5f)
        .Scale("body", Ease.Smooth, (0, Size(0.5f)), (0.5f, Size(1)))
        .Fade((0, 0), (0.3f, 1))
        .Scatter(0.1f);

    /// <summary>Behind a rare card: large rays, with sparks as the card flips and again when it lands.</summary>
    public static readonly TrackClip Blaze = new TrackClip(1.2f)
        .Scale("body", Ease.Smooth, (0, Size(0.5f)), (0.62f, Size(1.6f)), (1.2f, Size(1.35f)))
        .Fade((0, 0), (0.4f, 1))
        .Scatter(0.2f)
        .Scatter(1);

    /// <summary>A whole popup grows out of the middle.</summary>
    public static readonly TrackClip Swell = new TrackClip(0.45f)
        .Scale("body", Ease.Smooth, (0, Size(0.5f)), (0.22f, Size(1.07f)), (0.34f, Size(0.98f)), (0.45f, Size(1)))
        .Fade((0, 0), (0.15f, 1));

    /// <summary>Shrinks into place like a rubber stamp, and stays.</summary>
    public static readonly TrackClip Stamp = new TrackClip(0.28f)
        .Scale("body", Ease.Smooth, (0, Size(2.2f)), (0.12f, Size(0.92f)), (0.2f, Size(1.05f)), (0.28f, Size(1)))
        .Fade((0, 0), (0.1f, 1));

    /// <summary>The reward flies up towards the top bar and fades.</summary>
    public static readonly TrackClip Collected = new TrackClip(0.3f)
        .Position("body", Ease.Smooth, (0, Vector3.Zero), (0.08f, new(0, -14, 0)), (0.3f, new(0, 200, 0)))
        .Fade((0.1f, 1), (0.3f, 0));

    /// <summary>Adds an animation player that plays the clip whenever the node is activated.</summary>
    public static AnimationPlayer WhenShown(Node node, string name, TrackClip clip) =>
        node.Get<AnimationPlayer>() ?? node.Add(new AnimationPlayer { PlaysOnEnable = true }.Add(name, clip));

    /// <summary>Adds an animation player with that clip, which the caller starts.</summary>
    public static AnimationPlayer On(Node node, string name, TrackClip clip) =>
        node.Get<AnimationPlayer>() ?? node.Add(new AnimationPlayer().Add(name, clip));

    private static TrackClip Scatter(this TrackClip clip, float time) => clip.Call<Burst>(time, "sparks", static sparks => sparks.Play());

    private static Vector3 Roll(float degrees) => new(0, 0, degrees);
}
