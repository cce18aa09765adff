/*
 * Turns passages into three tapes, each as long as the track: left, right and what goes to the
 * hall. Song.Perform calls Play for each passage in order, with its first step counted from the
 * start of the track, and then Mix once. Play lays drums, guitars, bass and organ on the tapes
 * directly, but only collects melody notes, which Mix sings as whole voices. Mix alters the tapes
 * that it returns, so it ends the session.
 */
namespace Sorvik.Content;

/// <summary>Records a track: places each player between left and right, and lets the hall answer.</summary>
internal sealed class Session(int steps, float step, Predicate<Player> isHeard)
{
    /// <summary>
    /// Sixteen signs for one bar, read in place of the snare line. PlayDrums sends 'h', 'm' and 'l'
    /// to the toms, so the snare keeps only the first four steps.
    /// </summary>
    private const string Fill = "x.xoh.hhm.mml.ll";

    /// <summary>How much of each player reaches the left, the right, and the hall. Two players double the guitar.</summary>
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

    private readonly Tape left = new(steps * step), right = new(steps * step), hall = new(steps * step);
    /// <summary>
    /// Band keeps its sounds by length in steps, not in seconds, so one band fits only one tempo.
    /// </summary>
    private readonly Band band = new(step);
    /// <summary>
    /// Strings.Voice compares each note with its neighbours in the list to find slurs, also across
    /// passages, so the notes must stay in the order of their starts.
    /// </summary>
    private readonly Dictionary<Player, List<Note>> melodies = [];

    public void Play(Passage passage, int start)
    {
        if (passage.Crashes) Hit(Player.Crash, 'x', start);
        for (int i = 0; i < passage.Steps; i++)
        {
            PlayDrums(passage, i, start + i);
            Strum(Player.GuitarLeft, passage.Guitar);
            Strum(Player.GuitarRight, passage.Guitar);
            Strum(Player.Bass, passage.Bass);
            Strum(Player.Picked, passage.Picked);
            if (passage.HasOrgan && passage.ChordFrom(i) is > 0 and var lasts)
                Lay(Player.Organ, band.Hold(passage.ChordAt(i), lasts), start + i);
            // Only the melody may come after this line, because it ends every step on which no
            // melody note begins.
            if (passage.NoteAt(passage.Lead, i) is not { } note) continue;
            note = note with { Start = start + i };
            Sing(passage.Singer, note);
            // From four steps on, the second voice must be a note of the chord: c (12), held over
            // Em, starts the search at 9 and ends at 7.
            if (passage.InThirds) Sing(Player.Second, note with { Pitch = note.Chord.Below(note.Pitch, isLong: note.Length >= 4) });

            void Strum(Player player, string line)
            {
                if (passage.NoteAt(line, i) is { } strummed) Lay(player, band.Play(player, strummed, start + i), start + i);
            }
        }
    }

    private void PlayDrums(Passage passage, int i, int at)
    {
        // Steps includes the repetitions, so a passage of 64 steps has its fill from step 48 on,
        // not in each round.
        bool isFill = passage.Fills && i >= passage.Steps - Song.BarSteps;
        char snare = Passage.At(isFill ? Fill : passage.Beat.Snare, i);
        Hit(Player.Kick, Passage.At(passage.Beat.Kick, i), at);
        Hit(snare is 'h' or 'm' or 'l' ? Player.Tom : Player.Snare, snare, at);
        if (!isFill) Hit(Player.Hat, Passage.At(passage.Beat.Hat, i), at);
    }

    private void Hit(Player drum, char sign, int at)
    {
        if (sign != '.') Lay(drum, band.Hit(drum, sign, at), at, sign == 'o' ? 0.45f : 1);
    }

    private void Sing(Player player, Note note)
    {
        if (!melodies.TryGetValue(player, out var notes)) melodies[player] = notes = [];
        notes.Add(note);
    }

    private void Lay(Player player, Tape sound, int at, float gain = 1)
    {
        if (!isHeard(player)) return;
        // People are never quite together, nor does one of them strike twice with the same strength.
        float feel = (at * 7 + (int)player * 5) % 11 / 10f, late = player == Player.Kick ? 0 : 0.006f * feel;
        // The feel runs from 0 to 1 in tenths and depends only on step and player, so each
        // rendering is the same. A snare at step 12 gets (84 + 5) % 11 / 10 = 0.1: it comes 0.6 ms
        // late, at 0.904 of its gain. A melody is laid once as a whole, where this factor would
        // change the level of the entire voice.
        if (player < Player.Lead) gain *= 0.88f + 0.24f * feel;
        var (toLeft, toRight, toHall) = places[player];
        left.Add(sound, at * step + late, toLeft * gain, around: true);
        right.Add(sound, at * step + late, toRight * gain, around: true);
        if (toHall > 0) hall.Add(sound, at * step + late, toHall * gain, around: true);
    }

    /// <summary>Left and right.</summary>
    public Tape[] Mix()
    {
        // The voices come before the hall is worked on, because Lay sends them there too.
        foreach (var (player, notes) in melodies)
            if (isHeard(player)) Lay(player, band.Sing(player, notes, left.Seconds), 0);
        hall.Around(static tape => tape.High(200).Room(1.5f, 1));
        left.Add(hall, gain: 0.3f);
        right.Add(hall, 0.011f, 0.3f, around: true);
        return [left, right];
    }
}
