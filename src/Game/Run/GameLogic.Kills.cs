namespace Sorvik.Game;

// Kills, the combo that quick ones build, and what else is counted up to the end of the run.
public sealed partial class GameLogic
{
    /// <summary>Seconds for the next kill of a combo, before the bonuses of vehicle and VIP level.</summary>
    private const float _COMBO_DEADTIME = 2;

    /// <summary>Seconds after beast mode in which a combo can't be lost.</summary>
    private const float AfterBeastMode = 0.5f;

    private const int LongestComboForBeastMode = 25;

    private static readonly Dictionary<int, Mission.eType> comboMarks = new()
    {
        [15] = Mission.eType.Combo15,
        [20] = Mission.eType.Combo20,
        [30] = Mission.eType.Combo30,
        [40] = Mission.eType.Combo40,
        [50] = Mission.eType.Combo50,
        [60] = Mission.eType.Combo60,
    };

    /// <summary>With room for all, so that no kill allocates.</summary>
    private readonly Dictionary<eAchievement, float> achievementProgresses = new(AchievementSystem.achievements.Count);

    private int zombieKillCombo;
    private int _bestKillCombo;

    /// <summary>Game time of the last kill, or of whatever else restarted the combo timer.</summary>
    private float lastZombieKilledTime;

    public int ZombieKillCombo => zombieKillCombo;
    public int BestCombo => _bestKillCombo;

    public static float COMBO_DEADTIME => _COMBO_DEADTIME * (Instance?.vehicle?._comboTimer ?? 1) + VIPSystem.Instance.ComboTimeBonus;

    /// <summary>Zombies died, in whatever way. Called once for each, by whoever killed it.</summary>
    public void AddKill(int param, RoadObject.eRoadObjectType type = RoadObject.eRoadObjectType.zombie_normal)
    {
        if (!IsCounting) return;
        _kills += param;
        AddToFamily(eAchievement.Kill_Zombie_Level1, param);
        if (type == RoadObject.eRoadObjectType.zombie_fat) AddToFamily(eAchievement.KillCrusher_Level1, param);
        if (type == RoadObject.eRoadObjectType.zombie_striker) AddToFamily(eAchievement.KillStriker_Level1, param);
        vehicle?.bestMoments?.AddEvent();
        bool isTurret = IsMode(GameMode.eLevelMode.turret);
        if (!isTurret || vehicle is { _actualArmor: > 0 }) Count(Mission.eType.KillZombies, param);
        CountForLimit();
        if (vehicle is { vehiclePhysics.IsInBeastMode: true }) Count(Mission.eType.KillZombiesInBeast, param);
        if (State is eState.endedFuel or eState.endedArmor)
        {
            Count(Mission.eType.KillZombiesAfterDie, param);
            AddToFamily(eAchievement.KillZombiesAfterDeath_Level1, param);
        }
        // The first kill only starts the timer: a combo needs a second one.
        if (Now <= lastZombieKilledTime + COMBO_DEADTIME) RaiseCombo();
        ReportCombo();
        lastZombieKilledTime = Now;
        if (isTurret) hud?.SetKillcount(_kills);
    }

    private void CountForLimit()
    {
        if (missionKilledZombies >= 0 && OpenMission(Mission.eType.DontKillMoreZombiesThan) is { } limit && limit.IsStarted())
        {
            missionKilledZombies++;
            if (limit.paramReach <= missionKilledZombies) missionKilledZombies = -1;
        }
        Set(Mission.eType.DontKillMoreZombiesThan, missionKilledZombies);
    }

    private void RaiseCombo()
    {
        zombieKillCombo++;
        _bestKillCombo = Math.Max(_bestKillCombo, zombieKillCombo);
        Set(Mission.eType.Combo, zombieKillCombo);
        if (comboMarks.TryGetValue(zombieKillCombo, out var mark)) Count(mark, 1);
        AchievementSystem.SetFamilyMax(eAchievement.Reach_Combo_Level1, zombieKillCombo);
        float fill = GameDatas.GL_ADDBEASTMODE_COMBO * Math.Min(zombieKillCombo, LongestComboForBeastMode);
        vehicle?.vehiclePhysics.AddBeastModeProgress(fill, GetVehiclPosition(), force: false);
    }

    /// <summary>
    /// Reports the combo to the mission that limits it. A combo before that mission's window must neither win nor lose it.
    /// </summary>
    private void ReportCombo()
    {
        var limit = OpenMission(Mission.eType.DontHaveBiggerComboThanX);
        if (limit != null && !limit.IsStarted()) return;
        // A negative value fails the mission.
        if (limit != null && limit.paramReach <= zombieKillCombo) Set(Mission.eType.DontHaveBiggerComboThanX, -1);
        Set(Mission.eType.DontHaveBiggerComboThanX, zombieKillCombo);
    }

    private static void Count(Mission.eType type, float value) =>
        MissionSystem.OnEvent(type, value, isAddition: true, checkDistanceReach: false);

    private static void Set(Mission.eType type, float value) =>
        MissionSystem.OnEvent(type, value, isAddition: false, checkDistanceReach: false);

    private void UpdateCombo()
    {
        if (vehicle is { vehiclePhysics.IsInBeastMode: true }) lastZombieKilledTime = Now;
        else if (zombieKillCombo >= 1 && Now > lastZombieKilledTime + COMBO_DEADTIME) LoseCombo(instant: false);
    }

    /// <summary>
    /// Ends the combo. At the end of the run (<paramref name="instant"/>) its payout is scored at once; otherwise the HUD shows the payout
    /// first and adds it to the score itself.
    /// </summary>
    public void LoseCombo(bool instant)
    {
        if (!instant && vehicle is { } driven && Now < driven.vehiclePhysics.LastBeastModeEndTime + AfterBeastMode) return;
        float payout = MathF.Pow(zombieKillCombo, 1.1f) * ScoreManager.COMBO_MUL;
        payout -= payout % 500; // down to a multiple of 500
        if (instant) AddScore(payout);
        hud?.SetComboLose(zombieKillCombo, (int)payout, addScore: !instant);
        ScoreManager.Instance.OnComboLost(zombieKillCombo, (int)payout);
        zombieKillCombo = 0;
        lastZombieKilledTime = Now;
    }

    public void AddCoinCollected() => _coinsCollected++;

    public void PickupSupplyCrate() => cratesPickedUp++;
    public bool HasSupplyCrate() => cratesPickedUp > 0;
    public int GetSupplyCrates() => cratesPickedUp;

    /// <summary>Adds to all three levels of an achievement.</summary>
    public void AddToFamily(eAchievement first, float plus = 1)
    {
        for (int level = 0; level < GameAchievement.Levels; level++) AddAchievementProgress(first + level, plus);
    }

    /// <summary>Collected here and reported once, at the end of the run.</summary>
    public void AddAchievementProgress(eAchievement achi, float plus) =>
        achievementProgresses[achi] = achievementProgresses.GetValueOrDefault(achi) + plus;

    private void UpdateAchievements()
    {
        foreach (var (achievement, progress) in achievementProgresses) AchievementSystem.IncreaseValue(achievement, progress);
    }
}
