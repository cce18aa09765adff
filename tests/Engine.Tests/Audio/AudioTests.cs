/*
 * Checks sounds by listening to what the mixer puts out. The constructor opens the mixer on its
 * memory output and collects each mixed sample by channel, while the tests play sources, let
 * frames pass and then measure loudness in stretches of time. Where a stretch lies follows from
 * the frames run before it, at 60 frames a second unless a test says otherwise. The mixer is
 * static, so Dispose has to release it after each test.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests;

public sealed class AudioTests : SceneFixture, IDisposable
{
    /// <summary>
    /// An index divided by AudioMixer.Rate is the time in seconds since the test began.
    /// </summary>
    private readonly List<float> left = [], right = [];

    public AudioTests()
    {
        AudioMixer.Open(AudioOutput.Memory);
        // The lists mean nothing with another output, so a test stops here if the mixer did not
        // take this one.
        Assert.Equal(AudioOutput.Memory, AudioMixer.Output);
        AudioMixer.SamplesMixed = heard =>
        {
            // The samples come interleaved, left at even places and right at odd ones.
            for (int i = 0; i < heard.Length; i += 2)
            {
                left.Add(heard.Span[i]);
                right.Add(heard.Span[i + 1]);
            }
        };
        new Node("ear").Add(new AudioListener());
    }

    public void Dispose()
    {
        // The callback holds on to this instance, so it goes before the mixer closes.
        AudioMixer.SamplesMixed = null;
        AudioMixer.Close();
    }

    /// <summary>A tone with a whole number of cycles, so that it can follow itself without a click.</summary>
    private static SoundClip Tone(float seconds, int channels = 1)
    {
        // At 441 Hz a cycle takes exactly 100 samples. i / channels is a whole division, which
        // gives both channels of a moment the same value.
        var samples = new short[(int)(seconds * 44100) * channels];
        for (int i = 0; i < samples.Length; i++) samples[i] = (short)(12000 * MathF.Sin(i / channels * MathF.Tau * 441 / 44100));
        return new SoundClip("tone", samples, channels);
    }

    /// <summary>
    /// Root mean square over a stretch in seconds. The samples must reach as far as "to", or the
    /// index runs past the list.
    /// </summary>
    private static float Loudness(List<float> samples, float from, float to)
    {
        float sum = 0;
        for (int i = (int)(from * AudioMixer.Rate); i < (int)(to * AudioMixer.Rate); i++) sum += samples[i] * samples[i];
        return MathF.Sqrt(sum / ((to - from) * AudioMixer.Rate));
    }

    [Fact]
    public void A_sound_moves_from_left_to_right()
    {
        var source = new Node("bee") { Position = new Vector3(-5, 0, 1) }
            .Add(new AudioSource { Clip = Tone(1), InWorld = true, Loop = true });
        source.Play();
        Frames(30);
        source.Node.Position = new Vector3(5, 0, 1);
        Frames(30);
        // The move comes at 0.5 s; both stretches keep 0.1 s away from it, so that a soft change
        // of sides does not count.
        Assert.True(Loudness(left, 0.1f, 0.4f) > 2 * Loudness(right, 0.1f, 0.4f));
        Assert.True(Loudness(right, 0.6f, 0.9f) > 2 * Loudness(left, 0.6f, 0.9f));
    }

    [Fact]
    public void A_minimised_game_is_silent_and_its_music_goes_on()
    {
        var music = new Node("radio").Add(new AudioSource { Clip = Tone(5) });
        music.Play();
        Frames(10);
        World.Current.AppPause(true);
        Frames(50);
        World.Current.AppPause(false);
        Frames(30);
        // The pause lasts from about 0.17 s to 1 s, and the stretch lies well inside it.
        Assert.Equal(0, Loudness(left, 0.4f, 0.9f));
        Assert.True(Loudness(left, 1.2f, 1.4f) > 0.1f);
        // 90 frames are 1.5 s. Had the music stood still during the pause, it would be at only
        // about 0.67 s.
        Assert.InRange(music.PlaybackTime, 1.3f, 2);
    }

    /// <summary>The device plays on while a scene loads or a frame takes long, and our clock falls behind it.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 0)]
    [InlineData(3, 0.2f)]
    public void One_sound_follows_another_without_gap_or_overlap(float loading, float hitch)
    {
        var node = new Node("engine");
        var clip = Tone(0.5f, 2);
        var first = node.Add(new AudioSource { Clip = clip });
        var second = node.Add(new AudioSource { Clip = clip, Loop = true });
        // Far in the future at first; each later PlayAt replaces the time before it, and only the
        // last one may be heard.
        second.PlayAt(AudioMixer.Time + 60);
        Frames(1, loading);
        // Leaves out what was mixed during the loading frame, so that times in "heard" count from
        // the start of the first sound.
        int start = left.Count;
        first.Play();
        second.PlayAt(AudioMixer.Time + 5);
        Frames(6);
        Frames(1, hitch);
        second.PlayAt(first.EndsAt); // rescheduled, as after a hit on the car
        Assert.False(second.PlaybackTime > 0);
        Frames(50);
        Assert.False(first.IsPlaying);
        Assert.True(second.IsPlaying);
        var heard = left[start..];
        // The first sound ends at 0.5 s. A gap would make one of these short slices quieter than
        // the steady tone, an overlap louder.
        for (float at = 0.4f; at < 0.6f; at += 0.01f) Assert.Equal(Loudness(heard, 0.2f, 0.3f), Loudness(heard, at, at + 0.01f), 2);
        // The tone itself changes by at most about 0.023 from one sample to the next (12000 /
        // 32768 * 2π / 100), so 0.03 only catches a jump.
        for (int i = 18000; i < 26000; i++) Assert.True(MathF.Abs(heard[i] - heard[i - 1]) < 0.03f, $"a click at sample {i}");
    }

    [Fact]
    public void Blows_that_come_together_do_not_add_up_but_each_kind_is_heard()
    {
        var node = new Node("blows");
        Blow("blow_1");
        Frames(30);
        for (int i = 0; i < 8; i++) Blow($"blow_{i}");
        Frames(30);
        Blow("blow_1");
        Blow("shot");
        Frames(30);
        float one = Loudness(left, 0.1f, 0.25f);
        // Eight equal tones in step would add up to 8 times one; the mixer has to hold them
        // between 1.5 and 4.
        Assert.InRange(Loudness(left, 0.6f, 0.75f) / one, 1.5f, 4);
        // A blow and a shot are different kinds, so they add up in full to 2.
        Assert.Equal(2, Loudness(left, 1.1f, 1.25f) / one, 0.05f);

        // Each blow gets its own source, since one source would only start over. The volume of 0.1
        // keeps even eight of them far from the limit of the output.
        void Blow(string name) =>
            node.Add(new AudioSource { Clip = new SoundClip(name, Tone(0.3f).Samples.ToArray()), Volume = 0.1f, InWorld = true }).Play();
    }

    [Fact]
    public void A_repeated_sound_takes_turns_and_wanders()
    {
        SoundClip[] takes = [Tone(0.5f), Tone(0.4f), Tone(0.3f)];
        var source = new Node("rifle").Add(new AudioSource { Clip = Tone(0.5f), Takes = takes, PitchVariation = 2 });
        var heard = new List<(SoundClip? Clip, float Pitch)>();
        for (int i = 0; i < 20; i++)
        {
            source.Play();
            Frames(1);
            heard.Add((source.Clip, source.HeardPitch));
        }
        // Compares the clip objects: no take may follow itself, though it may return later.
        for (int i = 1; i < heard.Count; i++) Assert.NotSame(heard[i - 1].Clip, heard[i].Clip);
        Assert.True(heard.Max(play => play.Pitch) > 1.04f && heard.Min(play => play.Pitch) < 0.96f);
    }

    /// <summary>
    /// Runs the same steps on the memory output and on none. 10 frames at pitch 1 and 5 at pitch 2
    /// make 20 / 60 = 0.333 s, the pause adds nothing, and 4 more at pitch 2 lead to 0.467 s. The
    /// last 5 frames pass the clip's end at 0.5 s.
    /// </summary>
    [Fact]
    public void What_a_source_says_is_the_same_without_a_device()
    {
        List<string> Listen(AudioOutput output)
        {
            AudioMixer.Open(output);
            var said = new List<string>();
            var source = new Node("s").Add(new AudioSource { Clip = Tone(0.5f) });
            source.Play();
            Frames(10);
            source.Pitch = 2;
            Frames(5);
            source.Pause();
            Frames(20);
            said.Add($"{source.IsPlaying} {source.PlaybackTime:F3}");
            source.Resume();
            Frames(4);
            said.Add($"{source.IsPlaying} {source.PlaybackTime:F3}");
            Frames(5);
            said.Add($"{source.IsPlaying}");
            return said;
        }
        Assert.Equal(["False 0.333", "True 0.467", "False"], Listen(AudioOutput.Memory));
        Assert.Equal(["False 0.333", "True 0.467", "False"], Listen(AudioOutput.None));
    }

    [Fact]
    public void Mixer_settings_blend_over_real_time_and_many_sounds_keep_the_important_ones()
    {
        AudioMixer.DefineSnapshot("quiet", (SoundGroup.Effects, new MixerLevel(0, 0.1f)));
        AudioMixer.DefineSnapshot("base");
        // Game time stands still from here, so the blend only moves if it follows real time: 15
        // frames are 0.25 s, half of its 0.5 s.
        Clock.Slow("pause", 0);
        AudioMixer.BlendTo("quiet", 0.5f);
        Frames(15);
        Assert.Equal(0.5f, AudioMixer.LevelOf(SoundGroup.Effects).Volume, 1);
        Frames(20);
        Assert.Equal(0, AudioMixer.LevelOf(SoundGroup.Effects).Volume);
        AudioMixer.BlendTo("base", 0);
        Frames(1);

        var node = new Node("crowd");
        var warning = node.Add(new AudioSource { Clip = Tone(1), Priority = 5 });
        warning.Play();
        // With the warning, 131 sounds ask for a voice and 96 get one. The warning started first
        // and must not lose its voice to later ones.
        for (int i = 0; i < 130; i++) node.Add(new AudioSource { Clip = Tone(1), Volume = 0.001f * i }).Play();
        Frames(2);
        Assert.Equal(96, AudioMixer.PlayingVoices);
        Assert.True(warning.Voice >= 0);
    }

    /// <summary>Some versions of the sound library write past a buffer now and then while a pitch slides.</summary>
    [Fact]
    public void A_loop_survives_hundreds_of_slides_of_its_pitch()
    {
        // 90,000 frames are 25 minutes of sound, far too much to collect in the lists.
        AudioMixer.SamplesMixed = null;
        var loop = new Node("rage").Add(new AudioSource { Clip = Tone(1.7f), Loop = true });
        loop.Play();
        for (int slide = 0; slide < 300; slide++)
        {
            for (int frame = 0; frame < 300; frame++)
            {
                // Climbs from 1 to just under 2, then drops back to 1 as the next slide begins.
                loop.Pitch = 1 + frame / 300f;
                Frames(1);
            }
        }
        Assert.True(loop.IsPlaying);
    }
}
