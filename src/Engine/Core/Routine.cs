namespace Sorvik.Engine;

/// <summary>
/// The handle of a running coroutine, to wait for it or stop it. Put clean-up in a <c>finally</c> block, which always runs.
/// </summary>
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

    /// <summary>Stops the coroutine, and any coroutine that is waiting for it.</summary>
    public void Stop() => World.Current.Routines.Stop(this);
}
