/*
 * Turns the text of a play into a list of checked steps. Read splits a line into a verb and its
 * words, looks the verb up in a table, and checks that the number of words lies within the verb's
 * range. What the words mean is not checked there: Number and Member convert them when they are
 * called on a step. The same table supplies the help text. A step keeps its file name and line, so
 * that Fails can name the place in a PlayException, which Program turns into a message and exit
 * code 1.
 */
using System.Globalization;

namespace Sorvik.Play;

/// <summary>A play that can't be read or that went another way than written. Its message names the line.</summary>
public sealed class PlayException(string message) : Exception(message);

/// <summary>One line of a play.</summary>
public sealed record Step(string File, int Line, string Verb, string[] Words)
{
    public PlayException Fails(string why) => new($"{File}:{Line}: {Verb} {string.Join(' ', Words)}: {why}");

    /// <summary>
    /// The invariant culture makes "0.5" mean the same on every machine, whatever its decimal sign,
    /// and matches how Recording writes numbers. Exponents are accepted, thousands separators are
    /// not. The index must lie within Words: for a word that the table makes optional, check the
    /// length first, or the array access throws something other than a PlayException.
    /// </summary>
    public float Number(int index) => float.TryParse(Words[index], NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
        ? number
        : throw Fails($"'{Words[index]}' is not a number");

    /// <summary>A member of the enum, given by its name or number.</summary>
    public T Member<T>(int index) where T : struct, Enum => Enum.TryParse(Words[index], out T member) && Enum.IsDefined(member)
        ? member
        : throw Fails($"'{Words[index]}' is no {typeof(T).Name}");
}

/// <summary>Reads a play: one step a line, '#' starts a comment.</summary>
public static class Script
{
    /// <summary>
    /// Least and Most count the words after the verb, both inclusive. Use has two jobs: it is the
    /// verb's line in the help, and the message when the number of words is wrong, so it should
    /// show the whole form of the step. Verbs are matched with exact case. A new verb needs an
    /// entry here, or Read refuses it before anything can carry it out.
    /// </summary>
    private static readonly Dictionary<string, (int Least, int Most, string Use)> verbs = new()
    {
        ["seed"] = (1, 1, "seed NUMBER: random numbers"),
        ["clock"] = (1, 1, "clock 2026-03-01T10:00: the device's date and time from here on"),
        ["workshop"] = (1, 1, "workshop SCENE: a scene of the workshop in place of the game; the first step"),
        ["start"] = (1, 1, "start run|hub|logo|first: where the game begins. run (the default) and hub skip intro, avatar, age and " +
            "the menus' tutorials; logo is a person's start without the benchmark, first with it"),
        ["restart"] = (0, 0, "restart: goes on in a new process with the same player's folder; seed, clock and start begin anew"),
        ["server"] = (1, 1, "server down|up: whether the game server answers"),
        ["network"] = (1, 1, "network down|up: whether the machine has a network"),
        ["stopwatch"] = (1, 99, "stopwatch TEXT: prints the wait and its long frames since the last one; the play goes by the real clock"),
        ["frames"] = (0, 99, "frames TEXT: prints the longest and the median frame since the last such step; without a text it drops them"),
        ["scroll"] = (1, 1, "scroll SECONDS: drags the front screen's longest list to its far end, or for so long"),
        ["explainers"] = (0, 0, "explainers: screens explain themselves at their first opening, also after start run or start hub"),
        ["window"] = (2, 2, "window WIDTH HEIGHT: another size in pixels"),
        ["minimise"] = (0, 0, "minimise: the window is minimised, and comes back"),
        ["until"] = (2, 2, "until SCREEN SECONDS: until that screen is in front; fails after so long"),
        ["opens"] = (2, 2, "opens SCREEN SECONDS: the same, but as soon as it is there, before it takes taps"),
        ["background"] = (0, 0, "background: slow things load in the background as they do for a person, at whose pace the play goes. " +
            "Every frame must be drawn"),
        ["pictures"] = (1, 1, "pictures SECONDS: until every picture in view is there; fails after so long"),
        ["wait"] = (1, 1, "wait SECONDS: of the play's own clock, which runs on during a pause"),
        ["drive"] = (1, 1, "drive SECONDS: an autopilot steers and fires at the keys"),
        ["skip"] = (1, 1, "skip SECONDS: the same, but nothing is drawn or measured"),
        ["story"] = (1, 2, "story RUNS [LEFT_OUT]: the autopilot drives so many whole runs, stage after stage; fails at the first error"),
        ["monkey"] = (2, 3, "monkey New|Early|Late|Finished MINUTES [told]: random taps, keys, windows, quits and jumps of the clock " +
            "from that saved game, after start logo; told prints all that he does"),
        ["tap"] = (1, 2, "tap WIDGET, or tap X Y in interface units from the lower left corner"),
        ["drag"] = (5, 5, "drag X Y BY_X BY_Y SECONDS"),
        ["under"] = (1, 1, "under FRAMES: the story opens so many frames after the daily bonus began to, though no tap could do that"),
        ["hold"] = (2, 2, "hold KEY SECONDS"),
        ["down"] = (1, 1, "down KEY: it stays pressed until up KEY"),
        ["up"] = (1, 1, "up KEY"),
        ["press"] = (1, 1, "press KEY"),
        ["type"] = (1, 99, "type TEXT: into the text field that is open"),
        ["shot"] = (1, 1, "shot FILE.png: a picture of the window"),
        ["hour"] = (1, 1, "hour NAME: this run goes on at that hour"),
        ["hours"] = (1, 9, "hours FILE.jpg [TIER...]: every stage's card beside the run behind it, on one sheet"),
        ["endings"] = (2, 2, "endings wreck|fuel COUNT: so many runs end in all landscapes; fails where the camera loses the car, jumps, " +
            "or shows the end of the world. Needs a window"),
        ["film"] = (2, 3, "film NAME SECONDS [RATE]: ten pictures a second, or so many: NAME-000.png and so on"),
        ["flashes"] = (2, 2, "flashes NAME SECONDS: prints how often a second the picture flashes; fails where that can harm. Needs a window"),
        ["have"] = (2, 2, "have fuel|armor|rage|ammo|crates|missions|gold|keys|stage|runs|points|vip|ITEM AMOUNT: so much from here on; " +
            "have vehicle|weapon NAME: owned and chosen for the next run; " +
            "have quest tutorial|daily|limited, achievement NAME: completed; " +
            "have gore 0|1: from the next run on; have box ID: one more loot box; " +
            "have sales SECONDS: offers for money are on, and the first flash sale begins after so long"),
        ["timer"] = (2, 2, "timer KIND SECONDS: that timer of the profile ends then; it is started if none runs"),
        ["told"] = (1, 99, "told SECONDS [NAME...]: closes what announces something for so long; with names, fails unless just these " +
            "popups and toasts have come up in this play, each once"),
        ["stage"] = (2, 2, "stage CHAPTER NUMBER: the story has come so far, and that stage is driven"),
        ["lessons"] = (1, 9, "lessons none, or lessons NAME...: the only tutorials, of run or menus, still to come; " +
            "the step stage turns those of the run off"),
        ["follow"] = (2, 2, "follow LESSON STEPS: does what that tutorial points at, and loses the connection at each step; fails where it " +
            "goes on unseen, or has another number of steps"),
        ["opening"] = (1, 1, "opening SHOT: the stage begins again with this opening shot, 0 to 5"),
        ["put"] = (1, 4, "put KIND ASIDE AHEAD [YAW]: a road object, in metres from the car; put nothing: clears the road"),
        ["roads"] = (1, 99, "roads ID...: the stage that is driven begins again, on these stretches"),
        ["benchmark"] = (0, 0, "benchmark: as at a first start, and by the real clock: its level depends on the machine"),
        ["win"] = (3, 3, "win CHAPTER FIRST LAST: an autopilot wins these stages with what they recommend; nothing is drawn"),
        ["late"] = (3, 3, "late CHAPTER FIRST LAST: the same a quarter of a second late; fails too if he is seldom wrecked"),
        ["guns"] = (3, 3, "guns CHAPTER FIRST LAST: every weapon does the shooting missions of these stages with no more damage than they " +
            "recommend; nothing is drawn"),
        ["blind"] = (3, 3, "blind CHAPTER FIRST LAST: a driver who ignores the road; fails unless four of five runs end in a wreck"),
        ["master"] = (2, 2, "master FIRST LAST: an autopilot earns all that these challenges (10001...) or rides (40001...) offer"),
        ["pay"] = (3, 3, "pay CHAPTER FIRST LAST: prints what a minute of these stages brings, and of all that can be repeated there"),
        ["enter"] = (1, 1, "enter NUMBER: that challenge or ride begins, without its menus"),
        ["aim"] = (2, 2, "aim BY_X BY_Y: the captured mouse is moved by so many pixels"),
        ["duels"] = (1, 1, "duels RUNS: prints what a late newcomer reaches in each kind of duel"),
        ["league"] = (2, 2, "league STAGE DAYS: prints what a late driver reaches on a stage of the leagues, with five garages"),
        ["career"] = (1, 3, "career CHAPTER STAGE [Stubborn|Thrifty], or career modes: a player made of code plays until he has won that " +
            "stage, or has tried every mode; fails when he is stuck or his curve is not as wanted"),
        ["quality"] = (1, 1, "quality low|medium|high|ultra|max"),
        ["developer"] = (0, 0, "developer: the developer switch is on from here"),
        ["pad"] = (1, 1, "pad PUSH: a game pad's left stick, from -1 to 1; pad none: the pad is pulled"),
        ["hears"] = (2, 2,
            "hears WORD SECONDS: until a sound with such a name begins; fails after so long. One of the last five seconds counts"),
        ["expect"] = (3, 9,
            "expect FIELD =|!=|<|<=|>|>= VALUE: fails unless that field of the state, item, or path such as User.Name is so"),
        ["state"] = (0, 0, "state: one line of JSON"),
        ["profile"] = (1, 1, "profile: the player's stored settings at the start of a recording"),
        ["frame"] = (1, 999, "frame SECONDS EVENT...: a recorded frame"),
    };

