using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Desktop notifications: a minimised window asks for attention when one is due. They end with the program.
/// </summary>
public sealed class WindowReminders : Component, ILocalNotifications, IStep
{
    private const string Service = "core";

    private readonly List<(int Id, DateTime Due, string ExtraData)> pending = [];
    private int lastId;

    /// <summary>The extra data of the last notification that was due while the player was away.</summary>
    private string? fired;

    public event Action<string>? Opened;

    public int Schedule(long seconds, string title, string text, string ticker, string extraData, int requestCode)
    {
        ServiceLog.Write(Service, extraData, new() { ["seconds"] = seconds, ["text"] = text });
        pending.Add((++lastId, Clock.Now.AddSeconds(seconds), extraData));
        return lastId;
    }

    public void Cancel(int id) => pending.RemoveAll(reminder => reminder.Id == id);

    public void CheckOpened()
    {
        if (fired != null) Opened?.Invoke(fired);
        fired = null;
    }

    public void Step()
    {
        for (int i = pending.Count - 1; i >= 0; i--)
        {
            if (pending[i].Due > Clock.Now) continue;
            fired = pending[i].ExtraData;
            pending.RemoveAt(i);
            Window.Current?.AskForAttention();
        }
    }
}
