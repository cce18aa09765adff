/*
 * Fills a stretch, or the part of it between two z values, with desert scenery. Fill sets the line
 * of poles and wires first, then the large things that need room, then the small ones, and grass
 * last. Builders such as Billboard call Reserve and the later scattering asks IsFree, so the order
 * decides what gives way. Amounts shrink with the part that is filled, and every random choice
 * here draws from the stretch's Rng, so an added or moved draw changes everything after it. Joint
 * adds the first pole separately and is needed beside Fill, which leaves that pole out.
 */
using System.Numerics;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Desert roads: dunes, mesas, and remains of civilisation beside the road.</summary>
public static class Desert
{
    /// <summary>
    /// Poles stand half a step from the start and then a whole step apart: 18.75, 56.25, 93.75 and
    /// so on. The line passes evenly from one stretch to the next only if Ground.Length is a
    /// multiple of the step.
    /// </summary>
    private const float PoleStep = 37.5f, PoleX = -13.4f;

    private static readonly Clad rock = Clad.Of(0xd07c4c, Cover.Rock), cactus = Clad.Of(0x6f9c4c, Cover.Bark), dryGrass = Clad.Of(0x7a6434);
    private static readonly Vector3 grassTip = Clad.Hex(0xc8b068);

    /// <summary>
    /// The scenery at the start of every desert stretch. It is always the same, so that its shadows can be baked onto the previous stretch.
    /// </summary>
    public static void Joint(Stretch stretch) => Pole(stretch, PoleStep / 2);

    /// <summary>
    /// Fills from one z to another within the stretch. The random places keep 5 away from both
    /// ends, so the part should be longer than 10.
    /// </summary>
    public static void Fill(Stretch stretch, float from, float to)
    {
        for (float z = PoleStep / 2; z < Ground.Length; z += PoleStep)
        {
            // Skipping, rather than starting the loop at from, keeps the poles on the same grid
            // whichever part is filled.
            if (z < from || z > to) continue;
            // The pole at 18.75 is built by Joint, so here it only gets its wires.
            if (z > PoleStep) Pole(stretch, z);
            // A wire is hung only if its far pole is within the filled part, or if the part
            // reaches the end and the far pole is the next stretch's first. For that one, the
            // height is read near this stretch's own start, at 18.75, because its z lies beyond
            // the ground. The real z is then put back with the height kept. This counts on
            // stretches having equal ground there.
            if (z + PoleStep <= to || to >= Ground.Length)
                Props.Wires(stretch.Scenery, stretch.On(PoleX, z),
                    stretch.On(PoleX, z + PoleStep > Ground.Length ? z + PoleStep - Ground.Length : z + PoleStep) with
                    {
                        Z = z + PoleStep
                    });
        }
        var rng = stretch.Rng;
        // The filled part as a share of the whole stretch, by which the counts below are scaled.
        float share = (to - from) / Ground.Length;

        // The mast comes first, because its reserved lane must be known to all that is scattered
        // after it.
        if (stretch.Ground.Start == stretch.Ground.End && stretch.Seed % 2 == 1) MastPlace(stretch);
        // Adding a random value before cutting the fraction rounds up or down by chance: with a
        // value from 0 to 1, a whole stretch gives 3 or 4.
        Mishaps.Scatter(stretch, from, to, (int)(3.5f * share + rng.Value));
        // The billboard comes before the buttes, which would take its room.
        if (rng.Chance(0.8f)) Scatter(1, 15.5f, 18, (x, z) => Billboard(stretch, x, z));
        // On a stretch with a tunnel, Style is a tunnel style and does not apply to the desert.
        Mesas.Scatter(stretch, from, to, stretch.Ground.Start == stretch.Ground.End ? (DesertStyle)stretch.Style : DesertStyle.Mesas);
        Props.MarkerPosts(stretch, from, to);
        if (share > 0.9f && stretch.Seed % 4 == 0) Props.Gantry(stretch, rng.Range(30f, 60f));
        Scatter(16, 13.5f, 34, (x, z) => Rocks(stretch, x, z));
        Scatter(18, 11.8f, 28, (x, z) => Cactus(stretch, x, z));
        Scatter(34, 11.4f, 26, (x, z) => Scrub(stretch, x, z));
        Scatter(1, 20, 30, (x, z) => stretch.Scenery.Spot(RoadSpot.Kind.Smoke, stretch.On(x, z), 9, 0xf0c490));
        Scatter(2, 12.4f, 15.5f, (x, z) =>
            stretch.Scenery.At(stretch.On(x, z, 0.12f), rng.Range(-40f, 220f),
                () => RoadsideWreck.Add(stretch.Scenery, rng, rng.Chance(0.4f))));
        // The rail's end lies at least 75 * share after from. With share above 0.5 that is more
        // than 37.5, and so always past the latest start of 30.
        if (share > 0.5f) Props.GuardRail(stretch, 10.7f, from + rng.Range(8f, 30f), from + rng.Range(75f, 135f) * share);
        Clutter(stretch, from, to);
        Grass(stretch, from, to);

        // Scatters objects on both sides, between two distances from the middle. The count is for a whole stretch.
        void Scatter(float count, float near, float far, Action<float, float> build)
        {
            // Rounds to the nearest count: at a share of 0.4, 34 gives 14 and 16 gives 6, while a
            // count of 1 gives nothing.
            for (int i = 0; i < (int)(count * share + 0.5f); i++)
            {
                float x = stretch.Side() * rng.Range(near, far), z = rng.Range(from + 5, to - 5);
                // A taken place is dropped and not tried again, so the count is an upper limit.
                // Only the middle point is tested, without the object's size.
                if (stretch.IsFree(x, z)) build(x, z);
            }
        }
    }

