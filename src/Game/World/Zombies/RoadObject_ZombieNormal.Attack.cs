using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The attack on the vehicle: the roar, the run, and the feast when the vehicle has stopped.
public partial class RoadObject_ZombieNormal
{
    private const int Waiting = 0, Roaring = 1, Running = 2;

    /// <summary>Whether the zombie shouts when the vehicle is near.</summary>
    private const int Undecided = 0, Loud = 1, Silent = 2;

    /// <summary>Closer than this the zombie no longer changes direction.</summary>
    private const float LastTurn = 20;

    /// <summary>The layer mask of obstacles that block a zombie's path on turret stages.</summary>
    private const int TurretCover = 1 << 9;

    private static readonly string[] runs = ["run", "run3", "run2"];

    public bool willAttack;

    /// <summary>0 not attacking, 1 roaring, 2 running at the vehicle.</summary>
    public int attackState;

    /// <summary>The distance from the vehicle at which the attack starts.</summary>
    public float attackRadius;
    public float attackStateTime, attackRoarDuration;

    /// <summary>True while the zombie feeds on the stopped vehicle and ignores everything else.</summary>
    public bool hyperAttacked;

    protected int roarState;
    protected bool screamed;

    /// <summary>Turret stages: whether the path to the vehicle is free, and the seconds until the next test.</summary>
    private bool canMoveToVehicle;
    private float raycastTime;

    /// <summary>The number of voice calls since activation.</summary>
    private int sound;

    /// <summary>Starts the attack at once, however far away the vehicle is.</summary>
    public void StartAttack() => (willAttack, attackState) = (true, Roaring);

    public void SetWillAttack(bool b) => willAttack = b;

    public override void UpdateObject()
    {
        if (GameLogic.Instance is not { } run || IsDuelScene) return;
        base.UpdateObject();
        var vehicle = run.vehicle;
        if (hangingState > Tried)
        {
            if (vehicle != null) HangOn(vehicle);
            return;
        }
        if (isHit) PlaceShadow(force: false);
        if (ragdollMode) zPos = bip0.Position.Z;
        if (isHit || ragdollMode || health < Unhurt || vehicle == null) return;
        if (run.State is not (GameLogic.eState.inprogress or GameLogic.eState.endedFuel)) return;

        if (willCross)
        {
            Cross(vehicle);
            return;
        }
        if (IsTurret) ApproachTurret(vehicle);
        if (attackState == Waiting && willAttack && zPos < vehicle.Node.Position.Z + attackRadius && (!IsTurret || canMoveToVehicle))
            attackState = Roaring;
        if (attackState == Waiting) return;
        PlaceShadow(force: false);
        attackStateTime += Clock.Delta;
        if (attackState == Roaring) Roar();
        if (attackState == Running) RunAt(vehicle, run.State == GameLogic.eState.endedFuel);
    }

    private void Roar()
    {
        if (!screamed)
        {
            attackRoarDuration = 0;
            if (IsGrabber) actor.CrossFade("run", 0.2f);
            else if (IsTurret) actor.CrossFade("idle_2", 0.3f);
            else actor.CrossFade(runs[Math.Min((int)(Rng.Game.Value * 3.03f), 2)], 0.3f);
            SetHeight(Upright);
            screamed = true;
        }
        if (attackStateTime <= attackRoarDuration) return;
        (attackStateTime, attackState) = (0, Running);
        speed = IsTurret ? 0 : Rng.Game.Range(10f, 18f);
    }

    private void RunAt(Vehicle vehicle, bool hasStopped)
    {
        const float Arrived = 3;
        var place = vehicle.Node.Position;
        if (Node.Position.Z - place.Z > LastTurn || hasStopped)
        {
            var way = new Vector3(place.X, Node.Position.Y, place.Z + 1) - Node.Position;
            walkDir = way == Vector3.Zero ? Node.Forward : Vector3.Normalize(way);
            if (way.Length() < Arrived) Arrive(vehicle, hasStopped);
        }
        walkVel = walkDir * speed;
    }

    private void Arrive(Vehicle vehicle, bool hasStopped)
    {
        if (hasStopped && type == eRoadObjectType.zombie_normal && vehicle.vehiclePhysics.currentSpeed == 0) Feed();
        else if (speed > 0) actor.CrossFade(IsGrabber ? "zombie_idle" : "idle_2");
        speed = 0;
    }

