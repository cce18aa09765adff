using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>A new player in the garage, at noon, whose login has just been answered.</summary>
public abstract class ProfileFixture : GameFixture
{
    protected static readonly DateTime Noon = new(2030, 5, 14, 12, 0, 0);

    protected readonly List<string> Lines = [];

    /// <summary>Timers end only while some menu is open.</summary>
    private sealed class Menu : GUI_Base
    {
        protected override void Layout(Area screen)
        {
            FullScreen(screen);
            instantShow = true;
        }
    }

    protected ProfileFixture()
    {
        Clock.SetDate(Noon);
        Log.Written += Note;
        Restart();
    }

    public override void Dispose()
    {
        World.Current.Clear();
        Log.Written -= Note;
        base.Dispose();
    }

    private void Note(string level, string text) => Lines.Add(text);

    /// <summary>Runs one frame, so that a requested save is written, and restarts the game.</summary>
    protected void Restart(string? login = "{}")
    {
        GameLoop.Frame(0);
        World.Current.Clear();
        Boot.Start();
        new Node("root").Add<CGame>()._started = true;
        new Node("screens").Add<GUI_2D>().Show<Menu>();
        if (login != null) LogIn(login);
    }

    protected static void LogIn(string data) => User.OnLoggedIn(new ResponseMsg(7, JsonNode.Parse(data), 0, 0));

    /// <summary>Starts the program with this document as the stored profile.</summary>
    protected void Store(string document, string? login = "{}")
    {
        GameLoop.Frame(0);
        User.SaveDataByStr(document);
        Restart(login);
    }

    protected static JsonObject Stored => User.ToHashTable(Settings.GetText("PlayerData"))!;

    /// <summary>Makes a quest for each of these events, so that <see cref="Counted"/> can tell what was reported.</summary>
    protected static void Count(params Mission.eType[] events)
    {
        GameDatas.questBalanceString = string.Join(';', events.Select((type, i) => $"{i + 1}#1#0#{(int)type}#1000000#0#1#0#0#0#1"));
        Assert.True(QuestSystem.LoadQuests());
        foreach (var quest in QuestSystem.GetAllQuests()) quest.Reset();
    }

    protected static float Counted(Mission.eType type) => QuestSystem.GetAllQuests().Find(quest => quest.MissionType == type)!.CurrentValue;

    protected static DReward Bag(params (eItemID Kind, int Special, int Amount)[] items) =>
        new(items.Select(item => KeyValuePair.Create(new DItem(item.Kind, item.Special), item.Amount)));
}
