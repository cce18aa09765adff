using System.Text.Json.Nodes;
using Sorvik.Engine;
using Sorvik.Server;

namespace Sorvik.Game.Tests;

/// <summary>The whole client without screens, logged in to a local server with the game's own tables. Every mode is open.</summary>
public abstract class RivalsFixture : GameFixture
{
    protected static readonly DateTime Monday = new(2030, 5, 13, 12, 0, 0);

    protected readonly GameServer Server;

    protected RivalsFixture()
    {
        Clock.SetDate(Monday);
        Server = new GameServer("", PlatformData.ServerTag, ServerBalances.BuiltIn(forServer: true), () => Clock.Now);
        ServerLink.LocalServer = Server.Answer;
        Restart();
        User.ActualMissionLevel[eTier.tier1] = 30;
    }

    public override void Dispose()
    {
        ServerLink.LocalServer = null;
        World.Current.Clear();
        base.Dispose();
    }

    /// <summary>Quits, which drops every reply that is on its way, and starts again.</summary>
    protected static void Restart()
    {
        User.SaveData();
        World.Current.Clear();
        Boot.Start();
        new Node("root").Add<CGame>()._started = true;
        ServerCommunication.Instance.Login();
        Frames();
    }

    /// <summary>Runs enough frames for a reply, and for the requests that its handler sends.</summary>
    protected static void Frames(int count = 4)
    {
        for (int i = 0; i < count; i++) GameLoop.Frame(0);
    }

    /// <summary>Sends a request straight to the server, bypassing the client.</summary>
    protected JsonNode Peek(eCommand command, params (string Name, int Value)[] more)
    {
        var fields = more.ToDictionary(field => field.Name, field => field.Value.ToString());
        (fields["cmd"], fields["userID"]) = (((int)command).ToString(), User.ID.ToString());
        ServerCommunication.AddTag(fields);
        string form = string.Join('&', fields.Select(field => $"{field.Key}={Uri.EscapeDataString(field.Value)}"));
        return JsonNode.Parse(Util.DecompressBytes(Server.Answer(System.Text.Encoding.ASCII.GetBytes(form))))!["data"]!;
    }

    /// <summary>The tournament for the first chapter's cars that runs now.</summary>
    protected static PVPTournamentData Running =>
        PvPManager.tournaments!.Single(tournament => tournament.IsStarted() && !tournament.IsEnded() && tournament.Tiers[0] == eTier.tier1);

    protected static int Gold => User.Params[eItemID.gold];

    protected List<PvPPlayer> Opponents(GMPvP duel) => PvPManager.ReadOpponents(
        Peek(eCommand.GAME_PVP_LoadOpponents, ("leaderboardID", duel.tournamentData.ID),
            ("missionID", (int)duel.mission!.type)).AsObject())!;

    /// <summary>Ends a league run with this figure.</summary>
    protected static void Drive(GMEndurance stage, float figure)
    {
        stage.OnStart();
        stage.missionParams[0] = figure;
        stage.OnEndGame();
    }
}
