/*
 * Builds one texture out of a layer for each Cover. Plan registers the work; its callback goes
 * through the covers in order, has Draw paint a fresh sheet, and copies the bytes into that
 * cover's slot. Draw chooses the painter: plain materials are functions from a place, 0 to 1 on
 * both axes, to a colour, while houses, shutter, signs and billboards take the whole sheet. The
 * painters share the helpers at the end, which turn distances and noise into soft masks.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Paints the stack of tiling pictures.</summary>
public static partial class WorldCovers
{
    public const string Name = "world/covers";
    private const int Size = 512;

    public static void Plan(AssetPlan plan) => plan.Add(Name, ["Content/Textures", "Content/Shapes/SpaceNoise.cs"], output =>
    {
        // One layer takes 512 * 512 * 4 = 1,048,576 bytes, and a cover starts at its number times
        // that. This needs Paint to be 0, the numbers to have no gaps and COUNT to come last.
        var pixels = new byte[Size * Size * 4 * (int)Cover.COUNT];
        for (var cover = Cover.Paint; cover < Cover.COUNT; cover++)
            Draw(cover).ToBytes().CopyTo(pixels, Size * Size * 4 * (int)cover);
        // The call names only the size of one layer; how many there are shows just in the length
        // of the array.
        output.Texture(Name, Size, Size, PixelFormat.Rgba8, pixels);
    });

    /// <summary>Alpha is 1, except where a window is lit at night.</summary>
    public static Sheet Draw(Cover cover)
    {
        var sheet = new Sheet(Size, Size);
        // A cover without an arm of its own gets the plain, faintly clouded grey at the end and no
        // error, so a new member needs its arm here.
        return cover switch
        {
            Cover.Paint => sheet.Paint((p, _) => Paint(p)),
            Cover.Concrete => sheet.Paint((p, _) => Concrete(p)),
            Cover.Rust => sheet.Paint((p, _) => Rust(p)),
            Cover.Corrugated => sheet.Paint((p, _) => Corrugated(p)),
            Cover.Brick => sheet.Paint((p, _) => Bricks(p)),
            Cover.Planks => sheet.Paint((p, _) => Planks(p)),
            Cover.Rock => sheet.Paint((p, _) => Rock(p)),
            Cover.Bark => sheet.Paint((p, _) => Bark(p)),
            Cover.Leaves => sheet.Paint((p, _) => Leaves(p)),
            Cover.StoneHouse => House(sheet, p => Concrete(p), StoneWindow),
            Cover.BrickHouse => House(sheet, p => Bricks(p), BrickWindow),
            Cover.Office => House(sheet, p => Concrete(p) * 0.96f, OfficeWindow),
            Cover.Shutter => Shutter(sheet),
            Cover.Signs => Signs(sheet),
            Cover.Waymarks => Waymarks(sheet),
            Cover.Posters => Posters(sheet),
            Cover.Tiles => sheet.Paint((p, _) => Tiles(p)),
            Cover.Rubber => sheet.Paint((p, _) =>
                Grey(0.9f + 0.1f * TileNoise.Layers(p, 32, 2, 41) - 0.25f * Near(Fraction(p.Y * 24), 0.5f, 0.12f))),
            Cover.Paving => sheet.Paint((p, _) => Paving(p)),
            _ => sheet.Paint((p, _) => Grey(0.95f + 0.12f * TileNoise.Layers(p, 4, 4, 3))),
        };
    }

    // ---- plain materials ----

    /// <summary>Old paint: faded in clouds, scratched, chipped down to dark primer.</summary>
    private static Vector4 Paint(Vector2 p)
    {
        float cloud = TileNoise.Layers(p, 4, 4, 1), chips = TileNoise.Layers(p, 14, 3, 2);
        // Clouds help chips along: chips of 0.4 with a cloud of 0.2 make 0.45, which Step turns
        // into 0.65, and the paint loses about a third of its brightness.
        float chipped = Step(0.42f, 0.47f, chips + 0.25f * cloud);
        float streak = MathF.Max(0, TileNoise.At(p, 48, 6, 7)) * Step(0.1f, 0.5f, cloud);
        return Grey((0.96f + 0.07f * cloud - 0.1f * streak) * (1 - 0.5f * chipped));
    }

    private static Vector4 Concrete(Vector2 p)
    {
        // The place is nudged by noise before the cell borders are looked up, so cracks wander
        // instead of running straight.
        float cloud = TileNoise.Layers(p, 3, 5, 11),
            crack = TileNoise.Borders(p + new Vector2(TileNoise.At(p, 6, 5), TileNoise.At(p, 6, 6)) * 0.02f, 4, 12);
        float soot = MathF.Max(0, TileNoise.Layers(p, 16, 4, 2, 14)) * 0.2f;
        // The first factor is 1 on a cell border and fades out by 0.014; the second lets cracks
        // show only in some regions.
        float line = (1 - Step(0.002f, 0.014f, crack)) * Step(0.05f, 0.3f, TileNoise.At(p, 3, 13));
        return Grey((0.95f + 0.1f * cloud - soot) * (1 - 0.35f * line)) * new Vector4(1, 0.99f, 0.965f, 1);
    }

    private static Vector4 Rust(Vector2 p)
    {
        // Moved to lie round 0.5, where rust begins: noise of 0 leaves bare metal, and 0.2 is
        // already full rust.
        float noise = 0.5f + 0.5f * TileNoise.Layers(p, 5, 5, 21), fine = TileNoise.Layers(p, 40, 2, 22);
        var rust = new Vector4(0.84f, 0.47f, 0.32f, 1) * (0.95f + 0.2f * fine);
        // Scaling the rust colour scaled its alpha as well, so alpha is put back to 1.
        return Vector4.Lerp(Grey(0.96f + 0.06f * fine), rust, Step(0.5f, 0.6f, noise)) with { W = 1 };
    }

    private static Vector4 Corrugated(Vector2 p)
    {
        // A whole number of waves, 16, lets the left and right edges of the picture meet.
        float wave = MathF.Sin(p.X * MathF.Tau * 16), cloud = TileNoise.Layers(p, 4, 4, 31);
        float rust = Step(0.2f, 0.45f, cloud + 0.25f * TileNoise.Layers(p, 24, 6, 2, 32));
        return Vector4.Lerp(Grey(0.86f + 0.14f * wave + 0.05f * cloud), new Vector4(0.7f, 0.42f, 0.3f, 1) * (0.95f + 0.15f * wave),
            rust * 0.8f) with
        {
            W = 1
        };
    }

    /// <summary>16 courses of 8 stretchers.</summary>
    private static Vector4 Bricks(Vector2 p)
    {
        float row = p.Y * 16;
        int course = (int)row;
        // Odd courses are shifted by half a brick, so across runs up to 8.5 there.
        float across = p.X * 8 + (course & 1) * 0.5f;
        // Joints are equally thick both ways: 0.09 of a 16th and 0.045 of an 8th are both 0.0056
        // of the picture.
        float joint = MathF.Min(Edge(row, 0.09f), Edge(across, 0.045f));
        // Masking with 7 turns brick 8 of a shifted course back into brick 0, so the halves cut by
        // the picture's edge share one tone.
        float tone = SpaceNoise.Value((int)across & 7, course, 3, 51), cloud = TileNoise.Layers(p, 4, 4, 52);
        var brick = new Vector4(1.02f, 0.97f, 0.94f, 1) * (0.82f + 0.2f * tone + 0.08f * cloud + 0.05f * TileNoise.At(p, 90, 53));
        return Vector4.Lerp(Grey(0.72f + 0.06f * cloud), brick, joint) with { W = 1 };
    }

    private static Vector4 Planks(Vector2 p)
    {
        float across = p.Y * 12;
        int plank = (int)across;
        // Every plank slides sideways by its own shift, so that ends and grain do not line up from
        // row to row.
        float tone = SpaceNoise.Value(plank, 1, 0, 61), shift = SpaceNoise.Value(plank, 2, 0, 61);
        float grain = TileNoise.Layers(p with { X = Fraction(p.X + shift) }, 5, 90, 3, 62);
        // Doubling the place gives two butt joints on each row, half a picture apart.
        float end = Edge(Fraction(p.X + shift) * 2, 0.01f);
        return Grey((0.82f + 0.16f * tone + 0.12f * grain) * (0.45f + 0.55f * MathF.Min(Edge(across, 0.07f), end)))
            * new Vector4(1, 0.97f, 0.92f, 1);
    }

    /// <summary>Layers of sediment, broken into blocks here and there.</summary>
    private static Vector4 Rock(Vector2 p)
    {
        float warp = TileNoise.Layers(p, 4, 3, 71) * 0.035f;
        // Wrapped back into 0 to 1 after bending, so the layers still meet at top and bottom.
        var bent = p with { Y = Fraction(p.Y + warp) };
        float strata = TileNoise.Layers(bent, 2, 11, 4, 72), grain = TileNoise.Layers(p, 14, 4, 74);
        float crack = Step(0.004f, 0.03f, TileNoise.Borders(new Vector2(Fraction(p.X + warp * 2), bent.Y), 5, 73));
        float cracked = Step(-0.05f, 0.3f, TileNoise.At(p, 3, 75));
        // The crack mask is 0 on a block's border, hence the 1 - crack; cracked limits the
        // darkening, 30% at most, to some regions.
        return Grey((0.93f + 0.24f * strata + 0.13f * grain) * (1 - 0.3f * (1 - crack) * cracked));
    }

    private static Vector4 Bark(Vector2 p)
    {
        float ridge = TileNoise.Layers(p, 16, 4, 3, 81);
        return Grey(0.8f + 0.35f * ridge + 0.08f * TileNoise.At(p, 40, 82));
    }

    /// <summary>Clumps of leaves, light ones over dark ones.</summary>
    private static Vector4 Leaves(Vector2 p)
    {
        float tone = 0.62f;
        for (int size = 0; size < 3; size++)
        {
            int cells = 10 + 7 * size;
            float leaf = TileNoise.Borders(p, cells, 91 + size);
            // Leaves of 10, 17 and 24 cells start at 0.66, 0.80 and 0.94. The maximum keeps the
            // lightest, so small leaves lie on top, and 0.62 is left in the gaps.
            if (leaf > 0.12f) tone = MathF.Max(tone, 0.66f + 0.14f * size + 0.5f * (leaf - 0.12f));
        }
        return Grey(tone + 0.1f * TileNoise.Layers(p, 5, 2, 95)) * new Vector4(0.97f, 1.02f, 0.9f, 1);
    }

    /// <summary>White tiles of a tunnel, with dirt that ran down.</summary>
    private static Vector4 Tiles(Vector2 p)
    {
        var tile = p * new Vector2(10, 10);
        float joint = MathF.Min(Edge(tile.X, 0.05f), Edge(tile.Y, 0.05f));
        float tone = SpaceNoise.Value((int)tile.X, (int)tile.Y, 5, 101);
        float run = MathF.Max(0, TileNoise.Layers(p, 24, 3, 2, 102)), cloud = TileNoise.Layers(p, 4, 4, 103);
        // Tiles with a tone under 0.02 turn dull. In a joint the colour drops to 62%: a tone of
        // 0.5 gives 0.96 on the tile and 0.6 in the joint.
        float color = (tone < 0.02f ? 0.7f : 0.92f + 0.08f * tone) * (0.62f + 0.38f * joint);
        return Grey(color * (1 - 0.55f * run) + 0.06f * cloud) * new Vector4(1, 1, 0.97f, 1);
    }

    /// <summary>Slabs of a pavement, some cracked, some sunk.</summary>
    private static Vector4 Paving(Vector2 p)
    {
        var slab = p * 5;
        float joint = MathF.Min(Edge(slab.X, 0.025f), Edge(slab.Y, 0.025f));
        float tone = SpaceNoise.Value((int)slab.X, (int)slab.Y, 6, 111);
        // 1 means no crack. The crack pattern spans the picture but is used only on slabs with a
        // tone above 0.65, so cracks end at the joints.
        float crack = tone > 0.65f ? Step(0.004f, 0.02f, TileNoise.Borders(p, 9, 112)) : 1;
        return Grey((0.88f + 0.1f * tone + 0.08f * TileNoise.Layers(p, 6, 4, 113)) * (0.55f + 0.45f * joint) * (0.6f + 0.4f * crack))
            * new Vector4(1, 0.99f, 0.96f, 1);
    }

    // ---- small helpers ----

    private static Vector4 Grey(float value) => new(value, value, value, 1);
    /// <summary>
    /// Floor, unlike a cast, also wraps negative numbers upwards: -0.25 gives 0.75.
    /// </summary>
    private static float Fraction(float x) => x - MathF.Floor(x);

    /// <summary>0 on the border between two cells, 1 further inside than <paramref name="width"/>.</summary>
    private static float Edge(float x, float width) => Step(0, width, MathF.Min(Fraction(x), 1 - Fraction(x)));

    /// <summary>
    /// A soft line: 1 at the middle, 0 from width away on either side.
    /// </summary>
    private static float Near(float x, float middle, float width) => 1 - Step(0, width, MathF.Abs(x - middle));

    /// <summary>
    /// Eases from 0 to 1 between two bounds, flat at both ends. The bounds may be given in falling
    /// order, which turns the ramp round: from 0.63 to 0.61, an x of 0.64 gives 0 and 0.60 gives 1.
    /// They must differ, since their distance divides.
    /// </summary>
    private static float Step(float from, float to, float x)
    {
        x = Math.Clamp((x - from) / (to - from), 0, 1);
        return x * x * (3 - 2 * x);
    }
}
