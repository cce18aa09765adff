/*
 * Reports no timer: its save data is null and SetFree does nothing.
 */
namespace Sorvik.Game;

public class GUI_TimerInProgress : GUI_Base
{
    public TimerSaveData? GetTimerSaverData() => null;

    public Button? btn_free;

    public void SetFree() { }
}
