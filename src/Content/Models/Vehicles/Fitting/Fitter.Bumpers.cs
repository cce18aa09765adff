/*
 * Builds the bumper parts of a car as chained calls that return the same fitter. The methods place
 * their pieces through OnBumper, which turns a fraction across the car and two offsets into a
 * point on the bumper's line, so a part bends with the body and AtRear turns it round for the
 * tail. They share the solid in Made, whose surface stays set until the next Made.Of, so the
 * surface has to be chosen before the shapes that should have it. Saw stands apart: it draws on a
 * solid passed to it and uses no car.
 */
using System.Numerics;

namespace Sorvik.Content;

// Building blocks for front and rear parts. All follow the outline of the body at bumper height.
internal sealed partial class Fitter
{
    /// <summary>Builds at the tail instead of the nose, with everything facing backwards.</summary>
    public bool AtRear { get; init; }

    /// <summary>
    /// Multiplies offsets along Z only, so "ahead" means away from the car at both ends.
    /// </summary>
    private float Ahead => AtRear ? -1 : 1;
    private float BumperHalf => Car.BumperHalf(AtRear);

    /// <summary>
    /// A point on the bumper's line: <paramref name="across"/> from -1 to 1, <paramref name="up"/> and <paramref name="ahead"/> in metres.
    /// </summary>
    private Vector3 OnBumper(float across, float up = 0, float ahead = 0)
    {
        // The outline is worked out on first use and then kept for the many calls that follow.
        bumper ??= Across(Car.BumperHeight, BumperHalf, 0.05f, atRear: AtRear);
        // A car with a frame has its bumper straight across the frame's end. Without one, the line
        // follows the body.
        if ((AtRear ? Car.FrameEnd : Car.FrameStart) is { } end)
            return new Vector3(across * BumperHalf, Car.BumperHeight + up, end + ahead * Ahead);
        // Maps -1 to 1 onto the points' indices: with 21 points, 0.5 gives index 15.
        float at = (across + 1) / 2 * (bumper.Length - 1);
        // Keeps i + 1 within the array. At 1 the last pair is used with a weight of 1, and beyond
        // the ends, as at the plough's 1.06, Lerp carries the outer segment on in a straight line.
        // The outline needs at least two points, since Clamp throws when its upper limit is below
        // 0.
        int i = Math.Clamp((int)at, 0, bumper.Length - 2);
        return Vector3.Lerp(bumper[i], bumper[i + 1], at - i) + new Vector3(0, up, ahead * Ahead);
    }

    /// <summary>
    /// Holds the line of one end only, which is enough because AtRear cannot change after the
    /// fitter is made.
    /// </summary>
    private Vector3[]? bumper;

    /// <summary>Box steel from side to side.</summary>
    public Fitter Beam(float height, float thick, Surface surface, float up = 0, float ahead = 0)
    {
        int pieces = IsFine ? 6 : 4;
        Made.Of(surface);
        for (int i = 0; i < pieces; i++)
        {
            // The points lie on the outer face, so the thickness is added here, while the caps
            // below are centred and add half of it.
            Vector3 a = OnBumper(2f * i / pieces - 1, up, ahead + thick), b = OnBumper(2f * (i + 1) / pieces - 1, up, ahead + thick);
            Bar(a, b, height, thick, AtRear);
        }
        foreach (float end in (ReadOnlySpan<float>)[-1, 1])
            Made.Box(OnBumper(end, up, ahead + thick / 2), new Vector3(0.012f, height, thick), 0);
        return Holders(up);
    }

    /// <summary>The bumper's supports: two arms out of the frame.</summary>
    private Fitter Holders(float up = 0)
    {
        Made.Of(Surface.Black);
        // The arms reach from 0.26 behind the line to 0.04 ahead of it, so they end inside the
        // beam or behind the boards.
        Made.BothSides(_ => Made.Box(OnBumper(0.5f, up, -0.11f), new Vector3(0.07f, 0.07f, 0.3f), 0));
        return this;
    }

