using Sorvik.Engine;

namespace Sorvik.Game;

// The one way from a run into the menus. They live in the garage's scene only, so nothing of the run is left below them.
public sealed partial class GUI_2D
{
    private bool isLeavingRun;

    /// <summary>Not <see cref="CGame.Level"/>, which names the next scene already while the present one ends.</summary>
    internal static bool IsInRunScene => Scenes.CurrentIndex == (int)CGame.eLevel.Mission;

    /// <summary>
    /// Ends the run, loads the garage's scene and opens a menu there; null for the hub. A start screen that is still open comes back below
    /// that menu. The coroutine never returns: it ends with its scene.
    /// </summary>
    public IEnumerator<Wait> LeaveRun(Func<IEnumerator<Wait>>? menu = null)
    {
        if (!isLeavingRun)
        {
            isLeavingRun = true;
            CGame.FirstMenu = menu == null ? null : Above(guis.Find(static gui => gui.Reopen != null)?.Reopen, menu);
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

    private static Func<IEnumerator<Wait>> Above(Func<IEnumerator<Wait>>? startScreen, Func<IEnumerator<Wait>> menu)
    {
        return startScreen == null ? menu : Both;

        IEnumerator<Wait> Both()
        {
            using (GUI_CrossFader.Keep())
            {
                yield return Await(startScreen());
                while (isShowing) yield return Wait.Frame;
            }
            yield return Await(menu());
        }
    }
}
