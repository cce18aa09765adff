using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.Road;

namespace Sorvik.Content;

/// <summary>The templates that the road is put together from.</summary>
public static class RoadTemplates
{
    public static void Register()
    {
        foreach (var item in RoadItem.All)
        {
            Templates.Register(item.Path, node => Build(node, item));
            foreach (var (name, level) in details) Templates.Register($"Details/{item.ID}_detail_{name}", node => node.Add(new RoadDetail { Level = (int)level }));
        }
    }

    private static readonly (string, DetailLevel)[] details =
        [("low", DetailLevel.Low), ("medium", DetailLevel.Medium), ("high", DetailLevel.High), ("ultra", DetailLevel.Ultra)];

    private static void Build(Node node, RoadItem item)
    {
        var plan = RoadPlan.Of(item.ID);
        var look = RoadLook.Of(plan.Type == eType.tunnel ? plan.EndType : plan.Type, plan.Time);
        var road = new Road
        {
            ID = item.ID,
            type = plan.Type,
            endType = plan.EndType,
            changeAt = plan.ChangeAt,
            time = plan.Time,
            length = item.Length,
            roofFrom = plan.RoofFrom,
            roofTo = plan.RoofTo,
            ambientType = plan.Sound,
            patternType = plan.IsNarrow ? RoadObjectPattern.ePattern.Alley : RoadObjectPattern.ePattern.General,
            fogColor = look.Fog,
            fogMax = plan.Time == RoadLook.eTime.fog ? 160 : 300,
            scenery = node.Add(new RoadScenery { Variants = RoadModels.Of(item.ID) }),
        };
        node.Add(road);
        AddWidth(node, road, plan.IsNarrow ? RoadPlan.NarrowEdge : eDefaultRoadWidth);
    }

    /// <summary>Every stretch begins with a gate that tells how wide it is, so that none inherits the edges of the one before.</summary>
    private static void AddWidth(Node node, Road road, float edge)
    {
        var gate = new Node("Width", node) { Layer = Layers.Find("RoadWidth"), LocalPosition = new Vector3(0, 3, 1) };
        gate.Add(new BoxCollider { Size = new Vector3(40, 10, 2), IsTrigger = true });
        road.roadWidthTriggers.Add(gate.Add(new RoadWidthTrigger { road = road, roadLeft = -edge, roadRight = edge, patternModifier = road.patternType }));
    }
}
