/*
 * Builds the popup's fixed picture, a burning furnace mouth over turning rays with a title and an
 * OK button, and fills the fields that Wire, PlayShowAnim and Show work with.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_ForgeFinished
{
    private Button btn_ok = null!;
    private Node cardParent = null!;
    private FurnaceFire fire = null!;
    private AnimationPlayer anim = null!;

    protected override void Layout(Area screen)
    {
        isHideBackgroundGUI = false;
        screen.Solid();
        anim = Clips.On(Node, ShowClip, Clips.Swell);
        var body = screen.Body();
        body.TurningRays(900).Color = new Color(1, 0.45f, 0.12f, 0.6f);
        var mouth = body.At(0, 14, 400, 430);
        mouth.Plate(static (width, height) => new FurnaceMouthPlate(width, height));
        mouth.Put(out fire).Heat = 0.85f;
        body.At(0, -210, 480, 22).Plate(static (width, height) => new HazardPlate(width, height));
        body.At(0, 300, 800, 90).Text("FORGE_finished_title", TextRole.Banner);
        // Only an anchor of 1 by 1: Show hangs the card on it once the recipe is known.
        body.At(0, 55, 1, 1).AsNode(out cardParent);
        body.At(0, -282, 300, 80).Button(out btn_ok, "LBL_ok", PlateColor.Yellow, Key.Enter);
    }
}
