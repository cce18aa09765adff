/*
 * Shows the credits in two panels, one for each half of the page. Layout builds both through
 * Column and leaves their titles empty; Show sets the titles and passes on to the base class.
 * PrepareShowAnim readies both panels before they slide in, and the show and hide animations each
 * move the two at the same time. The close action leads to OnBack, which closes the screen.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The credits as a screen of their own: two panels that slide in from the sides. Only the back key closes it.</summary>
public sealed class GUI_Credits : GUI_Base
{
    private Node go_anim_left_comp = null!, go_anim_right_comp = null!;
    private Label lbl_rodoro_title = null!, lbl_special_thanks_title = null!;

    protected override void Layout(Area screen)
    {
        (isPopup, isHideBackgroundGUI) = (true, false);
        var page = screen.Solid().Middle(940, 560);
        page.CutBottom(36).Text("CREDITS_back", TextRole.Body);
        var halves = page.Columns(2);
        Column(halves[0].AsNode(out go_anim_left_comp), out lbl_rodoro_title, VQSpriteData.eVQSprite.icon_skull_6, "CREDITS_makers");
        Column(halves[1].AsNode(out go_anim_right_comp), out lbl_special_thanks_title, VQSpriteData.eVQSprite.star_gold, "CREDITS_helpers");
    }

    /// <summary>
    /// The plate is drawn on the full area and the content goes inside a margin of 28. The title is
    /// handed back so that Show can set its text; the names take the room left under icon and
    /// title.
    /// </summary>
    private static void Column(Area area, out Label title, VQSpriteData.eVQSprite icon, string names)
    {
        area.Plate(static (width, height) => new PanelPlate(width, height));
        area = area.Inset(28);
        area.CutTop(110, 8).Icon(icon);
        title = area.CutTop(54).Text("", TextRole.Title);
        area.Text(names, TextRole.Body);
    }

    protected override void Wire() => OnCloseAction = OnBack;

    public override IEnumerator<Wait> Show(object?[] values)
    {
        lbl_rodoro_title.SetText("RODORO GAMES");
        lbl_special_thanks_title.SetText("SPECIAL THANKS");
        return base.Show([]);
    }

    public IEnumerator<Wait> OnBack() => Close();

    protected override void PrepareShowAnim()
    {
        GUIAnimation.PrepareAnimation(go_anim_left_comp);
        GUIAnimation.PrepareAnimation(go_anim_right_comp);
    }

    /// <summary>
    /// Launch starts the left panel on its own, and the returned coroutine moves the right one, so
    /// both slide together. The caller waits for the right panel alone.
    /// </summary>
    protected override IEnumerator<Wait> PlayShowAnim()
    {
        Launch(GUIAnimation.PlayShowAnim_LEFT(go_anim_left_comp));
        return GUIAnimation.PlayShowAnim_RIGHT(go_anim_right_comp);
    }

    /// <summary>
    /// Works like the way in: just the right panel's coroutine is returned, so the end of the
    /// hiding is measured by that one.
    /// </summary>
    protected override IEnumerator<Wait> PlayHideAnim()
    {
        Launch(GUIAnimation.PlayHideAnim_LEFT(go_anim_left_comp));
        return GUIAnimation.PlayHideAnim_RIGHT(go_anim_right_comp);
    }
}
