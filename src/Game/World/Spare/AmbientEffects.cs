using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One kind of roadside effect, and the pause before it may be shown again.</summary>
public sealed class AmbientEffect
{
    public eParticle type;

    /// <summary>The shortest and longest pause, in seconds.</summary>
    public float minTime, maxTime;

    public bool canShow;
    internal float generateTime, nextGenTime;

    public void ResetTimer() => (generateTime, nextGenTime) = (0, Rng.Effects.Range(minTime, maxTime));
}

/// <summary>Decides when dust devils, steam and similar effects may appear beside the road. For the road's object.</summary>
public sealed class AmbientEffects : Component, IStep
{
    public List<AmbientEffect> effects = [];

    protected override void OnFirstFrame()
    {
        foreach (var effect in effects) effect.ResetTimer();
    }

    public void Step()
    {
        foreach (var effect in effects)
        {
            effect.generateTime += Clock.Delta;
            if (effect.generateTime < effect.nextGenTime) continue;
            effect.canShow = true;
            effect.ResetTimer();
        }
    }

    /// <summary>Uses up the permission to show an effect, until its timer fires again.</summary>
    public void ShowEffect(eParticle type)
    {
        foreach (var effect in effects)
            if (effect.type == type) effect.canShow = false;
    }

    /// <summary>Effects without an entry may always be shown.</summary>
    public bool CanShowEffect(eParticle type)
    {
        foreach (var effect in effects)
            if (effect.type == type) return effect.canShow;
        return true;
    }
}
