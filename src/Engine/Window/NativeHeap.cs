using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>
/// The software renderer frees and allocates megabytes in every frame.
/// By default glibc returns such memory to the system each time, which makes frames two to three times as long.
/// </summary>
public static partial class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;
    private const int MostArenas = -8;

    /// <summary>The window calls this too, but it works best before other threads have begun.</summary>
    public static void Keep()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(TrimThreshold, 256 << 20);
            // Large pictures get memory of their own, so that they leave no gaps. No frame of a drive needs such large pieces.
            SetOption(MapThreshold, 1 << 20);
            // By default nearly every thread gets an arena of its own, and Release can't return the end of any but the first. Threads come
            // and go, so these ends added up to a hundred megabytes over an evening.
            SetOption(MostArenas, 1);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException)
        {
            // Not glibc, so there is nothing to tune.
        }
    }

    /// <summary>Returns all unused memory to the system, .NET's and the drivers'. It takes a tenth of a second.</summary>
    public static void Release()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();
        Device.DeleteDiscarded();
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            Trim(0);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException)
        {
            // Not glibc.
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
