/*
 * Builds the popup for a completed stage and keeps the parts that the class fills later: Show sets
 * the label, the icon and the rays, PlayShowAnim plays the clip, and Deal adds the cards.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_LevelUp
{
    private Button btn_share = null!;
    private Label lbl_level = null!;
    private Quad msh_tier_bgr = null!;
    private VQSprite vq_tier_icon = null!;
    private Node cardParent = null!;
    private AnimationPlayer animShow = null!;

    protected override void Layout(Area screen)
    {
        isHideBackgroundGUI = false;
        var popup = screen.AsNode("popup").Solid();
        goAnim = popup.Node;
        animShow = Clips.On(popup.Node, "GUI_LevelUp_PopUp_Show", Clips.Swell);
        var body = popup.Body();
        var badge = body.Middle(170, 170, y: 250);
        msh_tier_bgr = badge.TurningRays(1100);
        badge.Icon(out vq_tier_icon, VQSpriteData.eVQSprite.icon_story_badge);
        body.Middle(900, 90, y: 125).Text(out lbl_level, TextRole.Banner);
        var band = body.At(0, -65, screen.Width, 244);
        band.Color(Color.Black.WithAlpha(0.55f));
        // Lowered by CardLift, because Deal puts its cards CardLift above this parent: -20 + 20
        // centres them on the band while the row is unscaled.
        band.At(0, -CardLift, band.Width, band.Height).AsNode(out cardParent);
        body.Middle(400, 92, y: -270).Button(out btn_share, "LEVELUP_continue", PlateColor.Yellow, Key.Enter);
    }
}
