/*
 * Checks that the generator repeats its numbers after reseeding and keeps to its ranges.
 */
namespace Sorvik.Engine.Tests;

public class RngTests
{
    [Fact]
    public void The_same_seed_gives_the_same_numbers_everywhere()
    {
        var rng = new Rng(7);
        uint[] first = [rng.Next(), rng.Next(), rng.Next()];
        rng.Seed(7);
        Assert.Equal(first, new[] { rng.Next(), rng.Next(), rng.Next() });
        Assert.NotEqual(first[0], new Rng(8).Next());
    }

    [Fact]
    public void Ranges_keep_their_ends()
    {
        var rng = new Rng(1);
        var seen = new HashSet<int>();
        // The upper end is left out, so 3 must not appear; the fixed seed makes the 200 draws the
        // same in each run.
        for (int i = 0; i < 200; i++) seen.Add(rng.Range(-1, 3));
        Assert.Equal([-1, 0, 1, 2], seen.Order());
        Assert.Equal(5, rng.Range(5, 5));
        for (int i = 0; i < 200; i++) Assert.InRange(rng.Range(2f, 3f), 2, 3);
    }
}
