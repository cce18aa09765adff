using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Scenery that may play a clip when the vehicle comes near: a wall that collapses, a mast that falls.</summary>
public sealed class TriggerObject : Component, IFixedStep
{
    /// <summary>Groups of triggers, of which only one may play if <see cref="allowMoreThanOnce"/> is false.</summary>
    public enum eTriggerType { building_smash = 0 }

    /// <summary>All triggers that have started since the scene was loaded.</summary>
    public static readonly List<TriggerObject> triggerObjects = [];

    public eTriggerType triggerType;

    /// <summary>In percent.</summary>
    public float probability = 100;

    /// <summary>If false, playing this trigger hides the others of its group.</summary>
    public bool allowMoreThanOnce = true;

    /// <summary>How near the vehicle must come, along the road.</summary>
    public float distance = 100;

    /// <summary>How far the vehicle must have come in the run.</summary>
    public float kmtreshold;

    public AnimationPlayer? animator;
    public string animationName = "anim";

    internal bool disabled;
    internal bool played;

    protected override void OnFirstFrame() => triggerObjects.Add(this);

    /// <summary>Re-arms the trigger; called when its stretch of road is placed.</summary>
    public void Init()
    {
        played = false;
        Enabled = true;
        Node.SetActive(true);
    }

    /// <summary>Disables the trigger for good.</summary>
    public void Stop() => disabled = true;

    public void FixedStep()
    {
        if (disabled || GameLogic.Instance?.vehicle is not { } vehicle) return;
        float z = vehicle.Node.Position.Z;
        if (MathF.Abs(z - Node.Position.Z) >= distance || z <= kmtreshold) return;
        // Uses the effects' random numbers: a run without a window has no scenery, and must still replay the same.
        if (probability >= Rng.Effects.Value * 100) Play();
        // One roll per placement of the road.
        Enabled = false;
    }

    private void Play()
    {
        played = true;
        animator?.Play(animationName);
        if (allowMoreThanOnce) return;
        foreach (var other in triggerObjects)
            if (other.IsAlive && other.triggerType == triggerType) other.Node.SetActive(false);
    }
}
