/*
 * Adds the outer running gear and fittings of a vehicle: lamps, a radiator shell, axles with rods
 * and springs, mudguards, a frame, steps, a cage and seats. Each public method takes a few
 * measurements, hands shapes to Made and returns the same Fitter, so calls chain. Made.Of sets the
 * surface that the following shapes take, so the order of calls inside a method matters. +Z points
 * to the nose, and work inside Made.BothSides is written for the +X side only. SideAt, TopAt and
 * TailAt tie parts to the body's skin, while IsFine chooses between detailed and coarse shapes.
 */
using System.Numerics;

namespace Sorvik.Content;

// Building blocks for cars with free-standing wheels: axles, springs, mudguards, cages and seats.
internal sealed partial class Fitter
{
    /// <summary>A lamp on a bent stalk beside the radiator; both sides.</summary>
    public Fitter StalkLamps(float x, float y, float z, float radius)
    {
        // The stalk starts 3 cm inside the body's side, which hides its end, but at least 0.1 from
        // the middle, so the two stalks stay apart on a narrow nose.
        float foot = SideAt(y - 0.18f, z - 0.12f);
        Made.BothSides(_ =>
        {
            Made.Of(Surface.Chrome).Tube([new(MathF.Max(0.1f, foot - 0.03f), y - 0.20f, z - 0.14f), new(x, y - 0.18f, z - 0.06f),
                new(x, y, z - 0.04f)], 0.018f, bend: 0.08f, sides: 8);
            Made.At(Solid.Facing(new(x, y, z), Vector3.UnitZ),
                _ => Made.Of(Surface.Chrome).Spin([(radius, 0), (radius * 0.9f, -0.06f), (radius * 0.45f, -0.13f), (0, -0.14f)], 16, 0.3f));
            Lamp(new(x, y, z - 0.005f), Vector3.UnitZ, radius, depth: 0.02f);
        });
        return this;
    }

    /// <summary>A radiator shell with upright bars, as on old cars.</summary>
    public Fitter Radiator(float z, float half, float low, float high, Surface surface)
    {
        // Eight outline points, up the left side and down the right, pulled inward by the given
        // amount. Count and order stay the same for any inset, so rim[i] and mouth[i] below can be
        // joined by index.
        Vector2[] Arc(float by) =>
        [
            new(-half * 0.80f + by, low + by), new(-half + by, low + (high - low) * 0.5f), new(-half * 0.92f + by, high - 0.10f),
                new(-half * 0.50f, high - by),
            new(half * 0.50f, high - by), new(half * 0.92f - by, high - 0.10f), new(half - by, low + (high - low) * 0.5f),
                new(half * 0.80f - by, low + by),
        ];
        Made.At(new Vector3(0, 0, z - 0.02f), _ =>
        {
            var (rim, mouth) = (Arc(0), Arc(0.06f));
            Made.Of(surface);
            // Each edge gets an outer wall, a bevel and an inner wall that runs back to 0.06. The
            // modulo closes the ring: after point 7 comes point 0.
            for (int i = 0; i < rim.Length; i++)
            {
                int next = (i + 1) % rim.Length;
                Made.Quad(new(rim[i], 0), new(rim[i], 0.12f), new(rim[next], 0.12f), new(rim[next], 0));
                Made.Quad(new(rim[i], 0.12f), new(mouth[i], 0.15f), new(mouth[next], 0.15f), new(rim[next], 0.12f), 0.5f);
                Made.Quad(new(mouth[i], 0.15f), new(mouth[i], 0.06f), new(mouth[next], 0.06f), new(mouth[next], 0.15f));
            }
            Made.Of(Surface.Black).Sheet(mouth, 0.07f);
            int bars = IsFine ? 13 : 6;
            for (int i = 0; i < bars; i++)
            {
                // Bars sit in the middle of equal slots; with 6 bars the outermost stand at 0.83
                // of the usable half width. Past half of the full width they get shorter, to stay
                // under the shell's sloping shoulders.
                float x = (half - 0.07f) * (2 * (i + 0.5f) / bars - 1),
                    top = high - 0.07f - MathF.Max(0, MathF.Abs(x) / half - 0.5f) * 0.14f;
                Made.Of(surface).Block(new(x - 0.008f, low + 0.07f, 0.07f), new(x + 0.008f, top, 0.115f));
            }
        });
        return this;
    }

