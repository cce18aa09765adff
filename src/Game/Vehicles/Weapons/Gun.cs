using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A weapon whose shots strike splinters from barriers and sparks from cars.</summary>
public abstract class Gun : Weapon
{
    /// <summary>Names of templates.</summary>
    public string barrierHitParticleTemplate = "", carHitParticleTemplate = "";
    public HitParticlePool? barrierHitParticlePool, carHitParticlePool;

    /// <summary>Seconds until a particle effect can be reused.</summary>
    protected virtual float HitParticleTime => 1.5f;

    public override void Init()
    {
        base.Init();
        FillBulletPool();
        FillHitParticlePool();
    }

    protected override void FillBulletPool()
    {
        if (IsPoolNew()) AddBullets(BulletsInFlight + 1);
    }

    private void FillHitParticlePool()
    {
        RemoveHitParticles();
        barrierHitParticlePool = HitParticlePool.Create(barrierHitParticleTemplate, HitParticleTime);
        carHitParticlePool = HitParticlePool.Create(carHitParticleTemplate, HitParticleTime);
    }

    public void MakeBarrierHitParticle(Vector3 position) => barrierHitParticlePool?.Show(position);
    public void MakeCarHitParticle(Vector3 position) => carHitParticlePool?.Show(position);

    /// <summary>Shows the barrier or the car effect, whichever was hit; nothing for other objects.</summary>
    public void MakeHitParticle(RoadObject? struck, Vector3 position)
    {
        if (struck is RoadObject_Barrier) MakeBarrierHitParticle(position);
        else if (struck is RoadObject_Car) MakeCarHitParticle(position);
    }

    private void RemoveHitParticles()
    {
        barrierHitParticlePool.OrNull()?.Node.Destroy();
        carHitParticlePool.OrNull()?.Node.Destroy();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        RemoveHitParticles();
    }
}
