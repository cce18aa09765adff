/*
 * Runs a popup with a text from its caller, and a second popup that can be opened on top of it.
 * Both answers of the second only close it, so nothing is reported back to the first.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>A question popup that can open a confirmation popup over itself.</summary>
public sealed partial class GUI_GalleryPopup : GUI_Base
{
    public override IEnumerator<Wait> Show(object?[] values)
    {
        // The first value must be a string. An empty array or another type throws here, before the
        // popup is shown.
        lbl_text.SetText((string)values[0]!);
        yield return Wait.For(base.Show(values));
        // Keeps the enumerator running until the popup closes, so whoever waits for Show also
        // waits for the player.
        yield return Wait.For(UntilClosed());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        OnCloseAction = Close;
        btn_ok.Tapped(Close);
        btn_again.Tapped(static () => GUI_2D.Instance!.ShowIE<GUI_GallerySure>());
    }
}

public sealed partial class GUI_GallerySure : GUI_Base
{
    protected override void OnCreated()
    {
        base.OnCreated();
        OnCloseAction = Close;
        btn_no.Tapped(Close);
        btn_yes.Tapped(Close);
    }
}
