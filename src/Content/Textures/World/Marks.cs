/*
 * Paints all road marks into one 2048 x 1024 texture and tells where each lies in it. The order of
 * the enum is the layout: Box turns a mark into its rectangle, and Draw does the reverse for each
 * pixel, then colours it by its place within that rectangle. Manhole, arrow and words are drawn
 * first as stencils with the canvas, and Paint computes the other marks from noise. PlaceOf gives
 * the same rectangles as texture coordinates, so layout, enum and words have to change together.
 */
using System.Numerics;
using SkiaSharp;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The marks on the road, in the order of their atlas.</summary>
public enum Mark
{
    /// <summary>
    /// These sixteen fill two rows of eight square cells, and a mark's value is its cell number.
    /// One more here would push Arrow into the lower half, where the long marks lie.
    /// </summary>
    Cracks1, Cracks2, Cracks3, Net, Tar1, Tar2, Scorch, Manhole,
    Blood1, Blood2, Leaves1, Leaves2, Oil, Drift, Patch, Arrow,

    /// <summary>From here on the marks are long and narrow.</summary>
    Skid1, Skid2, WhiteLine, YellowLine, DoubleLine, Dash, Bar, Gravel,

    /// <summary>Words painted on the road by survivors.</summary>
    Help, Run, Slow, NoHope,
}

/// <summary>
/// The atlas of road marks. Middle grey leaves the ground unchanged, darker values darken it and brighter ones brighten it, so that shadows
/// and lamp light stay right under paint and dirt.
/// </summary>
public static class Marks
{
    public const string Name = "world/marks";
    private const int Cell = 256, LongHeight = 512, Width = 8 * Cell, Height = 4 * Cell;

    /// <summary>The same resolution across as along, or the mipmaps would smear a line.</summary>
    private const int LongStep = 128, SkidWidth = 120, LineWidth = 24;

    /// <summary>
    /// The eight long marks take 8 x 128 = 1024 pixels, exactly the left half, and the four words
    /// fill the right half with 256 each. Neither group has room for another.
    /// </summary>
    private const int WordsLeft = Width / 2;
    /// <summary>
    /// One entry for each mark from Help on, in the same order, since Draw indexes by the distance
    /// from Help.
    /// </summary>
    private static readonly string[][] words = [["HELP", "US"], ["RUN"], ["DEAD", "SLOW"], ["NO", "HOPE"]];

    public static void Plan(AssetPlan plan) => plan.Add(Name,
        ["Content/Textures", "Content/Shapes/SpaceNoise.cs", "Content/Models/Road/Common/Ground.cs"], output =>
        output.Texture(Name, Width, Height, PixelFormat.Rgba8, Draw().ToBytes()));

    /// <summary>Where a mark lies in the atlas: upper left and lower right, 0 to 1.</summary>
    public static (Vector2 From, Vector2 To) PlaceOf(Mark mark)
    {
        // Inset a little, so that neighbouring marks don't bleed in.
        var inset = new Vector2(1.5f) / new Vector2(Width, Height);
        var (x, y, width, height) = Box(mark);
        var size = new Vector2(Width, Height);
        return (new Vector2(x, y) / size + inset, new Vector2(x + width, y + height) / size - inset);
    }

    private static (int X, int Y, int Width, int Height) Box(Mark mark)
    {
        // Patch is 14, so it lies in column 6 of row 1, at (1536, 256). YellowLine is the fourth
        // long mark, at (384, 512), and only 24 wide. Words are tested first because they too come
        // after Skid1.
        int number = (int)mark;
        if (mark >= Mark.Help) return (WordsLeft + (mark - Mark.Help) * Cell, 2 * Cell, Cell, LongHeight);
        return mark < Mark.Skid1
            ? (number % 8 * Cell, number / 8 * Cell, Cell, Cell)
            : ((number - (int)Mark.Skid1) * LongStep, 2 * Cell,
                mark is Mark.Skid1 or Mark.Skid2 or Mark.Gravel ? SkidWidth : LineWidth, LongHeight);
    }

