/*
 * Turns text patterns into finished stereo loops. A song walks through its passages one sixteenth
 * step at a time; each drum hit or note is fetched from a cache of rendered sounds, or rendered on
 * first use, and laid on a left, a right and a hall tape. Once all steps are laid, the hall is
 * given its echo and mixed in, the loudness is set, and some tracks are coarsened, in that order.
 * Everything laid wraps around the end of the tape, so the last notes ring into the first bar. The
 * scores themselves are plain data at the end.
 */
using System.Collections.Concurrent;

namespace Sorvik.Content;

/// <summary>
/// A few repeated bars, with one line per instrument and sixteen steps per bar. Drums: 'x' is a hit, 'o' a soft one.
/// Notes are semitones above the low E in base 12 ('0' to 'b'); '-' holds a note, '.' is a rest.
/// </summary>
public sealed record Passage(int Times, string Kick, string Snare, string Hat, string Guitar = "", string Bass = "", string Lead = "");

/// <summary>A looping track.</summary>
public sealed record Song(string Name, float Beats, float Decibels, Passage[] Passages)
{
    /// <summary>
    /// Frequency in hertz of the note '0'; all other pitches are reckoned from it.
    /// </summary>
    private const float LowE = 82.407f;
    /// <summary>
    /// Rendered sounds by player, note and length in steps. Tempo isn't part of the key, because
    /// each song has its own cache and one tempo. The tapes are shared by all notes with that key,
    /// so they must not be changed after they are stored.
    /// </summary>
    private readonly ConcurrentDictionary<(string, char, int), Tape> played = [];

    /// <summary>
    /// Seconds per sixteenth: a beat lasts 60 / Beats and has four steps. At 138 beats a minute
    /// that is about 0.109 s.
    /// </summary>
    private float Step => 15 / Beats;

    /// <summary>Left and right.</summary>
    public Tape[] Play()
    {
        // The tape's length must match the steps laid below exactly, or the loop would stumble.
        // The first track has 70 bars, thus 1120 steps of 15 / 138 s, about 122 s.
        int steps = Passages.Sum(passage => passage.Times * Bars(passage) * 16);
        Tape left = new(steps * Step), right = new(steps * Step), hall = new(steps * Step);
        int start = 0;
        foreach (var passage in Passages)
        {
            // Counts on through the repeats, and each line is read modulo its own length, so a
            // line of one bar recurs under a riff of four.
            for (int i = 0; i < passage.Times * Bars(passage) * 16; i++)
            {
                // Multiplied out from the step number, not summed up, so that rounding errors
                // don't pile up over two minutes.
                float at = (start + i) * Step;
                Drum(passage.Kick, i, at, "kick", 0.6f, 0.6f);
                Drum(passage.Snare, i, at, "snare", 0.85f, 0.85f);
                Drum(passage.Hat, i, at, "hat", 0.2f, 0.32f);
                // The guitar is played twice, once mostly left and once mostly right. The second
                // comes 7 ms later and is tuned slightly apart in Get, so the two are heard as a
                // wide pair and not as one in the middle.
                Note(passage.Guitar, i, at, "guitar left", 0.75f, 0.12f);
                Note(passage.Guitar, i, at + 0.007f, "guitar right", 0.12f, 0.75f);
                Note(passage.Bass, i, at, "bass", 0.28f, 0.28f);
                Note(passage.Lead, i, at, "lead", 0.36f, 0.3f);
            }
            start += passage.Times * Bars(passage) * 16;
        }
        // Only now does the hall hold every note. The bass is cut first, since it would turn to
        // mud in the echo, and the echo of the last bar is carried around into the first.
        hall.Around(tape => tape.High(200).Room(1.4f, 1));
        left.Add(hall, gain: 0.2f);
        // The right ear hears the hall 11 ms later, which widens it; the shift pushes its end past
        // the tape's, so it wraps.
        right.Add(hall, 0.011f, 0.2f, around: true);
        // Both channels get one common gain, which keeps the balance between them. This has to
        // precede the coarsening, because scaling afterwards would move the samples off their
        // coarse grid.
        Loudness.Set(Decibels, left, right);
        // The name's prefix decides: the menu track keeps its full resolution.
        if (Name.StartsWith("run_") || Name.StartsWith("turret_"))
            foreach (var channel in (ReadOnlySpan<Tape>)[left, right]) Coarsen(channel);
        return [left, right];

        // Drums have no pitch or duration, so a fixed note and length give each drum a single
        // cached sound. Only the snare is sent to the hall. An empty line returns before the
        // remainder would divide by zero.
        void Drum(string line, int step, float at, string player, float toLeft, float toRight)
        {
            if (line.Length == 0 || line[step % line.Length] is not ('x' or 'o')) return;
            float strength = line[step % line.Length] == 'x' ? 1 : 0.45f;
            Lay(Get(player, '0', 1), at, toLeft * strength, toRight * strength, player == "snare" ? 0.5f : 0);
        }

        // Starts a note where its character stands and skips the '-' that follow, as they were
        // counted into its length: in "7---5-3-" the 7 lasts four steps, the 5 and the 3 two each.
        // A note ends with its line at the latest, even if the line begins with '-'.
        void Note(string line, int step, float at, string player, float toLeft, float toRight)
        {
            if (line.Length == 0 || line[step % line.Length] is '.' or '-') return;
            int length = 1;
            while ((step + length) % line.Length != 0 && line[(step + length) % line.Length] == '-') length++;
            Lay(Get(player, line[step % line.Length], length), at, toLeft, toRight, player == "lead" ? 1 : 0.12f);
        }

        // The hall gets the mean of both sides times the player's share: 0.5 * 0.85 = 0.425 for a
        // hard snare hit, 0.33 for the lead.
        void Lay(Tape sound, float at, float toLeft, float toRight, float toHall)
        {
            left.Add(sound, at, toLeft, around: true);
            right.Add(sound, at, toRight, around: true);
            if (toHall > 0) hall.Add(sound, at, toHall * (toLeft + toRight) / 2, around: true);
        }
    }

