using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Lays out what is added to it in a row or a column and scrolls it on a board. It listens to the pointer itself, anywhere on the board.
/// </summary>
public abstract class GUI_ScrollList : Component, IStep
{
    public sealed record ScrollListElement(Node gameObject, float size);

    protected const float Longest = 3000;

    private const string CantRemove = "NOT IMPLEMENTED";

    /// <summary>The visible rectangle, around the list's object.</summary>
    public Vector2 boardSize;

    public Node container = null!;
    public float elementSpacing = 10;

    /// <summary>How much further than its ends it may be pulled.</summary>
    public float containerExtraSpace;

    public float minContainerPos, maxContainerPos;
    public float scrollSpeed, scrMomentumFade = 20, scrMaxScrollSpeed = 10;

    protected readonly List<ScrollListElement> elements = [];
    protected bool isScrolling;
    protected float scrMomentum;
    protected Vector2 scrPrevPointerPos;

    protected override void OnFirstFrame() => Init();

    /// <summary>Elements that were added before its first frame stay.</summary>
    public virtual void Init() => SetSize(boardSize);

    public void Step() => UpdateScroll();

    /// <summary>Forgets the elements; their objects stay.</summary>
    public void Clear() => elements.Clear();

    public Vector2 GetSize() => boardSize;
    public Node Get(int index) => elements[index].gameObject;

    public abstract void SetSize(Vector2 dimensions);
    public abstract void Add(Node element, float size);
    public abstract void UpdateScroll();

    /// <summary>Only the vertical list supports removal, and only by node.</summary>
    public virtual void Remove(Node element) => throw new NotSupportedException(CantRemove);

    public virtual void Remove(int index) => throw new NotSupportedException(CantRemove);

    /// <summary>Where the next element's middle lies, measured from the beginning.</summary>
    protected float NextPlace(float size) => (elements.Count > 0 ? elements[0].size : size) / 2 + elementSpacing + TotalSize;

    protected float TotalSize => elements.Sum(element => element.size + elementSpacing);

    protected void Put(Node element, float size, Vector3 place)
    {
        element.SetParent(container, keepWorldPose: false);
        element.LocalPosition = place;
        element.LocalScale = Vector3.One;
        elements.Add(new ScrollListElement(element, size));
    }

    /// <summary>A press on the board begins a drag.</summary>
    protected void TakePointer()
    {
        if (!Input.ButtonWentDown(0)) return;
        var way = Vector2.Abs(InterfaceSpace.FromPixels(Input.Pointer) - Node.Position.AsVector2());
        if (way.X >= boardSize.X / 2 || way.Y >= boardSize.Y / 2) return;
        scrPrevPointerPos = Input.Pointer;
        isScrolling = true;
    }

    protected void LimitMomentum() => scrMomentum = Math.Clamp(scrMomentum, -scrMaxScrollSpeed, scrMaxScrollSpeed);

    /// <summary>How far the container goes back in this frame of coasting.</summary>
    protected float Coast()
    {
        scrMomentum = Math.Max(MathF.Abs(scrMomentum) - scrMomentumFade * Clock.Delta, 0) * MathF.Sign(scrMomentum);
        return scrMomentum * scrollSpeed * Clock.Delta;
    }

    protected float Within(float place) => place < minContainerPos ? minContainerPos : Math.Min(place, maxContainerPos);
}
