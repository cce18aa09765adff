namespace Sorvik.Game;

/// <summary>A queued toast. The id is that of the timer that it is about, otherwise 0.</summary>
public sealed record NotificationData(GUI_Notification.eType type, string name, string desc = "", int id = 0);
