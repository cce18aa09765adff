/*
 * Drives VehicleSound with silent clips of known length, so that gear changes, loops and fades can
 * be checked against exact times. The constructor builds a car node with the sound and a Vehicle,
 * records each shift in shifts, and starts the engine. Each test then moves time on with Pass and
 * reads the playing copies through Full and Loop, which look up child nodes of the car by name.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class VehicleSoundTests : GameFixture
{
    private readonly Node car = new("car");
    private readonly VehicleSound sound;
    private readonly List<(int Direction, double Time)> shifts = [];
    private readonly double start;
    private AudioSource Full => Playing("full");
    private AudioSource Loop => Playing("loop");

    public VehicleSoundTests()
    {
        User.IsSoundEnabled = User.IsMusicEnabled = true;
        var manager = new Node("sounds").Add<SoundManager>();
        manager.InGameMusics.Add(Template("music", 60));
        sound = car.Add(new VehicleSound
        {
            mute = false,
            GearTime = [0, 1.2f, 2.5f, 4.1f],
            Engine_Full = Template("full", 6),
            Engine_Max_Loop = Template("loop", 2, true),
            Engine_Stop = Template("stop", 1),
        });
        // Subscribed before the engine starts, so that no shift is missed. Times are stored
        // relative to start, which is read just before StartEngine.
        car.Add<Vehicle>().OnShifting += direction => shifts.Add((direction, AudioMixer.Time - start));
        sound.Init();
        start = AudioMixer.Time;
        sound.StartEngine(true);
    }

    public override void Dispose()
    {
        car.DestroyNow();
        base.Dispose();
    }

    /// <summary>
    /// The clip holds 44100 zero samples per second, so only its length matters: 6 s take 264600
    /// samples.
    /// </summary>
    private static AudioSource Template(string name, float seconds, bool loop = false) =>
        new Node(name).Add(new AudioSource { Clip = new SoundClip(name, new short[(int)(seconds * 44100)]), Loop = loop });

    private AudioSource Playing(string name) => car.Child(name)!.Get<AudioSource>()!;

    private static void Pass(float seconds)
    {
        for (int i = 0; i < MathF.Round(seconds * 50); i++) GameLoop.Frame(0.02f);
    }

    [Fact]
    public void Gears_follow_the_sound_and_the_top_gear_follows_the_last()
    {
        Pass(5.9f);
        Assert.Equal([1, 1, 1], shifts.Select(shift => shift.Direction));
        foreach (var (shift, gear) in shifts.Zip([1.2, 2.5, 4.1])) Assert.InRange(shift.Time - gear, 0, 0.05);
        // At 5.9 s the 6 s clip is still playing, so the loop has not begun. At 6.5 s it must be
        // 0.5 s in.
        Assert.Equal(0, Loop.PlaybackTime);
        Pass(0.6f);
        Assert.False(Full.IsPlaying);
        Assert.Equal(0.5f, Loop.PlaybackTime, 0.03f);
    }

    /// <summary>
    /// After 3 s the engine has shifted at 1.2 and 2.5. The hit takes one gear back and restarts
    /// the clip, so one gear is left and only the shifts at 2.5 and 4.1 follow: 3 - 1 = 2. From the
    /// top gear two are left and one shift follows.
    /// </summary>
    [Theory]
    [InlineData(3, 1)]
    [InlineData(8, 2)] // already in the loop of the top gear
    public void A_hit_throws_the_engine_back(float after, int gearsLeft)
    {
        Pass(after);
        sound.CarHit(0.1f);
        Assert.DoesNotContain(shifts, shift => shift.Direction < 0);
        sound.CarHit(20);
        Assert.Equal(-1, shifts[^1].Direction);
        Assert.InRange(Full.PlaybackTime, 0, 0.011f);
        int before = shifts.Count;
        Pass(5.9f);
        Assert.Equal(3 - gearsLeft, shifts.Count - before);
        Assert.Equal(0, Loop.PlaybackTime);
        Pass(0.3f);
        Assert.True(Loop.PlaybackTime > 0.1f);
    }

    [Fact]
    public void A_pause_holds_the_engine_where_it_is()
    {
        Pass(3);
        sound.Pause(true);
        Pass(5);
        Assert.False(Full.IsPlaying || Loop.IsPlaying);
        sound.Pause(false);
        Assert.Equal(3, Full.PlaybackTime, 0.05f);
        // The 5 s of pause do not count: 3 + 3.2 = 6.2 s, which is 0.2 s into the loop.
        Pass(3.2f);
        Assert.Equal(0.2f, Loop.PlaybackTime, 0.05f);
    }

    [Fact]
    public void Music_fades_and_comes_back_at_once()
    {
        Pass(0.1f);
        // The template node is called "music" too, so the source is picked by IsPlaying as well.
        // Single fails unless exactly one is found.
        var music = World.Current.FindAll<AudioSource>().Single(source => source.Node.Name == "music" && source.IsPlaying);
        sound.MuteMusic();
        Pass(1.7f);
        Assert.Equal(0.5f, music.Volume, 0.01f);
        sound.UnMuteMusic();
        sound.MuteMusic();
        Pass(0.5f);
        sound.UnMuteMusic();
        Pass(1);
        Assert.Equal(1, music.Volume);
        // At the end it fades from where it is, whatever was muted before.
        sound.MuteMusicFull();
        sound.UnMuteMusic();
        sound.StopMusic();
        Pass(0.8f);
        Assert.Equal(0.5f, music.Volume, 0.1f);
    }
}
