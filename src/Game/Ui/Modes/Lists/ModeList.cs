using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Base of the lists of challenges and of turret rides: a row of cards that slides to the current one and plays the unlock of a new one.
/// When the player was sent here for a reward, it starts the current entry by itself.
/// </summary>
public abstract class ModeList<TPanel> : GUI_Base where TPanel : ModePanel, new()
{
    private const float CardDistance = 350;

    /// <summary>The properties in which the lists differ.</summary>
    protected sealed record Kind(string Title, eTier Tier, eItemID Item, MenuTutorial.eID Tutorial, GUI_NewMenuTutorial.eType Explainer);

    public Button btnClose = null!;
    protected DataList<TPanel> scrollList = null!;

    /// <summary>The id of the level to present as just unlocked, or 0.</summary>
    protected int justUnlockedLevelID;

    protected abstract Kind Mode { get; }

    protected int CurrentLevelID => User.ActualMissionLevel.GetValueOrDefault(Mode.Tier);

    public abstract void InitLevels();

    /// <summary>The card that the list slides to when nothing has just been unlocked.</summary>
    protected virtual int FirstShownLevelID => CurrentLevelID;

    protected TPanel? GetPanel(int levelID) => scrollList.Find(panel => panel.LevelID == levelID);

    protected override void Layout(Area screen)
    {
        screen.RoadMap((int)Mode.Tier, 0.5f);
        var menu = FullScreen(screen);
        gmTier = Mode.Tier;
        Header(menu, Mode.Title, out btnClose);
        menu.ListAcross(out scrollList, CardDistance, name: "card");
    }

    protected override void Wire() => OnCloseAction = OnClose;

    public override IEnumerator<Wait> Show(object?[] values)
    {
        if (GUI_MainMenu.GetJustUnlockedItem(Mode.Item) is { } unlocked) justUnlockedLevelID = unlocked.SpecialID;
        else if (User.ActualTutorialId == Mode.Tutorial) justUnlockedLevelID = CurrentLevelID;
        InitLevels();
        scrollList.Scroll.SetScrolling(false);
        yield return Wait.For(base.Show([]));

        using (HoldInput())
        {
            if (IsUp) yield return Await(ScrollToLevelID(justUnlockedLevelID != 0 ? justUnlockedLevelID : FirstShownLevelID));
            if (IsUp && GetPanel(justUnlockedLevelID) is { } opening) yield return Await(opening.PlayUnlockAnim());
            GUI_MainMenu.RemoveJustUnlockedItem(Mode.Item);
            if (IsUp) yield return Await(GUI_NewMenuTutorial.Check(Mode.Explainer));
            if (IsUp) MenuTutorial.Show(Mode.Tutorial, 1);
        }
        bool startsAtOnce = GUI_NotEnoughPopup.ForceShowGameMode && User.ActualTutorialId == MenuTutorial.eID.none;
        GUI_NotEnoughPopup.ForceShowGameMode = false;
        if (startsAtOnce && IsUp && GetPanel(CurrentLevelID) is { } current) Launch(current.OnStart());
    }

    public IEnumerator<Wait> ScrollToLevelID(int levelID) => scrollList.SlideTo(GetPanel(levelID), furthest: ModePanel.LongestSlide);

    public override void Step()
    {
        base.Step();
        scrollList.Scroll.isScrollingEnabled = !MenuTutorial.freezescrollers;
    }

    public IEnumerator<Wait> OnClose() => BackToHub();
}
