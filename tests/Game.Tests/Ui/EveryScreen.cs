using System.Numerics;
using System.Reflection;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>
/// All screens that have a layout, now and later, and what to open them with. A screen that needs values gets a line in the
/// <see cref="IOpenings"/> of its subject.
/// </summary>
public static class EveryScreen
{
    private static readonly Dictionary<string, Func<object?[]>> values = typeof(IOpenings).Assembly.GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(IOpenings)))
        .SelectMany(type => ((IOpenings)Activator.CreateInstance(type)!).Values).ToDictionary();

    /// <summary>Screens that their scene creates, so that they are never opened.</summary>
    private static readonly HashSet<string> others = [nameof(GUI_Notification), "GUI_AnimatedSplashScreen"];

    private static readonly List<Type> types =
    [
        .. new[] { typeof(GUI_Base).Assembly, typeof(Workshop.WorkshopScenes).Assembly }.SelectMany(assembly => assembly.GetTypes())
            .Where(type => type.IsSubclassOf(typeof(GUI_Base)) && !type.IsAbstract && !others.Contains(type.Name) && IsDrawn(type)),
    ];

    public static TheoryData<string> Names => [.. types.Select(type => type.Name)];

    private static bool IsDrawn(Type type) =>
        type.GetMethod("Layout", BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(GUI_Base);

    /// <summary>Opens a screen as the game does.</summary>
    public static void Show(string name)
    {
        var show = typeof(GUI_2D).GetMethod(nameof(GUI_2D.Show))!.MakeGenericMethod(types.Find(type => type.Name == name)!);
        show.Invoke(GUI_2D.Instance, [values.TryGetValue(name, out var make) ? make() : []]);
    }

    /// <summary>Left, bottom, right and top of the part of a tap box that lies within its lists; null when none does.</summary>
    public static Vector4? Borders(TapBox box)
    {
        Vector2 half = box.Size * box.Node.Scale.AsVector2() / 2, middle = box.Node.ToWorld(new Vector3(box.Center, 0)).AsVector2();
        var borders = new Vector4(middle - half, middle.X + half.X, middle.Y + half.Y);
        for (var above = box.Node.Parent; above != null; above = above.Parent)
        {
            if (above.Get<Group>()?.Window is not { } window) continue;
            Vector2 center = above.Position.AsVector2(), edge = window * above.Scale.AsVector2() / 2;
            borders = new Vector4(Vector2.Max(borders.AsVector2(), center - edge),
                Math.Min(borders.Z, center.X + edge.X), Math.Min(borders.W, center.Y + edge.Y));
        }
        return borders.X < borders.Z && borders.Y < borders.W ? borders : null;
    }
}
