using System.Numerics;
using Sorvik.Engine;
using Sorvik.Workshop;

// A small scene in which a person can try what the engine draws:
//   dotnet run --project tests/Workshop -c Release                       in a window
//   dotnet run --project tests/Workshop -c Release -- --picture out.png  one picture, without a display
string? picture = args is ["--picture", var path, ..] ? path : null;
try
{
    using var window = Window.Open(new WindowOptions("Roadrot workshop") { Offscreen = picture != null });
    if (args.Contains("interface")) InterfaceScene.Build();
    else RoadScene.Build();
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
