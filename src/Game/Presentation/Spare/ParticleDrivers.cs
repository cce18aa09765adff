using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Simulates its node's particles in real time, unaffected by slow motion and pauses.</summary>
public sealed class ParticleAnimator2 : Component, IStep
{
    private ParticleSystem? particle;

    protected override void OnCreated() => particle = Node.Get<ParticleSystem>();

    public void Step() => particle?.Simulate(Clock.RealDelta);
}

/// <summary>Keeps its node's particles moving while the game is paused. Slow motion still slows them.</summary>
public sealed class UnscaledTimeParticle : Component, IStep
{
    private const float StandsBelow = 0.01f;

    private ParticleSystem? ps;
    private bool isDriving;

    protected override void OnCreated() => ps = Node.Get<ParticleSystem>();

    public void Step()
    {
        if (ps == null) return;
        bool drives = Clock.Scale < StandsBelow && ps.IsPlaying;
        if (drives) ps.Simulate(Clock.RealDelta);
        // Simulate leaves the system paused, so it must be told to play when the game resumes.
        else if (isDriving && ps.IsPlaying) ps.Play();
        isDriving = drives;
    }
}

/// <summary>Activates one of several nodes, chosen at random each time this one is enabled.</summary>
public sealed class RandomizeParticles : Component
{
    public Node[] particles = [];

    protected override void OnEnabled() => Choose();
    protected override void OnFirstFrame() => Choose();

    private void Choose()
    {
        int shown = Rng.Effects.Range(0, particles.Length);
        for (int i = 0; i < particles.Length; i++) particles[i].SetActive(i == shown);
    }
}
