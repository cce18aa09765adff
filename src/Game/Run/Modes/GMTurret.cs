namespace Sorvik.Game;

/// <summary>
/// A ride on a fixed path, on which the player only aims and fires. One finished mission makes it a success, and each pays its own
/// reward, again in every ride.
/// </summary>
public sealed class GMTurret : GameMode
{
    public static string balanceString = "";

    /// <summary>The z position of the first road segment.</summary>
    public float startPoint;

    /// <summary>The sort key in the mode's list.</summary>
    public int displayOrder;
    public bool isAvailable = true;
    public int cashPerZombie;

    /// <summary>What each mission pays.</summary>
    public List<DReward> rewards = [];

    public GMTurret(int levelID) : base(eLevelMode.turret, eTier.gm_turret, levelID)
    {
        turretModeData = TurretModeData.GetDataForLevel(levelID);
        IsNight = true;
        FuelEnabled = false;
        IsBeastModeEnabled = false;
    }

    public List<DReward> GetRewards() => rewards;

    /// <summary>One skull for each finished mission.</summary>
    public int GetSkullCount() => Enumerable.Range(0, missions.Count).Count(IsMissionFinished);

    /// <summary>The sum of the finished missions' rewards, or null if it is empty.</summary>
    public override DReward? GetReward()
    {
        var sum = new DReward();
        for (int i = 0; i < rewards.Count; i++)
            if (IsMissionFinished(i)) sum += rewards[i];
        return sum.GetFirstItem().Item is null ? null : sum;
    }

    /// <summary>Pays the finished missions. Returns the reward to show, or null. The skulls in it are paid by the mission system.</summary>
    public DReward? Pay()
    {
        if (GetReward() is not { } reward) return null;
        User.AddReward(reward, true);
        reward.AddItem(new DItem(eItemID.bounty_skull_1, 0), GetSkullCount());
        return reward;
    }

    public override string GetTexturePath() => $"turretCardBackgrounds/Turret_card_background_{levelID - 40000}";

    public override bool LoadLevelBalance()
    {
        var table = new BalanceTable("turret", balanceString.Replace("%", ""));
        if (table.SectionCount != 2) return false;
        foreach (var row in table.RowsOf(levelID - 40000, section: 0, cellCount: 15))
        {
            name = row[1];
            RequiredTier = (eTier)row.Int(2);
            RequiredLevel = row.Int(3);
            missions = [];
            for (int cell = 4; cell < 10; cell += 2)
                if (row.Int(cell) is var type and not 0) missions.Add(new Mission((Mission.eType)type, row.Float(cell + 1)));
            zombieHP = row.Int(10) / 100f;
            displayOrder = row.Int(11);
            cashPerZombie = row.Int(12);
            Energy = row.Int(13);
            isAvailable = row.Int(14) == 1;
        }
        foreach (var row in table.RowsOf(levelID - 40000, section: 1, cellCount: 10)) rewards = ReadRewards(row);
        return true;
    }
}
