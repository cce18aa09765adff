using Sorvik.Game;

namespace Sorvik.Play.WholeGame;

/// <summary>The gamer's place in the story, and the car and weapon for each run.</summary>
internal static class Gear
{
    /// <summary>Each family's bronze, silver and gold token in turn.</summary>
    public static readonly eItemID[] Tokens =
        [.. RewardTypes.All.Where(static kind => kind is >= eItemID.token_vehicle_bronze and <= eItemID.token_vehicle_parts_gold).Order()];

    /// <summary>The stage to drive next. Chapters are finished in order; after the last one this is its endless road.</summary>
    public static GameMode Stage
    {
        get
        {
            var reached = TierData.All.Select(static chapter => chapter.id).Where(User.IsTierAvalilable)
                .Select(static chapter => MissionSystem.GetLevel(chapter, Math.Max(1, User.ActualMissionLevel[chapter]))!).ToList();
            return reached.Find(static stage => !stage.IsLastLevel()) ?? reached[^1];
        }
    }

    public static IEnumerable<VehicleDatas> Cars => VehicleDatas.datas.Where(static car => User.HasVehicle(car.vType));

    public static IEnumerable<WeaponDatas> Weapons =>
        WeaponDatas.GetSortedWeaponList().Where(static weapon => User.HasWeapon(weapon.partType));

    /// <summary>The newest owned car that the entry allows; null without one.</summary>
    public static VehicleDatas? CarFor(GameMode entry) =>
        Cars.Where(car => entry.AvailableCarTier.Contains(car.tier)).MaxBy(static car => car.GetSortValue());

    /// <summary>The newest rifle for missions that need shooting, otherwise the newest weapon; null before the first.</summary>
    public static WeaponDatas? WeaponFor(GameMode entry) => Weapons
        .Where(weapon => weapon.IsTurret() == entry is GMTurret)
        .Where(weapon => weapon.IsTurret() || weapon.collection == eWeaponCollection.rifle || !NeedsShooting(entry))
        .MaxBy(static weapon => (weapon.requiredTier, weapon.requiredLevelId));

    public static IEnumerable<PartDatas> PartsOf(VehicleDatas car) =>
        GameDatas.partdatas.Where(part => part.vehicleID == car.vType && part.isAvailable);

    /// <summary>0 for bronze, 1 for silver, 2 for gold.</summary>
    public static int GradeOf(eItemID token) => Array.IndexOf(Tokens, token) % 3;

    /// <summary>How many upgrades and evolutions lead to these levels.</summary>
    public static int Rank(int evolveLevel, int first, int second) =>
        evolveLevel * (2 * WeaponDatas.UPGRADE_PER_LEVEL + 1) + first + second;

    public static bool NeedsShooting(GameMode entry) => entry.missions.Exists(static mission => mission.IsShootingMission());

    public static float Fuel(VehicleDatas? car) => car?.GetParameterWithVIP(eVehicleParameters.fuel) ?? 0;

    public static float Armor(VehicleDatas? car) => car?.GetParameterWithVIP(eVehicleParameters.armor) ?? 0;

    public static float Damage(WeaponDatas? weapon) => weapon != null && User.GetWeaponSaveData(weapon.partType) is var own
        ? weapon.GetDamageUpgradeValue(own.evolveLevel, own.damageLevel)
        : 0;

    public static bool LacksFuel(GameMode stage) => Fuel(CarFor(stage)) < stage.GetRequirement(RequirementType.fuel)?.param;

    public static bool LacksArmor(GameMode stage) => Armor(CarFor(stage)) < stage.GetRequirement(RequirementType.armor)?.param;

    public static bool LacksDamage(GameMode stage) => Damage(WeaponFor(stage)) < stage.GetRequirement(RequirementType.damage)?.param;

    public static bool LacksAmmo(GameMode stage) => stage.GetRequirement(RequirementType.ammo) is { hasRequirement: true } need &&
        WeaponDatas.GetDatas(User.SelectedWeapon) is { } weapon && User.GetAmmo(weapon.collection) < need.param2;

    public static bool IsRecommended(GameMode stage) => !LacksFuel(stage) && !LacksArmor(stage) && !LacksDamage(stage);
}