    public static Sheet Draw()
    {
        // The stencils are drawn once, before the parallel Paint, which only reads them.
        var manhole = new Sheet(Cell, Cell).Drawn(Manhole);
        var arrow = new Sheet(Cell, Cell).Drawn(Arrow);
        // The words are drawn in a square but sampled over a box twice as high, so the letters
        // come out stretched along the road.
        var written = Array.ConvertAll(words, static rows => new Sheet(Cell, Cell).Drawn(canvas => Write(canvas, rows)));
        return new Sheet(Width, Height).Paint((p, _) =>
        {
            var (x, y) = ((int)(p.X * Width), (int)(p.Y * Height));
            // The inverse of Box. Pixel (1600, 300) gives 1 * 8 + 6 = 14, Patch; pixel (400, 600)
            // gives Skid1 + 3, YellowLine.
            var mark = y < 2 * Cell ? (Mark)(y / Cell * 8 + x / Cell)
                : x < WordsLeft ? Mark.Skid1 + x / LongStep
                : Mark.Help + (x - WordsLeft) / Cell;
            var (left, top, width, height) = Box(mark);
            var place = new Vector2((p.X * Width - left) / width, (p.Y * Height - top) / height);
            // Long marks are narrower than their step of 128, and the strip to their right stays
            // neutral. For YellowLine that begins at pixel 408.
            if (place.X > 1) return Neutral;
            return mark switch
            {
                Mark.Manhole => manhole.At(place),
                Mark.Arrow => Worn(arrow.At(place), place, 7),
                >= Mark.Help => Worn(written[mark - Mark.Help].At(place), place, 9),
                _ => Paint(mark, place),
            };
        });
    }

    /// <summary>
    /// Grey as well as transparent, so that filtering at a mark's edge mixes in a colour that
    /// leaves the ground unchanged.
    /// </summary>
    private static readonly Vector4 Neutral = new(0.5f, 0.5f, 0.5f, 0);

