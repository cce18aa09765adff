/*
 * Paints buttons, panels, tiles and name plates, and holds the ramps, relief settings and ink
 * colour shared by the rest of the class. Register hands the engine one painter for each plate
 * type and so has to run before such plates are painted; from then on the engine calls in with a
 * plate and a canvas. Painters stack their layers from back to front, and a panel adds its header
 * and rivets after its field. The shared settings are readonly, and painters vary them by copying
 * with a with expression.
 */
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// Panels, buttons and gauges of painted scrap steel.
/// All share one outline: the top left and bottom right corners are cut, the other two barely.
/// </summary>
internal static partial class PlatePainter
{
    /// <summary>
    /// The five shades of a ramp run from dark to light.
    /// </summary>
    private static readonly Ramp frameRamp = new(0x0B0D12, 0x20252D, 0x444D58, 0x79858F, 0xC4CED4);
    private static readonly Ramp fieldRamp = new(0x08090C, 0x15171C, 0x23262D, 0x343942, 0x59616C);
    private static readonly Ramp disabledRamp = new(0x121317, 0x1E2025, 0x32353B, 0x4A4E55, 0x7A7F86);

    /// <summary>
    /// Static fields are set in the order they are written, so the ramps have to stay above the
    /// paints that use them, and in the same file, as the order between files of a partial class is
    /// not defined.
    /// </summary>
    private static readonly ReliefPaint frame = new(frameRamp) { Bevel = 4.5f, Shine = 0.25f, Wear = new Wear(0.9f, 0.5f, 0.62f, 0.35f) };
    private static readonly ReliefPaint field =
        new(fieldRamp) { Bevel = 2.5f, Face = 0.5f, Shine = 0.1f, Wear = new Wear(0.7f, 0.25f, 0.1f, 0) };

    private static readonly SKColor ink = new(0x0D, 0x0A, 0x0C);

    /// <summary>Tells the engine how each kind of plate is painted.</summary>
    public static void Register()
    {
        // The type argument picks the matching overload of Paint. A new kind of plate needs both
        // an overload and a line here.
        Image.Painter<ButtonPlate>(Paint);
        RegisterPinboard();
        RegisterForge();
        Image.Painter<IconPlate>(Honors.Paint);
        Image.Painter<PanelPlate>(Paint);
        Image.Painter<TilePlate>(Paint);
        Image.Painter<NamePlate>(Paint);
        Image.Painter<WellPlate>((plate, canvas) => Well(canvas, 0, 0, plate.Width, plate.Height));
        Image.Painter<StripPlate>(Paint);
        Image.Painter<TapePlate>(Paint);
        Image.Painter<HazardPlate>((plate, canvas) => Hazard(canvas, Outline.Box(0, 0, plate.Width, plate.Height, 2), 0.55f));
        Image.Painter<BarPlate>(Paint);
        Image.Painter<DialPlate>(Paint);
        Image.Painter<MarksPlate>(Paint);
        Image.Painter<HaloPlate>(Paint);
        Image.Painter<RaysPlate>(Paint);
        Image.Painter<GlowPlate>(Paint);
        Image.Painter<AvatarPlate>(Paint);
        Image.Painter<BloodPlate>(Paint);
        Image.Painter<BackdropPlate>(Paint);
        Image.Painter<ShadePlate>(Paint);
        Image.Painter<SceneryPlate>(SceneryPainter.Paint);
        Image.Painter<StainedPlate>(StainedPainter.Paint);
        Image.Painter<MapPlate>(MapPainter.Paint);
        Image.Painter<PathPlate>(Paint);
        Image.Painter<MarkerPlate>(Paint);
        Image.Painter<DuskPlate>(Paint);
    }

    /// <summary>
    /// Steel has no entry and takes the last arm. That matters to callers that use Base directly,
    /// such as bars and dials, as ramps gives steel its own shades.
    /// </summary>
    private static uint Base(PlateColor color) => color switch
    {
        PlateColor.Yellow => 0xFFB81A,
        PlateColor.Green => 0x6CA81F,
        PlateColor.Red => 0xC43C1E,
        PlateColor.Violet => 0x7A3AC0,
        PlateColor.Orange => 0xD8641C,
        PlateColor.Teal => 0x1C8480,
        PlateColor.Blue => 0x2F7FC4,
        _ => 0x49525E,
    };

    /// <summary>
    /// Built once with an entry for every declared colour, so lookups need no check; a value
    /// outside the enum would throw.
    /// </summary>
    private static readonly Dictionary<PlateColor, Ramp> ramps = Enum.GetValues<PlateColor>()
        .ToDictionary(color => color,
            color => color == PlateColor.Steel ? new Ramp(0x0D1016, 0x222831, 0x48515D, 0x7C8894, 0xC8D2D8) : Ramp.Paint(Base(color)));