    /// <summary>Quantises to eleven bits of sixteen, which halves a track's size in the pack. The engine masks the added noise.</summary>
    private static void Coarsen(Tape channel)
    {
        // This local Step is an amplitude, not the duration of the same name: 32 of the 32767
        // levels of a 16-bit sample. A sample of 0.1 is 102.4 steps, becomes 102, and ends as
        // 0.0996.
        const float Step = 32f / short.MaxValue;
        foreach (ref float sample in channel.Samples.AsSpan()) sample = MathF.Round(sample / Step) * Step;
    }

    /// <summary>
    /// The longest line sets the passage's length, in whole bars: 32 characters make two. Shorter
    /// lines should divide it evenly, or they drift against the others; characters beyond the last
    /// whole bar are not played.
    /// </summary>
    private static int Bars(Passage passage) =>
        new[] { passage.Kick, passage.Snare, passage.Hat, passage.Guitar, passage.Bass, passage.Lead }.Max(line => line.Length) / 16;

    /// <summary>
    /// Renders a sound when its key is first asked for. Callers on several threads may render the
    /// same one twice, but only one tape is kept.
    /// </summary>
    private Tape Get(string player, char note, int length) => played.GetOrAdd((player, note, length), _ =>
    {
        // Each semitone multiplies the frequency by the twelfth root of two: '5' gives 110 Hz and
        // '7' about 123.5 Hz. Only these twelve characters are notes, in lower case.
        float hz = LowE * MathF.Pow(2, "0123456789ab".IndexOf(note) / 12f), seconds = length * Step;
        // The bass sounds an octave below the written note and the lead two above. The lead gets
        // 0.1 s more than its steps, in which it fades under the next note. Any name not listed is
        // taken for a guitar: a note of one step is damped, a held one rings.
        return player switch
        {
            "kick" => Pieces.Thump(50, 0.085f).Add(Pieces.Crack(1, 2200, 0.002f), gain: 0.5f).Drive(1.7f),
            "snare" => new Tape(0.4f).Add(Pieces.Thump(185, 0.04f), gain: 0.6f)
                .Add(Tape.Noise(0.4f, 2).High(1100).Struck(0.06f), gain: 0.8f).Drive(1.5f),
            "hat" => Tape.Noise(0.14f, 3).High(7000).Struck(0.022f),
            "bass" => Tape.Tone(seconds, hz / 2, Waves.Saw).Low(t => 220 + 900 * MathF.Exp(-t / 0.09f), 1.1f)
                .Struck(0.7f, 0.004f).Swell(0.003f, 0.015f).Drive(1.6f),
            "lead" => Tape.Tone(seconds + 0.1f, t => hz * 4 * (1 + 0.006f * Tape.Ease(t * 3) * MathF.Sin(t * 34)), Waves.Square)
                .Low(2600).Struck(0.8f, 0.012f).Swell(0.01f, 0.1f).Gain(0.55f),
            _ => Guitar.Chord(hz, seconds, player == "guitar left" ? -0.0025f : 0.0025f, damped: length == 1),
        };
    });
}

