using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public enum eWeapon { Minigun = 0, Shotgun = 1, RocketLauncher = 2, Rifle = 3, Rifle_TurretArena = 4, All = 8388607 }

/// <summary>
/// Base of all weapons on the roof: magazines, reload and damage. The vehicle pulls the trigger once, and the weapon fires until the
/// magazine is empty. Each kind assembles its own step from the methods here.
/// </summary>
public abstract class Weapon : Component, IStep
{
    /// <summary>Bullets start this high above the vehicle's origin; from the roof they would miss every zombie.</summary>
    protected const float BulletHeight = 1.25f;
    private const float BeastFactor = 4;

    /// <summary>The aim point relative to the weapon, in world directions: down the road, however the vehicle swerves.</summary>
    public static readonly Vector3 lookTarget = new(0, 0, 1000);

    // ---- set on the template ----

    public eWeapon type;
    public int magazineSize = 50;

    /// <summary>Seconds between two shots.</summary>
    public float fireRate = 0.1f;

    /// <summary>Half the width of the shotgun's cone, in degrees.</summary>
    public int angle = 20;

    /// <summary>Holds one bullet at first; <see cref="Init"/> adds copies of it.</summary>
    public List<Bullet> bulletPool = [];
    public Node? bulletPoolTransform, stand, rotationRoot;
    public ParticleSystem? muzzleFlash;

    /// <summary>The position and direction in which bullets start.</summary>
    public Node bulletPos = null!;

    /// <summary>The weapon's movement and effects when it fires.</summary>
    public WeaponLook? look;
    public WeaponVoice? voice;

    // ---- of the run ----

    public bool isShooting;
    public double lastFireTime;
    public int currentAmmoInMagazine, currentMagazineSize;

    /// <summary>The remaining and the total seconds of a reload.</summary>
    public float cooldown, maxCooldown;
    public float damage, beastModePlus;
    public WeaponSaveData saveData = null!;
    public int magazines;
    public WeaponDatas? Datas;

    /// <summary>
    /// Steps after the vehicle's sway and after the bullets, so that a bullet fired in this frame is not moved twice.
    /// </summary>
    public override int Order => 2;

    public float Cooldown => cooldown;

    /// <summary>Extra beast bar fill for a zombie shot with this weapon, in percent.</summary>
    public float BeastModePlus => beastModePlus;

    /// <summary>The damage of one hit, with a new random part at every read.</summary>
    public float Damage => (damage + Rng.Game.Range(0, damage * (Datas?.randomDamage ?? 0) / 100))
        * (GameLogic.Instance?.vehicle is { vehiclePhysics.IsInBeastMode: true } ? BeastFactor : 1);

    /// <summary>Called by the vehicle after it has set the record and the magazines, and again after an upgrade.</summary>
    public virtual void Init()
    {
        RefreshParameters();
        Silence();
        if (bulletPos.IsGone() || type == eWeapon.RocketLauncher) return;
        float ground = Node.GetAbove<Vehicle>()?.Node.Position.Y ?? 0;
        bulletPos.Position = bulletPos.Position with { Y = ground + BulletHeight };
    }

    public void RefreshParameters()
    {
        Datas = WeaponDatas.GetDatas(saveData.partType);
        (lastFireTime, isShooting, cooldown) = (0, false, 0);
        currentMagazineSize = currentAmmoInMagazine = magazineSize;
        // A weapon missing from the table has reload speed 0, which gives a NaN reload time: it would never be ready again.
        float reloadSpeed = MathF.Max(Datas?.GetCooldownUpgradeValue(saveData.evolveLevel, saveData.cooldownLevel) ?? 0, 1);
        maxCooldown = Util.ConvertReloadSpeedToTime(reloadSpeed);
        damage = Datas?.GetDamageUpgradeValue(saveData.evolveLevel, saveData.damageLevel) ?? 0;
        beastModePlus = Datas?.beastModePlus ?? 0;
    }

    /// <summary>Starts firing a magazine. Returns false while one is being fired, and when none is left.</summary>
    public virtual bool PullTrigger()
    {
        // The turret's rifle has unlimited magazines.
        bool usesMagazines = GameLogic.Instance?.gameMode?.LevelMode != GameMode.eLevelMode.turret;
        if (isShooting || usesMagazines && magazines < 1 && !DEBUG_Game.InfiniteAmmo) return false;
        isShooting = true;
        if (!usesMagazines) return true;
        if (!DEBUG_Game.InfiniteAmmo) magazines--;
        currentAmmoInMagazine = currentMagazineSize;
        return true;
    }

