using Sorvik.Engine;
using Sorvik.Server;

namespace Sorvik.Game.Tests;

/// <summary>A scene whose root carries the replies, and a game server with a folder of its own.</summary>
public abstract class OnlineFixture : IDisposable
{
    protected static readonly DateTime Noon = new(2030, 5, 14, 12, 0, 0);

    protected readonly string Folder = Directory.CreateTempSubdirectory("roadrot").FullName;
    protected readonly List<string> Warnings = [];

    protected OnlineFixture()
    {
        FreshState.Reset();
        Clock.SetDate(Noon);
        Settings.Close();
        PlatformData.Read(Content.PlatformSettings.Read());
        Boot.Start();
        Log.Written += Note;
        new Node("root").Add<CGame>();
    }

    public virtual void Dispose()
    {
        Log.Written -= Note;
        ServerLink.LocalServer = null;
        Settings.Close();
        Directory.Delete(Folder, recursive: true);
    }

    protected GameServer NewServer(params (string Key, string Text)[] tables)
    {
        var server = new GameServer(Path.Combine(Folder, "accounts.json"), PlatformData.ServerTag,
            tables.ToDictionary(t => t.Key, t => t.Text), () => Clock.Now);
        ServerLink.LocalServer = server.Answer;
        return server;
    }

    /// <summary>Posts a command and runs frames until its reply has come; null when no success callback runs.</summary>
    protected ResponseMsg? Ask(params (string Name, string Value)[] fields)
    {
        ResponseMsg? reply = null;
        foreach (var (name, value) in fields) ServerCommunication.Instance.AddParams(name, value);
        ServerCommunication.Instance.StartGameRequest(message => reply = message, null);
        var request = ServerCommunication.Instance.LatestRequest;
        for (int i = 0; i < 4000 && request is { IsRunning: true }; i++)
        {
            GameLoop.Frame(0.01f);
            // A socket needs real time; the server in this process answers after one frame.
            if (request.IsRunning) Thread.Sleep(5);
        }
        return reply;
    }

    private void Note(string level, string text)
    {
        if (!text.StartsWith("WWW") && level != "info") Warnings.Add(text);
    }
}
