using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>A new player in a game that has just started, and the errors logged since.</summary>
public abstract class GameFixture : IDisposable
{
    protected readonly List<string> Errors = [];

    protected GameFixture()
    {
        FreshState.Reset();
        Log.Written += Collect;
    }

    public virtual void Dispose()
    {
        Log.Written -= Collect;
        Boot.Start();
        GC.SuppressFinalize(this);
    }

    private void Collect(string level, string text)
    {
        if (level == "error") Errors.Add(text);
    }
}
