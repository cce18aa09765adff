using Sorvik.Engine;

namespace Sorvik.Game;

// The one way from a run into the menus. They live in the garage's scene only, so nothing of the run is left below them.
public sealed partial class GUI_2D
{
    private bool isLeavingRun;

    /// <summary>Not <see cref="CGame.Level"/>, which names the next scene already while the present one ends.</summary>
    internal static bool IsInRunScene => Scenes.CurrentIndex == (int)CGame.eLevel.Mission;

    /// <summary>
    /// Ends the run, loads the garage's scene and opens a menu there; null for the hub. If start screen or results are still open, the
    /// start screen lies below that menu: the back key leads to the next try. The coroutine never returns: it ends with its scene.
    /// </summary>
    public IEnumerator<Wait> LeaveRun(Func<IEnumerator<Wait>>? menu = null)
    {
        if (!isLeavingRun)
        {
            isLeavingRun = true;
            CGame.FirstMenu = menu != null && guis.Count > 0 && !MissionSystem.needToHandleLevelUp &&
                MissionSystem.Selected is { } entry and not GMPvP ? () => OpenAboveStart(entry, menu) : menu;
            // A wreck that could still be revived is paid as if the player had waited for its end.
            GameLogic.Instance?.SettleBeforeQuit();
            if (GameLogic.Instance is not { onEnded: true }) MissionSystem.OnMatchCanceled();
            // First, because a paused run stops the time, which the loading screen needs.
            CGame.DestroyGamelogic();
            yield return Await(GUI_Loading.Open());
            CGame.SetLevel(CGame.eLevel.Garage);
        }
        while (true) yield return Wait.Frame;
    }

    private static IEnumerator<Wait> OpenAboveStart(GameMode entry, Func<IEnumerator<Wait>> menu)
    {
        using (GUI_CrossFader.Keep()) yield return Await(OpenStart(entry.tier, entry.levelID));
        yield return Await(menu());
    }
}
