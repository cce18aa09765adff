/*
 * Is a game mode whose reward is null, so callers must cope with none.
 */
namespace Sorvik.Game;

public class GMExplore : GameMode
{
    public DReward? GetReward() => null;
}
