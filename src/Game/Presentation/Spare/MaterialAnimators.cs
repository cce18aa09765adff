using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Shows one of several materials, chosen by an index that a clip animates.</summary>
public sealed class XJMaterialChanger : Component, IStep
{
    public Drawable? renderer;
    public Material[] materials = [];

    /// <summary>An index outside the array is ignored.</summary>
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

/// <summary>Copies <see cref="color"/>, which a clip or a script animates, to a material in every frame.</summary>
public sealed class MaterialColorAnimator : Component, IStep
{
    public Color color = Color.White;
    public required Drawable renderer { get; init; }
    public bool useSharedMaterial;

    private Material? mat;

    protected override void OnFirstFrame() => Start();

    /// <summary>Looks up the renderer's material. Call it again after replacing that material.</summary>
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

/// <summary>Fades a light shaft or haze in from afar, and out before the camera is near enough to see that it is flat.</summary>
public sealed class VolumeFader : Component, IStep
{
    /// <summary>The z offset from the node to the part of the volume that the camera reaches first.</summary>
    public float zPosCorr;

    /// <summary>The length of both fades, and the distance from which the volume is fully visible.</summary>
    public float nearFadeout = 10, farFadeIn = 300;

    private Material? mat;
    private Color color;

    /// <summary>The current opacity factor, from 0 to 1.</summary>
    public float fadeing { get; private set; }

    protected override void OnFirstFrame()
    {
        // The intro's camera doesn't move along the road, so a fade by z would be wrong there.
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
