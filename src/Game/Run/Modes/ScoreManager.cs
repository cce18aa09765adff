using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Pays for style: several zombies at once, a long way without a scratch, a can of fuel in the last moment. Vehicle, weapons and zombies
/// tell it what happens; it decides when that is a feat.
/// </summary>
public sealed class ScoreManager
{
    /// <summary>Points for a metre.</summary>
    public const float DISTANCE_MUL = 10;

    /// <summary>Points for a combo are this, times its length.</summary>
    public const float COMBO_MUL = 200;

    /// <summary>Seconds between two zombies that die at once.</summary>
    private const float AtOnce = 0.2f;

    public enum eType
    {
        zombie_kill_combo = 0,
        zombie_shoot_combo = 1,
        zombie_jump_combo = 2,
        zombie_slice_combo = 3,
        no_collision = 4,
        headshot = 5,
        overtime_fuel_pickup = 6,
        lastarmor_armor_pickup = 7,
        score_combo = 8,
        overtime_beast = 9,
    }

    /// <param name="Title">The key of its name, behind "HUD_extra_score_".</param>
    /// <param name="Points">For each zombie, where it is about several.</param>
    /// <param name="Achievement">The first of the three levels that count it.</param>
    private sealed record Bonus(string Title, int Points, bool PerZombie = false, eAchievement Achievement = eAchievement.None)
    {
        public string Key { get; } = "HUD_extra_score_" + Title;
    }

    private static readonly Dictionary<eType, Bonus> bonuses = new()
    {
        [eType.zombie_kill_combo] = new("multi_kill", 250, PerZombie: true, eAchievement.MultiKill_Level1),
        [eType.zombie_shoot_combo] = new("shaprshooter", 250, PerZombie: true),
        [eType.zombie_jump_combo] = new("smash", 500, PerZombie: true, eAchievement.JumpToZombies_Level1),
        [eType.zombie_slice_combo] = new("slice", 250, PerZombie: true),
        [eType.no_collision] = new("safe", 1000),
        [eType.headshot] = new("headshot", 500, Achievement: eAchievement.HeadShot_Level1),
        [eType.overtime_fuel_pickup] = new("lucky", 2500, Achievement: eAchievement.LuckyRide_Level1),
        [eType.lastarmor_armor_pickup] = new("armored", 2500),
        [eType.overtime_beast] = new("outbrust", 2500, Achievement: eAchievement.Overburst_Level1),
    };

    /// <summary>By the length of the combo, the longest first.</summary>
    private static readonly (int From, Bonus Bonus)[] combos =
        [(50, new("epic_combo", 15000)), (40, new("ultra_combo", 10000)), (30, new("mega_combo", 5000)), (20, new("super_combo", 3000))];

    /// <summary>What the HUD may be asked to shout.</summary>
    public static IEnumerable<string> Titles =>
        bonuses.Values.Concat(combos.Select(static combo => combo.Bonus)).Select(static bonus => Localization.Localize(bonus.Key));

    public static ScoreManager Instance { get; private set; } = new();

    /// <summary>Back to the start of the program. Between runs nothing is forgotten.</summary>
    internal static void Setup() => Instance = new();

    private int zombie_kills, zombie_slices;
    private double last_zombie_kill_time, last_zombie_slice_time;
    private float no_collision_distance;

    /// <summary>Shot while the trigger was held, and crushed in the present jump. Zombies count themselves here.</summary>
    public int zombie_shot, zombie_jump;

    private static bool IsPastStart => GameLogic.Instance is { DistanceReal: > 0 };

    /// <summary>Run over, with the wheels on the road.</summary>
    public void OnZombieKilled()
    {
        if (!IsPastStart) return;
        zombie_kills++;
        last_zombie_kill_time = Clock.Time;
    }

    public void OnZombieSliced()
    {
        if (!IsPastStart) return;
        zombie_slices++;
        last_zombie_slice_time = Clock.Time;
    }

    public void OnZombieJumped() => zombie_jump++;

    public void OnZombieShot() => zombie_shot++;

    public void OnZombieHeadshot() => AddScore(eType.headshot, 0);

    /// <summary>The trigger is released.</summary>
    public void OnShootOver() => Close(ref zombie_shot, 5, eType.zombie_shoot_combo);

    /// <summary>The vehicle has landed.</summary>
    public void OnJumpOver() => Close(ref zombie_jump, 1, eType.zombie_jump_combo);

    /// <summary>Every frame in which the vehicle got further.</summary>
    public void Update()
    {
        if (zombie_kills > 0 && Clock.Time - last_zombie_kill_time > AtOnce) Close(ref zombie_kills, 5, eType.zombie_kill_combo);
        if (zombie_slices > 0 && Clock.Time - last_zombie_slice_time > AtOnce) Close(ref zombie_slices, 2, eType.zombie_slice_combo);
    }

    private void Close(ref int zombies, int needed, eType type)
    {
        int count = zombies;
        zombies = 0;
        if (count >= needed) AddScore(type, count);
    }

    public void OnDistanceTaken(float dist)
    {
        if (GameLogic.Instance is not { DistanceReal: > 500 }) return;
        no_collision_distance += dist;
        if (no_collision_distance <= 1000) return;
        no_collision_distance = 0;
        AddScore(eType.no_collision, 0);
    }

    public void OnCollided() => no_collision_distance = 0;

    public void OnFuelPickupOverTime() => AddScore(eType.overtime_fuel_pickup, 0);

    public void OnBeastPickupOverTime() => AddScore(eType.overtime_beast, 0);

    public void OnLastArmorPickup() => AddScore(eType.lastarmor_armor_pickup, 0);

    public void OnComboLost(int combo, int score)
    {
        if (combo >= combos[^1].From) AddScore(eType.score_combo, combo);
    }

    /// <param name="param">How many it was, where it is about several.</param>
    public void AddScore(eType type, int param)
    {
        if (GameLogic.Instance is not { } run) return;
        var bonus = type == eType.score_combo ? ComboBonus(param) : bonuses[type];
        if (bonus == null) return;

        if (bonus.Achievement != eAchievement.None)
            for (int level = 0; level < 3; level++) run.AddAchievementProgress(bonus.Achievement + level, 1);
        if (type == eType.headshot) MissionSystem.OnEvent(Mission.eType.HeadShot, 1);

        int points = bonus.PerZombie ? bonus.Points * param : bonus.Points;
        run.AddScore(points);
        if (run.hud is { } hud && run.gameMode?.LevelMode != GameMode.eLevelMode.turret)
            hud.ShowExtraScore(Localization.Localize(bonus.Key), param, points);
    }

    private static Bonus? ComboBonus(int length)
    {
        foreach (var (from, bonus) in combos)
            if (length >= from) return bonus;
        return null;
    }
}
