using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The two deaths (coasting without fuel, exploding without armor) and the revive that undoes either.
public sealed partial class VehiclePhysics
{
    private const float ShakingStartsAfter = 4;

    /// <summary>True while zombies around a stopped vehicle rock it.</summary>
    public bool isZombiesShakingTheCar;

    /// <summary>The fire sounds that are still playing.</summary>
    private readonly List<AudioSource> sound = [];

    private Routine? shakingStarts, slowMotion;

    public void OutOfFuel(bool needChangeCam, bool needCarShaking)
    {
        needDriveTrough = false;
        // A league's rule or a duel's last metre may end a run in the middle of a rage.
        if (isInBeastMode) SetBeastMode(false);
        isOutOfFuel = true;
        vehicle.vehicleEffects?.EmitSkidMarks(false);
        vehicle.vehicleSound?.StopEngine();
        if (needCarShaking) shakingStarts = Util.CallWithDelay(ShakingStartsAfter, () => isZombiesShakingTheCar = true);
        SurroundWithZombies();
        vehicle.vehicleEffects?.EnableWheelSmokes(false);
        CameraLogic.Instance?.OnGameOverDie_NoFuel();
        isDrifting = false;
        vehicle.vehicleSound?.Skidding(false);
    }

    public void OutOfArmor()
    {
        vehicle.vehicleEffects?.EmitSkidMarks(false);
        isDrifting = isAwake = false;
        SetBeastMode(false);
        isOutOfArmor = true;
        tr.Rotation = Quaternion.Identity;
        if (model.body != null) model.body.LocalRotation = Quaternion.Identity;
        LetTumble();
        Run(ThrowWreck());
        ParticleManager.Instance?.MakeParticle(eParticle.Explosion, tr.Position, tr.Rotation);
        SoundManager.Instance?.Play3D(SoundManager.eSoundClip3D.fx_Game_Explosion_Wreck_01, tr.Position, 1);
        Burn();
        SpinWreck(0, 30);
        vehicle.vehicleSound?.StopEngine();
        vehicle.vehicleEffects?.EnableWheelSmokes(false);
        vehicle.vehicleSound?.Skidding(false);
        vehicle.StopWeapons();
        CameraLogic.Instance?.OnGameOverDie_NoArmor();
        if (GameLogic.Instance?.gameMode?.LevelMode != GameMode.eLevelMode.turret && ClearRoadDeadline.instance is not { isSlowed: true })
            slowMotion = CGame.Instance?.Run(Util.BulletTime(0.3f, 1));
        SurroundWithZombies();
    }

