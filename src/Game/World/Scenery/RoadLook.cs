using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Engine.Color;

namespace Sorvik.Game;

/// <summary>The light, fog and sky of a landscape. The sun's direction is the same in all, because shadows are baked.</summary>
/// <param name="Sky">Light from above besides the sun; <paramref name="Ground"/> comes from below.</param>
/// <param name="FogDistance">Where fog is thick, in metres.</param>
/// <param name="Ridges">Colour of the hills on the horizon, and their height as a slope.</param>
/// <param name="Mesas">The shape of the hills: 0 for soft hills, 1 for table mountains and towers.</param>
public readonly record struct RoadLook(
    Vector3 Sun, Vector3 Sky, Vector3 Ground, Color Fog, Color FogTowardSun, Color Zenith, float FogDistance, Vector4 Ridges,
    float Mesas = 0, float Clouds = 0.6f, float Lamps = 0, float Headlights = 0, float Wetness = 0)
{
    public enum eTime { day, night, fog }

    private static readonly Vector3 sunlight = new(2.25f, 1.85f, 1.25f), moonlight = new(0.34f, 0.5f, 0.82f);

    private static readonly RoadLook
        desert = new(sunlight, new(0.34f, 0.46f, 0.70f), new(0.74f, 0.50f, 0.32f), Rgb(0xf2d6b4), Rgb(0xffecc4),
            Rgb(0x2490c8), 330, new(0.56f, 0.22f, 0.18f, 0.06f), Mesas: 1),
        city = new(sunlight, new(0.46f, 0.58f, 0.80f), new(0.80f, 0.66f, 0.50f), Rgb(0xd4dcd8), Rgb(0xfff0d0), Rgb(0x3f90c0), 240,
            new(0.26f, 0.34f, 0.42f, 0.08f), Mesas: 0.8f),
        forest = new(sunlight * new Vector3(1.08f, 1.04f, 0.98f), new(0.32f, 0.48f, 0.56f), new(0.34f, 0.40f, 0.20f), Rgb(0xbcd4b8),
            Rgb(0xfff0b4), Rgb(0x74aabc), 150, new(0.34f, 0.46f, 0.38f, 0.06f)),
        night = new(moonlight, new(0.13f, 0.2f, 0.37f), new(0.1f, 0.13f, 0.21f), Rgb(0x28456a), Rgb(0x3c6088), Rgb(0x0e1c34), 175,
            new(0.05f, 0.09f, 0.15f, 0.05f), 0.5f, 0.35f, 2.2f, 3.6f, 0.9f),
        // A low sun glows through the smoke over town, and turns the mist between the trees green.
        smog = new(new(0.62f, 0.52f, 0.40f), new(0.42f, 0.45f, 0.50f), new(0.32f, 0.30f, 0.28f), Rgb(0x8a969e), Rgb(0xf0c890),
            Rgb(0x7c8c9c), 62, new(0.6f, 0.64f, 0.63f, 0), 0, 0, 0.6f, 1.6f, 0.4f),
        mist = smog with
        {
            Sun = new(0.58f, 0.58f, 0.40f),
            Sky = new(0.38f, 0.47f, 0.43f),
            Ground = new(0.28f, 0.33f, 0.24f),
            Fog = Rgb(0x849c8c),
            FogTowardSun = Rgb(0xe4dc98),
            Zenith = Rgb(0x749084),
        };

    /// <summary>The look outdoors. The light inside tunnels is set by <see cref="RoadLight"/>.</summary>
    public static RoadLook Of(Road.eType country, eTime time, Season season = Season.Summer) => (time, country) switch
    {
        (eTime.night, _) => night,
        (eTime.fog, Road.eType.forest) => mist,
        (eTime.fog, _) => smog,
        (_, Road.eType.urban) => city.In(season),
        (_, Road.eType.forest) => forest.In(season),
        _ => desert,
    };

    /// <summary>Autumn has the light of late afternoon, and winter a pale sun over bright ground.</summary>
    private RoadLook In(Season season) => season switch
    {
        Season.Autumn => this with
        {
            Sun = new(2.6f, 1.6f, 0.8f),
            Sky = new(0.46f, 0.46f, 0.66f),
            Ground = new(0.74f, 0.5f, 0.34f),
            Fog = Rgb(0xecb890),
            FogTowardSun = Rgb(0xffd890),
            Zenith = Rgb(0x6478b0),
            Ridges = new(0.46f, 0.3f, 0.34f, Ridges.W),
        },
        Season.Winter => this with
        {
            Sun = new(1.6f, 1.5f, 1.35f),
            Sky = new(0.46f, 0.58f, 0.8f),
            Ground = new(0.62f, 0.68f, 0.78f),
            // Not white, because the hazard lights must stand out against the fog.
            Fog = Rgb(0xa0b4cc),
            FogTowardSun = Rgb(0xc4ccd8),
            Zenith = Rgb(0x5c88bc),
            Ridges = new(0.6f, 0.68f, 0.8f, Ridges.W),
        },
        _ => this,
    };

    public static RoadLook Mix(in RoadLook a, in RoadLook b, float t) => new(
        Vector3.Lerp(a.Sun, b.Sun, t), Vector3.Lerp(a.Sky, b.Sky, t), Vector3.Lerp(a.Ground, b.Ground, t),
        Lerp(a.Fog, b.Fog, t), Lerp(a.FogTowardSun, b.FogTowardSun, t), Lerp(a.Zenith, b.Zenith, t),
        Number(a.FogDistance, b.FogDistance, t), Vector4.Lerp(a.Ridges, b.Ridges, t), Number(a.Mesas, b.Mesas, t),
        Number(a.Clouds, b.Clouds, t),
        Number(a.Lamps, b.Lamps, t), Number(a.Headlights, b.Headlights, t), Number(a.Wetness, b.Wetness, t));

    private static float Number(float a, float b, float t) => a + (b - a) * t;
}
