/*
 * Supplies the opening values for a reward popup and the popup about missing coins.
 */
namespace Sorvik.Game.Tests;

internal sealed class RewardOpenings : IOpenings
{
    public Dictionary<string, Func<object?[]>> Values => new()
    {
        [nameof(GUI_GetReward_2D)] = () => [Workshop.RewardScreens.Haul()],
        [nameof(GUI_NotEnoughPopup)] = () => [eItemID.coin, 1_284_600],
    };
}
