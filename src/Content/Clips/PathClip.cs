using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Moves a whole object by a function of time. Unlike keys, a function can accelerate, circle and cut.</summary>
internal sealed class PathClip(float length, Func<float, (Vector3 Place, Quaternion Turn)> pose) : Clip(length, loops: false)
{
    /// <summary>For a camera: where it stands, and what it looks at.</summary>
    public static PathClip Shot(float length, Func<float, (Vector3 Eye, Vector3 Target)> view) => new(length, time =>
    {
        var (eye, target) = view(time);
        return (eye, Angles.Look(target - eye));
    });

    /// <summary>Eases from 0 to 1 between two times.</summary>
    public static float Glide(float time, float from, float to)
    {
        float share = Math.Clamp((time - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }

    /// <summary>A position on a circle around a point: 0 degrees is ahead on the road, 90 is to the right.</summary>
    public static Vector3 Around(Vector3 middle, float degrees, float away, float height) =>
        middle + Vector3.Transform(new Vector3(0, height, away), Angles.ToRotation(0, degrees, 0));

    protected override void Apply(AnimationPlayer player, float time, float share)
    {
        var (place, turn) = pose(time);
        player.Node.Place(Vector3.Lerp(player.Node.Position, place, share), Quaternion.Slerp(player.Node.Rotation, turn, share));
    }
}
