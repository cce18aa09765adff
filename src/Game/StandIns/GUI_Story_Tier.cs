using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Has no map yet: pays the stage that was just completed, and goes.</summary>
public class GUI_Story_Tier : GUI_Base
{
    protected override void Layout(Area screen) => FullScreen(screen);

    public override IEnumerator<Wait> Show(object?[] values)
    {
        var screens = GUI_2D.Instance!;
        yield return Wait.For(base.Show(values));
        if (MissionSystem.needToHandleLevelUp && !MissionSystem.IsUserGetRewardButLeveUpNotReset &&
            MissionSystem.GetLevel(MissionSystem.needToHandleLevelUp_Tier,
                MissionSystem.needToHandleLevelUp_LevelID)?.GetReward() is { } reward)
        {
            // The bar counts up to the new amounts afterwards, and must not show them before.
            GUI_TopBar.IsRefreshingEnabled = false;
            yield return Wait.For(screens.Run(screens.ShowIE<GUI_LevelUp>(reward)));
            screens.Run(screens.AnimateTopBarCurrencyIE(reward));
        }
        yield return Wait.For(screens.CloseIE(this));
    }
}
