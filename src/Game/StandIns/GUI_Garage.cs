/*
 * Is the screen GUI_2D.OnGarage asks for. It exposes buttons and the customization screen as
 * fields that may be null, and its refresh and effect calls do nothing.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_Garage : GUI_Base
{
    /// <summary>
    /// Static, so it can be set before a garage screen exists.
    /// </summary>
    public static bool needToShowCustomization;

    public bool isCustomizationActive;
    public GUI_CarCustomization? guiCarCustomization;

    public GUI_BuyButton? btnUpgradeFuel, btnUpgradeArmor;

    public void PlayUpgradeFuelVFX() { }
    public void PlayUpgradeArmorVFX() { }
    public void RefreshDefaultParameters() { }
    public void RefreshVehicleInfos() { }

    /// <summary>
    /// Ends at once without touching guiCarCustomization.
    /// </summary>
    public IEnumerator<Wait> RefreshCustomization()
    {
        yield break;
    }

    public Button? btn_customization, btn_back;
}
