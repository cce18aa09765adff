using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>
/// Plays an effect of many small pictures. Systems on objects below it belong to it: playing, stopping and simulating
/// take them along. It draws from <see cref="Rng.Effects"/>, so that no effect changes a result.
/// </summary>
public sealed partial class ParticleSystem : Drawable, IStep
{
    private readonly List<Particle> particles = [];
    private float emitted;
    private bool emitting;

    public ParticleSystem(ParticleStyle style, Material material)
    {
        (Style, Material) = (style, material);
        // As many as there will be at once: growing in the middle of a drive would leave garbage.
        float most = style.Rate * style.Life.High + style.Bursts.Sum(static burst => burst.Count) + 1;
        particles.Capacity = (int)MathF.Min(style.Most, most);
    }

    public ParticleStyle Style { get; }

    /// <summary>After all steps of the game: what a step starts is seen in the same frame, where that step has put it.</summary>
    public override int Order => 10_000;

    /// <summary>Starts when its object does.</summary>
    public bool PlaysAtStart { get; set; }

    /// <summary>In place of the style's speed, for this one copy.</summary>
    public float? StartSpeed { get; set; }

    /// <summary>In place of a cell by chance: the number of the cell, from the top left.</summary>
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

    /// <summary>Still bringing out particles, or still showing some.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Stands still, or is moved on only by <see cref="Simulate"/>.</summary>
    public bool IsPaused { get; private set; }

    public int Count => particles.Count;

    /// <summary>Where one of them is in the world.</summary>
    internal Vector3 PlaceOf(int index) => Style.StaysInWorld ? particles[index].Position : Node.ToWorld(particles[index].Position);

    public void Play(bool withChildren = true)
    {
        ForEach(withChildren, static system =>
        {
            if (!system.IsPaused && !system.emitting) (system.Time, system.emitted) = (0, 0);
            (system.IsPlaying, system.IsPaused, system.emitting) = (true, false, true);
        });
    }

    /// <summary>No new particles; those that fly live to their end, unless they are to go at once.</summary>
    public void Stop(bool withChildren = true, bool clear = false)
    {
        ForEach(withChildren, clear
            ? static system => system.Reset()
            : static system => (system.emitting, system.IsPaused) = (false, false));
    }

    public void Pause(bool withChildren = true) => ForEach(withChildren, static system => system.IsPaused = system.IsPlaying);

    /// <summary>Moves on by some time, from the beginning if asked, and waits there for the next call or for <see cref="Play"/>.</summary>
    public void Simulate(float seconds, bool withChildren = true, bool restart = false)
    {
        // Small steps: what is brought out in a long one would all be equally old.
        const float Longest = 0.05f;
        if (restart) Reset();
        (IsPlaying, IsPaused) = (true, true);
        if (restart) emitting = true;
        for (float left = seconds; left > 0; left -= Longest) Advance(Math.Min(left, Longest));
        if (!withChildren) return;
        foreach (var system in Below()) system.Simulate(seconds, withChildren: false, restart);
    }

    /// <summary>Brings out so many now, whether it plays or not.</summary>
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
        if (emitting) BringOut(seconds);
        if (!emitting && particles.Count == 0) IsPlaying = false;
    }

    private void Age(float seconds)
    {
        float kept = MathF.Exp(-Style.Drag * seconds);
        // Particles of a turned or enlarged object are kept in its axes.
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

    private void BringOut(float seconds)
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

    /// <summary>The start counts and the end does not, so that a burst at 0 comes, and none comes twice.</summary>
    private void Burst(float from, float to)
    {
        foreach (var (time, count) in Style.Bursts)
            if (time >= from && time < to)
                for (int i = 0; i < count; i++) AddOne(to - time);
    }
}
