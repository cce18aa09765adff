/*
 * Builds large landmarks for the roadside out of simple solids, one landmark per public method. A
 * method adds its shapes to the Roadside it is given; the methods don't call one another and keep
 * no state of their own. Clad is the state to watch: it is set on the Roadside and holds for the
 * shapes that follow, so moving a shape past an assignment changes its look. Coordinates are
 * local, with y up and the driver coming from negative z, which is why signs and windows face that
 * way.
 */
using System.Numerics;
using Sorvik.Game;
using static Sorvik.Content.Builder;

namespace Sorvik.Content;

/// <summary>Power, rails, rockets and whatever else was built in the desert because there was room.</summary>
internal static class Works
{
    /// <summary>A train that stopped for ever on its bridge over the road.</summary>
    public static void TrainBridge(Roadside s)
    {
        s.Clad = Concrete;
        // The inner piers stand at -13 and 13 and reach 1.8 to either side, which leaves 22.4
        // clear at the foot for the road.
        foreach (float x in (ReadOnlySpan<float>)[-31, -13, 13, 31])
            s.Frustum(new(x - 1.8f, -2, -2.6f), new(x + 1.8f, 8.2f, 2.6f), 0.5f, 0.4f, 0.4f);
        s.Clad = Rust;
        foreach (float z in (ReadOnlySpan<float>)[-2.2f, 2.2f]) s.Truss(new(-46, 8.4f, z), new(46, 8.4f, z), 1.9f, 24, 0.34f);
        s.Box(new(-46, 9, -2), new(46, 9.5f, 2), hasBottom: true);
        (float X, uint Color, bool IsTank)[] cars = [(-34, 0x3f68a0, false), (-22.5f, 0xd8d4c4, true), (-11, 0xa8482c, false),
            (0.5f, 0x6f8a48, false), (12, 0xd8d4c4, true)];
        // The heights build on one another: the deck ends at 9.5, wheels reach from there to 10.3,
        // the frame from 10.1 to 10.9, and the bodies stand on that. Cars are 11.5 apart with
        // frames 10.4 long, so a gap of 1.1 remains between them.
        foreach (var (x, color, isTank) in cars)
        {
            s.Clad = Dark;
            s.Box(new(x - 5.2f, 10.1f, -1.5f), new(x + 5.2f, 10.9f, 1.5f), hasBottom: true);
            foreach (float w in (ReadOnlySpan<float>)[-3.6f, 3.6f]) s.Box(new(x + w - 1.1f, 9.5f, -1.4f), new(x + w + 1.1f, 10.3f, 1.4f));
            s.Clad = Clad.Of(color, isTank ? Cover.Paint : Cover.Corrugated);
            // The end towards the road is closed.
            float end = x < 0 ? 5 : -5;
            // The end at the second point is the closed one, so the sign of the offset picks the
            // order: the tank at -22.5 runs from -27.5 to -17.5, the one at 12 from 17 to 7. Its
            // radius of 1.75 sinks it 0.05 into the frame.
            if (isTank) s.Rod(new(x - end, 12.6f, 0), new(x + end, 12.6f, 0), 1.75f, -1, 12, hasEnd: true);
            else s.Box(new(x - 5.1f, 10.9f, -1.7f), new(x + 5.1f, 14.3f, 1.7f), 0.08f);
        }
        // The engine, yellow and red.
        s.Clad = Yellow;
        s.Box(new(18.5f, 10, -1.7f), new(31, 12.8f, 1.7f), 0.12f);
        s.Box(new(26.5f, 12.8f, -1.8f), new(30, 15, 1.8f), 0.12f);
        s.Clad = Red;
        // The stripe stands 0.08 out from the body, and the window band 0.06 out from the cab.
        // With equal widths their faces would share a plane.
        s.Box(new(18.4f, 10.9f, -1.78f), new(31.1f, 11.6f, 1.78f));
        s.Clad = Dark;
        s.Box(new(27, 13.5f, -1.86f), new(29.5f, 14.5f, 1.86f));
        s.Spot(RoadSpot.Kind.Smoke, new(21, 13, 0), 14, 0x50484a);
    }