    /// <summary>Explodes the wreck once more at the end of a run without armor, and throws everything near it.</summary>
    public void ExtraExplosionAfterDie()
    {
        const float Radius = 30, Intensity = 50;
        isAwake = false;
        LetTumble();
        Blast(Rng.Game.Range(80000f, 120000f), new Vector3(Rng.Game.Range(-2f, 2f), -2, Rng.Game.Range(0f, 1f)), 0.3f);
        SpinWreck(-30, 30);
        GameLogic.Instance?.roadObjectGenerator?.ExplodeObjectsInRadius(tr.Position, Radius, Intensity, isConstant: false, asShoot: false);
        ParticleManager.Instance?.MakeParticle(eParticle.MyCarExplosion, tr.Position, tr.Rotation);
        SoundManager.Instance?.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Explosion_Car_01, tr.Position, 4, 1);
        Burn();
    }

    private void SurroundWithZombies()
    {
        GameLogic.Instance?.roadObjectGenerator?.OnDie();
        GameLogic.Instance?.roadGenerator?.EnableVehicleBlocker();
    }

    /// <summary>Hands the wreck to the physics engine: free rotation, friction and drag.</summary>
    private void LetTumble()
    {
        if (rb == null) return;
        (rb.FixedRotation, rb.Friction, rb.Drag) = (false, 0.7f, 0.5f);
        (rb.UseGravity, rb.MaxAngularVelocity, rb.AngularDrag, rb.CenterOfMass) = (true, 30, 0.3f, Vector3.UnitY);
    }

    private IEnumerator<Wait> ThrowWreck()
    {
        yield return Wait.EndOfFrame;
        if (rb == null) yield break;
        rb.AddTorque(new Vector3(0, 30, (Rng.Game.Value - 0.5f) * 10) * rb.Mass, ForceMode.Impulse);
        // A rising wreck is pushed less. The speed is clamped so that a falling one does not get a negative push.
        Blast(100000 / (MathF.Max(rb.Velocity.Y, 0) + 1), new Vector3(Rng.Game.Range(-1f, 1f), -1, -3), 0.2f);
    }

    /// <summary>Limits a wreck's height, and lets it bounce off the sides of the road: the camera would lose it behind a wall.</summary>
    private void KeepInView(Body wreck)
    {
        const float Rise = 10, Room = 0.6f, Bounce = 0.3f;
        var velocity = wreck.Velocity;
        float x = tr.Position.X;
        if (x > roadRight - Room && velocity.X > 0 || x < roadLeft + Room && velocity.X < 0) velocity.X *= -Bounce;
        velocity.Y = MathF.Min(velocity.Y, Rise);
        if (velocity != wreck.Velocity) wreck.Velocity = velocity;
    }

    private void Blast(float strength, Vector3 offset, float upwards) =>
        rb?.AddExplosion(strength, tr.Position + offset, 100, upwards);

    private void SpinWreck(float pitchFrom, float pitchTo)
    {
        if (rb == null) return;
        var axis = Angles.ToRotation(Rng.Game.Range(pitchFrom, pitchTo), Rng.Game.Range(-70f, 70f), Rng.Game.Range(-30f, 30f));
        rb.AddTorque(Vector3.Transform(Vector3.UnitZ, axis) * (10 * rb.Mass), ForceMode.Impulse);
    }

    private void Burn()
    {
        vehicle.SetOnFire(true);
        if (SoundManager.Instance?.Play3D(SoundManager.eSoundClip3D.fx_Game_Fire_Big_01, tr.Position, 3) is { } fire) sound.Add(fire);
    }

    public void MuteSoundEffects()
    {
        foreach (var fire in sound)
            if (fire.IsAlive) fire.Stop();
        sound.Clear();
    }

    /// <summary>Lets the vehicle drive on at half speed. A wreck is put back on the road; one without fuel stays where it is.</summary>
    public void Revive()
    {
        const float ReviveHeight = 0.2f;
        bool wasOutOfFuel = isOutOfFuel;
        isOutOfFuel = isOutOfArmor = isZombiesShakingTheCar = false;
        GameLogic.Instance?.roadObjectGenerator?.OnDriveOn();
        // Cancel the pending shaking and the slow motion of the death.
        shakingStarts?.Stop();
        slowMotion?.Stop();
        (shakingStarts, slowMotion) = (null, null);

        Wakeup();
        impulseForce = 0;
        impulseVel = Vector3.Zero;
        currentSpeed = SpeedCap * 0.5f;
        if (rb != null) (rb.Velocity, rb.AngularVelocity) = (Vector3.UnitZ * currentSpeed, Vector3.Zero);
        tr.Rotation = Quaternion.Identity;
        if (model.body != null) model.body.LocalRotation = Quaternion.Identity;
        model.FixBrokenWheels();
        vehicle.SetOnFire(false);
        vehicle.vehicleEffects?.SetEngineSmoke(false);
        vehicle.vehicleSound?.UnMuteMusic();
        if (!wasOutOfFuel) tr.Position = new Vector3(Math.Clamp(tr.Position.X, roadLeft, roadRight), ReviveHeight, tr.Position.Z);
        CameraLogic.Instance?.OnRevive();
        SoundManager.Instance?.Play3D(SoundManager.eSoundClip3D.fx_Game_Revive, tr.Position, 1);
        Vehicle.Achieve(eAchievement.Revive_Level1);
        vehicle.vehicleEffects?.EnableWheelSmokes(true);
        vehicle.vehicleSound?.StartEngine(true);
    }
}
