/*
 * Makes the opening logo in two stages. Plan bakes the skull's picture and the sound as assets;
 * Build later lays out the scene, finds both by name and hands them to VQSplash with the clip. The
 * clip finds its targets by node path, so the node names in Layout and the paths in the clip must
 * change together.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The studio's logo: a horned skull lands on a strip of hazard tape, and the name skids in beside it.</summary>
internal static class SplashScene
{
    /// <summary>
    /// Impact times both the skull's landing in the clip and the thump in Slam, so the two move
    /// together. It must stay below 0.42, the skull's next key.
    /// </summary>
    private const float Length = 2, Impact = 0.32f;
    private const int SkullPixels = 512;
    private const string Skull = "splash/skull", Sound = "logo";

    /// <summary>
    /// The skull shrinks from 3.2 to 0.92 at the impact, swells to 1.05 and rests at 1. The name
    /// waits 1500 to the right, overshoots to -14 at 0.62 seconds and settles at 0.74. The empty
    /// path means the logo node itself, which therefore needs a Group for the fade.
    /// </summary>
    private static readonly TrackClip logo = new TrackClip(Length)
        .Field<Group>("", static (group, opacity) => group.Opacity = opacity, Curve.Linear((0, 0), (0.15f, 1), (1.75f, 1), (Length, 0)))
        .Scale("", Ease.Linear, (0, Vector3.One), (Length, new Vector3(1.05f)))
        .Scale("mark/skull", Ease.Linear, (0, new(3.2f)), (Impact, new(0.92f)), (0.42f, new(1.05f)), (0.52f, Vector3.One))
        .Turn("mark/skull", Ease.Smooth, (0, new(0, 0, 24)), (Impact, new(0, 0, -3)), (0.5f, default))
        .Scale("mark/rays", Ease.Smooth, (Impact - 0.02f, default), (0.6f, Vector3.One))
        .Turn("mark/rays", Ease.Linear, (0, default), (Length, new(0, 0, -14)))
        .Position("name/slide", Ease.Smooth, (Impact, new(1500, 0, 0)), (0.62f, new(-14, 0, 0)), (0.74f, default));

    public static void Plan(AssetPlan plan)
    {
        plan.Add(Skull, ["Content/Scenes/SplashScene.cs", "Content/Icons", "Engine/Interface/Relief"], static output =>
        {
            using var bitmap = new ReliefIcon().Add(Glyphs.HornedSkull, Materials.Red with { Bevel = 3.5f })
                .Paint(SkullPixels, SkullPixels);
            // The span points into the bitmap's own memory, so it is written out before the bitmap
            // is disposed at the end of this callback.
            output.Texture(Skull, SkullPixels, SkullPixels, PixelFormat.Rgba8, bitmap.GetPixelSpan());
        });
        plan.Add("sounds/" + Sound, ["Content/Scenes/SplashScene.cs", "Content/Sounds"], static output =>
            output.Sound("sounds/" + Sound, Tape.Rate, 1, Recipe.ToSamples(new Recipe(Sound, -19, Slam).Finish())));
    }

    /// <summary>
    /// The chord enters 0.3 seconds after the impact, at 0.62, just as the name reaches its
    /// farthest point in the clip.
    /// </summary>
    private static Tape Slam() => new Tape(Length)
        .Add(Pieces.Whoosh(1, Impact + 0.05f, 300, 2200), gain: 0.5f)
        .Add(Pieces.Thump(46, 0.22f).Add(Pieces.Metal(3, 190, 0.3f), gain: 0.5f).Drive(1.6f), Impact)
        .Add(Guitar.Chord(82.407f, 1.5f).Swell(0.005f, 0.9f), Impact + 0.3f, 0.6f)
        .Room(1.1f, 0.25f);

    public static void Build()
    {
        new Node("Localization").Add<Localization>();
        Node picture = null!;
        // The callback fills in picture, and the lines below rely on it having run by the time
        // Create returns.
        var overlay = SceneOverlay.Create(screen => picture = Layout(screen.Middle(820, 280)));
        overlay.Camera.Clear = ClearMode.Color;
        // Matches the clip's first opacity key, so the logo is transparent from the start.
        picture.Add(new Group { Opacity = 0 });
        picture.SetActive(false);
        var node = new Node("Splash");
        node.Add(new SplashEnabler { splash = picture });
        node.Add(new VQSplash
        {
            cam = overlay.Camera,
            camBackgroundColor = Color.Rgb(0x0D0A0C),
            sorvikAnim = picture.Add<AnimationPlayer>().Add(VQSplash.LogoClip, logo),
            sound = User.IsSoundEnabled ? SoundAssets.AddSource(node, Sound) : null,
        });
    }

    private static Node Layout(Area room)
    {
        var all = room.AsNode("logo");
        var mark = all.CutLeft(280, 10).AsNode("mark");
        mark.AsNode("rays").At(0, 0, 760, 760).Plate(static (width, height) => new RaysPlate(width, height))
            .Color = new Color(1, 0.3f, 0.15f, 0.2f);
        var skull = mark.AsNode("skull").Color(Color.White);
        // If the texture is not found, the image stays unset and the rest of the logo is still
        // laid out.
        if (Texture.Find(Skull) is { } texture) skull.Image = new Image(texture, skull.Size);
        // The outer node keeps the resting place and the clip moves only the inner one, so its
        // keys are offsets that end at zero.
        var name = all.AsNode("name").AsNode("slide").Inset(0, 22);
        name.CutTop(150, 4).Text("SPLASH_studio", TextRole.Jackpot);
        name.CutTop(20, 6).Inset(24, 0).Plate(static (width, height) => new HazardPlate(width, height));
        name.Text("SPLASH_studio_kind", TextRole.Shout.Gold);
        return all.Node;
    }
}