    /// <summary>
    /// Blades are placed from the hub by two directions at right angles, so a wheel needs no
    /// rotation matrix.
    /// </summary>
    public static void WindWheels(Roadside s)
    {
        // In a row that leads along the road into the distance.
        for (int i = 0; i < 5; i++)
        {
            // x alternates between -9 and 4, z goes from -19 to 19 in steps of 9.5, and the height
            // cycles through 23, 26 and 29.
            float x = i % 2 * 13 - 9, z = i * 9.5f - 19, high = 23 + i % 3 * 3;
            s.Clad = White;
            s.Rod(new(x, -4, z), new(x, high, z), 0.95f, 0.5f, 10);
            s.Box(new(x - 0.8f, high - 0.7f, z - 1.6f), new(x + 0.8f, high + 0.8f, z + 2.4f), 0.2f, hasBottom: true);
            // The blades turn in a plane 2 in front of the tower's axis, well clear of the tower,
            // whose radius is 0.5 at the top.
            var hub = new Vector3(x, high, z - 2);
            s.Rod(hub + new Vector3(0, 0, 0.5f), hub - new Vector3(0, 0, 0.7f), 0.7f, 0.3f, 8, hasEnd: true);
            for (int blade = 0; blade < 3; blade++)
            {
                // One has lost a blade.
                if (i == 1 && blade == 2) continue;
                // Around takes a fraction of a full turn. Thirds spread the blades, 0.13 per wheel
                // keeps neighbours from standing alike, and the extra quarter makes side
                // perpendicular to along.
                Vector3 along = Around(blade / 3f + i * 0.13f), side = Around(blade / 3f + i * 0.13f + 0.25f);
                s.Clad = White;
                s.Fin(hub + along * 0.5f - side * 0.3f, hub + along * 0.5f + side * 0.4f, hub + along * 9 + side * 0.25f,
                    hub + along * 9 - side * 0.1f);
                s.Clad = Red;
                // The red tip starts at the same two corners where the white part ends and goes
                // round in the same order, so the blade has no gap and both parts face the same
                // way.
                s.Fin(hub + along * 9 - side * 0.1f, hub + along * 9 + side * 0.25f, hub + along * 10.6f + side * 0.1f,
                    hub + along * 10.6f);
            }
            s.Spot(RoadSpot.Kind.Halo, new(x, high + 1.2f, z), 2.4f, 0xff3020);
        }
    }

