using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The light at the end of a tunnel: a surface across its mouth whose colour changes as the vehicle comes nearer, until the road
/// behind it can be seen.
/// </summary>
public sealed class TunnelEnd : Component, IStep
{
    public Drawable? rend;

    /// <summary>Distances from the mouth at which the surface has its near and its far color.</summary>
    public float minDistance = 40, maxDistance = 160;
    public Color minColor = Color.Clear, maxColor = Color.White;

    /// <summary>Creates the material copy now, to avoid an allocation while driving.</summary>
    protected override void OnCreated() => _ = rend?.OwnMaterial;

    public void Shine(Color color) => (minColor, maxColor) = (color.WithAlpha(minColor.A), color.WithAlpha(maxColor.A));

    public void Step()
    {
        if (GameLogic.Instance?.vehicle is not { } vehicle || rend == null) return;
        float left = Node.Position.Z - vehicle.Node.Position.Z;
        rend.OwnMaterial.Color = Color.Lerp(minColor, maxColor, (left - minDistance) / (maxDistance - minDistance));
    }
}
