namespace Sorvik.Game;

/// <summary>The notifications that <see cref="CoreAdapterGP"/> needs to remind a player of the game.</summary>
public interface ILocalNotifications
{
    /// <summary>Carries the extra data of the notification that brought the player back.</summary>
    event Action<string> Opened;

    /// <summary>Returns the id for <see cref="Cancel"/>.</summary>
    int Schedule(long seconds, string title, string text, string ticker, string extraData, int requestCode);

    /// <summary>An unknown id is ignored.</summary>
    void Cancel(int id);

    /// <summary>Raises <see cref="Opened"/> if a notification has brought the player back.</summary>
    void CheckOpened();
}
