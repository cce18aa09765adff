/*
 * Creates single particles for the emission code. AddOne takes a local start place and unit
 * direction from Begin, converts them if the style simulates in world space, and draws the
 * remaining values at random. World-space particles get the object's scale here, in speed and
 * size; local ones stay unscaled until they are drawn.
 */
using System.Numerics;

namespace Sorvik.Engine;

/// <summary>How a particle begins.</summary>
public sealed partial class ParticleSystem
{
    /// <param name="age">How long ago in this step it was emitted, so that a fast emitter leaves a line, not clumps.</param>
    private void AddOne(float age)
    {
        // At the limit the particle is dropped, not postponed.
        if (particles.Count >= Style.MaxCount) return;
        var random = Rng.Effects;
        var (place, way) = Begin(random);
        float scale = StyleScale;
        if (Style.StaysInWorld)
        {
            place = Node.ToWorld(place);
            // Only rotated, so it keeps length 1 and the scale enters once, through the velocity.
            way = Vector3.Transform(way, Node.Rotation);
        }
        var velocity = way * ((StartSpeed ?? Style.Speed.Pick(random)) * (Style.StaysInWorld ? scale : 1));
        particles.Add(new Particle
        {
            Position = place + velocity * age,
            Velocity = velocity,
            Color = Color.Lerp(Style.ColorA, Style.ColorB, random.Value),
            Age = age,
            Life = Math.Max(0.01f, Style.Life.Pick(random)),
            Size = Style.Size.Pick(random) * (Style.StaysInWorld ? scale : 1),
            Angle = Style.Angle.Pick(random) * Angles.ToRadians,
            Spin = Style.Spin.Pick(random) * Angles.ToRadians,
            Chance = random.Value,
        });
    }

    /// <summary>A start position and direction in the object's local space.</summary>
    private (Vector3 Place, Vector3 Way) Begin(Rng random)
    {
        switch (Style.Shape)
        {
            case ParticleShape.Ball:
                var out_ = OnBall(random);
                // The cube root fills the volume evenly: a value of 0.125 gives half the radius,
                // which encloses an eighth of the ball.
                return (out_ * (Style.Radius * MathF.Cbrt(random.Value)), out_);
            case ParticleShape.Box:
                var inside = new Vector3(random.Range(-1f, 1f), random.Range(-1f, 1f), random.Range(-1f, 1f));
                return (inside * Style.Box, Vector3.UnitZ);
            default:
                // The square root spreads starts evenly over the disc: 0.25 gives half the radius.
                float turn = random.Range(0, MathF.Tau), away = MathF.Sqrt(random.Value);
                var side = new Vector3(MathF.Cos(turn), MathF.Sin(turn), 0) * away;
                var (sin, cos) = MathF.SinCos(Style.Opening * Angles.ToRadians);
                // The tilt grows from none at the middle to the full opening at the rim. The
                // minimum keeps a forward part, so the vector is not zero at the middle of a 90
                // degree cone.
                return (side * Style.Radius, Vector3.Normalize(side * sin + Vector3.UnitZ * Math.Max(cos, 0.001f)));
        }
    }

    private static Vector3 OnBall(Rng random)
    {
        // An even z gives even cover of the sphere; flat is the ring's radius there, 0.8 at z =
        // 0.6.
        float z = random.Range(-1f, 1f), turn = random.Range(0, MathF.Tau), flat = MathF.Sqrt(1 - z * z);
        return new Vector3(flat * MathF.Cos(turn), flat * MathF.Sin(turn), z);
    }

    /// <summary>An object that is scaled up makes a larger effect.</summary>
    private float StyleScale
    {
        get
        {
            var scale = Vector3.Abs(Node.Scale);
            // The largest axis counts, so uneven scaling enlarges particles without distorting
            // them.
            return Math.Max(scale.X, Math.Max(scale.Y, scale.Z));
        }
    }
}
