using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Content;

/// <summary>
/// The kinds of things whose number per kilometre a stage plans. The driver steers around those up to the meteors, and aims for the
/// others or has to deal with them.
/// </summary>
public enum Supply
{
    Nothing, Zombies, Coins, Hurdles, Craters, Fires, Boulders, Meteors, Ramps, Barrels, Strikers, Grabbers, Crushers, COUNT
}

/// <summary>The object behind a letter of a drawn strip.</summary>
/// <param name="Yaw">Its direction in degrees; null for a random one.</param>
/// <param name="Width">Its footprint in metres, across the road (Length is along it); 0 if it is not an obstacle.</param>
public sealed record Thing(char Letter, RoadObject.eRoadObjectType Type, Supply Supply, float? Yaw = 0, float Width = 0, float Length = 0)
{
    /// <summary>The letter for any of the obstacles that a stage knows; it has the size of the largest.</summary>
    public const char AnyObstacle = 'X';

    /// <summary>If the road has too few of this supply or a later one, the next strip brings it. Earlier ones come as they fit.</summary>
    public const Supply FirstAim = Supply.Ramps;

    public bool IsObstacle => Width > 0;

    /// <summary>Null for an unknown letter.</summary>
    public static Thing? Of(char letter) => all.GetValueOrDefault(letter);

    /// <summary>The thing that an element of a pattern was drawn as.</summary>
    public static Thing Of(RoadObjectPatternElement element) =>
        all.Values.First(thing =>
            thing.Type == element.type && (thing.Letter == '^') == (element.position.Y > 0) && thing.Letter is not ('x' or AnyObstacle));

    private static readonly Dictionary<char, Thing> all = new Thing[]
    {
        new('z', zombie_normal, Supply.Zombies, null),
        new('s', zombie_striker, Supply.Strikers, null),
        new('g', zombie_jumper, Supply.Grabbers, null),
        new('f', zombie_fat, Supply.Crushers, null),
        new('o', powerup_coin, Supply.Coins),
        new('^', powerup_coin, Supply.Ramps),
        new('p', powerup_in_pattern, Supply.Nothing),
        new('/', ramp, Supply.Ramps),
        new(AnyObstacle, roadblock_brick, Supply.Hurdles, 0, 3.6f, 5.6f),
        new('#', roadblock_brick, Supply.Hurdles, 0, 3.4f, 1.2f),
        new('H', roadblock_brick_hard, Supply.Hurdles, 0, 3.6f, 1.4f),
        new('k', roadblock_garbage_container, Supply.Hurdles, null, 2.4f, 2.4f),
        new('r', roadblock_bigrock, Supply.Boulders, null, 2.8f, 2.8f),
        new('O', crater, Supply.Craters, null, 3, 3),
        new('M', roadblock_meteor, Supply.Meteors, null, 2.4f, 2.4f),
        new('c', roadblock_car, Supply.Hurdles, 0, 2.6f, 4.8f),
        new('x', roadblock_car, Supply.Hurdles, 90, 4.8f, 2.6f),
        new('C', roadblock_bigcar, Supply.Hurdles, 0, 3.4f, 10.5f),
        new('e', roadblock_explodingcar, Supply.Fires, 0, 2.6f, 4.8f),
        new('m', landmine, Supply.Hurdles, null, 1.4f, 1.4f),
        new('b', barrel, Supply.Barrels, null, 1, 1),
        new('1', roadblock_bus_half_front, Supply.Hurdles, 0, 3.4f, 5.6f),
        new('2', roadblock_bus_half_back, Supply.Hurdles, 0, 3.4f, 5.6f),
        new('3', roadblock_truck_half_front, Supply.Hurdles, 0, 3.2f, 4),
        new('4', roadblock_truck_half_back, Supply.Hurdles, 0, 3.2f, 5.6f),
        new('5', roadblock_schoolbus_half_front, Supply.Hurdles, 0, 3.4f, 5),
        new('6', roadblock_schoolbus_half_back, Supply.Hurdles, 0, 3.4f, 5.6f),
    }.ToDictionary(thing => thing.Letter);
}
