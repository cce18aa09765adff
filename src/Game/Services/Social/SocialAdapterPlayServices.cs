/*
 * Connects the game's enums and events to a games service that works with text ids. Init
 * subscribes to the service and signs in; a successful sign-in sets the player and loads the
 * achievements. LoadLeaderboards fetches the boards and requests scores, which arrive later in
 * OnScoresLoaded and also supply the friends. The getters return only what these steps have
 * cached, so they give null before the first load.
 */
using Sorvik.Engine;
using static Sorvik.Game.Leaderboard;

namespace Sorvik.Game;

/// <summary>The games service: sign-in, leaderboards, achievements and the share dialog. Its ids are platform settings.</summary>
public sealed class SocialAdapterPlayServices(IGamesService service) : ISocialAdapter
{
    private const string HasAskedOnce = "FirstLaunchGPS";

    /// <summary>
    /// Decides this adapter's IsLoggedIn, whereas the methods that show or submit ask the service
    /// itself.
    /// </summary>
    private SocialFriend? me;
    private List<SocialFriend>? friends;

    /// <summary>The achievements in the order of their enum, provided that the service lists each id once.</summary>
    private List<Achievement>? achievements;
    private List<Leaderboard>? leaderboards;

    private int picDownloaded;

    public override void Init()
    {
        // When the check returns false, nothing below has happened: no handlers, no feature
        // matrix, no sign-in.
        if (!PluginManager.IsOnlineOrCallsBack(Init)) return;
        socialType = eSocialAdapter.GooglePlayServices;
        featureMatrix = new(CHALLANGE_FRIENDS: false, ACHIEVEMENTS: true, LEADERBOARDS: true, SHARE: true, NOTIFICATION: false);
        // Handlers come before SignIn because a service may answer inside that call, as
        // LocalGamesService does.
        service.SignedIn += OnAuthSuccess;
        service.SignInFailed += OnLogInFailed;
        service.SignedOut += OnSignedOut;
        service.ScoresLoaded += OnScoresLoaded;
        service.ScoresFailed += (error, _) => OnLoadLeaderboardsFailed(error);

        // The first launch signs in openly and later ones silently. The flag is saved before the
        // attempt, so a failed or declined sign-in is not followed by a dialog at the next launch.
        bool hasAsked = Settings.GetInt(HasAskedOnce) != 0;
        if (!hasAsked) Settings.Set(HasAskedOnce, 1);
        service.SignIn(silently: hasAsked);
    }

    // ---- the player ----

    public override void Login() => service.SignIn(silently: false);
    public override void Logout() => service.SignOut();
    public override bool IsLoggedIn() => me != null;
    public override SocialFriend? GetMe() => me;
    public override string? GetID() => me?.id;

    /// <summary>
    /// When pictures are wanted, OnLoggedIn is left to DownloadProfilePicture, which spans frames.
    /// Achievements load straight away, so their event can come before OnLoggedIn.
    /// </summary>
    public void OnAuthSuccess(string text)
    {
        var player = service.LocalPlayer;
        me = new SocialFriend(player.Name, player.Id);
        if (SocialManager.LoadPictures) PluginManager.Instance.Run(DownloadProfilePicture(player));
        else OnLoggedIn();
        LoadAchievements();
    }

    private void OnSignedOut()
    {
        // Cleared before the event, so listeners already find the player signed out. The cached
        // lists stay.
        me = null;
        OnLoggedOut();
    }

    public override void Share(Dictionary<string, string> parameters) =>
        service.ShowShareDialog(parameters.GetValueOrDefault("message", ""), link: null);

    public IEnumerator<Wait> DownloadProfilePicture(IGamesService.Player player)
    {
        bool isMe = player.Id == me?.id;
        if (player.PictureAddress == "")
        {
            picDownloaded++;
            if (isMe) OnLoggedIn();
            yield break;
        }
        // Polling once per frame keeps the game running during the fetch. The player may sign out
        // meanwhile, hence the conditional access to me further down.
        var fetch = service.FetchPicture(player.PictureAddress);
        while (!fetch.IsCompleted) yield return Wait.Frame;
        // Success is tested first because reading Result of a failed or cancelled task throws.
        if (!fetch.IsCompletedSuccessfully || fetch.Result is not { } picture) picDownloaded++;
        else if (isMe)
        {
            me?.photo = picture;
            OnLoggedIn();
        }
        else
        {
            friends?.Find(friend => friend.id == player.Id)?.photo = picture;
            if (++picDownloaded == friends?.Count) OnLoadedFriends();
        }
    }

    // ---- achievements ----

    public override List<Achievement>? GetAchievements() => achievements;

    public override float GetAchievementProgress(eAchievement achievement) => EntryOf(achievement)?.progress ?? 0;

    /// <summary>
    /// Signed out, this only starts a sign-in; the list does not open afterwards by itself.
    /// </summary>
    public override void ShowAchievements()
    {
        if (service.IsSignedIn) service.ShowAchievements();
        else Login();
    }

