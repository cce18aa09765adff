/*
 * Supplies the values for screens around a run; Offer is returned unwrapped, because it is the
 * array of values itself.
 */
namespace Sorvik.Game.Tests;

internal sealed class RunOpenings : IOpenings
{
    public Dictionary<string, Func<object?[]>> Values => new()
    {
        [nameof(GUI_TutorialIngame)] = () => [IngameTutorialDatas.Datas[4]],
        [nameof(GUI_Revive)] = () => Workshop.RunScreens.Offer,
        [nameof(GUI_Results)] = () => [Workshop.RunScreens.Ride()],
        [nameof(GUI_LevelUp)] = () => [Workshop.RewardScreens.Haul()],
    };
}
