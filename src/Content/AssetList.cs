using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Everything that the build makes for the pack. Each subject has a method that adds its own jobs.</summary>
public static class AssetList
{
    /// <summary>What nearly every job computes with. A change in one of these files makes all assets anew.</summary>
    private static readonly string[] shared =
        ["Engine/Core/Angles.cs", "Engine/Core/Color.cs", "Engine/Core/Rng.cs", "Engine/Graphics/Meshes/Vertex.cs"];

    public static AssetPlan Plan()
    {
        var plan = new AssetPlan(shared);
        VehicleAssets.Plan(plan);
        ObjectAssets.Plan(plan);
        Landmarks.Plan(plan);
        FigureAssets.Plan(plan);
        Splats.Plan(plan);
        Scraps.Plan(plan);
        PullWarning.Plan(plan);
        LensEffects.Plan(plan);
        Puffs.Plan(plan);
        MuzzleStars.Plan(plan);
        FigureClips.Plan(plan);
        IconAtlases.Add(plan);
        RoadAssets.Plan(plan);
        ColorTables.Plan(plan);
        SoundAssets.Plan(plan);
        SplashScene.Plan(plan);
        IntroSound.Plan(plan);
        Surroundings.Plan(plan);
        CardPictures.Plan(plan);
        RewardBackgrounds.Plan(plan);
        Survivors.Plan(plan);
        GarageAssets.Plan(plan);
        TraderRooms.Plan(plan);
        return plan;
    }

    /// <summary>The build calls this after compiling, and fails unless the exit code is 0.</summary>
    public static int Make(string packPath, string sourceFolder, string keepFolder)
    {
        try
        {
            GameDatas.SetDefaultTexts(static type => BalanceTexts.Read(type.ToString()));
            Boot.Start();
            string[] faults = [.. TableKeys.Faults(sourceFolder)];
            foreach (string fault in faults) Console.Error.WriteLine(fault);
            if (faults.Length > 0) return 1;

            // Jobs run long loops of their own. The thread pool would answer with ever more threads, of which each begins another piece of
            // a loop, and all these pieces would be in memory at once.
            ThreadPool.SetMaxThreads(Environment.ProcessorCount, Environment.ProcessorCount);
            using var terminal = OpenTerminal();
            new AssetBuilder(sourceFolder, keepFolder, text =>
            {
                Console.WriteLine($"assets: {text}");
                terminal?.Write($"\rMaking the game's pictures and models, only this once: {text}".PadRight(100));
            }).Build(Plan(), packPath);
            terminal?.Write("\r".PadRight(101) + "\r");
            return 0;
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"assets: error: {error.Message}");
            Console.Error.WriteLine(error.InnerException);
            return 1;
        }
    }

    /// <summary>
    /// "dotnet run" hides its build's output, and the first build takes minutes, so progress is written straight to the terminal.
    /// Null when there is no terminal.
    /// </summary>
    private static StreamWriter? OpenTerminal()
    {
        try
        {
            string name = OperatingSystem.IsWindows() ? "CONOUT$" : "/dev/tty";
            return new StreamWriter(new FileStream(name, FileMode.Open, FileAccess.Write, FileShare.ReadWrite, 0)) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or NotSupportedException)
        {
            return null;
        }
    }
}
