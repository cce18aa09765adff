/*
 * Turns a script of steps into input events and one frame length per frame. Prepare applies what
 * must be settled before a scene exists and notes the workshop step that Begin later builds, so it
 * has to run first; LoadFirstScene chooses where the game starts. After that NextFrame and
 * FrameEnded alternate: NextFrame advances the Frames iterator to its next yield and returns how
 * long the coming frame lasts, and FrameEnded takes the pictures asked for meanwhile. The two
 * share pictureWanted and flashes, which decide whether a frame is drawn and captured. A step
 * fails by throwing a PlayException, which NextFrame stores in Failure before it returns null to
 * end the play.
 */
using System.Globalization;
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using Sorvik.Roadrot;
using Sorvik.Workshop;

namespace Sorvik.Play;

/// <summary>Runs a script in place of a person: every step goes through the real input, at sixty frames a second of game time.</summary>
public sealed class Player(IReadOnlyList<Step> steps, string outFolder, Report? report) : IPilot
{
    /// <summary>
    /// Count divides by this, so steps measure their seconds in frames. When a stopwatch makes
    /// frames last longer, a "wait 1" is still 60 frames and takes more than a second.
    /// </summary>
    private const float FrameLength = 1 / 60f;
    /// <summary>
    /// A film without a rate of its own gets ten pictures a second, and readable texts are looked
    /// for three times a second.
    /// </summary>
    private const int FramesPerPicture = 6, FramesPerReading = 20;
    /// <summary>
    /// Seconds, so a long drive is cut to 300 frames; a shorter one keeps its own length.
    /// </summary>
    private const float BriefDrive = 5;

    /// <summary>
    /// Prepare reads the script only as far as its leading steps have one of these verbs. It acts
    /// on four of them; "window", "profile", "background" and "start" are here so that they don't
    /// end that reading.
    /// </summary>
    private static readonly string[] openingVerbs = ["seed", "clock", "workshop", "window", "profile", "quality", "background", "start"];

    private readonly Autopilot autopilot = new();
    private IEnumerator<float>? frames;
    /// <summary>
    /// File name for the picture of the coming frame, set by a step or by TextPictures. There is
    /// one per frame, and FrameEnded clears it.
    /// </summary>
    private string? pictureWanted;

    /// <summary>Null except during a "flashes" step.</summary>
    private FlashMeter? flashes;
    private TextPictures? texts;
    /// <summary>
    /// The first "workshop" step among the opening ones; null when the game itself is played.
    /// </summary>
    private Step? workshop;

    /// <summary>Null unless the play has a "stopwatch" step. Each frame then lasts as long as it really took.</summary>
    private readonly Waiting? waiting = steps.Any(static step => step.Verb == "stopwatch") ? new Waiting(FrameLength) : null;

    /// <summary>Null unless the play has a "frames" step.</summary>
    private readonly ScreenTimes? times = steps.Any(static step => step.Verb == "frames") ? new ScreenTimes() : null;

    /// <summary>Null unless the play has a "told" step.</summary>
    private readonly News? news = steps.Any(static step => step.Verb == "told") ? new News() : null;

    /// <summary>The sounds of the last seconds, for "hears" steps.</summary>
    private readonly List<(string Name, double At)> began = [];

    /// <summary>
    /// Prepare hands this to Preload. A "background" step has no case in Frames: it works just by
    /// standing somewhere in the script.
    /// </summary>
    private readonly bool loadsInBackground = steps.Any(static step => step.Verb is "background" or "frames" or "stopwatch");

    /// <summary>Never while something loads in the background, so that worker threads have their usual time.</summary>
    public bool IsHurried { get => field && (!loadsInBackground || waiting != null); init; }

    /// <summary>Null keeps the language of the player's settings.</summary>
    public Language.eLanguage? Language { get; init; }

    /// <summary>Draws only the frames that a picture is taken of.</summary>
    public bool DrawsOnlyShots { get; init; }

