using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Shows something a little smaller than drawn on narrow windows and a little larger on wide ones.</summary>
public sealed class GUI_Scaler : Component
{
    private Vector3 startScale;

    protected override void OnCreated() => startScale = Node.LocalScale;

    protected override void OnEnabled() =>
        Node.LocalScale = startScale * 0.9f * Math.Clamp(InterfaceSpace.Width / GUI_Aligner.DesignWidth, 1, 1.25f);
}
