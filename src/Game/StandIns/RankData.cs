/*
 * One place in a ranking, with a mark for the user's own.
 */
namespace Sorvik.Game;

public sealed class RankData
{
    public bool isMe;
    public int rank;
}
