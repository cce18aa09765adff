using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// The base class of everything visible. A subclass reports its bounds (<see cref="Center"/>, <see cref="Radius"/>) and submits its
/// triangles to the <see cref="DrawList"/>, which sorts, batches and draws them.
/// </summary>
public abstract class Drawable : Component
{
    private Material?[] materials = [null];
    private Material?[] owned = [];

    /// <summary>
    /// The shared material of the first part: changing its values affects every object that uses it.
    /// Use <see cref="OwnMaterial"/> to change only this object.
    /// </summary>
    public Material? Material
    {
        get => materials.Length > 0 ? materials[0] : null;
        set => SetMaterial(0, value);
    }

    /// <summary>A copy of the material that belongs to this object alone, made when it is first asked for.</summary>
    public Material OwnMaterial => AsNode(0);

    /// <summary>One material for each part of the mesh.</summary>
    public IReadOnlyList<Material?> Materials
    {
        get => materials;
        set => (materials, owned) = ([.. value], []);
    }

    /// <summary>Whether a camera drew it in the last frame; always false without a window.</summary>
    public bool IsSeen => SeenInFrame != 0 && SeenInFrame >= Clock.Frame - 1;

    internal int SeenInFrame { get; set; }

    /// <summary>The middle of the object in the world, before the road bends it.</summary>
    public abstract Vector3 Center { get; }

    /// <summary>The radius of the bounding sphere; infinity for an object that is never culled.</summary>
    public abstract float Radius { get; }

    /// <summary>Opts in to the reflection on a wet floor, which by default shows only large meshes and particles.</summary>
    public virtual bool IsMirrored => false;

    /// <summary>Called once for each camera that may see it.</summary>
    protected internal abstract void Draw(DrawList list);

    /// <summary>Does the slow preparation for its first draw now, and returns the materials that it will use.</summary>
    internal virtual IEnumerable<Material?> Rehearse() => materials;

    public void SetMaterial(int part, Material? material)
    {
        if (part >= materials.Length) Array.Resize(ref materials, part + 1);
        materials[part] = material;
    }

    public Material AsNode(int part)
    {
        if (part < owned.Length && owned[part] is { } known && ReferenceEquals(known, materials[part])) return known;
        if (part >= materials.Length || materials[part] is not { } shared)
            throw new InvalidOperationException($"'{Node?.Name}' has no material {part}");
        if (part >= owned.Length) Array.Resize(ref owned, part + 1);
        return materials[part] = owned[part] = shared.Copy();
    }

    protected override void OnEnabled() => Renderer.Add(this);
    protected override void OnDisabled() => Renderer.Remove(this);
}
