/*
 * Shows the player's tokens and crates as two panels under a pair of tabs. Build stocks the player
 * before it opens the screen; Wire then fills both panels, and Choose keeps just one of them
 * active.
 */
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>The two panels of the player's belongings, which no screen of the game uses.</summary>
internal sealed class GUI_Belongings : GUI_Base
{
    private Tabs tabs = null!;
    private GUI_InventoryTokens tokens = null!;
    private GUI_InventoryMysteryBox boxes = null!;

    public static void Build()
    {
        var screens = GalleryScene.StartGame();
        // The seven boxes get 1, 2, 5, 10, 17, 26 and 37 pieces.
        foreach (var (i, box) in GameDatas.mysteryBoxes.TakeLast(7).Index()) User.AddMysteryBox(box.SpecialID, 1 + i * i);
        screens.Show<GUI_Belongings>();
    }

    protected override void Layout(Area screen)
    {
        var menu = FullScreen(screen).Middle(900, 600);
        menu.CutTop(60).Tabs(out tabs, [("", VQSpriteData.eVQSprite.icon_token), ("", VQSpriteData.eVQSprite.mysterybox_basic)]);
        menu.Put(out tokens);
        menu.Put(out boxes);
    }

    protected override void Wire()
    {
        tokens.Init();
        boxes.Init();
        tabs.Tapped(Choose);
        // Until a tab is tapped both panels would be active, so the first is chosen here.
        Choose(0);
    }

    private void Choose(int tab)
    {
        tokens.Node.SetActive(tab == 0);
        boxes.Node.SetActive(tab == 1);
    }
}
