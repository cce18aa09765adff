/*
 * Spawns effects from one pool per eParticle value. OnCreated publishes the instance and fills the
 * pools once, from the templates known at that moment; later calls just look up the pool and spawn
 * from it. A template registered afterwards gets no pool.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Plays the templates "effects/ZombieHit" and so on, as far as there are any.</summary>
public class ParticleManager : Component
{
    private static ParticleManager? instance;
    public static ParticleManager? Instance => instance.OrNone();

    /// <summary>
    /// Indexed by the enum number, so BarrelHit_Turret must remain the highest eParticle in use. A
    /// null entry means there is no template for that effect.
    /// </summary>
    private readonly Pool?[] pools = new Pool?[(int)eParticle.BarrelHit_Turret + 1];

    protected override void OnCreated()
    {
        instance = this;
        for (int i = 0; i < pools.Length; i++)
        {
            string name = $"effects/{(eParticle)i}";
            // Without gore the green variant is taken if there is one, else the normal one. The
            // choice is fixed here, so a later change of the setting doesn't reach these pools.
            if (!User.IsGoreModeEnabled && Templates.Has(name + "_Green")) name += "_Green";
            if (!Templates.Has(name)) continue;
            // The three zombie effects get 10 objects in their pool, the others 3.
            int ready = (eParticle)i is eParticle.ZombieHit or eParticle.ZombiHitSmall or eParticle.Zombie_Shot ? 10 : 3;
            pools[i] = new Pool { templates = [name], max = ready, prewarm = true, random = Rng.Effects };
            pools[i]!.Init(Node);
        }
    }

    public void MakeParticle(eParticle particle, Vector3 pos, Quaternion rot) => CreateParticle(particle, pos, rot);
    /// <summary>
    /// Null when the effect has no pool or the spawned object is no ZParticle, so callers must
    /// check the result.
    /// </summary>
    public ZParticle? CreateParticle(eParticle particle, Vector3 pos, Quaternion rot) => pools[(int)particle]?.Spawn(pos, rot) as ZParticle;
}
