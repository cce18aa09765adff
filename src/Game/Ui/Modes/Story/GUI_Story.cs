/*
 * Builds a scrolling row of chapter cards once and brings it up to date whenever the screen is
 * shown. Wire fills storyTiers, which the refresh, the scroll limits and the tap handlers share,
 * so it must run before Show. RefreshStoryTiers updates the cards, picks the one for Enter and
 * recomputes the scroll limits. Taps on a card or the close button are ignored while a completed
 * stage still has to be handled.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The chapters of the story, a card each. It stays below the map that a card opens.</summary>
public sealed class GUI_Story : GUI_Base
{
    public const float CARD_DIST = 330, FIRST_CARD_POS = 170;

    public readonly List<GUI_Story_Tier_Panel> storyTiers = [];

    private Button btnClose = null!;
    private GUI_ScrollList_Simple scrollList = null!;

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Story>();

    public GUI_Story_Tier_Panel? GetPanel(eTier tier) => storyTiers.Find(card => card.IsAlive && card.tier == tier);

    protected override void Layout(Area screen)
    {
        screen.RoadMap(0);
        var menu = FullScreen(screen);
        gmTier = eTier.tier1;
        Header(menu, "CHAPTERS_title", out btnClose);
        menu.Inset(-Area.Margin, -12).ListFromLeft(out scrollList);
    }

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btnClose.Tapped(() =>
        {
            if (!MissionSystem.needToHandleLevelUp) Launch(OnClose());
        });
        foreach (var chapter in TierData.All)
        {
            var card = GUI_Story_Tier_Panel.Template.Make(scrollList.container, $"chapter{(int)chapter.id}");
            // Count is read before the card is added, so the cards land at x 170, 500, 830 and so
            // on.
            card.Node.LocalPosition = new Vector3(FIRST_CARD_POS + CARD_DIST * storyTiers.Count, 0, 0);
            card.tier = chapter.id;
            card.btnBgr.Tapped(() => OnCard(card));
            storyTiers.Add(card);
        }
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        GUI_MainMenu.RemoveJustUnlockedItem(eItemID.tier);
        RefreshStoryTiers();
        // Needs the maxContainerPos that RefreshStoryTiers has just computed; it puts the list at
        // its start.
        scrollList.container!.LocalPosition = scrollList.container.LocalPosition with { X = scrollList.maxContainerPos };
        yield return Wait.For(base.Show([]));
        if (!IsUp) yield break;
        MenuTutorial.Show(MenuTutorial.eID.welcome, 2);
        MenuTutorial.Show(MenuTutorial.eID.tierUnlock, 1);
    }

    public void RefreshStoryTiers()
    {
        // Enter opens the chapter that was played last or, once that is done, the first one that is not.
        var last = User.IsTierAvalilable(User.LastSelectedTier) ? GetPanel(User.LastSelectedTier) : null;
        // With no stages left anywhere the last played chapter is kept, and without one the first
        // card is taken, so the list must not be empty.
        var usual = last != null && HasStagesLeft(last) ? last : storyTiers.Find(HasStagesLeft) ?? last ?? storyTiers[0];
        foreach (var card in storyTiers)
        {
            card.Refresh();
            card.IsUsual = card == usual;
        }
        OnGUILayoutChanged();
    }

    /// <summary>
    /// A locked chapter, a missing next stage, or one whose missions are all NoMoreMissions gives
    /// false.
    /// </summary>
    private static bool HasStagesLeft(GUI_Story_Tier_Panel card) => User.IsTierAvalilable(card.tier) &&
        MissionSystem.GetLevel(card.tier, User.ActualMissionLevel.GetValueOrDefault(card.tier)) is { } next &&
        next.missions.Exists(static mission => mission.type != Mission.eType.NoMoreMissions);

    public override void OnGUILayoutChanged()
    {
        // Five cards need 4 * 330 + 340 = 1660. At a width of 1920 spare is 260 and both limits
        // become 130, so the row is centered and cannot scroll; at 1280 the limits are -380 and 0.
        float spare = CGame.GetScreenWidth() - ((storyTiers.Count - 1) * CARD_DIST + 2 * FIRST_CARD_POS);
        // Center the cards when they all fit on the screen.
        scrollList.maxContainerPos = Math.Max(0, spare / 2);
        scrollList.minContainerPos = Math.Min(spare, scrollList.maxContainerPos);
    }

    private IEnumerator<Wait> OnCard(GUI_Story_Tier_Panel card)
    {
        if (MissionSystem.needToHandleLevelUp || !User.IsTierAvalilable(card.tier)) yield break;
        Click();
        scrollList.SetScrolling(false);
        yield return Await(card.OnBgr());
    }

    public IEnumerator<Wait> OnClose() => BackToHub();
}
