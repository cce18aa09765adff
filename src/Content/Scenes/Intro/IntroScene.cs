/*
 * Builds the intro scene in one call and leaves the playing to components. The overlay comes
 * first, because the film is handed the veil and title made there. Three animation players then
 * each pass their clip time to one of the film's pose methods, for camera, sets and car. A last
 * component on the same node resets static rendering state when it is destroyed.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The intro: the film between two black bars, its subtitles in the lower one, and the game's name at the end.</summary>
internal static class IntroScene
{
    private const float BarHeight = 78;

    public static void Build()
    {
        new Node("Localization").Add<Localization>();
        SoundAssets.AddManager();
        // At the intro's first showing the player's age is still unknown, so there is no gore.
        bool showsGore = User.IsGoreModeEnabled && User.Age != -1;
        // The film gets the same flag, and picks the green hit effect when it is false.
        FigureMaterial.ShowsGore = showsGore;
        RoadMaterials.SetGore(showsGore);
        Material.Global.Set("_Cube", Texture.Find(Surroundings.World));
        Bend.Amount = default;

        // The overlay callback assigns these, so it must have run before title and hint are used
        // below.
        var (veil, title, subtitles, lines, hint) = (default(Quad)!, default(Node)!, default(Node)!, default(Label)!, default(Label)!);
        SceneOverlay.Create(screen =>
        {
            veil = screen.Inset(-5).Color(Color.Black, "veil");
            screen.Middle(980, 260).AsNode(out title).Text("SPLASH_title", TextRole.Poster);
            var (top, bottom) = (screen.CutTop(BarHeight, 0), screen.CutBottom(BarHeight, 0));
            top.Inset(-5, 0).Color(Color.Black, "top");
            bottom.Inset(-5, 0).Color(Color.Black, "bottom");
            var words = bottom.AsNode(out subtitles);
            words.Inset(40, 4).Text(out lines, TextRole.Message);
            words.At(0, InterfaceSpace.Height - BarHeight, words.Width - 60, 30).Text(out hint, TextRole.Body.Soft, TextAlign.Right);
        });
        // MoveCamera shows the title again once film time reaches 53.3 seconds.
        title.SetActive(false);
        hint.SetText(Localization.Localize("STORY_skip"));

        var film = new IntroFilm(veil, title, showsGore);
        var node = new Node("Intro");
        // Music on selects the full track; music off with sound on, the noises alone; both off
        // leaves narration null. MoveSets places its lamp from the camera position that MoveCamera
        // sets.
        node.Add(new VQIntro
        {
            anim = Player(VQIntro.CameraClip, film.MoveCamera),
            anim2 = Player(VQIntro.ObjectsClip, film.MoveSets),
            anim3 = Player(VQIntro.CarClip, film.MoveCar),
            narration = User.IsMusicEnabled ? SoundAssets.AddSource(node, IntroSound.Name)
                : User.IsSoundEnabled ? SoundAssets.AddSource(node, IntroSound.WithoutMusic)
                : null,
            go = film.Root,
            text = subtitles.Add(new GUI_IntroSubtitle { lbl_text = lines, lbl_skip = hint, Enabled = false }),
        });
        node.Add<Strike>();
        Renderer.Rehearse();

        AnimationPlayer Player(string name, Action<float> pose) => new Node(name).Add<AnimationPlayer>().Add(name, new FilmClip(pose));
    }

    /// <summary>
    /// Runs once for 54 seconds, so the title stands for the last 0.7.
    /// </summary>
    private sealed class FilmClip(Action<float> pose) : Clip(IntroFilm.Length, loops: false)
    {
        protected override void Apply(AnimationPlayer player, float time, float share) => pose(time);
    }

    /// <summary>Restores light and sky for the next scene.</summary>
    private sealed class Strike : Component
    {
        /// <summary>
        /// These values are static and would otherwise outlive the scene's nodes.
        /// </summary>
        protected override void OnDestroyed()
        {
            (Lighting.Current, Renderer.Sky) = (new Lighting(), null);
            RoadMaterials.HasLamps = false;
        }
    }
}
