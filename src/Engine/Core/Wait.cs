namespace Sorvik.Engine;

/// <summary>What a coroutine waits for: <c>yield return Wait.Seconds(0.5f);</c></summary>
public readonly struct Wait
{
    internal enum Kind { Frame, GameTime, RealTime, EndOfFrame, PhysicsStep, Routine, Steps }

    internal readonly Kind What;
    internal readonly float Length;
    internal readonly object? Other;

    private Wait(Kind what, float length = 0, object? other = null) => (What, Length, Other) = (what, length, other);

    public static Wait Frame => default;

    /// <summary>After drawing, still in this frame.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>After the next physics step, which never comes while the game is paused.</summary>
    public static Wait PhysicsStep => new(Kind.PhysicsStep);

    /// <summary>Game time; never less than one frame.</summary>
    public static Wait Seconds(float seconds) => new(Kind.GameTime, seconds);

    /// <summary>Real time, running on while the game is paused.</summary>
    public static Wait RealSeconds(float seconds) => new(Kind.RealTime, seconds);

    /// <summary>Until that coroutine has ended, whichever component runs it. If it already has, there is no delay.</summary>
    public static Wait For(Routine routine) => new(Kind.Routine, 0, routine);

    /// <summary>Runs a nested coroutine on the same component and resumes when it has ended.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(Kind.Steps, 0, steps);
}
