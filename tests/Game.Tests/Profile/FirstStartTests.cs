/*
 * Runs the game against a real GameServer in the same process, with settings and accounts kept in
 * a temporary folder. Start builds everything and logs in; calling it again within a test acts as
 * a restart, and progress has to come back from the folder. Requests are finished over the
 * following frames, so Frames has to run between a request and the check of its result. Dispose
 * detaches the server and closes the settings before it deletes the folder.
 */
using Sorvik.Engine;
using Sorvik.Server;

namespace Sorvik.Game.Tests;

/// <summary>The program as a player starts it: with its own server, its own tables and a folder on the disk.</summary>
public sealed class FirstStartTests : ProfileFixture
{
    private readonly string folder = Directory.CreateTempSubdirectory("roadrot").FullName;

    /// <summary>
    /// A social account that is always signed in as Ann and has no friends. Login and Logout do
    /// nothing, so no outside service is involved.
    /// </summary>
    private sealed class SignedIn : ISocialAdapter
    {
        public override void LoadFriends() { }
        public override List<SocialFriend>? GetFriends() => null;
        public override bool IsFriendsLoaded() => false;
        public override void Login() { }
        public override void Logout() { }
        public override bool IsLoggedIn() => true;
        public override string GetID() => "ann";
        public override SocialFriend GetMe() => new("Ann");
    }

    public override void Dispose()
    {
        ServerLink.LocalServer = null;
        Settings.Close();
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private void Start()
    {
        World.Current.Clear();
        Settings.Close();
        Settings.Open(folder);
        // The new server knows its players from accounts.json, where the one before left them. It
        // takes the time from Clock, so a date set by a test holds for both sides.
        ServerLink.LocalServer = new GameServer(Path.Combine(folder, "accounts.json"), PlatformData.ServerTag,
            ServerBalances.BuiltIn(forServer: true), () => Clock.Now).Answer;
        Boot.Start();
        new Node("root").Add<CGame>();
        new Node("screens").Add<GUI_2D>();
        ServerCommunication.Instance.Login();
        Frames(10);
    }

    [Fact]
    public void A_first_start_is_complete_and_a_second_one_finds_everything_again()
    {
        Start();
        Assert.True(User.IsloggedIn && User.ID > 0 && User.IsStarterRewardAdded);
        Assert.Empty(Errors);
        var gift = User.GetSaveDataStr();

        User.AddReward(Bag((eItemID.coin, 0, 1000), (eItemID.vehicle, (int)eVehicle.hotrod, 1)), true);
        User.ActualMissionLevel[eTier.tier1] = 4;
        User.UpdateQuests();
        int keys = User.Energy_Story!.GetEnergies();
        User.Energy_Story.ConsumeEnergy(1);
        // The frame lets the requested save be written, since the second start reads what is
        // stored.
        GameLoop.Frame(0);
        string profile = User.GetSaveDataStr();
        int id = User.ID;
        // If nothing had changed, the comparison after the restart would prove nothing.
        Assert.NotEqual(gift, profile);

        Start();
        Assert.Equal((profile, id, keys - 1), (User.GetSaveDataStr(), User.ID, User.Energy_Story.GetEnergies()));
        Assert.Empty(Errors);
    }

    /// <summary>A device may have any date, as with an empty battery.</summary>
    [Theory]
    [InlineData("9999-12-31T23:59:59")]
    [InlineData("0001-01-01T00:00:00")]
    public void The_game_starts_at_any_date(string date)
    {
        // These are the two ends of DateTime, where adding a day to the one or taking a day from
        // the other throws an exception.
        Clock.SetDate(DateTime.Parse(date, System.Globalization.CultureInfo.InvariantCulture));
        Start();
        User.CheckDailyRewardBox();
        Frames(10);
        Assert.True(User.IsloggedIn);
        // The second start also has to cope with the times that the first one stored.
        Start();
        Assert.Empty(Errors);
    }

    [Fact]
    public void Who_comes_back_to_the_garage_finds_his_stage_with_its_missions()
    {
        Start();
        (User.LastSelectedTier, User.LastSelectedLevelId) = (eTier.tier1, 1);
        User.SaveData();
        // Unlike Start, this restart registers the real scenes and loads the garage itself, which
        // has to cope with the saved tier and level.
        World.Current.Clear();
        Boot.Start();
        Content.GameScenes.Register();
        Scenes.Load((int)CGame.eLevel.Garage);
        Frames(6);
        World.Current.Clear();
        Scenes.Reset();
        Assert.True(User.IsloggedIn);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Who_signs_in_has_a_copy_on_the_server_and_can_go_back_to_it()
    {
        Start();
        PluginManager.social!.SocialAdapters[eSocialAdapter.Facebook] = new SignedIn();
        PluginManager.social.SetDefaultAdapter(eSocialAdapter.Facebook);
        User.SetSocialUserName();
        Frames(3);
        Assert.Equal(("Ann", true), (User.Name, User.IsSocialNameSet));

        User.PlayCount = 8;
        User.NeedToSaveUserEnabled = true;
        // With true the local profile is sent to the server; with false, further down, the
        // server's copy replaces it. The waiting flag falls only once the answer has been handled
        // in a later frame.
        User.SERVER_UpdateUserSaveData(holdMyData: true);
        Assert.True(User.IsWaitingForUpdateUserSaveData);
        Frames(3);
        Assert.False(User.IsWaitingForUpdateUserSaveData);

        // The local count goes on to 9 while the server still has 8, so the 8 at the end can only
        // come from its copy.
        User.PlayCount = 9;
        User.OnParamChanged();
        Frames(1);
        User.SERVER_GetFBUser("ann");
        Frames(3);
        Assert.NotNull(GUI_2D.Instance!.Get<GUI_FBLoggedIn>());
        User.SERVER_UpdateUserSaveData(holdMyData: false);
        Frames(3);
        Assert.Equal(8, User.PlayCount);
        Assert.Empty(Errors);
    }

    private static void Frames(int count)
    {
        for (int i = 0; i < count; i++) GameLoop.Frame(1 / 60f);
    }
}
