/*
 * Shows a text handed in by the caller, with one button to close it. Open passes the text through
 * Screens to Show, which fills the label before the base class starts showing the popup.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The server's note about an update, which the hub shows once.</summary>
public sealed class GUI_WhatsNew : GUI_Base
{
    public Button btnClose = null!;
    public Label lblText = null!;

    /// <summary>The coroutine ends when the popup is shown.</summary>
    public static IEnumerator<Wait> Open(string text) => Screens.ShowIE<GUI_WhatsNew>(text);

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 760, 500, "WHATSNEW_title", PlateColor.Red);
        panel.CutBottom(76).Middle(280, 76).Button(out btnClose, "LBL_ok", PlateColor.Yellow, Key.Enter);
        panel.CutLeft(130).Icon(VQSpriteData.eVQSprite.icon_story_badge);
        panel.Well(20, 14).Text(out lblText, TextRole.Message, TextAlign.Left);
    }

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btnClose.Tapped(OnClose);
        btnClose.Sound = null;
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        // Show is no iterator, so the label is filled as soon as it is called, not when the
        // returned coroutine first runs.
        lblText.SetText(Value<string>(values, 0));
        return base.Show(values);
    }

    public IEnumerator<Wait> OnClose()
    {
        // Only the click depends on inputEnabled; the coroutine of Close is returned in both
        // cases.
        if (inputEnabled) Click();
        return Close();
    }
}
