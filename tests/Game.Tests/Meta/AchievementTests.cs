/*
 * Checks how achievement families count, survive a damaged save and pay their rewards through the
 * screen. The levels of a family follow each other in the enum, and a level starts to count when
 * the one before it has been claimed. The tests therefore alternate between raising a family by
 * its first level and claiming.
 */
using System.Text.Json.Nodes;
using static Sorvik.Game.AchievementSystem;
using static Sorvik.Game.eAchievement;

namespace Sorvik.Game.Tests;

/// <summary>What achievements count, keep and pay.</summary>
public sealed class AchievementTests : RewardFixture
{
    [Fact]
    public void A_level_counts_only_between_the_claim_before_it_and_its_target()
    {
        IncreaseFamily(Kill_Zombie_Level1, 349);
        // The step that crosses the target is kept whole: 349 + 5 = 354.
        IncreaseFamily(Kill_Zombie_Level1, 5);
        // Level 1 has reached its target but is not claimed, so these 100 go neither to it nor to
        // level 2.
        IncreaseFamily(Kill_Zombie_Level1, 100);
        Assert.Equal([354, 0, 0], Kills());

        achievements[Kill_Zombie_Level1].isRewardClaimed = true;
        IncreaseFamily(Kill_Zombie_Level1, 7);
        Assert.Equal([354, 7, 0], Kills());

        // A record keeps the highest value, so the 9 after the 12 changes nothing.
        foreach (int combo in (int[])[12, 9]) SetMaxValue(Reach_Combo_Level1, combo);
        Assert.Equal(12, achievements[Reach_Combo_Level1].currentValue);

        static IEnumerable<float> Kills() => Enumerable.Range(0, 3).Select(static i => achievements[Kill_Zombie_Level1 + i].currentValue);
    }

    [Fact]
    public void A_record_that_cannot_be_read_costs_only_itself()
    {
        // An unknown type, a number that can't be parsed and an entry that is no object come
        // before the good record, so reading must go on after each of them.
        Load(JsonNode.Parse("""
            [{"type":"900","current":"1"},{"type":"3","current":"many"},7,{"type":"21","current":"60","claimed":"False"}]
            """)!.AsArray());
        // Achievements without progress are not written, which leaves a single record.
        Assert.Equal("""[{"type":"21","current":"60","claimed":"True"}]""", Save().ToJsonString());
    }

    [Fact]
    public void A_family_is_claimed_level_by_level_and_then_sinks_to_the_end()
    {
        int gold = Gold;
        for (var level = Jump_Level1; level <= Jump_Level3; level++)
        {
            // Has to be repeated in each round, because a level takes no progress before the
            // previous one is claimed. The claimable level then stands first in the list.
            IncreaseFamily(Jump_Level1, 1000);
            var list = Open<GUI_Achievements>();
            Assert.Equal((25, level), (list.achiComps.Count, list.achiComps[0].achi!.type));
            // The second tap must not pay again; the sum of gold after the loop would show it.
            TapTwice(list.achiComps[0].Node.FindBelow("btn_claim")!);
            CloseReward();
        }
        Assert.Equal(
            gold + GameDatas.ACHIEVEMENT_REWARD_GOLD_1 + GameDatas.ACHIEVEMENT_REWARD_GOLD_2 + GameDatas.ACHIEVEMENT_REWARD_GOLD_3,
            Gold);
        Assert.Equal(Jump_Level3, Screens.Get<GUI_Achievements>()!.achiComps[^1].achi!.type);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Enter_claims_and_Escape_returns_to_the_screen_below()
    {
        var below = Screens.GetActualGUI();
        IncreaseFamily(Jump_Level1, 50);
        Open<GUI_Achievements>();
        Key(Engine.Key.Enter);
        CloseReward();
        Assert.True(achievements[Jump_Level1].isRewardClaimed);
        Key(Engine.Key.Escape);
        Wait(2);
        Assert.Same(below, Screens.GetActualGUI());
    }

    /// <summary>
    /// The finishing step is the same claim as the act: it has to pay if the quit came before the
    /// payment, and do nothing if it came after.
    /// </summary>
    [Fact]
    public void A_quit_at_any_frame_of_a_claim_pays_gold_and_metascore_once() => QuitAtAnyFrame(
        prepare: static () => IncreaseFamily(Jump_Level1, 50),
        act: static () => Screens.Run(ClaimReward(Jump_Level1)),
        finish: static () => Screens.Run(ClaimReward(Jump_Level1)),
        outcome: static () => (Gold, User.MetascorePoints, achievements[Jump_Level1].isRewardClaimed));
}