    private static void Paint(ButtonPlate plate, SKCanvas canvas)
    {
        bool pressed = plate.State == PlateState.Pressed, disabled = plate.State == PlateState.Disabled;
        var ramp = disabled ? disabledRamp : ramps[plate.Color];
        // The face ends at the height minus thick, and the body at the full height. When pressed,
        // the face sinks by Travel and its side shrinks from 6 to 2, while the lower edge stays
        // put: 60 high, the face ends at 54, or at 58 when pressed.
        float cut = Math.Min(12, plate.Height / 4), thick = pressed ? 2 : 6, top = pressed ? ButtonPlate.Travel : 0;
        var face = Outline.Plate(0, top, plate.Width, plate.Height - top - thick, cut);
        // The face, a copy of it lower by thick, and a polygon across both make one solid block.
        var body = face + face.Move(0, thick) + Outline.Polygon(0, top + cut, plate.Width, top + 3, plate.Width, plate.Height - cut,
            plate.Width - cut, plate.Height - thick, 0, plate.Height - 3);
        Ink(canvas, body, 2.6f);
        // A dark coat over the whole block. The face painted next covers all but the strip at the
        // bottom, which remains as the button's side.
        Fill(canvas, body, ramp.At(0.25f) * 0.72f);
        Relief.Draw(canvas, face, new ReliefPaint(ramp)
        {
            Bevel = 3.4f,
            Face = pressed ? 0.42f : 0.55f,
            Gradient = disabled ? 0.1f : 0.3f,
            Shine = disabled ? 0.08f : 0.35f,
            Wear = new Wear(disabled ? 0.3f : 0.42f, disabled ? 0.1f : 0.45f, 0.16f, 0),
        });
        // The upper part reflects the sky, unless the button is pressed or disabled.
        if (pressed || disabled) return;
        // Kept 2 inside the face, so its edge stays free, and cut at 44 percent of the face: 22 on
        // a button 56 high. The gradient uses the same height, so it ends where the shape does.
        var sky = face.Grow(-2, round: false) & Outline.Box(0, 0, plate.Width, (plate.Height - thick) * 0.44f);
        using var paint = Gradient(0, (plate.Height - thick) * 0.44f, new SKColor(255, 255, 255, 51), new SKColor(255, 255, 255, 18));
        canvas.DrawPath(sky.Path, paint);
    }

    private static void Paint(PanelPlate plate, SKCanvas canvas)
    {
        var (width, height) = (plate.Width, plate.Height);
        var outer = Outline.Plate(0, 0, width, height, 20);
        Shadow(canvas, width, height, 7, 9);
        Ink(canvas, outer, 2.2f);
        // The covered area lies in the middle, where the inner field is painted over the frame
        // anyway.
        Relief.Draw(canvas, outer, frame, covered: new SKRect(26, 26, width - 26, height - 26));
        const float inset = PanelPlate.Frame;
        var inner = Outline.Plate(inset, inset, width - 2 * inset, height - 2 * inset, 16);
        Ink(canvas, inner, 1.2f);
        Relief.Draw(canvas, inner, field);
        if (plate.Header is { } color) Header(canvas, plate, color, inset);
        // Rivets sit 11 from the top right and bottom left corners, the two that are barely cut.
        // They come last, so that no layer hides them.
        Rivet(canvas, width - 11, 11);
        Rivet(canvas, 11, height - 11);
    }

    /// <summary>
    /// Spans the same width as the inner field and lies on its top edge, so it has to follow the
    /// field. Colours other than steel get a brighter face and more wear.
    /// </summary>
    private static void Header(SKCanvas canvas, PanelPlate plate, PlateColor color, float inset)
    {
        float width = plate.Width - 2 * inset;
        var header = Outline.Plate(inset, inset, width, plate.HeaderHeight, 15);
        Ink(canvas, header, 1.6f);
        bool main = color != PlateColor.Steel;
        Relief.Draw(canvas, header, new ReliefPaint(ramps[color])
        {
            Bevel = 3.2f,
            Face = main ? 0.53f : 0.46f,
            Gradient = 0.24f,
            Wear = new Wear(0.6f, 0.6f, main ? 0.5f : 0.4f, main ? 0.15f : 0.1f),
        });
        // Narrow headers get no patch, even if the plate asks for one, as its width is fixed: 84,
        // ending 74 short of the plate's right side.
        if (!plate.Patch || width < 330) return;
        // Leaves 11 free above and below the patch, so a header 60 high gets one of 38.
        float high = plate.HeaderHeight - 22;
        // Clear of a close button on the corner.
        Hazard(canvas, Outline.Box(plate.Width - 158, inset + 11, 84, high, 4), 0.75f);
    }

    private static void Paint(TilePlate plate, SKCanvas canvas)
    {
        var outer = Outline.Plate(0, 0, plate.Width, plate.Height, 18);
        Shadow(canvas, plate.Width, plate.Height, 5, 7);
        Ink(canvas, outer, 2.2f);
        // The covered area starts at 24 while the inner plate starts at 7 with a cut of 15, so it
        // stays clear of the cut corner and holds no part of the frame that remains visible.
        Relief.Draw(canvas, outer, frame with { Bevel = 3.6f }, covered: new SKRect(24, 24, plate.Width - 24, plate.Height - 24));
        var inner = Outline.Plate(7, 7, plate.Width - 14, plate.Height - 14, 15);
        Ink(canvas, inner, 1.2f);
        // Without a colour of its own, the tile shares the dark field of the panels.
        Relief.Draw(canvas, inner, plate.Field is { } color
            ? new ReliefPaint(ramps[color])
            {
                Bevel = 2.5f,
                Face = 0.42f,
                Gradient = 0.26f,
                Shine = 0.15f,
                Wear = new Wear(0.6f, 0.5f, 0.1f, 0)
            }
            : field);
    }

    private static void Paint(NamePlate plate, SKCanvas canvas)
    {
        // A quarter of the height up to 14, so a plate 40 high is cut by 10. There is no shadow,
        // which makes the plate look fixed to what is behind it.
        var outer = Outline.Plate(0, 0, plate.Width, plate.Height, Math.Min(14, plate.Height / 4));
        Ink(canvas, outer, 1.8f);
        Relief.Draw(canvas, outer, new ReliefPaint(ramps[plate.Color])
        {
            Bevel = 3.2f,
            Face = plate.Color == PlateColor.Steel ? 0.46f : 0.53f,
            Gradient = 0.24f,
            Wear = new Wear(0.6f, 0.6f, 0.42f, 0.12f),
        });
    }
}
