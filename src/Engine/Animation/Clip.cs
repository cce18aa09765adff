namespace Sorvik.Engine;

/// <summary>A movement that an <see cref="AnimationPlayer"/> can play. One clip may be played by any number of players at once.</summary>
public abstract class Clip(float length, bool loops)
{
    /// <summary>In seconds at speed 1.</summary>
    public float Length { get; } = length;
    public bool Loops { get; } = loops;

    /// <summary>Moves everything a share of the way from where it is to where the clip wants it; 1 is all the way.</summary>
    protected internal abstract void Apply(AnimationPlayer player, float time, float share);

    /// <summary>
    /// Carries out what the clip calls between two times, the first excluded. A player that starts or wraps begins just below 0.
    /// </summary>
    protected internal virtual void CallEvents(AnimationPlayer player, float after, float upTo) { }
}
