using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// Muzzle flashes, smoke, cartridge cases and tracers. The camera looks along the barrel, so a flash is a star rather than a tongue.
/// Everything moves with the gun, or it would be behind the camera within a tenth of a second.
/// </summary>
internal static class Gunfire
{
    public const string BarrierHit = "effects/BulletBarrierHit", CarHit = "effects/BulletCarHit", RocketTrail = "effects/RocketTrail";

    private static readonly Lazy<Material> stars = new(static () =>
        new Material("Sprite", "stars") { MainTexture = Texture.Find(MuzzleStars.Name) });
    private static readonly Material streaks = new("Sprite", "tracers") { Color = new Color(1.45f, 1.45f, 1.45f) };

    /// <summary>The speed in m/s, by age, at which the airstream carries particles back from the gun.</summary>
    private static readonly Curve wind = Curve.Linear((0, 0), (1, -14));

    /// <param name="Flame">The flash's diameter in metres.</param>
    /// <param name="Case">The colour of the ejected cases; 0 for no cases.</param>
    /// <param name="Burns">The flash's duration in seconds: a slow gun's shots must each be visible.</param>
    private sealed record Manner(float Flame, int Smoke, int Sparks, uint Case, (float Back, float Up, float Shake) Recoil, float Burns);

    private static readonly Dictionary<eWeapon, Manner> manners = new()
    {
        [eWeapon.Rifle] = new(1.5f, 1, 3, 0xffd060, (0.16f, 4, 0.2f), 0.1f),
        [eWeapon.Minigun] = new(1.35f, 1, 2, 0xffd060, (0.08f, 1.5f, 0.03f), 0.075f),
        [eWeapon.Shotgun] = new(2.4f, 6, 22, 0xe83820, (0.3f, 15, 0.85f), 0.17f),
        // Small, because the player must see past it from an arm's length. This gun ejects its cases and shakes the view itself.
        [eWeapon.Rifle_TurretArena] = new(0.5f, 0, 0, 0, (0.06f, 0.5f, 0), 0.06f),
        [eWeapon.RocketLauncher] = new(2.2f, 12, 14, 0, (0.22f, 9, 1), 0.15f),
    };

    public static void Register()
    {
        Templates.Register(BarrierHit, static node => AddImpact(node, 0xd8c8a8, sparkCount: 3)
            .Add("Splinters", EffectLayers.Debris, splinters));
        Templates.Register(CarHit, static node => AddImpact(node, 0x787470, sparkCount: 14));
        Templates.Register(RocketTrail, static node =>
        {
            node.Add(new ParticleSystem(trailSmoke, EffectLayers.Clouds));
            new Node("Fire", node).Add(new ParticleSystem(trailFire, EffectLayers.Dots));
            new Node("Exhaust", node) { LocalPosition = new Vector3(0, 0, -0.8f) }.Add(new ParticleSystem(exhaust, stars.Value));
        });
    }

    /// <summary>Adds all of a weapon's effects, and returns its muzzle light.</summary>
    public static ParticleSystem Add(WeaponLook look, Node ejector, eWeapon kind, Color fire, float size)
    {
        var manner = manners[kind];
        float flame = manner.Flame * size;
        var pale = Color.Lerp(fire, Color.White, 0.7f);
        look.Recoil = (manner.Recoil.Back * size, manner.Recoil.Up * size, manner.Recoil.Shake);
        PerShot(look.Flash, EffectLayers.Clouds, smoke, manner.Smoke).Forward = wind;
        PerShot(look.Flash, stars.Value, Tinted(star, fire) with { Size = (flame * 0.85f, flame * 1.15f), Life = manner.Burns }, 1);
        PerShot(look.Flash, stars.Value, Tinted(star, pale) with { Size = flame * 0.55f, Additive = 0.8f, Life = manner.Burns }, 1);
        PerShot(look.Flash, EffectLayers.Dots, Tinted(embers, fire) with { Opening = 10 + manner.Sparks }, manner.Sparks);
        if (manner.Case != 0)
        {
            ejector.LocalEuler = new Vector3(-42, 100, 0);
            PerShot(ejector, EffectLayers.Dots, Tinted(brass, Color.Rgb(manner.Case)), 1).Forward = wind;
        }
        if (kind == eWeapon.Shotgun)
        {
            PerShot(look.Flash, streaks,
                Tinted(pellets, fire) with { Opening = 13, Speed = (130, 300), Life = (0.14f, 0.26f), Size = (0.14f, 0.22f) }, 14);
            look.Pellets = new Node("Pellets", look.Flash).Add(new ParticleSystem(Tinted(pellets, fire), streaks));
        }
        if (kind == eWeapon.Rifle_TurretArena)
            look.Pellets = new Node("Tracers", look.Flash).Add(new ParticleSystem(Tinted(aimedTracer, fire), streaks));
        look.Impact = new Node("Impact", look.Head).Add(new ParticleSystem(Tinted(impact, Color.Lerp(fire, pale, 0.4f)), stars.Value));
        // From an arm's length a wide glare would fill half of the picture nine times a second, and flash harmfully.
        float glow = kind == eWeapon.Rifle_TurretArena ? 0.9f : 2.6f;
        var light = Tinted(glare, fire) with { Size = flame * glow, Life = manner.Burns * 1.2f };
        if (kind == eWeapon.Minigun) light = light with { Bursts = [], Loops = true, Rate = 22 };
        return new Node("Light", look.Flash).Add(new ParticleSystem(light, EffectLayers.Dots));

        // These systems never play, they only Emit; the rate just reserves capacity for the fastest gun.
        ParticleSystem PerShot(Node at, Material material, ParticleStyle style, int count)
        {
            var effect = at.Add(new ParticleSystem(style with { Rate = count * 22 }, material));
            look.PerShot.Add((effect, count));
            return effect;
        }
    }

