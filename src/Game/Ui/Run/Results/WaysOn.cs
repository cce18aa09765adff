using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Leads from the results of a run to the next screen.</summary>
internal static class WaysOn
{
    /// <summary>Rebuilds the run and opens its start screen.</summary>
    public static IEnumerator<Wait> ToStartScreen(GUI_Base results)
    {
        yield return Await(GUI_CrossFader.Show());
        yield return Await(Screens.CloseIE(results));
        if (CGame.Instance is { } root) root.Run(root.RestartGame());
    }
}
