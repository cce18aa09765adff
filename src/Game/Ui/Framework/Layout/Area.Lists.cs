using System.Numerics;
using System.Runtime.CompilerServices;
using Sorvik.Engine;

namespace Sorvik.Game;

// Lists: their entries are clipped at the borders, and can be dragged.
public sealed partial class Area
{
    /// <summary>
    /// A list's tap box lies in front of its entries, so that a press hits it first; the entries lie in front of the panel.
    /// </summary>
    private const float ListDepth = -1, EntryDepth = 0.5f;

    /// <summary>In front of a list's tap box.</summary>
    private const float SignDepth = 1.2f;

    /// <summary>A list whose container the screen fills by itself.</summary>
    public GUI_ScrollList_Simple List(
        out GUI_ScrollList_Simple list, GUI_ScrollList_Simple.eType type, [CallerArgumentExpression(nameof(list))] string name = "")
    {
        var view = With(left, bottom, right, top).OwnAt(NameOf(name), ListDepth).Solid();
        Take<Group>(view.Node).Window = new Vector2(Width, Height);
        list = Take<GUI_ScrollList_Simple>(view.Node);
        list.type = type;
        list.container ??= new Node("container", view.Node) { LocalPosition = new Vector3(0, 0, EntryDepth) };
        return list;
    }

    /// <summary>Shows that such a list has more than its window. The area is the list's.</summary>
    /// <param name="ends">The empty room before the list's first entry and after its last.</param>
    /// <param name="aside">Whether the arrows of a list that scrolls down stand at its right border, off the middle of its rows.</param>
    public ScrollSigns SignsOf(GUI_ScrollList_Simple list, float ends = 1, bool aside = false) => InFront("in front", SignDepth)
        .Put<ScrollSigns>("signs", made => (made.Scroll, made.Ends, made.IsAside) = (list, ends, aside));

    /// <summary>Rows one under the other.</summary>
    /// <param name="pitch">From one row to the next, the gap included.</param>
    /// <param name="signsAside">For rows of text: they leave <see cref="ScrollSigns.ArrowSize"/> free at the right.</param>
    public DataList<T> ListDown<T>(
        out DataList<T> list, float pitch, [CallerArgumentExpression(nameof(list))] string name = "", bool signsAside = false)
        where T : Widget, new() =>
        list = Put<DataList<T>>(name, made => made.Shape = new ListShape(IsDown: true, pitch, 0, RowGap) { SignsAside = signsAside });

    /// <summary>
    /// Cards side by side, in the middle while they all fit. A menu's main list: its area reaches from margin to margin, and its cards
    /// leave it at the borders of the window.
    /// </summary>
    /// <param name="pitch">From one card to the next, the gap included.</param>
    public DataList<T> ListAcross<T>(out DataList<T> list, float pitch, [CallerArgumentExpression(nameof(list))] string name = "")
        where T : Widget, new() =>
        list = Inset(-Margin, -6)
            .Put<DataList<T>>(name, made => made.Shape = new ListShape(IsDown: false, pitch, 0, Gap) { Ends = Margin });

    /// <summary>As many cells side by side as the width allows, and rows of them downwards.</summary>
    public DataList<T> ListGrid<T>(
        out DataList<T> list, float pitchAcross, float pitchDown, [CallerArgumentExpression(nameof(list))] string name = "")
        where T : Widget, new() =>
        list = Put<DataList<T>>(name, made => made.Shape = new ListShape(IsDown: true, pitchDown, pitchAcross, 12));

    private Area OwnAt(string name, float z)
    {
        var area = AsNode(name);
        area.Node.LocalPosition = area.Node.LocalPosition with { Z = z };
        return area;
    }
}
