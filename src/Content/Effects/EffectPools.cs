using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>How many effects of each kind can be seen at once.</summary>
internal static class EffectPools
{
    public static ParticleManager Create() =>
        new Node("Effects").Add(new ParticleManager { pools = Array.ConvertAll(Enum.GetValues<eParticle>(), Make) });

    private static Pool? Make(eParticle kind)
    {
        string name = $"effects/{kind}", green = name + "_Green";
        // Kinds whose green form has no number of its own.
        if (!User.IsGoreModeEnabled && Templates.Has(green) && !Enum.IsDefined(typeof(eParticle), kind + "_Green")) name = green;
        if (!Templates.Has(name)) return null;
        return new Pool
        {
            templates = [name],
            templates_lod = Templates.Has(name + Blasts.Low) ? [name + Blasts.Low] : [],
            max = kind switch
            {
                eParticle.ZombieHit or eParticle.ZombiHitSmall or eParticle.Zombie_Shot or eParticle.Turret_BulletGroundHit => 10,
                eParticle.BarrelExplosion or eParticle.Explosion or eParticle.BarrierHit => 5,
                _ => 3,
            },
            prewarm = true,
            canGenerateNewObject = kind == eParticle.Zombie_Shot,
            random = Rng.Effects,
        };
    }
}
