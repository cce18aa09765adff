using System.Runtime.InteropServices;

namespace Sorvik.Roadrot;

/// <summary>Lets Ctrl+C, a closed terminal and a system shutdown end the game like closing its window: with a last save.</summary>
internal sealed class QuitSignals : IDisposable
{
    /// <summary>
    /// After this time a game that hangs is ended anyway. Windows allows a closing console five seconds; other systems leave more to a slow
    /// disk, or to a scene that is just being loaded.
    /// </summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(OperatingSystem.IsWindows() ? 4 : 30);

    private readonly ManualResetEventSlim ended = new();
    private readonly PosixSignalRegistration[] registrations;
    private volatile bool isAsked;

    public QuitSignals()
    {
        PosixSignal[] signals = [PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGINT];
        registrations = Array.ConvertAll(signals, signal => PosixSignalRegistration.Create(signal, OnSignal));
    }

    public bool IsAsked => isAsked;

    /// <summary>Runs on its own thread. It waits, because Windows ends the process as soon as the handler returns.</summary>
    private void OnSignal(PosixSignalContext signal)
    {
        isAsked = true;
        signal.Cancel = ended.Wait(patience);
    }

    /// <summary>Called when everything has been saved and tidied up.</summary>
    public void Dispose()
    {
        ended.Set();
        foreach (var registration in registrations) registration.Dispose();
    }
}
