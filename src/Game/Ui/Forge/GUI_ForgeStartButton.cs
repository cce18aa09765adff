using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// One choice of how many forges run at once. It shows the tokens that this takes, in red when the player is short of them.
/// </summary>
public sealed class GUI_ForgeStartButton : Widget
{
    public Button btn_bgr = null!;
    public int multiplier;

    private Label lbl_mul = null!;

    public void Init(int baseNumber, int multiplier)
    {
        this.multiplier = multiplier;
        lbl_mul.SetText((baseNumber * multiplier).ToString());
    }

    public void Refresh(int actualMultiplier, bool enabled)
    {
        btn_bgr.Color = actualMultiplier == multiplier ? PlateColor.Orange : PlateColor.Steel;
        btn_bgr.LooksDisabled = !enabled && actualMultiplier != multiplier;
        lbl_mul.Color = btn_bgr.LooksDisabled ? GUI_2D.colDanger : Color.White;
    }

    protected override void Layout(Area area) =>
        area.ButtonFace(out btn_bgr, PlateColor.Steel, Node.Name).Text(out lbl_mul, TextRole.LargeValue);
}
