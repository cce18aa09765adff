/*
 * Gives both popups a common frame and one way to close. A subclass calls Page from its Layout,
 * which creates the labels and the picture, and fills the returned room itself; its Show then
 * calls ShowPlace, which needs those widgets to exist. Wire leads the button and the close action
 * to the same OnClose.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>What the two popups about a finished expedition share: the place, its length and its chance. Neither pays anything.</summary>
public abstract class ExploreResult : GUI_Base
{
    private Button btn_ok = null!;
    private Label lbl_location = null!, lbl_time = null!, lbl_chance = null!;
    protected StillPicture buildingIcon = null!;

    /// <summary>Returns the room between the place and the button.</summary>
    protected Area Page(Area screen, float height, string title, PlateColor color)
    {
        var panel = Popup(screen, 680, height, title, color);
        hideTo = Side.Top;
        panel.CutBottom(76, 12).Middle(280, 76).Button(out btn_ok, "LBL_ok", PlateColor.Yellow, Key.Enter);
        var place = panel.CutTop(190, 12);
        buildingIcon = place.CutLeft(280).Still();
        // Cut from the bottom up, so the chance ends lowest, the time above it, and the name gets
        // what is left beside the picture.
        place.CutBottom(52, 8).Fact("EXPEDITION_chance").Text(out lbl_chance, TextRole.Value.Gold, TextAlign.Right);
        place.CutBottom(52, 8).Fact("EXPEDITION_time").Text(out lbl_time, TextRole.Value, TextAlign.Right);
        place.Text(out lbl_location, TextRole.Heading, TextAlign.Left);
        return panel;
    }

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btn_ok.Sound = null;
        btn_ok.Tapped(OnClose);
    }

    /// <summary>
    /// The bonus is added to the place's own chance, so 60 with a bonus of 25 reads 85%.
    /// </summary>
    protected void ShowPlace(GMExplore gmExplore, int videoBonus)
    {
        buildingIcon.Still = ModePictures.Of(gmExplore);
        lbl_location.SetText(gmExplore.Name);
        lbl_time.SetText(ScavengeTexts.Length(gmExplore));
        lbl_chance.SetText($"{gmExplore.GetChance() + videoBonus}%");
    }

    public IEnumerator<Wait> OnClose() => Dismiss();
}
