using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Simulates its node's particles in physics steps, in sync with the body that emits them.</summary>
public sealed class ParticleFix : Component, IFixedStep
{
    private ParticleSystem? ps;

    public bool playing { get; private set; }

    protected override void OnCreated() => ps = Node.Get<ParticleSystem>();

    public void Restart()
    {
        ps?.Simulate(0, restart: true);
        playing = true;
    }

    public void Stop() => playing = false;

    public void FixedStep()
    {
        if (playing) ps?.Simulate(Clock.Delta);
    }
}
