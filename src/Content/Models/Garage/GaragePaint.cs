/*
 * Computes the floor, wall, grime and shadow sheets pixel by pixel: Paint runs a function on
 * places from 0 to 1 across the sheet, which mixes base colours with tile noise. Floor and Wall
 * first draw their lines or writing on a Skia canvas scaled to metres and then sample that drawing
 * inside the function, so the drawing has to exist before Paint runs. Sizes come from GarageRoom,
 * which keeps the patterns in step with the room.
 */
using System.Numerics;
using SkiaSharp;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The colours of the workshop's concrete, plaster and markings, without any light.</summary>
internal static class GaragePaint
{
    private const int FloorSize = 2048;
    private const float FloorMetres = 2 * GarageRoom.HalfFloor;

    /// <summary>
    /// The middle of the sheet (0.5, 0.5) is the origin of the room, and (0, 0) gives x = -9, z =
    /// 9, because the sheet's y runs down while z runs towards the back wall.
    /// </summary>
    public static Vector3 OnFloor(Vector2 at) => new((at.X - 0.5f) * FloorMetres, 0, (0.5f - at.Y) * FloorMetres);

    /// <summary>Alpha is gloss.</summary>
    public static Sheet Floor()
    {
        var sheet = new Sheet(FloorSize, FloorSize);
        var marks = sheet.Drawn(Markings);
        return sheet.Paint((at, _) =>
        {
            var place = OnFloor(at);
            float broad = Noise(at, 7, 3, 1), patches = Noise(at, 36, 3, 2), grain = Noise(at, 420, 2, 3);
            var color = Vector3.Lerp(Rgb(0x625d57), Rgb(0x948d80), 0.55f * broad + 0.45f * patches) * (0.86f + 0.28f * grain);
            var mark = marks.At(at);
            color = Vector3.Lerp(color, mark.AsVector3(), mark.W * (0.25f + 0.7f * Step(0.3f, 0.5f, 0.6f * patches + 0.4f * grain)));
            float oil = Step(0.66f, 0.76f, 0.75f * Noise(at, 15, 3, 4) + 0.25f * patches), puddle = Step(0.54f, 0.62f, Noise(at, 9, 3, 5));
            float joint = Step(0.022f, 0.008f, Math.Min(FromJoint(place.X), FromJoint(place.Z)));
            float crack = Step(0.012f, 0.003f, TileNoise.Borders(at + new Vector2(patches - 0.5f) * 0.012f, 11, 6))
                * Step(0.45f, 0.6f, broad);
            color *= (1 - 0.55f * oil) * (1 - 0.16f * puddle) * (1 - Math.Max(0.5f * joint, 0.35f * crack));
            color *= Step(GarageRoom.HalfFloor, GarageRoom.HalfFloor - 2.5f, Math.Max(MathF.Abs(place.X), MathF.Abs(place.Z)));
            return new Vector4(color, (0.25f + 0.3f * patches + 0.5f * Math.Max(puddle, oil)) * (1 - joint));
        });

        // Distance to the nearest joint; joints lie at 1.3 m plus multiples of 2.6 m. So 0 gives
        // 1.3, the middle of a slab, and 4 gives 0.1.
        static float FromJoint(float metres) => MathF.Abs(MathF.IEEERemainder(metres - 1.3f, 2.6f));
    }

