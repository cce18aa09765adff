/*
 * Tints the PropMesh on its own node with one colour picked at random from a list.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class ColorRandom : Component
{
    public Color[] colors = [];

    public void SetColor()
    {
        // No mesh or an empty list leaves the look alone; the with expression changes the tint and
        // keeps the rest.
        if (Node.Get<PropMesh>() is { } mesh && colors.Length > 0) mesh.Look = mesh.Look with { Tint = (System.Numerics.Vector4)Rng.Effects.Pick(colors) };
    }
}