    /// <summary>Also takes a picture whenever new words appear.</summary>
    public bool PhotographsTexts { get; init; }

    /// <summary>Fails where a text is written in the code.</summary>
    public bool IsInMadeUpLanguage { get; init; }

    /// <summary>Draws as with a graphics card, whatever the machine has.</summary>
    public bool DrawsWithCard { get; init; }

    /// <summary>Leaves steps that take hours after two minutes, and drives after a few seconds, to see only that they work.</summary>
    public bool IsBrief { get; init; }

    /// <summary>The step that failed, if any.</summary>
    public PlayException? Failure { get; private set; }

    /// <summary>False when the program was closed before the last step.</summary>
    public bool IsAtEnd { get; private set; }

    /// <summary>Unpacks the recorded profile into the player's folder, before the program starts.</summary>
    public void PrepareFolder(string folder)
    {
        // Looks at the whole script, not just its opening, because the profile has to be in the
        // folder before the program reads it. Several profiles are unpacked in the order of their
        // steps.
        foreach (var step in steps)
            if (step.Verb == "profile") Recording.Unpack(step.Words[0], folder);
    }

    /// <summary>
    /// Returns false when the play wants a workshop scene. A malformed step throws from here to the
    /// caller, because only NextFrame turns a PlayException into Failure.
    /// </summary>
    public bool Prepare()
    {
        // Stops at the first step with another verb, so a "quality" after a "wait" has no effect
        // here and is left to Frames.
        foreach (var step in steps.TakeWhile(step => openingVerbs.Contains(step.Verb)))
        {
            // Set before the scene exists: workshop scenes are built for one quality level.
            if (step.Verb == "quality") Quality.Index = (int)step.Member<eQuality>(0);
            // Seed and clock are set again when Frames reaches the same step, so the steps after
            // it start from the same numbers and date, whatever loading has used up in between.
            if (step.Verb == "seed") Seed(step);
            if (step.Verb == "clock") SetClock(step);
            if (step.Verb == "workshop") workshop ??= step;
        }
        // Plays expect English texts, whatever the language of the machine.
        Localization.DeviceLanguage = () => "en";
        Preload.InBackground = loadsInBackground;
        if (Language is { } language) Settings.Set("Lang", (int)language);
        return workshop == null;
    }

    /// <summary>
    /// Installs the hooks that the script or the options ask for, then builds the workshop scene if
    /// Prepare has noted one.
    /// </summary>
    public void Begin()
    {
        // Sounds are recorded only for plays that will ask about them. HasHeard is what drops the
        // old ones.
        if (steps.Any(static step => step.Verb == "hears"))
            AudioMixer.Began = source => began.Add((source.Clip!.Name, AudioMixer.Time));
        if (DrawsWithCard) Renderer.CullsOnProcessor = false;
        // The pattern matches whatever the value is and serves to copy the present reader. A
        // lambda that called Localization.OpenTexts itself would call itself without end.
        if (IsInMadeUpLanguage && Localization.OpenTexts is var open) Localization.OpenTexts = name => MadeUpLanguage.Replace(open(name));
        if (workshop != null && !WorkshopScenes.Build(workshop.Words[0])) throw workshop.Fails("the workshop has no such scene");
    }

    /// <summary>
    /// Takes the first "start" step wherever it stands in the script; without one the play begins
    /// in a run.
    /// </summary>
    public void LoadFirstScene()
    {
        var start = steps.FirstOrDefault(step => step.Verb == "start");
        switch (start?.Words[0] ?? "run")
        {
            case "run": QuickStart.InRun(); break;
            case "hub": QuickStart.AtHub(); break;
            case "logo":
                QuickStart.SkipBenchmark();
                goto case "first";
            case "first": Roadrot.Program.LoadFirstScene(); break;
            // Doesn't throw: NextFrame sees the failure and ends the play before any step has run.
            default: Failure = start!.Fails("the game can't begin there"); break;
        }
    }

