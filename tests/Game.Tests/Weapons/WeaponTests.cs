/*
 * Plays the weapons of a run in real frames. Each test puts a weapon on the car with Arm, places
 * its targets with Stand, presses keys, lets time pass with Seconds or Until, and then compares
 * the state of the gun with what should have happened. Count names the missions to be followed and
 * has to come before the shots; Counted reads their progress afterwards. Pools and sounds are
 * checked as well, since a burst can be cut short by an upgrade, a pause or another weapon.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.ePartType;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests;

/// <summary>What all weapons share: trigger, magazines, reload and damage.</summary>
public sealed class WeaponTests : WeaponFixture
{
    /// <summary>
    /// The numbers of the enum decide what is tested: a weapon declared from weapon_rifle up to
    /// just before weapon_rifle_turret joins without a change here.
    /// </summary>
    public static TheoryData<ePartType> Catalogue =>
        [.. Enum.GetValues<ePartType>().Where(static type => type is >= weapon_rifle and < weapon_rifle_turret)];

    [Theory]
    [MemberData(nameof(Catalogue))]
    public void One_press_fires_a_magazine_and_the_reload_makes_it_ready_again(ePartType type)
    {
        var gun = Arm<Weapon>(type);
        var zombie = Stand(zombie_normal, 0, 40, health: 100);
        Count(Mission.eType.UseWeapon, Mission.eType.ShootXZombies);
        var shots = new List<double>();
        Press(Key.Space);
        Until(() =>
        {
            // Several shots of one burst are told apart by lastFireTime alone. An empty list
            // counts as time 0, so the first shot is taken as soon as its time is above that.
            if (gun.lastFireTime > shots.LastOrDefault()) shots.Add(gun.lastFireTime);
            return gun.currentAmmoInMagazine == 0;
        }, 8);
        Assert.Equal(gun.magazineSize, shots.Count);
        // A shot can only leave in a frame, so a gap may be up to one frame longer than fireRate,
        // but never shorter. The extra hundredth of a frame allows for rounding.
        Assert.All(shots.Zip(shots.Skip(1)), pair =>
            Assert.InRange(pair.Second - pair.First, gun.fireRate, gun.fireRate + 1.01f * FrameTime));
        Assert.Contains(gun.Node.AllBelow<AudioSource>(), static sound => sound.IsPlaying);

        double emptied = Clock.Time;
        // This press comes while the gun reloads and must start nothing: UseWeapon still stands at
        // 1 below.
        Press(Key.Space);
        // The reload clip tips the gun up.
        Until(static () => Gun.cooldown < 1 && Gun.look!.Head.Forward.Y > 0.4f, 30);
        Until(Car.IsWeaponEnabledToShoot, 2);
        Assert.Equal(gun.maxCooldown, Clock.Time - emptied, 0.15);
        Assert.DoesNotContain(gun.Node.AllBelow<AudioSource>(), static sound => sound.IsPlaying);
        Assert.False(zombie.isActive);
        Assert.Equal((2, 1, 1), (gun.magazines, Counted(Mission.eType.UseWeapon), Counted(Mission.eType.ShootXZombies)));

        // The button gives its place in interface units and Click wants pixels, hence the
        // conversion. A click has to use up a magazine just as the key does.
        Click(InterfaceSpace.ToPixels(Run.hud!.Node.FindBelow("btn_weapon")!.Position.AsVector2()));
        Assert.Equal(1, gun.magazines);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_pull_is_refused_while_firing_and_without_magazines()
    {
        var gun = Arm<Weapon>(weapon_shotgun);
        Count(Mission.eType.UseWeapon, Mission.eType.DontUseWeapon);
        gun.magazines = 0;
        Press(Key.Space);
        Assert.Equal((0, 0), (Counted(Mission.eType.UseWeapon), Counted(Mission.eType.DontUseWeapon)));
        gun.magazines = 1;
        Press(Key.Space);
        // Pressed in the middle of the burst, so it is refused. The third press finds neither a
        // burst nor a reload in its way, but no magazine is left. Of three presses one counts:
        // UseWeapon goes to 1 and DontUseWeapon to -1.
        Press(Key.Space);
        gun.ReleaseTrigger();
        gun.cooldown = 0;
        Press(Key.Space);
        Assert.Equal((false, 0, 1, -1),
            (gun.isShooting, gun.magazines, Counted(Mission.eType.UseWeapon), Counted(Mission.eType.DontUseWeapon)));

        // F fires during the reload, but only for a developer.
        (gun.magazines, gun.cooldown) = (1, 10);
        Press(Key.F);
        Assert.False(gun.isShooting);
        // With no magazine and the reload still set, only the switch can explain a shot, and the
        // number of magazines must not fall below 0.
        gun.magazines = 0;
        new Node("Switches").Add(new DEBUG_Game { infiniteAmmo = true });
        Press(Key.F);
        Assert.Equal((true, 0), (gun.isShooting, gun.magazines));
    }

    [Fact]
    public void Damage_has_its_chance_and_is_fourfold_in_rage()
    {
        var gun = Arm<Weapon>(weapon_rifle);
        // Damage draws anew at each reading. If the draws are spread evenly over 40 to 60, each
        // has a chance of 1 in 100 to lie within 0.2 of an end, and 2000 of them miss it about
        // twice in a billion runs.
        float[] hits = [.. Enumerable.Range(0, 2000).Select(_ => gun.Damage)];
        Assert.InRange(hits.Min(), 40, 40.2f);
        Assert.InRange(hits.Max(), 59.8f, 60);
        Assert.Equal(20.99f, gun.maxCooldown, 0.01f);

        // The turret rifle has no random damage.
        gun.Datas = WeaponDatas.GetDatas(weapon_rifle_turret);
        Assert.Equal(40, gun.Damage);
        Driven.isInBeastMode = true;
        Assert.Equal(160, gun.Damage);
    }

    [Fact]
    public void An_upgrade_in_the_middle_of_a_burst_leaves_it_ready_and_quiet()
    {
        var gun = Arm<WeaponDumbMachineGun>(weapon_minigun);
        // Remembered to show that the refresh neither loses bullets nor adds a second set to the
        // pool.
        int bullets = gun.bulletPool.Count;
        Press(Key.Space);
        User.SetWeaponSaveData(new WeaponSaveData(0, 2, 0, weapon_minigun));
        Car.RefreshWeaponDatas();
        Assert.Equal((false, 0, 58, bullets), (gun.isShooting, gun.cooldown, gun.damage, gun.bulletPool.Count));
        Assert.DoesNotContain(gun.Node.AllBelow<AudioSource>(), static sound => sound.IsPlaying);

        // A weapon without a reload time in its table must not jam for ever.
        gun.Datas!.cooldownBasicUpgradeValue = 0;
        gun.Init();
        Assert.InRange(gun.maxCooldown, 1, 60);
    }

    [Fact]
    public void Without_a_free_bullet_the_shot_waits_for_one()
    {
        var gun = Arm<Weapon>(weapon_minigun);
        // Leaves a single bullet. The first shot takes it, and the second can't leave before it is
        // back, which happens between 0.25 and 0.5 seconds after the press.
        gun.bulletPool.RemoveRange(1, gun.bulletPool.Count - 1);
        Press(Key.Space);
        Seconds(0.25f);
        Assert.Equal(gun.magazineSize - 1, gun.currentAmmoInMagazine);
        Seconds(0.25f);
        Assert.Equal(gun.magazineSize - 2, gun.currentAmmoInMagazine);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Barrels_spin_up_glow_and_fall_silent_in_a_pause()
    {
        var gun = Arm<WeaponDumbMachineGun>(weapon_minigun);
        (gun.fullGlowColor, gun.currentMagazineSize) = (Color.White, 1000);
        Press(Key.Space);
        // White has an alpha of 1, so the alpha read here is the share of the full glow. The long
        // magazine keeps the burst going through the whole test.
        Seconds(6.25f);
        Assert.Equal(0.5f, gun.glow!.Material!.GetColor(WeaponDumbMachineGun.GlowColor).A, 0.01f);
        Press(Key.Escape);
        Seconds(0.1f);
        Assert.DoesNotContain(gun.Node.AllBelow<AudioSource>(), static sound => sound.IsPlaying);
        DriveOn();
        Seconds(6.3f);
        Assert.Contains(gun.Node.AllBelow<AudioSource>(), static sound => sound.IsPlaying);
        Assert.Equal(50, gun.spinSpeed);
        gun.ReleaseTrigger();
        // An even loss of 10 a second takes the speed from 50 to 1 in 4.9 seconds.
        Seconds(4.9f);
        Assert.InRange(gun.spinSpeed, 0.5f, 1.5f);
    }

    [Fact]
    public void The_last_shot_closes_the_combo_of_its_burst()
    {
        Arm<Weapon>(weapon_shotgun);
        for (int i = 0; i < 5; i++) Stand(zombie_normal, i - 2, 30, health: 1);
        Press(Key.Space);
        Seconds(1);
        // Read while the burst still lasts, because its end sets the combo back to 0.
        Assert.Equal(5, ScoreManager.Instance.zombie_shot);
        Until(static () => !Gun.isShooting, 5);
        Assert.Equal(0, ScoreManager.Instance.zombie_shot);
    }

    /// <summary>The targets of this test only record the damage; their reactions are tested elsewhere.</summary>
    [Theory]
    [InlineData(weapon_rifle_03)]
    [InlineData(weapon_shotgun_03)]
    [InlineData(weapon_minigun_03)]
    public void Firing_leaves_no_garbage(ePartType type)
    {
        var gun = Arm<Weapon>(type);
        var barrelInSight = Stand(barrel, 0, 40);
        Stand(roadblock_brick_hard, 0, 50);
        gun.currentMagazineSize = 10_000;
        Press(Key.Space);
        // Whatever is only made once, such as pool entries and compiled methods, has to be there
        // before the measuring begins.
        Seconds(12);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Seconds(2);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Without this check a gun that stopped or missed would pass too, as it allocates nothing.
        Assert.True(gun.isShooting && IsHurt(barrelInSight));
    }

    /// <summary>Targets are pooled and respawned, and the weapon is replaced, while bullets are in flight.</summary>
    [Fact]
    public void Ten_thousand_hits_shots_and_blasts_leave_pools_and_counters_right()
    {
        Arm<Weapon>(weapon_rifle);
        Count(Mission.eType.ShootXZombies, Mission.eType.ShootXExplosives, Mission.eType.ShootXBarriers);
        RoadObject.eRoadObjectType[] kinds =
            [zombie_normal, zombie_normal, zombie_jumper, zombie_fat, zombie_striker, barrel, landmine, roadblock_brick, roadblock_car];
        ePartType[] weapons = [weapon_rifle_03, weapon_shotgun_03, weapon_minigun_03, weapon_rocket];
        var placed = kinds.Distinct().ToDictionary(static kind => kind, static _ => 0);
        // The fixed seed makes a failure repeatable.
        var (random, all) = (new Rng(9), new List<RoadObject>());
        for (int i = 0; i < 10_000; i++)
        {
            // 10,000 rounds make 20 changes of weapon, so each of the four kinds comes five times.
            if (i % 500 == 0)
            {
                Car.vehicleModel.SetUpPart(CGame.Instance!.storage!.GetWeapon(weapons[i / 500 % weapons.Length])!, animate: false);
                Car.InitWeapons();
            }
            if (i % 12 == 0)
            {
                var kind = random.Pick(kinds);
                var place = Car.Node.Position with { Y = 0 } + new Vector3(random.Range(-6f, 6f), 0, random.Range(25f, 90f));
                all.Add(Road.SpawnRoadObject(kind, place, Quaternion.Identity, false, false)!);
                placed[kind]++;
            }
            // Picks one of the last twelve objects. Round 0 places one first, so the list is never
            // empty here.
            var struck = all[^random.Range(1, Math.Min(all.Count, 12) + 1)];
            switch (random.Range(0, 20))
            {
                case 0: struck.Deactivate(); break;
                case 1: struck.OnExploded(random.OnSphere(), random.Range(10f, 90f), asShoot: false); break;
                case 2: struck.OnHit((RoadObject.eCollisionObject)random.Range(2, 10), struck.Node.Position); break;
                default:
                    // When the pool is empty, return a bullet that is still in flight.
                    if (Gun.GetBulletFromPool() == null && Gun.bulletPool.Count > 0) random.Pick(Gun.bulletPool).Node.SetActive(false);
                    FireOnce();
                    break;
            }
            // Between two spawns the same object is switched off again in each round. Deactivate
            // has to bear that, or the object would lie in its pool twice, which the Distinct
            // below would find.
            if (all.Count > 12) all[^13].Deactivate();
            Car._actualArmor = Car._actualFuel = 50;
        }
        Road.DeactivateAllObjects();
        // Gives particles and bullets still in flight the time to return to their pools before
        // these are counted.
        Seconds(5);
        Assert.Empty(Errors);
        Assert.All(Road.GetPool().Values, static pool =>
            Assert.Equal((0, pool.deactived_objects.Count), (pool.actived_objects.Count, pool.deactived_objects.Distinct().Count())));
        Assert.All(ParticleManager.Instance!.pools, static pool => Assert.Empty(pool?.actived_objects ?? []));
        Assert.All(Gun.bulletPool, static bullet => Assert.False(bullet.Node.ActiveSelf));
        // Nothing is left of the nineteen weapons before it.
        Assert.All(Run.Node.AllBelow<Bullet>(), static bullet => Assert.Contains(bullet, Gun.bulletPool));
        Assert.Empty(Run.Node.AllBelow<HitParticlePool>());
        int zombies = placed.Where(static kind => kind.Key < MAX_ZOMBIE).Sum(static kind => kind.Value);
        // An object counts once at most, however often it is struck, so the number placed is the
        // upper limit. The lower one shows that hits are counted at all.
        Assert.InRange(Counted(Mission.eType.ShootXZombies), zombies / 4, zombies);
        Assert.InRange(Counted(Mission.eType.ShootXExplosives), 20, placed[barrel] + placed[landmine]);
        Assert.InRange(Counted(Mission.eType.ShootXBarriers), 1, placed[roadblock_brick]);
    }
}
