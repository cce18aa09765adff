/*
 * Gathers camera, light and clock into one block of values for the shaders. From computes it
 * afresh from the camera's present state, and many fourth components carry an unrelated number,
 * such as the time beside the eye's position.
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
    /// Order and type are part of the layout: 64 bytes of matrix, then fifteen vectors of 16,
    /// together 304.
    /// </summary>
    public Vector4 Eye, Look, Across, Upward, Bend, SunDirection, Sun, Sky, Ground, Fog, FogTowardSun, Zenith, Lamps, Headlights, Picture;

    public static FrameValues From(Camera camera, int width, int height)
    {
        var light = camera.LightNow;
        // Scales the fog to the view distance. With Far at 150 it is 0.5, so a FogDistance of 200
        // becomes 100; with Far at 600 it is 2, but FogDistance stays 200 because of the Min. From
        // 1e9 on, the other distances become huge too.
        float reach = light.FogDistance >= 1e9f ? 1e9f : camera.Far / 300;
        // Dividing Right and Up by M11 and M22 makes them reach from the middle of the picture to
        // its edge, at distance 1 in perspective.
        var projection = camera.Projection;
        return new FrameValues
        {
            ToClip = camera.View * projection,
            Eye = new(camera.Node.Position, (float)(Clock.Time % 3600)),
            Look = new(camera.Node.Forward, camera.Far),
            Across = new(camera.Node.Right / projection.M11, 0),
            Upward = new(camera.Node.Up / projection.M22, 0),
            // The interface stands in front of the road, not on it.
            Bend = camera.Orthographic ? default : new(Engine.Bend.Amount, 0, 0),
            SunDirection = new(light.SunDirection, 0),
            Sun = new(light.Sun, 0),
            Sky = new(light.Sky, 0),
            Ground = new(light.Ground, 0),
            Fog = Rgb(light.Fog, light.FogDistance * Math.Min(1, reach)),
            FogTowardSun = Rgb(light.FogTowardSun, 250 * reach),
            Zenith = Rgb(light.Zenith, 302 * reach),
            Lamps = new(light.Lamps, light.Headlights, 0, 0),
            Headlights = new(light.HeadlightPosition, 0),
            Picture = new(width, height, 1f / width, 1f / height),
        };

        static Vector4 Rgb(Color color, float fourth) => new(color.R, color.G, color.B, fourth);
    }
}