    /// <summary>
    /// Put together anew at each call, for the help on the command line and for the message about
    /// an unknown verb.
    /// </summary>
    public static string Usage => string.Join('\n', verbs.Values.Select(verb => "  " + verb.Use));

    /// <summary>
    /// Reads and checks the whole file before Program starts the game, so a mistyped verb on the
    /// last line shows at once and not after a long play. This includes steps behind a restart and
    /// those that --after leaves out, because Program filters the list only afterwards. Steps come
    /// in the order of the file, and a file with nothing but comments gives an empty list.
    /// </summary>
    public static List<Step> Read(string path)
    {
        // Checked here so that a wrong path ends as a PlayException with a plain message, not as
        // an unhandled file error.
        if (!File.Exists(path)) throw new PlayException($"There is no play '{path}'");
        var steps = new List<Step>();
        int number = 0;
        foreach (string line in File.ReadLines(path))
        {
            // Counted before empty lines are skipped, so that the number agrees with what an
            // editor shows. The comparisons for restart and --after in Program depend on these
            // numbers, and parent and child must count alike.
            number++;
            // Everything from the first '#' on is dropped, and there is no way to escape one, so
            // no word can contain it. "wait 2   # settle" becomes "wait" and "2", as runs of
            // spaces count as one. Only spaces separate words: a tab between two of them leaves
            // them joined, while tabs at the edge of a word are trimmed.
            string[] words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            // Reached by blank lines and by lines that hold only a comment.
            if (words.Length == 0) continue;
            // For a verb that stands alone the range 1.. gives an empty array, so Words is not
            // null here. The folder is cut from the path to keep messages short.
            var step = new Step(Path.GetFileName(path), number, words[0], words[1..]);
            if (!verbs.TryGetValue(step.Verb, out var verb)) throw step.Fails("there is no such step; there are\n" + Usage);
            // "wait" without a number has 0 words where 1 is the least, and fails with the
            // description of wait. "drag" takes exactly five. A recorded "frame" may have 999,
            // which is its length and up to 998 events.
            if (step.Words.Length < verb.Least || step.Words.Length > verb.Most) throw step.Fails(verb.Use);
            steps.Add(step);
        }
        return steps;
    }
}
