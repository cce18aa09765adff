/*
 * Holds five looping tracks as plain data: each method builds a Song from a tempo, a loudness and
 * a row of passages, and All collects them. Nothing sounds here; Song.Play hands the passages to a
 * Session, which reads their lines step by step. The length of a passage comes from its chords,
 * sixteen steps for each bar, and a line simply starts again when it runs out. A sign too few
 * therefore shifts all that follows in that line, which is why long lines are written as one
 * string per bar.
 */
namespace Sorvik.Content;

/// <summary>
/// The scores. All tracks share one theme, which falls from the octave over the seventh to the fifth, E D B: the refrain of the first run,
/// the whistle of the menus, and what comes back in the dark of a turret ride. A run in the first chapter lasts a minute, so a track has
/// its first melody after four seconds and its refrain before twenty.
/// </summary>
public static class Songs
{
    /// <summary>
    /// Each line is one bar, with four signs to a beat. The empty lines of none read as rests at
    /// every step, so its passages have no drums.
    /// </summary>
    private static readonly Beat
        gallop = new("x..x..x.x..x..x.", "....x.......x...", "x.x.x.x.x.x.x.x."),
        drive = new("x.x...x.x.x...x.", "....x.......x..o", "O...O...O...O..."),
        sixteenths = new("x..x..x.x..x..x.", "....x.......x.o.", "xoxoxoxoxoxoxoxo"),
        stomp = new("x...x...x...x..x", "....x.......x...", "x.xxx.xxx.xxx.xx"),
        shout = new("x..x..x.x..x....", "....x..o....x...", "O.x.O.x.O.x.O.x."),
        half = new("x.......x.x.....", "........x.......", "x...x...x...x..."),
        pulse = new("x..x....x.......", "............o...", "x.o.x.o.x.o.x.o."),
        march = new("x...x...x...x...", "....x..o....x.oo", "x.x.x.x.x.x.x.x."),
        brushes = new("x.........x.....", "....o.......o..o", "x.o.x.o.x.o.x.o."),
        none = new("", "", "");

    /// <summary>The common theme, over Em C G D Em C Am B Em: it falls, falls again, rises, waits; then it climbs and comes home.</summary>
    private const string Theme =
        "c-----a-7-------" + "8-----7-3-------" + "7-----8-a-------" + "a-----8-5-------" +
        "c-----a-7---c---" + "f-----e-c-------" + "c---8---7---b---" + "c-----------....";
    /// <summary>
    /// Eight bars, as many as the theme has. "Am,B" splits the seventh: its first eight steps, c
    /// and 8, lie over Am, the other eight, 7 and b, over B.
    /// </summary>
    private const string ThemeChords = "Em C G D Em C Am,B Em";

    /// <summary>
    /// One silent bar. It pads a melody to the length of its passage; without it, a phrase of one
    /// bar would be heard in every bar.
    /// </summary>
    private const string Rests = "................";
    /// <summary>
    /// Two bars each, in digits, which stay where they are when the chord changes; so the riffs are
    /// used over Em alone. Guitar and bass share them. In RiffOne the single-step notes are played
    /// damped and those with a '-' ring; RiffTwo has only held notes.
    /// </summary>
    private const string RiffOne = "0.00.03-0.00.53-0.00.03-7---5-3-", RiffTwo = "0--0--0-3--3--5-0--0--0-a--a--7-";
    /// <summary>
    /// Each note of Palms lasts one step, which Band.Play takes as damped. Ringing strikes again at
    /// step 8, so it follows a chord that changes in the middle of a bar.
    /// </summary>
    private const string Palms = "R.RR.RR.R.RR.RR.", Ringing = "R-------R-R-R-R-", Long = "R---------------";
    /// <summary>
    /// The 'P' at step 14 looks eight steps ahead, into the next bar. From Em to C it gives 7, just
    /// below the 8 of C; from Em to Em it gives -2, and from Em to F it stays on 0. In the last bar
    /// of a passage it looks to that passage's own first chord, because the chords wrap around.
    /// </summary>
    private const string Walk = "R.R.R.Q.R.R.O.P.", Steady = "R.R.R.R.R.R.Q.P.", Slow = "R-------R---Q-P-";
    /// <summary>
    /// Eight single notes a bar for the picked guitar. They are one step long, but Band.Play lets
    /// each ring for 0.9 seconds more, so they blend into a chord.
    /// </summary>
    private const string Falling = "O.Q.T.Q.O.Q.T.Q.", Rolling = "R.Q.O.T.O.Q.O.Q.";

