/*
 * Puts fire and smoke on a car at three places and returns a node for each, so that the caller can
 * choose which to show. The two particle styles are shared by all fires, while each call makes its
 * own nodes and particle systems.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The fire on a burning car. It has three possible positions, of which one is shown.</summary>
internal static class Flames
{
    /// <summary>
    /// Opacity starts and ends at 0, so that flames neither pop up nor vanish at once.
    /// </summary>
    private static readonly ParticleStyle fire = new()
    {
        Loops = true,
        Rate = 24,
        Shape = ParticleShape.Box,
        Box = new Vector3(0.7f, 0.1f, 1.1f),
        Speed = (1.2f, 2.6f),
        Gravity = -2.5f,
        Life = (0.4f, 0.9f),
        Size = (1, 2.1f),
        SizeOverLife = Curve.Linear((0, 0.6f), (0.3f, 1), (1, 0.3f)),
        OpacityOverLife = Curve.Linear((0, 0), (0.12f, 1), (0.6f, 0.8f), (1, 0)),
        ColorA = Color.Rgb(0xffa030) * 1.2f,
        ColorB = Color.Rgb(0xff6a14) * 1.2f,
        EndTint = Color.Rgb(0xb04018),
        Spin = (-90, 90),
        Sheet = (Puffs.Cells, Puffs.Cells),
        Additive = 0.25f,
    };

    /// <summary>
    /// Smoke lives longer than fire and keeps growing, from 0.4 to 1.8 times its size, while it
    /// fades.
    /// </summary>
    private static readonly ParticleStyle smoke = new()
    {
        Loops = true,
        Rate = 7,
        Shape = ParticleShape.Box,
        Box = new Vector3(0.5f, 0.1f, 0.5f),
        Speed = (1.5f, 2.5f),
        Gravity = -1.6f,
        Life = (1.6f, 2.8f),
        Size = (1.4f, 2.6f),
        SizeOverLife = Curve.Linear((0, 0.4f), (1, 1.8f)),
        OpacityOverLife = Curve.Linear((0, 0), (0.2f, 0.55f), (1, 0)),
        ColorA = Color.Rgb(0x241e1b),
        ColorB = Color.Rgb(0x4a4038),
        Sheet = (Puffs.Cells, Puffs.Cells),
        Lit = 0.6f,
    };

    /// <summary>
    /// Nodes are made only while the result is enumerated. For a size of (2, 1.5, 4) they lie at z
    /// = 1.28, 0 and -1.2; the middle one is higher, at 1.35 instead of 0.93.
    /// </summary>
    public static IEnumerable<Node> AddThree(Node car, Vector3 size)
    {
        foreach (float z in (float[])[0.32f, 0, -0.3f]) yield return Add(car, new Vector3(0, size.Y * (z == 0 ? 0.9f : 0.62f), size.Z * z));
    }

    /// <summary>
    /// Smoke hangs under the fire's node, so the returned node carries both.
    /// </summary>
    private static Node Add(Node car, Vector3 place)
    {
        var node = new Node("Fire", car) { LocalPosition = place, LocalEuler = new Vector3(-90, 0, 0) };
        var flames = node.Add(new ParticleSystem(fire, EffectLayers.Clouds) { PlaysAtStart = true });
        new Node("Smoke", node).Add(new ParticleSystem(smoke, EffectLayers.Clouds) { PlaysAtStart = true });
        return flames.Node;
    }
}
