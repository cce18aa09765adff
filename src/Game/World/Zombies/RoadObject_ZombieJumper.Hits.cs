using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.SoundManager.eSoundClip3D;

namespace Sorvik.Game;

// A grabber is run over like any zombie, or scraped off when the vehicle passes close to something.
public sealed partial class RoadObject_ZombieJumper
{
    /// <summary>More damage than any grabber's health, whatever the stage adds to it.</summary>
    private const float OneScrape = 100;

    private bool IsOnVehicle => state is Jumping or Clinging;

    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        if (!isActive || ragdollMode || die_animation) return;
        bool byVehicle = oType == eCollisionObject.vehicle;
        if (!forceKill && (byVehicle || oType == eCollisionObject.part_slicer) && (IsOnVehicle || IsBesideVehicle())) return;
        if (oType == eCollisionObject.explosion_force && state == Clinging) ReportScrapedOff();
        if (byVehicle && health <= 0) Victim.Count(Mission.eType.DontKillGrabberZombies, -1);
        if (isAttached && !byVehicle && IsScrape(oType)) BeScraped();
        if (forceKill) DoDamage(10_000);
        if (health <= 0) Die();
        forceKill = false;

        var place = Node.Position;
        base.OnHit(oType, hitPosition);
        if (byVehicle) Explode(place);
    }

    /// <summary>True when the contact comes from the side: the vehicle passes and does not run it over.</summary>
    private bool IsBesideVehicle()
    {
        var way = Node.Position - (GameLogic.Instance?.GetVehiclPosition() ?? Vector3.Zero);
        return MathF.Abs(way.Z) < MathF.Abs(way.X);
    }

    private bool IsScrape(eCollisionObject oType) => oType switch
    {
        eCollisionObject.zombieNormal or eCollisionObject.zombie => false,
        eCollisionObject.standingObject => dest != null,
        _ => true,
    };

    /// <summary>Hurts an attached grabber and cancels its next pull.</summary>
    private void BeScraped()
    {
        abortPull = true;
        pullAnimEndTime = 0;
        if (state == Clinging) DoDamage(((GameLogic.Instance?.gameMode?.zombieHP ?? 0) + 1) * OneScrape);
        Show(eParticle.ZombieHit);
        Say(fx_Game_Hit_Splash_Zombie_01, 1);
        if (as2.OrNull() is not { IsPlaying: true } cry || cry.Node.Parent != Node) as2 = Say(fx_Game_Jumper_Voice_Hit_01, 3);
        bool isLeft = Node.Position.X < (GameLogic.Instance?.GetVehiclPosition().X ?? 0);
        Do(Rng.Game.Value < 0.5f ? "Hit01" : isLeft ? "HitLeft" : "HitRight");
    }

    private void Die()
    {
        StopRoutines();
        if (dest == null) return;
        ReportScrapedOff();
        RemoveJumperFromVehicle();
        Push(V3.up * (10 * VehicleSpeed));
    }

    private static void ReportScrapedOff()
    {
        Report(Mission.eType.ScrapeOffZombies);
        AddAchievement(eAchievement.ScrapeOffGrabber_Level1);
    }

    private static float VehicleSpeed => GameLogic.Instance?.vehicle?.vehiclePhysics.velocity.Z ?? 0;

    /// <summary>Throws the grabber ahead at the vehicle's speed.</summary>
    public void RemoveJumperFromVehicle()
    {
        if (dest == null) return;
        LeaveSlot();
        state = ThrownOff;
        Sound(fx_Game_Hit_Zombie_01, 8);
        RagdollMode(true, Whole);
        if (GameLogic.Instance?.vehicle is { } vehicle) FlyAside(vehicle, VehicleSpeed * 1.05f);
    }

    private void LeaveSlot()
    {
        if (dest == null) return;
        GameLogic.Instance?.vehicle?.vehicleModel.DetachZombie(this);
        dest = null;
    }

    public override void OnHitByBullet(float damage)
    {
        if (!isActive) return;
        var place = Node.Position;
        base.OnHitByBullet(damage);
        if (health <= 0) Explode(place);
    }

    public override void DoDamage(float damage)
    {
        base.DoDamage(damage);
        if (health <= 0) Victim.Count(Mission.eType.DontKillGrabberZombies, -1);
    }

    /// <summary>Any blast kills a grabber, however weak.</summary>
    public override void OnExploded(Vector3 dir, float force, bool asShoot)
    {
        if (!isActive) return;
        var place = Node.Position;
        if (state == Clinging) ReportScrapedOff();
        base.OnExploded(dir, force, asShoot);
        DoDamage(9_999_999);
        // With gore off too, a dead grabber must not finish its leap or pull, nor stay on its feet.
        StopRoutines();
        RemoveJumperFromVehicle();
        if (!User.IsGoreModeEnabled) RagdollMode(true, Whole);
        Explode(place);
    }

    /// <summary>Blows the grabber to pieces; with gore off it only falls.</summary>
    private void Explode(Vector3 place)
    {
        if (!User.IsGoreModeEnabled) return;
        ParticleManager.Instance?.MakeParticle(eParticle.JumperExplode, place, Quaternion.Identity);
        if (isActive) ScatterLimbs();
        Deactivate();
    }

    public override void Deactivate()
    {
        LeaveSlot();
        isAttached = forceKill = false;
        base.Deactivate();
    }
}
