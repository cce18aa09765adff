/*
 * Builds fire, smoke, torch flames and spark streams from four base styles, which each effect
 * copies with its own changes. Register gives two effects to EffectPools, which runs their
 * builders with a particle share of 1 or 0.5. The Add methods instead attach systems straight to a
 * node that the caller passes in. EffectLayers makes the first layer the parent that plays the
 * others, so the order of the layers matters and the first system is enough to control an effect.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Long-lasting fire and smoke effects.</summary>
internal static class Fires
{
    /// <summary>
    /// The names must be those of eParticle values, because the particle manager looks up each
    /// pool's template as "effects/" plus the value's name, with "_Low" added for slow machines.
    /// Each call registers both.
    /// </summary>
    public static void Register()
    {
        EffectPools.Add($"{eParticle.FireCarAfterStriker}", BuildBonnetFire);
        EffectPools.Add($"{eParticle.FireCarAfterDeath}", BuildBlaze);
    }

    /// <summary>On the bonnet of a moving vehicle: the wind lays the flames back over it.</summary>
    private static void BuildBonnetFire(Node node, float share)
    {
        // Both layers take this duration, so flames and embers stop being emitted together. The
        // last embers live up to 1.1 s and outlast the last flames, which live up to 0.5 s.
        const float Seconds = 4;
        // Yaw 180 turns the node backwards and pitch -35 raises it, so the layers' forward
        // direction points up and back over the vehicle.
        var bonnet = new Node("Bonnet", node) { LocalPosition = new Vector3(0, 0.9f, 1.3f), LocalEuler = new Vector3(-35, 180, 0) };
        // The base styles emit from a ball; the cone makes the particles follow the node's tilt.
        // At 50 a second and a mean life of 0.375 s, about 19 flames are alive at once, or half of
        // that in the low version.
        var layers = new EffectLayers(bonnet, share)
            .Add("Fire", EffectLayers.Clouds, fire with
            {
                Duration = Seconds,
                Rate = 50,
                Shape = ParticleShape.Cone,
                Speed = (2, 5),
                Size = (0.5f, 1),
                Life = (0.25f, 0.5f)
            })
            .Add("Embers", EffectLayers.Dots, embers with { Duration = Seconds, Shape = ParticleShape.Cone, Speed = (4, 9) });
        node.Add(new ZParticle { pSystem = layers.First, needDestroy = false });
    }

    /// <summary>A stationary fire: it flares up once, burns upwards and dies down under its smoke.</summary>
    private static void BuildBlaze(Node node, float share)
    {
        // Fire gets two seconds less than this: it is emitted until 6 s and its last flames,
        // living up to 0.8 s, are gone before 7 s, while smoke and embers go on until 8 s. The
        // value must therefore stay above 2.
        const float Seconds = 8;
        // In the low version the opening burst of 16 flames becomes 8 and the rate of 36 becomes
        // 18. Bursts are rounded up, so a small share still leaves at least one particle.
        var layers = new EffectLayers(new Node("Seat", node) { LocalPosition = new Vector3(0, 0.6f, 0) }, share)
            .Add("Smoke", EffectLayers.Clouds,
                smoke with { Duration = Seconds, Rate = 14, Radius = 0.9f, Life = (1.4f, 2.4f), Size = (1.4f, 2.4f) })
            .Add("Fire", EffectLayers.Clouds,
                fire with { Duration = Seconds - 2, Rate = 36, Bursts = [(0, 16)], Radius = 1, Size = (1, 1.9f) })
            .Add("Embers", EffectLayers.Dots, embers with { Duration = Seconds, Bursts = [(0, 20)], Radius = 1 });
        node.Add(new ZParticle { pSystem = layers.First, needDestroy = false, inheritLocalRotation = false });
    }

    /// <summary>A wreck's fire, which burns until it is stopped. It moves with the wreck, which may fly far.</summary>
    public static ParticleSystem AddWreckFire(Node at, float size) =>
        new EffectLayers(new Node("Size", at) { LocalScale = new Vector3(size) }, MathF.Min(size, 1))
            .Add("Fire", EffectLayers.Clouds, fire with { Loops = true, Rate = 34, Radius = 0.7f })
            .Add("Smoke", EffectLayers.Clouds, smoke with { Loops = true, Rate = 16, Life = (1.2f, 2.2f), Size = (1.2f, 2.2f) })
            .Add("Embers", EffectLayers.Dots, embers with { Loops = true })
            .First;

    /// <summary>Flames over a striker's shoulders, which identify it long before its shape can be made out.</summary>
    public static Node AddTorch(Node striker)
    {
        // The returned node sits at the striker's origin and a child holds the offset, so a caller
        // can handle the whole torch without knowing where the flames are.
        var torch = new Node("Torch", striker);
        var flames = new Node("Flames", torch) { LocalPosition = new Vector3(0, 1.75f, -0.35f) };
        flames.Add(new ParticleSystem(fire with
        {
            Loops = true,
            Rate = 36,
            Radius = 0.3f,
            Gravity = -11,
            Life = (0.3f, 0.55f),
            Size = (0.7f, 1.2f)
        }, EffectLayers.Clouds)
        {
            // The caller gets a node and not a system to play, so the flames have to start by
            // themselves.
            PlaysAtStart = true,
        });
        return torch;
    }

    /// <summary>Thin enough to see the road through it.</summary>
    public static ParticleSystem AddEngineSmoke(Node at) => new EffectLayers(at)
        .Add("Engine smoke", EffectLayers.Clouds, smoke with { Loops = true, Opening = 12, Speed = (3, 5.5f), Gravity = -1.5f },
            pitch: -28, yaw: 180)
        .First;

    /// <summary>
    /// A jet of four metres along the object's forward axis: a blue core in an orange flame, dense enough to have no gaps.
    /// </summary>
    public static ParticleSystem AddNitro(Node at) => new EffectLayers(at)
        .Add("Nitro", EffectLayers.Dots, jet with
        {
            Loops = true,
            Rate = 170,
            Opening = 2,
            Speed = (20, 26),
            Life = (0.12f, 0.2f),
            Size = (0.34f, 0.5f),
            Stretch = 0.07f,
            ColorA = Color.Rgb(0xffa838),
            ColorB = Color.Rgb(0xff6a14),
            Additive = 0.5f,
        })
        .Add("Nitro core", EffectLayers.Dots, jet with
        {
            Loops = true,
            Rate = 150,
            Opening = 1,
            Speed = (16, 22),
            Life = (0.06f, 0.11f),
            Size = (0.22f, 0.32f),
            Stretch = 0.06f,
            Additive = 0.3f,
            ColorA = Color.Rgb(0x9ce4ff) * 1.3f,
            ColorB = Color.Rgb(0x3090ff) * 1.3f,
            EndTint = Color.White,
        })
        .First;

    /// <summary>The sparks that stream off a vehicle in beast mode, and the glow around it.</summary>
    public static ParticleSystem AddRageSparks(Node vehicle) =>
        new EffectLayers(new Node("Rage", vehicle) { LocalPosition = new Vector3(0, 0.8f, 0.8f), LocalEuler = new Vector3(0, 180, 0) })
            .Add("Sparks", EffectLayers.Dots, embers with
            {
                Loops = true,
                Rate = 110,
                Shape = ParticleShape.Box,
                Box = new Vector3(1.5f, 0.7f, 1.6f),
                Speed = (16, 28),
                Life = (0.15f, 0.3f),
                Stretch = 0.06f,
            })
            .Add("Glow", EffectLayers.Dots, embers with
            {
                Loops = true,
                Rate = 9,
                Radius = 0.1f,
                Speed = 0,
                Gravity = 0,
                Life = 0.3f,
                Size = (4.6f, 5.2f),
                Stretch = 0,
                OpacityOverLife = Curve.Linear((0, 0), (0.4f, 0.17f), (1, 0)),
                Additive = 1,
            })
            .First;

    /// <summary>
    /// Two quick puffs: 7 particles at once and 5 more after 0.07 s, when the first are still
    /// alive, since they live at least 0.1 s. Keep the second burst within the duration. The style
    /// does not loop, so each use has to be played anew.
    /// </summary>
    public static ParticleSystem AddShift(Node at) => new EffectLayers(at)
        .Add("Shift", EffectLayers.Dots, jet with { Duration = 0.12f, Bursts = [(0, 7), (0.07f, 5)], Speed = (3, 9) })
        .First;

    /// <summary>
    /// Changes here reach the bonnet, blaze, wreck and torch fires wherever they don't override a
    /// value. The sheet cells must match the Clouds material. A flame of size 1 that lives 0.8 s
    /// starts at 0.5, is full size at 0.2 s and shrinks to 0.3; its opacity starts at zero so that
    /// it doesn't pop in.
    /// </summary>
    private static readonly ParticleStyle fire = new()
    {
        Rate = 28,
        Shape = ParticleShape.Ball,
        Radius = 0.45f,
        Speed = (0.3f, 1.2f),
        Gravity = -6,
        Life = (0.4f, 0.8f),
        Size = (0.8f, 1.5f),
        SizeOverLife = Curve.Linear((0, 0.5f), (0.25f, 1), (1, 0.3f)),
        OpacityOverLife = Curve.Linear((0, 0), (0.12f, 1), (0.6f, 0.8f), (1, 0)),
        ColorA = Color.Rgb(0xffb040) * 1.1f,
        ColorB = Color.Rgb(0xf05a14),
        EndTint = Color.Rgb(0xa04020),
        Spin = (-90, 90),
        Sheet = (Puffs.Cells, Puffs.Cells),
        Additive = 0.25f,
    };

    /// <summary>
    /// Each puff doubles its size while it fades, so the blaze's largest, at 2.4, end at 4.8.
    /// Opacity peaks at 0.6, which keeps what is behind a single puff visible.
    /// </summary>
    private static readonly ParticleStyle smoke = new()
    {
        Rate = 18,
        Radius = 0.3f,
        Speed = (0.5f, 1.5f),
        Gravity = -4,
        Drag = 0.6f,
        Life = (0.5f, 0.9f),
        Size = (0.5f, 1),
        SizeOverLife = Curve.Linear((0, 0.5f), (1, 2)),
        OpacityOverLife = Curve.Linear((0, 0), (0.2f, 0.6f), (1, 0)),
        ColorA = Color.Rgb(0x221e1c),
        ColorB = Color.Rgb(0x4a4440),
        Spin = (-50, 50),
        Sheet = (Puffs.Cells, Puffs.Cells),
        Lit = 0.7f,
    };

    /// <summary>
    /// Has no sheet, as it is drawn with the Dots material. The rage glow reuses it without speed,
    /// gravity or stretch: 9 a second living 0.3 s keep two or three large dots overlapping.
    /// </summary>
    private static readonly ParticleStyle embers = new()
    {
        Rate = 14,
        Shape = ParticleShape.Ball,
        Radius = 0.5f,
        Speed = (1, 4),
        Gravity = -5,
        Life = (0.5f, 1.1f),
        Size = (0.04f, 0.09f),
        Stretch = 0.03f,
        ColorA = Color.Rgb(0xffc050) * 1.5f,
        ColorB = Color.Rgb(0xff7820) * 1.5f,
        Additive = 0.9f,
    };

    /// <summary>
    /// Leaves rate, bursts and looping to its users. Speed times life gives the reach: nitro flames
    /// get 2.4 to 5.2 m and the core about 1 to 2.4 m, so the blue stays inside the orange. Change
    /// speed and life together to keep that.
    /// </summary>
    private static readonly ParticleStyle jet = new()
    {
        Opening = 4,
        Radius = 0.04f,
        Speed = (8, 12),
        Life = (0.1f, 0.19f),
        Size = (0.3f, 0.42f),
        SizeOverLife = Curve.Linear((0, 0.6f), (0.25f, 1), (1, 0.2f)),
        OpacityOverLife = Curve.Linear((0, 1), (0.6f, 0.8f), (1, 0)),
        Stretch = 0.04f,
        ColorA = Color.Rgb(0xffc860) * 1.3f,
        ColorB = Color.Rgb(0xff8a28) * 1.3f,
        EndTint = Color.Rgb(0xff7850),
        Additive = 0.85f,
    };
}
