using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The colours of one paint, on the template of its part.</summary>
public sealed class PaintLook : Component
{
    private static readonly ValueName second = "_Second", third = "_Third", fourth = "_Fourth", age = "_Age";

    /// <summary>The pattern's texture in the pack.</summary>
    public required string Texture { get; init; }

    /// <summary>The car's own colour first, then those of the pattern.</summary>
    public required Color[] Colors { get; init; }

    /// <summary>The paint's age, from 0.2 (a collector's car) to 1.5 (rusty and dull).</summary>
    public required float Age { get; init; }

    public void ApplyTo(Material paint)
    {
        paint.MainTexture = Engine.Texture.Find(Texture);
        paint.Color = Colors[0];
        paint.Set(second, Colors[1]);
        paint.Set(third, Colors[2]);
        paint.Set(fourth, Colors[3]);
        paint.Set(age, Age);
    }
}
