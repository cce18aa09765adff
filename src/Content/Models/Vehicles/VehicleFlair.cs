/*
 * Attaches effects to a vehicle's nodes and hands them to the game's components, which play them
 * later. Add expects a node that already has its VehicleLook and vehicleEffects, so it runs after
 * the body is built and the game's rules are added. AddExhaust serves both the body's pipes and
 * the pipes marked on bought parts. RegisterFires stands apart: it registers the wreck fires as
 * templates, whose flames play as soon as they are built.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Gives a vehicle its flames, smoke, sparks and marks. None of them costs anything before it is played.</summary>
internal static class VehicleFlair
{
    /// <summary>
    /// One material shared by the skid marks of all vehicles, made when the first trail is added.
    /// Its single pixel is a dark grey with alpha 200 of 255, about 78 percent.
    /// </summary>
    private static readonly Lazy<Material> rubber =
        new(static () =>
            new Material("Decal", "rubber") { MainTexture = new Texture(new Picture(1, 1, [40, 38, 40, 200])) { Mipmaps = false } });

    /// <summary>The sparks start slightly ahead of the vehicle, which then drives through them.</summary>
    private static readonly Curve carSparks = Curve.Linear((0, 0.8f), (1, 0.56f));

    private const float ShadowWidth = 3.1f, ShadowLength = 6.2f;

    /// <summary>The flames shoot out too far, and settle.</summary>
    private static readonly TrackClip nitroStart = new TrackClip(0.5f)
        .Call<ParticleSystem>(0, "Nitro", static flame => flame.Play())
        .Scale("", Ease.Smooth, (0, new Vector3(0.6f)), (0.1f, new Vector3(1.8f)), (0.5f, Vector3.One));

    /// <summary>
    /// The flame shrinks first and stops emitting at 0.2 s, before the clip ends. It is left at
    /// scale 0.3, which does no harm because the start clip sets 0.6 at its first moment.
    /// </summary>
    private static readonly TrackClip nitroStop = new TrackClip(0.3f)
        .Scale("", Ease.Smooth, (0, Vector3.One), (0.3f, new Vector3(0.3f)))
        .Call<ParticleSystem>(0.2f, "Nitro", static flame => flame.Stop());

    /// <summary>Registers the fires of a wreck: the engine alone, the fuel tank too, or the whole car.</summary>
    public static void RegisterFires(CarPlan car)
    {
        // Both places derive from the engine's: with the engine at (0, 1, 2), its fire burns at
        // (0, 1, 1.2) and the tank's at (0, 0.9, -1.4), at the other end of the car.
        Vector3 engine = car.Engine * new Vector3(1, 1, 0.6f), tank = car.Engine * new Vector3(1, 0.9f, -0.7f);
        (Vector3 Place, float Size)[][] fires =
        [
            [(engine, 1.15f)],
            [(engine, 0.8f), (tank, 0.9f)],
            [(engine + new Vector3(0.4f, 0, 0), 0.7f), (new Vector3(-0.3f, car.Top - 0.3f, 0), 0.85f), (tank, 0.6f)],
        ];
        // Names count from 1, so 1 is the engine alone and 3 the whole car. The order of the rows
        // above therefore decides which fire belongs to which number.
        foreach (var (index, places) in fires.Index())
            Templates.Register(VehicleEffects.WreckFireName(car.Type, index + 1), node =>
            {
                foreach (var (place, size) in places) Fires.AddWreckFire(new Node("Seat", node) { LocalPosition = place }, size).Play();
            });
    }

    public static void Add(Vehicle vehicle, CarPlan car)
    {
        // Both must exist by now; the exclamation marks only silence the compiler, and a missing
        // one fails at its first use below.
        var (node, look, effects) = (vehicle.Node, vehicle.Node.Get<VehicleLook>()!, vehicle.vehicleEffects!);
        // Rear parts with their own exhaust pipes replace those of the body.
        List<ePartType> covering = [.. CarParts.Fitted(car)
            .Where(part => part.Placement == ePartPlacement.BackBumper &&
                PartMarks.Read($"{car.Name}/{part.Type}").Any(static mark => mark.Name == "Exhaust"))
            .Select(static part => part.Type)];
        // Only the body's pipes receive this list. Pipes marked on a part are added without one,
        // so they are not denied by the part that carries them.
        foreach (var pipe in look.Exhausts) AddExhaust(pipe, denyingParts: covering);
        effects.engineSmoke = Fires.AddEngineSmoke(look.Engine);
        effects.carFireParent = new Node("Wreck fire", look.Body);
        effects.effects = [Hits.AddKnock(node), Hits.AddMetal(new EffectLayers(node)).First];
        effects.barrierHitParticle = Hits.AddSplinters(new EffectLayers(node), areThrownAhead: true).First;
        (effects.carHitParticle, effects.carHitForceCurve) = (Hits.AddMetal(new EffectLayers(node)).First, carSparks);
        // The headlights hang from the body, which is built without an offset, so their local
        // position also fits a child of the vehicle.
        effects.crusherHitParticle = Hits.AddGrinding(new Node("Crusher", node) { LocalPosition = look.Headlights.LocalPosition });
        PickUpFlash.Add(effects);
        node.Add(new RageGlow(vehicle, look, Fires.AddRageSparks(node)));
        // Only the rear wheels, with negative Z, leave marks. Wheel mounts are direct children of
        // the vehicle, so their positions can be reused; the height becomes 0.02 to keep the mark
        // just above the road. The trails start switched off.
        effects.skidmarks = [.. look.Mounts.Where(static mount => mount.Placement == ePartPlacement.Wheel && mount.Node.LocalPosition.Z < 0)
            .Select(wheel => new Node("Skid mark", node) { LocalPosition = wheel.Node.LocalPosition with { Y = 0.02f } }
                .Add(new Trail(rubber.Value) { IsFlat = true, Width = 0.24f, Life = 1.5f, PieceLength = 1.5f, Emits = false }))];
        effects.softShadow = AddShadow(node);
    }

    /// <param name="yaw">Turns the flames, for a pipe whose object does not point the way they go.</param>
    public static void AddExhaust(Node pipe, float yaw = 0, List<ePartType>? denyingParts = null)
    {
        var nitro = Mount(ParticleDummy.eParticleType.NitroFX);
        Fires.AddNitro(nitro);
        // The player sits on the mount itself, so the clips' empty path scales the whole mount,
        // while the path "Nitro" reaches the particles below it.
        nitro.Add(new AnimationPlayer().Add(VehicleEffects.NitroStart, nitroStart).Add(VehicleEffects.NitroStop, nitroStop));
        Fires.AddShift(Mount(ParticleDummy.eParticleType.ShiftFX));

        // Each effect gets its own mount, named after its type and turned by yaw, so scaling the
        // nitro flame leaves the shift effect alone.
        Node Mount(ParticleDummy.eParticleType type) =>
            new Node($"{type}", pipe) { LocalEuler = new Vector3(0, yaw, 0) }
                .Add(new ParticleDummy { type = type, denyingParts = denyingParts ?? [] }).Node;
    }

    private static VehicleSoftShadow AddShadow(Node vehicle)
    {
        // The camera looks down from 4 above the vehicle's origin and sees as far as 4 - 0.15 =
        // 3.85. What lies lower than 0.15, such as a flat road, stays out of the shadow.
        const float Height = 4, OverRoad = 0.15f;
        var spot = new Node("Shadow", vehicle)
        {
            LocalPosition = new Vector3(0, 0.03f, 0),
            LocalScale = new Vector3(ShadowWidth, 1, ShadowLength)
        };
        var above = new Node("Shadow camera", vehicle) { LocalPosition = new Vector3(0, Height, 0), LocalEuler = new Vector3(90, 0, 0) };
        // The material is new for each vehicle, unlike the shared blob that the renderer starts
        // with. The camera's half height is 6.2 / 2 * 0.9 = 2.79, against 3.1 for the quad.
        return spot.Add(new VehicleSoftShadow
        {
            renderer = spot.Add(new MeshRenderer(Meshes.Flat, ObjectTemplates.Blob) { CastsShadow = false }),
            material = new Material("Decal", "vehicle shadow") { Color = Color.White.WithAlpha(0.6f) },
            camera = above.Add(new Camera
            {
                Enabled = false,
                Orthographic = true,
                // The camera's view is smaller than the shadow's quad, so that the shadow reaches out from under the body.
                HalfHeight = ShadowLength / 2 * 0.9f,
                Near = 0,
                Far = Height - OverRoad,
                LayerMask = ~(1 << GUI_2D.layer),
                Clear = ClearMode.Color,
                Background = Color.White,
            }),
        });
    }
}
