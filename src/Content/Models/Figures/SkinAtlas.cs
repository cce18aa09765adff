using System.Numerics;

namespace Sorvik.Content;

/// <summary>A UV projection: along one axis, or around a head.</summary>
public abstract record SkinView(int Width, int Height)
{
    public virtual bool Wraps => false;

    /// <summary>The texture coordinates of a surface point, 0 to 1.</summary>
    public abstract Vector2 Place(Vector3 p);

    /// <summary>The ray that finds the surface shown at a texture coordinate.</summary>
    public abstract (Vector3 From, Vector3 Direction) Look(Vector2 place);

    /// <summary>How well this view sees a surface; the view with the highest value is used.</summary>
    public abstract float Faces(Vector3 at, Vector3 normal);
}

/// <summary>A projection from the front or the back. In the bind pose these two views show the whole body.</summary>
public sealed record FlatView(int Width, int Height, Vector2 Low, Vector2 High, bool Front) : SkinView(Width, Height)
{
    public override Vector2 Place(Vector3 p) => (new Vector2(p.X, p.Y) - Low) / (High - Low);

    public override (Vector3, Vector3) Look(Vector2 place)
    {
        var at = Low + (High - Low) * place;
        return (new Vector3(at, Front ? 1.2f : -1.2f), new Vector3(0, 0, Front ? -1 : 1));
    }

    public override float Faces(Vector3 at, Vector3 normal) => Front ? normal.Z : -normal.Z;
}

/// <summary>A spherical projection, like a map of the earth, with most of the room given to the face.</summary>
public sealed record RoundView(int Width, int Height, Vector3 Center, float Radius) : SkinView(Width, Height)
{
    private const float FrontDensity = 0.42f, Lowest = -1.25f, Highest = 1.52f;

    public override bool Wraps => true;

    public override Vector2 Place(Vector3 p)
    {
        var way = p - Center;
        float around = MathF.Atan2(way.X, way.Z) / MathF.PI;
        float up = MathF.Atan2(way.Y, MathF.Sqrt(way.X * way.X + way.Z * way.Z));
        // The inverse of Look's cubic, by a few steps of Newton's method.
        float t = around;
        for (int i = 0; i < 8; i++)
            t -= (FrontDensity * t + (1 - FrontDensity) * t * t * t - around) / (FrontDensity + 3 * (1 - FrontDensity) * t * t);
        return new Vector2((t + 1) / 2, Math.Clamp((up - Lowest) / (Highest - Lowest), 0, 1));
    }

    public override (Vector3, Vector3) Look(Vector2 place)
    {
        float t = place.X * 2 - 1, around = MathF.PI * (FrontDensity * t + (1 - FrontDensity) * t * t * t);
        float up = Lowest + (Highest - Lowest) * place.Y;
        var outward = new Vector3(MathF.Sin(around) * MathF.Cos(up), MathF.Sin(up), MathF.Cos(around) * MathF.Cos(up));
        return (Center + outward * Radius, -outward);
    }

    public override float Faces(Vector3 at, Vector3 normal) => 1;
}

/// <summary>
/// The one texture that all figures share. Each part paints its views into rectangles of its own.
/// The distance field is sampled per pixel, which shows folds, ribs and teeth that would be too costly as triangles.
/// </summary>
public sealed class SkinAtlas
{
    /// <summary>Vertex tints can't exceed 1, so an ordinary surface is a little darker than white in the texture.</summary>
    public const float Neutral = 0.8f;
    private const int Border = 4;

    /// <summary>Dried blood, as factors on an ordinary skin tint.</summary>
    private static readonly Vector3 RedBlood = new(0.66f, 0.10f, 0.09f), GreenBlood = new(0.52f, 0.90f, 0.16f);

    private readonly record struct Tile(int X, int Y, FigurePartPlan Plan, SkinView View);

    private readonly Dictionary<(string Part, int View), Tile> tiles = [];

    public SkinAtlas(int width, IEnumerable<FigurePartPlan> plans)
    {
        Width = width;
        // Shelf packing, tallest tiles first.
        int x = 0, y = 0, shelf = 0;
        foreach (var (plan, index) in plans.SelectMany(plan => plan.Views.Select((_, i) => (plan, i)))
            .OrderByDescending(tile => tile.plan.Views[tile.i].Height))
        {
            var view = plan.Views[index];
            if (x + view.Width > width) (x, y, shelf) = (0, y + shelf, 0);
            shelf = Math.Max(shelf, view.Height);
            tiles[(plan.Name, index)] = new Tile(x, y, plan, view);
            x += view.Width;
        }
        Height = (y + shelf + 63) / 64 * 64;
    }

    public int Width { get; }
    public int Height { get; }

    public Vector2 Map(string part, int view, Vector2 place)
    {
        var tile = tiles[(part, view)];
        place = Vector2.Clamp(place, Vector2.Zero, Vector2.One);
        var inner = new Vector2(tile.View.Width - 2 * Border, tile.View.Height - 2 * Border);
        var pixel = new Vector2(tile.X + Border, tile.Y + Border) + new Vector2(place.X, 1 - place.Y) * inner;
        return pixel / new Vector2(Width, Height);
    }

