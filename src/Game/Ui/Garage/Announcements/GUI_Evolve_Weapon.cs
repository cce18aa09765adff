/*
 * Plays a weapon's evolution from one model to the next in the layout shared by the evolve popups.
 * Unlike a vehicle, a weapon changes its ID, so Open takes both the new and the old one as well as
 * the old level. Show sets the main picture to the new weapon, and Init fills the before and after
 * sides and starts the clip that ClipOf chooses.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Announces that a weapon has reached its next evolve level.</summary>
public sealed class GUI_Evolve_Weapon : EvolveCelebration
{
    private Quad weapon_icon = null!, mshWeapon1 = null!, mshWeapon2 = null!;
    private ePartType newWeaponID, oldWeaponID;
    private WeaponDatas? newWeaponData, oldWeaponData;
    private int oldLevel;

    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open(ePartType now, ePartType before, int levelBefore) =>
        Screens.ShowIE<GUI_Evolve_Weapon>(now, before, levelBefore);

    /// <summary>Null for the first weapon of a family, which has no clip of its own.</summary>
    internal static (string Name, int Shakes, float Swell)? ClipOf(ePartType weapon) => weapon switch
    {
        ePartType.weapon_rifle_02 => ("GUI_Weapon_Evolve_Rifle_2", 8, 1.2f),
        ePartType.weapon_rifle_03 => ("GUI_Weapon_Evolve_Rifle_3", 8, 1.35f),
        ePartType.weapon_shotgun_02 => ("GUI_Weapon_Evolve_ShotGun_2", 4, 1.2f),
        ePartType.weapon_shotgun_03 => ("GUI_Weapon_Evolve_ShotGun_3", 4, 1.35f),
        ePartType.weapon_minigun_02 => ("GUI_Weapon_Evolve_MiniGun_2", 14, 1.2f),
        ePartType.weapon_minigun_03 => ("GUI_Weapon_Evolve_MiniGun_3", 14, 1.35f),
        _ => null,
    };

    protected override void Layout(Area screen) => PlaceEvolution(screen, out weapon_icon, out mshWeapon1, out mshWeapon2);

    public override IEnumerator<Wait> Show(object?[] values)
    {
        (newWeaponID, oldWeaponID, oldLevel) = (Value<ePartType>(values, 0), Value<ePartType>(values, 1), Value<int>(values, 2));
        (newWeaponData, oldWeaponData) = (WeaponDatas.GetDatas(newWeaponID), WeaponDatas.GetDatas(oldWeaponID));
        ShowPicture(weapon_icon, particles, CGame.Instance?.storage?.GetWeaponSprite(newWeaponID, false));
        // Without data for both weapons the names, the two side pictures, the levels and the clip
        // are left unset; the main picture and the sound don't depend on them.
        if (oldWeaponData != null && newWeaponData != null) Init(oldWeaponData, newWeaponData, oldLevel);
        return Celebrate(SoundManager.eSoundClip2D.GUI_Evolve_Weapon_01);
    }

    /// <summary>
    /// Here wd1 is the old weapon and wd2 the new one, the reverse of the order in Open.
    /// </summary>
    public void Init(WeaponDatas wd1, WeaponDatas wd2, int oldLevel)
    {
        lblName1.SetText(wd1.Name);
        lblName2.SetText(wd2.Name);
        mshWeapon1.Show(CGame.Instance?.storage?.GetWeaponSprite(wd1.partType, false));
        mshWeapon2.Show(CGame.Instance?.storage?.GetWeaponSprite(wd2.partType, false));
        ShowLevels(oldLevel);
        // The pattern doesn't match null, so a weapon without a clip skips this. For
        // weapon_shotgun_03 it adds GUI_Weapon_Evolve_ShotGun_3 with 4 shakes and a swell of 1.35.
        if (ClipOf(newWeaponID) is var (name, shakes, swell)) animEvolve.Add(name, Evolution(shakes, swell)).Play();
    }

    public override IEnumerator<Wait> OnShowMe() => Leave(() => Launch(GUI_Weapons.Visit(newWeaponID)));
}
