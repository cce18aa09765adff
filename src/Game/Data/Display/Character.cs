using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Somebody who speaks in the story, as a scene shows him.</summary>
public sealed class Character(eCharacterId characterId, Sprite characterPic) : Component
{
    public eCharacterId CharacterId => characterId;
    public Sprite CharacterPic => characterPic;

    /// <summary>Null for a character that the catalogue lacks.</summary>
    public CharacterInfo? Info { get; private set; }

    protected override void OnCreated() => Info = CharacterInfo.GetCharacterInfo(CharacterId);
}

/// <summary>A character's name, and when he joins the story.</summary>
/// <param name="RequiredLevelId">The stage of that chapter which unlocks the character; 0 if always unlocked.</param>
public sealed record CharacterInfo(eCharacterId ID, eTier Tier, string Name, int RequiredLevelId)
{
    public static CharacterInfo? GetCharacterInfo(eCharacterId id) => CharacterDatas.CharacterInfos.FirstOrDefault(info => info.ID == id);

    /// <summary>Nothing asks this at present.</summary>
    public bool IsUnlocked() => RequiredLevelId == 0 || User.IsLevelCompleted(Tier, RequiredLevelId);
}

/// <summary>The catalogue of the story's characters.</summary>
public static class CharacterDatas
{
    public static IReadOnlyList<CharacterInfo> CharacterInfos { get; } = [new(eCharacterId.me, eTier.tier1, "Me", 0)];
}
