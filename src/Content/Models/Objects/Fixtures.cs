using System.Numerics;
using static Sorvik.Content.Skins;

namespace Sorvik.Content;

/// <summary>
/// Scenery that moves, appears or disappears, and so can't be baked with its stretch. Objects that topple have their origin at the foot.
/// </summary>
internal static class Fixtures
{
    public const float MastHeight = 14, ScaffoldHeight = 11, TreeHeight = 12;

    /// <summary>The left door of the city's gate, open: hinged at its origin, it lies along the road.</summary>
    public static void Door(Solid solid)
    {
        // Plate, stripes and beams end inside the outer posts: with a common edge they would flicker there.
        const float Width = 9.6f, Height = 6.4f, Inset = 0.1f, Inner = Width - 2 * Inset, Stripe = Inner / 12;
        solid.Material = DoorPlate;
        solid.Box(new Vector3(0, 0.2f + Height / 2, Width / 2), new Vector3(0.2f, Height - 0.1f, Inner), 0.02f);
        for (int i = 0; i < 12; i++)
        {
            solid.Material = i % 2 == 0 ? Yellow : Black;
            solid.Box(new Vector3(0, 2, Inset + (i + 0.5f) * Stripe), new Vector3(0.26f, 1.3f, Stripe), 0);
        }
        solid.Material = Iron;
        foreach (float z in (ReadOnlySpan<float>)[0.15f, Width / 2, Width - 0.15f])
            solid.Box(new Vector3(0, 0.2f + Height / 2, z), new Vector3(0.4f, Height, 0.3f), 0);
        foreach (float y in (ReadOnlySpan<float>)[0.35f, Height])
            solid.Box(new Vector3(0, y, Width / 2), new Vector3(0.36f, 0.3f, Inner), 0);
        for (float z = 0.5f; z < Width; z += 0.95f) solid.Spike(new Vector3(0, Height, z), new Vector3(0, Height + 0.9f, z), 0.1f, 4);
    }

    public static void Mast(Solid solid)
    {
        Lattice(solid, MastHeight, 1.1f, 0.25f, static storey => storey % 2 == 0 ? Red : White);
        solid.Material = BusWhite;
        solid.Ball(new Vector3(0.7f, MastHeight - 3, 0), new Vector3(0.35f, 0.9f, 0.9f), 9);
        solid.Material = RedLight;
        solid.Ball(new Vector3(0, MastHeight, 0), new Vector3(0.3f), 7);
    }

    public static void Scaffold(Solid solid)
    {
        Lattice(solid, ScaffoldHeight, 1, 1, static _ => Steel);
        for (int storey = 1; storey <= 5; storey++)
        {
            float y = storey * ScaffoldHeight / 5;
            solid.Material = Wood;
            solid.Box(new Vector3(0, y, 0), new Vector3(2.2f, 0.1f, 2.4f), 0);
            solid.Material = storey % 2 == 0 ? BusBlue : Dumpster;
            solid.Box(new Vector3(0, y - 0.7f, 1.05f), new Vector3(2, 1.2f, 0.04f), 0);
        }
    }

    private static void Lattice(Solid solid, float height, float foot, float top, Func<int, int> material)
    {
        const int Storeys = 5;
        for (int storey = 0; storey < Storeys; storey++)
        {
            solid.Material = material(storey);
            for (int corner = 0; corner < 4; corner++)
            {
                solid.Rod(At(corner, storey), At(corner, storey + 1), 0.1f, sides: 4);
                solid.Rod(At(corner, storey), At(corner + 1, storey + 1), 0.06f, sides: 4);
            }
        }

        Vector3 At(int corner, int storey)
        {
            float half = float.Lerp(foot, top, storey / (float)Storeys);
            return new Vector3(corner % 4 < 2 ? half : -half, height * storey / Storeys, (corner + 1) % 4 < 2 ? half : -half);
        }
    }

    /// <summary>A brown fir, which stands out from the living ones before it falls.</summary>
    public static void DeadFir(Solid solid)
    {
        solid.Material = DarkWood;
        solid.Cylinder(0.36f, TreeHeight * 0.9f, 7, 0.08f);
        solid.Material = DryNeedles;
        for (int skirt = 0; skirt < 6; skirt++)
        {
            float y = 3 + skirt * 1.35f, radius = 2.1f - skirt * 0.3f;
            Vector3[] Ring(float height, float size) => [.. Enumerable.Range(0, 14).Select(i =>
                new Vector3(MathF.Sin(i * MathF.Tau / 14 + skirt), 0, MathF.Cos(i * MathF.Tau / 14 + skirt)) * size
                    * (i % 2 == 0 ? 1 : 0.6f) + Vector3.UnitY * height)];
            solid.Loft([Ring(y, radius), Ring(y + 2.25f, 0.05f)]);
        }
    }

    /// <summary>The line that follows the vehicle in missions where no zombie may be left behind.</summary>
    public static void Deadline(Solid solid)
    {
        solid.Material = RedLight;
        solid.Box(new Vector3(0, 0.03f, 0), new Vector3(18, 0.02f, 0.25f), 0);
    }

    /// <summary>A yellow board on two posts, for a rival's name.</summary>
    public static void RecordSign(Solid solid)
    {
        solid.Material = DarkWood;
        foreach (float x in (ReadOnlySpan<float>)[-1.6f, 1.6f]) solid.Box(new Vector3(x, 1.9f, 0.14f), new Vector3(0.18f, 3.8f, 0.18f));
        solid.Box(new Vector3(0, 3, 0.04f), new Vector3(4.4f, 1.9f, 0.08f));
        solid.Material = Yellow;
        solid.Box(new Vector3(0, 3, 0), new Vector3(4.2f, 1.7f, 0.1f));
        solid.Material = Amber;
        foreach (float x in (ReadOnlySpan<float>)[-1.6f, 1.6f]) solid.Ball(new Vector3(x, 4.08f, 0.05f), new Vector3(0.15f), 8);
    }
}
