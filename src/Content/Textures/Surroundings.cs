using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>
/// The environment maps that paint and glass reflect. Each covers the upper hemisphere, with the zenith in its centre and the horizon as
/// its rim. It stores how much of the scene's sky shows, so one map serves every landscape and time of day.
/// </summary>
internal static class Surroundings
{
    public const string World = "reflections/world", Garage = "reflections/garage";
    private const int Size = 128;

    public static void Plan(AssetPlan plan) =>
        plan.Add("reflections", ["Content/Textures/Surroundings.cs", "Content/Textures/Sheet.cs",
            "Content/Textures/TileNoise.cs", "Content/Shapes/SpaceNoise.cs"], output =>
        {
            output.Texture(World, Size, Size, PixelFormat.Rgba8, Draw(Outside), levels: false);
            output.Texture(Garage, Size, Size, PixelFormat.Rgba8, Draw(Inside), levels: false);
        });

    private static byte[] Draw(Func<Vector3, float> share) => new Sheet(Size, Size).Paint((place, _) =>
    {
        var flat = place * 2 - Vector2.One;
        float square = flat.LengthSquared();
        return new Vector4(new Vector3(share(new Vector3(2 * flat.X, 1 - square, 2 * flat.Y) / (1 + square))), 1);
    }).ToBytes();

    private static float Turn(Vector3 way) => MathF.Atan2(way.X, way.Z) / MathF.Tau + 0.5f;

    private static float Edge(float value, float soft) => Math.Clamp(0.5f + value / soft, 0, 1);

    /// <summary>A ragged skyline beside the road, which stays open ahead and behind, and clouds over it.</summary>
    private static float Outside(Vector3 way)
    {
        float skyline = way.X * way.X * (0.16f + 0.3f * TileNoise.Layers(new Vector2(Turn(way), 0.3f), 12, 3, seed: 4));
        float cloud = TileNoise.Layers(new Vector2(way.X, way.Z) * 0.5f + new Vector2(0.5f), 5, 3, seed: 2);
        return float.Lerp(0.4f, float.Lerp(0.72f, 1, Edge(cloud + 0.1f, 0.3f)), Edge(way.Y - skyline, 0.05f));
    }

    /// <summary>Pillars between the windows of a hall, and rows of lamps under its dark roof.</summary>
    private static float Inside(Vector3 way)
    {
        float wall = float.Lerp(0.45f, 1, Edge(MathF.Sin(Turn(way) * MathF.Tau * 7) + 0.6f, 0.4f));
        float across = way.X / Math.Max(way.Y, 0.1f), roof = float.Lerp(0.5f, 1, Edge(MathF.Cos(across * 7) - 0.3f, 0.5f));
        return float.Lerp(wall, roof, Edge(way.Y - 0.6f, 0.08f));
    }
}