/// <summary>
/// The scores. A run's track lasts two minutes: drums and bass, the riff, a refrain, a quiet part, a solo, and the refrain again.
/// </summary>
public static class Songs
{
    /// <summary>
    /// Patterns of one bar unless noted. The backbeat's snare falls on steps 4 and 12, the second
    /// and fourth beat.
    /// </summary>
    private const string Rest = "................", Backbeat = "....x.......x...";
    private const string Gallop = "x..x..x.x..x....", Stomp = "x...x...x...x..x";
    private const string Eighths = "x.x.x.x.x.x.x.x.", Sixteenths = "xoxoxoxoxoxoxoxo", Shuffle = "x.xxx.xxx.xxx.xx";
    /// <summary>
    /// Two bars each. The second is the first moved up five semitones (0 to 5, 3 to 8, 5 to a),
    /// except for its last half bar, which turns back down. The single notes are damped by the
    /// guitar, the held ones ring.
    /// </summary>
    private const string RiffOne = "0.00.03-0.00.53-0.00.03-7---5-3-", RiffOneUp = "5.55.58-5.55.a8-5.55.58-7---3-2-";
    /// <summary>
    /// Notes of three, three and two steps pull against the even beat; none is a single step, so
    /// the guitar isn't damped here.
    /// </summary>
    private const string RiffTwo = "0--0--0-3--3--5-0--0--0-a--a--7-";
    /// <summary>
    /// Four bars with one ringing chord each.
    /// </summary>
    private const string Wide = "0---------------8---------------3---------------a---------------";

    /// <summary>One bar in which the snare rolls up to what comes next.</summary>
    private static Passage Fill(string notes) => new(1, "x...x...x...x...", "o.o.o.o.xoxoxxxx", Rest, notes, notes);

