using System.Collections.Concurrent;
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// A piece of road for display only, with cars, zombies and props that have no game rules:
/// the stage of still pictures, the intro film and the monologue sets. The road begins at the root's z = 0.
/// </summary>
internal sealed class RoadSet(Node root, Rng random)
{
    private const float Nowhere = 1e6f;

    /// <summary>A moment at which lightning strikes ahead.</summary>
    private const double FlashTime = 0;

    /// <summary>Sets share their stretches through weak references, so unused ones are freed.</summary>
    private static readonly ConcurrentDictionary<string, WeakReference<RoadModel?>> inUse = [];

    private readonly List<RoadScenery> stretches = [];
    private Vector4 roofs = new(Nowhere);

    public Season Season { get; init; }

    public Node Root => root;
    public Rng Random => random;

    /// <param name="place">The style of a stretch with a place, or 0.</param>
    public static string NameOf(Road.eID id, int variant, int place = 0) =>
        RoadModels.NameOf(RoadItem.LookOf(id), place > 0 ? 0 : variant % RoadPlan.Of(id).Variants, place);

    /// <summary>Unpacks a stretch on any thread. Sets use that model for as long as the caller keeps it. Null without a window.</summary>
    public static RoadModel? Unpack(string name)
    {
        var known = inUse.GetOrAdd(name, static _ => new WeakReference<RoadModel?>(null));
        lock (known)
        {
            if (!known.TryGetTarget(out var model)) known.SetTarget(model = RoadModels.Unpack(name));
            return model;
        }
    }

    private static RoadModel? Load(string name) => RoadModels.Send(Unpack(name));

    /// <summary>Appends a stretch. The variant wraps round, so any number will do.</summary>
    public RoadSet AddStretch(Road.eID id, int variant, int place = 0)
    {
        var plan = RoadPlan.Of(id);
        float start = stretches.Count * RoadItem.StretchLength;
        var node = new Node($"{id}", root) { LocalPosition = new Vector3(0, 0, start) };
        stretches.Add(node.Add(new RoadScenery
        {
            Model = Load(NameOf(id, variant, place)),
            DetailLevels = (int)DetailLevel.Ultra,
            Season = Season
        }));
        node.Add(new RoadsideEffects(stretches[^1], EffectLayers.Clouds, EffectLayers.Dots));
        if (plan.RoofTo > plan.RoofFrom)
        {
            // If the set begins or ends inside a tunnel, extend the tunnel beyond the set.
            if (roofs.X == Nowhere) roofs.X = start + plan.RoofFrom > 0 ? start + plan.RoofFrom : -Nowhere;
            roofs.Y = plan.End == Land.Tunnel ? Nowhere : start + plan.RoofTo;
        }
        return this;
    }

    /// <summary>Appends the pit in which duels begin.</summary>
    public RoadSet AddArena()
    {
        var node = new Node("Arena", root) { LocalPosition = new Vector3(0, 0, stretches.Count * RoadItem.StretchLength) };
        stretches.Add(node.Add(new RoadScenery { Model = Load(RoadAssets.ArenaName), DetailLevels = (int)DetailLevel.Ultra }));
        node.Add(new RoadsideEffects(stretches[^1], EffectLayers.Clouds, EffectLayers.Dots));
        return this;
    }

    /// <summary>The light of a run on that road.</summary>
    public static RoadLook LookOf(Road.eID id, Hour? hour = null, Season season = Season.Summer)
    {
        var plan = RoadPlan.Of(id);
        return RoadLook.Of(plan.Type == Road.eType.tunnel ? plan.EndType : plan.Type, hour ?? plan.Hour ?? Hour.Noon, season);
    }

    /// <summary>Applies a look to the scene's light and sky.</summary>
    public Lighting Light(in RoadLook look)
    {
        var sky = Renderer.Sky = new Material("Sky") { MainTexture = Texture.Find(SkyNoise.Name) };
        look.Paint(sky, 1, FlashTime);
        RoadMaterials.HasLamps = look.Lamps > 0;
        var light = Lighting.Current = new Lighting { Lamps = look.Lamps, Wetness = look.Wetness, Roofs = roofs };
        look.Light(light);
        return light;
    }

    /// <param name="yaw">0 looks down the road, 180 back.</param>
    public Node AddZombie(float x, float z, float yaw, string clip, FigureKind kind = FigureKind.Normal, float speed = 1)
    {
        var node = Place("Zombie", x, z, yaw);
        node.Add(new Figure(FigureLook.Random(kind, random)));
        var player = node.Add(FigureClip.PlayerFor(kind));
        if (player[clip] is { } state) (state.Time, state.Speed) = (random.Range(0, state.Length * 0.99f), speed);
        player.Play(clip);
        ObjectTemplates.AddBlob(node, 1.1f, 1.3f);
        return Lit(node);
    }

