using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>
/// Drives one stage of the story again and again until it is won, at the keys and by the game's own rules. The player has the first car of
/// the chapter and a rifle, both upgraded no further than the stage recommends, and buys the recommended magazines before each run.
/// </summary>
/// <param name="gun">With another weapon than the rifle, only the missions that need one are open.</param>
public sealed class StageTrial(
    eTier chapter, int number, MissionPilot? driver = null, int mostRuns = StageTrial.MostRuns, WeaponDatas? gun = null)
{
    public const int MostRuns = 15;
    private const int LongestRun = 600 * 60;

    private readonly GameMode stage = MissionSystem.GetLevel(chapter, number)!;
    private readonly MissionPilot pilot = driver ?? new();
    private string progress = "";

    public int Runs { get; private set; }

    /// <summary>For each mission, the number of runs up to the one that finished it.</summary>
    public IEnumerable<(Mission Mission, int Runs)> Missions => stage.missions.Zip(runsWith);

    private readonly int[] runsWith = new int[GameMode.MissionSlots];

    /// <summary>The number of runs that left a mission open, and how many of those ended in a wreck.</summary>
    public int Unfinished { get; private set; }
    public int Wrecked { get; private set; }

    /// <summary>Sums over all runs, up to the moment at which the missions were done.</summary>
    public (float Seconds, float Metres, float Kills, float Armor, float Rage) Driven { get; private set; }

    /// <summary>Stored after each run: the trial of a later stage sets this one as completed.</summary>
    public bool IsWon { get; private set; }

    /// <summary>Yields once per frame.</summary>
    public IEnumerable<int> Frames()
    {
        Lessons.LeaveOnly();
        DEBUG_Game.SetActualLevel(chapter, number);
        var weapon = Equip();
        for (int i = 0; gun != null && i < stage.missions.Count; i++)
            stage.missionParams[i] = stage.missions[i].IsShootingMission() ? 0 : stage.missions[i].paramReach;
        while (!IsWon && Runs < mostRuns)
        {
            Runs++;
            for (int i = 0; i < stage.missions.Count; i++)
                if (!stage.IsMissionFinished(i)) runsWith[i]++;
            if (weapon != null) User.SetAmmo(weapon.partType, (int)Asked(RequirementType.ammo));
            foreach (int frame in Drive()) yield return frame;
        }
    }

    private IEnumerable<int> Drive()
    {
        var last = GameLogic.Instance;
        (CGame.ActualTier, CGame.ActualLevelId) = (chapter, number);
        Scenes.Load((int)CGame.eLevel.Mission);
        int frame = 0;
        while (GameLogic.Instance == last || GameLogic.Instance == null) yield return frame++;
        var run = GameLogic.Instance;
        (float Seconds, float Metres, float Kills, float Armor, float Rage) driven = default;
        float armor = 0;
        bool isWrecked = false;
        while (GUI_2D.Instance?.Get<GUI_Results>() == null)
        {
            if (run is { State: GameLogic.eState.inprogress, vehicle: { } car } && !pilot.IsDone)
            {
                driven = (driven.Seconds + Clock.Delta, run.DistanceReal, run.Kills,
                    driven.Armor + MathF.Max(0, armor - car._actualArmor),
                    driven.Rage + (car.vehiclePhysics.IsInBeastMode ? Clock.Delta : 0));
                armor = car._actualArmor;
            }
            isWrecked |= run.State == GameLogic.eState.endedArmor;
            if (frame > LongestRun) throw new InvalidOperationException($"{this}: the run never ends");
            pilot.ReadMissions(stage);
            pilot.Step();
            if (MissionSystem.eventEnabled && frame % 30 == 0)
                progress = string.Join(", ", stage.missions.Select((mission, i) =>
                    $"{mission.type} {stage.missionParams[i]:0}/{mission.paramReach}"));
            yield return frame++;
            if (gun == null || !pilot.IsDone) continue;
            MissionSystem.OnMatchFinished();
            break;
        }
        Driven = (Driven.Seconds + driven.Seconds, Driven.Metres + driven.Metres, Driven.Kills + driven.Kills,
            Driven.Armor + driven.Armor, Driven.Rage + driven.Rage);
        if (IsWon = User.IsLevelCompleted(chapter, number)) yield break;
        Unfinished++;
        if (isWrecked) Wrecked++;
    }

    private WeaponDatas? Equip()
    {
        var car = VehicleDatas.datas.Where(car => car.tier == chapter).MinBy(car => car.displayOrder)!;
        int fuel = Upgrades(RequirementType.fuel, car.GetFuelUpgradeValue),
            armor = Upgrades(RequirementType.armor, car.GetArmorUpgradeValue);
        // A car can evolve only after both fuel and armor are fully upgraded for its level.
        int evolved = Math.Max(Math.Max(fuel, armor) - 1, 0) / Steps;
        User.RemoveVehicle(car.vType);
        User.AddVehicle(car.vType, new VehicleSaveData(car.vType, Within(fuel, evolved), Within(armor, evolved), evolved, []));
        User.SelectedVehicle = car.vType;

        var weapon = gun ?? WeaponDatas.GetDatas(chapter == eTier.tier1 ? ePartType.weapon_rifle : ePartType.weapon_rifle_02)!;
        User.RemoveWeapon(weapon.partType);
        User.SelectedWeapon = ePartType.none;
        if (gun == null && chapter == weapon.requiredTier && number <= weapon.requiredLevelId) return null;
        int damage = Upgrades(RequirementType.damage, weapon.GetDamageUpgradeValue);
        evolved = Math.Max(damage - 1, 0) / Steps;
        User.AddWeapon(weapon.partType, new WeaponSaveData(0, Within(damage, evolved), evolved, weapon.partType));
        User.SelectedWeapon = weapon.partType;
        return weapon;
    }

    private const int Steps = WeaponDatas.UPGRADE_PER_LEVEL;

    private static int Within(int upgrades, int evolved) => Math.Max(upgrades - evolved * Steps, 0);

    /// <summary>The fewest upgrades that reach the stage's recommendation.</summary>
    private int Upgrades(RequirementType what, Func<int, int, float> valueAt)
    {
        float asked = Asked(what);
        return Enumerable.Range(0, 3 * Steps).First(count => valueAt(count / Steps, count % Steps) >= asked);
    }

    private float Asked(RequirementType what) => stage.requirements.Find(requirement => requirement.rType == what)?.param ?? 0;

    public override string ToString()
    {
        float km = Driven.Metres / 1000;
        return $"{(int)chapter}-{number:00} {(IsWon ? "won" : "NOT WON")} in {Runs,2} runs, {Wrecked} wrecked; {km / Runs:0.0} km at "
            + $"{Driven.Metres / Driven.Seconds:0} m/s; a km: {Driven.Kills / km:0} kills, "
            + $"{Driven.Armor / km:0} armor; {Driven.Rage / Runs:0} s of rage; {progress}";
    }
}
