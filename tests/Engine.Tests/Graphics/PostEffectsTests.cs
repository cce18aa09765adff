/*
 * Draws small scenes with chosen post effects and compares pixels. Effects on a plain background
 * are held against values worked out by hand, glow and wet roads against pictures with changed
 * settings, and the processor's way of finishing a picture against the shaders' way. With builds a
 * fresh set of effects for one test, and Table turns a function on colours into a lookup texture.
 * The textures and the none settings are static and shared, so a test must not change them.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests;

public class PostEffectsTests : PictureFixture
{
    private static readonly Texture same = Table(static color => color);
    private static readonly Texture negative = Table(static color => Vector3.One - color);
    private static readonly Texture warm = Table(static color => new Vector3(MathF.Sqrt(color.X), color.Y * color.Y, color.Z / 2));
    private static readonly Texture rays = new(new Picture(8, 4, [.. Enumerable.Range(0, 8 * 4 * 4).Select(static i => (byte)(i * 37))]))
    {
        Mipmaps = false,
        Repeat = false,
    };
    private static readonly Texture red = new(new Picture(1, 1, [255, 0, 0, 255]));

    private static readonly PostEffects none = new() { Bloom = 0, SmoothEdges = false, Grade = 0, Vignette = 0 };

    /// <summary>Each effect on a plain picture of (200, 100, 50), where it can be computed by hand.</summary>
    public static TheoryData<string, int[]> Effects => new()
    {
        { "nothing", [200, 100, 50] },
        { "edges", [200, 100, 50] },
        { "blur", [200, 100, 50] },
        { "speed", [200, 100, 50] },
        { "bright streaks behind a closed mask", [200, 100, 50] },
        { "same table", [200, 100, 50] },
        { "negative table", [55, 155, 205] },
        { "half way to the next table", [128, 128, 128] },
        { "state table", [55, 155, 205] },
        { "overlay that covers", [228, 50, 25] },
        { "overlay that adds", [255, 100, 50] },
    };

    [PictureTheory]
    [MemberData(nameof(Effects))]
    public void Each_effect_does_what_it_says(string effect, int[] expected)
    {
        var camera = AddCamera();
        camera.Background = new Color(200 / 255f, 100 / 255f, 50 / 255f);
        // Half way between 200 and 255 - 200 is 127.5, and likewise for the other channels, hence
        // 128 throughout. The red overlay at strength 0.5 covers to 200 / 2 + 127.5 = 227.5; with
        // opacity 0 it takes nothing away, so 200 + 127.5 is cut to 255 while 100 and 50 stay.
        // Behind the clear mask, the doubled exposure must leave no trace. Names without an arm
        // get none.
        camera.PostEffects = effect switch
        {
            "edges" => new PostEffects { Bloom = 0, Grade = 0, Vignette = 0 },
            "blur" => With(static post => post.Blur = 1),
            "speed" => With(static post => post.SpeedBlur = 1),
            "bright streaks behind a closed mask" => With(static post =>
                (post.SpeedBlur, post.SpeedBlurExposure, post.SpeedBlurMask) = (1, 2, Texture.Clear)),
            "same table" => With(static post => (post.Table, post.TableShare) = (same, 1)),
            "negative table" => With(static post => (post.Table, post.TableShare) = (negative, 1)),
            "half way to the next table" => With(static post =>
                (post.Table, post.TableShare, post.NextTable, post.NextTableShare) = (same, 1, negative, 0.5f)),
            "state table" => With(static post => (post.StateTable, post.StateTableShare) = (negative, 1)),
            "overlay that covers" => With(static post => (post.Overlay, post.OverlayStrength) = (red, 0.5f)),
            "overlay that adds" => With(static post => (post.Overlay, post.OverlayStrength, post.OverlayOpacity) = (red, 0.5f, 0)),
            _ => none,
        };
        // The centre alone would miss an effect that shows only towards the border.
        foreach (var (x, y) in ((int, int)[])[(Width / 2, Height / 2), (3, 3)])
        {
            var pixel = Shoot()[x, y];
            for (int channel = 0; channel < 3; channel++) Assert.InRange((int)pixel[channel], expected[channel] - 2, expected[channel] + 2);
        }
    }

    [PictureFact]
    public void Only_what_glows_spreads_light()
    {
        var camera = AddCamera(new Vector3(0, 0, -5));
        camera.PostEffects = With(static post => post.Bloom = 1);
        var thing = new Node("Thing").Add(new MeshRenderer(Quad, new Material("World") { Color = new Color(0.5f, 0.5f, 0.5f) }));
        // The square is 1 wide and 5 away, so its border lies about 22 pixels from the centre, and
        // the pixel 32 to the left shows only spread light.
        Assert.InRange(Beside(), 8, 255);
        int once = Beside();
        camera.PostEffects.BloomRounds = 0;
        Assert.True(Beside() < once);
        // The rounds go back to 1 before the tint's fourth value turns the glow off; with 0
        // rounds, darkness beside the square could come from the shorter reach instead.
        camera.PostEffects.BloomRounds = 1;
        thing.Look = Look.Plain with { Tint = new Vector4(1, 1, 1, 0) };
        Lighting.Current = new Lighting { Sun = default, Sky = Vector3.One, Ground = Vector3.One };
        Assert.Equal(0, Beside());

        // Some pixels left of the thing's border.
        int Beside() => Shoot()[Width / 2 - 32, Height / 2][0];
    }

    [PictureTheory]
    [InlineData("glow")]
    [InlineData("screened glow")]
    [InlineData("streaks")]
    [InlineData("rough streaks")]
    [InlineData("tables")]
    [InlineData("overlay")]
    public void The_processor_finishes_a_picture_as_the_shaders_do(string effect)
    {
        var camera = AddCamera(new Vector3(0, 0, -12));
        camera.Background = new Color(0.2f, 0.3f, 0.5f);
        camera.PostEffects = effect switch
        {
            "glow" => new PostEffects { Bloom = 1, BloomRounds = 2 },
            "screened glow" => new PostEffects { Bloom = 1, BloomScreens = true, BloomRounds = 0 },
            "streaks" => new PostEffects { SpeedBlur = 1, SpeedBlurExposure = 1.2f },
            "tables" => new PostEffects
            {
                Table = warm,
                TableShare = 0.9f,
                NextTable = negative,
                NextTableShare = 0.3f,
                StateTable = warm,
                StateTableShare = 0.6f,
            },
            "overlay" => new PostEffects { Overlay = rays, OverlayStrength = 0.8f, OverlayOpacity = 0.4f },
            _ => new PostEffects { SpeedBlur = 1, SmoothsStreaks = false, SpeedBlurShrink = 4 },
        };
        var material = new Material("World");
        // The squares form 8 columns and 5 rows, each turned 17 degrees further. Tints step in
        // quarters: i = 7 gives (0.25, 0.75, 0.5, 0.25), and as the fourth value is i % 2 / 4,
        // only odd ones glow.
        for (int i = 0; i < 40; i++)
            new Node("Thing") { Position = new Vector3(i % 8 * 2 - 7, i / 8 * 2 - 4, 0), LocalEuler = new Vector3(0, 0, 17 * i) }
                .Add(new MeshRenderer(Quad, material) { Look = Look.Plain with { Tint = new Vector4(i % 3, i % 4, i % 5, i % 2) / 4 } });
        bool before = Renderer.CullsOnProcessor;
        try
        {
            // The switch is static and PictureFixture doesn't reset it, so it is put back even
            // when the comparison fails.
            Renderer.CullsOnProcessor = true;
            var processor = Shoot();
            Renderer.CullsOnProcessor = false;
            var shaders = Shoot();
            int sum = 0;
            for (int i = 0; i < shaders.Pixels.Length; i++) sum += Math.Abs(shaders.Pixels[i] - processor.Pixels[i]);
            Assert.InRange(sum / (float)shaders.Pixels.Length, 0, 1);
        }
        finally
        {
            Renderer.CullsOnProcessor = before;
        }
    }

    [PictureFact]
    public void Only_a_wet_road_mirrors_what_stands_on_it()
    {
        Quality.Index = 3;
        var camera = AddCamera(new Vector3(0, 2, 0), pitch: 5);
        camera.PostEffects = none;
        new Node("Road") { Position = new Vector3(0, 0, 20), LocalEuler = new Vector3(90, 0, 0), LocalScale = new Vector3(60) }
            .Add(new MeshRenderer(Quad, new Material("Ground") { Color = Color.Black }) { CastsShadow = false });
        new Node("Light") { Position = new Vector3(0, 2, 20), LocalScale = new Vector3(3) }
            .Add(new MeshRenderer(Quad, new Material("World") { Color = new Color(1, 0, 0) }));
        // The light's centre is 2 above the road, so its mirror image is seen where a point 2
        // below the road would be.
        var below = camera.WorldToScreen(new Vector3(0, -2, 20));

        Lighting.Current.Wetness = 1;
        int wet = Red();
        Lighting.Current.Wetness = 0;
        Assert.True(wet > Red() + 60, $"wet {wet}, dry {Red()}");

        // Screen places count Y from the bottom, picture rows from the top.
        int Red() => Shoot()[(int)below.X, Height - (int)below.Y][0];
    }

    private static PostEffects With(Action<PostEffects> change)
    {
        var post = new PostEffects { Bloom = 0, SmoothEdges = false, Grade = 0, Vignette = 0 };
        change(post);
        return post;
    }

    private static Texture Table(Func<Vector3, Vector3> map)
    {
        var picture = new Picture(256, 16);
        for (int y = 0; y < 16; y++)
            for (int x = 0; x < 256; x++)
            {
                // The strip holds 16 tiles of 16 by 16: red grows along a tile, green with the
                // rows and blue from tile to tile, by integer division. Pixel 37, 15 stands for
                // (5, 15, 2) / 15, so same stores (85, 255, 34) there and negative (170, 0, 221).
                // A map has to stay between 0 and 1 for its results to fit a byte.
                var color = map(new Vector3(x % 16, y, x / 16) / 15) * 255;
                byte[] pixel = [(byte)MathF.Round(color.X), (byte)MathF.Round(color.Y), (byte)MathF.Round(color.Z), 255];
                pixel.CopyTo(picture.Pixels, (y * 256 + x) * 4);
            }
        // Smaller mipmaps or wrapping would mix tiles that stand for different blues.
        return new Texture(picture) { Mipmaps = false, Repeat = false };
    }
}
