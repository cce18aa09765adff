using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Lights a moving thing like the road that it is on: sun and lamps there were baked with the scenery, and it takes both from its place.
/// They go to each copy as two values and not as a material for each stretch, so that equal things are still drawn together.
/// </summary>
public sealed class LmUpdater : Component, ILateStep
{
    /// <summary>In the intro of a duel there is no road below: half the sun, no lamp.</summary>
    private const float NeutralSun = 0.5f;

    /// <summary>Meshes and figures alike.</summary>
    public readonly List<Drawable> mRenderers = [];

    /// <summary>It moves towards the start of the road.</summary>
    public bool mirror;

    private Road? road;
    private float needChange;

    /// <summary>Where it was last lit: most things stand still.</summary>
    private Vector3 litAt;

    /// <summary>Lights everything that is drawn at and below its object from now on.</summary>
    public LmUpdater TakeAll()
    {
        mRenderers.Clear();
        Node.CollectBelow(mRenderers);
        return this;
    }

    public void LateStep()
    {
        var place = Node.Position;
        if (mirror ? needChange > place.Z : needChange < place.Z) SetLM(false);
        if (place != litAt) Apply();
    }

    /// <summary>Looks for the stretch below it. To be called when it appears somewhere: until then the old one holds.</summary>
    public void SetLM(bool force)
    {
        if (!Enabled || GameLogic.Instance?.roadGenerator?.GetRoad(Node.Position.Z) is not { } below) return;
        needChange = mirror ? below.StartZ : below.EndZ;
        if (!force && below == road) return;
        road = below;
        ChooseMaterials();
        Apply();
    }

    public void SetNullLM()
    {
        ChooseMaterials();
        Light(mRenderers, default, NeutralSun);
    }

    private void ChooseMaterials()
    {
        foreach (var renderer in mRenderers)
            if (renderer.IsAlive) renderer.Node.Get<QualitySetting_Material>()?.SetQuality(User.Quality);
    }

    private void Apply()
    {
        litAt = Node.Position;
        if (road is not { isActive: true, scenery.Model: { } model }) return;
        var (lamps, sun) = model.LightAt(litAt.X, litAt.Z - road.StartZ);
        Light(mRenderers, lamps, sun);
    }

    internal static void Light(List<Drawable> renderers, Vector3 lamps, float sun)
    {
        foreach (var renderer in renderers)
        {
            switch (renderer)
            {
                case MeshRenderer mesh: mesh.Look = mesh.Look with { Lamps = lamps, Sun = sun }; break;
                case PropMesh prop: prop.Look = prop.Look with { Lamps = lamps, Sun = sun }; break;
                case CarMesh car: car.Light = Look.Plain with { Lamps = lamps, Sun = sun }; break;
                case Figure figure: (figure.Lamps, figure.SunShare) = (lamps, sun); break;
            }
        }
    }
}
