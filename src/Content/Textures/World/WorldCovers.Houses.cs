using System.Numerics;
using SkiaSharp;
using Sorvik.Engine;

namespace Sorvik.Content;

// Fronts of houses: 4 x 4 windows on 12 m. No two windows are in the same state.
public static partial class WorldCovers
{
    private const int Windows = 4;

    /// <summary>Draws a window at a place (0 to 1, y down) of its bay; alpha 0 means that there is only wall.</summary>
    private delegate Vector4 Window(Vector2 place, Vector2 whole, int number);

    private static Sheet House(Sheet sheet, Func<Vector2, Vector4> wall, Window window) => sheet.Paint((p, _) =>
    {
        var bay = p * Windows;
        int number = (int)bay.Y * Windows + (int)bay.X;
        var place = new Vector2(Fraction(bay.X), Fraction(bay.Y));
        var seen = window(place, p, number);
        if (seen.W > 0) return seen;
        // Rain washes soot out of the corners of each sill.
        float soot = place.Y > 0.8f ? (1 - (place.Y - 0.8f) * 5) * Near(MathF.Abs(place.X - 0.5f), 0.26f, 0.09f) : 0;
        soot += 0.3f * MathF.Max(0, TileNoise.Layers(p, 20, 4, 2, 121));
        return (wall(p) * (1 - 0.45f * soot)) with { W = 1 };
    });

    private static Vector4 StoneWindow(Vector2 p, Vector2 whole, int number)
    {
        if (Inside(p, 0.20f, 0.76f, 0.80f, 0.82f)) return Grey(1.08f);                     // sill
        if (Inside(p, 0.22f, 0.12f, 0.78f, 0.18f)) return Grey(1.04f);                     // lintel
        if (!Inside(p, 0.27f, 0.18f, 0.73f, 0.76f)) return Vector4.Zero;
        if (!Inside(p, 0.30f, 0.205f, 0.70f, 0.74f)) return Grey(0.5f);                    // frame in its shadow
        if (MathF.Abs(p.X - 0.5f) < 0.016f || MathF.Abs(p.Y - 0.46f) < 0.012f) return Grey(0.62f);
        return Pane((p - new Vector2(0.3f, 0.205f)) / new Vector2(0.4f, 0.535f), whole, number);
    }

    private static Vector4 BrickWindow(Vector2 p, Vector2 whole, int number)
    {
        if (Inside(p, 0.14f, 0.78f, 0.86f, 0.85f)) return Grey(1.05f) * new Vector4(1, 0.98f, 0.92f, 1);
        if (Inside(p, 0.16f, 0.10f, 0.84f, 0.18f)) return Grey(0.86f + 0.1f * MathF.Sign(MathF.Sin(p.X * 110)));
        if (!Inside(p, 0.19f, 0.18f, 0.81f, 0.78f)) return Vector4.Zero;
        if (!Inside(p, 0.215f, 0.2f, 0.785f, 0.76f)) return Grey(0.44f);
        if (MathF.Abs(p.Y - 0.47f) < 0.016f || MathF.Abs(MathF.Abs(p.X - 0.5f) - 0.095f) < 0.01f) return Grey(0.58f);
        return Pane((p - new Vector2(0.215f, 0.2f)) / new Vector2(0.57f, 0.56f), whole, number + 139);
    }

    /// <summary>Bands of glass between bands of concrete.</summary>
    private static Vector4 OfficeWindow(Vector2 p, Vector2 whole, int number)
    {
        if (p.Y < 0.26f || p.Y > 0.86f) return Vector4.Zero;
        float post = MathF.Min(p.X, 1 - p.X);
        if (post < 0.03f || MathF.Abs(p.X - 0.5f) < 0.018f) return Grey(0.7f);
        if (p.Y < 0.29f) return Grey(0.42f);
        return Pane(new Vector2(Fraction(p.X * 2), (p.Y - 0.29f) / 0.57f), whole, number * 2 + (p.X > 0.5f ? 1 : 0) + 77);
    }

