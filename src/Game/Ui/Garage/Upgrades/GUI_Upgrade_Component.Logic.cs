using Sorvik.Engine;

namespace Sorvik.Game;

// The economy of the five upgrades. Every screen that sells one asks these objects, so price and payment are the same everywhere.
public sealed partial class GUI_Upgrade_Component
{
    public enum eUpgradeType
    {
        car_fuel = 0,
        car_armor = 1,
        weapon_reload = 2,
        weapon_damage = 3,
        ammo = 4,
    }

    /// <summary>What a screen shows of one upgrade. Built anew for each caller.</summary>
    public sealed class UpgradeProperties
    {
        public eUpgradeType type;

        /// <summary>Within the present evolve level.</summary>
        public int level, maxLevel = 1;

        public bool isLocked;
        public string value = "", nextValue = "";

        /// <summary>The caption of the button: "+4 FUEL".</summary>
        public string upgradeValue = "";

        public int vipBonus;
        public eItemID rtBronze, rtSilver, rtGold;

        /// <summary>Null at the last level.</summary>
        public ItemRequirement? upgradeRequirement;

        public float upgradeDuration;

        /// <summary>What the chosen stage asks for; 0 when the player has enough.</summary>
        public float recommendation_value;

        /// <summary>Null unless this very upgrade is running.</summary>
        public TimerProperties? timerProperties;

        public eWeaponCollection weaponCollection = eWeaponCollection.rifle;

        public bool IsLocked() => isLocked;
        public bool IsMaxed() => level >= maxLevel;
        public bool IsTimer() => timerProperties != null;
    }

    /// <summary>A running upgrade: the value now, its gain, when it ends and how many seconds it takes in all.</summary>
    public sealed record TimerProperties(
        eTimerType type, int level, int maxLevel, string value_old, string value_new, DateTime time, float maxCountdown)
    {
        /// <summary>Negative once the end has passed.</summary>
        public double GetRechargeCountdown() => (time - Clock.Now).TotalSeconds;
    }

    /// <summary>Describes, tests and buys one kind of upgrade for the vehicle or the weapon that is shown. It keeps no state.</summary>
    public class UpgradeLogic
    {
        public static UpgradeLogic Get(eUpgradeType type) => type switch
        {
            eUpgradeType.car_fuel => new UpgradeLogic_Fuel(),
            eUpgradeType.car_armor => new UpgradeLogic_Armor(),
            eUpgradeType.weapon_reload => new UpgradeLogic_Reload(),
            eUpgradeType.weapon_damage => new UpgradeLogic_Damage(),
            eUpgradeType.ammo => new UpgradeLogic_Ammo(),
            _ => new UpgradeLogic(),
        };

        public virtual UpgradeProperties GetProperties() => new();

        public virtual bool CanUpgrade() => false;

        /// <summary>Buys the next upgrade. Run it on the screen manager; callers don't offer a locked one.</summary>
        public virtual IEnumerator<Wait> Upgrade()
        {
            yield return Wait.Frame;
        }

        /// <summary>The largest amount that the next run asks for beyond what the player has, or 0.</summary>
        private protected static float Recommendation(RequirementType type, float owned)
        {
            float most = 0;
            foreach (var need in GUI_2D.Instance?.NextRun?.GetMissionRequirements() ?? [])
            {
                float amount = type == RequirementType.ammo ? need.param2 : need.param;
                if (need.rType == type && need.hasRequirement && amount > owned) most = Math.Max(most, amount);
            }
            return most;
        }

        private protected static string Placement => Scenes.CurrentIndex == (int)CGame.eLevel.Garage ? "Garage" : "StartScreen";

        private protected static void PlayBuyFx(GUI_BuyButton? button)
        {
            if (button.OrNull() is { } shown) GUI_2D.Instance?.Run(shown.PlayBuyFx());
        }
    }

    /// <summary>One more magazine for the shown weapon's family: paid in cash, without a timer or a level.</summary>
    public sealed class UpgradeLogic_Ammo : UpgradeLogic
    {
        private static WeaponDatas? Weapon => WeaponDatas.GetDatas(Showroom.Weapon);

        /// <summary>The tutorials that teach buying ammunition give it away.</summary>
        private static int PriceOf(WeaponDatas weapon) => User.ActualTutorialId switch
        {
            MenuTutorial.eID.buyMagazine or MenuTutorial.eID.buyWeapon => 0,
            MenuTutorial.eID.quest when MenuTutorial.ActualTutorialIdx is 3 or 4 => 0,
            _ => weapon.GetAmmoPrice(),
        };

        public override UpgradeProperties GetProperties()
        {
            var shown = new UpgradeProperties { type = eUpgradeType.ammo };
            if (Weapon is not { } weapon) return shown;
            int magazines = User.GetAmmo(weapon.collection);
            (shown.level, shown.maxLevel) = (1, 10);
            (shown.value, shown.upgradeValue) = ($"x{magazines}", Localization.Translate("+1 AMMO"));
            shown.upgradeRequirement = ItemRequirement.Init(PriceOf(weapon), 0);
            shown.recommendation_value = Recommendation(RequirementType.ammo, magazines);
            shown.weaponCollection = weapon.collection;
            return shown;
        }

        public override bool CanUpgrade() =>
            Weapon is { } weapon && User.GetAmmo(weapon.collection) < weapon.ammoSlotCount && User.Params[eItemID.coin] >= PriceOf(weapon);

        public override IEnumerator<Wait> Upgrade()
        {
            if (Weapon is not { } weapon || WeaponCollection.GetCollection(weapon.collection) is not { } family) yield break;
            int price = PriceOf(weapon);
            if (User.Params[eItemID.coin] < price)
            {
                yield return Wait.For(GarageTrade.Refuse(ItemRequirement.Init(price, 0)));
                yield break;
            }
            Click(SoundManager.eSoundClip2D.GUI_Button_Buy_01);
            var screens = GUI_2D.Instance;
            PlayBuyFx(screens?.Get<GUI_Weapons>()?.btnUpgradeAmmo ?? screens?.Get<GUI_StartGame_Story>()?.btnUpgradeAmmo);
            User.AddAmmo(family.collection, family.plusMagazine);
            User.Params[eItemID.coin] -= price;
            User.OnParamChanged();

            MenuTutorial.Show(MenuTutorial.eID.quest, 4);
            MenuTutorial.Complete(MenuTutorial.eID.buyMagazine, true);
            User.ForceCompleteTutorial(MenuTutorial.eID.buyMagazine);
            MenuTutorial.Show(MenuTutorial.eID.playAfterBuyWeapon, 0);

            AchievementSystem.IncreaseFamily(eAchievement.BuyAmmo_Level1);
            GarageTrade.Report(eEvent.BuyAmmo, ("WeaponID", $"{weapon.partType}"), ("Placement", Placement));
            // Not through PayRequirement: that skips a price of 0, and the back office lists free magazines too.
            AdminTool.Instance.AddTransactionToBulk(eItemID.coin, price, "Buy ammo for " + weapon.Name);
            yield return Wait.Frame;
        }
    }
}
