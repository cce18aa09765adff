using System.Collections.Concurrent;

namespace Sorvik.Engine;

/// <summary>One level of detail of a figure's part. Its indices count from its own first vertex.</summary>
internal sealed class FigureLevel(FigurePartVertex[] vertices, uint[] indices)
{
    public readonly FigurePartVertex[] Vertices = vertices;
    public readonly uint[] Indices = indices;
}

/// <summary>The meshes of figure parts in the pack, by name. All figures that use a part share its mesh.</summary>
internal static class FigureMeshes
{
    private static readonly ConcurrentDictionary<string, FigureLevel[]> meshes = new();
    private static readonly ConcurrentDictionary<(FigureKind, FigurePart), string[]> names = new();

    /// <summary>All variants of a part of a kind, in a stable order.</summary>
    public static string[] Names(FigureKind kind, FigurePart part) => names.GetOrAdd((kind, part), static key =>
    {
        string prefix = $"figures/{key.Item1}/{key.Item2}-".ToLowerInvariant();
        var found = Assets.Pack.Names.Where(name => name.StartsWith(prefix, StringComparison.Ordinal))
            .Order(StringComparer.Ordinal).ToArray();
        return found.Length > 0 ? found : throw new KeyNotFoundException($"There is no asset '{prefix}...'");
    });

    /// <summary>From the finest to the coarsest.</summary>
    public static FigureLevel[] Get(string name) => meshes.GetOrAdd(name, static key =>
    {
        var mesh = Assets.Mesh(key);
        var levels = new FigureLevel[mesh.Parts.Length];
        for (int i = 0; i < levels.Length; i++)
        {
            var indices = mesh.Indices.Slice(mesh.Parts[i].FirstIndex, mesh.Parts[i].IndexCount).ToArray();
            uint first = indices.Min(), last = indices.Max();
            for (int k = 0; k < indices.Length; k++) indices[k] -= first;
            levels[i] = new FigureLevel(mesh.Vertices<FigurePartVertex>().Slice((int)first, (int)(last - first) + 1).ToArray(), indices);
        }
        return levels;
    });
}
