using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The map of a chapter: the stages around the current one as cards along a road. After a won stage it opens that stage's
/// reward popup (the only place where the reward is paid) and plays the next card's unlock animation.
/// </summary>
public sealed partial class GUI_Story_Tier : GUI_Base
{
    public const float FIRST_POS_X = 128, TARGET_POS_X = 300, CARD_WIDTH = 245, SCROLL_FROM_DIST = 245;

    private const int CardsBefore = 4, MostCards = 10, LastHintedStage = 5;
    private const float Winding = 50, ScrollPerSecond = 2;

    public readonly List<GUI_Story_Level_Panel> storyLevels = [];
    public eTier tier;

    private bool hasJustCompleted, isTierCompleted;
    private GUI_Story_Level_Panel? justCompleted, actual;
    private Routine? crHighlightLevel;
    private Node hurry = null!;

    /// <summary>
    /// The coroutine ends when the map is shown, and after a won stage when its reward was shown and the next card has unlocked.
    /// </summary>
    public static IEnumerator<Wait> Open(eTier tier) => Screens.ShowIE<GUI_Story_Tier>(tier);

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btnClose.Tapped(() =>
        {
            if (!MissionSystem.needToHandleLevelUp) Launch(OnClose());
        });
        MakeLandmarks(scrollList.container!);
        hurry = new Node(nameof(hurry), Node);
        hurry.SetActive(false);
        hurry.Add<FastForward>();
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        gmTier = tier = Value<eTier>(values, 0);
        MakeLayout();
        if (CGame.Instance?.storage?.GetTierData(tier) != null)
            lblNavigationTitle.SetText(Localization.Translate("Story / {0}", StageName.Of(tier)));
        var won = MissionSystem.GetLevel(MissionSystem.needToHandleLevelUp_Tier, MissionSystem.needToHandleLevelUp_LevelID);
        won?.IsJustCompleted = true;
        InitLevels();
        RefreshTierPanel();
        scrollList.SetScrolling(false);
        FindActualLevel();
        InitScrollPosition(justCompleted ?? actual);
        if ((actual ?? storyLevels.LastOrDefault()) is { } lit) goMapFX.LocalPosition = lit.Node.LocalPosition with { Z = BehindCards };

        using var hold = HoldInput();
        // Shown first, so that the map is the reward popup's background.
        yield return Wait.For(base.Show([]));
        if (!MissionSystem.IsUserGetRewardButLeveUpNotReset && won?.GetReward() is { } reward) yield return Await(ShowReward(reward));
        if (!IsUp) yield break;

