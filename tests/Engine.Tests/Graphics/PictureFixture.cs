using System.Numerics;

namespace Sorvik.Engine.Tests;

/// <summary>An empty scene and a window that nobody sees. A process has one window, so all picture tests share it.</summary>
public abstract class PictureFixture : SceneFixture
{
    protected const int Width = 320, Height = 180;

    private static readonly Lazy<Window> window = new(() =>
        Window.Open(new WindowOptions("test") { Width = Width, Height = Height, Offscreen = true }));

    protected static readonly Mesh Quad = Meshes.Standing;

    protected PictureFixture()
    {
        // Those tests that draw nothing run without OpenGL too.
        if (Machine.DrawingHint == null) _ = window.Value;
        Screen.Resize(Width, Height);
        Bend.Amount = default;
        Lighting.Current = new Lighting();
        Renderer.Sky = null;
        Quality.Index = 2;
        Renderer.FollowsLoad = false;
    }

    protected static Camera AddCamera(Vector3 position = default, float pitch = 0)
    {
        var node = new Node("Camera") { Tag = "MainCamera", Position = position, LocalEuler = new Vector3(pitch, 0, 0) };
        return node.Add(new Camera { FieldOfView = 45, Far = 300, Clear = ClearMode.Color });
    }

    /// <summary>The window after some frames.</summary>
    protected static Picture Shoot(int frames = 1)
    {
        for (int i = 0; i < frames; i++) window.Value.Frame(1 / 60f);
        return window.Value.Capture();
    }
}
