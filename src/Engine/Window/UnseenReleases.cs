namespace Sorvik.Engine;

/// <summary>
/// X11 reports no release outside the window if the focus was lost, or the pointer freed, since the press. SDL then believes that the button
/// is still held, and drops the next press. So the window compares SDL's belief with the buttons that are really down. Buttons are bits.
/// </summary>
internal sealed class UnseenReleases
{
    private const uint All = ~0u;

    private uint unseen, lastDown = All;

    /// <summary>Called in every frame, after its events. Returns what was released unseen, and what was then pressed again.</summary>
    /// <param name="believed">The buttons that SDL believes to be held.</param>
    /// <param name="down">Those that are.</param>
    /// <param name="isOurs">Whether a press would be meant for the window.</param>
    public (uint Released, uint Pressed) Compare(uint believed, uint down, bool isOurs)
    {
        // For two frames, because the event of a release may still be on its way.
        uint released = believed & ~down & ~lastDown & ~unseen, pressed = isOurs ? unseen & believed & down & ~lastDown : 0;
        unseen = (unseen | released) & believed & ~pressed;
        lastDown = believed == 0 ? All : down;
        return (released, pressed);
    }

    /// <summary>Called when SDL reports a release. True if the press before it was dropped, and no comparison has found it.</summary>
    public bool HidPress(uint button)
    {
        bool hidPress = (unseen & button) != 0;
        unseen &= ~button;
        return hidPress;
    }
}
