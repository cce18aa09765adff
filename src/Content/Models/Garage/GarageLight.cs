using System.Numerics;

namespace Sorvik.Content;

/// <summary>A round lamp of the workshop.</summary>
/// <param name="Aim">The direction in which the shade sends the light; zero for a lamp without one.</param>
/// <param name="Focus">The higher, the narrower the lamp's cone.</param>
internal sealed record GarageLamp(Vector3 Place, Vector3 Color, float Radius, Vector3 Aim = default, float Focus = 0);

/// <summary>Traces a room's light at build time: soft shadows of each lamp, and a cold fill that does not reach into corners.</summary>
internal sealed class GarageLight(IEnumerable<Solid.Face> furniture, GarageLamp[] lamps)
{
    private const int ShadowRays = 8, FillRays = 20;
    private static readonly Vector3 fill = new(0.05f, 0.085f, 0.115f), floorBounce = new(0.075f, 0.055f, 0.035f);

    private readonly RayTree tree = new(furniture);

    /// <summary>The factor for a painted colour at this place.</summary>
    public Vector3 At(Vector3 place, Vector3 normal)
    {
        float open = tree.Openness(place, normal, FillRays, reach: 0.9f);
        var light = (fill + floorBounce * (1 - normal.Y)) * open * open;
        foreach (var lamp in lamps) light += From(lamp, place + normal * 0.015f, normal) * (0.4f + 0.6f * open);
        return Vector3.SquareRoot(light);
    }

    private Vector3 From(GarageLamp lamp, Vector3 place, Vector3 normal)
    {
        var way = Vector3.Normalize(lamp.Place - place);
        float cone = lamp.Focus == 0 ? 1 : 0.04f + MathF.Pow(Math.Max(0, -Vector3.Dot(way, lamp.Aim)), lamp.Focus);
        float strength = Math.Max(0, Vector3.Dot(way, normal)) * cone / (Vector3.DistanceSquared(lamp.Place, place) + 0.7f);
        if (strength * lamp.Color.Length() < 0.004f) return lamp.Color * strength;
        int free = 0;
        for (int i = 0; i < ShadowRays; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            float y = 1 - 2 * (i + 0.5f) / ShadowRays, ring = MathF.Sqrt(1 - y * y);
            var ray = lamp.Place + new Vector3(cos * ring, y, sin * ring) * lamp.Radius - place;
            if (tree.Hit(place, Vector3.Normalize(ray), ray.Length()).Face < 0) free++;
        }
        return lamp.Color * (strength * free / ShadowRays);
    }

    /// <summary>Lights a painted plane. The light is traced on a coarser grid than the paint, which also softens its shadows.</summary>
    /// <param name="placeOf">Maps texture coordinates to a position in the room.</param>
    public Sheet Shine(Sheet painted, Func<Vector2, Vector3> placeOf, Vector3 normal, int coarser)
    {
        var light = new Sheet(painted.Width / coarser, painted.Height / coarser).Paint((at, _) => new Vector4(At(placeOf(at), normal), 1));
        return painted.Paint((at, color) => color * Smooth(light, at));
    }

    private static Vector4 Smooth(Sheet sheet, Vector2 at)
    {
        var size = new Vector2(sheet.Width, sheet.Height);
        var texel = at * size - new Vector2(0.5f);
        var low = new Vector2(MathF.Floor(texel.X), MathF.Floor(texel.Y));
        var share = texel - low;
        return Vector4.Lerp(Vector4.Lerp(Read(0, 0), Read(1, 0), share.X), Vector4.Lerp(Read(0, 1), Read(1, 1), share.X), share.Y);

        Vector4 Read(int x, int y) => sheet.At((low + new Vector2(x + 0.5f, y + 0.5f)) / size);
    }
}
