/*
 * A resource name with an offset and a scale; sprites with equal values compare as equal.
 */
using System.Numerics;

namespace Sorvik.Game;

public sealed record Sprite(Vector2 offset, Vector2 scale, string resourceName);
