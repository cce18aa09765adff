using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Content;

/// <summary>
/// A solid made of round cones and ellipsoids that blend into each other, as a signed distance field (negative inside).
/// Sockets, ribs and folds are made by subtracting pieces and distorting the field.
/// </summary>
public sealed class Sculpt
{
    /// <summary>One piece. The caller may use <c>Tag</c> for anything: a bone, a material.</summary>
    public readonly record struct Piece(
        Vector3 A, Vector3 B, float RadiusA, float RadiusB, Vector3 Radii, Quaternion Turn, float Blend, int Tag, bool Cut)
    {
        public float Distance(Vector3 p)
        {
            if (Radii == Vector3.Zero) return Cone(p);
            var local = Vector3.Transform(p - A, Quaternion.Conjugate(Turn));
            float k0 = (local / Radii).Length(), k1 = (local / (Radii * Radii)).Length();
            return k1 < 1e-9f ? -MathF.Min(Radii.X, MathF.Min(Radii.Y, Radii.Z)) : k0 * (k0 - 1) / k1;
        }

        private float Cone(Vector3 p)
        {
            var axis = B - A;
            float length = axis.LengthSquared();
            float t = length < 1e-12f ? 0 : Math.Clamp(Vector3.Dot(p - A, axis) / length, 0, 1);
            return Vector3.Distance(p, A + axis * t) - (RadiusA + (RadiusB - RadiusA) * t);
        }
    }

    /// <summary>
    /// Space is divided into cells, each caching the pieces near enough to affect it.
    /// Cells are filled on first use; if two threads do so at once, they get the same result.
    /// </summary>
    private const float CellSize = 0.04f;
    private const int Across = 96, High = 96, Deep = 48;
    private static readonly Vector3 corner = new(-Across * CellSize / 2, -0.4f, -Deep * CellSize / 2);

    private readonly List<Piece> pieces = [];
    private readonly Piece[]?[] cells = new Piece[]?[Across * High * Deep];

    public IReadOnlyList<Piece> Pieces => pieces;

    /// <summary>The blend radius of the pieces added from now on.</summary>
    public float Blend { get; set; } = 0.03f;

    /// <summary>The tag of the pieces added from now on.</summary>
    public int Tag { get; set; }

    public Sculpt Cone(Vector3 a, Vector3 b, float radiusA, float radiusB) =>
        Add(new Piece(a, b, radiusA, radiusB, default, default, Blend, Tag, false));

    public Sculpt Ball(Vector3 at, float radius) => Cone(at, at, radius, radius);

    public Sculpt Ellipsoid(Vector3 at, Vector3 radii, Quaternion? turn = null) =>
        Add(new Piece(at, at, 0, 0, radii, turn ?? Quaternion.Identity, Blend, Tag, false));

    public Sculpt CutEllipsoid(Vector3 at, Vector3 radii, Quaternion? turn = null) =>
        Add(new Piece(at, at, 0, 0, radii, turn ?? Quaternion.Identity, Blend, Tag, true));

    public Sculpt Add(Piece piece)
    {
        pieces.Add(piece);
        Array.Clear(cells);
        return this;
    }

    public float Distance(Vector3 p)
    {
        var cell = (p - corner) / CellSize;
        int x = (int)cell.X, y = (int)cell.Y, z = (int)cell.Z;
        if (cell.X < 0 || cell.Y < 0 || cell.Z < 0 || x >= Across || y >= High || z >= Deep)
            return Distance(CollectionsMarshal.AsSpan(pieces), p);
        return Distance(cells[x + Across * (y + High * z)] ??= Near(new Vector3(x, y, z)), p);
    }

    private static float Distance(ReadOnlySpan<Piece> pieces, Vector3 p)
    {
        float all = 10;
        foreach (ref readonly var piece in pieces)
        {
            float distance = piece.Distance(p);
            all = piece.Cut ? -SmoothMin(-all, distance, piece.Blend) : SmoothMin(all, distance, piece.Blend);
        }
        return all;
    }

    private Piece[] Near(Vector3 cell)
    {
        var middle = corner + (cell + new Vector3(0.5f)) * CellSize;
        const float reach = CellSize * 0.87f;
        float nearest = float.MaxValue;
        foreach (var piece in pieces)
            if (!piece.Cut) nearest = MathF.Min(nearest, piece.Distance(middle));
        return pieces.FindAll(piece => piece.Distance(middle) < (piece.Cut ? reach : nearest + 2 * reach) + piece.Blend + 0.01f).ToArray();
    }

    /// <summary>A smooth minimum of two distances.</summary>
    public static float SmoothMin(float a, float b, float blend)
    {
        if (blend <= 0) return MathF.Min(a, b);
        float m = MathF.Max(blend - MathF.Abs(a - b), 0) / blend;
        return MathF.Min(a, b) - m * m * blend * 0.25f;
    }
}
