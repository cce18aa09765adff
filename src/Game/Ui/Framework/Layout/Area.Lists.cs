using System.Numerics;
using System.Runtime.CompilerServices;
using Sorvik.Engine;

namespace Sorvik.Game;

// Lists: what stands in them is cut off at their borders and moves under the finger.
public sealed partial class Area
{
    /// <summary>
    /// A list lies in front of what it holds, so that a press finds it first, and what it holds in front of the panel behind.
    /// </summary>
    private const float ListDepth = -1, EntryDepth = 0.5f;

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

    /// <summary>Rows one under the other, as many as there are.</summary>
    public RowList Rows(out RowList rows, float rowHeight, [CallerArgumentExpression(nameof(rows))] string name = "")
    {
        List(out var list, GUI_ScrollList_Simple.eType.vertical, name);
        rows = Take<RowList>(list.Node);
        rows.Place(list, new Vector2(Width, Height), rowHeight);
        return rows;
    }

    /// <summary>Cards side by side.</summary>
    public CardStrip Cards(out CardStrip cards, float cardWidth, [CallerArgumentExpression(nameof(cards))] string name = "")
    {
        List(out var list, GUI_ScrollList_Simple.eType.horizontal, name);
        cards = Take<CardStrip>(list.Node);
        cards.Place(list, new Vector2(Width, Height), cardWidth);
        return cards;
    }

    private Area OwnAt(string name, float z)
    {
        var area = Own(name);
        area.Node.LocalPosition = area.Node.LocalPosition with { Z = z };
        return area;
    }
}
