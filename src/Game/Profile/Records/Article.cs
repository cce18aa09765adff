namespace Sorvik.Game;

/// <summary>One article of the news that the game server publishes.</summary>
/// <param name="date">When it was published, in ticks.</param>
public readonly record struct Article(int id, string Title, string Contents, long date);
