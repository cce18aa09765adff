using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The light at the end of a tunnel: a surface across its mouth whose colour changes as the vehicle comes nearer, until the road
/// behind it can be seen.
/// </summary>
public sealed class TunnelEnd : Component, IStep
{
    public Drawable? rend;

    /// <summary>So far before the mouth the surface has its near colour, and its far one.</summary>
    public float minDistance = 40, maxDistance = 160;
    public Color minColor = Color.Clear, maxColor = Color.White;

    /// <summary>Its own material is made now, and not in the middle of a drive.</summary>
    protected override void OnCreated() => _ = rend?.OwnMaterial;

    public void Step()
    {
        if (GameLogic.Instance?.vehicle is not { } vehicle || rend == null) return;
        float left = Node.Position.Z - vehicle.Node.Position.Z;
        rend.OwnMaterial.Color = Color.Lerp(minColor, maxColor, (left - minDistance) / (maxDistance - minDistance));
    }
}