    /// <summary>A pipe along the whole line, its ends bent back.</summary>
    public Fitter Rail(float up, float ahead, float radius, Surface? surface = null, float reach = 1)
    {
        var back = new Vector3(0, 0, -0.2f * Ahead);
        // The pipe touches the line at four places and runs straight between them. The reach must
        // stay above 0.4, or the pipe would double back on itself.
        Made.Of(surface ?? Surface.DarkSteel).Tube(
            [OnBumper(-reach, up, ahead) + back, OnBumper(-reach, up, ahead), OnBumper(-0.4f, up, ahead), OnBumper(0.4f, up, ahead),
                OnBumper(reach, up, ahead), OnBumper(reach, up, ahead) + back],
            radius, bend: 0.08f);
        return this;
    }

    /// <summary>A bent pipe that stands on the bumper and guards the radiator.</summary>
    public Fitter Hoop(float across, float high, float radius = 0.024f, float ahead = 0.07f)
    {
        Vector3 a = OnBumper(-across, 0, ahead), b = OnBumper(across, 0, ahead), up = new(0, high, 0);
        Made.Of(Surface.DarkSteel).Tube([a, a + up, b + up, b], radius, bend: 0.1f);
        return this;
    }

    public Fitter Uprights(int count, float across, float high, float ahead = 0.07f)
    {
        // Coarse models get about half the bars, rounded up: 6 become 3 and 5 also become 3.
        if (!IsFine) count = (count + 1) / 2;
        Made.Of(Surface.DarkSteel);
        for (int i = 0; i < count; i++)
        {
            // Spreads the bars evenly, so 3 bars over 0.4 stand at -0.4, 0 and 0.4. One bar goes
            // to the middle, as the formula would divide 0 by 0.
            float at = count == 1 ? 0 : across * (2f * i / (count - 1) - 1);
            Made.Tube([OnBumper(at, 0, ahead), OnBumper(at, high, ahead)], 0.016f, sides: 8, lids: false);
        }
        return this;
    }

    public Fitter BumperLamps(int count, float across, float up, float radius, float ahead = 0.10f)
    {
        for (int i = 0; i < count; i++)
        {
            float at = count == 1 ? 0 : across * (2f * i / (count - 1) - 1);
            var place = OnBumper(at, up, ahead);
            // The housing is spun in a frame that faces outwards, so its negative depths run back
            // towards the car behind the lens.
            Made.At(Solid.Facing(place, new Vector3(0, 0, Ahead)),
                _ => Made.Of(Surface.Black).Spin([(radius, 0), (radius * 0.8f, -0.06f), (0, -0.08f)], 12));
            Lamp(place, new Vector3(0, 0, Ahead), radius, AtRear ? Surface.TailLamp : Surface.HeadLamp);
        }
        return this;
    }

    /// <summary>Spikes that point ahead, the outer ones also outwards.</summary>
    public Fitter Spikes(int count, float length, float radius, Surface? surface = null, float up = 0, float ahead = 0.06f, float lift = 0)
    {
        Made.Of(surface ?? Surface.Blade);
        for (int i = 0; i < count; i++)
        {
            // The factor 0.96 keeps the outer feet off the very ends. The count must be at least
            // 2, because 1 would make the place NaN.
            float at = 0.96f * (2f * i / (count - 1) - 1);
            var foot = OnBumper(at, up, ahead);
            // The sideways part grows with the square of the distance but keeps its sign: about
            // 0.18 at 0.48 and 0.74 at 0.96. Normalizing keeps the spikes equally long whatever
            // their slant.
            Made.Spike(foot, foot + Vector3.Normalize(new Vector3(at * MathF.Abs(at) * 0.8f, lift, Ahead)) * length, radius);
        }
        return this;
    }

