using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_MainMenu : GUI_Base
{
    public void Refresh() { }
    public void RefreshAttentions() { }
    public void RefreshEnergy() { }
    public void RefreshDailyRewardBox() { }
    public void UpdateAttention() { }
    public void UpdateNews() { }

    public IEnumerator<Wait> UpdateWhatsNew()
    {
        yield break;
    }
}
