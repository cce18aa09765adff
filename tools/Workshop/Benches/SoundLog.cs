using System.Runtime.CompilerServices;
using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>
/// Keeps what is heard and notes when each sound begins. Sounds that the filter rejects are silenced, which shows one part of a mix alone.
/// </summary>
public sealed class SoundLog : IDisposable
{
    /// <summary>A sound this much higher or lower, in semitones, isn't heard as the same again.</summary>
    private const float SamePitch = 0.3f;

    private sealed record Known(SoundClip Clip, bool IsHeard)
    {
        public float Time;
        public int Start;
    }

    /// <summary>Holds no source, and so no scene, beyond its end.</summary>
    private readonly ConditionalWeakTable<AudioSource, Known> known = [];
    private readonly List<(string Name, float Pitch, float At)> began = [];
    private readonly List<float> samples = [];

    /// <param name="isHeard">Gets a sound's name.</param>
    public SoundLog(Predicate<string> isHeard)
    {
        AudioMixer.Solo = source =>
        {
            bool isNew = !known.TryGetValue(source, out var now) || now.Clip != source.Clip;
            if (isNew) known.AddOrUpdate(source, now = new Known(source.Clip!, isHeard(source.Clip!.Name)));
            // Some sources are kept and played again.
            bool starts = isNew || !source.Loop && source.PlaybackTime < now!.Time;
            now!.Time = source.PlaybackTime;
            if (!now.IsHeard) return false;
            if (starts)
            {
                now.Start = began.Count;
                began.Add((source.Clip!.Name, source.HeardPitch, Seconds));
            }
            // A sound may get its pitch right after its start.
            if (Seconds - began[now.Start].At < 0.1f) began[now.Start] = began[now.Start] with { Pitch = source.HeardPitch };
            return true;
        };
        AudioMixer.SamplesMixed = heard => samples.AddRange(heard.Span);
    }

    private float Seconds => samples.Count / 2f / AudioMixer.Rate;

    public IReadOnlyList<(string Name, float Pitch, float At)> Starts => began;

    /// <summary>Left and right.</summary>
    public Tape[] Ears()
    {
        Tape[] ears = [new(new float[samples.Count / 2]), new(new float[samples.Count / 2])];
        for (int i = 0; i < ears[0].Samples.Length * 2; i++) ears[i % 2].Samples[i / 2] = samples[i];
        return ears;
    }

    /// <summary>The share of sounds that had begun within the second before too, at the same pitch and at any.</summary>
    public (float SamePitch, float AnyPitch) Repeats()
    {
        var (same, any) = (0, 0);
        for (int i = 0; i < began.Count; i++)
        {
            var (name, pitch, at) = began[i];
            var before = began.Take(i).Where(other => other.Name == name && at - other.At <= 1).ToList();
            if (before.Count > 0) any++;
            if (before.Exists(other => MathF.Abs(12 * MathF.Log2(pitch / other.Pitch)) < SamePitch)) same++;
        }
        return (same / MathF.Max(1, began.Count), any / MathF.Max(1, began.Count));
    }

    public void Dispose() => (AudioMixer.Solo, AudioMixer.SamplesMixed) = (null, null);
}
