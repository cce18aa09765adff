using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Lights a moving object with the sun and lamp light that is baked into the road under it. Both are passed as per-instance values, not as
/// a material for each stretch, so that equal objects can still be instanced.
/// </summary>
public sealed class LmUpdater : Component, ILateStep
{
    /// <summary>The share of sunlight during a duel's intro, where there is no road to sample.</summary>
    private const float NeutralSun = 0.5f;

    /// <summary>Rigid meshes and skinned figures.</summary>
    public readonly List<Drawable> mRenderers = [];

    /// <summary>Set for an object that moves towards smaller z.</summary>
    public bool mirror;

    private Road? road;
    private float needChange;

    /// <summary>The position of the last sample. Most objects stand still and need no new one.</summary>
    private Vector3 litAt;

    /// <summary>Replaces the list with all renderers on and below this node.</summary>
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

    /// <summary>
    /// Looks up the stretch under the object. Call it with force whenever a pooled object is placed: it still refers to its old stretch.
    /// </summary>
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
        if (road.HasRoofAt(litAt.Z)) lamps = RoadLight.UnderRoof(lamps, road.style);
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
