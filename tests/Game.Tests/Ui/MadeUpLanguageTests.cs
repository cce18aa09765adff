using System.Text.RegularExpressions;
using Sorvik.Engine;
using Sorvik.Workshop;

namespace Sorvik.Game.Tests;

/// <summary>
/// Draws every screen in a language whose letters are all replaced. Whatever can still be read is written in the code, where no translator
/// finds it.
/// </summary>
public sealed partial class MadeUpLanguageTests : MenuFixture
{
    /// <summary>Screens of the Workshop, and those that no way through the game leads to.</summary>
    private static readonly string[] unseen =
    [
        "GUI_Gallery", "GUI_BestMoments", "GUI_Credits", "GUI_Recommendations", "GUI_PVP_ChooseOpponent",
    ];

    private static readonly string[] sameEverywhere =
    [
        "II", "III",
        // Typed by players, or sent by the server in their language.
        "Player", "PLAYER", "Rook", "Blackwater Bea the Third", "KING OF THE PIT", "Every duel. One crown.",
        "Six new tunnels, and the hot rod no longer loses its doors in them.",
        // Given to the screen by this test's openings.
        "SORRY", "GARAGE", "Spend your cash here.", "Tap here. It pays better than it looks.",
        // On a button that only developers see.
        "Complete tier2 stage",
    ];

    [GeneratedRegex(@"<[^>]*>|\{\d:?|\\n|[A-Za-z]")]
    private static partial Regex Letter();

    [GeneratedRegex(@"[A-Za-z]{2,}")]
    private static partial Regex Word();

    private static StringReader Replace(TextReader texts) => new(string.Join('\n', texts.ReadToEnd().Split('\n').Select(static line =>
        line.Split('\t') is [var key, var text]
            ? key + '\t' + Letter().Replace(text, static found => found.Length > 1 ? found.Value : char.IsUpper(found.Value[0]) ? "Ж" : "ж")
            : line)));

    [Fact]
    public void No_text_is_written_in_the_code()
    {
        Localization.OpenTexts = static language => GalleryScene.ReadTexts(language) is { } texts ? Replace(texts) : null;
        Enter();
        List<string> names =
        [
            .. sameEverywhere,
            .. VehicleDatas.datas.Select(static car => car.vehicleName),
            .. WeaponDatas.datas.Select(static gun => gun.Name),
        ];
        var readable = new SortedSet<string>();
        foreach (string name in EveryScreen.Names)
        {
            if (unseen.Any(name.StartsWith)) continue;
            Enter();
            EveryScreen.Show(name);
            Wait(3);
            foreach (var label in Screens.Node.AllBelow<Label>(inactiveToo: true))
            {
                string text = names.Aggregate(Util.RemoveColorString(label.Text).Replace('\n', ' ').Replace("<b>", ""),
                    static (text, known) => known == "" ? text : text.Replace(known, ""));
                if (Word().IsMatch(text)) readable.Add($"{name}: {label.Node.Name}: '{text}'");
            }
        }
        Assert.True(readable.Count == 0, string.Join('\n', readable));
    }
}
