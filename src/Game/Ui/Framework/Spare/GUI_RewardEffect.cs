/*
 * Launches at most one icon per Step, moves those in flight along curves and drops the arrived
 * ones, until the count set by Init is used up and the node destroys itself. Init must run before
 * the first Step, which would otherwise find a count of zero and destroy the node at once. Each
 * Particle keeps its own progress and hover time.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Icons that fly one after the other from one place of the interface to another, hover shortly on the way, and take their object
/// with them when the last has arrived.
/// </summary>
public sealed class GUI_RewardEffect : Component, IStep
{
    private sealed class Particle(Node tr, Vector3 p0, Vector3 p1, Vector3 t0, Vector3 t1, float speed)
    {
        public readonly Node tr = tr;
        public float t, tWait = -1;

        public void Fly(float delta)
        {
            // -1 means that the icon has not hovered yet. The wait ends at 0, so it hovers only
            // once; at speed 2 that half second adds about 0.1 to t.
            if (t > 0.2f && tWait == -1) tWait = HoverTime;
            if (tWait > 0)
            {
                tWait = Math.Clamp(tWait - delta, 0, 1);
                t += delta * speed * 0.1f;
            }
            else t = Math.Clamp(t + delta * speed, 0, 1);
            tr.Position = Util.Hermite(p0, t0, p1, t1, t);
        }
    }

    private const int Cash = 1, Gold = 2, MaxIcons = 100, CoinsPerIcon = 35, IconsPerGold = 5;
    private const float Depth = -110, HoverTime = 0.5f, Around = 20;

    private readonly List<Particle> particles = [];
    private Vector3 start, end;
    private int type, count, maxCount;
    private float nextParticleTime;

    /// <summary>Kind (1 cash, 2 gold, else beast mode), amount, and the two places.</summary>
    public void Init(int type, int val, Vector3 start, Vector3 end)
    {
        this.type = type;
        (this.start, this.end) = (start with { Z = Depth }, end with { Z = Depth });
        // Cash of 700 gives 20 icons, and less than 35 gives none. Gold of 3 gives 15, multiplied
        // as long so that a huge amount can't overflow before the clamp. Other kinds are not
        // capped.
        maxCount = type switch
        {
            Cash => Math.Clamp(val / CoinsPerIcon, 0, MaxIcons),
            Gold => (int)Math.Clamp((long)val * IconsPerGold, 0, MaxIcons),
            _ => val,
        };
    }

    public void Step()
    {
        if (count < maxCount)
        {
            nextParticleTime -= Clock.Delta;
            if (nextParticleTime <= 0)
            {
                // Adding instead of assigning carries the overshoot into the next interval.
                nextParticleTime += Rng.Effects.Range(0.01f, 0.015f);
                particles.Add(Make());
                count++;
            }
        }
        else if (particles.Count == 0)
        {
            Node.Destroy();
            return;
        }
        foreach (var particle in particles)
        {
            particle.Fly(Clock.Delta);
            if (particle.t >= 1) particle.tr.Destroy();
        }
        // Destroyed icons must leave the list before the next Step, or Fly would move them again.
        particles.RemoveAll(static particle => particle.t >= 1);
    }

    private Particle Make()
    {
        var node = new Node("icon", Node) { LocalScale = new Vector3(34, 34, 1) };
        node.Add(new VQSprite(type switch
        {
            Cash => VQSpriteData.eVQSprite.cash_small,
            Gold => VQSpriteData.eVQSprite.gold_small,
            _ => VQSpriteData.eVQSprite.stat_beast,
        }));
        var around = Rng.Effects.InDisc() * Around;
        var t0 = new Vector3(Rng.Effects.Range(-300, 300), Rng.Effects.Range(-100f, 100f), 0);
        var t1 = new Vector3(Rng.Effects.Range(-300, 300), 500 * MathF.Sign(end.Y - start.Y), 0);
        return new Particle(node, start + new Vector3(around, 0), end, t0, t1, Rng.Effects.Range(1.5f, 2f));
    }
}
