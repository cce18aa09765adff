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

    /// <summary>Each eye's color before fading; null where the material has no color.</summary>
    private Color?[] colors = [];

    protected override void OnFirstFrame() => colors = Array.ConvertAll(eyeRenderers,
        static Color? (eye) => eye.Material is { } material && material.Has(color) ? material.GetColor(color) : null);

    /// <summary>Resets the fade, or a reused zombie's eyes would stay as faint as they were beside the vehicle.</summary>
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

    /// <summary>
    /// Enlarges the eyes with distance so that they don't flicker, and follows the head, which is drawn higher from afar.
    /// </summary>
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
