using SkiaSharp;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Turns words into outlines for icons, including the studio's name.</summary>
internal static class MakersMark
{
    public static readonly ReliefIcon Icon = new ReliefIcon()
        .Add(Glyphs.HornedSkull.Scale(0.86f).Move(-37, 0), Materials.Red with { Bevel = 3.5f })
        .Add(Word("RODORO", 27, 47, 33), Materials.White with { Bevel = 1.8f, Roundness = 0 });

    /// <summary>Bold condensed letters of a height, around a point.</summary>
    public static Outline Word(string text, float size, float x, float y)
    {
        using var font = FontFace.Bold.Font(size, 0.8f, -0.14f);
        using var path = font.GetTextPath(text, default(SKPoint));
        var word = new Outline(path.Simplify() ?? path);
        return word.Move(x - word.Bounds.MidX, y - word.Bounds.MidY);
    }
}
