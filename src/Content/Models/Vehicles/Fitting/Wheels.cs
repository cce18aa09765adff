/*
 * Builds one wheel as a new Solid from an axle's radius and width and a rim style. Make works out
 * the tread, the bead radius and half the width, then calls Tyre for the rubber, with Ring for a
 * light band on some styles, and Dish for the metal inside the bead. Dish in turn calls Spokes,
 * which draws the style's pattern in a frame shifted along the axle. The Solid's IsFine decides at
 * each stage how many sides and small parts are made.
 */
using System.Numerics;

namespace Sorvik.Content;

/// <summary>The styles of wheel rim.</summary>
public enum Rim { Mag, Steel, Fins, OffRoad, Wire, Reaper }

/// <summary>Makes wheels centred on the origin, with the axle along x and the outer face to the right.</summary>
internal static class Wheels
{
    /// <summary>A tyre's look: how deep the lugs are cut, how many there are, and whether a light ring runs round it.</summary>
    private readonly record struct Tread(int Lugs, float Depth, bool Ring);

    /// <summary>The four points of a tread period, as shares of it: lug start, lug top, gap start, gap bottom.</summary>
    private static readonly float[] steps = [0, 0.07f, 0.5f, 0.57f];

    public static Solid Make(Axle axle, Rim rim, float detail)
    {
        var wheel = new Solid { Detail = detail };
        var tread = rim switch
        {
            Rim.OffRoad or Rim.Reaper => new Tread(14, 0.030f, false),
            Rim.Mag or Rim.Wire => new Tread(18, 0.010f, true),
            _ => new Tread(18, 0.010f, false),
        };
        // Wide low tyres on sports cars, high ones on trucks.
        float bead = axle.Radius * (rim is Rim.OffRoad or Rim.Reaper ? 0.60f : 0.68f), face = axle.Width / 2;
        // Turns z onto the axle. In the methods called here z is 0 in the wheel's middle, +face at
        // the outer side and -face at the inner one.
        wheel.At(Solid.Facing(default, Vector3.UnitX), _ =>
        {
            Tyre(wheel, axle.Radius, bead, face, tread);
            Dish(wheel, bead, face, rim);
        });
        return wheel;
    }

    private static void Tyre(Solid wheel, float radius, float bead, float face, Tread tread)
    {
        wheel.Of(Surface.Rubber);
        // A fine tyre needs exactly four sides for each lug, 72 for 18 lugs, because the step
        // table is read by k % 4. At k = sides the turn is then exactly 1, which closes the tyre.
        int sides = wheel.IsFine ? tread.Lugs * 4 : 14;
        float shoulder = face - 0.035f, wall = radius - (radius - bead) * 0.35f;
        (float Radius, float Z, int Cut)[] profile =
        [
            (bead, face - 0.012f, 0), (wall, face, 0), (radius - 0.02f, face - 0.012f, 1), (radius, shoulder, 1), (radius, 0, 0),
            (radius, -shoulder, 2), (radius - 0.02f, -face + 0.012f, 2), (bead, -face, 0),
        ];
        // Keeps both beads, the outer wall and the two tread edges. The indices depend on the
        // order of the list above.
        if (!wheel.IsFine) profile = [profile[0], profile[1], profile[3], profile[5], profile[7]];
        for (int i = 1; i < profile.Length; i++)
            for (int k = 0; k < sides; k++)
                wheel.Quad(At(profile[i - 1], k), At(profile[i], k), At(profile[i], k + 1), At(profile[i - 1], k + 1), 0);
        if (tread.Ring) Ring(wheel, bead, face, radius);

        Vector3 At((float Radius, float Z, int Cut) ring, int k)
        {
            if (!wheel.IsFine) return Round(ring.Radius, k / (float)sides, ring.Z);
            // Four steps make a lug and a gap with steep walls between them; left and right take turns.
            float turn = (k / 4 + steps[k % 4]) / tread.Lugs;
            // Cut 1 is low where k % 4 is 1 or 2, Cut 2 where it is 3 or 0, so one side has a gap
            // where the other has a lug. Cut 0 keeps its full radius.
            bool isGap = ring.Cut > 0 && ((k + 2 * ring.Cut) % 4 is 0 or 3);
            return Round(ring.Radius - (isGap ? tread.Depth : 0), turn, ring.Z);
        }
    }

