/*
 * Builds a flat test picture: an orthographic camera, and under one root four labels in two text
 * styles and a plain coloured quad. The camera and the root share the constant Layer, which ties
 * together what is drawn and what is seen.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>Texts, plates and a list under a popup.</summary>
internal static class InterfaceScene
{
    /// <summary>
    /// The camera takes this as a bit, 1 &lt;&lt; 5, and the root as a plain number; changing it
    /// here keeps both in step.
    /// </summary>
    private const int Layer = 5;

    public static void Build()
    {
        new Node("Camera") { Position = new Vector3(0, 0, -1000) }.Add(new Camera
        {
            Orthographic = true,
            Near = 0,
            Far = 3000,
            LayerMask = 1 << Layer,
            Clear = ClearMode.Color,
            Background = new Color(0.16f, 0.17f, 0.19f),
        });
        var root = new Node("Interface") { Layer = Layer };
        var display = new TextStyle(FontFace.Bold) { Narrow = .72f, Weight = .05f, Outline = .17f, OutlineUnits = 1.6f, Drop = .07f, Top = Color.Rgb(0xFFFDF4), Bottom = Color.Rgb(0xD9CFB8) };
        var quiet = new TextStyle(FontFace.SemiBold) { Narrow = .84f, Shadow = .05f };
        // The with expression makes a changed copy, so the slant and the orange tones do not reach
        // the next label, which uses display as it is.
        new Node("a", root) { LocalPosition = new Vector3(0, 200, 0) }.Add(new Label("x17 COMBO", display with { Slant = -.16f, Top = Color.Rgb(0xFFE27A), Bottom = Color.Rgb(0xFF9A1C) }, 90));
        // Puts Cyrillic, accented capitals, a line break and a colour tag into one label, so a
        // missing glyph or a broken tag shows at once.
        new Node("b", root) { LocalPosition = new Vector3(0, 100, 0) }.Add(new Label("Убей 30 зомби\nÁRVÍZTŰRŐ <color=#8f4>green</color>", display, 32));
        new Node("c", root) { LocalPosition = new Vector3(0, 0, 0) }.Add(new Label("Kill 30 zombies before the tunnel ends.", quiet, 22));
        new Node("d", root) { LocalPosition = new Vector3(0, -40, 0) }.Add(new Label("Smallest text: 18 units, 17 pixels at 720 lines.", quiet, 18) { Color = Color.Rgb(0xD8CFBD) });
        new Node("e", root) { LocalPosition = new Vector3(0, -100, 1) }.Add(new Quad(Color.Rgb(0x802010), 300, 60));
    }
}