    public virtual void ReleaseTrigger()
    {
        isShooting = false;
        ScoreManager.Instance.OnShootOver();
    }

    /// <summary>Starts the reload.</summary>
    public virtual void ResetCooldown() => cooldown = maxCooldown;

    public virtual void Step() { }

    public void AddMagazine(int count)
    {
        magazines += count;
        GameLogic.Instance?.hud?.ResetWeaponProgress();
    }

    public void SetFireTime(double time) => lastFireTime = time;
    public void SetStandVisible(bool visible) => stand?.SetActive(visible);

    // ---- bullets ----

    protected virtual void FillBulletPool()
    {
        if (bulletPool.Count != 1) Debug.LogError(BadPool);
        if (bulletPool.Count > 0) AddBullets(BulletsInFlight);
    }

    /// <summary>The most bullets that can be in flight at once.</summary>
    protected int BulletsInFlight => (int)(bulletPool[0].lifeTime / fireRate);

    private string BadPool => $"Bad Bullet pool for {Node.Name}!!!";

    /// <summary>True while the pool holds only its template bullet; logs a message otherwise.</summary>
    protected bool IsPoolNew()
    {
        if (bulletPool.Count != 1) Debug.Log(BadPool);
        return bulletPool.Count == 1;
    }

    protected void AddBullets(int count)
    {
        for (int i = 0; i < count; i++)
        {
            if (Templates.Create(bulletPool[0].Node.Template, bulletPoolTransform)?.Get<Bullet>() is not { } copy) return;
            copy.Node.SetActive(false);
            bulletPool.Add(copy);
        }
    }

    public Bullet? GetBulletFromPool()
    {
        foreach (var bullet in bulletPool)
            if (!bullet.Node.ActiveInTree) return bullet;
        return null;
    }

    /// <summary>Activates a free bullet. Null when all are in flight: the shot is skipped and costs no ammunition.</summary>
    protected T? TakeBullet<T>() where T : Bullet
    {
        var bullet = GetBulletFromPool() as T;
        bullet?.Node.SetActive(true);
        return bullet;
    }

    // Fired bullets are children of the run, which outlives the vehicle.
    protected override void OnDestroyed()
    {
        foreach (var bullet in bulletPool) bullet.Node.OrNull()?.Destroy();
    }

    // ---- pieces of a step ----

    /// <summary>Stops the muzzle flash and the firing loop.</summary>
    protected void Silence()
    {
        muzzleFlash?.Stop();
        voice?.StopLoop();
    }

    protected bool HasIntervalPassed => Clock.Time - lastFireTime >= fireRate;

    protected bool IsShotDue => isShooting && HasIntervalPassed && currentAmmoInMagazine > 0;

    /// <summary>Uses one round; the last one starts the reload.</summary>
    protected void SpendRound()
    {
        if (--currentAmmoInMagazine > 0) return;
        ReleaseTrigger();
        ResetCooldown();
    }

    /// <summary>Lowers the HUD's gauge as the magazine empties.</summary>
    protected void DrainGauge()
    {
        cooldown += maxCooldown * (Clock.Delta / (currentMagazineSize * fireRate));
        ShowProgress();
    }

    protected void AimAhead(Node? turned)
    {
        if (GameLogic.Instance?.State == GameLogic.eState.inprogress) turned?.LookAt(Node.Position + lookTarget);
    }

    /// <summary>Counts the reload down. The HUD is updated even when idle, so that it shows picked-up magazines.</summary>
    protected void Reload()
    {
        if (isShooting || Datas == null || GameLogic.Instance?.hud == null) return;
        float before = cooldown;
        cooldown = MathF.Max(cooldown - Clock.Delta, 0);
        if (magazines > 0) look?.ShowReload(before, cooldown);
        ShowProgress();
    }

    private void ShowProgress() =>
        GameLogic.Instance?.hud?.SetWeaponProgress(1 - cooldown / maxCooldown, isShooting, magazines, force: false);
}
