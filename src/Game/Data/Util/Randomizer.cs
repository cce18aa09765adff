using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Gives each copy of a decoration its own look, once: one of several meshes, materials, children or templates. A list with a single
/// entry changes nothing.
/// </summary>
public sealed class Randomizer : Component
{
    public IReadOnlyList<Mesh> meshes = [];
    public IReadOnlyList<Material> materials = [];

    /// <summary>Children, of which one stays.</summary>
    public IReadOnlyList<Node> gos = [];

    /// <summary>Templates, of which one is hung under the object.</summary>
    public IReadOnlyList<string> refs = [];

    /// <summary>Off when its owner calls <see cref="Init"/>, as road objects do when they are taken from their pool.</summary>
    public bool AutoInit = true;

    private bool initied;

    protected override void OnFirstFrame()
    {
        if (AutoInit) Init();
    }

    public void Init()
    {
        if (initied) return;
        initied = true;
        var renderer = Node.Get<MeshRenderer>();
        if (meshes.Count > 1 && renderer != null) renderer.Mesh = Rng.Effects.Pick(meshes);
        if (materials.Count > 1 && renderer != null) renderer.Material = Rng.Effects.Pick(materials);
        if (gos.Count > 1)
        {
            var kept = Rng.Effects.Pick(gos);
            foreach (var child in gos)
                if (child != kept) child.Destroy();
        }
        if (refs.Count > 1) Templates.Create(Rng.Effects.Pick(refs), Node, static copy => copy.LocalPosition = default);
        Remove();
    }
}
