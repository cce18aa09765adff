using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Lets one clip move any object around the pose in which it was switched on.</summary>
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

/// <summary>Turns its object about its own axes, in degrees a second. Each copy begins elsewhere.</summary>
public sealed class AutoRotate : Component, IStep
{
    public float speedX, speedY, speedZ = 5;

    protected override void OnCreated() => Turn(new Vector3(AnyStart(), AnyStart(), AnyStart()));

    public void Step() => Turn(new Vector3(Clock.Delta));

    private static float AnyStart() => Rng.Effects.Range(0f, 360f);

    private void Turn(Vector3 seconds) =>
        Node.LocalRotation = Quaternion.Normalize(Node.LocalRotation * Angles.ToRotation(new Vector3(speedX, speedY, speedZ) * seconds));
}

/// <summary>Keeps copies of one animated object from moving in step.</summary>
public sealed class AnimationSpeedRandomizer : Component
{
    /// <summary>Its name in the object's player.</summary>
    public string clip = "";
    public float minRandomSpeed, maxRandomSpeed;

    protected override void OnFirstFrame()
    {
        if (Node.Get<AnimationPlayer>()?[clip] is not { } state) return;
        state.Speed = Rng.Effects.Range(minRandomSpeed, maxRandomSpeed);
        state.Time = Rng.Effects.Range(0, state.Length);
    }
}

/// <summary>Hands what one bone of a figure carries over to another, for this figure alone.</summary>
public sealed class VertexTranslate : Component
{
    public FigureBone boneFrom, boneTo;
    public required Figure skinnedMesh { get; init; }

    public void Translate() => skinnedMesh.HandOver(boneFrom, boneTo);
}

/// <summary>A stop on the walk of a character in the garage, who reads here what to do there.</summary>
public sealed class WayPoint : Component
{
    /// <summary>One of these is played on arrival; without any, one of the character's own.</summary>
    public string[] overrideAnims = [];

    /// <summary>The character turns as this object stands.</summary>
    public bool overrideRotation;

    /// <summary>In seconds; below 0 any time.</summary>
    public int waitingTime = -1;
}
