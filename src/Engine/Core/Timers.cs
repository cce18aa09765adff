namespace Sorvik.Engine;

/// <summary>Calls that come after some game time and go on while their object is inactive.</summary>
public sealed class Timers
{
    private sealed class Timer(Component owner, double due, float interval, Action call)
    {
        public readonly Component Owner = owner;
        public readonly float Interval = interval;
        public readonly Action Call = call;
        public double Due = due;
        public bool Over;
    }

    private readonly List<Timer> timers = [];

    internal void Add(Component owner, float seconds, float interval, Action call) =>
        timers.Add(new Timer(owner, Clock.Time + seconds, interval, call));

    internal void StopAll(Component owner)
    {
        foreach (var timer in timers)
            if (timer.Owner == owner) timer.Over = true;
    }

    internal void Step()
    {
        int count = timers.Count;
        for (int i = 0; i < count; i++)
        {
            var timer = timers[i];
            if (timer.Over || Clock.Time < timer.Due) continue;
            if (timer.Interval > 0) timer.Due += timer.Interval;
            else timer.Over = true;
            try
            {
                timer.Call();
            }
            catch (Exception error)
            {
                Log.Error($"A timer of {timer.Owner.GetType().Name}", error);
            }
        }
        timers.RemoveAll(static timer => timer.Over);
    }
}