    /// <summary>In metres from the middle of the room, with the back wall at the top.</summary>
    private static void Markings(SKCanvas canvas)
    {
        // Moving before scaling keeps the shift in pixels. From here on one unit is a metre, and y
        // on the canvas is -z in the room.
        canvas.Translate(FloorSize / 2f, FloorSize / 2f);
        canvas.Scale(FloorSize / FloorMetres);
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke };
        (pen.Color, pen.StrokeWidth) = (new SKColor(0x70101012), 0.24f);
        foreach (float radius in (ReadOnlySpan<float>)[3.4f, 4.9f])
            canvas.DrawArc(SKRect.Create(-4.2f - radius, -3.2f - radius, 2 * radius, 2 * radius), 15, 100, false, pen);
        (pen.Color, pen.StrokeWidth) = (new SKColor(0xffe8b020), 0.11f);
        canvas.DrawRect(new SKRect(-1.9f, -3.3f, 1.9f, 3.3f), pen);
        foreach (float y in (ReadOnlySpan<float>)[-3.85f, 3.45f])
        {
            // The clip cuts the slanted lines, which overshoot the strip by 0.2 m on both sides,
            // and keeps DrawColor inside it. Restore lifts it again for the next strip.
            canvas.Save();
            canvas.ClipRect(SKRect.Create(-1.95f, y, 3.9f, 0.4f), antialias: true);
            canvas.DrawColor(new SKColor(0xff1c1a18));
            pen.StrokeWidth = 0.17f;
            for (float x = -2.6f; x < 2.4f; x += 0.48f) canvas.DrawLine(x, y + 0.6f, x + 0.8f, y - 0.2f, pen);
            canvas.Restore();
        }
        canvas.Translate(2.6f, 0.7f);
        canvas.RotateDegrees(-90);
        Write(canvas, "BAY 07", 0, 0, 0.62f, 0xc0e0d8c0);
    }

    public static Sheet Wall(GarageRoom.Wall wall)
    {
        var sheet = new Sheet(1536, 512);
        var scrawl = sheet.Drawn(canvas =>
        {
            canvas.Scale(sheet.Width / wall.Length, sheet.Height / GarageRoom.Height);
            canvas.Translate(wall.Length / 2, GarageRoom.Height);
            Scrawl(canvas, wall);
        });
        // Walls lie ten seeds apart because each uses three: the front wall, at index 3, gets 30,
        // 31 and 32.
        int seed = 10 * Array.IndexOf(GarageRoom.Walls, wall);
        return sheet.Paint((at, _) =>
        {
            var metres = new Vector2(at.X * wall.Length, (1 - at.Y) * GarageRoom.Height);
            var even = metres / 13;
            float patches = Noise(even, 7, 5, seed), grain = Noise(even, 260, 2, seed + 1);
            var color = metres.Y switch { < 1.2f => Rgb(0x2a5a60), < 1.29f => Rgb(0xd06a24), _ => Rgb(0x8c918a) };
            color = Vector3.Lerp(color, Rgb(0x4a3020), 0.4f * Step(0.12f, 0.45f, TileNoise.Layers(even, 70, 4, 2, seed + 2)));
            color = Vector3.Lerp(color, scrawl.At(at).AsVector3(), scrawl.At(at).W);
            // Comes after the writing is blended in, so fallen plaster takes the writing with it.
            // Brick starts at half brightness at the edge of a patch, which reads as a shadow.
            if (patches > 0.72f) color = Brick(metres) * (0.5f + 0.5f * Step(0.72f, 0.735f, patches));
            return new Vector4(color * (0.72f + 0.3f * patches + 0.24f * grain) * (0.6f + 0.4f * Step(0, 0.5f, metres.Y)), 1);
        });
    }

    private static Vector3 Brick(Vector2 metres)
    {
        // Each row is 8.5 cm high and shifted by half a brick against the one below. A height of
        // 0.1 m lies 0.176 into row 1, which is still mortar.
        float row = MathF.Floor(metres.Y / 0.085f), along = metres.X / 0.25f + row * 0.5f;
        if (metres.Y / 0.085f - row < 0.18f || along % 1 < 0.07f) return Rgb(0x38302a);
        return Rgb(0x9a4a30) * (0.8f + 0.2f * MathF.Sin(MathF.Floor(along) * 12.9f + row * 7.3f));
    }

    /// <summary>Tally marks that count the days. The canvas is in metres from the middle of the wall's foot, y down.</summary>
    private static void Scrawl(SKCanvas canvas, GarageRoom.Wall wall)
    {
        if (wall == GarageRoom.Front) Write(canvas, "NO WAY OUT BUT THROUGH", -0.6f, -2.3f, 0.36f, 0xd0a82418);
        if (wall == GarageRoom.Left) Write(canvas, "KEEP SHUT", 4.2f, -1.75f, 0.34f, 0xd0a82418);
        if (wall != GarageRoom.Back) return;
        using var chalk = new SKPaint { IsAntialias = true, Color = new SKColor(0xc0181818), StrokeWidth = 0.016f };
        for (int i = 0; i < 8; i++)
        {
            var (x, y) = (0.85f + i % 4 * 0.28f, -1.95f + i / 4 * 0.28f);
            for (int k = 0; k < 4; k++) canvas.DrawLine(x + k * 0.045f, y, x + k * 0.045f + 0.01f, y + 0.19f, chalk);
            canvas.DrawLine(x - 0.02f, y + 0.16f, x + 0.18f, y + 0.03f, chalk);
        }
    }

    /// <summary>
    /// Centres the text on x with its baseline at y. The font is made at 100 units and the canvas
    /// shrinks it, so a size of 0.62 scales by 0.0062.
    /// </summary>
    private static void Write(SKCanvas canvas, string text, float x, float y, float size, uint argb)
    {
        const float Drawn = 100;
        using var font = FontFace.Bold.Font(Drawn, 0.85f, 0);
        using var ink = new SKPaint { IsAntialias = true, Color = new SKColor(argb) };
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / Drawn);
        canvas.DrawText(text, 0, 0, SKTextAlign.Center, font, ink);
        canvas.Restore();
    }

    /// <summary>Dirt on the furniture, with a mean value of 0.5.</summary>
    public static Sheet Grime() =>
        new Sheet(256, 256).Paint((at, _) => new Vector4(new Vector3(0.32f + 0.24f * Noise(at, 4, 4, 7) + 0.1f * Noise(at, 48, 2, 8)), 1));

    /// <summary>The shadow of a parked vehicle; its footprint fills the inner 60 percent of the width.</summary>
    public static Sheet Shadow() => new Sheet(64, 128).Paint((at, _) =>
    {
        // Distance beyond an inner box, zero inside it, in shares of the fade's width. At 0.6
        // across, the edge of the footprint, that is 0.24 / 0.6 = 0.4 and gives a brightness of
        // about 0.44.
        var beyond = Vector2.Max(Vector2.Abs(at * 2 - Vector2.One) - new Vector2(0.36f, 0.64f), Vector2.Zero) / new Vector2(0.6f, 0.34f);
        return new Vector4(new Vector3(0.14f + 0.86f * Step(0, 1, beyond.Length())), 1);
    });

    private static float Noise(Vector2 at, int cells, int layers, int seed) => 0.5f + TileNoise.Layers(at, cells, layers, seed);

    /// <summary>
    /// Smooth change from 0 at "from" to 1 at "to". If "from" is the larger, the result falls as
    /// the value grows: Step(0.022, 0.008, 0.015) is 0.5. The limits must differ, since their
    /// difference is the divisor.
    /// </summary>
    private static float Step(float from, float to, float value)
    {
        float share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }

    private static Vector3 Rgb(uint rgb) => ((Vector4)Color.Rgb(rgb)).AsVector3();
}
