using System.Numerics;

namespace Sorvik.Content;

/// <summary>
/// A list of triangles that know what they are made of: what vehicles, weapons and scenery are built from. Blocks, tubes, lathes and lofts
/// all add to it, at the place and of the material that are set at that moment.
/// </summary>
public sealed class Solid
{
    /// <summary>Clockwise seen from outside. <c>Edge</c> is 1 on bevels, which wear bright, and 0 on flats.</summary>
    public readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, int Material, float Edge)
    {
        /// <summary>Along the normal, as long as twice the area.</summary>
        public Vector3 Area => Vector3.Cross(B - A, C - A);
    }

    private readonly Stack<Matrix4x4> places = new();
    private Matrix4x4 place = Matrix4x4.Identity;

    public readonly List<Face> Faces = [];

    /// <summary>Given to the faces that follow.</summary>
    public int Material { get; set; }
    public float Edge { get; set; }

    /// <summary>1 is full detail; at 0.5 round things have half their sides and small bevels vanish. Makers of levels of detail set it.</summary>
    public float Detail { get; init; } = 1;

    /// <summary>How many sides something round gets.</summary>
    public int Sides(int full) => Math.Max(3, (int)MathF.Round(full * Detail));

    /// <summary>What is added inside <paramref name="build"/> is moved by a matrix. A mirroring one turns the triangles round.</summary>
    public Solid At(Matrix4x4 matrix, Action<Solid> build)
    {
        places.Push(place);
        place = matrix * place;
        build(this);
        place = places.Pop();
        return this;
    }

    public Solid At(Vector3 position, Action<Solid> build) => At(Matrix4x4.CreateTranslation(position), build);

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
        if (face.Area.LengthSquared() > 1e-16f) Faces.Add(face);
    }

    public void Square(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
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

    /// <summary>A skin between two rings of equally many points; both run clockwise seen from the far end.</summary>
    public void Band(ReadOnlySpan<Vector3> from, ReadOnlySpan<Vector3> to, bool closed = true)
    {
        int count = closed ? from.Length : from.Length - 1;
        for (int i = 0; i < count; i++)
        {
            int next = (i + 1) % from.Length;
            Square(from[i], from[next], to[next], to[i]);
        }
    }

    /// <summary>Closes a ring with a fan round its middle; the ring runs clockwise seen from outside.</summary>
    public void Lid(ReadOnlySpan<Vector3> ring)
    {
        var middle = Vector3.Zero;
        foreach (var point in ring) middle += point / ring.Length;
        for (int i = 0; i < ring.Length; i++) Triangle(middle, ring[i], ring[(i + 1) % ring.Length]);
    }
}
