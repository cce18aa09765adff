namespace Sorvik.Content;

/// <summary>
/// Some bars that are played several times, with one line per player and sixteen steps per bar. A shorter line repeats within them.
/// <para>Drums: 'x' is a hit, 'o' a soft one, 'O' an open hi-hat; 'h', 'm' and 'l' are toms from high to low.</para>
/// <para>Notes: '-' holds one, '.' is a rest. A digit in base 36 counts semitones above the player's lowest E. A capital follows the chord:
/// 'R' is its root, 'T' its third, 'Q' its fifth, 'O' its octave, and 'P' leads to the next root.</para>
/// </summary>
/// <param name="Chords">One for each bar, or two with a comma between them.</param>
public sealed record Passage(int Times, string Chords, Beat Beat)
{
    private readonly Chord[][] chords = [.. Chords.Split(' ').Select(static bar => bar.Split(',').Select(Chord.Of).ToArray())];

    public string Guitar { get; init; } = "";
    public string Bass { get; init; } = "R.R.R.R.R.R.R.P.";

    /// <summary>A clean guitar that plays the chords note by note.</summary>
    public string Picked { get; init; } = "";

    /// <summary>The melody, and who plays it.</summary>
    public string Lead { get; init; } = "";
    public Player Singer { get; init; } = Player.Lead;

    /// <summary>A second player follows the melody in thirds.</summary>
    public bool InThirds { get; init; }

    /// <summary>Held chords in the background.</summary>
    public bool HasOrgan { get; init; }

    /// <summary>Begins with a cymbal.</summary>
    public bool Crashes { get; init; }

    /// <summary>The toms lead out of the last bar.</summary>
    public bool Fills { get; init; }

    public int Steps => Times * chords.Length * Song.BarSteps;

    public Chord ChordAt(int step)
    {
        var bar = BarAt(step);
        return bar[step % Song.BarSteps * bar.Length / Song.BarSteps];
    }

    /// <summary>The steps for which a chord that begins here lasts, or 0 where none begins.</summary>
    public int ChordFrom(int step)
    {
        int lasts = Song.BarSteps / BarAt(step).Length;
        return step % lasts == 0 ? lasts : 0;
    }

    private Chord[] BarAt(int step) => chords[step / Song.BarSteps % chords.Length];

    public static char At(string line, int step) => line.Length == 0 ? '.' : line[step % line.Length];

    /// <summary>The note that begins there, if any.</summary>
    public Note? NoteAt(string line, int step)
    {
        char sign = At(line, step);
        if (sign is '.' or '-') return null;
        int length = 1;
        while ((step + length) % line.Length != 0 && At(line, step + length) == '-') length++;
        var chord = ChordAt(step);
        int pitch = sign switch
        {
            'R' => chord.Root,
            'T' => chord.Third,
            'Q' => chord.Fifth,
            'O' => chord.Root + 12,
            // What leads to the next chord stands in the second half of its own.
            'P' => chord.LeadTo(ChordAt(step + Song.BarSteps / 2)),
            _ => "0123456789abcdefghijklmnopqrstuvwxyz".IndexOf(sign),
        };
        return new Note(step, length, pitch, chord);
    }
}

/// <summary>What the drums play, sixteen steps a bar.</summary>
public sealed record Beat(string Kick, string Snare, string Hat);

/// <summary>A note, in steps, over its chord.</summary>
public readonly record struct Note(int Start, int Length, int Pitch, Chord Chord);
