using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The garage's clips for installing a part: the part slides in, and the body rocks.</summary>
internal static class PartClips
{
    private static readonly Dictionary<string, Clip> clips = new()
    {
        // Sides and wheels are mirrored, so they shrink into place rather than slide in from one side.
        ["cust_side"] = new TrackClip(0.45f)
            .Scale("", Ease.Smooth, (0, new(1.9f, 1, 1)), (0.2f, new(0.94f, 1, 1)), (0.3f, new(1.03f, 1, 1)), (0.45f, Vector3.One)),
        ["cust_front"] = ComeFrom(new(0, 0.08f, 1.1f)),
        ["cust_back"] = ComeFrom(new(0, 0.08f, -1.1f)),
        ["cust_up"] = ComeFrom(new(0, 0.9f, 0)),

        ["car_shake"] = Nod(new(0, 0, 2.4f)),
        ["car_shake_front"] = Nod(new(-2.2f, 0, 0.5f)),
        ["car_shake_back"] = Nod(new(2.2f, 0, -0.5f)),
        ["car_shake_roof"] = Nod(new(0.9f, 0, 1.2f)),
        ["car_shake_window"] = Nod(new(1.3f, 0, -0.8f)),
    };

    public static Clip? Find(string name) => clips.GetValueOrDefault(name);

    /// <summary>Creates an animation player with all rocking clips of the body.</summary>
    public static AnimationPlayer MakeBodyPlayer()
    {
        var player = new AnimationPlayer();
        foreach (var (name, clip) in clips)
            if (name.StartsWith("car_shake")) player.Add(name, clip);
        return player;
    }

    private static TrackClip ComeFrom(Vector3 away) => new TrackClip(0.45f)
        .Position("", Ease.Smooth, (0, away), (0.2f, Vector3.Zero), (0.28f, away * 0.06f), (0.36f, Vector3.Zero));

    private static TrackClip Nod(Vector3 angle) => new TrackClip(0.7f).Turn("", Ease.Smooth,
        (0, Vector3.Zero), (0.08f, angle), (0.22f, angle * -0.6f), (0.38f, angle * 0.32f), (0.55f, angle * -0.12f), (0.7f, Vector3.Zero));
}
