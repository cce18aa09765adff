/*
 * Remembers a rank index from before the match, shared by all its objects.
 */
namespace Sorvik.Game;

public class GUI_Results_Endurance : GUI_Base
{
    /// <summary>
    /// Starts at -1, which no list entry can have as its index.
    /// </summary>
    public static int myRankIdxBeforeMatch = -1;

    public void OnGroupLoaded() { }
}
