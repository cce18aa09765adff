using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The two things that all animators of pictures do to a material.</summary>
internal static class TexturePlace
{
    public static void SetOffset(this Material material, ValueName texture, Vector2 offset) =>
        material.SetPlace(texture, material.GetPlace(texture).Scale, offset);

    /// <summary>Moves a picture on by this frame's share of a speed.</summary>
    public static void Scroll(this Material material, ValueName texture, float xSpeed, float ySpeed) =>
        material.SetOffset(texture, material.GetPlace(texture).Offset + new Vector2(xSpeed, ySpeed) * Clock.Delta);

    /// <summary>Shows one cell of a sheet. They are counted row by row from the top left, which is where a picture begins.</summary>
    public static void ShowCell(this Material material, ValueName texture, int cell, int columns, int rows)
    {
        var size = new Vector2(1f / columns, 1f / rows);
        material.SetPlace(texture, size, new Vector2(cell % columns, cell / columns) * size);
    }
}
