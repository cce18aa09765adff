/*
 * Numbers the tutorials for the step methods, the checks and the profile. As completed ones are
 * stored by number, an existing value must keep its meaning: add new ones at the end instead of
 * renumbering.
 */
namespace Sorvik.Game;

public static partial class MenuTutorial
{
    /// <summary>The scripted tutorials of menus and run. The profile stores the numbers of the completed ones.</summary>
    public enum eID
    {
        /// <summary>
        /// Also means that no tutorial is running, which MayStart requires.
        /// </summary>
        none = 0,
        welcome = 1,
        controls = 2,
        upgradeFuel = 3,
        upgradeArmor = 4,
        playAfterUpgrade = 5,
        customization = 6,
        playAfterCustomization = 7,
        combo = 8,
        buyWeapon = 9,
        buyMagazine = 10,
        playAfterBuyWeapon = 11,
        weaponHelp = 12,
        beastmodeHelp = 13,
        beastmodeHelp2 = 14,
        showGameModeExplore = 15,
        revive = 16,
        turretMode = 17,
        showGameModeEndurance = 18,
        showGameModeChallenge = 19,
        jumpeZombie = 20,
        fatZombie = 21,
        forge = 22,
        mysterybox = 23,
        quest = 24,
        showGameModeTurret = 25,
        bountySystem = 26,
        freeChest = 27,
        outOfEnergy = 28,
        tierUnlock = 29,
        /// <summary>
        /// One above the highest tutorial, so it moves up with each addition.
        /// </summary>
        MAX = 30,
    }
}
