using System.Diagnostics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The real program in a process of its own: how it starts, refuses to start and is stopped.</summary>
public sealed class ProgramTests : IDisposable
{
    /// <summary>Milliseconds. On a busy machine everything takes long; only a program that hangs takes so long.</summary>
    private const int Patience = 300_000;

    private readonly string folder = Directory.CreateTempSubdirectory("roadrot").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private static Process Start(string data)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Roadrot.dll");
        // A program that was started with nohup ignores SIGHUP, and so does all that it starts.
        var start = new ProcessStartInfo("env", ["--default-signal=HUP", "dotnet", program, "--data", data, "--size", "320x240"])
        {
            RedirectStandardError = true,
        };
        // Without a display there is no message box either, which would wait for a click.
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        start.Environment["ALSOFT_DRIVERS"] = "null";
        return Process.Start(start)!;
    }

    private static void AssertRefused(string data, string sentence)
    {
        using var game = Start(data);
        bool hasEnded = game.WaitForExit(Patience);
        if (!hasEnded) game.Kill();
        Assert.Contains(sentence, Assert.Single(game.StandardError.ReadToEnd().Trim().Split('\n')));
        Assert.Equal(1, game.ExitCode);
    }

    [Fact]
    public void A_second_instance_is_refused_and_touches_nothing()
    {
        if (!OperatingSystem.IsLinux()) return;
        using var first = FolderLock.Take(folder);
        AssertRefused(folder, "already running");
        Assert.Single(Directory.GetFiles(folder));
    }

    [Fact]
    public void A_folder_that_cannot_be_made_is_told_in_a_sentence()
    {
        if (!OperatingSystem.IsLinux()) return;
        File.WriteAllText(Path.Combine(folder, "file"), "");
        AssertRefused(Path.Combine(folder, "file", "below"), "can't be made");
    }

    [PictureTheory]
    [InlineData("TERM")]
    [InlineData("HUP")]
    public void A_signal_ends_the_game_in_good_order(string signal)
    {
        if (!OperatingSystem.IsLinux()) return;
        using var game = Start(folder);
        try
        {
            Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder, "settings.txt")), Patience));
            Process.Start("sh", ["-c", $"kill -{signal} {game.Id}"]).WaitForExit();
            Assert.True(game.WaitForExit(Patience));
            Assert.Equal(0, game.ExitCode);
        }
        finally
        {
            game.Kill();
        }
    }
}
