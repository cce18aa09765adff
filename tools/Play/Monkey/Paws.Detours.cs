using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

// Ways that a player takes who has not made up his mind: shortly before a run or after it he looks at something else first.
internal sealed partial class Paws
{
    private const int MostSteps = 14;

    private static readonly string[] waysOn = ["btnClose", "btn_close", "btn_back", "btn_continue", "btn_restart"];

    /// <summary>The screens between which a run lies.</summary>
    private static bool IsAtDoor => GUI_2D.Instance?.GetActualGUI() is { CanRunAction: true } front &&
        (front is GUI_CarSelect_Popup or GUI_WeaponSelect_Popup or GUI_StartGame_Story or GUI_StartGame_Challenge or GUI_StartGame_Turret
            or GUI_Endurance_Info || front.GetType().Name.StartsWith("GUI_Results"));

    private static bool IsHome => GUI_2D.Instance?.GetActualGUI() is GUI_MainMenu;

    /// <summary>Leaves by the top bar, does something there, comes back by one of three ways, and goes on to the run.</summary>
    private IEnumerable<int> Detour()
    {
        note("makes a detour");
        var frames = TapButton(static box => box.Node.GetAbove<GUI_Base>() == null).Concat(Rest(chance.Range(30, 4 * Second)));
        foreach (int frame in frames) yield return frame;
        for (int i = chance.Range(0, 7); i > 0; i--)
            foreach (int frame in TapButton(staysOnScreen: true).Concat(Rest(chance.Range(10, Second)))) yield return frame;

        // The rest are left to what the mood makes of them.
        int escapes = chance.Range(0, 5);
        for (int i = 0; i < escapes && !IsAtDoor && !IsHome; i++)
            foreach (int frame in Press(Key.Escape, 1).Concat(Rest(chance.Range(20, 2 * Second)))) yield return frame;
        mood = Mood.Onward;
    }

    /// <summary>Outside a run the back key leads to the hub. A few screens ignore it, and have a button that leads on.</summary>
    private IEnumerable<int> GoHome()
    {
        string from = Watchman.Place;
        note("goes home by the back key");
        for (int i = 0; i < MostSteps; i++)
        {
            if (!IsFree || IsHome) yield break;
            bool ignoresKey = GUI_2D.Instance?.GetActualGUI() is { OnCloseAction: null };
            var step = ignoresKey ? TapButton(static box => waysOn.Contains(box.Node.Name)) : Press(Key.Escape, 1);
            foreach (int frame in step.Concat(Rest(2 * Second))) yield return frame;
        }
        if (IsFree && !IsHome) fault($"the back key does not lead to the hub from {from}");
    }

    /// <summary>No run, lesson, video, lost connection or first question holds the player: those may ignore the back key.</summary>
    private bool IsFree => !isRunGoingOn() && User.ActualTutorialId == MenuTutorial.eID.none && GUI_2D.Instance is { } screens &&
        !screens.guis.Exists(static screen =>
            screen is GUI_Sponsor or GUI_ServerConnection or GUI_AvatarSelection or GUI_AgeVerification or GUI_Loading);
}
