using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Fast-forwards a looping effect, so that smoke is already rising when a scene begins.</summary>
public sealed class ParticlePrewarmFake : Component
{
    protected override void OnFirstFrame()
    {
        if (Node.Get<ParticleSystem>() is not { } system) return;
        system.Simulate(Rng.Effects.Range(30f, 60f), restart: true);
        system.Play();
    }
}
