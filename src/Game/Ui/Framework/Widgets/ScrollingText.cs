using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Lines of text that keep their size and scroll when there are too many. It breaks no lines itself.</summary>
public sealed class ScrollingText : Widget
{
    private Vector2 window;

    public GUI_ScrollList_Simple scrollList = null!;
    public Label Label = null!;

    /// <summary>Shows a text from its first line on.</summary>
    public void Show(string text)
    {
        Label.Text = text.TrimEnd('\n');
        Label.Node.LocalPosition = new Vector3(-window.X / 2, (window.Y - Label.Extent.Y) / 2, 0);
        scrollList.maxContainerPos = Math.Max(0, Label.Extent.Y - window.Y);
        scrollList.container!.LocalPosition = scrollList.container.LocalPosition with { Y = 0 };
    }

    protected override void Layout(Area area)
    {
        var room = area.Well(18, 10);
        window = new Vector2(room.Width, room.Height);
        room.List(out scrollList, GUI_ScrollList_Simple.eType.vertical);
        Label ??= new Node("text", scrollList.container)
            .Add(new Label("", TextRole.Message.Style, TextRole.Message.Size) { Align = TextAlign.Left });
    }
}