    /// <summary>A beam axle on a leaf spring, with rods to the frame.</summary>
    public Fitter FreeAxle(Axle axle, float half)
    {
        // The sign of axle.Z tells front from rear. The rods and springs run from the axle towards
        // the middle of the car: 0.55 back from a front axle, 0.50 forward from a rear one.
        float y = axle.Radius, inner = axle.OuterX - axle.Width, way = axle.Z > 0 ? -0.55f : 0.50f;
        Made.Of(Surface.DarkSteel).Tube([new(-inner - 0.05f, y, axle.Z), new(-half * 0.8f, y - 0.03f, axle.Z),
            new(half * 0.8f, y - 0.03f, axle.Z), new(inner + 0.05f, y, axle.Z)], axle.Z > 0 ? 0.028f : 0.045f, bend: 0.06f);
        if (axle.Z < 0) Made.Of(Surface.Steel).Ball(new(0, y - 0.02f, axle.Z), new(0.13f, 0.13f, 0.14f));
        Made.BothSides(_ =>
        {
            Made.Of(Surface.Chrome).Tube([new(inner - 0.06f, y - 0.04f, axle.Z), new(half * 0.75f, y + 0.04f, axle.Z + way)], 0.016f,
                sides: 8);
            // As way may have either sign, Min and Max keep the block's corners in low-to-high
            // order. A front axle at 1.2 gives a leaf from 0.59 to 1.26.
            Made.Of(Surface.DarkSteel).Block(new(half * 0.62f, y - 0.02f, MathF.Min(axle.Z, axle.Z + way) - 0.06f),
                new(half * 0.62f + 0.07f, y + 0.09f, MathF.Max(axle.Z, axle.Z + way) + 0.06f), 0.01f);
            Spring(new(inner - 0.10f, y + 0.02f, axle.Z + way * 0.10f), new(half * 0.74f, y + 0.36f, axle.Z + way * 0.30f));
        });
        return this;
    }

    /// <summary>A damper inside a red coil.</summary>
    private void Spring(Vector3 from, Vector3 to)
    {
        Made.Of(Surface.Steel).Tube([from, to], 0.020f, sides: 8);
        if (!IsFine)
        {
            Made.Of(Surface.Red).Tube([Vector3.Lerp(from, to, 0.25f), Vector3.Lerp(from, to, 0.9f)], 0.045f, sides: 5);
            return;
        }
        // Seven short sleeves stand in for the windings. Each covers 5.5% of the length and starts
        // 10% after the last, so the coil runs from 25% to 90.5%, much like the single coarse
        // sleeve above.
        for (int i = 0; i < 7; i++)
        {
            float t = 0.25f + 0.10f * i;
            Made.Of(Surface.Red).Tube([Vector3.Lerp(from, to, t), Vector3.Lerp(from, to, t + 0.055f)], 0.047f, sides: 10);
        }
    }

