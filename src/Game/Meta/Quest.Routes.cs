/*
 * Maps a quest's mission type to a coroutine that opens a matching screen. OnGoThere closes the
 * popup, reports the event and then awaits what Route returns, if anything. Route picks the
 * screen, and Locked puts an info popup in its place when a chapter, a mode or the forge is not
 * open yet.
 */
using Sorvik.Engine;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Game;

// The "go there" button: leads from the quests popup to the screen where a quest can be worked on.
public abstract partial class Quest
{
    /// <summary>The bronze token of each family, in the order in which the store looks for them.</summary>
    protected static readonly eItemID[] bronzeTokens =
    [
        eItemID.token_vehicle_bronze, eItemID.token_vehicle_parts_bronze, eItemID.token_vehicle_upgrade_bronze,
        eItemID.token_weapon_bronze, eItemID.token_weapon_upgrade_bronze,
    ];

    /// <summary>Closes the popup and follows the route. Driving quests have no route, so the hub stays in front.</summary>
    public IEnumerator<Wait> OnGoThere()
    {
        // Awaited first, so that the popup has closed before Route checks a lock or opens a
        // screen.
        yield return Await(Screens.CloseIE<GUI_Quests>());
        // Reported before the route is known, so quests that are locked or lead nowhere count too.
        Track(eEvent.GoToQuest);
        if (Route() is { } route) yield return Await(route);
    }

    /// <summary>
    /// Arms with &gt;= and &lt;= rely on the enum's order: a member inserted inside such a range
    /// takes its route. For the tokens of a grade, a type one past GetTokenBronze adds 1 to each
    /// bronze item, which needs the grades of a family to be consecutive in eItemID. The last arm
    /// looks for the token whose Got event is this type.
    /// </summary>
    private IEnumerator<Wait>? Route() => MissionType switch
    {
        CompleteStoryLevelTier1 => GUI_Story_Tier.Open(eTier.tier1),
        CompleteStoryLevelTier2 => Chapter(eTier.tier2, "Chapter-2 is locked."),
        CompleteStoryLevelTier3 => Chapter(eTier.tier3, "Chapter-3 is locked."),
        CompleteStoryLevelTier4 => Chapter(eTier.tier4, "Chapter-4 is locked."),
        CompleteStoryLevelCount or CompleteStoryMission => GUI_Story.Open(),

        UpgradeCar or BuyPart or BuyCar or >= SpendTokenVehicleBronze and <= SpendTokenVehiclePartGold => Screens.OnGarage(),
        UpgradeWeapon or BuyWeaponRifle or BuyWeaponMinigun or BuyWeaponShotgun or GetAmmo
            or >= SpendTokenWeaponBronze and <= SpendTokenWeaponUpgradeGold => Screens.OnWeapons(),
        EvolveRifle or GetAmmoForRifle => GUI_Weapons.Visit(ePartType.weapon_rifle),
        EvolveMinigun or GetAmmoForMinigun => GUI_Weapons.Visit(ePartType.weapon_minigun),
        EvolveShotgun or GetAmmoForShotgun => GUI_Weapons.Visit(ePartType.weapon_shotgun),

        Scavage => Mode(GameMode.eLevelMode.explore, Screens.ShowExplore(null), "Scavenge mode is locked."),
        EnduranceTop10 or EnduranceTop5 or EnduranceTop3 =>
            Mode(GameMode.eLevelMode.endurance, GUI_Endurance.Open(), "Dozuz Uvideriv is locked."),
        CompleteChallenge => Mode(GameMode.eLevelMode.challenge, GUI_Challenge.Open(), "Challenge mode is locked."),
        ForgeToken or ForgeSilverToken or ForgeGoldToken =>
            GameDatas.IsForgeUnlocked() ? Screens.OnInventory(0) : Locked("Forging is locked."),

        // No locks to check here: the table starts such quests only after their mode has opened.
        WinChallenge or WinChallenge2Stars or WinChallenge3Stars => Screens.OnChallenge(),
        PlayTurret => Screens.OnTurret(),
        BountyCollect => Screens.OnBounty(),
        PlayXPVP or WinXPVP or RankUpX or ReachSilver or ReachGold or ReachDiamond => Screens.OnPVP(),

        >= GetTokenBronze and <= GetTokenGold => Crates([.. bronzeTokens.Select(bronze => bronze + (MissionType - GetTokenBronze))]),
        SpendGold or OpenMysteryBox or OpenMysteryBoxForGold => Crates(null),
        BuyIAP or GetCoins => Screens.ShowStore(GUI_Store.eOpenType.coins, null),
        GetGold => Screens.ShowStore(GUI_Store.eOpenType.golds, null),
        _ => Array.Find(Token.All, token => token.Got == MissionType) is { } wanted ? Crates([wanted.Item]) : null,
    };

    private static IEnumerator<Wait> Chapter(eTier tier, string whenLocked) =>
        User.IsTierAvalilable(tier) ? GUI_Story_Tier.Open(tier) : Locked(whenLocked);

    /// <summary>
    /// An iterator, so the lock is checked on its first step. The caller has already created open
    /// by then; if the mode is locked, it is dropped without being stepped.
    /// </summary>
    private static IEnumerator<Wait> Mode(GameMode.eLevelMode mode, IEnumerator<Wait> open, string whenLocked)
    {
        if (!MissionSystem.IsGameModeEnabled(mode))
        {
            yield return Await(Locked(whenLocked));
            yield break;
        }
        yield return Await(GUI_CrossFader.Show());
        yield return Await(open);
    }

    /// <summary>
    /// A null list names no wanted item, as for the gold and loot box quests.
    /// </summary>
    private static IEnumerator<Wait> Crates(List<eItemID>? wanted) => Screens.ShowStore(GUI_Store.eOpenType.chests, wanted);

    /// <summary>
    /// The English sentence is also the key given to Translate, so rewording it changes the lookup.
    /// </summary>
    private static IEnumerator<Wait> Locked(string text) =>
        GUI_InfoPopup.Open(Localization.Translate("LOCKED"), Localization.Translate(text));
}
