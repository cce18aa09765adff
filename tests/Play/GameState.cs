using System.Numerics;
using System.Text.Json;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>What a play can ask the running game.</summary>
public static class GameState
{
    private static IEnumerable<string> Screens => World.Current.FindAll<GUI_Base>().Where(screen => screen.Node.ActiveInTree).Select(screen => screen.GetType().Name);

    /// <summary>The name of the screen in front; without one that of the scene.</summary>
    public static string FrontScreen() => Screens.LastOrDefault(Scenes.CurrentName);

    /// <summary>The middle of the front-most widget of that name, in pixels.</summary>
    public static Vector2? FindWidget(string name) => null;

    public static string Describe() => JsonSerializer.Serialize(new
    {
        scene = Scenes.CurrentName,
        screens = Screens,
        time = Math.Round(Clock.Time, 3),
        run = Describe(GameLogic.Instance),
        cash = User.Params[eItemID.coin],
        gold = User.Params[eItemID.gold],
    });

    private static object? Describe(GameLogic? run) => run == null ? null : new
    {
        state = run.State.ToString(),
        stage = $"{run.gameMode?.tier} {run.gameMode?.levelID}",
        distance = Round(run.DistanceReal),
        score = Round(run.Score),
        kills = run.Kills,
        fuel = Round(run.vehicle?._actualFuel ?? 0),
        armor = Round(run.vehicle?._actualArmor ?? 0),
    };

    private static double Round(float value) => Math.Round(value, 1);
}
