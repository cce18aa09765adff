using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Gives its object other materials at each quality level.</summary>
public sealed class QualitySetting_Material : QualitySetting
{
    /// <summary>Names in <see cref="NamedMaterials"/>, one for each part of the mesh.</summary>
    public List<string> strLevelMax = [], strLevelUltra = [], strLevelHigh = [], strLevelMedium = [], strLevelLow = [];

    private eQuality? lastQuality;

    public override void SetQuality(eQuality quality)
    {
        if (quality == lastQuality) return;
        lastQuality = quality;
        var paths = quality switch
        {
            eQuality.low => strLevelLow,
            eQuality.medium => strLevelMedium,
            eQuality.high => strLevelHigh,
            eQuality.ultra => strLevelUltra,
            _ => strLevelMax,
        };
        // A renderer needs at least one material slot, even if it is null.
        Material?[] materials = paths.Count == 0 ? [null] : [.. paths.Select(NamedMaterials.Find)];
        foreach (var renderer in Node.Components.OfType<Drawable>()) renderer.Materials = materials;
    }
}
