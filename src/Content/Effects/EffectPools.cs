using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The two sets of effects that a run chooses from, and how many of each kind can be seen at once.</summary>
internal static class EffectPools
{
    /// <summary>The name suffix of an effect with half the particles.</summary>
    private const string Low = "_Low";

    public static void Register()
    {
        Templates.Register(ParticleManagerLoader.Full, static node => AddManager(node, 1));
        Templates.Register(ParticleManagerLoader.Lean, static node => AddManager(node, 0.7f));
    }

    /// <summary>
    /// Registers an effect twice, in full and for slow machines. <paramref name="build"/> gets the share of particles to make.
    /// </summary>
    public static void Add(string kind, Action<Node, float> build)
    {
        Templates.Register($"effects/{kind}", node => build(node, 1));
        Templates.Register($"effects/{kind}{Low}", node => build(node, 0.5f));
    }

    private static void AddManager(Node node, float share) =>
        node.Add(new ParticleManager { pools = Array.ConvertAll(Enum.GetValues<eParticle>(), kind => (Pool?)Make(kind, share)) });

    private static Pool Make(eParticle kind, float share)
    {
        string name = $"effects/{kind}", green = name + "_Green";
        // With gore off, use the green template for kinds that have no green eParticle value of their own.
        if (!User.IsGoreModeEnabled && Templates.Has(green) && !Enum.IsDefined(typeof(eParticle), kind + "_Green")) name = green;
        int most = kind switch
        {
            // This pool grows when it is empty, and a fast gun draws blood twenty times a second.
            eParticle.Zombie_Shot => 24,
            eParticle.ZombieHit => 16,
            eParticle.ZombiHitSmall or eParticle.Turret_BulletGroundHit => 10,
            eParticle.BarrelExplosion or eParticle.Explosion or eParticle.BarrierHit => 5,
            _ => 3,
        };
        return new Pool
        {
            templates = [name],
            templates_lod = [name + Low],
            max = (int)MathF.Ceiling(most * share),
            prewarm = true,
            canGenerateNewObject = kind == eParticle.Zombie_Shot,
            random = Rng.Effects,
        };
    }
}
