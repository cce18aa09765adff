using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Gives a wreck a random colour: whenever its owner calls <see cref="SetColor"/>, or once by itself in a cinematic.</summary>
public sealed class ColorRandom : Component
{
    private static readonly ValueName reflectionColor = "_ReflectionColor";

    public bool IsCinematic;
    public Color[] colors = [];

    /// <summary>Further renderers that get the same colour.</summary>
    public Drawable[] additional = [];

    private bool wasColored;

    protected override void OnCreated() => ColorOnce();
    protected override void OnEnabled() => ColorOnce();

    private void ColorOnce()
    {
        if (!IsCinematic || wasColored) return;
        wasColored = true;
        SetColor();
    }

    public void SetColor()
    {
        if (Node.Get<Drawable>() is not { } own || colors.Length == 0) return;
        int index = Rng.Effects.Range(0, colors.Length);
        if (own is PropMesh prop)
        {
            // Props are tinted per instance: a material of their own would break instancing.
            Tint(prop, colors[index]);
            foreach (var part in additional) Tint(part as PropMesh, colors[index]);
            return;
        }
        var material = own.OwnMaterial;
        material.Set(reflectionColor, colors[index]);
        material.Name += $"_{index}";
        foreach (var part in additional) part.Material = material;
    }

    private static void Tint(PropMesh? prop, Color color) => prop?.Look = prop.Look with { Tint = (Vector4)color };
}
