using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// One row for each family of achievements, those that can be claimed first. <see cref="GUI_2D.OnAchievements"/> opens it.
/// </summary>
public sealed partial class GUI_Achievements : GUI_Base
{
    private const float Pitch = 120;

    /// <summary>Height of the rows that stay in view when the list is scrolled to its end.</summary>
    private const float LastInView = 320;

    public IReadOnlyList<GUI_Achievement_Component> achiComps => scrollList.Views;

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Achievements>();

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btn_gamecenter.Tapped(static () => PluginManager.social?.ShowAchievements(eSocialAdapter.GooglePlayServices));
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        Refresh();
        btn_gamecenter.Label.SetText(Localization.Localize("ACHI_gc", Localization.Localize("GENERAL_googleplay")));
        // The local games service would only open this very screen again, so the button would seem to do nothing.
        btn_gamecenter.Node.SetActive(DEBUG_Game.DeveloperSwitch);
        yield return Wait.For(base.Show([]));
    }

    public void Refresh()
    {
        scrollList.Show(AchievementSystem.GetAvailableAchievements().OrderByDescending(static level => level.GetSortValue()),
            static (row, level) => row.Set(level));
        foreach (var (i, row) in achiComps.Index()) row.TakesEnter = i == 0;
        OnGUILayoutChanged();
        int complete = AchievementSystem.GetCompletedAchievements(false), all = AchievementSystem.GetMaxAchievements();
        lbl_progress.SetText($"{complete}/{all}");
        progress.FilledShare = complete / (float)all;
    }

    public override void OnGUILayoutChanged()
    {
        scrollList.Scroll.maxContainerPos = Math.Max(0, achiComps.Count * Pitch - LastInView);
        // The footer fills the empty space that is left below the last row.
        footer.LocalPosition = footer.LocalPosition with { Y = (achiComps.LastOrDefault()?.Node.LocalPosition.Y ?? 0) - 1.5f * Pitch };
    }

    /// <summary>A toast can open this screen over any other, such as a run's results; closing returns to that screen.</summary>
    public IEnumerator<Wait> OnClose() => BackOneScreen();
}
