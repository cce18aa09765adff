using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Content;

/// <summary>A vertex of a finished mesh, which each asset converts to its renderer's format.</summary>
public readonly record struct Corner(Vector3 Position, Vector3 Normal, int Material, float Edge)
{
    /// <summary>Coordinates of a tiling texture in metres, seen along the axis that the surface faces most.</summary>
    public Vector2 BoxUv
    {
        get
        {
            var n = Vector3.Abs(Normal);
            if (n.Y >= n.X && n.Y >= n.Z) return new Vector2(Position.X, Position.Z);
            return n.X >= n.Z ? new Vector2(Position.Z, -Position.Y) : new Vector2(Position.X, -Position.Y);
        }
    }
}

/// <summary>Computes a solid's normals and welds the vertices that its triangles share.</summary>
public static class Corners
{
    /// <summary>Points closer than this are welded.</summary>
    private const float Weld = 0.0005f;

    /// <summary>
    /// Faces that meet at less than <paramref name="smoothDegrees"/> are shaded smoothly.
    /// Normals are weighted by area, so that a one-strip bevel shades like a rounded edge and flat faces stay flat.
    /// </summary>
    public static (Corner[] Corners, uint[] Indices) Make(Solid solid, float smoothDegrees = 42)
    {
        float limit = MathF.Cos(smoothDegrees * MathF.PI / 180);
        var faces = CollectionsMarshal.AsSpan(solid.Faces);
        var meeting = new Dictionary<(int, int, int), List<int>>();
        for (int i = 0; i < faces.Length; i++)
        {
            Meet(faces[i].A, i);
            Meet(faces[i].B, i);
            Meet(faces[i].C, i);
        }
        var corners = new List<Corner>();
        var known = new Dictionary<Corner, uint>();
        var indices = new uint[faces.Length * 3];
        int at = 0;
        foreach (var face in solid.Faces)
        {
            var own = Vector3.Normalize(face.Area);
            foreach (var point in (ReadOnlySpan<Vector3>)[face.A, face.B, face.C])
            {
                var sum = Vector3.Zero;
                foreach (int other in meeting[Key(point)])
                {
                    var area = faces[other].Area;
                    if (Vector3.Dot(Vector3.Normalize(area), own) >= limit) sum += area;
                }
                var normal = Vector3.Normalize(sum);
                // Rounded, so that nearly equal vertices compare as equal.
                normal = new Vector3(MathF.Round(normal.X * 250), MathF.Round(normal.Y * 250), MathF.Round(normal.Z * 250)) / 250;
                var corner = new Corner(point, normal, face.Material, face.Edge);
                if (!known.TryGetValue(corner, out uint index))
                {
                    known[corner] = index = (uint)corners.Count;
                    corners.Add(corner);
                }
                indices[at++] = index;
            }
        }
        return ([.. corners], indices);

        void Meet(Vector3 point, int face)
        {
            ref var list = ref CollectionsMarshal.GetValueRefOrAddDefault(meeting, Key(point), out _);
            (list ??= []).Add(face);
        }
    }

    private static (int, int, int) Key(Vector3 p) =>
        ((int)MathF.Round(p.X / Weld), (int)MathF.Round(p.Y / Weld), (int)MathF.Round(p.Z / Weld));
}
