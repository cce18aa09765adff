using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// What the player's hands were busy with when a screen came up: what he presses may still be meant for what was there before.
public sealed partial class GUI_2D
{
    /// <summary>In seconds: a press repeats the last one if it comes sooner. Results are hurried with slower taps of Enter.</summary>
    private const float RepeatTime = 0.85f, ResultsRepeatTime = 1.25f;

    /// <summary>So many screens passed without a pause: the player knows the way that he goes, and needn't be warned at its end.</summary>
    private const int KnownWay = 3, LongestWay = 100;

    /// <summary>In pixels of a window with 750 lines: the pointer hasn't been moved to another button.</summary>
    private const float SamePlace = 24;

    // Static, because the way from the results to the next run leads through other scenes.
    private static float sincePress, sinceEnter;
    private static Vector2 lastPlace;
    private static bool isHurrying;

    private GUI_Base? lastFront;
    private Calm calm;

    /// <summary>The screen of the last press, and whether it could have answered.</summary>
    private (GUI_Base? Screen, bool Answered) pressedOn;

    private int passedScreens;

    /// <summary>The key that was pressed last; None if the pointer was pressed since.</summary>
    internal static Key LastKey { get; private set; }

    /// <summary>Whether the press of this frame is the same as the last one, follows it closely, and doesn't go on a known way.</summary>
    internal static bool IsRepeating { get; private set; }

    /// <summary>Whether a press may be a repeated one now.</summary>
    internal static bool MayRepeat => sincePress < RepeatTime;

    /// <summary>
    /// Whether the player still taps Enter as he did to hurry through the results of a run. That must not start the next one.
    /// </summary>
    internal static bool IsHurrying => isHurrying && sinceEnter < ResultsRepeatTime && !IsShowingResults;

    private static bool IsShowingResults => GameLogic.Instance is { onEnded: true };

    /// <summary>
    /// Whether the player can have seen the screen, which is in front apart from the spotlight. What belongs to no screen is always
    /// settled.
    /// </summary>
    internal bool IsSettled(GUI_Base? screen, bool isRepeated) =>
        screen == null || calm.Allows(isRepeated) && screen == lastFront && screen == GetActualGUIButNotTutorial();

    /// <summary>Called when the player has used something on the front screen that spends or ends something.</summary>
    internal void Confirm() => calm.Skip();

    /// <summary>Called before the frame's taps are read.</summary>
    private void WatchHands()
    {
        (sincePress, sinceEnter, IsRepeating) = (sincePress + Clock.RealDelta, sinceEnter + Clock.RealDelta, false);
        if (Input.AnythingWentDown)
        {
            NoteWay();
            NotePress();
        }
        var front = GetActualGUIButNotTutorial();
        if (Input.WentDown(Key.Enter))
        {
            // Only the way to the next run: rewards and news after the results are tapped away, however long they were there.
            bool isNoticed = front is { NextRun: not null } && calm.Allows(isRepeated: true);
            isHurrying = IsShowingResults && front is not { inputEnabled: true } ||
                isHurrying && sinceEnter < (isNoticed ? RepeatTime : ResultsRepeatTime);
            sinceEnter = 0;
        }
        bool isComingUp = front is not { inputEnabled: true } && !calm.Allows(isRepeated: true);
        if (front != lastFront || isComingUp || GUI_CrossFader.IsSwapping) calm.Begin();
        else calm.Step();
        lastFront = front;
    }

    /// <summary>
    /// Counts the menus that the player has hurried through. A press that did nothing though it could have ends his way, and a run is none.
    /// </summary>
    private void NoteWay()
    {
        var front = GetActualGUIButNotTutorial();
        if (IsInRunScene || !MayRepeat) passedScreens = 0;
        else if (front != pressedOn.Screen) passedScreens++;
        else if (pressedOn.Answered) passedScreens = Math.Min(passedScreens, 0);
        // Who taps on from what came up by itself goes no way that he has chosen.
        if (front is GUI_DailyBonus or GUI_GetReward_2D or GUI_Unlock_New_Content) passedScreens = -LongestWay;
        pressedOn = (front, calm.Allows(isRepeated: false));
    }

    private void NotePress()
    {
        var key = Input.ButtonWentDown(0) || Input.ButtonWentDown(1) ? Key.None : Input.LastKey;
        bool isSamePlace = key != Key.None || Vector2.Distance(Input.Pointer, lastPlace) < SamePlace * Screen.Height / 750f;
        IsRepeating = key == LastKey && isSamePlace && MayRepeat && passedScreens < KnownWay;
        (sincePress, lastPlace, LastKey) = (0, Input.Pointer, key);
    }

    /// <summary>Tells developers why a tap did nothing.</summary>
    internal static void NoteDropped(Node? target, string why)
    {
        if (DEBUG_Game.DeveloperSwitch && target != null)
            Log.Info($"No tap on {target.GetAbove<GUI_Base>()?.Node.Name}/{target.Name}: {why}");
    }
}
