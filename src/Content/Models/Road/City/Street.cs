/*
 * Builds street furniture by adding simple shapes to a Roadside. Clad and Shade are state of that
 * Roadside: each shape takes the values set last, so they have to be set before the shape and
 * changed again before the next material. Pavement and Lamp mirror their shapes through OnSide,
 * whereas Tree multiplies x by the side, and the traffic lights stand on the right only. Dumpster
 * and Hydrant are built around the origin, so the caller has to move them into place. Tree, Rubble
 * and Dumpster draw from a shared Rng, where one draw more or less changes everything drawn after
 * it.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The objects on and over a city's pavements. Both sides are built as the right one; the left one is its mirror image.</summary>
internal static class Street
{
    /// <summary>The distance of the kerb and of the house fronts from the middle of the road.</summary>
    public const float Kerb = Ground.RoadEdge, Front = 14.6f, PavementHeight = 0.2f;

    private static readonly Clad iron = Clad.Of(0x3c4246, Cover.Paint), paving = Clad.Of(0xb4a890, Cover.Paving),
        kerb = Clad.Of(0xa8a294, Cover.Concrete);
    /// <summary>
    /// LightBake multiplies a lamp's colour by itself to get linear light, so the factor 1.35
    /// counts about 1.82 times there.
    /// </summary>
    private static readonly Vector3 lampLight = Clad.Hex(0xffb45c) * 1.35f;

    public static void Pavement(Roadside s, float from, float to)
    {
        // The step of 2 skips 0, the middle of the road.
        for (int side = -1; side <= 1; side += 2)
            s.OnSide(side, () =>
            {
                s.Clad = kerb;
                // Starts 2 cm below the road, which is level at height 0 here, so that no gap
                // shows under the kerb.
                s.Profile([new(Kerb, -0.02f), new(Kerb + 0.03f, PavementHeight), new(Kerb + 0.35f, PavementHeight)], from, to, 7.5f);
                s.Clad = paving;
                // Begins at the kerb's last point, so the two join without a seam, and runs 0.4 m
                // past the house fronts.
                s.Profile([new(Kerb + 0.35f, PavementHeight), new(Front + 0.4f, PavementHeight)], from, to, 7.5f);
            });
    }

    /// <summary>A street lamp that bows over the road.</summary>
    public static void Lamp(Stretch stretch, int side, float z, bool isBroken)
    {
        var s = stretch.Scenery;
        s.OnSide(side, () => s.At(new Vector3(Kerb + 0.9f, PavementHeight, z), 0, () =>
        {
            s.Clad = iron;
            s.Block(Vector3.Zero, new Vector3(0.42f, 0.9f, 0.42f), 0.06f);
            s.Rod(new Vector3(0, 0.8f, 0), new Vector3(0, 7.9f, 0), 0.1f, 0.07f, 6);
            // Starts 0.1 m below the top of the post, so that the two overlap. Negative x leads
            // towards the road, as this is the right side.
            s.Rod(new Vector3(0, 7.8f, 0), new Vector3(-1.9f, 8.35f, 0), 0.06f, 0.05f, 5);
            s.Box(new Vector3(-2.7f, 8.26f, -0.16f), new Vector3(-1.8f, 8.44f, 0.16f), 0.05f, hasBottom: true);
            // Leaves only the inner function; the light itself is held back by the second check
            // below.
            if (isBroken) return;
            s.Clad = Clad.Of(0xffe0a0, lamp: 1);
            s.Box(new Vector3(-2.62f, 8.2f, -0.12f), new Vector3(-1.95f, 8.27f, 0.12f), hasBottom: true);
            s.Spot(RoadSpot.Kind.Halo, new Vector3(-2.3f, 8.15f, -0.3f), 3, 0xffb45c);
            s.Spot(RoadSpot.Kind.Beam, new Vector3(-2.3f, 8.2f, 0), 9, 0xffb45c);
        }));
        // Added outside OnSide, so the side is multiplied in by hand. The place matches the lamp
        // head: Kerb + 0.9 - 2.3 = Kerb - 1.4 across, and 0.2 + 8.2 = 8.4 up.
        if (!isBroken) stretch.Lamps.Add(new Lamp(new Vector3(side * (Kerb - 1.4f), 8.4f, z), lampLight, 17, HangsHigh: true));
    }

    public static void Tree(Stretch stretch, int side, float z, float height)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        float x = side * (Kerb + 1.9f), lean = rng.Range(-0.3f, 0.3f);
        // Sunk 5 cm into the pavement. The slab of soil around it, 9 cm thick, therefore ends 4 cm
        // above the paving.
        var foot = new Vector3(x, PavementHeight - 0.05f, z);
        s.Clad = Clad.Of(0x5b4a38, Cover.Bark);
        var fork = foot + new Vector3(lean, height * 0.5f, lean);
        s.Rod(foot, fork, 0.2f, 0.14f, 6);
        s.Rod(fork, fork + new Vector3(-0.9f, height * 0.2f, 0.4f), 0.1f, 0.05f, 4);
        s.Rod(fork, fork + new Vector3(0.8f, height * 0.22f, -0.5f), 0.1f, 0.05f, 4);
        // LightBake lets spots of sun through leaf triangles and gives them more ambient light.
        s.Shade = Shade.Leaf;
        int clumps = 4;
        for (int i = 0; i < clumps; i++)
        {
            // Three clumps form a ring, 120 degrees apart and turned by the lean. The fourth has
            // no distance from the middle and sits higher, as the top of the crown.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / (clumps - 1) + lean * 9);
            float size = height * (i == clumps - 1 ? 0.25f : rng.Range(0.18f, 0.23f)), away = i == clumps - 1 ? 0 : height * 0.16f;
            s.Clad = Clad.Of(0x6f9440, Cover.Leaves) * rng.Range(0.82f, 1.1f);
            s.Lump(fork + new Vector3(sin * away, height * (i == clumps - 1 ? 0.38f : 0.24f), cos * away),
                new Vector3(size * 1.15f, size, size * 1.15f), 0.35f, rng.Range(0, 999), 1,
                flat: false, static up => 0.72f + 0.4f * MathF.Max(0, up));
        }
        // Without this the soil would be lit as foliage too.
        s.Shade = Shade.Full;
        s.Clad = Clad.Of(0x6a5a46);
        s.Box(foot + new Vector3(-0.7f, 0, -0.7f), foot + new Vector3(0.7f, 0.09f, 0.7f));
    }

    /// <summary>Traffic lights on an arm over the right lanes, always red.</summary>
    public static void TrafficLights(Roadside s, float z)
    {
        s.Clad = iron;
        s.Rod(new Vector3(Kerb + 0.6f, 0, z), new Vector3(Kerb + 0.6f, 7.9f, z), 0.16f, 0.12f, 6);
        s.Beam(new Vector3(Kerb + 0.6f, 7.7f, z), new Vector3(1.6f, 8, z), 0.14f);
        // Close to the middles of the two right lanes, each RoadEdge / 2 = 4.65 wide.
        foreach (float x in (ReadOnlySpan<float>)[2.3f, 6.9f])
        {
            s.Clad = Clad.Of(0xd8a020, Cover.Paint);
            s.Box(new Vector3(x - 0.3f, 6.4f, z - 0.2f), new Vector3(x + 0.3f, 7.9f, z + 0.2f), 0.05f, hasBottom: true);
            for (int i = 0; i < 3; i++)
            {
                // Only the top light, i = 0, is lit. It uses glow and not lamp, so it shines by
                // day too.
                s.Clad = i == 0 ? Clad.Of(0xff4020, glow: 1) : Clad.Of(0x1c2220);
                // Begins 1 cm inside the housing and sticks out 4 cm towards smaller z.
                s.Rod(new Vector3(x, 7.6f - i * 0.45f, z - 0.19f), new Vector3(x, 7.6f - i * 0.45f, z - 0.24f), 0.19f, -1, 6, hasEnd: true);
            }
            s.Spot(RoadSpot.Kind.Halo, new Vector3(x, 7.6f, z - 0.5f), 2.2f, 0xff3018);
        }
    }

    public static void Dumpster(Roadside s, Rng rng)
    {
        s.Clad = Clad.Of(rng.Chance(0.5f) ? 0x3f6a4cu : 0x4a5a68u, Cover.Rust);
        s.Frustum(new Vector3(-0.75f, 0.12f, -1), new Vector3(0.75f, 1.15f, 1), -0.12f, -0.05f, -0.05f);
        s.Clad = Clad.Of(0x2c3230, Cover.Paint);
        // The rotation comes first, so the lid turns about its own left edge, and only then moves
        // to the rim of the container. It is open by 0 to 0.5 radians.
        s.At(Matrix4x4.CreateRotationZ(rng.Range(0f, 0.5f)) * Matrix4x4.CreateTranslation(-0.85f, 1.16f, 0), () =>
            s.Box(new Vector3(0, 0, -1.02f), new Vector3(1.72f, 0.06f, 1.02f), hasBottom: true));
        s.Clad = Clad.Of(0x23241f);
        for (int i = 0; i < 3; i++)
            s.Lump(new Vector3(rng.Range(0.9f, 1.3f), 0.25f, rng.Range(-1f, 1f)), new Vector3(0.34f, 0.32f, 0.34f), 0.3f, i, 0,
                flat: true, static up => 0.9f + 0.3f * up, lowest: -0.6f);
    }

    public static void Hydrant(Roadside s)
    {
        s.Clad = Clad.Of(0xb8341f, Cover.Paint);
        s.Rod(Vector3.Zero, new Vector3(0, 0.62f, 0), 0.13f, 0.11f, 7, hasEnd: true);
        s.Rod(new Vector3(-0.2f, 0.42f, 0), new Vector3(0.2f, 0.42f, 0), 0.06f, -1, 5);
    }

    /// <summary>The rubble of a wall.</summary>
    public static void Rubble(Stretch stretch, Vector3 middle, float width, float height, int stones)
    {
        const float Dented = 0.8f;
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        s.Clad = Clad.Of(0x9a8c7c, Cover.Concrete);
        s.Lump(middle, new Vector3(width, height, width * 1.1f), 0.4f, rng.Range(0, 999), 1, flat: true,
            static up => 0.75f + 0.3f * MathF.Max(0, up), lowest: 0);
        for (int i = 0; i < stones; i++)
        {
            s.Clad = (rng.Chance(0.5f) ? Clad.Of(0xa8614a, Cover.Brick) : Clad.Of(0xa8a092, Cover.Concrete)) * rng.Range(0.8f, 1.1f);
            float size = rng.Range(0.2f, 0.6f);
            // Relative to the middle of the heap. Some stones land beyond its rim.
            var place = new Vector3(rng.Range(-width, width) * 1.1f, height * rng.Range(0f, 0.4f), rng.Range(-width, width) * 1.2f);
            // On the heap, or on the ground around it. The heap's dents make it smaller than the ball that it is.
            float away = new Vector2(place.X, place.Z / 1.1f).Length() / (width * Dented);
            // Caps the height at the surface of the shrunken ball and never lifts a stone. With
            // width 2 and height 1, a stone at x = 1.5, z = 0 has away = 0.94 and may be 0.28 high
            // at most. From away = 1 outwards the cap is 0; the inner Max keeps the root from
            // becoming NaN there.
            place.Y = MathF.Min(place.Y, height * Dented * MathF.Sqrt(MathF.Max(0, 1 - away * away)));
            // Turned about its own middle first, then moved; in the other order the stone would
            // swing around the origin.
            s.At(Matrix4x4.CreateFromYawPitchRoll(rng.Range(0f, 6f), rng.Range(-0.6f, 0.6f), rng.Range(-0.6f, 0.6f))
                * Matrix4x4.CreateTranslation(middle + place),
                () => s.Box(new Vector3(-size, -size * 0.5f, -size * 0.7f), new Vector3(size, size * 0.5f, size * 0.7f)));
        }
    }
}
