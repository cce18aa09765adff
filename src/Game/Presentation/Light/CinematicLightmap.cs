using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The <see cref="LmUpdater"/> of scenes without a streamed road: it lights its renderers from one fixed stretch's baked light.
/// </summary>
public sealed class CinematicLightmap : Component, ILateStep
{
    private const float Delay = 3;

    public readonly List<Drawable> mRenderers = [];

    /// <summary>The stretch whose baked light is used.</summary>
    public RoadModel? Lightmap;

    /// <summary>The span of z that the baked light covers. Outside it, the light repeats.</summary>
    public float RoadLength = 100, RoadPos = 10;

    /// <summary>Applies the light again after three seconds, for renderers that are added late.</summary>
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