    /// <summary>
    /// Must stay below the beats: static fields are set in the order in which they are written, and
    /// the methods called here would otherwise put null into their passages. The strings are
    /// constants and could stand anywhere.
    /// </summary>
    public static readonly Song[] All = [RunOne(), RunTwo(), TurretOne(), TurretTwo(), Menu()];

    /// <summary>
    /// A bar lasts 240 / 138 = 1.74 seconds. Two bars of riff put the first melody at 3.5 seconds,
    /// and eight more put the refrain at 17.4, so a new tempo or a longer opening moves both. The
    /// 62 bars last about 108 seconds.
    /// </summary>
    private static Song RunOne()
    {
        const string Chords = "Em Em G D Em Em C B";
        // Melodies are written in digits, so they don't move with the chords. If a chord is
        // changed, check the bar above it: the b in the last bar, for example, is the major third
        // of B (7 + 4 = 11).
        const string Call =
            "7-7-7-a-7---5-3-" + "5-3-0-----------" + "3-3-3-5-7---5-3-" + "5-------2---5---" +
            "7-7-7-a-c---a-7-" + "a-7-5-7---------" + "8-8-8-a-c---a-8-" + "7---b-------7---";
        const string CallAgain =
            "7-7-7-a-7---5-3-" + "5-3-0-------3-5-" + "7-7-7-a-7---5-3-" + "5---2---5---a---" +
            "7-7-7-a-c---a-7-" + "a-7-5-7-----a-c-" + "f---e-c-8---a-c-" + "b-------7---b---";
        // Shared by three places below, where "with" copies it and changes only what is named.
        // That works for the beat and the lines, but not for the chords: they are parsed when a
        // passage is constructed, and a copy keeps the parsed ones.
        var refrain = new Passage(1, ThemeChords, drive)
        {
            Guitar = Ringing,
            Bass = Walk,
            Lead = Theme,
            HasOrgan = true,
            Crashes = true,
            Fills = true
        };
        // The tempo is in beats per minute and a step is a quarter of a beat, here 15 / 138 =
        // 0.109 seconds. The last number is the level that Song.Play hands to Loudness.Set.
        return new Song("run_1", 138, -16,
        [
            new(1, "Em Em", gallop) { Guitar = RiffOne, Bass = RiffOne, Crashes = true, Fills = true },
            new(1, Chords, gallop) { Guitar = Palms, Bass = Steady, Lead = Call, Fills = true },
            refrain,
            new(2, "Em Em", sixteenths)
            {
                Guitar = RiffOne, Bass = RiffOne, Crashes = true,
                Lead = Rests + "........c-a-7-a-",
            },
            new(1, Chords, sixteenths) { Guitar = Palms, Bass = Walk, Lead = CallAgain, Picked = Falling, Fills = true },
            refrain with { InThirds = true },
            // Half the pace, and a farther view.
            new(1, "C D Em Em C D B B", half)
            {
                Bass = Slow, Picked = Rolling, HasOrgan = true, Crashes = true, Fills = true,
                Lead = "c-------8-------" + "a-----8-a-------" + "7---------------" + "....3-5-7-5-3---" +
                    "8-------c-------" + "e-------a-------" + "b-------7-------" + "b-7-b-e-b-------",
            },
            // The solo.
            new(1, "Em C Am B Em C Am,B Em", sixteenths)
            {
                Guitar = Palms, Bass = Walk, HasOrgan = true, Crashes = true, Fills = true,
                Lead = "c-a-7-a-c-e-f-e-" + "c---8-c-f---c---" + "h-f-c-f-h---f-c-" + "e-b-7-b-e-------" +
                    "j-h-f-e-c-e-f-h-" + "f---c---8-c-f-c-" + "h-f-c-8-7-b-e-b-" + "c-------7-a-c---",
            },
            refrain with { InThirds = true, Picked = Rolling },
        ]);
    }