    public override void LoadAchievements()
    {
        // A null answer leaves the previously loaded list in place.
        if (service.GetAchievements() is not { } known)
        {
            OnLoadAchievementsFailed("Achievement data is null!");
            return;
        }
        achievements = [];
        // Walking the platform's ids gives the enum's order whatever order the service uses, which
        // EntryOf relies on. Achievements with other ids are left out.
        foreach (var info in PlatformData.Achievements.SelectMany(id => known.Where(info => info.Id == id)))
        {
            // 100f forces a float division, so 3 of 8 steps give 37.5. Zero steps give 0 instead
            // of a division by zero.
            float percent = info.Steps == 0 ? 0 : 100f * info.CompletedSteps / info.Steps;
            var entry = new Achievement(info.Name, info.Description, info.Id, percent);
            if (info.IsIncremental) (entry.isIncremental, entry.completedSteps, entry.maxSteps) = (true, info.CompletedSteps, info.Steps);
            achievements.Add(entry);
        }
        OnLoadedAchievements();
    }

    public override void ReportAchievement(eAchievement achievement, float actualSteps, float maxSteps)
    {
        if (!service.IsSignedIn || EntryOf(achievement) is not { } entry || IdOf(achievement) is not { } id) return;
        if (!entry.isIncremental)
        {
            // Such an achievement has no partial state at the service: 3 of 5 sends nothing, 5 of
            // 5 unlocks it.
            if (actualSteps / maxSteps * 100 >= 100) service.Unlock(id, showsBanner: false);
            return;
        }
        // The game reports a total but the service expects an increase. With 4 steps done, a
        // report of 7 sends 3; a repeat, a lower total or a gain below one whole step sends
        // nothing.
        int delta = (int)(actualSteps - entry.completedSteps);
        if (delta <= 0) return;
        (entry.completedSteps, entry.progress) = ((int)actualSteps, actualSteps / entry.maxSteps * 100);
        // The entry already holds the new total, so the next report sends only the steps beyond
        // it, without reloading the achievements.
        service.Increment(id, delta);
    }

    public override void RevealAchievement(eAchievement achievement)
    {
        if (IdOf(achievement) is { } id) service.Reveal(id);
    }

    private Achievement? EntryOf(eAchievement achievement) => achievements?.ElementAtOrDefault((int)achievement);

    private static string? IdOf(eAchievement achievement) => PlatformData.Achievements.ElementAtOrDefault((int)achievement);

    // ---- leaderboards; the players on them count as friends ----

    public override List<Leaderboard>? GetLeaderboards() => leaderboards;
    /// <summary>
    /// Looks up by position, so the service must list its boards in the enum's order. The scores
    /// stay empty until OnScoresLoaded fills them.
    /// </summary>
    public override List<Score>? GetScores(eLeaderboard leaderboard) => leaderboards?.ElementAtOrDefault((int)leaderboard)?.scores;

    public override void LoadFriends() => LoadLeaderboards();
    public override List<SocialFriend>? GetFriends() => friends;
    public override bool IsFriendsLoaded() => friends != null;

    public override void ShowLeaderboards()
    {
        if (service.IsSignedIn) service.ShowLeaderboards();
        else Login();
    }

    public override void SubmitScore(eLeaderboard leaderboard, long score)
    {
        if (service.IsSignedIn && PlatformData.Leaderboards.ElementAtOrDefault((int)leaderboard) is { } id)
            service.SubmitScore(id, score, tag: "");
    }

    /// <summary>
    /// Builds new boards with empty scores, dropping those loaded earlier, and requests scores for
    /// the first board only.
    /// </summary>
    public override void LoadLeaderboards()
    {
        if (service.GetLeaderboards() is not { } known)
        {
            OnLoadLeaderboardsFailed("Leaderboard data is null!");
            return;
        }
        leaderboards = known.ConvertAll(board => new Leaderboard(board.Id, board.Title, []));
        if (leaderboards.Count == 0) Logger.LogError("No leaderboard found...");
        else service.LoadScores(leaderboards[0].id);
    }

    public void OnScoresLoaded(List<IGamesService.ScoreInfo>? scores)
    {
        // The list patterns reject null as well as empty lists, so first and firstBoard exist
        // below.
        if (scores is not [var first, ..] || leaderboards is not [var firstBoard, ..])
        {
            OnLoadLeaderboardsFailed("Score data is null or count is 0!");
            return;
        }
        // The first score's board id decides for the whole batch; an unknown id falls back to the
        // first board.
        var board = leaderboards.Find(board => board.id == first.BoardId) ?? firstBoard;
        friends ??= [];
        board.scores = scores.ConvertAll(score => new Score(board, FriendOf(score.Player), score.Value, (long)score.Rank));
        if (!SocialManager.LoadPictures) OnLoadedFriends();
        else friends.ForEach(friend => PluginManager.Instance.Run(DownloadProfilePicture(new(friend.name, friend.id, friend.url))));
    }

    private SocialFriend FriendOf(IGamesService.Player player) =>
        friends?.FindLast(friend => friend.id == player.Id) ?? new SocialFriend(player.Name, player.Id) { url = player.PictureAddress };
}