    /// <summary>Life-size cartridge cases, for a gun that the player stands behind.</summary>
    public static ParticleSystem AddCases(Node ejector)
    {
        ejector.LocalEuler = new Vector3(-50, 80, 0);
        return ejector.Add(new ParticleSystem(
            Tinted(brass, Color.Rgb(0xffd060)) with { Rate = 22, Size = 0.035f, Speed = (2.2f, 3), Stretch = 0.02f }, EffectLayers.Dots));
    }

    private static ParticleStyle Tinted(ParticleStyle style, Color color) => style with { ColorA = color, ColorB = color };

    public static Tracer AddTracer(Node bullet, Color fire, float size, float length, float scatter) =>
        bullet.Add(new Tracer { Material = streaks, Color = fire, Width = 0.22f * size, Length = length, Scatter = scatter });

    /// <summary>The heat glow over the front half of the barrels.</summary>
    public static Drawable AddHeat(WeaponLook look) =>
        new Node("Heat", look.Head)
        {
            LocalPosition = look.Muzzles[0].LocalPosition + new Vector3(0, 0.12f, -0.35f),
            LocalScale = new Vector3(0.9f)
        }
            .Add(new HeatGlow(WeaponDumbMachineGun.GlowColor) { Material = EffectLayers.Dots });

    /// <summary>Larger than life: it is seen from 50 m.</summary>
    private static EffectLayers AddImpact(Node node, uint dust, int sparkCount) => new EffectLayers(node)
        .Add("Dust", EffectLayers.Clouds, Tinted(puff, Color.Rgb(dust)), yaw: 180)
        .Add("Flash", stars.Value,
            Tinted(star, Color.Rgb(0xffe0a0)) with { Bursts = [(0, 1)], Size = (1.6f, 2.2f), Life = 0.1f, Radius = 0.4f })
        .Add("Sparks", EffectLayers.Dots, ricochets with { Bursts = [(0, sparkCount)] }, pitch: -35);

    private static readonly ParticleStyle star = new()
    {
        Speed = 3,
        Radius = 0.03f,
        Life = 0.075f,
        SizeOverLife = Curve.Linear((0, 1.1f), (0.5f, 0.95f), (1, 0.5f)),
        OpacityOverLife = Curve.Linear((0, 1), (0.5f, 1), (1, 0.3f)),
        Sheet = (MuzzleStars.Cells, MuzzleStars.Cells),
        Additive = 0.45f,
    };

    private static readonly ParticleStyle impact =
        star with { Rate = 100, Speed = 0, Radius = 0.35f, Size = (1.2f, 1.9f), Life = 0.085f, StaysInWorld = true };

    private static readonly ParticleStyle glare = new()
    {
        Duration = 0.01f,
        Bursts = [(0, 1)],
        Speed = 0,
        Life = 0.09f,
        OpacityOverLife = Curve.Linear((0, 0.42f), (1, 0)),
        Additive = 1,
    };

