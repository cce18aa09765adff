/*
 * Paints framed portraits, blood around the borders of a square, a riveted wall and a dark veil.
 * Register binds each overload to its plate type, and none of them depends on another having run.
 * The portrait borrows its picture and ground colour from Faces, chosen by the plate's id. The
 * wall and the veil get their light from black or nearly black gradients laid over what is already
 * there, so those come last.
 */
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

// The plates that are not metal: faces, blood, and the screens' backdrops.
internal static partial class PlatePainter
{
    private static void Paint(AvatarPlate plate, SKCanvas canvas)
    {
        float size = plate.Size;
        // Set in by 1.5, the width of the ink, so that the border stays within the plate.
        var outer = Outline.Plate(1.5f, 1.5f, size - 3, size - 3, size * 0.16f, 2);
        Ink(canvas, outer, 1.5f);
        Relief.Draw(canvas, outer, new ReliefPaint(frameRamp) { Bevel = size * 0.045f, Face = 0.62f, Metal = true, Shine = 0.4f });
        // The 1.5 of the outer margin plus the visible frame: a size of 100 gives 8.5.
        float inset = size * 0.07f + 1.5f;
        var field = Outline.Plate(inset, inset, size - 2 * inset, size - 2 * inset, size * 0.13f, 1.5f);
        Ink(canvas, field, 0.8f);
        Relief.Draw(canvas, field,
            new ReliefPaint(Ramp.Paint(Faces.Ground(plate.Id))) { Bevel = 1.5f, Face = 0.5f, Gradient = 0.5f, Shine = 0.1f });
        canvas.Save();
        canvas.ClipPath(field.Path, SKClipOperation.Intersect, true);
        // Move to the field's corner, then scale the icon's box to the field's width. The later
        // shift by 3 is therefore in icon units; what it pushes over the lower edge is cut off by
        // the clip.
        canvas.Translate(inset, inset);
        canvas.Scale((size - 2 * inset) / ReliefIcon.Box);
        canvas.Translate(0, 3);
        Faces.Get(plate.Id).Draw(canvas, size < 60 ? 2.2f : 1.5f);
        canvas.Restore();
    }

    private static void Paint(BloodPlate plate, SKCanvas canvas)
    {
        float size = plate.Size;
        // The fixed seed gives the same splashes at any size, since all distances are shares of
        // size.
        var random = new Rng(5);
        var blood = Outline.Empty;
        for (int i = 0; i < 26; i++)
        {
            // Thick along the borders, drops towards the middle, and some of it runs down.
            float angle = random.Range(0, MathF.Tau), away = random.Range(0.36f, 0.56f) * size, drop = random.Range(0.02f, 0.11f) * size;
            float x = size / 2 + MathF.Cos(angle) * away, y = size / 2 + MathF.Sin(angle) * away;
            blood += Outline.Oval(x, y, drop);
            // Only larger drops in the upper part run down. At size 100 that means a centre above
            // 40 and a radius over 5, with runs 10 to 35 long.
            if (y < size * 0.4f && drop > size * 0.05f)
                blood += Outline.Line(drop * 0.5f, true, x, y, x, y + random.Range(0.1f, 0.35f) * size);
        }
        // Cuts the blood off 8 percent inside the border, leaving a frame free.
        var inside = Outline.Plate(size * 0.08f, size * 0.08f, size * 0.84f, size * 0.84f, size * 0.13f);
        Relief.Draw(canvas, blood & inside, new ReliefPaint(new Ramp(0x1E0204, 0x5C060A, 0x9C0E10, 0xC8281E, 0xFF9A80))
        {
            Bevel = size * 0.03f,
            Roundness = 1,
            Shine = 0.7f
        });
    }

    /// <summary>A wall of plates that were once painted, with light from above its middle.</summary>
    private static void Paint(BackdropPlate plate, SKCanvas canvas)
    {
        var (width, height) = (plate.Width, plate.Height);
        // Reaches 40 past the plate on all sides, so the relief's own edges stay out of the
        // picture.
        var wall = Outline.Box(-40, -40, width + 80, height + 80);
        Relief.Draw(canvas, wall, new ReliefPaint(new Ramp(0x101114, 0x34373D, 0x6C7078, 0x9DA2AA, 0xD8DCE0))
        {
            Bevel = 0,
            Face = 0.5f,
            Gradient = 0.2f,
            Grain = 0.05f,
            Wear = new Wear(1, 0.5f, 0, 0.25f)
        });
        using var seam = new SKPaint { IsAntialias = true, Color = new SKColor(0, 0, 0, 130), StrokeWidth = 3 };
        using var edge = new SKPaint { IsAntialias = true, Color = new SKColor(255, 255, 255, 26), StrokeWidth = 1.5f };
        const float sheet = 228;
        // Chosen so that one sheet is centred: at width 1000 the seams start at -70 and go on at
        // 158, 386 and 614, with the middle at 500 halfway between the last two.
        for (float x = width / 2 % sheet - sheet / 2; x < width; x += sheet)
        {
            canvas.DrawLine(x, 0, x, height, seam);
            canvas.DrawLine(x + 2.5f, 0, x + 2.5f, height, edge);
            for (float y = 30; y < height; y += 118) Rivet(canvas, x + 15, y);
        }
        // Nothing is brightened: black is clear at the centre and thickens to alpha 215 at 0.62 of
        // the width. Drawn last, it darkens seams and rivets too.
        using var light = SKShader.CreateRadialGradient(new SKPoint(width / 2, height * 0.34f), width * 0.62f,
            [new SKColor(0, 0, 0, 0), new SKColor(0, 0, 0, 110), new SKColor(0, 0, 0, 215)], [0, 0.55f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = light };
        canvas.DrawRect(0, 0, width, height, paint);
    }

    private static void Paint(ShadePlate plate, SKCanvas canvas)
    {
        // Never clear, not even in the middle: alpha runs from 150 to 226.
        using var dark = SKShader.CreateRadialGradient(new SKPoint(plate.Width / 2, plate.Height / 2), plate.Width * 0.6f,
            [new SKColor(0x0A, 0x07, 0x0C, 150), new SKColor(0x0A, 0x07, 0x0C, 226)], [0.25f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = dark };
        canvas.DrawRect(0, 0, plate.Width, plate.Height, paint);
    }
}
