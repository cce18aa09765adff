using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Whether one sound plays as long as the trigger is held, or one for each shot.</summary>
public enum eWeaponSoundMode { Loop = 0, Shots = 1 }

/// <summary>The rifle: it fires slowly, but each bullet finds its own target.</summary>
public sealed class WeaponAlternateRifleGun : Gun
{
    public SoundManager.eSoundClip3D soundClip;
    public eWeaponSoundMode soundMode;

    /// <summary>The last bullet's target, which the next one prefers.</summary>
    public RoadObject? PreviousTarget { get => field.OrNull(); set; }

    public override bool PullTrigger()
    {
        if (!base.PullTrigger()) return false;
        muzzleFlash?.Play();
        if (soundMode == eWeaponSoundMode.Loop) voice?.StartLoop(soundClip);
        return true;
    }

    public override void ReleaseTrigger()
    {
        base.ReleaseTrigger();
        Silence();
    }

    public override void Step()
    {
        if (isShooting)
        {
            if (IsShotDue) Shoot();
            DrainGauge();
        }
        AimAhead(rotationRoot);
        Reload();
    }

    private void Shoot()
    {
        if (TakeBullet<BulletAlternateRifleGun>() is not { } bullet) return;
        if (soundMode == eWeaponSoundMode.Shots) voice?.Play(soundClip);
        muzzleFlash?.Play();
        look?.Kick();
        lastFireTime = Clock.Time;
        bullet.Init(bulletPos.Position, bulletPos.Rotation, this);
        SpendRound();
    }
}
