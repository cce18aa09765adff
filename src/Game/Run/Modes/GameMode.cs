using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Something that can be played: a stage of the story, a challenge, a duel. The catalogue keeps one object for each, and balance
/// tables, runs and menus change it in place. Each kind overrides the hooks through which a run asks for the rules of its mode.
/// </summary>
public abstract partial class GameMode(GameMode.eLevelMode levelMode, eTier tier, int levelID)
{
    public enum eLevelMode
    {
        level = 0,
        challenge = 1,
        endurance = 2,
        explore = 3,
        pvp = 4,
        turret = 5,
    }

    public readonly eLevelMode LevelMode = levelMode;

    /// <summary>The chapter, or the pseudo-chapter of the mode. With the id it is the entry's key in the catalogue.</summary>
    public readonly eTier tier = tier;
    public readonly int levelID = levelID;

    // ---- names: text keys or plain text ----

    public string name = "";
    public string description = "";
    public string failedText = "";

    /// <summary>Tables may also give a plain name in place of a key.</summary>
    public string Name => Localization.Localize(name) is { Length: > 0 } text ? text : name;
    public string Description => Localization.Localize(description);
    public string FailedText => Localization.Localize(failedText);

    // ---- unlocking, price and reward ----

    /// <summary>The story stage that must be completed to unlock the entry.</summary>
    public eTier RequiredTier;
    public int RequiredLevel;

    /// <summary>The price of a run, in keys of the mode's own pool.</summary>
    public int Energy = 1;

    /// <summary>Gold for skipping one mission.</summary>
    public int skipPrice = 1;

    protected DReward? _reward;

    /// <summary>What the player should have before he starts; see <see cref="GetMissionRequirements"/>.</summary>
    public List<MissionRequirement> requirements = [];

    // ---- how it is driven ----

    /// <summary>The road segments in order; the list repeats.</summary>
    public IReadOnlyList<Road.eID> FixRoadList = GameDatas.FixRoadList;

    /// <summary>The chapters whose vehicles may drive it.</summary>
    public List<eTier> AvailableCarTier = [tier];

    /// <summary>The one vehicle that a balance table names, if any.</summary>
    public List<eVehicle> AvailableCarIDs = [];

    /// <summary>The vehicle that the entry lends in place of the player's own.</summary>
    public MissionVehicle? MissionVehicle;

    /// <summary>Damage to a zombie is divided by 1 + this.</summary>
    public float zombieHP;

    /// <summary>A bonus in percent on every score gain.</summary>
    public int scoreMultiplier;

    public bool FuelEnabled = true;
    public bool IsBeastModeEnabled = true;
    public bool IsWeaponEnabled = true;
    public bool IsInverseControl;
    public bool IsNight;

    /// <summary>Whether some zombies lie on the road.</summary>
    public bool IsLayZombieEnabled = true;

    /// <summary>Light, fog and gun of a ride at the turret.</summary>
    public TurretModeData? turretModeData;

    // ---- this run ----

    /// <summary>True when the end of the run has been settled.</summary>
    protected bool isEnded;

    /// <summary>Set when the last run completed the entry. The chapter map highlights it and clears the flag.</summary>
    public bool IsJustCompleted;

    /// <summary>Bounty skulls that the run has brought.</summary>
    public int skullCount;

    /// <summary>The best figure as it was when the run started.</summary>
    public float ScoreBeforeStart;

    /// <summary>The best figure of all runs. Stored in the settings, not the profile, and keyed by the level id alone.</summary>
    public float BestScore
    {
        get => Settings.GetFloat($"gm_bs_{levelID}");
        set => Settings.Set($"gm_bs_{levelID}", value);
    }

    public bool IsUnlocked() => User.IsTierAvalilable(tier) && User.IsLevelCompleted(RequiredTier, RequiredLevel);

    // ---- hooks, in the order in which a run calls them ----

    public virtual void RefreshActualLevel() { }

    /// <summary>Called when the run is set up.</summary>
    public virtual void OnStart() => (isEnded, IsJustCompleted, skullCount, ScoreBeforeStart) = (false, false, 0, 0);

    /// <summary>
    /// Called every frame with the metres past the start zone, followed by <see cref="OnZombieKilled"/> with the run's kills.
    /// </summary>
    public virtual void OnDistanceTaken(float distance) { }
    public virtual void OnZombieKilled(int count) { }

    /// <summary>Called for every event, after the missions have counted it.</summary>
    public virtual void OnEvent(Mission.eType eventType, float param, bool isAddition) { }

    public virtual void OnEndGame() { }

    /// <summary>The share of a story run's cash that a run pays.</summary>
    public virtual float GetCashMultiplier() => 1;

    // ---- hooks for menus and tables ----

    public virtual DReward? GetReward() => _reward;

    public virtual bool IsCompletedBefore() => false;

    public virtual bool IsVehicleAvailable(eVehicle vhcId) => true;

    /// <summary>Whether the player may drive it here. Any car can carry the gun of a turret ride.</summary>
    internal bool Admits(eVehicle car) =>
        LevelMode == eLevelMode.turret || VehicleDatas.GetVehicleDatas(car) is { } datas && AvailableCarTier.Contains(datas.tier);

    /// <summary>A turret ride brings its own weapon.</summary>
    internal bool Admits(ePartType weapon) => LevelMode != eLevelMode.turret || weapon == ePartType.weapon_rifle_turret;

    /// <summary>The name of the picture on the entry's card.</summary>
    public virtual string GetTexturePath() => "";

    /// <summary>Reads this entry's rows from the current balance table. Returns false if the table is malformed.</summary>
    public virtual bool LoadLevelBalance() => true;

    /// <summary>Three rewards of one item each, as the tables of challenges and turret stages have them.</summary>
    protected static List<DReward> ReadRewards(BalanceRow row)
    {
        var rewards = new List<DReward>();
        for (int cell = 1; cell < 10; cell += 3)
        {
            var reward = new DReward();
            reward.AddItem(new DItem((eItemID)row.Int(cell), row.Int(cell + 1)), row.Int(cell + 2));
            rewards.Add(reward);
        }
        return rewards;
    }

    /// <summary>Pays skulls, and counts them for the results of this run.</summary>
    public void AddSkull(eItemID itemID, int count)
    {
        skullCount += count;
        User.Params[itemID] += count;
        User.OnParamChanged();
    }
}
