namespace Sorvik.Engine;

/// <summary>
/// The registry of objects that are created by name.
/// A template is a function that builds a new object each time, so nothing is cloned and no references need fixing up.
/// </summary>
public static class Templates
{
    private static readonly Dictionary<string, Action<Node>> builders = [];
    private static readonly Dictionary<string, Node> prototypes = [];

    public static void Register(string name, Action<Node> build)
    {
        builders[name] = build;
        prototypes.Remove(name);
    }

    public static bool Has(string name) => builders.ContainsKey(name);

    /// <summary>
    /// Builds an instance, or returns null for an unknown name.
    /// <paramref name="set"/> fills fields before any hook runs; all hooks of the instance run inside this call.
    /// </summary>
    public static Node? Create(string name, Node? parent = null, Action<Node>? set = null)
    {
        if (!builders.TryGetValue(name, out var build)) return null;
        return Build(name, parent, node =>
        {
            build(node);
            set?.Invoke(node);
        });
    }

    /// <summary>Puts an object together from a function that is not in the registry, with the same rules for hooks.</summary>
    public static Node Build(string name, Node? parent, Action<Node> build)
    {
        var node = new Node(name, parent) { Template = name, Building = true };
        build(node);
        node.Building = false;
        return node;
    }

    /// <summary>An instance that is never activated, for reading a template's default field values.</summary>
    public static Node? Prototype(string name)
    {
        if (prototypes.TryGetValue(name, out var known) && known.IsAlive) return known;
        if (!builders.TryGetValue(name, out var build)) return null;
        var node = new Node(name) { Template = name, Building = true };
        build(node);
        World.Current.KeepAcrossScenes(node);
        return prototypes[name] = node;
    }
}
