/*
 * Offers a rating under a row of five stars, with two ways out. OnClose just dismisses the popup,
 * while OnRate closes it, stores that the player has rated and then asks the plugin for the
 * review.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Asks the player to rate the game. <see cref="GUI_2D.ShowRateNowPopup"/> decides when.</summary>
public sealed class GUI_RateNowPopup : GUI_Base
{
    public Button btn_rate = null!, btn_close = null!;

    /// <summary>The coroutine ends when the popup is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_RateNowPopup>();

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 680, 420, "RATE_title", PlateColor.Red);
        CloseButton(out btn_close);
        panel.CutBottom(76).Middle(320, 76).Button(out btn_rate, "RATE_now", PlateColor.Yellow, Key.Enter);
        foreach (var (i, star) in panel.CutTop(100, 8).Middle(500, 100).Columns(5, 6).Index())
            star.AsNode($"star{i}").Icon(VQSpriteData.eVQSprite.star_gold);
        panel.Text("RATE_text", TextRole.Message);
    }

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btn_rate.Tapped(OnRate);
    }

    public IEnumerator<Wait> OnRate()
    {
        if (!inputEnabled) yield break;
        yield return Await(Close());
        // Records the tap, not a finished review: the mark is saved before ReviewNow is called,
        // and also when core is null and nothing is requested.
        User.IsRated = true;
        User.SaveData();
        PluginManager.core?.ReviewNow();
    }

    public IEnumerator<Wait> OnClose() => Dismiss();
}
