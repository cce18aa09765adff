using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Shows one of several materials, by a number that a clip moves.</summary>
public sealed class XJMaterialChanger : Component, IStep
{
    public Drawable? renderer;
    public Material[] materials = [];

    /// <summary>One that names no material changes nothing.</summary>
    public float currentMaterialIndex;
    public bool useSharedMaterial;

    private int prevIndex = -1;

    public void Step()
    {
        if (renderer == null || currentMaterialIndex < 0 || currentMaterialIndex >= materials.Length || currentMaterialIndex == prevIndex)
            return;
        prevIndex = (int)currentMaterialIndex;
        renderer.Material = materials[prevIndex];
        if (!useSharedMaterial) _ = renderer.OwnMaterial;
    }
}

/// <summary>Gives a material the colour that a clip, or its owner, writes here.</summary>
public sealed class MaterialColorAnimator : Component, IStep
{
    public Color color = Color.White;
    public required Drawable renderer { get; init; }
    public bool useSharedMaterial;

    private Material? mat;

    protected override void OnFirstFrame() => Start();

    /// <summary>Takes the renderer's material; again after that was exchanged.</summary>
    public void Start() => mat = useSharedMaterial ? renderer.Material : renderer.OwnMaterial;

    public void Step() => mat?.Color = color;
}

/// <summary>Lets a clip fade an object with the shader "Sheer".</summary>
public sealed class FadeAnimationFix : Component, IStep
{
    public float a;

    private Drawable? renderer;

    protected override void OnFirstFrame() => renderer = Node.Get<Drawable>();

    public void Step() => renderer?.OwnMaterial.Set(ShProperties._Fade, a);
}

/// <summary>Fades a shaft of light or a bank of haze in from afar, and out before the camera would see that it is only a sheet.</summary>
public sealed class VolumeFader : Component, IStep
{
    /// <summary>From the object's place to the part of it that the camera meets first.</summary>
    public float zPosCorr;

    /// <summary>The length of both fades, and where the far one is complete.</summary>
    public float nearFadeout = 10, farFadeIn = 300;

    private Material? mat;
    private Color color;

    /// <summary>The share of it that shows.</summary>
    public float fadeing { get; private set; }

    protected override void OnFirstFrame()
    {
        // Its camera flies every way, not along the road.
        if (Scenes.CurrentIndex == CGame.IntroScene)
        {
            Remove();
            return;
        }
        mat = Node.Get<Drawable>()?.OwnMaterial;
        color = mat?.Color ?? Color.White;
    }

    public void Step()
    {
        if (mat == null || Camera.Main is not { } camera) return;
        float ahead = Node.Position.Z + zPosCorr - camera.Node.Position.Z;
        fadeing = Math.Clamp(ahead <= nearFadeout ? ahead / nearFadeout : 1 - (ahead - farFadeIn) / nearFadeout, 0, 1);
        mat.Color = color.WithAlpha(color.A * fadeing);
    }
}
