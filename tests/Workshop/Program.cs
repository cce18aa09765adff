using Sorvik.Engine;
using Sorvik.Workshop;

// Small scenes in which a person can try what the engine does:
//   dotnet run --project tests/Workshop -c Release -- SCENE                      in a window
//   dotnet run --project tests/Workshop -c Release -- SCENE --picture FILE.png   one picture, without a display
string scene = args is [var name, ..] ? name : "road";
string? picture = args is [_, "--picture", var path] ? path : null;
try
{
    using var window = Window.Open(new WindowOptions("Roadrot workshop") { Offscreen = picture != null });
    if (!WorkshopScenes.Build(scene))
    {
        Console.Error.WriteLine($"There is no scene '{scene}'; there are {WorkshopScenes.Names}");
        return 1;
    }
    if (picture == null)
    {
        window.Run();
        return 0;
    }
    for (int i = 0; i < 3; i++) window.Frame(1 / 60f);
    window.Capture().Save(picture);
    Console.WriteLine($"{Renderer.Report.DrawCalls} draw calls, {Renderer.Report.Triangles} triangles");
    return 0;
}
catch (StartFailure failure)
{
    Console.Error.WriteLine(failure.Message);
    return 1;
}
