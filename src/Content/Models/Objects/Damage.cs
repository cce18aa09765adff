using System.Numerics;

namespace Sorvik.Content;

/// <summary>Damage for cars and buses: dents, broken glass and flat tyres.</summary>
internal static class Damage
{
    /// <summary>
    /// Adds what <paramref name="build"/> makes, dented all over. At low detail the vertices are only moved, without subdividing.
    /// </summary>
    /// <param name="grain">The maximum edge length after subdividing, in metres.</param>
    /// <param name="crushed">The centre of a deep dent, which is pushed towards the origin.</param>
    public static void Dented(Solid solid, float grain, Vector3 crushed, Action<Solid> build)
    {
        var whole = new Solid { Detail = solid.Detail };
        build(whole);
        foreach (var face in whole.Faces)
        {
            (solid.Material, solid.Edge) = (face.Material, face.Edge);
            Split(face.A, face.B, face.C);
        }

        // Whether an edge is split depends on that edge alone, so that no cracks open between neighbouring triangles.
        void Split(Vector3 a, Vector3 b, Vector3 c)
        {
            float ab = Vector3.Distance(a, b), bc = Vector3.Distance(b, c), ca = Vector3.Distance(c, a);
            if (!solid.IsFine || MathF.Max(ab, MathF.Max(bc, ca)) <= grain) solid.Triangle(Moved(a), Moved(b), Moved(c));
            else if (ab < bc || ab < ca) Split(b, c, a);
            else
            {
                Split(a, (a + b) / 2, c);
                Split((a + b) / 2, b, c);
            }
        }

        Vector3 Moved(Vector3 point)
        {
            var at = point * (1.1f / grain) + crushed;
            var wobble = new Vector3(SpaceNoise.At(at, 1), SpaceNoise.At(at, 2), SpaceNoise.At(at, 3));
            float blow = MathF.Max(0, 1 - Vector3.Distance(point, crushed) / 1.3f);
            return point + wobble * (0.06f + 0.16f * blow) - Vector3.Normalize(crushed) * (0.42f * blow * blow);
        }
    }

    /// <summary>A window by its corners, seen from both sides: a jagged hole, and round it what is left of the glass.</summary>
    /// <param name="left">How far the glass still reaches towards the middle, from 0 to 1.</param>
    public static void BrokenPane(Solid solid, ReadOnlySpan<Vector3> frame, float left, int seed)
    {
        int along = solid.IsFine ? 3 : 1, count = 4 * along;
        var middle = (frame[0] + frame[1] + frame[2] + frame[3]) / 4;
        Span<Vector3> outer = stackalloc Vector3[count], inner = stackalloc Vector3[count];
        for (int i = 0; i < count; i++)
        {
            outer[i] = Vector3.Lerp(frame[i / along], frame[(i / along + 1) % 4], (float)(i % along) / along);
            float reach = left * (0.25f + SpaceNoise.Value(i, seed, 0, 7) + 0.45f * (i % 2));
            inner[i] = Vector3.Lerp(outer[i], middle, MathF.Min(reach, 0.92f));
        }
        for (int i = 0; i < count; i++)
        {
            int next = (i + 1) % count;
            solid.Material = SpaceNoise.Value(i, seed, 1, 7) < 0.35f ? Skins.Cracked : Skins.Glass;
            solid.Quad(outer[i], outer[next], inner[next], inner[i]);
            solid.Quad(inner[i], inner[next], outer[next], outer[i]);
        }
    }

    /// <summary>A tyre without air: it stands on its rim, with its foot spread on the road.</summary>
    /// <param name="foot">The point where the wheel meets the road.</param>
    public static void FlatWheel(Solid solid, Vector3 foot, float radius, bool isBurnt = false)
    {
        const float Half = 0.13f;
        var wheel = new Solid { Detail = solid.Detail, Material = isBurnt ? Skins.Rust : Skins.Rubber };
        // A burnt wheel has only its rim left.
        float outer = isBurnt ? radius * 0.7f : radius;
        wheel.Spin([(0, Half), (outer * 0.9f, Half), (outer, 0), (outer * 0.9f, -Half), (0, -Half)], 12);
        wheel.Material = isBurnt ? Skins.DarkIron : Skins.Steel;
        if (solid.IsFine)
            wheel.Spin([(0, Half + 0.04f), (radius * 0.52f, Half + 0.01f), (radius * 0.52f, -Half - 0.01f), (0, -Half - 0.04f)], 8);
        foreach (var face in wheel.Faces)
        {
            solid.Material = face.Material;
            solid.Triangle(Pressed(face.A), Pressed(face.B), Pressed(face.C));
        }

        Vector3 Pressed(Vector3 point)
        {
            float y = point.Y + radius * 0.7f;
            return foot + new Vector3(point.Z * (y < 0.1f ? 1.4f : 1), MathF.Max(y, 0), -point.X);
        }
    }
}
