using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Whatever stands, lies or walks on the road. It lives in a pool: handed out it waits unseen by the rules until the vehicle comes near
/// (<see cref="OnSpotted"/>), from then on it gets a step in every frame, and it goes back when it is destroyed, picked up or passed.
/// It never decides what happens to the vehicle: on a contact it hands its type to <see cref="Vehicle.OnCollideRoadObject"/>.
/// </summary>
public partial class RoadObject : PoolObject, IContacts, ITriggers
{
    private static int ID;

    // ---- what its template says ----

    public eRoadObjectType type;

    /// <summary>How near along the road the vehicle must be to wake it.</summary>
    public float spotDistance = 80;

    /// <summary>Can be touched as soon as it stands there, not only when the vehicle is near.</summary>
    public bool isColliderAlwaysActive;

    /// <summary>Effects that are shown while it lives.</summary>
    public List<Node> particles = [];

    // ---- how it is now ----

    public float health = 100;

    /// <summary>What it begins with each time it is handed out.</summary>
    public float startHealth;

    /// <summary>The nearest to the vehicle that any part of it lies; the spawner takes it back when that is behind the vehicle.</summary>
    public float zPos;
    public bool isSpotted;

    /// <summary>It keeps the rotation it was placed with; otherwise it may turn itself by chance.</summary>
    public bool isFixedRotation;

    /// <summary>Its main collider; a kind may put another one here.</summary>
    public Collider? collider;

    /// <summary>Its own rigid body, if its template gives it one.</summary>
    protected Body? body;

    protected bool isHit;
    protected bool isHitWithVehicle;
    private int mID = -1;

    /// <summary>It was run into, shot, blown up or picked up.</summary>
    public bool IsHit => isHit;
    public bool IsHitWithVehicle => isHitWithVehicle;

    /// <summary>No other road object of this program has it.</summary>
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

    /// <summary>Called once, when it is made: kinds choose their model here.</summary>
    public virtual void Init()
    {
        Enabled = false;
        Node.SetActive(false);
    }

    public override void PreWarm() => PhysicsWorld.Current.Prepare(Node);

    /// <summary>
    /// It stands in its place and begins to live. The spawner calls this a second time when it knows whether the rotation is fixed:
    /// the base does nothing then, and kinds that draw their pose by chance draw it again.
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

    /// <summary>Called by the spawner when it stands where it was placed, whatever its activation did to its position.</summary>
    public virtual void OnPlaced() { }

    public override void Deactivate()
    {
        if (!isActive) return;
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

    /// <summary>The vehicle has come near: from the next frame on there is an <see cref="UpdateObject"/>.</summary>
    public virtual void OnSpotted()
    {
        isSpotted = true;
        if (isHit) return;
        SetCollider(true);
        body?.WakeUp();
    }

    /// <summary>Its step in every frame, from being spotted to being taken back.</summary>
    public virtual void UpdateObject()
    {
        if (GameLogic.Instance?.State is GameLogic.eState.pvpintro or GameLogic.eState.pvpoutro) return;
        if (isHit) zPos = Node.Position.Z;
        UpdateHealthBar();
        UpdateTargetMarker();
    }

    protected void SetCollider(bool on)
    {
        if (collider != null) collider.Enabled = on;
    }

    private void ShowParticles(bool on)
    {
        foreach (var effect in particles) effect.SetActive(on);
    }

    /// <summary>Puts a model with all its pieces on another layer.</summary>
    public static void SetLayerRecursively(Node? obj, int newLayer) => obj.OrNone()?.SetLayerBelow(newLayer);
}
