using System.Diagnostics.CodeAnalysis;

namespace Sorvik.Engine;

/// <summary>
/// Treats a reference to a destroyed object as null.
/// Use these helpers to read a static <c>Instance</c> or any reference that is kept across frames.
/// </summary>
public static class Alive
{
    public static bool IsGone([NotNullWhen(false)] this Node? node) => node is not { IsAlive: true };

    public static bool IsGone([NotNullWhen(false)] this Component? component) => component is not { IsAlive: true };

    public static Node? OrNull(this Node? node) => node is { IsAlive: true } ? node : null;

    public static T? OrNull<T>(this T? component) where T : Component => component is { IsAlive: true } ? component : null;
}
