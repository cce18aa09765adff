using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Adapts the x of a node laid out for a width of 1024: in proportion, or keeping its distance to an edge.</summary>
public sealed class GUI_Aligner : Component, IFitsScreen
{
    internal const float DesignWidth = 1024;

    private const float WidestScale = 2;

    public bool isRelativeAlign = true, isSideAlign_left, isSideAlign_right;

    private Vector3 startPosition;

    protected override void OnCreated() => startPosition = Node.LocalPosition;

    protected override void OnEnabled() => OnGUILayoutChanged();

    public void OnGUILayoutChanged()
    {
        float beyond = (InterfaceSpace.Width - DesignWidth) / 2, x = startPosition.X;
        if (isRelativeAlign) x *= Math.Min(InterfaceSpace.Width / DesignWidth, WidestScale);
        else if (isSideAlign_left) x -= beyond;
        else if (isSideAlign_right) x += beyond;
        else return;
        Node.LocalPosition = startPosition with { X = x, Z = Node.LocalPosition.Z };
    }
}
