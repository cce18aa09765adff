using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Keeps copies of one animated object from moving in step.</summary>
public sealed class AnimationSpeedRandomizer : Component
{
    /// <summary>The clip's name in the node's animation player.</summary>
    public string clip = "";
    public float minRandomSpeed, maxRandomSpeed;

    protected override void OnFirstFrame()
    {
        if (Node.Get<AnimationPlayer>()?[clip] is not { } state) return;
        state.Speed = Rng.Effects.Range(minRandomSpeed, maxRandomSpeed);
        state.Time = Rng.Effects.Range(0, state.Length);
    }
}
