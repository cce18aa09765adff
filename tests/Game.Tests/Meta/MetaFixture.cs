using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>A started game with an empty profile, at noon of a day that the test may change.</summary>
public abstract class MetaFixture : IDisposable
{
    protected static readonly DateTime Noon = new(2030, 5, 14, 12, 0, 0);

    protected MetaFixture()
    {
        FreshState.Reset();
        Clock.SetDate(Noon);
        Boot.Start();
    }

    public virtual void Dispose()
    {
        Settings.Close();
        Clock.Reset();
    }
}
