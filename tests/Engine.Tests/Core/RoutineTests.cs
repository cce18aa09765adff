/*
 * Fixes how routines start, wait, nest, fail and end. A routine is an iterator of Wait values that
 * a component runs; the game loop resumes it once its wait is over. Steps builds routines that log
 * each stage to Said, while the host itself is quiet, so the list shows only the routines. The
 * last two tests measure allocated bytes instead.
 */
namespace Sorvik.Engine.Tests;

public class RoutineTests : SceneFixture
{
    private readonly Witness host;

    public RoutineTests() => host = new Node("host").Add(new Witness(Said, "host") { Quiet = true });

    /// <summary>
    /// The body runs only once it is stepped, so a call logs nothing by itself. "over" stands in a
    /// finally block and is logged both when the waits run out and when the routine is stopped at
    /// one of them.
    /// </summary>
    private IEnumerator<Wait> Steps(string name, params Wait[] waits)
    {
        try
        {
            Said.Add(name + " starts");
            foreach (var wait in waits)
            {
                yield return wait;
                Said.Add(name + " goes on");
            }
        }
        finally
        {
            Said.Add(name + " over");
        }
    }

    [Fact]
    public void Making_a_routine_does_nothing_and_starting_it_runs_at_once_up_to_its_first_wait()
    {
        var steps = Steps("a", Wait.Frame);
        Assert.Empty(Said);
        Routine? routine = null;
        host.Stepped = () =>
        {
            routine ??= host.Run(steps);
            // Count is 1 only straight after the start, so this line shows that Run came back to
            // the step at the first wait.
            if (Said.Count == 1) Said.Add("step goes on");
        };
        Frames(1);
        Assert.Equal(["a starts", "step goes on"], Said); // not again in the frame that started it
        Frames(1);
        Assert.Equal(["a goes on", "a over"], Said[2..]);
        Assert.False(routine!.IsRunning);
    }

    [Fact]
    public void A_child_that_ends_while_being_started_costs_no_frame_and_a_later_one_resumes_its_parent_in_the_same_frame()
    {
        // "other" starts first because it is run while the arguments are still being put together.
        // "quick" is only handed over, so it starts when the parent reaches it.
        host.Run(Steps("parent", Wait.For(Steps("quick")), Wait.For(host.Run(Steps("other", Wait.Frame)))));
        Assert.Equal(["other starts", "parent starts", "quick starts", "quick over", "parent goes on"], Said);
        Said.Clear();
        Frames(2);
        Assert.Equal(["other goes on", "other over", "parent goes on", "parent over"], Said);

        // With a single frame, this part proves that the parent goes on in the same frame in which
        // its child ends.
        host.Run(Steps("parent", Wait.For(Steps("own", Wait.Frame))));
        Said.Clear();
        Frames(1);
        Assert.Equal(["own goes on", "own over", "parent goes on", "parent over"], Said);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Deactivating_or_destroying_the_host_ends_its_routines_and_who_waits_for_them(bool deactivate, bool destroy)
    {
        var other = new Node("other").Add(new Witness(Said, "other") { Quiet = true });
        var child = host.Run(Steps("child", Wait.Frame, Wait.Frame));
        other.Run(Steps("parent", Wait.For(child)));
        host.Enabled = false; // a disabled component keeps its coroutines
        Frames(1);
        Assert.Contains("child goes on", Said);
        Said.Clear();
        if (deactivate) host.Node.SetActive(false);
        if (destroy) host.Node.DestroyNow();
        // No frame has run since the list was cleared, so both end inside the call. The parent has
        // another host and is ended too, not resumed: there is no "parent goes on".
        Assert.Equal(["child over", "parent over"], Said);
        // Switching the host on again must not bring its routines back.
        host.Node.SetActive(true);
        Frames(3);
        Assert.Equal(0, World.Current.Routines.Count);
    }

    [Fact]
    public void A_routine_that_switches_its_own_host_off_ends_at_its_next_wait_with_its_clean_up()
    {
        IEnumerator<Wait> Leave()
        {
            try
            {
                // The body is running at this moment, so it keeps going up to its yield and is
                // ended there; only the finally block still runs.
                host.Node.SetActive(false);
                Said.Add("still here");
                yield return Wait.Frame;
                Said.Add("never");
            }
            finally
            {
                Said.Add("clean");
            }
        }
        host.Run(Leave());
        Frames(2);
        Assert.Equal(["still here", "clean"], Said);
    }

    [Fact]
    public void Waits_follow_their_own_clock()
    {
        host.Run(Steps("game", Wait.Seconds(0.1f)));
        host.Run(Steps("real", Wait.RealSeconds(0.1f)));
        host.Run(Steps("physics", Wait.PhysicsStep));
        host.Run(Steps("end", Wait.EndOfFrame));
        Said.Clear();
        Clock.Slow("pause", 0);
        Frames(1);
        Assert.Equal(["end goes on", "end over"], Said);
        // Makes 7 frames of 1/60 second, about 0.117, which is past the 0.1 of the real wait. Game
        // time stands still, so "game" and "physics" stay where they are.
        Frames(6);
        Assert.Equal(["real goes on", "real over"], Said[2..]);
        Clock.Release("pause");
        // Again about 0.117 seconds, now of game time. A fixed step comes before 0.1 seconds are
        // over, so "physics" goes on first.
        Frames(7);
        Assert.Equal(["physics goes on", "physics over", "game goes on", "game over"], Said[4..]);
    }

    [Fact]
    public void An_error_ends_only_that_routine_and_its_parent_goes_on()
    {
        IEnumerator<Wait> Fails()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("expected by a test");
        }
        int errors = Log.ErrorCount;
        // For the parent, a child that fails counts as finished, unlike one that is ended along
        // with its host.
        host.Run(Steps("parent", Wait.For(Fails())));
        Frames(2);
        Assert.Equal(["parent starts", "parent goes on", "parent over"], Said);
        Assert.Equal(errors + 1, Log.ErrorCount);
    }

