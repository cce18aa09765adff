/*
 * Launches pooled rockets, one for each pull of the trigger. Init fills the pool, Step launches
 * once the interval has passed, and Shoot itself ends the firing state and sets the full reload
 * time.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The rocket launcher: each pull fires one rocket and starts the reload.</summary>
public sealed class WeaponRocketLauncher : Weapon
{
    /// <summary>The template of the smoke behind each rocket.</summary>
    public string trailTemplate = "";

    public override void Init()
    {
        base.Init();
        FillBulletPool();
    }

    protected override void FillBulletPool()
    {
        // Needs the magazine size that base.Init has just set. One rocket in each of 3 magazines
        // adds 3 copies; a later Init then finds 4 and adds none.
        if (IsPoolNew()) AddBullets(currentMagazineSize * magazines);
    }

    public override void Step()
    {
        if (isShooting && HasIntervalPassed)
        {
            if (currentAmmoInMagazine > 0) Shoot();
            else
            {
                ReleaseTrigger();
                ResetCooldown();
            }
        }
        // Reached while the interval runs or no rocket is free.
        if (isShooting) DrainGauge();
        AimAhead(Node);
        Reload();
    }

    private void Shoot()
    {
        if (TakeBullet<BulletRocketLauncher>() is not { } rocket) return;
        voice?.Play(SoundManager.eSoundClip3D.fx_Game_Weapon_RocketLauncher);
        lastFireTime = Clock.Time;
        muzzleFlash?.Play();
        look?.Kick();
        rocket.Init(bulletPos.Position, bulletPos.Rotation, trailTemplate, this);
        currentAmmoInMagazine--;
        (isShooting, cooldown) = (false, maxCooldown);
    }
}