    /// <summary>
    /// Returns the length of the coming frame in seconds, or null when the script has ended or
    /// failed.
    /// </summary>
    public float? NextFrame()
    {
        frames ??= Frames();
        try
        {
            // MoveNext runs the script up to its next yield, so steps that yield nothing, such as
            // "seed" or "have", all happen in the same frame as the step after them. A failure
            // noted by FrameEnded or LoadFirstScene ends the play here.
            IsAtEnd = Failure != null || !frames.MoveNext();
            if (IsAtEnd) return null;
            times?.FrameBegins();
            news?.Look();
            if (IsInMadeUpLanguage && Clock.Frame % FramesPerReading == 0) FailAtReadableText();
            // Looks only when no step has named a picture for this frame, as its own name would
            // replace that one.
            if (PhotographsTexts && pictureWanted == null)
                (texts ??= new TextPictures(outFolder, name => pictureWanted = name)).Look();
            // Must come after the script and TextPictures, which may both have asked for a picture
            // by now. With this option it overrides what "skip" and similar steps have set.
            if (DrawsOnlyShots) Renderer.SkipsDrawing = pictureWanted == null && flashes == null;
            // With a stopwatch, a frame that really took longer than the script's length passes
            // its true time on; without one the script's length stands.
            return MathF.Max(frames.Current, waiting?.LastFrame ?? 0);
        }
        catch (PlayException failure)
        {
            Failure = failure;
            return null;
        }
    }

    /// <summary>
    /// The loop never reaches a second text: the first readable one ends the play, and the message
    /// says where its label is.
    /// </summary>
    private static void FailAtReadableText()
    {
        if (GUI_2D.Instance is not { } screens) return;
        foreach (var (label, text) in MadeUpLanguage.ReadableBelow(screens.Node, inactiveToo: false, User.Name, User.ShownName))
            throw new PlayException($"'{text}' is written in the code: {label.Node.Parent}/{label.Node} in {GameState.FrontScreen()}");
    }

    /// <summary>
    /// Runs after the frame that NextFrame has announced, while pictureWanted and flashes still
    /// belong to it.
    /// </summary>
    public void FrameEnded()
    {
        waiting?.FrameEnded();
        times?.FrameEnded();
        // Skipped frames stay out of the report.
        if (!Renderer.SkipsDrawing) report?.FrameEnded();
        // Keeps an earlier failure if there is one. Nothing is thrown here; the next call of
        // NextFrame ends the play.
        if (GameLogic.IsGoingOn && Renderer.Report.Compiled is { } shader)
            Failure ??= new PlayException($"the drive had to wait for the shader '{shader}', which Renderer.Rehearse should have compiled");
        if (Window.Current is { } window && (pictureWanted != null || flashes != null))
        {
            // One capture serves both the flash meter and the file, so a "shot" and a measurement
            // can share a frame.
            var picture = window.Capture();
            flashes?.Look(picture);
            if (pictureWanted != null)
            {
                Directory.CreateDirectory(outFolder);
                picture.Save(Path.Combine(outFolder, pictureWanted));
            }
        }
        // Cleared even when there is no window to capture. A name left behind would keep
        // TextPictures from looking again and make DrawsOnlyShots draw every frame.
        pictureWanted = null;
    }

    /// <summary>
    /// Two minutes are 7200 frames. What a step does after its last yield is lost when it is cut,
    /// for instance the comparison at the end of Pay.Frames, so a brief play doesn't judge that.
    /// </summary>
    private IEnumerable<T> Cut<T>(IEnumerable<T> longStep) => IsBrief ? longStep.Take(Count(120)) : longStep;

