using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Helpers for the components that animate texture offsets.</summary>
internal static class TexturePlace
{
    public static void SetOffset(this Material material, ValueName texture, Vector2 offset) =>
        material.SetPlace(texture, material.GetPlace(texture).Scale, offset);

    /// <summary>Scrolls a texture by one frame at the given speeds.</summary>
    public static void Scroll(this Material material, ValueName texture, float xSpeed, float ySpeed) =>
        material.SetOffset(texture, material.GetPlace(texture).Offset + new Vector2(xSpeed, ySpeed) * Clock.Delta);

    /// <summary>Shows one cell of a sprite sheet. Cells count row by row from the top left, which is the texture's origin.</summary>
    public static void ShowCell(this Material material, ValueName texture, int cell, int columns, int rows)
    {
        var size = new Vector2(1f / columns, 1f / rows);
        material.SetPlace(texture, size, new Vector2(cell % columns, cell / columns) * size);
    }
}
