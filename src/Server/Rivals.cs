namespace Sorvik.Server;

/// <summary>The made-up players. Their names and results are seeded by the competition, so every request gets the same ones.</summary>
internal static class Rivals
{
    private static readonly string[] names =
    [
        "Rook", "Mercy Dunn", "Diesel Ann", "Old Pike", "Nine Lives", "Harrow", "Sister Salt", "Bolt", "Gravel Joe", "Tess Marrow",
        "Cinder", "Last Mile", "Mudlark", "Hank the Crank", "Ivy Flint", "Rustbucket", "Quill", "Doc Brake", "Sparrow", "Low Beam",
        "Kettle", "Dusty Vane", "No Reverse", "Wren Calder", "Torque", "Blackwater Bea", "Half Tank", "Gus Ember", "Spindle", "Jackdaw",
        "Slow Sunday", "Mara Crow", "Two Doors", "Fenn", "Oil Can Otis", "Bramble", "Redline Ruth", "Hollow", "Ash Pender", "Skid",
    ];

    private static readonly string[] nicknames =
    [
        "Axle", "Blind", "Chrome", "Clutch", "Crazy", "Dry", "Gasket", "Grim", "Hubcap", "Iron", "Lucky", "Nitro", "One-Eye", "Piston",
        "Quiet", "Ragged", "Salty", "Scrap", "Smoky", "Sparks", "Tin", "Turbo", "Whistling", "Wild",
    ];

    private static readonly string[] givenNames =
    [
        "Abe", "Bess", "Cal", "Dot", "Eli", "Faye", "Gil", "Hattie", "Ike", "June", "Kit", "Lou", "Mags", "Ned", "Opal", "Pete", "Rosa",
        "Sal", "Tom", "Una", "Vic", "Willa", "Yara", "Zeke",
    ];

    /// <summary>Avatars are numbered from 0.</summary>
    private const int AvatarCount = 12;

    /// <summary>A generator that yields the same numbers for the same subject on every machine and at any time.</summary>
    public static Random RandomFor(int subject, int detail = 0) => new(unchecked(subject * 7919 + detail * 104729));

    /// <summary>The requested number of distinct names, up to several hundred.</summary>
    public static string[] Names(Random random, int count)
    {
        var drawn = new List<string>();
        while (drawn.Count < count)
        {
            string name = random.Next(3) == 0
                ? names[random.Next(names.Length)]
                : $"{nicknames[random.Next(nicknames.Length)]} {givenNames[random.Next(givenNames.Length)]}";
            if (!drawn.Contains(name)) drawn.Add(name);
        }
        return [.. drawn];
    }

    public static int Avatar(Random random) => random.Next(AvatarCount);
}
