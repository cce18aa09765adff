using System.Globalization;
using static Sorvik.Game.Language.eLanguage;

namespace Sorvik.Game;

/// <summary>What the code has to know about a language.</summary>
/// <param name="FileName">The folder of its texts, and the end of the key of its own name, as in "SETTINGS_in_german".</param>
/// <param name="Button">Its button in the settings.</param>
/// <param name="DeviceCode">What a system set to this language calls it; null if the player has to choose it.</param>
public sealed record LanguageFacts(Language.eLanguage Id, string FileName, string Button, string? DeviceCode)
{
    /// <summary>For a language whose letters come from an installed font: one that shows whether there is any.</summary>
    public char? TypicalLetter { get; init; }

    /// <summary>Replaces the general typeface.</summary>
    public string? Font { get; init; }

    public NumberFormatInfo Numbers { get; init; } = NumberFormatInfo.InvariantInfo;

    /// <summary>Which of a word's forms follows an amount, as it is written: 0 for one barrel, 1 for several.</summary>
    public Func<string, int> FormFor { get; init; } = static amount => amount == "1" ? 0 : 1;
}

// The one list of languages. A new one needs a line here and a folder of texts: the settings then offer it, and the tests read it.
public sealed partial class Language
{
    /// <summary>In the order in which the settings show them.</summary>
    public static IReadOnlyList<LanguageFacts> All { get; } =
    [
        new(USA, "english", "btn_lang_en", "en"),
        new(French, "french", "btn_lang_fr", "fr"),
        new(Italian, "italian", "btn_lang_it", "it"),
        new(German, "german", "btn_lang_ge", "de") { Numbers = WithComma(".", "\u00a0%") },
        new(Spanish, "spanish", "btn_lang_sp", "es") { Numbers = WithComma(".") },
        new(Portugal, "portugal", "btn_lang_po", "pt") { Numbers = WithComma(".") },
        new(Russian, "russian", "btn_lang_ru", "ru") { Numbers = WithComma("\u00a0"), FormFor = RussianForm },
        new(Korean, "korean", "btn_lang_ko", "ko") { TypicalLetter = '한' },
        new(Chinese, "chinese", "btn_lang_cn", "zh") { TypicalLetter = '们', Font = "font_chinese" },
        new(Japanese, "japanese", "btn_lang_jp", "ja") { TypicalLetter = 'あ' },
        new(Hungarian, "hungarian", "btn_lang_hu", "hu") { Numbers = WithComma("\u00a0") },
        new(British, "british", "btn_lang_uk", null),
        new(India, "india", "btn_lang_in", null),
        new(Thai, "thai", "btn_lang_th", "th") { TypicalLetter = 'ก' },
        new(Vietnamese, "vietnamese", "btn_lang_vi", "vi"),
    ];

    /// <summary>Most languages write 1.234,5 or 1 234,5 where English has 1,234.5.</summary>
    private static NumberFormatInfo WithComma(string betweenThousands, string percent = "%") =>
        new() { NumberDecimalSeparator = ",", NumberGroupSeparator = betweenThousands, PercentSymbol = percent };

    /// <summary>A third form for five and more; the second one is for 2 to 4 and for fractions.</summary>
    private static int RussianForm(string amount)
    {
        if (amount.Contains(',')) return 1;
        if (amount.Length == 0 || !char.IsAsciiDigit(amount[^1])) return 2;
        bool isTeen = amount.Length > 1 && amount[^2] == '1';
        return isTeen ? 2 : amount[^1] switch { '1' => 0, >= '2' and <= '4' => 1, _ => 2 };
    }
}
