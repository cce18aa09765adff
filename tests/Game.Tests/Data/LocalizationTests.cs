/*
 * Runs Localization on three small tables kept in memory and checks the choice of language, the
 * fallback to English and the caching of fonts. The constructor replaces the static hook that
 * opens texts, and Start puts a fresh component on a node after setting the language of the
 * device. Hooks and the stored "Lang" setting are static, so the constructor and Dispose both
 * delete that setting to keep one test's choice out of the next.
 */
using Sorvik.Engine;
using eLanguage = Sorvik.Game.Language.eLanguage;

namespace Sorvik.Game.Tests.Data;

public sealed class LocalizationTests : IDisposable
{
    /// <summary>
    /// A tab separates key and text. The English table also holds a comment, a repeated key whose
    /// first text counts, a blank line and a line without a tab. The German A_only is empty on
    /// purpose.
    /// </summary>
    private readonly Dictionary<string, string> texts = new()
    {
        ["english"] = """
            # greetings
            A_hello	Hello
            A_hello	Hello again
            A_lines	one\ntwo

            A_only	Only English
            a broken line
            LANG_german	German
            """,
        ["german"] = "A_hello\tHallo\nA_only\t\n",
        ["portugal"] = "A_hello\tOlá\n",
    };

    private Node? node;

    public LocalizationTests()
    {
        // Null stands for a language without texts, which is how all but these three look.
        Localization.OpenTexts = name => texts.TryGetValue(name, out string? text) ? new StringReader(text) : null;
        Settings.Delete("Lang");
    }

    public void Dispose()
    {
        node?.DestroyNow();
        Localization.OpenTexts = _ => null;
        Settings.Delete("Lang");
    }

    private Localization Start(string device)
    {
        // Removes the former component first, so that Instance and the texts belong to the new
        // one.
        node?.DestroyNow();
        Localization.DeviceLanguage = () => device;
        node = new Node("Localization");
        return node.Add<Localization>();
    }

    /// <summary>
    /// A stored value of -1 means that nothing is stored. The unusable 99 falls back to the
    /// language of the device, while 12 ends at English although the device says pt.
    /// </summary>
    [Theory]
    [InlineData("pt", -1, eLanguage.Portugal)]
    [InlineData("el", -1, eLanguage.USA)]
    [InlineData("fr", -1, eLanguage.USA)]
    [InlineData("pt", 3, eLanguage.German)]
    [InlineData("pt", 99, eLanguage.Portugal)]
    [InlineData("pt", 12, eLanguage.USA)]
    public void The_language_is_the_chosen_one_else_the_systems_else_the_first_with_texts(string device, int stored, eLanguage expected)
    {
        if (stored >= 0) Settings.Set("Lang", stored);
        Start(device).Awaken();
        Assert.Equal(expected, Localization.Instance!.CurrentLanguageId);
        // The result is stored even when nobody chose it, so the next start finds it there.
        Assert.Equal((int)expected, Settings.GetInt("Lang"));
    }

    [Fact]
    public void A_font_stays_until_it_is_reset_and_then_follows_the_language()
    {
        Localization.OpenFont = name => name == "font_chinese" ? FontFace.SemiBold : FontFace.Bold;
        // Drops fonts that were opened earlier, so that the hook above is really asked.
        Localization.ResetFont();
        var localization = Start("en");
        Assert.Same(FontFace.Bold, Localization.GetFont(eFont.Font1));
        Assert.Null(Localization.GetFont(eFont.None));
        localization.SetLanguage(eLanguage.Chinese);
        // Changing the language alone keeps the opened font; only the reset below makes it open
        // the Chinese one.
        Assert.Same(FontFace.Bold, Localization.GetFont(eFont.Font1));
        Localization.ResetFont();
        Assert.Same(FontFace.SemiBold, Localization.GetFont(eFont.Font1));
    }

    [Fact]
    public void A_missing_or_empty_text_comes_from_the_default_language()
    {
        Start("de");
        // German lacks A_lines and has an empty A_only, so both come from English. Keys in neither
        // table, and null, give an empty text.
        Assert.Equal(
            ["Hallo", "Only English", "one\ntwo", "", "", "German", ""],
            [.. new[] { "A_hello", "A_only", "A_lines", "A_nothing", null }.Select(Localization.Localize),
                Localization.GetLangName(eLanguage.German), Localization.GetLangName(eLanguage.Thai)]);

        // The cycle runs from German to Portugal and then round to English.
        Localization.Instance!.ChangeNextLanguage();
        Assert.Equal("Olá", Localization.Localize("A_hello"));
        Localization.Instance.ChangeNextLanguage();
        Assert.Equal("Hello", Localization.Localize("A_hello"));

        node!.DestroyNow();
        // Without a component the answer is N/A, which differs from the empty text for an unknown
        // key.
        Assert.Equal("N/A", Localization.Localize("A_hello"));
    }
}
