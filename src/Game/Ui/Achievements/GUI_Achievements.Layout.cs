/*
 * Builds the achievements screen: a header, a side panel with a picture and the earned total, and
 * the scrolling list with its footer. Wire, Show and Refresh of the same class use the fields
 * filled here, so Layout must run before them.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_Achievements
{
    private static readonly Still trophy = new(Road.eID.desert1, StillView.Front, 17)
    {
        Light = StillLight.Dusk,
        Car = eVehicle.musclecar,
        Parts = 5,
        Weapon = ePartType.weapon_minigun,
        Zombies = 9,
    };

    private Button btnClose = null!, btn_gamecenter = null!;
    private Label lbl_progress = null!;
    private Gauge progress = null!;
    private DataList<GUI_Achievement_Component> scrollList = null!;
    private Node footer = null!;

    protected override void Layout(Area screen)
    {
        var menu = FullScreen(screen);
        FullscreenBGColor = Color.Rgb(0x6A5A48);
        Header(menu, "ACHI_title", out btnClose).CutRight(400).Button(out btn_gamecenter, " ", PlateColor.Steel);
        menu = menu.Middle(1440, menu.Height);

        // The side panel gets the width beyond 900, kept within 230 to 420: a menu of 1200 gives
        // 300, and one of 1440 gives 420 instead of 540.
        var side = menu.CutLeft(Math.Clamp(menu.Width - 900, 230, 420), 8).Inset(0, 8).Tile().Inset(-5);
        var count = side.CutBottom(168, 0).Inset(12);
        side.Still(trophy);
        count.CutBottom(28, 6).Bar(out progress, PlateColor.Yellow, fields: 5);
        count.CutBottom(30, 0).Text("ACHI_earned", TextRole.Body.Soft);
        lbl_progress = count.IconText(VQSpriteData.eVQSprite.icon_achievement, "", TextRole.Score.Gold, iconSize: 60);

        menu.ListDown(out scrollList, Pitch);
        // A repeated layout keeps the existing footer, and OnGUILayoutChanged moves it below the
        // last row.
        footer ??= Footer();
    }

    private Node Footer()
    {
        // As a child of the scroll container, the footer moves along with the rows.
        var node = new Node(nameof(footer), scrollList.Scroll.container);
        Area.Around(node, 640, 80).Text("ACHI_footer", TextRole.Message.Soft);
        return node;
    }
}
