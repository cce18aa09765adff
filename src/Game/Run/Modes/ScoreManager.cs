using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Awards style bonuses, such as a multi-kill, a long drive without a crash or a last-moment fuel can. Vehicle, weapons and zombies report
/// what happens, and this class decides when a bonus is due.
/// </summary>
public sealed class ScoreManager
{
    /// <summary>Points for a metre.</summary>
    public const float DISTANCE_MUL = 10;

    /// <summary>The factor in a combo's payout; see <see cref="GameLogic.LoseCombo"/>.</summary>
    public const float COMBO_MUL = 200;

    /// <summary>Kills at most this many seconds apart count as one multi-kill.</summary>
    private const float MultiKillGap = 0.2f;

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

    /// <param name="Title">The title's text key, without the prefix "HUD_extra_score_".</param>
    /// <param name="Points">The points, for each zombie if <c>PerZombie</c> is set.</param>
    /// <param name="Achievement">Level 1 of the achievement that counts it; levels 2 and 3 follow it in the enum.</param>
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
        [eType.headshot] = new("headshot", 500),
        [eType.overtime_fuel_pickup] = new("lucky", 2500, Achievement: eAchievement.LuckyRide_Level1),
        [eType.lastarmor_armor_pickup] = new("armored", 2500),
        [eType.overtime_beast] = new("outbrust", 2500, Achievement: eAchievement.Overburst_Level1),
    };

    /// <summary>By the length of the combo, the longest first.</summary>
    private static readonly (int From, Bonus Bonus)[] combos =
        [(50, new("epic_combo", 15000)), (40, new("ultra_combo", 10000)), (30, new("mega_combo", 5000)), (20, new("super_combo", 3000))];

    /// <summary>All bonus titles, so that the HUD can paint their letters in advance.</summary>
    public static IEnumerable<string> Titles =>
        bonuses.Values.Concat(combos.Select(static combo => combo.Bonus)).Select(static bonus => Localization.Localize(bonus.Key));

    public static ScoreManager Instance { get; private set; } = new();

    /// <summary>Resets the counters at start-up. They deliberately carry over from run to run.</summary>
    internal static void Setup() => Instance = new();

    private int zombie_kills, zombie_slices;
    private double last_zombie_kill_time, last_zombie_slice_time;
    private float no_collision_distance;

    /// <summary>Zombies shot during this trigger pull, and crushed during this jump.</summary>
    public int zombie_shot, zombie_jump;

    private static bool IsCounting => GameLogic.Instance is { IsCounting: true };

    /// <summary>A zombie was run over while the vehicle was on the ground.</summary>
    public void OnZombieKilled()
    {
        if (!IsCounting) return;
        zombie_kills++;
        last_zombie_kill_time = Clock.Time;
    }

    public void OnZombieSliced()
    {
        if (!IsCounting) return;
        zombie_slices++;
        last_zombie_slice_time = Clock.Time;
    }

    public void OnZombieJumped() => zombie_jump++;

    public void OnZombieShot() => zombie_shot++;

    public void OnZombieHeadshot()
    {
        Victim.ReportHeadshot();
        AddScore(eType.headshot, 0);
    }

    /// <summary>The trigger is released.</summary>
    public void OnShootOver() => Close(ref zombie_shot, 5, eType.zombie_shoot_combo);

    /// <summary>The vehicle has landed.</summary>
    public void OnJumpOver() => Close(ref zombie_jump, 1, eType.zombie_jump_combo);

    /// <summary>Called in every frame in which the vehicle advanced.</summary>
    public void Update()
    {
        if (zombie_kills > 0 && Clock.Time - last_zombie_kill_time > MultiKillGap) Close(ref zombie_kills, 5, eType.zombie_kill_combo);
        if (zombie_slices > 0 && Clock.Time - last_zombie_slice_time > MultiKillGap) Close(ref zombie_slices, 2, eType.zombie_slice_combo);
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

    /// <param name="param">The number of zombies or the combo's length; 0 for the other bonuses.</param>
    public void AddScore(eType type, int param)
    {
        if (GameLogic.Instance is not { onEnded: false } run) return;
        var bonus = type == eType.score_combo ? ComboBonus(param) : bonuses[type];
        if (bonus == null) return;

        if (bonus.Achievement != eAchievement.None) run.AddToFamily(bonus.Achievement);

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
