using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_NotEnoughPopup
{
    private const float PanelWidth = 780, HeightWithoutRows = 256, RowHeight = RowDistance - 5;

    private Button btnClose = null!;
    private Label lblNeedCount = null!, lblNeedName = null!;
    private VQSprite vqNeededIcon = null!;
    private Quad rays = null!;
    private Node goParent = null!;
    private float rowWidth;

    protected override void Layout(Area screen)
    {
        float height = HeightWithoutRows + goObjects.Count * RowDistance;
        var panel = Popup(screen, PanelWidth, height, "NOTENOUGH_title", PlateColor.Red);
        // It sits on the corner of the frame.
        panel.At(PanelWidth / 2 - 18, height / 2 - 14 - panel.Center.Y, 66, 66).Button(out btnClose, "", PlateColor.Red, VQSpriteData.eVQSprite.button_close);

        var need = panel.CutTop(140, 12).Middle(520, 140, x: 90);
        need.CutLeft(170, 24).PrizeCard(out rays).Inset(8).Icon(out vqNeededIcon);
        need.CutTop(30, 0).Text("NOTENOUGH_need", TextStyles.Soft, 24, TextAlign.Left);
        need.CutBottom(36, 0).Text(out lblNeedName, TextStyles.Name, 30, TextAlign.Left);
        need.Text(out lblNeedCount, TextStyles.NameGold, 66, TextAlign.Left);

        rowWidth = panel.Width;
        panel.CutTop(RowHeight).Own(out goParent);
    }
}
