/*
 * Supplies the opening values for the news popup and the popup that announces newly unlocked
 * content.
 */
namespace Sorvik.Game.Tests;

internal sealed class HubOpenings : IOpenings
{
    public Dictionary<string, Func<object?[]>> Values => new()
    {
        [nameof(GUI_WhatsNew)] = () => ["Six new tunnels, and the hot rod no longer loses its doors in them."],
        [nameof(GUI_Unlock_New_Content)] = () => [new DItem(eItemID.gameMode_endurance, 1), 1],
    };
}
