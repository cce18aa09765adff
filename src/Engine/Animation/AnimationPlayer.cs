namespace Sorvik.Engine;

/// <summary>The playback state of one clip in an <see cref="AnimationPlayer"/>: its time, speed and blend weight.</summary>
public sealed class ClipState(string name, Clip clip)
{
    public string Name => name;
    public Clip Clip => clip;
    public float Length => clip.Length;

    /// <summary>In seconds. Set it before playing to start in the middle of the clip.</summary>
    public float Time { get; set; }
    public float Speed { get; set; } = 1;

    public bool IsPlaying { get; internal set; }

    /// <summary>The blend weight, relative to the other playing clips.</summary>
    public float Weight { get; internal set; }

    internal float WantedWeight, WeightPerSecond;

    /// <summary>
    /// The clip has finished, but the next one still fades from its last pose.
    /// That pose is written once, and again only during such a fade, so that the game may move the same objects in between.
    /// </summary>
    internal bool Holds;
    internal bool HasJustEnded;

    /// <summary>Events up to this time have fired. It starts below 0 so that an event at time 0 fires.</summary>
    internal float CalledUpTo = -1;
}

/// <summary>
/// Plays clips by name on its object and on that object's <see cref="Figure"/>.
/// Unknown names are ignored and have length 0. Disabling the player freezes the pose, so that a ragdoll can take over.
/// </summary>
public sealed class AnimationPlayer : Component
{
    public const float DefaultFade = 0.3f;

    private readonly List<ClipState> states = [];
    private readonly List<(ClipState State, float Fade)> queue = new(4);
    private readonly Dictionary<string, Node?> targets = [];
    private ClipState? current;

    /// <summary>Played by <see cref="Play()"/>: the first clip that was added, unless another is set.</summary>
    public string Default { get; set; } = "";

    /// <summary>Restarts the default clip whenever the object is activated.</summary>
    public bool PlaysOnEnable { get; init; }

    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<ClipState> Clips => states;

    /// <summary>Null for an unknown name.</summary>
    public ClipState? this[string name]
    {
        get
        {
            foreach (var state in states)
                if (state.Name == name) return state;
            return null;
        }
    }

    public bool IsAnyPlaying
    {
        get
        {
            foreach (var state in states)
                if (state.IsPlaying) return true;
            return false;
        }
    }

    internal Figure? Figure { get; private set; }

    /// <summary>Adds a clip, or replaces the one of that name.</summary>
    public AnimationPlayer Add(string name, Clip clip)
    {
        var state = new ClipState(name, clip);
        int known = states.FindIndex(other => other.Name == name);
        if (known < 0) states.Add(state);
        else states[known] = state;
        if (Default == "") Default = name;
        return this;
    }

    public bool IsPlaying(string name) => this[name]?.IsPlaying ?? false;

    /// <summary>0 for an unknown clip, so that a coroutine waiting for it resumes at once.</summary>
    public float LengthOf(string name) => this[name]?.Length ?? 0;

    public void Play() => Play(Default);

    /// <summary>Shows a clip at once and stops the others.</summary>
    public void Play(string name) => CrossFade(name, 0);

    /// <summary>Fades a clip in and all others out.</summary>
    public void CrossFade(string name, float seconds = DefaultFade)
    {
        if (this[name] is not { } state) return;
        queue.Clear();
        FadeTo(state, seconds);
    }

    /// <summary>Fades a clip in after the current and all queued clips have ended. A looping clip ends after its current cycle.</summary>
    public void Queue(string name, float seconds = DefaultFade)
    {
        if (this[name] is not { } state) return;
        if (current is { IsPlaying: true }) queue.Add((state, seconds));
        else FadeTo(state, seconds);
    }

    /// <summary>Plays a clip alongside the others, fading it to the given weight. When it ends, the others take over again.</summary>
    public void Blend(string name, float weight, float seconds = DefaultFade)
    {
        if (this[name] is not { } state) return;
        Begin(state);
        Fade(state, weight, seconds);
    }

    /// <summary>Stops everything; the pose stays.</summary>
    public void Stop()
    {
        queue.Clear();
        foreach (var state in states) End(state);
        current = null;
    }

    public void Stop(string name)
    {
        if (this[name] is { } state) End(state);
    }

    protected override void OnEnabled()
    {
        Animations.Add(this);
        if (!PlaysOnEnable) return;
        Stop();
        Play();
    }

