using System.Numerics;

namespace Sorvik.Engine;

/// <summary>Light, fog and sky of the scene: the same values for every shader. Strengths are linear, colours as painted.</summary>
public sealed class Lighting
{
    /// <summary>For <see cref="FogDistance"/>: clear air.</summary>
    public const float NoFog = 1e9f;

    /// <summary>The light that is drawn with now; a scene changes its values or puts another one here.</summary>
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
    public Vector3 SunDirection { get; set; } = Vector3.Normalize(new Vector3(-0.55f, 0.53f, 0.65f));
    public Vector3 Sun { get; set; } = new(1.85f, 1.45f, 1.0f);

    /// <summary>What comes from above and from below besides the sun.</summary>
    public Vector3 Sky { get; set; } = new(0.33f, 0.43f, 0.62f);
    public Vector3 Ground { get; set; } = new(0.40f, 0.26f, 0.18f);

    public Color Fog { get; set; } = Color.Rgb(0xecd2b4);
    public Color FogTowardSun { get; set; } = Color.Rgb(0xffe8c0);
    public Color Zenith { get; set; } = Color.Rgb(0x2f8cb8);

    /// <summary>Where fog is thick, in metres, for the highest quality; lower levels see less far and draw it nearer.</summary>
    public float FogDistance { get; set; } = 300;

    /// <summary>From where to where it closes altogether; nothing beyond the end is seen.</summary>
    public float FogStart { get; set; } = 250;
    public float FogEnd { get; set; } = 302;

    /// <summary>How dark the shadows of moving things are: 0 none, 1 as dark as the place would be without the sun.</summary>
    public float ShadowStrength { get; set; } = 1;

    /// <summary>At 1 they fall along the sunlight, at 0 straight down, as under the lamps of a roof.</summary>
    public float ShadowSlant { get; set; } = 1;

    /// <summary>How bright lamps and lit windows are; 0 by day.</summary>
    public float Lamps { get; set; }

    /// <summary>How much the road mirrors, 0 to 1; only the higher quality levels show it.</summary>
    public float Wetness { get; set; }

    /// <summary>Strength of the player's headlights, and where they are.</summary>
    public float Headlights { get; set; }
    public Vector3 HeadlightPosition { get; set; }

    // ---- tunnels: their light and fog hold for what lies in them, wherever the camera is ----

    /// <summary>Where along the road a tunnel begins and ends, and the next one; far away for none.</summary>
    public Vector4 Roofs { get; set; } = new(1e6f);

    public Vector3 RoofSky { get; set; } = new(0.035f, 0.05f, 0.06f);
    public Vector3 RoofGround { get; set; } = new(0.035f, 0.04f, 0.045f);
    public Color RoofFog { get; set; } = Color.Rgb(0x2c4446);
    public float RoofLamps { get; set; } = 2;

    /// <summary>1 deep in a tunnel whose end is out of sight; it changes slowly on the way in and when the end comes near.</summary>
    internal float FarEndRoofed(float z, float sight)
    {
        const float Change = 60;
        return Math.Max(Share(Roofs.X, Roofs.Y), Share(Roofs.Z, Roofs.W));

        float Share(float start, float end) =>
            Math.Clamp((z - start) / Change, 0, 1) * Math.Clamp((end - z - sight + Change) / Change, 0, 1);
    }

    /// <summary>Presses anything on to the road along the sunlight. A sun near the horizon would draw shadows without an end.</summary>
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
    public void AimSun(float azimuth, float elevation) => SunDirection =
        Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(-elevation, azimuth, 0));
}
