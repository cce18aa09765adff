using System.Text.RegularExpressions;
using SDL;
using static SDL.SDL3;

namespace Sorvik.Engine;

/// <summary>The system's own dialog. It needs neither the game's window nor OpenGL, so it can say that those are missing.</summary>
public static unsafe partial class MessageBox
{
    /// <summary>Returns when the player has closed it, or at once where there is no display.</summary>
    public static void Show(string title, string text)
    {
        try
        {
            string lines = string.Join('\n', text.Split('\n').Select(static line => LongLine().Replace(line, "$1\n").TrimEnd()));
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, lines, null);
        }
        catch (DllNotFoundException)
        {
            // SDL itself is missing. The caller has also printed the text.
        }
    }

    /// <summary>Not every system's dialog breaks lines by itself.</summary>
    [GeneratedRegex(@"(.{1,64})(?: |$)")]
    private static partial Regex LongLine();
}
