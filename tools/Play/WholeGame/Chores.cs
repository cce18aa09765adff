/*
 * Turns rewards that wait between runs into errands for the gamer. Each errand pairs a test of the
 * saved game with a method that maps the screen in front to the next button; null means that the
 * errand has no use for that screen. Gamer asks for a button only when the test has just passed,
 * so the button methods may rely on what it checked. Nothing is stored here: timers, quests and
 * skulls are read afresh at each look.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play.WholeGame;

/// <summary>The rewards to collect between runs, which the hub's badges announce.</summary>
internal static class Chores
{
    /// <summary>The gamer saves skulls for an offer of this price or more.</summary>
    private const int SkullsWorthATrade = 70;

    /// <summary>False between two runs of one stage, when the gamer drives on at once.</summary>
    public static bool IsAtHome => CGame.Level == CGame.eLevel.Garage || GUI_2D.Instance?.Get<GUI_MainMenu>() != null;

    /// <summary>
    /// The order is the priority, since Gamer takes the first wanted errand. Shopping also uses the
    /// names "forge" and "boxes", so what is collected here is booked together with what was spent
    /// there.
    /// </summary>
    public static Errand[] All =>
    [
        new("free box", () => IsAtHome && IsOver(eTimerType.daily_reward_box), OpenFreeBox),
        new("quests", () => IsAtHome && QuestSystem.GetAllNotClaimedQuests().Count > 0, ClaimQuest),
        new("achievements", () => IsAtHome && AchievementSystem.GetCompletedAchievements(onlyNotClaimed: true) > 0, ClaimAchievement),
        new("bounty", () => IsAtHome && GameDatas.IsBountyUnlocked() && Skulls >= SkullsWorthATrade, TradeSkulls),
        new("boxes", () => IsAtHome && User.GetMysteryBoxCount() > 0, OpenBox),
        new("forge", () => IsAtHome && GUI_InventoryForgeSlot.TimerTypes.Any(IsOver), EmptyFurnace),
        new("expeditions", () => IsAtHome && Destination != null && AreScavengersHome, Scavenge),
    ];

    /// <summary>
    /// Stays true after the countdown has ended, for as long as the timer has save data.
    /// </summary>
    public static bool IsRunning(eTimerType timer) => User.GetTimerSaveData(timer) != null;

    /// <summary>
    /// Without save data the comparison is null &lt;= 0, which is false, so a timer that was not
    /// started is not over.
    /// </summary>
    private static bool IsOver(eTimerType timer) => User.GetTimerSaveData(timer)?.GetRechargeCountdown() <= 0;

    private static bool AreScavengersHome => IsOver(eTimerType.explore) || !IsRunning(eTimerType.explore);

    private static int Skulls => User.Params[eItemID.bounty_skull_1];

    /// <summary>The newest place from which the scavengers return within a day.</summary>
    private static GMExplore? Destination => MissionSystem.MissionLevels.OfType<GMExplore>()
        .Where(static place => place.IsUnlocked() && place.ExploreTime <= TimeSpan.SecondsPerDay)
        .MaxBy(static place => (place.RequiredTier, place.RequiredLevel));

    private static Node? OpenFreeBox(GUI_Base screen) => (screen as GUI_MainMenu)?.btn_daily_reward_box.Node;

    /// <summary>
    /// The claim button must come before the tabs, or the gamer would tap the same tab again and
    /// again. Index 0 exists because the errand is wanted only while a quest is unclaimed.
    /// </summary>
    private static Node? ClaimQuest(GUI_Base screen) => screen switch
    {
        GUI_MainMenu hub => hub.btn_quest.Node,
        GUI_Quests => screen.Named("btnClaim") ?? screen.Named(QuestSystem.GetAllNotClaimedQuests()[0].Type switch
        {
            Quest.eType.tutorial => "tab0",
            Quest.eType.daily => "tab1",
            _ => "tab2",
        }),
        _ => null,
    };

    private static Node? ClaimAchievement(GUI_Base screen) => screen switch
    {
        GUI_MainMenu => GUI_2D.Instance!.guiTopBar!.btnMore,
        GUI_More => screen.Named("btn_achievements"),
        GUI_Achievements => screen.Named("btn_claim"),
        _ => null,
    };

    /// <summary>
    /// The threshold only starts the errand; the card bought is the last in the list that can be
    /// paid for, whatever its price.
    /// </summary>
    private static Node? TradeSkulls(GUI_Base screen) => screen switch
    {
        GUI_MainMenu hub => hub.btnBounty.Node,
        GUI_Bounty hunter => hunter.guiBounties.LastOrDefault(static card => User.HasEnoughResources(card.bounty?.Price))?.btn_buy.Node,
        _ => null,
    };

    private static Node? OpenBox(GUI_Base screen) => screen switch
    {
        GUI_MainMenu hub => hub.btnStore.Node,
        GUI_Store => screen.Named("btnOpenAll"),
        _ => null,
    };

    private static Node? EmptyFurnace(GUI_Base screen) => screen switch
    {
        GUI_MainMenu hub => hub.btnItems.Node,
        GUI_Inventory => screen.Named("btnClaim"),
        _ => null,
    };

    /// <summary>
    /// One errand covers both halves of a trip: it collects from a finished one and starts the
    /// next. Destination is not null here, because the errand's test has checked it.
    /// </summary>
    private static Node? Scavenge(GUI_Base screen) => screen switch
    {
        GUI_MainMenu hub => hub.btnExplore.Node,
        GUI_Scavenge list => list.GetScavengePanel(Destination!.levelID)?.Node,
        GUI_ScavengeStart_Popup => screen.Named("btnStartVideo") ?? screen.Named("btnStart"),
        GUI_Scavenge_Progress => screen.Named("btnCollect"),
        _ => null,
    };
}
