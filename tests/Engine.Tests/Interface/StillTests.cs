/*
 * Checks that the renderer rests while nothing changes, and that redrawing a part gives the same
 * pixels as redrawing everything. The constructor builds a small menu of camera, quad and label
 * that the tests change. DrawsAfter tells through Renderer.IsStill whether a change caused
 * drawing; the comparing tests read the pixels, call Renderer.RedrawAll and read them again as the
 * reference.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests.Interface;

/// <summary>An unchanged menu is not redrawn, and the picture must be the same as if it were.</summary>
public class StillTests : PictureFixture
{
    private readonly Camera camera;
    private readonly Quad quad;
    private readonly Label label;

    public StillTests()
    {
        var eye = new Camera { Orthographic = true, Near = 0, Clear = ClearMode.Color, Background = Color.Black };
        camera = new Node("camera") { LocalPosition = new Vector3(0, 0, -100) }.Add(eye);
        quad = new Node("quad").Add(new Quad(Color.White, 100, 100));
        label = new Node("label") { LocalPosition = new Vector3(0, 200, 0) }.Add(new Label("12", new TextStyle(FontFace.Bold), 60));
    }

    /// <summary>
    /// The first frame after the change gives the answer. The second must be still again, so a
    /// change that keeps the renderer busy fails here, whatever the caller expects.
    /// </summary>
    private bool DrawsAfter(Action change)
    {
        Shoot();
        change();
        GameLoop.Frame(1 / 60f);
        bool drawn = !Renderer.IsStill;
        GameLoop.Frame(1 / 60f);
        Assert.True(Renderer.IsStill);
        return drawn;
    }

    [PictureFact]
    public void Only_what_changes_is_drawn()
    {
        GameLoop.Frame(1 / 60f);
        GameLoop.Frame(1 / 60f);
        // The empty change is the counterpart of the others: without it a renderer that draws all
        // the time would pass the checks below.
        Assert.False(DrawsAfter(() => { }));
        Assert.True(DrawsAfter(() => label.Text = "13"));
        Assert.True(DrawsAfter(() => quad.Color = Color.Rgb(0xFF0000)));
        Assert.True(DrawsAfter(() => quad.Node.LocalPosition = new Vector3(5, 0, 0)));
        Assert.True(DrawsAfter(() => quad.Node.SetActive(false)));
        Assert.True(DrawsAfter(() => camera.Background = Color.White));
    }

    [PictureTheory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_small_change_gives_the_same_picture_as_drawing_everything(bool windowKeepsPicture)
    {
        Device.KeepsPicture = windowKeepsPicture;
        // Half transparent, so painting it again without clearing the area first would blend twice
        // and change its colour.
        new Node("clock") { LocalPosition = new Vector3(-200, -100, -1) }.Add(new Quad(new Color(0, 0.5f, 1, 0.5f), 40, 40));
        Shoot(2);
        // The texts grow, shrink and vanish, so the redrawn area must cover the old letters as
        // well as the new ones.
        foreach (string time in (string[])["12", "13", "121", "", "12:30"])
        {
            // The first small change redraws everything once; the second redraws only the changed area.
            label.Text = "0";
            GameLoop.Frame(1 / 60f);
            label.Text = time;
            // The quad moves in the same frame as the text changes, so there are two separate
            // areas to redraw.
            quad.Node.LocalPosition += new Vector3(7, -3, 0);
            GameLoop.Frame(1 / 60f);
            var pieces = Device.ReadPixels(0, Screen.Width, Screen.Height);
            // The pixels of the partial drawing have been read by now, so this full drawing can
            // serve as the reference.
            Renderer.RedrawAll();
            Assert.Equal(Device.ReadPixels(0, Screen.Width, Screen.Height).Pixels, pieces.Pixels);
        }
    }

    [PictureFact]
    public void A_paused_world_behind_a_menu_is_drawn_only_when_it_changes()
    {
        // The masks are bits: 1 is layer 0 with the menu, 1 << 3 is 8 for the world. The menu
        // camera clears only depth, so the world's colours stay beneath it.
        const int WorldLayer = 3;
        (camera.Clear, camera.LayerMask, camera.DrawOrder) = (ClearMode.DepthOnly, 1, 1);
        var eye = AddCamera(new Vector3(0, 0, -5));
        (eye.LayerMask, eye.PostEffects) = (1 << WorldLayer, new PostEffects());
        var thing = new Node("thing") { Layer = WorldLayer, LocalScale = new Vector3(4) }
            .Add(new MeshRenderer(Quad, new Material("World")));
        // A factor of 0 stops the game's time, so the world changes only through the actions
        // below.
        Clock.Slow("pause", 0);
        // The changes concern the menu, an object, its material, the effects, the world camera and
        // the light. The last one also takes a photograph of another size, which must not disturb
        // the picture on the screen.
        foreach (var change in (Action[])[
            () => label.Text = "13",
            () => label.Text = "14",
            () => thing.Node.Position += Vector3.UnitX,
            () => thing.Material!.Color = Color.Rgb(0xFF0000),
            () => eye.PostEffects.Blur = 1,
            () => eye.Node.Position += Vector3.UnitY,
            () => Lighting.Current.Sky = Vector3.One,
            () => (label.Text, _) = ("15", Renderer.Photograph(40, 30))])
        {
            // Three frames let the previous change settle, so that stillness is certain before the
            // next one.
            for (int i = 0; i < 3; i++) GameLoop.Frame(1 / 60f);
            Assert.True(Renderer.IsStill);
            change();
            GameLoop.Frame(1 / 60f);
            var shown = Device.ReadPixels(0, Screen.Width, Screen.Height);
            Renderer.RedrawAll();
            Assert.Equal(Device.ReadPixels(0, Screen.Width, Screen.Height).Pixels, shown.Pixels);
        }
    }

    [PictureFact]
    public void A_still_picture_can_be_read()
    {
        Shoot(3);
        var picture = Shoot();
        // The white quad covers the middle and the corner is background. Reading must give both
        // although the renderer has had nothing new to draw.
        Assert.Equal((255, 0), (picture[Width / 2, Height / 2][0], picture[5, 5][0]));
    }
}
