using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Sprays blood for a moment when a zombie bursts on the vehicle's front. Never active with gore off.</summary>
public sealed class MeatGrinder : Component, IStep
{
    private const float SprayTime = 1.3f;

    public ParticleSystem[] particles = [];
    public AudioSource? sound;

    /// <summary>The remaining seconds of spraying.</summary>
    public float timer;

    public void DoParticle()
    {
        if (!User.IsGoreModeEnabled) return;
        sound?.Play();
        foreach (var spray in particles)
            if (!spray.IsPlaying) spray.Play();
        timer = SprayTime;
    }

    public void Step()
    {
        if (timer < 0) return;
        timer -= Clock.Delta;
        if (timer >= 0) return;
        foreach (var spray in particles) spray.Stop();
    }
}
