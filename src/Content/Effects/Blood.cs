using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The blood effects of zombie hits. Each cause has its own shape and pace, built from mist, torn sheets, jets, drops and lumps.
/// Each also has a green version, for players who want no gore.
/// </summary>
public static class Blood
{
    /// <param name="Height">Offset above the position at which it is played, usually a zombie's feet.</param>
    /// <param name="Clings">The particles move with the effect's parent.</param>
    /// <param name="Leans">Tilts towards the side of the vehicle that hit.</param>
    /// <param name="Scale">Larger than life for what happens far from the camera or half behind the vehicle.</param>
    private sealed record Kind(
        eParticle Name, Action<Spray> Build, float Height = 0, bool Clings = false, bool Leans = false, float Scale = 1);

    private static readonly Kind[] kinds =
    [
        // Only thin streaks and rags, so that the body and the lane behind it stay visible, even in a horde.
        new(eParticle.ZombieHit, static spray =>
            spray.Mist(1.3f, 2, 0.25f).Sheets(0.7f, 3, new(-90, 0, 60), 10, 0.22f).Streaks(40, new(-90, 0, 62), 16).Rags(5),
            1.3f, Leans: true),
        new(eParticle.ZombiHitSmall, static spray =>
            spray.Mist(0.7f, 2, 0.2f).Streaks(24, new(-90, 0, 66), 13).Rags(2), 1.3f, Leans: true),
        // A little comes back out of the wound; most leaves behind it, with the bullet.
        new(eParticle.Zombie_Shot,
            static spray => spray.Mist(0.9f, 2, 0.3f).Sheets(0.7f, 3, new(-20, 0, 24), 13, 0.3f).Streaks(18, new(-35, 0, 40), 18)
                .Streaks(8, new(-40, 180, 50), 8).Rags(3), 1.2f, Scale: 1.4f),
        new(eParticle.ZombieSlice_left, static spray => Slice(spray, -1), 1, Scale: 1.4f),
        new(eParticle.ZombieSlice_right, static spray => Slice(spray, 1), 1, Scale: 1.4f),
        new(eParticle.ZombieSawing_left, static spray => Saw(spray, -1), 0.9f, Clings: true, Scale: 1.3f),
        new(eParticle.ZombieSawing_right, static spray => Saw(spray, 1), 0.9f, Clings: true, Scale: 1.3f),
        // The head bursts: a ring that faces the shooter, and bits of bone.
        new(eParticle.Zombie_HeadShot,
            static spray => spray.Mist(1.1f, 3, 0.22f).Sheets(1.2f, 2, Aim.Around, 0.5f).Ring(22, 0, 7, 0.35f).Bone(8), Scale: 1.6f),
        new(eParticle.Zombie_HeadBlood, static spray => spray.Mist(0.5f, 2, 0.3f).Pulses(3, 0.3f), Clings: true, Scale: 1.3f),
        // Played ten times a second, so each hit must be visible without hiding anything.
        new(eParticle.Zombie_Shot_Turret,
            static spray => spray.Mist(0.7f, 2, 0.18f).Sheets(0.8f, 2, Aim.Around, 0.5f, 0.2f).Drops(9, new(-15, 0, 35), 9, 0.35f),
            Scale: 1.5f),
        // Straight up, to rain down again.
        new(eParticle.Zombie_Exploded_Turret, static spray =>
            spray.Mist(1.6f, 5, 0.7f).Sheets(1.1f, 9, new(-90, 0, 14), 12).Jets(3, new(-90, 0, 14), 14)
                .Drops(30, new(-90, 0, 28), 12, 1.3f).Lumps(7, 0.3f, 8), 1),
        // A grabber is mostly limbs: long strings fly to every side.
        new(eParticle.JumperExplode,
            static spray => spray.Mist(1.4f, 4, 0.35f).Jets(6, new(-90, 0, 88), 17).Streaks(30, Aim.Around, 14).Lumps(6, 0.18f, 11),
            1, Leans: true),
        // A crusher swells first, and its pieces come down late.
        new(eParticle.CrusherExplode,
            static spray => spray
                .Mist(2.4f, 6, 0.5f).Sheets(0.7f, 4, Aim.Around, 10, 0.4f).Streaks(70, Aim.Around, 22).Ring(20, -90, 13, 0.5f)
                .Later(0.12f).Drops(40, new(-90, 0, 70), 15, 0.9f).Lumps(12, 0.2f, 12), 1.2f),
    ];

    /// <summary>One flat arc, drawn from the front to the side as the blade passes.</summary>
    private static void Slice(Spray spray, int side)
    {
        spray.Mist(1.1f, 3, 0.35f).Sheets(0.6f, 3, new(-20, side * 70, 16), 10).Streaks(24, new(-20, side * 70, 24), 15);
        for (int i = 0; i < 6; i++) spray.Later(0.02f * i).Jets(1, new(-14 - 7 * i, side * (35 + 15 * i), 0), 13);
    }

    /// <summary>The saw flings blood up and back for as long as it cuts.</summary>
    private static void Saw(Spray spray, int side) => spray.For(1.1f).Mist(0.9f, 5, 0.3f)
        .Streaks(110, new(-42, side * 105, 26), 12).Drops(70, new(-52, side * 110, 24), 12, 0.6f);

    public static void Register()
    {
        foreach (var kind in kinds)
        {
            EffectPools.Add($"{kind.Name}", (node, share) => Build(node, kind, Spray.Red, share));
            EffectPools.Add($"{kind.Name}_Green", (node, share) => Build(node, kind, Spray.Green, share));
        }
    }

    /// <summary>Registers the torn-off limbs and the drops that they trail. They are not used when gore is off.</summary>
    public static void AddLimbs()
    {
        var node = new Node("Limbs");
        node.Add(new FlyingLimbs { trail = new Node("Trail", node).Add(new ParticleSystem(Spray.Trail, EffectLayers.Shreds)) });
    }

    /// <summary>
    /// How much of the vehicle's speed the spray gets, by age: it opens over the bumper before the wind takes it over the roof.
    /// </summary>
    private static readonly Curve carried = Curve.Linear((0, 1.04f), (0.3f, 0.97f), (1, 0.72f));

    private static void Build(Node node, Kind kind, Color tint, float share)
    {
        var wound = new Node("Wound", node) { LocalPosition = new Vector3(0, kind.Height, 0), LocalScale = new Vector3(kind.Scale) };
        var layers = new EffectLayers(wound, share);
        var spray = new Spray(layers, tint, kind.Clings);
        kind.Build(spray);
        // Without gore no limbs fly: more slime and rags take their place.
        if (tint == Spray.Green && kind.Name == eParticle.ZombieHit) spray.Jets(2, new(-90, 0, 55), 12).Rags(3);
        node.Add(new ZParticle { pSystem = layers.First, needDestroy = false });
        if (kind.Clings) return;
        ParticleSystem[] systems = [.. node.AllBelow<ParticleSystem>()];
        foreach (var system in systems) system.Forward = carried;
        node.Add(new BlownAlong { systems = systems, fountain = kind.Leans ? wound : null });
    }
}
