using System.Globalization;
using System.Text;
using Sorvik.Engine;

namespace Sorvik.Game;

// Fills amounts and names into texts.
public sealed partial class Localization
{
    /// <summary>How the current language writes numbers.</summary>
    public static NumberFormatInfo Numbers => Instance?.currentLanguage?.Facts.Numbers ?? NumberFormatInfo.InvariantInfo;

    /// <summary>What follows a percentage: German has a blank before the sign.</summary>
    public static string Percent => Numbers.PercentSymbol;

    /// <summary>
    /// Fills in {0}, {1} and so on. Words that depend on an amount stand in all their forms: "{0} {0:barrel|barrels}".
    /// A malformed text is logged and shown as it is.
    /// </summary>
    public static string Fill(string text, params ReadOnlySpan<object?> values)
    {
        var filled = new StringBuilder();
        int at = 0;
        for (int open = text.IndexOf('{'); open >= 0; open = text.IndexOf('{', at))
        {
            int close = text.IndexOf('}', open), digit = open + 1 < text.Length ? text[open + 1] - '0' : -1;
            if (close < 0 || digit < 0 || digit >= values.Length || close != open + 2 && text[open + 2] != ':')
            {
                Log.Error($"A text does not fit its {values.Length} values: {text}");
                return text;
            }
            string value = Convert.ToString(values[digit], Numbers) ?? "";
            // Chinese and Japanese texts need no space in front of what is filled in.
            if (open > 0 && LineBreaks.IsUnspaced(text[open - 1])) value = value.TrimStart();
            filled.Append(text, at, open - at).Append(close == open + 2 ? value : Form(text[(open + 3)..close].Split('|'), value));
            at = close + 1;
        }
        return at == 0 ? text : filled.Append(text, at, text.Length - at).ToString();
    }

    private static string Form(string[] forms, string amount)
    {
        var language = Instance?.currentLanguage?.Facts ?? Language.All[0];
        return forms[Math.Min(language.FormFor(Util.RemoveColorString(amount)), forms.Length - 1)];
    }
}
