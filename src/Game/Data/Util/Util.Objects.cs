using System.Numerics;
using System.Reflection;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Helpers for the object tree.</summary>
public static partial class Util
{
    /// <summary>Depth first; the root itself is not tested.</summary>
    public static Node? FindChildWithName(Node root, string name) => root.FindBelow(name);

    public static void SetLayerRecursive(Node node, int layer) => node.SetLayerBelow(layer);

    /// <summary>The product of its own scale and of all above it, however they are turned.</summary>
    public static Vector3 GetWorldScale(Node node) => node.Parent is { } parent ? node.LocalScale * GetWorldScale(parent) : node.LocalScale;

    /// <summary>
    /// Adds a component of the same type with the same public field values. A developer tool: the game itself uses templates.
    /// </summary>
    public static T CopyComponent<T>(T source, Node destination) where T : Component
    {
        var type = source.GetType();
        var copy = (T)Activator.CreateInstance(type)!;
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance)) field.SetValue(copy, field.GetValue(source));
        return destination.Add(copy);
    }
}
