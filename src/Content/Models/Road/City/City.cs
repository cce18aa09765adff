/*
 * Fills a stretch of road with a city street, and hands the part that is an alley to Alley. Fill
 * lays the pavement and has Row close both sides with houses and gaps, then adds lamps, wires,
 * trees, a crossing and manholes, and ends with Clutter. Joint builds the first house on the left
 * by itself, and Fill leaves its place free. The methods share the stretch's Rng, whose draws
 * depend on the order of calls, and its Scenery, where Clad and Shade stay set until they are
 * changed.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.Road;

namespace Sorvik.Content;

/// <summary>Streets between houses: one of shops, one of tenements, one of works, one of offices.</summary>
internal static class City
{
    /// <summary>
    /// The first house on the left is equally high in every stretch, because its shadow falls onto the previous stretch. The shadows of
    /// those behind it don't reach that far, if the next one is low.
    /// </summary>
    private const float JointEnd = 14;
    private const int JointFloors = 2;

    /// <summary>
    /// Takes up the first 14 m on the left, which Fill leaves empty when it starts at 0. The style
    /// may vary, but the height must not.
    /// </summary>
    public static void Joint(Stretch stretch) =>
        new House(stretch, -1, 0, JointEnd, JointFloors, stretch.Rng.Chance(0.5f) ? HouseStyle.Stone : HouseStyle.Brick).Build();

    public static void Fill(Stretch stretch, float from, float to, eID id)
    {
        if (id is eID.urban_alley_in or eID.urban_alley_loop)
        {
            Alley.Fill(stretch, id == eID.urban_alley_in ? Alley.Mouth : 0);
            if (id == eID.urban_alley_loop) return;
            // The street ends where the alley begins: what follows builds only up to 40 m.
            to = Alley.Mouth;
        }
        var rng = stretch.Rng;
        Street.Pavement(stretch.Scenery, from, to);
        // The left row starts behind the house of Joint. A street that ends within those 14 m has
        // no left row.
        if (to > JointEnd) Row(stretch, -1, from == 0 ? JointEnd : from, to, id);
        Row(stretch, 1, from, to, id);
        // Lamps keep to a fixed grid of 30 m from the start of the stretch, wherever the street
        // begins. A street from 0 to 40 gets one pair: 15 on the left, 26 on the right.
        for (float z = 15; z < Ground.Length; z += 30)
        {
            if (z < from + 2 || z > to - 2) continue;
            Street.Lamp(stretch, -1, z, rng.Chance(0.15f));
            Street.Lamp(stretch, 1, z + 11, rng.Chance(0.15f));
            if (rng.Chance(0.6f)) Across(stretch, z + 7);
        }
        // Has to come before the trees and the clutter: they ask IsFree, and would otherwise stand
        // where the scaffold falls.
        if (to - from > 100 && stretch.Seed % 3 == 0) ScaffoldPlace(stretch);
        Mishaps.Scatter(stretch, from, to, (int)((to - from) / 45), Street.PavementHeight - 0.05f);
        // One tree for each full 25 m, within 5 m of the middle of its own slot, so neighbours are
        // at least 15 m apart. Below 25 m there is none.
        int trees = (int)((to - from) / 25);
        for (int i = 0; i < trees; i++)
        {
            int side = rng.Chance(0.5f) ? -1 : 1;
            float z = from + (to - from) * (i + 0.5f) / trees + rng.Range(-5f, 5f);
            if ((side > 0 || z > JointEnd) && stretch.IsFree(side * 11.2f, z)) Street.Tree(stretch, side, z, rng.Range(6f, 8.5f));
        }
        if (to - from > 100 && rng.Chance(0.6f)) Props.Gantry(stretch, from + rng.Range(100f, 135f));
        if (to - from > 70)
        {
            // At most 60 m in, with the lights 4 m further on, so both fit into the 70 m asked for
            // above.
            float crossing = from + rng.Range(30f, 60f);
            RoadMarks.Crossing(stretch, crossing);
            Street.TrafficLights(stretch.Scenery, crossing + 4);
        }
        for (float z = from + rng.Range(5f, 20f); z < to - 3; z += rng.Range(22f, 40f))
        {
            float side = stretch.Side();
            stretch.Mark(Mark.Manhole, side * 8.3f, z, 1.3f, 1.3f);
            if (rng.Chance(0.4f)) stretch.Scenery.Spot(RoadSpot.Kind.Smoke, new Vector3(side * 9.6f, 0.1f, z), 3, 0xe8ecec);
        }
        Clutter(stretch, from, to);
    }

    /// <summary>Reserves room for a scaffold that collapses along the pavement, on the sunlit right side.</summary>
    private static void ScaffoldPlace(Stretch stretch)
    {
        float z = stretch.Rng.Range(60f, 80f);
        stretch.Scenery.Spot(RoadSpot.Kind.Fall, new Vector3(12.4f, Street.PavementHeight, z), 184);
        // The reserved place is centred 5 m before the spot itself, because the scaffold comes
        // down along the pavement and not just where it stands.
        stretch.Reserve(12, z - 5, 8);
    }

    /// <summary>
    /// Closes one side from end to end. Widths are drawn until at most 8 m are missing, then all
    /// are scaled to fit: for 100 m, widths that add up to 96 are stretched by 1.04. A row of 8 m
    /// or less stays empty.
    /// </summary>
    private static void Row(Stretch stretch, int side, float from, float to, eID id)
    {
        var rng = stretch.Rng;
        var widths = new List<float>();
        float sum = 0;
        while (sum < to - from - 8)
        {
            widths.Add(rng.Range(13f, 24f));
            sum += widths[^1];
        }
        float stretchBy = (to - from) / sum, z = from;
        for (int i = 0; i < widths.Count; i++)
        {
            // The last one ends exactly at the limit, as the sum of scaled widths may miss it by a
            // rounding error.
            float end = i == widths.Count - 1 ? to : z + widths[i] * stretchBy;
            // No gap at the ends: the neighbouring stretch may have one there.
            bool isGap = i > 0 && i < widths.Count - 1 && rng.Chance(0.12f);
            if (isGap) Gap(stretch, side, z, end);
            else
            {
                int floors = FloorsOf(id, side, rng);
                // The exact comparison works because z is still the untouched JointEnd that Fill
                // passed in. This is the house next to the joint, which has to stay low so that no
                // shadow from it reaches the previous stretch.
                if (side < 0 && z == JointEnd) floors = Math.Min(floors, JointFloors);
                new House(stretch, side, z, end, floors, StyleOf(id, rng)).Build();
            }
            z = end;
        }
    }

    /// <summary>The sun stands on the left: low houses there let it reach the road.</summary>
    private static int FloorsOf(eID id, int side, Rng rng)
    {
        // On the left the id makes no difference; only about one house in five there gets 3 floors
        // or more.
        if (side < 0) return rng.Chance(0.22f) ? rng.Range(3, 7) : rng.Range(0, 3);
        return id switch
        {
            eID.urban4 => rng.Range(6, 13),
            eID.urban2 => rng.Range(3, 6),
            eID.urban3 => rng.Range(1, 4),
            _ => rng.Range(2, 7),
        };
    }

    /// <summary>
    /// Ids without a case of their own, such as the street that leads into the alley, get stone or
    /// brick.
    /// </summary>
    private static HouseStyle StyleOf(eID id, Rng rng) => id switch
    {
        eID.urban4 => rng.Chance(0.75f) ? HouseStyle.Office : HouseStyle.Stone,
        eID.urban2 => HouseStyle.Tenement,
        eID.urban3 => rng.Chance(0.6f) ? HouseStyle.Tenement : HouseStyle.Stone,
        _ => rng.Chance(0.5f) ? HouseStyle.Stone : HouseStyle.Brick,
    };

    /// <summary>A gap where a house has collapsed: rubble, and the stump of a wall.</summary>
    private static void Gap(Stretch stretch, int side, float from, float to)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        float middle = (from + to) / 2, width = to - from;
        s.OnSide(side, () =>
        {
            s.Clad = Clad.Of(0x8c8272, Cover.Concrete);
            // The ground of the plot rises a little towards the back, where the wall stands: full
            // height along the first half, half of it along the second.
            s.Profile([new(Street.Front, 0.2f), new(Street.Front + 14, 0.4f)], from, to);
            s.Clad = Clad.Of(0x95604a, Cover.Brick);
            float height = rng.Range(4f, 9f);
            s.Box(new Vector3(Street.Front + 13, 0, from), new Vector3(Street.Front + 14, height, middle));
            s.Box(new Vector3(Street.Front + 13, 0, middle), new Vector3(Street.Front + 14, height * 0.5f, to));
        });
        // Outside OnSide, so the side is multiplied in. The heap grows with the gap: 5.6 for one
        // of 20 m.
        Street.Rubble(stretch, new Vector3(side * (Street.Front + 5.5f), 0.2f, middle), width * 0.28f, 2.6f, 14);
    }

    /// <summary>Wires and pennants between the houses, high over the road.</summary>
    private static void Across(Stretch stretch, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        float y = rng.Range(9f, 12f), end = z + rng.Range(-6f, 6f);
        s.Clad = Props.Wire;
        s.Wire(new Vector3(-Street.Front, y, z), new Vector3(Street.Front, y + rng.Range(-1f, 1f), end), rng.Range(0.6f, 1.4f), 0.06f, 8);
        if (rng.Chance(0.5f)) Bunting(s, rng, z + 2);
    }

    /// <summary>Bunting, as for a street party.</summary>
    private static void Bunting(Roadside s, Rng rng, float z)
    {
        const float High = 9.2f, Sag = 1.6f, Flag = 0.9f;
        // Drawn in the Clad that Across has set for its own wire, so it has to come before the
        // flags change it.
        s.Wire(new Vector3(-Street.Front, High, z), new Vector3(Street.Front, High, z), Sag, 0.05f, 8);
        s.Shade = Shade.Leaf;
        for (float x = -13; x < 12.5f; x += Flag + 0.15f)
        {
            if (rng.Chance(0.2f)) continue;
            s.Clad = Clad.Of(rng.Pick([0xe85038u, 0xf4ecd8u, 0xf0b838u, 0x48a0b0u]));
            var tip = new Vector3(x + Flag * 0.6f, Height(x) - 1.05f, z);
            // A sheet has four corners; giving the tip twice makes it a triangle.
            s.Sheet(new(x, Height(x), z), new(x + Flag, Height(x + Flag), z), tip, tip, -Vector3.UnitZ);
        }
        // Shade stays set on the scenery, so whatever is built next would be shaded like leaves
        // without this.
        s.Shade = Shade.Full;

        // A parabola that meets the house fronts at 9.2 m and hangs down to 7.6 m in the middle.
        // It uses the same High and Sag as the wire, so that the flags follow it.
        static float Height(float x) => High - Sag * (1 - x * x / (Street.Front * Street.Front));
    }

    private static void Clutter(Stretch stretch, float from, float to)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        int count = (int)((to - from) / 9);
        for (int i = 0; i < count; i++)
        {
            int side = rng.Chance(0.5f) ? -1 : 1, kind = rng.Range(0, 9);
            // Each piece keeps to the middle three fifths of its slot, so two neighbours never
            // come closer than two fifths of one. With slots of 9 m, that is 3.6 m.
            float z = from + (to - from) * (i + rng.Range(0.2f, 0.8f)) / count;
            if (!stretch.IsFree(side * 12, z)) continue;
            if (kind < 2)
            {
                // Wrecks stand nearer to the road than the rest. They are placed by the sign of
                // the side, without OnSide, and some are turned to face the other way.
                s.At(new Vector3(side * rng.Range(10.9f, 11.6f), 0.12f, z), rng.Range(-12f, 12f) + (rng.Chance(0.3f) ? 180 : 0),
                    () => RoadsideWreck.Add(s, rng, rng.Chance(0.3f)));
                continue;
            }
            s.OnSide(side, () => s.At(new Vector3(rng.Range(11f, 13.2f), Street.PavementHeight, z), rng.Range(-20f, 20f), () =>
            {
                switch (kind)
                {
                    case 2 or 3: Street.Dumpster(s, rng); break;
                    case 4: Street.Hydrant(s); break;
                    case 5: Props.Tyre(s, Vector3.Zero); break;
                    case 6:
                        Props.Barrel(s, 0x7a4a34);
                        break;
                    default:
                        s.Clad = Clad.Of(0xa08050, Cover.Planks);
                        for (int k = 0; k < 3; k++)
                            s.Block(new Vector3(rng.Range(-0.5f, 0.5f), k * 0.01f, k * 0.6f),
                                new Vector3(0.55f, rng.Range(0.3f, 0.6f), 0.5f));
                        break;
                }
            }));
        }
        // Each call draws new places, so the levels hold different pieces and not copies of the
        // same ones. The order matters, as all of them draw from the same Rng.
        s.As(DetailLevel.Low, () => Weeds(stretch, from, to, 0.35f));
        s.As(DetailLevel.Medium, () => Weeds(stretch, from, to, 0.4f));
        s.As(DetailLevel.Low, () => Litter(stretch, from, to));
        s.As(DetailLevel.High, () => Litter(stretch, from, to));
        s.As(DetailLevel.Ultra, () => Litter(stretch, from, to));
    }

    /// <summary>
    /// Scatters tufts at road level on both sides, in proportion to the length: 100 m at 0.4 give
    /// about 40. They reach further onto the road than onto the pavement.
    /// </summary>
    private static void Weeds(Stretch stretch, float from, float to, float perMetre)
    {
        var rng = stretch.Rng;
        for (int i = 0; i < (int)((to - from) * perMetre); i++)
        {
            // Along the kerb, where sand collects.
            var foot = new Vector3(stretch.Side() * (Street.Kerb + rng.Range(-0.15f, 0.05f)), 0, rng.Range(from, to));
            stretch.Scenery.Clad = Clad.Of(0x4c5a30);
            stretch.Scenery.Tuft(foot, rng.Range(0.25f, 0.6f), rng.Range(4, 6), rng, Clad.Hex(0x8ca050));
        }
    }

    private static void Litter(Stretch stretch, float from, float to)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        for (int i = 0; i < (int)((to - from) * 0.5f); i++)
        {
            s.Clad = Clad.Of(rng.Pick([0xd8d0c0u, 0xb8a888u, 0x9a4a38u, 0x4f6a78u]));
            float size = rng.Range(0.1f, 0.28f), turn = rng.Range(0f, 6f);
            // Sine and cosine, scaled by size, give the four corners of a turned square. Two
            // opposite corners are lifted by 4 and 5 cm, so the scrap looks curled.
            var (sin, cos) = (MathF.Sin(turn) * size, MathF.Cos(turn) * size);
            var place = new Vector3(stretch.Side() * rng.Range(6f, Street.Front - 0.3f), 0.03f, rng.Range(from, to));
            // Beyond the kerb the ground is higher, and the scrap would vanish under the pavement.
            if (MathF.Abs(place.X) > Street.Kerb) place.Y += Street.PavementHeight;
            s.Shade = Shade.None;
            s.Sheet(place + new Vector3(sin, 0, cos), place + new Vector3(cos, 0.04f, -sin), place + new Vector3(-sin, 0, -cos),
                place + new Vector3(-cos, 0.05f, sin), Vector3.UnitY);
            s.Shade = Shade.Full;
        }
    }
}
