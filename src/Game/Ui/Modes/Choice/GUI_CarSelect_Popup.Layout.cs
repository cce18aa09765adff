/*
 * Builds the car choice's own widgets on top of the shared frame from ChoiceFrame; Wire and
 * Refresh in the class's other half bind the buttons and switch the nodes.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_CarSelect_Popup
{
    public Node goUpgradeCarBig = null!, goUpgradeCarSmall = null!, goBuyCar = null!;

    private Button btnUpgradeCarBig = null!, btnUpgradeCarSmall = null!, btnBuyCar = null!;
    private Node Armor = null!, Fuel = null!;
    private Label lblRecommendationArmor = null!, lblRecommendationFuel = null!;

    protected override void Layout(Area screen)
    {
        var rooms = ChoiceFrame(screen, "CHOICE_car_title");
        // Upgrade and buy share one place and the Enter key. ShowButtons activates at most one of
        // them.
        Group(rooms.BigButton, out goUpgradeCarBig).Button(out btnUpgradeCarBig, "CHOICE_upgrade_car", PlateColor.Green, Key.Enter);
        Group(rooms.BigButton, out goBuyCar).Button(out btnBuyCar, "CHOICE_buy_car", PlateColor.Green, Key.Enter);
        Group(rooms.SmallButton, out goUpgradeCarSmall).Button(out btnUpgradeCarSmall, "CHOICE_upgrade", PlateColor.Steel);
        rooms.Requirements.CutTop(24, 0).Text("CHOICE_required", TextRole.Note, TextAlign.Left);
        var rows = rooms.Requirements.Rows(2, 2);
        // Fuel gets the upper row; Refresh moves Armor up there when no fuel is required.
        lblRecommendationFuel = RequirementRow(rows[0].AsNode(out Fuel), fuel, "CHOICE_fuel");
        lblRecommendationArmor = RequirementRow(rows[1].AsNode(out Armor), armor, "CHOICE_armor");
    }
}
