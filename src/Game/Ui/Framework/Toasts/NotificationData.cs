namespace Sorvik.Game;

/// <summary>A toast that waits to be shown. The id is that of the timer that it tells of, else 0.</summary>
public sealed record NotificationData(GUI_Notification.eType type, string name, string desc = "", int id = 0);
