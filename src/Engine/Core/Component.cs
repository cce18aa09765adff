namespace Sorvik.Engine;

/// <summary>Gets a step in every frame in which it is enabled and its object is active.</summary>
public interface IStep { void Step(); }

/// <summary>Gets a step before every physics step; <see cref="Clock.Delta"/> is the length of that step.</summary>
public interface IFixedStep { void FixedStep(); }

/// <summary>Gets a step after all others and after the animation poses: followers, cameras, things kept attached.</summary>
public interface ILateStep { void LateStep(); }

/// <summary>Told when the window is minimised, loses the focus or is closed.</summary>
public interface IAppEvents
{
    void OnAppPause(bool paused);
    void OnAppFocus(bool focused);
    void OnAppQuit();
}

/// <summary>
/// Something an object can do. The hooks come in this order: created (once), enabled (at each activation),
/// first frame (once, before its first step), disabled, destroyed.
/// </summary>
public abstract class Component
{
    private bool enabled = true;
    private bool created, ending;
    private bool startPending = true;

    /// <summary>The world has it on its list for the next frame; once is enough, however often it is switched until then.</summary>
    private bool startQueued;

    /// <summary>The object it belongs to; readable after destruction too.</summary>
    public Node Node { get; private set; } = null!;

    public bool IsAlive { get; private set; } = true;

    /// <summary>Whether it gets steps now: alive, enabled, and its object active in the tree.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Lower numbers step earlier in a frame; equal ones in the order in which they were made.</summary>
    public virtual int Order => 0;

    /// <summary>A disabled component only stops its own steps; its routines go on.</summary>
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
    /// Starts a routine on this component: it runs at once up to its first wait, and ends early
    /// when the component's object is deactivated or destroyed.
    /// </summary>
    public Routine Run(IEnumerator<Wait> steps) => World.Current.Routines.Start(this, steps);

    public void StopRoutines() => World.Current.Routines.StopAll(this);

    /// <summary>Calls back once after some game time. Unlike a routine it goes on while the object is inactive.</summary>
    public void After(float seconds, Action call) => World.Current.Timers.Add(this, seconds, 0, call);

    /// <summary>Calls back again and again; it goes on while the object is inactive.</summary>
    public void Every(float first, float interval, Action call) => World.Current.Timers.Add(this, first, interval, call);

    public void StopTimers() => World.Current.Timers.StopAll(this);

    /// <summary>Takes only this component off its object, at once.</summary>
    public void Remove()
    {
        if (!IsAlive) return;
        Enabled = false;
        End();
        Node.Detach(this);
    }

    /// <summary>Its place in the order in which all components were made.</summary>
    internal long Serial;

    internal void Attach(Node node)
    {
        if (Node != null) throw new InvalidOperationException($"{GetType().Name} already belongs to '{Node.Name}'");
        Node = node;
    }

    internal virtual void LayerChanged() { }

    /// <summary>Called in place of <see cref="OnDestroyed"/> when the object was never active: frees what was prepared for it.</summary>
    internal virtual void DestroyedUnused() { }

    internal void Wake()
    {
        if (!created)
        {
            created = true;
            Call(Hook.Created);
        }
        RefreshRunning();
    }

    internal void Rest()
    {
        RefreshRunning();
        StopRoutines();
    }

    internal void End()
    {
        // Its own hook may destroy its object once more.
        if (ending) return;
        ending = true;
        RefreshRunning();
        StopRoutines();
        StopTimers();
        // Its own hook still sees it alive: clean-up code reads the statics that lead to it.
        if (created) Call(Hook.Destroyed);
        else DestroyedUnused();
        IsAlive = false;
        IsRunning = false;
        World.Current.Forget(this);
    }

    internal void BeginSteps()
    {
        startQueued = false;
        if (!startPending || !IsRunning) return;
        startPending = false;
        Call(Hook.FirstFrame);
    }

    internal bool NeedsFirstFrame => startPending && IsAlive;

    private void RefreshRunning()
    {
        bool running = IsAlive && enabled && created && Node is { IsAlive: true, ActiveInTree: true };
        if (running == IsRunning) return;
        IsRunning = running;
        if (running && startPending && !startQueued)
        {
            startQueued = true;
            World.Current.Start(this);
        }
        Call(running ? Hook.Enabled : Hook.Disabled);
    }

    private enum Hook { Created, Enabled, FirstFrame, Disabled, Destroyed }

    /// <summary>An error in one hook is logged and leaves the rest of the scene working.</summary>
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
