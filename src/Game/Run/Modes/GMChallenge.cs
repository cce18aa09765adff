namespace Sorvik.Game;

/// <summary>
/// A short run without fuel and beast mode. The vehicle has three armor points and loses one at every hit; what is left of them at the
/// goal are the stars.
/// </summary>
public sealed partial class GMChallenge : GameMode
{
    /// <summary>What is to be done, and what each star pays.</summary>
    /// <param name="missions">Failing one of them loses the challenge; only reaching the goal wins it.</param>
    /// <param name="distance">Metres to the goal; 0 for none.</param>
    /// <param name="description">A text key with a {0}, which receives <paramref name="descParam"/>.</param>
    public sealed class Task(
        List<Mission> missions, float distance, string description, string descParam, string specialText, List<DReward> rewards)
    {
        public readonly List<Mission> missions = missions;
        public readonly float distance = distance;
        public List<DReward> rewards = rewards;

        public string Description =>
            Localization.Localize(description, descParam.Replace(".", Localization.Numbers.NumberDecimalSeparator));
        public string SpecialText => Localization.Localize(specialText);
    }

    public static string balanceString = "";

    public readonly Task task;

    /// <summary>0 to 2.</summary>
    public int difficulty;

    /// <summary>The sort key in the mode's list.</summary>
    public int displayOrder;
    public bool isAvailable = true;

    /// <summary>A time limit in seconds and a lent part. Only stored: no rule reads them.</summary>
    public float TimeLimit { get; init; }
    public ePartType AddedPart { get; init; } = ePartType.none;

    private float actualDistance;

    public GMChallenge(int levelID, Task task) : base(eLevelMode.challenge, eTier.gm_challenge, levelID)
    {
        this.task = task;
        FuelEnabled = false;
        IsBeastModeEnabled = false;
        RefreshActualLevel();
    }

    public float DistanceLimit => task.distance;

    public bool IsAvailable() => isAvailable;

    public Task GetActualTask() => task;

    public List<DReward> GetRewards() => task.rewards;

    /// <summary>The reward of this one star, counted from 1.</summary>
    public DReward GetRewardAt(int stars) => stars >= 1 && stars <= task.rewards.Count ? task.rewards[stars - 1] : new DReward();

    /// <summary>The sum of the rewards of the first <paramref name="stars"/> stars.</summary>
    public DReward GetReward(int stars) => task.rewards.Take(stars).Aggregate(new DReward(), (sum, reward) => sum + reward);

    public override string GetTexturePath() => $"ChallengeCardBackgrounds/challenge_card_background_{levelID - 10000}";

    public override void RefreshActualLevel() => missions = [.. task.missions];

    public override void OnStart()
    {
        base.OnStart();
        actualDistance = 0;
    }

    public override void OnEvent(Mission.eType eventType, float param, bool isAddition)
    {
        switch (eventType)
        {
            case Mission.eType.MissZombie:
                // If the state stayed inprogress, the car would drive on behind the results.
                if (GameLogic.Instance is { State: GameLogic.eState.inprogress } run) run.ChangeState(GameLogic.eState.challengeFailed);
                GameLogic.Instance?.OnEndGame();
                break;
            case Mission.eType.Distance when task.distance > 0:
                actualDistance += param;
                if (actualDistance >= task.distance) ReachGoal();
                break;
        }
    }

    /// <summary>A car that rolls on after the end, or a wreck that slides over the line, wins nothing.</summary>
    private void ReachGoal()
    {
        if (isEnded || GameLogic.Instance is not { State: GameLogic.eState.inprogress, vehicle: { } vehicle } run) return;
        int stars = (int)vehicle._actualArmor;
        if (stars < 1) return;
        AddSkull(eItemID.bounty_skull_1, stars);
        Metascore.Instance.AddPoints(eMetascore.Challenge_lvl_1, 1);
        User.SetChallengeActualStar(levelID, stars);
        run.ChangeState(GameLogic.eState.challengeCompleted);
        IsJustCompleted = true;
    }

    public override void OnDistanceTaken(float distance)
    {
        base.OnDistanceTaken(distance);
        for (int i = 0; i < missions.Count; i++)
        {
            if (missions[i].type == Mission.eType.Distance)
                GameLogic.Instance?.hud?.SetChallengeParameter(Math.Clamp(distance / missions[i].paramReach, 0, 1) * 100);
            if (IsMissionFailed(i) && GameLogic.Instance is { State: GameLogic.eState.inprogress } run)
                run.ChangeState(GameLogic.eState.challengeFailed);
        }
    }

    public override void OnEndGame()
    {
        base.OnEndGame();
        isEnded = true;
    }

    public override bool LoadLevelBalance()
    {
        var table = new BalanceTable("challange", balanceString);
        if (table.SectionCount != 2) return false;
        foreach (var row in table.RowsOf(levelID - 10000, section: 0, cellCount: 10))
        {
            name = row[1];
            RequiredTier = (eTier)row.Int(2);
            RequiredLevel = row.Int(3);
            AvailableCarTier = [(eTier)row.Int(4)];
            if (row.Int(5) is var vehicle and >= 0) AvailableCarIDs = [(eVehicle)vehicle];
            difficulty = row.Int(6);
            displayOrder = row.Int(7);
            Energy = row.Int(8);
            isAvailable = row.Int(9) == 1;
        }
        foreach (var row in table.RowsOf(levelID - 10000, section: 1, cellCount: 10)) task.rewards = ReadRewards(row);
        return true;
    }
}
