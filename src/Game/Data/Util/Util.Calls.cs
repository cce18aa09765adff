using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Delayed callbacks and slow motion.</summary>
public static partial class Util
{
    private const string SlowMotion = "slow motion";

    /// <summary>
    /// Runs a callback after a delay in game time, never synchronously. The coroutine runs on the application root, so the caller may be
    /// deactivated meanwhile; a scene change cancels it. Returns null when there is no root.
    /// </summary>
    public static Routine? CallWithDelay(float delay, Action action) => CGame.Instance?.Run(CallWithDelayIE(delay, action));

    public static IEnumerator<Wait> CallWithDelayIE(float delay, Action action)
    {
        yield return Wait.Seconds(delay);
        action();
    }

    /// <summary>Calls back in the next frame, whatever the game's time does.</summary>
    public static void CallWithOneFrameDelay(Action action)
    {
        if (CGame.Instance is { } root) root.Run(CallWithOneFrameDelayIE(action));
        else Logger.Log("AssetUnloadFailed");
    }

    public static IEnumerator<Wait> CallWithOneFrameDelayIE(Action action)
    {
        yield return Wait.Frame;
        action();
    }

    /// <summary>
    /// Waits in real time, also during a pause. Unlike <see cref="Wait.RealSeconds"/>, a time of 0 does not wait a frame.
    /// </summary>
    public static IEnumerator<Wait> WaitForRealSeconds(float time)
    {
        if (time > 0) yield return Wait.RealSeconds(time);
    }

    /// <summary>
    /// Ramps the time scale down, holds it for a duration in game time, and ramps it back. The slowdown is also released when the coroutine
    /// is stopped. A pause is not affected.
    /// </summary>
    public static IEnumerator<Wait> BulletTime(float scale, float duration)
    {
        const float ChangePerSecond = 5;
        float factor = 1;
        try
        {
            while (factor > scale)
            {
                factor = Math.Max(factor - ChangePerSecond * Clock.Delta, scale);
                Clock.Slow(SlowMotion, factor, withPhysics: true);
                yield return Wait.EndOfFrame;
            }
            yield return Wait.Seconds(duration);
            while (factor < 1)
            {
                factor += ChangePerSecond * Clock.Delta;
                Clock.Slow(SlowMotion, Math.Min(factor, 1), withPhysics: true);
                yield return Wait.EndOfFrame;
            }
        }
        finally
        {
            Clock.Release(SlowMotion);
        }
    }
}
