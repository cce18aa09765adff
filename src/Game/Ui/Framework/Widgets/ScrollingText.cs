using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Lines of text that keep about their size, and scroll when there are too many. It breaks no lines itself.</summary>
public sealed class ScrollingText : Widget
{
    /// <summary>The letters may become this much smaller, so that more lines are seen and none is cut in half.</summary>
    private const float SmallestShare = 0.82f;

    private Vector2 window;
    private GUI_ScrollList_Simple scrollList = null!;
    private Label label = null!;

    /// <summary>Shows a text from its first line on.</summary>
    public void Show(string text)
    {
        label.Size = TextRole.Body.Size;
        label.SetText(text.TrimEnd('\n'));
        float pitch = label.Extent.Y / label.LineCount;
        int seen = Math.Min(label.LineCount, (int)(window.Y / (pitch * SmallestShare)));
        label.Size *= Math.Min(1, window.Y / (seen * pitch));
        label.Node.LocalPosition = new Vector3(-window.X / 2, (window.Y - label.Extent.Y) / 2, 0);
        scrollList.maxContainerPos = Math.Max(0, label.Extent.Y - window.Y);
        scrollList.container!.LocalPosition = scrollList.container.LocalPosition with { Y = 0 };
    }

    protected override void Layout(Area area)
    {
        window = new Vector2(area.Width, area.Height);
        area.List(out scrollList, GUI_ScrollList_Simple.eType.vertical);
        area.SignsOf(scrollList);
        label ??= new Node("text", scrollList.container)
            .Add(new Label("", TextRole.Body.Style, TextRole.Body.Size) { Align = TextAlign.Left });
    }
}
