using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The dark spot under a wreck or a container. It stays flat on the road however that tumbles, and fades when it flies high.
/// </summary>
public sealed class SoftShadow : Component, IFixedStep
{
    public enum ePriority { none = 0, low = 1, high = 2, realtime = 3 }

    private const float OverRoad = 0.1f, DarkestAt = 1.2f, FadePerMetre = 0.5f, Darkest = 0.5f;

    /// <summary>Below the followed object, in its middle.</summary>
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
        if (QualitySetting.HasBlobs) return;
        // Its owner switches the object on again with each use.
        meshRenderer?.Enabled = false;
        Node.SetActive(false);
    }

    public void SetStart() => Node.Place(center.Position with { Y = OverRoad }, Angles.ToRotation(0, par?.Euler.Y ?? 0, 0));

    public void FixedStep()
    {
        if (par != null) Refresh();
    }

    public void Refresh()
    {
        // The axis that lies flatter gives the heading: a car that stands on its nose has one too.
        var body = center.Parent ?? center;
        Vector3 forward = body.Forward with { Y = 0 }, up = body.Up with { Y = 0 };
        var heading = Angles.Look(forward.LengthSquared() > up.LengthSquared() ? forward : up);
        var place = center.Position;
        Node.Place(place with { Y = OverRoad }, Quaternion.Slerp(Node.Rotation, heading, 0.5f));
        if (meshRenderer == null) return;
        float opacity = Math.Clamp(1 - FadePerMetre * MathF.Abs(place.Y - DarkestAt), 0, Darkest);
        // All spots share one material, which is as dark as they get.
        meshRenderer.Look = meshRenderer.Look with { Tint = Vector4.One with { W = opacity / Darkest } };
    }
}

/// <summary>A dark spot in a fixed scene; it goes where the sun's shadows reach far enough to take its place.</summary>
public sealed class CinematicSoftshadow : Component
{
    private const float FarEnough = 80;

    protected override void OnEnabled()
    {
        if (Quality.Level.SunShadows && MathF.Min(Quality.ShadowDistance, Quality.Level.ShadowReach) > FarEnough) Node.SetActive(false);
    }
}
