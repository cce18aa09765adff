/*
 * Lets the player stay or quit, after Layout has placed two messages on the same spot and Show has
 * activated one of them. Staying runs OnCancel, which only closes the popup. Quitting runs OnOk, a
 * strict sequence: close, store the play time and the save data, give the upload a moment, then
 * end the application.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Asks whether the player really wants to quit, and points out when no expedition is under way.</summary>
public sealed class GUI_QuitPopup : GUI_Base
{
    /// <summary>
    /// In seconds of real time. It caps the wait in OnOk, so a request that never finishes cannot
    /// keep the game open.
    /// </summary>
    private const float LongestUpload = 2;

    private static readonly Still leftBehind = new(Road.eID.urban2, StillView.CloseUp, 2) { Light = StillLight.Dusk, Zombies = 14 };

    public Button btn_ok = null!, btn_cancel = null!;
    public Node goNoAttention = null!, goHasAttention = null!;

    /// <summary>The coroutine ends when the popup is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_QuitPopup>();

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 740, 420, "QUIT_title", PlateColor.Red);
        var buttons = panel.CutBottom(76).Columns(2);
        buttons[0].Button(out btn_cancel, "QUIT_stay", PlateColor.Steel, Key.Escape);
        buttons[1].Button(out btn_ok, "QUIT_quit", PlateColor.Red, Key.Enter);
        var plain = panel.AsNode(out goNoAttention);
        plain.CutLeft(280, 20).Well(3, 3).Still(leftBehind);
        plain.Text("QUIT_text", TextRole.Message, TextAlign.Left);
        var reminder = panel.AsNode(out goHasAttention);
        reminder.CutLeft(190, 20).Icon(VQSpriteData.eVQSprite.icon_Scavenge_badge);
        reminder.Text("QUIT_scavenge", TextRole.Message, TextAlign.Left);
    }

    protected override void Wire()
    {
        OnCloseAction = OnCancel;
        btn_ok.Commits(OnOk);
        btn_cancel.Tapped(OnCancel);
        btn_ok.Sound = btn_cancel.Sound = null;
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        // True when an explore mode is unlocked, the level it requires is completed and no explore
        // timer is stored. Without an unlocked mode the pattern fails, and the plain message
        // appears.
        bool couldScavenge = MissionSystem.GetFirstUnlockedGameMode(GameMode.eLevelMode.explore) is { } first &&
            User.IsLevelCompleted(first.RequiredTier, first.RequiredLevel) && User.GetTimerSaveData(eTimerType.explore) == null;
        goHasAttention.SetActive(couldScavenge);
        goNoAttention.SetActive(!couldScavenge);
        return base.Show([]);
    }

    public IEnumerator<Wait> OnCancel() => Close();

    public IEnumerator<Wait> OnOk()
    {
        if (!inputEnabled) yield break;
        yield return Await(Close());
        // Taken after the popup has closed, so it applies to the screen that is current by then.
        // It lasts until the coroutine ends, which covers the wait for the upload.
        using var hold = Screens.GetActualGUI()?.HoldInput();
        User.SERVER_UpdateUserSaveData(holdMyData: true);
        CGame.CountPlayTime();
        User.SaveData();
        // Quitting at once would cut the upload off.
        double until = Clock.RealTime + LongestUpload;
        while (ServerCommunication.Instance.LatestRequest is { IsRunning: true } && Clock.RealTime < until) yield return Wait.Frame;
        Application.Quit();
    }
}
