/*
 * Paints the plates of the forge: the brick wall, the furnace with its mouth and doors, the fire,
 * and two light effects. RegisterForge connects each plate type to its painter. Arch gives the
 * mouth, the doors and the fire one outline, so that they fit over each other when their sizes
 * match, and Mouth serves both the whole furnace and the plate that shows the mouth alone. Random
 * details have fixed seeds, or the plate's variant for fire, so a plate looks the same each time
 * it is painted.
 */
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

// Plates of the forge screens: bricks, iron and fire.
internal static partial class PlatePainter
{
    private static readonly ReliefPaint brick = new(new Ramp(0x140807, 0x3A1A12, 0x6A3422, 0x9A5A38, 0xD0A078))
    {
        Bevel = 2.5f,
        Grain = 0.16f,
        Shine = 0.08f,
        Wear = new Wear(1, 0.3f, 0, 0),
    };

    /// <summary>
    /// The type argument selects the overload of Paint. Mouth and Spot take plain measures instead
    /// of a plate, so they need a lambda.
    /// </summary>
    private static void RegisterForge()
    {
        Image.Painter<ForgeWallPlate>(Paint);
        Image.Painter<FurnacePlate>(Paint);
        Image.Painter<FurnaceMouthPlate>(static (plate, canvas) => Mouth(canvas, plate.Width, plate.Height, rim: 20));
        Image.Painter<FirePlate>(Paint);
        Image.Painter<FurnaceDoorPlate>(Paint);
        Image.Painter<HeatRingPlate>(Paint);
        Image.Painter<SpotPlate>(static (plate, canvas) => Spot(canvas, 32, 32, 32, SKColors.White));
    }

