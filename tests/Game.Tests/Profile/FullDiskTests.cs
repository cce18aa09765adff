using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>A folder whose saves fail.</summary>
public sealed class FullDiskTests : RewardFixture
{
    private readonly string folder = Directory.CreateTempSubdirectory("roadrot").FullName;

    public override void Dispose()
    {
        Settings.Close();
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void The_player_is_told_once_and_the_save_is_made_up_for()
    {
        // Block the new file with a folder: unlike missing permissions, that also stops an administrator.
        string obstacle = Directory.CreateDirectory(Path.Combine(folder, "settings-new.txt")).FullName;
        Settings.Open(folder);
        (CGame.Level, CGame.Instance!._started) = (CGame.eLevel.Garage, true);
        Save(1);
        Ready<GUI_InfoPopup>();
        Key(Engine.Key.Enter);
        Wait(1);
        Save(2);
        Wait(1);
        Assert.Null(Screens.Get<GUI_InfoPopup>());
        Assert.Single(Errors);

        Directory.Delete(obstacle);
        Settings.Open(folder);
        Assert.Equal(2, Settings.GetInt("count"));

        static void Save(int count)
        {
            Settings.Set("count", count);
            Settings.Flush();
        }
    }
}
