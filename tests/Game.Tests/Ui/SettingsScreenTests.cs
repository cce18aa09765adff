/*
 * Checks the settings, the change of language, the way back from a screen and the summary of a
 * saved game. Tests open screens through the menus or by name with EveryScreen, press named
 * buttons on the front screen and compare the texts that the player can read. The private Tap and
 * Escape include the time that the screens need to change, so a test can go on at once.
 */
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The settings, the profile and the choice between two saved games.</summary>
public sealed class SettingsScreenTests : RewardFixture
{
    /// <summary>
    /// The base fixture may leave a level and screens behind. Each test starts in the garage with
    /// nothing open.
    /// </summary>
    public SettingsScreenTests()
    {
        Scenes.Reset();
        CGame.Level = CGame.eLevel.Garage;
        Screens.CloseAllImmediate();
    }

    private static void Tap(string name)
    {
        // Single demands exactly one active button of that name on the front screen and throws
        // otherwise, so a tap can't hit the wrong one.
        Tap(Screens.GetActualGUI()!.Node.AllBelow<Button>(inactiveToo: false).Single(button => button.Node.Name == name).Node);
        Wait(1.5f);
    }

    private static void Escape()
    {
        Key(Engine.Key.Escape);
        Wait(2);
    }

    private static string[] ShownTexts() => [.. Screens.Node.AllBelow<Label>(inactiveToo: false).Select(static label => label.Text)];

    [Fact]
    public void No_screen_keeps_the_old_language()
    {
        Open<GUI_MainMenu>();
        // Two screens are open beneath the settings when the language changes, and they were
        // filled with the old texts.
        Open<GUI_Story>();
        Do(Screens.OnMore(), 2);
        Tap("btn_language");
        Tap("btn_lang_ru");
        Assert.IsType<GUI_More>(Screens.GetActualGUI());
        Escape();

        var shown = Screens.GetActualGUI()!.GetType();
        string[] afterTheChange = ShownTexts();
        Screens.CloseAllImmediate();
        // Opening the same screen anew gives the texts to compare with. Those with digits are left
        // out, as countdowns differ.
        EveryScreen.Show(shown.Name);
        Wait(2);
        // Countdowns have run on meanwhile.
        Assert.Equal(ShownTexts().Where(HasWords), afterTheChange.Where(HasWords));
        // Without this the comparison would also pass if the language had not changed at all.
        Assert.Contains(afterTheChange, text => text.Any(letter => letter is >= 'А' and <= 'я'));

        static bool HasWords(string text) => !text.Any(char.IsDigit);
    }

    [Fact]
    public void Every_language_that_has_texts_can_be_chosen()
    {
        // Languages without a file get the English texts, so the game takes them for available.
        Localization.OpenTexts = static name => Content.Languages.Read(name) ?? Content.Languages.Read("english");
        new Node("more languages").Add<Localization>().Awaken();
        Do(Screens.OnMore(), 2);
        Tap("btn_language");
        Tap("btn_lang_vi");
        Assert.Equal(Language.eLanguage.Vietnamese, Localization.Instance!.CurrentLanguageId);
    }

    [Theory]
    [InlineData(nameof(GUI_More), true, typeof(GUI_Story))]
    [InlineData(nameof(GUI_More), false, typeof(GUI_MainMenu))]
    [InlineData(nameof(GUI_Profile), true, typeof(GUI_Story))]
    [InlineData(nameof(GUI_Profile), false, typeof(GUI_MainMenu))]
    public void Back_leads_to_the_screen_beneath_or_else_to_the_hub(string screen, bool hasScreenBeneath, Type reached)
    {
        if (hasScreenBeneath) Open<GUI_Story>();
        EveryScreen.Show(screen);
        Wait(2);
        Escape();
        Assert.IsType(reached, Screens.GetActualGUI());
        Assert.False(IsBlack);
    }

    /// <summary>
    /// In the first row ml3 is 0, not begun, so chapter 2 counts. In the second ml2 is 3, but level
    /// 12 has not unlocked chapter 2, so chapter 1 counts. Keys that the copy lacks get no line,
    /// while a gold of 0 does.
    /// </summary>
    [Theory]
    [InlineData("""{"missionLevel":16,"ml2":3,"ml3":0,"C":1200,"G":7}""", "Actual tier: 2\nActual level: 3\nCash: 1200\nGolds: 7\n")]
    [InlineData("""{"missionLevel":12,"ml2":3,"G":0}""", "Actual tier: 1\nActual level: 12\nGolds: 0\n")]
    [InlineData("{}", "Actual tier: 1\nActual level: 1\n")]
    public void The_servers_copy_is_summed_up_by_the_last_chapter_that_it_has_unlocked_and_begun(string copy, string summary)
    {
        Open<GUI_FBLoggedIn>(JsonNode.Parse(copy));
        Assert.Contains(summary, ShownTexts());
    }
}
