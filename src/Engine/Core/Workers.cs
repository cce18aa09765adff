namespace Sorvik.Engine;

/// <summary>
/// Runs a short piece of work on all cores and waits for its end, without allocating: for posing figures, culling triangles
/// and baking light. Only the main thread starts work.
/// </summary>
public static class Workers
{
    private static readonly SemaphoreSlim wake = new(0);
    private static readonly List<Thread> threads = [];
    private static Action<int>? work;
    private static Exception? failure;
    private static int done;

    /// <summary>
    /// The item count in the high half and the next item's index in the low half.
    /// Reading both atomically keeps a thread that wakes late from mistaking the next job for the one it was woken for.
    /// </summary>
    private static long state;

    /// <summary>The number of threads that take part, the caller's included.</summary>
    public static int Threads { get; } = Math.Max(1, Environment.ProcessorCount);

    /// <summary>
    /// Calls <paramref name="body"/> once for each number from 0 up to <paramref name="times"/>, in any order.
    /// Keep the delegate in a field: a new closure would allocate in every frame.
    /// </summary>
    public static void Run(int times, Action<int> body)
    {
        int helpers = Math.Min(times, Threads) - 1;
        if (helpers <= 0)
        {
            for (int i = 0; i < times; i++) body(i);
            return;
        }
        while (threads.Count < helpers) AddThread();
        (work, failure, done) = (body, null, 0);
        Volatile.Write(ref state, (long)times << 32);
        wake.Release(helpers);
        Take();
        // Threads that have not woken yet will find no work left, so they are not waited for.
        var spin = new SpinWait();
        while (Volatile.Read(ref done) < times) spin.SpinOnce(sleep1Threshold: -1);
        if (failure != null) throw new AggregateException(failure);
    }

    private static void AddThread()
    {
        var thread = new Thread(Wait) { IsBackground = true, Name = $"worker {threads.Count + 1}" };
        threads.Add(thread);
        thread.Start();
    }

    private static void Wait()
    {
        while (true)
        {
            wake.Wait();
            Take();
        }
    }

    private static void Take()
    {
        while (true)
        {
            long taken = Interlocked.Increment(ref state) - 1;
            int piece = (int)taken, pieces = (int)(taken >> 32);
            if (piece >= pieces) return;
            try
            {
                work!(piece);
            }
            catch (Exception error)
            {
                failure = error;
            }
            Interlocked.Increment(ref done);
        }
    }
}
