using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>An effect out of a pool. It plays once and goes back by itself.</summary>
public sealed class ZParticle : PoolObject, ILateStep
{
    /// <summary>The system that plays all others of the effect.</summary>
    public required ParticleSystem pSystem { get; init; }

    /// <summary>Ends when the system's duration is over. Otherwise the last speck decides.</summary>
    public bool needDestroy = true;

    private ParticleSystem[] systems = [];

    /// <summary>Counted here, and not by a timer: one of an earlier use would end the next one.</summary>
    private float left;

    protected override void OnCreated() => systems = [.. Node.AllBelow<ParticleSystem>()];

    public override void Activate()
    {
        base.Activate();
        pSystem.Stop(clear: true);
        pSystem.Play();
        left = needDestroy ? pSystem.Duration : float.PositiveInfinity;
    }

    public void LateStep()
    {
        if (!isActive) return;
        left -= Clock.Delta;
        if (left <= 0 || !IsPlaying()) Deactivate();
    }

    private bool IsPlaying()
    {
        foreach (var system in systems)
            if (system.IsPlaying) return true;
        return false;
    }

    public override void Deactivate()
    {
        if (!isActive) return;
        // It may hang on something that is about to go.
        Node.Parent = ParticleManager.Instance?.Node;
        Node.LocalScale = System.Numerics.Vector3.One;
        pSystem.Stop(clear: true);
        base.Deactivate();
    }
}
