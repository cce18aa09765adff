/*
 * Keeps the callbacks in one list, where Step calls those that are due and StopAll only marks
 * entries as over, so that indices hold during a round until Tidy drops them.
 */
namespace Sorvik.Engine;

/// <summary>Delayed callbacks in game time. They keep running while their object is inactive.</summary>
public sealed class Timers
{
    private readonly record struct Timer(Component Owner, double Due, float Interval, Action Call, bool Over = false);

    private readonly List<Timer> timers = new(16);

    internal void Add(Component owner, float seconds, float interval, Action call) =>
        timers.Add(new Timer(owner, Clock.Time + seconds, interval, call));

    internal void StopAll(Component owner)
    {
        for (int i = 0; i < timers.Count; i++)
            if (timers[i].Owner == owner) timers[i] = timers[i] with { Over = true };
    }

    internal void Step()
    {
        // A timer that a callback adds lies beyond this count and waits for the next step.
        int count = timers.Count;
        for (int i = 0; i < count; i++)
        {
            var timer = timers[i];
            if (timer.Over || Clock.Time < timer.Due) continue;
            // Stored before the call, so a StopAll inside it is not overwritten. An interval of 0
            // or less means one call. Late repeats catch up one per step: due 1.0, interval 0.5,
            // at time 2.2 gives 1.5, due again next step.
            timers[i] = timer with { Due = timer.Due + timer.Interval, Over = timer.Interval <= 0 };
            try
            {
                timer.Call();
            }
            catch (Exception error)
            {
                Log.Error($"A timer of {timer.Owner.GetType().Name}", error);
            }
        }
        Tidy();
    }

    internal void Tidy() => timers.RemoveAll(static timer => timer.Over);
}
