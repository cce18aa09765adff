/*
 * Stacks elements downwards from the container's origin, so raising the container brings later
 * ones into view. Add places each element and renews the scroll limits from the current boardSize.
 * UpdateScroll, run by the base class's Step, moves the container by drag or leftover momentum and
 * then clamps it to those limits.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A list that stacks its elements from the top down and scrolls vertically.</summary>
public sealed class GUI_ScrollListVertical : GUI_ScrollList
{
    private const float StandStill = 1;

    /// <summary>Cover what lies beyond the board.</summary>
    public Node? topMask, bottomMask;

    private float Place
    {
        get => container.LocalPosition.Y;
        set => container.LocalPosition = container.LocalPosition with { Y = value };
    }

    public override void SetSize(Vector2 dimensions)
    {
        boardSize = dimensions;
        Cover(topMask, 1);
        Cover(bottomMask, -1);
        Place = dimensions.Y / 2;

        void Cover(Node? mask, float side)
        {
            if (mask == null) return;
            mask.Position = Node.Position + new Vector3(0, side * dimensions.Y / 2, 0);
            mask.LocalScale = new Vector3(dimensions.X, Longest, 1);
        }
    }

    public override void Add(Node element, float size)
    {
        Put(element, size, new Vector3(0, -NextPlace(size), 0));
        minContainerPos = boardSize.Y / 2 - containerExtraSpace;
        // With a board 400 high, spacing 10, no extra space and ten elements of 100, TotalSize is
        // 1100 and the range runs from 200 to 910. Content that fits the board leaves both limits
        // equal, so it cannot scroll.
        maxContainerPos = Math.Max(minContainerPos, TotalSize + elementSpacing - boardSize.Y / 2 + containerExtraSpace);
    }

    /// <summary>Takes an element out, whose object stays, and closes the gap.</summary>
    public override void Remove(Node element)
    {
        var rest = elements.ToList();
        rest.Remove(rest.Find(entry => entry.gameObject == element)!);
        // Add counts places from what the list holds, so it must be empty before the rest go back
        // in.
        elements.Clear();
        foreach (var entry in rest) Add(entry.gameObject, entry.size);
    }

    public override void UpdateScroll()
    {
        TakePointer();
        if (Input.ButtonWentUp(0))
        {
            isScrolling = false;
            LimitMomentum();
        }
        if (isScrolling)
        {
            scrMomentum = scrPrevPointerPos.Y - Input.Pointer.Y;
            Place -= scrMomentum * scrollSpeed * Clock.Delta;
        }
        else if (MathF.Abs(scrMomentum) > StandStill) Place -= Coast();
        Place = Within(Place);
        scrPrevPointerPos = Input.Pointer;
    }
}
