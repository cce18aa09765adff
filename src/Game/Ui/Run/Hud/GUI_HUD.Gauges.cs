using System.Numerics;

namespace Sorvik.Game;

// The two round gauges in the lower corners: the weapon that reloads, and the rage that fills.
public sealed partial class GUI_HUD
{
    private const float GaugePause = 0.07f, FullRage = 100;

    /// <summary>In this stage the player gets his first weapon.</summary>
    private const int FirstWeaponStage = 4;

    private float _lastWeaponProgress = -1, _lastBeastmodeProgress = -1;
    private float lastWeaponTime, nextBeastModeTime;

    /// <summary>Called by each weapon in every frame.</summary>
    /// <param name="weaponProgress">1 when it may fire.</param>
    /// <param name="force">Bypasses the throttle.</param>
    public void SetWeaponProgress(float weaponProgress, bool isShooting, int magazines, bool force)
    {
        if (weaponProgress < 1 && Now - lastWeaponTime < GaugePause && !force) return;
        lastWeaponTime = Now;
        bool isReady = weaponProgress == 1 && magazines > 0;
        Play(ps_weapon_push, isReady && GameLogic.Instance?.gameMode?.levelID == FirstWeaponStage);
        Play(ps_weapon_active, isShooting);
        if (weaponProgress == _lastWeaponProgress) return;
        _lastWeaponProgress = weaponProgress;
        mesh_weapon.FilledShare = magazines > 0 ? weaponProgress : 0;
        go_weapon_active.SetActive(isReady);
        go_weapon_passive.SetActive(!isReady);
        lbl_magazines.SetNumber(magazines, "x");
    }

    /// <summary>Forces the next update to redraw, after the weapon or its ammo has changed.</summary>
    public void ResetWeaponProgress() => _lastWeaponProgress = -1;

    /// <summary>The gauge shows what the weapon fires.</summary>
    private void SetUpWeapon(Weapon? weapon)
    {
        var family = weapon == null ? null : WeaponDatas.GetDatas(weapon.saveData.partType)?.collection;
        if (family == eWeaponCollection.rocket) ammo.Set(VQSpriteData.eVQSprite.gauge_rocket);
        else if (WeaponCollection.GetCollection(family ?? eWeaponCollection.none) is { } kind) ammo.Set(kind.ammoIcon);
    }

    /// <param name="beastModeProgress">From 0 to 100.</param>
    public void SetBeastModeProgress(float beastModeProgress, bool isInBeastmode, bool force)
    {
        if (beastModeProgress < FullRage && Now < nextBeastModeTime && !force) return;
        nextBeastModeTime = Now + GaugePause;
        Play(ps_beastmode_active, isInBeastmode);
        if (beastModeProgress == _lastBeastmodeProgress) return;
        if (beastModeProgress > _lastBeastmodeProgress && _lastBeastmodeProgress >= 0) ps_beastmode_bigfill.Play();
        _lastBeastmodeProgress = beastModeProgress;
        mesh_beastmode.FilledShare = beastModeProgress / FullRage;
        lbl_beastmode.SetNumber((int)beastModeProgress, after: Localization.Percent);
        go_beastmode_active.SetActive(beastModeProgress == FullRage);
        go_beastmode_passive.SetActive(beastModeProgress < FullRage);
    }

    /// <summary>Deliberately empty: the gauge pulses by itself when it rises.</summary>
    public void PlayBeastModeAddEffect(float beastModeProgress, Vector3 pos) { }

    private static void Play(Halo light, bool on)
    {
        if (on) light.Play();
        else light.Stop();
    }
}
