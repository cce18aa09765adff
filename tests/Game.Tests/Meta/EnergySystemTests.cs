/*
 * Checks how a pool of keys refills with time, reads its stored state and survives a restart. The
 * fixture holds the clock at noon; tests move it and call Update, which is the step that hands out
 * keys. Loading alone restores the count and the time but adds nothing.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class EnergySystemTests : MetaFixture
{
    /// <summary>
    /// A pool of at most five keys, one back every 1800 seconds. Load takes up what earlier code
    /// put into the settings, so those have to be written first.
    /// </summary>
    private static EnergySystem NewPool()
    {
        var pool = new EnergySystem(
            EnergySystem.eType.story, 5, 1800, 10, eItemID.energy_story, eItemID.refillStoryEnergy,
            eIAP.unlimitedStoryEnergy, VQSpriteData.eVQSprite.icon_energy_story);
        pool.Load();
        return pool;
    }

    /// <summary>
    /// Moves the clock by so many minutes from where it is, not from noon; a negative number sets
    /// it back.
    /// </summary>
    private static int After(EnergySystem pool, double minutes)
    {
        Clock.SetDate(Clock.Now.AddMinutes(minutes));
        pool.Update();
        return pool.GetEnergies();
    }

    [Fact]
    public void Keys_come_back_one_by_one_and_the_rest_of_a_period_is_dropped()
    {
        int told = 0;
        EnergySystem.OnGetEnergy = () => told++;
        var pool = NewPool();
        Assert.Equal((5, 0f), (pool.GetEnergies(), pool.GetTimer()));

        Assert.True(pool.ConsumeEnergy(1));
        Assert.Equal(4, After(pool, 10));
        // Ten of thirty minutes are over, which leaves 1200 seconds.
        Assert.Equal(1200, pool.GetTimer(), 1f);
        Assert.Equal(5, After(pool, 20));

        Assert.True(pool.ConsumeEnergy(5));
        Assert.False(pool.ConsumeEnergy(1));
        // 75 minutes make two keys, and the 15 left over are dropped. If they were kept, the next
        // 29 minutes would bring a third key.
        Assert.Equal(2, After(pool, 75));
        Assert.Equal(2, After(pool, 29));
        Assert.Equal(3, After(pool, 1));
        Assert.Equal(5, After(pool, 60 * 24 * 365));
        // The callback comes once per key, also when several arrive in one update: 1 + 2 + 1 + 2 =
        // 6.
        Assert.Equal(6, told);
        // The callback is static and would otherwise go on counting for later tests.
        EnergySystem.OnGetEnergy = null;
    }

    [Fact]
    public void A_clock_set_back_gives_no_keys()
    {
        var pool = NewPool();
        pool.ConsumeEnergy(2);
        Assert.Equal(3, After(pool, -60));
        // The period still began at noon. An hour before that, the wait is 3600 + 1800 = 5400
        // seconds, and 90 minutes later the key is due.
        Assert.Equal(5400, pool.GetTimer(), 1f);
        Assert.Equal(4, After(pool, 90));
    }

    /// <summary>
    /// From 11:10 to noon is 50 minutes, enough for one key. Counts are limited to 0 to 5, an
    /// unreadable count means a full pool, and an unreadable time earns nothing.
    /// </summary>
    [Theory]
    [InlineData("2", "2030-05-14 11:10:00", 2, 3)]
    [InlineData("2", "05/14/2030 11:10:00", 2, 3)]
    [InlineData("99", "", 5, 5)]
    [InlineData("-3", "when?", 0, 0)]
    [InlineData("many", "2030-05-14 11:10:00", 5, 5)]
    public void Stored_keys_are_read_leniently(string count, string last, int loaded, int afterUpdate)
    {
        Settings.Set("energy_story_count", count);
        Settings.Set("energy_story_last", last);
        var pool = NewPool();
        Assert.Equal(loaded, pool.GetEnergies());
        pool.Update();
        Assert.Equal(afterUpdate, pool.GetEnergies());
    }

    [Fact]
    public void Count_and_clock_outlive_the_pool()
    {
        var pool = NewPool();
        pool.ConsumeEnergy(3);
        pool.Save();
        Clock.SetDate(Noon.AddMinutes(20));
        Assert.Equal((2, 600f), (NewPool().GetEnergies(), MathF.Round(NewPool().GetTimer())));
    }
}
