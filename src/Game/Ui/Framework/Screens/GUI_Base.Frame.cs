using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

// The standard frames: a menu's header with title and back button, a popup's close button, and the usual ways out.
public abstract partial class GUI_Base
{
    private const float HeaderHeight = 64, CloseSize = 66;
    private protected const float BackWidth = 84;

    /// <summary>The whole panel that <see cref="Popup"/> made last.</summary>
    private Area? popupPanel;

    /// <summary>The place of the popup's panel in the window; null on other screens.</summary>
    internal (Vector2 Middle, Vector2 Size)? PopupBounds => popupPanel is not { } panel ? null
        : (panel.Node.ToWorld(new Vector3(panel.Center, 0)).AsVector2(), new Vector2(panel.Width, panel.Height));

    /// <summary>The title of the popup's panel or of the menu's header, for a screen that writes it itself.</summary>
    protected internal Label TitleLabel { get; private set; } = null!;

    /// <summary>The title in a menu's header; null on other screens. Toasts stand beside it.</summary>
    internal Label? HeaderTitle { get; private set; }

    /// <summary>What tabs, buttons and timers have left of the menu's header.</summary>
    private Area? headerRest;

    /// <summary>The right end of that free part, in the window.</summary>
    internal float HeaderEnd => headerRest is not { } rest ? 0
        : rest.Node.ToWorld(new Vector3(rest.Center.X + rest.Width / 2, 0, 0)).X;

    /// <summary>
    /// Cuts a menu's header off the top of its area: a back button, which runs <see cref="OnCloseAction"/> like the back key, and the
    /// title. Returns the rest of the header, for tabs or a timer.
    /// </summary>
    protected Area Header(Area menu, string title, out Button back, float titleWidth = 420,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(back))] string name = "")
    {
        var header = BackButton(menu, out back, name);
        GoesBack(back);
        HeaderTitle = TitleLabel = header.CutLeft(Math.Min(titleWidth, header.Width)).Text(title, TextRole.Title, TextAlign.Left);
        return headerRest = header;
    }

    /// <summary>
    /// The strip of a menu's header, with a back button that does nothing yet. It stands at the same place in every menu.
    /// </summary>
    private protected static Area BackButton(Area menu, out Button back,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(back))] string name = "")
    {
        var header = menu.CutTop(HeaderHeight, 12);
        header.CutLeft(BackWidth).Button(out back, "", PlateColor.Red, arrow, name);
        return header;
    }

    /// <summary>Puts the red cross on the corner of the popup's panel. It runs <see cref="OnCloseAction"/> like the back key.</summary>
    protected void CloseButton(out Button close, [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(close))] string name = "")
    {
        var panel = popupPanel ?? throw new InvalidOperationException($"{GetType().Name}: the close button needs a Popup");
        float x = Math.Min(panel.Width / 2 - 18, (InterfaceSpace.Width - CloseSize) / 2 - 2);
        panel.At(x, panel.Height / 2 - 14, CloseSize, CloseSize).Button(out close, "", PlateColor.Red, button_close, name);
        GoesBack(close);
    }

    /// <summary>The button is silent: the close action makes the sound, so that the back key sounds the same.</summary>
    private void GoesBack(Button button)
    {
        button.Sound = null;
        button.Tapped(() => (OnCloseAction ?? Dismiss)());
    }

    /// <summary>A popup's usual close action: the closing sound, then <see cref="Close"/>.</summary>
    protected IEnumerator<Wait> Dismiss()
    {
        if (inputEnabled) Click(SoundManager.eSoundClip2D.GUI_Button_Close_01);
        return Close();
    }

    /// <summary>A menu's usual close action: fades to black, closes, and opens the hub unless it lies below.</summary>
    protected IEnumerator<Wait> BackToHub() => BackTo<GUI_MainMenu>(Screens.OnMap);

    /// <summary>Fades to black, closes, and opens the parent menu unless it is still on the stack.</summary>
    protected IEnumerator<Wait> BackTo<T>(Func<IEnumerator<Wait>> open) where T : GUI_Base => Leave(open, () => Screens.Get<T>() == null);

    /// <summary>
    /// Fades to black and returns to the settings if they led here, else to the screen beneath, or opens the hub if there is none.
    /// </summary>
    protected IEnumerator<Wait> BackOneScreen() => Screens.IsFromSettings
        ? Leave(Screens.OnMore, static () => true)
        : Leave(Screens.OnMap, static () => Screens.GetGUICount() == 0);

    private IEnumerator<Wait> Leave(Func<IEnumerator<Wait>> open, Func<bool> mustOpen)
    {
        if (!inputEnabled) yield break;
        inputEnabled = false;
        Click();
        yield return Await(GUI_CrossFader.Show());
        yield return Await(Screens.CloseIE(this));
        if (mustOpen()) yield return Await(open());
    }
}