    private static void Pole(Stretch stretch, float z) =>
        stretch.Scenery.At(stretch.On(PoleX, z, 0.2f), 0, () => Props.Pole(stretch.Scenery));

    /// <summary>Room for a mast that falls towards the road, and stops short of it.</summary>
    private static void MastPlace(Stretch stretch)
    {
        float side = stretch.Side(), z = stretch.Rng.Range(35f, 60f);
        // The mast stands at x 26. The circles reserved below cover x 18 to 30 around its foot and
        // 11 to 19 where it comes down, and side mirrors both the places and the turn.
        stretch.Scenery.Spot(RoadSpot.Kind.Fall, stretch.On(side * 26, z, 0.2f), -side * 100);
        stretch.Reserve(side * 24, z, 6);
        stretch.Reserve(side * 15, z - 2, 4);
    }

    private static void Billboard(Stretch stretch, float x, float z)
    {
        // Scatter has already found the place free. Reserving it now keeps the buttes, rocks and
        // plants that come later from hiding the board.
        stretch.Reserve(x, z, 5);
        stretch.Scenery.At(stretch.On(x, z), stretch.Rng.Range(-6f, 6f), () =>
            Props.Billboard(stretch.Scenery, (Poster)(stretch.Seed % 4), stretch.Rng));
    }

    private static void Scrub(Stretch stretch, float x, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        s.Clad = Clad.Of(rng.Pick([0x9ca060u, 0xb8a468u, 0x889860u]), Cover.Leaves);
        s.Shade = Shade.Leaf;
        for (int i = 0; i < 2; i++)
        {
            // The second lump is 0.15 smaller than the first would be and is set 0.7 to the side,
            // so the two read as one uneven bush.
            float size = rng.Range(0.45f, 0.85f) - i * 0.15f;
            s.Lump(stretch.On(x + i * 0.7f, z + i * rng.Range(-0.6f, 0.6f), -size * 0.35f), new Vector3(size, size * 0.7f, size), 0.6f,
                rng.Range(0, 999), 0, flat: false,
                static up => 0.8f + 0.4f * up);
        }
        // Shade stays set on the Roadside like Clad does, so it must go back to Full, or whatever
        // is built next would be shaded as leaves.
        s.Shade = Shade.Full;
    }

