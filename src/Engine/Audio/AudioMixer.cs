using System.Diagnostics;
using System.Numerics;

namespace Sorvik.Engine;

public enum AudioOutput
{
    /// <summary>No sound at all; everything else works.</summary>
    None,

    /// <summary>The machine's loudspeakers.</summary>
    Device,

    /// <summary>Mixes into memory, for tests and for plays that record their sound.</summary>
    Memory,
}

/// <summary>A group's volume, and how much of its high frequencies passes the filter.</summary>
public readonly record struct MixerLevel(float Volume, float Highs);

/// <summary>Assigns OpenAL voices to playing sources, and blends between mixer snapshots.</summary>
public static unsafe partial class AudioMixer
{
    private const int VoiceCount = 96;

    /// <summary>How far the device's clock and ours may drift apart, in nanoseconds. The device's goes in steps of some milliseconds.</summary>
    private const long MostDrift = 30_000_000;

    private sealed class Voice
    {
        public uint Id, Filter;
        public AudioSource? Source;
        public MixerLevel Level;

        /// <summary>A volume factor, below 1 for a sound that started together with similar ones.</summary>
        public float Share;
    }

    private static readonly int groupCount = Enum.GetValues<SoundGroup>().Length;
    private static readonly Dictionary<string, MixerLevel[]> snapshots = [];
    private static readonly MixerLevel[] levels = new MixerLevel[groupCount], blendFrom = new MixerLevel[groupCount];
    private static readonly List<Voice> voices = [];
    private static MixerLevel[]? blendTo;
    private static double blendStart, blendSeconds;

    /// <summary>How far the device's clock is ahead of <see cref="Time"/>, in nanoseconds.</summary>
    private static long clockOffset;
    private static float[] rendered = [];
    private static double owedSamples;

    static AudioMixer() => Array.Fill(levels, new MixerLevel(1, 1));

    public static AudioOutput Output { get; private set; }

    /// <summary>Samples a second, when the output is memory.</summary>
    public static int Rate { get; private set; }

    /// <summary>The audio clock, in seconds. It runs on while the game is paused.</summary>
    public static double Time { get; private set; }

    /// <summary>The overall volume. Only things that cover the whole game should set it.</summary>
    public static float MasterVolume { get; set; } = 1;

    /// <summary>While the window is minimised. Music goes on unheard, so that it never falls behind what it belongs to.</summary>
    internal static bool IsMuted { get; set; }

    public static AudioListener? Listener { get; internal set; }

    /// <summary>Receives the mixed stereo samples, interleaved, when the output is memory.</summary>
    public static Action<ReadOnlyMemory<float>>? SamplesMixed { get; set; }

    /// <summary>For measuring a mix: only sources that pass this filter are heard. Called for each source in each frame.</summary>
    public static Predicate<AudioSource>? Solo { get; set; }

    /// <summary>Called for each sound that begins, also without a device.</summary>
    public static Action<AudioSource>? Began { get; set; }

    /// <summary>How many sounds found no voice, or lost theirs to a more important one.</summary>
    public static int Dropped { get; private set; }

    /// <summary>How long the mixing of the last frame's sound took, when the output is memory.</summary>
    public static TimeSpan MixTime { get; private set; }

    public static int PlayingVoices => voices.Count(voice => voice.Source != null);

    // ---- snapshots ----

    /// <summary>Defines a named set of group levels; groups that are not listed play at full volume.</summary>
    public static void DefineSnapshot(string name, params (SoundGroup Group, MixerLevel Level)[] changes)
    {
        var all = new MixerLevel[groupCount];
        Array.Fill(all, new MixerLevel(1, 1));
        foreach (var (group, level) in changes) all[(int)group] = level;
        snapshots[name] = all;
    }

    /// <summary>Blends to a snapshot over the given real time.</summary>
    public static void BlendTo(string snapshot, float seconds)
    {
        if (!snapshots.TryGetValue(snapshot, out blendTo))
        {
            Log.Error($"The mixer has no setting '{snapshot}'");
            return;
        }
        levels.CopyTo(blendFrom, 0);
        (blendStart, blendSeconds) = (Time, seconds);
    }

