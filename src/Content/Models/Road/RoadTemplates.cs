using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.Road;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Content;

/// <summary>The templates that the road is put together from.</summary>
public static class RoadTemplates
{
    public static void Register()
    {
        Templates.Register("Arena", BuildArena);
        foreach (var item in RoadItem.All)
        {
            Templates.Register(item.Path, node => Build(node, item));
            foreach (var (name, level) in details)
                Templates.Register($"Details/{item.ID}_detail_{name}", node => node.Add(new RoadDetail { Level = (int)level }));
        }
    }

    /// <summary>The arena ends where the road begins: the streamer puts the template 60 m behind the start and 10 m to the side.</summary>
    private static void BuildArena(Node node)
    {
        var stretch = new Node("Stretch", node) { LocalPosition = new Vector3(-10, 0, 60 - RoadItem.StretchLength) };
        var model = RoadModels.LoadSingle(RoadAssets.ArenaName);
        var scenery = stretch.Add(new RoadScenery { Model = model, DetailLevels = (int)DetailLevel.Low });
        stretch.Add(new RoadsideEffects(scenery, EffectLayers.Clouds, EffectLayers.Dots));
        SoundAssets.AddCrowd(node);
    }

    private static readonly (string, DetailLevel)[] details =
        [("low", DetailLevel.Low), ("medium", DetailLevel.Medium), ("high", DetailLevel.High), ("ultra", DetailLevel.Ultra)];

    private static void Build(Node node, RoadItem item)
    {
        var plan = RoadPlan.Of(item.ID);
        var look = RoadLook.Of(plan.Type == eType.tunnel ? plan.EndType : plan.Type, plan.Hour ?? Hour.Noon);
        var road = plan.HasGate ? new RoadGate { go_left_door = AddDoor(node, -1), go_right_door = AddDoor(node, 1) } : new Road();
        (road.ID, road.length, road.hour, road.ambientType) = (item.ID, item.Length, plan.Hour, plan.Sound);
        (road.type, road.endType, road.changeAt) = (plan.Type, plan.EndType, plan.ChangeAt);
        (road.roofFrom, road.roofTo) = (plan.RoofFrom, plan.RoofTo);
        (road.fogColor, road.fogMax) = (look.Fog, plan.Hour == Hour.Fog ? 160 : 300);
        road.patternType = plan.IsNarrow ? RoadObjectPattern.ePattern.Alley : RoadObjectPattern.ePattern.General;
        road.scenery = node.Add(new RoadScenery { Variants = RoadModels.Of(item.ID) });
        road.smallparticles =
            [new Node("Effects", node).Add(new RoadsideEffects(road.scenery, EffectLayers.Clouds, EffectLayers.Dots)).Node];
        if (plan.Start == plan.End && FallingScenery.Add(node, plan.Start) is { } falling)
            (road.triggerObjects, road.scenery.Falling) = ([falling], falling.Node);
        // No obstacles in the funnel: the player can't dodge while the road pushes him to its middle.
        if (plan.IsNarrow && item.ID != eID.urban_alley_loop) road.noRO_Areas.Add(KeepFree(node, RoadPlan.Funnel, obstacles));
        // Meteors would come through the ceiling, and burning cars blow up into it. Both fly far, so the whole stretch is free of them.
        if (plan.RoofTo > plan.RoofFrom) road.noRO_Areas.Add(KeepFree(node, item.Length, [roadblock_meteor, roadblock_explodingcar]));
        node.Add(road);
        if (plan.Start == Land.Tunnel && plan.End != Land.Tunnel) road.exit = AddGlow(node, plan);
        AddWidth(node, road, 1, plan.StartEdge);
        // A car beside the road gets back between the kerbs before they begin, and keeps off them to their end.
        if (plan.EndEdge != plan.StartEdge)
            AddWidth(node, road, plan.ChangeAt + (plan.EndEdge < plan.StartEdge ? -KerbMargin : KerbMargin), plan.EndEdge);
    }

    private const float KerbMargin = 25;

    private static Node AddDoor(Node node, int side) =>
        new Node("Door", node) { LocalPosition = new Vector3(side * RoadPlan.GateX, 0, RoadPlan.GateZ) }
            .Add(new PropMesh("objects/door")).Node;

    private static readonly List<RoadObject.eRoadObjectType> obstacles =
        [.. Enum.GetValues<RoadObject.eRoadObjectType>().Where(static type => type is > MIN_ROADBLOCK and < MAX_EXPLOSIVE)];

    /// <summary>Keeps the first metres of a stretch free of some types.</summary>
    private static NoRoadObjectArea KeepFree(Node node, float metres, List<RoadObject.eRoadObjectType> types) =>
        new Node("Free", node) { LocalPosition = new Vector3(0, 0, metres / 2) }
            .Add(new NoRoadObjectArea { Height = metres, roadObjectType = types });

    /// <summary>The light at the end of a tunnel: it dazzles from afar and gives way to the road behind it.</summary>
    private static TunnelEnd AddGlow(Node node, RoadPlan plan)
    {
        var end = new Node("Glow", node) { LocalPosition = new Vector3(0, 4, plan.ChangeAt) };
        var glow = end.Add(new MeshRenderer(glowSheet, new Material("Sprite", "glow") { Color = Color.Clear }) { CastsShadow = false });
        return end.Add(new TunnelEnd
        {
            rend = glow,
            minDistance = 25,
            maxDistance = 150,
            minColor = Color.Clear,
            maxColor = Color.White.WithAlpha(plan.Hour == Hour.RainyNight ? 0.12f : 0.75f)
        });
    }

    private static readonly Mesh glowSheet = new(
        [Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1)], [0, 1, 2, 0, 2, 3]);

    private static Vertex Corner(float x, float y) => new()
    {
        Position = new Vector3(x * 15, y * 10, 0),
        Normal = Pack.Normal(-Vector3.UnitZ),
        Color = Pack.Unit(1, 1, 1, 1),
        Uv = new Vector2(x + 1, 1 - y) / 2,
        // Additive blending.
        Surface = Pack.Unit(1, 0, 0, 0),
    };

    /// <summary>
    /// Every stretch begins with a trigger that sets the road's width, so that it never inherits the previous stretch's edges.
    /// </summary>
    private static void AddWidth(Node node, Road road, float z, float edge)
    {
        var gate = new Node("Width", node) { Layer = Layers.Find("RoadWidth"), LocalPosition = new Vector3(0, 3, z) };
        gate.Add(new BoxCollider { Size = new Vector3(40, 10, 2), IsTrigger = true });
        road.roadWidthTriggers.Add(gate.Add(new RoadWidthTrigger
        {
            road = road,
            roadLeft = -edge,
            roadRight = edge,
            patternModifier = road.patternType
        }));
    }
}
