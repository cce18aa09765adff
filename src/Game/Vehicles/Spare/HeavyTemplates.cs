/*
 * Registers node recipes by name: the special weapon directly, the three projectiles through the
 * generic helper, which tags the node and attaches the bullet.
 */
using Sorvik.Engine;
using static Sorvik.Game.GameLayers;

namespace Sorvik.Game;

/// <summary>The templates of the special weapon and of the heavy weapons' projectiles. Register them before the first run.</summary>
public static class HeavyTemplates
{
    /// <summary>
    /// Shifts bind tighter than |, so this mask holds one bit per layer.
    /// </summary>
    private const int Targets = 1 << Zombie | 1 << Explosive;

    public static void Register()
    {
        Templates.Register(nameof(SpecialWeapon), static node => node.Add(new SpecialWeapon { raycastLayerMask = Targets }));
        Register(static _ => new BulletCannon { hitMask = Targets | 1 << Roadblock });
        Register(static node =>
        {
            node.Add(new CarMesh("weapons/rocket"));
            return new BulletClusterMissileLauncher();
        });
        // Created outside the lambda, so each microwave node's glow is given this same material.
        var heat = new Material("Sprite", "microwaves");
        heat.Set(BulletMicrowaveGun.Tint, Color.Rgb(0x70c8ff));
        Register(node =>
        {
            node.Add(new HeatGlow(BulletMicrowaveGun.Tint) { Material = heat });
            return new BulletMicrowaveGun();
        });
    }

    /// <summary>
    /// The class name is the key, so renaming a bullet class renames its template. Parts that make
    /// adds precede the bullet on the node.
    /// </summary>
    private static void Register<T>(Func<Node, T> make) where T : Bullet => Templates.Register(typeof(T).Name, node =>
    {
        node.Tag = "Bullet";
        node.Add(make(node));
    });
}
