namespace Sorvik.Engine;

/// <summary>A component that is updated in every frame in which it is enabled and its object is active.</summary>
public interface IStep { void Step(); }

/// <summary>A component that is updated before every physics step; <see cref="Clock.Delta"/> is the length of that step.</summary>
public interface IFixedStep { void FixedStep(); }

/// <summary>A component that is updated after the ordinary steps and the animation: cameras, followers, attachments.</summary>
public interface ILateStep { void LateStep(); }

/// <summary>A component that is notified when the window is minimised, loses the focus or is closed.</summary>
public interface IAppEvents
{
    void OnAppPause(bool paused);
    void OnAppFocus(bool focused);
    void OnAppQuit();
}

/// <summary>
/// A behaviour attached to a <see cref="Engine.Node"/>. Its hooks run in this order:
/// created (once), enabled (at each activation), first frame (once, before its first step), disabled, destroyed.
/// </summary>
public abstract class Component
{
    private bool enabled = true;
    private bool created, ending;
    private bool firstFramePending = true;

    /// <summary>True while queued for the first-frame hook, so that switching the component off and on does not queue it twice.</summary>
    private bool isQueuedForFirstFrame;

    /// <summary>The object that the component belongs to; readable after destruction too.</summary>
    public Node Node { get; private set; } = null!;

    public bool IsAlive { get; private set; } = true;

    /// <summary>Whether the component gets steps now: alive, enabled, and its object active in the tree.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Lower numbers step earlier in a frame; components with equal numbers step in creation order.</summary>
    public virtual int Order => 0;

    /// <summary>Disabling a component stops its steps, but not its coroutines.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            RefreshRunning();
        }
    }

    protected virtual void OnCreated() { }
    protected virtual void OnEnabled() { }
    protected virtual void OnFirstFrame() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    /// <summary>
    /// Starts a coroutine on this component:
    /// it runs at once up to its first wait, and ends early when the component's object is deactivated or destroyed.
    /// </summary>
    public Routine Run(IEnumerator<Wait> steps) => World.Current.Routines.Start(this, steps);

    public void StopRoutines() => World.Current.Routines.StopAll(this);

    /// <summary>
    /// Runs a callback once after some game time. Unlike a coroutine, the timer keeps running while the object is inactive.
    /// </summary>
    public void After(float seconds, Action call) => World.Current.Timers.Add(this, seconds, 0, call);

    /// <summary>Runs a callback repeatedly. The timer keeps running while the object is inactive.</summary>
    public void Every(float first, float interval, Action call) => World.Current.Timers.Add(this, first, interval, call);

    public void StopTimers() => World.Current.Timers.StopAll(this);

    /// <summary>Removes this component from its object immediately.</summary>
    public void Remove()
    {
        if (!IsAlive) return;
        Enabled = false;
        End();
        Node.Detach(this);
    }

    /// <summary>Counts up in creation order over all components.</summary>
    internal long Serial;

    internal void Attach(Node node)
    {
        if (Node != null) throw new InvalidOperationException($"{GetType().Name} already belongs to '{Node.Name}'");
        Node = node;
    }

    internal virtual void LayerChanged() { }

    /// <summary>
    /// Called instead of <see cref="OnDestroyed"/> if the object was never active, to free what was allocated in advance.
    /// </summary>
    internal virtual void DestroyedUnused() { }

    internal void NodeActivated()
    {
        if (!created)
        {
            created = true;
            Call(Hook.Created);
        }
        RefreshRunning();
    }

    internal void NodeDeactivated()
    {
        RefreshRunning();
        StopRoutines();
    }

    internal void End()
    {
        // Guards against re-entry: a hook may destroy the object again.
        if (ending) return;
        ending = true;
        RefreshRunning();
        StopRoutines();
        StopTimers();
        // IsAlive stays true during the hook, because clean-up code reaches the component through static references.
        if (created) Call(Hook.Destroyed);
        else DestroyedUnused();
        IsAlive = false;
        IsRunning = false;
        World.Current.Forget(this);
    }

    internal void BeginSteps()
    {
        isQueuedForFirstFrame = false;
        if (!firstFramePending || !IsRunning) return;
        firstFramePending = false;
        Call(Hook.FirstFrame);
    }

    internal bool NeedsFirstFrame => firstFramePending && IsAlive;

    private void RefreshRunning()
    {
        bool running = IsAlive && enabled && created && Node is { IsAlive: true, ActiveInTree: true };
        if (running == IsRunning) return;
        IsRunning = running;
        if (running && firstFramePending && !isQueuedForFirstFrame)
        {
            isQueuedForFirstFrame = true;
            World.Current.Start(this);
        }
        Call(running ? Hook.Enabled : Hook.Disabled);
    }

    private enum Hook { Created, Enabled, FirstFrame, Disabled, Destroyed }

    /// <summary>An exception in a hook is logged, so that the rest of the scene keeps working.</summary>
    private void Call(Hook hook)
    {
        try
        {
            switch (hook)
            {
                case Hook.Created: OnCreated(); break;
                case Hook.Enabled: OnEnabled(); break;
                case Hook.FirstFrame: OnFirstFrame(); break;
                case Hook.Disabled: OnDisabled(); break;
                case Hook.Destroyed: OnDestroyed(); break;
            }
        }
        catch (Exception error)
        {
            Log.Error($"{GetType().Name} on '{Node.Name}', hook {hook}", error);
        }
    }
}