    /// <summary>The picture once with red blood, and once with green for players who want no gore.</summary>
    public (byte[] Red, byte[] Green) Draw()
    {
        var (red, green) = (new byte[Width * Height * 4], new byte[Width * Height * 4]);
        Parallel.ForEach(tiles.Values, tile => Draw(tile, red, green));
        return (red, green);
    }

    private void Draw(Tile tile, byte[] red, byte[] green)
    {
        int width = tile.View.Width, height = tile.View.Height;
        var colors = new Vector4[width * height];
        var blood = new Vector4[width * height];
        var known = new bool[width * height];
        var inner = new Vector2(width - 2 * Border, height - 2 * Border);
        float way = 0;
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                var place = (new Vector2(x + 0.5f, y + 0.5f) - new Vector2(Border)) / inner;
                var (from, direction) = tile.View.Look(Vector2.Clamp(new Vector2(place.X, 1 - place.Y), Vector2.Zero, Vector2.One));
                // A helmet is hollow, so each ray must start outside it instead of at the previous hit.
                if (tile.Plan.Rigid != null) way = 0;
                if (!Find(tile.Plan.Field, from, direction, ref way, out var p)) continue;
                (colors[y * width + x], float share) = Shade(tile.Plan, p);
                blood[y * width + x] = new Vector4(share);
                known[y * width + x] = true;
            }
        Spread(blood, (bool[])known.Clone(), width, height);
        Spread(colors, known, width, height);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                int at = ((tile.Y + y) * Width + tile.X + x) * 4;
                Write(red.AsSpan(at), colors[y * width + x], RedBlood, blood[y * width + x].X);
                Write(green.AsSpan(at), colors[y * width + x], GreenBlood, blood[y * width + x].X);
            }
    }

    private static void Write(Span<byte> pixel, Vector4 color, Vector3 blood, float share)
    {
        var clean = new Vector3(color.X, color.Y, color.Z);
        var mixed = Vector3.Clamp(Vector3.Lerp(clean, clean * blood, share), Vector3.Zero, Vector3.One) * 255;
        (pixel[0], pixel[1], pixel[2], pixel[3]) = ((byte)mixed.X, (byte)mixed.Y, (byte)mixed.Z, (byte)(Math.Clamp(color.W, 0, 1) * 255));
    }

    /// <summary>Bakes fine folds and pores as light and shadow, because the mesh's normals are too coarse for them.</summary>
    private static (Vector4 Color, float Blood) Shade(FigurePartPlan plan, Vector3 p)
    {
        var fine = Mesher.Normal(plan.Field, p, 0.002f);
        var coarse = Mesher.Normal(plan.Field, p, 0.016f);
        float cavity = Mesher.Openness(plan.Field, p, fine, 0.004f, 0.05f, 1.15f);
        var difference = fine - coarse;
        float relief = 1 + 0.55f * difference.Y + 0.25f * difference.X + 0.15f * MathF.Abs(difference.Z);
        var paint = plan.Paint(p, fine);
        var color = paint.Color * (Neutral * Math.Clamp(relief, 0.4f, 1.5f) * (0.30f + 0.80f * cavity));
        return (new Vector4(Vector3.Lerp(color, paint.Color * Neutral, paint.Glow), paint.Dress), paint.Blood);
    }

    /// <param name="way">The previous pixel's hit distance; starting near it saves most of the ray marching.</param>
    private static bool Find(Func<Vector3, float> field, Vector3 from, Vector3 direction, ref float way, out Vector3 at)
    {
        way = MathF.Max(0, way - 0.07f);
        if (way > 0 && field(from + direction * way) < 0.01f) way = 0;
        for (int i = 0; i < 96 && way < 2.4f; i++)
        {
            at = from + direction * way;
            float distance = field(at);
            if (distance < 0.0008f) return true;
            way += distance * 0.8f;
        }
        (way, at) = (0, default);
        return false;
    }

    /// <summary>Dilates the border colours, so that mipmaps and steep triangles never sample the background.</summary>
    private static void Spread(Vector4[] colors, bool[] known, int width, int height)
    {
        for (int round = 0; round < 24; round++)
        {
            var before = (bool[])known.Clone();
            for (int y = 0; y < height; y++)
                for (int x = 0; x < width; x++)
                {
                    if (before[y * width + x]) continue;
                    var sum = Vector4.Zero;
                    int count = 0;
                    for (int dy = -1; dy <= 1; dy++)
                        for (int dx = -1; dx <= 1; dx++)
                        {
                            int nx = x + dx, ny = y + dy;
                            if (nx < 0 || ny < 0 || nx >= width || ny >= height || !before[ny * width + nx]) continue;
                            sum += colors[ny * width + nx];
                            count++;
                        }
                    if (count == 0) continue;
                    colors[y * width + x] = sum / count;
                    known[y * width + x] = true;
                }
        }
    }
}
