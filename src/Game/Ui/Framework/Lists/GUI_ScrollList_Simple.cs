using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Lets the pointer drag a container along one axis, coast after the release, and come to rest on the nearest of some snap points.
/// Its tap box lies in front of the entries, which are then the second thing hit. The screen sets how far the container may go.
/// </summary>
public sealed class GUI_ScrollList_Simple : Component, IStep
{
    public enum eType { vertical = 0, horizontal = 1 }

    private const float SnapPull = 0.3f, SnapEnd = 0.1f, StandStill = 0.3f, WheelMomentum = 7;

    /// <summary>One list of each kind may be dragged at once; the pointer's main direction decides which of the two moves.</summary>
    private static GUI_ScrollList_Simple? draggedVertical, draggedHorizontal;

    public eType type = eType.vertical;
    public Node? container;

    /// <summary>Where the container's own place on the axis may lie.</summary>
    public float minContainerPos, maxContainerPos;

    public Node[] snapToObjects = [];

    /// <summary>In the world: where the chosen snap point comes to rest.</summary>
    public float snapCenter;

    public bool isScrollingEnabled = true;

    public float scrollSpeed = 50, scrMaxScrollSpeed = 10, scrMomentumFade = 20;

    private bool isScrolling, isSnapping;
    private Vector2 prevPointerWorldPos, scrPrevPointerPos;
    private float scrMomentum, containerSnapPos;
    private int snappedObjectIdx;

    /// <summary>A vertical, or a horizontal, list is being dragged.</summary>
    public static bool hasActiveVerticalInstance => draggedVertical != null;
    public static bool hasActiveHorizontalInstance => draggedHorizontal != null;

    public Node? GetSnappedObject() => snappedObjectIdx < snapToObjects.Length ? snapToObjects[snappedObjectIdx] : null;
    public int GetSnappedObjectIndex() => snappedObjectIdx;

    /// <summary>The container stays where it is.</summary>
    public void SetSnapedObjectIndex(int idx) => snappedObjectIdx = idx;

    public void SetScrolling(bool b) => isScrolling = b;

    public bool IsDragged => isScrolling;

    /// <summary>The mouse wheel was turned over it.</summary>
    internal void Turn(float notches)
    {
        isSnapping = false;
        scrMomentum = Math.Clamp(scrMomentum + (IsHorizontal ? -notches : notches) * WheelMomentum,
            -2 * scrMaxScrollSpeed, 2 * scrMaxScrollSpeed);
    }

    private bool IsHorizontal => type == eType.horizontal;

    private ref GUI_ScrollList_Simple? Dragged => ref IsHorizontal ? ref draggedHorizontal : ref draggedVertical;

    protected override void OnDisabled()
    {
        // Closed under the finger: the other lists must not wait for its release.
        isScrolling = false;
        if (Dragged == this) Dragged = null;
    }

    public void Step()
    {
        if (!isScrollingEnabled || container.OrNone() is not { } moving) return;
        if (GUI_2D.Instance is { } screens && (screens.tappedDownObject == Node || screens.tappedDownObject2 == Node)) Take();
        if (isScrolling && Input.ButtonWentUp(0)) LetGo(moving);

        float place = Along(moving.LocalPosition);
        if (isScrolling) place += Drag();
        else place -= Coast(place);
        place = Math.Max(minContainerPos, Math.Min(maxContainerPos, place));
        moving.LocalPosition = IsHorizontal ? moving.LocalPosition with { X = place } : moving.LocalPosition with { Y = place };
        scrPrevPointerPos = Input.Pointer;
    }

    private void Take()
    {
        scrPrevPointerPos = Input.Pointer;
        prevPointerWorldPos = InterfaceSpace.FromPixels(Input.Pointer);
        isScrolling = true;
        Dragged = this;
    }

    private void LetGo(Node moving)
    {
        isScrolling = false;
        if (Dragged == this) Dragged = null;
        scrMomentum = Math.Clamp(scrMomentum, -scrMaxScrollSpeed, scrMaxScrollSpeed);
        isSnapping = snapToObjects.Length > 0;
        if (!isSnapping) return;
        float nearest = float.MaxValue;
        for (int i = 0; i < snapToObjects.Length; i++)
        {
            float way = Along(snapToObjects[i].Position) - snapCenter;
            if (MathF.Abs(way) >= nearest) continue;
            nearest = MathF.Abs(way);
            snappedObjectIdx = i;
            containerSnapPos = Along(moving.LocalPosition) - way;
        }
    }

    /// <summary>How far the pointer takes the container in this frame.</summary>
    private float Drag()
    {
        var pointer = InterfaceSpace.FromPixels(Input.Pointer);
        var way = pointer - prevPointerWorldPos;
        prevPointerWorldPos = pointer;
        scrMomentum = Along(scrPrevPointerPos) - Along(Input.Pointer);
        float along = Along(way), across = Along(new Vector2(way.Y, way.X));
        bool isFree = (IsHorizontal ? draggedVertical : draggedHorizontal) == null;
        return isFree || MathF.Abs(along) > MathF.Abs(across) ? along : 0;
    }

    private float Coast(float place)
    {
        if (isSnapping)
        {
            float way = containerSnapPos - place;
            scrMomentum = -SnapPull * way;
            isSnapping = MathF.Abs(way) >= SnapEnd;
        }
        if (MathF.Abs(scrMomentum) <= StandStill) return 0;
        scrMomentum = Math.Max(MathF.Abs(scrMomentum) - scrMomentumFade * Clock.Delta, 0) * MathF.Sign(scrMomentum);
        return scrMomentum * scrollSpeed * Clock.Delta;
    }

    private float Along(Vector3 place) => IsHorizontal ? place.X : place.Y;
    private float Along(Vector2 place) => IsHorizontal ? place.X : place.Y;
}