    /// <summary>
    /// At 126 beats a bar lasts 1.9 seconds, so the refrain after ten bars comes at 19 seconds; a
    /// slower tempo or another bar before it would soon bring it past twenty.
    /// </summary>
    private static Song RunTwo()
    {
        // Answers has fixed digits in its even bars, which start on 0, a, 0 and a: the roots of
        // Em, D, Em and D in this row. Change both together.
        const string Chords = "Em Em G D Em Em C D";
        // The second, fourth and sixth bars hold one note and then rest, which leaves room for the
        // guitar's answer.
        const string Call =
            "0-3-5-7---5-3-5-" + "7-----------...." + "7-5-7-a-----7---" + "5-----------...." +
            "0-3-5-7---a-7-5-" + "7-----------...." + "8-7-5-3---5-7-8-" + "a-----------e---";
        // The guitar answers in every other bar.
        const string Answers =
            Palms + "0...0.0.3-5-3-0-" + Palms + "a---a...a-8-7-5-" +
            Palms + "0...0.0.3-5-7-5-" + Palms + "a.aa.aa.a.a.a.a.";
        // In the bar "C,D" the bass of Walk plays the root of C three times and its fifth, then
        // the root of D twice, its octave, and 8, the note of the scale above the B that follows.
        var refrain = new Passage(1, "G D Em C G D C,D B", shout)
        {
            Guitar = Ringing,
            Bass = Walk,
            HasOrgan = true,
            Crashes = true,
            Fills = true,
            Lead = "7-7-a-----a-c-a-" + "a-----5-5-------" + "7-7-c-----c-e-c-" + "c-----8-8-------" +
                "7-7-a-----a-c-e-" + "e-----c-a-------" + "c-c-8---a-a-e-f-" + "e-------b-------",
        };
        return new Song("run_2", 126, -16,
        [
            new(1, "Em Em", stomp) { Guitar = RiffTwo, Bass = RiffTwo, Crashes = true, Fills = true },
            new(1, Chords, stomp) { Guitar = Answers, Bass = Steady, Lead = Call, Fills = true },
            refrain,
            new(2, "Em Em", sixteenths)
            {
                Guitar = RiffTwo, Bass = RiffTwo, Crashes = true,
                Lead = Rests + "........7-a-c---",
            },
            new(1, Chords, stomp) { Guitar = Answers, Bass = Walk, Lead = Call, InThirds = true, Picked = Falling, Fills = true },
            refrain with { InThirds = true },
            // Bass, drums and a lonely guitar.
            new(1, "Em Em C C Am Am B B", pulse)
            {
                Bass = Slow, HasOrgan = true, Singer = Player.Twang, Crashes = true, Fills = true,
                Lead = "0---3---7-------" + "....5-3-7-------" + "3---8---c-------" + "....a-8-c-------" +
                    "5---8---c-------" + "....a-8-5-------" + "7---b---e-------" + "....b-e-b-------",
            },
            // The solo.
            new(1, "Em G D Am Em G D B", sixteenths)
            {
                Guitar = Palms, Bass = Walk, Crashes = true, HasOrgan = true, Fills = true,
                Lead = "c---c-a-7-a-c-e-" + "f---e-c-a---7---" + "a-c-e-h-e---a---" + "c-a-8-5-8-------" +
                    "j---j-h-f-h-f-c-" + "f-h-j-m-j-------" + "h-f-e-h-e---a---" + "b-e-b-7-b-------",
            },
            refrain with { InThirds = true, Picked = Rolling },
        ]);
    }

    /// <summary>
    /// 42 bars of 2.3 seconds, about 97 seconds in all.
    /// </summary>
    private static Song TurretOne()
    {
        const string Watch =
            "0-----3-7-------" + "7-----5-3-------" + "5-----8-5-------" + "7-----------...." +
            "0-----3-7-------" + "c-----a-7-------" + "8-----7-3-------" + "7-----b-7-------";
        // Comes twice: first at half pace, then with the march and a second voice. Beat may be
        // replaced in a copy because it is read anew at each step.
        var hero = new Passage(1, ThemeChords, half)
        {
            Guitar = Long,
            Bass = Steady,
            Lead = Theme,
            HasOrgan = true,
            Crashes = true,
            Fills = true
        };
        // The last passage is silent in its melody for three bars, then 7 and b, the root and
        // third of B, lead back to the Em on which the track begins again.
        return new Song("turret_1", 104, -16.5f,
        [
            new(1, "Em F", pulse) { Bass = "R..R..R.....R.P." },
            new(1, "Em Em F Em Em Em C B", pulse)
            {
                Bass = "R..R..R.....R.P.", Singer = Player.Twang, HasOrgan = true, Fills = true,
                Lead = Watch,
            },
            hero,
            new(1, "Em F Em F", pulse) { Bass = "R..R..R.....R.P.", Picked = Falling, Crashes = true },
            // They come closer, by half a tone.
            new(1, "Em Em F F G G F B", march)
            {
                Guitar = "R..RR...R..RR...", Bass = Steady, Singer = Player.Twang, Fills = true,
                Lead = "7-7-7-8-7-------" + "7-7-7-a-7-------" + "8-8-8-a-8-------" + "8-----5-5-------" +
                    "a-a-a-c-a-------" + "a-----7-7-------" + "8-----5-1-------" + "b-----------7---",
            },
            hero with { InThirds = true, Beat = march },
            new(1, "Em F Em B", pulse)
            {
                Bass = Slow, Picked = Falling, Crashes = true, Singer = Player.Twang,
                Lead = Rests + Rests + Rests + "7-------b-------",
            },
        ]);
    }

