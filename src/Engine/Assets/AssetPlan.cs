namespace Sorvik.Engine;

/// <summary>The list of everything that can be made for the pack. Each subject adds its own lines.</summary>
/// <param name="shared">Sources of every job.</param>
public sealed class AssetPlan(params string[] shared)
{
    /// <summary>One piece of work. It runs again when its name, its input text or one of its source files changes.</summary>
    public sealed record Job(string Name, string[] Sources, string Input, Action<AssetOutput> Make);

    public List<Job> Jobs { get; } = [];

    /// <summary>
    /// <paramref name="sources"/> are files and folders below src ("Content/Shapes"): all the code that decides how the result looks.
    /// Jobs run at the same time on all cores, so many of half a second are better than one of ten. One job may hand over many assets.
    /// </summary>
    public void Add(string name, string[] sources, Action<AssetOutput> make, string input = "")
    {
        if (Jobs.Exists(job => job.Name == name)) throw new ArgumentException($"Two jobs are called '{name}'");
        Jobs.Add(new Job(name, [.. shared, .. sources], input, make));
    }
}
