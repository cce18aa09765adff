using Sorvik.Engine;
using eLanguage = Sorvik.Game.Language.eLanguage;

namespace Sorvik.Game.Tests.Data;

public sealed class LocalizationTests : IDisposable
{
    private readonly Dictionary<string, string> texts = new()
    {
        ["english"] = "# greetings\nA_hello\tHello\nA_hello\tHello again\nA_lines\tone\\ntwo\nA_only\tOnly English\n\nbroken line\nLANG_german\tGerman\n",
        ["german"] = "A_hello\tHallo\nA_only\t\n",
        ["portugal"] = "A_hello\tOlá\n",
    };

    private Node? node;

    public LocalizationTests()
    {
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
        node?.DestroyNow();
        Localization.DeviceLanguage = () => device;
        node = new Node("Localization");
        return node.Add<Localization>();
    }

    [Theory]
    [InlineData("pt", -1, eLanguage.Portugal)]
    [InlineData("el", -1, eLanguage.USA)]
    [InlineData("fr", -1, eLanguage.USA)]
    [InlineData("pt", 3, eLanguage.German)]
    [InlineData("pt", 99, eLanguage.Portugal)]
    [InlineData("pt", 12, eLanguage.USA)]
    public void TheLanguageIsTheChosenOneElseTheSystemsElseTheFirstWithTexts(string device, int stored, eLanguage expected)
    {
        if (stored >= 0) Settings.Set("Lang", stored);
        Start(device).Awaken();
        Assert.Equal(expected, Localization.Instance!.CurrentLanguageId);
        Assert.Equal((int)expected, Settings.GetInt("Lang"));
    }

    [Fact]
    public void AMissingOrEmptyTextComesFromTheDefaultLanguage()
    {
        Start("de");
        Assert.Equal(
            ["Hallo", "Only English", "one\ntwo", "", "", "German", ""],
            [Localization.Localize("A_hello"), Localization.Localize("A_only"), Localization.Localize("A_lines"), Localization.Localize("A_nothing"),
                Localization.Localize(null), Localization.GetLangName(eLanguage.German), Localization.GetLangName(eLanguage.Thai)]);

        Localization.Instance!.ChangeNextLanguage();
        Assert.Equal("Olá", Localization.Localize("A_hello"));
        Localization.Instance.ChangeNextLanguage();
        Assert.Equal("Hello", Localization.Localize("A_hello"));

        node!.DestroyNow();
        Assert.Equal("N/A", Localization.Localize("A_hello"));
    }
}
