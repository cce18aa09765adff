using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A flat layer with a camera of its own, for scenes that have no screen manager. Its layout follows the window's shape.</summary>
public sealed class SceneOverlay : Component, IStep
{
    private readonly LayoutRun run = new();
    private readonly Action<Area> layout;
    private int laidOutFor;

    private SceneOverlay(Action<Area> layout) => this.layout = layout;

    public Camera Camera { get; private set; } = null!;

    public static SceneOverlay Create(Action<Area> layout)
    {
        var node = new Node("Overlay") { Layer = GUI_2D.layer };
        var overlay = node.Add(new SceneOverlay(layout));
        overlay.Camera = new Node("Camera", node) { LocalPosition = new Vector3(0, 0, -100) }
            .Add(new Camera { Orthographic = true, Near = 0, LayerMask = 1 << GUI_2D.layer, DrawOrder = 10, Clear = ClearMode.DepthOnly });
        overlay.Step();
        return overlay;
    }

    public void Step()
    {
        if (laidOutFor == InterfaceSpace.Width) return;
        laidOutFor = InterfaceSpace.Width;
        run.FillScreen(Node, layout);
    }
}
