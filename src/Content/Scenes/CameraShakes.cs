using System.Numerics;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The shakes of the run's camera, in the order of their kinds.</summary>
internal static class CameraShakes
{
    private static readonly Vector3 all = Vector3.One;

    public static List<ShakeParameters> All() =>
    [
        // Explosion: a blow that goes through everything and rumbles on
        Make((0.1f, 0.55f), (6, 11), new(0.5f, 0.6f, 0.2f), new(2.2f, 1.2f, 2.6f), 0.03f, 0.9f),
        // TargetLand: down into the springs
        Make((0.1f, 0.6f), (5, 8), new(0.1f, 0.8f, 0), new(2.6f, 0.3f, 0.8f), 0.02f, 0.45f),
        // TargetHit
        Make((0.06f, 0.5f), (8, 13), new(0.4f, 0.3f, 0.3f), new(1.6f, 1.1f, 2.4f), 0.015f, 0.4f),
        // CarPass: one begins in every frame of the pass
        Make((0, 0.05f), (7, 10), new(0.3f, 0.3f, 0), all, 0.05f, 0.25f),
        // BeastModeStart
        Make((0.1f, 0.4f), (6, 9), new(0.4f, 0.4f, 0.4f), new(1, 1, 2), 0.05f, 0.6f),
        // TurretRifleFire: up and back
        Make((0.05f, 0.22f), (9, 12), new(0.05f, 0.1f, 0.5f), new(2.2f, 0.6f, 0.8f), 0.01f, 0.16f),
        // BeastModeLoop: the engine tears at the whole car
        Make((0.05f, 0.12f), (9, 14), new(0.5f, 0.5f, 0.2f), new(0.9f, 0.7f, 1.6f), 0.5f, 0.5f),
        // CrusherLanded
        Make((0.1f, 0.45f), (5, 7), new(0.2f, 0.8f, 0), new(2, 0.5f, 1), 0.02f, 0.5f),
    ];

    private static ShakeParameters Make(
        (float Weak, float Strong) magnitude, (float Slow, float Fast) roughness,
        Vector3 place, Vector3 turn, float fadeIn, float fadeOut) =>
        new()
        {
            minMagnitude = magnitude.Weak,
            maxMagnitude = magnitude.Strong,
            minRoughness = roughness.Slow,
            maxRoughness = roughness.Fast,
            positionInfluence = place,
            rotationInfluence = turn,
            fadeInDuration = fadeIn,
            fadeOutDuration = fadeOut,
        };
}
