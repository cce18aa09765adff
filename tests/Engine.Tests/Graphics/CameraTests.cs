/*
 * Checks the camera's arithmetic and which camera draws what. The first test turns a world point
 * into a screen place and back without drawing, while the two others compare pixels drawn through
 * PictureFixture's shared window. Screen places count Y from the bottom and hold the distance
 * along the view axis in Z.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests;

public class CameraTests : PictureFixture
{
    [Theory]
    [InlineData(false, 0, 0)]
    [InlineData(false, 20, 65)]
    [InlineData(true, 20, 65)]
    public void Places_on_the_screen_lead_back_to_the_world(bool orthographic, float pitch, float yaw)
    {
        var camera = AddCamera(new Vector3(3, 4, -5));
        camera.Node.LocalEuler = new Vector3(pitch, yaw, 0);
        camera.Orthographic = orthographic;
        var point = camera.Node.Position + camera.Node.Forward * 20 + camera.Node.Right * 3 + camera.Node.Up * 2;

        var onScreen = camera.WorldToScreen(point);
        Assert.True(onScreen.X > Width / 2 && onScreen.Y > Height / 2, "right and up on the screen too");
        Assert.Equal(20, onScreen.Z, 0.001f);
        Assert.True(Vector3.Distance(point, camera.ScreenToWorld(onScreen)) < 0.001f);

        var (start, direction) = camera.ScreenRay(new Vector2(onScreen.X, onScreen.Y));
        // This finds the point's foot on the ray. The formula needs a direction of length one, so
        // a direction of another length fails here too.
        var nearest = start + direction * Vector3.Dot(point - start, direction);
        Assert.True(Vector3.Distance(point, nearest) < 0.001f);
    }

    [PictureFact]
    public void A_camera_that_is_off_still_takes_a_picture()
    {
        var camera = AddCamera(new Vector3(0, 0, -5));
        camera.Background = new Color(0, 0, 1);
        camera.PostEffects = new PostEffects { Grade = 0, Vignette = 0, Bloom = 0 };
        new Node("Thing").Add(new MeshRenderer(Quad, new Material("World") { Color = new Color(1, 0, 0) }));
        camera.Enabled = false;
        Assert.Null(Camera.Main);

        var picture = camera.Photograph(64, 32)!;
        Assert.Equal((64, 32), (picture.Width, picture.Height));
        Assert.Equal([255, 0, 0, 255], picture[32, 16].ToArray());
        Assert.Equal([0, 0, 255, 255], picture[1, 1].ToArray());
        // With its only camera off, the window stays black, so the picture above can't have come
        // from an ordinary frame.
        Assert.Equal([0, 0, 0, 255], Shoot()[Width / 2, Height / 2].ToArray());
    }

    [PictureFact]
    public void Layers_and_order_decide_which_camera_shows_what()
    {
        var world = AddCamera(new Vector3(0, 0, -5));
        world.LayerMask = 1;
        var front = new Node("Second").Add(new Camera { LayerMask = 1 << 5, DrawOrder = 1, Clear = ClearMode.DepthOnly });
        front.Node.Position = new Vector3(0, 0, -5);
        new Node("Below").Add(new MeshRenderer(Quad, new Material("World") { Color = new Color(1, 0, 0) }));
        var above = new Node("Above") { Layer = 5, Position = new Vector3(0, 0, 3) };
        above.Add(new MeshRenderer(Quad, new Material("World") { Color = new Color(0, 1, 0) }));

        // The green square lies behind the red one, at z 3 against 0, so it wins only because its
        // camera draws later and clears the depth but not the colour.
        Assert.Equal(255, Shoot()[Width / 2, Height / 2][1]);
        // Drawn first, the green square is wiped when the other camera clears the colour.
        front.DrawOrder = -1;
        Assert.Equal(255, Shoot()[Width / 2, Height / 2][0]);
    }
}
