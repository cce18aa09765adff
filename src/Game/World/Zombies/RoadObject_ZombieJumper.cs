using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.SoundManager.eSoundClip3D;

namespace Sorvik.Game;

/// <summary>
/// The grabber. It squats beside the road, leaps at the flank of the passing vehicle, hangs there screaming, and every few seconds pulls
/// the vehicle to its own side, until it is scraped off, shot or thrown off.
/// </summary>
public sealed partial class RoadObject_ZombieJumper : RoadObject_ZombieNormal
{
    private const int OnRoad = 0, Jumping = 1, Clinging = 2, ThrownOff = 10;

    /// <summary>The shortest time between the pulls of any two grabbers.</summary>
    private const float PullGap = 1;

    private static readonly string[] beingHit = ["Hit01", "HitLeft", "HitRight"], busy = ["Attack01", "Hit01", "HitLeft", "HitRight"];

    // ---- set by the template ----

    /// <summary>At 0 the grabber stands and keeps facing the vehicle.</summary>
    public float runSpeed;

    /// <summary>Shown when a pull begins: the player has a second to steer against it.</summary>
    public ParticleSystem? leftWarning, rightWarning;

    // ---- runtime state ----

    /// <summary>0 on the road, 1 jumping on, 2 hanging on the vehicle, 10 thrown off.</summary>
    public int state;

    /// <summary>The grabber's slot on the vehicle; null when it is not attached.</summary>
    public ZombieSlot? dest { get => field.OrNull(); private set; }

    /// <summary>True from the decision to jump on, so that a grabber tries only once.</summary>
    public bool isAttached;

    public float pullTime = 1.5f;
    private double pullAnimEndTime;
    private bool abortPull, forceKill;

    /// <summary>The cry after a hit, kept so that only one plays at a time.</summary>
    private AudioSource? as2;

    /// <summary>The time at which the sound of the claws plays.</summary>
    private double clawsAt = double.PositiveInfinity;

    protected override bool IsHeld => isAttached;

    /// <summary>Reusable coroutines, so that starting one causes no allocation.</summary>
    private readonly ReusableRoutine attaching, landing, screaming, pulling;

    public RoadObject_ZombieJumper() =>
        (attaching, landing, screaming, pulling) =
            (new(AttachJumperToVehicle()), new(Land()), new(IE_CrazyScreaming()), new(PullTargetAfterDelay(1.05f)));

    public override void PreWarm()
    {
        base.PreWarm();
        if (actor["Jump"] is { } leap) leap.Speed *= 1.55f;
    }

    public override void SetRandomAnimation()
    {
        PlayAnywhere("zombie_idle", 0.1f);
        SetHeight(2.5f);
        (speed, walkVel, state) = (0, Vector3.Zero, OnRoad);
        clawsAt = double.PositiveInfinity;
    }

    public override void UpdateObject()
    {
        zPos = dest?.Node.Position.Z ?? Node.Position.Z;
        base.UpdateObject();
        // Keeps the health bar visible all the time.
        lastDamageTime = (float)Clock.Time;
        if (!isActive || ragdollMode) return;
        if (state == OnRoad)
        {
            if (runSpeed == 0 && GameLogic.Instance?.vehicle is { } vehicle)
            {
                Node.Rotation = Angles.Look((vehicle.Node.Position - Node.Position) with { Y = 0 });
                PlaceShadow(force: false);
            }
            CheckDistance();
        }
        else if (state == Clinging)
        {
            PullTarget();
            PlaceShadow(force: false);
        }
    }

    // ---- jumping on ----

    public static bool CanJumpToVehicle() =>
        GameLogic.Instance is { State: GameLogic.eState.inprogress, vehicle.vehiclePhysics.IsInBeastMode: false };

    /// <summary>Starts the jump when the vehicle is about to pass, neither straight ahead nor far to the side.</summary>
    public void CheckDistance()
    {
        if (isAttached || !CanJumpToVehicle() || GameLogic.Instance?.vehicle is not { } vehicle) return;
        var way = Node.Position - vehicle.Node.Position;
        if (way.Z is not (> 2 and < 20) || MathF.Abs(way.X) is not (> 3 and < 10) || !vehicle.vehicleModel.HasZombieSlot(way.X < 0)) return;
        isAttached = true;
        SetState(Jumping);
    }

    public void SetState(int s)
    {
        state = s;
        if (s == Jumping) attaching.Start(this);
        else if (s == Clinging) HoldOn();
    }

    private void HoldOn()
    {
        // The vehicle's spikes may kill the grabber on landing, but never the first one that a player meets.
        if (Rng.Game.Value <= (GameLogic.Instance?.vehicle?._killJumperZombieChance ?? 0) &&
            User.IsCompletedTutorial(MenuTutorial.eID.jumpeZombie))
        {
            forceKill = true;
            OnHit(eCollisionObject.part_slicer, Node.Position);
            return;
        }
        actor.CrossFade("Hanging", 0.1f);
        pullTime = Rng.Game.Range(1f, 2f);
        RemoveZombieMarker();
    }

