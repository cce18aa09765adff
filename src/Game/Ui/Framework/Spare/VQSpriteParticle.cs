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

/// <summary>Hands a picture on to a sprite that stands on another object: a clip can only call what is on the one it moves.</summary>
public sealed class VQSpriteSetter : Component
{
    public required VQSprite sprite;

    public void SetSprite(VQSpriteData.eVQSprite spriteData) => sprite.Set(spriteData);
}
