using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Moves its object's particles in physics steps, in time with what throws them.</summary>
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

/// <summary>Moves its object's particles by real time, whatever slows the game down.</summary>
public sealed class ParticleAnimator2 : Component, IStep
{
    private ParticleSystem? particle;

    protected override void OnCreated() => particle = Node.Get<ParticleSystem>();

    public void Step() => particle?.Simulate(Clock.RealDelta);
}

/// <summary>Keeps its object's particles moving while the game stands still; slow motion slows them like everything.</summary>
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
        // Once moved by hand it waits for the next push, until it is told to play.
        else if (isDriving && ps.IsPlaying) ps.Play();
        isDriving = drives;
    }
}

/// <summary>Smoke that is there when a scene begins has been rising for a while.</summary>
public sealed class ParticlePrewarmFake : Component
{
    protected override void OnFirstFrame()
    {
        if (Node.Get<ParticleSystem>() is not { } system) return;
        system.Simulate(Rng.Effects.Range(30f, 60f), restart: true);
        system.Play();
    }
}

/// <summary>Shows one of several objects, drawn anew each time its own is switched on.</summary>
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
