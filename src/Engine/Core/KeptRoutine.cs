namespace Sorvik.Engine;

/// <summary>
/// A routine that is started again and again while the player drives, without garbage: an iterator that has ended hands itself out
/// once more. It takes no arguments, so what differs from one start to the next stands in its owner's fields.
/// </summary>
public sealed class KeptRoutine(IEnumerable<Wait> steps)
{
    private Routine routine = new(null!, null!) { IsRunning = false };

    public bool IsRunning => routine.IsRunning;

    /// <summary>Like <see cref="Component.Run"/>; if it still runs, it is stopped first.</summary>
    public void Start(Component host)
    {
        Stop();
        // Started from inside its own step, the old one is still on the stack.
        if (routine.Advancing) routine = new Routine(host, steps.GetEnumerator());
        else (routine.Host, routine.Steps, routine.IsRunning) = (host, steps.GetEnumerator(), true);
        World.Current.Routines.Start(routine);
    }

    public void Stop() => routine.Stop();
}
