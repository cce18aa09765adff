/*
 * Opens the menu tutorial over a tile of the main menu, closes it in one of three ways and checks
 * that the tile is back under its parent, in its place and scale, with its animation running.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class MenuTutorialOverlayTests : RewardFixture
{
    [Theory]
    [InlineData("at once")]
    [InlineData("with its animation")]
    [InlineData("by the spotlight's button")]
    public void The_tutorial_overlay_gives_back_what_it_borrowed(string closed)
    {
        Scenes.Reset();
        CGame.Level = CGame.eLevel.Garage;
        Screens.CloseAllImmediate();
        var tile = Open<GUI_MainMenu>().btnStory.Node;
        Wait(0.5f);
        var before = (tile.Parent, tile.LocalPosition, tile.LocalScale);
        Screens.Run(GUI_MenuTutorial.Open("STORY", null, null, tile));
        Wait(2.6f);
        // The tile must really have been moved, or the comparison at the end would prove nothing.
        Assert.NotSame(before.Parent, tile.Parent);
        if (closed == "at once") Screens.CloseImmediate<GUI_MenuTutorial>();
        else if (closed == "with its animation") Screens.Close<GUI_MenuTutorial>();
        else
        {
            // Here the tutorial is not closed directly: pressing the button of a highlight opened
            // on top has to do it.
            Do(GUI_MenuHighlight.Open("Look", Screens.guiTopBar!.btnGarage, 0, default), 2);
            Tap(Screens.Get<GUI_MenuHighlight>()!.btn_ok.Node);
        }
        Wait(1);
        Assert.Null(Screens.Get<GUI_MenuTutorial>());
        Assert.Equal(before, (tile.Parent, tile.LocalPosition, tile.LocalScale));
        Assert.True(tile.Get<AnimationPlayer>()!.Enabled);
    }
}
