using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A row that can come to rest with one of its elements in the middle of the screen.</summary>
public sealed class GUI_ScrollListHorizontal : GUI_ScrollList
{
    private const float SnapPull = 0.3f, StandStill = 0.1f, SmoothPerSecond = 10, LookAhead = 5, FurthestLook = 100;

    /// <summary>Cover what lies beyond the board.</summary>
    public Node? rightMask, leftMask;

    public bool isSnapping;
    public bool needAutoSnap = true;

    /// <summary>Callback with the element that the list snaps to, and during a drag with the nearest one.</summary>
    public Action<int>? OnElementSnap;

    private Node? snapTo;

    private float Place
    {
        get => container.LocalPosition.X;
        set => container.LocalPosition = container.LocalPosition with { X = value };
    }

    public override void SetSize(Vector2 dimensions)
    {
        boardSize = dimensions;
        Cover(rightMask, 1);
        Cover(leftMask, -1);
        Place = minContainerPos;

        void Cover(Node? mask, float side)
        {
            if (mask == null) return;
            mask.Position = Node.Position + new Vector3(side * dimensions.X / 2, 0, 0);
            mask.LocalScale = new Vector3(Longest, dimensions.Y, 1);
        }
    }

    public override void Add(Node element, float size)
    {
        Put(element, size, new Vector3(NextPlace(size), 0, 0));
        maxContainerPos = -boardSize.X / 2 + containerExtraSpace;
        minContainerPos = Math.Min(maxContainerPos, boardSize.X / 2 - TotalSize - elementSpacing - containerExtraSpace);
    }

    public override void UpdateScroll()
    {
        TakePointer();
        if (Input.ButtonWentUp(0))
        {
            isScrolling = false;
            LimitMomentum();
            SetSnap();
        }
        if (isScrolling) Drag();
        else
        {
            if (isSnapping && snapTo.OrNull() is { } target) scrMomentum = SnapPull * (target.Position.X - Middle);
            if (MathF.Abs(scrMomentum) > StandStill) Place -= Coast();
        }
        if (!isSnapping) Place = Within(Place);
        scrPrevPointerPos = Input.Pointer;
    }

    private void Drag()
    {
        scrMomentum += (scrPrevPointerPos.X - Input.Pointer.X - scrMomentum) * Clock.Delta * SmoothPerSecond;
        Place -= Clock.Delta * scrollSpeed * scrMomentum;
        if (!isSnapping) return;
        snapTo = null;
        if (FindMiddle() is >= 0 and var nearest) OnElementSnap?.Invoke(nearest);
    }

    /// <summary>The interface's own middle: its camera never moves.</summary>
    private static float Middle => 0;

    /// <summary>The element that will be nearest to the middle when the list has slowed down, or -1.</summary>
    private int FindMiddle()
    {
        int found = -1;
        float nearest = 9999, ahead = Math.Min(scrMomentum * LookAhead, FurthestLook);
        for (int i = 0; i < elements.Count; i++)
        {
            var place = elements[i].gameObject.Position.AsVector2() - new Vector2(ahead + Middle, 0);
            if (place.Length() >= nearest) continue;
            (found, nearest) = (i, place.Length());
        }
        return found;
    }

    public void SetSnap()
    {
        if (!isSnapping || !needAutoSnap) return;
        snapTo = null;
        SetSnap(FindMiddle());
    }

    public void SetSnap(int idx)
    {
        if (idx < 0 || elements[idx].gameObject == snapTo) return;
        snapTo = elements[idx].gameObject;
        OnElementSnap?.Invoke(idx);
    }
}
