using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Content;

/// <summary>An indexed triangle mesh, clockwise seen from outside: the form in which shape builders exchange geometry.</summary>
public sealed class Shape
{
    public readonly List<Vector3> Points = [];
    public readonly List<int> Triangles = [];

    public int TriangleCount => Triangles.Count / 3;

    public void Add(int a, int b, int c)
    {
        if (a == b || b == c || a == c) return;
        Triangles.Add(a);
        Triangles.Add(b);
        Triangles.Add(c);
    }

    /// <summary>Adds another shape, transformed by <paramref name="place"/>. A mirroring matrix also reverses the winding.</summary>
    public void Add(Shape other, Matrix4x4? place = null)
    {
        int first = Points.Count;
        var matrix = place ?? Matrix4x4.Identity;
        bool mirrored = matrix.GetDeterminant() < 0;
        foreach (var point in other.Points) Points.Add(Vector3.Transform(point, matrix));
        for (int i = 0; i < other.Triangles.Count; i += 3)
        {
            var (b, c) = mirrored ? (2, 1) : (1, 2);
            Add(first + other.Triangles[i], first + other.Triangles[i + b], first + other.Triangles[i + c]);
        }
    }

    /// <summary>The normal of each point: the mean of its triangles, large ones counting more.</summary>
    public Vector3[] Normals()
    {
        var normals = new Vector3[Points.Count];
        for (int i = 0; i < Triangles.Count; i += 3)
        {
            var normal = AreaNormal(i);
            for (int k = 0; k < 3; k++) normals[Triangles[i + k]] += normal;
        }
        for (int i = 0; i < normals.Length; i++)
            normals[i] = normals[i].LengthSquared() < 1e-20f ? Vector3.UnitY : Vector3.Normalize(normals[i]);
        return normals;
    }

    /// <summary>A vector along the normal of a triangle, as long as twice its area.</summary>
    public Vector3 AreaNormal(int triangleStart)
    {
        var a = Points[Triangles[triangleStart]];
        return Vector3.Cross(Points[Triangles[triangleStart + 1]] - a, Points[Triangles[triangleStart + 2]] - a);
    }

    /// <summary>Removes disconnected fragments with a smaller area than this, in square metres.</summary>
    public void RemoveFragments(float smallestArea)
    {
        var group = new int[Points.Count];
        for (int i = 0; i < group.Length; i++) group[i] = i;
        int Root(int i)
        {
            while (group[i] != i) i = group[i] = group[group[i]];
            return i;
        }
        for (int i = 0; i < Triangles.Count; i += 3)
        {
            group[Root(Triangles[i + 1])] = Root(Triangles[i]);
            group[Root(Triangles[i + 2])] = Root(Triangles[i]);
        }
        var area = new float[Points.Count];
        for (int i = 0; i < Triangles.Count; i += 3) area[Root(Triangles[i])] += AreaNormal(i).Length() / 2;
        var kept = new List<int>();
        for (int i = 0; i < Triangles.Count; i += 3)
            if (area[Root(Triangles[i])] >= smallestArea) kept.AddRange(CollectionsMarshal.AsSpan(Triangles).Slice(i, 3));
        Triangles.Clear();
        Triangles.AddRange(kept);
        RemoveUnusedPoints();
    }

    /// <summary>Forgets points that no triangle uses.</summary>
    public void RemoveUnusedPoints()
    {
        var place = new int[Points.Count];
        Array.Fill(place, -1);
        var points = new List<Vector3>();
        for (int i = 0; i < Triangles.Count; i++)
        {
            ref int at = ref place[Triangles[i]];
            if (at < 0)
            {
                at = points.Count;
                points.Add(Points[Triangles[i]]);
            }
            Triangles[i] = at;
        }
        Points.Clear();
        Points.AddRange(points);
    }
}
