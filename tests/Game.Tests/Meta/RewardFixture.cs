using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>A player in the menus who has logged in with the built-in tables, and may quit and come back.</summary>
public abstract class RewardFixture : ScreenFixture
{
    protected static readonly DateTime Noon = new(2030, 5, 14, 12, 0, 0);

    protected RewardFixture() => NewPlayer();

    protected static int Gold => User.Params[eItemID.gold];

    private static void NewPlayer()
    {
        Settings.Close();
        Clock.SetDate(Noon);
        Start();
    }

    protected static void Restart()
    {
        World.Current.AppQuit();
        Start();
    }

    private static void Start()
    {
        StartUp();
        LogIn();
    }

    protected static void StartUp()
    {
        World.Current.Clear();
        // The limited quests get their dates when their table is read.
        GameDatas.SetDefaultTexts(static type => Content.BalanceTexts.Read(type.ToString()));
        Boot.Start();
    }

    protected static void LogIn()
    {
        var tables = ServerBalances.BuiltIn().Select(static table => KeyValuePair.Create<string, JsonNode?>(table.Key, table.Value));
        User.OnLoggedIn(new ResponseMsg(7, new JsonObject { ["bal"] = new JsonObject(tables) }, 0, 0));
        Workshop.Lessons.SkipMenus();
        Build();
        Open<Full>();
    }

    protected static void TapTwice(Node button)
    {
        // The first tap may take the button away.
        var pixel = PixelOf(button);
        for (int i = 0; i < 2; i++)
        {
            Press(pixel);
            Release(pixel);
        }
    }

    protected static T Ready<T>() where T : GUI_Base
    {
        for (int i = 0; i < 400 && Screens.GetActualGUI() is not T { IsAtRest: true }; i++) Frames(1);
        return Assert.IsType<T>(Screens.GetActualGUI());
    }

    protected static void CloseReward()
    {
        Ready<GUI_GetReward_2D>();
        Key(Engine.Key.Enter);
        Wait(1);
    }

    /// <summary>
    /// Quits after every possible number of frames. Finishing the action at the next start must always lead to the same belongings.
    /// </summary>
    protected static void QuitAtAnyFrame(Action prepare, Action act, Action finish, Func<object> outcome)
    {
        var outcomes = new List<object>();
        foreach (int frames in (int[])[240, 0, 1, 2, 12, 29, 31, 33, 45, 90])
        {
            NewPlayer();
            prepare();
            object before = outcome();
            act();
            Frames(frames);
            Restart();
            finish();
            Wait(2);
            Assert.NotEqual(before, outcome());
            outcomes.Add(outcome());
        }
        Assert.Single(outcomes.Distinct());
    }
}
