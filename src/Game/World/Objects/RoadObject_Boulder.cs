/*
 * Switches between a whole model and its pieces, with debris.IsOut telling which of the two is in
 * use. OnHit releases and scatters the pieces when the vehicle strikes, and Deactivate reverses
 * the swap so that the boulder can be used again.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A boulder. The vehicle knocks it to pieces, which costs speed; nothing else breaks it.</summary>
public sealed class RoadObject_Boulder : RoadObject
{
    public Node whole = null!, softshadow = null!;
    public List<Node> gibs = [];

    private Debris debris = null!;

    public override void Init()
    {
        debris = new Debris(gibs);
        base.Init();
    }

    private void ShowWhole(bool on)
    {
        whole.SetActive(on);
        softshadow.SetActive(on);
    }

    protected override bool IsStanding => !debris.IsOut;

    public override void UpdateObject()
    {
        base.UpdateObject();
        if (debris.IsOut) zPos = MathF.Max(zPos, debris.FrontZ);
    }

    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        // Once the pieces are out, further contacts end here, so one break reports one collision
        // to the vehicle.
        if (!isActive || debris.IsOut) return;
        MarkHit(oType == eCollisionObject.vehicle);
        // Anything but the vehicle leaves its mark and no more.
        if (oType != eCollisionObject.vehicle || GameLogic.Instance?.vehicle is not { } vehicle) return;
        SetCollider(false);
        debris.Release();
        ShowWhole(false);
        debris.Scatter(hitPosition, vehicle.vehiclePhysics.currentSpeed);
        ShowStoneHit(vehicle, hitPosition);
        vehicle.OnCollideRoadObject(type);
    }

    public override void Deactivate()
    {
        base.Deactivate();
        // A boulder that was never broken still shows its whole model and has nothing to undo.
        if (!debris.IsOut) return;
        debris.PutBack();
        ShowWhole(true);
    }

    /// <summary>The vehicle's metal against stone.</summary>
    internal static void ShowStoneHit(Vehicle vehicle, Vector3 place)
    {
        vehicle.vehicleEffects?.PlayCarHitParticle(place);
        SoundManager.Instance?.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Hit_Rock_01, place, 3, 1);
    }
}
