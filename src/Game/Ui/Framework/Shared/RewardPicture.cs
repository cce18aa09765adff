using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Lets one cell show either an icon or the whole picture of a car or weapon, any number of times. The cell keeps its width; a picture
/// takes its own height.
/// </summary>
public static class RewardPicture
{
    public static void Show(VQSprite cell, VQSpriteData.eVQSprite icon)
    {
        float width = cell.Node.LocalScale.X;
        cell.Node.LocalScale = new Vector3(width, width, 1);
        cell.Set(icon);
    }

    public static void Show(VQSprite cell, Sprite? sprite)
    {
        if (sprite?.GetMaterial() is not { MainTexture: { } texture } material) return;
        var quad = cell.Node.Get<Quad>() ?? cell.Node.Add(new Quad());
        float width = cell.Node.LocalScale.X;
        cell.Node.LocalScale = new Vector3(width, width * texture.Height / texture.Width, 0);
        quad.Material = material;
        quad.Part = new Vector4(0, 0, 1, 1);
        quad.Color = Color.White;
    }
}
