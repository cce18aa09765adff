using Sorvik.Engine;
using eLanguage = Sorvik.Game.Language.eLanguage;

namespace Sorvik.Game;

/// <summary>
/// Gives the text of a key in the player's language. The program says at its start where the texts are;
/// each scene has one of these on an object named "Localization".
/// </summary>
public sealed partial class Localization : Component
{
    private const string Setting = "Lang";

    /// <summary>Opens the texts of a language by its file name ("english"), or returns null when it has none.</summary>
    public static Func<string, TextReader?> OpenTexts { get; set; } = _ => null;

    /// <summary>The two-letter code of the system's language.</summary>
    public static Func<string> DeviceLanguage { get; set; } = () => SystemLanguage.Code;

    private static Localization? instance;
    public static Localization? Instance => instance.OrNull();

    public eLanguage defaultLanguageId = eLanguage.USA;
    private readonly List<Language> languages = [.. Language.All.Select(static facts => new Language(facts))];
    private Language? currentLanguage, defaultLanguage;

    /// <summary>The setter changes only the id; <see cref="SetLanguage"/> switches the texts.</summary>
    public eLanguage CurrentLanguageId { get; set; }

    /// <summary>The text of a key: empty when no language has it, "N/A" while there is no localization at all.</summary>
    public static string Localize(string? key) =>
        Find() is { } found ? WithLetters(found.currentLanguage!.GetWord(key, found.defaultLanguage)) : "N/A";

    /// <summary>Texts name a letter key as [A]. Keys go by position, so the player reads what his own keyboard has there.</summary>
    private static string WithLetters(string text)
    {
        for (int at = text.IndexOf('['); at >= 0; at = text.IndexOf('[', at + 1))
            if (at + 2 < text.Length && text[at + 1] is >= 'A' and <= 'Z' && text[at + 2] == ']')
                text = string.Concat(text.AsSpan(0, at), Input.LetterOn(Key.A + text[at + 1] - 'A'), text.AsSpan(at + 3));
        return text;
    }

    /// <summary>The text of a key, with its values filled in.</summary>
    public static string Localize(string? key, params ReadOnlySpan<object?> values) => Fill(Localize(key), values);

    /// <summary>
    /// For English sentences that are their own keys, and for what a server sends, which may be a key or the text itself.
    /// Gives the sentence itself where no language has a text for it.
    /// </summary>
    public static string Translate(string sentence) => Localize(sentence) is { Length: > 0 } text and not "N/A" ? text : sentence;

    public static string Translate(string sentence, params ReadOnlySpan<object?> values) => Fill(Translate(sentence), values);

    /// <summary>In a scene without the application root, the first lookup calls <see cref="Awaken"/>.</summary>
    private static Localization? Find()
    {
        if (Instance == null) World.Current.Find<Localization>()?.Awaken();
        return Instance;
    }

    public void Awaken()
    {
        instance = this;
        SetAutomatic();
    }

    /// <summary>Takes the language chosen once, else that of the player's system, else the first that has texts.</summary>
    private void SetAutomatic()
    {
        int stored = Settings.GetInt(Setting, -1);
        var id = languages.Exists(known => (int)known.language == stored) ? (eLanguage)stored : FromDevice(DeviceLanguage());
        Debug.Log("Lang1 = " + id);
        if (!GetLanguage(id).Enabled)
        {
            CurrentLanguageId = (eLanguage)(-1);
            ChangeNextLanguage();
            id = CurrentLanguageId;
        }
        Debug.Log("Lang2 = " + id);
        SetLanguage(id);
        defaultLanguage = GetLanguage(defaultLanguageId);
        defaultLanguage.Init();
    }

    private static eLanguage FromDevice(string code) =>
        Language.All.FirstOrDefault(language => language.DeviceCode == code)?.Id ?? eLanguage.USA;

    /// <summary>Switches the words and remembers the choice. Texts on the screen change when they are next set.</summary>
    public void SetLanguage(eLanguage id)
    {
        CurrentLanguageId = id;
        currentLanguage = GetLanguage(id);
        currentLanguage.Init();
        Util.ForgetLastTexts();
        Settings.Set(Setting, (int)id);
    }

    public void ChangeNextLanguage()
    {
        ResetFont();
        SetLanguage(Next(CurrentLanguageId));
    }

    /// <summary>The next enabled language, wrapping around; English when none is enabled.</summary>
    private eLanguage Next(eLanguage id)
    {
        int place = languages.FindIndex(language => language.language == id);
        for (int step = 1; step <= languages.Count; step++)
            if (languages[(place + step) % languages.Count] is { Enabled: true } next) return next.language;
        return eLanguage.USA;
    }

    /// <summary>Finds out which languages this machine can show, one a frame: each takes a search for its font.</summary>
    public IEnumerator<Wait> TryLanguages()
    {
        foreach (var language in languages)
        {
            _ = language.Enabled;
            yield return Wait.Frame;
        }
    }

    internal Language GetLanguage(eLanguage id) => languages.Find(language => language.language == id)!;

    /// <summary>A language's own name; some languages are known but have none yet.</summary>
    public static string GetLangName(eLanguage id) =>
        id is >= eLanguage.USA and <= eLanguage.Hungarian
            ? Localize($"LANG_{Language.All.First(language => language.Id == id).FileName}")
            : "";

    // Every language that the game speaks measures roads in kilometres.
    public static string GetMetricSystemDistance() => "km";
    public static string GetMetricSystemSpeed() => "km/h";
    public static bool UseImperialSystem() => false;
}
