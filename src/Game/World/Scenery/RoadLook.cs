using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Engine.Color;

namespace Sorvik.Game;

/// <summary>
/// The light, fog and sky of a landscape at an hour. Shadows are baked, so sunlight falls from the same direction in all of them.
/// </summary>
/// <param name="Sky">Light from above besides the sun; <paramref name="Ground"/> comes from below.</param>
/// <param name="FogDistance">Where fog is thick, in metres.</param>
/// <param name="Ridges">Colour of the hills on the horizon, and their height as a slope.</param>
/// <param name="Mesas">The shape of the hills: 0 for soft hills, 1 for table mountains and towers.</param>
public readonly record struct RoadLook(
    Vector3 Sun, Vector3 Sky, Vector3 Ground, Color Fog, Color FogTowardSun, Color Zenith, float FogDistance, Vector4 Ridges,
    float Mesas = 0, float Clouds = 0.6f, float Lamps = 0, float Headlights = 0, float Wetness = 0)
{
    private static readonly ValueName ridges = "_Ridges", mesas = "_Mesas", clouds = "_Clouds", disc = "_Disc", stars = "_Stars",
        flash = "_Flash";

    /// <summary>Where the sun or the moon stands in the sky, in degrees to the right of the road and above it.</summary>
    public Vector2 SunAt { get; init; } = highSun;

    /// <summary>The size of its disc in the sky, in degrees from its middle to its edge.</summary>
    public float Disc { get; init; } = 2;

    public float Stars { get; init; }

    /// <summary>True for lightning on the horizon.</summary>
    public bool HasLightning { get; init; }

    private static readonly Vector2 highSun = new(-40, 32);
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
        smoke = new(new(0.62f, 0.52f, 0.40f), new(0.42f, 0.45f, 0.50f), new(0.32f, 0.30f, 0.28f), Rgb(0x8a969e), Rgb(0xf0c890),
            Rgb(0x7c8c9c), 62, new(0.6f, 0.64f, 0.63f, 0), 0, 0, 0.6f, 1.6f, 0.4f),
        mist = smoke with
        {
            Sun = new(0.58f, 0.58f, 0.40f),
            Sky = new(0.38f, 0.47f, 0.43f),
            Ground = new(0.28f, 0.33f, 0.24f),
            Fog = Rgb(0x849c8c),
            FogTowardSun = Rgb(0xe4dc98),
            Zenith = Rgb(0x749084),
        };

    /// <summary>
    /// The hours in the desert. The light from the sky is always the opposite of the sun's, so that the road stays grey and only what faces
    /// the sun takes its colour.
    /// </summary>
    private static readonly Dictionary<Hour, RoadLook> hours = new()
    {
        [Hour.Noon] = desert,
        [Hour.Dawn] = desert with
        {
            Sun = new(2, 1.4f, 1.05f),
            Sky = new(0.40f, 0.54f, 0.76f),
            Ground = new(0.58f, 0.42f, 0.46f),
            Fog = Rgb(0xf0a0b4),
            FogTowardSun = Rgb(0xffe4b4),
            Zenith = Rgb(0x5878cc),
            FogDistance = 250,
            Ridges = new(0.44f, 0.22f, 0.42f, 0.06f),
            SunAt = new(-11, 3.6f),
            Disc = 1.8f,
        },
        [Hour.Haze] = desert with
        {
            Sun = new(1.9f, 1.55f, 1),
            Sky = new(0.50f, 0.52f, 0.50f),
            Ground = new(0.80f, 0.58f, 0.36f),
            Fog = Rgb(0xdcae68),
            FogTowardSun = Rgb(0xfce4a4),
            Zenith = Rgb(0xb08c50),
            FogDistance = 145,
            Ridges = new(0.6f, 0.42f, 0.24f, 0.05f),
            Clouds = 0,
            Headlights = 0.4f,
        },
        [Hour.Sunset] = desert with
        {
            Sun = new(2.7f, 1.4f, 0.6f),
            Sky = new(0.30f, 0.46f, 0.80f),
            Ground = new(0.62f, 0.36f, 0.30f),
            Fog = Rgb(0xe05c30),
            FogTowardSun = Rgb(0xffb04c),
            Zenith = Rgb(0x443888),
            FogDistance = 280,
            Ridges = new(0.30f, 0.08f, 0.16f, 0.06f),
            Clouds = 0.8f,
            SunAt = new(-8, 3.2f),
            Disc = 2.8f,
        },
        [Hour.Dusk] = desert with
        {
            Sun = new(0.8f, 0.55f, 0.45f),
            Sky = new(0.22f, 0.31f, 0.50f),
            Ground = new(0.26f, 0.22f, 0.32f),
            Fog = Rgb(0x8c4c88),
            FogTowardSun = Rgb(0xf48458),
            Zenith = Rgb(0x201c50),
            FogDistance = 240,
            Ridges = new(0.13f, 0.07f, 0.19f, 0.06f),
            Lamps = 1.2f,
            Headlights = 2.2f,
            SunAt = new(-8, -1),
            Disc = 0,
            Stars = 0.5f,
        },
        [Hour.Storm] = desert with
        {
            Sun = new(0.72f, 0.74f, 0.74f),
            Sky = new(0.28f, 0.39f, 0.48f),
            Ground = new(0.30f, 0.30f, 0.28f),
            Fog = Rgb(0x486470),
            FogTowardSun = Rgb(0xb4c0a4),
            Zenith = Rgb(0x1c2a34),
            FogDistance = 210,
            Ridges = new(0.08f, 0.12f, 0.15f, 0.06f),
            Clouds = 0.9f,
            Lamps = 0.6f,
            Headlights = 1.5f,
            SunAt = new(12, 0),
            Disc = 0,
            HasLightning = true,
        },
        [Hour.Smog] = desert with
        {
            Sun = new(1.05f, 1.05f, 0.6f),
            Sky = new(0.34f, 0.42f, 0.38f),
            Ground = new(0.36f, 0.42f, 0.22f),
            Fog = Rgb(0x6c8c40),
            FogTowardSun = Rgb(0xe4f070),
            Zenith = Rgb(0x284430),
            FogDistance = 165,
            Ridges = new(0.14f, 0.22f, 0.12f, 0.06f),
            Clouds = 0.4f,
            Lamps = 0.8f,
            Headlights = 1.6f,
            SunAt = new(-7, 4),
            Disc = 2.4f,
        },
        [Hour.Moon] = night with
        {
            Sky = new(0.19f, 0.28f, 0.48f),
            Ground = new(0.13f, 0.17f, 0.26f),
            Fog = Rgb(0x2c4c78),
            FogTowardSun = Rgb(0x88a8d0),
            Zenith = Rgb(0x081228),
            FogDistance = 230,
            Ridges = new(0.04f, 0.08f, 0.15f, 0.06f),
            Mesas = 1,
            Wetness = 0,
            SunAt = new(11, 3.8f),
            Disc = 2.2f,
            Stars = 1,
        },
        [Hour.RainyNight] = night,
        [Hour.Fog] = smoke,
    };

    /// <summary>The look outdoors. The light inside tunnels is set by <see cref="RoadLight"/>.</summary>
    public static RoadLook Of(Road.eType country, Hour hour, Season season = Season.Summer)
    {
        if (hour == Hour.Fog) return country == Road.eType.forest ? mist : smoke;
        var look = hours[hour];
        if (hour == Hour.RainyNight || country is not (Road.eType.urban or Road.eType.forest)) return look;
        var land = (country == Road.eType.urban ? city : forest).In(season);
        if (hour == Hour.Noon) return land;
        // City and forest are defined by their noon. Their difference from the desert's noon is applied to every other hour.
        return look with
        {
            Sky = look.Sky * land.Sky / desert.Sky,
            Ground = look.Ground * land.Ground / desert.Ground,
            // The thicker of both fogs, not their sum: that would hide blockades until it is too late.
            FogDistance = MathF.Min(look.FogDistance, land.FogDistance),
            Ridges = look.Ridges with { W = land.Ridges.W },
            Mesas = land.Mesas,
        };
    }

    /// <summary>
    /// Autumn leaves warm the light around them, and winter has a pale sun over bright ground. Both have a noon's blue sky.
    /// </summary>
    private RoadLook In(Season season) => season switch
    {
        Season.Autumn => this with
        {
            Sun = new(2.4f, 1.85f, 1.15f),
            Sky = new(0.42f, 0.54f, 0.76f),
            Ground = new(0.74f, 0.56f, 0.38f),
            Fog = Rgb(0xe4dccc),
            FogTowardSun = Rgb(0xfff0cc),
            Zenith = Rgb(0x3488c4),
            Ridges = new(0.46f, 0.38f, 0.34f, Ridges.W),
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
        Number(a.Lamps, b.Lamps, t), Number(a.Headlights, b.Headlights, t), Number(a.Wetness, b.Wetness, t))
    {
        SunAt = Vector2.Lerp(a.SunAt, b.SunAt, t),
        Disc = Number(a.Disc, b.Disc, t),
        Stars = Number(a.Stars, b.Stars, t),
        HasLightning = t < 0.5f ? a.HasLightning : b.HasLightning,
    };

    private static float Number(float a, float b, float t) => a + (b - a) * t;

    /// <summary>
    /// A flash of lightning on the horizon: its strength, its direction in turns to the right of the road, and the shape of the bolt.
    /// </summary>
    private static Vector4 FlashAt(double time)
    {
        const double Apart = 3.1;
        int number = (int)(time / Apart);
        float chance = Chance(number), since = (float)(time - number * Apart) - chance;
        float strength = since < 0 || Chance(number + 71) < 0.35f ? 0 : MathF.Exp(-6 * since) * (0.75f + 0.25f * MathF.Cos(since * 55));
        return new Vector4(strength, (Chance(number + 31) - 0.5f) * 0.14f, chance, 0);

        static float Chance(int number) => (float)(Math.Abs(Math.Sin(number * 12.9898) * 43758.5453) % 1);
    }

    /// <summary>Sets the light outdoors. Lamps, headlights and wetness are left to the caller, because tunnels have their own.</summary>
    public void Light(Lighting light)
    {
        (light.Sun, light.Sky, light.Ground) = (Sun, Sky, Ground);
        (light.Fog, light.FogTowardSun, light.Zenith, light.FogDistance) = (Fog, FogTowardSun, Zenith, FogDistance);
        light.SunInSky = Lighting.Toward(SunAt.X, SunAt.Y);
    }

    /// <param name="open">0 hides what a mountain ahead would cut off abruptly.</param>
    /// <param name="time">Decides when lightning strikes.</param>
    public void Paint(Material? sky, float open, double time)
    {
        sky?.Set(ridges, Ridges with { W = Ridges.W * open });
        sky?.Set(mesas, Mesas);
        sky?.Set(clouds, Clouds * open);
        sky?.Set(disc, Disc);
        sky?.Set(stars, Stars);
        sky?.Set(flash, HasLightning ? FlashAt(time) * new Vector4(open, 1, 1, 1) : default);
        sky?.Switch("STARS", Stars > 0);
        sky?.Switch("LIGHTNING", HasLightning);
    }
}
