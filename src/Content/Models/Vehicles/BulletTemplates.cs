using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Content;

/// <summary>The projectiles: their speed, what they can hit, and how they look.</summary>
internal static class BulletTemplates
{
    private const int Zombies = 1 << GameLayers.Zombie, Explosives = 1 << GameLayers.Explosive, Roadblocks = 1 << GameLayers.Roadblock;

    /// <summary>Layer masks: what weapons aim at, and what stops a shot. Bullets pass through pick-ups.</summary>
    public const int Targets = Zombies | Explosives, Obstacles = Roadblocks | Explosives;

    /// <summary>Seconds for 100 m: three times as fast as a vehicle in rage, and slow enough for the eye to follow.</summary>
    private const float Flight = 0.3f;

    private static readonly List<BulletDumbMachineGunOptimized.CanHurtObject> canHurt =
        BulletDumbMachineGunOptimized.MakeRows(static type =>
            type is > MIN_ZOMBIE and < MAX_ZOMBIE or barrel or landmine or roadblock_brick or roadblock_brick_hard);

    public static void Register(string name, eWeapon kind, float angle, Color fire, float size)
    {
        switch (kind)
        {
            case eWeapon.Rifle:
                Register(name, node => new BulletAlternateRifleGun
                {
                    lifeTime = Flight,
                    angle = angle,
                    canDamageBarrier = true,
                    blockMask = Roadblocks,
                    tracer = Gunfire.AddTracer(node, fire, size * 1.2f, length: 30, scatter: 0.2f),
                });
                break;
            case eWeapon.Minigun:
                // Roadblocks straight ahead stop the bullets. Those a little aside come last, or they would draw fire away from zombies.
                Register(name, node => new BulletDumbMachineGunOptimized
                {
                    lifeTime = Flight,
                    blockMask = Roadblocks,
                    hitMask = [Targets | Roadblocks, Targets, Targets | Roadblocks],
                    canHurt = canHurt,
                    tracer = Gunfire.AddTracer(node, fire, size * 1.15f, length: 13, scatter: 0.9f),
                });
                break;
            case eWeapon.RocketLauncher:
                Register(name, static node =>
                {
                    node.Add(new CarMesh(WeaponAssets.Rocket));
                    // Twice as fast as the vehicle, which would overtake a slower one.
                    return new BulletRocketLauncher { lifeTime = 0.8f, flySpeed = 165, collisionLayer = Targets | Roadblocks };
                });
                break;
        }
    }

    private static void Register(string name, Func<Node, Bullet> make) => Templates.Register(name, node =>
    {
        node.Tag = "Bullet";
        node.Add(make(node));
    });
}