    /// <summary>
    /// Within a passage the strings are kick, snare, hat, guitar, bass and lead; an empty one
    /// leaves its player out. Names matter beyond the lookup, as Play picks the tracks to coarsen
    /// by them. Nothing is rendered until Play is called.
    /// </summary>
    public static readonly Song[] All =
    [
        new("run_1", 138, -17,
        [
            new(4, "x.....x.x.......", "....x.......x..o", Eighths, Bass: "0.00.00.0.00.03."),
            new(4, Gallop, Backbeat, Eighths, RiffOne, RiffOne),
            new(2, Gallop, Backbeat, "x.xox.xox.xox.xo", RiffOne + RiffOneUp, RiffOne + RiffOneUp,
                "........7-5-3---........0-3-5---........a-7-5---7-5-3---2-------"),
            new(4, Gallop, "....x.......x..o", Eighths, "0-------3-------5-------7---5---", "0.0.0.0.3.3.3.3.5.5.5.5.7.7.5.5.",
                "7---a-7-5---3---5-7-5-3-0-------"),
            Fill("7.7.7.7.7.7.a.a."),
            // The refrain
            new(2, "x.x...x.x.x...x.", Backbeat, Sixteenths, "8-------8.8.8.8.a-------a.a.a.a.0-------0.0.0.0.3-------2.2.2.2.",
                "8.8.8.8.8.8.8.8.a.a.a.a.a.a.a.a.0.0.0.0.0.0.0.0.3.3.3.3.2.2.2.2.",
                "3-----7-----8---a-----7-----5---7-----------3-5-7-------5-3-2---"),
            // Half the pace, and no guitar
            new(2, "x.......x.......", "............x...", "x...x...x...x...", "",
                "0-------........0-------......3-5-------........7-------....5-3-",
                "0-----3-----5---7---------------8-----7-----5---2---------------"),
            new(2, "x...x...x...x...", "............x.o.", "..x...x...x...x.", "0.0.0.0.0.0.0.0.1.1.1.1.1.1.1.1.",
                "0.0.0.0.0.0.0.0.1.1.1.1.1.1.1.1."),
            Fill("3.3.3.3.5.5.6.6."),
            // The solo.
            new(2, "x..x..x.x..x..x.", "....x.......x.o.", Sixteenths, RiffOneUp + RiffOne, RiffOneUp + RiffOne,
                "5-8-a-8-5-8-a---8-a-8-5-3-5-----7a75357a7-5-3-0-3535707ab-a-7---"),
            new(2, "x.x...x.x.x...x.", Backbeat, Sixteenths, "8-------8.8.8.8.a-------a.a.a.a.0-------0.0.0.0.7-------7.7.7.7.",
                "8.8.8.8.8.8.8.8.a.a.a.a.a.a.a.a.0.0.0.0.0.0.0.0.7.7.7.7.7.7.7.7.",
                "8-----7-----3---5-----7-----a---7-------3-5-7---b---------------"),
            new(2, "x..x..x.x..x..x.", "....x.......x.o.", Sixteenths, RiffOne, RiffOne, "a---7---5-7-----a---7---5-3-0---"),
        ]),
        new("run_2", 126, -17,
        [
            new(4, "x...x...x...x...", Backbeat, "..x...x...x...x.", "", "0--0--0-3--3--5-"),
            new(4, Stomp, Backbeat, Shuffle, RiffTwo, RiffTwo),
            new(2, Stomp, Backbeat, Shuffle, RiffTwo + "5--5--5-8--8--a-7--7--7-5--3--2-", RiffTwo + "5--5--5-8--8--a-7--7--7-5--3--2-",
                "0-3-5-----3-5---7-----5-3-------5-8-a-----8-a---b-----7-5-3-2---"),
            Fill("7--7--7-7-7-7-7-"),
            // The refrain
            new(2, "x.....x...x.....", "........x.......", Eighths, Wide,
                "0.......0.0.....8.......8.8.....3.......3.3.....a.......a.a.....",
                "7-------5-3-----3-------5-7-----a-------7-5-----5---------------"),
            // Bass and drums alone, then the guitar creeps back
            new(2, "x..x....x.x.....", "....o.......x...", "x...x...x...x...", "", "0.0.3.0.5.0.6.5.0.0.3.0.7.5.3.2."),
            new(2, "x..x....x.x.....", Backbeat, Eighths, "0.0.3.0.5.0.6.5.0.0.3.0.7.5.3.2.", "0.0.3.0.5.0.6.5.0.0.3.0.7.5.3.2.",
                "................7---6---5---3---"),
            Fill("5-5-5-5-7-7-7-7-"),
            // The solo
            new(2, "x.x.x.x.x.x.x.x.", Backbeat, Sixteenths, RiffTwo + RiffTwo, RiffTwo + RiffTwo,
                "7-a-7-5-7---5-3-0-3-5-6-7-------a7a7575353030-3-5-7-a---7-------"),
            new(2, Stomp, "....x.......x..o", Shuffle, Wide, "0.0.0.0.0.0.0.0.8.8.8.8.8.8.8.8.3.3.3.3.3.3.3.3.a.a.a.a.a.a.a.a.",
                "7---7-5-7---a---8---8-7-8---3---7---7-5-7---a---5-------2-------"),
            new(4, Stomp, "....x.......x.oo", Shuffle, RiffTwo, RiffTwo, "0-3-5-----3-5---7-----5-3-------"),
        ]),
        new("turret_1", 104, -21,
        [
            new(2, "x.......x.x.....", "........x.......", "x...x...x...x...", "", "0---....0-0-1---"),
            new(4, "x..x....x.x.....", "........x......o", "x.x.x.x.x.x.x.x.", "0---0.0.0---1---0---0.0.6---5---",
                "0---0.0.0---1---0---0.0.6---5---"),
            new(2, "x.......x.......", "........x.......", "x.x.x.x.x.x.x.x.", "", "0-------1-------0-------6---5---",
                "0---1---0-----------6---5---1---"),
        ]),
        new("turret_2", 112, -21,
        [
            new(2, "x..x..x.........", "............x...", "x.x.x.x.x.x.x.x.", "", "0.0.3---0.0.2---"),
            new(4, "x..x..x...x.....", "....x.......x...", "x.x.x.x.x.x.x.x.", "0.0.3---0.0.2---0.0.3---8---7---",
                "0.0.3---0.0.2---0.0.3---8---7---"),
            new(2, "x.........x.....", "............x...", "x...x...x...x...", "0---------------8-------7-------",
                "0---------------8-------7-------", "7---3---2---3---8-------7-------"),
        ]),
        new("menu", 84, -25,
        [
            new(2, Rest, Rest, "x...x...x...x...", "", "0-------....0---3-------....5---", "7-------5---3---0---------------"),
            new(2, "x.........x.....", "........o.......", "x.x.x.x.x.x.x.x.", "",
                "0-------....0---8-------....8---3-------....3---a-------....a---",
                "7-----a-7---5---3-------........5-----7-5---3---2---------------"),
        ]),
    ];
}
