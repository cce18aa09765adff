/*
 * Takes notifications about timers, quests and VIP points and drops them, so ShowNotifications has
 * nothing to show.
 */
namespace Sorvik.Game;

public class GUI_Notification : GUI_Base
{
    public enum eType { quest_completed = 5 }

    public void AddNotification(TimerSaveData tsd) { }
    public void AddNotification(Quest quest) { }
    public void AddNotificationVIP(int vipPoints) { }
    public void RemoveNotification(eType type) { }
    public void ShowNotifications() { }
}
