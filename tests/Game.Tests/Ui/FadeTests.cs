/*
 * Steps the game frame by frame and looks at the state that a fade or a popup backdrop leaves
 * behind. A fade is started as a routine through Screens.Run, time passes through Frames or Wait,
 * and the asserts read the fader's flags. The cases are a lift that is asked for too early, a
 * stopped clock, ways that fail, and a backdrop that is claimed again while it goes.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Nothing leaves the interface black, and backdrops come and go with what needs them.</summary>
public sealed class FadeTests : ScreenFixture
{
    [Fact]
    public void The_black_is_lifted_even_when_that_was_asked_too_early()
    {
        Screens.Run(GUI_CrossFader.Show());
        Frames(3);
        // Three frames after Show the fade to black is still running, so this request must be kept
        // until it can be carried out.
        GUI_CrossFader.Hide();
        Assert.True(GUI_CrossFader.IsFading);
        Wait(1);
        Assert.False(IsBlack || GUI_CrossFader.IsFading);
    }

    [Fact]
    public void A_fade_waits_while_the_game_stands_still()
    {
        bool isOver = false;
        Clock.Slow("test", 0);
        Screens.Run(Fade());
        Wait(1);
        Assert.False(isOver);
        Clock.Release("test");
        Wait(0.25f);
        Assert.True(isOver && IsBlack);

        IEnumerator<Wait> Fade()
        {
            // Engine.Wait is written out because plain Wait means the fixture's method here.
            yield return Engine.Wait.For(Screens.Run(GUI_CrossFader.Show()));
            isOver = true;
        }
    }

    [Fact]
    public void A_way_that_fails_half_way_leaves_no_black()
    {
        Open<Full>();
        // None of these screens exists in this scene, so each way fails.
        foreach (var way in (IEnumerator<Wait>[])[Screens.OnStory(), Screens.OnProfile(), Screens.OnStoreGold(),
            Screens.OnInventory(0), Screens.OnScavenge(null)])
        {
            Do(way, 2);
            Assert.False(IsBlack || GUI_2D.isShowing || Screens.DisablePopupFade);
        }
    }

    [Fact]
    public void A_backdrop_that_is_needed_again_stays()
    {
        var calm = Open<Calm>();
        Screens.HidePopupBG(false);
        Frames(4);
        Assert.True(Screens.isPopupBGFadingOut);
        // The four channels differ, so a wrong channel or an alpha left over from the fade-out
        // shows up below.
        Screens.InitPopupBG(calm, new Color(1, 0.5f, 0.25f, 0.8f));
        Wait(0.5f);
        Assert.True(Screens.go_popupBG!.ActiveSelf);
        Assert.Equal(new Color(1, 0.5f, 0.25f, 0.8f), Screens.img_popupBG!.Color);
    }

    private sealed class Calm : Ask
    {
        protected override void Layout(Area screen)
        {
            base.Layout(screen);
            ForceShowPopupBG = true;
        }
    }
}
