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

    public int Bars => Chords.Count(static letter => letter == ' ') + 1;
}

public sealed record Beat(string Kick, string Snare, string Hat);

/// <summary>A note of a melody, in steps from the beginning of the track.</summary>
public readonly record struct Note(int Start, int Length, int Pitch, Chord Chord);

/// <summary>A looping track.</summary>
public sealed record Song(string Name, float Beats, float Decibels, Passage[] Passages)
{
    public const int BarSteps = 16;

    /// <summary>Where each player stands between left and right, and how much of him reaches the hall. Two players double the guitar.</summary>
    private static readonly Dictionary<Player, (float Left, float Right, float Hall)> places = new()
    {
        [Player.Kick] = (0.62f, 0.62f, 0),
        [Player.Snare] = (0.6f, 0.6f, 0.4f),
        [Player.Hat] = (0.28f, 0.45f, 0.05f),
        [Player.Tom] = (0.5f, 0.36f, 0.3f),
        [Player.Crash] = (0.3f, 0.2f, 0.2f),
        [Player.GuitarLeft] = (0.47f, 0.07f, 0.08f),
        [Player.GuitarRight] = (0.07f, 0.47f, 0.08f),
        [Player.Bass] = (0.42f, 0.42f, 0),
        [Player.Picked] = (0.42f, 0.62f, 0.5f),
        [Player.Organ] = (0.34f, 0.34f, 0.4f),
        [Player.Lead] = (0.98f, 0.88f, 0.75f),
        [Player.Second] = (0.28f, 0.6f, 0.6f),
        [Player.Whistle] = (0.28f, 0.28f, 0.5f),
        [Player.Twang] = (0.56f, 0.42f, 0.6f),
    };

    /// <summary>Seconds.</summary>
    public float Step => 15 / Beats;

    private int Steps => Passages.Sum(static passage => passage.Times * passage.Bars * BarSteps);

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
        Tape left = new(Steps * Step), right = new(Steps * Step), hall = new(Steps * Step);
        var band = new Band(Step);
        var melodies = new Dictionary<Player, List<Note>>();
        int start = 0;
        foreach (var passage in Passages)
        {
            Chord[][] chords = ChordsOf(passage);
            if (passage.Crashes) Hit(Player.Crash, 'x', start);
            for (int i = 0; i < passage.Times * passage.Bars * BarSteps; i++)
            {
                int step = start + i;
                bool isFill = passage.Fills && i / BarSteps == passage.Times * passage.Bars - 1;
                Hit(Player.Kick, At(passage.Beat.Kick, i), step);
                char snare = isFill ? Fill[i % BarSteps] : At(passage.Beat.Snare, i);
                Hit(snare is 'h' or 'm' or 'l' ? Player.Tom : Player.Snare, snare, step);
                if (!isFill) Hit(Player.Hat, At(passage.Beat.Hat, i), step);
                // Notes that lead on stand in the second half of a chord.
                Chord now = ChordAt(chords, i), next = ChordAt(chords, i + BarSteps / 2);
                foreach (var (player, line) in (ReadOnlySpan<(Player, string)>)
                    [(Player.GuitarLeft, passage.Guitar), (Player.GuitarRight, passage.Guitar), (Player.Bass, passage.Bass), (Player.Picked, passage.Picked)])
                    if (NoteAt(line, i, now, next) is { } note) Lay(player, band.Play(player, note.Pitch, note.Length, step), step);
                int held = BarSteps / chords[i / BarSteps % chords.Length].Length;
                if (passage.HasOrgan && i % held == 0) Lay(Player.Organ, band.Hold(now, held), step);
                if (NoteAt(passage.Lead, i, now, next) is not { } sung) continue;
                Sing(passage.Singer, new Note(step, sung.Length, sung.Pitch, now));
                if (passage.InThirds) Sing(Player.Second, new Note(step, sung.Length, now.Below(sung.Pitch, sung.Length >= 4), now));
            }
            start += passage.Times * passage.Bars * BarSteps;
        }
        foreach (var (player, notes) in melodies)
            if (isHeard(player)) Lay(player, band.Sing(player, notes, left.Seconds), 0);
        hall.Around(static tape => tape.High(200).Room(1.5f, 1));
        left.Add(hall, gain: 0.3f);
        right.Add(hall, 0.011f, 0.3f, around: true);
        return [left, right];

        void Hit(Player player, char sign, int step)
        {
            if (sign is not ('.' or '-')) Lay(player, band.Hit(player, sign, step), step, sign == 'o' ? 0.45f : 1);
        }

        void Sing(Player player, Note note)
        {
            if (!melodies.TryGetValue(player, out var notes)) melodies[player] = notes = [];
            notes.Add(note);
        }

        void Lay(Player player, Tape sound, int step, float gain = 1)
        {
            if (!isHeard(player)) return;
            var (toLeft, toRight, toHall) = places[player];
            // Two people are never quite together.
            float at = step * Step + (player == Player.GuitarRight ? 0.007f : 0);
            left.Add(sound, at, toLeft * gain, around: true);
            right.Add(sound, at, toRight * gain, around: true);
            if (toHall > 0) hall.Add(sound, at, toHall * gain, around: true);
        }
    }

    /// <summary>All notes of the melody with the chords beneath them.</summary>
    public IEnumerable<Note> Melody()
    {
        int start = 0;
        foreach (var passage in Passages)
        {
            Chord[][] chords = ChordsOf(passage);
            for (int i = 0; i < passage.Times * passage.Bars * BarSteps; i++)
            {
                var now = ChordAt(chords, i);
                if (NoteAt(passage.Lead, i, now, now) is { } note) yield return new Note(start + i, note.Length, note.Pitch, now);
            }
            start += passage.Times * passage.Bars * BarSteps;
        }
    }

    private const string Fill = "x.xoh.hhm.mml.ll";

    private static char At(string line, int step) => line.Length == 0 ? '.' : line[step % line.Length];

    private static Chord[][] ChordsOf(Passage passage) =>
        [.. passage.Chords.Split(' ').Select(static bar => bar.Split(',').Select(Chord.Of).ToArray())];

    private static Chord ChordAt(Chord[][] chords, int step)
    {
        var bar = chords[step / BarSteps % chords.Length];
        return bar[step % BarSteps * bar.Length / BarSteps];
    }

    private static (int Pitch, int Length)? NoteAt(string line, int step, Chord now, Chord next)
    {
        char sign = At(line, step);
        if (sign is '.' or '-') return null;
        int length = 1;
        while ((step + length) % line.Length != 0 && At(line, step + length) == '-') length++;
        return (sign switch
        {
            'R' => now.Root,
            'T' => now.Third,
            'Q' => now.Fifth,
            'O' => now.Root + 12,
            'P' => now.LeadTo(next),
            _ => "0123456789abcdefghijklmnopqrstuvwxyz".IndexOf(sign),
        }, length);
    }
}