    /// <summary>Glass that mirrors the sky above and the street below; some is broken, some boarded up, some lit at night.</summary>
    private static Vector4 Pane(Vector2 p, Vector2 whole, int number)
    {
        float state = SpaceNoise.Value(number, 1, 0, 131), tone = SpaceNoise.Value(number, 2, 0, 131);
        if (state < 0.2f)
        {
            // Boards across, not quite level.
            float across = p.Y * 4 + (p.X - 0.5f) * (tone - 0.5f) * 0.8f;
            if (Edge(across, 0.06f) > 0.3f && SpaceNoise.Value((int)across, number, 4, 132) > 0.15f)
                return Grey(0.62f + 0.2f * SpaceNoise.Value((int)across, number, 5, 133) + 0.06f * TileNoise.At(whole, 16, 120, 9))
                    * new Vector4(1, 0.84f, 0.62f, 1);
            return Grey(0.1f);
        }
        var sky = Vector4.Lerp(new Vector4(0.50f, 0.60f, 0.66f, 1), new Vector4(0.17f, 0.2f, 0.21f, 1),
            Step(0.1f, 0.75f, p.Y + (tone - 0.5f) * 0.4f));
        sky *= 0.85f + 0.3f * Step(0.35f, 0.37f, Fraction(p.X * 0.6f + p.Y * 0.5f + tone))
            * Step(0.63f, 0.61f, Fraction(p.X * 0.6f + p.Y * 0.5f + tone));
        if (state < 0.42f) return Smashed(p, number, sky);
        bool hasCurtain = tone > 0.6f && p.Y < 0.35f + 0.5f * state;
        if (hasCurtain) sky = Vector4.Lerp(sky, new Vector4(0.6f, 0.56f, 0.48f, 1) * (0.9f + 0.12f * MathF.Sin(p.X * 40)), 0.6f);
        // Alpha is how dark the window stays at night.
        return sky with { W = SpaceNoise.Value(number, 3, 0, 131) < 0.4f ? (hasCurtain ? 0.45f : 0.2f) : 1 };
    }

    /// <summary>
    /// Shards that still stick in the frame, round the dark room behind. Nobody has left a light on there: it would show a black star.
    /// </summary>
    private static Vector4 Smashed(Vector2 p, int number, Vector4 glass)
    {
        // Each shard is a triangle with its foot on one of the frame's sides. The highest stand at the bottom.
        ReadOnlySpan<float> highest = [0.55f, 0.2f, 0.34f, 0.2f];
        float left = 0;
        for (int side = 0; side < 4; side++)
        {
            float along = side % 2 == 0 ? p.X : p.Y, away = side switch { 0 => 1 - p.Y, 1 => p.X, 2 => p.Y, _ => 1 - p.X };
            for (int shard = 0; shard < 3; shard++)
            {
                float foot = (shard + 0.1f + 0.8f * SpaceNoise.Value(number, side, shard, 134)) / 3,
                    high = highest[side] * (0.1f + 0.9f * SpaceNoise.Value(number, side, shard, 135)),
                    lean = (SpaceNoise.Value(number, side, shard, 136) - 0.5f) * 0.7f;
                float share = 1 - away / high;
                if (share > 0) left = MathF.Max(left, share * 0.24f - MathF.Abs(along - foot - lean * away));
            }
        }
        return left > 0 ? (glass * (left < 0.02f ? 1.35f : 1)) with { W = 1 } : Grey(0.09f);
    }

    private static bool Inside(Vector2 p, float left, float top, float right, float bottom) =>
        p.X > left && p.X < right && p.Y > top && p.Y < bottom;

    /// <summary>A rolled-down shutter, sprayed on.</summary>
    private static Sheet Shutter(Sheet sheet)
    {
        var spray = sheet.Drawn(canvas =>
        {
            Tag(canvas, "ROT", 60, 250, 190, 0xffd84a8c, -8);
            Tag(canvas, "NO HOPE", 30, 440, 92, 0xff3fc0c8, 4);
            Tag(canvas, "X 17", 300, 360, 70, 0xffe8e4d8, -14);
        });
        return sheet.Paint((p, _) =>
        {
            float slat = Fraction(p.Y * 28), rust = Step(0.2f, 0.5f, TileNoise.Layers(p, 20, 5, 3, 141));
            float shade = 0.78f + 0.26f * MathF.Sin(slat * MathF.PI) - 0.3f * Near(slat, 0, 0.08f);
            var color = Vector4.Lerp(Grey(shade), new Vector4(0.62f, 0.4f, 0.28f, 1) * shade, rust * 0.6f);
            var paint = spray.At(p);
            return Vector4.Lerp(color, paint * shade * 1.1f, paint.W * 0.85f * (1 - 0.5f * rust)) with { W = 1 };
        });

        static void Tag(SKCanvas canvas, string text, float x, float y, float size, uint color, float turn)
        {
            using var font = FontFace.Bold.Font(size, 0.9f, -0.15f);
            using var edge = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = size * 0.12f,
                StrokeJoin = SKStrokeJoin.Round,
                Color = 0xff1c1a20
            };
            using var fill = new SKPaint { IsAntialias = true, Color = color };
            canvas.Save();
            canvas.RotateDegrees(turn, x, y);
            canvas.DrawText(text, x, y, SKTextAlign.Left, font, edge);
            canvas.DrawText(text, x, y, SKTextAlign.Left, font, fill);
            canvas.Restore();
        }
    }
}
