using System.Numerics;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>The running game's state, as plays and their reports read it.</summary>
public static class GameState
{
    private static readonly List<Node> hits = [];

    /// <summary>The open screens, from back to front.</summary>
    private static IEnumerable<GUI_Base> Screens => GUI_2D.Instance?.guis.Where(screen => screen.IsAlive) ?? [];

    /// <summary>The name of the front screen, once it accepts taps; the scene's name if no screen is open.</summary>
    public static string FrontScreen(bool mustTakeTaps = true) =>
        Screens.LastOrDefault() is not { } front ? Scenes.CurrentName : front.IsAtRest || !mustTakeTaps ? front.GetType().Name : "";

    /// <summary>
    /// The centre in pixels of the tappable widget with that name.
    /// The front screen is searched first, then the top bar and the screens behind. For a list entry it is the centre of its card.
    /// </summary>
    public static Vector2? FindWidget(string name)
    {
        var places = Screens.Reverse().Select(screen => screen.Node);
        if (GUI_2D.Instance is { } screens) places = places.Append(screens.Node);
        foreach (var place in places)
            if (place.AllBelow<TapBox>(inactiveToo: false) is var boxes &&
                (boxes.Find(box => box.Node.Name == name) ?? boxes.Find(box => box.Node.Parent?.Name == name)) is { } box)
                return InterfaceSpace.ToPixels(box.Node.ToWorld(new Vector3(box.Center, 0)).AsVector2());
        return null;
    }

    /// <summary>The pixel of a spot on the box, given as a share of its size; null when it is outside the window or covered.</summary>
    public static Vector2? PixelOn(TapBox box, Vector2 spot)
    {
        var place = box.Node.ToWorld(new Vector3(box.Center + spot * box.Size, 0)).AsVector2();
        if (MathF.Abs(place.X) > InterfaceSpace.Width / 2f || MathF.Abs(place.Y) > InterfaceSpace.Height / 2) return null;
        TapBox.At(place, hits);
        // A scroll list covers its entries, and passes taps on to them.
        return hits.Find(static hit => hit.Get<GUI_ScrollList_Simple>() == null) == box.Node ? InterfaceSpace.ToPixels(place) : null;
    }

    /// <summary>A picture in view that is still being taken; null when all are there.</summary>
    public static Still? MissingPicture() => World.Current.FindAll<StillPicture>()
        .Find(static picture => picture is { IsRunning: true, Image: null, Still: not null }
            && MathF.Abs(picture.Node.Position.X) < InterfaceSpace.Width / 2f)?.Still;

    /// <summary>The list of the front screen that can move furthest; null if none can move.</summary>
    public static GUI_ScrollList_Simple? LongestList() => Screens.LastOrDefault()?.Node.AllBelow<GUI_ScrollList_Simple>(inactiveToo: false)
        .Where(list => list.maxContainerPos > list.minContainerPos).MaxBy(list => list.maxContainerPos - list.minContainerPos);

    public static string Describe() => JsonSerializer.Serialize(new
    {
        scene = Scenes.CurrentName,
        screens = Screens.Select(screen => screen.GetType().Name),
        time = Math.Round(Clock.Time, 3),
        run = Describe(GameLogic.Instance),
        // A checksum of the positions of all dynamic bodies.
        bodies = World.Current.FindAll<Body>().Where(body => body is { IsRunning: true, Kind: BodyKind.Dynamic })
            .Sum(body => Vector3.Sum(body.Node.Position)),
        // Workshop scenes have no player.
        cash = CGame.Instance == null ? 0 : User.Params[eItemID.coin],
        gold = CGame.Instance == null ? 0 : User.Params[eItemID.gold],
        keys = CGame.Instance == null ? 0 : User.Energy_Story?.GetEnergies() ?? 0,
        reached = CGame.Instance == null ? 0 : User.ActualMissionLevel[eTier.tier1],
        player = CGame.Instance == null ? "" : $"{User.Name}, {User.Age}",
        connection = GUI_2D.Instance?.Get<GUI_ServerConnection>()?.State.ToString(),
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
        magazines = run.vehicle?.GetEquipedWeapon()?.magazines ?? 0,
    };

    /// <summary>The "expect" steps that describe the current state exactly.</summary>
    public static IEnumerable<string> Expectations()
    {
        var state = JsonNode.Parse(Describe())!.AsObject();
        return state.Concat(state["run"]?.AsObject() ?? []).Where(field => field.Value is JsonValue)
            .Select(field => $"expect {field.Key} = {field.Value}");
    }

    /// <summary>Compares a field of <see cref="Describe()"/>, or of its run, with a value.</summary>
    public static void Expect(Step step)
    {
        var state = JsonNode.Parse(Describe())!;
        if (Enum.TryParse(step.Words[0], out eItemID item) && User.Params.TryGetValue(item, out int amount)) state[step.Words[0]] = amount;
        string found = step.Words[0].Contains('.') ? $"{Follow(step)}"
            : (state[step.Words[0]] ?? state["run"]?[step.Words[0]] ?? throw step.Fails("the state has no such field now")).ToString();
        string wanted = string.Join(' ', step.Words[2..]);
        int order = float.TryParse(found, out float number) ? number.CompareTo(step.Number(2)) : string.CompareOrdinal(found, wanted);
        bool holds = step.Words[1] switch
        {
            "=" or "==" => order == 0,
            "!=" => order != 0,
            "<" => order < 0,
            "<=" => order <= 0,
            ">" => order > 0,
            ">=" => order >= 0,
            _ => throw step.Fails("compare with =, !=, <, <=, > or >="),
        };
        if (!holds) throw step.Fails($"it is {found}");
    }

    /// <summary>The value at the end of a path of fields and properties that begins at a class of the game or the engine.</summary>
    private static object? Follow(Step step)
    {
        const BindingFlags any = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;
        string[] path = step.Words[0].Split('.');
        var type = typeof(User).Assembly.GetType($"Sorvik.Game.{path[0]}") ?? typeof(Node).Assembly.GetType($"Sorvik.Engine.{path[0]}");
        object? value = null;
        foreach (string name in path[1..])
        {
            value = type?.GetMember(name, any).FirstOrDefault() switch
            {
                FieldInfo field => field.GetValue(value),
                PropertyInfo property => property.GetValue(value),
                _ => throw step.Fails($"there is no '{name}' now"),
            };
            type = value?.GetType();
        }
        return value;
    }

    private static double Round(float value) => Math.Round(value, 1);
}
