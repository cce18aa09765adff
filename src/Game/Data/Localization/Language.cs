using System.Globalization;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The words of one language, read when they are first needed.</summary>
public sealed class Language(Language.eLanguage language)
{
    /// <summary>The numbers are stored as the player's choice.</summary>
    public enum eLanguage
    {
        USA, French, Italian, German, Spanish, Portugal, Russian, Korean, Chinese, Japanese, Hungarian,
        British, India, Thai, Vietnamese, MAX,
    }

    private static readonly string[] fileNames =
    [
        "english", "french", "italian", "german", "spanish", "portugal", "russian", "korean", "chinese", "japanese", "hungarian",
        "british", "india", "thai", "vietnamese",
    ];

    private readonly Dictionary<string, string> dict_fast = [];
    private bool isRead;
    private bool? enabled;

    /// <summary>Pictures with writing on them, by key. No language has any so far.</summary>
    public readonly Dictionary<string, Texture> textures = [];
    public bool PreloadTextures;

    public eLanguage language { get; } = language;

    public string FileName => FileNameOf(language);

    public static string FileNameOf(eLanguage language) => fileNames[(int)language];

    /// <summary>Only a language that has words, and whose letters this machine can draw, can be chosen.</summary>
    public bool Enabled => enabled ??= HasTexts(FileName) && (TypicalLetter is not { } letter || FontFace.Bold.Has(letter));

    /// <summary>For the languages whose letters come from an installed font.</summary>
    private char? TypicalLetter => language switch
    {
        eLanguage.Chinese => '们',
        eLanguage.Japanese => 'あ',
        eLanguage.Korean => '한',
        eLanguage.Thai => 'ก',
        _ => null,
    };

    /// <summary>Most languages write 1.234,5 or 1 234,5 where English has 1,234.5.</summary>
    public NumberFormatInfo Numbers { get; } = language switch
    {
        eLanguage.German => WithComma(".", "\u00a0%"),
        eLanguage.Spanish or eLanguage.Portugal => WithComma("."),
        eLanguage.Russian or eLanguage.Hungarian => WithComma("\u00a0"),
        _ => NumberFormatInfo.InvariantInfo,
    };

    private static NumberFormatInfo WithComma(string betweenThousands, string percent = "%") =>
        new() { NumberDecimalSeparator = ",", NumberGroupSeparator = betweenThousands, PercentSymbol = percent };

    /// <summary>
    /// Which of a word's forms follows an amount: 0 for one barrel, 1 for several. Russian has a third for five and more,
    /// and takes the second for 2 to 4 and for fractions.
    /// </summary>
    public static int FormFor(eLanguage language, string amount)
    {
        if (language != eLanguage.Russian) return amount == "1" ? 0 : 1;
        if (amount.Contains(',')) return 1;
        if (amount.Length == 0 || !char.IsAsciiDigit(amount[^1])) return 2;
        bool isTeen = amount.Length > 1 && amount[^2] == '1';
        return isTeen ? 2 : amount[^1] switch { '1' => 0, >= '2' and <= '4' => 1, _ => 2 };
    }

    private static bool HasTexts(string name)
    {
        using var texts = Localization.OpenTexts(name);
        return texts != null;
    }

    /// <summary>
    /// Reads the words. Each line holds a key, a tab and the text; lines that begin with '#' are notes. The first text of a key counts.
    /// </summary>
    public void Init()
    {
        if (isRead) return;
        isRead = true;
        using var texts = Localization.OpenTexts(FileName);
        for (int number = 1; texts?.ReadLine() is { } line; number++)
        {
            if (line.Length == 0 || line[0] == '#') continue;
            int tab = line.IndexOf('\t');
            if (tab > 0) dict_fast.TryAdd(line[..tab].Replace("\\n", "\n"), line[(tab + 1)..].Replace("\\n", "\n"));
            else Log.Warn($"Texts of '{FileName}', line {number}: no key and tab in front of the text");
        }
    }

    public Texture? GetPic(string key) => textures.GetValueOrDefault(key);

    /// <summary>The text of a key; a language without it, or with an empty one, leaves the answer to the default language.</summary>
    public string GetWord(string? key, Language? otherwise)
    {
        if (key != null && dict_fast.TryGetValue(key, out string? text) && text != "") return text;
        return otherwise == null || otherwise == this ? "" : otherwise.GetWord(key, null);
    }
}
