/*
 * Parses the command line, then plays a text file or records a person's input. Both ways hand the
 * game's Run an options record whose Pilot stands in for the usual control. The player's files
 * stay in one folder, which is a new temporary one unless --data names another. A "restart" step
 * ends this process's share of the play, and a child process goes on with the same folder. The
 * exit code comes from the game or the child, or is 1 with a message after a PlayException or a
 * bad command line.
 */
using Sorvik.Play;
using Sorvik.Roadrot;

// Plays the game from a text file:  dotnet run --project tools/Play -c Release -- FILE [options]
const string usage = """
    play FILE            plays it; exit code 1 and a message when it goes another way than written
      --out DIR          for pictures (here)
      --data DIR         the player's files (a new player each time)
      --size 1280x720    of the window
      --language German  the game's language
      --after LINE       leaves out the steps up to that line
      --brief            leaves steps that take hours after two minutes, and drives after five seconds
      --fast             without a window, as fast as the machine can
      --offscreen        draws without showing a window; on Linux it needs no display
      --card             draws as with a graphics card, whatever the machine has
      --shots-only       draws only the frames that pictures are taken of
      --texts            also takes a picture whenever new words appear, and lists them in texts.txt
      --made-up          replaces the letters of all texts, and fails where one can still be read: it is written in the code
      --sound FILE.wav   writes what is heard, and measures it
      --hear WORD,...    only sounds with such a name; -WORD,... for all others
      --mix              mixes what a player would hear, and drops it
      --record FILE      in place of a play: writes down what you do
      --report           ends with a line of JSON: times, bytes, draw calls
      --exact            waits after each pass: slower, but the report then says what each one costs
    Steps of a play:
    """;

string? file = null, record = null, data = null, sound = null;
string outFolder = ".", hear = "";
Sorvik.Game.Language.eLanguage? language = null;
int width = 1280, height = 720, afterLine = 0;
bool fast = false, offscreen = false, reporting = false, shotsOnly = false, mixing = false, card = false, texts = false;
bool madeUp = false, brief = false;
// An option that takes a value moves the index past it with ++i. If the value is missing, its
// guard fails, and as the last case for plain words refuses a leading '-', the option ends in
// Help. A repeated option overwrites the earlier one, which the restart relies on.
for (int i = 0; i < args.Length; i++)
{
    switch (args[i])
    {
        case "--out" when i + 1 < args.Length: outFolder = args[++i]; break;
        case "--data" when i + 1 < args.Length: data = args[++i]; break;
        case "--sound" when i + 1 < args.Length: sound = args[++i]; break;
        case "--hear" when i + 1 < args.Length: hear = args[++i]; break;
        case "--record" when i + 1 < args.Length: record = args[++i]; break;
        // The guard only peeks at the next word, so the body has to step over it. "1280x720"
        // splits into two parts and matches; "1280" or "1x2x3" does not and ends in Help.
        case "--size" when i + 1 < args.Length && args[i + 1].Split('x') is [var w, var h] && int.TryParse(w, out width) &&
            int.TryParse(h, out height):
            i++;
            break;
        case "--language" when i + 1 < args.Length && Enum.TryParse(args[++i], out Sorvik.Game.Language.eLanguage chosen):
            language = chosen;
            break;
        case "--after" when i + 1 < args.Length && int.TryParse(args[++i], out afterLine): break;
        case "--brief": brief = true; break;
        case "--fast": fast = true; break;
        case "--card": card = true; break;
        case "--texts": texts = true; break;
        case "--made-up": madeUp = true; break;
        case "--mix": mixing = true; break;
        case "--offscreen": offscreen = true; break;
        case "--shots-only": shotsOnly = true; break;
        case "--exact": Sorvik.Engine.Renderer.Report.Exact = true; break;
        case "--report": reporting = true; break;
        case var other when file == null && !other.StartsWith('-'): file = other; break;
        default: return Help();
    }
}
// True when both or neither are given: without arguments it compares true with true. Past this
// line exactly one of them is set, which is why file! holds in the else branch.
if (file == null == (record == null)) return Help();

string folder = data ?? Directory.CreateTempSubdirectory("roadrot-play-").FullName;
// The report stores some numbers for each frame, which over hours would look like a leak in the game.
var report = reporting ? new Report() : null;
try
{
    var options = new StartOptions
    {
        DataFolder = folder,
        NoWindow = fast,
        Offscreen = offscreen,
        Width = width,
        Height = height,
        MixingRate = sound != null ? Sorvik.Content.Tape.Rate : mixing ? 48000 : 0
    };
    using var heard = sound == null ? null : new SoundKeeper(sound, hear);
    int result;
    PlayException? failure = null;
    Step? restart = null;
    if (record != null)
    {
        // Disposed at the end of this block, after Run has returned but before the folder is
        // deleted, because the closing lines of the recording are written only then.
        using var recorder = new Recorder(record, folder, report);
        result = Sorvik.Roadrot.Program.Run(options with { Pilot = recorder });
    }
    else
    {
        // Lines count from 1, so the default of 0 keeps the whole play.
        var rest = Script.Read(file!).Where(step => step.Line > afterLine).ToList();
        restart = rest.Find(step => step.Verb == "restart");
        var player = new Player([.. rest.Where(step => step.Line <= (restart?.Line ?? int.MaxValue))], outFolder, report)
        {
            IsHurried = fast || offscreen,
            IsBrief = brief,
            Language = language,
            DrawsOnlyShots = shotsOnly,
            PhotographsTexts = texts,
            IsInMadeUpLanguage = madeUp,
            DrawsWithCard = card,
        };
        player.PrepareFolder(folder);
        result = Sorvik.Roadrot.Program.Run(options with { Pilot = player });
        failure = player.Failure ?? (player.IsAtEnd ? null : new PlayException($"{file}: the program ended before the play did"));
    }
    // Printed before the failure is thrown, so that a failed play still yields its numbers.
    if (report != null) Console.WriteLine(report.Sum());
    if (failure != null) throw failure;
    // A result other than 0 stops the chain here. The two options are appended because the last
    // one given wins over any --data or --after in the same arguments.
    return restart == null || result != 0 ? result : GoOnInNewProcess([.. args, "--data", folder, "--after", $"{restart.Line}"]);
}
catch (PlayException failure)
{
    Console.Error.WriteLine(failure.Message);
    return 1;
}
finally
{
    // A folder named with --data belongs to the caller and stays. The child is given this one by
    // --data and so leaves it alone; it is deleted here once the child has exited.
    if (data == null) Directory.Delete(folder, recursive: true);
}

// Continues the play in a new process, which shares only the player's folder with this one.
static int GoOnInNewProcess(string[] arguments)
{
    string program = Environment.ProcessPath!;
    // When run through the dotnet host, the process path is the host itself, which needs the
    // assembly as its first argument.
    if (Path.GetFileNameWithoutExtension(program) == "dotnet") arguments = [typeof(Player).Assembly.Location, .. arguments];
    using var process = System.Diagnostics.Process.Start(program, arguments);
    process.WaitForExit();
    return process.ExitCode;
}

static int Help()
{
    Console.Error.WriteLine(usage + "\n" + Script.Usage);
    return 1;
}
