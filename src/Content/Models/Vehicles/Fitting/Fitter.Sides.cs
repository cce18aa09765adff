/*
 * Hangs armour, weapons and pipes on the car's flanks. The methods spread their pieces along z
 * from SideRear to SideFront, take heights from SideLow and SideHigh, and measure outwards from
 * Flank, one x that is found by raycasts on first use and then kept. Geometry goes into the shared
 * Made through BothSides, while marks are recorded for both sides by hand. Each public method
 * returns the Fitter, so calls can be chained.
 */
using System.Numerics;

namespace Sorvik.Content;

// Building blocks for side parts, between the wheels. All are built on the right side and mirrored.
internal sealed partial class Fitter
{
    private const float SideGap = 0.035f;

    /// <summary>
    /// The front lies at the larger z, so the tyre's radius is taken off here and added at the
    /// rear. A wheel at z 1.3 with radius 0.35 ends the side at 0.85.
    /// </summary>
    private float SideFront => Car.Front.Z - Car.Front.Radius - 0.10f;
    private float SideRear => Car.Rear.Z + Car.Rear.Radius + 0.10f;
    private float SideLow => Car.Shape.Sill.At(0) + 0.02f;
    private float SideHigh => Car.Shape.Shoulder.At(0) - 0.06f;

    /// <summary>The widest place of the flank, so that plates stand straight.</summary>
    private float Flank
    {
        get
        {
            if (flank > 0) return flank;
            for (int i = 0; i <= 8; i++)
                for (int k = 0; k <= 3; k++)
                    flank = MathF.Max(flank, SideAt(SideLow + (SideHigh - SideLow) * k / 3, SideRear + (SideFront - SideRear) * i / 8));
            // The greatest of the 36 probes is stored together with the gap, so the kept value is
            // above 0 even if every ray missed, and the rays are not cast again.
            return flank += SideGap;
        }
    }

    private float flank;

    /// <summary>Plates side by side, bolted on; every second one in the other surface.</summary>
    public Fitter SidePlates(int count, Surface first, Surface second, float high = 1)
    {
        float width = (SideFront - SideRear) / count, top = SideLow + (SideHigh - SideLow) * high;
        Made.BothSides(_ =>
        {
            for (int i = 0; i < count; i++)
            {
                // Runs 0, 0.015, 0.03 and starts again: the third plate is 0.03 lower and, with a
                // third of that added, 0.026 thick instead of 0.016.
                float z = SideRear + width * i, uneven = 0.015f * (i % 3);
                Made.Of(i % 2 == 0 ? first : second).Block(new(Flank, SideLow, z + 0.012f),
                    new(Flank + 0.016f + uneven / 3, top - uneven, z + width - 0.012f), 0.006f);
                if (!IsFine) continue;
                Made.Of(Surface.Steel);
                foreach (float y in (ReadOnlySpan<float>)[SideLow + 0.05f, top - 0.06f])
                    foreach (float at in (ReadOnlySpan<float>)[z + 0.06f, z + width - 0.06f])
                        Made.Rod(new(Flank + 0.01f, y, at), new(Flank + 0.032f, y, at), 0.014f, 0, 6);
            }
        });
        return Brackets();
    }

    private Fitter Brackets()
    {
        Made.Of(Surface.Black);
        Made.BothSides(_ =>
        {
            foreach (float z in (ReadOnlySpan<float>)[SideFront - 0.12f, SideRear + 0.12f])
            {
                // Starts 0.05 inside the body and ends just past Flank, which bridges the gap to
                // the plates or rails. The floor of 0.2 serves where the ray misses and SideAt
                // gives 0.
                float y = (SideLow + SideHigh) / 2, x = MathF.Max(SideAt(y, z) - 0.05f, 0.2f);
                Made.Block(new(x, y - 0.04f, z - 0.03f), new(Flank + 0.01f, y + 0.04f, z + 0.03f));
            }
        });
        return this;
    }

    public Fitter SideSpikes(int count, float length, float up = 0.5f, Surface? surface = null, float radius = 0.028f)
    {
        float y = SideLow + (SideHigh - SideLow) * up;
        Made.Of(surface ?? Surface.Blade);
        Made.BothSides(_ =>
        {
            for (int i = 0; i < count; i++)
            {
                float z = SideRear + (SideFront - SideRear) * (i + 0.5f) / count;
                Made.Spike(new(Flank, y, z), new(Flank + length, y + 0.02f, z + 0.05f), radius);
            }
        });
        return this;
    }

