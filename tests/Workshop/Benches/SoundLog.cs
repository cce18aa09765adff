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

    private readonly record struct Known(SoundClip Clip, bool IsHeard, float Time);

    private readonly Dictionary<AudioSource, Known> known = [];
    private readonly List<(string Name, float Pitch, float At)> starts = [];
    private readonly List<float> samples = [];

    /// <param name="isHeard">Gets a sound's name.</param>
    public SoundLog(Predicate<string> isHeard)
    {
        AudioMixer.Solo = source =>
        {
            bool isNew = !known.TryGetValue(source, out var was) || was.Clip != source.Clip;
            bool heard = isNew ? isHeard(source.Clip!.Name) : was.IsHeard;
            known[source] = new Known(source.Clip!, heard, source.PlaybackTime);
            // Some sources are kept and played again.
            if (heard && (isNew || !source.Loop && source.PlaybackTime < was.Time)) starts.Add((source.Clip!.Name, source.Pitch, Seconds));
            return heard;
        };
        AudioMixer.Heard = heard => samples.AddRange(heard.Span);
    }

    private float Seconds => samples.Count / 2f / AudioMixer.Rate;

    public IReadOnlyList<(string Name, float Pitch, float At)> Starts => starts;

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
        for (int i = 0; i < starts.Count; i++)
        {
            var (name, pitch, at) = starts[i];
            var before = starts.Take(i).Where(other => other.Name == name && at - other.At <= 1).ToList();
            if (before.Count > 0) any++;
            if (before.Exists(other => MathF.Abs(12 * MathF.Log2(pitch / other.Pitch)) < SamePitch)) same++;
        }
        return (same / MathF.Max(1, starts.Count), any / MathF.Max(1, starts.Count));
    }

    public void Dispose() => (AudioMixer.Solo, AudioMixer.Heard) = (null, null);
}
