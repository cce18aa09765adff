/*
 * Reports success at once, without loading any balances.
 */
namespace Sorvik.Game;

public static class BountySystem
{
    public static bool LoadBountyBalances() => true;
}
