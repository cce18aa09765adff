/*
 * Drives up to three textures of one material: main, mask and effect. StartEffect, called by hand
 * or on enabling, runs Init to fetch the material and its switches, then starts Play as a
 * coroutine. Play puts the textures at their start with Reset and moves them with Advance once a
 * frame. Offsets and angles are kept in the material itself, not here.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Scrolls and rotates the textures of a "Scrolling" material for a set time, once or in loops with pauses between them.</summary>
public sealed class VQXJEffect : Component
{
    private static readonly ValueName mask = "_Mask", effect = "_EffectTex";
    private static readonly ValueName mainRotation = "_MainTexRotation", maskRotation = "_MaskRotation",
        effectRotation = "_EffectTexRotation";

    public required Drawable renderer { get; init; }

    /// <summary>Seconds of movement, not counting the pauses between loops.</summary>
    public float duration = 1;
    public bool isLoop;
    public float loopDuration = 1, loopDelay = 1;

    // Speeds are in texture widths per second, rotations in degrees per second.
    public float xSpeed_Main, ySpeed_Main, rotSpeedMain, startRotationMain;
    public float xSpeed_Mask, ySpeed_Mask, rotSpeedMask, startRotationMask;
    public float xSpeed_Effect, ySpeed_Effect, rotSpeedEffect, startRotationEffect;
    public Vector2 startOffset_Main, startOffset_Mask, startOffset_Effect;

    public bool playOnEnable;

    /// <summary>Animates the shared material, and with it every renderer that uses it.</summary>
    public bool useSharedMaterial = true;

    private Material mat = null!;
    /// <summary>
    /// Read from the material only in Init; a texture switched on later stays still until Init runs
    /// again.
    /// </summary>
    private bool hasMainTex, hasMask, hasEffectTex;

    protected override void OnEnabled()
    {
        if (playOnEnable) StartEffect();
    }

    public void StartEffect()
    {
        Init();
        Run(Play());
    }

    public void Init()
    {
        mat = useSharedMaterial ? renderer.Material! : renderer.OwnMaterial;
        (hasMainTex, hasMask, hasEffectTex) = (mat.IsOn("MAIN_TEX"), mat.IsOn("MASK"), mat.IsOn("EFFECT_TEX"));
    }

    /// <summary>
    /// Returns the textures in use to their starting offsets and angles. Before the first Init the
    /// flags are false, so it does nothing.
    /// </summary>
    public void Reset()
    {
        if (hasMainTex) Put(ShProperties._MainTex, startOffset_Main, mainRotation, startRotationMain);
        if (hasMask) Put(mask, startOffset_Mask, maskRotation, startRotationMask);
        if (hasEffectTex) Put(effect, startOffset_Effect, effectRotation, startRotationEffect);

        void Put(ValueName texture, Vector2 offset, ValueName rotation, float degrees)
        {
            mat.SetOffset(texture, offset);
            mat.Set(rotation, degrees);
        }
    }

    /// <summary>
    /// Looping doesn't prolong the effect: t counts movement up to duration, and loops only divide
    /// that time. With duration 2, loopDuration 1 and frames of 0.25 s, four moves, a reset and a
    /// pause come twice.
    /// </summary>
    private IEnumerator<Wait> Play()
    {
        Reset();
        float loopLeft = loopDuration, t = 0;
        do
        {
            Advance();
            loopLeft -= Clock.Delta;
            if (isLoop && loopLeft <= 0)
            {
                Reset();
                // The textures rest at their start, and t stands still. A loopDelay of 1 at 0.25 s
                // a frame waits four extra frames; 0 normally waits none.
                for (float rest = loopDelay - Clock.Delta; rest >= 0; rest -= Clock.Delta) yield return Wait.Frame;
                loopLeft = loopDuration;
            }
            t += Clock.Delta / duration;
            yield return Wait.Frame;
        }
        while (t < 1);
    }

    private void Advance()
    {
        if (hasMainTex) Move(ShProperties._MainTex, xSpeed_Main, ySpeed_Main, mainRotation, rotSpeedMain);
        if (hasMask) Move(mask, xSpeed_Mask, ySpeed_Mask, maskRotation, rotSpeedMask);
        if (hasEffectTex) Move(effect, xSpeed_Effect, ySpeed_Effect, effectRotation, rotSpeedEffect);

        void Move(ValueName texture, float xSpeed, float ySpeed, ValueName rotation, float turnSpeed)
        {
            mat.Scroll(texture, xSpeed, ySpeed);
            // Adds to the angle left by the last frame, so the turn continues from what Reset set:
            // 90 degrees per second adds 9 in 0.1 s.
            mat.Set(rotation, mat.GetNumber(rotation) + turnSpeed * Clock.Delta);
        }
    }
}