    public static MixerLevel LevelOf(SoundGroup group) => levels[(int)group];

    private static void Blend()
    {
        if (blendTo == null) return;
        float done = blendSeconds <= 0 ? 1 : (float)Math.Min(1, (Time - blendStart) / blendSeconds);
        for (int i = 0; i < groupCount; i++)
            levels[i] = new MixerLevel(float.Lerp(blendFrom[i].Volume, blendTo[i].Volume, done),
                float.Lerp(blendFrom[i].Highs, blendTo[i].Highs, done));
        if (done >= 1) blendTo = null;
    }

    // ---- voices ----

    internal static void Update()
    {
        Time += Clock.RealDelta;
        Blend();
        FollowDevice();
        if (Output == AudioOutput.None) return;
        PlaceListener();
        foreach (var voice in voices)
        {
            if (voice.Source is not { } source) continue;
            // The device lags slightly behind our clock, so a sound that has run out keeps its voice a moment longer.
            if (!source.IsStarted || source.IsPaused || !source.IsAlive || Time > source.EndsAt + 0.1) Free(voice);
            else Adjust(voice, source, isNew: false);
        }
        if (Output == AudioOutput.Memory) RenderFrame();
        KeepWithDevice();
    }

    internal static void Restart(AudioSource source)
    {
        if (Output == AudioOutput.None || source.Clip == null) return;
        var voice = source.Voice >= 0 ? voices[source.Voice] : FindVoice(source);
        if (voice == null) return;
        Al.Stop(voice.Id);
        voice.Share = ShareOf(source);
        voice.Source = source;
        source.Voice = voices.IndexOf(voice);
        Al.Set(voice.Id, Al.Buffer, (int)BufferOf(source.Clip));
        Al.Set(voice.Id, Al.SecondOffset, source.StartsFrom);
        Adjust(voice, source, isNew: true);
        long start = (long)(source.StartsAt * 1e9) + clockOffset, late = Al.ClockOf(device) - start;
        // In a long frame the device is ahead of our clock: the sound begins only now, and what follows it must wait for its end.
        if (late > MostDrift) source.StartsAt += late / 1e9;
        Al.PlayAt(voice.Id, Math.Max(0, start));
    }

    /// <summary>
    /// Attenuates variants of one sound that start together, as when five bodies are hit at once: at full volume they would add up and
    /// clip. A shot and the blast that it causes are two sounds, and both are heard in full.
    /// </summary>
    private static float ShareOf(AudioSource source)
    {
        const double OneMoment = 0.05;
        if (!source.InWorld || source.Loop) return 1;
        int count = 1;
        foreach (var voice in voices)
        {
            if (voice.Source is not { InWorld: true, Loop: false } other || other == source) continue;
            if (Math.Abs(source.StartsAt - other.StartsAt) < OneMoment && other.Clip!.Kind == source.Clip!.Kind) count++;
        }
        return MathF.Pow(count, -0.75f);
    }

    /// <summary>Follows a new pitch at once: a sound that gets it right after its start would otherwise begin with a chirp.</summary>
    internal static void Retune(AudioSource source)
    {
        if (source.Voice >= 0 && source.Voice < voices.Count) Al.Set(voices[source.Voice].Id, Al.Pitch, source.HeardPitch);
    }

    internal static void Release(AudioSource source)
    {
        if (source.Voice >= 0 && source.Voice < voices.Count) Free(voices[source.Voice]);
    }

    private static void Free(Voice voice)
    {
        Al.Stop(voice.Id);
        if (voice.Source != null) voice.Source.Voice = -1;
        voice.Source = null;
    }

