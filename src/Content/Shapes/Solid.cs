using System.Numerics;

namespace Sorvik.Content;

/// <summary>
/// A list of triangles with materials, from which vehicles, weapons and scenery are built.
/// Blocks, tubes, lathes and lofts add to it, using the current transform and material.
/// </summary>
public sealed class Solid
{
    /// <summary>Clockwise seen from outside. <c>Edge</c> is 1 on bevels, which wear bright, and 0 on flats.</summary>
    public readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, int Material, float Edge)
    {
        /// <summary>Along the normal, as long as twice the area.</summary>
        public Vector3 Area => Vector3.Cross(B - A, C - A);

        public Vector3 Normal => Area is var area && area.LengthSquared() > 1e-20f ? Vector3.Normalize(area) : Vector3.UnitY;
        public Vector3 Low => Vector3.Min(A, Vector3.Min(B, C));
        public Vector3 High => Vector3.Max(A, Vector3.Max(B, C));

        /// <summary>Thinner than a thirtieth of a millimetre: invisible, and without a reliable normal.</summary>
        public bool IsSliver
        {
            get
            {
                float longest = MathF.Max(Vector3.DistanceSquared(A, B),
                    MathF.Max(Vector3.DistanceSquared(B, C), Vector3.DistanceSquared(C, A)));
                return Area.LengthSquared() <= longest * 1e-9f;
            }
        }
    }

    private readonly Stack<Matrix4x4> places = new();
    private Matrix4x4 place = Matrix4x4.Identity;

    public readonly List<Face> Faces = [];

    /// <summary>The material of the faces added from now on.</summary>
    public int Material { get; set; }
    public float Edge { get; set; }

    /// <summary>1 is full detail; at 0.5 round things have half their sides and small bevels vanish.</summary>
    public float Detail { get; init; } = 1;

    /// <summary>Whether things that only show from near are worth their triangles.</summary>
    public bool IsFine => Detail > 0.6f;

    /// <summary>How many sides something round gets.</summary>
    public int Sides(int full) => Math.Max(3, (int)MathF.Round(full * Detail));

    /// <summary>Transforms everything added inside <paramref name="build"/>. A mirroring matrix also reverses the winding.</summary>
    public Solid At(Matrix4x4 matrix, Action<Solid> build)
    {
        places.Push(place);
        place = matrix * place;
        build(this);
        place = places.Pop();
        return this;
    }

    public Solid At(Vector3 position, Action<Solid> build) => At(Matrix4x4.CreateTranslation(position), build);

    /// <summary>
    /// A place for <see cref="At(Matrix4x4, Action{Solid})"/> whose z axis points along a direction, with y as near to another as possible.
    /// </summary>
    public static Matrix4x4 Facing(Vector3 place, Vector3 forward, Vector3? up = null)
    {
        var z = Vector3.Normalize(forward);
        var x = Vector3.Normalize(Vector3.Cross(up ?? (MathF.Abs(z.Y) > 0.95f ? Vector3.UnitZ : Vector3.UnitY), z));
        var y = Vector3.Cross(z, x);
        return new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, place.X, place.Y, place.Z, 1);
    }

    /// <summary>Adds the triangles of another solid, with the current transform.</summary>
    public Solid Add(Solid other, Matrix4x4? matrix = null)
    {
        var (material, edge) = (Material, Edge);
        At(matrix ?? Matrix4x4.Identity, _ =>
        {
            foreach (var face in other.Faces)
            {
                (Material, Edge) = (face.Material, face.Edge);
                Triangle(face.A, face.B, face.C);
            }
        });
        (Material, Edge) = (material, edge);
        return this;
    }

    /// <summary>Builds something twice: as it is, and mirrored to the other side.</summary>
    public Solid BothSides(Action<Solid> build)
    {
        build(this);
        return At(Matrix4x4.CreateScale(-1, 1, 1), build);
    }

    public void Triangle(Vector3 a, Vector3 b, Vector3 c)
    {
        if (place.GetDeterminant() < 0) (b, c) = (c, b);
        var face = new Face(Vector3.Transform(a, place), Vector3.Transform(b, place), Vector3.Transform(c, place), Material, Edge);
        if (!face.IsSliver) Faces.Add(face);
    }

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        // The shorter diagonal folds less.
        if (Vector3.DistanceSquared(a, c) <= Vector3.DistanceSquared(b, d))
        {
            Triangle(a, b, c);
            Triangle(a, c, d);
        }
        else
        {
            Triangle(a, b, d);
            Triangle(b, c, d);
        }
    }

    /// <summary>A quad with its own edge wear value.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float edge)
    {
        (edge, Edge) = (Edge, edge);
        Quad(a, b, c, d);
        Edge = edge;
    }

    /// <summary>A skin between two rings of equally many points; both run clockwise seen from the far end.</summary>
    public void Band(ReadOnlySpan<Vector3> from, ReadOnlySpan<Vector3> to, bool closed = true)
    {
        int count = closed ? from.Length : from.Length - 1;
        for (int i = 0; i < count; i++)
        {
            int next = (i + 1) % from.Length;
            Quad(from[i], from[next], to[next], to[i]);
        }
    }

    /// <summary>Closes a ring, mostly with a fan round its middle; the ring runs clockwise seen from outside.</summary>
    public void Lid(ReadOnlySpan<Vector3> ring)
    {
        if (ring.Length == 4)
        {
            Quad(ring[0], ring[1], ring[2], ring[3]);
            return;
        }
        var middle = Vector3.Zero;
        foreach (var point in ring) middle += point / ring.Length;
        for (int i = 0; i < ring.Length; i++) Triangle(middle, ring[i], ring[(i + 1) % ring.Length]);
    }
}