        bool isWelcome = User.ActualTutorialId == MenuTutorial.eID.welcome;
        var scroll = Screens.Run(ScrollToActual());
        hurry.SetActive(hasJustCompleted);
        if (isWelcome || hasJustCompleted) yield return Wait.For(scroll);
        hurry.SetActive(false);
        if (!IsUp) yield break;
        if (!isWelcome && actual is { GameMode: { tier: eTier.tier1, levelID: <= LastHintedStage } })
            crHighlightLevel = Screens.Run(HighlightLevel(actual.Node, 1));
        MenuTutorial.Show(MenuTutorial.eID.welcome, 3);
    }

    /// <summary>The popup itself pays the reward and marks it as paid.</summary>
    private static IEnumerator<Wait> ShowReward(DReward reward)
    {
        using var amounts = GUI_TopBar.HoldAmounts();
        yield return Await(GUI_LevelUp.Open(reward));
        Launch(Screens.AnimateTopBarCurrencyIE(reward));
    }

    public void RefreshTierPanel()
    {
        tierPanel.tier = tier;
        tierPanel.Refresh();
        tierPanel.btnBgr.IsEnabled = false;
    }

    // ---- the cards ----

    public void InitLevels()
    {
        HideLevelHighlight();
        buttonHighlight.SetParent(scrollList.container, keepWorldPose: false);
        foreach (var part in stageParts.Children.ToArray()) part.DestroyNow();
        storyLevels.Clear();

        // Sorted, because stages that a table adds stand at the end of the catalogue.
        var catalogue = MissionSystem.MissionLevels.OfType<Level>().OrderBy(static stage => (stage.tier, stage.levelID)).ToList();
        int reached = User.ActualMissionLevel.GetValueOrDefault(tier);
        int current = catalogue.FindIndex(entry => entry.tier == tier && entry.levelID == reached);
        int first = Math.Max(0, (current >= 0 ? current : catalogue.FindLastIndex(entry => entry.tier == tier)) - CardsBefore);
        // A separate seeded generator: the road always winds the same way, and the game's random sequence is not disturbed.
        var random = new Rng((int)tier * 1000);
        var previous = Vector3.Zero;
        for (int at = first; at < Math.Min(first + MostCards, catalogue.Count); at++)
            if (catalogue[at].tier == tier) previous = AddStage(catalogue[at], at > 0 ? previous : null, random);

        isTierCompleted = storyLevels is [.., { GameMode: var last }] && (reached > last.levelID ||
            reached == last.levelID && last.missions.TrueForAll(static mission => mission.type == Mission.eType.NoMoreMissions));
        tierCompleted.LocalPosition = tierCompleted.LocalPosition with { X = (storyLevels.Count + 0.5f) * CARD_WIDTH + FIRST_POS_X };
        tierCompleted.SetActive(isTierCompleted);
        OnGUILayoutChanged();
    }

    /// <summary>Returns the stage's place on the road.</summary>
    /// <param name="previous">Where the road to it comes from; null for the very first stage, which has none.</param>
    private Vector3 AddStage(GameMode stage, Vector3? previous, Rng random)
    {
        var badge = pStoryBadge.Make(stageParts, "badge");
        var card = pStoryLevel.Make(stageParts, $"stage{stage.levelID}");
        card.Scatter(random);
        var place = new Vector3(FIRST_POS_X + CARD_WIDTH * storyLevels.Count, random.Range(-Winding, Winding), 0);
        card.Node.LocalPosition = place + new Vector3(0, CardAboveRoad, 0);
        badge.Node.LocalPosition = place with { Z = BehindCards / 2 };
        if (previous is { } start)
            pStoryPath.Make(stageParts, "path").Connect(start, place with { Z = BehindCards }, isMirrored: random.Value >= 0.5f,
                isDriven: stage.levelID <= User.ActualMissionLevel.GetValueOrDefault(tier));
        card.mapBadge = badge;
        card.Refresh(stage);
        card.btnBgr.Tapped(() => OnCard(card));
        storyLevels.Add(card);
        return place;
    }

    public override void OnGUILayoutChanged()
    {
        scrollList.maxContainerPos = TARGET_POS_X + SCROLL_FROM_DIST;
        scrollList.minContainerPos = Math.Min(CGame.GetScreenWidth() - CARD_WIDTH * storyLevels.Count, scrollList.maxContainerPos) -
            (isTierCompleted ? 2 * CARD_WIDTH : 0);
        // A smaller window keeps the current stage in sight.
        if (IsUp && inputEnabled) Place = PlaceThatShows(actual.OrNull());
    }

    public void FindActualLevel()
    {
        int at = storyLevels.FindIndex(static card => card.IsActual);
        actual = storyLevels.ElementAtOrDefault(at);
        var before = at >= 0 ? storyLevels.ElementAtOrDefault(at - 1) : storyLevels.LastOrDefault();
        hasJustCompleted = before is { GameMode.IsJustCompleted: true };
        justCompleted = hasJustCompleted ? before : null;
        if (justCompleted == null) return;
        justCompleted.GameMode.IsJustCompleted = false;
        // The new stage looks locked until its unlock clip plays.
        actual?.ShowLock(1);
    }

    private IEnumerator<Wait> OnCard(GUI_Story_Level_Panel card)
    {
        if (MissionSystem.needToHandleLevelUp) yield break;
        scrollList.SetScrolling(false);
        yield return Await(card.OnStart());
    }

    // ---- scrolling ----

    private float Place
    {
        get => scrollList.container!.LocalPosition.X;
        set => scrollList.container!.LocalPosition = scrollList.container.LocalPosition with { X = value };
    }

    private float Within(float place) => Math.Clamp(place, scrollList.minContainerPos, scrollList.maxContainerPos);

    /// <summary>Starts the map one card width short of the card's final position; with null, at the end of the road.</summary>
    public void InitScrollPosition(GUI_Story_Level_Panel? card) => Place = card == null ? scrollList.minContainerPos
        : Within(TARGET_POS_X + FIRST_POS_X - card.Node.LocalPosition.X + SCROLL_FROM_DIST);

    private float PlaceThatShows(GUI_Story_Level_Panel? card) => card == null ? scrollList.minContainerPos
        : Within(TARGET_POS_X * CGame.GetWidthAspectScale_WildScreen() + FIRST_POS_X - card.Node.LocalPosition.X);

    public IEnumerator<Wait> ScrollToLevel(GUI_Story_Level_Panel? card)
    {
        float start = Within(Place), end = PlaceThatShows(card);
        for (float t = 0; t < 1 && IsAlive && !(inputEnabled && scrollList.IsDragged);)
        {
            t = Math.Min(1, t + ScrollPerSecond * Clock.Delta);
            Place = Util.Sinerp(start, end, t);
            yield return Wait.Frame;
        }
    }

    public IEnumerator<Wait> ScrollToActual()
    {
        if (justCompleted is { } done)
        {
            done.GameMode.IsJustCompleted = false;
            yield return Wait.For(ScrollToLevel(done));
            if (!done.IsAlive) yield break;
            yield return Wait.For(done.Play(GUI_Story_Level_Panel.CompleteClip + Math.Clamp(done.ShownRewardCount, 1, 3)));
        }
        if (actual is not { IsAlive: true } next) yield break;
        yield return Wait.For(ScrollToLevel(isTierCompleted ? null : next));
        if (!next.IsAlive) yield break;
        yield return Wait.For(next.Play(hasJustCompleted ? GUI_Story_Level_Panel.UnlockClip : GUI_Story_Level_Panel.SelectClip));
        yield return Wait.Seconds(0.1f);
    }

    // ---- the hint for newcomers ----

    public IEnumerator<Wait> HighlightLevel(Node parent, float wait)
    {
        yield return Wait.Seconds(wait);
        if (!buttonHighlight.IsAlive || !parent.IsAlive) yield break;
        buttonHighlight.SetParent(parent, keepWorldPose: false);
        buttonHighlight.LocalPosition = new Vector3(0, 200, -1.5f);
        buttonHighlight.SetActive(true);
    }

    public void HideLevelHighlight()
    {
        crHighlightLevel?.Stop();
        crHighlightLevel = null;
        buttonHighlight.SetActive(false);
    }

    // ---- leaving ----

    public IEnumerator<Wait> OnClose()
    {
        if (!inputEnabled) yield break;
        inputEnabled = false;
        Click();
        yield return Await(GUI_CrossFader.Show());
        yield return Await(Screens.CloseIE(this));
        if (User.IsTierAvalilable(eTier.tier2) || User.IsTierAvalilable(eTier.tier3) || User.IsTierAvalilable(eTier.tier4))
        {
            if (Screens.GetGUICount() == 0) yield return Await(GUI_MainMenu.Open());
            yield break;
        }
        // With only one chapter open, skip the chapter list on the way back.
        yield return Await(Screens.CloseIE<GUI_Story>());
        if (Screens.Get<GUI_MainMenu>() == null) yield return Await(Screens.OnMap());
    }
}
