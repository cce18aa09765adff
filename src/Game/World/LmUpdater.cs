using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Lights a moving thing like the road that it is on: sun and lamps there were baked with the scenery, and it takes both from its place.
/// </summary>
public sealed class LmUpdater : Component, ILateStep
{
    /// <summary>In the intro of a duel there is no road below: half the sun, no lamp.</summary>
    private const float NeutralSun = 0.5f;

    public readonly List<Drawable> mRenderers = [];

    /// <summary>It moves towards the start of the road.</summary>
    public bool mirror;

    private Road? road;
    private float needChange;

    public void LateStep()
    {
        float z = Node.Position.Z;
        if (mirror ? needChange > z : needChange < z) SetLM(false);
        Apply();
    }

    /// <summary>Looks for the stretch below it. To be called when it appears somewhere: until then the old one holds.</summary>
    public void SetLM(bool force)
    {
        if (!Enabled || GameLogic.Instance?.roadGenerator?.GetRoad(Node.Position.Z) is not { } below) return;
        road = below;
        needChange = mirror ? below.StartZ : below.EndZ;
        if (force) Apply();
    }

    public void SetNullLM()
    {
        foreach (var renderer in mRenderers) Light(renderer, default, NeutralSun);
    }

    private void Apply()
    {
        if (road is not { isActive: true, scenery.Model: { } model }) return;
        var place = Node.Position;
        var (lamps, sun) = model.LightAt(place.X, place.Z - road.StartZ);
        foreach (var renderer in mRenderers) Light(renderer, lamps, sun);
    }

    private static void Light(Drawable renderer, Vector3 lamps, float sun)
    {
        switch (renderer)
        {
            case MeshRenderer mesh: mesh.Look = mesh.Look with { Lamps = lamps, Sun = sun }; break;
            case Figure figure: (figure.Lamps, figure.SunShare) = (lamps, sun); break;
        }
    }
}
