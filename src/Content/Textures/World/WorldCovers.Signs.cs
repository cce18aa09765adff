/*
 * Draws two sheets of 16 square signs, Signs and Waymarks, in a grid of four by four. Place turns
 * a number into a cell, and Plate fills a cell with ground, frame and fitted rows of text; Curve
 * and Biohazard get drawn symbols instead. Both sheets then pass through Weather, which the
 * billboards share and which has to come last, so that rust lies over the letters.
 */
using System.Numerics;
using SkiaSharp;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The small signs in <see cref="Cover.Signs"/> and after them in <see cref="Cover.Waymarks"/>, four to a row.</summary>
public enum Sign
{
    /// <summary>
    /// The order is the layout: a sign's number gives its cell, and from LastGas, number 16, the
    /// cells start again at 0 on the second sheet. A member put in between moves those after it.
    /// </summary>
    Diner, Motel, Liquor, Pawn, Guns, Laundry, Cafe, Burger,
    SafeZone, TurnBack, Exit, Curve, SpeedLimit, Stop, DeadEnd, Biohazard,
    LastGas, DryWells, OilField, AirBase, Downtown, Harbor, Curfew, StayInside,
    DeerCrossing, CampClosed, Sawmill, FireRisk, LightsOn, NoStopping, Sos, KeepLane,
}

/// <summary>The billboards in <see cref="Cover.Posters"/>, two to a row.</summary>
public enum Poster { Motel, Cola, TurnBack, Garage }

// Written signs, weathered after they were drawn.
public static partial class WorldCovers
{
    /// <summary>
    /// 13 plates with text and the three signs drawn on their own below fill the 16 cells.
    /// </summary>
    private static Sheet Signs(Sheet sheet)
    {
        (Sign Sign, string Text, uint Ground, uint Ink)[] plates =
        [
            (Sign.Diner, "DINER", 0x1d4a48, 0x8ff0dc), (Sign.Motel, "MOTEL", 0x2c2440, 0xff7ab0),
            (Sign.Liquor, "LIQUOR", 0x7c1f1a, 0xffd45a),
            (Sign.Pawn, "PAWN", 0xe8c23a, 0x2a2018), (Sign.Guns, "GUNS", 0x23262a, 0xe84a30), (Sign.Laundry, "WASH", 0x2f6ea0, 0xf4f4ec),
            (Sign.Cafe, "CAFE", 0x5a3a24, 0xf0dcb4), (Sign.Burger, "BURGER", 0xd0481e, 0xffe48a),
            (Sign.SafeZone, "SAFE ZONE\n220 km", 0x1f6a48, 0xf0f4ec), (Sign.TurnBack, "TURN\nBACK", 0xb82a22, 0xf6efe2),
            (Sign.Exit, "EXIT\n17", 0x1f6a48, 0xf0f4ec),
            (Sign.SpeedLimit, "SPEED\nLIMIT\n65", 0xe8e4d8, 0x22221f), (Sign.DeadEnd, "DEAD\nEND", 0xe8b020, 0x22201a),
        ];
        const int Cell = Size / 4;
        var drawn = sheet.Drawn(canvas =>
        {
            // The cell comes from the Sign value, so the order of this list is free, other than in
            // Waymarks.
            foreach (var (sign, text, ground, ink) in plates) Plate(canvas, Place((int)sign, 4), text, ground, ink, Cell * 0.05f);
            Diamond(canvas, Place((int)Sign.Curve, 4));
            StopSign(canvas, Place((int)Sign.Stop, 4));
            Biohazard(canvas, Place((int)Sign.Biohazard, 4));
        });
        return Weather(sheet, drawn);
    }

    /// <summary>Four signs for each landscape: desert, city, forest and tunnels.</summary>
    private static Sheet Waymarks(Sheet sheet)
    {
        const uint White = 0xf0f4ec, Black = 0x22201a, Green = 0x1f6a48, Blue = 0x24508c, Brown = 0x5a3a24, Yellow = 0xe8b020;
        (string Text, uint Ground, uint Ink)[] plates =
        [
            ("LAST GAS\n90 km", Green, White), ("DRY\nWELLS", Green, White), ("OIL\nFIELD 9", 0xe8e4d8, Black), ("AIR\nBASE", Brown, White),
            ("DOWN\nTOWN", Blue, White), ("HARBOR\n2 km", Blue, White), ("CURFEW\n20:00", Black, Yellow), ("STAY\nINSIDE", 0xb82a22, White),
            ("DEER\nXING", Yellow, Black), ("CAMP\nCLOSED", Brown, White), ("SAW\nMILL", Brown, Yellow), ("FIRE\nRISK", 0xd0681e, Black),
            ("LIGHTS\nON", Blue, White), ("NO\nSTOPPING", 0xe8e4d8, Black), ("SOS\n150 m", Green, White), ("KEEP\nLANE", Black, Yellow),
        ];
        return Weather(sheet, sheet.Drawn(canvas =>
        {
            // Here the position in the list is the cell, so plate i has to be the Sign with number
            // 16 + i: CURFEW is plate 6, and Sign.Curfew is 22.
            foreach (var (i, plate) in plates.Index()) Plate(canvas, Place(i, 4), plate.Text, plate.Ground, plate.Ink, Size / 80f);
        }));
    }

    /// <summary>
    /// Counts cells row by row from the top left. Number 6 with 4 across gives column 2 and row 1,
    /// so left 256 and top 128. Numbers from across * across on would fall below the sheet.
    /// </summary>
    private static SKRect Place(int number, int across)
    {
        float size = Size / (float)across;
        return SKRect.Create(number % across * size, number / across * size, size, size);
    }

