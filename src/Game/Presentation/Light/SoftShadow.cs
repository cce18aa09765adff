using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The blob shadow of a wreck or container. It stays flat on the road while the object tumbles, and fades as the object rises.
/// </summary>
public sealed class SoftShadow : Component, IFixedStep
{
    public enum ePriority { none = 0, low = 1, high = 2, realtime = 3 }

    private const float OverRoad = 0.1f, DarkestAt = 1.2f, FadePerMetre = 0.5f, Darkest = 0.5f;

    /// <summary>A child of the followed object that marks its centre.</summary>
    public required Node center { get; init; }

    private Node? par;
    private MeshRenderer? meshRenderer;

    public ePriority priority => meshRenderer == null ? ePriority.high : meshRenderer.IsSeen ? ePriority.realtime : ePriority.none;

    public static Node? GetCameraTransform() => Camera.Main?.Node;

    public void Init(Body rigb) => par = rigb.Node;

    protected override void OnFirstFrame()
    {
        Node.Position = center.Position with { Y = OverRoad };
        meshRenderer = Node.Get<MeshRenderer>();
    }

    public void SetStart() => Node.Place(center.Position with { Y = OverRoad }, Angles.ToRotation(0, par?.Euler.Y ?? 0, 0));

    public void FixedStep()
    {
        if (par != null) Refresh();
    }

    public void Refresh()
    {
        // The heading follows whichever of forward and up lies flatter, so that a car standing on its nose has one too.
        var body = center.Parent ?? center;
        Vector3 forward = body.Forward with { Y = 0 }, up = body.Up with { Y = 0 };
        var heading = Angles.Look(forward.LengthSquared() > up.LengthSquared() ? forward : up);
        var place = center.Position;
        Node.Place(place with { Y = OverRoad }, Quaternion.Slerp(Node.Rotation, heading, 0.5f));
        if (meshRenderer == null) return;
        float opacity = Math.Clamp(1 - FadePerMetre * MathF.Abs(place.Y - DarkestAt), 0, Darkest);
        // All blobs share one material at the darkest value; the tint scales it down.
        meshRenderer.Look = meshRenderer.Look with { Tint = Vector4.One with { W = opacity / Darkest } };
    }
}
