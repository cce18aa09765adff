using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// The glyph cache for one style at one size, filled on first use.
/// A label is then a row of small quads, so a number can change in every frame without any painting.
/// </summary>
internal sealed class Letters
{
    /// <summary>Small letters are painted at four sub-pixel offsets; for large ones the blur is not noticeable.</summary>
    private const int Phases = 4;

    private const float LargestSharp = 44;

    /// <summary>A letter's picture, and the offset of its top left corner from the pen position in pixels, y down.</summary>
    public readonly record struct Part(SheetCell Cell, Vector2 Place, Vector2 Size);

    private readonly record struct Key(TextStyle Style, float Pixels);

    private static readonly Dictionary<Key, Letters> known = [];
    private static int generation;

    private readonly Dictionary<int, (Part? Under, Part? Over)> letters = [];
    private readonly List<(int Glyph, int Phase)> missing = [];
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
    /// The letters for a font size in pixels. Sizes above body text are rounded to steps and stretched a little, because a growing number
    /// would otherwise be repainted in every frame.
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

    /// <summary>The pictures of a glyph whose pen is at x pixels, and the whole pixel from which they are positioned.</summary>
    public (Part? Under, Part? Over) Get(int glyph, float x, out float pen)
    {
        int phase = PhaseAt(x, out pen);
        if (letters.TryGetValue(glyph * Phases + phase, out var parts)) return parts;
        missing.Add((glyph, phase));
        PaintMissing();
        return letters[glyph * Phases + phase];
    }

    /// <summary>Queues a glyph for painting. Call <see cref="PaintMissing"/> after the last one of a text.</summary>
    public void Expect(int glyph, float x)
    {
        int phase = PhaseAt(x, out _);
        if (!letters.ContainsKey(glyph * Phases + phase) && !missing.Contains((glyph, phase))) missing.Add((glyph, phase));
    }

    /// <summary>Paints the queued glyphs. Allocates nothing when there are none.</summary>
    public void PaintMissing()
    {
        if (missing.Count > 0) PaintTogether();
    }

    /// <summary>Paints new letters on all cores: a screen that opens for the first time has hundreds.</summary>
    private void PaintTogether()
    {
        foreach (var (glyph, _) in missing) painter.OpenFont(glyph);
        var painted = new (LetterPainter.Drawn? Under, LetterPainter.Drawn? Over)[missing.Count];
        Workers.Run(painted.Length, i => painted[i] = painter.Paint(missing[i].Glyph, missing[i].Phase / (float)Phases));
        for (int i = 0; i < painted.Length; i++)
            letters[missing[i].Glyph * Phases + missing[i].Phase] = (Place(painted[i].Under), Place(painted[i].Over));
        missing.Clear();
    }

    private int PhaseAt(float x, out float pen)
    {
        pen = x;
        if (!AreSharp) return 0;
        pen = MathF.Floor(x + 0.5f / Phases);
        return Math.Clamp((int)((x - pen) * Phases + 0.5f), 0, Phases - 1);
    }

    /// <summary>Paints the characters at every sub-pixel offset, and returns the material of the last one.</summary>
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
