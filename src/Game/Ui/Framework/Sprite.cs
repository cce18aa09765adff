using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A large picture of its own, such as that of a vehicle: its name in the pack, and how screens place and size it.</summary>
public sealed record Sprite(Vector2 offset, Vector2 scale, string resourceName)
{
    /// <summary>None when there is no such picture. Its colours are multiplied by its opacity, as the interface wants them.</summary>
    public Texture? GetTexture() => Texture.Find(resourceName);
}
