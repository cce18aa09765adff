using System.Globalization;
using Sorvik.Engine;

namespace Sorvik.Roadrot;

/// <summary>The start options. Players use few of them; automated plays set most.</summary>
public sealed record StartOptions
{
    /// <summary>Where the player's files are kept; empty for the system's default folder.</summary>
    public string DataFolder { get; init; } = "";

    /// <summary>The window's size; 0 chooses one that suits the display.</summary>
    public int Width { get; init; }
    public int Height { get; init; }
    public bool FullScreen { get; init; }
    public bool IsDeveloper { get; init; }
    public bool NoWindow { get; init; }

    /// <summary>Draws without needing a display.</summary>
    public bool Offscreen { get; init; }

    /// <summary>Mixes the sound into memory with so many samples a second, for <see cref="AudioMixer.SamplesMixed"/>; 0 doesn't.</summary>
    public int MixingRate { get; init; }

    /// <summary>The automated player; null in the real game.</summary>
    public IPilot? Pilot { get; init; }

    public const string Usage = """
        Roadrot: drive, shoot, get out alive.
          --data DIR        keep the player's files there
          --size 1280x720   the window's size
          --full-screen
          --developer       a local social sign-in, and the developers' keys
        """;

    /// <summary>Parses the command line; null when it is invalid.</summary>
    public static StartOptions? Read(ReadOnlySpan<string> args)
    {
        var options = new StartOptions();
        for (int i = 0; i < args.Length; i++)
        {
            string? next = i + 1 < args.Length ? args[i + 1] : null;
            switch (args[i])
            {
                case "--full-screen":
                    options = options with { FullScreen = true };
                    break;
                case "--developer":
                    options = options with { IsDeveloper = true };
                    break;
                case "--data" when next != null:
                    options = options with { DataFolder = next };
                    i++;
                    break;
                case "--size" when next?.Split('x') is [var width, var height]
                    && int.TryParse(width, CultureInfo.InvariantCulture, out int w)
                    && int.TryParse(height, CultureInfo.InvariantCulture, out int h):
                    options = options with { Width = Math.Clamp(w, 320, 16384), Height = Math.Clamp(h, 240, 16384) };
                    i++;
                    break;
                default:
                    return null;
            }
        }
        return options;
    }
}

/// <summary>An automated player that uses the same input as a person.</summary>
public interface IPilot
{
    /// <summary>
    /// Called first of all, to set the random seed and the date. Returns false to run a scene of its own instead of the game.
    /// </summary>
    bool Prepare();

    /// <summary>Called when the window is open, to build the pilot's own scene.</summary>
    void Begin();

    /// <summary>Called when the game's data and scenes are ready; chooses where the game begins.</summary>
    void LoadFirstScene();

    /// <summary>Called before each frame. Returns its length in seconds, or null to end the program.</summary>
    float? NextFrame();

    /// <summary>Whether frames follow each other without a pause.</summary>
    bool IsHurried { get; }

    /// <summary>Called after drawing, while the frame can still be captured.</summary>
    void FrameEnded();
}
