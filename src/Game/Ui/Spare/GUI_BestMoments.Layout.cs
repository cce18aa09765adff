/*
 * Lays out the sharing popup: a foot with the reward and the share button, and the picture in all
 * the room above. Popup has to run first, since goAnim and TitleLabel are read right after it.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_BestMoments
{
    private Node tr_anim_comp = null!;
    private Button btn_close = null!, btn_share = null!;
    private Label lbl_share_title = null!, lbl_share = null!, lbl_share_reward = null!;
    private Quad img_shot = null!;
    private VQSprite img_share_reward = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 760, 620, "SHARE_title", PlateColor.Red);
        (tr_anim_comp, lbl_share_title) = (goAnim!, TitleLabel);
        CloseButton(out btn_close);
        var foot = panel.CutBottom(84);
        lbl_share = foot.CutRight(300).Button(out btn_share, "SHARE_title", PlateColor.Yellow, Key.Enter).Label!;
        foot.CutLeft(80, 8).Icon(out img_share_reward, VQSpriteData.eVQSprite.mysterybox_bronze);
        // Button and icon are cut from the foot's two ends before this, so the text gets what
        // remains between them.
        foot.Text(out lbl_share_reward, TextRole.Value.Gold, TextAlign.Left);
        img_shot = panel.Tile().Color(Color.White, nameof(img_shot));
    }
}