    private static void Spot(SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        // The light falls to a third of its alpha at 45% of the radius and to nothing at the edge,
        // so the square that is filled below doesn't show.
        using var light = SKShader.CreateRadialGradient(new SKPoint(x, y), radius,
            [color, color.WithAlpha((byte)(color.Alpha / 3)), color.WithAlpha(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = light };
        canvas.DrawRect(x - radius, y - radius, 2 * radius, 2 * radius, paint);
    }

    private static void Paint(ForgeWallPlate plate, SKCanvas canvas)
    {
        // Bricks are 80 by 32 on a grid of 84 by 36. Each is shifted by up to 1.5 units, which
        // leaves joints of at least 2.5. Odd rows start at -42, half a brick outside, so that the
        // joints are staggered.
        const float across = 84, high = 36, joint = 4;
        var (width, height) = (plate.Width, plate.Height);
        var random = new Rng(3);
        var bricks = new List<Outline>();
        for (int row = 0; row * high < height; row++)
            for (float x = row % 2 * -across / 2; x < width; x += across)
                bricks.Add(Outline.Box(x + random.Range(0, 1.5f), row * high + random.Range(0, 1.5f), across - joint, high - joint, 3));
        // This colour remains visible between the bricks as mortar.
        Fill(canvas, Outline.Box(0, 0, width, height), Color.Rgb(0x120C0B));
        Relief.Draw(canvas, Outline.Heap(bricks), brick with { Face = 0.44f, Gradient = 0 });
        using var soot = new SKPaint();
        foreach (var one in bricks)
        {
            // Each brick gets its own darkness, from none to nearly half, which breaks up the even
            // colour of the relief.
            soot.Color = new SKColor(8, 5, 6, (byte)random.Range(0, 120));
            canvas.DrawRect(one.Bounds, soot);
        }
        // The brightest spot lies right of and below the middle. Beyond 66% of the width the clamp
        // keeps the darkest shade.
        using var dark = SKShader.CreateRadialGradient(new SKPoint(width * 0.62f, height * 0.6f), width * 0.66f,
            [new SKColor(6, 3, 6, 20), new SKColor(6, 3, 6, 130), new SKColor(6, 3, 6, 225)], [0, 0.6f, 1], SKShaderTileMode.Clamp);
        using var shade = new SKPaint { Shader = dark };
        canvas.DrawRect(0, 0, width, height, shade);
    }

    /// <summary>A box with half an oval on top.</summary>
    private static Outline Arch(float x, float y, float width, float height)
    {
        // A narrow arch is a half circle: a width of 120 rises 60. From a width of 168 the rise
        // stays at 84, and the top gets flatter.
        float rise = Math.Min(width / 2, 84);
        return Outline.Oval(x + width / 2, y + rise, width / 2, rise) + Outline.Box(x, y + rise, width, height - rise);
    }

    private static void Paint(FurnacePlate plate, SKCanvas canvas)
    {
        var (width, height) = (plate.Width, plate.Height);
        // Heights are measured from the bottom up: the ledge, the mouth on it, and the shoulder of
        // the body 34 above the mouth. What is left over is for the hood and the pipe, so a taller
        // plate only stretches those.
        float floor = height - FurnacePlate.Ledge, top = floor - FurnacePlate.MouthHeight, shoulder = top - 34;
        float mouthWidth = MathF.Round(width * FurnacePlate.MouthShare), left = (width - mouthWidth) / 2, neck = width * 0.32f;
        var iron = frame with { Face = 0.46f, Wear = new Wear(1, 0.5f, 0.6f, 0.7f) };

        // Parts go from back to front: the pipe, the hood that overlaps it, the band over their
        // seam, and the body over the hood's lower edge.
        Part(Outline.Box(neck, 0, width - 2 * neck, shoulder), iron with { Bevel = 22, Roundness = 1, Metal = true });
        Part(Outline.Polygon(neck - 8, shoulder * 0.4f, width - neck + 8, shoulder * 0.4f, width - 8, shoulder + 4, 8, shoulder + 4), iron);
        Part(Outline.Box(neck - 12, shoulder * 0.4f - 10, width - 2 * neck + 24, 14, 3), iron with { Face = 0.58f, Bevel = 3 });
        Part(Outline.Box(4, shoulder, width - 8, floor - shoulder, 5), iron with { Face = 0.4f });
        for (float y = shoulder + 15; y < floor - 8; y += 42)
        {
            Rivet(canvas, 14, y);
            Rivet(canvas, width - 14, y);
        }

        // Mouth leaves its clip on the canvas. Without the save and restore, the ledge and the
        // stripes would be cut off at the opening.
        canvas.Save();
        canvas.Translate(left, top);
        // The rim shrinks on narrow furnaces to keep clear of the rivets at x = 14. With a left of
        // 34 it is 14, so the lining begins at 20.
        Mouth(canvas, mouthWidth, FurnacePlate.MouthHeight, rim: Math.Clamp(left - 20, 10, 20));
        canvas.Restore();
        Part(Outline.Plate(0, floor, width, FurnacePlate.Ledge, 6), iron with { Face = 0.56f, Bevel = 3.5f });
        Hazard(canvas, Outline.Box(14, floor + 7, width - 28, FurnacePlate.Ledge - 14), 0.6f);

        void Part(Outline shape, ReliefPaint paint)
        {
            Shadow(canvas, shape, 4, 8);
            Ink(canvas, shape, 1.6f);
            Relief.Draw(canvas, shape, paint);
        }
    }

    /// <summary>
    /// Draws the opening with its top left corner at the origin. The lining lies outside the given
    /// size, by rim to the sides and above, and the canvas stays clipped to the opening afterwards.
    /// </summary>
    private static void Mouth(SKCanvas canvas, float width, float height, float rim)
    {
        var mouth = Arch(0, 0, width, height);
        // The box ends at height, which cuts off the part of the grown outline below the floor.
        var lining = (mouth.Grow(rim) & Outline.Box(-rim, -rim, width + 2 * rim, height + rim)) - mouth;
        var joints = Outline.Box(-rim, 126, width + 2 * rim, 2.5f) + Outline.Box(-rim, 166, width + 2 * rim, 2.5f);
        // Nine joints fan out from -90 to 90 degrees around a point near the arch's centre, and
        // the two level joints divide the straight sides below.
        for (int i = -4; i <= 4; i++) joints += Outline.Box(width / 2 - 1.2f, -120, 2.4f, 200).Turn(i * 22.5f, width / 2, 86);
        Fill(canvas, lining, Color.Rgb(0x120C0B));
        Relief.Draw(canvas, lining - joints, brick with { Face = 0.66f });
        using var depth = Gradient(0, height, new SKColor(4, 3, 4), new SKColor(0x22, 0x10, 0x0C));
        canvas.DrawPath(mouth.Path, depth);
        canvas.ClipPath(mouth.Path, SKClipOperation.Intersect, true);
        var random = new Rng(8);
        // The coals lie in the lowest 20 units, each a little lower than the one before, so later
        // ones overlap earlier ones like a heap.
        for (int i = 0; i < 26; i++)
            Relief.Draw(canvas, Outline.Regular(random.Range(0, width), height - 20 + i * 0.7f, random.Range(8f, 14), 5, i * 40),
                Materials.DarkSteel with { Bevel = 6, Roundness = 0, Face = 0.36f, Shine = 0.1f });
    }

    private static void Paint(FirePlate plate, SKCanvas canvas)
    {
        var (width, height) = (plate.Width, plate.Height);
        // Keeps the glow and the blurred tongues inside the opening.
        canvas.ClipPath(Arch(0, 0, width, height).Path, SKClipOperation.Intersect, true);
        Spot(canvas, width / 2, height, height * 1.25f, new SKColor(0xE8, 0x38, 0x08));
        var random = new Rng(plate.Variant + 1);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.5f);
        // From the tall red tongues at the back to the short white ones in front.
        foreach (var (reach, color) in ((float, uint)[])[(0.95f, 0xB0F04A0A), (0.66f, 0xC8FF8C14), (0.4f, 0xD8FFCC40), (0.2f, 0xE0FFF4B8)])
        {
            // The gradient starts at the highest point that this layer can reach, so tips are
            // faint and the base has the full colour.
            using var paint = Gradient(height * (1 - reach), height, new SKColor(color).WithAlpha(40), new SKColor(color));
            paint.MaskFilter = soft;
            for (float x = random.Range(0f, 12); x < width; x += random.Range(13f, 24))
            {
                // Flames are tallest in the middle and half as tall at the sides. With a height of
                // 200, the back layer reaches 95 to 190 in the middle.
                float tall = height * reach * random.Range(0.5f, 1) * (1 - MathF.Abs(x / width - 0.5f)), lean = random.Range(-16f, 16);
                // The path stands on the origin and is moved into place afterwards. It must be
                // formatted invariantly, since a decimal comma would break the path's numbers.
                var tongue = Outline.Svg(FormattableString.Invariant(
                    $"M-17 6 C-26 {-tall * 0.4f} {-lean} {-tall * 0.6f} {lean} {-tall} C6 {-tall * 0.6f} 26 {-tall * 0.3f} 17 6 Z"));
                canvas.DrawPath(tongue.Move(x, height).Path, paint);
            }
        }
    }

    private static void Paint(HeatRingPlate plate, SKCanvas canvas)
    {
        float radius = plate.Size / 2;
        var ring = Outline.Regular(radius, radius, radius - 4, plate.Corners).Stroke(5);
        // The solid style keeps the ring itself sharp and adds the blur only outside it.
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Solid, 7);
        using var glow = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF, 0xD8, 0x70), MaskFilter = blur };
        canvas.DrawPath(ring.Path, glow);
    }

    private static void Paint(FurnaceDoorPlate plate, SKCanvas canvas)
    {
        var (width, height) = (plate.Width, plate.Height);
        // A gap of 3 units splits the arch into two doors.
        var doors = Arch(0, 0, width, height) - Outline.Box(width / 2 - 1.5f, 0, 3, height);
        Relief.Draw(canvas, doors, frame with { Face = 0.44f, Wear = new Wear(1, 0.6f, 0.7f, 0.9f) });
        foreach (float y in (float[])[height * 0.36f, height * 0.78f])
        {
            var strap = Outline.Box(0, y - 9, width, 18, 2);
            Shadow(canvas, strap, 2, 3);
            Relief.Draw(canvas, strap, frame with { Bevel = 2.5f });
            // The shares are symmetric around the middle, so each door gets two rivets on each
            // strap.
            foreach (float share in (float[])[0.08f, 0.3f, 0.7f, 0.92f]) Rivet(canvas, width * share, y);
        }
    }
}
