using System.Numerics;

namespace Sorvik.Content;

/// <summary>The large parts that several places are put together from.</summary>
internal static class Builder
{
    public static readonly Clad Steel = Clad.Of(0xa8a49a, Cover.Rust), DarkSteel = Clad.Of(0x4a4642, Cover.Rust),
        Rust = Clad.Of(0x9a4e30, Cover.Rust), White = Clad.Of(0xe4dfd2, Cover.Paint), Red = Clad.Of(0xc23a26, Cover.Paint),
        Blue = Clad.Of(0x2c6c94, Cover.Paint), Yellow = Clad.Of(0xeab030, Cover.Paint), Concrete = Clad.Of(0xb8b0a0, Cover.Concrete),
        Dark = Clad.Of(0x1e2226), Planks = Clad.Of(0xa47850, Cover.Planks), Stone = Clad.Of(0xd08a5a, Cover.Rock);

    /// <summary>A tower of four legs with crossed braces, square from foot to top.</summary>
    public static void Lattice(this Roadside s, Vector3 foot, float height, float half, float halfTop, int floors, float beam)
    {
        for (int corner = 0; corner < 4; corner++)
        {
            s.Beam(Leg(corner, 0), Leg(corner, 1), beam);
            for (int floor = 0; floor < floors; floor++)
            {
                s.Beam(Leg(corner, (float)floor / floors), Leg(corner + 1, (floor + 1f) / floors), beam * 0.55f);
                s.Beam(Leg(corner + 1, (float)floor / floors), Leg(corner, (floor + 1f) / floors), beam * 0.55f);
            }
        }

        Vector3 Leg(int corner, float share)
        {
            float reach = float.Lerp(half, halfTop, share);
            return foot + new Vector3((corner + 1) % 4 < 2 ? reach : -reach, height * share, corner % 4 < 2 ? reach : -reach);
        }
    }

    /// <summary>Two beams, one above the other, with a zigzag between them.</summary>
    public static void Truss(this Roadside s, Vector3 from, Vector3 to, float height, int pieces, float beam)
    {
        var up = new Vector3(0, height, 0);
        s.Beam(from, to, beam);
        s.Beam(from + up, to + up, beam);
        for (int i = 0; i < pieces; i++)
        {
            Vector3 a = Vector3.Lerp(from, to, (float)i / pieces), b = Vector3.Lerp(from, to, (i + 1f) / pieces);
            s.Beam(i % 2 == 0 ? a : a + up, i % 2 == 0 ? b + up : b, beam * 0.6f);
        }
    }

    /// <summary>A rim that faces the driver.</summary>
    public static void Rim(this Roadside s, Vector3 hub, float radius, int sides, float beam, float from = 0, float to = 1)
    {
        for (int i = 0; i < sides; i++)
            s.Beam(hub + Around(from + (to - from) * i / sides) * radius, hub + Around(from + (to - from) * (i + 1) / sides) * radius,
                beam);
    }

    /// <summary>A direction on the driver's clock: 0 is twelve, a quarter is three.</summary>
    public static Vector3 Around(float turn)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * turn);
        return new Vector3(sin, cos, 0);
    }

    /// <summary>The same direction on the ground, so far out and so high.</summary>
    public static Vector3 XZ(this Vector3 around, float away, float high) => new(around.X * away, high, around.Y * away);

    /// <summary>A round plate that faces the driver.</summary>
    public static void Disc(this Roadside s, Vector3 middle, float radius, float thick, int sides) =>
        s.Rod(middle + new Vector3(0, 0, thick / 2), middle - new Vector3(0, 0, thick / 2), radius, -1, sides, hasEnd: true);

    /// <summary>A smooth ball, or what is above ground of one.</summary>
    public static void Ball(this Roadside s, Vector3 middle, Vector3 radius, float lowest = -1, int fineness = 2) =>
        s.Lump(middle, radius, 0, 1, fineness, flat: false, static up => 0.88f + 0.14f * up, lowest);

    /// <summary>A bent tube. Its pieces reach into each other, or it would gape on the outer side of each bend.</summary>
    public static void Tube(this Roadside s, Vector3[] points, float radius, int sides)
    {
        for (int i = 0; i + 1 < points.Length; i++)
        {
            var reach = Vector3.Normalize(points[i + 1] - points[i]) * radius * 0.25f;
            s.Rod(i == 0 ? points[i] : points[i] - reach, i + 2 == points.Length ? points[i + 1] : points[i + 1] + reach, radius, -1, sides);
        }
    }

    /// <summary>A parked car as seen from the road: only its body and windows.</summary>
    public static void Car(this Roadside s, Vector3 foot, uint color)
    {
        s.Clad = Clad.Of(color, Cover.Rust);
        s.Block(foot + new Vector3(0, 0.35f, 0), new Vector3(1.9f, 0.65f, 4.4f), 0.12f);
        s.Clad = Dark;
        s.Frustum(foot + new Vector3(-0.85f, 1, -1.3f), foot + new Vector3(0.85f, 1.55f, 1.2f), 0.15f, 0.5f, 0.5f);
        s.Block(foot, new Vector3(1.7f, 0.4f, 3.6f));
    }
}
