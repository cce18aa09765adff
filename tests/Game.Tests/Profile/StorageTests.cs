/*
 * Checks when the profile reaches Settings and what a start makes of what it finds there. Earn
 * changes the gold and runs a frame, in which the change is stored once the first login has ended;
 * Restart then reads the profile back. Damaged texts, broken copies and a reset are put in between
 * to show what survives.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>When the profile is saved, and that nothing gets lost.</summary>
public sealed class StorageTests : ProfileFixture
{
    private static void Earn(int gold)
    {
        User.Params[eItemID.gold] += gold;
        User.OnParamChanged();
        GameLoop.Frame(0);
    }

    [Fact]
    public void A_scrambled_text_is_as_long_and_comes_back()
    {
        // A lone surrogate would not survive a conversion through UTF-8, so the scrambling has to
        // keep each char as it is, the zero character included.
        string text = "{\"a\":1}\0\uD800\uFFFF";
        string scrambled = RC4.Encrypt("key", text);
        Assert.Equal(text.Length, scrambled.Length);
        Assert.DoesNotContain("a", scrambled);
        Assert.Equal((scrambled, text), (RC4.Encrypt("kite", text), RC4.Decrypt("kite", scrambled)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Saving_begins_when_the_first_login_has_ended_either_way(bool hasServer)
    {
        GameLoop.Frame(0);
        Settings.DeleteAll();
        Restart(login: null);
        // Earned before the first login has ended, the five gold must stay out of Settings for
        // now, yet be stored afterwards.
        Earn(5);
        Assert.False(Settings.Has("PlayerData"));

        User.IsStarterRewardAdded = true;
        if (hasServer) LogIn("{}");
        else User.OnLoggedInFailed("no server");
        GameLoop.Frame(0);
        Restart(login: null);
        Assert.Equal(5, User.Params[eItemID.gold]);
    }

    [Fact]
    public void Keys_come_back_and_timers_end_without_a_server()
    {
        Restart(login: null);
        User.OnLoggedInFailed("no server");
        Assert.True(User.Energy_Story!.ConsumeEnergy(1));
        User.AddTimer(new TimerSaveData(eTimerType.car, (int)eVehicle.mustang, 0, 60, Noon.AddMinutes(1).Ticks, true, 0), false);
        int before = User.Energy_Story.GetEnergies();
        Clock.SetDate(Noon.AddHours(2));
        User.CheckTimers();
        Assert.True(User.Energy_Story.GetEnergies() > before);
        Assert.True(User.HasVehicle(eVehicle.mustang));
    }

    [Fact]
    public void An_unreadable_profile_is_kept_and_the_last_good_one_used()
    {
        Earn(5);
        // This start meets the profile while it is still sound; the next one must fall back to its
        // five gold.
        Restart(login: null);
        Settings.Set("PlayerData", "rubbish");
        Restart(login: null);
        Assert.Equal(5, User.Params[eItemID.gold]);
        Assert.Equal("rubbish", Settings.GetText("PlayerDataDamaged1"));

        Settings.Set("PlayerData", "rubbish too");
        // Without the good copy there is nothing to fall back on, so the player starts with no
        // gold. The second damaged text is kept under a number of its own.
        Settings.Delete("PlayerDataGood");
        Restart(login: null);
        Assert.Equal(0, User.Params[eItemID.gold]);
        Assert.Equal("rubbish too", Settings.GetText("PlayerDataDamaged2"));
    }

    [Theory]
    [InlineData("", 5)]
    [InlineData("{}", 5)]
    [InlineData("{\"G\":", 5)]
    [InlineData("""{"G":"80","missionLevel":"0"}""", 80)]
    public void Only_a_sound_copy_takes_the_place_of_the_profile(string copy, int gold)
    {
        Earn(5);
        User.MergeData(copy);
        Assert.Equal((gold, 1), (User.Params[eItemID.gold], User.ActualMissionLevel[eTier.tier1]));
        Assert.Equal(gold.ToString(), Stored["G"]!.ToString());
    }

    [Fact]
    public void After_a_reset_the_next_start_has_a_new_player()
    {
        Earn(5);
        // After Reset, neither an explicit save nor further earnings may bring the old profile
        // back.
        User.Reset();
        User.SaveData();
        Earn(5);
        Restart();
        Assert.Equal(0, User.Params[eItemID.gold]);
    }
}