    private static void Rocks(Stretch stretch, float x, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        int count = rng.Range(2, 6);
        // Rocks grow with distance from the road: the factor is about 1.03 at x 13.5 and 2.05 at x
        // 34.
        float size = rng.Range(0.5f, 1f) * (1 + (MathF.Abs(x) - 13) * 0.05f);
        for (int i = 0; i < count; i++)
        {
            // The first rock is the largest and stays at the centre, while the others are smaller
            // and lie up to 1.5 sizes away.
            float own = size * (i == 0 ? 1.3f : rng.Range(0.35f, 0.9f)), away = i == 0 ? 0 : size * 1.5f;
            // The offset in x is turned away from the road by the sign of x, so no rock's middle
            // comes nearer to it than the x that was asked for. A quarter of the rock's size is
            // sunk so that it rests in the sand.
            var place = stretch.On(x + MathF.Sign(x) * MathF.Abs(rng.Range(-away, away)), z + rng.Range(-away, away), own * 0.25f);
            s.Clad = rock * rng.Range(0.85f, 1.12f);
            s.Lump(place + new Vector3(0, own * 0.5f, 0), new Vector3(own * rng.Range(1f, 1.5f), own, own * rng.Range(0.9f, 1.3f)), 0.35f,
                rng.Range(0, 999), own > 0.9f ? 1 : 0, flat: true, static up => 0.85f + 0.3f * MathF.Max(0, up), lowest: -0.6f);
        }
    }

    private static void Cactus(Stretch stretch, float x, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        float height = rng.Range(2.4f, 6f), radius = height * 0.065f;
        s.At(stretch.On(x, z, 0.1f), rng.Range(0f, 360f), () =>
        {
            s.Clad = cactus * rng.Range(0.85f, 1.15f);
            Arm(new Vector3(0, 0, 0), new Vector3(0, height, 0), radius * 1.15f);
            for (int side = -1; side <= 1; side += 2)
            {
                // Each side goes without an arm in a quarter of cases, so a bit more than half of
                // all cacti have both.
                if (rng.Chance(0.25f)) continue;
                // An arm ends at most at 0.55 + 0.4 = 0.95 of the height, so it never rises above
                // the trunk.
                float from = height * rng.Range(0.35f, 0.55f), out_ = radius * rng.Range(3.2f, 4.6f),
                    to = from + height * rng.Range(0.2f, 0.4f);
                s.Rod(new Vector3(0, from, 0), new Vector3(side * out_, from + radius, 0), radius * 0.75f, -1, 6);
                Arm(new Vector3(side * out_, from + radius * 0.4f, 0), new Vector3(side * out_, to, 0), radius * 0.8f);
            }
        });

        void Arm(Vector3 foot, Vector3 top, float thick)
        {
            s.Rod(foot, top, thick, thick * 0.92f, 7);
            // A short, quickly narrowing piece rounds off the tip. It starts at the width where
            // the rod below ends, so no step shows.
            s.Rod(top, top + new Vector3(0, thick * 0.9f, 0), thick * 0.92f, thick * 0.35f, 7, hasEnd: true);
        }
    }

