/*
 * Fills the armory's controls from the weapon that Showroom currently holds. RefreshWeapon is the
 * way in: it reads the build timer first, then settles ownership, evolving, upgrades, the tile
 * list and the warnings, and last the figures from the weapon's template. The order matters, since
 * RefreshOwnership relies on the timer record that RefreshTimer has just stored. While
 * onlyForceRefresh is set, unforced calls do nothing, and a forced one lifts the freeze.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// The panels with the shown weapon's data.
public sealed partial class GUI_Weapons
{
    /// <summary>Between paying for a weapon and its popup the panel stands still, so that it doesn't give the surprise away.</summary>
    public bool onlyForceRefresh;

    /// <summary>The weapon that is being built, if any; only one is at a time.</summary>
    private TimerSaveData? timerSaveData;

    /// <summary>
    /// Pass true to end a freeze, false for an ordinary update that a freeze may swallow.
    /// </summary>
    public void RefreshWeapon(bool forceRefresh)
    {
        if (onlyForceRefresh && !forceRefresh) return;
        onlyForceRefresh = false;
        if (Showroom.Weapon == ePartType.none) Showroom.Show(ePartType.weapon_rifle);
        RefreshTimer();
        RefreshSelection();
        // Without catalogue data the method ends here: timer and selection are already up to date,
        // the other controls keep what they showed.
        if (WeaponDatas.GetDatas(Showroom.Weapon) is not { } weapon ||
            WeaponCollection.GetCollection(weapon.collection) is not { } family)
            return;
        var (own, storage) = (User.GetWeaponSaveData(weapon.partType), CGame.Instance?.storage);
        if (storage?.GetTierData(weapon.requiredTier) != null)
            lbl_unlockInfo.SetText(StageName.Of(weapon.requiredTier, weapon.requiredLevelId));
        btnBuy.Refresh(Localization.Localize("GARAGE_buy"), weapon.Requirement, needFree: false);
        RefreshOwnership(weapon);
        // evolveLevel counts from zero, so a weapon that has never evolved reads as level 1.
        lblLevel1.SetText(Localization.Translate("Level {0}", own.evolveLevel + 1));
        goStatAmmo.SetActive(!family.isTurretWeapon);
        vqAmmoIcon.Set(family.ammoIcon);
        var picture = storage?.GetWeaponSprite(weapon.partType, false);
        mshWeaponIcon?.Show(picture);
        mshWeapon2.Show(picture);
        if (IsRunning) ArmoryBench.Instance?.Show(weapon.partType, coveredRight: CardWidth + Edge);
        lbl_name.SetText(weapon.Name);
        lbl_name1.SetText(weapon.Name);
        lbl_desc.SetText(weapon.Description);
        RefreshEvolve(weapon.IsEvolveEnabled(own.evolveLevel), IsReadyToEvolve(weapon, own), weapon.GetEvolveRequirement(own.evolveLevel));
        RefreshUpgrades(weapon, own);
        RefreshScrollList();
        // Undoes the block that OnBuy sets before paying, so buying works again once a refresh
        // gets this far.
        buyEnabled = true;
        CheckRequirement();
        RefreshStats(storage?.GetWeapon(weapon.partType)?.Node.GetBelow<Weapon>());
    }

    private void RefreshOwnership(WeaponDatas weapon)
    {
        // A weapon under construction is neither owned nor for sale. If the timer's id is this
        // weapon, both the buy button and the lock go away and the timer box takes their place; a
        // timer for another weapon leaves this one for sale.
        bool isOwned = User.HasWeapon(weapon.partType), isForSale = !isOwned && timerSaveData?.id != (int)weapon.partType;
        // A weapon the player doesn't own opens on its stats, an owned one on its figures. Each
        // refresh resets this choice, even if the player had switched with the info button.
        ShowCarStats(!isOwned);
        btnShowCarStats.Node.SetActive(isOwned);
        go_owned_weapon.SetActive(isOwned);
        go_available_weapon.SetActive(isForSale);
        go_locked_weapon.SetActive(isForSale && !IsStagePassed(weapon));
        btnBuy.Node.SetActive(IsStagePassed(weapon));
    }

    private void RefreshUpgrades(WeaponDatas weapon, WeaponSaveData own)
    {
        // The cast drops the fraction: 37.9 is shown as 37.
        damageValue.SetText(Util.FormatCash((int)weapon.GetDamageUpgradeValue(own.evolveLevel, own.damageLevel)));
        ShowPips(damageSprites, own.damageLevel);
        reloadValue.SetText(Util.FormatCash((int)weapon.GetCooldownUpgradeValue(own.evolveLevel, own.cooldownLevel)));
        ShowPips(reloadSprites, own.cooldownLevel);
        RefreshUpgradeButton(btnUpgradeDamage, damageLogic);
        RefreshUpgradeButton(btnUpgradeReload, cooldownLogic);
        RefreshUpgradeButton(btnUpgradeAmmo, ammoLogic);
        int magazines = User.GetAmmo(weapon.collection);
        lblAmmo.SetText($"x{magazines}");
        lblMagazines.SetText(Localization.Localize("GARAGE_magazines", magazines));
    }

    /// <param name="wp">Of the weapon's template.</param>
    private void RefreshStats(Weapon? wp)
    {
        (string Text, float Share)[] rows = wp == null ? [("", 0), ("", 0), ("", 0)] :
        [
            ($"{wp.magazineSize}", wp.magazineSize / 100f),
            (Util.FormatCash((int)MathF.Round(60 / wp.fireRate)), 60 / wp.fireRate / 600),
            ($"{wp.angle}°", wp.angle / 10f),
        ];
        // Three lists are paired by position. With a fireRate of 0.2 the second row reads 300 and
        // fills half the bar, since 600 is its full length. A magazine of 150 gives a share of
        // 1.5: the bar's first value is held at 1, while vip gets the unclamped 1.5. Without a
        // template the texts are blank and the shares 0.
        foreach (var (row, figure, (text, share)) in go_stats.Zip(figures, rows))
        {
            row.Show(text, Math.Clamp(share, 0, 1), higher: 0, lower: 0, vip: share);
            figure.SetText(text);
        }
    }

    /// <summary>
    /// Damage and cooldown must both stand at the top of the current evolve level; magazines don't
    /// count. If evolving isn't enabled at this level, the upgrade lists aren't asked for.
    /// </summary>
    private static bool IsReadyToEvolve(WeaponDatas weapon, WeaponSaveData own) => weapon.IsEvolveEnabled(own.evolveLevel) &&
        own.damageLevel == TopOf(weapon.GetDamageUpgradeValues(own.evolveLevel)) &&
        own.cooldownLevel == TopOf(weapon.GetCooldownUpgradeValues(own.evolveLevel));

    public void RefreshTimer()
    {
        timerSaveData = User.GetTimerSaveData(eTimerType.weapon);
        // With no timer the comparison is null against a number, which is false, so the box hides.
        // It also hides while a different weapon is being built.
        go_timer.Node.SetActive(timerSaveData?.id == (int)Showroom.Weapon);
        if (timerSaveData != null) go_timer.lbl_timer_time.SetText(TimerSteps.Text(timerSaveData.GetRechargeCountdown()));
    }

    /// <summary>
    /// Marks the upgrades that close the gap to what the chosen stage recommends. The turret's advice is for its rifle alone.
    /// </summary>
    public void CheckRequirement()
    {
        bool isTaught = User.ActualTutorialId
            is MenuTutorial.eID.buyWeapon or MenuTutorial.eID.buyMagazine or MenuTutorial.eID.playAfterBuyWeapon;
        GUI_WeaponSelect_Popup.NoteShortfall();
        bool isForTurret = GUI_WeaponSelect_Popup.requirementType == eWeaponCollection.rifle_turret;
        // True if both are about the turret or neither is. Advice for the turret while a shotgun
        // is shown gives false, and so does advice for a shotgun while the turret's rifle is
        // shown.
        bool applies = !isTaught && isForTurret == (Showroom.Weapon == ePartType.weapon_rifle_turret);
        var (weapon, own) = (applies ? WeaponDatas.GetDatas(Showroom.Weapon) : null, User.GetWeaponSaveData(Showroom.Weapon));
        // When the advice doesn't apply, weapon is null, and comparing null with a number is
        // false, so both marks go out without a separate branch. The test is strict: a need of 120
        // marks a value of 119 but not one of 120.
        buttonHighlightDamage.SetActive(
            weapon?.GetDamageUpgradeValue(own.evolveLevel, own.damageLevel) < GUI_WeaponSelect_Popup.requirementValueDamage);
        buttonHighlightReload.SetActive(
            weapon?.GetCooldownUpgradeValue(own.evolveLevel, own.cooldownLevel) < GUI_WeaponSelect_Popup.requirementValueReload);
    }

    /// <summary>
    /// Needs no weapon data, unlike CheckRequirement, and skips a mark for which OrNull gives null;
    /// OnDisabled relies on that.
    /// </summary>
    public void HideRequirementWarning()
    {
        buttonHighlightDamage.OrNull()?.SetActive(false);
        buttonHighlightReload.OrNull()?.SetActive(false);
    }
}
