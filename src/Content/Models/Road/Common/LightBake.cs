using System.Numerics;
using System.Runtime.InteropServices;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>A lamp, a lit sign or a shop window. The colour is as painted.</summary>
/// <param name="HangsHigh">Shines down in a cone; else it shines all around.</param>
public readonly record struct Lamp(Vector3 Place, Vector3 Color, float Reach, bool HangsHigh = false);

/// <summary>
/// Bakes how much sky, sun and lamplight reaches every vertex of the scenery and every pixel of the ground.
/// Sun and moon have the same position on every road, so one bake is enough.
/// </summary>
public sealed class LightBake
{
    /// <summary>To the right of forward, and above the horizon, in degrees.</summary>
    public const float SunAzimuth = -40, SunElevation = 32;

    private const int SkyRays = 12;
    private const float SkyReach = 4.5f, SunReach = 90, Inset = 0.7f;

    private static readonly Vector3 sun = Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(-SunElevation, SunAzimuth, 0));
    private static readonly Vector3[] skyWays = Spiral(SkyRays);

    private readonly Roadside scenery;
    private readonly Ground ground;
    private readonly IReadOnlyList<Lamp> lamps;
    private readonly RayTree tree;

    /// <param name="next">What stands at the beginning of the next stretch: its shadows reach back over the joint.</param>
    public LightBake(Roadside scenery, Roadside next, Ground ground, IReadOnlyList<Lamp> lamps)
    {
        (this.scenery, this.ground, this.lamps) = (scenery, ground, lamps);
        tree = new RayTree(Faces(scenery, 0).Concat(Faces(next, Ground.Length)));
    }

    private static IEnumerable<Solid.Face> Faces(Roadside scenery, float z)
    {
        var shift = new Vector3(0, 0, z);
        foreach (var triangle in scenery.Triangles)
            if (triangle.Level <= DetailLevel.Low && triangle.Shade != Shade.None)
                yield return new Solid.Face(scenery.Corners[triangle.A].Position + shift, scenery.Corners[triangle.B].Position + shift,
                    scenery.Corners[triangle.C].Position + shift, (int)triangle.Shade, 0);
    }

    /// <summary>Fills in the light of every vertex.</summary>
    public void LightScenery()
    {
        var isLeaf = new bool[scenery.Corners.Count];
        var middles = new Vector4[scenery.Corners.Count];
        foreach (var triangle in scenery.Triangles)
        {
            if (triangle.Shade == Shade.Leaf) isLeaf[triangle.A] = isLeaf[triangle.B] = isLeaf[triangle.C] = true;
            var middle = new Vector4((scenery.Corners[triangle.A].Position + scenery.Corners[triangle.B].Position
                + scenery.Corners[triangle.C].Position) / 3, 1);
            middles[triangle.A] += middle;
            middles[triangle.B] += middle;
            middles[triangle.C] += middle;
        }
        var corners = CollectionsMarshal.AsSpan(scenery.Corners);
        for (int i = 0; i < corners.Length; i++)
        {
            ref var corner = ref corners[i];
            // Sample a little inside the vertex's faces: the vertex itself is often buried in a neighbouring shape, where it is dark.
            var inward = middles[i].AsVector3() / MathF.Max(middles[i].W, 1) - corner.Position;
            inward -= corner.Normal * Vector3.Dot(inward, corner.Normal);
            float reach = inward.Length();
            var place = corner.Position + corner.Normal * (0.04f + 0.06f * reach)
                + inward * MathF.Min(0.4f, Inset / MathF.Max(reach, 0.01f));
            // A minimum of ambient light, higher in tree crowns.
            float least = isLeaf[i] ? 0.45f : 0.18f;
            corner.Open = least + (1 - least) * SkyShare(place, corner.Normal);
            // What faces away from the sun gets none anyway.
            corner.Sun = isLeaf[i] || Vector3.Dot(corner.Normal, sun) > 0
                ? (SunShare(place, 3 * i) + SunShare(place, 3 * i + 1) + SunShare(place, 3 * i + 2)) / 3
                    * ground.CloudLight(place.X, place.Z)
                : 0;
            corner.Lamps = LampLight(corner.Position, corner.Normal);
        }
    }

    /// <summary>
    /// How much of the nearby sky is unobstructed, 0 to 1. Rays that hit the ground count for more than half, as bounced light.
    /// </summary>
    private float SkyShare(Vector3 from, Vector3 normal)
    {
        var side = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        var other = Vector3.Cross(normal, side);
        float floor = from.Y - ground.Height(from.X, from.Z), open = 0;
        foreach (var way in skyWays)
        {
            var direction = side * way.X + other * way.Y + normal * way.Z;
            float distance = tree.Hit(from, direction, SkyReach).Distance;
            float toGround = direction.Y < -0.01f ? MathF.Max(floor, 0) / -direction.Y : float.PositiveInfinity;
            if (distance < toGround) open += 0.6f * distance / SkyReach;
            else if (toGround < SkyReach) open += 0.55f + 0.45f * toGround / SkyReach;
            else open++;
        }
        return open / SkyRays;
    }

    /// <summary>1 if the sun is visible, 0 if not. Each <paramref name="number"/> samples a different point of the sun's disc.</summary>
    private float SunShare(Vector3 from, int number)
    {
        var jitter = new Vector3(SpaceNoise.Value(number, 1, 0), SpaceNoise.Value(number, 2, 0), SpaceNoise.Value(number, 3, 0))
            - new Vector3(0.5f);
        var direction = Vector3.Normalize(sun + jitter * 0.05f);
        float reach = SunReach;
        while (true)
        {
            var (distance, face) = tree.Hit(from, direction, reach);
            if (face < 0) return 1;
            if (tree[face].Material == (int)Shade.Full) return 0;
            // Crowns of trees have holes, which draw spots of light on to the road.
            from += direction * (distance + 0.02f);
            reach -= distance;
            if (SpaceNoise.At(from * 1.4f, 5) > -0.05f) return 0;
        }
    }

    /// <summary>Linear light of all lamps near by.</summary>
    public Vector3 LampLight(Vector3 place, Vector3 normal)
    {
        var sum = Vector3.Zero;
        foreach (ref readonly var lamp in lamps is Lamp[] array ? array : CollectionsMarshal.AsSpan((List<Lamp>)lamps))
        {
            var way = lamp.Place - place;
            float distance = way.Length();
            if (distance >= lamp.Reach) continue;
            float strength = (1 - distance / lamp.Reach) * (1 - distance / lamp.Reach) * 1.35f;
            if (lamp.HangsHigh)
            {
                float down = MathF.Max(0, way.Y / distance);
                strength *= down * down * down * down;
            }
            // Light that comes from the side still wraps round a little.
            strength *= 0.25f + 0.75f * MathF.Max(0, Vector3.Dot(normal, way) / distance);
            sum += lamp.Color * lamp.Color * strength;
        }
        return sum;
    }

    // ---- the ground ----

    public const int MapWidth = 512, MapHeight = 1200, PixelsPerMetre = 8;
    private const int Coarse = 4;

    /// <summary>
    /// Red, green and blue: the painted colour, darkened by what stands over it. Alpha: share of the sun. The top row is farthest.
    /// </summary>
    public byte[] DrawMap()
    {
        var open = DrawOpenness();
        var sunny = new float[MapWidth * MapHeight];
        for (int y = 0; y < MapHeight; y++)
            for (int x = 0; x < MapWidth; x++)
            {
                var place = PlaceOf(x, y);
                int pixel = y * MapWidth + x;
                sunny[pixel] = SunShare(place + new Vector3(0, 0.03f, 0), pixel) * ground.CloudLight(place.X, place.Z);
            }
        var pixels = new byte[MapWidth * MapHeight * 4];
        for (int y = 0; y < MapHeight; y++)
            for (int x = 0; x < MapWidth; x++)
            {
                float light = 0;
                for (int j = -1; j <= 1; j++)
                    for (int i = -1; i <= 1; i++)
                        light += sunny[Math.Clamp(y + j, 0, MapHeight - 1) * MapWidth + Math.Clamp(x + i, 0, MapWidth - 1)];
                var place = PlaceOf(x, y);
                var color = Vector3.Clamp(ground.Color(place.X, place.Z) * (0.35f + 0.65f * Read(open, x, y)),
                    Vector3.Zero, Vector3.One) * 255;
                int at = (y * MapWidth + x) * 4;
                (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) =
                    ((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)(light / 9 * 255));
            }
        return pixels;
    }

    private Vector3 PlaceOf(float x, float y)
    {
        var (across, along) = ((x + 0.5f) / PixelsPerMetre - MapWidth / 2f / PixelsPerMetre, (MapHeight - y - 0.5f) / PixelsPerMetre);
        return new Vector3(across, ground.Height(across, along), along);
    }

    private float[,] DrawOpenness()
    {
        var open = new float[MapHeight / Coarse + 1, MapWidth / Coarse + 1];
        for (int y = 0; y <= MapHeight / Coarse; y++)
            for (int x = 0; x <= MapWidth / Coarse; x++)
            {
                var place = PlaceOf(x * Coarse, y * Coarse);
                open[y, x] = SkyShare(place + new Vector3(0, 0.05f, 0), Vector3.UnitY);
            }
        return open;
    }

    private static float Read(float[,] open, int x, int y)
    {
        var (column, row) = (x / Coarse, y / Coarse);
        float right = x % Coarse / (float)Coarse, down = y % Coarse / (float)Coarse;
        float top = open[row, column] + (open[row, column + 1] - open[row, column]) * right;
        return top + (open[row + 1, column] + (open[row + 1, column + 1] - open[row + 1, column]) * right - top) * down;
    }

    /// <summary>Cosine-weighted sample directions over a surface that faces z.</summary>
    private static Vector3[] Spiral(int count)
    {
        var ways = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            float radius = MathF.Sqrt((i + 0.5f) / count);
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            ways[i] = new Vector3(radius * cos, radius * sin, MathF.Sqrt(1 - radius * radius));
        }
        return ways;
    }
}
