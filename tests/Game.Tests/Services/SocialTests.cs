/*
 * Checks the Play Services adapter against a fake games service, and the login to the social
 * network through the hub. The fake answers inside each call: SignIn, SignOut and LoadScores raise
 * their events before they return, so no frames need to pass. What reaches it is kept in order in
 * Told, and the first test compares that list whole, which also proves what was held back.
 */
using Sorvik.Engine;
using static Sorvik.Game.IGamesService;

namespace Sorvik.Game.Tests;

public sealed class SocialTests : ProfileFixture
{
    /// <summary>A games service with one achievement of ten steps, three of them done. It records the calls.</summary>
    private sealed class Service : IGamesService
    {
        public readonly List<string> Told = [];

        public event Action<string>? SignedIn;
        public event Action? SignedOut;
        public event Action<List<ScoreInfo>?>? ScoresLoaded;
        /// <summary>
        /// Empty accessors take the handlers and drop them, since this service never fails.
        /// </summary>
        public event Action<string> SignInFailed { add { } remove { } }
        public event Action<string, string> ScoresFailed { add { } remove { } }

        public bool IsSignedIn { get; private set; }
        public Player LocalPlayer => new("Ash", "7");

        public void SignIn(bool silently)
        {
            Told.Add(silently ? "silent" : "ask");
            IsSignedIn = true;
            // Throws if nobody listens, so the adapter has to subscribe before it signs in.
            SignedIn!("");
        }

        public void SignOut()
        {
            IsSignedIn = false;
            SignedOut!();
        }

        public List<AchievementInfo> GetAchievements() => [new(PlatformData.Achievements[0], "", "", IsIncremental: true, 10, 3)];
        public List<BoardInfo> GetLeaderboards() => [new("a", ""), new("b", "")];
        /// <summary>
        /// Answers with a line for board b whichever board is asked for. Its rank of 2.9 reads as 2
        /// in the test, so the fraction is cut off and not rounded.
        /// </summary>
        public void LoadScores(string boardId) => ScoresLoaded!([new("b", LocalPlayer, 50, 2.9)]);
        public void SubmitScore(string boardId, long score, string tag) => Told.Add($"score {score}");
        public void Increment(string achievementId, int steps) => Told.Add($"+{steps}");
        public void Unlock(string achievementId, bool showsBanner) => Told.Add("unlock");
        public void Reveal(string achievementId) { }
        public void ShowAchievements() { }
        public void ShowLeaderboards() { }
        public void ShowShareDialog(string text, string? link) => Told.Add($"share '{text}'");
        public Task<Texture?> FetchPicture(string address) => Task.FromResult<Texture?>(null);
    }

    public override void Dispose()
    {
        // The switch is static and would otherwise stay on for later tests.
        DEBUG_Game.DeveloperSwitch = false;
        base.Dispose();
    }

    [Fact]
    public void The_games_service_hears_only_what_is_new_and_only_while_signed_in()
    {
        var service = new Service();
        var adapter = new SocialAdapterPlayServices(service);
        adapter.Init();
        // Steps are cut to whole numbers and compared with the three already done: 2 and 3.9 add
        // nothing, 5.5 sends +2, 5.9 is still 5, and 10 sends the last +5.
        foreach (float steps in new[] { 2, 3.9f, 5.5f, 5.9f, 10 }) adapter.ReportAchievement(0, steps, 10);
        // The service does not list this achievement, so nothing is sent for it, not even an
        // unlock.
        adapter.ReportAchievement((eAchievement)1, 1, 1);
        adapter.SubmitScore(eLeaderboard.SurvivalBestKills, 40);
        adapter.Share([]);
        adapter.LoadLeaderboards();
        // The pattern matches only a list of exactly one score; anything else gives zeros and
        // fails.
        Assert.Equal((50, 2), adapter.GetScores((eLeaderboard)1) is [var line] ? (line.score, line.rank) : default);

        adapter.Logout();
        // Signed out, so the 90 must be missing from the list below although it beats the 40.
        adapter.SubmitScore(eLeaderboard.SurvivalBestKills, 90);
        Assert.Equal((false, null), (adapter.IsLoggedIn(), adapter.GetID()));
        // The hub's own adapter has asked the player once already.
        Assert.Equal(["silent", "+2", "+5", "score 40", "share ''"], service.Told);
    }

    [Theory]
    [InlineData(false, null)]
    [InlineData(true, "local-player")]
    public void Only_a_developer_gets_into_the_social_network(bool isDeveloper, string? id)
    {
        DEBUG_Game.DeveloperSwitch = isDeveloper;
        User.Name = "Ash";
        var social = PluginManager.social!;
        social.Login(eSocialAdapter.Facebook);
        Assert.Equal((isDeveloper, id), (social.IsLoggedIn(), social.GetID()));
        Restart();
        // The player's name has to survive the restart whether the login went through or not.
        Assert.Equal("Ash", User.Name);
    }
}
