/*
 * Shows the places in a row of cards, slides to the one that matters and plays the unlock of a new
 * place. Show creates and fills the cards first, since GetScavengePanel searches them by level id,
 * then waits for the base screen and runs the tutorial check, the slide and the animation in turn.
 * IsUp is tested again after each wait, because the screen may have closed meanwhile.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The places to scavenge, a card each. While an expedition is out, <see cref="GUI_2D.ShowExplore"/> shows that instead.</summary>
public sealed class GUI_Scavenge : GUI_Base
{
    public const float CARD_DIST = 270;

    public Button btnClose = null!;
    private DataList<GUI_Scavenge_Panel> scrollList = null!;

    /// <summary>
    /// 0 when no place has been recorded yet.
    /// </summary>
    private static int LastChosen => User.ActualMissionLevel.GetValueOrDefault(eTier.gm_explore);

    /// <summary>Without a level id, the card of the place that was chosen last.</summary>
    public GUI_Scavenge_Panel? GetScavengePanel(int? levelID = null) => scrollList.Find(panel => panel.LevelID == (levelID ?? LastChosen));

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Scavenge>();

    protected override void Layout(Area screen)
    {
        screen.RoadMap(2, 0.5f);
        var menu = FullScreen(screen);
        Header(menu, "LBL_explore", out btnClose).Text("EXPLORER_mode_general_desc", TextRole.Message, TextAlign.Right);
        menu.ListAcross(out scrollList, CARD_DIST, name: "card");
    }

    protected override void Wire() => OnCloseAction = OnClose;

    public override IEnumerator<Wait> Show(object?[] values)
    {
        InitPanels();
        RefreshPanels();
        int? unlocked = GUI_MainMenu.GetJustUnlockedItem(eItemID.gameMode_explore)?.SpecialID;
        // A null id must not be passed on: GetScavengePanel would read it as the last chosen
        // place, and that card would play an unlock though nothing is new.
        var opening = unlocked == null ? null : GetScavengePanel(unlocked);
        // It has to follow RefreshPanels, which refreshes this card too, but without the flag.
        opening?.Refresh(isJustUnlocked: true);
        scrollList.Scroll.isScrollingEnabled = false;
        yield return Wait.For(base.Show([]));

        // The hold lasts until the method ends, also at the early exit below, so it covers the
        // slide and the animation.
        using var hold = HoldInput();
        if (IsUp) yield return Await(GUI_NewMenuTutorial.Check(GUI_NewMenuTutorial.eType.scavenge));
        if (IsUp) yield return Await(ScrollToLevelID(unlocked ?? LastChosen));
        if (IsUp && opening != null) yield return Await(opening.PlayUnlockAnim());
        // Leaving here skips the removal of the unlocked item, so a later Show can still find it.
        if (!IsUp) yield break;
        GUI_MainMenu.RemoveJustUnlockedItem(eItemID.gameMode_explore);
        Screens.Get<GUI_MainMenu>()?.btnExplore.PlayNewContentAvailable(false);
        MenuTutorial.Show(MenuTutorial.eID.showGameModeExplore, 1);
        MenuTutorial.Show(MenuTutorial.eID.showGameModeExplore, 5);
        scrollList.Scroll.isScrollingEnabled = true;
    }

    public void InitPanels() =>
        scrollList.Show(MissionSystem.MissionLevels.OfType<GMExplore>(), static (panel, place) => panel.Init(place));

    public void RefreshPanels()
    {
        foreach (var panel in scrollList.Views) panel.Refresh();
    }

    public IEnumerator<Wait> ScrollToLevelID(int levelID) =>
        scrollList.SlideTo(GetScavengePanel(levelID), furthest: ModePanel.LongestSlide);

    public IEnumerator<Wait> OnClose() => BackToHub();

    public override void OnReactivate()
    {
        base.OnReactivate();
        MenuTutorial.Show(MenuTutorial.eID.showGameModeExplore, 5);
    }
}
