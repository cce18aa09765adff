using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// What the bounty hunter trades beside crates, as single pieces for a pile, and the shelf that it lies on. Seen from -z, in the light of
/// the crates.
/// </summary>
internal static class Loot
{
    /// <summary>One piece, standing on the origin.</summary>
    /// <param name="Next">From one piece to the one beside it.</param>
    /// <param name="Above">From one row to the next, which has a piece less.</param>
    /// <param name="Build">Null for a model that stands elsewhere.</param>
    public sealed record Piece(float Next, Vector3 Above, Action<Solid>? Build = null);

    public const string Shelf = "loot/shelf";

    private static readonly Surface gold = Surface.Of(0xf4b62a, 0.25f, 1), brass = Surface.Of(0xd8983a, 0.3f, 1),
        note = Surface.Of(0x6fa552, 0.9f), band = Surface.Of(0xe8dcc0, 0.9f), plank = Surface.Of(0x6a4426, 0.9f);

    public static readonly Dictionary<eItemID, Piece> Pieces = new()
    {
        [eItemID.gold] = new(0.62f, new(0, 0.25f, 0.03f), Bar),
        [eItemID.coin] = new(0.66f, new(0, 0.24f, 0.03f), Bundle),
        [eItemID.ammo_shotgun] = new(0.36f, new(0, 0, 0.34f), static s => Cartridge(s, 0.15f, 0.62f, Surface.Red)),
        [eItemID.ammo_rifle] = new(0.3f, new(0, 0, 0.28f), static s => Cartridge(s, 0.1f, 0.7f, null)),
        [eItemID.ammo_minigun] = new(0.34f, new(0, 0, 0.32f), static s => Cartridge(s, 0.13f, 0.8f, null)),
    };

    public static readonly Piece Crate = new(1.42f, new(0, 0.9f, 0.02f));

    public static string MeshOf(eItemID item) => $"loot/{item}";

    public static void Make(AssetOutput output)
    {
        foreach (var (item, piece) in Pieces)
        {
            var solid = new Solid();
            piece.Build!(solid);
            LootCrates.Write(output, MeshOf(item), solid);
        }
        LootCrates.Write(output, Shelf, Boards());
    }

    private static void Bar(Solid s)
    {
        const float Length = 0.29f, Depth = 0.15f, Height = 0.23f, Slope = 0.055f;
        s.Of(gold).Loft([Ring(0, 0), Ring(0.02f, -0.012f), Ring(Height - 0.02f, Slope - 0.012f), Ring(Height, Slope + 0.012f)]);

        static Vector3[] Ring(float y, float by) =>
        [
            new(-Length + by, y, -Depth + by), new(-Length + by, y, Depth - by),
            new(Length - by, y, Depth - by), new(Length - by, y, -Depth + by),
        ];
    }

    private static void Bundle(Solid s)
    {
        const int Notes = 5;
        const float Thickness = 0.044f;
        for (int i = 0; i < Notes; i++)
            s.Of(note with { Color = note.Color * (0.85f + 0.1f * (i * 2 % 3)) })
                .Box(new(0.012f * (i % 2), (i + 0.5f) * Thickness, 0), new(0.6f, Thickness - 0.006f, 0.32f), 0.004f);
        s.Of(band).Box(new(0, Notes * Thickness / 2, 0), new(0.15f, Notes * Thickness + 0.012f, 0.34f), 0.004f);
    }

    /// <param name="hull">The colour of a shell's hull; a cartridge without one ends in a bullet.</param>
    private static void Cartridge(Solid s, float radius, float height, Surface? hull)
    {
        float head = height * (hull == null ? 0.62f : 0.3f);
        s.Of(brass).Lathe([new(radius * 1.1f, 0), new(radius * 1.1f, 0.04f), new(radius, 0.05f), new(radius, head)], 20);
        if (hull is { } red)
            s.Of(red).Lathe([new(radius * 0.96f, head), new(radius * 0.96f, height - 0.03f), new(radius * 0.8f, height)], 20);
        else
            s.Of(Surface.Of(0xb86a3c, 0.3f, 1)).Lathe([new(radius * 0.8f, head), new(radius * 0.75f, head + 0.1f),
                new(radius * 0.4f, height - 0.05f), new(radius * 0.08f, height)], 20);
    }

    private static Solid Boards()
    {
        const float Wall = 0.75f;
        var (s, random) = (new Solid(), new Rng(12));
        for (float x = -2.4f; x < 2.4f; x += 0.3f)
            s.Of(plank with { Color = plank.Color * random.Range(0.6f, 0.85f) })
                .Block(new(x, -0.2f, Wall), new(x + 0.285f, 3, Wall + 0.1f), 0.01f);
        for (float z = -1.2f; z < Wall; z += 0.39f)
            s.Of(plank with { Color = plank.Color * random.Range(0.9f, 1.15f) })
                .Block(new(-2.4f, -0.12f, z), new(2.4f, 0, z + 0.375f), 0.012f);
        return s;
    }
}
