using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Everything that the build makes for the pack. Each subject has a method that adds its own jobs.</summary>
public static class AssetList
{
    public static AssetPlan Plan()
    {
        var plan = new AssetPlan();
        FigureAssets.Plan(plan);
        FigureClips.Plan(plan);
        IconAtlases.Add(plan);
        return plan;
    }

    /// <summary>The build calls this after compiling. Returns the exit code.</summary>
    public static int Make(string packPath, string sourceFolder, string keepFolder)
    {
        try
        {
            new AssetBuilder(sourceFolder, keepFolder, text => Console.WriteLine($"assets: {text}")).Build(Plan(), packPath);
            return 0;
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"assets: error: {error.Message}");
            Console.Error.WriteLine(error.InnerException);
            return 1;
        }
    }
}
