/*
 * Supplies the opening values of the forge screens; start and finish use the same recipe, so both
 * show one conversion.
 */
namespace Sorvik.Game.Tests;

internal sealed class ForgeOpenings : IOpenings
{
    private const DTokenConvert.eType Recipe = DTokenConvert.eType.weapon_upgrade_silver_to_gold;

    public Dictionary<string, Func<object?[]>> Values => new()
    {
        [nameof(GUI_Inventory)] = () => [0],
        [nameof(GUI_ForgeStart)] = () => [GameDatas.GetTokenConvert(Recipe), 0],
        [nameof(GUI_ForgeFinished)] = () => [Recipe, 4],
    };
}
