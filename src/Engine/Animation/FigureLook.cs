using System.Numerics;

namespace Sorvik.Engine;

/// <summary>The parts of a figure that can be hidden separately. Hiding one reveals the wound under it.</summary>
public enum FigurePart { Head, Torso, Legs, Helmet, Shield }

/// <summary>What one zombie wears and in which colours: the same for the same random numbers.</summary>
public sealed class FigureLook
{
    /// <summary>A part with its own tint for clothes or hair.</summary>
    public readonly record struct Piece(FigurePart Part, string Mesh, Vector3 Dress);

    // Gamma-space colours, all tinted slightly towards the road's dust:
    // clean colours look like toys, but very dusty ones vanish against the road.
    private static readonly Vector3 dust = Hex(0x7D6A54);
    private static readonly Vector3[] skins = Colors(0.08f, 0x88A868, 0x7CA078, 0xA0AC70, 0x789460, 0x80A48C, 0x98B07C);
    private static readonly Vector3[] tops =
        Colors(0.12f, 0xA02C20, 0x205C94, 0x1C7068, 0x386428, 0xD89420, 0x642050, 0x24242C, 0x1C3458, 0xD8D0B8);
    private static readonly Vector3[] trousers = Colors(0.10f, 0x243C64, 0x3C2C20, 0x1E2026, 0x40381F, 0x26341F, 0x2C3848);
    private static readonly Vector3[] hairs = Colors(0.15f, 0x2C2420, 0x5A4028, 0x8C7450, 0x3C3A3C, 0x8A8880, 0x6E3A22);

    private static readonly Vector3[] white = [Vector3.One];
    private static readonly Vector3[] bruised = Colors(0, 0x6E649C, 0x64689C), burnt = Colors(0.05f, 0x9C3C2C, 0x8C4030);

    private static Vector3[] SkinsOf(FigureKind kind) => kind switch
    {
        FigureKind.Grabber => bruised,
        FigureKind.Striker => burnt,
        _ => skins,
    };

    public required FigureKind Kind { get; init; }
    public required Piece[] Pieces { get; init; }
    public Vector3 Skin { get; init; }

    /// <summary>A scale factor relative to the kind's normal size.</summary>
    public float Size { get; init; } = 1;

    public static FigureLook Random(FigureKind kind, Rng rng)
    {
        var pieces = new List<Piece>
        {
            Pick(kind, FigurePart.Head, rng, hairs), Pick(kind, FigurePart.Torso, rng, kind == FigureKind.Striker ? white : tops),
            Pick(kind, FigurePart.Legs, rng, trousers),
        };
        if (kind == FigureKind.Crusher)
            pieces.AddRange([Pick(kind, FigurePart.Helmet, rng, white), Pick(kind, FigurePart.Shield, rng, white)]);
        return new FigureLook
        {
            Kind = kind,
            Pieces = [.. pieces],
            Skin = rng.Pick(SkinsOf(kind)) * rng.Range(0.92f, 1.08f),
            Size = kind == FigureKind.Normal ? rng.Range(0.93f, 1.08f) : 1,
        };
    }

    private static Piece Pick(FigureKind kind, FigurePart part, Rng rng, Vector3[] colors) =>
        new(part, rng.Pick(FigureMeshes.Names(kind, part)), rng.Pick(colors));

    private static Vector3[] Colors(float dusty, params int[] hex) => Array.ConvertAll(hex, color => Vector3.Lerp(Hex(color), dust, dusty));

    private static Vector3 Hex(int rgb) => new Vector3(rgb >> 16, rgb >> 8 & 255, rgb & 255) / 255;
}
