using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>Something countable that the player owns: an item, or a level of a car.</summary>
internal readonly record struct Holding(string Kind, object Of)
{
    public const string Item = "item", Ammo = "ammo";

    public static readonly Holding Skulls = new(Item, eItemID.bounty_skull_1);

    /// <summary>What was bought or won once, whatever is spent later.</summary>
    public bool IsForGood => Kind is "owned" or "upgrades" or "parts" or "open" or "points";

    public override string ToString() => $"{Kind} {Of}";
}

/// <summary>Shows that the game has marked a reward as paid.</summary>
internal readonly record struct Receipt(string Kind, object Number, bool MustPay = true, bool IsDaily = false)
{
    public override string ToString() => $"{Kind} {Number}";
}

internal readonly record struct RunningTimer(eTimerType Type, int Id, DateTime End, bool MustPay)
{
    /// <summary>The holding that must rise by one when the timer ends; null for a timer that was not started by a purchase.</summary>
    public Holding? Delivers => Type switch
    {
        eTimerType.car_fuel or eTimerType.car_armor => new("upgrades", (eVehicle)Id),
        eTimerType.car_part => new("parts", (eVehicle)Id),
        eTimerType.car => new("owned", (eVehicle)Id),
        eTimerType.weapon_damage or eTimerType.weapon_reload => new("upgrades", (ePartType)Id),
        eTimerType.weapon => new("owned", (ePartType)Id),
        _ => null,
    };

    public override string ToString() => $"timer {Type} {Id} to {End:s}";
}

/// <summary>All that the <see cref="Ledger"/> needs to know of the player in one frame.</summary>
internal sealed class Estate
{
    /// <summary>Evolving resets the upgrade levels to 0, so each evolution counts for more than all levels together.</summary>
    private const int LevelsOfEvolution = 100;

    /// <summary>Not counted, because a car gets its stock parts free when it is first shown.</summary>
    private static readonly HashSet<ePartType> stockParts =
        [.. Enum.GetValues<ePartType>().Where(static part => part.ToString().EndsWith("_stock"))];

    public readonly Dictionary<Holding, long> Holdings = [];
    public readonly HashSet<Receipt> Receipts = [];
    public readonly List<RunningTimer> Timers = [];

    private int bounties;
    private bool isReviving;

    public MenuTutorial.eID Tutorial { get; private set; }

    /// <summary>Completed quests that nobody has claimed.</summary>
    private int owedQuests;

    /// <summary>Whether the time of such quests has ended: the hub pays them unasked, and that may complete another.</summary>
    private bool isRewardKept;

    /// <summary>The keys of all modes together; null before the login.</summary>
    public int? Keys { get; private set; }

    public Estate Read()
    {
        ReadHoldings();
        ReadReceipts();
        Timers.Clear();
        foreach (var timer in User.TimerSaveDatas)
            Timers.Add(new RunningTimer(timer.type, timer.id, timer.EndDate, timer.WaitsForCollection && timer.isSuccessful));
        Keys = User.Energy_Story?.GetEnergies() + User.Energy_Challenge?.GetEnergies() + User.Energy_Endurance?.GetEnergies() +
            User.Energy_PVP?.GetEnergies() + User.Energy_Turret?.GetEnergies();
        Tutorial = User.ActualTutorialId;
        (owedQuests, isRewardKept) = (QuestSystem.GetAllNotClaimedQuests().Count, User.KeptReward != null);
        isReviving = GameLogic.Instance is
        { State: GameLogic.eState.endedFuel or GameLogic.eState.endedArmor, CanRevive: false, HasEnded: false };
        bounties = 0;
        // There are no bounties before the login.
        for (int i = 1; i <= BountySystem.BOUNTY_COUNT && Keys != null; i++)
            bounties = HashCode.Combine(bounties, BountySystem.GetBountyByIndex(i)?.ID);
        return this;
    }

    public List<(Holding What, long By)> ChangesSince(Estate before)
    {
        List<(Holding, long)> changes = [];
        foreach (var (what, amount) in Holdings)
            if (amount - before.Holdings.GetValueOrDefault(what) is not 0 and var by) changes.Add((what, by));
        foreach (var (what, amount) in before.Holdings)
            if (!Holdings.ContainsKey(what)) changes.Add((what, -amount));
        return changes;
    }

