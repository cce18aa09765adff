/*
 * Checks that the hour of day agrees wherever the game shows it. RunHours.Of gives the hour of a
 * stage, the picture classes put one on its card, and Weather.Hour holds the one in force during a
 * run. The first two tests read only stage data, those in the middle start runs and compare, and
 * the last one looks at the colours and fog of RoadLook.
 */
using static Sorvik.Game.eTier;

namespace Sorvik.Game.Tests;

public class HourTests : RunFixture
{
    [Fact]
    public void Neighbouring_stages_never_share_an_hour_and_each_chapter_has_all_of_them()
    {
        foreach (var chapter in MissionSystem.MissionLevels.OfType<Level>().GroupBy(static stage => stage.tier))
        {
            var hours = chapter.OrderBy(static stage => stage.levelID).Select(RunHours.Of).ToList();
            // Zipping the list with itself moved on by one gives the pairs (1st, 2nd), (2nd, 3rd)
            // and so on. The last stage of a chapter has no partner, so two chapters may meet at
            // the same hour.
            Assert.All(hours.Zip(hours.Skip(1)), static pair => Assert.NotEqual(pair.First, pair.Second));
            Assert.Equal(8, hours.Distinct().Count());
        }
    }

    /// <summary>Some stages lead into a tunnel at once. Their cards show its mouth, because no run gets as far as their place.</summary>
    [Fact]
    public void A_desert_stage_shows_a_place_of_its_own_on_its_card_only_if_its_road_soon_leads_there()
    {
        // Exclusive end of the stretch: the range below starts at 4 and has 11 entries, 4 to 14.
        const int SoonReached = 15;
        var stages = MissionSystem.MissionLevels.Where(static stage => stage.tier == tier1 && !stage.IsLastLevel()).ToList();
        var shown = stages.ConvertAll(static stage => StagePictures.Of(stage));
        // Only cards with desert1 must differ in place. Those that show the tunnel mouth may
        // repeat one.
        Assert.Distinct(shown.Where(static card => card.Road == Road.eID.desert1).Select(static card => card.Place));
        foreach (var (stage, card) in stages.Zip(shown))
        {
            var styles = new RoadStyles(stage.FixRoadList, RoadStyles.SeedOf(stage));
            // The styles and the place come from the same seed, so the expected card follows from
            // the stage alone and no run is needed.
            bool isReached = Enumerable.Range(4, SoonReached - 4).Select(styles.At).Contains(RoadStyles.PlaceOf(RoadStyles.SeedOf(stage)));
            Assert.Equal(isReached ? Road.eID.desert1 : Road.eID.desertToTunnel, card.Road);
        }
    }

    [Theory]
    [InlineData(tier1, 5)]
    [InlineData(tier4, 3)]
    [InlineData(gm_challenge, 10003)]
    [InlineData(gm_endurance, 20007)]
    public void A_run_keeps_the_hour_that_its_card_shows(eTier tier, int number)
    {
        var entry = Entry(tier, number);
        var card = entry switch
        {
            GMEndurance league => LeaguePictures.Of(league),
            GMChallenge => ModePictures.Of(entry)!,
            _ => StagePictures.Of(entry),
        };
        StartRun(tier, number);
        Assert.Equal(card.Hour, Weather.Hour);
        // Neither a reset nor the time after it may pick another hour.
        Weather.Instance!.Reset();
        Seconds(1);
        Assert.Equal(card.Hour, Weather.Hour);
    }

    [Fact]
    public void The_open_road_has_another_hour_at_each_run()
    {
        // The number of stages in the tier serves as the number of its last stage.
        int last = MissionSystem.MissionLevels.Count(static stage => stage.tier == tier1);
        var hours = new List<Hour>();
        for (int run = 0; run < 3; run++)
        {
            // Must be read anew before each start, because the promise changes from run to run.
            var promised = RunHours.Of(Entry(tier1, last));
            StartRun(tier1, last);
            hours.Add(Weather.Hour);
            Assert.Equal(promised, Weather.Hour);
            CGame.DestroyGamelogic();
        }
        Assert.Equal(3, hours.Distinct().Count());
    }

    [Fact]
    public void In_every_land_and_season_noon_has_a_blue_sky_and_no_hour_hides_the_road()
    {
        foreach (var land in (Road.eType[])[Road.eType.desert, Road.eType.urban, Road.eType.forest])
            foreach (var season in Enum.GetValues<Season>())
            {
                var noon = RoadLook.Of(land, Hour.Noon, season).Zenith;
                // Blue must lead green, and green must lead red by more than 0.1: (0.2, 0.4, 0.8)
                // passes, while a grey of (0.5, 0.5, 0.5) fails.
                Assert.True(noon.B > noon.G && noon.G > noon.R + 0.1f, $"{land} in {season}: {noon}");
                // Counts through the enum by value, so an hour placed before Noon or after Moon
                // would go unchecked.
                for (var hour = Hour.Noon; hour <= Hour.Moon; hour++)
                    Assert.True(RoadLook.Of(land, hour, season).FogDistance > 140, $"{land} in {season} at {hour}");
            }
    }
}
