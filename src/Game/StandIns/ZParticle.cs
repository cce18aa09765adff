/*
 * Runs a pooled particle effect: Activate restarts it, LateStep retires it once it no longer
 * plays, and Deactivate hands its node back to the ParticleManager.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public class ZParticle : PoolObject, ILateStep
{
    public ParticleSystem? pSystem;

    public override void Activate()
    {
        base.Activate();
        pSystem?.Stop(clear: true);
        pSystem?.Play();
    }

    public void LateStep()
    {
        // A missing particle system counts as finished too, so such an effect retires at its first
        // late step.
        if (isActive && pSystem is not { IsPlaying: true }) Deactivate();
    }

    public override void Deactivate()
    {
        if (!isActive) return;
        Node.Parent = ParticleManager.Instance?.Node;
        Node.LocalScale = Vector3.One;
        base.Deactivate();
    }
}
