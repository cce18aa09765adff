/*
 * Turns each contact between the vehicle and a road object into its consequences.
 * OnCollideRoadObject picks a rule by the object's type, and small helpers carry it out: armor
 * goes through GameLogic, speed and the beast mode bar through the physics, counts to the
 * missions, and flames and sounds to their managers. The resist factors are the ones InitRun
 * derives from the fitted parts, so Init has to run before the first contact. Between contacts
 * only the current flame and the place in a row of coins are remembered here.
 */
using Sorvik.Engine;
using static Sorvik.Game.GameDatas;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

// The vehicle's collision rules. Each road object decides when a contact counts, and handles its own reaction.
public sealed partial class Vehicle
{
    /// <summary>The flame on the vehicle after it was hit by a striker, a barrel or a mine.</summary>
    public ZParticle? strikerHitFlame { get => field.OrNull(); set; }

    /// <summary>
    /// Semitones above the coin clip's own pitch, from 0 to 12.
    /// </summary>
    private int coinRow;
    private double lastCoinTime;

    /// <summary>Applies the kills, damage, slowdown or pick-up of a contact with a road object of this type.</summary>
    /// <param name="wasAlive">False for a zombie whose kill was counted before.</param>
    public void OnCollideRoadObject(RoadObject.eRoadObjectType type, bool wasAlive = true)
    {
        // Nothing is picked up after the end: it would be shown, but the run has been paid.
        if (type is > MIN_POWERUP and < MAX_POWERUP && GameLogic.Instance is { HasEnded: true }) return;
        // Counted before the rule is chosen, so pick-ups that are refused below and types without
        // a rule of their own count as hit objects too.
        Count(Mission.eType.HitObject);
        switch (type)
        {
            case zombie_normal:
                if (wasAlive) RunOver(type);
                // In beast mode the kill still counts, but the vehicle keeps its armor and speed,
                // and the bar gets nothing.
                if (InBeastMode) break;
                if (Mode is not (GameMode.eLevelMode.turret or GameMode.eLevelMode.challenge)) AddArmor(GL_ADDARMOR_HIT_NORMAL_ZOMBIE);
                vehiclePhysics.Slowdown(type, 0.03f);
                FillBeastMode(GL_ADDBEASTMODE_HIT_ZOMBI_NORMAL);
                break;
            case zombie_striker:
                CatchFire();
                if (wasAlive) RunOver(type);
                if (InBeastMode) Count(Mission.eType.HitStrikersInBeastMode);
                // Obstacle returns false in beast mode and in the grace time, so the bar fills
                // only when the hit really cost something. The flame and the kill above don't
                // depend on it.
                if (Obstacle(type, _explosiveResist * GL_ADDARMOR_HIT_STRIKER, 0.75f)) FillBeastMode(GL_ADDBEASTMODE_HIT_ZOMBI_STRIKER);
                break;
            case zombie_jumper:
                if (wasAlive) RunOver(type);
                Count(Mission.eType.HitJumpers);
                if (InBeastMode)
                {
                    Count(Mission.eType.HitJumpersInBeastMode);
                    break;
                }
                vehiclePhysics.Slowdown(type, 0.3f);
                FillBeastMode(GL_ADDBEASTMODE_HIT_ZOMBI_JUMPER);
                break;
            case zombie_fat:
                if (wasAlive) RunOver(type);
                if (InBeastMode) Count(Mission.eType.HitFatZombiesInBeastMode);
                if (InBeastMode) break;
                AddArmor(GL_ADDARMOR_HIT_FAT_ZOMBIE);
                vehiclePhysics.Slowdown(type, 0.3f);
                FillBeastMode(GL_ADDBEASTMODE_HIT_ZOMBI_FAT);
                vehicleEffects?.PlayCrusherHitParticle();
                SoundManager.Instance?.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Hit_Car_01, Node.Position, 6, 1);
                break;

            case roadblock_car:
            case roadblock_bus_half_front or roadblock_bus_half_back:
            case roadblock_truck_half_front or roadblock_truck_half_back:
            case roadblock_schoolbus_half_front or roadblock_schoolbus_half_back:
                // With a barrier bonus of 20 percent, _barrierResist is 1 - 20 / 100 = 0.8, and
                // the hit costs four fifths of the constant. The slowdown is not reduced.
                Obstacle(type, _barrierResist * GL_ADDARMOR_HIT_CAR, 0.67f);
                break;
            case roadblock_explodingcar:
                Obstacle(type, _barrierResist * GL_ADDARMOR_HIT_EXPLODING_CAR, 0.75f);
                break;
            case roadblock_brick or roadblock_garbage_container:
                // No resist factor here, so parts with a barrier bonus don't soften this hit.
                Obstacle(type, GL_ADDARMOR_HIT_BRICK, 0.52f);
                break;
            case roadblock_bigcar:
                Obstacle(type, _barrierResist * GL_ADDARMOR_HIT_BIG_CAR, 0.75f);
                break;
            case roadblock_bigrock:
                Obstacle(type, GL_ADDARMOR_HIT_BIG_ROCK, 0.62f);
                break;
            case roadblock_brick_hard:
                Obstacle(type, GL_ADDARMOR_HIT_BRICK_HARD, 0.52f);
                break;

            case barrel:
                CatchFire();
                if (InBeastMode) Count(Mission.eType.HitBarrelsInBeastMode);
                Count(Mission.eType.HitBarrels);
                Obstacle(type, _explosiveResist * GL_ADDARMOR_HIT_BARREL, 0.45f);
                break;
            case landmine:
                CatchFire();
                Obstacle(type, GL_ADDARMOR_HIT_LANDMINE, 0.45f);
                break;
            case explodable_car:
                Obstacle(type, _barrierResist * GL_ADDARMOR_HIT_EXPLODABLE_CAR, 0.75f);
                break;

            case powerup_repairkit:
                // Tested before the armor is added, so that the limit applies to what the vehicle
                // had on contact: 9.5 counts as a last-moment pick-up, 10 doesn't.
                if (actArmour < 10) ScoreManager.Instance.OnLastArmorPickup();
                AddArmor(GL_ADDARMOR_POWERUP);
                PickUp(type, Mission.eType.PickupArmorsXTimes);
                break;
            case powerup_fuel:
                // With an empty tank the can either is refused, without fuel, effect or mission
                // count, or also scores as a pick-up over time.
                if (actFuel <= 0)
                {
                    if (vehiclePhysics.needDriveTrough) break;
                    ScoreManager.Instance.OnFuelPickupOverTime();
                }
                GameLogic.Instance?.AddFuel(GL_ADDFUEL_POWERUP);
                PickUp(type, Mission.eType.PickupFuelXTimes);
                break;
            case powerup_nitro:
                // Without fuel, nitro is a revive instead of a filling. It is ignored when there
                // is no GameLogic or when that allows no revive, and the break then skips PickUp
                // as well.
                if (vehiclePhysics.isOutOfFuel)
                {
                    if (vehiclePhysics.needDriveTrough || GameLogic.Instance is not { CanRevive: true }) break;
                    GoOnByNitro();
                }
                else FillBeastMode(GL_ADDBEASTMODE_POWERUP);
                PickUp(type, Mission.eType.PickupBeastModeXTimes);
                break;
            case powerup_ammo:
                // Each equipped weapon gets the full amount, and the profile counts it once for
                // each weapon that has data. Without weapons the pick-up still counts for the
                // missions.
                foreach (var weapon in equipedWeapons)
                {
                    weapon.AddMagazine(GL_ADDAMMO_POWERUP);
                    if (weapon.Datas is { } datas) User.CountAmmo(datas.collection, GL_ADDAMMO_POWERUP);
                }
                PickUp(type, Mission.eType.PickupWeaponXTimes);
                break;
            case powerup_coin:
                // Coins don't go through PickUp, so they don't count as power-ups and have their
                // own sound.
                GameLogic.Instance?.AddCoinCollected();
                Count(Mission.eType.PickupCoinsXTimes);
                RingCoin();
                break;
            case supply_crate:
                GameLogic.Instance?.PickupSupplyCrate();
                Count(Mission.eType.PickupPowerUpXTimes);
                Play(SoundManager.eSoundClip3D.fx_Game_Crate_Pickup);
                vehicleEffects?.PlayPowerupEffect(type);
                break;

            case death_trigger:
                // Goes past Obstacle, so neither beast mode nor the grace time is asked here.
                AddArmor(-99999);
                GameLogic.Instance?.LoseCombo(false);
                vehicleSound?.CarHit(25);
                break;
            case crater:
                Count(Mission.eType.PickupSpecialObject);
                break;
            case turret_finish:
                Count(Mission.eType.ReachTarget);
                GameLogic.Instance?.ChangeState(GameLogic.eState.turretFinished);
                break;

            // These types do nothing more on contact. They are listed to keep them away from the
            // exception below, so a new type needs a case before the vehicle can touch it.
            case ramp or challenge_finish or spawner or shoot_sign or roadblock_meteor or powerup_mysterybox or powerup_in_pattern:
            case zombie_bull or zombie_striker_idle or zombie_striker_2 or zombie_striker_3:
            case zombie_jumper_2 or zombie_jumper_3 or zombie_fat_2 or zombie_fat_3:
                break;
            default:
                // Otherwise a new kind of obstacle would cost nothing, and nobody would notice.
                throw new ArgumentOutOfRangeException(nameof(type), type, "No rule says what touching it does");
        }
    }

    private bool InBeastMode => vehiclePhysics.isInBeastMode;

    /// <summary>
    /// Null without a running game or mode. A test for "not turret" is then true.
    /// </summary>
    private static GameMode.eLevelMode? Mode => GameLogic.Instance?.gameMode?.LevelMode;

    /// <summary>Counts a zombie that was run over or landed on.</summary>
    private void RunOver(RoadObject.eRoadObjectType type)
    {
        // Step measures the zombie-free distance from here: after a hit at 500, beyond the start
        // zone, it reports 30 at 530.
        lastHitZombie = Node.Position.Z;
        vehicleModel.AddBlood();
        GameLogic.Instance?.AddKill(1, type);
        if (vehiclePhysics.isGrounded) ScoreManager.Instance.OnZombieKilled();
        else ScoreManager.Instance.OnZombieJumped();
        Count(Mission.eType.HitZombies);
        Count(Mission.eType.DontHitZombie, -1);
    }

    /// <summary>Takes armor and speed. Returns false and takes nothing in beast mode and in its grace time.</summary>
    private bool Obstacle(RoadObject.eRoadObjectType type, float armor, float slowdown)
    {
        if (!vehiclePhysics.CanLoseLife()) return false;
        AddArmor(armor);
        vehiclePhysics.Slowdown(type, slowdown);
        return true;
    }

    /// <summary>A nitro picked up while coasting without fuel revives the vehicle in beast mode.</summary>
    private void GoOnByNitro()
    {
        // AddBeastModeProgress subtracts half a unit, and only a full bar starts beast mode.
        vehiclePhysics.AddBeastModeProgress(GL_ADDBEASTMODE_FULL + 0.5f, Node.Position, force: true);
        // Lifts only what is used up: 0 becomes 1, while 40 stays 40. It comes before
        // ReviveAfterDie because Revive adds fuel and armor only for a bought revive.
        if (actFuel <= 0) actFuel = 1;
        if (actArmour <= 0) actArmour = 1;
        GameLogic.Instance?.ReviveAfterDie();
        ScoreManager.Instance.OnBeastPickupOverTime();
    }

    /// <summary>
    /// Call it only once the pick-up has taken effect. It counts twice, as a power-up and as its
    /// own kind.
    /// </summary>
    private void PickUp(RoadObject.eRoadObjectType type, Mission.eType kind)
    {
        Count(Mission.eType.PickupPowerUpXTimes);
        Count(kind);
        vehicleEffects?.PlayPowerupEffect(type);
        Play(SoundManager.eSoundClip3D.fx_PowerUp);
    }

    /// <summary>Each coin of a row sounds a semitone higher than the one before, for an octave, and then from below again.</summary>
    private void RingCoin()
    {
        const double RowGap = 0.7;
        // The gap runs from the previous coin, not from the start of the row, so the time must be
        // stored after this line. The 13th coin reaches 12, an octave up, and the 14th starts
        // again at 0.
        coinRow = Clock.Time - lastCoinTime < RowGap ? (coinRow + 1) % 13 : 0;
        lastCoinTime = Clock.Time;
        // The row moves on even if no sound could be played. Step 7 gives a pitch of 2^(7/12),
        // about 1.5.
        if (SoundManager.Instance?.Play3D(SoundManager.eSoundClip3D.fx_Coin, Node.Position, 1) is { } coin)
            coin.Pitch = MathF.Pow(2, coinRow / 12f);
    }

    private void CatchFire()
    {
        // The old flame must go first: once the property is overwritten, nothing here could return
        // it to the pool.
        RemoveStrikerHitFlame();
        strikerHitFlame = ParticleManager.Instance?.CreateParticle(eParticle.FireCarAfterStriker, Node.Position, Node.Rotation);
        if (strikerHitFlame is { } flame) flame.Node.Parent = Node;
    }

    /// <summary>Returns the flame to its pool, unless it has burnt out: the pool may have reused it by then.</summary>
    public void RemoveStrikerHitFlame()
    {
        // A reused flame can be active again on something else, so the parent is checked too. The
        // reference is dropped in either case, which makes a second call harmless.
        if (strikerHitFlame is { isActive: true } flame && flame.Node.Parent == Node) flame.Deactivate();
        strikerHitFlame = null;
    }

    private void FillBeastMode(float amount) => vehiclePhysics.AddBeastModeProgress(amount, Node.Position, force: false);

    private void Play(SoundManager.eSoundClip3D clip) => SoundManager.Instance?.Play3D(clip, Node.Position, 1);

    /// <summary>
    /// A negative amount takes armor. Does nothing when there is no GameLogic.
    /// </summary>
    private static void AddArmor(float amount) => GameLogic.Instance?.AddArmor(amount);

    /// <summary>
    /// Step and FireWeapons call OnEvent themselves where they need its further arguments.
    /// </summary>
    private static void Count(Mission.eType type, float value = 1) => MissionSystem.OnEvent(type, value);

    /// <summary>Adds 1 to all three levels of an achievement.</summary>
    internal static void Achieve(eAchievement first) => GameLogic.Instance?.AddToFamily(first);
}
