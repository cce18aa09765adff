namespace Sorvik.Engine;

/// <summary>
/// The registry of things that are made by name. A template is a function that builds a new object each time,
/// so that references inside a copy point into that copy by themselves.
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
    /// Makes a copy, or gives none for an unknown name. <paramref name="set"/> fills fields before any hook runs;
    /// the hooks of the whole copy run inside this call.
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

    /// <summary>A copy that never wakes, only to read the fields that every copy starts with.</summary>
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
