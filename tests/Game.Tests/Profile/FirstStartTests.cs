using Sorvik.Engine;
using Sorvik.Server;

namespace Sorvik.Game.Tests;

/// <summary>The program as a player starts it: with its own server, its own tables and a folder on the disk.</summary>
public sealed class FirstStartTests : ProfileFixture
{
    private readonly string folder = Directory.CreateTempSubdirectory("roadrot").FullName;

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
        ServerLink.LocalServer = new GameServer(Path.Combine(folder, "accounts.json"), ServerLink.Tag, ServerBalances.BuiltIn(), () => Clock.Now).Answer;
        Boot.Start();
        new Node("root").Add<CGame>();
        new Node("screens").Add<GUI_2D>();
        ServerCommunication.Instance.Login();
        for (int i = 0; i < 10; i++) GameLoop.Frame(1 / 60f);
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
        GameLoop.Frame(0);
        string profile = User.GetSaveDataStr();
        int id = User.ID;
        Assert.NotEqual(gift, profile);

        Start();
        Assert.Equal((profile, id, keys - 1), (User.GetSaveDataStr(), User.ID, User.Energy_Story.GetEnergies()));
        Assert.Empty(Errors);
    }
}
