/*
 * Groups three duel screens: the arena, its end and the choice of opponent. Their refresh calls do
 * nothing.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_PVP_ArenaInfo : GUI_Base
{
    /// <summary>
    /// Returns the screen itself, so a call through it reaches the same object.
    /// </summary>
    public GUI_PVP_ArenaInfo guiArenaInfoTopPlayers => this;

    public void Refresh() { }
    public void RefreshEnergy() { }
    public void RefreshPlayers() { }
    public void RefreshPositions() { }
    public void RefreshPlayerCount() { }
    /// <summary>
    /// Ends the same way as OnFailed, whatever players are passed.
    /// </summary>
    public IEnumerator<Wait> SetOpponents(List<PvPPlayer> players) => OnFailed();

    public IEnumerator<Wait> OnFailed()
    {
        yield break;
    }
}

public class GUI_PVP_Ended : GUI_Base;

public class GUI_PVP_ChooseOpponent : GUI_Base
{
    public void SetOpponents(List<PvPPlayer> players) { }
}
