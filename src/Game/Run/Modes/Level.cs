namespace Sorvik.Game;

/// <summary>
/// A stage of the story. All of its missions have to be finished, over as many runs as they take, before the chapter's next one opens.
/// What it asks and pays stands in the level table: without one it has no missions.
/// </summary>
public sealed partial class Level : GameMode
{
    /// <summary>The z position of the first road segment.</summary>
    public float startPoint;

    public Level(eTier tier, int levelID, IReadOnlyList<Road.eID> fixRoadList) : base(eLevelMode.level, tier, levelID) =>
        FixRoadList = fixRoadList;

    public override bool IsCompletedBefore() => User.IsLevelCompleted(tier, levelID);

    /// <summary>A stage is driven with the vehicles of its own chapter.</summary>
    public override bool IsVehicleAvailable(eVehicle vhcId) =>
        tier >= eTier.tier_MAX || VehicleDatas.GetVehicleDatas(vhcId)?.tier == tier;

    public override void OnEndGame()
    {
        base.OnEndGame();
        AdaptCrateDistance();
    }

    /// <summary>Crates come farther apart when the player reaches them without a revive, and closer when he finds none.</summary>
    private static void AdaptCrateDistance()
    {
        const float Nearest = RoadObjectGenerator.EarliestCrate, Farthest = 3000;
        if (GameLogic.Instance is not { } run || !run.HasSupplyCrate())
            User.CrateGenerateMaxDistance = MathF.Max(User.CrateGenerateMaxDistance - 500, Nearest);
        else if (run.reviveCount == 0 && run.Distance > User.CrateGenerateMaxDistance)
            User.CrateGenerateMaxDistance = Math.Clamp(run.Distance, Nearest, Farthest);
    }

    /// <summary>
    /// The stage's reward, plus a marker item for each thing that the stage unlocks. Markers are only announced, never paid.
    /// </summary>
    public override DReward GetReward()
    {
        var reward = new DReward(_reward?.Items ?? []);

        var chapter = User.GetUnlockedTier(tier, levelID);
        if (chapter != eTier.none) Announce(eItemID.tier, (int)chapter);

        foreach (var entry in MissionSystem.MissionLevels)
            if (entry.RequiredTier == tier && entry.RequiredLevel == levelID && MarkerOf(entry.LevelMode) is { } marker)
                Announce(marker, entry.levelID);

        foreach (var vehicle in VehicleDatas.datas)
            if (vehicle.tier == tier && vehicle.requiredLevelId == levelID && !User.HasVehicle(vehicle.vType))
                reward.AddItem(new DItem(eItemID.vehicle, (int)vehicle.vType), (int)vehicle.vType);
        foreach (var weapon in WeaponDatas.datas)
            if (weapon.requiredTier == tier && weapon.requiredLevelId == levelID && weapon.visible && !User.HasWeapon(weapon.partType))
                reward.AddItem(new DItem(eItemID.weapon, (int)weapon.partType), (int)weapon.partType);

        if (tier == eTier.tier1 && levelID == GameDatas.FORGE_TUTORIAL_LEVEL) Announce(eItemID.forge, 0);
        if (GameDatas.PVP_ENABLED && IsAt(GameDatas.PVP_UNLOCK_LEVEL)) Announce(eItemID.gameMode_pvp, 0);
        if (IsAt(GameDatas.BOUNTY_UNLOCK_LEVEL)) Announce(eItemID.bountySystem, 0);
        return reward;

        // One marker of a kind is enough: of several challenges the first is named.
        void Announce(eItemID kind, int which)
        {
            if (reward.GetItem(kind).Amount <= 0) reward.AddItem(new DItem(kind, which), Math.Max(which, 1));
        }
    }

    private static eItemID? MarkerOf(eLevelMode mode) => mode switch
    {
        eLevelMode.challenge => eItemID.gameMode_challenge,
        eLevelMode.endurance => eItemID.gameMode_endurance,
        eLevelMode.explore => eItemID.gameMode_explore,
        eLevelMode.turret => eItemID.gameMode_turret,
        _ => null,
    };
}
