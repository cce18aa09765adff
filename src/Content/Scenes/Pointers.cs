/*
 * Registers two templates by name, both drawn by one helper that puts an additive halo quad on a
 * node; the button's halo also pulses in an endless loop.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The pointers that highlight a button: the templates that <see cref="Storage"/> names.</summary>
internal static class Pointers
{
    public static void Register()
    {
        Templates.Register("Controller cursor", static node => AddLight(node, radius: 14));
        Templates.Register("Button focus", static node =>
        {
            // The halo sits on a child because the clip scales the node named "light"; the two
            // names must match.
            AddLight(new Node("light", node), radius: 60);
            // Radius 60 swells to 72 at 0.5 and is back at 60 at 1, so the loop restarts without a
            // jump.
            var swell = new TrackClip(1, loops: true)
                .Scale("light", Ease.Smooth, (0, Vector3.One), (0.5f, new Vector3(1.2f, 1.2f, 1)), (1, Vector3.One));
            node.Add(new AnimationPlayer { Default = "swell", PlaysOnEnable = true }.Add("swell", swell));
        });
    }

    private static void AddLight(Node node, float radius)
    {
        var image = Image.Of(new HaloPlate(radius));
        node.Add(new Quad { Image = image, Size = image.Size, Adds = true, Color = Color.Rgb(0xFFD060) });
    }
}