    private static void Clutter(Stretch stretch, float from, float to)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        // One try per 14 units of road, so a part shorter than 14 gets none.
        int count = (int)((to - from) / 14);
        for (int i = 0; i < count; i++)
        {
            float x = stretch.Side() * rng.Range(10.6f, 15f), z = rng.Range(from + 2, to - 2), turn = rng.Range(0f, 360f);
            int kind = rng.Range(0, 6);
            // All values above are drawn before this test, so a taken place uses up as many of
            // them as a free one whose sign is yet to be picked.
            if (!stretch.IsFree(x, z)) continue;
            var sign = rng.Pick([Sign.SafeZone, Sign.SpeedLimit, Sign.LastGas, Sign.DryWells, Sign.OilField, Sign.AirBase]);
            // Signs turn by at most 8 degrees so that they can be read from the road, while
            // everything else lies at any angle.
            s.At(stretch.On(x, z, 0.04f), kind == 0 ? rng.Range(-8f, 8f) : turn, () =>
            {
                switch (kind)
                {
                    case 0: Props.RoadSign(s, sign); break;
                    case 1:
                        Props.Barrel(s, 0x8a5a3a);
                        s.At(new Vector3(0.8f, 0, 0.3f), 30, () => Props.Barrel(s, 0x5d7a74));
                        break;
                    case 2:
                        Props.Tyre(s, Vector3.Zero);
                        Props.Tyre(s, new Vector3(0.1f, 0.22f, 0.08f));
                        break;
                    case 3: Skull(s); break;
                    default:
                        s.Clad = Clad.Of(0x9a7a54, Cover.Planks);
                        for (int k = 0; k < 3; k++)
                            s.Beam(new Vector3(k * 0.35f, 0.08f + 0.06f * k, -1),
                                new Vector3(0.7f - k * 0.2f, 0.08f + 0.1f * k, 1.1f), 0.2f, 0.05f);
                        break;
                }
            });
        }
    }

    /// <summary>A cow's skull.</summary>
    private static void Skull(Roadside s)
    {
        s.Clad = Clad.Of(0xe4dac0);
        s.Lump(new Vector3(0, 0.2f, 0), new Vector3(0.2f, 0.17f, 0.3f), 0.1f, 3, 0, flat: true, static _ => 1);
        s.Box(new Vector3(-0.09f, 0.04f, -0.55f), new Vector3(0.09f, 0.2f, -0.15f), 0.04f);
        for (int side = -1; side <= 1; side += 2)
        {
            // Each horn is two rods that meet at x 0.5: the first goes outwards, the second bends
            // up and narrows to a point.
            s.Rod(new Vector3(side * 0.15f, 0.28f, 0.05f), new Vector3(side * 0.5f, 0.36f, 0), 0.05f, 0.04f, 4);
            s.Rod(new Vector3(side * 0.5f, 0.36f, 0), new Vector3(side * 0.62f, 0.62f, -0.05f), 0.04f, 0, 4);
        }
        for (int i = 0; i < 4; i++)
            s.Wire(new Vector3(-0.35f, 0.02f, 0.6f + 0.22f * i), new Vector3(0.35f, 0.02f, 0.6f + 0.22f * i), -0.42f, 0.06f, 4);
    }

    /// <summary>
    /// Tufts don't ask IsFree, so they also grow in reserved places. Being the last step of Fill,
    /// their many draws shift nothing that Fill placed before.
    /// </summary>
    private static void Grass(Stretch stretch, float from, float to)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        for (var level = DetailLevel.Low; level <= DetailLevel.Ultra; level++)
        {
            // Each detail level gets tufts of its own: over 100 units, 55 on Low and 40 on each
            // level above it.
            int count = (int)((to - from) * (level == DetailLevel.Low ? 0.55f : 0.4f));
            s.As(level, () =>
            {
                for (int i = 0; i < count; i++)
                {
                    // The product of two random values is mostly small, so the grass is thick near
                    // x 9.9 and thins out towards 35.9.
                    float away = rng.Value * rng.Value, x = stretch.Side() * (9.9f + 26 * away);
                    var foot = stretch.On(x, rng.Range(from, to), 0.03f);
                    s.Clad = dryGrass;
                    s.Tuft(foot, rng.Range(0.35f, 0.95f), rng.Range(4, 7), rng, grassTip * rng.Range(0.8f, 1.1f), 0.6f);
                }
            });
        }
    }
}
