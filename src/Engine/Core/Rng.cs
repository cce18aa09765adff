using System.Numerics;

namespace Sorvik.Engine;

/// <summary>Random numbers that are the same on every machine for the same seed (a 32-bit permuted congruential generator).</summary>
public sealed class Rng
{
    /// <summary>The generator for everything that affects the result of a run.</summary>
    public static readonly Rng Game = new(Environment.TickCount64);

    /// <summary>For particles, shakes and sound variants, which affect no result. Never use it for a force on a physics body.</summary>
    public static readonly Rng Effects = new(Environment.TickCount64 ^ 0x5DEECE66D);

    private ulong state;

    public Rng(long seed) => Seed(seed);

    public void Seed(long seed)
    {
        state = 0;
        Next();
        state += (ulong)seed;
        Next();
    }

    public uint Next()
    {
        ulong old = state;
        state = old * 6364136223846793005UL + 1442695040888963407UL;
        uint mixed = (uint)(((old >> 18) ^ old) >> 27);
        return uint.RotateRight(mixed, (int)(old >> 59));
    }

    /// <summary>
    /// An integer from <paramref name="from"/> (inclusive) to <paramref name="to"/> (exclusive); an empty range returns its start.
    /// </summary>
    public int Range(int from, int to) => to <= from ? from : from + (int)(((ulong)Next() * (ulong)((long)to - from)) >> 32);

    /// <summary>A real number between both ends, both included.</summary>
    public float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>A real number from 0 to 1, both included.</summary>
    public float Value => (Next() >> 8) / (float)0xFFFFFF;

    public bool Chance(float share) => Value < share;

    /// <summary>Evenly spread over a disc of radius 1.</summary>
    public Vector2 InDisc()
    {
        var (sin, cos) = MathF.SinCos(Value * MathF.Tau);
        return new Vector2(cos, sin) * MathF.Sqrt(Value);
    }

    /// <summary>Any direction, as a vector of length 1.</summary>
    public Vector3 OnSphere()
    {
        float y = Range(-1f, 1f);
        var (sin, cos) = MathF.SinCos(Value * MathF.Tau);
        float flat = MathF.Sqrt(1 - y * y);
        return new Vector3(cos * flat, y, sin * flat);
    }

    public T Pick<T>(IReadOnlyList<T> list) => list[Range(0, list.Count)];

    public void Shuffle<T>(IList<T> list)
    {
        for (int i = list.Count - 1; i > 0; i--)
        {
            int other = Range(0, i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
