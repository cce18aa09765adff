/*
 * Opens the login popup with parsed JSON progress, in which even numbers are strings.
 */
using System.Text.Json.Nodes;

namespace Sorvik.Game.Tests;

internal sealed class SettingsOpenings : IOpenings
{
    public Dictionary<string, Func<object?[]>> Values => new()
    {
        [nameof(GUI_FBLoggedIn)] = () => [JsonNode.Parse("""{"missionLevel":"16","ml2":"3","C":"1284600","G":"310"}""")],
    };
}
