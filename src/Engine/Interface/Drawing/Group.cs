using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// Fades all descendants together and clips them to a box, for popups that fade in and for lists.
/// Clipped parts can't be tapped either. Groups may be nested.
/// </summary>
public sealed class Group : Component
{
    private static int running;

    /// <summary>Multiplies the opacity of all that lies below.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>The size of the clipping box around the object, or null for no clipping. The box can't be rotated.</summary>
    public Vector2? Window { get; set; }

    protected override void OnEnabled() => running++;
    protected override void OnDisabled() => running--;

    /// <summary>The combined effect of all groups above an object: its opacity, and its clipping box as left, bottom, right, top.</summary>
    internal static (float Opacity, Vector4 Window) Above(Node node)
    {
        float opacity = 1;
        var window = new Vector4(float.NegativeInfinity, float.NegativeInfinity, float.PositiveInfinity, float.PositiveInfinity);
        if (running == 0) return (opacity, window);
        for (var above = node; above != null; above = above.Parent)
        {
            if (above.Get<Group>() is not { IsRunning: true } group) continue;
            opacity *= group.Opacity;
            if (group.Window is not { } size) continue;
            Vector3 center = above.Position, scale = Vector3.Abs(above.Scale);
            float halfWidth = size.X * scale.X / 2, halfHeight = size.Y * scale.Y / 2;
            window = new Vector4(
                Math.Max(window.X, center.X - halfWidth), Math.Max(window.Y, center.Y - halfHeight),
                Math.Min(window.Z, center.X + halfWidth), Math.Min(window.W, center.Y + halfHeight));
        }
        return (opacity, window);
    }
}
