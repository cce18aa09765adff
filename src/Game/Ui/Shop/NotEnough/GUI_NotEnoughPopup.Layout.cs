using System.Runtime.CompilerServices;
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_NotEnoughPopup
{
    private const float PanelWidth = 780, HeightWithoutRows = 256, RowHeight = RowDistance - 5;

    // The rows that can be made. Each is built anew when it is needed, under this name.
    private static readonly RowTemplate<GUI_NotEnoughStore> pGoStoreGold = new(), pGoStoreCoins = new();
    private static readonly RowTemplate<GUI_NotEnoughVideo> pGoVideoGold = new(), pGoVideoCoins = new();
    private static readonly RowTemplate<GUI_NotEnoughGameMode> pGoTurret = new(), pGoChallenge = new(), pGoScavenge = new();
    private static readonly RowTemplate<GUI_NotEnoughChest> pGoStoreChest = new();
    private static readonly RowTemplate<GUI_NotEnoughSpecialOffer> pGoSpecialOffer = new();
    private static readonly RowTemplate<GUI_NotEnoughForge> pGoForge = new();
    private static readonly RowTemplate<GUI_NotEnoughStory> pGoStory = new();
    private static readonly RowTemplate<GUI_NotEnoughBounty> pGoBounty = new();

    private Button btnClose = null!;
    private Label lblNeedCount = null!, lblNeedName = null!;
    private VQSprite vqNeededIcon = null!;
    private Quad background = null!;
    private Node goParent = null!;
    private float rowWidth;

    /// <summary>Called after the field that holds it.</summary>
    private sealed record RowTemplate<T>([CallerMemberName] string Name = "") where T : GUI_NotEnoughPopupItem;

    protected override void Layout(Area screen)
    {
        float height = HeightWithoutRows + goObjects.Count * RowDistance;
        var panel = Popup(screen, PanelWidth, height, "NOTENOUGH_title", PlateColor.Red);
        // It sits on the corner of the frame.
        panel.At(PanelWidth / 2 - 18, height / 2 - 14 - panel.Center.Y, 66, 66)
            .Button(out btnClose, "", PlateColor.Red, VQSpriteData.eVQSprite.button_close);

        var need = panel.CutTop(140, 12).Middle(520, 140, x: 90);
        need.CutLeft(170, 24).PrizeCard(out background).Inset(8).Icon(out vqNeededIcon);
        need.CutTop(30, 0).Text("NOTENOUGH_need", TextStyles.Soft, 24, TextAlign.Left);
        need.CutBottom(36, 0).Text(out lblNeedName, TextStyles.Name, 30, TextAlign.Left);
        need.Text(out lblNeedCount, TextStyles.NameGold, 66, TextAlign.Left);

        rowWidth = panel.Width;
        panel.CutTop(RowHeight).Own(out goParent);
    }
}
