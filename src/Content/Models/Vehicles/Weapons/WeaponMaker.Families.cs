/*
 * Models the rifle, shotgun, minigun and rocket launcher families, and the rocket in flight.
 * WeaponMaker.Make passes empty solids to one family method, which fills them and returns the
 * barrels' pivot and the muzzles. The head's origin is the yoke's axle, while the barrels are
 * drawn from their own pivot along +z. Pivot and muzzles are both given in the head's space, so a
 * longer barrel or a moved pivot needs new muzzle numbers as well.
 */
using System.Numerics;

namespace Sorvik.Content;

internal static partial class WeaponMaker
{
    private static (Vector3, IReadOnlyList<Vector3>) Rifle(Solid head, Solid barrels, int grade, Surface accent)
    {
        // The fork must be wider than the body between its arms: a half-width of 0.10 against
        // 0.075 here.
        Yoke(head, 0.10f);
        head.Of(Surface.Gunmetal).Block(new(-0.075f, -0.075f, -0.42f), new(0.075f, 0.075f, 0.26f), 0.014f);
        head.Of(Surface.DarkSteel).Block(new(-0.055f, 0.075f, -0.30f), new(0.055f, 0.11f, 0.16f), 0.010f);
        head.BothSides(_ => head.Of(Surface.Black).Tube([new(0.04f, 0, -0.42f), new(0.06f, 0, -0.56f), new(0.06f, 0.10f, -0.60f)], 0.016f,
            sides: 8, bend: 0.04f));
        Ammunition(head, Surface.Olive);
        // Each axis becomes a barrel and also a muzzle, so the third grade gets two of both.
        Vector3[] axes = grade == 3 ? [new(-0.05f, 0.01f, 0), new(0.05f, 0.01f, 0)] : [new(0, 0.01f, 0)];
        foreach (var axis in axes)
        {
            Barrel(barrels, axis, 0.98f, 0.024f, Surface.Gunmetal);
            // Rings with gaps between them imitate a perforated jacket.
            for (int i = 0; i < (barrels.IsFine ? 6 : 3); i++)
            {
                // From afar, half the rings at twice the step cover nearly the same length: they
                // end at 0.435 instead of 0.52.
                float z = 0.04f + (barrels.IsFine ? 0.085f : 0.17f) * i;
                barrels.Of(Surface.DarkSteel).Rod(axis + new Vector3(0, 0, z), axis + new Vector3(0, 0, z + 0.055f), 0.042f, 0, 12);
            }
            Barrel(barrels, axis + new Vector3(0, 0, 0.94f), 0.16f, 0.042f, accent, 12);
        }
        // The muzzle is just clear of the metal: the pivot at 0.26, plus the accent tube's end at
        // 0.94 + 0.16 = 1.10, plus 0.02, gives 1.38.
        return (new Vector3(0, 0, 0.26f), [.. axes.Select(axis => axis + new Vector3(0, 0, 1.38f))]);
    }

    private static (Vector3, IReadOnlyList<Vector3>) Shotgun(Solid head, Solid barrels, int grade, Surface accent)
    {
        Yoke(head, 0.14f);
        head.Of(Surface.Gunmetal).Block(new(-0.12f, -0.10f, -0.34f), new(0.12f, 0.10f, 0.18f), 0.02f);
        head.Of(Surface.Wood).Block(new(-0.05f, -0.11f, -0.62f), new(0.05f, 0.05f, -0.34f), 0.025f);
        head.Of(Surface.Red).Rod(new(-0.25f, -0.02f, -0.16f), new(-0.25f, -0.02f, 0.10f), 0.11f, 0.015f, 16);
        // This core is 0.02 longer than the red drum at both ends, so it shows as a hub.
        head.Of(Surface.DarkSteel).Rod(new(-0.25f, -0.02f, -0.18f), new(-0.25f, -0.02f, 0.12f), 0.04f, 0, 8);
        Vector3[] mouths = grade == 3
            ? [new(-0.068f, 0.068f, 0), new(0.068f, 0.068f, 0), new(-0.068f, -0.068f, 0), new(0.068f, -0.068f, 0)]
            : [new(-0.07f, 0, 0), new(0.07f, 0, 0)];
        foreach (var mouth in mouths)
        {
            Barrel(barrels, mouth, 0.86f, 0.062f, Surface.Gunmetal, 14);
            Barrel(barrels, mouth + new Vector3(0, 0, 0.80f), 0.12f, 0.072f, accent, 14);
        }
        // A surface stays chosen until the next Of, so both clamps in the loop below are dark
        // steel.
        barrels.Of(Surface.DarkSteel);
        // The clamps must enclose the barrels: four reach 0.068 + 0.062 = 0.13 up and down, two in
        // a row only 0.062.
        float high = grade == 3 ? 0.15f : 0.085f;
        foreach (float z in (ReadOnlySpan<float>)[0.10f, 0.42f]) barrels.Block(new(-0.15f, -high, z), new(0.15f, high, z + 0.05f), 0.012f);
        return (new Vector3(0, 0, 0.18f), [.. mouths.Select(mouth => mouth + new Vector3(0, 0, 1.12f))]);
    }

