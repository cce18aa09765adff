using System.Numerics;

namespace Sorvik.Content;

/// <summary>
/// A software rasteriser that finds which face shows at each pixel, and where on it. All pictures painted from shapes at build time use it.
/// </summary>
public sealed class FaceView
{
    /// <summary>A face index, or -1, and the barycentric weights of its second and third corner.</summary>
    public readonly record struct Spot(int Face, float B, float C);

    private readonly float[] depths;

    /// <param name="toPicture">Projects to pixels from the top left corner, and depth, after division by w.</param>
    /// <param name="bothSides">Whether back faces show too.</param>
    public FaceView(IReadOnlyList<Solid.Face> faces, Matrix4x4 toPicture, int width, int height, bool bothSides = false)
    {
        (Width, Height) = (width, height);
        Spots = new Spot[width * height];
        depths = new float[width * height];
        Array.Fill(Spots, new Spot(-1, 0, 0));
        Array.Fill(depths, float.MaxValue);
        for (int i = 0; i < faces.Count; i++)
            Draw(i, Seen(faces[i].A, toPicture), Seen(faces[i].B, toPicture), Seen(faces[i].C, toPicture), bothSides);
    }

    public int Width { get; }
    public int Height { get; }
    public Spot[] Spots { get; }

    private static Vector4 Seen(Vector3 p, in Matrix4x4 toPicture)
    {
        var seen = Vector4.Transform(new Vector4(p, 1), toPicture);
        return new Vector4(seen.X / seen.W, seen.Y / seen.W, seen.Z, 1 / seen.W);
    }

    private void Draw(int face, Vector4 a, Vector4 b, Vector4 c, bool bothSides)
    {
        float area = (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);
        if (area == 0 || area < 0 && !bothSides) return;
        int left = Math.Max(0, (int)MathF.Ceiling(Math.Min(a.X, Math.Min(b.X, c.X)) - 0.5f));
        int right = Math.Min(Width - 1, (int)MathF.Floor(Math.Max(a.X, Math.Max(b.X, c.X)) - 0.5f));
        int top = Math.Max(0, (int)MathF.Ceiling(Math.Min(a.Y, Math.Min(b.Y, c.Y)) - 0.5f));
        int bottom = Math.Min(Height - 1, (int)MathF.Floor(Math.Max(a.Y, Math.Max(b.Y, c.Y)) - 0.5f));
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++)
            {
                float px = x + 0.5f, py = y + 0.5f;
                float shareB = ((px - a.X) * (c.Y - a.Y) - (c.X - a.X) * (py - a.Y)) / area;
                float shareC = ((b.X - a.X) * (py - a.Y) - (px - a.X) * (b.Y - a.Y)) / area;
                if (shareB < 0 || shareC < 0 || shareB + shareC > 1) continue;
                float shareA = 1 - shareB - shareC;
                // Perspective correction: weights on the picture differ from those on the face.
                float w = 1 / (shareA * a.W + shareB * b.W + shareC * c.W);
                (shareB, shareC) = (shareB * b.W * w, shareC * c.W * w);
                float depth = a.Z + (b.Z - a.Z) * shareB + (c.Z - a.Z) * shareC;
                int at = y * Width + x;
                if (depth >= depths[at]) continue;
                (depths[at], Spots[at]) = (depth, new Spot(face, shareB, shareC));
            }
    }
}