    /// <param name="model">One of <see cref="ObjectAssets"/>.</param>
    public Node AddProp(string model, float x, float z, float yaw, bool burns = false)
    {
        var node = Place(model, x, z, yaw);
        var mesh = node.Add(new PropMesh("objects/" + model));
        if (model is "sedan" or "hatchback" or "van" or "pickup" or "container")
            mesh.Look = Look.Plain with { Tint = (Vector4)random.Pick(ObjectTemplates.Paints) };
        // Pick-ups are modelled round their middle.
        if (model is "fuel" or "ammo" or "nitro" or "repairkit" or "coin" or "crate") node.LocalPosition -= V3.up * mesh.Low.Y;
        var size = mesh.High - mesh.Low;
        ObjectTemplates.AddBlob(node, size.X * 1.5f, size.Z * 1.25f);
        Lit(node);
        if (!burns) return node;
        var fire = Fires.AddWreckFire(new Node("Fire", node) { LocalPosition = new Vector3(0, mesh.High.Y * 0.7f, size.Z * 0.2f) }, 1);
        fire.Simulate(3, restart: true);
        fire.Play();
        // Prewarms the fire each time the set is activated, so that it is never seen starting.
        fire.Node.Add<ParticlePrewarmFake>();
        return node;
    }

    /// <param name="parts">0 leaves it stock; each step fits the next better part at every place.</param>
    public VehicleLook AddCar(eVehicle type, float x, float z, float yaw, int parts, ePartType? weapon = null)
    {
        var node = Place("Car", x, z, yaw);
        var look = VehicleTemplates.Show(type, node);
        look.Node.LocalPosition = Vector3.Zero;
        look.Node.LocalEuler = Vector3.Zero;
        if (parts > 0)
            VehicleTemplates.Fit(look, type, [.. VehicleTemplates.PartsOf(type).Where(part => part.Placement != ePartPlacement.Paint)
                .GroupBy(part => part.Placement, (_, place) => place.Take(parts).Last().Type)]);
        if (weapon is { } gun) VehicleTemplates.Fit(look, type, gun);
        ObjectTemplates.AddBlob(node, 3.2f, 6);
        Lit(node);
        return look;
    }

    private Node Place(string name, float x, float z, float yaw) =>
        new(name, root) { LocalPosition = new Vector3(x, 0, z), LocalEuler = new Vector3(0, yaw, 0) };

    /// <summary>Lights the object from the baked sun and lamps of the stretch that it stands on.</summary>
    private Node Lit(Node node)
    {
        if (stretches.Count == 0) return node;
        int index = Math.Clamp((int)(node.LocalPosition.Z / RoadItem.StretchLength), 0, stretches.Count - 1);
        var light = new CinematicLightmap { Lightmap = stretches[index].Model, RoadPos = 0, RoadLength = RoadItem.StretchLength };
        node.CollectBelow(light.mRenderers);
        node.Add(light).SetLM();
        return node;
    }
}

/// <summary>Moods that no stage has, for pictures and the intro film.</summary>
internal static class SetLooks
{
    public static readonly RoadLook Dusk = new(new(2.9f, 1.5f, 0.6f), new(0.42f, 0.36f, 0.58f), new(0.5f, 0.3f, 0.26f),
        Color.Rgb(0xe08860), Color.Rgb(0xffc870), Color.Rgb(0x4c4c90), 230, new(0.3f, 0.14f, 0.2f, 0.06f), 1, 0.8f, 0.75f, 0.5f);

    public static readonly RoadLook Embers = new(new(2.2f, 0.75f, 0.25f), new(0.36f, 0.2f, 0.2f), new(0.7f, 0.24f, 0.1f),
        Color.Rgb(0x8c2c14), Color.Rgb(0xf07828), Color.Rgb(0x200c14), 130, new(0.16f, 0.04f, 0.04f, 0.06f), 0.8f, 0.9f, 1.4f, 1);

    public static readonly RoadLook Toxic = new(new(0.9f, 1.4f, 0.5f), new(0.24f, 0.42f, 0.3f), new(0.2f, 0.34f, 0.14f),
        Color.Rgb(0x4c8440), Color.Rgb(0xc4e870), Color.Rgb(0x10281c), 110, new(0.08f, 0.18f, 0.1f, 0.06f), 0.3f, 0.7f, 1, 1);

    public static readonly RoadLook Moon = new(new(0.6f, 0.8f, 1.3f), new(0.22f, 0.3f, 0.54f), new(0.14f, 0.17f, 0.3f),
        Color.Rgb(0x34527c), Color.Rgb(0x7ca0cc), Color.Rgb(0x0c1430), 150, new(0.06f, 0.1f, 0.2f, 0.05f), 0.5f, 0.5f, 1.8f, 2.4f, 0.7f);
}
