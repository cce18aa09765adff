using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Makes widgets of one fixed size, for a screen that places them itself.</summary>
public sealed record WidgetTemplate<T>(float Width, float Height) where T : Widget, new()
{
    public T Make(Node? parent, string name)
    {
        var widget = new T();
        Templates.Build(name, parent, node => node.Add(widget).Place(Area.Around(node, Width, Height)));
        return widget;
    }
}