    /// <summary>
    /// Each yield is one frame, and its value is that frame's length. "start", "profile",
    /// "workshop" and "background" have no case, as they have been dealt with before the first
    /// frame.
    /// </summary>
    private IEnumerator<float> Frames()
    {
        foreach (var step in steps)
        {
            switch (step.Verb)
            {
                case "seed":
                    Seed(step);
                    break;
                case "clock":
                    SetClock(step);
                    break;
                case "window":
                    Resize((int)step.Number(0), (int)step.Number(1));
                    break;
                case "until":
                // "until" also demands that the screen takes taps, while "opens" is content when
                // it is in front.
                case "opens":
                    // The screen is checked before the limit: with 2 seconds it may appear after
                    // up to 120 frames, and with 0 it must be there at once.
                    int most = Count(step.Number(1));
                    for (int i = 0; GameState.FrontScreen(mustTakeTaps: step.Verb == "until") != step.Words[0]; i++)
                    {
                        if (i >= most) throw step.Fails($"after that time '{GameState.FrontScreen()}' is in front");
                        yield return FrameLength;
                    }
                    break;
                case "wait":
                    for (int i = Count(step.Number(0)); i > 0; i--) yield return FrameLength;
                    break;
                case "pictures":
                    // Passes as soon as no picture is missing, so the number is a limit and not a
                    // fixed wait.
                    for (int i = Count(step.Number(0)); GameState.MissingPicture() is { } missing; i--)
                    {
                        if (i <= 0) throw step.Fails($"{missing} is not there");
                        yield return FrameLength;
                    }
                    break;
                case "drive":
                case "skip":
                    Renderer.SkipsDrawing = step.Verb == "skip";
                    // The autopilot acts before each yield, so its input counts for the frame that
                    // follows.
                    for (int i = Count(IsBrief ? MathF.Min(step.Number(0), BriefDrive) : step.Number(0)); i > 0; i--)
                    {
                        autopilot.Step();
                        yield return FrameLength;
                    }
                    // Ends the autopilot's hold on the controls, which would otherwise reach into
                    // the next steps.
                    autopilot.LetGo();
                    Renderer.SkipsDrawing = false;
                    break;
                case "story":
                    foreach (float frame in Cut(Marathon.Frames(step, FrameLength))) yield return frame;
                    break;
                case "monkey":
                    foreach (float frame in Cut(new Monkey(step, Resize, name => pictureWanted = name).Frames())) yield return frame;
                    break;
                case "tap":
                    // Two words are a point in script units, one word is the name of a widget.
                    var place = step.Words.Length == 2 ? Pixel(step.Number(0), step.Number(1))
                        : GameState.FindWidget(step.Words[0]) ?? throw step.Fails("no screen in front has such a widget");
                    Input.Post(new InputEvent(InputKind.ButtonDown, 0, place));
                    // Press and release need a frame between them, so that the game sees the
                    // button down.
                    yield return FrameLength;
                    Input.Post(new InputEvent(InputKind.ButtonUp, 0, place));
                    yield return FrameLength;
                    break;
                case "drag":
                    // The third and fourth numbers are a distance, not a point: "drag 100 600 0
                    // -300 0.5" goes from (100, 600) to (100, 300) in 30 frames.
                    Vector2 from = Pixel(step.Number(0), step.Number(1)),
                        to = Pixel(step.Number(0) + step.Number(2), step.Number(1) + step.Number(3));
                    foreach (float frame in Drag(from, to, step.Number(4))) yield return frame;
                    break;
                case "scroll":
                    foreach (float frame in Scroll(step)) yield return frame;
                    break;
                case "down":
                case "up":
                    // Yields nothing, so several keys can change in the same frame. A key put down
                    // here stays down until an "up" step.
                    Input.Post(new InputEvent(step.Verb == "down" ? InputKind.KeyDown : InputKind.KeyUp, (int)KeyOf(step)));
                    break;
                case "hold":
                case "press":
                    var key = KeyOf(step);
                    Input.Post(new InputEvent(InputKind.KeyDown, (int)key));
                    // A press lasts one frame. A "hold" of 0 seconds posts both events within a
                    // single frame.
                    for (int i = step.Verb == "hold" ? Count(step.Number(1)) : 1; i > 0; i--) yield return FrameLength;
                    Input.Post(new InputEvent(InputKind.KeyUp, (int)key));
                    yield return FrameLength;
                    break;
                case "under":
                    while (GUI_2D.Instance?.Node.GetBelow<GUI_DailyBonus>() == null) yield return FrameLength;
                    // This number counts frames, not seconds, from the moment the daily bonus
                    // exists.
                    for (int i = (int)step.Number(0); i > 0; i--) yield return FrameLength;
                    GUI_2D.Instance!.Run(GUI_Story.Open());
                    break;
                case "type":
                    Input.Post(new InputEvent(InputKind.Text, Text: string.Join(' ', step.Words)));
                    yield return FrameLength;
                    break;
                case "shot":
                    // Named before the yield, so the picture shows the frame that is drawn next.
                    pictureWanted = step.Words[0];
                    yield return FrameLength;
                    break;
                case "hour":
                    (Weather.Instance ?? throw step.Fails("no run has begun")).Begin(step.Member<Hour>(0));
                    break;
                case "hours":
                    foreach (int _ in Cut(new HourSheet(step, outFolder, name => pictureWanted = name).Frames(autopilot.Step)))
                        yield return FrameLength;
                    autopilot.LetGo();
                    break;
                case "endings":
                    Renderer.SkipsDrawing = true;
                    foreach (int _ in Cut(new Endings(step).Frames())) yield return FrameLength;
                    Renderer.SkipsDrawing = false;
                    break;
                case "film":
                    // The third word is a rate in pictures per second: 20 gives one every 3
                    // frames. It must stay below 120, where the gap would round to zero frames and
                    // the remainder below could not be taken.
                    int every = step.Words.Length > 2 ? Count(1 / step.Number(2)) : FramesPerPicture;
                    for (int i = 0; i < Count(step.Number(1)); i++)
                    {
                        // One second at the usual rate gives ten files, numbered 000 to 009.
                        if (i % every == 0) pictureWanted = $"{step.Words[0]}-{i / every:000}.png";
                        yield return FrameLength;
                    }
                    break;
                case "flashes":
                    // While this is set, FrameEnded shows the meter each frame. Judge runs after
                    // the last of them has been seen, and null then stops the captures.
                    flashes = new FlashMeter();
                    for (int i = Count(step.Number(1)); i > 0; i--) yield return FrameLength;
                    flashes.Judge(step);
                    flashes = null;
                    break;
                case "have":
                    Shortcuts.Have(step);
                    break;
                case "stage":
                    Shortcuts.Stage(step);
                    break;
                case "win" or "late" or "blind" or "guns" or "league" or "duels":
                    Renderer.SkipsDrawing = true;
                    foreach (int _ in Cut(Trials.Frames(step))) yield return FrameLength;
                    Renderer.SkipsDrawing = false;
                    break;
                case "pay":
                    Renderer.SkipsDrawing = true;
                    foreach (int _ in Cut(Pay.Frames(step))) yield return FrameLength;
                    Renderer.SkipsDrawing = false;
                    break;
                case "master":
                    Renderer.SkipsDrawing = true;
                    foreach (int _ in Cut(ModeSteps.Master(step))) yield return FrameLength;
                    Renderer.SkipsDrawing = false;
                    break;
                case "enter":
                    ModeSteps.Enter(step);
                    break;
                case "aim":
                    Input.Post(new InputEvent(InputKind.PointerPushed, Position: new Vector2(step.Number(0), step.Number(1))));
                    yield return FrameLength;
                    break;
                case "career":
                    foreach (int _ in Cut(WholeGame.Career.Frames(step))) yield return FrameLength;
                    break;
                case "lessons":
                    Lessons.LeaveOnly([.. step.Words.Select((_, i) => step.Member<Game.MenuTutorial.eID>(i))]);
                    break;
                case "timer":
                    News.SetTimer(step);
                    break;
                case "told":
                    // News exists whenever the script has a "told" step. Its list is not emptied
                    // between steps, so Compare judges all that was announced since the play
                    // began; without further words it compares nothing.
                    foreach (int _ in news!.Close(Count(step.Number(0)))) yield return FrameLength;
                    news.Compare(step);
                    break;
                case "follow":
                    foreach (int _ in Follower.Frames(step, Resize)) yield return FrameLength;
                    break;
                case "stopwatch":
                    waiting!.PrintAndRestart(string.Join(' ', step.Words));
                    break;
                case "frames":
                    times!.PrintAndRestart(string.Join(' ', step.Words));
                    break;
                case "restart":
                    World.Current.AppQuit();
                    break;
                case "server":
                    Shortcuts.Server(step.Words[0] == "up");
                    break;
                case "network":
                    GUI_2D.DEBUG_InternetReachable = step.Words[0] == "up";
                    break;
                case "minimise":
                    Shortcuts.Minimise();
                    break;
                case "explainers":
                    Settings.Set(GUI_NewMenuTutorial.ShownSetting, 0);
                    break;
                case "opening":
                    foreach (int _ in Shortcuts.Opening(step)) yield return FrameLength;
                    break;
                case "put":
                    Shortcuts.Put(step);
                    break;
                case "roads":
                    Shortcuts.Roads(step);
                    break;
                case "benchmark":
                    // These frames have lengths of their own, not FrameLength.
                    foreach (float seconds in Shortcuts.Benchmark()) yield return seconds;
                    break;
                // A workshop scene has no player whose choice could be stored.
                case "quality" when workshop == null || CGame.Instance != null:
                    Shortcuts.Quality(step);
                    break;
                case "developer":
                    DEBUG_Game.DeveloperSwitch = true;
                    break;
                case "pad":
                    // The word "none" posts 0 and a centred stick. Any other word is the stick's
                    // sideways position, so "pad -0.5" posts 1 and (-0.5, 0).
                    bool isPulled = step.Words[0] == "none";
                    Input.Post(new InputEvent(InputKind.Pad, isPulled ? 0 : 1, new Vector2(isPulled ? 0 : step.Number(0), 0)));
                    yield return FrameLength;
                    break;
                case "hears":
                    // A sound from the last five seconds passes at once; otherwise the step waits
                    // for it up to the given time.
                    for (int i = Count(step.Number(1)); !HasHeard(step.Words[0]); i--)
                    {
                        if (i <= 0) throw step.Fails("it stays silent");
                        yield return FrameLength;
                    }
                    break;
                case "expect":
                    GameState.Expect(step);
                    break;
                case "state":
                    Console.WriteLine(GameState.Describe());
                    break;
                case "frame":
                    // The first word is the frame's length and the rest are its recorded events.
                    // Yielding that length replays the recording at its own pace.
                    for (int i = 1; i < step.Words.Length; i++) Input.Post(Recording.Read(step, i));
                    yield return step.Number(0);
                    break;
            }
        }
    }