    /// <summary>Claws at the stopped vehicle. With <paramref name="queued"/> the current clip finishes first.</summary>
    private void Feed(bool queued = false)
    {
        if (hyperAttacked) return;
        hyperAttacked = true;
        string clip = Rng.Game.Pick(feasts);
        if (queued) actor.Queue(clip, 0.3f);
        else actor.CrossFade(clip, 0.3f);
        calls.Start(this);
    }

    /// <summary>The vehicle drives on: the zombie shuffles after it, and can be hit again.</summary>
    public void StopFeeding()
    {
        if (!hyperAttacked) return;
        hyperAttacked = false;
        (attackState, willAttack) = (Waiting, false);
        calls.Stop();
        WalkOn(fade: 0.3f);
        walkVel = walkDir * speed;
        // Contacts are reported when they begin, and this zombie may touch the vehicle already.
        SetCollider(false);
        SetCollider(true);
    }

    /// <summary>Four calls, one and a half seconds apart.</summary>
    public IEnumerable<Wait> StartZombieVoice()
    {
        do
        {
            sound++;
            if (Rng.Effects.Value < 0.3f) Sound(SoundManager.eSoundClip3D.fx_Game_Jumper_Attack_01, 4);
            else Sound(SoundManager.eSoundClip3D.fx_zombievoices_02, 11);
            yield return Wait.Seconds(1.5f);
        }
        while (sound <= 3);
    }

    // ---- turret stages: they come slowly, and only where nothing is in their way ----

    private void ApproachTurret(Vehicle vehicle)
    {
        const float Sight = 40, EyeHeight = 0.5f;
        var way = vehicle.Node.Position - Node.Position;
        float distance = way.Length();
        if (distance >= Sight || distance == 0) return;
        if (raycastTime < 0)
        {
            // A ray ignores a collider that it starts in, so it starts a metre behind the zombie.
            way /= distance;
            canMoveToVehicle = !PhysicsWorld.Current.Raycast(Node.Position + V3.up * EyeHeight - way, way, distance, TurretCover, out _);
            raycastTime = Rng.Game.Range(0f, 2f);
        }
        raycastTime -= Clock.Delta;
        if (!canMoveToVehicle) return;
        if (speed == 0) WalkOn();
        LookAtVehicle();
    }

    private void WalkOn(float fade = 0)
    {
        bool slowly = Rng.Game.Value < 0.5f;
        PlayAnywhere(Rng.Game.Pick(slowly ? walks : chases), 0.1f, fade);
        speed = slowly ? 0.5f : 1;
    }

    public void LookAtVehicle()
    {
        if (GameLogic.Instance?.vehicle is not { } vehicle) return;
        var way = vehicle.Node.Position - Node.Position;
        float yaw = Angles.Lerp(Node.Euler.Y, MathF.Atan2(way.X, way.Z) * Angles.ToDegrees, Clock.Delta);
        Node.Euler = new Vector3(0, yaw, 0);
        walkDir = Node.Forward;
    }

    // ---- after all steps of the frame, when the vehicle has moved ----

    public void LateStep()
    {
        if (!isActive || IsDuelScene || die_animation || GameLogic.Instance is not { vehicle: { } vehicle } run) return;
        AfterFrame(run, vehicle);
        if (Clock.Time >= resumesAt) Resume();
    }

    protected virtual void AfterFrame(GameLogic run, Vehicle vehicle)
    {
        if (hangingState > Tried) return;
        var way = vehicle.Node.Position - Node.Position;
        if (!hasRagDollMode) Move(way, run.State == GameLogic.eState.endedFuel);
        if (roarState == Undecided && way.Z is < 0 and > -LastTurn)
        {
            roarState = Rng.Game.Value > (IsTurret ? 0.65f : 0.8f) ? Loud : Silent;
            if (roarState == Loud) Say(SoundManager.eSoundClip3D.fx_zombievoices_02, 11);
        }
        if (IsBeside(way)) JumpOn(vehicle);
    }

    private void Move(Vector3 way, bool hasStopped)
    {
        if (speed > 0 && isSpotted)
        {
            if (!IsTurret) Node.Position += walkVel * Clock.Delta;
            else if (canMoveToVehicle) Node.Position += Node.Forward * (speed * Clock.Delta);
        }
        if (attackState != Waiting && (way.Z < -LastTurn || hasStopped)) TurnTo(way);
    }

    protected void TurnTo(Vector3 way)
    {
        Node.Rotation = Quaternion.Slerp(Node.Rotation, Angles.Look(way with { Y = 0 }), Math.Clamp(5 * Clock.Delta, 0, 1));
        PlaceShadow();
    }
}
