using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Gives a vehicle its flames, smoke, sparks and marks. None of them costs anything before it is played.</summary>
internal static class VehicleFlair
{
    private static readonly Lazy<Material> rubber =
        new(static () => new Material("Decal", "rubber") { MainTexture = new Texture(new Picture(1, 1, [40, 38, 40, 200])) { Mipmaps = false } });

    /// <summary>Sparks keep this share of the vehicle's speed, by age.</summary>
    private static readonly Curve carried = Curve.Linear((0, 1), (1, 0.7f));

    public static void Add(Vehicle vehicle)
    {
        var (node, look, effects) = (vehicle.Node, vehicle.Node.Get<VehicleLook>()!, vehicle.vehicleEffects!);
        foreach (var pipe in look.Exhausts) AddExhaust(pipe);
        effects.engineSmoke = Fires.AddEngineSmoke(look.Engine);
        effects.carFireParent = new Node("Wreck fire", look.Body) { LocalPosition = look.Engine.LocalPosition * new Vector3(1, 1, 0.6f) };
        effects.carFire = Fires.AddWreckFire(effects.carFireParent);
        effects.barrierHitParticle = Carried(Hits.AddSplinters(new EffectLayers(node)));
        effects.carHitParticle = Carried(Hits.AddMetal(new EffectLayers(node)));
        effects.crusherHitParticle = Hits.AddGrinding(new Node("Crusher", node) { LocalPosition = look.Headlights.LocalPosition });
        effects.powerupEffects = new Dictionary<RoadObject.eRoadObjectType, ParticleSystem>
        {
            [RoadObject.eRoadObjectType.powerup_repairkit] = AddFlash(node, 0xd8f0ff, 0x58a8f0),
            [RoadObject.eRoadObjectType.powerup_fuel] = AddFlash(node, 0xd8ff90, 0x86d428),
            [RoadObject.eRoadObjectType.powerup_nitro] = AddFlash(node, 0xa0ecff, 0x18b8ff),
            [RoadObject.eRoadObjectType.supply_crate] = AddFlash(node, 0xffe0a0, 0xff9a18),
        };
        effects.skidmarks = [.. look.Mounts.Where(static mount => mount.Placement == ePartPlacement.Wheel && mount.Node.LocalPosition.Z < 0)
            .Select(wheel => new Node("Skid mark", node) { LocalPosition = wheel.Node.LocalPosition with { Y = 0.02f } }
                .Add(new Trail(rubber.Value) { IsFlat = true, Width = 0.24f, Life = 1.5f, PieceLength = 1.5f, Emits = false }))];
        var spot = ObjectTemplates.AddBlob(node, 3.1f, 6.2f);
        effects.softShadow = spot.Add(new VehicleSoftShadow { renderer = spot.Get<MeshRenderer>()! });
    }

    /// <param name="yaw">For pipes whose object does not look the way the flames go.</param>
    public static void AddExhaust(Node pipe, float yaw = 0)
    {
        var flames = new Node("Flames", pipe) { LocalEuler = new Vector3(0, yaw, 0) };
        flames.Add(new ParticleDummy { type = ParticleDummy.eParticleType.NitroFX, flame = Fires.AddNitro(flames) });
        flames.Add(new ParticleDummy { type = ParticleDummy.eParticleType.ShiftFX, flame = Fires.AddShift(flames) });
    }

    private static ParticleSystem Carried(EffectLayers layers)
    {
        foreach (var system in layers.First.Node.AllBelow<ParticleSystem>()) system.Forward = carried;
        return layers.First;
    }

    /// <summary>Light that shoots up around the vehicle, in the colour of what it took.</summary>
    private static ParticleSystem AddFlash(Node node, uint pale, uint full) => new EffectLayers(node)
        .Add("Taken", EffectLayers.Dots, new ParticleStyle
        {
            Duration = 0.3f,
            Bursts = [(0, 22), (0.08f, 16), (0.16f, 10)],
            Shape = ParticleShape.Box,
            Box = new Vector3(1.4f, 0.2f, 2.6f),
            Speed = 0,
            Gravity = -16,
            Life = (0.3f, 0.65f),
            Size = (0.07f, 0.15f),
            Stretch = 0.1f,
            OpacityOverLife = Curve.Linear((0, 0), (0.15f, 1), (0.6f, 0.9f), (1, 0)),
            ColorA = Color.Rgb(pale) * 1.4f,
            ColorB = Color.Rgb(full) * 1.4f,
            Shines = 1,
        })
        .Add("Glow", EffectLayers.Dots, new ParticleStyle
        {
            Bursts = [(0, 5)],
            Shape = ParticleShape.Box,
            Box = new Vector3(0.6f, 0.3f, 1.8f),
            Speed = 0,
            Life = (0.25f, 0.4f),
            Size = (2.4f, 3.6f),
            OpacityOverLife = Curve.Linear((0, 0.45f), (1, 0)),
            ColorA = Color.Rgb(full),
            ColorB = Color.Rgb(full),
            Shines = 1,
        })
        .First;
}
