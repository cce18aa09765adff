using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Applies animated offsets to the pose that its node had when it was enabled, so that one clip fits any node.</summary>
public sealed class XJTransform : Component, IStep
{
    public bool animatePosition, animateRotation, animateScale;
    public Vector3 position, rotation, scale = Vector3.One;

    private Vector3 referencePosition, referenceRotation, referenceScale;

    protected override void OnEnabled() =>
        (referencePosition, referenceRotation, referenceScale) = (Node.LocalPosition, Node.LocalEuler, Node.LocalScale);

    public void Step()
    {
        if (animatePosition) Node.LocalPosition = referencePosition + position;
        if (animateRotation) Node.LocalEuler = referenceRotation + rotation;
        if (animateScale) Node.LocalScale = referenceScale * scale;
    }
}

/// <summary>Rotates its node about its own axes, in degrees per second, from a random starting angle.</summary>
public sealed class AutoRotate : Component, IStep
{
    public float speedX, speedY, speedZ = 5;

    protected override void OnCreated() => Turn(new Vector3(AnyStart(), AnyStart(), AnyStart()));

    public void Step() => Turn(new Vector3(Clock.Delta));

    private static float AnyStart() => Rng.Effects.Range(0f, 360f);

    private void Turn(Vector3 seconds) =>
        Node.LocalRotation = Quaternion.Normalize(Node.LocalRotation * Angles.ToRotation(new Vector3(speedX, speedY, speedZ) * seconds));
}

/// <summary>Rebinds the vertices of one bone to another bone, for this figure only.</summary>
public sealed class VertexTranslate : Component
{
    public FigureBone boneFrom, boneTo;
    public required Figure skinnedMesh { get; init; }

    public void Translate() => skinnedMesh.MoveVertices(boneFrom, boneTo);
}
