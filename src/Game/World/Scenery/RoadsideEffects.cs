using System.Numerics;
using System.Runtime.InteropServices;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Draws the fires, smoke and glows of a stretch. Each puff is computed from the time alone, so a fire needs no warm-up and costs nothing
/// while it is out of sight.
/// </summary>
/// <param name="clouds">Four puffs on a sheet.</param>
/// <param name="dots">One soft dot.</param>
public sealed class RoadsideEffects(RoadScenery scenery, Material clouds, Material dots) : Drawable
{
    private const int FlamePuffs = 7, SmokePuffs = 12;

    /// <summary>Sheets of light cover much of the screen, so they fade out near the camera, and the lowest quality has none.</summary>
    private const float SheetsGone = 16, SheetsFull = 45;
    private const float ShaftLength = 24;

    private static readonly Vector3 core = new(1, 0.86f, 0.4f), flame = new(1, 0.42f, 0.08f), ember = new(0.6f, 0.12f, 0.03f);
    private static readonly uint lightOnly = Pack.Unit(1, 0, 0, 0), burning = Pack.Unit(0.6f, 0, 0, 0.1f),
        litByTheSky = Pack.Unit(0, 0.8f, 0, 0);

    // Shared buffers: only one instance draws at a time.
    private static readonly List<Vertex> puffs = new(1024), glows = new(1024);
    private static readonly List<uint> indices = new(1536);

    /// <summary>The current camera, with its position relative to the stretch.</summary>
    private Vector3 eye, right, up;

    public override Vector3 Center => scenery.Center;
    public override float Radius => scenery.Radius;
    public override bool IsMirrored => true;

    protected override void Draw(DrawList list)
    {
        if (scenery.Model is not { } model) return;
        var camera = list.Camera;
        (eye, right, up) = (camera.Node.Position - Node.Position, camera.Node.Right, camera.Node.Up);
        var (forward, light) = (camera.Node.Forward, Lighting.Current);
        puffs.Clear();
        glows.Clear();
        foreach (ref readonly var spot in model.Spots.AsSpan())
        {
            float ahead = Vector3.Dot(spot.Place - eye, forward);
            if (ahead < 0 || ahead > camera.Far) continue;
            float seen = 1 - Util.SmoothStep(ahead, 0.7f * camera.Far, camera.Far);
            float sheet = User.Quality == eQuality.low ? 0 : seen * Util.SmoothStep(ahead, SheetsGone, SheetsFull);
            float lamps = RoadLight.Inside(light.Roofs, spot.Place.Z + Node.Position.Z) > 0 ? 1 : MathF.Min(light.Lamps, 1);
            switch (spot.What)
            {
                case RoadSpot.Kind.Fire: Fire(spot, seen); break;
                case RoadSpot.Kind.Smoke: Smoke(spot, seen); break;
                case RoadSpot.Kind.Halo:
                    Glow(spot.Place, right * spot.Size / 2, up * spot.Size / 2, spot.Color, 0.55f * seen * lamps);
                    break;
                case RoadSpot.Kind.Beam: Beam(spot, 0.16f * sheet * lamps); break;
                case RoadSpot.Kind.Shaft: Shaft(spot, light.SunDirection, 0.11f * sheet * Util.SmoothStep(light.Sun.X, 0.5f, 2)); break;
            }
        }
        Send(list, clouds, puffs);
        Send(list, dots, glows);
    }

    private void Fire(in RoadSpot spot, float seen)
    {
        float flicker = 0.9f + 0.1f * MathF.Sin(Age(spot, 0, 1, 0.23f) * MathF.Tau), reach = spot.Size * 1.5f * flicker;
        Glow(spot.Place + V3.up * (spot.Size * 0.3f), right * reach, up * reach, flame, 0.25f * seen);
        for (int i = 0; i < FlamePuffs; i++)
        {
            float age = Age(spot, i, FlamePuffs, 0.7f);
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var place = spot.Place + new Vector3(sin * 0.22f * (1 - age) + 0.15f * age * age, age, cos * 0.2f * (1 - age)) * spot.Size;
            var color = age < 0.4f ? Vector3.Lerp(core, flame, age / 0.4f) : Vector3.Lerp(flame, ember, (age - 0.4f) / 0.6f);
            Puff(place, spot.Size * (0.42f - 0.28f * age), i, age * 2, color, Rise(age) * seen, burning);
        }
    }

