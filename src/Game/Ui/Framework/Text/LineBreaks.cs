using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Where a line may end: at spaces, at the zero-width spaces that Thai texts carry, and between Han and kana letters.</summary>
internal static class LineBreaks
{
    private const string NeverFirst = "、。，．・：；？！）」』】〉》”’…—～ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ％,.:;?!)%";
    private const string NeverLast = "（「『【〈《“‘(+";

    public static bool IsSpace(char letter) => letter is ' ' or '\t' or '\u200B';

    /// <summary>The index of the next space or other possible break after <paramref name="start"/>.</summary>
    public static int EndOfPiece(ReadOnlySpan<char> text, int start)
    {
        char last = '\0';
        for (int i = start; i < text.Length;)
        {
            // A colour tag stays with the letter behind it, which decides.
            int letter = i;
            while (Markup.TagLength(text[letter..]) is > 0 and var length) letter += length;
            if (letter == text.Length) break;
            if (letter > start && IsSpace(text[letter]) && !IsDash(text[(letter + 1)..])) return letter;
            if (last != '\0' && !IsSpace(last) && MayPart(last, text[letter])) return i;
            (last, i) = (text[letter], letter + 1);
        }
        return text.Length;
    }

    /// <summary>A dash between two spaces stays with the word before it. One that leans on the next word may begin a line.</summary>
    private static bool IsDash(ReadOnlySpan<char> text) => text is ['—' or '–', ' ', ..];

    private static bool MayPart(char before, char after) =>
        (IsUnspaced(before) || IsUnspaced(after)) && before != '\n' && after != '\n' && !NeverLast.Contains(before) &&
        !NeverFirst.Contains(after);

    /// <summary>Han, kana and their punctuation. Korean puts spaces between its words.</summary>
    private static bool IsUnspaced(char letter) =>
        letter is >= '\u3000' and <= '\u30FF' or >= '\u3400' and <= '\u9FFF' or >= '\uFF00' and <= '\uFF60';
}
