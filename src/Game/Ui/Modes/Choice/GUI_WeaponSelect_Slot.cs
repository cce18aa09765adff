/*
 * Shows one weapon as a card to choose from and turns a tap on it into the popup's selection. Init
 * stores the mode and the weapon, then Refresh reads ownership, levels and selection afresh from
 * User and the popup's static members, so it can run again after a change. The slot keeps no
 * selected flag: OnSelect writes the shared SelectedWeapon and has the popup refresh.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>One weapon in <see cref="GUI_WeaponSelect_Popup"/>.</summary>
public sealed class GUI_WeaponSelect_Slot : ChoiceSlot
{
    public WeaponDatas weaponData = null!;
    public bool hasWeapon;

    private Label lblDamage = null!, lblReload = null!, lblUnlockInfo = null!;
    private VQSprite vqSpriteCollection = null!, mshWeapon = null!;

    public void Init(GameMode gm, WeaponDatas wd)
    {
        (gameMode, weaponData) = (gm, wd);
        Refresh();
    }

    public override void Refresh()
    {
        var weapon = weaponData;
        bool isSelected = weapon == GUI_WeaponSelect_Popup.SelectedWeapon;
        // A slot that does not match leaves SelectedSlot alone, so refreshing the others cannot
        // clear it.
        if (isSelected) GUI_WeaponSelect_Popup.SelectedSlot = this;
        hasWeapon = User.HasWeapon(weapon.partType);
        // Owning the weapon is enough, even when its level is not completed. Completing the level
        // is enough too, so OnSelect accepts a weapon that is not owned yet.
        isUnlocked = hasWeapon || User.IsLevelCompleted(weapon.requiredTier, weapon.requiredLevelId);
        ShowMarks(hasWeapon, isSelected);
        var record = User.GetWeaponSaveData(weapon.partType);
        lblName.SetText(weapon.Name);
        // Levels are stored from 0, so a stored 0 reads as level 1.
        lblLevel.SetText(Localization.Translate("LEVEL {0}", record.evolveLevel + 1));
        // The casts drop the fraction: a value of 12.9 is shown as 12.
        ShowFigures(hasWeapon,
            (lblDamage, (int)weapon.GetDamageUpgradeValue(record.evolveLevel, record.damageLevel), RequirementType.damage),
            (lblReload, (int)weapon.GetCooldownUpgradeValue(record.evolveLevel, record.cooldownLevel), RequirementType.cooldown));
        lblUnlockInfo.SetText(StageName.Of(weapon.requiredTier, weapon.requiredLevelId));
        var storage = CGame.Instance?.storage;
        if (storage?.GetWeaponCollectionData(weapon.collection) is { } family) vqSpriteCollection.Set(family.spriteId);
        RewardPicture.Show(mshWeapon, storage?.GetWeaponSprite(weapon.partType, isNotAvailable: !isUnlocked));
    }

    public override IEnumerator<Wait> OnSelect()
    {
        if (isUnlocked)
        {
            GUI_WeaponSelect_Popup.SelectedWeapon = weaponData;
            Showroom.Mark(weaponData.partType);
            Screens.Get<GUI_WeaponSelect_Popup>()?.Refresh();
        }
        yield return Wait.Frame;
    }

    protected override void Layout(Area area)
    {
        var rooms = CardFrame(area, "CHOICE_weapon_owned");
        rooms.Picture.Inset(10).Icon(out mshWeapon);
        rooms.Badge.Icon(out vqSpriteCollection);
        lblDamage = Figure(rooms.Figures[0], upgrade_damage, "CHOICE_damage");
        lblReload = Figure(rooms.Figures[1], upgrade_cooldown, "CHOICE_reload");
        rooms.HowItOpens.Text(out lblUnlockInfo, TextRole.Caption);
    }
}
