namespace Sorvik.Engine;

/// <summary>
/// Runs a short piece of work on all cores and waits for its end, without allocating: for posing figures, culling triangles
/// and post-processing. Only the main thread starts work.
/// </summary>
public static class Workers
{
    private static readonly SemaphoreSlim wake = new(0);
    private static readonly List<Thread> threads = [];
    private static readonly (int Start, Action<int> Body)[] jobs = new (int, Action<int>)[8];
    private static int jobCount;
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
    public static void Run(int times, Action<int> body) => Run((times, body));

    /// <summary>
    /// Does several such jobs one after the other. That is faster than calling this method for each, because no thread falls asleep between
    /// them.
    /// </summary>
    public static void Run(params ReadOnlySpan<(int Times, Action<int> Body)> inTurn)
    {
        int pieces = 0, most = 0;
        jobCount = 0;
        foreach (var (times, body) in inTurn)
        {
            jobs[jobCount++] = (pieces, body);
            pieces += times;
            most = Math.Max(most, times);
        }
        int helpers = Math.Min(most, Threads) - 1;
        while (threads.Count < helpers) AddThread();
        (failure, done) = (null, 0);
        Volatile.Write(ref state, (long)pieces << 32);
        if (helpers > 0) wake.Release(helpers);
        Take();
        // Threads that have not woken yet will find no work left, so they are not waited for.
        WaitFor(pieces);
        // A closure may hold whatever it was made for, like the models of a road.
        Array.Clear(jobs, 0, jobCount);
        if (failure != null) throw new AggregateException(failure);
    }

    private static void WaitFor(int pieces)
    {
        var spin = new SpinWait();
        while (Volatile.Read(ref done) < pieces) spin.SpinOnce(sleep1Threshold: -1);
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
            int job = jobCount - 1;
            while (jobs[job].Start > piece) job--;
            // Pieces are taken in order, so all those before this job are done or in work.
            WaitFor(jobs[job].Start);
            try
            {
                jobs[job].Body(piece - jobs[job].Start);
            }
            catch (Exception error)
            {
                failure = error;
            }
            Interlocked.Increment(ref done);
        }
    }
}
