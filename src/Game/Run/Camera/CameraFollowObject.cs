using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Keeps something at one distance along the road from the camera: dust in the air, a cloud of an explosion.</summary>
public sealed class CameraFollowObject : Component, ILateStep
{
    /// <summary>Metres ahead of the camera; negative for behind it.</summary>
    public float camRelZ;

    /// <summary>Glides after the camera; otherwise it sticks to it.</summary>
    public bool isSmooth = true;

    private Vector3 p;

    /// <summary>The z at which gliding stops; 0 for no limit.</summary>
    public float DistanceLimit { get; set; }

    protected override void OnCreated() => p = Node.Position;
    protected override void OnFirstFrame() => Init();

    /// <summary>Snaps the object to its distance from the camera.</summary>
    public void Init()
    {
        if (CGame.Instance?.MainCamera.OrNone() is not { } camera) return;
        p.Z = camera.Node.Position.Z + camRelZ;
        Node.Position = p;
    }

    public bool CanFollow() => DistanceLimit > 0 && p.Z < DistanceLimit;

    public void LateStep()
    {
        if (Camera.Main is not { } camera || isSmooth && DistanceLimit > 0 && p.Z >= DistanceLimit) return;
        float wanted = camera.Node.Position.Z + camRelZ;
        if (isSmooth) p.Z += (wanted - p.Z) * Clock.Delta;
        else p = Node.Position with { Z = wanted };
        Node.Position = p;
    }
}
