/*
 * Advances each iterator until it yields a wait that isn't over yet. Start runs the first step at
 * once; later Step, AfterPhysicsStep and EndOfFrame resume those whose wait is due at that moment.
 * Waits for another coroutine are not polled: its end resumes the waiters directly, while stopping
 * it stops them as well. Steps may start and stop coroutines during a pass, so ended entries only
 * become null in the shared list until EndOfFrame compacts it.
 */
namespace Sorvik.Engine;

/// <summary>
/// The coroutine scheduler, which steps them in start order.
/// Starting one runs it immediately up to its first wait; when one ends, those waiting for it resume in the same frame.
/// </summary>
public sealed class Routines
{
    /// <summary>
    /// In start order, with null for each ended coroutine; loops go by index because a step may
    /// append while they run.
    /// </summary>
    private readonly List<Routine?> running = [];
    private int ended;

    public int Count => running.Count - ended;

    public Routine Start(Component host, IEnumerator<Wait> steps) => Start(new Routine(host, steps));

    internal Routine Start(Routine routine)
    {
        var host = routine.Host;
        if (!host.IsAlive || !host.Node.ActiveInTree)
        {
            Log.Warn($"A routine of {host.GetType().Name} on '{host.Node.Name}' was not started: "
                + $"the object is {(host.IsAlive ? "inactive" : "gone")}");
            routine.IsRunning = false;
            routine.Steps.Dispose();
            return routine;
        }
        running.Add(routine);
        Advance(routine);
        return routine;
    }

    /// <summary>Ends a coroutine and everything that waits for it; all <c>finally</c> blocks run.</summary>
    public void Stop(Routine routine)
    {
        if (!routine.IsRunning) return;
        // Marked as ended first, so that the recursion below returns at once when a parent and its
        // child lead back to each other.
        Finish(routine);
        // A coroutine that stops itself is still on the stack; it is disposed when its step returns.
        if (!routine.Advancing) Dispose(routine);
        // If A waits for B and B for C, stopping C stops B, which in turn stops A. Nested children
        // of a stopped parent end too.
        for (int i = 0; i < running.Count; i++)
            if (running[i] is { } other && (WaitsFor(other, routine) || other.Parent == routine)) Stop(other);
    }

    public void StopAll(Component host)
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i] is { } routine && routine.Host == host) Stop(routine);
    }

    internal void Step() => Resume(Wait.Kind.Frame);
    internal void AfterPhysicsStep() => Resume(Wait.Kind.PhysicsStep);

    internal void EndOfFrame()
    {
        Resume(Wait.Kind.EndOfFrame);
        if (ended == 0) return;
        running.RemoveAll(static routine => routine == null);
        ended = 0;
    }

    private void Resume(Wait.Kind moment)
    {
        // Coroutines added during this pass have already run to their first wait, so they are left
        // for a later one.
        int count = running.Count;
        for (int i = 0; i < count; i++)
            if (running[i] is { Advancing: false } routine && IsDue(routine, moment)) Advance(routine);
    }

    private static bool IsDue(Routine routine, Wait.Kind moment)
    {
        var kind = routine.Waiting.What;
        if (moment != Wait.Kind.Frame) return kind == moment;
        // Frame and timed waits skip the frame in which they began: a wait of zero seconds begun
        // in frame 10 ends in frame 11 at the earliest.
        if (Clock.Frame < routine.NotBeforeFrame) return false;
        return kind switch
        {
            Wait.Kind.Frame => true,
            Wait.Kind.GameTime => Clock.Time >= routine.Until,
            Wait.Kind.RealTime => Clock.RealTime >= routine.Until,
            _ => false,
        };
    }

    private void Advance(Routine routine)
    {
        routine.Advancing = true;
        while (routine.IsRunning)
        {
            bool more;
            try
            {
                more = routine.Steps.MoveNext();
            }
            catch (Exception error)
            {
                Log.Error($"A routine of {routine.Host.GetType().Name} on '{routine.Host.Node.Name}' ended", error);
                more = false;
            }
            // If the step stopped its own coroutine, Stop has already ended the waiters, so they
            // must not be resumed below.
            if (!routine.IsRunning) break;
            if (!more)
            {
                Finish(routine);
                Dispose(routine);
                // Cleared before the waiters run, because one of them may restart a
                // ReusableRoutine, which reuses this object only if it isn't advancing.
                routine.Advancing = false;
                ResumeWaiting(routine);
                return;
            }
            if (!MustWait(routine)) continue;
            routine.Advancing = false;
            return;
        }
        // Stopped from inside its own step.
        routine.Advancing = false;
        Dispose(routine);
    }

    /// <summary>Records what the coroutine waits for; false if that has already happened.</summary>
    private bool MustWait(Routine routine)
    {
        var wait = routine.Waiting = routine.Steps.Current;
        routine.NotBeforeFrame = Clock.Frame + 1;
        switch (wait.What)
        {
            case Wait.Kind.GameTime:
                routine.Until = Clock.Time + wait.Length;
                return true;
            case Wait.Kind.RealTime:
                routine.Until = Clock.RealTime + wait.Length;
                return true;
            case Wait.Kind.Routine:
                return ((Routine)wait.Other!).IsRunning;
            case Wait.Kind.Steps:
                var child = new Routine(routine.Host, (IEnumerator<Wait>)wait.Other!) { Parent = routine };
                running.Add(child);
                Advance(child);
                // A child that ended in its first step couldn't resume this parent, which is still
                // advancing; false makes the parent's own loop go on instead.
                return child.IsRunning;
            default:
                return true;
        }
    }

    private void ResumeWaiting(Routine done)
    {
        if (done.Parent is { IsRunning: true, Advancing: false } parent) Advance(parent);
        for (int i = 0; i < running.Count; i++)
            if (running[i] is { Advancing: false } other && other.Waiting.What == Wait.Kind.Routine && other.Waiting.Other == done)
                Advance(other);
    }

    private static bool WaitsFor(Routine other, Routine routine) =>
        routine.Parent == other || other.Waiting.What == Wait.Kind.Routine && other.Waiting.Other == routine;

    private void Finish(Routine routine)
    {
        routine.IsRunning = false;
        int index = running.IndexOf(routine);
        // Without an entry to clear, counting it would make the number of ended differ from the
        // nulls in the list.
        if (index < 0) return;
        running[index] = null;
        ended++;
    }

    private static void Dispose(Routine routine)
    {
        try
        {
            routine.Steps.Dispose();
        }
        catch (Exception error)
        {
            Log.Error($"Clean-up of a routine of {routine.Host.GetType().Name}", error);
        }
    }
}