    /// <summary>Finds a free voice, or steals that of the least important (then quietest) sound if the new one matters more.</summary>
    private static Voice? FindVoice(AudioSource source)
    {
        Voice? least = null;
        foreach (var voice in voices)
        {
            if (voice.Source == null) return voice;
            if (least == null || Weight(voice.Source).CompareTo(Weight(least.Source!)) < 0) least = voice;
        }
        Dropped++;
        if (least == null || Weight(least.Source!).CompareTo(Weight(source)) >= 0) return null;
        Free(least);
        return least;

        static (int, float) Weight(AudioSource source) => (source.Priority, source.Volume);
    }

    private static void Adjust(Voice voice, AudioSource source, bool isNew)
    {
        var level = levels[(int)source.Group];
        Al.Set(voice.Id, Al.Gain, Solo?.Invoke(source) == false ? 0 : source.Volume * level.Volume * voice.Share);
        Al.Set(voice.Id, Al.Pitch, source.HeardPitch);
        if (isNew || voice.Level.Highs != level.Highs)
        {
            Al.SetLowPass(voice.Filter, level.Highs);
            Al.Set(voice.Id, Al.DirectFilter, (int)voice.Filter);
        }
        voice.Level = level;
        if (isNew)
        {
            Al.Set(voice.Id, Al.Looping, source.Loop ? 1 : 0);
            Al.Set(voice.Id, Al.SourceRelative, source.InWorld ? 0 : 1);
            Al.Set(voice.Id, Al.ReferenceDistance, source.NearDistance);
            Al.Set(voice.Id, Al.MaxDistance, source.FarDistance);
            Al.Set(voice.Id, Al.Position, 0, 0, 0);
        }
        if (!source.InWorld) return;
        var place = source.Node.Position;
        Al.Set(voice.Id, Al.Position, place.X, place.Y, -place.Z);
    }

    private static void PlaceListener()
    {
        Al.Listener(Al.Gain, IsMuted ? 0 : MasterVolume);
        if (Listener.OrNull() is not { } ear) return;
        // OpenAL's z axis points backwards.
        Vector3 place = ear.Node.Position, ahead = ear.Node.Forward, up = ear.Node.Up;
        Al.Listener(Al.Position, place.X, place.Y, -place.Z);
        float* turn = stackalloc float[] { ahead.X, ahead.Y, -ahead.Z, up.X, up.Y, -up.Z };
        Al.Listener(Al.Orientation, turn);
    }

    private static uint BufferOf(SoundClip clip)
    {
        if (clip.BufferOf == contextNumber) return clip.Buffer;
        uint buffer;
        Al.GenBuffers(1, &buffer);
        fixed (short* samples = clip.Samples)
            Al.BufferData(buffer, clip.Channels == 2 ? Al.Stereo16 : Al.Mono16, samples, clip.Samples.Length * 2, clip.Rate);
        clip.Release();
        (clip.Buffer, clip.BufferOf) = (buffer, contextNumber);
        return buffer;
    }

    /// <summary>
    /// The device plays on while the game loads or stutters, and our clock falls behind. What is heard or scheduled keeps its moment on
    /// the device, so that a loop still follows its beginning without a gap. On our clock it has then begun earlier.
    /// </summary>
    private static void KeepWithDevice()
    {
        long drift = Al.ClockOf(device) - (long)(Time * 1e9) - clockOffset;
        if (Math.Abs(drift) < MostDrift) return;
        clockOffset += drift;
        foreach (var voice in voices)
            if (voice.Source is { } source) source.StartsAt -= drift / 1e9;
    }

    private static void RenderFrame()
    {
        // A device does not wait for a long frame either.
        owedSamples += Clock.WallDelta * Rate;
        int count = (int)owedSamples;
        owedSamples -= count;
        if (count == 0) return;
        if (rendered.Length < count * 2) rendered = new float[count * 2];
        long start = Stopwatch.GetTimestamp();
        fixed (float* samples = rendered) Al.Render(device, samples, count);
        MixTime = Stopwatch.GetElapsedTime(start);
        SamplesMixed?.Invoke(rendered.AsMemory(0, count * 2));
    }
}
