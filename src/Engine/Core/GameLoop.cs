namespace Sorvik.Engine;

/// <summary>The one place that knows the order of a frame. A window, a test and a play all drive the program through it.</summary>
public static class GameLoop
{
    /// <summary>Raised at the very end of each frame, after destroyed objects have been removed. The profile is saved here.</summary>
    public static event Action? FrameEnded;

    /// <summary>How long each part of the last frame took.</summary>
    public static FrameTimes Times => times;

    private static FrameTimes times;

    public static void Frame(float seconds)
    {
        var world = World.Current;
        times.Begin();

        // 1. What the player did since the last frame becomes one snapshot.
        Clock.BeginFrame(seconds);
        Input.BeginFrame();

        // 2. The components of a new scene get their first-frame hook before any step runs.
        world.FirstFrames();
        times.EndOf(ref times.Rules);

        // 3. Physics at a fixed rate: zero or more steps, and none while the game is paused.
        world.Smoothing.Restore();
        while (Clock.TakeFixedStep())
        {
            world.Smoothing.BeforeStep();
            world.FixedSteps();
            PhysicsWorld.Current.Step(Clock.Delta);
            PhysicsWorld.Current.DeliverEvents();
            world.Routines.AfterPhysicsStep();
        }
        world.Smoothing.Show(Clock.BetweenSteps);
        times.EndOf(ref times.Physics);

        // 4. The components' steps, then timers, then coroutines.
        world.Steps();
        world.Timers.Step();
        world.Routines.Step();
        times.EndOf(ref times.Rules);

        // 5. Animation comes before the late steps, which follow animated objects.
        Animations.Pose();
        times.EndOf(ref times.Poses);
        world.LateSteps();

        // 6. What this frame has made or activated sets itself up before it is first drawn. Then drawing and sound.
        world.FirstFrames();
        times.EndOf(ref times.Rules);
        Renderer.Draw();
        times.EndOf(ref times.Drawing);
        AudioMixer.Update();
        world.Routines.EndOfFrame();

        // 7. Destroyed objects are removed only now, because this frame's steps may still have used them.
        world.RemoveDestroyed();
        FrameEnded?.Invoke();
        Settings.Save();
        Scenes.SwitchIfAsked();
        times.EndOf(ref times.Rules);
    }
}
