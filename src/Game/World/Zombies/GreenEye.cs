using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Lets a zombie's eyes fade as the vehicle comes near: in the headlights they no longer glow.</summary>
public sealed class GreenEye : Component, IStep
{
    private static readonly ValueName color = "_Color";

    /// <summary>Farther away they grow with the distance.</summary>
    private const float FullSize = 30;

    /// <summary>Where they are brightest and faintest, and how bright that is.</summary>
    public float maxDistance = 50, minDistance = 15;
    public float maxAlpha = 1, minAlpha;

    public Drawable[] eyeRenderers = [];

    /// <summary>Of each eye, before it fades; none for one whose material has no colour.</summary>
    private Color?[] colors = [];

    protected override void OnFirstFrame() => colors = Array.ConvertAll(eyeRenderers,
        static Color? (eye) => eye.Material is { } material && material.Has(color) ? material.GetColor(color) : null);

    /// <summary>On a zombie that is handed out again they would otherwise stay as faint as they were beside the vehicle.</summary>
    protected override void OnEnabled() => Show(maxAlpha);

    public void Step()
    {
        if (GameLogic.Instance?.vehicle is not { } vehicle) return;
        if (Camera.Main is { } camera) StayVisible(camera.Node.Position);
        float square = Vector3.DistanceSquared(Node.Position, vehicle.Node.Position);
        if (square > maxDistance * maxDistance) return;
        float near = Math.Clamp((MathF.Sqrt(square) - minDistance) / (maxDistance - minDistance), 0, 1);
        Show(float.Lerp(minAlpha, maxAlpha, near));
    }

    /// <summary>Smaller than a pixel they would flicker; and the head that they belong to is drawn higher from afar.</summary>
    private void StayVisible(Vector3 camera)
    {
        Node.LocalScale = new Vector3(MathF.Max(1, Vector3.Distance(Node.Position, camera) / FullSize))
            / (Node.Parent?.Scale ?? Vector3.One);
        if (Node.Parent?.Get<Figure>() is not { } figure) return;
        foreach (var eyes in eyeRenderers) eyes.Node.Position = figure.AsSeenFrom(camera, Node.Position);
    }

    private void Show(float alpha)
    {
        for (int i = 0; i < colors.Length; i++)
            if (colors[i] is { } full) eyeRenderers[i].OwnMaterial.Set(color, full.WithAlpha(alpha));
    }
}
