/*
 * Fires a magazine bullet by bullet and drives the barrels' spin and glow. PullTrigger only sets
 * the firing state and starts the effects; Step then shoots when a round is due. The last round
 * releases the trigger from within Step, so the loop gives way to the end sound and the barrels
 * slow down.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.SoundManager.eSoundClip3D;

namespace Sorvik.Game;

/// <summary>The minigun: fires many bullets straight ahead, from barrels that spin up and begin to glow.</summary>
public sealed class WeaponDumbMachineGun : Gun
{
    private const float SpinUp = 4, SpinDown = 10, DegreesPerSpin = 5;

    public static readonly ValueName GlowColor = "_EffectColor";

    /// <summary>The barrels, and what shows their heat.</summary>
    public Node? gat;
    public Drawable? glow;
    public Color noGlowColor = Color.Clear, fullGlowColor = Color.White;
    public float spinSpeed, maxSpinSpeed = 50;

    public override bool PullTrigger()
    {
        if (!base.PullTrigger()) return false;
        muzzleFlash?.Play();
        voice?.StartLoop(fx_Game_Weapon_MachineGun_Loop);
        return true;
    }

    public override void ReleaseTrigger()
    {
        base.ReleaseTrigger();
        Silence();
        voice?.Play(fx_Game_Weapon_MachineGun_End);
    }

    public override void Step()
    {
        float acceleration = -SpinDown;
        if (isShooting)
        {
            if (IsShotDue) Shoot();
            DrainGauge();
            acceleration = SpinUp;
        }
        Spin(acceleration);
        AimAhead(Node);
        Reload();
    }

    private void Spin(float acceleration)
    {
        // With the default limit of 50, full speed takes 50 / 4 = 12.5 seconds and stopping 50 /
        // 10 = 5.
        spinSpeed = Math.Clamp(spinSpeed + Clock.Delta * acceleration, 0, maxSpinSpeed);
        float turn = spinSpeed * DegreesPerSpin * Clock.Delta * 60 * Angles.ToRadians;
        if (turn > 0) gat?.LocalRotation = Quaternion.Normalize(gat.LocalRotation * Quaternion.CreateFromAxisAngle(V3.forward, turn));
        glow?.OwnMaterial.Set(GlowColor, Color.Lerp(noGlowColor, fullGlowColor, spinSpeed / maxSpinSpeed));
    }

    private void Shoot()
    {
        // Leaving before lastFireTime is set keeps the shot due, so the next frame tries again.
        if (TakeBullet<BulletDumbMachineGunOptimized>() is not { } bullet) return;
        lastFireTime = Clock.Time;
        look?.Kick();
        bullet.Init(bulletPos.Position, bulletPos.Rotation, this);
        // Comes last because the final round calls ReleaseTrigger, which silences the flash and
        // loop started earlier.
        SpendRound();
    }
}
