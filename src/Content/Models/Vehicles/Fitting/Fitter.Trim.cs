/*
 * Adds lamps, grille, mirrors, bumpers, exhausts, a wing and other small parts to the finished
 * body. The caller gives some of the coordinates, and the method probes the body for the missing
 * one: NoseAt or TailAt for z, SideAt for x, TopAt for y. Lamp and Pipe instead take a complete
 * place and direction, and build in a frame of their own whose z points that way. All geometry
 * goes into the shared Made, and without IsFine several parts are simplified or left out.
 */
using System.Numerics;

namespace Sorvik.Content;

// Building blocks for a car's factory trim.
internal sealed partial class Fitter
{
    /// <summary>A dark ring with a small bright bulb behind glass; both sides.</summary>
    public Fitter RoundLamps(float x, float y, float radius, Surface? bulb = null)
    {
        // The whole ring must stand out of a slanting nose.
        float z = MathF.Max(NoseAt(x, y), NoseAt(x - radius * 0.8f, y - radius * 0.3f) - 0.04f);
        Made.BothSides(_ => Lamp(new Vector3(x, y, z), Vector3.UnitZ, radius, bulb));
        return this;
    }

    /// <summary>
    /// The profiles are pairs of radius and distance ahead of the place, spun round the facing
    /// axis. The coarse form keeps a plain ring and a flat bulb.
    /// </summary>
    public void Lamp(Vector3 place, Vector3 facing, float radius, Surface? bulb = null, float depth = 0.03f) =>
        Made.At(Solid.Facing(place, facing), _ =>
    {
        const int sides = 18;
        if (!IsFine)
        {
            Made.Of(Surface.Alloy).Spin([(radius * 0.6f, depth), (radius, 0)], 12, 0);
            Made.Of(bulb ?? Surface.HeadLamp).Spin([(0, depth), (radius * 0.6f, depth)], 12, 0);
            return;
        }
        Made.Of(Surface.Chrome).Spin([(radius * 0.86f, depth - 0.012f), (radius * 0.93f, depth), (radius, depth - 0.006f), (radius, 0)],
            sides, 0.4f);
        Made.Of(Surface.Glass).Spin([(radius * 0.5f, depth), (radius * 0.88f, depth - 0.012f)], sides, 0);
        Made.Of(bulb ?? Surface.HeadLamp).Spin([(0, depth + 0.005f), (radius * 0.5f, depth)], 10, 0);
    });

    /// <summary>A row of flat lamps in the nose or the tail, both sides.</summary>
    public Fitter FlatLamps(float x, float y, float width, float height, Surface surface, bool atRear = false, int count = 1)
    {
        float step = width / count;
        bool isLens = surface == Surface.HeadLamp;
        Made.BothSides(_ =>
        {
            for (int i = 0; i < count; i++)
            {
                // x is the middle of the whole row: x 0.6, width 0.3 and count 3 give lamps at
                // 0.5, 0.6 and 0.7.
                float middle = x - width / 2 + step * (i + 0.5f);
                // A head lamp fills only 0.68 of its place, so its backing shows and is kept in
                // coarse models; other lamps cover 0.92 and do without it there. The lens's larger
                // gap, 0.016 against 0.010, puts it in front.
                if (IsFine || isLens)
                    Pane(middle, y, step * 0.48f + 0.01f, height / 2 + 0.01f, 0.010f,
                        isLens ? Surface.Alloy with { Roughness = 0.2f } : Surface.Black, atRear);
                float size = isLens ? 0.68f : 0.92f;
                Pane(middle, y, step * 0.5f * size, height / 2 * size, 0.016f, surface, atRear);
            }
        });
        return this;
    }

    /// <summary>
    /// Both half and high are half sizes. Each corner is probed by itself, so the pane takes on the
    /// slope of the body.
    /// </summary>
    private void Pane(float x, float y, float half, float high, float gap, Surface surface, bool atRear)
    {
        Vector3 a = On(x - half, y - high), b = On(x + half, y - high), c = On(x + half, y + high), d = On(x - half, y + high);
        Made.Of(surface);
        // Seen from behind, left and right change places, so the corners are swapped to keep the
        // face turned outwards.
        if (atRear) Made.Quad(b, a, d, c, 0);
        else Made.Quad(a, b, c, d, 0);

        Vector3 On(float px, float py) => new(px, py, atRear ? TailAt(px, py) - gap : NoseAt(px, py) + gap);
    }

