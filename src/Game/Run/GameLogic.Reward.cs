/*
 * Turns the run's counters into a Result. CreateResult copies them and has Pay fill in the cash
 * fields, which credits nothing to the player yet. UpdateBests compares a result with the bests
 * stored in User, so it needs one that Pay has already filled. CreateResult and Pay need gameMode
 * to be set.
 */
namespace Sorvik.Game;

// What a run pays, and the record that the results screens show.
public sealed partial class GameLogic
{
    private const int CashPerKill = 3, CashPerTurretKill = 10, CashPerCoin = 10;

    /// <summary>Cash for each point: the more points, the less each is worth.</summary>
    public static float CalculateScoreConversionRate(float score) => 1 / (MathF.Pow(1.0018f, MathF.Sqrt(score)) * 150);

    internal Result CreateResult()
    {
        var result = new Result
        {
            GameMode = gameMode,
            State = State,
            Time = _elapsedTime,
            ElapsedTime = _elapsedTime,
            Score = (int)_score,
            Kills = _kills,
            Distance = DistanceReal,
            Combo = _bestKillCombo,
            CoinsCollected = _coinsCollected,
            IsJustCompleted = gameMode!.IsJustCompleted,
            IsTurretCompleted = IsTurretCompleted,
            Armor = (int)(vehicle?._actualArmor ?? 0),
        };
        Pay(result);
        return result;
    }

    private void Pay(Result result)
    {
        bool isTurret = IsMode(GameMode.eLevelMode.turret);
        float share = gameMode!.GetCashMultiplier(), vehicleBonus = vehicle?._extraCashMultiplier ?? 1;
        // With a share of 1, 10,000 points pay 56: the rate is 1 / (1.0018^100 * 150), about
        // 0.00557.
        result.CashReward_score = isTurret ? 0 : Nearest(_score * CalculateScoreConversionRate(_score) * share);
        result.CashReward_kills = Nearest(_kills * (isTurret ? CashPerTurretKill : CashPerKill) * share);
        result.CashReward_collected = _coinsCollected * CashPerCoin;

        int cash = result.CashReward_score + result.CashReward_kills + result.CashReward_collected;
        result.CashReward = (int)(cash * vehicleBonus);
        // Taken as the difference, so that the parts still add up to the truncated total: 101 cash
        // at a bonus of 1.25 gives 126, of which 25 are the vehicle's.
        result.CashReward_vehicle = result.CashReward - cash;
        result.VehicleCashBonus = Nearest((vehicleBonus - 1) * 100);
        // CashBonus is a multiplier, so 1 adds nothing. It applies on top of the vehicle's bonus.
        result.CashRewardVIP = (int)(result.CashReward * (VIPSystem.Instance.CashBonus - 1));
        int paid = result.CashReward + result.CashRewardVIP;
        if (User.GetTimerSaveData(eTimerType.double_cash) != null) result.DoubleCashBonus = paid;
        // The other modes pay in their own way.
        if (IsMode(GameMode.eLevelMode.level) || IsMode(GameMode.eLevelMode.endurance))
            result.CashRewardWithDoubleCoins = paid + result.DoubleCashBonus;

        // Halves go to the even neighbour: 2.5 becomes 2, and 3.5 becomes 4.
        static int Nearest(float value) => (int)MathF.Round(value);
    }

    /// <summary>Only story runs set personal bests, but every result carries them.</summary>
    private void UpdateBests(Result result)
    {
        if (IsMode(GameMode.eLevelMode.level))
        {
            // Leaves out DoubleCashBonus, so a running timer can't raise the record.
            result.IsBestCash = Raise(ref User.BestCash, result.CashReward + result.CashRewardVIP);
            result.IsBestScore = Raise(ref User.BestScore, result.Score);
            result.IsBestDistance = Raise(ref User.BestDistance, result.Distance);
            result.IsBestKills = Raise(ref User.BestKills, result.Kills);
            result.IsBestCombo = Raise(ref User.BestCombo, result.Combo);
        }
        (result.BestScore, result.BestDistance) = (User.BestScore, User.BestDistance);
        (result.BestKills, result.BestCombo) = (User.BestKills, User.BestCombo);

        // Overwrites the stored best through the reference, and only for a strictly greater value:
        // equalling a best is no new record.
        static bool Raise<T>(ref T best, T now) where T : IComparable<T>
        {
            if (best.CompareTo(now) >= 0) return false;
            best = now;
            return true;
        }
    }
}
