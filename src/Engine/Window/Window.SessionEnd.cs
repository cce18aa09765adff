using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Sorvik.Engine;

/// <summary>
/// Windows ends a program at a shutdown or sign-out as soon as its window has answered a message that SDL does not report. So the window
/// listens itself, and saves before it answers.
/// </summary>
public sealed unsafe partial class Window
{
    private const uint EndSession = 0x0016; // WM_ENDSESSION
    private const int Procedure = -4; // GWLP_WNDPROC

    private static nint procedureOfSdl;

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLong(nint window, int index, nint value);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallProcedure(nint procedure, nint window, uint message, nint first, nint second);

    private void ListenToSessionEnd()
    {
        if (!OperatingSystem.IsWindows()) return;
        nint window = SDL_GetPointerProperty(SDL_GetWindowProperties(handle), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
        if (window == 0) return;
        delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint> ours = &OnMessage;
        procedureOfSdl = SetWindowLong(window, Procedure, (nint)ours);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    private static nint OnMessage(nint window, uint message, nint first, nint second)
    {
        // The first parameter is 0 when the user has cancelled the shutdown.
        if (message == EndSession && first != 0 && Current is { } open)
        {
            open.Quit();
            Settings.Flush();
        }
        return CallProcedure(procedureOfSdl, window, message, first, second);
    }
}
