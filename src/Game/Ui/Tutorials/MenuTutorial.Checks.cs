namespace Sorvik.Game;

// The main menu's checks: whether a tutorial should start, and whether the current one is over.
public static partial class MenuTutorial
{
    private const float RecheckDelay = 0.2f;

    /// <summary>The modes in the order in which they are introduced.</summary>
    private static readonly (eID Id, GameMode.eLevelMode Mode, eTier Tier)[] introductions =
    [
        (eID.showGameModeExplore, GameMode.eLevelMode.explore, eTier.gm_explore),
        (eID.showGameModeEndurance, GameMode.eLevelMode.endurance, eTier.gm_endurance),
        (eID.showGameModeChallenge, GameMode.eLevelMode.challenge, eTier.gm_challenge),
        (eID.showGameModeTurret, GameMode.eLevelMode.turret, eTier.gm_turret),
    ];

    /// <summary>These tutorials complete when the player returns to the main menu after more than so many steps.</summary>
    private static readonly (eID Id, int Steps)[] walkedThrough =
    [
        (eID.quest, 6), (eID.showGameModeExplore, 6), (eID.showGameModeEndurance, 1), (eID.showGameModeChallenge, 1),
        (eID.showGameModeTurret, 1),
    ];

    /// <summary>Starts the first tutorial that is due; the others wait for a later check.</summary>
    public static void CheckTutorialsAfterLevelUp()
    {
        if (MissionSystem.needToHandleLevelUp) return;
        Show(eID.welcome, 0);
        if (MayStart(eID.tierUnlock) && User.IsTierAvalilable(eTier.tier2)) Start(eID.tierUnlock);
        foreach (var (id, mode, tier) in introductions) Introduce(id, mode, tier);
        if (MayStart(eID.quest) && QuestSystem.GetAllNotClaimedQuests(Quest.eType.tutorial).Count > 0) Start(eID.quest);
        if (MayStart(eID.freeChest) && User.GetMysteryBoxCount() >= 1) Start(eID.freeChest);
        if (!HasRifleAlready()) return;
        Complete(eID.buyWeapon, true);
        Complete(eID.buyMagazine, true);
    }

    /// <summary>Only on the bare main menu, and only while no other one runs.</summary>
    private static bool MayStart(eID id) => User.ActualTutorialId == eID.none && !User.IsCompletedTutorial(id) && IsHubBare;

    private static bool IsHubBare =>
        GUI_2D.Instance is { } screens && screens.GetActualGUI() is GUI_MainMenu && screens.Get<GUI_Store>() == null && !screens.HasPopup();

    private static void Introduce(eID id, GameMode.eLevelMode mode, eTier tier)
    {
        if (!MayStart(id) || MissionSystem.GetFirstUnlockedGameMode(mode) is not { } entry) return;
        if (!User.IsLevelCompleted(entry.RequiredTier, entry.RequiredLevel)) return;
        // Skip the introduction of a mode that the player has already found.
        if (tier == eTier.gm_explore && User.GetTimerSaveData(eTimerType.explore) != null) return;
        User.ActualMissionLevel[tier] = entry.levelID;
        Start(id);
    }

    private static bool HasRifleAlready() =>
        User.HasWeapon(ePartType.weapon_rifle) && !User.IsCompletedTutorial(eID.buyWeapon) &&
        WeaponDatas.GetDatas(ePartType.weapon_rifle) is { } rifle && User.IsLevelCompleted(rifle.requiredTier, rifle.requiredLevelId);

    /// <summary>Called when the main menu has opened.</summary>
    public static void CheckMapShowedTutorials()
    {
        Show(eID.welcome, 1);
        Show(eID.playAfterBuyWeapon, 1);
    }

    /// <summary>Called when the main menu is the top screen again.</summary>
    public static void CheckCompletedTutorials()
    {
        foreach (var (id, steps) in walkedThrough)
            if (ActualTutorialIdx > steps) Complete(id, false);
        Util.CallWithDelay(RecheckDelay, CheckTutorialsAfterLevelUp);
    }
}
