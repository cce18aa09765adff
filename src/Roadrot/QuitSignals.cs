using System.Runtime.InteropServices;

namespace Sorvik.Roadrot;

/// <summary>Ctrl+C, a closed terminal and a system that shuts down end the game as closing its window does: with a last save.</summary>
internal sealed class QuitSignals : IDisposable
{
    /// <summary>A game that hangs must still be stoppable; Windows allows a closing console five seconds.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(4);

    private readonly ManualResetEventSlim saved = new();
    private readonly PosixSignalRegistration[] registrations;
    private volatile bool isAsked;

    public QuitSignals()
    {
        PosixSignal[] signals = [PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGINT];
        registrations = Array.ConvertAll(signals, signal => PosixSignalRegistration.Create(signal, OnSignal));
    }

    public bool IsAsked => isAsked;

    /// <summary>Runs on a thread of its own. It waits, because Windows ends the process as soon as the handler returns.</summary>
    private void OnSignal(PosixSignalContext signal)
    {
        isAsked = true;
        signal.Cancel = saved.Wait(patience);
    }

    /// <summary>Called when everything is on the disk.</summary>
    public void Dispose()
    {
        saved.Set();
        foreach (var registration in registrations) registration.Dispose();
    }
}