    /// <summary>Grille bars, horizontal or vertical.</summary>
    public Fitter Grille(float half, float low, float high, int count, bool standing = false, Surface? surface = null, float thick = 0.014f)
    {
        Made.Of(surface ?? Surface.Alloy);
        // Rounds up, so one bar stays one and 5 become 3, spread anew over the same space.
        if (!IsFine) count = (count + 1) / 2;
        for (int i = 0; i < count; i++)
        {
            float t = (i + 0.5f) / count;
            if (standing)
            {
                // x already runs from -half to half, so nothing is mirrored. An upright bar cannot
                // follow a slope, so it takes the z of whichever end lies further forward and
                // clears both.
                float x = half * (2 * t - 1), z = MathF.Max(NoseAt(x, low), NoseAt(x, high));
                Made.Box(new Vector3(x, (low + high) / 2, z + 0.015f), new Vector3(thick, high - low, 0.03f));
                continue;
            }
            float y = low + (high - low) * t;
            var (middle, end) = (NoseAt(0, y), NoseAt(half, y));
            Made.BothSides(_ =>
            {
                Vector3 a = new(0, y - thick / 2, middle + 0.03f), b = new(half, y - thick / 2, end + 0.03f), up = new(0, thick, 0);
                Made.Quad(a, b, b + up, a + up);
                Made.Quad(a + up, b + up, b + up - new Vector3(0, 0, 0.03f), a + up - new Vector3(0, 0, 0.03f));
            });
        }
        return this;
    }

    public Fitter Mirrors(float y, float z, Surface? surface = null)
    {
        float x = SideAt(y - 0.03f, z);
        Made.BothSides(_ =>
        {
            Made.Of(surface ?? PaintMap.AnyPaint);
            Made.Box(new Vector3(x + 0.10f, y + 0.05f, z), new Vector3(0.17f, 0.10f, 0.07f), 0.02f);
            Made.Of(Surface.Black).Box(new Vector3(x + 0.02f, y + 0.01f, z), new Vector3(0.10f, 0.03f, 0.03f));
            Made.Of(Surface.Glass).Box(new Vector3(x + 0.10f, y + 0.05f, z - 0.036f), new Vector3(0.14f, 0.07f, 0.008f));
        });
        return this;
    }

    public Fitter Handles(float y, params ReadOnlySpan<float> places)
    {
        if (!IsFine) return this;
        foreach (float z in places)
        {
            float x = SideAt(y, z);
            Made.BothSides(_ => Made.Of(Surface.Chrome).Box(new Vector3(x + 0.008f, y, z), new Vector3(0.022f, 0.022f, 0.13f), 0.006f));
        }
        return this;
    }

    /// <summary>A thin shining bumper that follows the body.</summary>
    public Fitter ChromeBumper(float y, float height = 0.11f, float half = 0.92f, bool atRear = false, Surface? surface = null,
        float gap = 0.05f)
    {
        // The line spans both sides, so the bars are not mirrored. It clears the body from 0.05
        // below y to 0.05 above.
        var line = Across(y, half, gap, 0.05f, atRear);
        Made.Of(surface ?? Surface.Chrome);
        for (int i = 1; i < line.Length; i++) Bar(line[i - 1], line[i], height, 0.05f, atRear);
        return this;
    }