    /// <summary>Flat blades like the teeth of a shark, on edge.</summary>
    public Fitter Blades(int count, float length, Surface? surface = null, float up = 0, float ahead = 0.05f)
    {
        Made.Of(surface ?? Surface.Blade);
        for (int i = 0; i < count; i++)
        {
            float at = 0.94f * (2f * i / (count - 1) - 1);
            Vector3 foot = OnBumper(at, up, ahead), tip = new(at * 0.10f, -0.03f, Ahead * length), side = new(0.016f, 0, 0),
                high = new(0, 0.075f, 0);
            Vector3 a = foot + high, b = foot - high, c = foot + tip;
            // At the tail the blade is mirrored along Z, which reverses the winding of its faces.
            // The corner order is swapped to keep them facing outwards.
            bool turned = Ahead < 0;
            foreach (float sign in (ReadOnlySpan<float>)[-1, 1])
            {
                if (sign > 0 != turned) Made.Triangle(a + side * sign, c, b + side * sign);
                else Made.Triangle(b + side * sign, c, a + side * sign);
            }
            // The upper edge is ground bright.
            Made.Quad(turned ? a + side : a - side, c, c, turned ? a - side : a + side, 1);
            // The tip is given twice, so the quad shrinks to a triangle that closes the lower edge
            // between the two flat sides.
            Made.Quad(turned ? b - side : b + side, c, c, turned ? b + side : b - side, 1);
        }
        return this;
    }

    /// <summary>The offset from the bumper down to a plough's scraper: near the road, but limited on tall cars.</summary>
    private float PloughFoot => MathF.Max(0.13f - Car.BumperHeight, -0.3f);

    /// <summary>A snow plough: a bent shield with ribs, a scraper and a striped band.</summary>
    public Fitter Plough(float high, float reach, Surface shield, Surface? stripes = null)
    {
        // The foot is relative to the bumper. At a bumper height of 0.40 it is -0.27, which puts
        // the scraper 0.13 above the road. At 0.72 the limit of -0.3 applies and it hangs at 0.42.
        float low = PloughFoot, top = low + high;
        int columns = IsFine ? 6 : 2;
        for (int i = 0; i < columns; i++)
        {
            float a = 2f * i / columns - 1, b = 2f * (i + 1) / columns - 1;
            Sheet(a, b, top, low + 0.10f, shield);
            Sheet(a, b, low + 0.10f, low, Surface.Steel);
        }
        if (stripes is { } color)
            for (int i = -4; i < 4; i++)
            {
                // Eight slanted stripes, the last ending at 0.9125 + 0.06, still on the shield.
                // They lie 0.006 in front of it so the two surfaces do not flicker through each
                // other.
                float a = (i + 0.25f) / 4, b = (i + 0.65f) / 4, y = low + high * 0.62f;
                Made.Of(color).Quad(On(a, y - 0.06f, 0.006f), On(b, y - 0.06f, 0.006f), On(b + 0.06f, y + 0.06f, 0.006f),
                    On(a + 0.06f, y + 0.06f, 0.006f), 0);
            }
        Made.Of(Surface.DarkSteel);
        for (int i = 0; i <= (IsFine ? 6 : 2); i++)
        {
            // Gives the same places as the edges of the columns above, in thirds or in whole
            // steps, so the ribs cover the joints between the sheets.
            float at = IsFine ? i / 3f - 1 : i - 1;
            Made.Tube([On(at, low + 0.02f, 0.012f), On(at, top + 0.02f, 0.02f)], 0.016f, sides: 6);
        }
        Made.Of(Surface.Black);
        // On widens by 1.06, so 0.47 lands at 0.498 and the arm runs almost straight ahead from
        // 0.5.
        Made.BothSides(_ => Made.Tube([OnBumper(0.5f, 0, -0.2f), On(0.47f, 0, -0.02f)], 0.035f, sides: 6, lids: false));
        return this;

        // The shield leans back in its middle and comes forward again at the foot.
        Vector3 On(float at, float up, float off = 0)
        {
            // The lean is 0 at the foot and 1 at the top. The sine is 0 at both and takes away the
            // full 0.10 halfway up.
            float lean = (up - low) / high, hollow = 0.10f * MathF.Sin(lean * MathF.PI);
            // The shield is pointed like a wedge: with a reach of 0.36 its foot is 0.372 ahead in
            // the middle and 0.12 at the ends.
            return OnBumper(at * 1.06f, up, reach * (1 - MathF.Abs(at)) * 0.7f + 0.12f - hollow + off);
        }

        void Sheet(float a, float b, float from, float to, Surface surface)
        {
            // Only a high sheet is split into rows, which it needs to show the hollow. The
            // scraper, 0.10 high, stays one piece.
            int rows = IsFine && from - to > 0.15f ? 3 : 1;
            Made.Of(surface);
            for (int k = 0; k < rows; k++)
            {
                float y0 = from + (to - from) * k / rows, y1 = from + (to - from) * (k + 1) / rows;
                Made.Quad(On(a, y1), On(b, y1), On(b, y0), On(a, y0), 0.3f);
                // The back, 0.03 behind, lists its corners the other way round so that it is seen
                // from the car's side.
                Made.Quad(On(b, y1, -0.03f), On(a, y1, -0.03f), On(a, y0, -0.03f), On(b, y0, -0.03f), 0.1f);
            }
        }
    }

