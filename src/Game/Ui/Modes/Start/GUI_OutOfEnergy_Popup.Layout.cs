using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_OutOfEnergy_Popup
{
    /// <summary>Target of the tutorial's spotlight.</summary>
    public Node goRefill = null!;

    private Button btnClose = null!, btnRefill = null!, btnIAP = null!;
    private Label lblTitle = null!, lblRefillPrice = null!, lblIAPTitle = null!, lblIAPPrice = null!, lblTime = null!;
    private VQSprite vqEnergyIcon = null!, vqEnergyIcon2 = null!, vqEnergyIcon3 = null!;

    protected override void Layout(Area screen)
    {
        // Placed above the center, to leave room for the tutorial's text below the button.
        var panel = Popup(screen.At(0, 50, screen.Width, screen.Height), 700, 440, "KEYS_title", PlateColor.Red);
        hideTo = Side.Top;
        CloseButton(out btnClose);
        var buttons = panel.CutBottom(96).Middle(480, 96);
        PlaceRefill(buttons.AsNode(out goRefill).Solid());
        PlaceUnlimited(buttons);

        var key = panel.CutLeft(230, 20);
        key.TurningRays(330).Color = GUI_2D.colAction.WithAlpha(0.3f);
        key.Middle(170, 170).Icon(out vqEnergyIcon);
        vqEnergyIcon.Node.LocalEuler = new Vector3(0, 0, 12);
        panel.CutTop(38, 0).Text("KEYS_none_left", TextRole.Message, TextAlign.Left);
        panel.CutTop(46, 12).Text(out lblTitle, TextRole.Heading.Gold, TextAlign.Left);
        var clock = panel.Well(16, 10);
        clock.CutLeft(64, 12).Icon(icon_timer);
        clock.CutTop(28, 0).Text("KEYS_next", TextRole.Body.Soft, TextAlign.Left);
        clock.Text(out lblTime, TextRole.Score, TextAlign.Left).EvenDigits = true;
    }

    private void PlaceRefill(Area place)
    {
        var face = place.ButtonFace(out btnRefill, PlateColor.Green);
        lblRefillPrice = face.CutRight(160, 10).Inset(0, 10).Well(8, 6).IconText(gold_small, "", TextRole.Value.Gold);
        face.CutLeft(56, 8).Icon(out vqEnergyIcon2);
        face.Text("KEYS_refill", TextRole.LargeValue);
    }

    /// <summary>Unlimited keys would cost money, which the game does not take: the button stays hidden.</summary>
    private void PlaceUnlimited(Area place)
    {
        var face = place.ButtonFace(out btnIAP, PlateColor.Violet);
        face.CutRight(140, 10).Inset(0, 10).Well().Text(out lblIAPPrice, TextRole.Value);
        face.CutLeft(56, 8).Icon(out vqEnergyIcon3);
        face.CutTop(30, 0).Text("KEYS_unlimited", TextRole.Caption);
        face.Text(out lblIAPTitle, TextRole.Value);
        btnIAP.Node.SetActive(false);
    }
}
