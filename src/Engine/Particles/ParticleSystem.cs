using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>
/// Plays a particle effect. Playing, stopping and simulating also apply to the systems on child objects.
/// It uses <see cref="Rng.Effects"/>, so that effects never change a result.
/// </summary>
public sealed partial class ParticleSystem : Drawable, IStep
{
    private readonly List<Particle> particles = [];
    private float emitted;
    private bool emitting;

    public ParticleSystem(ParticleStyle style, Material material)
    {
        (Style, Material) = (style, material);
        // Allocate for the peak count now, because growing during a drive would allocate.
        float most = style.Rate * style.Life.High + style.Bursts.Sum(static burst => burst.Count) + 1;
        particles.Capacity = (int)MathF.Min(style.MaxCount, most);
    }

    public ParticleStyle Style { get; }

    /// <summary>Runs after all steps of the game, so that an effect started in a step shows in the same frame and position.</summary>
    public override int Order => 10_000;

    /// <summary>Whether the effect starts when its object is activated.</summary>
    public bool PlaysAtStart { get; set; }

    /// <summary>Overrides the style's speed for this instance.</summary>
    public float? StartSpeed { get; set; }

    /// <summary>A fixed cell of the sprite sheet, counted from the top left, instead of a random one.</summary>
    public int? Cell { get; set; }

    /// <summary>Speed along the world's forward axis, by age from 0 to 1, that is added to each particle's own.</summary>
    public Curve? Forward { get; set; }
    public float ForwardFactor { get; set; } = 1;

    /// <summary>The fastest a particle can be, by age from 0 to 1.</summary>
    public Curve? SpeedLimit { get; set; }
    public float SpeedLimitFactor { get; set; } = 1;

    /// <summary>Seconds since the start; a loop begins again at 0.</summary>
    public float Time { get; private set; }
    public float Duration => Style.Duration;

    /// <summary>True while it emits or still has live particles.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>While paused it advances only through <see cref="Simulate"/>.</summary>
    public bool IsPaused { get; private set; }

    public int Count => particles.Count;

    /// <summary>The world position of a particle.</summary>
    internal Vector3 PlaceOf(int index) => Style.StaysInWorld ? particles[index].Position : Node.ToWorld(particles[index].Position);

    public void Play(bool withChildren = true)
    {
        ForEach(withChildren, static system =>
        {
            if (!system.IsPaused && !system.emitting) (system.Time, system.emitted) = (0, 0);
            (system.IsPlaying, system.IsPaused, system.emitting) = (true, false, true);
        });
    }

    /// <summary>Stops emitting. Live particles finish their life, unless <paramref name="clear"/> removes them at once.</summary>
    public void Stop(bool withChildren = true, bool clear = false)
    {
        ForEach(withChildren, clear
            ? static system => system.Reset()
            : static system => (system.emitting, system.IsPaused) = (false, false));
    }

    /// <summary>Advances by some time, optionally from the start, then pauses until the next call or <see cref="Play"/>.</summary>
    public void Simulate(float seconds, bool withChildren = true, bool restart = false)
    {
        // Use small steps, because all particles emitted in one long step would have the same age.
        const float Longest = 0.05f;
        if (restart) Reset();
        (IsPlaying, IsPaused) = (true, true);
        if (restart) emitting = true;
        for (float left = seconds; left > 0; left -= Longest) Advance(Math.Min(left, Longest));
        if (!withChildren) return;
        foreach (var system in Below()) system.Simulate(seconds, withChildren: false, restart);
    }

    /// <summary>Emits that many particles now, whether or not it is playing.</summary>
    public void Emit(int count)
    {
        if (!IsPlaying) (IsPlaying, emitting) = (true, false);
        for (int i = 0; i < count; i++) AddOne(0);
    }

    protected override void OnFirstFrame()
    {
        if (PlaysAtStart) Play(withChildren: false);
    }

    public void Step()
    {
        if (IsPlaying && !IsPaused) Advance(Clock.Delta);
    }

    private void Reset()
    {
        particles.Clear();
        (Time, emitted, emitting, IsPlaying, IsPaused) = (0, 0, false, false, false);
    }

    // ---- children ----

    private static readonly List<ParticleSystem> found = [];

    private List<ParticleSystem> Below()
    {
        found.Clear();
        for (int i = 0; i < Node.Children.Count; i++) Node.Children[i].CollectBelow(found);
        return found;
    }

    private void ForEach(bool withChildren, Action<ParticleSystem> call)
    {
        call(this);
        if (!withChildren) return;
        foreach (var system in Below()) call(system);
    }

    // ---- time ----

    private void Advance(float seconds)
    {
        Age(seconds);
        if (emitting) EmitDuring(seconds);
        if (!emitting && particles.Count == 0) IsPlaying = false;
    }

    private void Age(float seconds)
    {
        float kept = MathF.Exp(-Style.Drag * seconds);
        // Local-space particles need the world's forward axis converted into their object's space.
        var forward = Style.StaysInWorld || Forward == null ? Vector3.UnitZ
            : Vector3.Transform(Vector3.UnitZ, Quaternion.Conjugate(Node.Rotation)) / StyleScale;
        var all = CollectionsMarshal.AsSpan(particles);
        int left = 0;
        foreach (ref var particle in all)
        {
            particle.Age += seconds;
            if (particle.Age >= particle.Life) continue;
            float age = particle.Age / particle.Life;
            particle.Velocity.Y -= Style.Gravity * seconds;
            particle.Velocity *= kept;
            if (SpeedLimit != null)
            {
                float limit = SpeedLimit.At(age) * SpeedLimitFactor, speed = particle.Velocity.Length();
                if (speed > limit) particle.Velocity *= Math.Max(limit, 0) / speed;
            }
            particle.Position += particle.Velocity * seconds;
            if (Forward != null) particle.Position += forward * (Forward.At(age) * ForwardFactor * seconds);
            particle.Angle += particle.Spin * seconds;
            all[left++] = particle;
        }
        CollectionsMarshal.SetCount(particles, left);
    }

    private void EmitDuring(float seconds)
    {
        float before = Time;
        Time += seconds;
        Burst(before, Time);
        emitted += Math.Min(seconds, Math.Max(0, Style.Loops ? seconds : Duration - before)) * Style.Rate;
        for (; emitted >= 1; emitted--) AddOne(seconds * Math.Min(1, emitted / Math.Max(1, Style.Rate * seconds)));
        if (Time < Duration) return;
        if (!Style.Loops)
        {
            emitting = false;
            return;
        }
        Time -= Duration;
        Burst(0, Time);
    }

    /// <summary>The start is inclusive and the end exclusive, so that a burst at 0 fires and none fires twice.</summary>
    private void Burst(float from, float to)
    {
        foreach (var (time, count) in Style.Bursts)
            if (time >= from && time < to)
                for (int i = 0; i < count; i++) AddOne(to - time);
    }
}
