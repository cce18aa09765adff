using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Lets the particles of its object show one of the small pictures.</summary>
public sealed class VQSpriteParticle : Component
{
    /// <summary>An id without a picture leaves everything as it was.</summary>
    public void Set(VQSpriteData.eVQSprite sprite, VQSpriteData.eVQSpriteRenderMode renderMode)
    {
        if (VQSpriteData.GetData(sprite) is not { } data || Node.Get<ParticleSystem>() is not { } particles) return;
        var material = AtlasMaterials.Of(sprite).Copy();
        material.Name = VQSpriteData.MaterialPath(sprite, renderMode);
        material.Switch("ADDITIVE", renderMode == VQSpriteData.eVQSpriteRenderMode.Additive);
        // A material counts from the top of its picture.
        (material.TextureScale, material.TextureOffset) = (data.tiling, new Vector2(data.coord.Y, data.coord.X) * data.tiling);
        particles.Material = material;
    }
}

/// <summary>
/// Forwards a sprite id to a sprite on another node, because a clip can only call components of the node that it animates.
/// </summary>
public sealed class VQSpriteSetter : Component
{
    public required VQSprite sprite;

    public void SetSprite(VQSpriteData.eVQSprite spriteData) => sprite.Set(spriteData);
}
