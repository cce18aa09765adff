namespace Sorvik.Content;

public enum Player
{
    Kick, Snare, Hat, Tom, Crash, GuitarLeft, GuitarRight, Bass, Picked, Organ,

    // Those who play melodies.
    Lead, Second, Whistle, Twang,
}

/// <summary>The instruments of all tracks. What was played once is kept, because most notes return.</summary>
internal sealed class Band(float step)
{
    private const float LowE = 82.407f;

    /// <summary>Each drum sounds a little different from hit to hit.</summary>
    private const int DrumVariants = 3;

    private readonly Dictionary<(Player, int, int, int), Tape> kept = [];

    private static float Hz(float note) => LowE * MathF.Pow(2, note / 12);

    private Tape Keep(Player player, int pitch, int length, int variant, Func<Tape> make) =>
        kept.TryGetValue((player, pitch, length, variant), out var tape) ? tape : kept[(player, pitch, length, variant)] = make();

    public Tape Hit(Player drum, char sign, int at)
    {
        // Neither the same variant twice in a row nor the same order in each bar.
        int variant = (at + at / Song.BarSteps + at / 5) % DrumVariants;
        return Keep(drum, sign == 'o' ? 'x' : sign, 0, variant, () => drum switch
        {
            Player.Kick => Pieces.Thump(49 + variant, 0.085f)
                .Add(Pieces.Crack(variant + 1, 2000 + 300 * variant, 0.0025f), gain: 0.6f).Drive(1.7f),
            Player.Snare => new Tape(0.4f).Add(Pieces.Thump(182 + 5 * variant, 0.045f), gain: 0.7f)
                .Add(Tape.Noise(0.4f, variant + 10).High(1000 + 150 * variant).Struck(0.06f + 0.006f * variant), gain: 0.8f).Drive(1.5f),
            Player.Tom => new Tape(0.5f).Add(Pieces.Thump(sign == 'h' ? 165 : sign == 'm' ? 122 : 88, 0.11f))
                .Add(Pieces.Puff(variant + 20, 900, 0.02f), gain: 0.5f).Drive(1.5f),
            Player.Crash => Tape.Noise(2.6f, 30).High(3200).Add(Pieces.Metal(31, 900, 0.5f, 30), gain: 0.5f).Struck(0.7f, 0.002f),
            _ when sign == 'O' => Tape.Noise(0.5f, variant + 40).High(5200).Struck(0.13f),
            _ => Tape.Noise(0.16f, variant + 50).High(6000 + 400 * variant).Struck(0.022f + 0.004f * variant),
        });
    }

    /// <summary>One note of a string, or one chord of the overdriven guitar.</summary>
    public Tape Play(Player player, Note note, int at)
    {
        var (pitch, seconds) = (note.Pitch, note.Length * step);
        return Keep(player, pitch, note.Length, at % 2, () => player switch
        {
            Player.Bass => Strings.Pluck(Hz(pitch - 12), seconds, pitch + at % 2, 0.9f, 0.45f)
                .Add(Tape.Tone(seconds, Hz(pitch - 12), Waves.Saw).Low(700).Struck(0.8f, 0.004f), gain: 0.3f)
                .Drive(2.2f).Low(2400).Swell(0.002f, 0.02f),
            // A picked string rings on under the next one.
            Player.Picked => Strings.Pluck(Hz(pitch + 12), seconds + 0.9f, pitch + at % 2, 0.9f, 0.6f).Swell(0.001f, 0.4f),
            _ => Guitar.Chord(Hz(pitch), seconds, player == Player.GuitarLeft ? -0.0025f : 0.0025f, damped: note.Length == 1),
        });
    }

    /// <summary>An organ holds the whole chord, in the octave between bass and melody.</summary>
    public Tape Hold(Chord chord, int length) => Keep(Player.Organ, chord.Root, length, chord.IsMinor ? 1 : 0, () =>
    {
        float seconds = length * step;
        var all = new Tape(seconds + 0.15f);
        foreach (int note in (ReadOnlySpan<int>)[chord.Root, chord.Third, chord.Fifth])
        {
            // Close together, whatever the root: all notes lie within one octave.
            float hz = Hz(12 + note % 12);
            foreach (float beside in (ReadOnlySpan<float>)[0.998f, 1.002f])
                all.Add(Tape.Tone(all.Seconds, hz * beside, Waves.Saw), gain: 0.16f)
                    .Add(Tape.Tone(all.Seconds, hz * 2 * beside, Waves.Sine), gain: 0.1f);
        }
        return all.Low(1300).Swell(0.08f, 0.15f);
    });

    /// <summary>A whole melody, as one voice that lasts as long as the track.</summary>
    public Tape Sing(Player player, List<Note> notes, float seconds)
    {
        if (player == Player.Whistle) return Strings.Whistle(notes, step, seconds, Hz);
        if (player != Player.Twang) return Strings.Lead(notes, step, seconds, Hz);
        var all = new Tape(seconds);
        foreach (var note in notes)
        {
            var twang = Keep(player, note.Pitch, note.Length, 0, () => Strings.Twang(Hz(note.Pitch + 12), note.Length * step));
            all.Add(twang, note.Start * step, around: true);
        }
        return all;
    }
}
