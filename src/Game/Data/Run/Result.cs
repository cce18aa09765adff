namespace Sorvik.Game;

/// <summary>The outcome of a run, put together by the run loop at its end and shown by the results screens.</summary>
public sealed class Result
{
    public GameMode? GameMode;
    public GameLogic.eState State;

    /// <summary>Cash in all, and the parts that it is made of.</summary>
    public int CashReward;
    public int CashRewardWithDoubleCoins;
    public int CashRewardVIP;
    public int CashReward_score;
    public int CashReward_kills;
    public int CashReward_collected;
    public int CashReward_vehicle;

    /// <summary>Percent.</summary>
    public int VehicleCashBonus;
    public int DoubleCashBonus;
    public bool IsBestCash;

    /// <summary>What the supply crates held, paid with the cash; null without any.</summary>
    public DReward? CrateReward;

    public int Score;
    public int BestScore;
    public bool IsBestScore;
    public int Kills;
    public int BestKills;
    public bool IsBestKills;
    public float Distance;
    public float BestDistance;
    public bool IsBestDistance;
    public int Combo;
    public int BestCombo;
    public bool IsBestCombo;
    public int CoinsCollected;

    /// <summary>Seconds.</summary>
    public float Time;
    public float ElapsedTime;

    /// <summary>The stage was completed by this very run.</summary>
    public bool IsJustCompleted;
    public bool IsTurretCompleted;

    /// <summary>A challenge's stars: the armor left at the goal.</summary>
    public int Stars => IsJustCompleted ? Armor : 0;
    public bool IsDebugCompleted;

    /// <summary>What was left of the armor.</summary>
    public int Armor;
}
