/*
 * Places racks, luggage, lamps, plates, spikes and horns on the roof, and engines and pipes on the
 * bonnet. The roof parts get their points from OnRoof, which turns fractions of the roof's size
 * into positions on the car, so they fit roofs of different sizes. BonnetEngine and BonnetPipes
 * start from Car.Engine instead and change their layout when Car.HasOpenEngine is set. Each public
 * method returns the Fitter, so calls chain.
 */
using System.Numerics;

namespace Sorvik.Content;

// Building blocks for roof and bonnet parts. The middle of the roof stays free for the weapon.
internal sealed partial class Fitter
{
    private Vector3 RoofMiddle => Car.WeaponSeat;
    /// <summary>
    /// RoofSize holds the width in X and the length in Y; both are halved here so that -1 and 1
    /// mean the roof's edges.
    /// </summary>
    private float RoofHalf => Car.RoofSize.X / 2;
    private float RoofLong => Car.RoofSize.Y / 2;

    /// <summary>
    /// Maps fractions to a point on the roof: 0 is the middle, 1 the +X side or the front edge, and
    /// larger values overhang. With RoofLong at 0.6, an along of 1.1 lies 0.66 ahead of the middle.
    /// </summary>
    private Vector3 OnRoof(float across, float along, float up = 0)
    {
        float x = across * RoofHalf, z = RoofMiddle.Z + along * RoofLong;
        // With a nominal height of 1.40, a measured 1.30 is kept but 0.90 gives 1.40. The same
        // limit holds up points that overhang the roof's edge.
        float top = TopAt(x, z);
        // An open cage has no roof panel to stand on, so use the roof's nominal height.
        return new Vector3(x, (top > RoofMiddle.Y - 0.25f ? top : RoofMiddle.Y) + up, z);
    }

