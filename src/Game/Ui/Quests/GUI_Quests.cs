using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The pinboard with the quests: one tab for the guide through the game, one for today's, one for the limited ones.</summary>
public sealed partial class GUI_Quests : GUI_Base
{
    /// <summary>The quest nearest to its target glows once its progress reaches this fraction.</summary>
    private const float NearlyDone = 0.8f;

    /// <summary>The list can be dragged this far beyond its last row.</summary>
    private const float Slack = 20;

    private const int DailyTab = 1;

    private static readonly (Quest.eType Type, Func<List<Quest>> Quests, string WhenEmpty)[] pages =
    [
        (Quest.eType.tutorial, QuestSystem.GetTutorialQuests, "QUESTS_none_guide"),
        (Quest.eType.daily, QuestSystem.GetDailyQuests, "QUESTS_none"),
        (Quest.eType.limited, QuestSystem.GetLimitedTimeQuests, "QUESTS_none"),
    ];

    private int btnIdx, shownSecond = -1;
    private DateTime now;

    /// <summary>The rows of the selected tab, from the top.</summary>
    public IReadOnlyList<GUI_QuestPanel> questPanels => scrollList.Views;

    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Quests>();

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        tabs.Tapped(OnTab);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        Refresh();
        yield return Wait.For(base.Show([]));
        MenuTutorial.Show(MenuTutorial.eID.quest, 1);
        MenuTutorial.Show(MenuTutorial.eID.quest, 6);
        yield return Wait.For(UntilClosed());
    }

    public override void Step()
    {
        base.Step();
        now = Clock.Now;
        if (now.Second == shownSecond) return;
        shownSecond = now.Second;
        lbl_time_daily.SetText($"{23 - now.Hour:00}:{59 - now.Minute:00}:{59 - now.Second:00}");
    }

    /// <summary>Fills the selected tab again and counts the open quests of all three.</summary>
    public void Refresh()
    {
        InitQuests(btnIdx);
        for (int tab = 0; tab < pages.Length; tab++)
            lbl_available[tab].SetText(pages[tab].Quests().Count(static quest => !quest.IsClaimed() && !quest.IsCompleted()).ToString());
        MenuTutorial.Show(MenuTutorial.eID.quest, 2);
    }

    private void OnTab(int tab)
    {
        InitQuests(tab);
        scrollList.Position = 0;
    }

    public void InitQuests(int tab)
    {
        tabs.Selected = btnIdx = tab;
        goTimeDaily.SetActive(tab == DailyTab);
        QuestSystem.GetAllActiveQuests();
        var quests = pages[tab].Quests();
        var nearest = quests.Where(static quest => quest.IsActive() && quest.IsInTime() && !quest.IsCompleted())
            .MaxBy(static quest => quest.Progress);
        emptyNote.SetActive(quests.Count == 0);
        lblEmpty.SetText(Localization.Localize(pages[tab].WhenEmpty));
        scrollList.Show(quests, (row, quest, index) =>
        {
            row.SetIndex(index + 1);
            row.Refresh(quest, quest == nearest && quest.Progress >= NearlyDone);
        }, GUI_QuestPanel.HeightOf, static quest => new GUI_QuestPanel { IsLimited = quest.Type == Quest.eType.limited });
        var claimable = quests.Find(static quest => quest.IsActive() && quest.IsCompleted());
        foreach (var row in questPanels) row.TakesEnter = row.Quest == claimable;
        LimitScrolling();
        Summarize(quests);
        for (int i = 0; i < pages.Length; i++) tabs[i].Badge.Show(QuestSystem.GetAllNotClaimedQuests(pages[i].Type).Count);
    }

    /// <summary>The guide's quests follow each other, so the tab also shows those that are done and those to come.</summary>
    private void Summarize(List<Quest> quests)
    {
        bool isGuide = pages[btnIdx].Type == Quest.eType.tutorial;
        if (isGuide) trail.Show(quests = QuestSystem.GetAllQuests().FindAll(static quest => quest is QuestTutorial));
        trail.Node.SetActive(isGuide && RowsHeight + QuestTrail.Height + Slack <= listHeight);
        emptyNote.LocalPosition = emptyNote.LocalPosition with { Y = isGuide ? QuestTrail.Height / 2 : 0 };
        if (photo == null) return;
        int done = quests.Count(static quest => quest.IsClaimed());
        photo.Still = photos[btnIdx];
        lblDone.SetText($"{done}/{quests.Count}");
        pbDone!.FilledShare = quests.Count > 0 ? (float)done / quests.Count : 0;
    }

    private float RowsHeight => questPanels.Sum(static row => row.GetHeight());

    private void LimitScrolling()
    {
        var scroll = scrollList.Scroll;
        float beyond = RowsHeight - scroll.Node.Get<TapBox>()!.Size.Y + Slack;
        scroll.maxContainerPos = scroll.minContainerPos + Math.Max(0, beyond);
    }

    public override void OnGUILayoutChanged() => InitQuests(btnIdx);

    public IEnumerator<Wait> OnClose()
    {
        if (!inputEnabled) yield break;
        inputEnabled = false;
        Click(SoundManager.eSoundClip2D.GUI_Button_Close_01);
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        yield return Await(Screens.CloseIE(this));
    }
}
