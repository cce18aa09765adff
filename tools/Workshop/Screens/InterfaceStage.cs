using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>A camera for the interface, and short ways to put pictures and texts before it.</summary>
internal static class InterfaceStage
{
    private const int Layer = 5;

    /// <summary>Before a grey wall, or over the scene that is already there.</summary>
    public static Node Build(bool overScene = false)
    {
        Content.ContentPainters.Register();
        new Node("Camera") { Position = new Vector3(0, 0, -1000) }.Add(new Camera
        {
            Orthographic = true,
            Near = 0,
            Far = 3000,
            LayerMask = 1 << Layer,
            DrawOrder = 1,
            Clear = overScene ? ClearMode.DepthOnly : ClearMode.Color,
            Background = new Color(0.15f, 0.16f, 0.185f),
        });
        return new Node("Interface") { Layer = Layer };
    }

    public static Node Show(this Node root, float x, float y, Quad quad)
    {
        var node = new Node("picture", root) { LocalPosition = new Vector3(x, y, 0) };
        node.Add(quad);
        return node;
    }

    public static Label Text(
        this Node root, float x, float y, string text, TextStyle style, float size, TextAlign align = TextAlign.Center) =>
        new Node("text", root) { LocalPosition = new Vector3(x, y, 0) }.Add(new Label(text, style, size) { Align = align });
}