    private bool HasHeard(string word)
    {
        // Forgets sounds that began more than five seconds ago, so that an old one can't satisfy
        // the step.
        began.RemoveAll(static sound => sound.At < AudioMixer.Time - 5);
        // A part of the clip's name is enough, but capitals count.
        return began.Exists(sound => sound.Name.Contains(word));
    }

    private static IEnumerable<float> Drag(Vector2 from, Vector2 to, float seconds)
    {
        Input.Post(new InputEvent(InputKind.ButtonDown, 0, from));
        // At least one move, so that a drag of 0 seconds still reaches its end and the division
        // below has no zero.
        int length = Math.Max(1, Count(seconds));
        for (int i = 1; i <= length; i++)
        {
            // Yielding before each move gives the press a frame of its own at the starting point.
            // The last move has i equal to length and lands exactly on the target.
            yield return FrameLength;
            Input.Post(new InputEvent(InputKind.PointerMoved, 0, Vector2.Lerp(from, to, i / (float)length)));
        }
        // The pointer rests on the target for a frame before it is released.
        yield return FrameLength;
        Input.Post(new InputEvent(InputKind.ButtonUp, 0, to));
        yield return FrameLength;
    }

    /// <summary>Drags the front screen's longest list towards the end that is further away, at most to that end.</summary>
    private static IEnumerable<float> Scroll(Step step)
    {
        // Both limits the way and sets the drag's duration: "scroll 2" moves at most 1800 units in
        // 2 seconds, and a shorter way takes less time.
        const float UnitsPerSecond = 900;
        var list = GameState.LongestList() ?? throw step.Fails("the screen in front has no list that can move");
        var axis = list.type == GUI_ScrollList_Simple.eType.horizontal ? Vector2.UnitX : Vector2.UnitY;
        float start = Place(), toMin = list.minContainerPos - start, toMax = list.maxContainerPos - start;
        // The sign of the way is its direction. With start 0, minimum -3000 and maximum 0, a
        // "scroll 2" picks the minimum and is clamped to -1800.
        float most = step.Number(0) * UnitsPerSecond, way = Math.Clamp(toMax > -toMin ? toMax : toMin, -most, most);
        var from = list.Node.Position.AsVector2();
        // The list's position is in interface units, but input events need pixels, so both ends
        // are converted.
        var (first, last) = (InterfaceSpace.ToPixels(from), InterfaceSpace.ToPixels(from + axis * way));
        foreach (float frame in Drag(first, last, MathF.Abs(way) / UnitsPerSecond)) yield return frame;
        // Half of the way is enough to pass, so the container need not match the pointer exactly.
        if (MathF.Abs(Place() - start) < MathF.Abs(way) / 2) throw step.Fails("the list did not follow the pointer");

        float Place() => Vector2.Dot(list.container!.LocalPosition.AsVector2(), axis);
    }

