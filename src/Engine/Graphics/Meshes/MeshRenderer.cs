using System.Numerics;

namespace Sorvik.Engine;

/// <summary>Per-instance tint and lighting, so that instances of a mesh can differ without separate materials.</summary>
public record struct Look(Vector4 Tint, Vector3 Lamps, float Sun)
{
    /// <summary>Unchanged colours, in full sun, no lamp near.</summary>
    public static readonly Look Plain = new(Vector4.One, Vector3.Zero, 1);
}

/// <summary>Draws a mesh where its object stands. Many objects with the same mesh and material cost hardly more than one.</summary>
public sealed class MeshRenderer : Drawable
{
    public MeshRenderer() { }

    public MeshRenderer(Mesh mesh, params Material?[] materials)
    {
        Mesh = mesh;
        if (materials.Length > 0) Materials = materials;
    }

    public Mesh? Mesh { get; set; }

    public Look Look { get; set; } = Look.Plain;

    /// <summary>Whether it casts a shadow on the road.</summary>
    public bool CastsShadow { get; set; } = true;

    /// <summary>
    /// Which lightmap of a static scene belongs to this mesh, and its scale and offset there.
    /// Only stored for the scene, which applies the light through <see cref="Look"/>.
    /// </summary>
    public int LightmapIndex { get; set; }
    public Vector4 LightmapPlace { get; set; }

    public override Vector3 Center => Mesh == null ? Node.Position : Node.ToWorld(Mesh.Center);

    public override float Radius
    {
        get
        {
            var scale = Vector3.Abs(Node.Scale);
            return Mesh == null ? 0 : Mesh.Radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z));
        }
    }

    /// <summary>Meshes generated at run time are not covered by Mesh.PrepareLoaded.</summary>
    internal override IEnumerable<Material?> Rehearse()
    {
        Mesh?.Prepare();
        return base.Rehearse();
    }

    protected internal override void Draw(DrawList list)
    {
        if (Mesh == null) return;
        var matrix = Node.Matrix;
        for (int part = 0; part < Mesh.Parts.Length; part++)
        {
            // With more parts than materials, the last material is used for the rest.
            var material = Materials[Math.Min(part, Materials.Count - 1)];
            if (material != null) list.Mesh(material, Mesh, part, matrix, Look, CastsShadow);
        }
    }
}