    /// <summary>Teeth along the foot of a plough.</summary>
    public Fitter Teeth(int count, float length, float reach)
    {
        float low = PloughFoot + 0.02f;
        Made.Of(Surface.Blade);
        for (int i = 0; i < count; i++)
        {
            float at = 2f * i / (count - 1) - 1;
            // Follows the wedge of Plough but leaves out the hollow, which so near the foot is
            // only about 0.01. The reach has to be the plough's own, and the count at least 2.
            var foot = OnBumper(at * 1.05f, low, reach * (1 - MathF.Abs(at)) * 0.7f + 0.12f);
            Made.Spike(foot, foot + new Vector3(at * 0.05f, -0.03f, length * Ahead), 0.03f);
        }
        return this;
    }

    /// <summary>Two horns that sweep out and forward.</summary>
    public Fitter Horns(float length, float radius)
    {
        var root = OnBumper(0.16f, 0.12f, 0.10f);
        Made.Of(Surface.Bone);
        // The tube thins from its full radius to 0.008 at the tip. Its bend grows with the length,
        // so long and short horns curve alike.
        Made.BothSides(_ => Made.Tube(
            [root, root + new Vector3(length * 0.45f, 0.02f, 0.04f * Ahead), root + new Vector3(length * 0.85f, 0.10f, 0.16f * Ahead),
                root + new Vector3(length, 0.36f, 0.34f * Ahead)],
            radius, sides: 10, endRadius: 0.008f, bend: length * 0.3f));
        Made.Of(Surface.DarkSteel);
        // A collar a quarter thicker than the horn covers its root.
        Made.BothSides(_ => Made.Tube([root - new Vector3(0.02f, 0, 0), root + new Vector3(0.05f, 0, 0)], radius * 1.25f));
        return this;
    }

    public Fitter Skull(float size, float up = 0.14f)
    {
        var place = OnBumper(0, up, 0.16f);
        Made.At(Solid.Facing(place, new Vector3(0, 0, Ahead)), _ =>
        {
            Made.Of(Surface.Bone).Ball(new(0, size * 0.25f, -size * 0.2f), new(size * 0.8f, size * 0.75f, size * 0.9f), 14);
            Made.Box(new(0, -size * 0.55f, size * 0.12f), new(size * 0.85f, size * 0.6f, size * 0.7f), size * 0.14f);
            Made.Of(Surface.Black);
            Made.BothSides(_ => Made.Ball(new(size * 0.34f, size * 0.12f, size * 0.55f), new(size * 0.22f, size * 0.24f, size * 0.18f), 8));
            Made.Box(new(0, -size * 0.22f, size * 0.48f), new(size * 0.14f, size * 0.18f, size * 0.12f), 0);
            if (IsFine)
                for (int i = -2; i <= 2; i++)
                    Made.Box(new(i * size * 0.16f, -size * 0.72f, size * 0.47f), new(size * 0.03f, size * 0.26f, size * 0.04f), 0);
        });
        return this;
    }

