using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A scroll list that places its entries one after the other and knows how far it may go. An entry is a layout of its own: it is made
/// when it is added, and runs again when the window changes its shape.
/// </summary>
public abstract class EntryList : Component, ILateStep
{
    private sealed class Entry(Action<Area> layout)
    {
        public readonly Action<Area> Layout = layout;
        public readonly LayoutRun Run = new();
        public Node Node = null!;
    }

    private const float MarkWidth = 4, MarkInset = 3, ShortestMark = 30;

    private readonly List<Entry> entries = [];
    private Vector2 view;

    /// <summary>A thin bar that tells which part of the whole is seen.</summary>
    private Quad? mark;

    /// <summary>Width of a card or height of a row.</summary>
    private float length;

    public GUI_ScrollList_Simple List { get; private set; } = null!;

    public float Gap { get; set; } = Area.RowGap;

    public int Count => entries.Count;

    private bool IsRow => List.type == GUI_ScrollList_Simple.eType.vertical;

    /// <summary>Takes away what it holds and shows its beginning.</summary>
    public void Clear()
    {
        foreach (var entry in entries)
        {
            // Out of sight at once: the new ones stand there in this very frame.
            entry.Node.SetActive(false);
            entry.Node.Destroy();
        }
        entries.Clear();
        SetPlace(0);
        SetBorders();
    }

    /// <summary>Puts one more at the end.</summary>
    public void Add(Action<Area> layout)
    {
        var entry = new Entry(layout);
        int index = entries.Count;
        entries.Add(entry);
        // Its hooks run when it is whole.
        entry.Node = Templates.Build($"{index + 1}", List.container, node =>
        {
            entry.Node = node;
            Arrange(entry, index);
        });
        SetBorders();
    }

    /// <summary>In its own place, whatever the list shows.</summary>
    public Node this[int index] => entries[index].Node;

    internal void Place(GUI_ScrollList_Simple list, Vector2 size, float entryLength)
    {
        (List, view, length) = (list, size, entryLength);
        for (int i = 0; i < entries.Count; i++) Arrange(entries[i], i);
        SetBorders();
    }

    private void Arrange(Entry entry, int index)
    {
        float middle = index * (length + Gap) + length / 2;
        entry.Node.LocalPosition = IsRow ? new Vector3(0, view.Y / 2 - middle, 0) : new Vector3(middle - view.X / 2, 0, 0);
        entry.Run.Fill(entry.Node, IsRow ? new Vector2(view.X, length) : new Vector2(length, view.Y), entry.Layout);
    }

    private void SetBorders()
    {
        float whole = entries.Count * (length + Gap) - Gap;
        float most = Math.Max(0, whole - (IsRow ? view.Y : view.X));
        (List.minContainerPos, List.maxContainerPos) = IsRow ? (0f, most) : (-most, 0f);
    }

    public void LateStep()
    {
        float most = List.maxContainerPos - List.minContainerPos, length = IsRow ? view.Y : view.X;
        if (mark == null)
        {
            mark = new Node("mark", Node).Add(new Quad(Color.White.WithAlpha(0.35f), MarkWidth, MarkWidth));
            mark.Node.LocalPosition = new Vector3(0, 0, -0.1f);
        }
        mark.Node.SetActive(most > 0);
        if (most <= 0) return;
        float size = Math.Max(ShortestMark, length * length / (length + most));
        float along = (length - size) * (0.5f - (IsRow ? CurrentPlace : -CurrentPlace) / most);
        (mark.Size, mark.Node.LocalPosition) = IsRow
            ? (new Vector2(MarkWidth, size), new Vector3(view.X / 2 - MarkInset, along, -0.1f))
            : (new Vector2(size, MarkWidth), new Vector3(-along, MarkInset - view.Y / 2, -0.1f));
    }

    private protected void SetPlace(float place)
    {
        var container = List.container!;
        place = Math.Clamp(place, List.minContainerPos, List.maxContainerPos);
        container.LocalPosition = IsRow ? container.LocalPosition with { Y = place } : container.LocalPosition with { X = place };
    }

    private protected float PlaceThatCenters(int index)
    {
        float middle = index * (length + Gap) + length / 2;
        return IsRow ? middle - view.Y / 2 : view.X / 2 - middle;
    }

    private protected float CurrentPlace => IsRow ? List.container!.LocalPosition.Y : List.container!.LocalPosition.X;
}

/// <summary>Rows one under the other.</summary>
public sealed class RowList : EntryList
{
    /// <summary>Brings a row into the middle at once, as far as the ends allow.</summary>
    public void JumpTo(int index) => SetPlace(PlaceThatCenters(index));
}
