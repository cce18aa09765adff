/*
 * Builds the league and rank badges as stacks of shapes around a middle near 32, 32. League and
 * Rank choose materials by step, then add parts from back to front, partly through the Add
 * helpers, which change the icon they are given. IconList hands out the results by picture id.
 * Paint goes the other way: it asks IconList for a plate's icon and draws it.
 */
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Content.Materials;
using static Sorvik.Engine.Outline;

namespace Sorvik.Content;

/// <summary>
/// The badges of the leagues, which are medals, and of the arena's ranks, which are shields. Each step adds to the outline of the one
/// before, so that they can be told apart without their colors.
/// </summary>
internal static class Honors
{
    /// <summary>
    /// These start from the common paint and raise its shine from 0.32 to 0.65 and 0.7. The class
    /// name is needed because the Paint method below hides the imported one.
    /// </summary>
    private static readonly ReliefPaint ruby = Materials.Paint(0xE0204A) with { Shine = 0.65f },
        ice = Materials.Paint(0x58C8F0) with { Shine = 0.7f };

    /// <summary>A large badge. It is a little smaller than its box, as in an atlas, to leave room for its outline.</summary>
    public static void Paint(IconPlate plate, SKCanvas canvas)
    {
        // IconList has no entry for none and would throw.
        if (plate.Icon == VQSpriteData.eVQSprite.none) return;
        // The offset comes before the scale, so it is measured in the plate's own units. On a
        // plate of 100 by 100 the drawing starts at 3.5, 2.5 and is 93 across.
        canvas.Translate(plate.Width * 0.035f, plate.Height * 0.025f);
        canvas.Scale(plate.Height * 0.93f / ReliefIcon.Box);
        IconList.Get(plate.Icon).Draw(canvas, outline: 1.3f);
    }

    /// <param name="league">1 to 5.</param>
    public static ReliefIcon League(int league)
    {
        var (metal, cloth) =
            league switch { 1 => (Bronze, Olive), 2 => (Silver, Blue), 3 => (Gold, Red), 4 => (Gold, ruby), _ => (Silver, ice) };
        var icon = new ReliefIcon();
        if (league == 5) icon.Add(Star(32, 30, 31, 19, 12, 15), ice with { Bevel = 3, Roundness = 0, Face = 0.7f });
        icon.Add(Polygon(22, 38, 33, 42, 27, 63, 23, 56.5f, 15, 58).Mirrored(), cloth with { Bevel = 1.8f, Gradient = 0.4f });
        // Wings or leaves go in before the disc, which then covers their inner ends.
        if (league >= 4) AddWings(icon, metal, 30);
        else if (league >= 2) AddLaurel(icon, metal, leaves: league == 2 ? 4 : 6);
        // The disc shrinks as more is put around it. The field's radius is 5.5 less: 19.5 in
        // league 1, 13.5 in leagues 4 and 5.
        float radius = league == 1 ? 25 : league <= 3 ? 21 : 19;
        icon.Add(Star(32, 30, radius, radius - 2.6f, 16), metal with { Bevel = 2.6f, Roundness = 0 });
        icon.Add(Oval(32, 30, radius - 5.5f), (league >= 4 ? DarkSteel : metal.Sunk) with { Bevel = 1.6f });
        // The gem reaches 12 to each side, inside the field's 13.5.
        if (league >= 4) AddGem(icon, cloth, 31, 12);
        else icon.Add(Glyphs.Cup.Scale(radius / 52).Move(0, -2), metal.Raised with { Bevel = 1.6f, Face = 0.82f });
        if (league is 3 or 4) icon.Add(Star(32, 8.5f, 8.5f, 3.8f, 5), Gold with { Bevel = 1.8f, Roundness = 0, Face = 0.75f });
        if (league == 5) AddCrown(icon);
        return icon;
    }

