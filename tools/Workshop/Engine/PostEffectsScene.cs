using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>The road with all of a quality level's post effects on at once: the most that they can cost.</summary>
internal static class PostEffectsScene
{
    /// <summary>The post effects that are on during ordinary driving.</summary>
    public static PostEffects WhileDriving() => new()
    {
        SpeedBlur = Quality.Index > 0 ? 0.8f : 0,
        Bloom = Quality.Index > 1 ? 0.6f : 0,
        SmoothEdges = Quality.Index > 1,
    };

    public static void Build()
    {
        RoadScene.Build(Looks.Desert());
        var stain = new Texture(new Picture(256, 144,
            [.. Enumerable.Range(0, 256 * 144).SelectMany(static i => new byte[] { 120, 10, 5, (byte)(i / 256) })]))
        {
            Repeat = false,
        };
        var camera = Camera.Main!;
        camera.PostEffects = WhileDriving() with
        {
            Blur = 0.3f,
            Table = Texture.Find("LUTs/ExplosionPostEffect"),
            TableShare = 1,
            NextTable = Texture.Find("LUTs/Turret_City_Twilight_01"),
            StateTable = Texture.Find("LUTs/Beast"),
            StateTableShare = 0.5f,
            Overlay = stain,
            OverlayStrength = 0.5f,
            Frame = stain,
        };
        camera.Node.Add(new Blender(camera.PostEffects));
    }

    /// <summary>Keeps the colour tables' weights changing, because constant weights would cost less.</summary>
    private sealed class Blender(PostEffects post) : Component, IStep
    {
        public void Step() => post.NextTableShare = 0.5f + 0.5f * MathF.Sin((float)Clock.Time);
    }
}