    /// <summary>Links that hang between two places of the bumper.</summary>
    public Fitter Chain(float from, float to, float sag)
    {
        int links = IsFine ? 11 : 5;
        Made.Of(Surface.Steel);
        for (int i = 0; i < links; i++)
        {
            Vector3 a = Hang(i / (float)links), b = Hang((i + 1f) / links);
            // Every second link swaps width and height, as if turned by a quarter, and links are
            // 1.2 times as long as their step so that they overlap.
            Made.At(Solid.Facing((a + b) / 2, b - a),
                _ => Made.Box(new Vector3(i % 2 == 0 ? 0.036f : 0.014f, i % 2 == 0 ? 0.014f : 0.036f, Vector3.Distance(a, b) * 1.2f), 0));
        }
        return this;

        // A parabola: 4t(1 - t) is 0 at both ends, 0.75 at a quarter and 1 in the middle, where
        // the chain hangs by the full sag.
        Vector3 Hang(float t) => OnBumper(from + (to - from) * t, -sag * 4 * t * (1 - t), 0.12f);
    }

    /// <summary>Canisters in a row.</summary>
    public Fitter Cans(int count, float across = 0.5f, float up = 0.02f)
    {
        for (int i = 0; i < count; i++)
        {
            float at = count == 1 ? 0 : across * (2f * i / (count - 1) - 1);
            Can(OnBumper(at, up, 0.14f), i % 2 == 0 ? Surface.Red : Surface.Olive, 0);
        }
        return this;
    }

    /// <summary>A petrol can standing on a place.</summary>
    private void Can(Vector3 foot, Surface color, float turn) =>
        Made.At(Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(foot), _ =>
        {
            Made.Of(color).Block(new(-0.13f, 0, -0.07f), new(0.13f, 0.34f, 0.07f), 0.025f);
            if (IsFine)
            {
                // Crossed ribs on the front and back, just outside the faces at 0.07. The bar is
                // turned about its own middle first and moved afterwards.
                foreach (float z in (ReadOnlySpan<float>)[-0.072f, 0.072f])
                    foreach (float lean in (ReadOnlySpan<float>)[-0.72f, 0.72f])
                        Made.At(Matrix4x4.CreateRotationZ(lean) * Matrix4x4.CreateTranslation(0, 0.17f, z),
                            _ => Made.Box(new Vector3(0.012f, 0.26f, 0.010f), 0));
                Made.Tube([new(-0.08f, 0.33f, 0), new(-0.08f, 0.38f, 0), new(0.06f, 0.38f, 0), new(0.06f, 0.33f, 0)], 0.012f, sides: 6,
                    bend: 0.02f);
            }
            Made.Of(Surface.Steel).Rod(new(0.09f, 0.33f, 0), new(0.11f, 0.39f, 0), 0.025f, 0, 8);
        });

    /// <summary>An old tyre as a fender.</summary>
    public Fitter Tyre(float across, float up, float radius = 0.22f)
    {
        Made.At(Solid.Facing(OnBumper(across, up, 0.13f), new Vector3(0, 0, Ahead)), _ =>
            Made.Of(Surface.Rubber).Spin([(radius * 0.55f, -0.05f), (radius * 0.55f, 0.06f), (radius * 0.8f, 0.08f), (radius, 0.04f),
                (radius, -0.05f)], 18));
        return this;
    }

    /// <summary>Three tyres side by side, or two where three would cut through each other.</summary>
    public Fitter Tyres(float up)
    {
        const float Radius = 0.22f, Outer = 0.62f;
        // The outer tyres stand 0.62 of the half width from the middle, and two tyres need 0.44
        // between their centres. A half width of 0.8 gives 0.496 and three tyres, while 0.6 gives
        // 0.372 and two.
        if (Outer * BumperHalf >= 2 * Radius) Tyre(0, up, Radius);
        return Tyre(-Outer, up, Radius).Tyre(Outer, up, Radius);
    }

