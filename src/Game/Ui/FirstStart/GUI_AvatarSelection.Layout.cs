/*
 * Builds the avatar panel from the bottom up: the select button, the name with its change button,
 * the description, and the picture between two arrows in the space left. Each cut shrinks the
 * panel for the next, so reordering the calls rearranges the screen. The picture's place stays
 * empty until RefreshAvatar fills it.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_AvatarSelection
{
    private const float PictureSize = 250;

    public Button btn_left = null!, btn_right = null!, btn_select = null!, btn_change_name = null!;

    /// <summary>Shows the name as plain text, and lets it be typed.</summary>
    private TextField tskb = null!;
    private Node avatar_pic_parent = null!;
    private Label lbl_avatar_description = null!;

    protected override void Layout(Area screen)
    {
        Posters.Behind(screen);
        var panel = FullScreen(screen, topBar: false).Middle(700, 610).AsNode(out var go_anim).Panel("AVATAR_title", PlateColor.Red);
        (goAnim, hideTo) = (go_anim, Side.Top);
        panel.CutBottom(76).Middle(340, 76).Button(out btn_select, "AVATAR_select", PlateColor.Yellow, Key.Enter);
        var name = panel.CutBottom(62);
        name.CutRight(210, 10).Button(out btn_change_name, "AVATAR_change_name", PlateColor.Steel);
        name.Field(out tskb, TextRole.Value.Size);
        panel.CutBottom(44, 6).Text(out lbl_avatar_description, TextRole.Message);

        // The 260 beyond the picture hold two arrows of 90 and leave 80 for the gaps beside it.
        var row = panel.Middle(PictureSize + 260, PictureSize);
        row.CutLeft(90).Middle(90, 110).Button(out btn_left, "", PlateColor.Steel, arrow);
        row.CutRight(90).Middle(90, 110).Button(out btn_right, "", PlateColor.Steel, arrow);
        // Both buttons use the same left-pointing picture; half a turn makes this one point right.
        btn_right.Icon!.Node.LocalEuler = new(0, 0, 180);
        row.AsNode(out avatar_pic_parent);
    }
}
