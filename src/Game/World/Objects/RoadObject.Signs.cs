using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The health bar and markers above a road object, and the zone that aimed shots test.
public partial class RoadObject
{
    private const float HealthBarTime = 3, HealthBarGrowth = 60;
    private const float AimedShotLength = 1000;

    public HealthBar? health_bar;

    /// <summary>Height of the health bar above the object; markers float a metre higher.</summary>
    public float healthBarHeight = 3;
    public float lastDamageTime;

    public AlwaysLookAt? zombieMarker;

    /// <summary>0: no marker. 1: every object of this type is a mission target. 2: this one was picked by the spacing rule.</summary>
    public int useZombieMarker;

    /// <summary>The mission that the object is marked for.</summary>
    public Mission.eType markedMission;

    /// <summary>The parent of a target marker. The marker turns it to face the camera, so it must not be the object itself.</summary>
    public Node? targetMarkerParent;
    public TargetMarker? targetMarker;
    public float targetMarkerActivationDistance, sqrTargetMarkerActivationDistance;

    /// <summary>The weak spot for aimed shots; inactive except during the ray test.</summary>
    public Node? criticalHitTrigger;

    /// <summary>The layer mask of an aimed shot.</summary>
    public int criticalHitLayer = Layers.NormalRays;

    private Node? criticalHitTriggerParent;
    private Vector3 criticalHitTriggerLocalPosition;

    // ---- health bar ----

    private void ShowHealth()
    {
        if (health > 0 && health < startHealth && health_bar == null)
        {
            health_bar = HealthBarPool.Instance?.Get(Node, healthBarHeight);
            health_bar?.Init(startHealth);
        }
        health_bar?.SetHealth(health);
        if (health <= 0) ReturnHealthBar();
    }

    private void UpdateHealthBar()
    {
        if (health_bar == null) return;
        if ((float)Clock.Time - lastDamageTime > HealthBarTime) ReturnHealthBar();
        else if (CGame.Instance?.MainCamera is { } camera)
            health_bar.Node.LocalScale = new Vector3(MathF.Abs(Node.Position.Z - camera.Node.Position.Z) / HealthBarGrowth + 1);
    }

    protected void ReturnHealthBar()
    {
        if (health_bar != null) HealthBarPool.Instance?.Put(health_bar);
        health_bar = null;
    }

    // ---- markers ----

    public virtual void CreateZombieMarker()
    {
        // The object may already have a marker from another mission.
        ReturnZombieMarker();
        if (ZombieMarkerPool.instance?.Get() is not { } marker) return;
        marker.Node.SetParent(Node, keepWorldPose: false);
        // Resets the scale, which the marker's last object has changed.
        (marker.Node.LocalPosition, marker.Node.LocalScale) = (V3.up * (healthBarHeight + 1), Vector3.One);
        marker.target = CGame.Instance?.MainCamera?.Node;
        marker.Node.Get<Marker>()?.SetType(useZombieMarker - 1);
        marker.Node.SetActive(true);
        zombieMarker = marker;
    }

    /// <summary>An object of a type that a mission is about stays its target, and gets another marker at its next spawn.</summary>
    public virtual void RemoveZombieMarker()
    {
        if (useZombieMarker != 1) useZombieMarker = 0;
        ReturnZombieMarker();
    }

    private void ReturnZombieMarker()
    {
        if (zombieMarker.OrNull() is { } marker) ZombieMarkerPool.instance?.Put(marker);
        zombieMarker = null;
    }

    /// <summary>Attaches a target marker that appears when the vehicle is within the given distance.</summary>
    public virtual void LoadTargetMarker(float activationDistance)
    {
        if (targetMarkerParent is not { } place || Templates.Create("TargetMarker", place)?.Get<TargetMarker>() is not { } marker) return;
        marker.Node.LocalPosition = Vector3.Zero;
        marker.Node.SetActive(false);
        (targetMarkerActivationDistance, sqrTargetMarkerActivationDistance) = (activationDistance, activationDistance * activationDistance);
        marker.target = CameraLogic.Instance?.mainCamera?.Node;
        RemoveTargetMarker();
        targetMarker = marker;
    }

    private void UpdateTargetMarker()
    {
        if (targetMarker is not { Node.ActiveSelf: false } marker || GameLogic.Instance is not { } run) return;
        if (Vector3.DistanceSquared(run.GetVehiclPosition(), Node.Position) >= sqrTargetMarkerActivationDistance) return;
        marker.Node.SetActive(true);
        marker.PlayAnim();
    }

    protected void RemoveTargetMarker()
    {
        targetMarker.OrNull()?.Node.Destroy();
        targetMarker = null;
    }

    // ---- aimed shots ----

    /// <summary>Whether a ray hits the critical zone before anything else.</summary>
    public virtual bool IsCriticalHit(Vector3 from, Vector3 direction)
    {
        var zone = EnableCriticalHitTrigger();
        bool isCritical = zone != null && PhysicsWorld.Current.Raycast(from, direction, AimedShotLength, criticalHitLayer, out var hit) &&
            hit.Node == zone;
        DisableCriticalHitTrigger();
        return isCritical;
    }

    /// <summary>Activates the zone and parents it to the object, because its usual parent is a bone that may be inactive.</summary>
    public virtual Node? EnableCriticalHitTrigger()
    {
        if (criticalHitTrigger is not { } zone) return null;
        (criticalHitTriggerParent, criticalHitTriggerLocalPosition) = (zone.Parent, zone.LocalPosition);
        zone.Parent = Node;
        zone.SetActive(true);
        zone.Get<Collider>()?.Changed();
        return zone;
    }

    public virtual void DisableCriticalHitTrigger()
    {
        if (criticalHitTrigger is not { } zone || criticalHitTriggerParent == null) return;
        zone.Parent = criticalHitTriggerParent;
        zone.LocalPosition = criticalHitTriggerLocalPosition;
        zone.SetActive(false);
    }
}
