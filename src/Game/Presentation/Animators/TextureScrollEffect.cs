using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Scrolls the mask and effect textures of a shared "Scrolling" material for a set time.</summary>
public sealed class TextureScrollEffect : Component
{
    private static readonly ValueName mask = "_Mask", effect = "_EffectTex";

    public required Drawable renderer { get; init; }
    public float duration = 1;
    public float xSpeed_Mask = 1, ySpeed_Mask = 1, xSpeed_Effect = 1, ySpeed_Effect = 1;
    public Vector2 startOffset_Mask, startOffset_Effect;
    public bool playOnEnable;

    private readonly ReusableRoutine sweep;

    public TextureScrollEffect() => sweep = new(Sweep());

    protected override void OnEnabled()
    {
        if (playOnEnable) StartEffect();
    }

    /// <summary>Restarts the sweep. A running one is stopped, or both would scroll the textures.</summary>
    public void StartEffect() => sweep.Start(this);

    private IEnumerable<Wait> Sweep()
    {
        if (renderer.Material is not { } mat) yield break;
        bool hasMask = mat.HasTexture(mask), hasEffectTex = mat.HasTexture(effect);
        if (hasMask) mat.SetOffset(mask, startOffset_Mask);
        if (hasEffectTex) mat.SetOffset(effect, startOffset_Effect);
        float t = 0;
        do
        {
            if (hasMask) mat.Scroll(mask, xSpeed_Mask, ySpeed_Mask);
            if (hasEffectTex) mat.Scroll(effect, xSpeed_Effect, ySpeed_Effect);
            t += Clock.Delta / duration;
            yield return Wait.Frame;
        }
        while (t < 1);
    }
}
