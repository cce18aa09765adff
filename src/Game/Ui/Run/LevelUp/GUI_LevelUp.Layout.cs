using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_LevelUp
{
    private Button btn_share = null!;
    private Label lbl_level = null!;
    private Quad msh_tier_bgr = null!;
    private VQSprite vq_tier_icon = null!;
    private CardStrip cards = null!;

    protected override void Layout(Area screen)
    {
        (isPopup, isHideBackgroundGUI, NeedPopupBG, NeedTopbar) = (true, false, true, false);
        var middle = screen.Middle(900, 620).Own("panel").Solid();
        goAnim = middle.Node;
        msh_tier_bgr = middle.Plate(static (width, height) => new RaysPlate(width, height), nameof(msh_tier_bgr));
        middle.CutTop(130, 8).Middle(130, 130).Icon(out vq_tier_icon, VQSpriteData.eVQSprite.icon_story_badge);
        middle.CutTop(90, 20).Text(out lbl_level, TextStyles.Title, 62);
        middle.CutBottom(92).Middle(340, 92).Button(out btn_share, "LEVELUP_continue", PlateColor.Yellow, Key.Enter);
        btn_share.IsHighlighted = true;
        middle.Inset(10, 0).Cards(out cards, 150);
    }
}
