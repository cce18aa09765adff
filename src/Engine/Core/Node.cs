namespace Sorvik.Engine;

/// <summary>
/// One object of the scene: a name, a place under its parent, and components that make it do something.
/// An inactive object gets no steps, can't be tapped and loses its running routines.
/// </summary>
public sealed partial class Node
{
    private readonly List<Node> children = [];
    private readonly List<Component> components = [];
    private Node? parent;
    private bool activeSelf = true;

    /// <summary>Made under <paramref name="parent"/>, on its layer, or at the top of the scene.</summary>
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

    /// <summary>The name under which this object was made from the registry of templates, or "".</summary>
    public string Template { get; internal set; } = "";

    public IReadOnlyList<Node> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>
    /// False as soon as the object is destroyed; every kept reference is tested with it, or with <see cref="Alive.OrNone{T}"/>.
    /// </summary>
    public bool IsAlive { get; private set; } = true;

    public bool ActiveSelf => activeSelf;
    public bool ActiveInTree { get; private set; }

    private bool building;

    /// <summary>It belongs to a template that is being put together, or to one that is only read.</summary>
    internal bool IsBeingBuilt => building || parent is { IsBeingBuilt: true };

    /// <summary>While a template is being put together all of it counts as inactive, so that hooks find the whole thing.</summary>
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

    /// <summary>Moves the object under another one and keeps either its place in the world or its place under its parent.</summary>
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
        SetLeaving(leavingSelf || (value?.IsLeaving ?? false));
        RefreshActive();
    }

    /// <summary>
    /// Puts the object behind (0) or in front of its brothers: later children are drawn over and tapped before earlier ones.
    /// </summary>
    public void SetChildIndex(int index)
    {
        if (parent == null) return;
        parent.children.Remove(this);
        parent.children.Insert(Math.Clamp(index, 0, parent.children.Count), this);
        World.Current.TreeChanged();
    }

    internal int TreeNumber;

    /// <summary>
    /// Its place in the order of the whole tree: parents before children, earlier children first. What is equally near
    /// is drawn in this order and tapped in the opposite one.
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
        if (ActiveInTree) component.Wake();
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

    /// <summary>A direct child, or one further down as "panel/button"; inactive ones too.</summary>
    public Node? Child(ReadOnlySpan<char> path)
    {
        int slash = path.IndexOf('/');
        var first = slash < 0 ? path : path[..slash];
        foreach (var child in children)
            if (child.IsAlive && first.SequenceEqual(child.Name)) return slash < 0 ? child : child.Child(path[(slash + 1)..]);
        return null;
    }

    /// <summary>The first object of that name below this one, depth first; this one is not tested.</summary>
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

    // ---- end ----

    private bool leavingSelf;

    /// <summary>It, or something above it, goes at the end of this frame.</summary>
    internal bool IsLeaving { get; private set; }

    /// <summary>
    /// Takes the object and all below it away at the end of the frame. It gets no more steps from here on,
    /// but its routines go on until then, and a child that moves elsewhere in time survives.
    /// </summary>
    public void Destroy()
    {
        if (!IsAlive || leavingSelf) return;
        leavingSelf = true;
        SetLeaving(true);
        World.Current.DestroyLater(this);
    }

    private void SetLeaving(bool value)
    {
        if (IsLeaving == value) return;
        IsLeaving = value;
        foreach (var child in children) child.SetLeaving(value || child.leavingSelf);
    }

    /// <summary>Takes the object away at once: the hooks of everything on it and below it run inside this call.</summary>
    public void DestroyNow()
    {
        if (!IsAlive) return;
        activeSelf = false;
        RefreshActive();
        Bury();
        parent?.children.Remove(this);
        World.Current.Forget(this);
    }

    private void Bury()
    {
        if (!IsAlive) return;
        for (int i = children.Count - 1; i >= 0; i--)
            if (i < children.Count) children[i].Bury();
        for (int i = components.Count - 1; i >= 0; i--)
            if (i < components.Count) components[i].End();
        IsAlive = false;
    }

    // ---- activity ----

    /// <summary>The objects that were made or switched during <see cref="Rearrange"/>; null outside it.</summary>
    private static List<Node>? postponed;

    /// <summary>
    /// Runs a change during which no object wakes or rests. Hooks run at its end, and only for what has really changed: an object that
    /// was switched off and on again keeps its routines.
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
        // Hooks may add, remove or re-parent. Where one has shifted the list the walk begins anew, which tells nobody twice,
        // and it stops when one has switched this object again.
        for (int i = 0; i < components.Count && ActiveInTree == active; i++)
        {
            var component = components[i];
            if (active) component.Wake();
            else component.Rest();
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
