using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>What the screens of leagues and arena show, made up without a server: long names, large numbers, every kind of panel.</summary>
public static class RivalScreens
{
    private const string LongName = "<b>Blackwater Bea the Third";

    /// <summary>Loads an ended, two running and a coming tournament, and prepares a duel of a running one that has just been won.</summary>
    public static GMPvP Duel()
    {
        int[] weeks = [-1, 0, 0, 1];
        var ids = Enumerable.Range(1, weeks.Length).ToList();
        string Day(int id, int later) => Clock.Now.AddDays(7 * weeks[id - 1] + later).ToString("yyyy-MM-dd");
        PvPManager.balanceString = string.Join('|',
            string.Join(';', ids.Select(id =>
                $"{id}#KING OF THE PIT#Every duel.\\nOne crown.#2#3#4#1#1#1#1#1#1#1#1#1#1#0#2250#100#1#{Day(id, -3)}#{Day(id, 4)}")),
            string.Join(';',
                ids.SelectMany(id => Enumerable.Range(0, 15).Select(i => $"{id}#{i / 3 + 1}#{i % 3 + 1}#{i * 1000}#100#1#3#0#0#12000"))),
            string.Join(';', ids.SelectMany(id => Enumerable.Range(1, 10).Select(place => $"{id}#{place}#1#0#{1100 - 100 * place}"))));
        PvPManager.LoadPVPTournaments();
        foreach (var tournament in PvPManager.tournaments!)
        {
            var record = User.GetPVPSaveData(tournament.ID);
            (record.Score, record.IsPlayed, record.IsRewarded) = (13_120, true, true);
            (tournament.LastScore, tournament.LastPosition, tournament.UserCurrentPosition, tournament.PlayerCount) =
                (12_900, 1300, 1204, 12_400);
            tournament.SetTopPlayers([.. Enumerable.Range(0, 10).Select(i => new PvPPlayer(LongName, i, tournament.ID, 99_000 - i))]);
            tournament.lastTopPlayersTime = Clock.Now;
        }
        var duel = PvPManager.gameMode = new GMPvP(PvPManager.tournaments[1], 1);
        PvPManager.selectedOpponent = Opponents(duel)[2];
        return duel;
    }

    internal static List<PvPPlayer> Opponents(GMPvP duel) =>
    [
        .. new[] { eVehicle.hotrod, eVehicle.ferrari, eVehicle.pickup }.Select((car, i) => new PvPPlayer(
            i == 2 ? LongName : "Rook", i + 3, i + 2, 3, duel.tournamentData.ID, 13_000, 128_400, 100, -50, car, ePartType.weapon_minigun,
                [])),
    ];

    public static object?[] List()
    {
        Duel();
        GUI_NewMenuTutorial.Save(GUI_NewMenuTutorial.eType.PvP);
        WhenOpen<GUI_PVP>(screen => screen.InitLevels());
        return [];
    }

    public static object?[] Arena()
    {
        var duel = Duel();
        WhenOpen<GUI_PVP_ArenaInfo>(screen => GUI_2D.Instance!.Run(screen.SetOpponents(Opponents(duel))));
        return [duel];
    }

    /// <summary>Supplies made-up data instead of the server's reply once the screen is open.</summary>
    internal static void WhenOpen<T>(Action<T> answer) where T : GUI_Base
    {
        var screens = GUI_2D.Instance!;
        screens.Run(Answer());

        IEnumerator<Wait> Answer()
        {
            yield return Wait.Seconds(0.5f);
            if (screens.Get<T>() is { } screen) answer(screen);
        }
    }

    /// <summary>A stage of the leagues with a full group, in which the player is sixth.</summary>
    public static GMEndurance League()
    {
        var stage = (GMEndurance)MissionSystem.GetLevel(eTier.gm_endurance, 20001)!;
        GUI_NewMenuTutorial.Save(GUI_NewMenuTutorial.eType.tournament);
        User.ID = 1;
        User.ActualMissionLevel[eTier.tier1] = 30;
        var rows = Enumerable.Range(0, RankingSlot.GroupSize)
            .Select(i => $$"""{"i":{{(i == 5 ? 1 : -1)}},"s":{{99_000 - i}},"n":"{{LongName}}","a":{{i % 12}}}""");
        EnduranceManager.Instance.TakeGroup(stage.levelID,
            JsonFields.Parse($$"""{"lg":3,"sc":[{{string.Join(',', rows)}}]}""")!.AsObject());
        EnduranceManager.Instance.SetLastLoadedGroupTime(stage.levelID, Clock.Now);
        return stage;
    }
}
