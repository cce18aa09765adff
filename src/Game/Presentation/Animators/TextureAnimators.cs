using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Scrolls its object's picture without an end.</summary>
public sealed class TextureOffsetAnimation : Component, IStep
{
    public float xSpeed, ySpeed;

    public void Step() => Node.Get<Drawable>()?.OwnMaterial.Scroll(ShProperties._MainTex, xSpeed, ySpeed);
}

/// <summary>Moves its object's picture on in jumps.</summary>
public sealed class TextureSpriteSheetAnimation : Component, IStep
{
    public float xOffset, yOffset, timeStep;

    private float elapsedTime;

    public void Step()
    {
        if (elapsedTime >= timeStep && Node.Get<Drawable>()?.OwnMaterial is { } material)
        {
            var moved = material.TextureOffset + new Vector2(xOffset, yOffset);
            material.TextureOffset = new Vector2(Wrap(moved.X), Wrap(moved.Y));
            elapsedTime = 0;
        }
        elapsedTime += Clock.Delta;
    }

    private static float Wrap(float offset) => offset > 1 ? offset - 1 : offset;
}

/// <summary>Plays some tiles of its object's picture in a loop, and leaves none out however long a frame is.</summary>
public sealed class TextureAnimation : Component, IStep
{
    public int tileCountX = 4, tileCountY = 4, startTile, endTile = 15;
    public float fps = 25;

    private int currentTile;
    private float tileTime;

    protected override void OnEnabled()
    {
        (currentTile, tileTime) = (startTile, 0);
        Show();
    }

    public void Step()
    {
        float frame_length = 1 / fps;
        tileTime += Clock.Delta;
        if (tileTime <= frame_length) return;
        tileTime -= frame_length;
        currentTile = currentTile < endTile ? currentTile + 1 : startTile;
        Show();
    }

    private void Show() => Node.Get<Drawable>()?.OwnMaterial.ShowCell(ShProperties._MainTex, currentTile, tileCountX, tileCountY);
}

/// <summary>Sweeps mask and effect of a material with the shader "Scrolling" once; all who share the material show it.</summary>
public sealed class TextureScrollEffect : Component
{
    private static readonly ValueName mask = "_Mask", effect = "_EffectTex";

    public required Drawable renderer { get; init; }
    public float duration = 1;
    public float xSpeed_Mask = 1, ySpeed_Mask = 1, xSpeed_Effect = 1, ySpeed_Effect = 1;
    public Vector2 startOffset_Mask, startOffset_Effect;
    public bool playOnEnable;

    private readonly KeptRoutine sweep;

    public TextureScrollEffect() => sweep = new(Sweep());

    protected override void OnEnabled()
    {
        if (playOnEnable) StartEffect();
    }

    /// <summary>A sweep that still runs ends: it would push the new one on.</summary>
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

/// <summary>A mark without behaviour that scenes may put on an object.</summary>
public sealed class TextureRandomOffset : Component;