    private static Vector4 Paint(Mark mark, Vector2 p)
    {
        var middle = (p - new Vector2(0.5f)) * 2;
        // The distance is 0 in the centre, 1 at the middle of each side and 1.41 in the corners,
        // so fade reaches 0 before a mark can be cut off by its cell.
        float far = middle.Length(), fade = 1 - Step(0.65f, 1, far);
        // The noises below use seeds up to seed + 5, layers included, so steps of 7 keep the marks
        // from sharing any.
        int seed = 200 + (int)mark * 7;
        switch (mark)
        {
            case Mark.Cracks1 or Mark.Cracks2 or Mark.Cracks3:
                return Dark(0.2f, Crack(p, 7, seed, 0.035f) * fade);
            case Mark.Net:
                return Dark(0.14f,
                    MathF.Max(Crack(p, 14, seed, 0.06f), 0.25f * Cloud(p, 6, seed)) * fade * Step(-0.25f, 0.1f, Cloud(p, 4, seed + 3)));
            // X is held at 0.3 so that the sideways shift depends on Y alone and the line stays
            // whole across its width.
            case Mark.Tar1 or Mark.Tar2:
                // One long crack that was filled with tar, thinner towards its ends.
                float off = MathF.Abs(middle.X - 0.55f * TileNoise.Layers(p with { X = 0.3f }, 1, 3, 5, seed)),
                    thick = 0.036f * (1 - Step(0.5f, 0.98f, MathF.Abs(middle.Y)));
                // Near the ends thick is 0 and both limits of Step would coincide, so the strength
                // is set directly.
                return Dark(0.17f, thick <= 0 ? 0 : 1 - Step(thick * 0.5f, thick, off));
            case Mark.Scorch:
                return Dark(0.2f, Step(0.25f, 0.9f, 1 - far + 0.35f * Cloud(p, 5, seed)) * 0.8f);
            case Mark.Blood1 or Mark.Blood2:
                // Without noise the edge would be a circle at 0.62; the noise frays it, and the
                // narrow step keeps it sharp.
                float splash = 0.62f - far + 0.5f * Cloud(p, 4, seed) + 0.2f * Cloud(p, 14, seed + 1);
                return new Vector4(0.30f, 0.045f, 0.03f, Step(0, 0.06f, splash) * 0.9f);
            case Mark.Leaves1 or Mark.Leaves2:
                float leaf = TileNoise.Borders(p, 22, seed), tone = Cloud(p, 17, seed + 1);
                // Being far from a cell border leaves one island, a leaf, in a cell. The second
                // test thins them outwards: the cloud must exceed -0.1 in the centre but 0.4 at
                // the sides.
                bool lies = leaf > 0.26f && Cloud(p, 5, seed + 2) > -0.1f + far * 0.5f;
                return lies ? new Vector4(0.95f, 0.56f + 0.25f * tone, 0.2f, 0.95f) : Neutral;
            case Mark.Oil:
                return Dark(0.26f, Step(0.1f, 0.7f, 1 - far + 0.3f * Cloud(p, 4, seed)) * 0.75f);
            case Mark.Drift:
                return new Vector4(0.95f, 0.72f, 0.5f, Step(0.1f, 0.8f, 1 - far + 0.5f * Cloud(p, 5, seed)) * 0.7f);
            case Mark.Patch:
                float edge = MathF.Max(MathF.Abs(middle.X), MathF.Abs(middle.Y));
                // Mottled inside, with an opaque rim from 0.93 to 0.97 like a sealed seam.
                return new Vector4(0.40f, 0.40f, 0.41f, edge < 0.93f ? 0.8f + 0.15f * Cloud(p, 12, seed) : edge < 0.97f ? 1 : 0);
            case Mark.Skid1 or Mark.Skid2:
                // Two tyres, 1.5 m apart on 2 m; they begin and end softly.
                float tyre = MathF.Abs(MathF.Abs(middle.X) - 0.72f);
                float tread = 0.75f + 0.25f * MathF.Sin(p.X * 180);
                float pressed = Step(0, 0.12f, p.Y) * (1 - Step(0.55f, 1, p.Y + 0.15f * TileNoise.At(p, 1, 5, seed)));
                return Dark(0.2f, (1 - Step(0.1f, 0.17f, tyre)) * tread * pressed * (0.75f + 0.3f * TileNoise.At(p, 2, 9, seed + 1)));
            case Mark.WhiteLine or Mark.Dash or Mark.Bar:
                // The cell ends at 1, so a length of 2 lets WhiteLine run through to both ends.
                // Dash and Bar stop about 5 pixels short of them.
                float width = mark == Mark.Bar ? 0.94f : 0.8f, length = mark == Mark.WhiteLine ? 2 : 0.98f;
                return Worn(White with { W = MathF.Abs(middle.X) < width && MathF.Abs(middle.Y) < length ? 1 : 0 }, p, seed);
            case Mark.YellowLine:
                return Worn(Yellow with { W = MathF.Abs(middle.X) < 0.8f ? 1 : 0 }, p, seed);
            case Mark.DoubleLine:
                return Worn(Yellow with { W = MathF.Abs(MathF.Abs(middle.X) - 0.62f) < 0.28f ? 1 : 0 }, p, seed);
            // Of the marks that Draw sends here only Gravel is left. Its threshold rises from -0.4
            // in the middle to 0.6 at the sides, so the stones thin out sideways. A new mark
            // without a case would also become gravel.
            default:
                float stone = TileNoise.Borders(p, 18, seed);
                return stone > 0.2f && Cloud(p, 6, seed) > MathF.Abs(middle.X) - 0.4f ? new Vector4(0.7f, 0.66f, 0.6f, 0.8f) : Neutral;
        }
    }

    private static readonly Vector4 White = new(0.98f, 0.97f, 0.92f, 1), Yellow = new(1, 0.74f, 0.24f, 1);

