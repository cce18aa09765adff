using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Points at a mission's target. It appears when the player can first see the target.</summary>
public sealed class TargetMarker : Component, IStep
{
    /// <summary>The object that the marker faces: the run's camera.</summary>
    public Node? target;
    public AnimationPlayer? anim;
    public bool canPlayAnim;

    public void PlayAnim() => canPlayAnim = true;

    public void Step()
    {
        if (target.OrNull() is not { } eye) return;
        if (Node.Parent is { } parent) parent.Rotation = Angles.Look(eye.Position - parent.Position);
        if (!canPlayAnim || CameraLogic.Instance?.mainCamera is not { } camera || !IsInView(camera)) return;
        anim?.Play();
        canPlayAnim = false;
    }

    private bool IsInView(Camera camera)
    {
        var way = Node.Position - camera.Node.Position;
        float angle = MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(way), camera.Node.Forward), -1, 1)) * Angles.ToDegrees;
        return angle * 2 < camera.FieldOfView * camera.Aspect;
    }
}
