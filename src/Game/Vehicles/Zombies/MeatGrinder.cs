using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Sprays for a moment when a zombie bursts on the front of the vehicle. Players who want no gore never see it run.</summary>
public sealed class MeatGrinder : Component, IStep
{
    private const float SprayTime = 1.3f;

    public ParticleSystem[] particles = [];
    public AudioSource? sound;

    /// <summary>Seconds of spraying left.</summary>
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