    private static void Plate(SKCanvas canvas, SKRect place, string text, uint ground, uint ink, float border)
    {
        using var fill = new SKPaint { Color = 0xff000000 | ground };
        using var letters = new SKPaint { IsAntialias = true, Color = 0xff000000 | ink };
        using var line = new SKPaint
        {
            IsAntialias = true,
            Color = 0xff000000 | ink,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = border * 0.5f
        };
        canvas.DrawRect(place, fill);
        // The line is centred one border inside the edge. With a border of 6.4 it covers 4.8 to 8
        // pixels from the edge, so ground shows on both sides of it.
        canvas.DrawRect(SKRect.Inflate(place, -border, -border), line);
        string[] rows = text.Split('\n');
        // Counting at least 1.6 rows keeps a single row from growing too tall: in a room of 102.4
        // it gets 64, while two rows get 51.2 each.
        float room = place.Width - 4 * border, rowHeight = room / MathF.Max(rows.Length, 1.6f);
        for (int i = 0; i < rows.Length; i++)
        {
            using var font = FontFace.Bold.Font(100, 1, 0);
            // Each row fills the width, but not more than its height.
            float width = font.MeasureText(rows[i]);
            // The width was measured at size 100, so 100 * room / width is the size that just
            // fills the room. A row of width 0 gives infinity, which the limits here and below cut
            // off.
            font.Size = MathF.Min(100 * room / width, rowHeight * 1.15f);
            // Rows held back by their height are widened, up to 1.3 times. In a room of 102.4 with
            // two rows, a measured 150 gives size 58.9, a natural width of 88.3 and a stretch of
            // 1.16; a measured 200 fills the room at 51.2 and stays at 1.
            font.ScaleX = MathF.Min(1.3f, room / (width * font.Size / 100));
            // Rows are spread evenly round the middle: two lie at -0.5 and 0.5 row heights, three
            // at -1, 0 and 1.
            float middle = place.MidY + (i - (rows.Length - 1) / 2f) * rowHeight;
            canvas.DrawText(rows[i], place.MidX, middle + font.Size * FontFace.CapHeight / 2, SKTextAlign.Center, font, letters);
        }
    }

    private static void Diamond(SKCanvas canvas, SKRect place)
    {
        using var yellow = new SKPaint { Color = 0xffe8b020 };
        using var black = new SKPaint
        {
            IsAntialias = true,
            Color = 0xff22201a,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = place.Width * 0.11f,
            StrokeJoin = SKStrokeJoin.Round
        };
        canvas.DrawRect(place, yellow);
        using var arrow = new SKPathBuilder();
        // Points are shares of the cell's width, used for the height too, which holds because
        // cells are square.
        float u = place.Width;
        arrow.MoveTo(place.Left + 0.36f * u, place.Top + 0.82f * u);
        arrow.QuadTo(place.Left + 0.36f * u, place.Top + 0.45f * u, place.Left + 0.62f * u, place.Top + 0.28f * u);
        // A second MoveTo starts the arrow's head as a line of its own, so the one stroke draws
        // shaft and head without joining them.
        arrow.MoveTo(place.Left + 0.42f * u, place.Top + 0.24f * u);
        arrow.LineTo(place.Left + 0.66f * u, place.Top + 0.25f * u);
        arrow.LineTo(place.Left + 0.62f * u, place.Top + 0.5f * u);
        using var path = arrow.Detach();
        canvas.DrawPath(path, black);
    }

    private static void StopSign(SKCanvas canvas, SKRect place) => Plate(canvas, place, "STOP", 0xb8261e, 0xf6f0e6, place.Width * 0.05f);

    private static void Biohazard(SKCanvas canvas, SKRect place)
    {
        // Ground and frame come first, as the fill would cover the symbol.
        Plate(canvas, place, "", 0xe0a818, 0x1e1c18, place.Width * 0.05f);
        using var black = new SKPaint
        {
            IsAntialias = true,
            Color = 0xff1e1c18,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = place.Width * 0.07f
        };
        using var yellow = new SKPaint { IsAntialias = true, Color = 0xffe0a818 };
        for (int i = 0; i < 3; i++)
        {
            // The angle starts at the top and turns clockwise, with cos subtracted because y
            // points down: the rings sit above, lower right and lower left.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 3);
            // Offset and radius are both 0.17 of the width, so the three rings cross in the
            // middle, where the yellow dot then covers them.
            canvas.DrawCircle(place.MidX + sin * place.Width * 0.17f, place.MidY - cos * place.Width * 0.17f, place.Width * 0.17f, black);
        }
        canvas.DrawCircle(place.MidX, place.MidY, place.Width * 0.06f, yellow);
    }

    /// <summary>Sun, rain and bullets.</summary>
    private static Sheet Weather(Sheet sheet, Sheet drawn) => sheet.Paint((p, _) =>
    {
        float cloud = TileNoise.Layers(p, 6, 4, 151), run = MathF.Max(0, TileNoise.Layers(p, 40, 8, 2, 152));
        // Rust sets in between 0.34 and 0.46: a cloud of 0.4 without a run gives 0.5, so the pixel
        // becomes 42% rust.
        float rust = Step(0.34f, 0.46f, cloud + 0.5f * run);
        var color = drawn.At(p) * (0.95f + 0.1f * cloud - 0.18f * run);
        // Blending stops at 85%, so the writing shows faintly through full rust. Alpha is set back
        // to 1 since the shading above scaled it too.
        return Vector4.Lerp(color, new Vector4(0.42f, 0.25f, 0.17f, 1), rust * 0.85f) with { W = 1 };
    });
}
