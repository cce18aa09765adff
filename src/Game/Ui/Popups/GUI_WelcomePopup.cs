/*
 * Shows a picture, a text and a single button, then leads on to the map. The button and the close
 * action both run OnOk, so the player arrives at the full map and its tutorials either way.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Greets a new player on the hub: the first step of the welcome tutorial.</summary>
public sealed class GUI_WelcomePopup : GUI_Base
{
    private static readonly Still picture = new(Road.eID.desert1, StillView.Chase, 4)
    {
        Car = eVehicle.musclecar,
        Parts = 0,
        Zombies = 34,
        Props = "charred! van",
    };

    public Button btn_ok = null!;

    /// <summary>The coroutine ends when the popup is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_WelcomePopup>();

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 760, 620, "WELCOME_title", PlateColor.Red);
        showFrom = Side.Bottom;
        panel.CutBottom(76, 10).Middle(320, 76).Button(out btn_ok, "WELCOME_ok", PlateColor.Yellow, Key.Enter);
        panel.CutBottom(84, 10).Text("WELCOME_text", TextRole.Message);
        panel.Well(3, 3).Still(picture);
    }

    protected override void Wire()
    {
        OnCloseAction = OnOk;
        btn_ok.Tapped(OnOk);
        // OnOk plays the click itself, because it also serves the close action; a sound on the
        // button would be heard on top of it.
        btn_ok.Sound = null;
    }

    public IEnumerator<Wait> OnOk()
    {
        if (!inputEnabled) yield break;
        Click();
        yield return Await(Close());
        Screens.ShowMap(fullMap: true);
        MenuTutorial.CheckMapShowedTutorials();
    }
}
