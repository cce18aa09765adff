/*
 * Resets the engine's static state in the constructor, which xUnit runs anew for each test, so
 * that no test finds objects or time left by another. A test then puts Witness components on nodes
 * and drives the loop with Frames. The witnesses write to the list they were given, mostly Said,
 * which the test compares.
 */
namespace Sorvik.Engine.Tests;

/// <summary>An empty world at time 0, and a log of what its objects did.</summary>
public abstract class SceneFixture
{
    protected readonly List<string> Said = [];

    protected SceneFixture()
    {
        World.Reset();
        Clock.Reset();
        Scenes.Reset();
        Layers.Reset();
        PhysicsWorld.Reset();
    }

    protected static void Frames(int count, float seconds = 1 / 60f)
    {
        for (int i = 0; i < count; i++) GameLoop.Frame(seconds);
    }

    /// <summary>Records every hook and step that it gets.</summary>
    protected sealed class Witness(List<string> said, string name) : Component, IStep, IFixedStep, ILateStep
    {
        public Action? Created, FirstFrame, Stepped, Destroyed;
        public bool Quiet;

        /// <summary>
        /// Logs before it calls back, so that whatever the callback sets off stands after this line
        /// in the list.
        /// </summary>
        protected override void OnCreated() { Say("created"); Created?.Invoke(); }
        protected override void OnEnabled() => Say("enabled");
        protected override void OnFirstFrame() { Say("first frame"); FirstFrame?.Invoke(); }
        protected override void OnDisabled() => Say("disabled");
        protected override void OnDestroyed() { Say("destroyed"); Destroyed?.Invoke(); }
        public void FixedStep() => Say("fixed step");
        public void LateStep() => Say("late step");

        public void Step()
        {
            Say("step");
            Stepped?.Invoke();
        }

        private void Say(string what)
        {
            // Quiet silences only the log; the callbacks still run.
            if (!Quiet) said.Add(name + " " + what);
        }
    }
}
