/*
 * Creates one avatar at the size of the first layout and afterwards only scales it to the area's
 * shorter side.
 */
using System.Numerics;

namespace Sorvik.Game;

/// <summary>A player's avatar as large as its area.</summary>
public sealed class Face : Widget
{
    private GUI_Avatar? avatar;
    private float paintedSize;

    protected override void Layout(Area area)
    {
        float size = MathF.Round(Math.Min(area.Width, area.Height));
        if (avatar == null) (avatar, paintedSize) = (GUI_Avatar.Create(Node, size), size);
        // Painted at 100 and laid out at 150, it is scaled by 1.5.
        avatar.Node.LocalScale = new Vector3(size / paintedSize, size / paintedSize, 1);
    }

    /// <summary>
    /// Hidden until an ID is given.
    /// </summary>
    protected override void Wire() => Show(null);

    /// <summary>Null hides the avatar.</summary>
    public void Show(int? avatarID)
    {
        avatar!.Node.SetActive(avatarID != null);
        avatar.Init(avatarID ?? -1);
    }
}
