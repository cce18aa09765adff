namespace Sorvik.Engine;

/// <summary>An animation that an <see cref="AnimationPlayer"/> can play. Any number of players may share one clip.</summary>
public abstract class Clip(float length, bool loops)
{
    /// <summary>In seconds at speed 1.</summary>
    public float Length { get; } = length;
    public bool Loops { get; } = loops;

    /// <summary>Blends the targets from their current values towards the clip's; a share of 1 replaces them.</summary>
    protected internal abstract void Apply(AnimationPlayer player, float time, float share);

    /// <summary>
    /// Fires the clip's events between two times, the first exclusive. After a start or a wrap the first is just below 0.
    /// </summary>
    protected internal virtual void CallEvents(AnimationPlayer player, float after, float upTo) { }
}
