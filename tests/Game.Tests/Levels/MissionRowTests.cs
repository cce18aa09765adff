/*
 * Checks the rows that show a mission after a run: the story row with its bar, remaining amount
 * and skip button, and the simpler turret row. Each row is built inside a 1280 by 768 area, filled
 * from a stage, and read back through the nodes below it, so the node names are part of what these
 * tests rely on.
 */
using Sorvik.Engine;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Game.Tests.Levels;

public sealed class MissionRowTests : LevelFixture
{
    private static T Shown<T>(MissionElement row, string name) where T : class => row.Node.FindBelow(name)!.Get<T>()!;

    /// <summary>
    /// With a target of 50, progress of 30 fills 0.6 of the bar and leaves "20 to go", while 90 is
    /// capped at a full bar. Combo and DontKillMoreZombiesThan fill the bar but show no remaining
    /// amount.
    /// </summary>
    [Theory]
    [InlineData(KillZombies, 30, false, true, true, false, "20 to go", 0.6f, 1)]
    [InlineData(KillZombies, 90, true, false, false, true, "", 1, 0.5f)]
    [InlineData(Combo, 40, false, true, false, false, "", 0.8f, 1)]
    [InlineData(DontKillMoreZombiesThan, 40, false, true, false, false, "", 0.8f, 1)]
    [InlineData(NoMoreMissions, 0, false, false, false, false, "", 0, 1)]
    public void A_row_shows_what_is_missing_and_the_way_round_it(
        Mission.eType type, float progress, bool isDone, bool open, bool counts, bool done, string missing, float bar, float opacity)
    {
        var stage = Play(new Mission(type, 50, isOne: false));
        stage.skipPrice = 12;
        var row = MissionElement.In(Area.Around(new Node("screen"), 1280, 768).CutTop(84), canSkip: true);
        row.SetToAfterMatch(stage, 0, progress, isDone);
        Assert.Equal((counts, done, open),
            (row.Node.FindBelow("goInProgress")!.ActiveSelf, row.Node.FindBelow("goCompleted")!.ActiveSelf, row.btn_skip!.Node.ActiveSelf));
        Assert.Equal(12, row.btn_skip.requirement!.Get(eItemID.gold));
        Assert.Equal((bar, opacity), (Shown<Gauge>(row, "pb_progress").FilledShare, Shown<Label>(row, "txt_title").Color.A));
        if (counts) Assert.Equal(missing, Shown<Label>(row, "txt_remaining_value").Text);
    }

    [Fact]
    public void A_turret_row_shows_its_words_once_and_faint_when_the_mission_was_missed()
    {
        var stage = new GMTurret(40001) { missions = [new Mission(KillZombies, 50)] };
        var row = MissionElementTurret.In(Area.Around(new Node("screen"), 1280, 768).CutTop(64), isResult: true);
        // Single also fails when a second visible label repeats the number.
        Label Words() => row.Node.AllBelow<Label>().Single(label => label.Node.ActiveSelf && label.Text.Contains("50"));
        row.Refresh(stage, 0);
        Assert.Equal(1, Words().Color.A);
        row.SetCompleted(false);
        Assert.Equal(0.5f, Words().Color.A);
    }
}
