namespace Sorvik.Game;

public class GUI_TimerInProgress : GUI_Base
{
    public TimerSaveData? GetTimerSaverData() => null;
}
