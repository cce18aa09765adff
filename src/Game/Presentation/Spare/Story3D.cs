namespace Sorvik.Game;

/// <summary>A conversation between figures in a scene.</summary>
public sealed class Story3D(List<Story3DText> texts)
{
    public List<Story3DText> Texts => texts;

    /// <summary>Who speaks, in the order of their first lines.</summary>
    public List<eCharacterId> CharacterIds { get; } = [.. texts.Select(static line => line.CharacterId).Distinct()];
}
