using Sorvik.Engine;

namespace Sorvik.Game;

// A check for balancing: two features should not unlock at the same stage.
public partial class CGame
{
    /// <summary>Logs every stage that opens more than one feature, and every item or kind of item without a name.</summary>
    public static void WriteUnlockLevels()
    {
        var features = new OrderedDictionary<(eTier Tier, int Stage), List<string>>();
        foreach (var vehicle in VehicleDatas.datas) Add(vehicle.tier, vehicle.requiredLevelId, 1, vehicle.vehicleName);
        foreach (var weapon in WeaponDatas.datas) Add(weapon.requiredTier, weapon.requiredLevelId, 1, weapon.Name);
        foreach (var level in MissionSystem.MissionLevels)
            Add(level.RequiredTier, level.RequiredLevel, 0, $"{level.levelID} - {level.LevelMode} - {level.Name}");

        var shared = features.Where(point => point.Value.Count > 1).ToList();
        if (shared.Count > 0) Log.Error("DUPLICATED FEATURE UNLOCKS!!!!");
        foreach (var (point, names) in shared)
            foreach (string name in names)
                Log.Error($"{point.Tier} - {point.Stage} - {name}");

        foreach (var item in Enum.GetValues<eItemID>())
        {
            GameDatas.GetItemName(item, needFullName: true);
            GameDatas.GetItemCategoryByItemID(item);
        }
        foreach (var category in Enum.GetValues<eItemCategory>()) GameDatas.GetItemCategoryName(category);

        // Vehicles and weapons name the stage that has to be completed, game modes the one that is then reached.
        void Add(eTier tier, int stage, int after, string name)
        {
            if (stage < 1) return;
            if (!features.TryGetValue((tier, stage + after), out var names)) features[(tier, stage + after)] = names = [];
            names.Add(name);
        }
    }
}
