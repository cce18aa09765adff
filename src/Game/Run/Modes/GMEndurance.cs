using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A league run: it lasts until the car is wrecked and is measured by one figure, metres or kills. The best figure is
/// posted to the player's league, which pays its places every day.
/// </summary>
public sealed class GMEndurance : GameMode
{
    public static string balanceString = "";

    private const int PlaceCount = 15;

    /// <summary>Text keys.</summary>
    public string task_Text = "", task_GameOverText = "";

    /// <summary>The key of the text that writes the figure, such as "{0} m".</summary>
    public string Metric = "";

    /// <summary>The event that ends the run. The run loop sends <c>NoEvent</c> when fuel or armor has run out.</summary>
    public Mission.eType FailedEvent = Mission.eType.NoEvent;

    /// <summary>For each league what its places pay, the first place first.</summary>
    public readonly Dictionary<int, List<DReward>> Rewards;

    /// <summary>Signs beside the road show where the rivals' runs ended.</summary>
    public readonly bool isRecordMarkerEnabled;

    /// <summary>The sort key in the mode's list.</summary>
    public int displayOrder;

    /// <summary>False until the balance table enables the entry.</summary>
    public bool isAvailable;

    /// <summary>Always the earliest date: there is no waiting time between runs.</summary>
    public readonly DateTime nextPlayTime = DateTime.MinValue;

    /// <summary>The player's figure in his league group when the run began; 0 while the league is not loaded.</summary>
    public float _startEnduranceParam { get; private set; }

    /// <summary>The figure of the last run.</summary>
    public float FinalScore { get; private set; }

    /// <param name="figure">The event that is counted. Its mission's progress is the run's figure.</param>
    public GMEndurance(int levelID, Mission.eType figure, Dictionary<int, List<DReward>> rewards)
        : base(eLevelMode.endurance, eTier.gm_endurance, levelID)
    {
        missions = [new Mission(figure, NeverReached)];
        Rewards = rewards;
        isRecordMarkerEnabled = figure == Mission.eType.Distance;
        FuelEnabled = false;
        IsLayZombieEnabled = false;
    }

    private const float NeverReached = 1e9f;

    public string Task_Text => Localization.Localize(task_Text);
    public string Task_GameOverText => Localization.Localize(task_GameOverText);

    public bool IsAvailable() => isAvailable;

    public override float GetCashMultiplier() => 0.2f;

    public override string GetTexturePath()
    {
        int picture = levelID switch
        {
            20001 => 1,
            20003 => 3,
            20005 => 2,
            // Arbitrary, but the same for each entry every time.
            _ => new Rng(levelID + 1).Range(1, 4),
        };
        return $"EnduranceCardBackgrounds/Endurance_card_background_0{picture}";
    }

    public override void OnStart()
    {
        base.OnStart();
        ScoreBeforeStart = BestScore;
        _startEnduranceParam = EnduranceRecordMarkerManager.GetMyRank(EnduranceManager.Instance.GetRanks(levelID))?.score ?? 0;
    }

    public override void OnEvent(Mission.eType eventType, float param, bool isAddition)
    {
        // The wreck still slides and counts for some seconds, in which the power may fail.
        if (eventType == Mission.eType.Die_OutOfArmor) PostFigure();
        if (eventType != FailedEvent || GameLogic.Instance is not { State: GameLogic.eState.inprogress } run) return;
        // A wreck has its own ending, which leaves time to see it.
        if (run.vehicle is not { _actualArmor: <= 0 }) run.ChangeState(GameLogic.eState.enduranceEnded);
    }

    public override void OnDistanceTaken(float distance)
    {
        base.OnDistanceTaken(distance);
        if (missions[0].type == Mission.eType.Distance) GameLogic.Instance?.hud?.SetEnduranceParameterDistance(distance);
    }

    public override void OnZombieKilled(int count)
    {
        base.OnZombieKilled(count);
        if (missions[0].type == Mission.eType.KillZombies) GameLogic.Instance?.hud?.SetEnduranceParameterKills(count);
    }

    public override void OnEndGame()
    {
        if (isEnded) return;
        base.OnEndGame();
        PostFigure();
        isEnded = true;
    }

    private void PostFigure()
    {
        FinalScore = missionParams[0];
        // After midnight yesterday's best must not be posted for the new day.
        EnduranceManager.Instance.CheckNewDay();
        if (FinalScore > BestScore) BestScore = FinalScore;
        EnduranceManager.Instance.SendGroupScore(levelID, BestScore);
    }

    public override bool LoadLevelBalance()
    {
        var table = new BalanceTable("endurance", balanceString.Replace("%", ""));
        if (table.SectionCount != 2) return false;
        int number = levelID - 20000;
        foreach (var row in table.RowsOf(number, section: 0, cellCount: 13))
        {
            name = row[1];
            RequiredTier = (eTier)row.Int(3);
            RequiredLevel = row.Int(4);
            AvailableCarTier = [(eTier)row.Int(5)];
            if (row.Int(6) is var vehicle and >= 0) AvailableCarIDs = [(eVehicle)vehicle];
            zombieHP = row.Float(7) / 100;
            displayOrder = row.Int(10);
            Energy = row.Int(11);
            isAvailable = row.Int(12) == 1;
        }
        foreach (var row in table.Rows(1))
            if (row[0] == number.ToString()) ReadReward(row);
        return true;
    }

    /// <summary>A row replaces the reward of one place in one league and leaves the others.</summary>
    private void ReadReward(BalanceRow row)
    {
        if (row.Count < 5)
        {
            row.Report($"{row.Count} cells in place of 5 or 6");
            return;
        }
        int place = row.Int(2);
        if (place is < 1 or > PlaceCount)
        {
            row.Report($"there is no place {place}");
            return;
        }
        if (!Rewards.TryGetValue(row.Int(1), out var places)) Rewards[row.Int(1)] = places = [];
        while (places.Count < PlaceCount) places.Add(new DReward());
        places[place - 1] = new DReward();
        places[place - 1].AddItem(new DItem((eItemID)row.Int(3), row.Count > 5 ? row.Int(5) : 0), row.Int(4));
    }
}
