using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// Stacks the vowels and tone marks of one Thai letter so that they touch neither it nor each other.
/// It uses the glyphs' ink bounds, and so works with whichever font is installed.
/// </summary>
internal struct ThaiMarks
{
    /// <summary>Stacked marks need more room between lines than Latin letters do.</summary>
    public const float LineHeight = 1.4f;

    private const float Gap = 0.04f, BesideAscender = 0.17f;
    private const char Ordinary = 'ก', SaraAm = 'ำ', Ring = 'ํ';

    /// <summary>The upper and lower end of the stack so far, y down, and how far its upper marks stand to the left.</summary>
    private float top, bottom, shift;

    public static bool IsThai(int character) => character is >= 0x0E01 and <= 0x0E5B;

    public static bool IsMark(int character) => character is 0x0E31 or >= 0x0E34 and <= 0x0E3A or >= 0x0E47 and <= 0x0E4E;

    /// <summary>Begins the stack of a letter. If the letter has an ascender, marks sit beside it at their usual height.</summary>
    public void Begin(FontFace face, int letter)
    {
        var ink = face.Letter(letter).Ink;
        bool hasAscender = letter is 'ป' or 'ฝ' or 'ฟ' or 'ฬ';
        (top, bottom, shift) = (hasAscender ? face.Letter(Ordinary).Ink.Top : ink.Top, ink.Bottom, hasAscender ? -BesideAscender : 0);
    }

    /// <summary>How far a mark is moved from where its font puts it, y down.</summary>
    public Vector2 Place(FontFace face, int mark, char next)
    {
        var ink = face.Letter(mark).Ink;
        if (ink.MidY > 0)
        {
            float lower = Math.Max(0, bottom + Gap - ink.Top);
            bottom = ink.Bottom + lower;
            return new Vector2(0, lower);
        }
        // Sara am follows the tone mark in the text, but its ring is drawn beneath the mark.
        if (next == SaraAm) top = Math.Min(top, face.Letter(Ring).Ink.Top);
        float move = top - Gap - ink.Bottom;
        top = ink.Top + move;
        return new Vector2(shift, move);
    }
}
