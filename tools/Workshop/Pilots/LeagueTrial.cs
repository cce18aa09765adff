using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>
/// Measures what a day's three runs reach on a league stage, for five levels of equipment from the first car without upgrades to the best
/// one fully upgraded. The local server's rivals are set to these results. The driver reacts in 0.4 s, like a casual player.
/// </summary>
public sealed class LeagueTrial(GMEndurance stage, int days)
{
    internal const int LateFrames = 24;
    private const int Garages = 5, RunsADay = 3, LongestRun = 600 * 60;

    /// <summary>For each level of equipment, the median of the daily best scores.</summary>
    private readonly List<float> levels = [];

    /// <summary>Yields once per frame.</summary>
    public IEnumerable<int> Frames()
    {
        Lessons.LeaveOnly();
        // The autopilot can't learn mirrored steering; a player does.
        stage.IsInverseControl = false;
        for (int garage = 0; garage < Garages; garage++)
        {
            var figures = new List<float>();
            for (int run = 0; run < days * RunsADay; run++)
            {
                Equip(stage, garage / (Garages - 1f));
                foreach (int frame in Drive(stage, new Autopilot { Delay = LateFrames })) yield return frame;
                figures.Add(stage.missionParams[0]);
            }
            levels.Add(figures.Chunk(RunsADay).Select(day => day.Max()).Order().ElementAt(days / 2));
        }
    }

    /// <param name="share">From 0 to 1: how far the player has come with the cars that may drive the stage.</param>
    internal static void Equip(GameMode stage, float share)
    {
        var cars = VehicleDatas.datas.Where(car => stage.AvailableCarTier.Contains(car.tier)).OrderBy(car => car.displayOrder).ToList();
        var car = cars[(int)MathF.Round(share * (cars.Count - 1))];
        var (evolved, level) = Upgrades(car.evolveRequirement.Count);
        User.RemoveVehicle(car.vType);
        User.AddVehicle(car.vType, new VehicleSaveData(car.vType, level, level, evolved, []));
        User.SelectedVehicle = car.vType;

        var rifle = WeaponDatas.GetDatas(car.tier == eTier.tier1 ? ePartType.weapon_rifle : ePartType.weapon_rifle_02)!;
        (evolved, level) = Upgrades(rifle.evolveRequirement.Count);
        User.RemoveWeapon(rifle.partType);
        User.AddWeapon(rifle.partType, new WeaponSaveData(level, level, evolved, rifle.partType));
        User.SelectedWeapon = rifle.partType;
        User.SetAmmo(rifle.partType, rifle.ammoSlotCount);

        (int Evolved, int Level) Upgrades(int evolveLevels)
        {
            int bought = (int)(share * evolveLevels * WeaponDatas.UPGRADE_PER_LEVEL);
            int reached = Math.Max(bought - 1, 0) / WeaponDatas.UPGRADE_PER_LEVEL;
            return (reached, bought - reached * WeaponDatas.UPGRADE_PER_LEVEL);
        }
    }

    internal static IEnumerable<int> Drive(GameMode stage, Autopilot pilot)
    {
        var last = GameLogic.Instance;
        (CGame.ActualTier, CGame.ActualLevelId) = (stage.tier, stage.levelID);
        Scenes.Load((int)CGame.eLevel.Mission);
        while (GameLogic.Instance == last || GameLogic.Instance == null) yield return 0;
        for (int frame = 0; frame < LongestRun && !GameLogic.Instance.onEnded; frame++)
        {
            pilot.Step();
            yield return frame;
        }
        pilot.LetGo();
    }

    public override string ToString() =>
        $"{stage.levelID} {stage.missions[0].type}: {string.Join(", ", levels.Select(level => (int)level))}";
}