    private static (Vector3, IReadOnlyList<Vector3>) Minigun(Solid head, Solid barrels, int grade, Surface accent)
    {
        Yoke(head, 0.13f);
        head.Of(Surface.Gunmetal).Rod(new(0, 0, -0.34f), new(0, 0, 0.14f), 0.115f, 0.015f, 18);
        head.Of(Surface.DarkSteel).Rod(new(0, 0, 0.12f), new(0, 0, 0.20f), 0.135f, 0.012f, 18);
        head.Of(Surface.Steel).Rod(new(0, 0.13f, -0.28f), new(0, 0.13f, -0.02f), 0.045f, 0.008f, 12);
        // The drum and the chute that feeds from it.
        head.Of(Surface.Olive).Rod(new(-0.30f, -0.04f, -0.34f), new(-0.30f, -0.04f, -0.02f), 0.15f, 0.016f, 18);
        head.Of(Surface.Brass).Tube([new(-0.30f, 0.10f, -0.14f), new(-0.20f, 0.17f, -0.12f), new(-0.07f, 0.09f, -0.08f)], 0.035f,
            sides: 6, bend: 0.06f);
        int count = grade == 3 ? 8 : 6;
        // Ring and radius go together: eight barrels on the wider ring are about 0.067 apart and
        // 0.048 thick, so they don't touch. Bands and trim take their size from both values.
        float ring = grade == 3 ? 0.088f : 0.066f, radius = grade == 3 ? 0.024f : 0.021f;
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count);
            Barrel(barrels, new Vector3(cos, sin, 0) * ring, 0.92f, radius, Surface.Gunmetal, 8);
            // Every second step adds a thinner barrel inside the ring. With i = 0, 2, 4 and 6 that
            // makes 8 + 4 = 12, twice the six of the lower grades.
            if (grade == 3 && i % 2 == 0)
                Barrel(barrels, new Vector3(cos, sin, 0) * ring * 0.42f, 0.90f, radius * 0.8f, Surface.Gunmetal, 6);
        }
        foreach (float z in (ReadOnlySpan<float>)[0.06f, 0.44f])
            barrels.Of(Surface.DarkSteel).Rod(new(0, 0, z), new(0, 0, z + 0.035f), ring + radius + 0.012f, 0, 16);
        barrels.Of(accent).Rod(new(0, 0, 0.82f), new(0, 0, 0.88f), ring + radius + 0.014f, 0.008f, 16);
        // The whole bundle has one muzzle, on the axis, because the barrels turn and none of them
        // keeps its place. Its z is 0.20 + 0.92 + 0.02.
        return (new Vector3(0, 0, 0.20f), [new Vector3(0, 0, 1.14f)]);
    }

    /// <summary>
    /// There is only one grade, so none is passed. The pivot is zero, which means that the tubes
    /// share the head's space and need no offset.
    /// </summary>
    private static (Vector3, IReadOnlyList<Vector3>) Rockets(Solid head, Solid tubes)
    {
        Yoke(head, 0.27f);
        head.Of(Surface.Olive).Block(new(-0.25f, -0.10f, -0.46f), new(0.25f, 0.30f, 0.44f), 0.02f);
        head.Of(Surface.DarkSteel);
        foreach (float z in (ReadOnlySpan<float>)[-0.48f, 0.40f]) head.Block(new(-0.27f, -0.12f, z), new(0.27f, 0.32f, z + 0.06f), 0.012f);
        head.Of(Surface.Yellow).Block(new(-0.255f, 0.02f, -0.30f), new(0.255f, 0.06f, 0.30f));
        Barrel(head, new Vector3(0.32f, 0.16f, -0.10f), 0.26f, 0.045f, Surface.Black, 12);
        // Ribs and a handle on the lid: the player looks down on it all the time.
        head.Of(Surface.DarkSteel);
        foreach (float z in (ReadOnlySpan<float>)[-0.24f, 0.16f]) head.Block(new(-0.256f, 0.28f, z), new(0.256f, 0.325f, z + 0.05f));
        head.Of(Surface.Yellow).Block(new(-0.13f, 0.30f, -0.10f), new(0.13f, 0.335f, 0.07f), 0.01f);
        var muzzles = new List<Vector3>();
        for (int i = 0; i < 6; i++)
        {
            // Two rows of three. The division i / 3 must stay a whole number, as it picks the row:
            // i = 4 gives column 0 and row 1, so the mouth is at (0, 0.19). The first muzzle,
            // where WeaponTemplates puts the flash, is the lower one at -x.
            var mouth = new Vector3((i % 3 - 1) * 0.155f, 0.01f + i / 3 * 0.18f, 0);
            muzzles.Add(mouth + new Vector3(0, 0, 0.5f));
            // The open rear ends, where the blast goes out.
            head.Of(Surface.Brass).Rod(mouth + new Vector3(0, 0, -0.47f), mouth + new Vector3(0, 0, -0.53f), 0.070f, 0, 10);
            // Each smaller disc ends 0.005 further back than the one round it, so all three stay
            // visible as rings.
            head.Of(Surface.Black).Rod(mouth + new Vector3(0, 0, -0.50f), mouth + new Vector3(0, 0, -0.535f), 0.052f, 0, 10);
            head.Of(Surface.Red).Rod(mouth + new Vector3(0, 0, -0.51f), mouth + new Vector3(0, 0, -0.54f), 0.024f, 0, 6);
            tubes.Of(Surface.Black).Rod(mouth + new Vector3(0, 0, 0.455f), mouth + new Vector3(0, 0, 0.465f), 0.074f, 0, 14);
            tubes.At(mouth + new Vector3(0, 0, 0.45f), _ =>
            {
                // Profile points are radius and z. Body and nose share the point (0.056, 0.07), so
                // they meet without a gap.
                tubes.Of(Surface.Cream).Spin([(0.056f, 0.07f), (0.056f, 0)], 12);
                tubes.Of(Surface.Red).Spin([(0, 0.20f), (0.034f, 0.14f), (0.056f, 0.07f)], 12);
            });
        }
        return (Vector3.Zero, muzzles);
    }

    /// <summary>A rocket in flight; much thicker than its tube, or nobody would see it.</summary>
    public static Solid Rocket(float detail)
    {
        // The nose points along +z, and the body's radius is 0.14 against 0.056 for the rockets
        // seen in the launcher. The fins end at -0.55, a little behind the body.
        var rocket = new Solid { Detail = detail };
        rocket.Of(Surface.Red).Spin([(0, 0.7f), (0.09f, 0.55f), (0.14f, 0.35f)], 10);
        rocket.Of(Surface.Cream).Spin([(0.14f, 0.35f), (0.14f, -0.5f), (0, -0.5f)], 10);
        rocket.Of(Surface.Olive).Block(new(-0.34f, -0.015f, -0.55f), new(0.34f, 0.015f, -0.25f));
        rocket.Block(new(-0.015f, -0.34f, -0.55f), new(0.015f, 0.34f, -0.25f));
        return rocket;
    }
}
