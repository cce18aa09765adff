using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Leads straight to the player's next story stage.</summary>
public class GUI_MainMenu : GUI_Base
{
    protected override void Layout(Area screen) => FullScreen(screen);

    public override IEnumerator<Wait> Show(object?[] values)
    {
        yield return Wait.For(base.Show(values));
        var stage = User.GetMaxLevel();
        (CGame.ActualTier, CGame.ActualLevelId) = (stage.tier, stage.levelID);
        CGame.SetLevel(CGame.eLevel.Mission);
    }

    public void Refresh() { }
    public void RefreshAttentions() { }
    public void RefreshEnergy() { }
    public void RefreshDailyRewardBox() { }
    public void UpdateAttention() { }
    public void UpdateNews() { }

    public IEnumerator<Wait> RefreshButtonAnimations()
    {
        yield break;
    }

    public IEnumerator<Wait> RefreshIE()
    {
        yield break;
    }

    public IEnumerator<Wait> UpdateWhatsNew()
    {
        yield break;
    }
}
