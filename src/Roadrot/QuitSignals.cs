using System.Runtime.InteropServices;
using Sorvik.Engine;

namespace Sorvik.Roadrot;

/// <summary>Lets Ctrl+C, a closed terminal and a system shutdown end the game like closing its window: with a last save.</summary>
internal sealed class QuitSignals : IDisposable
{
    /// <summary>
    /// After this time a game that hangs is ended anyway; Windows allows a closing console five seconds. A slow disk gets more where the
    /// system allows it.
    /// </summary>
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

    /// <summary>Runs on its own thread. It waits, because Windows ends the process as soon as the handler returns.</summary>
    private void OnSignal(PosixSignalContext signal)
    {
        isAsked = true;
        while (!(signal.Cancel = saved.Wait(patience)) && Settings.IsWriting) { }
    }

    /// <summary>Called when everything has been saved.</summary>
    public void EndWait() => saved.Set();

    public void Dispose()
    {
        EndWait();
        foreach (var registration in registrations) registration.Dispose();
    }
}