    /// <summary>The screens write the sub-rank on the dark plate at its foot.</summary>
    /// <param name="rank">1 to 5.</param>
    public static ReliefIcon Rank(int rank)
    {
        var (metal, field) =
            rank switch { 1 => (Wood, Wood.Sunk), 2 => (Bronze, Olive), 3 => (Silver, Blue), 4 => (Gold, Red), _ => (ice, Violet) };
        var icon = new ReliefIcon();
        float size = rank == 1 ? 0.92f : rank == 2 ? 0.84f : 0.76f;
        if (rank >= 4) AddWings(icon, rank == 4 ? Gold : Silver, 31);
        if (rank == 2) icon.Add(Glyphs.Wrench.Scale(1.08f).Mirrored(), Steel with { Bevel = 2, Face = 0.65f });
        if (rank == 3) icon.Add(Star(32, 31, 31, 24.5f, 18), Steel with { Bevel = 2.5f, Roundness = 0, Face = 0.62f });
        var shield = Glyphs.Shield.Scale(size, 32, 32);
        icon.Add(shield, metal with { Bevel = 3.4f, Roundness = 0 });
        // The planks are cut from the shield's own outline. They span 8.4 to 19.6, 20.4 to 31.6
        // and so on, and the shield behind shows in the gaps of 0.8.
        if (rank == 1)
            foreach (float x in (ReadOnlySpan<float>)[8, 20, 32, 44])
                icon.Add(shield & Box(x + 0.4f, 0, 11.2f, 64), Wood with { Bevel = 1.4f });
        else icon.Add(shield.Scale(0.8f, 32, 31), field with { Bevel = 1.8f, Gradient = 0.4f, Face = 0.42f });
        var skull = rank >= 3 ? Glyphs.HornedSkull.Scale(0.5f) : Glyphs.Skull.Scale(0.5f * size);
        icon.Add(skull.Move(0, -4), (rank <= 2 ? Bone : rank == 4 ? Gold : Silver) with { Bevel = 1.8f, Face = 0.78f });
        if (rank == 5) AddCrown(icon);
        icon.Add(Polygon(17, 45, 47, 45, 50, 53, 47, 61, 17, 61, 14, 53), (rank == 1 ? Steel : metal) with { Bevel = 1.8f, Roundness = 0 });
        return icon.Add(Polygon(19, 47.3f, 45, 47.3f, 47, 53, 45, 58.7f, 19, 58.7f, 17, 53), Ink with { Bevel = 1 });
    }

    private static void AddWings(ReliefIcon icon, ReliefPaint metal, float y)
    {
        // The loop runs backwards so that feather 0, the largest and brightest, lies on top.
        for (int i = 3; i >= 0; i--)
        {
            var feather = Svg("M32 28 C24 26 12 26 1 27 C5 33 18 36 32 36 Z").Scale(1.08f - 0.09f * i).Turn(30 - 19 * i).Move(0, y - 30);
            icon.Add(feather.Mirrored(), metal with { Bevel = 2, Roundness = 0, Face = 0.68f - 0.05f * i });
        }
    }

    private static void AddLaurel(ReliefIcon icon, ReliefPaint metal, int leaves)
    {
        // A leaf is tilted about its own middle, then swung around 32, 30. Four leaves stand at
        // -52, -33, -14 and 5 degrees.
        for (int i = leaves - 1; i >= 0; i--)
            icon.Add(Oval(7, 30, 3.6f, 7.5f).Turn(-24, 7, 30).Turn(-52 + 19 * i, 32, 30).Mirrored(),
                metal with { Bevel = 2.2f, Face = 0.62f });
    }

    private static void AddCrown(ReliefIcon icon) =>
        icon.Add(Glyphs.Crown.Scale(0.36f).Move(0, -23), Gold with { Bevel = 1.6f, Face = 0.74f });

    /// <summary>A cut stone: each facet is a shape of its own, with its own brightness.</summary>
    private static void AddGem(ReliefIcon icon, ReliefPaint stone, float y, float half)
    {
        (float Face, float[] Corners)[] facets =
        [
            (0.72f, [-1, -0.25f, -0.55f, -0.8f, -0.35f, -0.25f]), (0.9f, [-0.55f, -0.8f, 0.55f, -0.8f, 0.35f, -0.25f, -0.35f, -0.25f]),
            (0.55f, [1, -0.25f, 0.55f, -0.8f, 0.35f, -0.25f]), (0.52f, [-1, -0.25f, -0.35f, -0.25f, 0, 0.95f]),
            (0.68f, [-0.35f, -0.25f, 0.35f, -0.25f, 0, 0.95f]), (0.36f, [1, -0.25f, 0.35f, -0.25f, 0, 0.95f]),
        ];
        // Corners are x and y in turn, from -1 to 1. With half 12 and y 31, the pair -0.55, -0.8
        // becomes 25.4, 21.4.
        foreach (var (face, corners) in facets)
            icon.Add(Polygon([.. corners.Select((value, i) => value * half + (i % 2 == 0 ? 32 : y))]),
                stone with { Bevel = 0.6f, Roundness = 0, Face = face });
    }
}
