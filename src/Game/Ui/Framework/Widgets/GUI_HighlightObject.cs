using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Lets the tutorial lift its object in front of everything, and put it back.</summary>
public sealed class GUI_HighlightObject : Component
{
    public bool isHighlighted;

    private Vector3 pOriginal;

    public void Highlight(bool b, float val)
    {
        if (b == isHighlighted) return;
        isHighlighted = b;
        Node.GetAbove<GUI_ScrollList_Simple>()?.HoldInView(b ? Node : null);
        if (b)
        {
            pOriginal = Node.Position;
            Node.Position += Node.Forward * val;
        }
        else Node.Position = pOriginal;
    }
}