    private static readonly ParticleStyle smoke = new()
    {
        Opening = 50,
        Speed = (1.5f, 4),
        Drag = 3,
        Gravity = -3,
        Life = (0.25f, 0.5f),
        Size = (0.5f, 0.9f),
        SizeOverLife = Curve.Linear((0, 0.5f), (1, 1.7f)),
        OpacityOverLife = Curve.Linear((0, 0), (0.2f, 0.3f), (1, 0)),
        ColorA = Color.Rgb(0xd8d4cc),
        ColorB = Color.Rgb(0x9c9890),
        Spin = (-90, 90),
        Sheet = (Puffs.Cells, Puffs.Cells),
        Lit = 0.8f,
    };

    private static readonly ParticleStyle embers = new()
    {
        Speed = (14, 34),
        Drag = 5,
        Life = (0.08f, 0.22f),
        Size = (0.07f, 0.12f),
        Stretch = 0.035f,
        Additive = 0.7f,
    };

    private static readonly ParticleStyle brass = new()
    {
        Opening = 12,
        Radius = 0.02f,
        Speed = (3.6f, 5),
        Gravity = 11,
        Life = (0.55f, 0.7f),
        Size = 0.11f,
        Stretch = 0.04f,
        Additive = 0.15f,
    };

    private static readonly ParticleStyle pellets = new()
    {
        Opening = 0.7f,
        Speed = (330, 480),
        Life = 0.14f,
        Size = (0.14f, 0.2f),
        SizeOverLife = Curve.Linear((0, 0.9f), (1, 2.8f)),
        Stretch = 0.032f,
        StaysInWorld = true,
        Additive = 0.55f,
    };

    /// <summary>The tracer's speed is set for each shot, so that its life ends at the point of impact.</summary>
    private static readonly ParticleStyle aimedTracer = pellets with
    {
        Rate = 22,
        Opening = 0,
        Radius = 0,
        Life = 0.1f,
        Size = 0.07f,
        SizeOverLife = Curve.Linear((0, 0.7f), (1, 2.6f)),
    };

    private static readonly ParticleStyle puff = smoke with
    {
        Duration = 0.1f,
        Bursts = [(0, 3)],
        Life = (0.35f, 0.7f),
        Size = (0.9f, 1.6f),
        OpacityOverLife = Curve.Linear((0, 0.6f), (1, 0)),
    };

    private static readonly ParticleStyle ricochets = Tinted(embers, Color.Rgb(0xffd070)) with
    {
        Duration = 0.1f,
        Opening = 70,
        Speed = (7, 18),
        Drag = 1.5f,
        Gravity = 14,
        Life = (0.25f, 0.55f),
        Size = (0.12f, 0.2f),
        Stretch = 0.06f,
    };

    private static readonly ParticleStyle splinters = new()
    {
        Duration = 0.1f,
        Bursts = [(0, 9)],
        Shape = ParticleShape.Ball,
        Speed = (4, 9),
        Gravity = 13,
        Life = (0.4f, 0.8f),
        Size = (0.18f, 0.4f),
        ColorA = Color.Rgb(0xe8dcc0),
        ColorB = Color.Rgb(0xb04028),
        Spin = (-800, 800),
        Sheet = (Scraps.Cells, Scraps.Cells),
        Lit = 0.9f,
    };

    private static readonly ParticleStyle trailSmoke = smoke with
    {
        Loops = true,
        Rate = 130,
        MaxCount = 130,
        Shape = ParticleShape.Box,
        Box = new Vector3(0.15f, 0.15f, 1.4f),
        // Nearly as fast as the vehicle, or the camera would pass the particles at once.
        Speed = (52, 60),
        Drag = 0.2f,
        Gravity = -2.5f,
        Life = (0.7f, 1),
        Size = (0.8f, 1.2f),
        ColorA = Color.Rgb(0xf4f0e8),
        ColorB = Color.Rgb(0xb8b4b0),
        OpacityOverLife = Curve.Linear((0, 0), (0.06f, 0.6f), (1, 0)),
        StaysInWorld = true,
    };

    private static readonly ParticleStyle trailFire = trailSmoke with
    {
        Speed = (70, 80),
        Gravity = 0,
        Life = (0.2f, 0.3f),
        Size = (0.5f, 0.7f),
        SizeOverLife = Curve.Linear((0, 1), (1, 0.3f)),
        Stretch = 0.06f,
        Sheet = (1, 1),
        ColorA = Color.Rgb(0xffc050),
        ColorB = Color.Rgb(0xff7018),
        OpacityOverLife = Curve.Linear((0, 1), (1, 0)),
        Additive = 0.5f,
        Lit = 0,
    };

    private static readonly ParticleStyle exhaust =
        Tinted(star, Color.Rgb(0xffc060)) with { Loops = true, Rate = 60, Speed = -6, Size = (1.3f, 2) };
}
