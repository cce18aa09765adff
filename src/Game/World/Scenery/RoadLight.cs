using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Sets the light, fog and sky for the landscape that the camera is in, and blends between landscapes. On turret stages, which have their
/// own light, it only sets the tunnel ranges and the lamps.
/// </summary>
public sealed class RoadLight : Component, ILateStep
{
    private const float ChangeLength = 100;
    private const float TunnelHeadlights = 1.6f, TunnelWetness = 0.6f, TunnelShadows = 0.85f;

    /// <summary>The vehicle's distance from the camera, and the metres over which the light changes at a tunnel's mouth.</summary>
    private const float VehicleAhead = 10, MouthLength = 15;

    /// <summary>The fog distance in a tunnel, and how far haze comes in.</summary>
    private const float ClearAir = 300, HazeInTunnel = 80;

    /// <summary>The far distance for which fog distances are given.</summary>
    private const float FullFar = 300;

    /// <summary>
    /// By <see cref="TunnelStyle"/>: light from all around, fog, how much of the day outside gets in, and the strength of the baked lamps.
    /// </summary>
    private static readonly (Vector3 Light, Color Fog, float Day, float Lamps)[] tunnels =
    [
        (new(0.05f, 0.075f, 0.085f), Color.Rgb(0x2c4446), 0, 3.6f),
        (new(0.1f, 0.18f, 0.4f), Color.Rgb(0x2c3c5c), 0, 2.3f),
        (new(0.04f, 0.05f, 0.06f), Color.Rgb(0x405060), 0.8f, 2),
        (new(0.09f, 0.085f, 0.11f), Color.Rgb(0x302838), 0, 2.4f),
        (new(0.2f, 0.22f, 0.25f), Color.Rgb(0x98a8b8), 0, 2.3f),
        (new(0.06f, 0.08f, 0.1f), Color.Rgb(0x303c50), 0.16f, 3),
    ];

    /// <summary>The position of the headlights relative to the vehicle.</summary>
    private static readonly Vector3 headlights = new(0, 0.7f, 2);

    private RoadGenerator? generator;
    private RoadLook from, to;
    private float changedAt = float.NegativeInfinity;

    /// <summary>Runs after the camera has moved.</summary>
    public override int Order => 100;

    protected override void OnFirstFrame() => generator = Node.Get<RoadGenerator>();

    public void LateStep()
    {
        if (generator == null || Camera.Main is not { } camera || generator.pool.GetFirstActiveRoad() is null) return;
        float z = camera.Node.Position.Z;
        var light = Lighting.Current;
        light.Roofs = FindRoofs(z - ChangeLength);
        Aim(LookAt(z), z);
        var look = RoadLook.Mix(from, to, Math.Clamp((z - changedAt) / ChangeLength, 0, 1));
        float inside = Inside(light.Roofs, z + VehicleAhead);
        light.Lamps = look.Lamps;
        light.Headlights = MathF.Max(look.Headlights, inside * TunnelHeadlights);
        light.Wetness = MathF.Max(look.Wetness, inside * TunnelWetness);
        if (GameLogic.Instance?.vehicle is { } vehicle) light.HeadlightPosition = vehicle.Node.Position + headlights;
        // Without sun in a tunnel, the lamps in its roof cast shadows straight down.
        light.ShadowSlant = 1 - inside;
        RoadMaterials.HasLamps = look.Lamps > 0;
        if (GameLogic.Instance?.gameMode?.LevelMode == GameMode.eLevelMode.turret) return;

        var ambient = Weather.Instance == null ? Vector3.One : ((Vector4)Weather.Ambient).AsVector3();
        look.Light(light);
        (light.Sky, light.Ground) = (light.Sky * ambient, light.Ground * ambient);
        // Haze and smog stay outside. The air clears slowly, or the road behind a tunnel's end would change too.
        light.FogDistance = float.Lerp(look.FogDistance, MathF.Max(look.FogDistance, ClearAir), Inside(light.Roofs, z, HazeInTunnel));
        light.ShadowStrength = float.Lerp(Weather.Instance?.currentWeather?.shadowIntensity ?? 1, TunnelShadows, inside);
        float toMouth = MathF.Max((z < light.Roofs.Y ? light.Roofs.X : light.Roofs.Z) - z, 0);
        var tunnel = tunnels[TunnelStyleAt(z)];
        light.RoofLamps = tunnel.Lamps;
        light.RoofSky = Vector3.Lerp(tunnel.Light, light.Sky, tunnel.Day * 0.7f);
        light.RoofGround = Vector3.Lerp(tunnel.Light * 0.85f, light.Ground, tunnel.Day * 0.7f);
        // A tunnel's mouth first appears out of the fog like everything else, and then turns dark.
        light.RoofFog = Color.Lerp(Color.Lerp(tunnel.Fog, look.Fog, tunnel.Day), light.FogAhead,
            Haze(toMouth, look.FogDistance, camera.Far));
        // The mountain around a tunnel would hide the sky's hills and clouds abruptly, so they fade out before it appears.
        float next = light.Roofs.X > z ? light.Roofs.X : light.Roofs.Z, open = Math.Clamp((next - z - camera.Far) / ChangeLength, 0, 1);
        look.Paint(Renderer.Sky, open, Clock.Time);
    }

