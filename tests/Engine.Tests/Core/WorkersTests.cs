/*
 * Runs jobs through Workers.Run and checks the order of several jobs in one call and what happens
 * when one item throws.
 */
namespace Sorvik.Engine.Tests;

public class WorkersTests
{
    [Fact]
    public void Each_job_begins_when_the_one_before_is_done()
    {
        int[] first = new int[50], second = new int[70];
        for (int round = 1; round <= 300; round++)
        {
            // Had the third job begun early, first would still hold round - 1 somewhere and Min
            // would return it. The empty job's body must not run.
            Workers.Run(
                (first.Length, i => first[i] = round),
                (0, static _ => throw new InvalidOperationException()),
                (second.Length, i => second[i] = first.Min()));
            Assert.All(second, value => Assert.Equal(round, value));
        }
    }

    [Fact]
    public void An_error_is_reported_after_the_rest_is_done()
    {
        int done = 0;
        Assert.Throws<AggregateException>(() => Workers.Run(20, i =>
        {
            if (i == 5) throw new InvalidOperationException();
            Interlocked.Increment(ref done);
        }));
        Assert.Equal(19, done);
    }
}
