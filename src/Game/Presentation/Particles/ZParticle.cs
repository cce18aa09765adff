using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>An effect out of a pool. It plays once and goes back by itself.</summary>
public sealed class ZParticle : PoolObject, ILateStep
{
    /// <summary>One that stays with the camera slides from so far ahead of it to as far behind it.</summary>
    private const float CameraReach = 10;

    /// <summary>The system that plays all others of the effect.</summary>
    public required ParticleSystem pSystem { get; init; }

    /// <summary>Moves the systems in physics steps; they then go on until somebody ends the effect.</summary>
    public ParticleFix? px;

    /// <summary>Ends when the system's duration is over. Otherwise the last speck decides.</summary>
    public bool needDestroy = true;

    /// <summary>Off, it stays upright whatever it hangs on.</summary>
    public bool inheritLocalRotation = true;

    /// <summary>Once the camera comes near it is not passed at once, but by the end of its duration.</summary>
    public bool stayWithCamera;

    public eParticle type;

    private ParticleSystem[] systems = [];
    private CameraFollowObject? camFollowComp;
    private float time = -1, stayWithCamStartTime;

    /// <summary>
    /// Seconds until it ends, and until it lets go. Counted here, and not by timers: one of an earlier use would end the next one.
    /// </summary>
    private float left, hangsFor;

    /// <summary>After the camera has taken its place.</summary>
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

    /// <summary>For this use only.</summary>
    internal void SetStartSpeed(float? speed)
    {
        foreach (var system in systems) system.StartSpeed = speed;
    }

    /// <param name="seconds">After which it stays where it then is; 0 for never.</param>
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
        // It may hang on something that is about to go.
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
