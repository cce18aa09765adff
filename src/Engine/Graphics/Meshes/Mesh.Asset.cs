namespace Sorvik.Engine;

public sealed partial class Mesh
{
    private static readonly Dictionary<string, WeakReference<Mesh>> loaded = [];

    /// <summary>The mesh of that name from the pack, shared while anybody references it.</summary>
    public static Mesh Load(string asset)
    {
        WeakReference<Mesh>? known;
        lock (loaded)
            if (!loaded.TryGetValue(asset, out known)) loaded[asset] = known = new WeakReference<Mesh>(null!);
        // A lock for each mesh: the main thread must not wait while a worker unpacks another one.
        lock (known)
        {
            if (!known.TryGetTarget(out var mesh)) known.SetTarget(mesh = new Mesh(Assets.Mesh(asset)) { Name = asset });
            return mesh;
        }
    }

    /// <summary>Prepares all loaded meshes in parallel.</summary>
    internal static void PrepareLoaded()
    {
        var meshes = new List<Mesh>();
        lock (loaded)
            foreach (var known in loaded.Values)
                if (known.TryGetTarget(out var mesh)) meshes.Add(mesh);
        Workers.Run(meshes.Count, i => meshes[i].Prepare());
    }
}
