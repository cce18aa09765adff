using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Shows the picture of a place to scavenge in an icon. All places share one sheet, and each knows its offset on it.</summary>
public static class ExpeditionPicture
{
    public const string Sheet = "ScavengeCardBackgrounds/Scavenge_card_backgrounds";

    private static readonly Vector2 cell = new(1 / 4f, 1 / 3f);

    /// <param name="offset">The place's <see cref="GMExplore.TextureOffset"/>.</param>
    public static void Show(VQSprite icon, Vector2 offset)
    {
        (icon.bUseSpriteData, icon.spriteData, icon.tiling, icon.offset) = (false, VQSpriteData.eVQSprite.none, cell, offset);
        icon.Init();
        icon.Node.Get<Quad>()!.Material = new Material("Interface", Sheet) { MainTexture = Texture.Find(Sheet) };
    }
}
