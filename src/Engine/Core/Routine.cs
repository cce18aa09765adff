namespace Sorvik.Engine;

/// <summary>A running routine: a handle to wait for it or to stop it. Clean-up belongs in its <c>finally</c>, which always runs.</summary>
public sealed class Routine
{
    internal Component Host;
    internal IEnumerator<Wait> Steps;
    internal Routine? Parent;
    internal Wait Waiting;
    internal double Until;
    internal int NotBeforeFrame;
    internal bool Advancing;

    internal Routine(Component host, IEnumerator<Wait> steps) => (Host, Steps) = (host, steps);

    public bool IsRunning { get; internal set; } = true;

    /// <summary>Ends it where it stands, together with whatever waits for it.</summary>
    public void Stop() => World.Current.Routines.Stop(this);
}
