/*
 * Tests prompts that open without a tap: the rating question and the popups after a won stage.
 * Both run the routine that the game would run and step frames by hand until the screens can be
 * inspected.
 */
namespace Sorvik.Game.Tests;

/// <summary>When the game opens a question to the player by itself.</summary>
public sealed class PromptTests : ScreenFixture
{
    /// <summary>
    /// Runs the prompt, looks for its popup and closes everything, so that the next call starts
    /// without a leftover popup.
    /// </summary>
    private static bool AsksForRating(bool force)
    {
        Screens.Run(Screens.ShowRateNowPopup(force));
        Frames(3);
        bool asks = Screens.Get<GUI_RateNowPopup>() != null;
        Screens.CloseAllImmediate();
        Frames(1);
        return asks;
    }

    [Fact]
    public void A_rating_is_asked_for_after_these_runs_until_there_is_one()
    {
        PlatformData.Read(new StringReader("StoreLink = https://example.org"));
        // Where is lazy, so PlayCount changes and prompts run only while the assertion below goes
        // through the sequence.
        var asked = Enumerable.Range(0, 130).Where(static runs =>
        {
            User.PlayCount = runs;
            return AsksForRating(force: false);
        });
        // Every seventh run from 28 to 56, then 75, 90 and 105, and none from there up to 129.
        Assert.Equal([28, 35, 42, 49, 56, 75, 90, 105], asked);
        Assert.True(AsksForRating(force: true));
        User.IsRated = true;
        // A given rating outweighs even force.
        Assert.False(AsksForRating(force: true));
    }

    [Fact]
    public void A_won_stage_announces_each_thing_it_unlocks_and_then_leads_to_the_hub()
    {
        var stage = MissionSystem.MissionLevels.OfType<Level>().First(static stage =>
            stage.GetReward() is { } reward && reward.Items.Keys.Any(static item => item.ItemID == eItemID.forge));
        MissionSystem.Select(stage.tier, stage.levelID);
        // One past the won stage, as progress stands after a win.
        User.ActualMissionLevel[stage.tier] = stage.levelID + 1;
        (MissionSystem.needToHandleLevelUp_Tier, MissionSystem.needToHandleLevelUp_LevelID) = (stage.tier, stage.levelID);
        // The stage's reward was paid and shown before.
        MissionSystem.IsUserGetRewardButLeveUpNotReset = true;
        Screens.Run(Screens.OnMap());

        // Waits until the popup takes input, for at most 3000 frames, so that a missing popup
        // fails the test instead of hanging it.
        for (int i = 0; i < 3000 && Screens.Get<GUI_Unlock_New_Content>() is not { inputEnabled: true }; i++) Frames(1);
        Assert.True(MissionSystem.needToHandleLevelUp, "a quit now must repeat the popup");
        // Each Escape closes one announcement, and the ten frames give the next one time to open;
        // the loop ends when none follows.
        while (Screens.Get<GUI_Unlock_New_Content>() != null)
        {
            Key(Engine.Key.Escape);
            Frames(10);
        }
        Wait(5);
        Assert.False(MissionSystem.needToHandleLevelUp);
        Assert.IsType<GUI_MainMenu>(Screens.guis[0]);
        Assert.Null(Screens.Get<GUI_Story_Tier>());
        Assert.Empty(Errors);
    }
}
