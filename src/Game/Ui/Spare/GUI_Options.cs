/*
 * Switches between the settings pages and closes the screen. Wire ties the buttons to their
 * actions: a tab goes through OnTab, which changes the page behind a cross-fade, while the credits
 * and their OK button call Choose directly. Choose is the one place that sets the current page,
 * and Refresh calls it again to bring the nodes in line with it.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The settings of <see cref="GUI_More"/> on tabs, without its shortcuts.</summary>
public sealed partial class GUI_Options : SettingsScreen
{
    /// <summary>
    /// The numbers are indices into the pages and tabs arrays in Choose, so the order must be the
    /// same in all three.
    /// </summary>
    public enum eMenu { general = 0, controls = 1, quality = 2, languages = 3, credits = 4 }

    private eMenu menu;

    /// <summary>The coroutine ends when the screen is shown, which is always on its first tab.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Options>();

    protected override Vector3 ControlMarkerOffset => new(-2, 5, 0);
    protected override string SupportSubject => "Support - QRX";

    protected override void Wire()
    {
        base.Wire();
        OnCloseAction = OnClose;
        btn_back.Tapped(OnClose);
        btn_close.Tapped(Close);
        btn_menu_general.Tapped(() => OnTab(eMenu.general));
        btn_menu_controls.Tapped(() => OnTab(eMenu.controls));
        btn_menu_quality.Tapped(() => OnTab(eMenu.quality));
        btn_credits.Tapped(() => Choose(eMenu.credits));
        btn_credits_close.Tapped(() => Choose(eMenu.general));
        // The languages' tab is locked.
        btn_menu_language.Sound = null;
    }

    public override void Refresh()
    {
        base.Refresh();
        btn_facebook?.Node.SetActive(!IsSignedIn);
        Choose(menu);
    }

    protected override IEnumerator<Wait> OpenAgain() => Open();

    private void Choose(eMenu chosen)
    {
        menu = chosen;
        Node[] pages = [go_general, go_controls, go_quality, go_languages, go_credits];
        for (int i = 0; i < pages.Length; i++) pages[i].SetActive(i == (int)chosen);
        go_main.SetActive(chosen != eMenu.credits);
        Button[] tabs = [btn_menu_general, btn_menu_controls, btn_menu_quality, btn_menu_language];
        // The credits have no tab: index 4 would lie outside the array of four, so the marker
        // stays where it was. The small shift in Z keeps it off the tab's own plane.
        if (chosen != eMenu.credits) btn_menu_selected.LocalPosition = tabs[(int)chosen].Node.LocalPosition - Vector3.UnitZ * 0.05f;
    }

    private IEnumerator<Wait> OnTab(eMenu chosen)
    {
        yield return Await(GUI_CrossFader.Show());
        // The screen may be gone once the fade has finished; the fader is hidden either way.
        if (IsAlive) Choose(chosen);
        GUI_CrossFader.Hide();
    }

    private IEnumerator<Wait> OnClose()
    {
        // Clearing the flag before the first wait makes a second tap during the fade end here.
        if (!inputEnabled) yield break;
        inputEnabled = false;
        yield return Await(GUI_CrossFader.Show());
        yield return Await(Screens.CloseIE(this));
    }
}
