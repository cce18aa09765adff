using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The player is told that nothing is saved, wherever he is, and the save is made up for as soon as there is room.</summary>
public sealed class FullDiskTests : RunFixture
{
    private readonly string folder = Directory.CreateTempSubdirectory("roadrot").FullName, obstacle;

    public FullDiskTests()
    {
        obstacle = Path.Combine(folder, "settings.txt.new");
        Settings.Open(folder);
        User.ID = 7;
        Workshop.Lessons.SkipMenus();
    }

    public override void Dispose()
    {
        Settings.Close();
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    /// <summary>A folder in the new file's place stops an administrator too, unlike missing permissions.</summary>
    private void FillDisk()
    {
        Settings.Flush();
        Directory.CreateDirectory(obstacle);
        Settings.Set("count", Settings.GetInt("count") + 1);
        Settings.Flush();
        Assert.True(Settings.IsFailing);
    }

    private static void ReadWarning()
    {
        Until(static () => GUI_2D.Instance!.GetActualGUI() is GUI_InfoPopup { IsAtRest: true }, 20);
        Press(Key.Enter);
        Until(static () => !IsOpen<GUI_InfoPopup>(), 1);
        Seconds(8);
        Assert.False(IsOpen<GUI_InfoPopup>());
    }

    [Fact]
    public void In_the_menus()
    {
        EnterMenus();
        FillDisk();
        ReadWarning();
        Directory.Delete(obstacle);
        Seconds(6);
        Assert.True(SpinWait.SpinUntil(static () => !Settings.IsFailing, 30_000));
        // The game looks at it once a frame, and the write may have ended behind the last one.
        Seconds(FrameTime);
        // A save that is still being written moves the file aside for a moment.
        Settings.Flush();
        Assert.Contains("int\tcount\t1\n", File.ReadAllText(Path.Combine(folder, Settings.FileName)));

        FillDisk();
        ReadWarning();
    }

    [Fact]
    public void A_league_result_is_written_as_soon_as_there_is_room_without_another_request()
    {
        string accounts = Path.Combine(folder, "accounts.json"), noRoom = accounts + ".new";
        var server = new Server.GameServer(accounts, PlatformData.ServerTag, ServerBalances.BuiltIn(forServer: true));
        Post(("cmd", "1004"), ("userID", "7"));
        Directory.CreateDirectory(noRoom);
        Post(("cmd", "1002"), ("userID", "7"), ("level", "20001"), ("score", "4321"));
        Assert.DoesNotContain("4321", File.ReadAllText(accounts));
        Directory.Delete(noRoom);
        Assert.True(SpinWait.SpinUntil(IsWritten, 60_000));

        bool IsWritten()
        {
            try
            {
                return File.ReadAllText(accounts).Contains("4321");
            }
            catch (FileNotFoundException)
            {
                // For a moment there is none: the last one has been set aside, and the next one has no name yet.
                return false;
            }
        }

        void Post(params (string Name, string Value)[] fields)
        {
            var form = fields.ToDictionary(static field => field.Name, static field => field.Value);
            ServerCommunication.AddTag(form);
            server.Answer(System.Text.Encoding.ASCII.GetBytes(
                string.Join('&', form.Select(static field => $"{field.Key}={Uri.EscapeDataString(field.Value)}"))));
        }
    }

    [Fact]
    public void After_a_run_and_not_at_the_wheel()
    {
        StartParked();
        FillDisk();
        Seconds(3);
        Assert.False(IsOpen<GUI_InfoPopup>());
        Car._actualFuel = 0;
        ReadWarning();
        Assert.True(IsOpen<GUI_Results>());
    }

    [Fact]
    public void In_the_next_scene_if_this_one_ends()
    {
        StartServer();
        StartParked();
        FillDisk();
        Run.ChangeState(GameLogic.eState.paused);
        Answer<GUI_Pause>(static pause => pause.OnGarage);
        Until(static () => Scenes.CurrentName == "Garage", 5);
        ReadWarning();
    }
}