    /// <summary>
    /// Capitals must match the enum's. None and Count would parse as members, but are refused as
    /// keys.
    /// </summary>
    private static Key KeyOf(Step step) =>
        Enum.TryParse(step.Words[0], out Key key) && key is not (Key.None or Key.Count) ? key : throw step.Fails("there is no such key");

    /// <summary>
    /// Rounds to the nearest frame: 0.5 seconds are 30 frames, 0.01 seconds are 1, and less than
    /// half a frame is 0.
    /// </summary>
    private static int Count(float seconds) => (int)MathF.Round(seconds / FrameLength);

    /// <summary>
    /// Scripts use a screen 768 units high, whatever the window's size. At 1080 pixels the factor
    /// is 1.40625, so (512, 384) becomes (720, 540). The width in units depends on the window's
    /// shape.
    /// </summary>
    private static Vector2 Pixel(float x, float y) => new Vector2(x, y) * (Screen.Height / 768f);

    private static void Seed(Step step)
    {
        if (!long.TryParse(step.Words[0], CultureInfo.InvariantCulture, out long seed)) throw step.Fails("not a whole number");
        Rng.Game.Seed(seed);
        // A different seed, so that the effects don't start from the same one as the game.
        Rng.Effects.Seed(seed + 1);
    }

    private static void SetClock(Step step)
    {
        // Read the same way on every machine, with the month first where slashes are used. Only
        // one word is read, so a time of day must be joined to the date without a space.
        if (!DateTime.TryParse(step.Words[0], CultureInfo.InvariantCulture, out var date)) throw step.Fails("not a date");
        Clock.SetDate(date);
    }

    private static void Resize(int width, int height)
    {
        // Without a window only the screen's size changes, so that layouts and Pixel still follow
        // the script.
        if (Window.Current is { } window) window.SetSize(width, height);
        else Screen.Resize(width, height);
    }
}
