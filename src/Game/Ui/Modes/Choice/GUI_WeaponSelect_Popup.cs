/*
 * Runs the weapon choice from the first card to the start of the run. Show stores the entry, lets
 * InitSlots pick a weapon and make the cards, and calls Refresh, which works out the buttons, the
 * ammo row and the requirement rows. Refresh runs again after an upgrade and on return from
 * another screen. OnContinue commits the marked weapon and starts the entry. The static fields
 * carry the selection and its shortfall to code outside this popup, and NoteShortfall reads the
 * showroom, so Present must run before Refresh.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GUI_Upgrade_Component;

namespace Sorvik.Game;

/// <summary>
/// The player picks the weapon for one entry, after the car. The weapons screen opens over this popup when the weapon has to be bought
/// or upgraded first.
/// </summary>
public sealed partial class GUI_WeaponSelect_Popup : ChoicePopup<GUI_WeaponSelect_Slot>
{
    /// <summary>The marked weapon. It becomes the player's choice when he continues, unless it is the turret's gun.</summary>
    public static WeaponDatas? SelectedWeapon;

    /// <summary>May be a destroyed card of an earlier opening.</summary>
    public static GUI_WeaponSelect_Slot? SelectedSlot;

    /// <summary>Requirements of the next run that the shown weapon misses, for the weapons screen to highlight.</summary>
    public static int requirementValueDamage, requirementValueReload;

    /// <summary>
    /// The collection that the shortfall belongs to; none while there is no next run.
    /// </summary>
    public static eWeaponCollection requirementType = eWeaponCollection.none;

    /// <summary>
    /// Decides which cards exist: turret weapons only, or everything except them.
    /// </summary>
    private bool showTurretOnly;
    private UpgradeLogic? ammoLogic;
    /// <summary>
    /// Where Layout put the rows. Noted in Wire because Refresh moves Reload, after which its own
    /// place could no longer be read from it.
    /// </summary>
    private Vector3 damageOriginalPos, reloadOriginalPos;

    /// <summary>The coroutine ends when the cards have slid in.</summary>
    public static IEnumerator<Wait> Open(GameMode gameMode, bool showTurretOnly = false) =>
        Screens.ShowIE<GUI_WeaponSelect_Popup>(gameMode, showTurretOnly);

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btnClose.Tapped(OnClose);
        btnContinueBig.Tapped(OnContinue);
        btnContinueSmall.Tapped(OnContinue);
        foreach (var button in (Button[])[btnBuyWeapon, btnUpgradeWeaponBig, btnUpgradeWeaponSmall]) button.Tapped(OnWeapons);
        goStatAmmo.btnUpgradeAmmo.btn.Sound = null;
        goStatAmmo.btnUpgradeAmmo.Tapped(OnUpgradeAmmo);
        (damageOriginalPos, reloadOriginalPos) = (Damage.LocalPosition, Reload.LocalPosition);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        Click(SoundManager.eSoundClip2D.GUI_StartPanel_Slide_01);
        var entry = gameMode = Value<GameMode>(values, 0);
        // A show without the second argument keeps the earlier setting.
        showTurretOnly = Value(values, 1, whenAbsent: showTurretOnly);
        // Fetched before Refresh, which passes its properties to the ammo row.
        ammoLogic = UpgradeLogic.Get(eUpgradeType.ammo);
        InitSlots();
        Refresh();
        // zombieHP is an addition to the normal health: 0 shows 100, and 0.25 shows 125.
        lblZombieHP.SetText($"{(int)MathF.Round((entry.zombieHP + 1) * 100)}");
        gmTier = entry.tier;
        GuardContinue(entry, OnContinue);

        // Held until this coroutine ends, so no button reacts while the cards slide in.
        using var hold = HoldInput();
        yield return Wait.For(ComeUp(ScrollInToWeapon));
        if (!IsUp) yield break;
        MenuTutorial.Show(MenuTutorial.eID.showGameModeEndurance, 3);
        MenuTutorial.Show(MenuTutorial.eID.showGameModeTurret, 2);
    }

    public IEnumerator<Wait> ScrollInToWeapon(GUI_WeaponSelect_Slot? actual) => ScrollInTo(actual);

    public void InitSlots()
    {
        if (gameMode is not { } entry) return;
        if (!showTurretOnly) User.CheckWeapon();
        // A turret entry marks the turret's gun, whatever the player has chosen. The rifle stands
        // in when there is no data for the wanted weapon.
        SelectedWeapon = WeaponDatas.GetDatas(showTurretOnly ? ePartType.weapon_rifle_turret : User.SelectedWeapon)
            ?? WeaponDatas.GetDatas(ePartType.weapon_rifle);
        // MakeSlots is about to destroy the old cards. If no new card registers itself, ComeUp
        // slides to the first one.
        SelectedSlot = null;
        Present();
        MakeSlots(WeaponDatas.GetSortedWeaponList().Where(weapon => weapon.IsTurret() == showTurretOnly),
            (slot, weapon) => slot.Init(entry, weapon));
    }

    protected override GUI_WeaponSelect_Slot? Selected => SelectedSlot.OrNull();

    protected override void Present() => Showroom.Mark(SelectedWeapon?.partType);

    protected override void TakeShown() =>
        SelectedWeapon = slots.Find(static slot => slot.weaponData.partType == Showroom.Weapon)?.weaponData ?? SelectedWeapon;

    protected override void PutBack() => Showroom.Mark((ePartType?)null);

    /// <summary>Cards can't be selected until the player owns the first rifle.</summary>
    protected override void OnSlotTapped(GUI_WeaponSelect_Slot slot)
    {
        if (User.HasWeapon(ePartType.weapon_rifle)) base.OnSlotTapped(slot);
    }

    public override void Refresh()
    {
        if (gameMode is not { } entry) return;
        foreach (var slot in slots) slot.Refresh();
        bool isOwned = SelectedWeapon != null && User.HasWeapon(SelectedWeapon.partType);
        bool isShort = isOwned && NoteShortfall();
        // The order matters: ownership comes first, then shortfall. An owned turret gun that meets
        // the requirements but has upgrades left gets both small buttons, without the weak glow
        // because isShort is false.
        var offer = SelectedWeapon == null ? Offer.Nothing
            : !isOwned ? Offer.Buy
            : isShort ? OfferWhenShort
            : entry.LevelMode == GameMode.eLevelMode.turret && SelectedWeapon!.HasUpgradesLeft() ? Offer.ContinueOrUpgrade
            : Offer.Continue;
        ShowButtons(offer, isShort, goBuyWeapon, goUpgradeWeaponBig, goUpgradeWeaponSmall);
        goBuyWeaponFX.SetActive(SelectedWeapon?.partType == ePartType.weapon_rifle);

        if (SelectedWeapon is { } weapon)
        {
            // Leagues and duels have no start screen that sells ammo.
            bool sellsAmmo = isOwned && entry.LevelMode is GameMode.eLevelMode.endurance or GameMode.eLevelMode.pvp;
            // The pattern also fails when there is no collection, which hides the row.
            goStatAmmo.Node.SetActive(sellsAmmo && WeaponCollection.GetCollection(weapon.collection) is { isTurretWeapon: false });
            if (sellsAmmo) goStatAmmo.Refresh(weapon, ammoLogic?.GetProperties());
        }

        bool needsDamage = ShowRequirement(RequirementType.damage, Damage, lblRecommendationDamage);
        // The single | is deliberate: with || a damage requirement would skip the second call and
        // leave the reload row stale.
        goRecommendation.SetActive(needsDamage | ShowRequirement(RequirementType.cooldown, Reload, lblRecommendationReload));
        // Without a damage row, Reload moves up so that no gap stays above it.
        Reload.LocalPosition = needsDamage ? reloadOriginalPos : damageOriginalPos;
    }

    /// <summary>Notes what the shown weapon lacks for the next run, for the armory to mark. False if it lacks nothing.</summary>
    internal static bool NoteShortfall()
    {
        (requirementValueDamage, requirementValueReload) =
            ((int)Recommendation(eUpgradeType.weapon_damage), (int)Recommendation(eUpgradeType.weapon_reload));
        // A turret run always names the turret collection; other runs name that of the weapon in
        // the showroom.
        requirementType = Screens.NextRun switch
        {
            null => eWeaponCollection.none,
            GMTurret => eWeaponCollection.rifle_turret,
            _ => WeaponDatas.GetDatas(Showroom.Weapon)?.collection ?? eWeaponCollection.none,
        };
        // Tests the truncated values, so a lack of 0.4 counts as none.
        return requirementValueDamage > 0 || requirementValueReload > 0;
    }

    public void RefreshAfterUpgrade()
    {
        Refresh();
        GameLogic.Instance?.RefreshVehicle();
    }

    public IEnumerator<Wait> OnContinue()
    {
        // Ends before anything changes if input is held or the weapon isn't owned.
        if (!inputEnabled || gameMode is not { } entry || SelectedWeapon is not { } weapon || !User.HasWeapon(weapon.partType)) yield break;
        using var hold = HoldInput();
        Click();
        // Only a weapon that Choose accepts becomes the player's choice and triggers the check.
        if (Showroom.Choose(weapon.partType)) User.CheckWeaponAndChange();
        // The start of a duel closes this popup.
        if (entry.LevelMode != GameMode.eLevelMode.pvp)
        {
            // The fader comes up before the popup closes, and the game starts only after both.
            yield return Await(GUI_CrossFader.Show());
            yield return Await(Screens.CloseIE(this));
        }
        yield return Await(Screens.OnStartGame(entry));
    }

    public IEnumerator<Wait> OnClose() => Dismiss();

    public IEnumerator<Wait> OnWeapons() => Screens.OnWeapons();

    public IEnumerator<Wait> OnUpgradeAmmo()
    {
        if (ammoLogic == null || SelectedWeapon is not { } weapon) yield break;
        int before = User.GetAmmo(weapon.collection);
        // Started without waiting, so that the next line can tell whether the ammo arrived at
        // once. If it did, the row updates and the effect plays straight away.
        var purchase = Screens.Run(ammoLogic.Upgrade());
        if (User.GetAmmo(weapon.collection) > before)
        {
            RefreshAfterUpgrade();
            yield return Await(goStatAmmo.btnUpgradeAmmo.PlayBuyFx());
        }
        // A purchase that needs longer finishes here. The second refresh picks up its result,
        // unless the popup has gone down meanwhile.
        yield return Wait.For(purchase);
        if (IsUp) RefreshAfterUpgrade();
    }

    /// <summary>
    /// Clears the noted shortfall so that it doesn't outlive the popup.
    /// </summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        (requirementValueDamage, requirementValueReload, requirementType) = (0, 0, eWeaponCollection.none);
    }
}
