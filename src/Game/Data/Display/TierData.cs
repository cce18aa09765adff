using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>How a chapter looks: it is named after the cars that may drive it.</summary>
/// <param name="spriteId">Its badge.</param>
/// <param name="localizeID">The text key of its name.</param>
/// <param name="TierBgTextureString">The picture behind its stages.</param>
public sealed record TierData(
    eTier id, Color nameColor, Color bgColor, VQSpriteData.eVQSprite spriteId, string localizeID, string TierBgTextureString)
{
    public static readonly IReadOnlyList<TierData> All =
    [
        Chapter(eTier.tier1, 0xF2C48D, 0x7A4A26, VQSpriteData.eVQSprite.icon_car_category_muscle),
        Chapter(eTier.tier2, 0xF08A6B, 0x7A2B22, VQSpriteData.eVQSprite.icon_car_category_hotrod),
        Chapter(eTier.tier3, 0x9CC7E8, 0x2C4E6B, VQSpriteData.eVQSprite.icon_car_category_sport),
        Chapter(eTier.tier4, 0xB9CF8E, 0x4B5C2A, VQSpriteData.eVQSprite.icon_car_category_pickup),
    ];

    private static TierData Chapter(eTier id, uint nameColor, uint bgColor, VQSpriteData.eVQSprite badge) =>
        new(id, Color.Rgb(nameColor), Color.Rgb(bgColor), badge, $"STORY_chapter_{(int)id}", $"chapters/{(int)id}");

    /// <summary>The colour of the particles around its badge at a level-up.</summary>
    public Color levelupBadgeParticleColor => Color.Lerp(nameColor, Color.White, 0.3f);

    public string GetName() => Localization.Localize(localizeID);

    /// <summary>The painted scenery on its card, for when no still can be rendered.</summary>
    public Texture? GetTexture() => Texture.Find(TierBgTextureString);

    /// <summary>One of its cars on one of its roads.</summary>
    public Still Photo => id switch
    {
        eTier.tier1 => new(Road.eID.desert1, StillView.Front, 2) { Car = eVehicle.musclecar, Parts = 0, Zombies = 10, Props = "bus" },
        eTier.tier2 => new(Road.eID.urban1, StillView.Front, 11) { Light = StillLight.Dusk, Car = eVehicle.hotrod, Zombies = 16 },
        eTier.tier3 => new(Road.eID.desertToTunnel, StillView.Front, 7) { Car = eVehicle.ferrari, Zombies = 8, Props = "charred!" },
        _ => new(Road.eID.forest1, StillView.Front, 3) { Car = eVehicle.pickup, Zombies = 10, Kind = FigureKind.Crusher },
    };
}
