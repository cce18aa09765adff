using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>A mark on the road, turned by degrees. Its picture's top lies farthest.</summary>
public readonly record struct PlacedMark(Mark Mark, Vector2 Middle, Vector2 Size, float Turn = 0, float Strength = 1);

/// <summary>One stretch of road while the landscape builders fill it. The same arguments always give the same stretch.</summary>
public sealed class Stretch(Land start, Land end, int seed, int style = 0)
{
    public readonly Ground Ground = new(start, end, seed);
    public readonly Roadside Scenery = new();
    public readonly List<Lamp> Lamps = [];
    public readonly List<PlacedMark> Marks = [];
    public readonly Rng Rng = new(seed);

    public int Seed => seed;

    /// <summary>
    /// A <see cref="Game.TunnelStyle"/> value if the stretch has a roof, otherwise a <see cref="Game.DesertStyle"/> value.
    /// </summary>
    public int Style => style;

    /// <summary>A place on the ground, or a little in it, so that nothing floats on a slope.</summary>
    public Vector3 On(float x, float z, float sunk = 0) => new(x, Ground.Height(x, z) - sunk, z);

    private readonly List<(Vector2 Middle, float Radius)> taken = [];

    /// <summary>Keeps a round place free of everything that is scattered later.</summary>
    public void Reserve(float x, float z, float radius) => taken.Add((new Vector2(x, z), radius));

    /// <summary>
    /// Keeps a round place for the stretch's landmark, and levels it: on a slope, some of its feet would stand in the air.
    /// It is built at the road's height, and so is buried as deep as the place is higher.
    /// </summary>
    public void Level(float x, float z, float radius, float height)
    {
        Reserve(x, z, radius);
        Ground.Level = (new Vector2(x, z), radius, height);
    }

    /// <param name="room">The free radius that the object needs.</param>
    public bool IsFree(float x, float z, float room = 0)
    {
        foreach (var (middle, radius) in taken)
            if (Vector2.DistanceSquared(middle, new Vector2(x, z)) < (radius + room) * (radius + room)) return false;
        return true;
    }

    /// <summary>A random side: -1 for left, 1 for right.</summary>
    public float Side() => Rng.Chance(0.5f) ? -1 : 1;

    public void Mark(Mark mark, float x, float z, float width, float length, float turn = 0, float strength = 1) =>
        Marks.Add(new PlacedMark(mark, new Vector2(x, z), new Vector2(width, length), turn, strength));
}
