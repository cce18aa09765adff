using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Workshop;

/// <summary>
/// Aims the turret with mouse and keys, with human limits: a pause before each new target, a slightly outdated view of it, a limited swing
/// speed and a shaking hand. Plays and tests call <see cref="Step"/> before each frame.
/// </summary>
public sealed class TurretPilot
{
    /// <summary>Seconds before the pilot moves to a new target, and also the age of the target position that he aims at.</summary>
    private const float Reaction = 0.3f;
    private const int FramesBehind = 8;

    /// <summary>The top swing speed in degrees per second, the share of the error corrected per frame, and the tremor in degrees.</summary>
    private const float FastestSwing = 150, Pursuit = 0.2f, Tremor = 0.35f;

    /// <summary>Metres: how far the pilot sees in the dark and the fog, and within which range he shoots barrels.</summary>
    private const float Sight = 38, BarrelsWithin = 18;
    private const float FireWithin = 2.5f;

    private readonly Rng hand = new(19);
    private readonly Queue<Vector3> seen = [];
    private RoadObject? target;
    private float waited;
    private Vector2 shake;
    private bool isFiring;

    public void Step()
    {
        if (GameLogic.Instance is not { State: GameLogic.eState.inprogress, roadObjectGenerator: { } road } run ||
            run.vehicle?.GetEquipedWeapon() is not WeaponTurretArena gun)
        {
            LetGo();
            return;
        }
        RoadObject? best = null;
        foreach (var thing in road.GetActiveRoadObjects())
            if (IsTarget(thing, gun) && (best == null || Rank(thing, gun) < Rank(best, gun))) best = thing;
        bool keeps = target != null && IsTarget(target, gun) && (IsThreat(target) || best == null || !IsThreat(best));
        if (!keeps && best != target)
        {
            (target, waited) = (best, 0);
            seen.Clear();
        }
        waited += 1 / 60f;
        if (target == null)
        {
            Fire(false);
            if (gun.cooldown == 0 && gun.currentAmmoInMagazine < gun.magazineSize / 2) Press(Key.R);
            return;
        }
        seen.Enqueue(AimPoint(target));
        if (seen.Count > FramesBehind) seen.Dequeue();
        // A person's hand follows the vehicle's even motion without lag.
        var miss = AnglesTo(seen.Peek(), gun) - new Vector2(gun.yaw, gun.pitch);
        if (waited < Reaction) return;
        shake = Vector2.Lerp(shake, new Vector2(hand.Range(-1f, 1f), hand.Range(-1f, 1f)) * Tremor * 4, 0.15f);
        var turn = Vector2.Clamp((miss + shake) * Pursuit, new Vector2(-FastestSwing / 60), new Vector2(FastestSwing / 60));
        Input.Post(new InputEvent(InputKind.PointerPushed, Position: new Vector2(turn.X, -turn.Y) / gun.rotateSpeed));
        Fire(miss.Length() < FireWithin);
    }

    public void LetGo() => Fire(false);

    private static bool IsThreat(RoadObject thing) => thing.targetMarker != null;

    private static bool IsTarget(RoadObject thing, WeaponTurretArena gun)
    {
        if (thing is not { isActive: true, health: > 0, type: zombie_normal or zombie_fat or zombie_striker or barrel or explodable_car })
            return false;
        if (thing is FallingZombie { ragdollMode: true }) return false;
        var way = thing.Node.Position - gun.Node.Position;
        float reach = thing.type == barrel && !IsThreat(thing) ? BarrelsWithin : Sight;
        return way.Z > 6 && way.Length() < reach && MathF.Abs(AnglesTo(thing.Node.Position, gun).X) < gun.maxAngleY - 10;
    }

    /// <summary>
    /// The lowest rank is shot first: threats, then targets that are near and close to the current aim. A barrel counts as 10 m nearer.
    /// </summary>
    private static float Rank(RoadObject thing, WeaponTurretArena gun) =>
        Vector3.Distance(thing.Node.Position, gun.Node.Position) + 0.3f * MathF.Abs(AnglesTo(thing.Node.Position, gun).X - gun.yaw)
        + (IsThreat(thing) ? -100 : thing.type == barrel ? -10 : 0);

    private static Vector3 AimPoint(RoadObject thing) => thing.criticalHitTrigger?.Position
        ?? thing.Node.Position + V3.up * (thing.type == barrel ? 0.7f : 1.2f);

    /// <summary>Yaw and pitch.</summary>
    private static Vector2 AnglesTo(Vector3 place, WeaponTurretArena gun)
    {
        var way = place - gun.camParent.Position;
        return new Vector2(MathF.Atan2(way.X, way.Z), MathF.Atan2(-way.Y, MathF.Sqrt(way.X * way.X + way.Z * way.Z))) * Angles.ToDegrees;
    }

    private void Fire(bool on)
    {
        if (on != isFiring) Input.Post(new InputEvent(on ? InputKind.ButtonDown : InputKind.ButtonUp, 0, Input.Pointer));
        isFiring = on;
    }

    private static void Press(Key key)
    {
        Input.Post(new InputEvent(InputKind.KeyDown, (int)key));
        Input.Post(new InputEvent(InputKind.KeyUp, (int)key));
    }
}