    /// <summary>Slats on four feet.</summary>
    public Fitter Rack(float up, Surface? surface = null)
    {
        Made.Of(surface ?? Surface.DarkSteel);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            Made.Tube([OnRoof(side, 1.1f, up), OnRoof(side, -1.2f, up)], 0.018f, sides: 8);
            // The feet end 2 cm below the roof's surface and slightly inward, so that no gap
            // shows.
            foreach (float end in (ReadOnlySpan<float>)[-1, 0.9f])
                Made.Tube([OnRoof(side, end, up), OnRoof(side * 0.96f, end, -0.02f)], 0.014f, sides: 6);
        }
        int slats = IsFine ? 7 : 4;
        for (int i = 0; i < slats; i++)
        {
            // Spreads the slats over the full length of the rails, 1.1 to -1.2. Four slats land at
            // 1.1, 0.33, -0.43 and -1.2.
            float at = 1.1f - 2.3f * i / (slats - 1);
            Made.Tube([OnRoof(-1, at, up), OnRoof(1, at, up)], 0.013f, sides: 6);
        }
        return this;
    }

    /// <summary>Boxes, a roll of canvas and cans behind the weapon.</summary>
    public Fitter Luggage(float up, int cans)
    {
        // One base point serves the box, the strap and the canvas, so they stay level with each
        // other on a curved roof.
        var back = OnRoof(0, -0.82f, up);
        Made.Of(Surface.Olive).Block(back + new Vector3(-RoofHalf * 0.85f, 0, -0.14f), back + new Vector3(-0.04f, 0.20f, 0.12f), 0.015f);
        // The strap stands 5 mm proud of the box at front and back, or it would vanish inside it.
        if (IsFine)
            Made.Of(Surface.DarkSteel).Block(back + new Vector3(-RoofHalf * 0.86f, 0.13f, -0.145f),
                back + new Vector3(-0.035f, 0.145f, 0.125f));
        Made.Of(Surface.Canvas).Rod(back + new Vector3(0.02f, 0.08f, 0), back + new Vector3(RoofHalf * 0.9f, 0.08f, 0), 0.08f, 0.015f, 12);
        // Even cans go to the +X side in red, odd ones to the other in olive. The whole-number
        // division i / 2 puts each pair in one row: cans 0 and 1 at 0.1, cans 2 and 3 at -0.4.
        for (int i = 0; i < cans; i++)
            Can(OnRoof(i % 2 == 0 ? 0.75f : -0.75f, 0.1f - i / 2 * 0.5f, up), i % 2 == 0 ? Surface.Red : Surface.Olive, MathF.PI / 2);
        return this;
    }

    /// <summary>A row of lamps over the windscreen.</summary>
    public Fitter RoofLamps(int count, float radius, float up = 0.05f)
    {
        Vector3 a = OnRoof(-0.95f, 1, up), b = OnRoof(0.95f, 1, up);
        // The bar's ends drop by up plus 2 cm, so they sink into the roof whatever height is asked
        // for.
        Made.Of(Surface.Black).Tube([a - new Vector3(0, up + 0.02f, 0.03f), a, b, b - new Vector3(0, up + 0.02f, 0.03f)], 0.016f,
            sides: 8, bend: 0.04f);
        for (int i = 0; i < count; i++)
        {
            // Lamps sit in the middle of equal shares of the bar: two of them at a quarter and
            // three quarters.
            var place = Vector3.Lerp(a, b, (i + 0.5f) / count) + new Vector3(0, radius * 0.7f, 0.03f);
            Made.At(Solid.Facing(place, Vector3.UnitZ),
                _ => Made.Of(Surface.Black).Spin([(radius, 0), (radius * 0.75f, -0.05f), (0, -0.07f)], 12));
            Lamp(place, Vector3.UnitZ, radius);
        }
        return this;
    }

    /// <summary>The blue and red lights of a patrol car.</summary>
    public Fitter Beacons()
    {
        var middle = OnRoof(0, 0.85f);
        Made.Of(Surface.Black).Block(middle + new Vector3(-RoofHalf * 0.9f, 0, -0.07f),
            middle + new Vector3(RoofHalf * 0.9f, 0.03f, 0.07f));
        Made.Of(Surface.Chrome).Block(middle + new Vector3(-0.07f, 0.03f, -0.05f), middle + new Vector3(0.07f, 0.10f, 0.05f), 0.012f);
        Made.Of(Surface.TailLamp with { Glow = 0.2f }).Block(middle + new Vector3(-RoofHalf * 0.88f, 0.03f, -0.06f),
            middle + new Vector3(-0.08f, 0.11f, 0.06f), 0.02f);
        Made.Of(Surface.Of(0x1f7ae0, 0.3f, glow: 0.2f)).Block(middle + new Vector3(0.08f, 0.03f, -0.06f),
            middle + new Vector3(RoofHalf * 0.88f, 0.11f, 0.06f), 0.02f);
        return this;
    }

    /// <summary>A plate over the whole roof.</summary>
    public Fitter RoofPlate(Surface surface, float up = 0.03f)
    {
        // Only X and Z of these corners are used. The plate is flat at the roof's nominal height,
        // and the posts below bridge the gap to the curved roof.
        Vector3 a = OnRoof(-1.04f, -1.05f), b = OnRoof(1.04f, 1.05f);
        float y = RoofMiddle.Y + up;
        Made.Of(surface).Block(new(a.X, y - 0.016f, a.Z), new(b.X, y, b.Z), 0.006f);
        Made.Of(Surface.Black);
        foreach (float side in (ReadOnlySpan<float>)[-0.7f, 0.7f])
            foreach (float end in (ReadOnlySpan<float>)[-0.7f, 0.7f])
                Made.Tube([OnRoof(side, end, -0.03f), OnRoof(side, end) with { Y = y }], 0.02f, sides: 6, lids: false);
        return this;
    }

    /// <summary>
    /// Rows of spikes along both roof edges, leaning outward and a little back. There must be at
    /// least 2 on each side, as the spacing divides by each - 1; 4 stand at 0.9, 0.3, -0.3 and
    /// -0.9.
    /// </summary>
    public Fitter RoofSpikes(int each, float length, float up = 0.03f, Surface? surface = null)
    {
        // With the same up as RoofPlate, the feet start 1 cm below the plate's top, inside its
        // thickness of 1.6 cm.
        float y = RoofMiddle.Y + up - 0.01f;
        Made.Of(surface ?? Surface.Blade);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            for (int i = 0; i < each; i++)
            {
                var foot = OnRoof(side, 0.9f - 1.8f * i / (each - 1)) with { Y = y };
                Made.Spike(foot, foot + Vector3.Normalize(new Vector3(side * 0.8f, 1, -0.3f)) * length, 0.026f);
            }
        return this;
    }

    /// <summary>A yellow horn for warnings.</summary>
    public Fitter Horn(float across, float along, float up)
    {
        Made.At(Solid.Facing(OnRoof(across, along, up + 0.09f), new Vector3(0, 0.1f, 1)), _ =>
        {
            Made.Of(Surface.Yellow).Spin([(0.06f, 0.10f), (0.10f, 0.14f), (0.045f, 0.02f), (0.03f, -0.10f), (0, -0.11f)], 14);
            // The black throat ends on the ring where the yellow bell begins, radius 0.06 at 0.10,
            // so the two surfaces meet.
            Made.Of(Surface.Black).Spin([(0, 0.03f), (0.06f, 0.10f)], 14);
        });
        return this;
    }

    /// <summary>An engine whose intake sticks out of the bonnet. On cars with an open engine it replaces that engine.</summary>
    public Fitter BonnetEngine(Intake intake, Surface? accent = null, float size = 1)
    {
        // Vector3 is a value type, so raising place.Y below leaves Car.Engine as it was.
        var place = Car.Engine;
        if (!Car.HasOpenEngine)
        {
            place.Y = TopAt(0, place.Z) + 0.02f;
            // A frame hides the fact that the bonnet has no hole.
            Made.Of(Surface.DarkSteel).Block(place + new Vector3(-0.26f, -0.06f, -0.32f) * size,
                place + new Vector3(0.26f, 0.012f, 0.34f) * size, 0.012f);
        }
        // Under a closed bonnet the engine is sunk by 0.08 of its size, so the block's top at 0.10
        // just clears the frame and mainly the lids and intake show.
        return Engine(place + new Vector3(0, Car.HasOpenEngine ? 0 : -0.08f * size, 0), intake, accent, size);
    }

    /// <summary>Pipes that rise out of the bonnet's sides.</summary>
    public Fitter BonnetPipes(int each, float high, Surface? surface = null)
    {
        for (int i = 0; i < each; i++)
        {
            float z = Car.Engine.Z + 0.24f - 0.13f * i, x = Car.HasOpenEngine ? 0.25f : 0.42f, y = TopAt(x, z);
            Made.BothSides(_ =>
            {
                // A fine pipe stays open because the end piece below slips over it; a coarse one
                // has no end piece and gets a lid.
                Made.Of(surface ?? Surface.Chrome)
                    .Tube([new(x - 0.06f, y - 0.05f, z), new(x, y + 0.06f, z), new(x + 0.06f, y + high - 0.05f, z - 0.03f)], 0.026f,
                        sides: 9, bend: IsFine ? 0.06f : 0, lids: !IsFine);
                if (IsFine)
                    Pipe(new(x + 0.056f, y + high - 0.08f, z - 0.028f), new(x + 0.075f, y + high + 0.04f, z - 0.05f), 0.029f, surface);
            });
            // Marks the exhaust at one pipe for each side, the middle of the row: number 2 of 0 to
            // 3 when each is 4. The sides are spelled out because this runs outside BothSides.
            if (i == each / 2)
                foreach (int side in (ReadOnlySpan<int>)[-1, 1]) Mark("Exhaust", new(side * (x + 0.08f), y + high, z));
        }
        return this;
    }
}
