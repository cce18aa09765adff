using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Where a line may end: at spaces, at the zero-width spaces that Thai texts carry, and between Han and kana letters.</summary>
internal static class LineBreaks
{
    private const string EndsClause = "、。，．：；？！…", EndsQuote = "）」』】〉》”’";
    private const string NeverFirst = EndsClause + EndsQuote + "・—～ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ％,.:;?!)%吗呢吧们的了";
    private const string NeverLast = "（「『【〈《“‘(+";

    /// <summary>Single kana that end a Japanese phrase, and Han letters that end or begin a Chinese one.</summary>
    private const string Particles = "はがをにでとものへやか", EndsPhrase = "的了", BeginsPhrase = "把被但和也都再还才";

    public static bool IsSpace(char letter) => letter is ' ' or '\t' or '\u200B' or '\u3000';

    /// <summary>Whether a text has letters of Chinese, Japanese or Korean.</summary>
    public static bool IsEastAsian(ReadOnlySpan<char> text)
    {
        foreach (char letter in text)
            if (IsUnspaced(letter) || letter is >= '\uAC00' and <= '\uD7A3') return true;
        return false;
    }

    /// <summary>
    /// The index of the next space or other possible break after <paramref name="start"/>. Between Han and kana letters that is
    /// any letter, or only the next phrase.
    /// </summary>
    public static int EndOfPiece(ReadOnlySpan<char> text, int start, bool wholePhrases)
    {
        char last = '\0', beforeLast = '\0';
        for (int i = start; i < text.Length;)
        {
            // A colour tag stays with the letter behind it, which decides.
            int letter = i;
            while (Markup.TagLength(text[letter..]) is > 0 and var length) letter += length;
            if (letter == text.Length) break;
            if (letter > start && IsSpace(text[letter]) && !IsDash(text[(letter + 1)..])) return letter;
            if (last != '\0' && !IsSpace(last) && MayPart(last, text[letter]) &&
                (!wholePhrases || IsPhraseEnd(beforeLast, last, text[letter..]))) return i;
            (beforeLast, last, i) = (last, text[letter], letter + 1);
        }
        return text.Length;
    }

    /// <summary>A dash between two spaces stays with the word before it. One that leans on the next word may begin a line.</summary>
    private static bool IsDash(ReadOnlySpan<char> text) => text is ['—' or '–', ' ', ..];

    private static bool MayPart(char before, char after) =>
        (IsUnspaced(before) || IsUnspaced(after)) && before != '\n' && after != '\n' && !NeverLast.Contains(before) &&
        !NeverFirst.Contains(after);

    /// <summary>
    /// Neither language marks its words, but most Japanese phrases end in hiragana and begin with another script, and a few
    /// Chinese letters stand only at the edge of a phrase.
    /// </summary>
    private static bool IsPhraseEnd(char beforeLast, char last, ReadOnlySpan<char> rest)
    {
        char next = rest[0];
        if (EndsClause.Contains(last) || NeverLast.Contains(next)) return true;
        if (IsHiragana(next)) return false;
        if (EndsQuote.Contains(last)) return true;
        // The polite お belongs to the next word, and a single kana between two Han letters to both, as in 取り付け.
        if (IsHiragana(last)) return last is not ('お' or 'ご') && !(IsHan(beforeLast) && IsHan(next) && !Particles.Contains(last));
        if (!IsHan(last) || !IsHan(next)) return false;
        return BeginsPhrase.Contains(next) || EndsPhrase.Contains(last) && rest.Length > 1 && !NeverFirst.Contains(rest[1]);
    }

    private static bool IsHiragana(char letter) => letter is >= '\u3040' and <= '\u309F';

    private static bool IsHan(char letter) => letter is >= '\u3400' and <= '\u9FFF';

    /// <summary>Han, kana and their punctuation. Korean puts spaces between its words.</summary>
    public static bool IsUnspaced(char letter) =>
        letter is >= '\u3000' and <= '\u30FF' or >= '\u3400' and <= '\u9FFF' or >= '\uFF00' and <= '\uFF60';
}
