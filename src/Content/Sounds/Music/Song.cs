namespace Sorvik.Content;

/// <summary>A looping track.</summary>
public sealed record Song(string Name, float Beats, float Decibels, Passage[] Passages)
{
    public const int BarSteps = 16;

    /// <summary>Seconds.</summary>
    public float Step => 15 / Beats;

    /// <summary>Left and right.</summary>
    public Tape[] Play()
    {
        var ears = Perform(static _ => true);
        Loudness.Set(Decibels, ears);
        return ears;
    }

    /// <summary>Only some of the players, at the volume that they have in the whole.</summary>
    public Tape[] Perform(Predicate<Player> isHeard)
    {
        var session = new Session(Passages.Sum(static passage => passage.Steps), Step, isHeard);
        int start = 0;
        foreach (var passage in Passages)
        {
            session.Play(passage, start);
            start += passage.Steps;
        }
        return session.Mix();
    }

    /// <summary>All notes of the melody, with the chords beneath them.</summary>
    public IEnumerable<Note> Melody()
    {
        int start = 0;
        foreach (var passage in Passages)
        {
            for (int step = 0; step < passage.Steps; step++)
                if (passage.NoteAt(passage.Lead, step) is { } note) yield return note with { Start = start + step };
            start += passage.Steps;
        }
    }
}
