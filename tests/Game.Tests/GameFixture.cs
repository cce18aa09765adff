using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>A new player in a game that has just started, and the errors logged since.</summary>
public abstract class GameFixture : IDisposable
{
    protected readonly List<string> Errors = [];

    protected GameFixture()
    {
        Settings.Close();
        Input.Reset();
        // The same chances in each run of the tests, whichever of them run.
        Rng.Game.Seed(1);
        Rng.Effects.Seed(1);
        GameDatas.SetDefaultTexts(type => BalanceTexts.Read(type.ToString()));
        Localization.OpenTexts = Languages.Read;
        Localization.OpenFont = Languages.Font;
        PlatformData.Read(PlatformSettings.Read());
        PatternBook.Register();
        Boot.Start();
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
