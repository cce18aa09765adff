using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Things that happen later, or slowly.</summary>
public static partial class Util
{
    private const string SlowMotion = "slow motion";

    /// <summary>
    /// Calls back after so much game time, never at once. The application root keeps the call, so that the object which asked may be
    /// switched off meanwhile; without a root, and when the scene changes, there is none.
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

    /// <summary>Runs on while the game is paused. Unlike <see cref="Wait.RealSeconds"/>, no time at all costs no frame.</summary>
    public static IEnumerator<Wait> WaitForRealSeconds(float time)
    {
        if (time > 0) yield return Wait.RealSeconds(time);
    }

    /// <summary>
    /// Slows the game down to a part of its speed, holds it there for so much game time and lets it go again. However it ends, also
    /// with the object that runs it, the game is back at full speed; a pause meanwhile stays one.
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
