using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// The drawn letters of one style at one size, painted when they are first needed. A label is then a row of small quads:
/// a number can run up in every frame without anything being painted.
/// </summary>
internal sealed class Letters
{
    /// <summary>Small letters are drawn at four places between two pixels; large ones are blurred by nothing that shows.</summary>
    private const int Phases = 4;

    private const float LargestSharp = 44;

    /// <summary>A letter's picture, and where it lies from the pen's place: left and top border in pixels, y down.</summary>
    public readonly record struct Part(SheetCell Cell, Vector2 Place, Vector2 Size);

    private readonly record struct Key(TextStyle Style, float Pixels);

    private static readonly Dictionary<Key, Letters> known = [];
    private static int generation;

    private readonly Dictionary<int, (Part? Under, Part? Over)> letters = [];
    private readonly LetterPainter painter;
    private readonly int madeIn = Sheets.Generation;

    private Letters(TextStyle style, float pixels)
    {
        Pixels = pixels;
        painter = new LetterPainter(style, pixels, InterfaceSpace.PixelsPerUnit);
    }

    /// <summary>False when the sheets that hold them were cleared.</summary>
    public bool AreCurrent => madeIn == Sheets.Generation;

    /// <summary>The font size that they are drawn at.</summary>
    public float Pixels { get; }

    public bool AreSharp => Pixels <= LargestSharp;

    /// <summary>
    /// The letters for a font size in pixels. Above the sizes of running text they are made in steps and then stretched a little,
    /// because a growing number would otherwise be painted anew in every frame.
    /// </summary>
    public static Letters For(TextStyle style, float pixels)
    {
        if (generation != Sheets.Generation)
        {
            foreach (var old in known.Values) old.painter.Dispose();
            known.Clear();
            generation = Sheets.Generation;
        }
        pixels = Math.Clamp(pixels, 4, 400);
        pixels = pixels <= LargestSharp ? MathF.Round(pixels * 32) / 32 : MathF.Round(MathF.Exp(MathF.Round(MathF.Log(pixels) * 16) / 16));
        var key = new Key(style, pixels);
        return known.TryGetValue(key, out var letters) ? letters : known[key] = new Letters(style, pixels);
    }

    /// <summary>One letter whose pen stands at x pixels; also gives the whole pixel that its picture is placed from.</summary>
    public (Part? Under, Part? Over) Get(int glyph, float x, out float pen)
    {
        int phase = 0;
        pen = x;
        if (AreSharp)
        {
            pen = MathF.Floor(x + 0.5f / Phases);
            phase = Math.Clamp((int)((x - pen) * Phases + 0.5f), 0, Phases - 1);
        }
        int key = glyph * Phases + phase;
        if (letters.TryGetValue(key, out var parts)) return parts;
        var (under, over) = painter.Paint(glyph, phase / (float)Phases);
        return letters[key] = (Place(under), Place(over));
    }

    /// <summary>Paints characters for every place that they may stand at, and gives what the last of them is drawn with.</summary>
    public Material? Prepare(FontFace face, string characters)
    {
        Material? material = null;
        foreach (char character in characters)
            for (int phase = 0; phase < Phases; phase++)
                material = Get(face.Letter(character).Id, phase / (float)Phases, out _).Over?.Cell.Material ?? material;
        return material;
    }

    private static Part? Place(LetterPainter.Drawn? drawn) => drawn is not { } letter ? null : new Part(
        Sheets.Add(letter.Width, letter.Height, letter.Pixels), new Vector2(letter.X, letter.Y), new Vector2(letter.Width, letter.Height));
}
