using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>What stands in a <see cref="CardStrip"/>: something to play or to choose, that may just have been unlocked.</summary>
public interface IStripCard
{
    /// <summary>Plays the card's opening when it was drawn locked for that; none where nothing opens.</summary>
    AnimationPlayer? animUnlock { get; }

    /// <summary>What a tap on the card does.</summary>
    IEnumerator<Wait> OnStart();
}

/// <summary>
/// Cards side by side, as all modes show what can be played. It slides to the present card, lets a newly unlocked one open, and starts
/// the one that the player was sent to.
/// </summary>
public sealed class CardStrip : EntryList
{
    private const float SlidePerSecond = 2, SlideFrom = 900;

    private Routine? slide;

    /// <summary>The first card that fits, or -1.</summary>
    public int Find<T>(Predicate<T> fits) where T : Component
    {
        for (int i = 0; i < Count; i++)
            if (this[i].GetBelow<T>() is { } card && fits(card)) return i;
        return -1;
    }

    public T? Get<T>(int index) where T : class => index >= 0 && index < Count ? this[index].GetBelow<T>() : null;

    /// <summary>Brings a card into the middle in half a second, coming from the right. The finger takes over when it wants to.</summary>
    public IEnumerator<Wait> SlideTo(int index)
    {
        slide?.Stop();
        if (index < 0 || index >= Count) yield break;
        slide = Run(Slide(index));
        yield return Wait.For(slide);
    }

    private IEnumerator<Wait> Slide(int index)
    {
        float end = Math.Clamp(PlaceThatCenters(index), List.minContainerPos, List.maxContainerPos);
        float start = Math.Clamp(Math.Min(end + SlideFrom, CurrentPlace), List.minContainerPos, List.maxContainerPos);
        List.SetScrolling(false);
        for (float t = 0; t < 1 && !List.IsDragged;)
        {
            t = Math.Min(1, t + SlidePerSecond * Clock.Delta);
            SetPlace(Util.Sinerp(start, end, t));
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// What a mode's screen does once it is up: shows the card that was just unlocked and lets it open, or else the present one. It is
    /// started without a tap when another screen has sent the player here for it.
    /// </summary>
    public IEnumerator<Wait> Present(int present, int justUnlocked = -1, bool mustStart = false)
    {
        yield return Wait.For(SlideTo(justUnlocked >= 0 ? justUnlocked : present));
        if (Get<IStripCard>(justUnlocked)?.animUnlock is { } opening)
        {
            opening.Play();
            yield return Wait.Seconds(opening.LengthOf(opening.Default));
        }
        if (mustStart && Get<IStripCard>(present) is { } card && GUI_2D.Instance is { } screens) screens.Run(card.OnStart());
    }
}
