/*
 * Builds a duelling arena of stands, tyre walls, floodlights, gates, banners and braziers into a
 * Stretch, and adds worn tracks to its marks. Build runs the private builders one after another,
 * and each sets Roadside.Clad before it adds shapes, so a colour stays in force until the next one
 * is set, even across calls. Pieces that stand on both sides are written once with positive x, and
 * OnSide puts them on side -1 or 1. Heights count from 0 and the code here never asks for the
 * ground's height, so it needs level ground at 0. Random choices come from the stretch's own Rng,
 * so the order of calls shapes the result.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>
/// The place where duels begin: a pit of sand between full stands, floodlights, banners and a gate. It lies behind the start of the road.
/// </summary>
internal static class Arena
{
    /// <summary>
    /// The gates stand at 126 and 92. Banners and braziers are placed relative to these two values
    /// and move with them, while stands, tyres and floodlights have fixed places of their own.
    /// </summary>
    public const float GateZ = 126;
    private const float BackZ = 92;

    /// <summary>Wood, bronze, silver, gold, diamond.</summary>
    private static readonly uint[] bannerColors = [0x8a5a2c, 0xd0682c, 0xc4ccd8, 0xf4b818, 0x38b8e8];


    private static readonly Clad steel = Clad.Of(0x6a6e70, Cover.Rust), bench = Clad.Of(0x9a7a50, Cover.Planks);

    public static void Build(Stretch stretch)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        // Ten circles per side, at z 60 to 141, have a radius equal to their spacing of 9. They
        // overlap into one strip, which even at its narrowest reaches from about x 9.2 to 24.8.
        // This only holds off what asks IsFree later, so it has to come before the scattering.
        for (int i = 0; i < 10; i++)
            foreach (float x in (ReadOnlySpan<float>)[-17, 17]) stretch.Reserve(x, 60 + i * 9, 9);
        for (int side = -1; side <= 1; side += 2)
        {
            // Seven stands, from z 70 to 139. Each is 11 long, so a step of 11.5 leaves a gap of
            // 0.5 between neighbours.
            for (float z = 70; z < 140; z += 11.5f) Stand(stretch, side, z);
            // The step of 1.3 is half of the 2.6 that the colour is counted in, so stacks change
            // colour in pairs: 63.3 and 64.6 both give 24, 65.9 and 67.2 both give 25. The lambda
            // reads the loop's own z, so OnSide must run it before the loop moves on.
            for (float z = 62; z < 148; z += 1.3f)
                s.OnSide(side, () =>
                {
                    // A wall of tyres, in two colours.
                    s.Clad = (int)(z / 2.6f) % 2 == 0 ? Clad.Of(0xb83a28, Cover.Rubber) : Clad.Of(0xd8d2c4, Cover.Rubber);
                    s.Rod(new Vector3(11, 0, z), new Vector3(11, 1.1f, z), 0.62f, -1, 8, hasEnd: true);
                });
            foreach (float z in (ReadOnlySpan<float>)[66, 105, 144]) Floodlight(stretch, side, z);
        }
        Gate(stretch, GateZ);
        Mouth(s);
        // The far end is closed by a wall of banners, which the camera of the intro looks at.
        Gate(stretch, BackZ);
        // The index is both the rank and the place: i - 2 runs from -2 to 2, which centres the
        // five banners on the road. The gate's banners are shorter, 3.2 instead of 4.6, and end at
        // height 5.3, while the rear ones hang down to 1.8.
        for (int i = 0; i < bannerColors.Length; i++)
        {
            Banner(s, new Vector3((i - 2) * 3.9f, 6.4f, BackZ + 1), i);
            Banner(s, new Vector3((i - 2) * 3.2f, 8.5f, GateZ - 1), i, length: 3.2f);
        }
        foreach (float x in (ReadOnlySpan<float>)[-9, 9])
            foreach (float z in (ReadOnlySpan<float>)[BackZ + 3, 108, GateZ - 3]) Brazier(stretch, x, z);
    }

    /// <summary>Wheel tracks of earlier duels.</summary>
    public static void Ruts(Stretch stretch)
    {
        var rng = stretch.Rng;
        // The marks go to the stretch's Marks, not to its Scenery. The arguments draw from the Rng
        // from left to right, so swapping or adding one changes the tracks that follow.
        for (int i = 0; i < 40; i++)
            stretch.Mark(rng.Chance(0.5f) ? Mark.Skid1 : Mark.Skid2, rng.Range(-6f, 6f), rng.Range(80f, 142f), 2.4f, rng.Range(8f, 13f),
                rng.Range(-25f, 25f), 0.45f);
    }

    /// <summary>The road begins with a tunnel, which has no front of its own.</summary>
    private static void Mouth(Roadside s)
    {
        // The opening is 9.6 wide on each side of the middle and 6.4 high. Half and Height must
        // match the tunnel behind, or the wall would cover its mouth or leave a gap.
        const float Z = Ground.Length - 1.5f, Half = 9.6f, Height = 6.4f;
        s.Clad = Clad.Of(0xa89880, Cover.Concrete);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            s.OnSide(side, () =>
            {
                // Five blocks per side, starting at x 9.6, 14.6 and so on to 29.6, close the view
                // out to x 34.6.
                for (float x = Half; x < 30; x += 5) s.Box(new Vector3(x, 0, Z), new Vector3(x + 5, 11, Ground.Length), 0.1f);
                s.Box(new Vector3(0, Height, Z), new Vector3(Half, 11, Ground.Length), 0.1f, hasBottom: true);
            });
        // The picture starts half its width left of the middle and hangs from 10.4 to 6.8, within
        // the lintel's 6.4 to 11. It lies 0.05 in front of the wall, so that the two surfaces
        // don't coincide.
        Props.Picture(s, Sign.Biohazard, new Vector3(-1.8f, 10.4f, Z - 0.05f), new Vector3(3.6f, 0, 0), new Vector3(0, -3.6f, 0));
    }

    /// <summary>Cloth in the color of a rank, with a swallow's tail and a stripe for each rank below it.</summary>
    private static void Banner(Roadside s, Vector3 top, int rank, float length = 4.6f)
    {
        // The rank indexes bannerColors, so it must lie between 0 and 4. The width follows the
        // length: 4.6 gives a half width of about 1.2.
        float half = length * 0.26f;
        foreach (int face in (ReadOnlySpan<int>)[-1, 1])
        {
            // Turns cloth coordinates into a point: x in half widths, down as a share of the
            // length, and lift as the distance from the cloth's plane towards the viewed face.
            Vector3 At(float x, float down, float lift = 0.02f) => top + new Vector3(x * half, -down * length, face * lift);
            s.Clad = Clad.Of(bannerColors[rank], glow: 0.25f);
            // Each half is one sheet whose outer edge reaches the full length while the middle
            // stops at 0.8, which cuts the notch of the tail.
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                s.Sheet(At(0, 0), At(side, 0), At(side, 1), At(0, 0.8f), face * Vector3.UnitZ);
            s.Clad = Clad.Of(0x1c1410);
            // The count includes the rank itself, so rank 0 has one stripe and rank 4 has five.
            for (int stripe = 0; stripe <= rank; stripe++)
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    // Stripes stack upwards from 0.58 in steps of 0.11, so the fifth starts at
                    // 0.14. Each is 0.06 thick, which leaves 0.05 of cloth between them, and the
                    // lift of 0.05 keeps them clear of the cloth at 0.02.
                    float down = 0.58f - 0.11f * stripe;
                    s.Sheet(At(0, down, 0.05f), At(side * 0.75f, down + 0.12f, 0.05f), At(side * 0.75f, down + 0.18f, 0.05f),
                        At(0, down + 0.06f, 0.05f), face * Vector3.UnitZ);
                }
        }
    }

    private static void Brazier(Stretch stretch, float x, float z)
    {
        var s = stretch.Scenery;
        s.Clad = steel * 0.6f;
        s.Rod(new Vector3(x, 0, z), new Vector3(x, 1.8f, z), 0.14f, -1, 6);
        s.Rod(new Vector3(x, 1.8f, z), new Vector3(x, 2.4f, z), 0.25f, 0.7f, 8, hasEnd: true);
        // The fire starts at 2.3, just under the bowl's rim at 2.4, so that it seems to rise from
        // inside.
        Mishaps.Fire(stretch, new Vector3(x, 2.3f, z), 2.2f, smoke: 0);
    }

    /// <summary>A simple figure for viewing from afar: a body, a head, and sometimes a raised arm.</summary>
    private static void Spectator(Roadside s, Rng rng, Vector3 foot)
    {
        s.Clad = Clad.Of(rng.Pick([0xa83828u, 0x38587cu, 0xc8a040u, 0x4c6034u, 0xc8c0b0u, 0x302c2cu]));
        var neck = foot + new Vector3(0, rng.Range(0.9f, 1.4f), 0);
        s.Rod(foot, neck, 0.22f, 0.28f, 4, hasEnd: true);
        s.Clad = Clad.Of(rng.Pick([0xe0b088u, 0xa87850u, 0x6c4830u]));
        s.Rod(neck, neck + new Vector3(0, 0.34f, 0), 0.15f, -1, 4, hasEnd: true);
        // The arm leans towards negative x, which is the road for a figure built inside OnSide.
        if (rng.Chance(0.4f)) s.Rod(neck + new Vector3(0, -0.1f, 0.25f), neck + new Vector3(-0.2f, 0.65f, 0.4f), 0.07f, -1, 3);
    }

    /// <summary>
    /// Each row lies 1.3 farther out and 0.75 higher than the one before, so the fifth bench starts
    /// at x 20.2 with its top at 4.05. Benches, figures and supports repeat the same two steps and
    /// must change together.
    /// </summary>
    private static void Stand(Stretch stretch, int side, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        s.OnSide(side, () =>
        {
            for (int row = 0; row < 5; row++)
            {
                s.Clad = bench * rng.Range(0.85f, 1.1f);
                s.Box(new Vector3(15 + row * 1.3f, 0.9f + row * 0.75f, z), new Vector3(15.7f + row * 1.3f, 1.05f + row * 0.75f, z + 11),
                    hasBottom: true);
                // The random gaps of 0.8 to 2.4 put roughly 5 to 14 figures on a bench. They stand
                // at x 15.35, the middle of the bench, at the height of its top.
                for (float seat = 0.5f; seat < 11; seat += rng.Range(0.8f, 2.4f))
                    Spectator(s, rng, new Vector3(15.35f + row * 1.3f, 1.05f + row * 0.75f, z + seat));
                // Spectator leaves its own colour in s.Clad, so steel has to be set again for the
                // support.
                s.Clad = steel;
                s.Beam(new Vector3(15.4f + row * 1.3f, 0, z + 0.4f), new Vector3(15.4f + row * 1.3f, 0.9f + row * 0.75f, z + 0.4f), 0.12f);
            }
            s.Clad = Clad.Of(rng.Pick([0xb84030u, 0x2f6a70u, 0xd0a038u]), Cover.Corrugated);
            // The roof rises by 1.2 over a depth of 8.1, which is where the normal's -0.15 comes
            // from.
            s.Sheet(new(14.4f, 7.4f, z), new(14.4f, 7.4f, z + 11), new(22.5f, 8.6f, z + 11), new(22.5f, 8.6f, z),
                Vector3.Normalize(new Vector3(-0.15f, 1, 0)));
            // A sheet has one normal, so the underside is a second sheet, 0.05 lower and facing
            // down.
            s.Sheet(new(14.4f, 7.35f, z), new(14.4f, 7.35f, z + 11), new(22.5f, 8.55f, z + 11), new(22.5f, 8.55f, z), -Vector3.UnitY);
            s.Clad = steel;
            s.Rod(new Vector3(22, 0, z + 0.3f), new Vector3(22, 8.5f, z + 0.3f), 0.14f, -1, 6);
            s.Rod(new Vector3(14.6f, 0, z + 0.3f), new Vector3(14.6f, 7.4f, z + 0.3f), 0.09f, -1, 6);
        });
    }

    private static void Floodlight(Stretch stretch, int side, float z)
    {
        var s = stretch.Scenery;
        s.OnSide(side, () =>
        {
            s.Clad = steel;
            s.Rod(new Vector3(12, 0, z), new Vector3(12, 13, z), 0.2f, 0.14f, 7);
            s.Box(new Vector3(11.2f, 12.4f, z - 1.6f), new Vector3(11.6f, 14.6f, z + 1.6f), 0.08f, hasBottom: true);
            s.Clad = Clad.Of(0xfff0c8, glow: 0.7f, lamp: 1);
            // Integer division and remainder lay four lamps out in two rows of two: i = 3 gives
            // the upper row and the far column, from z + 0.1 to z + 1.3.
            for (int i = 0; i < 4; i++)
                s.Box(new Vector3(11.05f, 12.65f + i / 2 * 1, z - 1.3f + i % 2 * 1.4f),
                    new Vector3(11.2f, 13.4f + i / 2 * 1, z - 0.1f + i % 2 * 1.4f), hasBottom: true);
        });
        // The light is added outside OnSide, so its x needs the side as a factor. It sits at 9.5,
        // nearer the road than the lamp faces at 11.05, so that it is clear of the panel.
        stretch.Lamps.Add(new Lamp(new Vector3(side * 9.5f, 11, z), Clad.Hex(0xffe0a8), 24));
    }

    private static void Gate(Stretch stretch, float z)
    {
        var s = stretch.Scenery;
        s.Clad = Clad.Of(0x9c3a2a, Cover.Rust);
        foreach (float x in (ReadOnlySpan<float>)[-10.6f, 10.6f])
        {
            s.Beam(new Vector3(x, 0, z - 0.8f), new Vector3(x, 8.4f, z - 0.8f), 0.3f);
            s.Beam(new Vector3(x, 0, z + 0.8f), new Vector3(x, 8.4f, z + 0.8f), 0.3f);
        }
        s.Box(new Vector3(-11, 6.4f, z - 0.9f), new Vector3(0, 8.6f, z + 0.9f), 0.1f, hasBottom: true);
        s.Box(new Vector3(0, 6.4f, z - 0.9f), new Vector3(11, 8.6f, z + 0.9f), 0.1f, hasBottom: true);
        Props.Picture(s, Sign.Biohazard, new Vector3(-8.6f, 8.4f, z - 0.95f), new Vector3(1.8f, 0, 0), new Vector3(0, -1.8f, 0));
        Props.Picture(s, Sign.DeadEnd, new Vector3(6.8f, 8.4f, z - 0.95f), new Vector3(1.8f, 0, 0), new Vector3(0, -1.8f, 0));
        // Horns made of scrap metal.
        s.Clad = Clad.Of(0xb8b2a4, Cover.Rust);
        // Tips are spread wider than feet, 2.7 against 2.3 per step, so the horns fan out from the
        // middle: the outermost go from x 9.2 to 10.8.
        for (int i = -4; i <= 4; i++) s.Rod(new Vector3(i * 2.3f, 8.5f, z), new Vector3(i * 2.7f, 10.4f, z - 0.6f), 0.24f, 0, 5);
    }
}
