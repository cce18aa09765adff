using System.Text.Json.Nodes;
using Sorvik.Engine;
using static Sorvik.Game.CGame;

namespace Sorvik.Game;

// The balance tables that the game server sends with its replies.
public static partial class User
{
    /// <summary>
    /// A balance table: its name in the log, the field that holds its text, and its reader. The reader is given the error message to log,
    /// and returns false for a malformed text.
    /// </summary>
    private sealed record Balance(eBalanceType Type, string Name, Place<string> Text, Func<string, bool> Read);

    private static readonly Balance[] balances =
    [
        new(eBalanceType.vehicle, "VEHICLE", () => ref VehicleDatas.balanceString,
            error => UpgradeLadder.AreSound(new BalanceTable("vehicle", VehicleDatas.balanceString)) &&
                Each(VehicleDatas.datas, vehicle => vehicle.LoadVehicleDatas(), vehicle => $"{error} {vehicle.vType}")),
        new(eBalanceType.weapon, "WEAPON", () => ref WeaponDatas.balanceString,
            error => UpgradeLadder.AreSound(new BalanceTable("weapon", WeaponDatas.balanceString)) &&
                Each(WeaponDatas.datas, weapon => weapon.LoadWeaponDatas(), _ => error)),
        new(eBalanceType.level, "LEVEL", () => ref Level.balanceString, ReadStages),
        new(eBalanceType.general, "GAMEPLAY", () => ref GameDatas.generalBalanceString, One(GameDatas.LoadGeneralDatas)),
        new(eBalanceType.parts, "PART", () => ref GameDatas.partsBalanceString, One(GameDatas.LoadPartDatas)),
        new(eBalanceType.bundles, "BUNDLE", () => ref GameDatas.bundleString, One(GameDatas.LoadBundleDatas)),
        new(eBalanceType.mysteryboxes, "MYSTERY", () => ref GameDatas.mysteryString, One(GameDatas.LoadMysteryBoxDatas)),
        new(eBalanceType.vipSystem, "VIP", () => ref VIPSystem.balanceString, One(VIPSystem.LoadVipSystemDatas)),
        new(eBalanceType.metascore, "METASCORE", () => ref Metascore.balanceString, One(Metascore.LoadMetascoreDatas)),
        new(eBalanceType.pvp, "PVP", () => ref PvPManager.balanceString, One(PvPManager.LoadPVPTournaments)),
        new(eBalanceType.challange, "CHALLENGE", () => ref GMChallenge.balanceString, error => Levels(eTier.gm_challenge, error)),
        new(eBalanceType.endurance, "ENDURANCE", () => ref GMEndurance.balanceString, error => Levels(eTier.gm_endurance, error)),
        new(eBalanceType.quests, "QUEST", () => ref GameDatas.questBalanceString, One(QuestSystem.LoadQuests)),
        new(eBalanceType.dailyreward, "DAILY REWARD", () => ref GameDatas.dailyRewardBalanceString, One(DailyBonus.LoadDailyRewards)),
        new(eBalanceType.turret, "TURRET", () => ref GMTurret.balanceString, error => Levels(eTier.gm_turret, error)),
        new(eBalanceType.bounty, "BOUNTY", () => ref GameDatas.bountyBalanceString, One(BountySystem.LoadBountyBalances)),
    ];

    /// <summary>Loads the tables of a server reply. For a malformed table the previous one is restored.</summary>
    public static void LoadBalances(JsonObject reply)
    {
        if (reply.Object("bal") is not { } data) return;
        foreach (var (key, type) in ServerBalances.Keys)
            if (data.Text(key) is { } text && text.Trim() != "") Load(Array.Find(balances, balance => balance.Type == type)!, text);
        MissionSystem.RefreshNewFeatures();
        if (data.Int("id") is { } id) LastBalanceVersion = id;

        // The starter gift is defined in the bundle table, so it can't be paid earlier.
        if (IsStarterRewardAdded || GameDatas.GetStarterBoxData() is not { } gift) return;
        AddReward(gift.Reward, true);
        IsStarterRewardAdded = true;
    }

    private static void LoadBuiltInBalances()
    {
        var tables = new JsonObject();
        foreach (var (key, text) in ServerBalances.BuiltIn()) tables[key] = text;
        LoadBalances(new JsonObject { ["bal"] = tables });
    }

    private static void Load(Balance balance, string text)
    {
        string before = balance.Text();
        balance.Text() = text;
        bool isLoaded = TryRead(balance, "1. ");
        if (isLoaded) SaveBalanceString(balance.Type, text);
        else
        {
            // The previous tournament table is not restored: it would bring back finished tournaments.
            balance.Text() = balance.Type == eBalanceType.pvp ? "" : before;
            if (balance.Text() != "") TryRead(balance, "2. ");
        }
        if (balance.Type == eBalanceType.level) MissionSystem.AddMissingStages();
    }

    private static bool TryRead(Balance balance, string attempt)
    {
        string error = $"{attempt}ERROR IN {balance.Name} BALANCE!!";
        try
        {
            return balance.Read(error);
        }
        catch (Exception fault)
        {
            Log.Error(error, fault);
            return false;
        }
    }

    private static Func<string, bool> One(Func<bool> load) => error =>
    {
        if (load()) return true;
        Log.Error(error);
        return false;
    };

    /// <summary>Loads a table whose records each read their own rows. All records are loaded, even after one has failed.</summary>
    private static bool Each<T>(IEnumerable<T> records, Func<T, bool> load, Func<T, string> error)
    {
        bool isLoaded = true;
        foreach (var record in records)
            if (!load(record))
            {
                Log.Error(error(record));
                isLoaded = false;
            }
        return isLoaded;
    }

    private static bool Levels(eTier tier, string error) => Levels(level => level.tier == tier, error);

    private static bool Levels(Func<GameMode, bool> which, string error) =>
        Each(MissionSystem.MissionLevels.Where(which), level => level.LoadLevelBalance(), _ => error);

    private static bool ReadStages(string error)
    {
        Level.RerfeshBalanceStrings();
        return Levels(level => level.LevelMode == GameMode.eLevelMode.level, error);
    }
}
