using System.Numerics;

namespace Sorvik.Engine;

/// <summary>Light, fog and sky of the scene: the same values for every shader. Strengths are linear, colours as painted.</summary>
public sealed class Lighting
{
    /// <summary>For <see cref="FogDistance"/>: clear air.</summary>
    public const float NoFog = 1e9f;

    private static readonly Vector3 highSun = Vector3.Normalize(new Vector3(-0.55f, 0.53f, 0.65f));

    /// <summary>The lighting in use. A scene may change its values or replace it.</summary>
    public static Lighting Current { get; set; } = new();

    internal static Lighting Studio { get; } = new()
    {
        SunDirection = Vector3.Normalize(new Vector3(-0.5f, 0.7f, -0.6f)),
        Sun = new Vector3(0.85f, 0.8f, 0.7f),
        Sky = new Vector3(0.5f, 0.55f, 0.65f),
        Ground = new Vector3(0.35f, 0.3f, 0.28f),
        FogDistance = NoFog,
    };

    /// <summary>Points to the sun.</summary>
    public Vector3 SunDirection { get; set => field = SunInSky = value; } = highSun;

    /// <summary>
    /// Points to where the sun is seen and fog glows. Set it after <see cref="SunDirection"/> for a sun that stands lower than baked
    /// shadows say.
    /// </summary>
    public Vector3 SunInSky { get; set; } = highSun;

    internal bool IsSunLow => SunInSky != SunDirection;

    /// <summary>The fog's colour straight ahead at the horizon, as the shaders have it.</summary>
    public Color FogAhead => Color.Lerp(Fog, FogTowardSun, MathF.Pow(MathF.Max(SunInSky.Z, 0), IsSunLow ? 32 : 4));

    public Vector3 Sun { get; set; } = new(1.85f, 1.45f, 1.0f);

    /// <summary>Ambient light from above and from below.</summary>
    public Vector3 Sky { get; set; } = new(0.33f, 0.43f, 0.62f);
    public Vector3 Ground { get; set; } = new(0.40f, 0.26f, 0.18f);

    public Color Fog { get; set; } = Color.Rgb(0xecd2b4);
    public Color FogTowardSun { get; set; } = Color.Rgb(0xffe8c0);
    public Color Zenith { get; set; } = Color.Rgb(0x2f8cb8);

    /// <summary>The distance in metres at which fog is thick on the highest quality level; lower levels bring it nearer.</summary>
    public float FogDistance { get; set; } = 300;

    /// <summary>The range over which the fog becomes fully opaque; nothing beyond its end is visible.</summary>
    public float FogStart { get; set; } = 250;
    public float FogEnd { get; set; } = 302;

    /// <summary>How dark the shadows of moving objects are: 0 is invisible, 1 removes all sunlight.</summary>
    public float ShadowStrength { get; set; } = 1;

    /// <summary>At 1 shadows fall along the sunlight; at 0 straight down, as under ceiling lamps.</summary>
    public float ShadowSlant { get; set; } = 1;

    /// <summary>How bright lamps and lit windows are; 0 by day.</summary>
    public float Lamps { get; set; }

    /// <summary>How much the road reflects, 0 to 1; only the higher quality levels show it.</summary>
    public float Wetness { get; set; }

    /// <summary>Strength of the player's headlights, and where they are.</summary>
    public float Headlights { get; set; }
    public Vector3 HeadlightPosition { get; set; }

    // ---- tunnels: their light and fog apply to what is inside them, wherever the camera is ----

    /// <summary>Start and end along the road of two successive tunnels; very large values mean no tunnel.</summary>
    public Vector4 Roofs { get; set; } = new(1e6f);

    public Vector3 RoofSky { get; set; } = new(0.035f, 0.05f, 0.06f);
    public Vector3 RoofGround { get; set; } = new(0.035f, 0.04f, 0.045f);
    public Color RoofFog { get; set; } = Color.Rgb(0x2c4446);
    public float RoofLamps { get; set; } = 2;

    /// <summary>
    /// 1 deep inside a tunnel whose exit is out of sight, otherwise 0; it fades after the entrance and as the exit comes into view.
    /// </summary>
    internal float FarEndRoofed(float z, float sight)
    {
        const float Change = 60;
        return Math.Max(Share(Roofs.X, Roofs.Y), Share(Roofs.Z, Roofs.W));

        float Share(float start, float end) =>
            Math.Clamp((z - start) / Change, 0, 1) * Math.Clamp((end - z - sight + Change) / Change, 0, 1);
    }

    /// <summary>
    /// Projects geometry onto the road along the sunlight. The slant is limited, or a low sun would cast endless shadows.
    /// </summary>
    internal Matrix4x4 Flatten
    {
        get
        {
            const float Height = 0.02f;
            var slope = SunDirection * ShadowSlant / Math.Max(SunDirection.Y, 0.2f);
            return new Matrix4x4(
                1, 0, 0, 0,
                -slope.X, 0, -slope.Z, 0,
                0, 0, 1, 0,
                0, Height, 0, 1);
        }
    }

    /// <summary>Sets the sun by degrees: to the right of forward, and above the horizon.</summary>
    public void AimSun(float azimuth, float elevation) => SunDirection = Toward(azimuth, elevation);

    /// <summary>A direction by degrees: to the right of forward, and above the horizon.</summary>
    public static Vector3 Toward(float azimuth, float elevation) =>
        Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(-elevation, azimuth, 0));
}
