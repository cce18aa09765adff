using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Runs one layout whenever the window changes its shape. The first run creates the objects; later runs find them again by parent and name,
/// create missing ones and deactivate those that are no longer requested. Changes that other code has made since the last run are kept: see
/// <see cref="LayoutOverride"/>.
/// </summary>
internal sealed class LayoutRun
{
    private sealed class Element(Node node)
    {
        public readonly Node Node = node;
        public List<LayoutOverride> Values = [];
        public bool IsAskedFor = true;
    }

    /// <summary>Elements with the same key, such as those made in a loop, are told apart by their order.</summary>
    private readonly Dictionary<(Node Parent, string Name, int Line), List<Element>> elements = [];

    /// <summary>For each parent, the child that this run requested last.</summary>
    private readonly Dictionary<Node, Node> lastChild = [];

    private List<LayoutOverride> rootValues = [];

    /// <summary>The inactive parent of objects that the current window has no room for. They stay alive, so fields remain valid.</summary>
    private Node? unused;

    private bool hasRun;

    /// <summary>Runs a layout over the whole interface.</summary>
    public void FillScreen(Node root, Action<Area> layout) => Fill(root, new Vector2(InterfaceSpace.Width, InterfaceSpace.Height), layout);

    /// <summary>Runs a layout in a rectangle around an object.</summary>
    public void Fill(Node root, Vector2 size, Action<Area> layout)
    {
        var area = new Area(this, root, -size.X / 2, -size.Y / 2, size.X / 2, size.Y / 2);
        if (hasRun) Node.Rearrange(() => Run(area, layout));
        else Run(area, layout);
        hasRun = true;
    }

    private void Run(Area area, Action<Area> layout)
    {
        var before = new List<LayoutOverride>(rootValues);
        foreach (var element in elements.Values.SelectMany(static alike => alike))
        {
            if (element.IsAskedFor) element.Values.ForEach(static value => value.NoteChange());
            element.IsAskedFor = false;
        }
        before.ForEach(static value => value.NoteChange());
        lastChild.Clear();

        layout(area);

        // All new values are read before any change is restored: restoring a button's state repaints its children.
        rootValues = LayoutOverride.OfComponents(area.Node);
        foreach (var (key, alike) in elements)
            foreach (var element in alike.Where(static element => element.Node.IsAlive))
            {
                if (element.IsAskedFor)
                {
                    before.AddRange(element.Values);
                    element.Values = LayoutOverride.Of(element.Node);
                }
                else if (element.Node.Parent == key.Parent) PutAway(element.Node, area.Node);
            }
        before.ForEach(static value => value.RestoreChange());
    }

    /// <param name="line">The line in the layout's source, which distinguishes elements without a name of their own.</param>
    public Node Take(string name, Node parent, int line)
    {
        if (!elements.TryGetValue((parent, name, line), out var alike)) elements[(parent, name, line)] = alike = [];
        var element = alike.Find(static element => !element.IsAskedFor && element.Node.IsAlive);
        bool isMissing = element == null || element.Node.Parent == unused;
        if (element == null) alike.Add(element = new Element(new Node(name, parent)));
        else if (isMissing)
        {
            element.Node.SetParent(parent, keepWorldPose: false);
            element.Values.ForEach(static value => value.NoteChange());
        }
        element.IsAskedFor = true;
        // Children are drawn in their order, which must be that of the layout.
        if (isMissing && hasRun) element.Node.SetChildIndex(IndexAfterLastChild(parent));
        return lastChild[parent] = element.Node;
    }

    private int IndexAfterLastChild(Node parent) =>
        lastChild.TryGetValue(parent, out var last) ? parent.Children.ToList().IndexOf(last) + 1 : 0;

    private void PutAway(Node node, Node root)
    {
        if (unused == null)
        {
            unused = new Node(nameof(unused), root);
            unused.SetActive(false);
        }
        node.SetParent(unused, keepWorldPose: false);
    }
}
