/*
 * A friend's name; being records, two friends with equal names compare as equal.
 */
namespace Sorvik.Game;

public sealed record SocialFriend(string name);
