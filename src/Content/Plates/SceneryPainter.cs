/*
 * Paints a road scene onto a canvas, from back to front, so that each layer covers the edge of the
 * one behind it. Paint picks the way: a tunnel is drawn by a static method with fixed colours, and
 * any other scenery by an instance that holds its palette, its size and a seeded random source.
 * That instance draws sky, skylines and road in this order, and a vignette darkens the result.
 * Clouds, silhouettes and windows take their numbers from the same random source, so an added or
 * removed draw changes what comes after it.
 */
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// Roads into a distance: a sky of three colours with clouds, a low sun, three rows of silhouettes that pale towards the horizon, and the
/// road with its poles. Vertical lengths are fractions of the picture's height, horizontal ones of its width.
/// </summary>
internal sealed class SceneryPainter
{
    /// <summary>
    /// Makes one row of silhouettes that stand on the line foot. Size is the scale for heights and
    /// widths alike, and some shapes rise above it, towers up to 1.15 times.
    /// </summary>
    private delegate Outline Row(Rng random, float width, float foot, float size);

    /// <summary>
    /// Colours are 0xRRGGBB without alpha. Windows left at 0 means that the skyline gets no lit
    /// windows.
    /// </summary>
    private sealed record Palette(uint Top, uint Middle, uint Horizon, uint Sun, uint Far, uint Near, uint Ground, Row Skyline)
    {
        public float SunX { get; init; } = 0.6f;
        public float Clouds { get; init; } = 0.6f;
        public uint Windows { get; init; }
    }

    /// <summary>
    /// Has no entry for the tunnel, so the constructor would throw for it; Paint branches off
    /// before that.
    /// </summary>
    private static readonly Dictionary<Scenery, Palette> palettes = new()
    {
        [Scenery.City] = new(0x3A1E38, 0xA8523A, 0xF6B45A, 0xFFE9A8, 0x8A5A44, 0x2A1C22, 0x4A3428, Towers) { Windows = 0xFFD068 },
        [Scenery.Desert] = new(0x5A1416, 0xB83A24, 0xF08A4A, 0xFFD08A, 0x8A3A28, 0x2E1414, 0x6A3420, Mesas) { SunX = 0.3f },
        [Scenery.Harbor] =
            new(0x101E3C, 0x2A558A, 0x9CC4DC, 0xE8F6FF, 0x3C5C80, 0x0E1626, 0x24384C, Towers) { Windows = 0xFFE6A0, SunX = 0.75f },
        [Scenery.Arena] = new(0x0A0812, 0x241838, 0x6A4A9A, 0xD8B8FF, 0x2C2040, 0x0A0810, 0x1C1828, Floodlights) { Clouds = 0.3f },
        [Scenery.Hills] = new(0x0C1E10, 0x2C5A24, 0xA8C84A, 0xF0FFA8, 0x32502A, 0x0C140C, 0x24381C, Peaks) { SunX = 0.4f },
        [Scenery.Forest] = new(0x16281E, 0x3E5C3E, 0xC8C488, 0xFFF6C8, 0x3C5438, 0x0E1812, 0x2E3A24, Firs) { SunX = 0.7f },
        [Scenery.Works] =
            new(0x1A0C0A, 0x6A2410, 0xF0701C, 0xFFD070, 0x5A2814, 0x160C0A, 0x2E1A14, Chimneys) { Clouds = 0.9f, Windows = 0xFF9A30 },
        [Scenery.Market] =
            new(0x08242C, 0x146068, 0x5CD0C0, 0xD8FFF0, 0x1E5A60, 0x061418, 0x143438, Towers) { Windows = 0xFFF0A0, SunX = 0.25f },
        [Scenery.Graves] = new(0x14161E, 0x3A4256, 0x98A4B8, 0xF0F4FF, 0x3E4656, 0x0E1016, 0x2A2E36, Crosses) { Clouds = 0.8f },
        [Scenery.Night] =
            new(0x04060E, 0x101A34, 0x34507A, 0xDCE8FF, 0x1A2844, 0x04060C, 0x101824, Towers) { Windows = 0xFFD880, Clouds = 0.35f },
    };

    private readonly SKCanvas canvas;
    private readonly Palette palette;
    private readonly Rng random;
    private readonly float width, height, horizon;

