/*
 * Builds a narrow lane on a stretch, from a given z to the stretch's end. Fill works from large to
 * small: houses with their pipes, a concrete strip along each wall, washing lines and lamps,
 * things left by the walls, and marks on the ground. Pipes, Washing and WallLamp each work at the
 * z that Fill hands them. The random choices draw on stretch.Rng in turn, so a draw added early
 * changes what comes after it.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>A lane between the backs of houses, hardly wider than two cars.</summary>
internal static class Alley
{
    /// <summary>Where the alley branches off the street, on the stretch that leads into it.</summary>
    public const float Mouth = 40;

    /// <summary>
    /// Distance of the house fronts from the middle of the lane, so 14.6 m lie between them. Pipes,
    /// washing lines, lamps and clutter are placed by it too and move with the walls.
    /// </summary>
    private const float Wall = 7.3f;

    private static readonly HouseStyle back =
        new(Cover.BrickHouse, [0x8c5644, 0x7a4a3c, 0x986a50, 0x80705f], 0, HasEscapes: true, Cornice: 0.15f);

    public static void Fill(Stretch stretch, float from)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        for (int side = -1; side <= 1; side += 2)
        {
            // The count is rounded down and the width takes up the rest, so the row ends where the
            // stretch does and no house is narrower than 17 m: 100 m give 5 houses of 20 m. Less
            // than 17 m gives none.
            int houses = (int)((Ground.Length - from) / 17);
            float width = (Ground.Length - from) / houses;
            for (int i = 0; i < houses; i++)
            {
                float start = from + i * width;
                // The sun is on the left, so every second house there is a low shed that lets it in.
                int floors = side < 0 && i % 2 == 0 ? 0 : rng.Range(2, 5);
                new House(stretch, side, start, start + width, floors, back, Wall).Build();
                s.OnSide(side, () => Pipes(s, rng, start + rng.Range(2f, width - 2), floors));
            }
            s.OnSide(side, () =>
            {
                s.Clad = Clad.Of(0x8c867a, Cover.Concrete);
                // The strip starts just below the ground and runs 0.4 m in behind the house
                // fronts, so that neither edge leaves a slit.
                s.Profile([new(RoadPlan.NarrowEdge + 0.55f, -0.02f), new(RoadPlan.NarrowEdge + 0.62f, 0.14f), new(Wall + 0.4f, 0.18f)],
                    from, Ground.Length, 7.5f);
            });
        }
        for (float z = from + 9; z < Ground.Length - 3; z += rng.Range(13f, 21f)) Washing(stretch, z);
        for (float z = from + 12; z < Ground.Length - 3; z += 25) WallLamp(stretch, rng.Chance(0.5f) ? -1 : 1, z);
        for (float z = from + 5; z < Ground.Length - 4; z += rng.Range(6f, 12f))
        {
            int side = rng.Chance(0.5f) ? -1 : 1, kind = rng.Range(0, 5);
            // Only the dumpster, kind 0, stays parallel to the wall. The lambda reads the loop's
            // own z, so it relies on OnSide and At running it before the loop moves on.
            s.OnSide(side, () => s.At(new Vector3(Wall - 0.5f, 0.16f, z), kind == 0 ? 0 : rng.Range(-20f, 20f), () =>
            {
                switch (kind)
                {
                    case 0:
                        s.At(Matrix4x4.CreateScale(0.62f, 0.9f, 1), () => Street.Dumpster(s, rng));
                        break;
                    // Fire needs more than 15 m to either end of the stretch; nearer to them the
                    // next case puts a plain barrel. The call passes no position and relies on the
                    // At around it.
                    case 1 when z is > 15 and < Ground.Length - 15: Mishaps.FireBarrel(stretch); break;
                    case 1: Props.Barrel(s, 0x6a5a44); break;
                    case 2: Props.Tyre(s, Vector3.Zero); break;
                    default:
                        s.Clad = Clad.Of(0xa08050, Cover.Planks);
                        s.Block(Vector3.Zero, new Vector3(0.7f, rng.Range(0.4f, 0.7f), 0.8f), 0.03f);
                        s.Block(new Vector3(0, 0, 0.9f), new Vector3(0.6f, 0.35f, 0.6f), 0.03f);
                        break;
                }
            }));
        }
        for (int i = 0; i < (int)((Ground.Length - from) / 12); i++)
            stretch.Mark(rng.Chance(0.6f) ? Mark.Oil : Mark.Patch, rng.Range(-4f, 4f), rng.Range(from + 3, Ground.Length - 3),
                rng.Range(2f, 4f), rng.Range(3f, 6f), 0, 0.8f);
    }

    private static void Pipes(Roadside s, Rng rng, float z, int floors)
    {
        // Grows with the house behind it: 4.4 m on a shed with 0 floors, 13.4 m on a house with 3.
        float top = 4.4f + floors * 3;
        s.Clad = Clad.Of(0x6a625a, Cover.Rust);
        s.Rod(new Vector3(Wall - 0.14f, 0.1f, z), new Vector3(Wall - 0.14f, top, z), 0.08f, -1, 5);
        if (!rng.Chance(0.6f)) return;
        s.Clad = Clad.Of(0x9a9c96, Cover.Corrugated);
        s.Box(new Vector3(Wall - 0.75f, 3.1f, z + 1), new Vector3(Wall, 3.8f, z + 2.2f), 0.05f, hasBottom: true);
    }

    /// <summary>A washing line.</summary>
    private static void Washing(Stretch stretch, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        float y = rng.Range(8.4f, 9.8f), sag = 0.5f;
        s.Clad = Props.Wire;
        s.Wire(new Vector3(-Wall, y, z), new Vector3(Wall, y, z), sag, 0.04f, 6);
        for (float x = -5.5f; x < 5; x += rng.Range(0.9f, 2.2f))
        {
            if (rng.Chance(0.3f)) continue;
            // The piece hangs from the curve of the line: t runs from 0 at the left wall to 1 at
            // the right one, and the drop is greatest in the middle. At x = 0 that is the full 0.5
            // m, at x = -5.5 about 0.22 m.
            float t = (x + Wall) / (2 * Wall), top = y - sag * 4 * t * (1 - t), width = rng.Range(0.6f, 1.3f),
                length = rng.Range(0.7f, 1.5f);
            s.Clad = Clad.Of(rng.Pick([0xd8d0bcu, 0xa84a38u, 0x4a7a80u, 0xd8a84cu, 0x6a6f86u]));
            s.Sheet(new(x, top, z), new(x + width, top, z), new(x + width * 0.9f, top - length, z + 0.1f),
                new(x + 0.05f, top - length * 0.9f, z - 0.1f), -Vector3.UnitZ, 1, 0.82f);
        }
    }

    private static void WallLamp(Stretch stretch, int side, float z)
    {
        var s = stretch.Scenery;
        s.OnSide(side, () =>
        {
            s.Clad = Clad.Of(0x33373a, Cover.Paint);
            s.Beam(new Vector3(Wall, 4.3f, z), new Vector3(Wall - 0.9f, 4.5f, z), 0.06f);
            s.Rod(new Vector3(Wall - 0.95f, 4.5f, z), new Vector3(Wall - 0.95f, 4.2f, z), 0.1f, 0.28f, 8);
            s.Clad = Clad.Of(0xffe0a0, lamp: 1);
            s.Box(new Vector3(Wall - 1.05f, 4.14f, z - 0.1f), new Vector3(Wall - 0.85f, 4.26f, z + 0.1f), hasBottom: true);
            s.Spot(RoadSpot.Kind.Halo, new Vector3(Wall - 0.95f, 4.15f, z - 0.3f), 2, 0xffb45c);
        });
        // Added outside OnSide, so the side has to be multiplied in by hand.
        stretch.Lamps.Add(new Lamp(new Vector3(side * (Wall - 1.1f), 4.1f, z), Clad.Hex(0xffb45c), 12));
    }
}