    /// <summary>A piece of a bar whose front is bent outwards a little, standing between two places.</summary>
    private void Bar(Vector3 a, Vector3 b, float height, float thick, bool atRear)
    {
        float ahead = atRear ? -1 : 1;
        Vector3 up = new(0, height / 2, 0), back = new(0, 0, -ahead * thick), cut = new(0, height * 0.28f, ahead * 0.014f);
        // Runs from the back of the underside round the front to the back of the top; the rear
        // stays open. With height 0.11 the front is flat from -0.024 to 0.024 and falls back by
        // 0.014 towards its upper and lower edges.
        Span<Vector3> profile = [-up + back, -up, -up + cut, up - new Vector3(0, cut.Y, -cut.Z), up, up + back];
        for (int i = 1; i < profile.Length; i++)
        {
            float edge = i is 1 or 5 ? 0.25f : i is 3 ? 0.2f : 0.7f;
            if (atRear) Made.Quad(b + profile[i - 1], a + profile[i - 1], a + profile[i], b + profile[i], edge);
            else Made.Quad(a + profile[i - 1], b + profile[i - 1], b + profile[i], a + profile[i], edge);
        }
    }

    /// <summary>Pipes that end under the tail.</summary>
    public Fitter Exhausts(float x, float y, float radius = 0.035f, int each = 1)
    {
        Made.BothSides(_ =>
        {
            for (int i = 0; i < each; i++)
            {
                // Probed 0.15 higher, since the pipe itself hangs below the tail. The probe uses x
                // without the offset, so the ends of neighbouring pipes line up.
                var end = new Vector3(x + i * radius * 2.3f, y, TailAt(x, y + 0.15f) - 0.05f);
                Pipe(end + new Vector3(0, 0, 0.5f), end, radius);
            }
        });
        return this;
    }

    /// <summary>A pipe that one can look into at its end.</summary>
    public void Pipe(Vector3 from, Vector3 end, float radius, Surface? surface = null) => Made.At(Solid.Facing(end, end - from), _ =>
    {
        int sides = 12;
        // z is 0 at the mouth and negative back to the start, so from and end must differ to give
        // a direction.
        Made.Of(surface ?? Surface.Chrome).Spin([(radius * 0.82f, 0), (radius, 0), (radius, -Vector3.Distance(from, end))], sides, 0.5f);
        Made.Of(Surface.Black).Spin([(0, -0.06f), (radius * 0.82f, -0.06f), (radius * 0.82f, 0)], sides, 0);
    });

    /// <summary>A wing on the tail: a board on two feet.</summary>
    public Fitter Wing(float z, float half, float height, float depth = 0.24f, Surface? surface = null, bool ends = false)
    {
        // The height counts from the body under the feet, not under the board's middle, so the
        // feet reach exactly from the body to the board.
        float foot = half * 0.72f, y = TopAt(foot, z) + height;
        Made.Of(surface ?? PaintMap.AnyPaint).Box(new Vector3(0, y, z), new Vector3(half * 2, 0.03f, depth), 0.01f);
        Made.BothSides(_ =>
        {
            Made.Box(new Vector3(foot, y - height / 2, z + 0.02f), new Vector3(0.03f, height, depth * 0.5f));
            if (ends) Made.Box(new Vector3(half, y, z), new Vector3(0.02f, 0.13f, depth * 1.15f), 0.006f);
        });
        return this;
    }

    /// <summary>Mud flaps, wipers and other small things that only show from near.</summary>
    public Fitter Wipers(float y, float z)
    {
        if (!IsFine) return this;
        foreach (float x in (ReadOnlySpan<float>)[-0.1f, 0.5f])
        {
            var foot = new Vector3(x, TopAt(x, z) + 0.015f, z);
            var tip = new Vector3(x - 0.42f, y, 0);
            // Needs the tip's own x, so it is set after the tip is made. The tips lie at -0.52 and
            // 0.08: both wipers lean the same way and are not mirrored.
            tip.Z = NoseAt(tip.X, y) + 0.01f;
            Made.Of(Surface.Black).Tube([foot, tip], 0.008f, sides: 4);
        }
        return this;
    }

    public Fitter NumberPlate(float y, bool atRear)
    {
        // The plate is 0.014 thick, so with its centre at 0.012 its back stays 0.005 clear of the
        // body.
        float z = atRear ? TailAt(0, y) - 0.012f : NoseAt(0, y) + 0.012f;
        Made.Of(Surface.Cream).Box(new Vector3(0, y, z), new Vector3(0.34f, 0.12f, 0.014f));
        return this;
    }
}
