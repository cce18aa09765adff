/*
 * Writes a session as steps of a play: seed, clock, start, window size and profile first, then a
 * "frame" line per frame, and on Dispose the expectations about the end state. Input events arrive
 * through Input.EventTaken and are buffered until FrameEnded writes them behind the frame's
 * length. Read and Unpack reverse what Note and Pack write, so each pair must change together.
 */
using System.Globalization;
using System.IO.Compression;
using System.Numerics;
using System.Text;
using Sorvik.Engine;

namespace Sorvik.Play;

/// <summary>Records a person's input, frame by frame, as a play that must reach the same end state.</summary>
public sealed class Recording : IDisposable
{
    private readonly StreamWriter file;
    private readonly StringBuilder events = new();
    private (int Width, int Height) size;

    public Recording(string path, long seed, DateTime clock, string dataFolder)
    {
        file = new StreamWriter(path);
        file.WriteLine($"seed {seed}");
        file.WriteLine($"clock {clock:yyyy-MM-ddTHH:mm:ss}");
        file.WriteLine("start logo");
        NoteSize();
        file.WriteLine($"profile {Pack(dataFolder)}");
        Input.EventTaken += Note;
    }

    /// <summary>Called after each frame with its length.</summary>
    public void FrameEnded(float seconds)
    {
        // Comes first, so that a changed size stands ahead of the frame that ended with it.
        NoteSize();
        file.WriteLine($"frame {Write(seconds)}{events}");
        events.Clear();
    }

    public void Dispose()
    {
        Input.EventTaken -= Note;
        foreach (string line in GameState.Expectations()) file.WriteLine(line);
        file.Dispose();
    }

    private void NoteSize()
    {
        // The field starts as 0 by 0, so the constructor's call writes the first size.
        if (size == (Screen.Width, Screen.Height)) return;
        size = (Screen.Width, Screen.Height);
        file.WriteLine($"window {size.Width} {size.Height}");
    }

    private void Note(InputEvent happened)
    {
        // The leading space separates the event from the word before it. Text goes as hex because
        // a space, ':' or '#' in it would break the line apart: "a b" becomes 612062.
        events.Append(' ').Append(happened.Kind).Append(':').Append(happened.Code)
            .Append(':').Append(Write(happened.Position.X)).Append(':').Append(Write(happened.Position.Y));
        if (happened.Text != null) events.Append(':').Append(Convert.ToHexString(Encoding.UTF8.GetBytes(happened.Text)));
    }

    /// <summary>The event that a recorded word stands for.</summary>
    public static InputEvent Read(Step step, int word)
    {
        string[] parts = step.Words[word].Split(':');
        if (parts.Length < 4 || !Enum.TryParse(parts[0], out InputKind kind) || !int.TryParse(parts[1], out int code)
            || !float.TryParse(parts[2], CultureInfo.InvariantCulture, out float x)
            || !float.TryParse(parts[3], CultureInfo.InvariantCulture, out float y))
            throw step.Fails($"'{step.Words[word]}' is no recorded event");
        return new InputEvent(kind, code, new Vector2(x, y),
            parts.Length > 4 ? Encoding.UTF8.GetString(Convert.FromHexString(parts[4])) : null);
    }

    // Round-trip format: parsing gives back exactly the same number.
    private static string Write(float value) => value.ToString("R", CultureInfo.InvariantCulture);

    /// <summary>Only what the game has saved: its log and its lock are open, and the pictures that it keeps can be taken anew.</summary>
    private static string Pack(string folder)
    {
        string[] saved = Array.FindAll([Settings.FileName, Roadrot.Program.AccountsFile], name => File.Exists(Path.Combine(folder, name)));
        // The step "profile" needs exactly one word, so an empty profile is written as a dash.
        if (saved.Length == 0) return "-";
        using var memory = new MemoryStream();
        // The archive must be disposed before the bytes are taken, because it writes its directory
        // only then.
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create))
            foreach (string name in saved) zip.CreateEntryFromFile(Path.Combine(folder, name), name);
        return Convert.ToBase64String(memory.ToArray());
    }

    public static void Unpack(string profile, string folder)
    {
        if (profile == "-") return;
        using var memory = new MemoryStream(Convert.FromBase64String(profile));
        ZipFile.ExtractToDirectory(memory, folder, overwriteFiles: true);
    }
}
