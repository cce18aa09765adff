using System.Numerics;
using System.Text.Json;
using Sorvik.Engine;

namespace Sorvik.Play;

/// <summary>What a play can ask the running game.</summary>
public static class GameState
{
    public static string FrontScreen() => "";

    /// <summary>The middle of the front-most widget of that name, in pixels.</summary>
    public static Vector2? FindWidget(string name) => null;

    public static string Describe() => JsonSerializer.Serialize(new
    {
        scene = Scenes.CurrentName,
        time = Math.Round(Clock.Time, 3),
    });
}
