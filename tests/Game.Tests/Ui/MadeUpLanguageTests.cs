using Sorvik.Engine;
using Sorvik.Workshop;

namespace Sorvik.Game.Tests;

/// <summary>
/// Draws every screen in the <see cref="MadeUpLanguage"/>. CI also runs plays in it, which reach what only taps open.
/// </summary>
public sealed class MadeUpLanguageTests : MenuFixture
{
    /// <summary>Screens of the Workshop, and those that no way through the game leads to.</summary>
    private static readonly string[] unseen =
    [
        "GUI_Gallery", "GUI_BestMoments", "GUI_Credits", "GUI_Recommendations", "GUI_PVP_ChooseOpponent",
    ];

    private static readonly string[] sameEverywhere =
    [
        // Typed by players, or sent by the server in their language.
        "Player", "PLAYER", "Rook", "Blackwater Bea the Third", "KING OF THE PIT", "Every duel. One crown.",
        "Six new tunnels, and the hot rod no longer loses its doors in them.",
        // Given to the screen by this test's openings.
        "SORRY", "GARAGE", "Spend your cash here.", "Tap here. It pays better than it looks.",
        // On a button that only developers see.
        "Complete tier2 stage",
    ];

    [Fact]
    public void No_text_is_written_in_the_code()
    {
        Localization.OpenTexts = static language => MadeUpLanguage.Replace(GalleryScene.ReadTexts(language));
        Enter();
        var readable = new SortedSet<string>();
        foreach (string name in EveryScreen.Names)
        {
            if (unseen.Any(name.StartsWith)) continue;
            Enter();
            EveryScreen.Show(name);
            Wait(3);
            foreach (var (label, text) in MadeUpLanguage.ReadableBelow(Screens.Node, inactiveToo: true, sameEverywhere))
                readable.Add($"{name}: {label.Node.Name}: '{text}'");
        }
        Assert.True(readable.Count == 0, string.Join('\n', readable));
    }
}
