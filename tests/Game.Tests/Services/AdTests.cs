/*
 * Checks how AdManager decides when an advert may play and which network plays it, and how the
 * game's own sponsor film behaves. The first tests build a private manager over three counting
 * fakes, one without videos and two with, so the counters show which network was asked. The later
 * ones use PluginManager.ads, the hub that the game itself uses, and drive its panel frame by
 * frame through GameLoop. Time is set by hand: At places the clock relative to noon, and the
 * settings, balance values and play count that the rules read are process-wide state.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class AdTests : ProfileFixture
{
    /// <summary>A network that has every kind of video or none, and counts the requests.</summary>
    private sealed class Network(bool hasVideos) : IADAdapter
    {
        /// <summary>
        /// Rewarded videos and interstitials share the one counter shown; loaded counts requests to
        /// cache an interstitial.
        /// </summary>
        public int shown, loaded;

        public override void Init() { }
        public override bool HasCachedRewardedVideo(string? param = null) => hasVideos;
        /// <summary>
        /// The increment sits behind hasVideos, so an empty network refuses without counting, and a
        /// stocked one counts once and returns true.
        /// </summary>
        public override bool ShowRewardedVideo(string? param = null) => hasVideos && ++shown > 0;
        public override bool ShowVideoInterstitial(string? param = null) => hasVideos && ++shown > 0;
        public override bool CacheVideoInterstitial(string? param = null) => ++loaded > 0;
    }

    private readonly Network empty = new(false), first = new(true), second = new(true);
    private readonly AdManager ads;

    public AdTests()
    {
        // The network without videos is registered as well, so a passing test also shows that the
        // manager gets past it to one that has something to play.
        ads = new AdManager(new() { [eAdNetwork.Vungle] = empty, [eAdNetwork.AdColony] = first, [eAdNetwork.LumenAds] = second });
        (GameDatas.CurrentSpecialOfferID, GameDatas.ADS_SESSION_COOLDOWN_LVL_1, GameDatas.ADS_SESSION_COOLDOWN_LVL_30) = (0, 7, 2);
    }

    private static void At(double minutes) => Clock.SetDate(Noon.AddMinutes(minutes));

    /// <summary>
    /// Leaves PlayCount at the number asked about, so a query over a range walks the profile
    /// through the runs in rising order.
    /// </summary>
    private bool IsDueAfter(int runs)
    {
        User.PlayCount = runs;
        return ads.NeedToShowVideoInterstitial();
    }

    [Fact]
    public void Interstitials_are_due_more_often_with_every_run()
    {
        // The gaps here are 7, 4, 6, 6, 6, 6, 8, 5, 5, 5, so only the trend shortens, not each
        // step; around run 135 they are down to 3 and 2.
        Assert.Equal([5, 12, 16, 22, 28, 34, 40, 48, 53, 58, 63], Enumerable.Range(0, 65).Where(IsDueAfter));
        Assert.Equal([133, 136, 138], Enumerable.Range(131, 9).Where(IsDueAfter));
        // Run 5 was due a moment ago, so only the special offer can turn the answer to false.
        // Below, the offer is gone again and the zero cooldown alone does it.
        GameDatas.CurrentSpecialOfferID = 1;
        Assert.False(IsDueAfter(5));
        (GameDatas.CurrentSpecialOfferID, GameDatas.ADS_SESSION_COOLDOWN_LVL_30) = (0, 0);
        Assert.False(IsDueAfter(200));
    }

    [Theory]
    [InlineData(-30, false)]
    [InlineData(3, false)]
    [InlineData(4, true)]
    [InlineData(61, true)]
    public void An_interstitial_keeps_its_distance_from_the_last_advert(int minutes, bool isShown)
    {
        // The distance counts from noon although this test has played nothing: three minutes are
        // too few, four are enough. A clock set back before noon also refuses, and then the logged
        // text has two minus signs, "T--30".
        At(minutes);
        Assert.Equal(isShown, ads.ShowVideoInterstitial());
        // A refusal is not idle: it asks the second network to cache an interstitial, while a
        // shown one leaves that network alone.
        Assert.Equal(isShown ? (1, 0, 0) : (0, 0, 1), (first.shown, second.shown, second.loaded));
        Assert.Contains(isShown ? "Show Ad" : $"T-{minutes}", Lines);
    }

    [Fact]
    public void A_rewarded_video_holds_the_next_interstitial_back_and_an_unreadable_stamp_does_not()
    {
        At(30);
        // The list names networks to pass over, not to prefer: AdColony is first, yet the counts
        // below are 0 for it and 1 for second.
        ads.ShowRewardedVideo([eAdNetwork.AdColony]);
        At(32);
        Assert.False(ads.ShowVideoInterstitial());
        Assert.Equal((0, 1), (first.shown, second.shown));
        // Still only two minutes after the video, so the interstitial can play only because a
        // stamp that can't be read counts as no stamp.
        Settings.Set("LastAd", "soon");
        Assert.True(ads.ShowVideoInterstitial());
    }

    [Fact]
    public void The_cap_stops_videos_for_the_rest_of_its_hour_but_not_a_revive()
    {
        (GameDatas.REWARDED_VIDEO_CAP, GameDatas.REWARDED_VIDEO_CAP_TIMELIMIT_HOURS, AdManager.AdsEnabled) = (2, 1, false);
        // With a cap of 2 the videos at 0 and 50 play and the one at 55 is refused. AdsEnabled is
        // off throughout, which shows that it does not hold back rewarded videos.
        foreach (int minutes in (int[])[0, 50, 55])
        {
            At(minutes);
            ads.ShowRewardedVideo();
        }
        Assert.Equal((2, false, true), (first.shown, ads.HasCachedRewardedVideo(), ads.HasCachedRewardedVideo(dontCheckLogic: true)));
        ads.ShowRewardedVideo(dontCheckLogic: true);
        // The revive plays a third video but leaves the stored count at 2, so it does not use up
        // the cap.
        Assert.Equal((3, 2), (first.shown, Settings.GetInt("RewardedAds")));
        // One hour after the first video but only ten minutes after the second, so the limit runs
        // from the start of the hour and not from the latest video.
        At(60);
        Assert.True(ads.HasCachedRewardedVideo());
    }

    [Fact]
    public void The_game_has_no_advert_that_nobody_asked_for()
    {
        At(30);
        var own = PluginManager.ads!;
        Assert.False(own.ShowVideoInterstitial() || own.HasCachedStaticInterstitial() || own.IsOfferwallAvailable());
        Assert.True(own.HasCachedRewardedVideo());
    }

    [Theory]
    [InlineData("watched", "finished")]
    [InlineData("closed by others", "cancelled")]
    [InlineData("scene left", "cancelled")]
    public void The_sponsor_answers_once_however_its_panel_goes(string how, string answer)
    {
        List<string> told = [];
        PluginManager.ads!.OnVideoFinished += () => told.Add("finished");
        PluginManager.ads.OnVideoCancelled += () => told.Add("cancelled");
        PluginManager.ads.ShowRewardedVideo();
        // The second request comes while the first film is still up and must not add a second
        // answer.
        PluginManager.ads.ShowRewardedVideo();
        for (int frame = 0; frame < 140; frame++)
        {
            // After 95 frames of 0.05 seconds, 4.75 seconds in, a watched film must not have paid
            // yet; the whole loop lasts 7 seconds, which is enough for it to end.
            if (frame == 95) Assert.True(how != "watched" || told.Count == 0);
            if (frame == 30 && how == "closed by others") GUI_2D.Instance!.CloseAllImmediate();
            if (frame == 30 && how == "scene left") World.Current.Clear();
            GameLoop.Frame(0.05f);
        }
        Assert.Equal([answer], told);
        // The film must give back normal speed on each way out, or the game would stay slowed or
        // stopped.
        Assert.Equal(1, Clock.Scale);
        // A film that was not watched can be asked for again.
        Assert.Equal(how != "watched", PluginManager.ads.HasCachedRewardedVideo());
    }

    [Fact]
    public void The_sponsor_needs_longer_for_each_film_of_a_row()
    {
        var films = new List<double>();
        var began = Clock.Now;
        PluginManager.ads!.OnVideoFinished += () => films.Add((Clock.Now - began).TotalMinutes);
        void WatchFor(double hours)
        {
            // Polls every 30 seconds of game date and plays a film as soon as one is offered, so
            // each wait is known only to within about that step.
            for (var end = Clock.Now.AddHours(hours); Clock.Now < end; Clock.SetDate(Clock.Now.AddSeconds(30)))
            {
                if (!PluginManager.ads!.HasCachedRewardedVideo(dontCheckLogic: true)) continue;
                PluginManager.ads.ShowRewardedVideo(dontCheckLogic: true);
                for (int frame = 0; frame < 140; frame++) GameLoop.Frame(0.05f);
            }
        }
        WatchFor(2);
        // Differences between neighbouring films: times of 1, 11 and 31 minutes would give waits
        // of 10 and 20. Being equal to their sorted copy means that no wait is shorter than the
        // one before.
        double[] waits = [.. films.Zip(films.Skip(1), static (film, next) => next - film)];
        Assert.InRange(films.Count(static film => film < 60), 3, 5);
        Assert.Equal(waits.Order(), waits);

        Clock.SetDate(Clock.Now.AddHours(12));
        // The handler captures the variable and not its value, so this also restarts the minutes
        // that it records.
        began = Clock.Now;
        films.Clear();
        WatchFor(1);
        // After twelve hours away the row starts over: the first film comes at once, so the time
        // of the second equals the first wait, give or take a minute for the polling.
        Assert.InRange(films[1], waits[0] - 1, waits[0] + 1);
    }
}