    /// <summary>
    /// Here turn is a share of the full circle, starting at +x: 0.25 is a quarter.
    /// </summary>
    private static Vector3 Round(float radius, float turn, float z)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return new Vector3(cos * radius, sin * radius, z);
    }

    private static void Ring(Solid wheel, float bead, float face, float radius)
    {
        // Starts 22% of the way from bead to tread: bead 0.24 and radius 0.34 give a ring from
        // 0.262 to 0.279. It stands up to 0.004 past face, the tyre's widest plane.
        float inner = bead + (radius - bead) * 0.22f, outer = inner + 0.017f;
        if (!wheel.IsFine)
        {
            wheel.Of(Surface.Cream).Spin([(inner, face + 0.004f), (outer, face + 0.002f)], 28, 0);
            return;
        }
        wheel.Of(Surface.Cream).Spin([(inner, face - 0.004f), (inner, face + 0.004f), (outer, face + 0.004f), (outer, face - 0.002f)], 36,
            0);
    }

    private static void Dish(Solid wheel, float bead, float face, Rim rim)
    {
        var (metal, accent) = rim switch
        {
            Rim.OffRoad => (Surface.Black with { Roughness = 0.5f }, Surface.Red),
            Rim.Wire => (Surface.Brass, Surface.Brass),
            Rim.Reaper => (Surface.DarkSteel, Surface.Red),
            Rim.Steel => (Surface.Alloy with { Roughness = 0.5f }, Surface.Chrome),
            _ => (Surface.Alloy, Surface.Chrome),
        };
        float back = face - (rim is Rim.Wire or Rim.Steel ? 0.10f : 0.07f), lip = face - 0.004f;
        // The profile ends 0.012 beyond the bead, overlapping the tyre so that no slit shows
        // between rubber and metal.
        wheel.Of(metal).Spin(wheel.IsFine
            ? [(bead - 0.035f, back), (bead - 0.02f, lip - 0.012f), (bead - 0.008f, lip), (bead + 0.012f, lip - 0.012f)]
            : [(bead - 0.035f, back), (bead + 0.012f, lip)], 28, 0.6f);
        wheel.Of(Surface.Black).Spin([(0, back - 0.05f), (bead, back - 0.05f)], 20);
        // In this frame z 0 lies just behind the dish's back. The reach ends 0.01 beyond the
        // dish's inner edge, so the spokes' outer ends run into it.
        wheel.At(Matrix4x4.CreateTranslation(0, 0, back - 0.005f), _ => Spokes(wheel, bead - 0.025f, rim, metal, accent));
        // The wheel's inner face, which is seen from the other side of the car.
        wheel.Of(Surface.Black).Spin([(bead, -face + 0.03f), (0, -face + 0.03f)], 16);
    }

    private static void Spokes(Solid wheel, float reach, Rim rim, Surface metal, Surface accent)
    {
        float hub = reach * 0.27f;
        switch (rim)
        {
            case Rim.Steel:
                wheel.Of(metal).Spin([(hub, 0.05f), (reach * 0.62f, 0.055f), (reach * 0.78f, 0.02f), (reach, 0.005f)], 24);
                if (wheel.IsFine)
                    Round(10, reach * 0.84f, turn => wheel.Of(Surface.Black).Rod(new(0, 0, 0.008f), new(0, 0, 0.022f), 0.018f, 0, 6));
                Cap(hub * 1.5f, 0.085f);
                break;
            case Rim.Wire:
                int wires = wheel.IsFine ? 20 : 8;
                Round(wires, 0, turn =>
                {
                    // Neighbouring wires lean opposite ways by 0.3 radians and start at different
                    // depths. Both wire counts are even, so the change also holds between the last
                    // wire and the first.
                    float lean = turn % 2 == 0 ? 0.3f : -0.3f;
                    var end = new Vector3(MathF.Cos(lean), MathF.Sin(lean), 0) * reach;
                    wheel.Of(metal).Tube([new Vector3(hub * 0.7f, 0, turn % 2 == 0 ? 0.06f : 0.02f), end], wheel.IsFine ? 0.008f : 0.014f,
                        sides: 3, lids: false);
                });
                Cap(hub, 0.10f);
                break;
            case Rim.Fins:
                Spoke(10, 0.018f, 0.026f, 0.03f);
                Cap(hub, 0.06f);
                break;
            case Rim.Reaper:
                Spoke(8, 0.045f, 0.03f, 0.035f, Surface.Red);
                // This point takes the cap's place. The frame lies 0.075 behind face, so the tip
                // stands 0.125 beyond the tyre's side.
                wheel.Of(Surface.Blade).Spin([(0, 0.20f), (hub * 0.8f, 0.04f)], 8, 0.6f);
                break;
            case Rim.OffRoad:
                Spoke(8, 0.028f, 0.045f, 0.035f);
                Cap(hub, 0.07f);
                break;
            default:
                Spoke(5, 0.035f, 0.075f, 0.04f);
                Cap(hub, 0.075f);
                break;
        }
        if (wheel.IsFine && rim is not (Rim.Wire or Rim.Reaper))
            Round(5, hub * 1.25f, _ => wheel.Of(Surface.Chrome).Rod(new(0, 0, 0.03f), new(0, 0, 0.05f), 0.011f, 0, 6));

        void Cap(float radius, float height) =>
            wheel.Of(accent).Spin([(0, height), (radius * 0.7f, height - 0.008f), (radius, height - 0.03f), (radius, 0)], 16, 0.4f);

        // The half width goes from half near the hub to outerHalf at the rim. A spoke starts at
        // 0.6 of the hub radius, so its root is covered by the cap or point.
        void Spoke(int count, float half, float outerHalf, float thick, Surface? own = null) => Round(count, 0, _ =>
        {
            Vector2[] outline = [new(hub * 0.6f, -half), new(hub * 0.6f, half), new(reach, outerHalf), new(reach, -outerHalf)];
            wheel.Of(own ?? metal).Sheet(outline, thick, wheel.IsFine ? 0.008f : 0);
        });

        void Round(int count, float away, Action<int> build)
        {
            for (int i = 0; i < count; i++)
            {
                int turn = i;
                // The left matrix applies first: a piece is moved out along x, then turned about
                // the axle. The other way round, all pieces would sit at one spot, each only
                // turned in place.
                wheel.At(Matrix4x4.CreateTranslation(away, 0, 0) * Matrix4x4.CreateRotationZ(i * MathF.Tau / count), _ => build(turn));
            }
        }
    }
}