    /// <summary>The road leads through a gap in the wall.</summary>
    public static void Dam(Roadside s)
    {
        // One set of positive x values serves both halves of the wall; OnSide takes them to the
        // left or right of the road.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            s.OnSide(side, () =>
            {
                for (int i = 0; i < 5; i++)
                {
                    // Sections of 10 stand edge to edge from 12 to 62. Their shades alternate,
                    // which keeps the joints visible.
                    float x = 12 + i * 10, end = x + 10;
                    s.Clad = Concrete * (i % 2 == 0 ? 1 : 0.93f);
                    s.Frustum(new(x, -3, -7), new(end, 22, 5), 0, 1, 5.5f);
                    s.Clad = Concrete * 0.85f;
                    // The rib is centred on its section, at x + 5, and ends at 18, below the
                    // wall's top at 22.
                    s.Frustum(new(x + 3.8f, -3, -8.6f), new(x + 6.2f, 18, -3), 0.2f, 0, 4.5f);
                }
                s.Clad = Concrete * 1.08f;
                s.Box(new(11.4f, 22, -2.6f), new(62, 23.2f, 5), hasBottom: true);
                s.Clad = DarkSteel;
                for (float x = 13; x < 60; x += 6) s.Beam(new(x, 23.2f, -2.2f), new(x, 24.6f, -2.2f), 0.2f);
                // Spillways, with the last water's stains.
                s.Clad = Dark;
                // 22 and 42 are joints between sections, so the pipes come out between the ribs,
                // which are centred on 17, 27, 37 and so on. The closed end is the one at -6.3,
                // towards the driver.
                foreach (float x in (ReadOnlySpan<float>)[22, 42]) s.Rod(new(x, 7, -2), new(x, 7, -6.3f), 1.9f, -1, 12, hasEnd: true);
                s.Clad = Concrete;
                s.Frustum(new(9.9f, -1, -8), new(12.4f, 12, 6), 0.6f, 0.6f, 2);
            });
        s.Clad = Yellow;
        // The truss spans the gap and runs 0.6 into the caps, which begin at 11.4 on both sides.
        s.Truss(new(-12, 22.4f, 0), new(12, 22.4f, 0), 1.8f, 8, 0.4f);
        // The picture takes a corner, then its width and its drop as vectors: it starts at -3 and
        // is 6 wide, so it hangs centred over the road.
        Props.Picture(s, Sign.DryWells, new(-3, 21.8f, -0.5f), new(6, 0, 0), new(0, -3.6f, 0), lamp: 0.6f);
    }

    public static void Rocket(Roadside s)
    {
        s.Clad = Concrete;
        s.Frustum(new(-9, -2, -9), new(9, 1.4f, 9), 2, 2, 2);
        s.Clad = White;
        // A second radius of -1 keeps the first one along the whole rod. The body thus still
        // measures 2.3 at height 21, where the nose begins with the same radius.
        s.Rod(new(0, 3.6f, 0), new(0, 21, 0), 2.3f, -1, 16);
        s.Rod(new(0, 21, 0), new(0, 27.5f, 0), 2.3f, 0.15f, 16);
        s.Clad = Dark;
        s.Rod(new(0, 3.6f, 0), new(0, 1.6f, 0), 1.3f, 2, 12);
        // The bands are 0.04 and 0.05 thicker than the body, enough to show on its surface.
        s.Rod(new(0, 17.4f, 0), new(0, 18.4f, 0), 2.34f, -1, 16);
        s.Clad = Red;
        s.Rod(new(0, 9, 0), new(0, 10.4f, 0), 2.35f, -1, 16);
        for (int i = 0; i < 4; i++)
        {
            // The extra eighth of a turn puts the fins on the diagonals. Their inner edge at 2.2
            // lies inside the body's radius of 2.3, so they join it without a gap.
            var way = Around(i / 4f + 0.125f);
            s.Fin(way.XZ(2.2f, 3.4f), way.XZ(5.2f, 2), way.XZ(5.2f, 4), way.XZ(2.2f, 9));
        }
        s.Clad = Rust;
        s.Lattice(new(6.6f, 1, 2), 26, 1.6f, 1.6f, 8, 0.3f);
        // The arms end about 2.24 from the axis, just inside the hull.
        foreach (float y in (ReadOnlySpan<float>)[12, 19]) s.Truss(new(5.4f, y, 1.4f), new(2.2f, y, 0.4f), 1.1f, 3, 0.22f);
        s.Spot(RoadSpot.Kind.Smoke, new(-1, 1.4f, -3), 9, 0xe8e4dc);
        s.Spot(RoadSpot.Kind.Halo, new(6.6f, 27.4f, 2), 3, 0xff3020);
    }

    public static void CoolingTowers(Roadside s)
    {
        // The feet have radii of about 8.8 and 10.4 and the centres are 20.5 apart, so the towers
        // clear each other by little more than 1. Check this before moving or enlarging one.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-6, -6, 0.85f), (9, 8, 1)])
        {
            // Height and radius of the outline from foot to rim, before scaling; the waist is at
            // 18. Neighbouring pairs become one tapered rod, so six rings give five sections, and
            // index 4 is the red one at the rim.
            ReadOnlySpan<(float Y, float R)> rings = [(-3, 10.4f), (5, 8.6f), (12, 7), (18, 6.3f), (23, 6.5f), (27, 7.2f)];
            for (int i = 0; i + 1 < rings.Length; i++)
            {
                s.Clad = i == 4 ? Red : Concrete * (1.02f - 0.04f * (i % 2));
                s.Rod(new(x, rings[i].Y * size, z), new(x, rings[i + 1].Y * size, z), rings[i].R * size, rings[i + 1].R * size, 20);
            }
            // The smoke starts 1 below the rim, in the tower's own scale, so it seems to rise from
            // inside.
            s.Spot(RoadSpot.Kind.Smoke, new(x, 26 * size, z), 26, 0xf4f0ea);
        }
        s.Clad = Clad.Of(0x8c98a0, Cover.Corrugated);
        s.Box(new(-15, -1, -16), new(-3, 6, -9), 0.1f);
        Props.Picture(s, Sign.Biohazard, new(-11, 5.4f, -16.1f), new(3.6f, 0, 0), new(0, -3.6f, 0), lamp: 0.5f);
    }

    public static void Telescopes(Roadside s)
    {
        // Scale comes first in the product, so it leaves the position alone: the dish of size 0.75
        // still stands at 9, -10.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(9, -10, 0.75f), (-3, 0, 1), (-14, 13, 1.1f)])
            s.At(Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(x, 0, z), () =>
            {
                s.Clad = White;
                s.Lattice(new(0, -2, 0), 9.5f, 3.4f, 1.4f, 2, 0.45f);
                // The order matters: the bowl is tilted up by 0.55 radians, then turned sideways,
                // and only then lifted to its pivot. Lifting it first would swing it round the
                // foot of the mast.
                s.At(Matrix4x4.CreateRotationX(0.55f) * Matrix4x4.CreateRotationY(0.45f) * Matrix4x4.CreateTranslation(0, 10.4f, 0), () =>
                {
                    // The bowl looks at the driver and up.
                    const int Sides = 18;
                    for (int ring = 0; ring < 3; ring++)
                        for (int i = 0; i < Sides; i++)
                        {
                            // In the innermost ring a and b fall together at the centre, so these
                            // faces are triangles. At the last sector i + 1 is a full turn, which
                            // closes the bowl.
                            Vector3 a = Bowl(ring, i), b = Bowl(ring, i + 1), c = Bowl(ring + 1, i + 1), d = Bowl(ring + 1, i);
                            s.Clad = (White * (i % 2 == 0 ? 1 : 0.93f)) with { Lamp = 0.35f };
                            s.Fin(a, b, c, d);
                        }
                    s.Clad = Red;
                    // Steps of 6 out of 18 sectors set the three struts a third of a turn apart.
                    // They meet at -5.6, about the focus of the bowl.
                    for (int i = 0; i < 3; i++) s.Beam(Bowl(2, i * 6), new(0, 0, -5.6f), 0.18f);
                    s.Block(new(0, -0.5f, -5.6f), new(1, 1, 1));

                    static Vector3 Bowl(int ring, int i)
                    {
                        // The bowl is a paraboloid: ring 3 has a reach of 7.2 and comes forward by
                        // 7.2 * 7.2 * 0.045, about 2.3. Its focal length is 1 / (4 * 0.045), about
                        // 5.6, so a change to the curve moves the point where the struts should
                        // meet.
                        float reach = ring * 2.4f;
                        return Around((float)i / Sides) * reach + new Vector3(0, 0, -reach * reach * 0.045f);
                    }
                });
            });
    }

    /// <summary>A field of mirrors that once boiled salt on top of a tower.</summary>
    public static void MirrorTower(Roadside s)
    {
        s.Clad = Concrete;
        s.Rod(new(0, -3, 8), new(0, 25, 8), 2.6f, 1.7f, 14);
        s.Clad = Clad.Of(0xfff0c0, glow: 0.9f);
        s.Rod(new(0, 25, 8), new(0, 30, 8), 2.2f, -1, 14, hasEnd: true);
        s.Clad = DarkSteel;
        s.Rod(new(0, 24.4f, 8), new(0, 25, 8), 2.6f, -1, 14);
        // The glow sits at z 5, in front of the head, whose surface comes forward to 5.8.
        s.Spot(RoadSpot.Kind.Halo, new(0, 27.5f, 5), 17, 0xffe8a0);
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 5; i++)
            {
                // Leaves out numbers 4, 11 and 18 together with their posts, so 17 of 20 mirrors
                // stand.
                if ((row * 5 + i) % 7 == 4) continue;
                // Each mirror is tilted towards the driver and turned about its own centre before
                // it is moved, so it stays on its post. The turn runs from 0.4 to -0.4 across a
                // row and fans the outer mirrors outwards.
                s.At(Matrix4x4.CreateRotationX(-0.85f) * Matrix4x4.CreateRotationY(0.2f * (2 - i))
                    * Matrix4x4.CreateTranslation(i * 6.4f - 12, 4.4f, row * 6 - 19), () =>
                {
                    s.Clad = Clad.Of(0x9cc8e4, Cover.Paint);
                    s.Block(new(0, 0, 0), new(5, 0.15f, 4.4f));
                });
                s.Clad = DarkSteel;
                // The post repeats the mirror's position from the matrix above; both have to
                // change together.
                s.Rod(new(i * 6.4f - 12, -1, row * 6 - 19), new(i * 6.4f - 12, 4.4f, row * 6 - 19), 0.18f, -1, 5);
            }
    }

    /// <summary>A crane for ships, with a container on its ropes above the road.</summary>
    public static void HarborCrane(Roadside s)
    {
        s.Clad = Clad.Of(0xe87828, Cover.Paint);
        foreach (float x in (ReadOnlySpan<float>)[-14.5f, 14.5f])
            foreach (float z in (ReadOnlySpan<float>)[-5, 5])
            {
                s.Beam(new(x, -1, z), new(x * 0.96f, 20, z * 0.8f), 1.1f);
                // The brace ends at the top of the opposite leg, so the two on one side of the
                // road cross.
                s.Beam(new(x, 8, z), new(x * 0.96f, 20, -z * 0.8f), 0.4f);
            }
        foreach (float z in (ReadOnlySpan<float>)[-4, 4])
        {
            s.Truss(new(-40, 20, z * 0.5f), new(22, 20, z * 0.5f), 2.4f, 16, 0.4f);
            s.Beam(new(-14, 20, z), new(14, 20, z), 0.9f);
        }
        // They carry the arm, and the arm a trolley.
        foreach (float x in (ReadOnlySpan<float>)[-14, 1, 6, 14]) s.Beam(new(x, 20, -4), new(x, 20, 4), 0.5f);
        s.Beam(new(14, 20, 0), new(14, 31, 0), 0.8f);
        // The stay ends at 22.4, the truss's base of 20 plus its height of 2.4.
        s.Beam(new(14, 30.6f, 0), new(-38, 22.4f, 0), 0.25f);
        s.Clad = White;
        s.Box(new(-7, 16.6f, -2), new(-3.6f, 19.8f, 2), 0.1f, hasBottom: true);
        s.Clad = Dark;
        s.Box(new(-6.7f, 17.6f, -2.05f), new(-3.9f, 19, -1.9f));
        s.Clad = Props.Wire;
        // The ropes hang from the cross beams at 1 and 6 and end at 12.7, the top of a container
        // 2.6 high that stands at 10.1. Moving the load means moving these ends too.
        foreach (float x in (ReadOnlySpan<float>)[1, 6]) s.Beam(new(x, 20, 0), new(x * 0.95f, 12.7f, 0), 0.1f);
        s.At(Matrix4x4.CreateRotationY(1.4f) * Matrix4x4.CreateRotationZ(0.06f) * Matrix4x4.CreateTranslation(3.4f, 10.1f, 0),
            () => Props.Container(s, 0x2f8088, 9));
        s.At(new Vector3(21, -0.5f, -2), 6, () => Props.Container(s, 0xb05a34, 9));
        // Stands on the container below it, 2.6 higher, and slightly askew.
        s.At(new Vector3(21, 2.1f, -1.4f), -5, () => Props.Container(s, 0x3f68a0, 9));
        s.At(new Vector3(-22, -0.5f, 0), 12, () => Props.Container(s, 0xc8a040, 9));
        s.Spot(RoadSpot.Kind.Halo, new(14, 31.4f, 0), 3, 0xff3020);
    }

    /// <summary>A suspension bridge whose valley has silted up: the road runs under its deck's remains.</summary>
    public static void BridgeTowers(Roadside s)
    {
        s.Clad = Clad.Of(0xc84830, Cover.Paint);
        foreach (float z in (ReadOnlySpan<float>)[-22, 26])
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                s.Frustum(new(side * 13 - 1.3f, -2, z - 1.6f), new(side * 13 + 1.3f, 31, z + 1.6f), 0.35f, 0.4f, 0.4f);
                s.Box(new(side * 13 - 1.5f, 31, z - 1.8f), new(side * 13 + 1.5f, 32, z + 1.8f));
            }
            // The bars run from leg centre to leg centre, so their ends are hidden. The lowest
            // leaves 10.5 of height above the road.
            foreach (float y in (ReadOnlySpan<float>)[10.5f, 19, 28])
                s.Box(new(-13, y, z - 0.9f), new(13, y + 1.7f, z + 0.9f), 0.1f, hasBottom: true);
        }
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            for (int i = 0; i < 12; i++)
            {
                Vector3 a = Cable(side, i), b = Cable(side, i + 1);
                s.Beam(a, b, 0.45f);
                // No hanger at 0, where the cable meets the tower, and the one at 5 is missing.
                // The others end in the air at 9.4.
                if (i > 0 && i != 5) s.Beam(a, a with { Y = 9.4f }, 0.12f);
            }
            s.Beam(new(side * 13, 31.4f, -22), new(side * 15, -1, -58), 0.4f);
        }
        s.Spot(RoadSpot.Kind.Halo, new(-13, 33, -22), 3, 0xff3020);
        s.Spot(RoadSpot.Kind.Halo, new(13, 33, -22), 3, 0xff3020);

        static Vector3 Cable(int side, int i)
        {
            // t runs from -1 at the near tower to 1 at the far one, and the cable is a parabola
            // over it: 31.4 high at the towers, inside their caps, and 12 at i = 6 in the middle.
            float t = i / 6f - 1;
            return new Vector3(side * 13, 12 + 19.4f * t * t, 2 + 24 * t);
        }
    }

    public static void Observatory(Roadside s)
    {
        s.Clad = Stone;
        s.Lump(new(0, -1, 2), new(13, 7.5f, 12), 0.25f, 4, 2, flat: true, static up => 0.85f + 0.3f * MathF.Max(0, up));
        s.Clad = White;
        // The wall starts at 4, inside the rock, so the uneven surface leaves no gap under it.
        s.Rod(new(0, 4, 0), new(0, 10.5f, 0), 6.4f, -1, 18);
        s.Clad = Steel;
        s.Rod(new(0, 10.3f, 0), new(0, 11, 0), 6.8f, -1, 18);
        s.Clad = White * 1.03f;
        s.Ball(new(0, 10.8f, 0), new(6.4f, 6.6f, 6.4f), 0);
        // The telescope looks out of the dome's slit.
        s.Clad = Dark;
        // The slit is no opening but a dark strip of six faces, from 0.2 to 1.46 radians above the
        // horizon. It lies about 0.2 outside the dome, whose radii are 6.4 and 6.6; any closer and
        // the dome could cover it.
        for (int i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(0.2f + i * 0.21f);
            var (sin2, cos2) = MathF.SinCos(0.2f + (i + 1) * 0.21f);
            s.Fin(new(-1.3f, 10.8f + 6.8f * sin, -6.62f * cos), new(1.3f, 10.8f + 6.8f * sin, -6.62f * cos),
                new(1.3f, 10.8f + 6.8f * sin2, -6.62f * cos2), new(-1.3f, 10.8f + 6.8f * sin2, -6.62f * cos2));
        }
        s.Clad = Blue;
        // Starts inside the dome and comes out through the strip, which at 1.3 to either side is
        // wider than the tube's 1.1.
        s.Rod(new(0, 13, -2), new(0, 18.4f, -8), 0.95f, 1.1f, 12, hasEnd: true);
        s.Clad = Clad.Of(0xffd080, glow: 0.2f, lamp: 1);
        // The square term follows the round wall of radius 6.4: at x = 3.8 the wall is at z -5.15
        // and the window's centre at -5.02, so half its depth of 0.3 just reaches through.
        for (int i = -2; i <= 2; i++) s.Block(new(i * 1.9f, 6.4f, -6.3f + i * i * 0.32f), new(0.8f, 1.6f, 0.3f));
    }

    public static void MissileSilo(Roadside s)
    {
        s.Clad = Concrete;
        s.Rod(new(0, -2, 0), new(0, 1.4f, 0), 8, 7, 18, hasEnd: true);
        s.Clad = Dark;
        // The shaft is only a dark disc, 0.1 above the concrete so that it shows.
        s.Rod(new(0, 1.3f, 0), new(0, 1.5f, 0), 4, -1, 16, hasEnd: true);
        // The lean is towards positive x, and the tip at 21 moves about 2.5 that way.
        s.At(Matrix4x4.CreateRotationZ(-0.12f), () =>
        {
            s.Clad = Clad.Of(0x708050, Cover.Paint);
            s.Rod(new(0, 0.5f, 0), new(0, 15, 0), 2, -1, 14);
            s.Clad = White;
            s.Rod(new(0, 15, 0), new(0, 17, 0), 2, 1.6f, 14);
            s.Clad = Red;
            s.Rod(new(0, 17, 0), new(0, 21, 0), 1.6f, 0.05f, 14);
            s.Clad = Yellow;
            s.Rod(new(0, 11, 0), new(0, 12, 0), 2.05f, -1, 14);
        });
        s.Clad = Concrete * 0.9f;
        // The lid stands steeply, about 63 degrees. Half its width of 8 then drops about 3.6, so
        // the lift of 3.6 brings its lower edge to the ground.
        s.At(Matrix4x4.CreateRotationZ(-1.1f) * Matrix4x4.CreateTranslation(9, 3.6f, 2),
            () => s.Block(Vector3.Zero, new(8, 1.3f, 8), 0.15f));
        Props.Picture(s, Sign.Biohazard, new(-9, 4.6f, -8), new(3.4f, 0, 0), new(0, -3.4f, 0), lamp: 0.6f);
        s.Clad = Steel;
        // The post is at the middle of the sign, -9 + 1.7, and 0.1 behind it.
        s.Rod(new(-7.3f, -1, -7.9f), new(-7.3f, 4, -7.9f), 0.12f, -1, 5);
        s.Spot(RoadSpot.Kind.Smoke, new(-2, 1.5f, -2), 8, 0xd8dcd0);
    }

    /// <summary>It still burns off its gas.</summary>
    public static void Refinery(Roadside s)
    {
        foreach (var (x, z, high, wide) in (ReadOnlySpan<(float, float, float, float)>)[(-6, 0, 17, 1.5f), (-1, 4, 22, 1.2f),
            (4, -1, 14, 1.9f), (9, 5, 19, 1.4f)])
        {
            s.Clad = Clad.Of(0xd4d8d4, Cover.Paint);
            s.Rod(new(x, -2, z), new(x, high, z), wide, -1, 12, hasEnd: true);
            s.Clad = DarkSteel;
            // Platforms come every 5 up to below the top: three on the column of 17, four on the
            // one of 22.
            for (float y = 5; y < high; y += 5) s.Rod(new(x, y, z), new(x, y + 0.3f, z), wide + 0.8f, -1, 10, hasEnd: true);
        }
        s.Clad = Rust;
        for (int i = 0; i < 4; i++)
        {
            s.Rod(new(-13, 2 + i * 1.3f, -5), new(12, 2 + i * 1.3f, -5), 0.35f, -1, 7);
            s.Beam(new(-12 + i * 8, -1, -5), new(-12 + i * 8, 7, -5), 0.35f);
        }
        s.Clad = White;
        s.Ball(new(-11, 4, 10), new(4.4f, 4.4f, 4.4f));
        s.Clad = Red;
        s.Lattice(new(-12, -1, -1), 24, 1.4f, 0.5f, 7, 0.25f);
        s.Clad = DarkSteel;
        // The flare's pipe runs up inside the lattice and ends at 25, just below the fire.
        // Lattice, pipe, fire and halo share x -12 and z -1 and have to move together.
        s.Rod(new(-12, 0, -1), new(-12, 25, -1), 0.35f, -1, 6);
        s.Spot(RoadSpot.Kind.Fire, new(-12, 25.4f, -1), 5);
        s.Spot(RoadSpot.Kind.Halo, new(-12, 27, -1), 14, 0xff8030);
    }
}
