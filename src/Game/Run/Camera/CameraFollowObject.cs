using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Keeps an effect, such as dust in the air, at a constant distance along the road from the camera.</summary>
public sealed class CameraFollowObject : Component, ILateStep
{
    /// <summary>Metres ahead of the camera; negative for behind it.</summary>
    public float camRelZ;

    /// <summary>True to follow the camera smoothly, false to stick to it.</summary>
    public bool isSmooth = true;

    private Vector3 p;

    /// <summary>The z at which smooth following stops; 0 for no limit.</summary>
    public float DistanceLimit { get; set; }

    protected override void OnCreated() => p = Node.Position;
    protected override void OnFirstFrame() => Init();

    /// <summary>Snaps the object to its distance from the camera.</summary>
    public void Init()
    {
        if (CGame.Instance?.MainCamera.OrNull() is not { } camera) return;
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
