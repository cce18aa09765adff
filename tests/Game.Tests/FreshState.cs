using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Workshop;

namespace Sorvik.Game.Tests;

/// <summary>The one reset of all static state, which every fixture calls first: a new player in a game that has just started.</summary>
internal static class FreshState
{
    public static void Reset()
    {
        World.Reset();
        Clock.Reset();
        Scenes.Reset();
        Input.Reset();
        Settings.Close();
        Screen.Resize(1280, 720);
        StaticState.Restore();

        // The same chances in each run of the tests, whichever of them run.
        Rng.Game.Seed(1);
        Rng.Effects.Seed(1);
        GameDatas.SetDefaultTexts(type => BalanceTexts.Read(type.ToString()));
        Localization.OpenTexts = Languages.Read;
        Localization.OpenFont = Languages.Font;
        Localization.DeviceLanguage = () => "en";
        PlatformData.Read(PlatformSettings.Read());
        PatternBook.Register();
        Boot.Start();
        StaticState.Remember();
    }
}
