namespace Sorvik.Engine;

/// <summary>The names of the 32 layers, which pairs collide, and which push only one way.</summary>
public static class Layers
{
    /// <summary>A layer that rays ignore unless they ask for it.</summary>
    public const int IgnoredByRays = 2;

    public const int Everything = ~0;
    public const int NormalRays = ~(1 << IgnoredByRays);

    private static readonly string[] names = new string[32];
    private static readonly int[] collides = new int[32];
    private static readonly int[] pushedBy = new int[32];

    static Layers() => Reset();

    public static void Reset()
    {
        Array.Fill(names, "");
        Array.Fill(collides, ~0);
        Array.Clear(pushedBy);
    }

    public static void Name(int layer, string name) => names[layer] = name;

    /// <summary>The number of a named layer. An unknown name is a programming error.</summary>
    public static int Find(string name)
    {
        int layer = Array.IndexOf(names, name);
        return layer >= 0 ? layer : throw new ArgumentException($"There is no layer '{name}'");
    }

    /// <summary>Sets whether two layers collide. Raycasts are not affected.</summary>
    public static void SetCollides(int a, int b, bool collide)
    {
        collides[a] = collide ? collides[a] | 1 << b : collides[a] & ~(1 << b);
        collides[b] = collide ? collides[b] | 1 << a : collides[b] & ~(1 << a);
    }

    /// <summary>Bodies on the loose layer are pushed by those on the heavy layer and never push back.</summary>
    public static void SetPushedBy(int loose, int heavy) => pushedBy[loose] |= 1 << heavy;

    internal static bool Collide(int a, int b) => (collides[a] >> b & 1) != 0;
    internal static bool IsPushedBy(int loose, int heavy) => (pushedBy[loose] >> heavy & 1) != 0;
}
