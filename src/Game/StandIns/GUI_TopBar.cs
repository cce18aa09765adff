/*
 * Keeps the bar's last selection and its refresh switch in static fields, so both outlive the bar.
 * The refresh methods themselves do nothing.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_TopBar : GUI_Base
{
    public enum eIndex
    {
        /// <summary>
        /// Lies outside the entries counted from 0, so it can mean no selection.
        /// </summary>
        none = -1,
        map = 0,
        garage = 1,
        weapon = 2,
        more = 3,
        profile = 4,
        storeGold = 5,
        storeCoin = 6,
        achievements = 7,
        inventory = 8,
        vip = 9,
    }

    public static eIndex lastSelected = eIndex.none;
    /// <summary>
    /// GUI_Story_Tier turns this off before it shows a reward, to keep the new amounts hidden.
    /// </summary>
    public static bool IsRefreshingEnabled = true;

    public void RefreshParams() { }
    public void RefreshBadges() { }
    public void RefreshAvatar() { }

    public IEnumerator<Wait> PlayEnergyRefill(EnergySystem.eType type)
    {
        yield break;
    }
}
