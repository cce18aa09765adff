using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Lets a zombie's eyes fade as the vehicle comes near: in the headlights they no longer glow.</summary>
public sealed class GreenEye : Component, IStep
{
    /// <summary>Beyond this distance the eyes are enlarged.</summary>
    private const float FullSize = 30;

    /// <summary>The distances at which the eyes are brightest and faintest.</summary>
    public float maxDistance = 50, minDistance = 15;
    public float maxAlpha = 1, minAlpha;

    public MeshRenderer[] eyeRenderers = [];

    /// <summary>The point between the eyes, relative to the head's joint; scaling is centred there.</summary>
    public Vector3 middle;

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
        Node.LocalScale = Vector3.One / (Node.Parent?.Scale ?? Vector3.One);
        var place = Node.ToWorld(middle);
        if (Node.Parent?.Get<Figure>() is { } figure) place = figure.AsSeenFrom(camera, place);
        foreach (var eyes in eyeRenderers)
        {
            eyes.Node.Position = place;
            eyes.Node.LocalScale = new Vector3(MathF.Max(1, Vector3.Distance(place, camera) / FullSize));
        }
    }

    private void Show(float alpha)
    {
        foreach (var eyes in eyeRenderers) eyes.Look = eyes.Look with { Tint = Vector4.One with { W = alpha } };
    }
}
