/*
 * Gathers the camera, light, spotlight and picture size into one block of values for the shaders.
 * From computes all of it afresh for a camera, and the order and types of the fields have to stay
 * in step with the shader's declaration. As the fields are whole vectors and a matrix, there is no
 * padding between them, and DrawList can hash the raw bytes.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>What every shader knows about the camera and the light, as Shaders/include/frame.glsl declares it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct FrameValues
{
    public Matrix4x4 ToClip;
    /// <summary>
    /// Many fourth components carry an unrelated number, such as the time in Eye or the far plane
    /// in Look.
    /// </summary>
    public Vector4 Eye, Look, Across, Upward, Bend, SunDirection, SunInSky, Sun, Sky, Ground, Fog, FogTowardSun, Zenith, Lamps, Headlights;
    public Vector4 Roofs, RoofSky, RoofGround, RoofFog, Picture;
    public Vector4 SpotPlace, SpotDirection, Spot;

    /// <summary>
    /// Width and height must not be zero, because Picture also holds their reciprocals.
    /// </summary>
    public static FrameValues From(Camera camera, int width, int height, bool mirrored = false)
    {
        var light = camera.LightNow;
        // For a far plane of 300, a fog from 400 to 500 is pulled in to 249 to 300; the factor
        // keeps its start before its end.
        bool clear = light.FogDistance >= Lighting.NoFog;
        // The fog must be opaque at the camera's far plane, whatever the scene asks for.
        float end = clear ? Lighting.NoFog * 2 : Math.Min(light.FogEnd, camera.Far),
            start = clear ? Lighting.NoFog : Math.Min(light.FogStart, end * 0.83f);
        var projection = camera.Projection;
        var spot = SpotLight.Values();
        // Time wraps every hour, which keeps the float fine enough for smooth motion. Dividing by
        // M11 and M22 scales the camera's axes to half the width and height of its view, at
        // distance 1 in perspective.
        return new FrameValues
        {
            ToClip = camera.View * projection,
            Eye = new(camera.Node.Position, (float)(Clock.Time % 3600)),
            Look = new(camera.Node.Forward, camera.Far),
            Across = new(camera.Node.Right / projection.M11, 0),
            Upward = new(camera.Node.Up / projection.M22, 0),
            // The interface's orthographic camera is not bent with the road.
            Bend = new(camera.Orthographic ? default : Engine.Bend.Amount, mirrored ? -1 : 1, 0),
            SunDirection = new(light.SunDirection, 0),
            SunInSky = new(light.SunInSky, light.IsSunLow ? 1 : 0),
            Sun = new(light.Sun, 0),
            Sky = new(light.Sky, 0),
            Ground = new(light.Ground, 0),
            Fog = Rgb(light.Fog, light.FogDistance * (clear ? 1 : Math.Min(1, camera.Far / 300))),
            FogTowardSun = Rgb(light.FogTowardSun, start),
            Zenith = Rgb(light.Zenith, end),
            Lamps = new(light.Lamps, light.Headlights, light.ShadowStrength, 0),
            Headlights = new(light.HeadlightPosition, 0),
            Roofs = light.Roofs,
            RoofSky = new(light.RoofSky, light.RoofLamps),
            RoofGround = new(light.RoofGround, light.FarEndRoofed(camera.Node.Position.Z, camera.Far)),
            RoofFog = light.RoofFog,
            Picture = new(width, height, 1f / width, 1f / height),
            SpotPlace = spot.Place,
            SpotDirection = spot.Direction,
            Spot = spot.Light,
        };

        static Vector4 Rgb(Color color, float fourth) => new(color.R, color.G, color.B, fourth);
    }
}
