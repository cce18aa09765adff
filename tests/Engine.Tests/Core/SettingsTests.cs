/*
 * Checks that settings survive restarts, damaged or locked files, failed writes and a killed
 * process. Each test works in its own temporary folder, while Settings itself is static, so it has
 * to be closed before the folder goes. A save writes settings.txt.new on its way to settings.txt
 * and keeps the save before it as settings-previous.txt; most tests spoil, block or hold one of
 * these and then open the store again. File permissions are tested only on Linux, and the slow
 * test runs SettingsSaver as a separate process.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using System.Security.Cryptography;
using System.Text;

namespace Sorvik.Engine.Tests;

public sealed partial class SettingsTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("settings").FullName;

    public void Dispose()
    {
        // Close still saves what was set, so it has to come before the folder is deleted.
        Settings.Close();
        Directory.Delete(folder, recursive: true);
    }

    private static void Quiet(string level, string text) { }

    /// <summary>
    /// Close saves and Open reads again, so the asserts after it see what came back from the disk.
    /// </summary>
    private void Restart()
    {
        Settings.Close();
        Settings.Open(folder);
    }

    [Fact]
    public void A_file_of_the_first_versions_is_still_read()
    {
        // The text is spelled out here, so a change to the writer can't hide a reader that no
        // longer takes this layout.
        File.WriteAllText(Path.Combine(folder, "settings.txt"),
            "int\tcash\t250\nsum\t1B8B0AD992F40F428D302898D8028EBACA50CBA98EFA7BFA50667A17A6F5B693\n");
        Settings.Open(folder);
        Assert.Equal(250, Settings.GetInt("cash"));
    }

    [Fact]
    public void Every_kind_of_value_survives_a_restart()
    {
        // Reversed, the low surrogates come before the high ones, so none of them forms a pair.
        // Plain UTF-8 would replace such lone units, and the text would not come back the same.
        string allUnits = string.Concat(Enumerable.Range(0, 0x10000).Select(unit => (char)unit).Reverse());
        Settings.Open(folder);
        Settings.Set("whole", int.MinValue);
        Settings.Set("real", 0.1f);
        // The key contains a tab and a line break, the very characters that separate fields and
        // lines in the file.
        Settings.Set("text\twith\nbreaks", allUnits);
        Settings.Set("gone", 1);
        Settings.Delete("gone");
        Restart();

        Assert.Equal(int.MinValue, Settings.GetInt("whole"));
        Assert.Equal(0.1f, Settings.GetFloat("real"));
        Assert.Equal(allUnits, Settings.GetText("text\twith\nbreaks"));
        Assert.False(Settings.Has("gone"));
        // "real" holds a float, so asking for it as an int gives the fallback.
        Assert.Equal(7, Settings.GetInt("real", 7));
    }

    [Fact]
    public void The_game_loop_saves_what_a_frame_changed()
    {
        Settings.Open(folder);
        Settings.Set("a", 1);
        GameLoop.Frame(0);
        // The save may finish after the frame has returned, so this waits up to 10 seconds for the
        // file.
        for (int tries = 0; tries < 1000 && !File.Exists(Path.Combine(folder, "settings.txt")); tries++) Thread.Sleep(10);
        Assert.Equal(1, new SettingsFile(folder).Read()["a"]);
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("flipped")]
    [InlineData("empty")]
    [InlineData("foreign")]
    public void A_damaged_file_is_set_aside_and_the_last_good_copy_read(string damage)
    {
        Settings.Open(folder);
        Settings.Set("a", 1);
        Settings.Flush();
        // Restart saves this as a second version, so settings.txt holds 2 and the copy before it
        // holds 1, the value expected after the damage.
        Settings.Set("a", 2);
        Restart();

        string path = Path.Combine(folder, "settings.txt");
        byte[] bytes = File.ReadAllBytes(path);
        if (damage == "cut") bytes = bytes[..^9];
        if (damage == "flipped") bytes[6] ^= 1;
        if (damage == "empty") bytes = [];
        if (damage == "foreign") bytes = [0xFF, 0xFE, 0, 0, 1, 2, 3];
        File.WriteAllBytes(path, bytes);

        string log = "";
        void Note(string level, string text) => log += $"{level}: {text}\n";
        Log.Written += Note;
        Restart();
        Log.Written -= Note;

        Assert.Equal(1, Settings.GetInt("a"));
        Assert.Contains("settings.txt can't be read", log);
        // The damaged bytes are kept unchanged under another name, not thrown away.
        Assert.Equal(bytes, File.ReadAllBytes(Path.Combine(folder, "settings.damaged-1.txt")));

        Settings.Set("a", 3);
        Restart();
        Assert.Equal(3, Settings.GetInt("a"));
    }

    [Fact]
    public void A_line_that_makes_no_sense_costs_only_itself()
    {
        // The sum fits, so the file as a whole is accepted and each line is judged alone.
        // 99999999999 is beyond the int limit of 2147483647, so "cash" gives the fallback -1; the
        // backslash sequence in "name" comes back as it stands.
        string body = "int\tcash\t99999999999\nint\tgold\t25\ntext\tname\tAnn\\00\nbox\n";
        string sum = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(body)));
        File.WriteAllText(Path.Combine(folder, "settings.txt"), $"{body}sum\t{sum}\n");
        Log.Written += Quiet;
        Settings.Open(folder);
        Log.Written -= Quiet;
        Assert.Equal((-1, 25, "Ann\\00"), (Settings.GetInt("cash", -1), Settings.GetInt("gold"), Settings.GetText("name")));
    }

    /// <summary>As a virus scanner or a backup does.</summary>
    [Fact]
    public void What_another_program_holds_for_a_moment_is_read_and_written_all_the_same()
    {
        Settings.Open(folder);
        Settings.Set("a", 1);
        Settings.Close();
        Hold("settings.txt");
        Settings.Open(folder);
        Assert.Equal(1, Settings.GetInt("a"));

        Settings.Set("a", 2);
        // Creates the file that the next save wants to write to, and keeps it locked.
        Hold("settings.txt.new");
        Settings.Flush();
        Assert.False(Settings.IsFailing);
        Restart();
        Assert.Equal(2, Settings.GetInt("a"));

        void Hold(string name)
        {
            // Another thread lets go after 100 ms, when the caller is normally already inside Open
            // or Flush; these must outlast the lock instead of giving up at once.
            var held = File.Open(Path.Combine(folder, name), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            Task.Delay(100).ContinueWith(_ => held.Dispose());
        }
    }

    /// <summary>
    /// Changes the user for file access of the calling thread only. It returns the previous user,
    /// which is ignored here because a privileged process goes back to 0.
    /// </summary>
    [LibraryImport("libc")]
    private static partial int setfsuid(int user);

    /// <summary>As after a restored backup, or while another program keeps the file: a new game would look as if the old one were lost.</summary>
    [Theory]
    [InlineData("the file")]
    [InlineData("the folder")]
    [InlineData("nothing")]
    public void What_may_not_be_read_is_told_and_left_as_it_is(string forbidden)
    {
        if (!OperatingSystem.IsLinux()) return;
        Settings.Open(folder);
        Settings.Set("a", 1);
        Settings.Close();
        string path = Path.Combine(folder, Settings.FileName);
        byte[] before = File.ReadAllBytes(path);
        const UnixFileMode Everything = (UnixFileMode)0x1FF;
        File.SetUnixFileMode(folder, forbidden == "the folder" ? UnixFileMode.None : Everything);
        if (forbidden == "the file") File.SetUnixFileMode(path, UnixFileMode.None);
        // In the "nothing" case the permissions are fine, but the file stays locked during the
        // whole call to Open, so waiting doesn't help.
        using var held = forbidden == "nothing" ? File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None) : null;
        // An administrator may read everything, so this thread works as nobody.
        if (Environment.IsPrivilegedProcess) _ = setfsuid(65534);
        var failure = Record.Exception(() => Settings.Open(folder));
        if (Environment.IsPrivilegedProcess) _ = setfsuid(0);
        held?.Dispose();
        File.SetUnixFileMode(folder, Everything);

        Assert.Contains(Settings.FileName, Assert.IsType<StartFailure>(failure).Message);
        // After the refused start, setting and flushing must not touch the disk: the file keeps
        // its bytes, and no new or set-aside file appears beside it.
        Settings.Set("a", 2);
        Settings.Flush();
        if (forbidden == "the file") File.SetUnixFileMode(path, Everything);
        Assert.Equal(before, File.ReadAllBytes(path));
        Assert.Single(Directory.GetFiles(folder));
    }

    private static readonly string[] states = ["whole", "cut", "empty", "rubbish", "missing", "unreadable"];

    /// <summary>
    /// Pairs each state of the current file with each state of the previous one, 36 cases in all.
    /// </summary>
    public static IEnumerable<object[]> Copies => from current in states from previous in states select new object[] { current, previous };

    /// <summary>A new game begins without a word only where there has been none.</summary>
    [Theory]
    [MemberData(nameof(Copies))]
    public void A_save_is_found_in_either_copy_or_its_loss_is_told(string current, string previous)
    {
        if (!OperatingSystem.IsLinux()) return;
        Settings.Open(folder);
        // Leaves 2 in the current file and 1 in the previous one, so the value read later tells
        // which copy was used.
        Settings.Set("a", 1);
        Settings.Flush();
        Settings.Set("a", 2);
        Settings.Close();
        Spoil("settings.txt", current);
        Spoil("settings-previous.txt", previous);
        File.SetUnixFileMode(folder, (UnixFileMode)0x1FF);
        string log = "";
        void Note(string level, string text) => log += text;
        Log.Written += Note;
        if (Environment.IsPrivilegedProcess) _ = setfsuid(65534);
        var failure = Record.Exception(() => Settings.Open(folder));
        if (Environment.IsPrivilegedProcess) _ = setfsuid(0);
        Log.Written -= Note;

        bool isNew = (current, previous) == ("missing", "missing");
        // An unreadable current file counts even if the previous one is whole, because it may hold
        // the newer save. An unreadable previous file matters only when the current one is not
        // whole.
        bool isHidden = current == "unreadable" || current != "whole" && previous == "unreadable";
        if (current == "whole" || previous == "whole" && !isHidden || isNew)
        {
            Assert.Null(failure);
            Assert.Equal(current == "whole" ? 2 : isNew ? 0 : 1, Settings.GetInt("a"));
            return;
        }
        string told = Assert.IsType<StartFailure>(failure).Message;
        if (isHidden) return;
        string[] kept = [.. Directory.GetFiles(folder, "*.damaged-1.txt").Select(Path.GetFileName)!];
        // Each copy that existed is set aside: "cut" with "missing" leaves one such file, "cut"
        // with "empty" leaves two. The message has to name them all.
        Assert.Equal((current == "missing" ? 0 : 1) + (previous == "missing" ? 0 : 1), kept.Length);
        Assert.All(kept, name => Assert.Contains(name, told));
        Assert.DoesNotContain("is used", log);
        // With the damaged files out of the way, the second start succeeds and begins at 0.
        Settings.Open(folder);
        Assert.Equal(0, Settings.GetInt("a"));
    }

    [SupportedOSPlatform("linux")]
    private void Spoil(string name, string how)
    {
        string path = Path.Combine(folder, name);
        if (how == "cut") File.WriteAllBytes(path, File.ReadAllBytes(path)[..^9]);
        if (how == "empty") File.WriteAllText(path, "");
        if (how == "rubbish") File.WriteAllBytes(path, [0xFF, 0xFE, 0, 0, 1, 2, 3]);
        if (how == "missing") File.Delete(path);
        // 0x1B6 lets everyone read and write, since Open runs as another user; a missing file has
        // no permissions to set.
        if (how == "unreadable") File.SetUnixFileMode(path, UnixFileMode.None);
        else if (how != "missing") File.SetUnixFileMode(path, (UnixFileMode)0x1B6);
    }

    [Fact]
    public void A_deleted_folder_is_made_again_with_everything_in_it()
    {
        Settings.Open(folder);
        Settings.Set("a", 1);
        Settings.Flush();
        // Nothing changes after the Flush, so the restart has to notice by itself that the files
        // are gone.
        Directory.Delete(folder, recursive: true);
        Restart();
        Assert.Equal(1, Settings.GetInt("a"));
    }

    [Fact]
    public void A_read_only_save_from_a_backup_is_played_on()
    {
        for (int saves = 1; saves <= 4; saves++)
        {
            Settings.Open(folder);
            Settings.Set("a", saves);
            Settings.Close();
            // After the second save both the current and the previous file exist, so saves 3 and 4
            // have to replace read-only files in both places.
            if (saves == 2)
                foreach (string file in Directory.GetFiles(folder)) File.SetAttributes(file, FileAttributes.ReadOnly);
        }
        Settings.Open(folder);
        Assert.Equal(4, Settings.GetInt("a"));
    }

    [Fact]
    public void A_write_that_failed_is_made_up_for()
    {
        Settings.Open(folder);
        string blocked = Path.Combine(folder, "settings.txt.new");
        // A folder under the name of the file to be written makes the save fail, whoever runs the
        // test.
        Directory.CreateDirectory(blocked);
        Log.Written += Quiet;
        Settings.Set("a", 1);
        Settings.Flush();
        Log.Written -= Quiet;
        // It is still held when the player quits.
        var release = new Thread(() =>
        {
            Thread.Sleep(50);
            Directory.Delete(blocked);
        });
        // The block goes only after about 50 ms, so closing has to keep trying to save the value
        // that Flush could not write.
        release.Start();
        Restart();
        release.Join();
        Assert.Equal(1, Settings.GetInt("a"));
    }

    /// <summary>A save is guaranteed once the saver has printed its number; later saves may or may not be there.</summary>
    [Fact]
    [Trait("Category", "Slow")]
    public void Killed_at_any_moment_the_store_holds_the_last_finished_save()
    {
        string tests = typeof(SettingsSaver).Assembly.Location, program = Environment.ProcessPath!;
        // If the running program has another name than the test assembly, a host such as dotnet
        // runs it, and the saver needs the same host.
        bool needsSdk = Path.GetFileNameWithoutExtension(program) != Path.GetFileNameWithoutExtension(tests);
        // Without the SDK these tests run under Wine, where each start of a program takes long.
        int rounds = needsSdk ? 200 : 20;
        var random = new Random(1);
        int last = 0;
        for (int round = 0; round < rounds; round++)
        {
            var start = needsSdk ? new ProcessStartInfo("dotnet", ["exec", tests, folder]) : new ProcessStartInfo(program, [folder]);
            start.RedirectStandardOutput = true;
            // It is killed, and its runtime would leave sockets and pipes behind.
            start.Environment["DOTNET_EnableDiagnostics"] = "0";
            using var saver = Process.Start(start)!;
            // Waits for the first number, so the kill never falls into the start of the runtime
            // and each round has at least one finished save.
            last = int.Parse(saver.StandardOutput.ReadLine()!);
            Thread.Sleep(TimeSpan.FromMilliseconds(random.NextDouble() * 40));
            saver.Kill();
            // A truncated last line does not count as a finished save.
            string[] said = saver.StandardOutput.ReadToEnd().Split('\n');
            // "5\n7\n1" splits into 5, 7 and 1, and the second from the end is 7. Without a line
            // break there is no complete line, and the number read before stays.
            if (said.Length > 1) last = int.Parse(said[^2]);
            saver.WaitForExit();

            int errors = Log.ErrorCount;
            Settings.Open(folder);
            int count = Settings.GetInt("count");
            // After 5 is printed, 6 is saved without printing, and 7 may be on the disk before its
            // line is out. So 7 is a valid result, and the limit of 8 leaves one to spare.
            Assert.InRange(count, last, last + 3);
            // The text is derived from the number, so a match shows that both values come from the
            // same save.
            Assert.Equal(SettingsSaver.TextOf(count), Settings.GetText("text"));
            Assert.Equal(errors, Log.ErrorCount);
            Settings.Close();
        }
        Assert.True(last > rounds);
    }
}
