namespace Sorvik.Game;

/// <summary>A queued toast. The id is that of the timer that it is about, otherwise 0.</summary>
/// <param name="StillHolds">Asked before it is shown: what it tells may be over by then. Null for what stays true.</param>
public sealed record NotificationData(
    GUI_Notification.eType type, string name, string desc = "", int id = 0, Func<bool>? StillHolds = null);
