namespace Sorvik.Engine;

/// <summary>
/// Every clock of the program. Game time stands still while the game is paused, real time never does,
/// and <see cref="Now"/> is the device's date and time, which a test or a play can set.
/// </summary>
public static class Clock
{
    public const float MaxFrame = 0.055f;
    public const float NormalFixedStep = 0.02f;

    /// <summary>
    /// The latest date that <see cref="Now"/> gives. A device may have any, and whatever the game adds to it must still be a date.
    /// </summary>
    private static readonly DateTime latestDate = new(9000, 1, 1);

    private record struct Hold(string Name, float Factor, bool WithPhysics);

    private static readonly List<Hold> holds = [];
    private static bool dateFollowsFrames;
    private static DateTime dateStart;
    private static double dateStartReal;

    /// <summary>Game time of this frame; inside a physics step, the length of that step.</summary>
    public static float Delta { get; private set; }

    /// <summary>The upper limit for a frame's length; <see cref="MaxFrame"/> unless a scene changes it.</summary>
    public static float LongestFrame { get; set; } = MaxFrame;

    /// <summary>Real time of this frame: unscaled, but capped at <see cref="LongestFrame"/>.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>
    /// <see cref="RealDelta"/> in sixtieths of a second, never 0. Divide the pointer's way in this frame by it to get a speed.
    /// </summary>
    public static float Sixtieths => 60 * MathF.Max(RealDelta, 0.001f);

    /// <summary>Game time since the program started.</summary>
    public static double Time { get; private set; }

    /// <summary>Real time since the program started.</summary>
    public static double RealTime { get; private set; }

    /// <summary>How long this frame really took.</summary>
    public static float WallDelta { get; private set; }

    /// <summary>Like <see cref="RealTime"/>, but long frames are not capped. Use it to measure how long the player has waited.</summary>
    public static double WallTime { get; private set; }

    public static int Frame { get; private set; }

    /// <summary>How fast game time runs: the product of all factors set with <see cref="Slow"/>.</summary>
    public static float Scale { get; private set; } = 1;

    public static float FixedStep { get; private set; } = NormalFixedStep;

    /// <summary>The interpolation factor between the last two physics steps, 0 to 1, at which moving objects are drawn.</summary>
    public static float BetweenSteps => FixedStep > 0 ? Math.Clamp(store / FixedStep, 0, 1) : 1;

    /// <summary>The device's local date and time.</summary>
    public static DateTime Now => Limit(dateFollowsFrames ? dateStart.AddSeconds(RealTime - dateStartReal) : DateTime.Now);

    private static DateTime Limit(DateTime date) => date < latestDate ? date : latestDate;

    private static float store;
    private static float frameDelta;

    /// <summary>
    /// Slows game time by a factor until <see cref="Release"/>; 0 stops it. The same name again replaces the factor.
    /// <paramref name="withPhysics"/> shortens the physics step too, so that slow motion stays smooth.
    /// </summary>
    public static void Slow(string name, float factor, bool withPhysics = false)
    {
        Release(name);
        holds.Add(new Hold(name, Math.Max(0, factor), withPhysics));
        Rescale();
    }

    public static void Release(string name)
    {
        for (int i = holds.Count - 1; i >= 0; i--)
            if (holds[i].Name == name) holds.RemoveAt(i);
        Rescale();
    }

    /// <summary>The slow-down factor registered under this name, or 1.</summary>
    public static float FactorOf(string name)
    {
        foreach (var hold in holds)
            if (hold.Name == name) return hold.Factor;
        return 1;
    }

    /// <summary>Removes all slow-down factors. Called when the scene changes.</summary>
    public static void ReleaseAll()
    {
        holds.Clear();
        Rescale();
    }

    /// <summary>
    /// Sets the date and time, which then advance with the frames instead of the system clock, so that a play repeats exactly.
    /// </summary>
    public static void SetDate(DateTime now)
    {
        dateFollowsFrames = true;
        dateStart = Limit(now);
        dateStartReal = RealTime;
    }

    /// <summary>Resets all clocks, for tests.</summary>
    public static void Reset()
    {
        holds.Clear();
        Rescale();
        (Delta, RealDelta, WallDelta, frameDelta, store, Time, RealTime, WallTime, Frame) = (0, 0, 0, 0, 0, 0, 0, 0, 0);
        (dateFollowsFrames, LongestFrame) = (false, MaxFrame);
    }

    internal static void BeginFrame(float seconds)
    {
        Frame++;
        RealDelta = Math.Clamp(seconds, 0, LongestFrame);
        RealTime += RealDelta;
        WallDelta = Math.Max(seconds, 0);
        WallTime += WallDelta;
        frameDelta = Delta = RealDelta * Scale;
        Time += Delta;
        store += Delta;
    }

    /// <summary>Consumes one physics step from the accumulated time; false when no step is due.</summary>
    internal static bool TakeFixedStep()
    {
        // The tolerance keeps rounding errors from dropping a step now and then at exactly 50 frames a second.
        if (Scale <= 0 || store + 5e-7f < FixedStep)
        {
            Delta = frameDelta;
            return false;
        }
        store = Math.Max(0, store - FixedStep);
        Delta = FixedStep;
        return true;
    }

    private static void Rescale()
    {
        float scale = 1, step = NormalFixedStep;
        foreach (var hold in holds)
        {
            scale *= hold.Factor;
            if (hold.WithPhysics && hold.Factor > 0) step *= hold.Factor;
        }
        // Scale the accumulated time too, or a shorter step would begin with a burst of steps.
        store *= step / FixedStep;
        (Scale, FixedStep) = (scale, step);
    }
}