    [Fact]
    public void Stopping_a_parent_stops_the_steps_it_runs()
    {
        var parent = host.Run(Steps("parent", Wait.For(Steps("child", Wait.Frame, Wait.Frame))));
        parent.Stop();
        // The parent's clean-up runs before that of its child, and both run inside Stop.
        Assert.Equal(["parent starts", "child starts", "parent over", "child over"], Said);
    }

    [Fact]
    public void Timers_go_on_while_their_object_is_inactive()
    {
        int calls = 0;
        host.Every(0.1f, 0.05f, () => calls++);
        host.After(0.1f, () => Said.Add("once"));
        host.Node.SetActive(false);
        // 13 frames are about 0.217 seconds, so the repeating timer fires at 0.1, 0.15 and 0.2;
        // the next call would come at 0.25.
        Frames(13);
        Assert.Equal(3, calls);
        Assert.Equal(["once"], Said);
        host.Node.DestroyNow();
        Frames(13);
        Assert.Equal(3, calls);
    }

    [Fact]
    public void A_kept_routine_begins_anew_without_garbage_however_it_ended()
    {
        int begun = 0, finished = 0, cleaned = 0;
        IEnumerable<Wait> TwoFrames()
        {
            begun++;
            try
            {
                for (int i = 0; i < 2; i++) yield return Wait.Frame;
                finished++;
            }
            finally
            {
                cleaned++;
            }
        }
        var kept = new ReusableRoutine(TwoFrames());
        // The first round takes up whatever is allocated only once, so that the second can be
        // measured against zero.
        Round();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Round();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Each of the two rounds begins three runs and finishes one, and the finally block runs
        // for all three.
        Assert.Equal((6, 2, 6, false), (begun, finished, cleaned, kept.IsRunning));

        // Three runs: one interrupted by a restart, one that finishes, and one stopped by its host.
        void Round()
        {
            kept.Start(host);
            Frames(1);
            kept.Start(host);
            Frames(3);
            kept.Start(host);
            host.StopRoutines();
            Frames(3);
        }
    }

    [Fact]
    public void Running_routines_make_no_garbage()
    {
        static IEnumerator<Wait> Forever()
        {
            while (true) yield return Wait.Frame;
        }
        for (int i = 0; i < 300; i++) host.Run(Forever());
        // Lets one-time allocations happen before measuring. After that, 300 routines are resumed
        // 100 times, so even one byte for each of the 30,000 resumptions would break the limit.
        Frames(5);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        Assert.True(GC.GetAllocatedBytesForCurrentThread() - before < 1000);
    }
}
