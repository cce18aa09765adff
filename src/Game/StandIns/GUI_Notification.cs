namespace Sorvik.Game;

public class GUI_Notification : GUI_Base
{
    public void AddNotification(TimerSaveData tsd) { }
    public void ShowNotifications() { }
}
