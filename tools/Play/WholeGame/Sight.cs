using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play.WholeGame;

/// <summary>What the gamer sees of the menus: where a tap would reach a button, and which button leads on or out.</summary>
internal static class Sight
{
    /// <summary>The buttons that get a screen out of the way, the most obvious first.</summary>
    private static readonly string[] waysOut =
    [
        "btn_ok", "btn_continue", "btn_restart", "btn_claim", "btn_share", "btn_install_it", "btn_select",
        "btnClose", "btn_close", "btn_back",
    ];

    /// <summary>Places on a button as shares of its size: the middle of a card may be covered by a button of its own.</summary>
    private static readonly Vector2[] spots = [new(0, 0), new(0, 0.35f), new(0, -0.35f)];

    extension(Component part)
    {
        /// <summary>The shown button of that name; null when there is none.</summary>
        public Node? Named(string name) => part.Node.AllBelow<TapBox>(inactiveToo: false).Find(box => box.Node.Name == name)?.Node;

        /// <summary>The first shown widget of a kind that fits; null when there is none.</summary>
        public T? Find<T>(Predicate<T> fits) where T : Component => part.Node.AllBelow<T>(inactiveToo: false).Find(fits);
    }

    /// <summary>The button that closes or continues the screen; null when it offers none now.</summary>
    public static Node? WayOut(GUI_Base screen) =>
        waysOut.Select(name => screen.Named(name)).FirstOrDefault(button => button != null && PlaceOf(button) != null)
        ?? screen.Find<KeyShortcut>(static shortcut => shortcut.Key == Key.Enter && PlaceOf(shortcut.Node) != null)?.Node;

    /// <summary>What a tutorial's spotlight points at.</summary>
    public static Node? Lit(GUI_2D screens) => screens.Find<GUI_HighlightObject>(static lit => lit.isHighlighted)?.Node;

    /// <summary>The pixel at which a tap reaches the widget now; null while it is hidden, covered or takes no taps.</summary>
    public static Vector2? PlaceOf(Node widget)
    {
        if (BoxOf(widget) is not { } box || box.Node.GetAbove<GUI_Base>() is { CanRunAction: false }) return null;
        if (box.Node.Get<Button>() is { IsEnabled: false } || box.Node.Get<SafetyCatch>() is { IsOpen: false }) return null;
        return spots.Select(spot => GameState.PixelOn(box, spot)).FirstOrDefault(static pixel => pixel != null);
    }

    /// <summary>Says why a widget can't be tapped, for the error message of a stuck gamer.</summary>
    public static string WhatHinders(Node? widget)
    {
        if (widget == null) return "he finds no button";
        if (BoxOf(widget) is not { } box) return $"'{widget.Name}' is not shown";
        if (box.Node.GetAbove<GUI_Base>() is { CanRunAction: false } busy)
            return $"the screen of '{widget.Name}' {(busy.inputEnabled ? "still answers the last tap" : "takes no taps")}";
        if (box.Node.Get<SafetyCatch>() is { IsOpen: false }) return $"'{widget.Name}' never comes to rest";
        var hits = new List<Node>();
        TapBox.At(box.Node.ToWorld(new Vector3(box.Center, 0)).AsVector2(), hits);
        return $"a tap on '{widget.Name}' hits {string.Join(", ", hits.Select(static hit => hit.Name))}";
    }

    /// <summary>Where and which way to turn the wheel to bring a list's entry to the middle; null when it is there.</summary>
    public static (Vector2 Place, int Way)? ScrollTo(Node entry)
    {
        if (entry.Parent?.GetAbove<GUI_ScrollList_Simple>() is not { } list || list.Node.Get<TapBox>() is not { } box) return null;
        var middle = box.Node.ToWorld(new Vector3(box.Center, 0)).AsVector2();
        var away = entry.Position.AsVector2() - middle;
        var (distance, length) = list.type == GUI_ScrollList_Simple.eType.horizontal ? (-away.X, box.Size.X) : (away.Y, box.Size.Y);
        return MathF.Abs(distance) < length / 4 ? null : (InterfaceSpace.ToPixels(middle), MathF.Sign(distance));
    }

    private static TapBox? BoxOf(Node widget)
    {
        if (!widget.IsAlive || !widget.ActiveInTree) return null;
        var boxes = widget.AllBelow<TapBox>(inactiveToo: false);
        return boxes.Find(static box => box.Node.Get<Button>() != null) ?? boxes.FirstOrDefault();
    }
}