    public IEnumerable<Wait> AttachJumperToVehicle()
    {
        speed = 0;
        actor.CrossFade("Jump", 0.1f);
        yield return Wait.Seconds(0.2f);
        if (GameLogic.Instance?.vehicle is { } vehicle)
            dest = vehicle.vehicleModel.AttachZombie(this, Node.Position.X < vehicle.Node.Position.X);
        if (dest == null)
        {
            state = OnRoad;
            yield break;
        }
        landing.Start(this);
        // Each step starts from the current position, so the grabber approaches fast and lands softly.
        for (float t = 0; t < 1;)
        {
            t = MathF.Min(t + Clock.Delta, 1);
            Node.LocalPosition = Vector3.Lerp(Node.LocalPosition, Vector3.Zero, t);
            Node.LocalRotation = Quaternion.Slerp(Node.LocalRotation, Quaternion.Identity, t);
            PlaceShadow(force: false);
            yield return Wait.Frame;
        }
        ShowFirstGrabberTutorial();
        SetState(Clinging);
    }

    private IEnumerable<Wait> Land()
    {
        yield return Wait.Seconds(0.2f);
        Debug.Log("A grabber has landed");
        actor.Queue("Hanging", 0.1f);
        Sound(fx_Game_Jumper_Attack_01, 4);
        screaming.Start(this);
    }

    private static void ShowFirstGrabberTutorial()
    {
        if (User.IsCompletedTutorial(MenuTutorial.eID.jumpeZombie) || User.ActualTutorialId != MenuTutorial.eID.none) return;
        User.ActualTutorialId = MenuTutorial.eID.jumpeZombie;
        MenuTutorial.ActualTutorialIdx = 0;
        MenuTutorial.Show(MenuTutorial.eID.jumpeZombie, 0);
    }

    public IEnumerable<Wait> IE_CrazyScreaming()
    {
        while (Say(fx_Game_Jumper_Voice_Crazy_01, 4) is { } scream)
            yield return Wait.Seconds((scream.Clip?.Length ?? 0) + Rng.Effects.Range(2f, 5f));
    }

    // ---- pulling ----

    public void PullTarget()
    {
        if (GameLogic.Instance?.vehicle is not { } vehicle) return;
        var driven = vehicle.vehiclePhysics;
        pullTime -= Clock.Delta;
        if (pullTime <= 0 && !IsPlayingAny(beingHit) && Clock.Time - driven.GetLastPullTime() > PullGap)
        {
            (Node.Position.X > vehicle.Node.Position.X ? leftWarning : rightWarning)?.Play();
            driven.SetPullTime();
            Do("Pulling");
            pullAnimEndTime = Clock.Time + 2;
            pullTime = Rng.Game.Range(2.5f, 4f);
            abortPull = false;
            pulling.Start(this);
            return;
        }
        if (Clock.Time > pullAnimEndTime && pullTime % 0.5f < 0.05f && Rng.Game.Value < 0.7f && !IsPlayingAny(busy))
        {
            Do("Attack01");
            clawsAt = Clock.Time + actor.LengthOf("Attack01") - 0.2f;
            driven.JumperShake(0.5f);
        }
    }

    /// <summary>Applies the pull after the wind-up, unless a hit has cancelled it.</summary>
    public IEnumerable<Wait> PullTargetAfterDelay(float delay)
    {
        yield return Wait.Seconds(delay);
        if (!abortPull) GameLogic.Instance?.vehicle?.vehiclePhysics.OnZombiePull(this);
    }

    /// <summary>Plays a clip once, then returns to the hanging clip.</summary>
    private void Do(string clip)
    {
        actor.CrossFade(clip, 0.1f);
        actor.Queue("Hanging", 0.1f);
    }

    protected override void AfterFrame(GameLogic run, Vehicle vehicle)
    {
        var way = vehicle.Node.Position - Node.Position;
        if (!ragdollMode && !isAttached)
        {
            if (speed > 0 && isSpotted) Node.Position += walkVel * Clock.Delta;
            if (attackState > 0 && way.Z < -20) TurnTo(way);
        }
        if (Clock.Time >= clawsAt)
        {
            clawsAt = double.PositiveInfinity;
            Sound(fx_Game_Jumper_Attack_01, 4);
        }
        if (roarState != 0 || MathF.Abs(way.Z) >= 50) return;
        (roarState, attackState, screamed) = (1, 1, true);
        Say(fx_zombievoices_02, 11);
    }

    public override void CreateZombieMarker()
    {
        if (state != Clinging) base.CreateZombieMarker();
    }
}
