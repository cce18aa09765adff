using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Light, fog and sky of each kind of place and time. Each call makes new values, which a scene may change.</summary>
public static class Looks
{
    /// <summary>The sun's angles in degrees: to the right of forward, and above the horizon.</summary>
    private static Lighting Make(float azimuth, float elevation, Vector3 sun, Vector3 sky, Vector3 ground,
        uint fog, uint towardSun, uint zenith, float distance, float lamps = 0, float headlights = 0, float wetness = 0)
    {
        var light = new Lighting
        {
            Sun = sun,
            Sky = sky,
            Ground = ground,
            Fog = Color.Rgb(fog),
            FogTowardSun = Color.Rgb(towardSun),
            Zenith = Color.Rgb(zenith),
            FogDistance = distance,
            Lamps = lamps,
            Headlights = headlights,
            Wetness = wetness,
        };
        light.AimSun(azimuth, elevation);
        return light;
    }

    public static Lighting Desert() =>
        Make(-40, 32, new(1.85f, 1.45f, 1), new(.33f, .43f, .62f), new(.40f, .26f, .18f), 0xecd2b4, 0xffe8c0, 0x2f8cb8, 300);
    public static Lighting CityDay() =>
        Make(-40, 32, new(2, 1.7f, 1.22f), new(.40f, .52f, .68f), new(.46f, .38f, .30f), 0xc4d4d4, 0xf8ecd0, 0x3f90c0, 230);

    public static Lighting Dusk() =>
        Make(-1.5f, 6.5f, new(2.9f, 1.45f, .55f), new(.34f, .30f, .50f), new(.30f, .19f, .20f), 0xd8806a, 0xffc46a, 0x5c5c98, 185,
            lamps: 0.75f, headlights: 0.5f);

    public static Lighting NightRain() =>
        Make(-40, 50, new(.025f, .055f, .11f), new(.03f, .055f, .12f), new(.022f, .026f, .05f), 0x1e3450, 0x24405c, 0x0a1424, 175,
            lamps: 1.5f, headlights: 3.2f, wetness: 1);
}
