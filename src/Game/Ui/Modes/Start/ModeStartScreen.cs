using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>
/// The page that challenges and turret rides have before their start: three rows, a photograph with the name, and the rule.
/// </summary>
public abstract class ModeStartScreen<TMode> : StartScreen<TMode> where TMode : GameMode
{
    protected const int RowCount = 3;

    private Label lblName = null!;
    private StillPicture bgr_image = null!;

    /// <summary>Places the page and returns the room for a line under the name.</summary>
    /// <param name="placeRow">Fills the strip of the row with that index.</param>
    protected Area Page(Area screen, string title, string rule, Action<Area, int> placeRow)
    {
        screen.RoadMap((int)_tier, 0.45f);
        var menu = FullScreen(screen);
        var hint = StartFrame(menu).Inset(0, 8).Well(14, 6);
        hint.CutLeft(52, 12).Icon(icon_warning_sign);
        hint.Text(rule, TextRole.Body, TextAlign.Left);

        var rows = menu.CutLeft(Math.Clamp(menu.Width * 0.46f, 540, 700)).Panel(title, PlateColor.Red).Rows(RowCount, 12);
        for (int i = 0; i < RowCount; i++) placeRow(rows[i].Middle(rows[i].Width, Math.Min(rows[i].Height, 92)).AsNode($"row {i}"), i);

        var window = menu.Tile().Inset(-5);
        bgr_image = window.Still();
        // The lesson about the start button covers the lower part.
        window.DuskAbove(270);
        var caption = window.Inset(18, 10).CutTop(104);
        caption.CutTop(56, 0).Text(out lblName, TextRole.Title, TextAlign.Left);
        return caption;
    }

    protected void ShowName(string mode, TMode entry)
    {
        lblNavigation.SetText($"{Localization.Translate(mode)} / {entry.Name}");
        lblName.SetText(entry.Name);
        bgr_image.Still = ModePictures.Of(entry);
    }
}
