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
