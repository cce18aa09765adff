using Sorvik.Engine;
using Sorvik.Workshop;

// Small scenes in which a person can try what the engine does:
//   dotnet run --project tools/Workshop -c Release -- SCENE                      in a window
//   dotnet run --project tools/Workshop -c Release -- SCENE --picture FILE.png   one picture, without a display
//   dotnet run --project tools/Workshop -c Release -- SCENE --strip FILE.png     eight pictures of four seconds, side by side
//   dotnet run --project tools/Workshop -c Release -- SCENE --measure            what each pass costs, without a display
//   dotnet run --project tools/Workshop -c Release -- sounds FOLDER [WORD]       all sounds (or those with the word) as files, measured
//   dotnet run --project tools/Workshop -c Release -- songs FOLDER               the music as files, and how loud each player is
//   dotnet run --project tools/Workshop -c Release -- mix FOLDER [MINUTES]       a busy minute as a file, and what masks what;
//                                                                                with MINUTES, an endurance test of 40 voices
//   dotnet run --project tools/Workshop -c Release -- looks FOLDER [WORD]        every effect and post effect as the run's camera sees it
//   dotnet run --project tools/Workshop -c Release -- boot FOLDER                the cost of start, login and save for that profile
//   dotnet run --project tools/Workshop -c Release -- shaders FOLDER             every variant of every shader, for a strict compiler
//   dotnet run --project tools/Workshop -c Release -- icon src/Roadrot/icon.ico  paints the program's icon
// "--card" draws as with a graphics card, whatever the machine has; "--quality 0" to "4" chooses the level,
// "--size 1920x1080" the size of the window, and "--window" shows one while measuring.
if (args is ["sounds", var folder, ..]) return SoundBench.Run(folder, args.ElementAtOrDefault(2) ?? "");
if (args is ["songs", var records]) return SongBench.Run(records);
if (args is ["mix", var studio, ..]) return args is [_, _, var minutes] ? MixBench.Endure(int.Parse(minutes)) : MixBench.Run(studio);
if (args is ["looks", var album, ..]) return LookBench.Run(album, args.ElementAtOrDefault(2) ?? "");
if (args is ["icon", var icon])
{
    Sorvik.Content.ProgramIcon.Save(icon);
    return 0;
}
if (args is ["shaders", var variants]) return ShaderList.Write(variants);
if (args is ["boot", var player]) return BootBench.Run(player);
if (args is not [var scene, ..])
{
    Console.WriteLine($"Name a scene: {WorkshopScenes.Names}");
    return 1;
}
string? After(string option) => args.SkipWhile(word => word != option).ElementAtOrDefault(1);
string? picture = After("--picture"), strip = After("--strip");
bool measure = args.Contains("--measure");
string[] size = (After("--size") ?? (measure ? "960x540" : "1280x720")).Split('x');
try
{
    using var window = Window.Open(new WindowOptions("Roadrot workshop")
    {
        Width = int.Parse(size[0]),
        Height = int.Parse(size[1]),
        Offscreen = picture != null || strip != null || measure && !args.Contains("--window")
    });
    if (args.Contains("--card")) Renderer.CullsOnProcessor = false;
    if (After("--quality") is { } level) Quality.Index = int.Parse(level);
    if (!WorkshopScenes.Build(scene))
    {
        Console.Error.WriteLine($"There is no scene '{scene}'; there are {WorkshopScenes.Names}");
        return 1;
    }
    if (measure) Measure.Print(window);
    else if (strip != null) Strip.Take(window).Save(strip);
    else if (picture == null) window.Run();
    else
    {
        int frames = int.Parse(After("--frames") ?? "3");
        for (int i = 0; i < frames; i++) window.Frame(1 / 60f);
        window.Capture().Save(picture);
        Console.WriteLine($"{Renderer.Report.DrawCalls} draw calls, {Renderer.Report.Triangles} triangles");
    }
    return 0;
}
catch (StartFailure failure)
{
    Console.Error.WriteLine(failure.Message);
    return 1;
}
