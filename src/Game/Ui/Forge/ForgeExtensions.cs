/*
 * Reduces a recipe to the first item on each side and the amount it takes, and draws an item's big
 * icon; a missing item or storage gives the enum's none value.
 */
namespace Sorvik.Game;

/// <summary>Shorthands for recipes and item icons, shared by the forge's screens.</summary>
internal static class ForgeExtensions
{
    extension(DTokenConvert recipe)
    {
        public eItemID Input => recipe.ConvertFrom.GetFirstItem().Item?.ItemID ?? eItemID.none;
        public int InputAmount => recipe.ConvertFrom.GetFirstItem().Amount;
        public eItemID Output => recipe.ConvertTo.GetFirstItem().Item?.ItemID ?? eItemID.none;
    }

    public static void ShowItem(this VQSprite sprite, eItemID item) =>
        sprite.Set(CGame.Instance?.storage?.GetRewardIcon(item, isBig: true) ?? VQSpriteData.eVQSprite.none);
}
