namespace Sorvik.Engine;

/// <summary>
/// An object in the scene tree: a name, a transform, and components that give it behaviour.
/// An inactive object gets no steps and no taps, and its coroutines are stopped.
/// </summary>
public sealed partial class Node
{
    private readonly List<Node> children = [];
    private readonly List<Component> components = [];
    private Node? parent;
    private bool activeSelf = true;

    /// <summary>Creates an object under <paramref name="parent"/> and on the parent's layer, or at the root of the scene.</summary>
    public Node(string name, Node? parent = null)
    {
        Name = name;
        this.parent = parent;
        if (parent == null) World.Current.Track(this);
        else parent.children.Add(this);
        World.Current.TreeChanged();
        ActiveInTree = postponed == null && (parent?.ActiveInTree ?? true);
        postponed?.Add(this);
        Layer = parent?.Layer ?? 0;
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    public int Layer
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var component in components) component.LayerChanged();
        }
    }

    /// <summary>The name of the template that this object was created from, or "".</summary>
    public string Template { get; internal set; } = "";

    public IReadOnlyList<Node> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>False once the object is destroyed. Check it, or use <see cref="Alive.OrNull{T}"/>, on every stored reference.</summary>
    public bool IsAlive { get; private set; } = true;

    public bool ActiveSelf => activeSelf;
    public bool ActiveInTree { get; private set; }

    private bool building;

    /// <summary>True inside a template that is still being built, and inside a prototype.</summary>
    internal bool IsBeingBuilt => building || parent is { IsBeingBuilt: true };

    /// <summary>Keeps a template inactive while it is being built, so that its hooks see the finished object.</summary>
    internal bool Building
    {
        get => building;
        set
        {
            building = value;
            RefreshActive();
        }
    }

    public void SetActive(bool active)
    {
        if (!IsAlive || activeSelf == active) return;
        activeSelf = active;
        RefreshActive();
    }

    public Node? Parent
    {
        get => parent;
        set => SetParent(value, keepWorldPose: true);
    }

    /// <summary>Re-parents the object, keeping either its world transform or its local one.</summary>
    public void SetParent(Node? value, bool keepWorldPose)
    {
        if (!IsAlive || ReferenceEquals(parent, value)) return;
        for (var above = value; above != null; above = above.parent)
            if (above == this) throw new InvalidOperationException($"'{Name}' can't become a child of its own child '{value!.Name}'");
        var (position, rotation, scale) = (Position, Rotation, Scale);
        parent?.children.Remove(this);
        parent = value;
        value?.children.Add(this);
        World.Current.ParentChanged(this);
        if (keepWorldPose) SetWorldPose(position, rotation, scale);
        else MarkMoved();
        MarkForDestruction(destroyRequested || (value?.IsBeingDestroyed ?? false));
        RefreshActive();
    }

    /// <summary>Reorders the object among its siblings. Later children are drawn over earlier ones and get taps first.</summary>
    public void SetChildIndex(int index)
    {
        if (parent == null) return;
        parent.children.Remove(this);
        parent.children.Insert(Math.Clamp(index, 0, parent.children.Count), this);
        World.Current.TreeChanged();
    }

    internal int TreeNumber;

    /// <summary>
    /// The object's index in a depth-first walk of the tree.
    /// Objects at the same depth on screen are drawn in this order and hit by taps in the reverse order.
    /// </summary>
    public int TreeIndex
    {
        get
        {
            World.Current.NumberTree();
            return TreeNumber;
        }
    }

    // ---- components ----

    /// <summary>
    /// Adds a component whose fields are already set; its creation hook runs inside this call,
    /// or at the first activation when the object is inactive.
    /// </summary>
    public T Add<T>(T component) where T : Component
    {
        if (!IsAlive) throw new InvalidOperationException($"'{Name}' is destroyed");
        component.Attach(this);
        components.Add(component);
        World.Current.Track(component);
        if (ActiveInTree) component.NodeActivated();
        return component;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    internal void Detach(Component component) => components.Remove(component);

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && component.IsAlive) return found;
        return null;
    }

    /// <summary>The first component of a type on this object or below it, in tree order.</summary>
    public T? GetBelow<T>(bool inactiveToo = true) where T : class
    {
        if (!inactiveToo && !ActiveInTree) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetBelow<T>(inactiveToo) is { } found) return found;
        return null;
    }

    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node != null; node = node.parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Adds every component of a type on this object and below it to <paramref name="found"/>, in tree order.</summary>
    public void CollectBelow<T>(List<T> found, bool inactiveToo = true) where T : class
    {
        if (!IsAlive || !inactiveToo && !ActiveInTree) return;
        foreach (var component in components)
            if (component is T match && component.IsAlive) found.Add(match);
        foreach (var child in children) child.CollectBelow(found, inactiveToo);
    }

    public List<T> AllBelow<T>(bool inactiveToo = true) where T : class
    {
        var found = new List<T>();
        CollectBelow(found, inactiveToo);
        return found;
    }

    /// <summary>Finds a child by name, or a descendant by a path like "panel/button". Inactive objects are included.</summary>
    public Node? Child(ReadOnlySpan<char> path)
    {
        int slash = path.IndexOf('/');
        var first = slash < 0 ? path : path[..slash];
        foreach (var child in children)
            if (child.IsAlive && first.SequenceEqual(child.Name)) return slash < 0 ? child : child.Child(path[(slash + 1)..]);
        return null;
    }

    /// <summary>The first descendant with that name, depth first.</summary>
    public Node? FindBelow(string name)
    {
        foreach (var child in children)
        {
            if (child.IsAlive && child.Name == name) return child;
            if (child.FindBelow(name) is { } found) return found;
        }
        return null;
    }

    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        foreach (var child in children) child.SetLayerBelow(layer);
    }

    // ---- destruction ----

    private bool destroyRequested;

    /// <summary>This object or one of its ancestors will be destroyed at the end of this frame.</summary>
    internal bool IsBeingDestroyed { get; private set; }

    /// <summary>
    /// Destroys the object and its descendants at the end of the frame.
    /// Its steps stop now, but its coroutines run until then, and a child that is re-parented in time survives.
    /// </summary>
    public void Destroy()
    {
        if (!IsAlive || destroyRequested) return;
        destroyRequested = true;
        MarkForDestruction(true);
        World.Current.DestroyLater(this);
    }

    private void MarkForDestruction(bool value)
    {
        if (IsBeingDestroyed == value) return;
        IsBeingDestroyed = value;
        foreach (var child in children) child.MarkForDestruction(value || child.destroyRequested);
    }

    /// <summary>Destroys the object and its descendants immediately: their hooks run inside this call.</summary>
    public void DestroyNow()
    {
        if (!IsAlive) return;
        activeSelf = false;
        RefreshActive();
        DestroyTree();
        parent?.children.Remove(this);
        World.Current.Forget(this);
    }

    private void DestroyTree()
    {
        if (!IsAlive) return;
        for (int i = children.Count - 1; i >= 0; i--)
            if (i < children.Count) children[i].DestroyTree();
        for (int i = components.Count - 1; i >= 0; i--)
            if (i < components.Count) components[i].End();
        IsAlive = false;
        // Whoever still remembers one object of a scene would otherwise hold all the others, with their pictures.
        children.Clear();
        components.Clear();
    }

    // ---- activity ----

    /// <summary>The objects created, activated or deactivated during <see cref="Rearrange"/>; null outside it.</summary>
    private static List<Node>? postponed;

    /// <summary>
    /// Runs a change with activation hooks deferred to its end.
    /// They run only for the net result, so an object that was switched off and on again keeps its coroutines.
    /// </summary>
    public static void Rearrange(Action change)
    {
        if (postponed != null)
        {
            change();
            return;
        }
        var nodes = postponed = [];
        try
        {
            change();
        }
        finally
        {
            postponed = null;
            foreach (var node in nodes)
                if (node.IsAlive) node.RefreshActive();
        }
    }

    internal void RefreshActive()
    {
        if (postponed != null)
        {
            postponed.Add(this);
            return;
        }
        bool active = activeSelf && !building && (parent?.ActiveInTree ?? true);
        if (active == ActiveInTree) return;
        ActiveInTree = active;
        // Hooks may add, remove or re-parent.
        // If one shifts the list, the loop restarts (no hook runs twice); if one switches this object again, the loop stops.
        for (int i = 0; i < components.Count && ActiveInTree == active; i++)
        {
            var component = components[i];
            if (active) component.NodeActivated();
            else component.NodeDeactivated();
            if (i >= components.Count || components[i] != component) i = -1;
        }
        for (int i = 0; i < children.Count && ActiveInTree == active; i++)
        {
            var child = children[i];
            child.RefreshActive();
            if (i >= children.Count || children[i] != child) i = -1;
        }
    }

    public override string ToString() => Name;
}
