namespace Sorvik.Engine;

/// <summary>The one place that knows the order of a frame. A window, a test and a play all drive the program through it.</summary>
public static class GameLoop
{
    /// <summary>Called at the very end of each frame, when everything destroyed is gone: the profile is written here.</summary>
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

        // 2. Everything new gets its first-frame hook before anything steps.
        world.FirstFrames();
        times.EndOf(ref times.Rules);

        // 3. Physics at its own pace: none to several steps, none while the game is paused.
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

        // 4. Steps, then 5. what waits for time or for another routine.
        world.Steps();
        world.Timers.Step();
        world.Routines.Step();
        times.EndOf(ref times.Rules);

        // 6. Poses first, because late steps follow what the poses moved.
        Animations.Pose();
        times.EndOf(ref times.Poses);
        world.LateSteps();
        times.EndOf(ref times.Rules);

        // 7. The picture; sound follows what it shows.
        Renderer.Draw();
        times.EndOf(ref times.Drawing);
        AudioMixer.Update();
        world.Routines.EndOfFrame();

        // 8. Only now do destroyed objects go: this frame's steps may still have used them.
        world.RemoveDestroyed();
        FrameEnded?.Invoke();
        Settings.Save();
        Scenes.SwitchIfAsked();
        times.EndOf(ref times.Rules);
    }
}
