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

    /// <summary>Units a frame; an entry that is slower can be aimed at.</summary>
    private const float Crawl = 0.5f;

    /// <summary>As a share of the window's length, from its middle.</summary>
    private const float WellInView = 0.42f;

    /// <summary>One list of each kind may be dragged at once; the pointer's main direction decides which of the two moves.</summary>
    private static GUI_ScrollList_Simple? draggedVertical, draggedHorizontal;

    public eType type = eType.vertical;
    public Node? container;

    /// <summary>The limits of the container's position on the axis.</summary>
    public float minContainerPos, maxContainerPos;

    public Node[] snapToObjects = [];

    /// <summary>The world position at which the chosen snap point comes to rest.</summary>
    public float snapCenter;

    public bool isScrollingEnabled = true;

    public float scrollSpeed = 50, scrMaxScrollSpeed = 10, scrMomentumFade = 20;

    private bool isScrolling, isSnapping;
    private Vector2 prevPointerWorldPos, scrPrevPointerPos;
    private float containerSnapPos, wheelRest;

    /// <summary>In pixels per sixtieth of a second.</summary>
    private float scrMomentum;

    private int snappedObjectIdx;
    private Node? held;

    /// <summary>Where the container was when the last step began.</summary>
    private float lastPlace;

    /// <summary>A vertical, or a horizontal, list is being dragged.</summary>
    public static bool hasActiveVerticalInstance => draggedVertical != null;
    public static bool hasActiveHorizontalInstance => draggedHorizontal != null;

    public Node? GetSnappedObject() => snappedObjectIdx < snapToObjects.Length ? snapToObjects[snappedObjectIdx] : null;
    public int GetSnappedObjectIndex() => snappedObjectIdx;

    /// <summary>Sets the index without moving the container.</summary>
    public void SetSnapedObjectIndex(int idx) => snappedObjectIdx = idx;

    /// <summary>Slides to that snap point, or to the nearest that there is.</summary>
    public void SlideToSnapPoint(int idx)
    {
        if (container.OrNull() is { } moving) SnapTo(Math.Clamp(idx, 0, snapToObjects.Length - 1), moving);
    }

    public void SetScrolling(bool b) => isScrolling = b;

    public bool IsDragged => isScrolling;

    /// <summary>Whether the entries glide, so that nobody can aim at one. Ask before the list's step.</summary>
    internal bool IsMoving => container.OrNull() is { } moving && MathF.Abs(Along(moving.LocalPosition) - lastPlace) > Crawl;

    /// <summary>
    /// Brings an entry into the list's window and keeps the list still, until it is called with null. The tutorial's spotlight needs it:
    /// what it points at is the only thing that can be tapped.
    /// </summary>
    internal void HoldInView(Node? entry)
    {
        held = entry;
        if (entry == null || container.OrNull() is not { } moving || Node.Get<TapBox>() is not { } window) return;
        OnDisabled();
        (scrMomentum, isSnapping) = (0, false);
        float away = Along(Node.ToLocal(entry.Position)) - Along(window.Center);
        if (MathF.Abs(away) > Along(window.Size) * WellInView) MoveTo(moving, Along(moving.LocalPosition) - away);
    }

    /// <summary>Moves the entries, as far as the list goes.</summary>
    internal void Shift(float by)
    {
        if (container.OrNull() is { } moving) MoveTo(moving, Along(moving.LocalPosition) + by);
    }

    private bool TakesInput => isScrollingEnabled && held.IsGone();

    /// <summary>Called when the mouse wheel is turned over the list.</summary>
    internal void Turn(float notches)
    {
        if (!TakesInput || isScrolling) return;
        if (snapToObjects.Length > 0) TurnToSnapPoint(notches);
        else scrMomentum = Math.Clamp(scrMomentum + (IsHorizontal ? -notches : notches) * WheelMomentum,
            -2 * scrMaxScrollSpeed, 2 * scrMaxScrollSpeed);
    }

    /// <summary>One snap point a notch; a touch pad sends parts of notches, which add up.</summary>
    private void TurnToSnapPoint(float notches)
    {
        wheelRest += notches;
        int steps = (int)wheelRest;
        wheelRest -= steps;
        if (steps == 0 || container.OrNull() is not { } moving) return;
        bool indexGrowsAlongAxis = Along(snapToObjects[^1].Position) > Along(snapToObjects[0].Position);
        int index = snappedObjectIdx + (indexGrowsAlongAxis == IsHorizontal ? -steps : steps);
        SnapTo(Math.Clamp(index, 0, snapToObjects.Length - 1), moving);
    }

    private void SnapTo(int index, Node moving)
    {
        (snappedObjectIdx, isSnapping) = (index, true);
        containerSnapPos = Along(moving.LocalPosition) - (Along(snapToObjects[index].Position) - snapCenter);
    }

    /// <summary>Whether the content is longer than the list's window.</summary>
    internal bool CanMove => maxContainerPos > minContainerPos;

    private bool IsHorizontal => type == eType.horizontal;

    private ref GUI_ScrollList_Simple? Dragged => ref IsHorizontal ? ref draggedHorizontal : ref draggedVertical;

    protected override void OnDisabled()
    {
        // Disabled during a drag: other lists must not wait for a release that this one will never see.
        isScrolling = false;
        if (Dragged == this) Dragged = null;
    }

    public void Step()
    {
        if (container.OrNull() is not { } moving) return;
        lastPlace = Along(moving.LocalPosition);
        if (!TakesInput) return;
        if (Input.ButtonWentDown(0) && GUI_2D.Instance is { } screens && IsPressed(screens)) Take();
        if (isScrolling && !Input.ButtonHeld(0)) LetGo(moving);

        float place = Along(moving.LocalPosition);
        if (isScrolling) place += Drag();
        else place -= Coast(place);
        MoveTo(moving, place);
        scrPrevPointerPos = Input.Pointer;
    }

    private void MoveTo(Node moving, float place)
    {
        place = Math.Max(minContainerPos, Math.Min(maxContainerPos, place));
        moving.LocalPosition = IsHorizontal ? moving.LocalPosition with { X = place } : moving.LocalPosition with { Y = place };
    }

    /// <summary>A press on a list inside this one counts too, whatever card lies under that.</summary>
    private bool IsPressed(GUI_2D screens)
    {
        for (var node = screens.tappedDownObject; node != null; node = node.Parent)
            if (node == Node) return true;
        return screens.tappedDownObject2 == Node;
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
            float way = MathF.Abs(Along(snapToObjects[i].Position) - snapCenter);
            if (way >= nearest) continue;
            nearest = way;
            SnapTo(i, moving);
        }
    }

    /// <summary>How far the pointer takes the container in this frame.</summary>
    private float Drag()
    {
        var pointer = InterfaceSpace.FromPixels(Input.Pointer);
        var way = pointer - prevPointerWorldPos;
        prevPointerWorldPos = pointer;
        scrMomentum = (Along(scrPrevPointerPos) - Along(Input.Pointer)) / Clock.Sixtieths;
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
