using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A pooled particle effect. It plays once and returns to its pool.</summary>
public sealed class ZParticle : PoolObject, ILateStep
{
    /// <summary>With <see cref="stayWithCamera"/>, the effect slides from this far ahead of the camera to this far behind it.</summary>
    private const float CameraReach = 10;

    /// <summary>The root system, which plays its children.</summary>
    public required ParticleSystem pSystem { get; init; }

    /// <summary>When set, it simulates the systems in physics steps, and they play until the effect is deactivated.</summary>
    public ParticleFix? px;

    /// <summary>True ends the effect after the root system's duration, false when its last particle dies.</summary>
    public bool needDestroy = true;

    /// <summary>False keeps the effect upright, whatever its parent's rotation.</summary>
    public bool inheritLocalRotation = true;

    /// <summary>Keeps the effect in view for longer: the camera passes it gradually, over the rest of its duration.</summary>
    public bool stayWithCamera;

    public eParticle type;

    private ParticleSystem[] systems = [];
    private CameraFollowObject? camFollowComp;
    private float time = -1, stayWithCamStartTime;

    /// <summary>
    /// Seconds until the effect ends, and until it detaches from its parent. Not delayed calls: one left over from an earlier use would end
    /// the next use.
    /// </summary>
    private float left, hangsFor;

    /// <summary>Steps after the camera has moved.</summary>
    public override int Order => 100;

    protected override void OnCreated()
    {
        systems = [.. Node.AllBelow<ParticleSystem>()];
        camFollowComp = Node.Get<CameraFollowObject>();
        px?.Enabled = false;
    }

    public override void Activate()
    {
        px?.Enabled = true;
        base.Activate();
        if (px != null) px.Restart();
        else
        {
            pSystem.Stop(clear: true);
            pSystem.Play();
        }
        left = needDestroy ? pSystem.Duration : float.PositiveInfinity;
        (hangsFor, time, stayWithCamStartTime) = (float.PositiveInfinity, 0, float.PositiveInfinity);
    }

    /// <summary>Overrides the start speed until the effect returns to its pool; null restores it.</summary>
    internal void SetStartSpeed(float? speed)
    {
        foreach (var system in systems) system.StartSpeed = speed;
    }

    /// <param name="seconds">Time until it detaches and stays in place; 0 keeps it attached.</param>
    internal void HangOn(Node parent, Vector3 localPosition, Quaternion localRotation, float seconds)
    {
        Node.Parent = parent;
        (Node.LocalPosition, Node.LocalRotation) = (localPosition, localRotation);
        if (seconds > 0) hangsFor = seconds;
    }

    public void LateStep()
    {
        if (!isActive) return;
        left -= Clock.Delta;
        if (left <= 0 || !IsPlaying())
        {
            Deactivate();
            return;
        }
        hangsFor -= Clock.Delta;
        if (hangsFor <= 0) (Node.Parent, hangsFor) = (ParticleManager.Instance?.Node, float.PositiveInfinity);
        if (!inheritLocalRotation) Node.Rotation = Quaternion.Identity;
        if (stayWithCamera && Camera.Main is { } camera) StayWith(camera.Node.Position.Z);
        time = pSystem.Time;
    }

    private bool IsPlaying()
    {
        if (px != null) return px.playing;
        foreach (var system in systems)
            if (system is { IsPlaying: true, IsPaused: false }) return true;
        return false;
    }

    private void StayWith(float cameraZ)
    {
        if (Node.Position.Z - cameraZ is <= 0 or >= CameraReach) return;
        stayWithCamStartTime = MathF.Min(stayWithCamStartTime, time);
        float rest = pSystem.Duration - stayWithCamStartTime;
        float t = rest > 0 ? Math.Clamp((time - stayWithCamStartTime) / rest, 0, 1) : 1;
        Node.Position = Node.Position with { Z = cameraZ + float.Lerp(CameraReach, -CameraReach, t) };
    }

    public void SetCamerFollow(bool enable, float dist)
    {
        if (camFollowComp == null) return;
        camFollowComp.Enabled = enable;
        if (!enable) return;
        camFollowComp.Init();
        camFollowComp.DistanceLimit = dist;
    }

    public override void Deactivate()
    {
        if (!isActive || !IsAlive) return;
        // The effect's current parent may be about to be destroyed.
        Node.Parent = ParticleManager.Instance?.Node;
        Node.LocalScale = Vector3.One;
        pSystem.Stop(clear: true);
        SetStartSpeed(null);
        SetCamerFollow(false, -1);
        px?.Stop();
        px?.Enabled = false;
        base.Deactivate();
    }
}
