using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A list's direction and the distance between its entries. A grid also has a pitch across.</summary>
internal sealed record ListShape(bool IsDown, float Pitch, float PitchAcross, float Gap)
{
    /// <summary>Room around the entries for their shadows and glows, which the list's window would cut off.</summary>
    public const float Padding = 8;

    /// <summary>Room before the first entry and after the last.</summary>
    public float Ends { get; init; } = Padding;

    public bool SignsAside { get; init; }
}

/// <summary>
/// A scroll list with one widget for each item. The list places the widgets, the screen fills them: see <see cref="Show"/>.
/// <see cref="Area.ListDown"/>, <see cref="Area.ListAcross"/> and <see cref="Area.ListGrid"/> make one.
/// </summary>
public sealed partial class DataList<T> : Widget where T : Widget, new()
{
    private sealed class Entry(object? item, T view, float pitch)
    {
        public readonly object? Item = item;
        public readonly T View = view;
        public readonly LayoutRun Run = new();
        public float Pitch = pitch;

        /// <summary>The size that its layout last ran for.</summary>
        public Vector2 Size;
    }

    private List<Entry> entries = [];
    private List<T> views = [];
    private Vector2 window;
    private Label lblEmpty = null!;

    internal ListShape Shape = null!;

    /// <summary>The scroll list that drags the entries.</summary>
    public GUI_ScrollList_Simple Scroll = null!;

    /// <summary>The widgets in the order of their items.</summary>
    public IReadOnlyList<T> Views => views;

    public int Count => views.Count;

    public T this[int index] => views[index];

    /// <summary>The text key shown while the list is empty; null where the screen says it itself.</summary>
    public string? EmptyText { get; set; } = "KIT_empty";

    /// <inheritdoc cref="Show{TItem}(IEnumerable{TItem}, Action{T, TItem, int}, Func{TItem, float}?, Func{TItem, T}?)"/>
    public void Show<TItem>(
        IEnumerable<TItem> items, Action<T, TItem> fill, Func<TItem, float>? pitch = null, Func<TItem, T>? make = null) =>
        Show(items, (view, item, _) => fill(view, item), pitch, make);

    /// <summary>
    /// Shows these items and keeps the scroll position. An item that was shown before keeps its widget, and with it a spotlight or a
    /// running clip; <paramref name="fill"/> is called for all of them.
    /// </summary>
    /// <param name="pitch">For entries of different lengths.</param>
    /// <param name="make">For entries of different subclasses.</param>
    public void Show<TItem>(
        IEnumerable<TItem> items, Action<T, TItem, int> fill, Func<TItem, float>? pitch = null, Func<TItem, T>? make = null)
    {
        List<TItem> shown = [.. items];
        var old = entries;
        entries = new List<Entry>(shown.Count);
        foreach (var item in shown)
        {
            int kept = old.FindIndex(entry => Equals(entry.Item, item));
            var entry = kept >= 0 ? old[kept] : new Entry(item, make != null ? make(item) : new T(), 0);
            if (kept >= 0) old.RemoveAt(kept);
            entry.Pitch = pitch?.Invoke(item) ?? 0;
            entries.Add(entry);
        }
        foreach (var gone in old)
        {
            // Deactivated at once, because the new entries take their places in this very frame.
            gone.View.Node.SetActive(false);
            gone.View.Node.Destroy();
        }
        views = entries.ConvertAll(static entry => entry.View);
        Arrange();
        lblEmpty.SetText(shown.Count == 0 && EmptyText != null ? Localization.Localize(EmptyText) : "");
        for (int i = 0; i < shown.Count; i++) fill(views[i], shown[i], i);
    }

    /// <summary>The first widget that fits, or null.</summary>
    public T? Find(Predicate<T> fits) => views.Find(fits);

    protected override void Layout(Area area)
    {
        window = new Vector2(area.Width, area.Height);
        area.Inset(Area.Margin, 0).Text(out lblEmpty, TextRole.Message.Soft);
        area.List(out Scroll, Shape.IsDown ? GUI_ScrollList_Simple.eType.vertical : GUI_ScrollList_Simple.eType.horizontal, "list");
        signs = area.SignsOf(Scroll, Shape.Ends, Shape.SignsAside);
        Arrange();
    }

    private float Length => Shape.IsDown ? window.Y : window.X;

    /// <summary>Puts every entry at its place and tells the scroll list how far it may go.</summary>
    private void Arrange()
    {
        float breadth = Shape.IsDown ? window.X - 2 * ListShape.Padding : window.Y - 4 * ListShape.Padding;
        int columns = Shape.PitchAcross > 0 ? Math.Max(1, (int)((breadth + Shape.Gap) / Shape.PitchAcross)) : 1;
        if (Shape.PitchAcross > 0) breadth = Shape.PitchAcross - Shape.Gap;
        float whole = 2 * Shape.Ends - Shape.Gap + entries.Where((_, i) => i % columns == 0).Sum(PitchOf);
        float start = Shape.Ends + (Shape.IsDown ? 0 : Math.Max(0, Length - whole) / 2);
        for (int i = 0; i < entries.Count; i++)
        {
            var entry = entries[i];
            float length = PitchOf(entry) - Shape.Gap, middle = start + length / 2;
            float across = (i % columns - (columns - 1) / 2f) * Shape.PitchAcross;
            if (Shape.IsDown) Put(entry, new Vector2(across, window.Y / 2 - middle), new Vector2(breadth, length));
            else Put(entry, new Vector2(middle - window.X / 2, 0), new Vector2(length, breadth));
            entry.View.Node.Name = $"{Node.Name}{i + 1}";
            if (i % columns == columns - 1) start += PitchOf(entry);
        }
        float most = Math.Max(0, whole - Length);
        (Scroll.minContainerPos, Scroll.maxContainerPos) = Shape.IsDown ? (0f, most) : (-most, 0f);
        Position = Position;
    }

    private float PitchOf(Entry entry) => entry.Pitch > 0 ? entry.Pitch : Shape.Pitch;

    private void Put(Entry entry, Vector2 middle, Vector2 size)
    {
        // Built through Templates.Build, so that the hooks of a new entry only run once it is complete.
        if (entry.Size == default) Templates.Build("entry", Scroll.container, node => LayOut(node.Add(entry.View).Node));
        else if (entry.Size != size) LayOut(entry.View.Node);
        var placed = entry.View.Node;
        placed.LocalPosition = new Vector3(middle, placed.LocalPosition.Z);

        void LayOut(Node node)
        {
            entry.Size = size;
            entry.Run.Fill(node, size, entry.View.Place);
        }
    }
}
