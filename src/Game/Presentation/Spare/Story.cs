namespace Sorvik.Game;

/// <summary>What one character tells, line by line.</summary>
public sealed record Story(eCharacterId CharacterId, List<string> Description);

/// <summary>One line of a conversation between figures in a scene.</summary>
public sealed record Story3DText(eCharacterId CharacterId, string Text);
