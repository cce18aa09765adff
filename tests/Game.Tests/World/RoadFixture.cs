/*
 * Prepares a RoadGenerator in its constructor, with a template for each RoadItem whose Build puts
 * a Road on the new node. Derived tests may override Build or call MakeLonger. Fixed seeds make
 * the order of roads repeatable.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>A streamer over bare roads: nothing stands beside them, so that only the order and the places count.</summary>
public abstract class RoadFixture : GameFixture
{
    protected readonly RoadGenerator Generator;
    protected readonly RoadControll Controll;

    protected RoadFixture()
    {
        Controll = new Node("CGame").Add<RoadControll>();
        foreach (var item in RoadItem.All) Templates.Register(item.Path, node => Build(node, item));
        var road = new Node("Roads");
        road.Add<RoadEffect>();
        Generator = road.Add<RoadGenerator>();
        Rng.Game.Seed(1);
        Rng.Effects.Seed(1);
    }

    protected virtual void Build(Node node, RoadItem item) =>
        node.Add(new Road { ID = item.ID, type = TypeOf(item.ID), length = item.Length });

    /// <summary>
    /// The first fitting line wins, so 100 to 199 are tunnels.
    /// </summary>
    private static Road.eType TypeOf(Road.eID id) => (int)id switch
    {
        < 100 => Road.eType.urban,
        < 200 => Road.eType.tunnel,
        < 600 => Road.eType.desert,
        _ => Road.eType.forest,
    };

    protected void MakeLonger(float length) =>
        Generator.pool.items = [.. RoadItem.All.Select(item => item with { Length = length, Path = $"{item.Path} {length}" })];

    /// <summary>
    /// World and Bend are static and would reach the next test.
    /// </summary>
    public override void Dispose()
    {
        World.Reset();
        Bend.Amount = default;
        base.Dispose();
    }
}
