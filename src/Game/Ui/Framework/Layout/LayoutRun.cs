using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Makes the objects of a layout when it runs for the first time, and finds them again in the same order when it runs anew for a
/// window of another shape. Content is therefore given once, places every time. A layout must ask for the same things each time.
/// </summary>
internal sealed class LayoutRun
{
    private readonly List<Node> made = [];
    private int next;

    /// <summary>Things are there already: only their places are set.</summary>
    public bool IsAgain { get; private set; }

    public void Begin()
    {
        IsAgain = made.Count > 0;
        next = 0;
    }

    public Node Take(string name, Node parent)
    {
        if (IsAgain) return made[next++];
        var node = new Node(name, parent);
        made.Add(node);
        return node;
    }
}
