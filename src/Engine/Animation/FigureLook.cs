using System.Numerics;

namespace Sorvik.Engine;

/// <summary>What can be shown and hidden by itself. Hiding one shows the wound under it.</summary>
public enum FigurePart { Head, Torso, Legs, Helmet, Shield }

/// <summary>What one zombie wears and in which colours: the same for the same random numbers.</summary>
public sealed class FigureLook
{
    /// <summary>A part with its own tint for clothes or hair.</summary>
    public readonly record struct Piece(FigurePart Part, string Mesh, Vector3 Dress);

    // Gamma colours. All lean towards the dust of the road: a crowd in clean colours looks like toys.
    private static readonly Vector3 dust = Hex(0x7D6A54);
    private static readonly Vector3[] skins = Colors(0.18f, 0x8F9679, 0x8C9488, 0xA08F7A, 0x8E8778, 0x869188, 0xA0A08C);
    private static readonly Vector3[] tops = Colors(0.22f, 0x9A3E2C, 0x35627A, 0xB89C70, 0x4F6A38, 0xC27F2C, 0x6C3038, 0x82868C, 0x2F4250, 0xC8BFA8);
    private static readonly Vector3[] trousers = Colors(0.25f, 0x3A5070, 0x5C4C3A, 0x34373E, 0x6B6148, 0x47523F, 0x4E5A68);
    private static readonly Vector3[] hairs = Colors(0.15f, 0x2C2420, 0x5A4028, 0x8C7450, 0x3C3A3C, 0x8A8880, 0x6E3A22);

    private static readonly Vector3[] white = [Vector3.One];
    private static readonly Vector3[] pale = Colors(0.08f, 0xB4BCBE, 0xB8B8AC), burnt = Colors(0.10f, 0xA8685A, 0x9C7060);

    private static Vector3[] SkinsOf(FigureKind kind) => kind switch
    {
        FigureKind.Grabber => pale,
        FigureKind.Striker => burnt,
        _ => skins,
    };

    public required FigureKind Kind { get; init; }
    public required Piece[] Pieces { get; init; }
    public Vector3 Skin { get; init; }

    /// <summary>Height against others of the kind.</summary>
    public float Size { get; init; } = 1;

    public static FigureLook Random(FigureKind kind, Rng rng)
    {
        var pieces = new List<Piece>
        {
            Pick(kind, FigurePart.Head, rng, hairs), Pick(kind, FigurePart.Torso, rng, kind == FigureKind.Striker ? white : tops), Pick(kind, FigurePart.Legs, rng, trousers),
        };
        if (kind == FigureKind.Crusher) pieces.AddRange([Pick(kind, FigurePart.Helmet, rng, white), Pick(kind, FigurePart.Shield, rng, white)]);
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
