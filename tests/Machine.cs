using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using SDL;
using Sorvik.Engine;
using Xunit.Sdk;
using static SDL.SDL3;

namespace Sorvik;

/// <summary>
/// What some tests need beside the SDK. Where it is missing they are skipped, and their names then say what to install. CI tries
/// both: with everything none may be skipped, and with nothing none may fail.
/// </summary>
internal static class Machine
{
    /// <summary>Null when pictures can be drawn without a display.</summary>
    public static readonly string? DrawingHint =
        OperatingSystem.IsMacOS() ? "not on a Mac, which opens windows only on a program's main thread, and tests run on another"
        : CanDraw() ? null
        : OperatingSystem.IsLinux() ? "to run it, install OpenGL (on Debian: apt-get install libegl1 libgl1)"
        : "to run it, install a display driver with OpenGL 3.3";

    /// <summary>Thai is the first script that the game's own typeface lacks.</summary>
    private const int FirstAsian = 0xE00;

    /// <summary>
    /// Null when there are the fonts that the screens were laid out with. In others some letters are wider, so that lines break elsewhere.
    /// </summary>
    public static readonly string? FontHint =
        SystemFont.Japanese.Typeface?.FamilyName == "Noto Sans CJK JP" && SystemFont.Thai.Typeface?.FamilyName is "Loma" or "Noto Sans Thai"
        ? null
        : "to run it, install the fonts Noto Sans CJK and Loma (on Debian: apt-get install fonts-noto-cjk fonts-tlwg-loma-otf)";

    /// <summary>Whether the letter can be drawn, or could be with the missing fonts: each language names the others in their own letters.</summary>
    public static bool CanWrite(Rune letter) => FontFace.Bold.Has(letter.Value) || FontHint != null && letter.Value >= FirstAsian;

    public static string? NameOf(string test, string? hint) => hint == null ? null : $"{test}: {hint}";

    /// <summary>Tries it, because OpenGL's library is often installed without a driver.</summary>
    private static unsafe bool CanDraw()
    {
        if (OperatingSystem.IsLinux()) SDL_SetHint("SDL_VIDEO_DRIVER", "offscreen");
        try
        {
            if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) return false;
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
            var window = SDL_CreateWindow("test", 1, 1, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
            return window != null && SDL_GL_CreateContext(window) != null;
        }
        finally
        {
            SDL_Quit();
        }
    }
}

/// <summary>A test that draws.</summary>
public sealed class PictureFactAttribute : FactAttribute
{
    public PictureFactAttribute([CallerMemberName] string test = "") =>
        (Skip, DisplayName) = (Machine.DrawingHint, Machine.NameOf(test, Machine.DrawingHint));
}

public sealed class PictureTheoryAttribute : TheoryAttribute
{
    public PictureTheoryAttribute([CallerMemberName] string test = "") =>
        (Skip, DisplayName) = (Machine.DrawingHint, Machine.NameOf(test, Machine.DrawingHint));
}

/// <summary>A theory about letters. Only its rows of <see cref="AsianDataAttribute"/> are skipped.</summary>
public sealed class LetterTheoryAttribute : TheoryAttribute
{
    public LetterTheoryAttribute([CallerMemberName] string test = "") => DisplayName = Machine.NameOf(test, Machine.FontHint);
}

/// <summary>A row that needs letters which the game's own typeface lacks.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class AsianDataAttribute : DataAttribute
{
    private readonly object[] row;

    public AsianDataAttribute(params object[] row) => (this.row, Skip) = (row, Machine.FontHint);

    public override IEnumerable<object[]> GetData(MethodInfo test) => [row];
}