    private static Song TurretTwo()
    {
        // Played twice, by the twang and later by the lead with a second voice below. Both
        // passages need the same row of chords, since the digits fit it bar by bar: 8 and 5 over
        // Am, c and 8 over C, 7 and b over B.
        const string March =
            "7---7-7-8-7-7---" + "3---3-3-5-3-3---" + "8---8-8-a-8-8---" + "5---5-5-7-5-5---" +
            "c---c-c-a-8-8---" + "8---7-5-3-------" + "7---7-7-b---e---" + "b-----------....";
        var refrain = new Passage(1, "Em G D Am Em G Am,B Em", half)
        {
            Guitar = Ringing,
            Bass = Walk,
            HasOrgan = true,
            Crashes = true,
            Fills = true,
            Lead = "c-------7---c---" + "f-----e-a-------" + "e-----c-a-------" + "c-----a-8-------" +
                "c-------7---c---" + "f-----h-j-------" + "h---c---e---b---" + "c-----------....",
        };
        // The opening bass follows the chord, so its 'P' before another Em falls to -2. The
        // closing bars use digits instead, which give guitar and bass the same figure and end it
        // on 2.
        return new Song("turret_2", 112, -16.5f,
        [
            new(1, "Em Em", march) { Bass = "R.R.T---R.R.P---" },
            new(1, "Em Em Am Am C C B B", march) { Bass = Steady, Lead = March, Singer = Player.Twang, Fills = true },
            refrain,
            new(1, "Em Em C C Am Am B B", pulse)
            {
                Bass = Slow, Picked = Rolling, HasOrgan = true, Singer = Player.Twang, Crashes = true, Fills = true,
                Lead = "c-----a-7-------" + "................" + "8-----7-3-------" + "................" +
                    "8-----a-c-------" + "................" + "b-------7-------" + "e-------b-------",
            },
            new(1, "Em Em Am Am C C B B", march)
            {
                Guitar = Palms, Bass = Steady, InThirds = true, Crashes = true, Fills = true,
                Lead = March,
            },
            refrain with { InThirds = true, Beat = march },
            new(1, "Em Em", march) { Guitar = "0.0.3---0.0.2---", Bass = "0.0.3---0.0.2---", Crashes = true },
        ]);
    }

    /// <summary>
    /// 44 bars at 88 beats make exactly two minutes. No passage sets Guitar, so the overdriven pair
    /// stays silent throughout.
    /// </summary>
    private static Song Menu()
    {
        const string Road =
            "7---a---7-5-3---" + "2---5-------...." + "0---5---8-7-5---" + "7-----------...." +
            "8---7-8-c---8---" + "7-----5-3-------" + "5---2---5---a---" + "b-----------....";
        // Bass has to be emptied in the first passage, because a passage that leaves it out gets
        // the default line. The singer also decides the octave of the theme: the whistle sounds 36
        // semitones above the written pitch, the twang 12, and the lead of the other tracks 24.
        return new Song("menu", 88, -14,
        [
            new(1, "Em C", none) { Bass = "", Picked = Rolling },
            new(1, ThemeChords, brushes) { Bass = Slow, Picked = Rolling, Lead = Theme, Singer = Player.Whistle },
            new(1, "G D Am Em C G D B", brushes) { Bass = Slow, Picked = Falling, HasOrgan = true, Lead = Road, Singer = Player.Twang },
            new(1, ThemeChords, half) { Bass = Steady, Picked = Rolling, HasOrgan = true, Lead = Theme, Singer = Player.Twang },
            // Evening.
            new(1, "Am Em Am Em C G Am B", none)
            {
                Bass = Long, Picked = Rolling, HasOrgan = true, Singer = Player.Whistle,
                Lead = "8-------8-7-5---" + "7-------3-------" + "c-------c-a-8---" + "7-----------...." +
                    "3---8---c-------" + "a-------7-------" + "5---8---8-7-5---" + "b-------7-------",
            },
            new(1, ThemeChords, half)
            {
                Bass = Walk, Picked = Falling, HasOrgan = true, Singer = Player.Whistle, Crashes = true,
                Lead = Theme,
            },
            new(1, "Em C", brushes) { Bass = Slow, Picked = Rolling },
        ]);
    }
}
