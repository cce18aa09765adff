/*
 * Checks the words and numbers in which missions are shown: the sentence that states the goal, the
 * short title, and the progress during a run. Sentences depend on the kind, the target, the window
 * and the stage, so they can be tested without playing. Progress is read through MissionSystem and
 * needs a run set up with Play and events sent before it. Amounts reached are rounded down and
 * amounts missing are rounded up.
 */
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Game.Tests.Levels;

public sealed class MissionTextTests : LevelFixture
{
    /// <summary>
    /// The window chooses the wording: only an end gives "in the first 2 km", only a start "after
    /// 1.5 km", and both "between". A jump target of 1 is left unsaid and 2 becomes "twice". Kinds
    /// without a sentence return the "Please" text, by which EventTests tells that a kind is no
    /// story mission.
    /// </summary>
    [Theory]
    [InlineData(Jump, 1, 0, 0, "Jump in one run", "Ramps jumped")]
    [InlineData(Jump, 2, 0, 0, "Jump twice in one run", "Ramps jumped")]
    [InlineData(Jump, 5, 500, 2500, "Jump [5] times between 0.5 and 2.5 km in one run", "Ramps jumped")]
    [InlineData(BeastModeXTimes, 2, 0, 0, "Go into RAGE [2] times in one run", "Times gone into rage")]
    [InlineData(Combo, 35, 0, 0, "Reach a [35x] combo in one run", "Combo")]
    [InlineData(Combo20, 1, 0, 0, "Reach a [20x] combo in one run", "20x combos reached")]
    [InlineData(Combo20, 3, 0, 0, "Reach a [20x] combo [3] times in one run", "20x combos reached")]
    [InlineData(Distance, 2500, 0, 0, "Drive [2.50] km in one run", "Distance driven")]
    [InlineData(Score, 12000, 0, 2000, "Score [12,000] in the first 2 km in one run", "Score")]
    [InlineData(HaveXArmor, 40, 0, 6000, "Have [40] armor left after 6 km in one run", "Armor left at the end")]
    [InlineData(KillAllZombies, 1, 1500, 0, "Kill every zombie after 1.5 km in one run", "Kill everybody")]
    [InlineData(HeadShot, 3, 0, 0, "Kill [3] zombies with headshot in one run", "Headshot")]
    [InlineData(ReachAlley, 1, 0, 0, "Please write description here", "")]
    [InlineData(BuyCar, 1, 0, 0, "Please write description here", "")]
    public void A_mission_says_what_it_wants(Mission.eType type, float target, int from, int to, string sentence, string title)
    {
        var mission = new Mission(type, target, isOne: true, from, to);
        string text = mission.GetDescription(MissionSystem.GetLevel(eTier.tier1, 1)!);
        // Colouring a lone bar and taking what stands before it yields the opening tag, whatever
        // the colour. Square brackets then mark the highlighted parts of the sentence.
        Assert.Equal(sentence, text.Replace(Util.Colorize("|", 2).Split('|')[0], "[").Replace("</color>", "]"));
        Assert.Equal(title, mission.ToStringShortName());
    }

    [Fact]
    public void Outside_the_story_every_run_is_one_ride()
    {
        string text = new Mission(Jump, 1, isOne: true, inBeast: true).GetDescription(MissionSystem.GetLevel(eTier.gm_turret, 40001)!);
        // The mission asks for one ride, but a turret stage has no other kind, so "in one run" is
        // dropped.
        Assert.Equal("Jump in RAGE", text);
    }

    [Fact]
    public void Progress_is_written_in_the_missions_own_unit()
    {
        var stage = Play(new Mission(Distance, 3000), new Mission(Score, 5000), new Mission(StayLeftSideForXSeconds, 35));
        MissionSystem.OnEvent(Distance, 1234);
        MissionSystem.OnEvent(StayLeftSideForXSeconds, 12.53f);
        // Slot 3 has no mission and gives an empty text.
        Assert.Equal(("1.2/3 km", "12.5/35", ""),
            (MissionSystem.ToStringParamProgress(0), MissionSystem.ToStringParamProgress(2), MissionSystem.ToStringParamProgress(3)));
        Assert.Equal("1.8 km", stage.missions[0].ToStringParam(1766));

        // The argument is the amount still missing, and it is rounded up: 1234 m read as 1.3 km
        // here but as 1.2 in the progress above.
        Assert.Equal("1.3 km", stage.missions[0].ToStringMissing(1234));

        // A running score changes in steps of three, and never lags behind by more.
        string[] shown = [ScoreAfter(100), ScoreAfter(1), ScoreAfter(1), ScoreAfter(1000)];
        // The totals are 100, 101, 102 and 1102. The text stays at 100 for the second, and shows
        // 1,101 for the last.
        Assert.Equal(["100/5,000", "100/5,000", "102/5,000", "1,101/5,000"], shown);

        // Shortly before the end nothing reads as if it were done.
        MissionSystem.OnEvent(Distance, 1760);
        MissionSystem.OnEvent(StayLeftSideForXSeconds, 22.45f);
        // The totals are 2994 m and 34.98 s, which ordinary rounding would show as 3 and 35. The
        // missing 6 m still read as 0.1 km.
        Assert.Equal(("2.9/3 km", "34.9/35", "0.1 km"),
            (MissionSystem.ToStringParamProgress(0), MissionSystem.ToStringParamProgress(2), stage.missions[0].ToStringMissing(6)));

        static string ScoreAfter(float points)
        {
            MissionSystem.OnEvent(Score, points);
            return MissionSystem.ToStringParamProgress(1);
        }
    }

    /// <summary>What was reported last may be over: a combo ends without a report, and armor is reported at the end of the window.</summary>
    [Fact]
    public void Combo_and_armor_read_as_they_are_now()
    {
        Play(new Mission(Combo, 12, isOne: false), new Mission(HaveXArmor, 25, isOne: false, 0, 800));
        MissionSystem.OnEvent(Combo, 5, isAddition: false);
        GameLogic.Instance!.vehicle!._actualArmor = 40.6f;
        // The combo of 5 was reported but the car has none now, so 0 is shown. Armor was never
        // reported: its 40 comes from the car's 40.6, cut to a whole number.
        Assert.Equal(("0/12", "40/25"), (MissionSystem.ToStringParamProgress(0), MissionSystem.ToStringParamProgress(1)));
    }
}
