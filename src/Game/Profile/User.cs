using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The player's profile: belongings, progress and choices. Its methods ask for a save of what they change, and the profile is then written
/// once, at the end of the frame. What is changed by hand needs a call of <see cref="OnParamChanged"/>, or waits for the next save.
/// </summary>
public static partial class User
{
    /// <summary>Runs the boot if the profile is accessed before it.</summary>
    static User() => Boot.EnsureStarted();

    public static readonly eTier[] tierTypes = Enum.GetValues<eTier>();

    /// <summary>The item kinds that <see cref="Params"/> counts; a price keeps its amounts in this order.</summary>
    public static eItemID[] rewardTypes => RewardTypes.All;
    public static int rewardTypesCount => RewardTypes.All.Length;

    // ---- what the player owns ----

    private static readonly OrderedDictionary<eVehicle, VehicleSaveData> _vehicles = [];
    private static readonly OrderedDictionary<ePartType, WeaponSaveData> _weapons = [];
    private static readonly Dictionary<eWeaponCollection, int> _ammos = [];
    private static readonly Dictionary<int, int> _mysteryBoxes = [];
    private static readonly Dictionary<int, PVPSaveData> _pvpSaveDatas = [];
    public static readonly List<int> OwnedAvatars = [];

    /// <summary>Which of the three forge slots are open.</summary>
    public static readonly bool[] IsForgeEnabled = [true, false, false];

    /// <summary>The running timers, by kind; at most one of each.</summary>
    public static readonly List<TimerSaveData> TimerSaveDatas = [];

    // ---- the player's choices ----

    /// <summary>Empty when the player has entered nothing; read <see cref="ShownName"/> to draw it.</summary>
    public static string Name = "";

    private const int LongestShownName = 16;

    /// <summary>The name as labels draw it. The first start's name field takes longer ones than they have room for.</summary>
    public static string ShownName => string.IsNullOrWhiteSpace(Name) ? GameDatas.USER_DEFAULT_NAME
        : Name.EnumerateRunes().Skip(LongestShownName).Any() ? string.Concat(Name.EnumerateRunes().Take(LongestShownName - 1)) + "…"
        : Name;

    /// <summary>-1 until the player has entered an age.</summary>
    public static int Age;

    public static int SelectedAvatar;

    /// <summary>True once avatar and name have been chosen.</summary>
    public static bool IsAvatarSet;

    private static eVehicle _selectedVehicle;
    private static ePartType _selectedWeapon;
    private static ePartType _lastValideWeapon;

    /// <summary>For each chapter, the owned vehicle that was bought or chosen last; <see cref="eVehicle.max"/> if there is none.</summary>
    public static readonly Dictionary<eTier, eVehicle> LastValidSelectedVehicle = [];

    public static eControl Control;

    /// <summary>How the player steers now. Tilting needs a game pad: while none is plugged in, the mouse steers.</summary>
    public static eControl ControlInUse => Control == eControl.tilt && !Input.CanTilt ? eControl.touch : Control;

    public static float TiltSensitivity;
    public static bool IsSoundEnabled;

    // ---- the player's progress ----

    /// <summary>For every chapter and mode the stage to play next: all stages below it are completed.</summary>
    public static readonly Dictionary<eTier, int> ActualMissionLevel = [];

    /// <summary>The stage of the story that was chosen last; see <see cref="MissionSystem.Select"/>.</summary>
    public static eTier LastSelectedTier { get; set => (field, needToSaveUserData) = (value, true); }
    public static int LastSelectedLevelId { get; set => (field, needToSaveUserData) = (value, true); }
    private static readonly Dictionary<int, int> _challengeActualStars = [];

    /// <summary>In the order in which they were completed.</summary>
    public static readonly List<MenuTutorial.eID> CompletedTutorials = [];

    /// <summary>The quests' progress in its stored form; the quest system writes and reads it.</summary>
    public static JsonArray Quests { get; set => (field, needToSaveUserData) = (value, true); } = [];

    public static float VIPPoints;
    public static float MetascorePoints;
    public static int ActualDailyBonusDay;
    public static bool IsActualBonusClaimed;
    public static long LastDailyBonusSavedTimeTicks { get; set => (field, needToSaveUserData) = (value, true); }

    /// <summary>League rewards that the server has sent and that are not paid yet.</summary>
    public static readonly List<EnduranceReward> EnduranceRewards = [];

    // ---- statistics ----

    public static int BestCash;
    public static int BestScore;
    public static float BestDistance;
    public static int BestKills;
    public static int BestCombo;
    public static int TotalKills;
    public static float TotalDistance;

    /// <summary>Seconds spent in the game; <see cref="IngameTime"/> is the part spent in runs.</summary>
    public static float PlayTime;
    public static float IngameTime;

    /// <summary>Runs started.</summary>
    public static int PlayCount;

    /// <summary>Metres between supply crates on the road; the run loop adapts it to the player.</summary>
    public static float CrateGenerateMaxDistance;

    /// <summary>Supply crates paid so far.</summary>
    public static int RoadMysteryBoxCount;
    public static bool IsRated;

    /// <summary>The version of the client that wrote the stored profile.</summary>
    public static int LastVersion;

    // ---- entitlements ----

    public static bool HasIAP_Any;
    public static bool HasIAP_DoubleCoins;
    public static bool HasIAP_NoAds;
    public static bool HasIAP_HalfPriceCars;
    public static bool HasIAP_UnlimitedStoryEnergy;
    public static bool HasIAP_UnlimitedTurretEnergy;
    public static bool HasIAP_UnlimitedChallengeEnergy;
    public static bool HasIAP_UnlimitedEnduranceEnergy;
    public static bool HasIAP_UnlimitedPVPEnergy;

    /// <summary>Whether the player owns this pack's benefit, permanently or while its timer runs.</summary>
    public static bool HasIAP(eIAP iapID) => iapID switch
    {
        eIAP.noAds => HasIAP_NoAds,
        eIAP.doubleCash_timer_1 => HasIAP_DoubleCoins || GetTimerSaveData(eTimerType.double_cash, 0) != null,
        eIAP.doubleCash_timer_2 => HasIAP_DoubleCoins || GetTimerSaveData(eTimerType.double_cash, 1) != null,
        eIAP.permanent_pack => HasIAP_DoubleCoins && HasIAP_NoAds,
        _ => false,
    };

    /// <summary>
    /// The car that the player has chosen or bought last, and always one of his own. What he merely looks at is
    /// <see cref="Showroom.Car"/>.
    /// </summary>
    public static eVehicle SelectedVehicle
    {
        get => _selectedVehicle;
        set
        {
            _selectedVehicle = value;
            if (HasVehicle(value) && VehicleDatas.GetVehicleDatas(value) is { } datas) LastValidSelectedVehicle[datas.tier] = value;
            GarageLogic.Instance?.Init();
            // A finished run still shows the car that drove it.
            if (GameLogic.Instance is { State: GameLogic.eState.uninitialized or GameLogic.eState.waitToStart } run)
            {
                run.InitVehicle();
                run.RefreshVehicle();
            }
            OnParamChanged();
        }
    }

    /// <summary>
    /// The weapon that the player has chosen or bought last; none before his first. The turret's gun is never chosen: it belongs to its
    /// rides.
    /// </summary>
    public static ePartType SelectedWeapon
    {
        get => _selectedWeapon;
        set
        {
            (_selectedWeapon, needToSaveUserData) = (value, needToSaveUserData || value != _selectedWeapon);
            if (MayBeChosen(value)) _lastValideWeapon = value;
        }
    }
}