    /// <summary>A guard of its own over a wheel, with a tongue down to the step; both sides.</summary>
    public Fitter Mudguard(Axle axle, float inner, float outer)
    {
        int steps = IsFine ? 12 : 6;
        // The guard's arc keeps 10 cm off the tyre.
        float radius = axle.Radius + 0.10f;
        Made.Of(PaintMap.AnyPaint);
        Made.BothSides(_ =>
        {
            for (int i = 0; i < steps; i++)
            {
                // Neighbouring strips share the point At(i + 1), so they meet without gaps. The
                // Vector2 holds the position along the car in X and the height in Y.
                var (a, b) = (At(i), At(i + 1));
                Made.Quad(new(inner, a.Y, a.X), new(inner, b.Y, b.X), new(outer - 0.03f, b.Y, b.X), new(outer - 0.03f, a.Y, a.X));
                Made.Quad(new(outer - 0.03f, a.Y, a.X), new(outer - 0.03f, b.Y, b.X), Out(b), Out(a), 0.5f);
                Made.Quad(Out(a), Out(b), In(b), In(a), 0.3f);
                Made.Quad(new(inner, a.Y - 0.02f, a.X), In(a), In(b), new(inner, b.Y - 0.02f, b.X), 0);
            }

            Vector3 Out(Vector2 p) => new(outer, p.Y - 0.025f, p.X);
            // The lip turns in by 13% of the way to the wheel's centre. Over a tyre of radius 0.35
            // the arc is at 0.45 and the lip's edge at about 0.39, still outside the tyre.
            Vector3 In(Vector2 p) => Vector3.Lerp(new(outer, p.Y, p.X), new(outer, axle.Radius, axle.Z), 0.13f);
        });
        return this;

        // From behind the wheel over its top to the front, where it ends higher.
        Vector2 At(int i)
        {
            // The angle runs from about 5 to 160 degrees. The cosine is subtracted, so the start
            // lies behind the axle; the end, at 160 degrees, is about a third of the radius above
            // it. The factor flat stretches the arc by up to 10% lengthwise and leaves its top
            // alone.
            float angle = MathF.PI * (0.03f + 0.86f * i / steps);
            float flat = 1 + 0.10f * MathF.Abs(MathF.Cos(angle));
            return new Vector2(axle.Z - MathF.Cos(angle) * radius * flat, axle.Radius + MathF.Sin(angle) * radius);
        }
    }

    /// <summary>Two rails under a high car, with its axles.</summary>
    public Fitter Frame(float y)
    {
        Made.Of(Surface.Black);
        Made.BothSides(_ => Made.Block(new(0.40f, y, Car.Shape.Tail + 0.3f), new(0.50f, y + 0.12f, Car.Shape.Nose - 0.3f)));
        foreach (var axle in (ReadOnlySpan<Axle>)[Car.Front, Car.Rear])
        {
            float inner = axle.OuterX - axle.Width;
            Made.Of(Surface.DarkSteel).Tube([new(-inner, axle.Radius, axle.Z), new(inner, axle.Radius, axle.Z)], 0.06f);
            Made.Ball(new(0.1f, axle.Radius, axle.Z), new(0.16f, 0.16f, 0.16f));
        }
        return this;
    }

    /// <summary>
    /// A straight step on two brackets; both sides. The side is measured once, halfway along, and
    /// front must be the larger number because front - rear is the step's length.
    /// </summary>
    public Fitter SideSteps(float y, float front, float rear)
    {
        float x = SideAt(y + 0.06f, (front + rear) / 2);
        Made.BothSides(_ =>
        {
            // The board covers x - 0.06 to x + 0.14 and the brackets x - 0.19 to x + 0.03, so they
            // overlap under the body's edge.
            Made.Of(Surface.DarkSteel).Box(new(x + 0.04f, y - 0.06f, (front + rear) / 2), new(0.20f, 0.04f, front - rear), 0.012f);
            foreach (float z in (ReadOnlySpan<float>)[front - 0.2f, rear + 0.2f])
                Made.Box(new(x - 0.08f, y - 0.03f, z), new(0.22f, 0.05f, 0.06f), 0);
        });
        return this;
    }

    /// <summary>
    /// Round lamps facing backwards, set 1 cm into the tail's surface; both sides.
    /// </summary>
    public Fitter RoundTailLamps(float x, float y, float radius)
    {
        float z = TailAt(x, y);
        Made.BothSides(_ => Lamp(new(x, y, z + 0.01f), -Vector3.UnitZ, radius, Surface.TailLamp));
        return this;
    }

    /// <summary>Lamps set into a sloping bonnet; both sides.</summary>
    public Fitter LidLamps(float x, float z, float radius, int count)
    {
        for (int i = 0; i < count; i++)
        {
            // The given x and z belong to the second lamp; the first sits ahead of it and a third
            // behind. Steps of 2.1 radii leave a narrow gap between lamps.
            float px = x + (i - 1) * 0.02f, pz = z + (1 - i) * radius * 2.1f;
            // The bonnet's normal, from height differences over 6 cm each way. If the bonnet falls
            // 0.012 towards the nose across that span, the vector is (0, 0.06, 0.012), which tips
            // the lamp forward.
            var up = Vector3.Normalize(new(TopAt(px - 0.03f, pz) - TopAt(px + 0.03f, pz), 0.06f,
                TopAt(px, pz - 0.03f) - TopAt(px, pz + 0.03f)));
            var place = new Vector3(px, TopAt(px, pz) - 0.008f, pz);
            Made.BothSides(_ => Lamp(place, up, radius, depth: 0.018f));
        }
        return this;
    }

