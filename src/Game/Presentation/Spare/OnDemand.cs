using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Loads a large material when its node is enabled, and releases it when the node is disabled.</summary>
public sealed class LoadMaterialOnDemand : Component
{
    public required Drawable renderer { get; init; }
    public required string materialPath { get; init; }

    protected override void OnEnabled() => renderer.Material = NamedMaterials.Find(materialPath);
    protected override void OnDisabled() => renderer.Material = null;
}

/// <summary>Loads a large texture into its node's material, and removes it when the node is destroyed.</summary>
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