    /// <summary>Boards, each a little crooked.</summary>
    public Fitter Boards(int count, float high, Surface? surface = null)
    {
        for (int i = 0; i < count; i++)
        {
            // The tilt comes from the board's index, so a design looks the same whenever it is
            // built.
            float y = high * (i + 0.5f) / count, lean = 0.02f * MathF.Sin(i * 2.4f + 1);
            Vector3 a = OnBumper(-0.98f, y - lean, 0.09f), b = OnBumper(0.98f, y + lean, 0.09f);
            // A board is straight but the nose may be bowed, so both ends move out to the furthest
            // of the middle and the ends. Multiplying by Ahead lets the same Max work at the tail,
            // where further out means a smaller Z.
            a.Z = b.Z = Ahead * MathF.Max(Ahead * OnBumper(0, 0, 0.09f).Z, MathF.Max(Ahead * a.Z, Ahead * b.Z));
            Made.At(Solid.Facing((a + b) / 2, b - a),
                _ => Made.Of(surface ?? Surface.Wood).Box(new Vector3(0.03f, high / count * 0.84f, Vector3.Distance(a, b)), 0.006f));
        }
        return Holders();
    }

    /// <summary>Two spiked rollers that turn against each other between side plates. They grind whatever the nose hits.</summary>
    public Fitter Grinder(float radius)
    {
        // The axes are 1.9 radii apart and the spikes reach 1.2, so the two rollers mesh.
        foreach (float up in (ReadOnlySpan<float>)[-0.02f, radius * 1.9f - 0.02f])
        {
            Vector3 a = OnBumper(-0.86f, up, 0.20f), b = OnBumper(0.86f, up, 0.20f);
            // Both ends take the middle's Z to keep the roller straight across a curved nose.
            a.Z = b.Z = OnBumper(0, up, 0.20f).Z;
            Made.Of(Surface.DarkSteel).Rod(a, b, radius * 0.72f, 0, 12);
            Made.Of(Surface.Blade);
            int rows = IsFine ? 13 : 7;
            for (int i = 0; i < rows; i++)
                for (int k = 0; k < 3; k++)
                {
                    // Three spikes a third of a turn apart, with each row turned 0.9 radians
                    // further, so the rows wind round the roller.
                    var (sin, cos) = MathF.SinCos(i * 0.9f + k * MathF.Tau / 3);
                    // The foot lies at 0.65 of the radius, inside the roller's 0.72, so no gap
                    // shows.
                    Vector3 foot = Vector3.Lerp(a, b, (i + 0.5f) / rows) + new Vector3(0, sin, cos) * radius * 0.65f;
                    Made.Spike(foot, foot + new Vector3(0, sin, cos) * radius * 0.55f, 0.022f, 5);
                }
        }
        Made.Of(Surface.Red);
        Made.BothSides(_ => Made.Box(OnBumper(0.92f, radius * 0.9f, 0.14f), new Vector3(0.04f, radius * 4.2f, 0.36f), 0.01f));
        Mark("Grinder", OnBumper(0, radius, 0.3f));
        return Holders();
    }

    /// <summary>A round blade of radius 1 with red paint round its axle, lying flat; the game turns it.</summary>
    public static void Saw(Solid saw)
    {
        int teeth = saw.IsFine ? 18 : 9;
        saw.Of(Surface.Blade);
        for (int i = 0; i < teeth; i++)
        {
            // The tip has the same angle as its root, so a tooth rises straight out and slopes
            // down to the next root, like a ratchet.
            Vector3 root = Round(0.8f, i), tip = Round(1, i), next = Round(0.8f, i + 1);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                // The blade is thickest at the hub and thins to nothing at the tips, which have no
                // offset.
                Vector3 rim = new(0, side * 0.03f, 0), hub = new(0, side * 0.06f, 0);
                if (side > 0)
                {
                    saw.Triangle(hub, next + rim, root + rim);
                    saw.Triangle(root + rim, next + rim, tip);
                }
                else
                {
                    // Seen from below the corners run the other way, so their order is swapped to
                    // face down.
                    saw.Triangle(hub, root + rim, next + rim);
                    saw.Triangle(root + rim, tip, next + rim);
                }
            }
        }
        saw.Of(Surface.Red).Rod(new(0, -0.16f, 0), new(0, 0.16f, 0), 0.3f, 0.02f, 12);

        // For the last tooth, the next root is a full turn round and meets the first.
        Vector3 Round(float r, int tooth) => new(MathF.Cos(tooth * MathF.Tau / teeth) * r, 0, MathF.Sin(tooth * MathF.Tau / teeth) * r);
    }
}