    /// <summary>
    /// A single lamp on the +X side, 5 cm out from the body and 8 cm above the height where the
    /// side is measured.
    /// </summary>
    public Fitter SearchLight(float y, float z)
    {
        float x = SideAt(y, z) + 0.05f;
        Made.At(new Vector3(x, y + 0.08f, z), _ => Made.Of(Surface.Chrome).Ball(new(0, 0, -0.03f), new(0.07f, 0.07f, 0.07f)));
        Lamp(new(x, y + 0.08f, z), Vector3.UnitZ, 0.07f);
        return this;
    }

    /// <summary>A dark blade under the nose.</summary>
    public Fitter Splitter(float y, float half, float reach)
    {
        var line = Across(y, half, 0, 0.05f, stiff: false);
        Made.Of(Surface.Black with { Roughness = 0.45f });
        Vector3 down = new(0, -0.022f, 0);
        // Starts at 1 because each pass joins a point to the one before it: top, front edge, then
        // underside, 2.2 cm lower. The blade also reaches 0.2 back from the line, under the body.
        for (int i = 1; i < line.Length; i++)
        {
            Vector3 a = line[i - 1], b = line[i], ahead = new(0, 0, reach), back = new(0, 0, -0.2f);
            Made.Quad(a + back, a + ahead, b + ahead, b + back);
            Made.Quad(a + ahead, a + ahead + down, b + ahead + down, b + ahead, 0.5f);
            Made.Quad(a + ahead + down, a + back + down, b + back + down, b + ahead + down);
        }
        return this;
    }

    // ---- open cars ----

    public Fitter Cage(float half, float top)
    {
        Made.Of(Surface.Black with { Roughness = 0.4f });
        const float r = 0.028f;
        // Only half and top adapt to the car; the other heights and all lengthwise places are
        // fixed.
        Made.BothSides(_ =>
        {
            Made.Tube([new(half * 0.85f, 0.72f, 0.72f), new(half * 0.80f, top, 0.12f), new(half * 0.80f, top, -0.55f),
                new(half * 0.9f, 0.60f, -0.95f)], r, bend: 0.10f);
            Made.Tube([new(half * 0.80f, top - 0.02f, -0.50f), new(half * 0.65f, 0.72f, -1.45f)], r);
            Made.Tube([new(half + 0.08f, 0.44f, 0.60f), new(half + 0.10f, 0.44f, -0.80f)], r);
            Made.Tube([new(half + 0.08f, 0.44f, 0.58f), new(half * 0.82f, 0.98f, 0.48f)], r * 0.8f);
            Made.Tube([new(half + 0.10f, 0.44f, -0.78f), new(half * 0.82f, 1.10f, -0.72f)], r * 0.8f);
        });
        // These z values repeat the upper corners of the side hoops, so move both together or the
        // crossbars come loose.
        foreach (float z in (ReadOnlySpan<float>)[0.12f, -0.55f]) Made.Tube([new(-half * 0.8f, top, z), new(half * 0.8f, top, z)], r);
        Made.Tube([new(-half * 0.6f, 0.72f, -1.45f), new(half * 0.6f, 0.72f, -1.45f)], r);
        if (IsFine)
        {
            Made.Tube([new(-half * 0.8f, top - 0.02f, -0.55f), new(half * 0.9f, 0.66f, -0.90f)], r * 0.8f);
            Made.Tube([new(half * 0.8f, top - 0.02f, -0.55f), new(-half * 0.9f, 0.66f, -0.90f)], r * 0.8f);
        }
        return this;
    }

