using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Content.PathClip;

namespace Sorvik.Content;

/// <summary>
/// Slow camera moves around the player's vehicle, shown during monologues.
/// They are requested by index, so they must be the rig's first clips.
/// </summary>
internal static class MonologueClips
{
    private const float Length = 6;

    private static Vector3 Car => GameLogic.Instance?.vehicle.OrNull()?.Node.Position ?? Vector3.Zero;

    public static void AddToCamera(AnimationPlayer rig) => rig
        .Add("monologue_front", Circle(from: (-35, 8, 0.9f), to: (10, 6.5f, 1.3f)))
        .Add("monologue_side", Circle(from: (-60, 5.5f, 1.2f), to: (-115, 5.5f, 1.5f)))
        .Add("monologue_crane", Circle(from: (150, 7, 1), to: (180, 12, 6)));

    private static PathClip Circle((float Degrees, float Away, float Height) from, (float Degrees, float Away, float Height) to) =>
        Shot(Length, time =>
        {
            float share = Glide(time, 0, Length);
            var eye = Around(Car, float.Lerp(from.Degrees, to.Degrees, share), float.Lerp(from.Away, to.Away, share),
                float.Lerp(from.Height, to.Height, share));
            return (eye, Car + new Vector3(0, 0.9f, 0));
        });
}
