namespace Sorvik.Game;

// What the constants mean for this player: open features, and what a timer costs.
public static partial class GameDatas
{
    /// <summary>True once the stage of the unlock point is completed.</summary>
    public static bool IsFeatureUnlocked(sUnlockTier ut) => User.IsLevelCompleted(ut.tier, ut.levelID);

    public static bool IsForgeUnlocked() => IsFeatureUnlocked(new sUnlockTier(eTier.tier1, FORGE_TUTORIAL_LEVEL));

    public static bool IsBountyUnlocked() => IsFeatureUnlocked(BOUNTY_UNLOCK_LEVEL);

    /// <summary>Nothing asks this: the hub's button tests both values itself.</summary>
    public static bool IsPVPUnlocked() => PVP_ENABLED && IsFeatureUnlocked(PVP_UNLOCK_LEVEL);

    /// <summary>Gold for opening a forge slot, counted from 0; the first is free.</summary>
    public static int GetForgeUnlockGoldPrice(int idx) => idx switch
    {
        1 => UNLOCK_FORGE_2_GOLD_PRICE,
        2 => UNLOCK_FORGE_3_GOLD_PRICE,
        _ => 0,
    };

    /// <summary>Seconds that a rewarded video takes off a running timer.</summary>
    public static float GetVideoSpeedUpTime(eTimerType timerType) => timerType switch
    {
        eTimerType.car_part => REWARDED_VIDEO_SPEEDUP_TIME_PART,
        eTimerType.forge or eTimerType.forge2 or eTimerType.forge3 => REWARDED_VIDEO_SPEEDUP_TIME_FORGE,
        eTimerType.daily_reward_box => REWARDED_VIDEO_SPEEDUP_TIME_DAILY_REWARD_BOX,
        eTimerType.explore => REWARDED_VIDEO_SPEEDUP_TIME_EXPLORE,
        _ => REWARDED_VIDEO_SPEEDUP_TIME_GENERAL,
    };

    /// <summary>The factor on the gold that finishes a timer early.</summary>
    public static float GetSpeedUpMultiplier(eTimerType timerType) => timerType switch
    {
        eTimerType.car_part => SPEEDUP_MULTIPLIER_PART,
        eTimerType.forge or eTimerType.forge2 or eTimerType.forge3 => SPEEDUP_MULTIPLIER_FORGE,
        eTimerType.daily_reward_box => SPEEDUP_MULTIPLIER_DAILY_REWARD_BOX,
        eTimerType.explore => SPEEDUP_MULTIPLIER_EXPLORER,
        _ => 1,
    };

    /// <summary>The names of a challenge's three difficulties.</summary>
    public static List<string> levelNames =>
    [
        Localization.Localize("CHALLENGE_level_1"),
        Localization.Localize("CHALLENGE_level_2"),
        Localization.Localize("CHALLENGE_level_3"),
    ];
}