    /// <summary>Saws on short arms, which cut zombies beside the car.</summary>
    public Fitter SideSaws(int count, float radius)
    {
        float y = SideLow + (SideHigh - SideLow) * 0.42f;
        for (int i = 0; i < count; i++)
        {
            float z = SideRear + (SideFront - SideRear) * (i + 0.5f) / count;
            // Only the arm becomes geometry. The saw is a mark at the arm's end with the radius as
            // its size, mirrored here because Mark does not go through Made.
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) Mark("Saw", new(side * (Flank + radius * 0.55f), y, z), radius);
            Made.Of(Surface.DarkSteel);
            Made.BothSides(_ => Made.Block(new(Flank - 0.05f, y - 0.05f, z - 0.05f), new(Flank + radius * 0.55f, y - 0.02f, z + 0.05f),
                0.008f));
        }
        return this;
    }

    public Fitter SideRails(int count, float radius, Surface? surface = null)
    {
        Made.Of(surface ?? Surface.DarkSteel);
        Made.BothSides(_ =>
        {
            for (int i = 0; i < count; i++)
            {
                // A single rail would divide 0 by 0, so it takes the lowest place; three rails get
                // the shares 0, 0.5 and 1.
                float y = SideLow + 0.06f + (SideHigh - SideLow - 0.1f) * (count == 1 ? 0 : i / (count - 1f)), x = Flank + radius;
                Made.Tube([new(x - 0.14f, y, SideFront), new(x, y, SideFront - 0.08f), new(x, y, SideRear + 0.08f),
                    new(x - 0.14f, y, SideRear)], radius, bend: 0.06f);
            }
        });
        return Brackets();
    }

    /// <summary>Fat exhaust pipes under the doors.</summary>
    public Fitter SideExhausts(float radius, int count = 2, Surface? surface = null)
    {
        float x = Flank + radius * 0.4f;
        Made.BothSides(_ =>
        {
            for (int i = 0; i < count; i++)
            {
                float y = SideLow - 0.03f + i * radius * 2.1f;
                // The open rear end lies 0.02 inside the slightly wider pipe that follows, so the
                // joint is covered.
                Made.Of(surface ?? Surface.Chrome).Tube([new(x - 0.2f, y, SideFront + 0.02f), new(x, y, SideFront - 0.12f),
                    new(x, y, SideRear + 0.3f)], radius, bend: 0.10f, lids: false);
                Pipe(new(x, y, SideRear + 0.32f), new(x + 0.05f, y, SideRear + 0.04f), radius * 1.06f, surface);
            }
        });
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) Mark("Exhaust", new(side * (x + 0.05f), SideLow, SideRear + 0.04f));
        return this;
    }

    /// <summary>Yellow and black stripes on the plates.</summary>
    public Fitter SideStripes(Surface? surface = null)
    {
        // 0.029 lies past the thickest plate of SidePlates (0.026) but short of its bolt heads
        // (0.032).
        float y = SideLow + 0.08f, x = Flank + 0.029f;
        Made.Of(surface ?? Surface.Yellow);
        Made.BothSides(_ =>
        {
            // A stripe reaches 0.18 past its z, so stopping 0.2 before SideFront keeps the last
            // one within the side.
            for (float z = SideRear + 0.04f; z < SideFront - 0.2f; z += 0.2f)
                Made.Quad(new(x, y, z), new(x, y + 0.12f, z + 0.08f), new(x, y + 0.12f, z + 0.18f), new(x, y, z + 0.10f), 0);
        });
        return this;
    }

    /// <summary>Blades on edge along the sill, as on a war chariot.</summary>
    public Fitter Scythes(int count, float length)
    {
        float y = SideLow + 0.04f;
        Made.BothSides(_ =>
        {
            for (int i = 0; i < count; i++)
            {
                float z = SideRear + (SideFront - SideRear) * (i + 0.5f) / count;
                Made.Of(Surface.Blade);
                Vector3 a = new(Flank, y, z - 0.12f), b = new(Flank, y, z + 0.08f), tip = new(Flank + length, y + 0.02f, z - 0.16f),
                    up = new(0, 0.016f, 0);
                // Top, bottom, front and rear of a flat point swept backwards; the root stays open
                // towards the car. The bottom takes a and b in reverse so that it faces down.
                Made.Triangle(a + up, b + up, tip);
                Made.Triangle(b - up, a - up, tip);
                Made.Triangle(b + up, b - up, tip);
                Made.Triangle(a - up, a + up, tip);
            }
        });
        return this;
    }
}
