using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A gun's copies of one effect. They are children of the run, not of the vehicle, so they stay where the bullet struck.</summary>
public sealed class HitParticlePool : Component, IStep
{
    private const int Size = 10;

    private readonly List<(Node Copy, ParticleSystem Effect)> particles = [];
    private readonly double[] freeAt = new double[Size];
    private float duration;

    public static HitParticlePool Create(string template, float duration)
    {
        var pool = new Node(template, GameLogic.Instance?.Node).Add(new HitParticlePool { duration = duration });
        for (int i = 0; i < Size; i++)
        {
            if (Templates.Create(template, pool.Node) is not { } copy || copy.GetBelow<ParticleSystem>() is not { } effect) break;
            copy.SetActive(false);
            pool.particles.Add((copy, effect));
        }
        return pool;
    }

    /// <summary>Shows the effect, or nothing when all copies are in use.</summary>
    public void Show(Vector3 position)
    {
        for (int i = 0; i < particles.Count; i++)
        {
            var (copy, effect) = particles[i];
            if (copy.ActiveSelf) continue;
            copy.Position = position;
            copy.SetActive(true);
            effect.Stop(clear: true);
            effect.Play();
            freeAt[i] = Clock.Time + duration;
            return;
        }
    }

    public void Step()
    {
        for (int i = 0; i < particles.Count; i++)
            if (particles[i].Copy.ActiveSelf && Clock.Time >= freeAt[i]) particles[i].Copy.SetActive(false);
    }
}
