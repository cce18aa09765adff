namespace Sorvik.Engine;

/// <summary>
/// All objects of the running program, and the steps that they get in a frame. <see cref="GameLoop"/> calls them in order.
/// </summary>
public sealed class World
{
    public static World Current { get; private set; } = new();

    /// <summary>Initial list capacity: enough for the components that one frame of driving activates.</summary>
    private const int InitialCapacity = 1024;

    public readonly Routines Routines = new();
    public readonly Timers Timers = new();
    public readonly Smoothing Smoothing = new();

    private readonly List<Node> roots = [];
    private readonly List<Node> toDestroy = [];
    private readonly List<Component> starting = new(InitialCapacity), startingNow = new(InitialCapacity);
    private readonly HashSet<Node> kept = [];
    private readonly List<Component> components = [];
    private readonly StepList<IFixedStep> fixedSteps = new(static part => part.FixedStep());
    private readonly StepList<IStep> steps = new(static part => part.Step());
    private readonly StepList<ILateStep> lateSteps = new(static part => part.LateStep());

    public IReadOnlyList<Node> Roots => roots;

    /// <summary>Starts an empty world, for tests and for a restart. No hooks of the old world run.</summary>
    public static void Reset()
    {
        Current = new World();
        Renderer.Forget();
    }

    /// <summary>The first component of a type in the scene, disabled ones and inactive objects included.</summary>
    public T? Find<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && IsInScene(component)) return found;
        return null;
    }

    public List<T> FindAll<T>() where T : class
    {
        var found = new List<T>();
        Collect(found);
        return found;
    }

    /// <summary>Adds every component of a type to the caller's list.</summary>
    public void Collect<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T match && IsInScene(component)) found.Add(match);
    }

    private static bool IsInScene(Component component) => component is { IsAlive: true, Node.IsBeingBuilt: false };

    /// <summary>The first active object of that name in the scene, in tree order.</summary>
    public Node? Find(string name)
    {
        foreach (var root in roots)
            if (Search(root, name) is { } found) return found;
        return null;

        static Node? Search(Node node, string name)
        {
            if (!node.ActiveInTree) return null;
            if (node.Name == name) return node;
            foreach (var child in node.Children)
                if (Search(child, name) is { } found) return found;
            return null;
        }
    }

    /// <summary>Keeps a top-level object, with all its descendants, when the scene changes.</summary>
    public void KeepAcrossScenes(Node root) => kept.Add(root);

    /// <summary>Immediately destroys every object except those kept across scenes, running their hooks.</summary>
    public void Clear()
    {
        foreach (var root in roots.ToArray())
            if (!kept.Contains(root)) root.DestroyNow();
        // The lists would hold the whole scene, with all its pictures, until the next one has run for a while.
        starting.RemoveAll(static component => !component.IsAlive);
        ForgetGone();
        fixedSteps.Tidy();
        steps.Tidy();
        lateSteps.Tidy();
        Timers.Tidy();
    }

    private bool isMinimized, hasFocus = true;

    /// <summary>False while the window is minimised or another one has the focus.</summary>
    public bool IsWatched => hasFocus && !isMinimized;

    public void AppPause(bool paused)
    {
        AudioMixer.IsMuted = isMinimized = paused;
        Notify(part => part.OnAppPause(paused));
    }

    public void AppFocus(bool focused)
    {
        hasFocus = focused;
        Notify(part => part.OnAppFocus(focused));
    }

    public void AppQuit() => Notify(part => part.OnAppQuit());

    private void Notify(Action<IAppEvents> call)
    {
        foreach (var component in components.ToArray())
        {
            if (component is not IAppEvents part || !component.IsAlive || !component.Node.ActiveInTree) continue;
            try
            {
                call(part);
            }
            catch (Exception error)
            {
                Log.Error($"{component.GetType().Name} on '{component.Node.Name}'", error);
            }
        }
    }

    // ---- the steps of a frame ----

    /// <summary>Runs the first-frame hooks of all newly active components, before any step of the frame.</summary>
    internal void FirstFrames()
    {
        if (starting.Count == 0) return;
        startingNow.AddRange(starting);
        starting.Clear();
        startingNow.Sort(static (a, b) => a.Serial.CompareTo(b.Serial));
        foreach (var component in startingNow) component.BeginSteps();
        startingNow.Clear();
    }

    internal void FixedSteps() => fixedSteps.Run();
    internal void Steps() => steps.Run();
    internal void LateSteps() => lateSteps.Run();

    internal void RemoveDestroyed()
    {
        for (int i = 0; i < toDestroy.Count; i++) toDestroy[i].DestroyNow();
        toDestroy.Clear();
        if (gone > components.Count / 4) ForgetGone();
    }

    private void ForgetGone()
    {
        components.RemoveAll(static component => !component.IsAlive);
        gone = 0;
    }

    // ---- bookkeeping of objects and components ----

    private bool treeChanged;
    private long made;
    private int gone;

    internal void TreeChanged() => treeChanged = true;

    /// <summary>Renumbers all objects in tree order if the tree has changed since the last call.</summary>
    internal void NumberTree()
    {
        if (!treeChanged) return;
        treeChanged = false;
        int number = 0;
        foreach (var root in roots) Number(root, ref number);

        static void Number(Node node, ref int number)
        {
            node.TreeNumber = number++;
            for (int i = 0; i < node.Children.Count; i++) Number(node.Children[i], ref number);
        }
    }

    internal void Track(Node node) => roots.Add(node);

    internal void ParentChanged(Node node)
    {
        treeChanged = true;
        if (node.Parent == null) roots.Add(node);
        else roots.Remove(node);
    }

    internal void Forget(Node node)
    {
        roots.Remove(node);
        kept.Remove(node);
    }

    internal void DestroyLater(Node node)
    {
        if (!toDestroy.Contains(node)) toDestroy.Add(node);
    }

    internal void Track(Component component)
    {
        component.Serial = made++;
        components.Add(component);
        fixedSteps.Add(component);
        steps.Add(component);
        lateSteps.Add(component);
    }

    /// <summary>Queues a running component for its first-frame hook. Inactive ones are not queued: pools hold thousands of them.</summary>
    internal void Start(Component component) => starting.Add(component);

    /// <summary>The lists are compacted later in one pass; otherwise unloading a scene would search them thousands of times.</summary>
    internal void Forget(Component component)
    {
        gone++;
        fixedSteps.Remove(component);
        steps.Remove(component);
        lateSteps.Remove(component);
    }
}
