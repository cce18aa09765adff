/*
 * Swaps an intact model for loose pieces when a barrier is struck, shot down or blown up. Init
 * records the pieces' poses in a Debris and gathers the renderers of the whole model, and Activate
 * restores the standing state through Reset. OnHit, OnHitByBullet and OnExploded share SetHit for
 * the break itself and then set the pieces in motion in their own way. Deactivate puts the pieces
 * back for the next activation.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A wall or trestle across part of the road, which breaks into pieces.</summary>
public sealed class RoadObject_Barrier : RoadObject
{
    private const float BulletImpulse = 50_000, BlastImpulse = 2000, BlastTorque = 100;

    /// <summary>The parent of the pieces, and a second group that is hidden while the barrier stands.</summary>
    public Node? gibs_parent, render_parent;
    public Node? softshadow;

    /// <summary>The barrier while it is whole, with all renderers below it.</summary>
    public Drawable? mainRenderer;
    public List<Node> gibs = [];
    public LmUpdater? lmUpdater;

    private Debris debris = null!;
    private readonly List<Drawable> wholeParts = [];

    /// <summary>A barrier breaks, and is counted, only once per activation.</summary>
    private bool isBroken;

    public override void Init()
    {
        // Activation, update and break all use debris without a null check, so it has to exist
        // before the first of them.
        SaveGibs();
        mainRenderer?.Node.CollectBelow(wholeParts);
        base.Init();
    }

    public override void Activate()
    {
        base.Activate();
        Reset();
        // An even chance picks a yaw within 40 degrees of 0 or within 40 degrees of 180, so either
        // face may point forward.
        if (!isFixedRotation)
            Node.Euler = new Vector3(0, Rng.Game.Chance(0.5f) ? Rng.Game.Range(-40f, 40f) : Rng.Game.Range(140f, 220f), 0);
        softshadow?.SetActive(true);
        lmUpdater?.SetLM(true);
    }

    /// <summary>Makes the barrier whole again.</summary>
    public void Reset()
    {
        isBroken = false;
        ShowWhole(true);
        SetGibs();
        gibs_parent?.SetActive(true);
        render_parent?.SetActive(false);
    }

    /// <summary>Records the pieces' original poses.</summary>
    public void SaveGibs() => debris = new Debris(gibs);

    /// <summary>Returns the pieces to their original poses, hidden and at rest.</summary>
    public void SetGibs() => debris.PutBack();

    private void ShowWhole(bool on)
    {
        foreach (var part in wholeParts) part.Enabled = on;
    }

    public override void UpdateObject()
    {
        base.UpdateObject();
        // Raises zPos to the front of the pieces but never lowers it: with zPos 100, a FrontZ of
        // 112 gives 112 and one of 95 leaves 100.
        if (debris.IsOut) zPos = MathF.Max(zPos, debris.FrontZ);
    }

    protected override bool IsStanding => !isBroken;

    /// <summary>Breaks the barrier into its pieces.</summary>
    private void SetHit()
    {
        isBroken = true;
        SetCollider(false);
        debris.Release();
        ShowWhole(false);
        softshadow?.SetActive(false);
        SoundManager.Instance?.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Hit_Barrier_01, Node.Position, 3, 1);
        AddAchievement(eAchievement.DestroyBarriers_Level1);
        // Without pieces there is nothing left to show, so the barrier leaves at once. Callers
        // must expect it to be inactive after SetHit.
        if (debris.Count == 0) Deactivate();
    }

    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        if (!isActive) return;
        MarkHit(oType == eCollisionObject.vehicle);
        if (isBroken) return;
        var place = Node.Position;
        var vehicle = GameLogic.Instance?.vehicle;
        switch (oType)
        {
            case eCollisionObject.striker or eCollisionObject.moving_car or eCollisionObject.fatzombie:
                ParticleManager.Instance?.MakeParticle(eParticle.BarrierHit, place, Quaternion.Identity);
                break;
            case eCollisionObject.vehicle:
                vehicle?.vehicleEffects?.PlayBarrierHitParticle(hitPosition);
                break;
            default:
                return;
        }
        SetHit();
        // For other objects the pieces are released without a push; the scatter needs the
        // vehicle's speed.
        if (oType != eCollisionObject.vehicle || vehicle == null) return;
        debris.Scatter(hitPosition, vehicle.vehiclePhysics.currentSpeed);
        vehicle.OnCollideRoadObject(type);
    }

    public override void OnHitByBullet(float damage)
    {
        if (!isActive || isBroken) return;
        DoDamage(damage);
        if (health > 0) return;
        SetHit();
        Report(Mission.eType.ShootXBarriers);
        // Each impulse drawn is 50,000 along Z, up to 25,000 to either side and up to 10,000 in Y.
        debris.Push(static () => new Vector3(Rng.Game.Range(-0.5f, 0.5f), Rng.Game.Range(0, 0.2f), 1) * BulletImpulse);
    }

    public override void OnExploded(Vector3 dir, float force, bool asShoot)
    {
        if (!isActive || force <= 1) return;
        // A barrier that is already broken skips the break, but its pieces are still blown about.
        if (!isBroken) SetHit();
        if (!isActive) return;
        isHit = true;
        debris.Blast(dir * force * BlastImpulse, BlastTorque);
    }

    public override void Deactivate()
    {
        if (!isActive) return;
        base.Deactivate();
        softshadow?.SetActive(false);
        SetGibs();
    }
}
