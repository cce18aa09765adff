using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Builds an effect from several particle systems. The first is the parent of the others and plays them.</summary>
/// <param name="share">Scales the styles' particle counts, for slow machines.</param>
internal sealed class EffectLayers(Node at, float share = 1)
{
    private static readonly Lazy<Material> puffs = new(static () =>
        new Material("Sprite", "puffs") { MainTexture = Texture.Find(Puffs.Name) });
    private static readonly Lazy<Material> shreds = new(static () =>
        new Material("Sprite", "shreds") { MainTexture = Texture.Find(Splats.Name) });

    private static readonly Lazy<Material> scraps = new(static () =>
        new Material("Sprite", "scraps") { MainTexture = Texture.Find(Scraps.Name) });

    /// <summary>Clouds: four of them on a sheet.</summary>
    public static Material Clouds => puffs.Value;

    /// <summary>Ragged splashes of liquid, four on a sheet.</summary>
    public static Material Shreds => shreds.Value;

    /// <summary>Stiff pieces, four on a sheet: torn metal, cloth, splinters, rubble.</summary>
    public static Material Debris => scraps.Value;

    /// <summary>Soft dots: sparks, drops, glows.</summary>
    public static Material Dots { get; } = new("Sprite", "dots");

    public ParticleSystem First { get; private set; } = null!;

    public EffectLayers Add(string name, Material material, ParticleStyle style, float pitch = 0, float yaw = 0)
    {
        if (share < 1)
            style = style with
            {
                Bursts = Array.ConvertAll(style.Bursts, burst => (burst.Time, (int)MathF.Ceiling(burst.Count * share))),
                Rate = style.Rate * share
            };
        // A child of the first system, but without inheriting its rotation.
        var node = new Node(name, First?.Node ?? at) { Rotation = at.Rotation * Angles.ToRotation(pitch, yaw, 0) };
        var system = node.Add(new ParticleSystem(style, material));
        First ??= system;
        return this;
    }
}