    private SceneryPainter(SceneryPlate plate, SKCanvas canvas)
    {
        this.canvas = canvas;
        palette = palettes[plate.Scenery];
        // The same plate gives the same picture again. The factor 101 keeps variants 0 to 100 of
        // one scenery apart from those of the next: scenery 2 with variant 3 has the seed 205.
        random = new Rng((int)plate.Scenery * 101 + plate.Variant);
        (width, height, horizon) = (plate.Width, plate.Height, plate.Height * 0.64f);
    }

    public static void Paint(SceneryPlate plate, SKCanvas canvas)
    {
        if (plate.Scenery == Scenery.Tunnel)
        {
            Tunnel(plate, canvas);
            return;
        }
        var painter = new SceneryPainter(plate, canvas);
        painter.Sky();
        painter.Skylines();
        painter.Road();
        Vignette(canvas, plate.Width, plate.Height);
    }

    private void Sky()
    {
        using var paint = new SKPaint { IsAntialias = true };
        // The sky goes one unit below the horizon, under the ground that is painted later, so that
        // no seam shows between them.
        Fill(paint, SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, horizon),
            [Sk(palette.Top), Sk(palette.Middle), Sk(palette.Horizon)], [0, 0.55f, 1], SKShaderTileMode.Clamp), 0, horizon + 1);
        // Clouds come before the sun, so that its added light brightens them too.
        Clouds();
        var sun = new SKPoint(width * palette.SunX, horizon - height * 0.05f);
        paint.BlendMode = SKBlendMode.Plus;
        // The bright disc ends at 0.09 of the radius, about 5% of the picture's height; the rest
        // is a wide halo that fades to nothing.
        Fill(paint, SKShader.CreateRadialGradient(sun, height * 0.55f,
            [Sk(palette.Sun), Sk(palette.Sun, 90), Sk(palette.Horizon, 40), Sk(palette.Horizon, 0)], [0, 0.09f, 0.3f, 1],
            SKShaderTileMode.Clamp), 0, horizon + 1);
    }

    /// <summary>NoiseField above a threshold, flattened, and brighter on the side of the sun.</summary>
    private void Clouds()
    {
        // Clouds are soft: half the resolution is enough.
        int columns = Math.Max(1, (int)width / 2), rows = Math.Max(1, (int)horizon / 2);
        using var bitmap = new SKBitmap(new SKImageInfo(columns, rows, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        Color dark = Color.Lerp(Color.Rgb(palette.Top), Color.Rgb(palette.Middle), 0.4f),
            light = Color.Lerp(Color.Rgb(palette.Horizon), Color.Rgb(palette.Sun), 0.3f);
        // The random offset picks another stretch of the noise for each seed. The sign of toSun
        // points to the side where the sun stands.
        float from = random.Range(0f, 512f), toSun = palette.SunX > 0.5f ? 2.5f : -2.5f;
        unsafe
        {
            // Pixels are written straight into the bitmap, at y * columns + x. This relies on four
            // bytes per pixel and rows without padding.
            uint* to = (uint*)bitmap.GetPixels();
            for (int y = 0; y < rows; y++)
                for (int x = 0; x < columns; x++)
                {
                    // A step down goes 2.8 times as far through the noise as a step across, which
                    // makes the clouds wide and low.
                    float here = NoiseField.Soft.At(from + x * 1.5f, y * 4.2f),
                        beside = NoiseField.Soft.At(from + (x + toSun) * 1.5f, (y + 1) * 4.2f);
                    // Noise up to 0.5 is clear sky and 0.7 is full cloud; towards the horizon the
                    // cover thins to 0.4 of that. Noise 0.6 halfway down with Clouds at 0.6 gives
                    // 0.5 * 0.6 * 0.7 = 0.21.
                    float thick = Math.Clamp((here - 0.5f) * 5, 0, 1) * palette.Clouds * (1 - y / (float)rows * 0.6f);
                    // Where the noise falls off towards the sun, here exceeds beside and the
                    // colour shifts to light; on the far side of a cloud it shifts to dark.
                    var color = Color.Lerp(dark, light, 0.35f + (here - beside) * 6 + y / (float)rows * 0.3f);
                    // The colour is stored without being multiplied by its alpha, as the bitmap is
                    // declared Unpremul.
                    to[y * columns + x] = Pack.Unit(color.R, color.G, color.B, thick);
                }
        }
        canvas.DrawBitmap(bitmap, new SKRect(0, 0, width, horizon), new SKSamplingOptions(SKFilterMode.Linear));
    }

    private void Skylines()
    {
        // Row 0 is the farthest and tallest, at 0.34 of the height, then 0.27 and 0.20, so the
        // rows behind still show above those in front.
        for (int row = 0; row < 3; row++)
        {
            var skyline = palette.Skyline(random, width, horizon + 1, height * (0.34f - row * 0.07f));
            var body = Color.Lerp(Color.Rgb(palette.Far), Color.Rgb(palette.Near), row / 2f);
            // The foot of a row is mixed with the horizon's colour like haze: 75% of it in the
            // farthest row, 50% and 25% in the nearer ones.
            var foot = Color.Lerp(Color.Rgb(palette.Horizon), body, 0.25f + row * 0.25f);
            var area = skyline.Bounds;
            // The fade starts at the real top of this random outline, keeps the body colour for
            // 35% of the way and reaches the haze at the horizon.
            using var fade = SKShader.CreateLinearGradient(new SKPoint(0, area.Top), new SKPoint(0, horizon),
                [Sk(body), Sk(body), Sk(foot)], [0, 0.35f, 1], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { IsAntialias = true, Shader = fade };
            canvas.DrawPath(skyline.Path, paint);
            // The farthest row stays dark. Strength is 0.65 for the middle row and 0.95 for the
            // nearest, which gives the lamps an alpha of 123 and 180.
            if (palette.Windows != 0 && row > 0) Windows(skyline, 0.35f + row * 0.3f);
        }
    }

    /// <summary>
    /// Lays a grid over the bounds of the outline and lights about one cell in seven. Cells outside
    /// the shape are drawn as well and cut off by the clip, so the number of random draws depends
    /// on the bounds, not on the shape.
    /// </summary>
    private void Windows(Outline skyline, float strength)
    {
        canvas.Save();
        canvas.ClipPath(skyline.Path);
        using var lamp = new SKPaint { Color = Sk(palette.Windows, (byte)(190 * strength)) };
        var area = skyline.Bounds;
        // The minimum of 4 keeps the grid coarse on small plates and the loops finite.
        float step = Math.Max(4, height * 0.022f);
        for (float y = area.Top + step; y < horizon - step; y += step * 1.3f)
            for (float x = area.Left; x < area.Right; x += step)
                if (random.Chance(0.14f)) canvas.DrawRect(x, y, step * 0.4f, step * 0.55f, lamp);
        // Without this, the rows and the road that follow would be clipped to this skyline.
        canvas.Restore();
    }

    private void Road()
    {
        using var paint = new SKPaint { IsAntialias = true };
        Fill(paint, SKShader.CreateLinearGradient(new SKPoint(0, horizon), new SKPoint(0, height),
            [Sk(palette.Horizon), Sk(palette.Ground), Sk(Color.Rgb(palette.Ground) * 0.45f)], [0, 0.3f, 1], SKShaderTileMode.Clamp),
                horizon, height);
        // Half the road's width at the horizon and at the lower edge. On a narrow plate the height
        // decides: 200 by 400 gives max(92, 160) = 160, so the road runs out past both sides.
        float middle = width / 2, far = width * 0.012f, near = Math.Max(width * 0.46f, height * 0.4f);
        using var tar = SKShader.CreateLinearGradient(new SKPoint(0, horizon), new SKPoint(0, height),
            [Sk(Color.Lerp(Color.Rgb(palette.Horizon), Color.Rgb(0x202024), 0.45f)), Sk(0x26262B), Sk(0x121215)],
            [0, 0.35f, 1], SKShaderTileMode.Clamp);
        paint.Shader = tar;
        canvas.DrawPath(
            Outline.Polygon(middle - far, horizon, middle + far, horizon, middle + near, height, middle - near, height).Path, paint);
        // A shader takes the place of the paint's colour, so it has to go before the flat colours
        // below can show.
        paint.Shader = null;
        paint.Color = Sk(0xD8D0C0, 150);
        Side(-1);
        Side(1);
        // Each dash and pole is 0.56 as large as the one before.
        paint.Color = Sk(0xF0B63A);
        // Size is the closeness to the viewer, 1 at the lower edge and 0 at the horizon. It falls
        // from 1 to 0.031, which makes seven dashes.
        for (float size = 1; size > 0.03f; size *= 0.56f)
        {
            // A dash covers 0.72 to 0.98 of its size, and the next one starts at 0.56 * 0.98 =
            // 0.55, which leaves the gap. Its top is narrower by about the same ratio, so the
            // sides point to the vanishing point.
            float bottom = horizon + (height - horizon) * size * 0.98f, top = horizon + (height - horizon) * size * 0.72f,
                half = near * size * 0.028f;
            canvas.DrawPath(Outline.Polygon(middle - half * 0.75f, top, middle + half * 0.75f, top, middle + half,
                bottom, middle - half, bottom).Path, paint);
        }
        Poles(middle, near);

        // Draws an edge line with whatever colour the shared paint has at the time of the call. It
        // stays inside the tar, between 0.90 and 0.96 of the half width at the horizon and 0.90
        // and 0.93 at the lower edge.
        void Side(int side) => canvas.DrawPath(Outline.Polygon(middle + side * far * 0.9f, horizon, middle + side * far * 0.96f, horizon,
            middle + side * near * 0.93f, height, middle + side * near * 0.9f, height).Path, paint);
    }

    /// <summary>
    /// Draws a line of poles to the right of the road, from the nearest to the farthest, and hangs
    /// a wire from each to the one before.
    /// </summary>
    private void Poles(float middle, float near)
    {
        using var pole = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Butt };
        SKPoint? last = null;
        // Seven poles, each 0.62 as large as the one before.
        for (float size = 0.8f; size > 0.04f; size *= 0.62f)
        {
            // The foot stands at 0.7 of the size, where the road is about 0.7 * near * size wide
            // to one side, so an x of 1.35 keeps the pole well off the tar.
            float x = middle + near * size * 1.35f, foot = horizon + (height - horizon) * size * 0.7f, top = foot - height * 0.62f * size;
            // The nearest pole has the full near colour, as 0.35 + 0.8 is capped at 1; farther
            // ones pale into the horizon.
            pole.Color = Sk(Color.Lerp(Color.Rgb(palette.Horizon), Color.Rgb(palette.Near), Math.Min(1, 0.35f + size)));
            pole.StrokeWidth = Math.Max(0.7f, height * 0.014f * size);
            canvas.DrawLine(x, foot, x, top, pole);
            canvas.DrawLine(x - height * 0.07f * size, top + height * 0.05f * size, x + height * 0.07f * size,
                top + height * 0.05f * size, pole);
            var end = new SKPoint(x, top + height * 0.05f * size);
            if (last is { } from)
            {
                // Thins the stroke for the wire; the next pass sets the width anew before it draws
                // its pole.
                pole.StrokeWidth *= 0.4f;
                using var wire = new SKPathBuilder();
                wire.MoveTo(from);
                // The control point lies below the lower of the two ends, which makes the wire sag
                // between the crossbars.
                wire.QuadTo((from.X + end.X) / 2, Math.Max(from.Y, end.Y) + height * 0.05f * size, end.X, end.Y);
                using var path = wire.Detach();
                canvas.DrawPath(path, pole);
            }
            last = end;
        }
    }

    /// <summary>
    /// Draws everything around one vanishing point. It takes just the size from the plate and uses
    /// no random numbers, so variants of one size look the same.
    /// </summary>
    private static void Tunnel(SceneryPlate plate, SKCanvas canvas)
    {
        var (width, height) = (plate.Width, plate.Height);
        var end = new SKPoint(width / 2, height * 0.56f);
        using var paint = new SKPaint { IsAntialias = true };
        float far = MathF.Max(width, height);
        using var glow = SKShader.CreateRadialGradient(end, far * 0.7f, [Sk(0xFFE9A8), Sk(0xE88A24), Sk(0x5A2E12), Sk(0x140C0A)],
            [0, 0.08f, 0.35f, 1], SKShaderTileMode.Clamp);
        paint.Shader = glow;
        canvas.DrawRect(0, 0, width, height, paint);
        paint.Shader = null;
        // Ten rings, shrinking by 0.72 towards the vanishing point, with a lamp on either side in
        // each.
        for (float size = 1; size > 0.05f; size *= 0.72f)
        {
            // One paint serves both the stroked rings and the filled lamps, so the style is
            // switched twice in a pass. The loop leaves it on Fill, which the road below needs.
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = far * 0.035f * size;
            paint.Color = new SKColor(12, 8, 8, 120);
            canvas.DrawCircle(end.X, end.Y, far * 0.62f * size, paint);
            paint.Style = SKPaintStyle.Fill;
            paint.Color = Sk(0xFFE08A);
            // The lamps sit 0.55 * far * size from the centre, inside the ring at 0.62.
            foreach (int side in (int[])[-1, 1])
                canvas.DrawOval(end.X + side * far * 0.36f * size, end.Y - far * 0.42f * size, far * 0.035f * size,
                    far * 0.014f * size, paint);
        }
        using var tar = SKShader.CreateLinearGradient(end, new SKPoint(end.X, height), [Sk(0xC87A2A), Sk(0x2A2420), Sk(0x121012)],
            [0, 0.3f, 1], SKShaderTileMode.Clamp);
        paint.Shader = tar;
        // Painted after the rings, to cover their lower parts. It starts six units wide rather
        // than as a point.
        canvas.DrawPath(
            Outline.Polygon(end.X - 3, end.Y + 2, end.X + 3, end.Y + 2, width * 0.98f, height, width * 0.02f, height).Path, paint);
        paint.Shader = null;
        paint.Color = Sk(0xF0B63A);
        for (float size = 1; size > 0.05f; size *= 0.56f)
        {
            float bottom = end.Y + (height - end.Y) * size * 0.98f, top = end.Y + (height - end.Y) * size * 0.74f,
                half = width * 0.014f * size;
            canvas.DrawPath(Outline.Polygon(end.X - half * 0.75f, top, end.X + half * 0.75f, top, end.X + half,
                bottom, end.X - half, bottom).Path, paint);
        }
        Vignette(canvas, width, height);
    }

    private static void Vignette(SKCanvas canvas, float width, float height)
    {
        // The radius is half the diagonal, so the darkest value is reached about at the corners;
        // the middle stays nearly clear up to 55% of the way.
        using var shade = SKShader.CreateRadialGradient(new SKPoint(width / 2, height * 0.48f),
            MathF.Sqrt(width * width + height * height) / 2,
            [new SKColor(0, 0, 0, 0), new SKColor(0, 0, 0, 30), new SKColor(0, 0, 0, 165)], [0, 0.55f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shade };
        canvas.DrawRect(0, 0, width, height, paint);
    }

    // ---- silhouettes; the sky stays open near the sun, so none is as high as the picture ----

    private static Outline Towers(Rng random, float width, float foot, float size)
    {
        List<Outline> all = [];
        // The step depends on the width of the tower, so it is taken at the end of the body. The
        // start left of the picture lets a tower be cut by the edge.
        for (float x = -size * 0.2f; x < width;)
        {
            float wide = size * random.Range(0.22f, 0.5f), high = size * random.Range(0.35f, 1.15f), cut = high * random.Range(0f, 0.12f);
            // The roof peaks at 40% of the width and slopes down to both sides.
            all.Add(Outline.Polygon(x, foot - high + cut, x + wide * 0.4f, foot - high, x + wide,
                foot - high + cut * 0.4f, x + wide, foot, x, foot));
            // The mast reaches from 1.18 down to 0.98 of the tower's height, low enough to join
            // the sloping roof.
            if (random.Chance(0.25f)) all.Add(Outline.Box(x + wide * 0.5f, foot - high * 1.18f, size * 0.015f, high * 0.2f));
            // A factor below 1 makes neighbours overlap, one above 1 leaves a gap of sky.
            x += wide * random.Range(0.85f, 1.3f);
        }
        return Outline.Heap(all);
    }

    private static Outline Mesas(Rng random, float width, float foot, float size)
    {
        // The low strip closes the gaps between mesas that stand apart.
        List<Outline> all = [Outline.Box(0, foot - size * 0.1f, width, size * 0.1f)];
        for (float x = -size * 0.3f; x < width; x += size * random.Range(0.9f, 1.7f))
        {
            float wide = size * random.Range(0.5f, 1.3f), high = size * random.Range(0.3f, 0.95f);
            all.Add(Outline.Polygon(x - size * 0.22f, foot, x, foot - high * 0.45f, x + size * 0.05f, foot - high, x + wide,
                foot - high * 0.96f, x + wide + size * 0.06f, foot - high * 0.4f, x + wide + size * 0.3f, foot));
        }
        return Outline.Heap(all);
    }

    private static Outline Peaks(Rng random, float width, float foot, float size)
    {
        var points = new List<float> { -10, foot };
        // The ridge runs on past the right edge; if it stopped there, its last slope could drop to
        // the ground well inside the picture.
        for (float x = -10; x < width + size * 0.3f; x += size * random.Range(0.14f, 0.32f))
            points.AddRange([x, foot - size * random.Range(0.2f, 1f)]);
        points.AddRange([width + 10, foot]);
        return Outline.Polygon([.. points]);
    }

    private static Outline Firs(Rng random, float width, float foot, float size)
    {
        // The strip hides the open space under the lowest branches, which end 0.1 of a tree's
        // height above the foot: at most 0.115 of size, against a strip of 0.15.
        List<Outline> all = [Outline.Box(0, foot - size * 0.15f, width, size * 0.15f)];
        for (float x = 0; x < width; x += size * random.Range(0.1f, 0.24f))
        {
            float high = size * random.Range(0.5f, 1.15f), half = high * 0.17f;
            for (int i = 0; i < 4; i++)
            {
                // The four tiers start at 1, 0.8, 0.6 and 0.4 of the height and are 0.3 deep, so
                // each overlaps the next by 0.1.
                float top = foot - high * (1 - i * 0.2f), reach = half * (0.4f + i * 0.22f);
                all.Add(Outline.Polygon(x, top, x + reach, top + high * 0.3f, x - reach, top + high * 0.3f));
            }
        }
        return Outline.Heap(all);
    }

    private static Outline Chimneys(Rng random, float width, float foot, float size)
    {
        // The buildings are half as large: with a mast they reach at most 0.68 of size, below the
        // shortest chimney at 0.75.
        List<Outline> all = [Towers(random, width, foot, size * 0.5f)];
        for (float x = size * 0.1f; x < width; x += size * random.Range(0.5f, 1.1f))
        {
            float high = size * random.Range(0.75f, 1.2f), half = size * 0.05f;
            all.Add(Outline.Polygon(x - half * 0.7f, foot - high, x + half * 0.7f, foot - high, x + half, foot, x - half, foot));
        }
        return Outline.Heap(all);
    }

    private static Outline Crosses(Rng random, float width, float foot, float size)
    {
        // Uneven ground of at most 0.3 of size, lower than the smallest mark at 0.35.
        List<Outline> all = [Peaks(random, width, foot, size * 0.3f)];
        for (float x = size * 0.1f; x < width; x += size * random.Range(0.35f, 0.8f))
        {
            float high = size * random.Range(0.35f, 0.75f), arm = high * 0.2f, thick = high * 0.1f;
            var mark = random.Chance(0.6f)
                ? Outline.Box(x - thick / 2, foot - high, thick, high) + Outline.Box(x - arm, foot - high * 0.78f, 2 * arm, thick)
                : Outline.Box(x - arm, foot - high * 0.7f, 2 * arm, high * 0.7f, arm * 0.9f);
            // Tilts the mark around its own foot, so that it stays where it stands.
            all.Add(mark.Turn(random.Range(-7f, 7f), x, foot));
        }
        return Outline.Heap(all);
    }

    private static Outline Floodlights(Rng random, float width, float foot, float size)
    {
        List<Outline> all =
        [
            Outline.Svg(FormattableString.Invariant(
                $"M0 {foot} V{foot - size * 0.4f} Q{width / 2} {foot - size * 0.15f} {width} {foot - size * 0.4f} V{foot} Z"))
        ];
        for (float x = size * 0.15f; x < width; x += size * random.Range(0.7f, 1.1f))
            all.Add(Outline.Box(x, foot - size, size * 0.035f, size)
                + Outline.Box(x - size * 0.13f, foot - size * 1.1f, size * 0.3f, size * 0.16f, 1));
        return Outline.Heap(all);
    }

    // ---- colours ----

    private void Fill(SKPaint paint, SKShader shader, float top, float bottom)
    {
        // Takes over the shader and disposes it after the one rectangle, so a caller must pass a
        // fresh one and not use it again.
        paint.Shader = shader;
        canvas.DrawRect(0, top, width, bottom - top, paint);
        paint.Shader = null;
        shader.Dispose();
    }

    private static SKColor Sk(uint rgb, byte alpha = 255) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, alpha);
    /// <summary>
    /// Expects parts from 0 to 1 and cuts off the fraction, so 0.45 becomes 114. The result is
    /// opaque, whatever the alpha of the colour.
    /// </summary>
    private static SKColor Sk(Color color) => new((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255));
}
