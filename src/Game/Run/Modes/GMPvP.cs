using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A duel of a tournament: the player tries to beat the value that a rival has reached. The arena's screens make one for each
/// tournament and prepare it before the start; the catalogue holds none.
/// </summary>
public sealed class GMPvP : GameMode
{
    /// <summary>The duel ends here at the latest; in practice fuel runs out long before.</summary>
    private const float LastMetre = 300_000;

    public readonly PVPTournamentData tournamentData;

    /// <summary>The duel's objective.</summary>
    public Mission_PVP? mission;

    /// <summary>The stage whose patterns fill the road.</summary>
    public eTier PatternTier;
    public int PatternLevelID;

    /// <summary>The z position of the first road segment.</summary>
    public float startPoint;

    /// <param name="place">The tournament's index in the arena's list.</param>
    public GMPvP(PVPTournamentData tournamentData, int place) : base(eLevelMode.pvp, eTier.gm_pvp, 50000 + place)
    {
        this.tournamentData = tournamentData;
        AvailableCarTier = tournamentData.Tiers;
        Energy = tournamentData.Energy;
        SetRandomMission();
    }

    /// <summary>Whether the player has matched or beaten the rival. The report, the outro and the results all use this.</summary>
    public bool IsWon => mission?.current >= PvPManager.selectedOpponent?.MissionScore;

    /// <summary>The tournament ended during the duel, which then brings no points.</summary>
    public bool IsTooLate { get; private set; }

    /// <summary>Nothing asks this at present.</summary>
    public bool IsAvailable() => true;

    public void SetMission(Mission_PVP m) => mission = m;

    public void SetRandomMission()
    {
        if (tournamentData.Missions.Count > 0) mission = new Mission_PVP(Rng.Game.Pick(tournamentData.Missions));
    }

    /// <summary>Takes the placement patterns of that stage. The road is always a tunnel exit followed by the road of stage 1-2.</summary>
    public void SetPattern(eTier tier, int levelID)
    {
        (PatternTier, PatternLevelID) = (tier, levelID);
        var stretch = MissionSystem.MissionLevels[1].FixRoadList;
        FixRoadList = [Road.eID.tunnelToDesert, .. Enumerable.Repeat(stretch, 10).SelectMany(piece => piece)];
    }

    public override float GetCashMultiplier() => 0.2f;

    public override void OnStart()
    {
        base.OnStart();
        if (mission != null) (mission.current, mission.IsClosed) = (0, false);
        tournamentData.LastScore = User.GetPVPSaveData(tournamentData.ID).Score;
        tournamentData.LastPosition = tournamentData.UserCurrentPosition;
    }

    public override void OnDistanceTaken(float distance)
    {
        base.OnDistanceTaken(distance);
        if (GameLogic.Instance is { State: GameLogic.eState.inprogress } run && run.GetVehiclPosition().Z >= LastMetre)
            run.ChangeState(GameLogic.eState.pvpended);
    }

    public override void OnEndGame()
    {
        if (isEnded) return;
        base.OnEndGame();
        isEnded = true;
        mission?.IsClosed = true;
        if (mission == null || PvPManager.selectedOpponent is not { } rival) return;
        // A first duel is decided against the score that the HUD has shown, even if the tournament has ended meanwhile.
        if (tournamentData.IsFirstPlay && GameLogic.Instance?.hud is { } hud) rival.MissionScore = hud.GetOpponentFakeScore();
        IsTooLate = tournamentData.IsEnded();
        if (!IsTooLate) Report(mission, rival);
    }

    public static int SkullsFor(bool isWinner) => isWinner ? GameDatas.PVP_SKULL_REWARD_WINNER : GameDatas.PVP_SKULL_REWARD_LOSER;

    /// <summary>Pays the skulls and opens the crates when the run is settled. Returns what was in the crates, or null.</summary>
    public DReward? Pay(int crates)
    {
        AddSkull(eItemID.bounty_skull_1, SkullsFor(IsWon));
        if (IsWon) QuestSystem.OnEvent(Mission.eType.WinXPVP, 1, additive: true);
        if (IsWon && tournamentData.GetTournamentRange(tournamentData.LastScore) is { } range) PvPManager.TrackRank(eEvent.WinPVP, range);
        DReward? sum = null;
        for (int i = 0; i < crates; i++)
            if (GameDatas.GetRandomPVPMysteryBoxData()?.GetRandomReward(true) is { } drawn) sum = sum == null ? drawn : sum + drawn;
        User.AddReward(sum, true);
        return sum;
    }

    private void Report(Mission_PVP duel, PvPPlayer rival)
    {
        float help = IsWon ? GameDatas.PVP_WINNER_CHEAT : GameDatas.PVP_LOSER_CHEAT;
        User.GetPVPSaveData(tournamentData.ID).AddWinningHelper(help / 100f);

        // The cached top list and position are stale now.
        tournamentData.ResetTopPlayersTime();
        PvPManager.ResetLastPositionTime();

        float scatter = Rng.Game.Range(-GameDatas.PVP_SCORE_SCATTER, GameDatas.PVP_SCORE_SCATTER) / 100;
        int points = (int)((IsWon ? rival.WinScore : rival.LoseScore) * (1 + scatter));
        var weapon = WeaponDatas.GetDatas(User.SelectedWeapon)?.partType ?? 0;
        PvPManager.SendMyLastScore(tournamentData.ID, duel.type, duel.current, User.SelectedVehicle, weapon,
            User.GetVehicleSaveData(User.SelectedVehicle).partList, User.SelectedAvatar, points);
    }
}
