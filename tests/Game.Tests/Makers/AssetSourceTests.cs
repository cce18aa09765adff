using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class AssetSourceTests
{
    /// <summary>
    /// These only hold, draw or write what a job has made. AssetBuilder.FormatVersion is for the day when Engine/Assets writes other bytes.
    /// </summary>
    private static readonly string[] carriers =
    [
        "Engine/Assets/", "Engine/Graphics/Device/", "Engine/Graphics/Materials/", "Engine/Graphics/Meshes/Mesh.",
        "Engine/Interface/Drawing/", "Engine/Interface/Text/"
    ];

    /// <summary>Otherwise a change in that file would change no byte of the pack.</summary>
    [Fact]
    public void Every_job_names_the_files_that_it_runs()
    {
        FreshState.Reset();
        var code = new CodeReach(typeof(AssetList).Assembly, typeof(AssetPlan).Assembly);
        // What a job is given decides which car or landscape it makes. So it may leave out what another job of the same code names.
        var forgotten = from job in AssetList.Plan().Jobs
                        group job by job.Make.Method into same
                        let named = same.SelectMany(static job => job.Sources).ToHashSet()
                        from job in same
                        // An atlas has the recipes of its icons as input, in place of the files in which they are written.
                        let sources = job.Input == "" ? named : [.. named, "Content/Icons"]
                        from file in code.FilesRunBy(job.Make)
                        where !sources.Any(source => file == source || file.StartsWith(source + '/')) && !carriers.Any(file.StartsWith)
                        group job.Name by file into jobs
                        select $"{jobs.Key} is missing among the sources of {string.Join(", ", jobs.Take(3))}";
        Assert.Equal("", string.Join('\n', forgotten));
    }
}
