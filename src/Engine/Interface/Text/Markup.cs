namespace Sorvik.Engine;

/// <summary>
/// The colour tags of texts: &lt;color=#ac6&gt; or &lt;color=#aacc66&gt; up to the next &lt;/color&gt;. They may be nested.
/// </summary>
public static class Markup
{
    private const string Open = "<color=#", Close = "</color>";

    internal enum Tag { Color, End }

    /// <summary>The length of the tag that the text begins with, or 0.</summary>
    public static int TagLength(ReadOnlySpan<char> text) => Read(text, out _, out _);

    /// <summary>The length of the tag that the text begins with, or 0. An incomplete tag counts as ordinary text.</summary>
    internal static int Read(ReadOnlySpan<char> text, out Tag tag, out Color color)
    {
        (tag, color) = (Tag.End, Color.White);
        if (text.StartsWith(Close, StringComparison.OrdinalIgnoreCase)) return Close.Length;
        if (!text.StartsWith(Open, StringComparison.OrdinalIgnoreCase)) return 0;
        tag = Tag.Color;
        var value = text[Open.Length..];
        int end = value[..Math.Min(value.Length, 9)].IndexOf('>');
        return end > 0 && Color.TryParse(value[..end], out color) ? Open.Length + end + 1 : 0;
    }
}
