using Sorvik.Engine;

namespace Sorvik.Game;

// What the player's hands were busy with when a screen came up: what he presses may still be meant for what was there before.
public sealed partial class GUI_2D
{
    /// <summary>In seconds. Enter presses that follow each other faster are one series.</summary>
    private const float SeriesPause = 1.25f;

    /// <summary>Static, because the way from the results to the next run leads through other scenes.</summary>
    private static float sinceEnter;

    private static bool isHurrying;

    private GUI_Base? lastFront;

    /// <summary>How long the front screen has taken taps without anything being pressed, in seconds, at most what it needs.</summary>
    private float quiet;

    /// <summary>Whether the last press was a key, not the pointer.</summary>
    internal static bool UsesKeys { get; private set; }

    /// <summary>
    /// Whether the player still taps Enter as he did to hurry through the results of a run. That must not start the next one.
    /// </summary>
    internal static bool IsHurrying => isHurrying && sinceEnter < SeriesPause && !IsShowingResults;

    private static bool IsShowingResults => GameLogic.Instance is { onEnded: true };

    /// <summary>
    /// Whether the player can have seen the screen: for a moment it has been in front, apart from the spotlight, and nothing was pressed.
    /// What belongs to no screen is always settled.
    /// </summary>
    internal bool IsSettled(GUI_Base? screen) =>
        screen == null || quiet >= SafetyCatch.Moment && screen == lastFront && screen == GetActualGUIButNotTutorial();

    /// <summary>Called before the frame's taps are read.</summary>
    private void WatchHands()
    {
        if (Input.AnythingWentDown) UsesKeys = !Input.ButtonWentDown(0) && !Input.ButtonWentDown(1);
        sinceEnter += Clock.RealDelta;
        if (Input.WentDown(Key.Enter))
        {
            isHurrying = IsShowingResults || isHurrying && sinceEnter < SeriesPause;
            sinceEnter = 0;
        }

        var front = GetActualGUIButNotTutorial();
        if (front != lastFront || GUI_CrossFader.IsSwapping) quiet = 0;
        else if (quiet < SafetyCatch.Moment)
            quiet = Input.AnythingWentDown || front is not { inputEnabled: true } ? 0 : quiet + Clock.RealDelta;
        lastFront = front;
    }

    /// <summary>Tells developers why a tap did nothing.</summary>
    internal static void NoteDropped(Node? target, string why)
    {
        if (DEBUG_Game.DeveloperSwitch && target != null)
            Log.Info($"No tap on {target.GetAbove<GUI_Base>()?.Node.Name}/{target.Name}: {why}");
    }
}
