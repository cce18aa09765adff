/*
 * Builds landmarks out of simple shapes, one static method to a landmark. Places.Add picks the
 * method from its table and runs it inside Scenery.At, so coordinates count from the place's own
 * spot: x to the right, y up, z away from the driver, which puts the near side at negative z. The
 * shared state is s.Clad: a shape takes what was assigned last, so moving a line can recolour what
 * follows. Many shapes begin below y 0 so that no gap shows at the ground. The four methods placed
 * at X 0 also have to keep the middle open for the road.
 */
using System.Numerics;
using Sorvik.Game;
using static Sorvik.Content.Builder;

namespace Sorvik.Content;

/// <summary>What was there long before the dead, or looks as if it had been.</summary>
internal static class Relics
{
    /// <summary>A natural arch of rock, high enough for any truck.</summary>
    public static void RockArch(Roadside s)
    {
        // Fourteen lumps follow half a turn from the left foot to the right one. The half step in
        // t keeps both ends off the angles 0 and pi: the first piece gets 0.5 / 14, about 6
        // degrees, and lies at x -22.9 and y 1.7, while the two middle pieces sit near y 14.4.
        const int Pieces = 14;
        uint[] strata = [0xc8744a, 0xe0a472, 0xb5603e, 0xd98f5c];
        for (int i = 0; i < Pieces; i++)
        {
            float t = (i + 0.5f) / Pieces, angle = MathF.PI * t;
            var (sin, cos) = MathF.SinCos(angle);
            // The squared cosine is near 1 at the feet and near 0 at the crown, so the size falls
            // from about 7.9 to 3.5. A thicker crown would hang lower over the road.
            float thick = 3.4f + 4.6f * MathF.Abs(cos) * MathF.Abs(cos);
            s.Clad = Clad.Of(strata[i % 4], Cover.Rock);
            // The power of 0.8 lifts the shoulders above a plain half ellipse: at 30 degrees the
            // sine 0.5 becomes 0.57. The sine in z moves pieces up to 1.2 out of line, so the arch
            // is not flat.
            s.Lump(new(-23 * cos, 15.5f * MathF.Pow(sin, 0.8f) - 1, 1.2f * MathF.Sin(i * 2.1f)), new(thick, thick * 0.92f, thick * 1.1f),
                0.3f, i + 3, 1, flat: true,
                static up => 0.84f + 0.32f * MathF.Max(0, up));
        }
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            s.Clad = Clad.Of(0xc06a44, Cover.Rock);
            s.Lump(new(side * 33, 2, 3), new(11, 12, 10), 0.35f, side + 9, 2, flat: true, static up => 0.85f + 0.3f * MathF.Max(0, up));
        }
    }

    /// <summary>The head of a statue, up to its chin in the sand.</summary>
    public static void StoneFace(Roadside s) => s.At(Matrix4x4.CreateRotationZ(0.2f) * Matrix4x4.CreateRotationY(0.35f), () =>
    {
        // The head is tilted about z before it is turned about y, so it leans in its own frame,
        // and the hand further down leans and turns with it. The darker hollows and the lighter
        // crown are scaled from this one colour and follow when it changes.
        var green = Clad.Of(0x7cb49c, Cover.Concrete);
        s.Clad = green;
        s.Ball(new(0, 6.4f, 0), new(5, 7, 5.4f));
        s.Frustum(new(-3, 0, -5.6f), new(3, 5, 0), 0.2f, 0, 0.5f);
        s.Frustum(new(-0.9f, 4.6f, -6.6f), new(0.9f, 8.6f, -3), 0.4f, 0, 1.6f);
        s.Clad = green * 0.62f;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            s.Box(new(side * 2.2f - 1, 7.6f, -5.2f), new(side * 2.2f + 1, 8.7f, -4), 0.2f, hasBottom: true);
            s.Box(new(side * 2.2f - 1.4f, 9, -5.4f), new(side * 2.2f + 1.4f, 9.7f, -4), 0.2f, hasBottom: true);
        }
        s.Box(new(-1.7f, 2.7f, -5.9f), new(1.7f, 3.5f, -5), 0.2f, hasBottom: true);
        s.Clad = green * 1.05f;
        s.Rod(new(0, 10.2f, 0), new(0, 12, 0), 5, 5.4f, 16, hasEnd: true);
        for (int i = -3; i <= 3; i++)
        {
            // Seven directions are stepped by a fourteenth from -3/14 to 3/14, and index 2 is
            // passed over, so six spikes remain with a gap on one side. Both ends are measured
            // from the same centre, 4.4 and 11 away.
            var way = Around(i / 14f);
            if (i == 2) continue;
            s.Rod(new Vector3(0, 11, -2) + way * 4.4f, new Vector3(0, 11, -2) + way * 11, 0.7f, 0.05f, 4);
        }
        // A hand reaches out of the sand beside it.
        s.At(new Vector3(11, 0, -3), -15, () =>
        {
            // Needed again here, because the crown and its spikes left a lighter green in s.Clad.
            s.Clad = green;
            s.Rod(new(0, -1, 0), new(0.5f, 5, 0), 1.3f, 1.1f, 10);
            s.Rod(new(-0.6f, 6, 0), new(2, 6, 0), 0.9f, -1, 8, hasEnd: true);
            s.Clad = Yellow;
            s.Rod(new(0.7f, 5, 0), new(0.7f, 9, 0), 0.6f, 1.5f, 9);
            s.Rod(new(0.7f, 9, 0), new(0.7f, 11.5f, 0), 1.3f, 0.1f, 8);
        });
    });

    /// <summary>
    /// Modelled along z with the skull at the negative end, then turned as a whole. Nine vertebrae
    /// carry a pair of ribs each, and the lift of 0.4 applies to bones and skull alike.
    /// </summary>
    public static void WhaleBones(Roadside s) => s.At(new Vector3(0, 0.4f, 0), -62, () =>
    {
        var bone = Clad.Of(0xf0e6cc, Cover.Concrete);
        for (int i = 0; i < 9; i++)
        {
            // The sine's argument runs from 0.5 to 2.74, inside 0 to pi, so size stays positive:
            // about 3.5 at the first vertebra, 7.4 at the fifth and 2.9 at the last. More
            // vertebrae or a larger step could take it past pi and turn ribs inside out.
            float z = i * 3.1f - 10, size = MathF.Sin(0.5f + i * 0.28f) * 7.4f;
            s.Clad = bone * (i % 2 == 0 ? 1 : 0.94f);
            s.Block(new(0, size * 1.28f - 0.8f, z), new(1.3f, 1.4f, 2.2f), 0.3f);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                for (int k = 0; k < 5; k++)
                {
                    // One rib on the right stops after three of its five pieces, as if broken off.
                    if (i == 3 && side > 0 && k > 2) continue;
                    // A piece ends 0.07 thinner than it starts, which is just where the next one
                    // begins, so the rib tapers without steps from 0.5 to 0.15.
                    s.Rod(Rib(side, size, k, z), Rib(side, size, k + 1, z), 0.5f - 0.07f * k, 0.43f - 0.07f * k, 6);
                }
        }
        s.Clad = bone;
        s.Frustum(new(-3.2f, -0.5f, -23), new(3.2f, 4.6f, -12.5f), 1.4f, 0.5f, 6);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            s.Rod(new(side * 3.4f, 0.8f, -13), new(side * 1, 0.3f, -25), 0.8f, 0.4f, 7, hasEnd: true);
        s.Clad = Dark;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) s.Ball(new(side * 2.5f, 2.6f, -14.8f), new(0.8f, 0.8f, 0.9f), fineness: 1);

        static Vector3 Rib(int side, float size, int k, float z)
        {
            // Steps k from 0 to 5 give angles from 0.25 to 2.75: out from beside the spine, round
            // the flank and back in. At k 5 the height is about -0.22 of size, so the tip of a
            // large rib ends in the sand.
            var (sin, cos) = MathF.SinCos(0.25f + k * 0.5f);
            return new Vector3(side * sin * size * 0.85f, size * 0.5f + cos * size * 0.78f, z + k * 0.25f);
        }
    });

    /// <summary>The gate of a cavalry fort, with the skull of something large.</summary>
    public static void FortGate(Roadside s)
    {
        var log = Clad.Of(0x8a5c3c, Cover.Bark);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            s.OnSide(side, () =>
            {
                // The palisade starts at x 17, outside the tower, and its logs stand 1.25 apart.
                // With a radius of 0.62 neighbours almost touch, so a change to one number needs
                // the other.
                for (int i = 0; i < 22; i++)
                {
                    // The product is taken before the remainder, so i * 7 % 5 gives 0, 2, 4, 1, 3
                    // and the tops vary from 6.4 to 7.6 in a fixed pattern. Logs 9 and 10 are cut
                    // to 2.2, which leaves a breach.
                    float x = 17 + i * 1.25f, high = 6.4f + i * 7 % 5 * 0.3f;
                    if (i is 9 or 10) high = 2.2f;
                    s.Clad = log * (0.88f + i * 3 % 4 * 0.07f);
                    s.Rod(new(x, -2, 0), new(x, high, 0), 0.62f, -1, 6);
                    s.Rod(new(x, high, 0), new(x, high + 1.1f, 0), 0.62f, 0.05f, 6);
                }
                s.Clad = log;
                foreach (float x in (ReadOnlySpan<float>)[11.2f, 16])
                    foreach (float z in (ReadOnlySpan<float>)[-2.4f, 2.4f]) s.Rod(new(x, -1, z), new(x, 14, z), 0.5f, -1, 7);
                s.Clad = Planks;
                s.Box(new(10.4f, 9.4f, -3.1f), new(16.8f, 11.2f, 3.1f), hasBottom: true);
                s.Clad = log * 0.8f;
                // The insets of 3.4 take 6.8 from a width of 7.4 and a depth of 7.6, so the roof
                // closes almost to a point. Larger insets than half the width would make its sides
                // cross.
                s.Frustum(new(9.9f, 14, -3.8f), new(17.3f, 17.4f, 3.8f), 3.4f, 3.4f, 3.4f);
            });
        s.Clad = log;
        // The two crossbars carry the name board between them. The lower one, less its radius,
        // leaves 8.4 of height over the road.
        s.Rod(new(-11.5f, 11.6f, 0), new(11.5f, 11.6f, 0), 0.65f, -1, 8);
        s.Rod(new(-11.5f, 8.9f, 0), new(11.5f, 8.9f, 0), 0.5f, -1, 8);
        s.Clad = Planks * 1.1f;
        s.Box(new(-7.5f, 9.2f, -0.5f), new(7.5f, 11.2f, 0.3f), 0.05f, hasBottom: true);
        Props.Picture(s, Sign.TurnBack, new(-7, 13.8f, -0.7f), new(3.2f, 0, 0), new(0, -2, 0));
        s.Clad = Clad.Of(0xf0e8d0);
        s.Ball(new(0, 12.4f, -0.7f), new(1.7f, 1.5f, 1), fineness: 1);
        // The negative inset makes the top wider than the bottom, so the muzzle narrows downwards
        // from the skull.
        s.Frustum(new(-0.8f, 9.6f, -1.5f), new(0.8f, 12, -0.4f), -0.4f, 0, 0);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            s.Rod(new(side * 1.3f, 13, -0.7f), new(side * 4.6f, 13.4f, -0.7f), 0.5f, 0.36f, 7);
            s.Rod(new(side * 4.6f, 13.4f, -0.7f), new(side * 6, 16, -0.7f), 0.36f, 0, 7);
        }
        s.Clad = Dark;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) s.Disc(new(side * 0.75f, 12.4f, -1.6f), 0.42f, 0.4f, 7);
    }

    /// <summary>
    /// Walks the piers from left to right and spans an arch from each to the next. Index 0 is the
    /// road and gets no pier, so piers stand at 13.5, 23.5, 33.5 and 43.5 on both sides, with seven
    /// arches between them.
    /// </summary>
    public static void Aqueduct(Roadside s)
    {
        var brick = Clad.Of(0xd8ac7c, Cover.Brick);
        for (int i = -4; i <= 4; i++)
        {
            // The middle arch is wider, for the road.
            float x = i == 0 ? 0 : MathF.Sign(i) * (13.5f + (MathF.Abs(i) - 1) * 10);
            if (i != 0)
            {
                s.Clad = brick * (i % 2 == 0 ? 1 : 0.94f);
                s.Box(new(x - 1.7f, -3, -2.4f), new(x + 1.7f, 15.6f, 2.4f));
            }
            // The last pier has no neighbour to reach for, so the loop ends once it is built.
            if (i == 4) break;
            float next = i + 1 == 0 ? 0 : MathF.Sign(i + 1) * (13.5f + (MathF.Abs(i + 1) - 1) * 10);
            if (i == 0) continue;
            // Index -1 spans the whole road from -11.8 to 11.8, since its next position is the
            // empty 0. That is why index 0 is skipped above. The other arches run between pier
            // faces and are 6.6 wide.
            Arch(i == -1 ? -11.8f : x + 1.7f, i == -1 ? 11.8f : next - 1.7f);
        }
        s.Clad = brick;
        // The channel stops at x 29 while piers and arches go on to the right, so the far ones
        // stand bare above the fallen stones.
        s.Box(new(-45, 15.6f, -2.4f), new(29, 18.4f, 2.4f), hasBottom: true);
        s.Clad = brick * 1.08f;
        s.Box(new(-45, 18.4f, -2.8f), new(27, 19, 2.8f), hasBottom: true);
        // Its fallen stones lie up the slope.
        for (int i = 0; i < 5; i++) s.Block(new(31 + i * 2.6f, 2.8f + i * 0.4f, -6 + i * 37 % 7), new(2.2f, 1.6f + i % 2, 1.8f), 0.2f);

        void Arch(float from, float to)
        {
            const int Pieces = 8;
            // The rise is capped because the wall above ends at 15.7. A small arch has half 3.3
            // and is a true half circle with its crown at 13.1; the middle one has half 11.8, and
            // the cap of 5.6 flattens it to a crown at 15.4.
            float middle = (from + to) / 2, half = (to - from) / 2, rise = MathF.Min(half, 5.6f);
            for (int k = 0; k < Pieces; k++)
            {
                float a = MathF.PI * k / Pieces, b = MathF.PI * (k + 1) / Pieces;
                // Points a and b are the left and right ends of a piece, not its lower and upper
                // ones: past the crown, high lies below low.
                Vector3 low = new(middle - half * MathF.Cos(a), 9.8f + rise * MathF.Sin(a), 0),
                    high = new(middle - half * MathF.Cos(b), 9.8f + rise * MathF.Sin(b), 0);
                s.Clad = brick * (k % 2 == 0 ? 1.1f : 0.96f);
                // Front and back walls fill the space from the curve up to 15.7, a little into the
                // deck at 15.6, so no slit stays open.
                foreach (float z in (ReadOnlySpan<float>)[-2.4f, 2.4f])
                    s.Sheet(low with { Z = z }, high with { Z = z }, high with { Y = 15.7f, Z = z }, low with { Y = 15.7f, Z = z },
                        new(0, 0, MathF.Sign(z)));
                // The underside joins both walls. Its normal points from the curve to a spot below
                // the arch, so it faces whoever drives through.
                s.Sheet(low with { Z = -2.4f }, high with { Z = -2.4f }, high with { Z = 2.4f }, low with { Z = 2.4f },
                    Vector3.Normalize(new Vector3(middle, 6, 0) - low));
            }
        }
    }

    /// <summary>Only the steeple and the ridge still look out of the dune.</summary>
    public static void SunkenChurch(Roadside s) => s.At(Matrix4x4.CreateRotationZ(0.1f) * Matrix4x4.CreateRotationY(0.25f), () =>
    {
        // Walls reach 3 below the ground, since the tilt of the whole church would otherwise lift
        // one edge out of the sand.
        var boards = Clad.Of(0xf0ece0, Cover.Planks);
        s.Clad = boards;
        s.Box(new(-3, -3, -6), new(3, 11.5f, 0));
        s.Box(new(-5, -3, 0), new(5, 3.4f, 15));
        var roof = Clad.Of(0x4c5868, Cover.Corrugated);
        s.Clad = roof;
        // The slope rises 5.1 over a run of 5.6, and 5.1 / 5.6 is about 0.9, hence the x part of
        // the normal. Change both together.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            s.Sheet(new(side * 5.6f, 2.9f, -0.2f), new(0, 8, -0.2f), new(0, 8, 15.4f), new(side * 5.6f, 2.9f, 15.4f),
                Vector3.Normalize(new Vector3(side * 0.9f, 1, 0)));
        s.Frustum(new(-3.5f, 11.5f, -6.5f), new(3.5f, 20, 0.5f), 3.4f, 3.4f, 3.4f);
        s.Clad = Dark;
        // Stands 0.06 in front of the tower wall at z -6, so the two surfaces do not fight for the
        // same depth.
        s.Box(new(-1.5f, 7.4f, -6.06f), new(1.5f, 10.6f, -5.9f));
        s.Clad = Yellow;
        s.Rod(new(0, 10, -6.2f), new(0, 8.2f, -6.2f), 0.4f, 0.95f, 10);
        s.Block(new(0, 19.6f, -3), new(0.35f, 3.6f, 0.35f));
        s.Block(new(0, 21.4f, -3), new(2, 0.35f, 0.35f));
        s.Clad = Clad.Of(0x98603a, Cover.Planks);
        s.Box(new(-1.3f, -1, -6.1f), new(1.3f, 2.6f, -5.9f));
        for (int i = 0; i < 6; i++)
        {
            s.Clad = Clad.Of(0xa8a49a, Cover.Concrete);
            s.Block(new(-9 + i % 3 * 2.4f, 0.7f, -9 + i / 3 * 3), new(0.9f, 1.5f, 0.3f), 0.1f);
        }
    });

    /// <summary>A casino, in fact.</summary>
    public static void Pyramid(Roadside s)
    {
        for (int i = 0; i < 9; i++)
        {
            // Steps shrink by 1.6 a side from 15 to 2.2 and rise by 2.3, so the ninth ends at
            // 20.7, where the golden tip starts. A change to the count or the height must move the
            // tip and its halo too.
            float half = 15 - i * 1.6f;
            s.Clad = Clad.Of(i % 2 == 0 ? 0xe8bc78u : 0xd8a660u, Cover.Concrete);
            s.Box(new(-half, i == 0 ? -4 : i * 2.3f, -half), new(half, (i + 1) * 2.3f, half));
        }
        s.Clad = Clad.Of(0xffd24a, glow: 0.5f, lamp: 1);
        s.Frustum(new(-1.9f, 20.7f, -1.9f), new(1.9f, 24.4f, 1.9f), 1.85f, 1.85f, 1.85f);
        s.Spot(RoadSpot.Kind.Halo, new(0, 23, -2), 10, 0xffd060);
        // A sphinx with the face of the owner.
        s.At(new Vector3(-9, 0, -20), 170, () =>
        {
            // Modelled with paws and face towards positive z, so the turn of 170 brings them round
            // to the driver.
            s.Clad = Clad.Of(0xd8985c, Cover.Rock);
            s.Box(new(-2, -1, -7), new(2, 3.4f, 3), 0.5f);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) s.Box(new(side * 1.4f - 0.7f, -1, 3), new(side * 1.4f + 0.7f, 1.1f, 8), 0.3f);
            s.Clad = Clad.Of(0x3878a8, Cover.Paint);
            s.Frustum(new(-2.5f, 2.6f, 1.4f), new(2.5f, 8, 3.8f), 0.7f, 0, 0);
            s.Clad = Clad.Of(0xe8b070, Cover.Concrete);
            s.Box(new(-1.3f, 4, 3), new(1.3f, 7.2f, 4.7f), 0.35f, hasBottom: true);
            s.Clad = Dark;
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                s.Box(new(side * 0.6f - 0.3f, 5.9f, 4.6f), new(side * 0.6f + 0.3f, 6.3f, 4.8f));
        });
    }

    /// <summary>It glows after all these years, which says something about the water here.</summary>
    public static void Meteorite(Roadside s)
    {
        s.Clad = Clad.Of(0x9c5c3c, Cover.Rock);
        for (int i = 0; i < 14; i++)
        {
            // Fourteen steps of a fourteenth close the ring of the crater at 10.5 from the middle,
            // and i % 3 gives rims of three heights.
            var rim = Around(i / 14f).XZ(10.5f, 0.2f);
            s.Lump(rim, new(2.9f, 2.2f + i % 3 * 0.6f, 2.9f), 0.35f, i, 1, flat: true, static up => 0.85f + 0.3f * MathF.Max(0, up));
        }
        s.Clad = Clad.Of(0x30283c, Cover.Rock);
        s.Lump(new(0, 4.6f, 0), new(6.2f, 7, 5.8f), 0.45f, 5, 2, flat: true, static up => 0.8f + 0.35f * MathF.Max(0, up));
        s.Clad = Clad.Of(0x70ff9c, glow: 0.95f);
        for (int i = 0; i < 9; i++)
        {
            // The feet lie 1.6, 3 or 4.4 out from a centre on the near side of the rock, and the
            // tips lean another 3.2 towards the driver, where the halo waits at z -7.
            Vector3 way = Around(i * 0.387f), foot = new Vector3(0, 4.6f, -3.6f) + way * (1.6f + i % 3 * 1.4f);
            s.Rod(foot, foot + way * 1.6f + new Vector3(0, 0.8f, -3.2f), 0.75f, 0.05f, 5);
        }
        s.Spot(RoadSpot.Kind.Halo, new(0, 5, -7), 20, 0x48e078);
        s.Spot(RoadSpot.Kind.Smoke, new(2, 8, 0), 14, 0x88b890);
    }

    public static void Mammoth(Roadside s) => s.At(new Vector3(0, 0.5f, 0), 222, () =>
    {
        Clad fur = Clad.Of(0xb06c40), tusk = Clad.Of(0xf4ead0);
        s.Clad = fur;
        s.Ball(new(0, 8, -1.5f), new(3.8f, 4, 6));
        s.Ball(new(0, 10.8f, 1), new(3.2f, 3, 3.2f));
        s.Ball(new(0, 11, 5), new(2.6f, 3, 2.6f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            s.Rod(new(side * 2, 7, -5), new(side * 2.1f, -0.6f, -5), 1.7f, 1.3f, 9);
            s.Rod(new(side * 2, 7, 2), new(side * 2.1f, -0.6f, 2), 1.7f, 1.3f, 9);
            s.Block(new(side * 3.1f, 9.8f, 4), new(0.4f, 2.6f, 1.9f), 0.15f);
            s.Clad = tusk;
            // Six pieces need seven points, so Tusk is asked for i from 0 to 6. Radii meet from
            // piece to piece and run from 0.62 to 0.08.
            for (int i = 0; i < 6; i++) s.Rod(Tusk(side, i), Tusk(side, i + 1), 0.62f - i * 0.09f, 0.53f - i * 0.09f, 7);
            // The tusks changed the shared colour, so the fur has to come back for the second pair
            // of legs and for the trunk.
            s.Clad = fur;
        }
        for (int i = 0; i < 6; i++)
            s.Rod(new(0, 9.8f - i * 1.5f, 7 + MathF.Sin(i * 0.6f) * 1.1f), new(0, 8.3f - i * 1.5f, 7 + MathF.Sin((i + 1) * 0.6f) * 1.1f),
                1 - i * 0.1f, 0.9f - i * 0.1f, 8);
        s.Clad = Concrete;
        s.Box(new(-5, -2, -9), new(5, 0.2f, 7.5f), 0.1f);

        static Vector3 Tusk(int side, int i)
        {
            // From t 0 to 1 the tusk starts at height 8.4, dips to about 6.3 halfway, where it is
            // also widest at x 3, and ends near 11 with x back at 1.4.
            float t = i / 6f;
            return new Vector3(side * (1.4f + MathF.Sin(t * MathF.PI) * 1.6f), 8.4f - 3.6f * MathF.Sin(t * 2.4f) + 5 * t * t,
                6.4f + 6.4f * MathF.Sin(t * 1.9f));
        }
    });

    /// <summary>The end of the desert: a wall of wrecks with searchlights, and a gate that somebody left open.</summary>
    public static void LastGate(Roadside s)
    {
        uint[] colors = [0xb05038, 0x5fa0a4, 0xc4b690, 0x587498, 0xd0a448, 0x7c9058];
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            s.OnSide(side, () =>
            {
                // The first three columns are five wrecks high and the outer three four. The turn
                // stays between 87 and 93, so wrecks 4.5 long lie nearly along the wall and fill
                // columns 4.6 apart.
                for (int i = 0; i < 6; i++)
                    for (int floor = 0; floor < 5 - i / 3; floor++)
                    {
                        float turn = 87 + (i * 5 + floor * 3) % 7;
                        // A wreck is 1.45 high with its cabin, just under the 1.5 between floors,
                        // and the lowest sinks 0.8 into the sand.
                        s.At(new Vector3(16.5f + i * 4.6f, floor * 1.5f - 0.8f, (i + floor) % 2 * 0.6f), turn, () =>
                        {
                            s.Clad = Clad.Of(colors[(i + floor * 2) % 6], Cover.Rust);
                            s.Block(Vector3.Zero, new(2, 1, 4.5f), 0.1f);
                            s.Clad = Dark;
                            s.Block(new(0, 1, 0), new(1.8f, 0.45f, 2.6f));
                        });
                    }
                s.Clad = DarkSteel;
                // The mast starts at -1 and is 17 high, so it ends at 16, where the cabin's floor
                // begins.
                s.Lattice(new(12.6f, -1, 0), 17, 1.7f, 1.3f, 5, 0.35f);
                s.Clad = Clad.Of(0x8c9494, Cover.Corrugated);
                s.Box(new(10.4f, 16, -2), new(14.8f, 18.6f, 2), hasBottom: true);
                s.Clad = Rust;
                s.Frustum(new(10, 18.6f, -2.5f), new(15.2f, 20.2f, 2.5f), 1.6f, 1.6f, 1.6f);
                s.Clad = Clad.Of(0xfff4d0, glow: 1);
                s.Disc(new(12.6f, 17.4f, -2.3f), 0.8f, 0.4f, 10);
                s.Spot(RoadSpot.Kind.Halo, new(12.6f, 17.4f, -3), 9, 0xfff0c0);
                // The gate's wing stands open.
                s.At(new Vector3(11, 0, -1), 62, () =>
                {
                    // The wing begins at local x 0, which makes the turn swing it about its edge
                    // like a hinge.
                    s.Clad = Clad.Of(0xa85a38, Cover.Corrugated);
                    s.Box(new(0, 0.4f, -0.1f), new(8, 8, 0.1f), hasBottom: true);
                    s.Clad = Yellow;
                    s.Beam(new(0.2f, 0.8f, -0.2f), new(7.8f, 7.6f, -0.2f), 0.5f, 0.1f);
                });
            });
        s.Clad = DarkSteel;
        s.Truss(new(-12, 11.5f, 0), new(12, 11.5f, 0), 2, 10, 0.4f);
        // Three signs 4.4 wide with gaps of 2 are centred on the road. They hang down to 10.8,
        // which is the height left under them.
        foreach (var (x, sign) in (ReadOnlySpan<(float, Sign)>)[(-8.6f, Sign.TurnBack), (-2.2f, Sign.Biohazard), (4.2f, Sign.DeadEnd)])
            Props.Picture(s, sign, new(x, 14.4f, -0.6f), new(4.4f, 0, 0), new(0, -3.6f, 0), lamp: 0.7f);
    }
}
