namespace Sorvik.Engine;

/// <summary>
/// A coroutine that can be restarted during a drive without allocating, because a finished C# iterator reuses itself.
/// It takes no arguments: pass values through the owner's fields.
/// </summary>
public sealed class ReusableRoutine(IEnumerable<Wait> steps)
{
    private Routine routine = new(null!, null!) { IsRunning = false };

    public bool IsRunning => routine.IsRunning;

    /// <summary>Like <see cref="Component.Run"/>, but stops the previous run first.</summary>
    public void Start(Component host)
    {
        Stop();
        // When restarted from inside its own step, the old iterator is still on the stack and can't be reused.
        if (routine.Advancing) routine = new Routine(host, steps.GetEnumerator());
        else (routine.Host, routine.Steps, routine.IsRunning) = (host, steps.GetEnumerator(), true);
        World.Current.Routines.Start(routine);
    }

    public void Stop() => routine.Stop();
}
