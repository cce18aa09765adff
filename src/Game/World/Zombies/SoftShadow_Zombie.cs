using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The round shadow under a zombie.</summary>
public sealed class SoftShadow_Zombie : Component
{
    /// <summary>The shadow lies flat, whatever the zombie's pose.</summary>
    public static readonly Vector3 DEF_ANGLE = Vector3.Zero;

    public Drawable? renderer;

    /// <summary>True when a camera sees the shadow.</summary>
    public bool isVisible => renderer is { IsSeen: true };

    /// <summary>Moves the shadow under a position, keeping its height. An invisible shadow moves only when forced.</summary>
    public void CalcShadow(Vector3 pos, bool forceCalc)
    {
        if (!Node.ActiveInTree || !isVisible && !forceCalc) return;
        Node.Place(pos with { Y = Node.Position.Y }, Angles.ToRotation(DEF_ANGLE));
    }
}

/// <summary>The two shadows under a striker: one for each leg, so that its long strides show.</summary>
public sealed class SoftShadow_Striker : Component
{
    public Node leg1 = null!, leg2 = null!, leg1Bone = null!, leg2Bone = null!;

    public void CalcShadow()
    {
        Follow(leg1, leg1Bone);
        Follow(leg2, leg2Bone);
    }

    private static void Follow(Node shadow, Node bone) => shadow.Position = bone.Position with { Y = shadow.Position.Y };
}
