using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The standard zombie. It stands, shuffles, crawls or eats; some run at the approaching vehicle, and one that reaches its left flank jumps
/// on. The grabber derives from this class.
/// </summary>
public partial class RoadObject_ZombieNormal : FallingZombie, ILateStep
{
    /// <summary>An idle behavior, chosen when a random number is below UpTo, with its clips, speed and collider height.</summary>
    private sealed record Habit(float UpTo, string[] Clips, float Speed, float Height = Upright, float Margin = 0.1f);

    private const float Upright = 2.75f;

    /// <summary>The health below which a zombie neither attacks nor jumps on the vehicle.</summary>
    private const float Unhurt = 100;

    private const float AttackChance = 0.35f;

    private static readonly string[] walks = Numbered("walking_", 4), chases = Numbered("chase_", 4), feasts = Numbered("hyperAttack_", 4);

    private static readonly Habit idle = new(0.92f, Numbered("idle_", 5), 0, Margin: 0.5f),
        biting = new(0.96f, ["biting"], 0, Height: 1), crawling = new(float.PositiveInfinity, ["crawl"], 0.5f, Height: 0.5f);

    private static readonly Habit[] habits = [new(0.25f, walks, 0.5f), new(0.5f, chases, 1), idle, biting, crawling];

    private static string[] Numbered(string clip, int count) => [.. Enumerable.Range(1, count).Select(number => clip + number)];

    /// <summary>The time at which any zombie last fell: at high speed only one a second does, and the others burst.</summary>
    public static float lastRagdollTime;

    /// <summary>Whether the zombie may jump on the vehicle.</summary>
    public bool CanHanging = true;

    /// <summary>Metres a second.</summary>
    public float speed;
    public Vector3 walkDir, walkVel;

    private static float Now => (float)Clock.Time;

    private bool IsGrabber => type == eRoadObjectType.zombie_jumper;

    protected override Vector3 Velocity => walkVel;

    public override void Init()
    {
        base.Init();
        eyeParent = bipHead;
        criticalHitTrigger?.SetParent(bipHead, keepWorldPose: false);
        // The player aims at these zombies, so the box leaves out their arms, which would stop shots.
        if (IsTurret && collider is BoxCollider box) box.Size = new Vector3(0.85f, box.Size.Y, 0.85f);
    }

    private readonly ReusableRoutine ride, calls, throwing;

    public RoadObject_ZombieNormal() => (ride, calls, throwing) = (new(IE_StartHanging()), new(StartZombieVoice()), new(ThrowAway()));

    public override void PreWarm()
    {
        base.PreWarm();
        lastRagdollTime = 0;
        if (IsDark) EnableGreenEyes();
    }

    public override void Activate()
    {
        if (isActive) return;
        if (!hasSnapshot) SetSnapshot();
        isSpotted = false;
        base.Activate();
        willAttack |= Rng.Game.Value < AttackChance || IsGrabber;
        // Attackers face the oncoming vehicle.
        Node.LocalEuler = new Vector3(0, willAttack ? Rng.Game.Range(160f, 200f) : Rng.Game.Range(0f, 360f), 0);
        walkDir = Node.Forward;
        RagdollMode(false, Whole);
        hangingState = Free;
        resetLastZ();
        PlaceShadow();
        (isExploded, die_animation, isDead) = (false, false, false);
        (speed, attackRadius, roarState) = (0, Rng.Game.Range(50f, 150f), 0);
        (screamed, canMoveToVehicle, hyperAttacked, willCross) = (false, false, false, false);
        resumesAt = double.PositiveInfinity;
        actor.Enabled = true;
        SetRandomAnimation();
        lmUpdater?.SetLM(true);
        if (IsDark) EnableGreenEyes();
        else DisableGreenEyes();
        raycastTime = Rng.Game.Range(0f, 2f);
        SetCollider(true);
    }

    /// <summary>Sets the walking direction only now, because the spawner may have turned the zombie since its activation.</summary>
    public override void OnPlaced()
    {
        base.OnPlaced();
        walkDir = Node.Forward;
        walkVel = walkDir * speed;
        PlaceShadow();
    }

    public override void Deactivate()
    {
        RemoveZombieMarker();
        if (!isActive) return;
        LeaveVehicle();
        GiveBackHeadshot();
        RagdollMode(false, Whole);
        actor.Enabled = false;
        (attackState, willAttack, sound) = (0, false, 0);
        DisableSoftShadow();
        base.Deactivate();
    }

    /// <summary>Picks at random what the zombie does until the vehicle comes.</summary>
    public virtual void SetRandomAnimation()
    {
        // On turret stages every zombie starts idle.
        float draw = IsTurret ? 0.7f : Rng.Game.Value;
        int number = 0;
        while (draw >= habits[number].UpTo) number++;
        var habit = habits[number];
        bool lies = habit == biting || habit == crawling;
        if (lies && GameLogic.Instance?.gameMode is not { IsLayZombieEnabled: true }) (habit, lies) = (idle, false);

        speed = habit.Speed;
        string clip = Rng.Game.Pick(habit.Clips);
        if (lies)
        {
            actor.Play(clip);
            (willAttack, roarState) = (false, Silent);
        }
        else PlayAnywhere(clip, habit.Margin);
        if (habit == biting) DeadBodyPool.Instance?.PutBody(Node.Position - V3.up * MealDepth, Angles.ToRotation(0, Node.Euler.Y, 0));
        SetHeight(habit.Height);
        walkVel = walkDir * speed;
        if (speed > 0) PlaceShadow();
    }

    /// <summary>How far a body that is being eaten sinks into the ground.</summary>
    private const float MealDepth = 0.171f;

    public override void OnSpotted()
    {
        base.OnSpotted();
        if (isHit) return;
        actor.Enabled = true;
        ShowShadow();
    }

    /// <summary>Turns the animation on; called when a whole pattern is spawned at once.</summary>
    public void TurnAnimMode()
    {
        needActor = true;
        actor.Enabled = true;
    }

    public bool needActor;
}
