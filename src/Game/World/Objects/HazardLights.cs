using System.Numerics;
using System.Runtime.InteropServices;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

/// <summary>
/// Marks everything that costs armor, so that the player sees it early: flashing amber lamps at the ends of an obstacle, and a red glow on
/// what explodes or leaps. The lamps keep their size on the screen at any distance. All are drawn in one call.
/// </summary>
/// <param name="dots">One soft dot.</param>
public sealed class HazardLights(Material dots) : Drawable
{
    private const float FlashesPerSecond = 2.2f;

    /// <summary>Half the size of a lamp's glow in metres, and what each metre of distance adds to it.</summary>
    private const float LampRadius = 0.14f, RadiusPerMetre = 0.0135f;

    private static readonly Vector3 amber = new(1, 0.5f, 0.04f), amberInHaze = new(1, 0.3f, 0), red = new(1, 0.14f, 0.06f),
        core = new(1, 1, 0.95f);

    /// <summary>The fog distances at which the air is hazy and clear.</summary>
    private const float Hazy = 130, Clear = 230;

    private readonly List<Vertex> corners = new(1024);
    private readonly List<uint> indices = new(1536);
    private Vector3 eye, right, up, warning;
    private uint surface;
    private float growth;

    public override Vector3 Center => Node.Position;
    public override float Radius => float.PositiveInfinity;
    public override bool IsMirrored => true;

    /// <summary>Offset from an object's center to its lamps: across, up and along. Zero for types without lamps.</summary>
    internal static Vector3 LampsOf(RoadObject.eRoadObjectType type) => type switch
    {
        roadblock_car or roadblock_explodingcar => new(0.8f, 0.75f, 2.3f),
        roadblock_bigcar => new(1.15f, 1.1f, 5),
        roadblock_brick => new(1.25f, 1.33f, 0),
        roadblock_brick_hard => new(1.6f, 1.1f, 0.2f),
        roadblock_garbage_container => new(1.05f, 1.25f, 0.75f),
        roadblock_bus_half_front or roadblock_bus_half_back or roadblock_schoolbus_half_front or roadblock_schoolbus_half_back
            or roadblock_truck_half_back => new(1.15f, 1.1f, 2.7f),
        roadblock_truck_half_front => new(1, 1.1f, 1.4f),
        roadblock_bigrock or roadblock_meteor => default, // cost no armor
        > MIN_ROADBLOCK and < MAX_ROADBLOCK => throw new ArgumentOutOfRangeException(nameof(type), type, "It has no lamps"),
        _ => default,
    };

    protected override void Draw(DrawList list)
    {
        // Turret stages highlight their targets themselves.
        if (RoadObjectGenerator.Instance is not { } road || GameLogic.Instance?.gameMode?.LevelMode == GameMode.eLevelMode.turret) return;
        var camera = list.Camera;
        (eye, right, up) = (camera.Node.Position, camera.Node.Right, camera.Node.Up);
        // The lamps are half opaque, because purely additive light would vanish in the desert sun. A sandy haze has nearly their colour, so
        // they are larger, darker and more opaque in it.
        var light = Lighting.Current;
        float haze = (1 - Util.SmoothStep(light.FogDistance, Hazy, Clear)) * Util.SmoothStep(light.Fog.R - light.Fog.B, 0.2f, 0.4f);
        (surface, growth) = (Pack.Unit(0.5f - 0.35f * haze, 0, 0, 0.08f), 1 + 0.35f * haze);
        warning = Vector3.Lerp(amber, amberInHaze, haze);
        corners.Clear();
        foreach (var thing in road.GetActiveRoadObjects())
        {
            float away = thing.Node.Position.Z - eye.Z;
            if (!thing.isActive || thing.IsHit || away < 0 || away > camera.Far) continue;
            Mark(thing, (LampRadius + RadiusPerMetre * away) * growth, 1 - Util.SmoothStep(away, 0.7f * camera.Far, 0.95f * camera.Far));
        }
        if (corners.Count == 0) return;
        int count = corners.Count / 4 * 6;
        for (uint first = (uint)indices.Count / 6 * 4; indices.Count < count; first += 4)
            indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        // Positions are relative to the camera, so the lamps sort in front of all smoke.
        list.Triangles(dots, Matrix4x4.CreateTranslation(eye), CollectionsMarshal.AsSpan(corners),
            CollectionsMarshal.AsSpan(indices)[..count]);
    }

    private void Mark(RoadObject thing, float size, float seen)
    {
        var place = thing.Node.Position;
        // All lamps in a row flash together, and never go fully dark.
        float flash = seen * ((Clock.Time * FlashesPerSecond + place.Z * 0.01f) % 1 < 0.6 ? 1 : 0.45f);
        if (thing.type is barrel or landmine) Lamp(place + new Vector3(0, thing.type == barrel ? 1.3f : 0.6f, -0.9f), size, red, flash);
        else if (thing.type == zombie_fat && thing.Node.Get<Figure>() is { } figure)
            GlowOverRoad(figure.Center + new Vector3(0, 0, 1.5f), 2.2f + 2 * size, red, 0.8f * seen);
        else if (LampsOf(thing.type) is { Y: > 0 } reach)
        {
            // However the object is turned, its lamps are at the two ends that the driver sees, in front of its body.
            Vector3 across = Vector3.Abs(thing.Node.Right) * reach.X, along = Vector3.Abs(thing.Node.Forward) * reach.Z;
            var middle = place + new Vector3(0, reach.Y, -across.Z - along.Z - 0.25f);
            var half = new Vector3(MathF.Max(across.X, along.X), 0, 0);
            Lamp(middle - half, size, warning, flash);
            Lamp(middle + half, size, warning, flash);
        }
    }

    private void Lamp(Vector3 place, float size, Vector3 color, float strength)
    {
        Glow(place, size, color, strength);
        Glow(place, size * 0.45f, core, strength);
    }

    private void Glow(Vector3 place, float half, Vector3 color, float strength) =>
        Band(place, half, color, (1, strength), (-1, strength));

    /// <summary>A glow that reaches the road fades towards it, because it would end there in a hard line.</summary>
    private void GlowOverRoad(Vector3 place, float half, Vector3 color, float strength)
    {
        float room = Math.Clamp(place.Y / half, 0, 1);
        Band(place, half, color, (1, strength), (0, strength));
        Band(place, half, color, (0, strength), (-room, room < 1 ? 0 : strength));
    }

    /// <summary>The part of a glow between two heights, from 1 at its top to -1 at its bottom.</summary>
    private void Band(Vector3 place, float half, Vector3 color, (float Height, float Strength) upper, (float Height, float Strength) lower)
    {
        foreach (var (x, (height, strength)) in (ReadOnlySpan<(float, (float, float))>)[(-1, upper), (1, upper), (1, lower), (-1, lower)])
            corners.Add(new Vertex
            {
                Position = place - eye + (right * x + up * height) * half,
                Uv = new Vector2(x + 1, 1 - height) / 2,
                Color = Pack.Unit(color, strength),
                Surface = surface,
                Normal = Pack.Normal(V3.up),
            });
    }
}