    /// <summary>
    /// Two leather seats. Mind the argument order: z comes before y.
    /// </summary>
    public Fitter Seats(float x, float z, float y)
    {
        Made.BothSides(_ => Made.Of(Surface.Leather).At(Matrix4x4.CreateTranslation(x, y, z), _ =>
        {
            Made.Box(new(0, 0.06f, 0.14f), new(0.38f, 0.14f, 0.42f), 0.04f);
            // The turn is about the seat's own origin, so back and headrest lean as one. At -0.24
            // radians, a point 0.74 up moves about 0.18 to the rear.
            Made.At(Matrix4x4.CreateRotationX(-0.24f), _ =>
            {
                Made.Box(new(0, 0.38f, -0.06f), new(0.38f, 0.58f, 0.12f), 0.04f);
                Made.Box(new(0, 0.74f, -0.06f), new(0.22f, 0.16f, 0.10f), 0.03f);
            });
        }));
        return this;
    }

    public Fitter SteeringWheel(float x, float y, float z)
    {
        // Up and backwards, towards the driver. The local Z axis follows this, so the column,
        // drawn to local -0.5, runs forward and down.
        var facing = new Vector3(0, 0.45f, -1);
        Made.At(Solid.Facing(new(x, y, z), facing), _ =>
        {
            int steps = IsFine ? 14 : 7;
            var ring = new Vector3[steps + 1];
            // The last point falls on the first again, a full turn later, which closes the ring;
            // so the tube needs no lids.
            for (int i = 0; i <= steps; i++)
                ring[i] = new Vector3(MathF.Cos(i * MathF.Tau / steps), MathF.Sin(i * MathF.Tau / steps), 0) * 0.16f;
            Made.Of(Surface.Black).Tube(ring, 0.016f, sides: 6, bend: 0, lids: false);
            Made.Of(Surface.Steel).Tube([new(0, 0, 0), new(0, 0, -0.5f)], 0.02f, sides: 6);
            Made.Box(new(0.30f, 0.03f, 0.01f), 0);
        });
        return this;
    }

    /// <summary>Long arms and springs from the body to a wheel; both sides.</summary>
    public Fitter Arms(Axle axle, float half)
    {
        float y = axle.Radius, inner = axle.OuterX - axle.Width;
        Made.BothSides(_ =>
        {
            // Two legs start 0.20 ahead of and behind the axle and meet at one point by the wheel,
            // forming a triangle. The upper pair is drawn only in fine models.
            foreach (float reach in (ReadOnlySpan<float>)[0.20f, -0.20f])
            {
                Made.Of(Surface.Steel).Tube([new(half, y + 0.02f, axle.Z + reach), new(inner + 0.03f, y - 0.04f, axle.Z)], 0.02f, sides: 8);
                if (IsFine) Made.Tube([new(half, y + 0.16f, axle.Z + reach), new(inner + 0.03f, y + 0.08f, axle.Z)], 0.016f, sides: 8);
            }
            Made.Of(Surface.DarkSteel).Rod(new(inner - 0.02f, y, axle.Z), new(inner + 0.06f, y, axle.Z), 0.10f, 0.01f);
            Spring(new(inner - 0.10f, y, axle.Z), new(half + 0.04f, y + 0.50f, axle.Z + (axle.Z > 0 ? -0.14f : 0.14f)));
        });
        // This box holds the arms' inner ends: it reaches 2 cm past half on each side, 0.23 fore
        // and aft against their 0.20, and from y - 0.02 to y + 0.18 in height.
        Made.Of(Surface.DarkSteel).Box(new(0, y + 0.08f, axle.Z), new(half * 2 + 0.04f, 0.20f, 0.46f), 0.03f);
        return this;
    }

    /// <summary>
    /// An engine in the open tail at nine tenths of full size, with an exhaust on each side.
    /// </summary>
    public Fitter RearEngine(float z, float y)
    {
        Engine(new(0, y + 0.10f, z), Intake.Filter, Surface.Red, 0.9f);
        Made.BothSides(_ =>
        {
            Made.Of(Surface.Chrome).Tube([new(0.20f, y + 0.10f, z), new(0.34f, y, z - 0.10f), new(0.30f, y + 0.08f, z - 0.45f)], 0.035f,
                bend: 0.10f);
            // The end pipe begins 5 cm before the chrome tube stops, so the joint is covered.
            Pipe(new(0.30f, y + 0.07f, z - 0.40f), new(0.30f, y + 0.20f, z - 0.68f), 0.045f);
        });
        return this;
    }
}
