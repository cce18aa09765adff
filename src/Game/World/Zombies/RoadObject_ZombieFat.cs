using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The crusher: heavy, with helmet and shield. It stands beside the road and leaps to a spot on it so that it lands together with the
/// vehicle. The spot is marked, which gives the player a second to avoid it.
/// </summary>
public sealed partial class RoadObject_ZombieFat : FallingZombie
{
    /// <summary>Height over the leap's progress from 0 to 1: a long flight and a steep fall.</summary>
    private static readonly Curve leap = new(new(0, 0, 0, 1.6f), new(0.55f, 0.45f), new(1, 0, -2.2f));

    // ---- set by the template ----

    public RandomMaterial? rm;

    /// <summary>Marks the landing spot on the road.</summary>
    public Node jumpTarget = null!;
    public Curve jumpHeightCurve = leap;
    public float jumpHeightScale = 10;

    /// <summary>Progress of the leap per second. It also sets how early the leap begins.</summary>
    public float jumpSpeed = 1;

    /// <summary>Height of the mission marker above the pelvis of a fallen crusher.</summary>
    private const float FallenMarker = 1.5f;

    // ---- runtime state ----

    private static double nextScreamTime;

    private Vector3 targetOPos;
    private readonly ReusableRoutine cr_jump;

    public RoadObject_ZombieFat() => cr_jump = new(Jump_Co());

    /// <summary>True once the crusher has leapt; it does so once per activation.</summary>
    private bool hasJumped;

    /// <summary>A trigger copy of the box collider, added on turret stages.</summary>
    private BoxCollider? turretModeCollider;

    public override void Init()
    {
        base.Init();
        targetOPos = jumpTarget.LocalPosition;
    }

    public override void Activate()
    {
        isSpotted = false;
        base.Activate();
        RagdollMode(false, Whole);
        resetLastZ();
        PlaceShadow();
        (isExploded, die_animation, isDead) = (false, false, false);
        actor.Enabled = true;
        SetRandomAnimation();
        rm?.Init();
        lmUpdater?.SetLM(true);
        if (IsTurret && turretModeCollider == null && collider is BoxCollider box)
            turretModeCollider = Node.Add(new BoxCollider { Center = box.Center, Size = box.Size, IsTrigger = true });
        jumpTarget.SetActive(false);
    }

    public void SetRandomAnimation()
    {
        PlayAnywhere("Idle", 0.5f);
        SetHeight(4.5f);
    }

    public override void OnSpotted()
    {
        base.OnSpotted();
        if (isHit) return;
        actor.Enabled = true;
        ShowShadow();
    }

    public override void UpdateObject()
    {
        const float BarHeight = 2.55f;
        base.UpdateObject();
        if (health_bar != null) health_bar.Node.Position = bip0.Position + V3.up * BarHeight;
        if (isHit) PlaceShadow(force: false);
        if (ragdollMode) zPos = bip0.Position.Z;
        if (isHit || GameLogic.Instance is not { State: GameLogic.eState.inprogress, vehicle: { } vehicle }) return;
        if (jumpTarget.Position.Z - vehicle.Node.Position.Z <= vehicle.vehiclePhysics.currentSpeed * jumpSpeed) Jump();
    }

    // ---- the leap ----

    public void Jump()
    {
        if (hasJumped) return;
        hasJumped = true;
        cr_jump.Start(this);
    }

    private IEnumerable<Wait> Jump_Co()
    {
        var from = Node.Position;
        var to = MarkLanding();
        if (Clock.Time > nextScreamTime)
        {
            nextScreamTime = Clock.Time + Rng.Effects.Range(0.1f, 4.5f);
            SoundManager.Instance?.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Crusher_Voice_Scream_01, from + V3.up, 4, 1);
        }
        actor.CrossFade("Jump", 0.25f);
        for (float t = 0; t < 1; t += Clock.Delta * jumpSpeed)
        {
            Node.Position = Vector3.Lerp(from, to, t) with { Y = jumpHeightCurve.At(t) * jumpHeightScale };
            if (ragdollMode && !isHit) DragAlong();
            yield return Wait.Frame;
        }
        Node.Position = to;
        TakeBackMark();
        Land(to);
    }

    /// <summary>A crusher that a striker has knocked down still leaps: its ragdoll is pulled along the arc.</summary>
    private void DragAlong()
    {
        const float Eagerness = 8;
        var velocity = (Node.Position + V3.up - bip0.Position) * Eagerness;
        for (int i = 0; i < rd_bodies.Count; i++) rd_bodies[i].Velocity = velocity;
    }

    /// <summary>The mark stays on the road while the crusher flies.</summary>
    private Vector3 MarkLanding()
    {
        TakeBackMark();
        jumpTarget.SetActive(true);
        var to = jumpTarget.Position;
        if (RoadObjectGenerator.Instance is { } road) jumpTarget.Parent = road.Node;
        return to;
    }

    private void TakeBackMark()
    {
        jumpTarget.SetParent(Node, keepWorldPose: false);
        // While detached, the marker had the crusher's scale, which would now apply twice.
        (jumpTarget.LocalPosition, jumpTarget.LocalRotation, jumpTarget.LocalScale) = (targetOPos, Quaternion.Identity, Vector3.One);
        jumpTarget.SetActive(false);
    }

    private void Land(Vector3 place)
    {
        ShowImpact(place);
        CameraLogic.Instance?.OnCrusherLanded();
        if (health > 0 && !isHit)
        {
            Report(Mission.eType.AvoidFatZombies);
            Victim.Count(Mission.eType.KillAllFatZombies, -1);
            if (useZombieMarker == 2) Victim.Count(Mission.eType.KillMarkedZombies, -1);
        }
        RagdollMode(true, Torn);
    }

    protected override void OnDisabled() => StopLeap();

    private void StopLeap()
    {
        cr_jump.Stop();
    }

    public override void Deactivate()
    {
        if (!isActive) return;
        ReturnToRoad();
        RagdollMode(false, Whole);
        actor.Enabled = false;
        DisableSoftShadow();
        TakeBackMark();
        hasJumped = false;
        base.Deactivate();
    }

    public override void RagdollMode(bool enable, int mode)
    {
        if (enable) DisableSoftShadow();
        base.RagdollMode(enable, mode);
    }

    public override void FixedStep()
    {
        base.FixedStep();
        if (ragdollMode && zombieMarker is { } marker)
            marker.Node.Position = marker.Node.Position with { Y = bip0.Position.Y + FallenMarker };
    }

    public void TurnAnimMode() => actor.Enabled = true;
}

/// <summary>Gives a crusher a random one of its materials. No template has one yet: all figures share one material.</summary>
public sealed class RandomMaterial : Component
{
    public Drawable? smr;
    public Material[] materials = [];

    public void Init()
    {
        if (smr != null && materials.Length > 0) smr.Material = Rng.Game.Pick(materials);
    }
}
