using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// What <see cref="LmUpdater"/> does in a run, for a scene without a streamed road: it lights its things from one fixed stretch.
/// </summary>
public sealed class CinematicLightmap : Component, ILateStep
{
    private const float Delay = 3;

    public readonly List<Drawable> mRenderers = [];

    /// <summary>The stretch whose baked light is used.</summary>
    public RoadModel? Lightmap;

    /// <summary>The span that this light is laid over; before and behind it, it repeats.</summary>
    public float RoadLength = 100, RoadPos = 10;

    /// <summary>Once more after three seconds, for things that are put together late.</summary>
    public bool shouldDelay;

    private Vector3 litAt;

    protected override void OnCreated()
    {
        if (shouldDelay) Run(SetLater());
    }

    protected override void OnEnabled() => SetLM();

    public void LateStep()
    {
        if (Node.Position != litAt) SetLM();
    }

    private IEnumerator<Wait> SetLater()
    {
        yield return Wait.Seconds(Delay);
        SetLM();
    }

    public void SetLM()
    {
        litAt = Node.Position;
        if (Lightmap == null) return;
        float along = (litAt.Z - RoadPos) / RoadLength;
        var (lamps, sun) = Lightmap.LightAt(litAt.X, (along - MathF.Floor(along)) * RoadItem.StretchLength);
        LmUpdater.Light(mRenderers, lamps, sun);
    }
}

/// <summary>Gives meshes of a fixed scene back the part of the baked light that was noted for each.</summary>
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
            if (renderer.OrNone() is { } mesh && saved != null) (mesh.LightmapIndex, mesh.LightmapPlace) = saved;
    }

    public void SaveLightmapdata() =>
        saves = objects.ConvertAll(static mesh => mesh.IsGone() ? null : new LightmapSaved(mesh.LightmapIndex, mesh.LightmapPlace));
}

/// <summary>A mark without behaviour that scenes may put on an object.</summary>
public sealed class CubemapSetter : Component;