    protected override void OnDisabled() => Animations.Remove(this);

    /// <summary>Finds and caches the object at a path. A missing object is searched for again on the next call.</summary>
    internal Node? Target(string path)
    {
        if (path == "") return Node;
        if (targets.TryGetValue(path, out var known) && known.OrNull() is { } alive) return alive;
        return targets[path] = Node.Child(path);
    }

    internal void Advance(float seconds)
    {
        Figure ??= Node.Get<Figure>();
        bool anyElse = false;
        foreach (var state in states)
        {
            if (!state.IsPlaying && !state.Holds) continue;
            MoveWeight(state, seconds);
            if (state.IsPlaying) Move(state, seconds);
            anyElse |= state.IsPlaying && state.WantedWeight > 0;
        }
        Show(anyElse);
        CallEvents();
    }

    private void FadeTo(ClipState state, float seconds)
    {
        foreach (var other in states)
        {
            if (other == state || !other.IsPlaying && !other.Holds) continue;
            if (seconds <= 0) End(other);
            else Fade(other, 0, seconds);
        }
        Begin(state);
        Fade(state, 1, seconds);
        current = state;
    }

    private static void Begin(ClipState state)
    {
        if (state.Holds && state.Time >= state.Length) state.Time = 0;
        state.Holds = false;
        if (!state.IsPlaying) state.CalledUpTo = state.Time > 0 ? state.Time : -1;
        state.IsPlaying = true;
    }

    private void Fade(ClipState state, float weight, float seconds)
    {
        state.WantedWeight = weight;
        bool alone = true;
        foreach (var other in states) alone &= other == state || other.Weight <= 0;
        // With nothing to fade from, the clip gets its weight at once.
        if (seconds <= 0 || alone && weight > 0) state.Weight = weight;
        state.WeightPerSecond = seconds <= 0 ? 0 : MathF.Abs(weight - state.Weight) / seconds;
    }

    private static void End(ClipState state)
    {
        (state.IsPlaying, state.Holds) = (false, false);
        (state.Time, state.Weight, state.WantedWeight) = (0, 0, 0);
    }

    private static void MoveWeight(ClipState state, float seconds)
    {
        float step = state.WeightPerSecond * seconds;
        state.Weight = state.Weight < state.WantedWeight
            ? MathF.Min(state.Weight + step, state.WantedWeight)
            : MathF.Max(state.Weight - step, state.WantedWeight);
        if (state.Weight <= 0 && state.WantedWeight <= 0) End(state);
    }

    private void Move(ClipState state, float seconds)
    {
        state.Time += seconds * state.Speed;
        if (state.Time >= 0 && state.Time < state.Length) return;
        bool next = state == current && queue.Count > 0;
        if (state.Clip.Loops && state.Length > 0)
        {
            // Fire the remaining events of this cycle before the next one begins.
            state.Clip.CallEvents(this, state.CalledUpTo, state.Length);
            state.CalledUpTo = -1;
            state.Time -= state.Length * MathF.Floor(state.Time / state.Length);
        }
        else
        {
            state.Time = Math.Clamp(state.Time, 0, state.Length);
            (state.IsPlaying, state.Holds, state.HasJustEnded) = (false, true, true);
        }
        if (!next) return;
        var (queued, fade) = queue[0];
        queue.RemoveAt(0);
        FadeTo(queued, fade);
    }

    /// <summary>Each clip is applied with its share of the weights so far, which yields the weighted mean of all clips.</summary>
    private void Show(bool anyElse)
    {
        float total = 0;
        foreach (var state in states)
        {
            if (state.Holds && anyElse && state.WantedWeight > 0) Fade(state, 0, DefaultFade / 2);
            bool shows = state.IsPlaying || state.HasJustEnded || state.Holds && state.WantedWeight <= 0;
            state.HasJustEnded = false;
            if (state.Weight <= 0 || !shows) continue;
            total += state.Weight;
            state.Clip.Apply(this, state.Time, state.Weight / total);
        }
    }

    private void CallEvents()
    {
        // An event may play, stop or add clips, or destroy this object.
        for (int i = 0; i < states.Count && IsAlive; i++)
        {
            var state = states[i];
            if (state.Time == state.CalledUpTo || !state.IsPlaying && !state.Holds) continue;
            float after = state.CalledUpTo;
            state.CalledUpTo = state.Time;
            state.Clip.CallEvents(this, after, state.Time);
        }
    }
}
