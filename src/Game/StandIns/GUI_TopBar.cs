using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_TopBar : GUI_Base
{
    public static bool IsRefreshingEnabled = true;

    public void RefreshParams() { }
    public void RefreshBadges() { }
    public void RefreshAvatar() { }

    public IEnumerator<Wait> PlayEnergyRefill(EnergySystem.eType type)
    {
        yield break;
    }
}
