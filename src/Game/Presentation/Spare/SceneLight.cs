using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Restores the saved lightmap index and placement of each mesh of a fixed scene.</summary>
public sealed class LightmapData : Component
{
    public sealed record LightmapSaved(int lightmapIndex, Vector4 lightmapScaleOffset);

    public List<MeshRenderer?> objects = [];

    /// <summary>In the order of the objects.</summary>
    public List<LightmapSaved?> saves = [];

    protected override void OnFirstFrame() => LoadLightmapdata();

    public void LoadLightmapdata()
    {
        foreach (var (renderer, saved) in objects.Zip(saves))
            if (renderer.OrNull() is { } mesh && saved != null) (mesh.LightmapIndex, mesh.LightmapPlace) = saved;
    }

    public void SaveLightmapdata() =>
        saves = objects.ConvertAll(static mesh => mesh.IsGone() ? null : new LightmapSaved(mesh.LightmapIndex, mesh.LightmapPlace));
}

/// <summary>A marker component; it has no behaviour.</summary>
public sealed class CubemapSetter : Component;

/// <summary>A blob shadow in a fixed scene. It is hidden when the sun's shadow map reaches far enough to replace it.</summary>
public sealed class CinematicSoftshadow : Component
{
    private const float FarEnough = 80;

    protected override void OnEnabled()
    {
        if (Quality.Level.SunShadows && MathF.Min(Quality.ShadowDistance, Quality.Level.ShadowReach) > FarEnough) Node.SetActive(false);
    }
}
