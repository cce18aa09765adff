/*
 * Puts the profile in the state of a new player. LoadData calls ResetData when no stored profile
 * can be read; it empties the collections, sets the defaults, adds the starter vehicle and asks
 * for a save. NoAmounts and ForgetLastValidVehicles are shared with the Read methods, so a new and
 * a loaded profile begin from the same base. A value added to the fields table needs its default
 * here as well.
 */
namespace Sorvik.Game;

public static partial class User
{
    /// <summary>Resets the profile to a new player's and saves it. Token totals, quest records and run-time state are kept.</summary>
    public static void ResetData()
    {
        Logger.Log("Set default player data");
        // A new dictionary drops all old balances, so the starter coins and gold must be set after
        // it.
        _params = NoAmounts();
        _params[eItemID.coin] = GameDatas.USER_STARTER_COIN;
        _params[eItemID.gold] = GameDatas.USER_STARTER_GOLD;

        _vehicles.Clear();
        _weapons.Clear();
        _ammos.Clear();
        _mysteryBoxes.Clear();
        _pvpSaveDatas.Clear();
        _challengeActualStars.Clear();
        OwnedAvatars.Clear();
        TimerSaveDatas.Clear();
        Unannounced.Clear();
        KeptReward = null;
        CompletedTutorials.Clear();
        (IsForgeEnabled[0], IsForgeEnabled[1], IsForgeEnabled[2]) = (true, false, false);

        Name = GameDatas.USER_DEFAULT_NAME;
        Age = -1;
        (SelectedAvatar, IsAvatarSet) = (0, false);
        _selectedVehicle = GameDatas.USER_STARTERVEHICLE;
        SelectedWeapon = ePartType.none;
        ForgetLastValidVehicles();
        (Control, TiltSensitivity) = (eControl.touch, 0.5f);
        // Music, notifications and gore mode go to the device settings at once; sound waits for
        // SaveData to store it.
        IsSoundEnabled = IsMusicEnabled = IsNotificationEnabled = IsGoreModeEnabled = true;

        foreach (var tier in tierTypes) ActualMissionLevel[tier] = 1;
        (LastSelectedTier, LastSelectedLevelId) = (eTier.tier1, 0);
        VIPPoints = MetascorePoints = 0;
        (ActualDailyBonusDay, IsActualBonusClaimed, LastDailyBonusSavedTimeTicks) = (0, false, DailyBonus.GetNow().Ticks);
        LastVersion = ServerCommunication.CLIENT_VERSION;

        BestCash = BestScore = BestKills = BestCombo = TotalKills = PlayCount = RoadMysteryBoxCount = LastPaidEnduranceReward = 0;
        BestDistance = TotalDistance = PlayTime = IngameTime = CrateGenerateMaxDistance = 0;
        HasIAP_Any = HasIAP_DoubleCoins = HasIAP_NoAds = HasIAP_HalfPriceCars = false;
        HasIAP_UnlimitedStoryEnergy = HasIAP_UnlimitedTurretEnergy = HasIAP_UnlimitedChallengeEnergy =
            HasIAP_UnlimitedEnduranceEnergy = HasIAP_UnlimitedPVPEnergy = false;

        // Must follow the clearing of _vehicles, or the selected starter vehicle would not be
        // owned.
        AddVehicle(GameDatas.USER_STARTERVEHICLE);
        // Does nothing until the profile is loaded and the first login is over, so at the first
        // start the new profile stays in memory.
        SaveData();
    }

    /// <summary>
    /// Gives each reward type an entry, so a lookup finds 0 instead of throwing. ToDictionary
    /// throws if a type is listed twice.
    /// </summary>
    private static Dictionary<eItemID, int> NoAmounts() => RewardTypes.All.ToDictionary(item => item, _ => 0);

    private static void ForgetLastValidVehicles()
    {
        LastValidSelectedVehicle.Clear();
        // ReadRest falls back to the same eVehicle.max for an entry without a readable vehicle.
        foreach (var tier in chapters) LastValidSelectedVehicle[tier] = eVehicle.max;
    }
}
