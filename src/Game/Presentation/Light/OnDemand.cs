using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Materials by path. One is made when it is first asked for, and lasts as long as anybody uses it.</summary>
public static class MaterialLibrary
{
    private static readonly Dictionary<string, (Func<Material> Make, WeakReference<Material?> Made)> known = [];

    public static void Register(string path, Func<Material> make) => known[path] = (make, new WeakReference<Material?>(null));

    /// <summary>None for a path that nobody has registered.</summary>
    public static Material? Load(string path)
    {
        if (!known.TryGetValue(path, out var entry)) return null;
        if (!entry.Made.TryGetTarget(out var material)) entry.Made.SetTarget(material = entry.Make());
        return material;
    }
}

/// <summary>Holds a heavy material only while its object is switched on.</summary>
public sealed class LoadMaterialOnDemand : Component
{
    public required Drawable renderer { get; init; }
    public required string materialPath { get; init; }

    protected override void OnEnabled() => renderer.Material = MaterialLibrary.Load(materialPath);
    protected override void OnDisabled() => renderer.Material = null;
}

/// <summary>Gives its object's material a heavy picture only while that object lives.</summary>
public sealed class LoadTextureOnDemand : Component
{
    public string materialProperty = "_MainTex";
    public bool isSharedMaterial = true;
    public required string texture_path { get; init; }

    private Material? material;

    protected override void OnFirstFrame()
    {
        var renderer = Node.Get<Drawable>();
        material = isSharedMaterial ? renderer?.Material : renderer?.OwnMaterial;
        if (material == null) return;
        if (material.GetTexture(materialProperty) != null) Debug.LogError("TEXTURE WAS NOT CLEARED:  " + PathOf(Node));
        material.Set(materialProperty, Texture.Find(texture_path));
    }

    protected override void OnDestroyed() => material?.Set(materialProperty, null);

    private static string PathOf(Node node) => node.Parent is { } parent ? $"{PathOf(parent)}/{node.Name}" : node.Name;
}
