/*
 * Holds the node of one ranking slot; go starts as null and must be assigned before use.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class RankingSlot
{
    public Node go = null!;
}
