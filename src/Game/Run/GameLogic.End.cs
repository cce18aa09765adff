using Sorvik.Engine;

namespace Sorvik.Game;

// The end of a run: missions, statistics, cash, bests, results.
public sealed partial class GameLogic
{
    /// <summary>
    /// Ends the run; later calls do nothing. Called after an ending state's delay, by a declined revive offer, and by modes that end a run
    /// at once.
    /// </summary>
    /// <param name="seen">How long the ending is still to be seen before the results come.</param>
    public void OnEndGame(float seen = 0)
    {
        if (onEnded || gameMode == null) return;
        // The wreck's last kills and the last combo still count for a duel or a league, which report the run now.
        if (vehicle is { _actualArmor: <= 0 } wreck) wreck.vehiclePhysics.ExtraExplosionAfterDie();
        LoseCombo(instant: true);
        gameMode.OnEndGame();
        CheckEndGameMissions();
        UpdateAchievements();
        onEnded = true;
        CountBeastModes(gameMode.levelID, beastModeCount);
        // Before anything is shown: the power may fail meanwhile.
        Run(ShowResultDelayed(Settle(), seen));
    }

    private void CheckEndGameMissions()
    {
        Count(Mission.eType.NoEvent, 1);
        foreach (var rule in Mission.RulesForTheRun) CheckMissionEnded(rule, 1, isAddition: true, checkDistanceReach: false);
        if (gameMode!.GetMission(Mission.eType.DontKillMoreZombiesThan) is { } limit)
        {
            float value = missionKilledZombies < limit.paramReach ? 100000 : -1;
            CheckMissionEnded(Mission.eType.DontKillMoreZombiesThan, value, isAddition: false, checkDistanceReach: false);
        }
        CheckMissionEnded(Mission.eType.DontHaveBiggerComboThanX, 1000000, isAddition: false, checkDistanceReach: false);
        CheckMissionEnded(Mission.eType.HaveXArmor, vehicle?._actualArmor ?? 0, isAddition: false, checkDistanceReach: true);
    }

    /// <summary>Sends the event only if the entry has such a mission and its distance window has been driven through.</summary>
    private void CheckMissionEnded(Mission.eType type, float param, bool isAddition, bool checkDistanceReach)
    {
        if (gameMode!.GetMission(type) is { } mission && mission.IsStarted() && mission.IsEnded())
            MissionSystem.OnEvent(type, param, isAddition, checkDistanceReach);
    }

    private IEnumerator<Wait> ShowResultDelayed(Result result, float seen)
    {
        yield return Wait.Seconds(seen + 1);
        hud?.Node.SetActive(false);
        Weather.Instance?.Reset();
        if (IsMode(GameMode.eLevelMode.pvp))
        {
            ChangeState(eState.pvpoutro);
            yield return Wait.For(StartPVPOutro());
        }
        if (GUI_2D.Instance is not { } screens) yield break;
        var showing = screens.Run(ShowResults(result));
        while (showing.IsRunning && !screens.HasValideTimerGUI()) yield return Wait.Frame;
        areResultsUp = true;
    }

    /// <summary>
    /// The program quits while the wreck rolls out or a revive is offered: the run pays as if the player had waited. A duel that is still
    /// driven ends as it stands, because nobody can give it up and a quit must not save the points that losing costs.
    /// </summary>
    public void SettleBeforeQuit()
    {
        bool isLeftDuel = IsMode(GameMode.eLevelMode.pvp) && (State == eState.inprogress || State == eState.paused && !IsPlayingIntro);
        if (gameMode == null || !HasEnded && !isLeftDuel && State is not (eState.endedFuel or eState.endedArmor)) return;
        OnEndGame();
    }

    /// <summary>Pays and records everything of the run in one frame. The results only show it.</summary>
    private Result Settle()
    {
        if (IsMode(GameMode.eLevelMode.level)) PlayOnLevel(gameMode!.levelID, (int)gameMode.tier, (int)_score, (int)DistanceReal);
        MissionSystem.OnMatchFinished();

        var result = CreateResult();
        UpdateBests(result);
        User.TotalDistance += DistanceReal;
        User.TotalKills += _kills;
        User.IngameTime += _elapsedTime;
        if (vehicle?.GetEquipedWeapon() is { } weapon)
        {
            User.SetWeaponSaveData(weapon.saveData);
            User.SetAmmo(weapon.saveData.partType, weapon.magazines);
        }
        User.Params[eItemID.coin] += result.CashRewardWithDoubleCoins;
        User.OnParamChanged();
        if (IsMode(GameMode.eLevelMode.level) && HasSupplyCrate()) result.CrateReward = OpenSupplyCrates();
        if (gameMode is GMPvP duel) result.CrateReward = duel.Pay(GetSupplyCrates());
        else if (gameMode is GMChallenge challenge) result.CrateReward = challenge.Pay(result.Stars);
        else if (gameMode is GMTurret ride) result.CrateReward = ride.Pay();
        return result;
    }

    /// <summary>The first ten hauls pay a fixed reward, however many crates there were; later each crate draws its own.</summary>
    private DReward? OpenSupplyCrates()
    {
        DReward? reward = null;
        if (GameDatas.USE_FIXREWARDS && User.RoadMysteryBoxCount < GameDatas.ResultsFixRewards.Count)
            reward = GameDatas.ResultsFixRewards[User.RoadMysteryBoxCount];
        else
            for (int i = 0; i < GetSupplyCrates(); i++)
                if (GameDatas.GetRandomRoadMysteryBoxData()?.GetRandomReward(true) is { } drawn)
                    reward = reward == null ? drawn : reward + drawn;
        User.RoadMysteryBoxCount++;
        User.AddReward(reward, true);
        return reward;
    }

    private static IEnumerator<Wait> ShowResults(Result result) => result.GameMode!.LevelMode switch
    {
        GameMode.eLevelMode.challenge => GUI_Results_Challenge.Open(result),
        GameMode.eLevelMode.endurance => GUI_Results_Endurance.Open(result),
        GameMode.eLevelMode.pvp => GUI_Results_Pvp.Open(result),
        GameMode.eLevelMode.turret => GUI_Results_Turret.Open(result),
        _ => GUI_Results.Open(result),
    };
}
