using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>How a surface blocks light in the bake.</summary>
public enum Shade
{
    Full,

    /// <summary>Lets half the light through, and is lit on both sides.</summary>
    Leaf,

    /// <summary>Too thin to cast a shadow.</summary>
    None,
}

/// <summary>
/// The scenery of a stretch while it is being built: each call adds a shape with the current <see cref="Place"/> and <see cref="Clad"/>.
/// The landscape builders fill it; afterwards it is lit and cut into slices.
/// </summary>
public sealed partial class Roadside
{
    public struct Corner
    {
        public Vector3 Position, Normal;
        public Vector2 Uv;
        public Clad Clad;

        /// <summary>Filled in when the light is baked.</summary>
        public float Open, Sun;
        public Vector3 Lamps;
    }

    public readonly record struct Triangle(int A, int B, int C, DetailLevel Level, Shade Shade);

    public readonly List<Corner> Corners = [];
    public readonly List<Triangle> Triangles = [];
    public readonly List<RoadSpot> Spots = [];

    public Clad Clad { get; set; }
    public DetailLevel Level { get; set; }
    public Shade Shade { get; set; }

    /// <summary>The transform applied to shapes as they are added.</summary>
    public Matrix4x4 Place { get; set; } = Matrix4x4.Identity;

    /// <summary>Adds things round another origin, turned by degrees to the right.</summary>
    public void At(Vector3 origin, float turn, Action build) =>
        At(Matrix4x4.CreateRotationY(turn * Angles.ToRadians) * Matrix4x4.CreateTranslation(origin), build);

    public void At(Matrix4x4 place, Action build)
    {
        var before = Place;
        Place = place * before;
        build();
        Place = before;
    }

    /// <summary>Builds on the right (1) or, mirrored, on the left side (-1) of the road: x runs outwards.</summary>
    public void OnSide(int side, Action build) => At(Matrix4x4.CreateScale(side, 1, 1), build);

    /// <summary>Adds shapes at another detail level.</summary>
    public void As(DetailLevel level, Action build)
    {
        var before = Level;
        Level = level;
        build();
        Level = before;
    }

    /// <summary>Marks a place where something moves or shines.</summary>
    public void Spot(RoadSpot.Kind what, Vector3 local, float size, uint rgb = 0) =>
        Spots.Add(new RoadSpot(what, Vector3.Transform(local, Place), size, Clad.Hex(rgb)));

    private int Add(Vector3 local, Vector3 normal, Vector2 uv, float tone = 1)
    {
        Corners.Add(new Corner
        {
            Position = Vector3.Transform(local, Place),
            Normal = Vector3.Normalize(Vector3.TransformNormal(normal, Place)),
            Uv = uv / Clad.Cover.Metres(),
            Clad = Clad * tone,
        });
        return Corners.Count - 1;
    }

    /// <summary>Adds a triangle, wound to face the way its vertices' normals point.</summary>
    private void Triple(int a, int b, int c)
    {
        var (pa, pb, pc) = (Corners[a].Position, Corners[b].Position, Corners[c].Position);
        var area = Vector3.Cross(pb - pa, pc - pa);
        if (area.LengthSquared() < 1e-12f) return;
        if (Vector3.Dot(area, Corners[a].Normal + Corners[b].Normal + Corners[c].Normal) < 0) (b, c) = (c, b);
        Triangles.Add(new Triangle(a, b, c, Level, Shade));
    }

    private void Quad(int a, int b, int c, int d)
    {
        Triple(a, b, c);
        Triple(a, c, d);
    }

    /// <summary>Texture coordinates in metres, seen along the axis that the surface faces most.</summary>
    private static Vector2 BoxUv(Vector3 place, Vector3 normal)
    {
        var n = Vector3.Abs(normal);
        if (n.Y >= n.X && n.Y >= n.Z) return new Vector2(place.X, place.Z);
        return new Vector2(n.X >= n.Z ? place.Z : place.X, -place.Y);
    }
}