    /// <summary>Road paint that traffic has rubbed off in spots.</summary>
    private static Vector4 Worn(Vector4 paint, Vector2 p, int seed)
    {
        // In a line of 24 x 512 pixels, 2 x 40 cells are about 12 x 13 pixels each, so the spots
        // are nearly round. In a square cell the same noise gives streaks across.
        float rub = TileNoise.Layers(p, 2, 40, 3, seed) + 0.35f * TileNoise.At(p, 5, 120, seed + 5);
        // Fresh paint has an opacity of 0.92, and where it is rubbed most 15% of that remains.
        return paint with { W = paint.W * (1 - 0.85f * Step(0.18f, 0.42f, rub)) * 0.92f };
    }

    /// <summary>
    /// Callers may pass strengths outside 0 to 1, as noise often does; they are clamped here.
    /// </summary>
    private static Vector4 Dark(float tone, float strength) => new(tone, tone, tone * 0.98f, Math.Clamp(strength, 0, 1));

    /// <summary>A few of the borders between random cells; all of them would be a honeycomb.</summary>
    private static float Crack(Vector2 p, int cells, int seed, float width)
    {
        var bent = p + new Vector2(Cloud(p, 9, seed + 1), Cloud(p, 9, seed + 2)) * 0.03f;
        // Where this cloud is below -0.1 the thickness is 0 and the borders vanish, which breaks
        // the net into single cracks.
        float thick = width * Step(-0.1f, 0.35f, Cloud(p, 3, seed + 3));
        return thick <= 0 ? 0 : 1 - Step(thick * 0.35f, thick, TileNoise.Borders(bent, cells, seed));
    }

    private static float Cloud(Vector2 p, int cells, int seed) => TileNoise.Layers(p, cells, 3, seed);

    private static void Manhole(SKCanvas canvas)
    {
        using var rim = new SKPaint { IsAntialias = true, Color = 0xf0363534 };
        using var lid = new SKPaint { IsAntialias = true, Color = 0xf05c5a57 };
        using var groove = new SKPaint { IsAntialias = true, Color = 0xf0353433, Style = SKPaintStyle.Stroke, StrokeWidth = 7 };
        canvas.DrawCircle(128, 128, 122, rim);
        canvas.DrawCircle(128, 128, 108, lid);
        // The rings have radii 26, 52, 78 and 104. With half the stroke the last reaches 107.5,
        // just inside the lid's 108.
        for (int radius = 26; radius < 108; radius += 26) canvas.DrawCircle(128, 128, radius, groove);
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 8);
            canvas.DrawLine(128 + sin * 28, 128 + cos * 28, 128 + sin * 104, 128 + cos * 104, groove);
        }
    }

    private static void Arrow(SKCanvas canvas)
    {
        using var white = new SKPaint { IsAntialias = true, Color = 0xfffaf8ec };
        using var shape = new SKPathBuilder();
        shape.AddPoly([new(128, 8), new(188, 96), new(146, 96), new(146, 248), new(110, 248), new(110, 96), new(68, 96)], true);
        using var path = shape.Detach();
        canvas.DrawPath(path, white);
    }

    private static void Write(SKCanvas canvas, string[] rows)
    {
        using var white = new SKPaint { IsAntialias = true, Color = 0xfffaf8ec };
        float rowHeight = (Cell - 24f) / rows.Length;
        for (int i = 0; i < rows.Length; i++)
        {
            using var font = FontFace.Bold.Font(rowHeight * 1.1f, 1, 0);
            // Words wider than 232 pixels are squeezed to fit, and shorter ones are never widened.
            // The width is measured before ScaleX changes.
            font.ScaleX = MathF.Min(1, (Cell - 24) / font.MeasureText(rows[i]));
            // DrawText takes the baseline, so half the height of a capital is added to the row's
            // centre. Two rows have their centres at 70 and 186.
            canvas.DrawText(rows[i], Cell / 2f, 12 + (i + 0.5f) * rowHeight + font.Size * FontFace.CapHeight / 2,
                SKTextAlign.Center, font, white);
        }
    }

    private static float Step(float from, float to, float x) => Ground.Smooth(from, to, x);
}