    public bool HasPaidQuestSince(Estate before) => owedQuests < before.owedQuests || before.isRewardKept && !isRewardKept;

    /// <summary>True after a purchase that adds no holding: a timer started or shortened, keys, a revive, new bounties.</summary>
    public bool HasServiceSince(Estate before) =>
        !Timers.SequenceEqual(before.Timers) || Keys > before.Keys || isReviving && !before.isReviving || bounties != before.bounties;

    /// <summary>What a crash must leave together. Magazines are left out, because a run fires them before it pays.</summary>
    public Dictionary<string, long> Wealth()
    {
        var wealth = Holdings.Where(static entry => entry.Key.Kind != Holding.Ammo)
            .ToDictionary(static entry => $"{entry.Key}", static entry => entry.Value);
        foreach (var receipt in Receipts)
            if (receipt.Kind is "achievement" or "gift") wealth[$"{receipt}"] = 1;
        return wealth;
    }

    private void ReadHoldings()
    {
        Holdings.Clear();
        foreach (var (item, amount) in User.Params) Hold(Holding.Item, item, amount);
        foreach (var (id, count) in User.GetMysteryBoxes()) Hold("box", id, count);
        foreach (var family in Enum.GetValues<eWeaponCollection>()) Hold(Holding.Ammo, family, User.GetAmmo(family));
        foreach (var (car, state) in User.GetAllVehicleSaveDatas())
        {
            Hold("owned", car, 1);
            Hold("upgrades", car, state.evolveLevel * LevelsOfEvolution + state.fuelLevel + state.armorLevel);
            Hold("parts", car, state.ownedPartList.Count(static part => !stockParts.Contains(part)));
        }
        foreach (var (weapon, state) in User.GetAllWeaponSaveDatas())
        {
            // The turret's rifle is given with its stage.
            if (weapon != ePartType.weapon_rifle_turret) Hold("owned", weapon, 1);
            Hold("upgrades", weapon, state.evolveLevel * LevelsOfEvolution + state.damageLevel + state.cooldownLevel);
        }
        Hold("open", "furnaces", User.IsForgeEnabled.Count(static isOpen => isOpen));
        Hold("points", "VIP", (long)User.VIPPoints);

        void Hold<T>(string kind, T of, long amount) where T : notnull
        {
            if (amount != 0) Holdings[new Holding(kind, of)] = amount;
        }
    }

    private void ReadReceipts()
    {
        Receipts.Clear();
        foreach (var quest in QuestSystem.GetAllQuests())
            if (quest.IsClaimed()) Receipts.Add(new("quest", quest.ID, MustPay: false, IsDaily: quest.Type == Quest.eType.daily));
        foreach (var (id, achievement) in AchievementSystem.achievements)
            if (achievement.isRewardClaimed) Receipts.Add(new("achievement", id));
        if (DailyBonus.isActualBonusClaimed) Receipts.Add(new("bonus of day", DailyBonus.GetActualDay()));
        if (User.IsStarterRewardAdded) Receipts.Add(new("gift", "for new players"));
        if (MissionSystem.IsUserGetRewardButLeveUpNotReset)
            Receipts.Add(new("stage", (MissionSystem.needToHandleLevelUp_Tier, MissionSystem.needToHandleLevelUp_LevelID)));
        Receipts.Add(new("league prize", User.LastPaidEnduranceReward, MustPay: false));
        Receipts.Add(new("run that ended at playing time", User.IngameTime, MustPay: false));
        foreach (string id in User.PaidTournaments.Split(';', StringSplitOptions.RemoveEmptyEntries))
            Receipts.Add(new("tournament", id, MustPay: false));
        foreach (var tournament in PvPManager.tournaments ?? [])
            if (User.GetPVPSaveData(tournament.ID) is var record)
                Receipts.Add(new("arena rank", (tournament.ID, record.MaxRank, record.MaxSubRank), MustPay: false));
    }
}
