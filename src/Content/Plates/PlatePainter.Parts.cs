/*
 * Draws the small pieces of the interface, such as bars, dials, tape and glows, and holds the
 * helpers that painters throughout the class build on. The Paint overloads are reached through
 * Register, while the helpers are called directly. Layers go from back to front, as a rule shadow,
 * ink, then relief, because a later call covers what lies beneath it. No state is kept between
 * calls: paints, shaders and blurs are disposed where they are used, and the paint made by
 * Gradient belongs to its caller.
 */
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

internal static partial class PlatePainter
{
    /// <summary>
    /// The depth comes from a blurred stroke along the edge: clipped to the hollow, only its inner
    /// half shows and darkens the floor near the walls.
    /// </summary>
    private static void Well(SKCanvas canvas, float x, float y, float width, float height)
    {
        // The cut shrinks with low wells: 15 high gives 5, and from 24 upwards it stays at 8.
        var hollow = Outline.Plate(x, y, width, height, Math.Min(8, height / 3), 2);
        using var deep = Gradient(y, y + height, new SKColor(0x0B, 0x0C, 0x10), new SKColor(0x1B, 0x1D, 0x23));
        canvas.DrawPath(hollow.Path, deep);
        canvas.Save();
        // Holds until Restore, so the shade and the straight lip below both end at the hollow's
        // cut corners.
        canvas.ClipPath(hollow.Path, SKClipOperation.Intersect, true);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.6f);
        using var shade = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 4,
            Color = new SKColor(0, 0, 0, 190),
            MaskFilter = blur
        };
        canvas.DrawPath(hollow.Move(0, -0.5f).Path, shade);
        // The lower lip catches the light.
        using var lip = new SKPaint { Color = new SKColor(255, 255, 255, 33) };
        canvas.DrawRect(x, y + height - 1.3f, width, 1.3f, lip);
        canvas.Restore();
    }

    private static void Paint(StripPlate plate, SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0x0A, 0x08, 0x0A, 184) };
        canvas.DrawPath(Outline.Plate(0, 0, plate.Width, plate.Height, Math.Min(10, plate.Height / 3)).Path, paint);
    }

    private static void Paint(TapePlate plate, SKCanvas canvas)
    {
        // Torn ends: the same for tapes of one size.
        var random = new Rng((long)(plate.Width * 31 + plate.Height));
        var points = new List<float>();
        const int teeth = 7;
        // Runs down the right side, and the next loop runs up the left, so the points form one
        // ring that does not cross itself. Odd steps are set in by 3.5, and a random 0 to 3 is
        // added to all. At height 28 the eight points of a side lie 4 apart.
        for (int i = 0; i <= teeth; i++) points.AddRange([plate.Width - random.Range(0f, 3) - i % 2 * 3.5f, plate.Height * i / teeth]);
        for (int i = teeth; i >= 0; i--) points.AddRange([random.Range(0f, 3) + i % 2 * 3.5f, plate.Height * i / teeth]);
        var tape = Outline.Polygon([.. points]);
        Shadow(canvas, tape, 2, 2.5f);
        // Red and green have shades of their own here; any other colour comes out as yellow tape.
        uint color = plate.Color == PlateColor.Red ? 0xE0533Cu : plate.Color == PlateColor.Green ? 0xA9C88Au : 0xE8C22Eu;
        Relief.Draw(canvas, tape, new ReliefPaint(Ramp.Paint(color))
        {
            Bevel = 0.8f,
            Face = 0.5f,
            Gradient = 0.1f,
            Shine = 0.1f,
            Grain = 0.08f,
            Wear = new Wear(0.35f, 0.35f, 0, 0)
        });
        using var fold = new SKPaint { Color = new SKColor(255, 255, 255, 40) };
        canvas.DrawRect(4, plate.Height * 0.12f, plate.Width - 8, plate.Height * 0.07f, fold);
    }

    /// <summary>Diagonal stripes, rubbed off in places.</summary>
    private static void Hazard(SKCanvas canvas, Outline shape, float strength)
    {
        var area = shape.Bounds;
        canvas.Save();
        canvas.ClipPath(shape.Path, SKClipOperation.Intersect, true);
        Relief.Draw(canvas, shape,
            new ReliefPaint(new Ramp(0x0A0806, 0x120E09, 0x17120C, 0x2A231A, 0x4A4030)) { Bevel = 1.2f, Shine = 0.05f, Grain = 0.1f });
        // Stripe and gap together make one period, half each. A height of 20 gives 30; very low or
        // high shapes are held to 22 and 50.
        float high = area.Height, period = Math.Clamp(high * 1.5f, 22, 50);
        var stripes = Outline.Empty;
        // Stripes lean right by the full height, which is 45 degrees. Starting one height left of
        // the area puts the first stripe's top at the left edge, so the upper left corner is not
        // left bare.
        for (float x = area.Left - high; x < area.Right; x += period)
            stripes += Outline.Polygon(x, area.Bottom, x + period / 2, area.Bottom, x + period / 2 + high, area.Top, x + high, area.Top);
        // The stripes get a layer of their own, so that strength fades the finished, worn picture
        // as a whole. A strength of 0.55 gives alpha 140; keep it within 0 to 1, as the cast to
        // byte does not clamp.
        using var layer = new SKPaint { Color = new SKColor(255, 255, 255, (byte)(255 * strength)) };
        canvas.SaveLayer(layer);
        Relief.Draw(canvas, stripes,
            new ReliefPaint(Ramp.Paint(0xF2B211)) { Bevel = 0, Shine = 0, Grain = 0.1f, Wear = new Wear(1, 0.6f, 0, 0.4f) }, area);
        // The first Restore merges the stripe layer into the canvas, the second lifts the clip.
        canvas.Restore();
        canvas.Restore();
    }

    private static void Paint(BarPlate plate, SKCanvas canvas)
    {
        // The slant takes 0.3 of the height: the top edge starts that far in, and the bottom edge
        // ends that far short of the right side.
        float lean = plate.Height * 0.3f;
        var bar = Outline.Polygon(lean, 0, plate.Width, 0, plate.Width - lean, plate.Height, 0, plate.Height);
        // Brighter shades than Base gives for the same names; colours not listed here fall back to
        // Base.
        uint color = plate.Color switch
        {
            PlateColor.Blue => 0x43A9EE,
            PlateColor.Orange => 0xFF9D1C,
            PlateColor.Green => 0x8FD62A,
            PlateColor.Yellow => 0xFFC31F,
            PlateColor.Red => 0xFF4A35,
            _ => Base(plate.Color),
        };
        Relief.Draw(canvas, bar,
            new ReliefPaint(Ramp.Paint(color)) { Bevel = Math.Min(2.5f, plate.Height / 5), Gradient = 0.34f, Shine = 0.25f });
        using var gap = new SKPaint { IsAntialias = true, Color = new SKColor(12, 12, 16, 230), StrokeWidth = 2 };
        // Counting from 1 marks only the borders between fields: 4 fields get 3 lines, and 0 or 1
        // field gets none. The lines have the same slant as the bar's ends.
        for (int i = 1; i < plate.Fields; i++)
        {
            float x = plate.Width * i / plate.Fields;
            canvas.DrawLine(x + lean / 2, 0, x - lean / 2, plate.Height, gap);
        }
    }

    private static void Paint(DialPlate plate, SKCanvas canvas)
    {
        float radius = plate.Radius;
        // With a colour, only the lit ring is painted and the rest stays transparent. It uses the
        // same ring and ticks as the full dial below, so laid over a dial of equal radius it
        // covers that dial's dull ring exactly.
        if (plate.Color is { } color)
        {
            uint rgb = color switch
            {
                PlateColor.Green => 0x9BE22A,
                PlateColor.Yellow => 0xFFC31F,
                PlateColor.Red => 0xFF4A35,
                _ => Base(color)
            };
            Relief.Draw(canvas, Outline.Ring(radius, radius, radius * 0.78f, radius * 0.15f) - Ticks(radius),
                new ReliefPaint(Ramp.Paint(rgb)) { Bevel = 1.8f, Gradient = 0.2f });
            return;
        }
        // From here the dial is built from the outside in: the metal rim, the dark face at 0.89 of
        // the radius, the dull ring, and the hub at 0.66. Changing the order would hide the
        // smaller parts.
        var rim = Outline.Oval(radius, radius, radius);
        Shadow(canvas, rim, 2, 4);
        Ink(canvas, rim, 1.6f);
        Relief.Draw(canvas, rim, new ReliefPaint(frameRamp) { Bevel = 4, Face = 0.62f, Metal = true, Shine = 0.4f });
        Relief.Draw(canvas, Outline.Oval(radius, radius, radius * 0.89f),
            new ReliefPaint(fieldRamp) { Bevel = 1.5f, Face = 0.16f, Shine = 0.05f });
        Relief.Draw(canvas, Outline.Ring(radius, radius, radius * 0.78f, radius * 0.15f) - Ticks(radius),
            new ReliefPaint(fieldRamp) { Bevel = 1, Face = 0.4f, Shine = 0 });
        Relief.Draw(canvas, Outline.Oval(radius, radius, radius * 0.66f),
            new ReliefPaint(fieldRamp) { Bevel = 3, Face = 0.3f, Gradient = 0.3f, Shine = 0.1f });
    }

    /// <summary>
    /// One bar, from the top edge inwards by 0.4 of the radius, is repeated 12 times around the
    /// centre, 30 degrees apart. Taken away from the ring, the bars split it into 12 segments.
    /// </summary>
    private static Outline Ticks(float radius) => Outline.Box(radius - 1.1f, 0, 2.2f, radius * 0.4f).Around(12, radius, radius);

    private static void Paint(MarksPlate plate, SKCanvas canvas)
    {
        // Nothing to divide with one field or less; this also keeps a count of zero out of the
        // division below.
        if (plate.Count <= 1) return;
        float field = plate.Width / plate.Count, lean = plate.Height * 0.3f;
        // Counted from the right, the odd piece lies at the left end. With a width of 100 and a
        // field of 40, marks fall at 20 and 60; counted from the left, at 40 and 80.
        float first = plate.FromRight ? plate.Width % field : field;
        using var pen = new SKPaint { IsAntialias = true, Color = new SKColor(12, 12, 16, 200), StrokeWidth = Math.Min(2, field / 6) };
        // A first mark less than 1 from the left end moves on by one field, and the loop stops 1
        // short of the right end. So no mark sits on an end, even if rounding leaves a tiny
        // remainder.
        for (float x = first < 1 ? first + field : first; x < plate.Width - 1; x += field)
            canvas.DrawLine(x + lean / 2, 0, x - lean / 2, plate.Height, pen);
    }

    private static void Paint(HaloPlate plate, SKCanvas canvas)
    {
        // The light reaches past the plate by the margin, and the stops are shares of that whole
        // radius. It is brightest on the plate's own radius: 70 with a margin of 30 puts the peak
        // at 0.7. The stops stay in order while that share lies between 0.6 and 0.8.
        float radius = plate.Radius, whole = radius + plate.Margin;
        using var light = SKShader.CreateRadialGradient(new SKPoint(radius, radius), whole,
            [new SKColor(255, 255, 255, 0), new SKColor(255, 255, 255, 90), new SKColor(255, 255, 255, 230),
                new SKColor(255, 255, 255, 70), new SKColor(255, 255, 255, 0)],
            [0.45f, 0.6f, radius / whole, 0.8f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = light };
        canvas.DrawRect(-plate.Margin, -plate.Margin, 2 * whole, 2 * whole, paint);
    }

    private static void Paint(RaysPlate plate, SKCanvas canvas)
    {
        // Rays are as long as the way from the centre to a corner: 50 on a plate of 60 by 80.
        float x = plate.Width / 2, y = plate.Height / 2, far = MathF.Sqrt(x * x + y * y);
        var rays = Outline.Empty;
        const int count = 14;
        for (int i = 0; i < count; i++)
        {
            // Turned by 7 degrees: a ray that lies exactly level looks like part of a grid.
            float angle = 7 * MathF.PI / 180 + i * MathF.Tau / count, half = MathF.PI / count / 2;
            // half is a quarter of the step between two rays, so rays and gaps are equally wide.
            rays += Outline.Polygon(x, y, x + far * MathF.Cos(angle - half), y + far * MathF.Sin(angle - half),
                x + far * MathF.Cos(angle + half), y + far * MathF.Sin(angle + half));
        }
        using var fade = SKShader.CreateRadialGradient(new SKPoint(x, y), Math.Max(x, y),
            [new SKColor(255, 255, 255, 220), new SKColor(255, 255, 255, 110), new SKColor(255, 255, 255, 0)],
            [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = fade };
        canvas.DrawPath(rays.Path, paint);
        using var glow = SKShader.CreateRadialGradient(new SKPoint(x, y), Math.Min(x, y),
            [new SKColor(255, 255, 255, 130), new SKColor(255, 255, 255, 0)], [0, 1], SKShaderTileMode.Clamp);
        // The same paint now carries the glow, so the rays have to be drawn before this. The glow
        // ends at the nearer pair of sides.
        paint.Shader = glow;
        canvas.DrawRect(0, 0, plate.Width, plate.Height, paint);
    }

    private static void Paint(GlowPlate plate, SKCanvas canvas)
    {
        // Lies 2 outside the plate. Strokes are centred on it, so the light spills both outwards
        // and over the plate's border.
        var around = Outline.Plate(-2, -2, plate.Width + 4, plate.Height + 4, 13.5f);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6);
        using var glow = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 13,
            Color = new SKColor(0xFF, 0xD2, 0x4A, 215),
            MaskFilter = blur
        };
        // The soft light goes first, so that the thin line stays sharp on top of it.
        canvas.DrawPath(around.Path, glow);
        using var line = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 2.6f,
            Color = new SKColor(0xFF, 0xF2, 0xB0)
        };
        canvas.DrawPath(around.Path, line);
    }

    private static void Rivet(SKCanvas canvas, float x, float y)
    {
        var rivet = Outline.Oval(x, y, 4.6f);
        Shadow(canvas, rivet, 1, 1);
        Relief.Draw(canvas, rivet, Materials.Steel with { Bevel = 4, Roundness = 1 });
    }

    /// <summary>
    /// A stroke is centred on its outline, hence twice the width. Callers paint the shape
    /// afterwards to hide the inner half, leaving a border of the given width outside.
    /// </summary>
    private static void Ink(SKCanvas canvas, Outline shape, float width)
    {
        using var pen = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 2 * width,
            StrokeJoin = SKStrokeJoin.Miter,
            Color = ink
        };
        canvas.DrawPath(shape.Path, pen);
    }

    /// <summary>
    /// Reads only R, G and B, so the result is opaque. The channels have to lie within 0 to 1 to
    /// fit a byte.
    /// </summary>
    private static void Fill(SKCanvas canvas, Outline shape, Color color)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = new SKColor((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255))
        };
        canvas.DrawPath(shape.Path, paint);
    }

    /// <summary>
    /// Skia takes a sigma, so the blur is halved: 4 becomes 2. Call this before painting the shape,
    /// which then covers all but the part that shows around and below it.
    /// </summary>
    private static void Shadow(SKCanvas canvas, Outline shape, float down, float blur)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0, 0, 0, 153), MaskFilter = soft };
        canvas.DrawPath(shape.Move(0, down).Path, paint);
    }

    /// <summary>A cheaper shadow for plates: round corners look the same as cut ones in a shadow, and cost a fraction.</summary>
    private static void Shadow(SKCanvas canvas, float width, float height, float down, float blur)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0, 0, 0, 153), MaskFilter = soft };
        // Starts at the canvas origin, so it only suits plates drawn from 0,0.
        canvas.DrawRoundRect(0, down, width, height, 7, 7, paint);
    }

    /// <summary>
    /// The caller owns the paint and has to dispose of it. Above top and below bottom the end
    /// colours simply go on.
    /// </summary>
    private static SKPaint Gradient(float top, float bottom, SKColor from, SKColor to) => new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(new SKPoint(0, top), new SKPoint(0, bottom), [from, to], SKShaderTileMode.Clamp),
    };
}
