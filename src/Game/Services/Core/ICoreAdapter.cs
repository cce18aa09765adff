/*
 * Gives each platform service a default that does nothing or returns null or an empty string, so
 * an adapter overrides just what its platform supports.
 */
namespace Sorvik.Game;

/// <summary>One platform's side of the <see cref="CoreManager"/>. The constructor calls <see cref="Init"/>.</summary>
public abstract class ICoreAdapter
{
    /// <summary>
    /// An override of Init runs before the body of the derived class's constructor, so it can rely
    /// only on field initialisers and primary constructor parameters.
    /// </summary>
    protected ICoreAdapter() => Init();

    public virtual void Init() { }
    public virtual void ReviewNow() { }

    public virtual void AskForReview(
        int launchesUntilPromt, float hoursUntilFirstPromt, float hoursBetweenPrompts, string title, string IngameMessage)
    { }

    public virtual void LoadCloudData() { }
    public virtual void SaveCloudData(string data) { }
    public virtual string? GetCloudData() => null;
    public virtual string GetStoreLink() => "";
    public virtual void RegisterPushnotification() { }

    public virtual void SendLocalNotification(
        float seconds, string message, string extraData, CoreManager.eLocalNotificationRepeatInterval repeat)
    { }

    public virtual void ClearLocalNotifications() { }
}
