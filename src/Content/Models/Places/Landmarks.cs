/*
 * Models the destinations of expeditions as simple fronts and plans one asset for each. Plan pairs
 * a name with its build method, and PropWriter later runs that method on a fresh solid, once for
 * the full mesh and once for the far one. The methods stack blocks, panels and signs from Facades,
 * with the viewer at negative z and x growing to his right. Layers on one wall need different
 * "proud" values, larger for what lies in front. Where a block's own front is negative, a panel on
 * it has to stand out further than that.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Content.Skins;

namespace Sorvik.Content;

/// <summary>
/// The nine buildings that expeditions go to, under "objects/". They are only photographed, from the front: each stands across the end of a
/// road, its front at z = 0, and is some 22 m wide.
/// </summary>
internal static class Landmarks
{
    /// <summary>
    /// The key becomes the asset's name after "objects/", so renaming one renames the asset.
    /// </summary>
    private static readonly Dictionary<string, Action<Solid>> models = new()
    {
        ["warehouse"] = Warehouse,
        ["store"] = Store,
        ["school"] = School,
        ["motel"] = Motel,
        ["fair"] = Fair,
        ["hospital"] = Hospital,
        ["mall"] = Mall,
        ["base"] = Base,
        ["tower"] = Tower,
    };

    public static void Plan(AssetPlan plan)
    {
        // Covers what shapes the result: the facades here, PropWriter and Skins among the objects,
        // the shapes, and the covers that skins refer to.
        string[] sources = ["Content/Models/Places", "Content/Models/Objects", "Content/Shapes", "Content/Textures/World/Cover.cs"];
        foreach (var (name, build) in models)
            plan.Add("objects/" + name, sources, output => PropWriter.Write(output, "objects/" + name, build));
    }

    private static void Warehouse(Solid s)
    {
        s.Body(TruckBox, 0, 24, 0, 8);
        for (int i = -1; i <= 1; i++)
        {
            // A sawtooth roof: each tooth is upright at its left and slopes down to the right, 8 m
            // wide like the bays below it.
            s.Shape(BusBlue, [new(8 * i - 4, 8), new(8 * i - 4, 12), new(8 * i + 4, 8)], 14);
            s.Face(DarkIron, 8 * i, 6, 0, 4.8f);
            // The middle shutter is half raised and shows the dark doorway behind it; the other
            // two reach the ground.
            s.Face(Dumpster, 8 * i, 5.4f, i == 0 ? 2.6f : 0, 4.5f, 0.2f);
            s.Face(Yellow, 8 * i, 6.4f, 4.8f, 5.1f, 0.3f);
        }
        // Sign skips characters that its pixel font lacks and leaves a gap, so a new text may need
        // new letters there. The space relies on this.
        s.Sign("DEPOT 9", White, TruckCab, 0, 6.6f, 0.36f);
        // The third crate starts at a height of 1.5 m, on top of the first two.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-5, 0), (-3.3f, 0), (-4.2f, 1.5f), (4.4f, 0)])
            s.Body(Wood, x, 1.5f, y, y + 1.5f, -4, 1.5f);
    }

    private static void Store(Solid s)
    {
        s.Body(Wood, 0, 16, 0, 8.5f);
        s.Shape(Wood, [new(-5, 8.5f), new(-4, 10.5f), new(0, 12), new(4, 10.5f), new(5, 8.5f)], 0.5f);
        // The porch roof reaches from z = -3.4 to 0.2, a little into the wall, so that no gap
        // shows between them.
        s.Body(Rust, 0, 19, 4.1f, 4.5f, -3.4f, 3.6f);
        foreach (float x in (ReadOnlySpan<float>)[-8.8f, -3, 3, 8.8f]) s.Body(DarkWood, x, 0.35f, 0, 4.1f, -3.2f, 0.35f);
        s.Face(Cabin, 0, 2.2f, 0, 3.4f);
        s.Windows(-5, 2, 1, 2.6f, 1.2f, 2.3f);
        s.Windows(5, 2, 1, 2.6f, 1.2f, 2.3f);
        s.Sign("GENERAL", Black, White, 0, 8.6f, 0.3f);
        // This board ends at 6.2 + 3.3 * 0.42 = 7.59 m, just under the other one, which starts at
        // 7.61.
        s.Sign("STORE", Red, White, 0, 6.2f, 0.42f);
        s.Body(Red, 11, 1.1f, 0, 2.4f, -5, 0.8f);
        // Body, Face, Shape and Sign set the material themselves, but Ball and Rod use the current
        // one, so it has to be set first.
        s.Material = White;
        s.Ball(new Vector3(11, 2.9f, -4.6f), new Vector3(0.5f));
    }

    private static void School(Solid s)
    {
        s.Body(Brick, 0, 26, 0, 8.5f);
        s.Body(Wall, 0, 26.6f, 8.5f, 9.1f, -0.3f);
        s.Body(Brick, 0, 7.5f, 0, 13, -1);
        s.Shape(Lid, [new(-4.6f, 13), new(0, 17), new(4.6f, 13)], 9, -1.4f);
        // Which windows are lit depends only on their index. Of these six the fourth is lit and
        // the fifth dark, both upstairs, and the other wing repeats it.
        s.Windows(-8.3f, 3, 2, 2.8f, 1.5f, 3.6f);
        s.Windows(8.3f, 3, 2, 2.8f, 1.5f, 3.6f);
        s.Face(DarkWood, 0, 3.2f, 0, 4.2f, 1.2f);
        s.Sign("SCHOOL", Black, White, 0, 6, 0.28f, 1.2f);
        s.Material = White;
        // A short rod along z serves as the clock face. It stands 0.3 m before the tower, and the
        // hands 0.1 m before it; they show three o'clock.
        s.Rod(new(0, 10.4f, -1.3f), new(0, 10.4f, 0), 1.7f);
        s.Face(Black, 0, 0.2f, 10.4f, 11.8f, 1.4f);
        s.Face(Black, 0.45f, 1, 10.3f, 10.5f, 1.4f);
    }

    private static void Motel(Solid s)
    {
        s.Body(Stucco, -2, 22, 0, 7);
        s.Body(Teal, -2, 23.5f, 7, 7.7f, -2.2f);
        s.Body(Teal, -2, 22, 3.3f, 3.6f, -1.8f, 2);
        s.Face(White, -2, 22, 4.5f, 4.65f, 1.8f, 0.1f);
        for (int i = 0; i < 10; i++)
        {
            // Integer division picks the storey: rooms 0 to 4 are at the ground, 5 to 9 are 3.6 m
            // higher, on the walkway.
            float x = -11 + 4.3f * (i % 5), y = i / 5 * 3.6f;
            s.Face(i == 3 ? Cabin : TruckCab, x, 1.2f, y, y + 2.4f);
            s.Face(i % 3 == 0 ? Lit : Glass, x + 1.8f, 1.5f, y + 1.1f, y + 2.3f);
            s.Body(White, x - 1.4f, 0.18f, y, y + 3.5f, -1.8f, 0.18f);
        }
        // The pole's front is at z = -4.6, so both boards hang just before it at 5.
        s.Body(Steel, 7, 0.5f, 0, 11, -4.6f, 0.5f);
        s.Sign("MOTEL", Neon, DarkIron, 5, 11.5f, 0.5f, 5);
        s.Sign("VACANCY", Amber, DarkIron, 6, 8.9f, 0.22f, 5);
    }

    private static void Fair(Solid s)
    {
        const int Cars = 12;
        var hub = new Vector3(2, 11, 6);
        for (int i = 0; i < Cars; i++)
        {
            // A point on the wheel, counted in twelfths of a turn. Twelve lands on zero again, so
            // the last piece closes the ring without a special case.
            Vector3 Rim(int n, float radius) =>
                hub + new Vector3(MathF.Cos(n * MathF.Tau / Cars), MathF.Sin(n * MathF.Tau / Cars), 0) * radius;
            s.Material = White;
            s.Rod(hub, Rim(i, 9), 0.1f, sides: 5).Rod(Rim(i, 9), Rim(i + 1, 9), 0.18f, sides: 5)
                .Rod(Rim(i, 6), Rim(i + 1, 6), 0.1f, sides: 5);
            s.Material = Amber;
            s.Ball(Rim(i, 6), new Vector3(0.3f), 6);
            // One cabin of the wheel has fallen to the ground.
            s.Material = (i % 3) switch { 0 => Red, 1 => Yellow, _ => Teal };
            // The other cabins hang 1 m below the rim. The lowest rim point is at 11 - 9 = 2 m,
            // which leaves that cabin 0.3 m above the ground.
            s.Box(i == 4 ? new Vector3(-3, 0.7f, -6) : Rim(i, 9) - new Vector3(0, 1, 0.5f), new Vector3(1.7f, 1.4f, 1.4f), 0.25f);
        }
        s.Material = Steel;
        s.Rod(hub, new(-3, 0, 6), 0.3f).Rod(hub, new(7, 0, 6), 0.3f);
        s.At(new Vector3(-9, 0, 2), _ =>
        {
            s.Material = White;
            s.Cylinder(4, 3, 12);
            s.Material = Red;
            s.Lathe([new(4.5f, 3), new(1.6f, 5.2f), new(0.05f, 8)], 12);
        });
        foreach (float x in (ReadOnlySpan<float>)[-4.5f, 6.5f]) s.Body(Red, x, 0.7f, 0, 5.5f, -3, 0.7f);
        s.Sign("FUN FAIR", Yellow, TruckCab, 1, 5.4f, 0.32f, 3.2f);
    }

    private static void Hospital(Solid s)
    {
        s.Body(BusWhite, 0, 26, 0, 8);
        s.Body(BusWhite, 0, 14, 0, 20, -0.6f);
        s.Windows(0, 5, 3, 2.5f, 6.5f, 2.8f, 0.7f);
        s.Windows(-10, 2, 2, 2.5f, 1.4f, 3.2f);
        s.Windows(10, 2, 2, 2.5f, 1.4f, 3.2f);
        // Two equal bars, 4.2 by 1.3 m, cross at a height of 17.3 m.
        s.Face(RedLight, 0, 1.3f, 15.2f, 19.4f, 0.9f);
        s.Face(RedLight, 0, 4.2f, 16.65f, 17.95f, 0.9f);
        s.Face(Lit, 0, 5, 0, 3.2f, 0.8f);
        s.Body(Wall, 0, 13, 3.6f, 5.6f, -4, 4);
        s.Sign("EMERGENCY", White, Red, 0, 4.6f, 0.3f, 4.1f);
        foreach (float x in (ReadOnlySpan<float>)[-6, 6]) s.Body(Wall, x, 0.6f, 0, 3.6f, -3.8f, 0.6f);
    }

    private static void Mall(Solid s)
    {
        s.Body(Stucco, 0, 30, 0, 8);
        s.Face(Teal, 0, 30.4f, 6.8f, 8.3f, 0.3f);
        s.Shape(Glass, [new(-6, 0), new(-6, 10), new(0, 14.5f), new(6, 10), new(6, 0)], 8, -1.5f);
        // The bars end on the gable's slope: it falls 4.5 m over 6 m, so 2.25 m for each 3 m step,
        // from 14.5 to 12.25 and 10.
        for (int i = -2; i <= 2; i++) s.Face(White, 3 * i, 0.25f, 0, 14.5f - 2.25f * Math.Abs(i), 1.7f, 0.2f);
        s.Face(Lit, 0, 5.6f, 0, 3.2f, 1.6f);
        s.Sign("MALL", Neon, DarkIron, 0, 8.2f, 0.62f, 2);
        s.Sign("SALE", Red, Yellow, -10.3f, 4.6f, 0.34f);
        s.Sign("ALL GONE", Black, White, 10.4f, 4.6f, 0.2f);
        s.Windows(-10.3f, 3, 1, 2.6f, 0.4f, 2.6f);
        s.Windows(10.3f, 3, 1, 2.6f, 0.4f, 2.6f);
    }

    private static void Base(Solid s)
    {
        // Half a circle around x = 3 in twelve steps of 15 degrees, from the left foot over the
        // top to the right foot.
        Vector2[] Arch(float radius) =>
            [.. Enumerable.Range(0, 13)
                .Select(i => new Vector2(3 - radius * MathF.Cos(i * MathF.PI / 12), radius * MathF.Sin(i * MathF.PI / 12)))];
        s.Shape(Crate, Arch(10), 16, 2);
        // The end wall is smaller than the shell and stands 0.2 m before it, which leaves a rim
        // 0.8 m wide around it.
        s.Shape(TruckBox, Arch(9.2f), 1, 1.8f);
        s.Body(Cabin, 3, 7, 0, 5, 1.6f, 1);
        // Negative because the hall stands back from z = 0: the board's front is at z = 1.5,
        // before the doorway at 1.6.
        s.Sign("KEEP OUT", Yellow, Black, 3, 6.4f, 0.3f, -1.5f);
        s.Material = Iron;
        // The term -17 - x gives the other leg, -7 for -10 and the reverse, so the braces cross
        // twice, below and above 4.5 m.
        foreach (float x in (ReadOnlySpan<float>)[-10, -7])
            s.Rod(new(x, 0, -3), new(x, 9, -3), 0.16f).Rod(new(x, 0, -3), new(-17 - x, 4.5f, -3), 0.08f)
                .Rod(new(x, 9, -3), new(-17 - x, 4.5f, -3), 0.08f);
        s.Body(Crate, -8.5f, 4.2f, 9, 12.2f, -4, 4);
        s.Face(Lit, -8.5f, 3.4f, 10.5f, 11.6f, 4.1f, 0.2f);
        s.Shape(Lid, [new(-11.2f, 12.2f), new(-8.5f, 13.6f), new(-5.8f, 12.2f)], 5, -4.5f);
        // Leaves out the posts from -1 to 6 for the gate, which the red barrier then spans around
        // the middle, x = 2.5.
        for (int i = -13; i <= 13; i++)
            if (i is < -1 or > 6) s.Body(Steel, i, 0.1f, 0, 3, -6, 0.1f);
        s.Face(Red, 2.5f, 8, 1.3f, 1.6f, 6, 0.2f);
    }

    private static void Tower(Solid s)
    {
        s.Body(Wall, 0, 22, 0, 4.5f, -1.5f);
        s.Body(Iron, 0, 13, 0, 21);
        s.Body(Iron, 0, 8, 21, 23, 1);
        // The lowest frames start at 5.05 m, clear of the 4.5 m base, and the top row ends at
        // about 16.5 m, below the sign's board, which starts at 17.35.
        s.Windows(0, 5, 5, 2.4f, 5.2f, 2.4f);
        s.Face(Lit, 0, 7, 0, 3.2f, 1.7f);
        s.Sign("RODORO", Neon, DarkIron, 0, 19, 0.5f, 0.5f);
        s.Material = RedLight;
        s.Rod(new(2, 23, 2), new(2, 26, 2), 0.12f);
    }
}
