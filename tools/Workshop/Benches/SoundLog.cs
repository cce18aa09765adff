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

    private readonly record struct Known(SoundClip Clip, bool IsHeard, float Time, int Start);

    private readonly Dictionary<AudioSource, Known> known = [];
    private readonly List<(string Name, float Pitch, float At)> began = [];
    private readonly List<float> samples = [];

    /// <param name="isHeard">Gets a sound's name.</param>
    public SoundLog(Predicate<string> isHeard)
    {
        AudioMixer.Solo = source =>
        {
            bool isNew = !known.TryGetValue(source, out var was) || was.Clip != source.Clip;
            bool heard = isNew ? isHeard(source.Clip!.Name) : was.IsHeard;
            // Some sources are kept and played again.
            bool starts = isNew || !source.Loop && source.PlaybackTime < was.Time;
            if (heard && starts) began.Add((source.Clip!.Name, source.HeardPitch, Seconds));
            int start = starts ? began.Count - 1 : was.Start;
            // A sound may get its pitch right after its start.
            if (heard && Seconds - began[start].At < 0.1f) began[start] = began[start] with { Pitch = source.HeardPitch };
            known[source] = new Known(source.Clip!, heard, source.PlaybackTime, start);
            return heard;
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
