using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Base of everything on the road. Objects are pooled: a spawned one idles until the vehicle comes near (<see cref="OnSpotted"/>), is
/// then updated every frame, and returns to its pool when it is destroyed, picked up or passed. It never changes the vehicle itself: on a
/// contact it passes its type to <see cref="Vehicle.OnCollideRoadObject"/>.
/// </summary>
public partial class RoadObject : PoolObject, IContacts, ITriggers
{
    private static int ID;

    // ---- set by the template ----

    public eRoadObjectType type;

    /// <summary>The distance along the road at which <see cref="OnSpotted"/> is called.</summary>
    public float spotDistance = 80;

    /// <summary>True if the collider is on from activation, not only from spotting.</summary>
    public bool isColliderAlwaysActive;

    /// <summary>Effects that are shown while the object is active.</summary>
    public List<Node> particles = [];

    /// <summary>Plays from the moment the object is spotted, but never while the game's clock stands still.</summary>
    public AudioSource? audio;

    // ---- runtime state ----

    public float health = 100;

    /// <summary>The health at every activation.</summary>
    public float startHealth;

    /// <summary>The z of the object's foremost part. The spawner despawns the object when that lies behind the vehicle.</summary>
    public float zPos;
    public bool isSpotted;

    /// <summary>True to keep the rotation given at spawning; otherwise the object may turn at random.</summary>
    public bool isFixedRotation;

    /// <summary>The main collider; a subclass may replace it.</summary>
    public Collider? collider;

    /// <summary>Null if the template has no rigid body.</summary>
    protected Body? body;

    protected bool isHit;
    protected bool isHitWithVehicle;
    private int mID = -1;

    /// <summary>True once the object was run into, shot, blown up or picked up.</summary>
    public bool IsHit => isHit;
    public bool IsHitWithVehicle => isHitWithVehicle;

    /// <summary>Unique among all road objects of the process.</summary>
    public int GetID => mID;

    protected override void OnCreated()
    {
        mID = ID++;
        collider = Node.Get<Collider>();
        body = Node.Get<Body>();
        (isSpotted, isActive) = (false, false);
        SetCollider(false);
        startHealth = health;
        Init();
        ShowParticles(false);
        Enabled = false;
    }

    /// <summary>Called once, at creation; subclasses choose their model here.</summary>
    public virtual void Init()
    {
        Enabled = false;
        Node.SetActive(false);
    }

    public override void PreWarm() => PhysicsWorld.Current.Prepare(Node);

    /// <summary>
    /// Called by the pool, and again by the spawner once isFixedRotation is set. The base ignores the second call; subclasses with a random
    /// pose roll it again.
    /// </summary>
    public override void Activate()
    {
        if (isActive) return;
        base.Activate();
        Node.SetActive(true);
        SetCollider(isColliderAlwaysActive);
        Enabled = true;
        zPos = Node.Position.Z;
        isHit = false;
        health = startHealth;
        ShowParticles(true);
    }

    /// <summary>Called by the spawner after activation, when the object is back at its spawn position.</summary>
    public virtual void OnPlaced() { }

    public override void Deactivate()
    {
        if (!isActive) return;
        SoundManager.Instance?.LetFinish(Node);
        audio?.Stop();
        Node.SetActive(false);
        (isSpotted, isHit, isHitWithVehicle) = (false, false, false);
        SetCollider(false);
        body?.Sleep();
        ShowParticles(false);
        ReturnHealthBar();
        RemoveZombieMarker();
        RemoveTargetMarker();
        base.Deactivate();
        Enabled = false;
    }

    /// <summary>
    /// Whether the vehicle can run into the object when it comes near. Most things stand as before after a blast far ahead; those that fall
    /// or break have no collider any more.
    /// </summary>
    protected virtual bool IsStanding => true;

    /// <summary>Called when the vehicle comes near; <see cref="UpdateObject"/> follows from the next frame on.</summary>
    public virtual void OnSpotted()
    {
        isSpotted = true;
        if (User.IsSoundEnabled) audio?.Play();
        if (!IsStanding) return;
        SetCollider(true);
        body?.WakeUp();
    }

    /// <summary>Called by the spawner every frame, from spotting until it is despawned.</summary>
    public virtual void UpdateObject()
    {
        if (Clock.Scale == 0 || !User.IsSoundEnabled) audio?.Pause();
        else audio?.Resume();
        if (GameLogic.Instance?.State is GameLogic.eState.pvpintro or GameLogic.eState.pvpoutro) return;
        if (isHit) zPos = Node.Position.Z;
        UpdateHealthBar();
        UpdateTargetMarker();
    }

    /// <summary>In the dark, barrels have a lamp and zombies' eyes glow.</summary>
    protected static bool IsDark => GameLogic.Instance?.gameMode?.IsNight == true || Weather.Instance?.NeedNightEffects == true;

    protected void SetCollider(bool on)
    {
        if (collider != null) collider.Enabled = on;
    }

    private void ShowParticles(bool on)
    {
        foreach (var effect in particles) effect.SetActive(on);
    }

    /// <summary>Puts a model with all its pieces on another layer.</summary>
    public static void SetLayerRecursively(Node? obj, int newLayer) => obj.OrNull()?.SetLayerBelow(newLayer);
}