    /// <summary>
    /// Limits the lamp light on an object in a tunnel. Lamps that light up dark walls would turn a white bus or a pale shirt into a lamp.
    /// </summary>
    /// <param name="lamps">As baked into the road.</param>
    internal static Vector3 UnderRoof(Vector3 lamps, int style)
    {
        // The result approaches this brightness, however strong the lamps are.
        const float Limit = 1.05f;
        float bright = MathF.Max(lamps.X, MathF.Max(lamps.Y, lamps.Z)) * tunnels[style].Lamps / Limit;
        return lamps / MathF.Sqrt(1 + bright * bright);
    }

    /// <summary>The style of the tunnel that the camera is in, or reaches next.</summary>
    private int TunnelStyleAt(float z)
    {
        var roads = generator!.pool.GetActiveRoads();
        for (int i = 0; i < roads.Count; i++)
            if (roads[i].roofTo > roads[i].roofFrom && roads[i].StartZ + roads[i].roofTo > z) return roads[i].style;
        return 0;
    }

    /// <summary>1 in a tunnel, 0 outside.</summary>
    internal static float Inside(Vector4 roofs, float z, float mouth = MouthLength) =>
        Math.Clamp(MathF.Max(MathF.Min(z - roofs.X, roofs.Y - z), MathF.Min(z - roofs.Z, roofs.W - z)) / mouth, 0, 1);

    /// <summary>The fog in front of something so far away, as the shaders draw it.</summary>
    private static float Haze(float distance, float thickAt, float far) =>
        float.Lerp(1 - MathF.Exp(-MathF.Pow(distance / (thickAt * far / FullFar), 1.7f)), 1, Util.SmoothStep(distance, 0.7f * far, far));

    /// <summary>Starts a blend when the look ahead changes. A new run, or a jump back, takes its look at once.</summary>
    private void Aim(in RoadLook look, float z)
    {
        if (look == to && z >= changedAt) return;
        bool isNew = z < changedAt || float.IsInfinity(changedAt);
        from = isNew ? look : RoadLook.Mix(from, to, Math.Clamp((z - changedAt) / ChangeLength, 0, 1));
        (to, changedAt) = (look, z);
    }

    /// <summary>
    /// The look of the landscape half a <see cref="ChangeLength"/> ahead, so that a blend is half done at the border of two landscapes.
    /// Inside a tunnel it is that of the landscape behind its end, if that road is placed already.
    /// </summary>
    private RoadLook LookAt(float z)
    {
        var roads = generator!.pool.GetActiveRoads();
        var season = generator.pool.Season;
        float ahead = z + ChangeLength / 2;
        for (int i = 0; i < roads.Count; i++)
        {
            var road = roads[i];
            if (road.EndZ < ahead && i < roads.Count - 1) continue;
            var type = road.TypeAt(ahead);
            if (type != Road.eType.tunnel) return RoadLook.Of(type, HourOn(road), season);
            if (road.endType != Road.eType.tunnel) return RoadLook.Of(road.endType, HourOn(road), season);
        }
        // Only tunnel ahead: the light outside does not matter yet.
        return float.IsInfinity(changedAt) ? RoadLook.Of(Road.eType.desert, HourOn(roads[0])) : to;
    }

    private static Hour HourOn(Road road) => road.hour ?? Weather.Hour;

    /// <summary>The first two tunnels that end behind a place; adjoining stretches count as one tunnel.</summary>
    private Vector4 FindRoofs(float z)
    {
        const float Nowhere = 1e6f;
        Span<float> ends = [Nowhere, Nowhere, Nowhere, Nowhere];
        int found = -2;
        var roads = generator!.pool.GetActiveRoads();
        for (int i = 0; i < roads.Count; i++)
        {
            var (start, end) = (roads[i].StartZ + roads[i].roofFrom, roads[i].StartZ + roads[i].roofTo);
            if (end <= start || end < z) continue;
            if (found < 0 || start > ends[found + 1] + 1)
            {
                found += 2;
                if (found > 2) break;
                ends[found] = start;
            }
            // The placed road ends here, hidden by fog, but the tunnel may go on.
            ends[found + 1] = i == roads.Count - 1 && end >= roads[i].EndZ ? Nowhere : end;
        }
        return new Vector4(ends[0], ends[1], ends[2], ends[3]);
    }
}
