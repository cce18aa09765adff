using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>How a weapon family looks in the lists.</summary>
public sealed class WeaponCollectionData
{
    public eWeaponCollection id;
    public Color nameColor;
    public Color bgColor;
    public VQSpriteData.eVQSprite spriteId;
}