    private void Smoke(in RoadSpot spot, float seen)
    {
        for (int i = 0; i < SmokePuffs; i++)
        {
            float age = Age(spot, i, SmokePuffs, 2 + 0.25f * spot.Size);
            // The wind comes from the left, like the sun.
            var place = spot.Place
                + new Vector3(0.3f * age * age + 0.04f * age * MathF.Sin(i * 2.4f), age * (0.6f + 0.4f * age), 0) * spot.Size;
            Puff(place, 0.5f + spot.Size * (0.035f + 0.17f * age), i, age, spot.Color, 0.75f * Rise(age) * seen, litByTheSky);
        }
    }

    private void Beam(in RoadSpot spot, float strength)
    {
        if (strength <= 0) return;
        var (foot, color) = (spot.Place with { Y = 0 }, Pack.Unit(spot.Color, strength));
        Vector3 narrow = right * 0.5f, wide = right * spot.Size / 2;
        // The lower half of the dot: bright at the lamp, and gone at the road.
        Quad(glows, [spot.Place - narrow, spot.Place + narrow, foot + wide, foot - wide], new Vector2(0, 0.5f),
            Vector2.One, color, lightOnly);
    }

    private void Shaft(in RoadSpot spot, Vector3 toSun, float strength)
    {
        var middle = spot.Place + toSun * (ShaftLength * 0.4f);
        Glow(middle, Vector3.Normalize(Vector3.Cross(toSun, middle - eye)) * spot.Size / 2, toSun * ShaftLength / 2, spot.Color, strength);
    }

    /// <summary>The puff's age, repeating from 0 to 1. The puffs of one spot are evenly spaced, and spots are out of step.</summary>
    private static float Age(in RoadSpot spot, int puff, int count, float life) =>
        (float)((Clock.Time / life + puff / (float)count + spot.Place.Z * 0.37f + 100) % 1);

    private static float Rise(float age) => MathF.Min(age * 8, 1) * MathF.Min((1 - age) * 1.8f, 1);

    private void Puff(Vector3 place, float half, int number, float turn, Vector3 color, float opacity, uint surface)
    {
        var (sin, cos) = MathF.SinCos((number % 2 * 2 - 1) * turn * 0.8f);
        Vector3 across = (right * cos + up * sin) * half, along = (up * cos - right * sin) * half;
        var cell = new Vector2(number % 2, number / 2 % 2) / 2;
        Quad(puffs, [place - across + along, place + across + along, place + across - along, place - across - along],
            cell, cell + new Vector2(0.5f),
            Pack.Unit(color, opacity), surface);
    }

    private static void Glow(Vector3 place, Vector3 across, Vector3 along, Vector3 color, float strength)
    {
        if (strength <= 0) return;
        Quad(glows, [place - across + along, place + across + along, place + across - along, place - across - along],
            Vector2.Zero, Vector2.One,
            Pack.Unit(color, strength), lightOnly);
    }

    /// <param name="corners">Clockwise from the upper left.</param>
    private static void Quad(List<Vertex> into, ReadOnlySpan<Vector3> corners, Vector2 from, Vector2 to, uint color, uint surface)
    {
        ReadOnlySpan<Vector2> uvs = [from, new(to.X, from.Y), to, new(from.X, to.Y)];
        for (int i = 0; i < 4; i++)
            into.Add(new Vertex { Position = corners[i], Uv = uvs[i], Color = color, Surface = surface, Normal = Pack.Normal(V3.up) });
    }

    private void Send(DrawList list, Material material, List<Vertex> corners)
    {
        if (corners.Count == 0) return;
        int count = corners.Count / 4 * 6;
        for (uint first = (uint)indices.Count / 6 * 4; indices.Count < count; first += 4)
            indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        // Sorted as if at the stretch's end, so that everything on the road is drawn over it.
        var end = new Vector3(0, 0, RoadItem.StretchLength);
        foreach (ref var corner in CollectionsMarshal.AsSpan(corners)) corner.Position -= end;
        list.Triangles(material, Matrix4x4.CreateTranslation(Node.Position + end), CollectionsMarshal.AsSpan(corners),
            CollectionsMarshal.AsSpan(indices)[..count]);
    }
}
