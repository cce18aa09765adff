namespace Sorvik.Server;

/// <summary>The other players. Their names and results follow from what they compete in, so that they are the same at each look.</summary>
internal static class Rivals
{
    private static readonly string[] names =
    [
        "Rook", "Mercy Dunn", "Diesel Ann", "Old Pike", "Nine Lives", "Harrow", "Sister Salt", "Bolt", "Gravel Joe", "Tess Marrow",
        "Cinder", "Last Mile", "Mudlark", "Hank the Crank", "Ivy Flint", "Rustbucket", "Quill", "Doc Brake", "Sparrow", "Low Beam",
        "Kettle", "Dusty Vane", "No Reverse", "Wren Calder", "Torque", "Blackwater Bea", "Half Tank", "Gus Ember", "Spindle", "Jackdaw",
        "Slow Sunday", "Mara Crow", "Two Doors", "Fenn", "Oil Can Otis", "Bramble", "Redline Ruth", "Hollow", "Ash Pender", "Skid",
    ];

    /// <summary>Avatars are numbered from 0.</summary>
    private const int AvatarCount = 12;

    /// <summary>A generator that gives the same numbers for the same subject, on every machine and in every year.</summary>
    public static Random RandomFor(int subject, int detail = 0) => new(unchecked(subject * 7919 + detail * 104729));

    /// <summary>Different names, as many as asked for; past the end of the list they get numbers.</summary>
    public static string[] Names(Random random, int count)
    {
        string[] order = [.. names];
        random.Shuffle(order);
        return
        [
            .. Enumerable.Range(0, count).Select(i => i < order.Length ? order[i] : $"{order[i % order.Length]} {i / order.Length + 1}")
        ];
    }

    public static int Avatar(Random random) => random.Next(AvatarCount);
}
