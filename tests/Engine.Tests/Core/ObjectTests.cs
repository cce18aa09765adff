/*
 * Pins down the life of nodes and components: the order of their hooks, when destruction takes
 * effect, how templates and scenes build and drop them, and how poses combine. Most tests attach a
 * Witness, drive the loop with Frames and compare the lines in Said, so the exact order of the
 * calls is what they fix. Said is often cleared or sliced first, to leave out the hooks of the
 * setup.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Sorvik.Engine.Tests;

public class ObjectTests : SceneFixture
{
    [Fact]
    public void Hooks_come_in_order_and_steps_only_while_both_switches_are_on()
    {
        var node = new Node("a");
        node.SetActive(false);
        // The node is inactive, so even the created hook is held back until SetActive(true).
        var witness = node.Add(new Witness(Said, "w"));
        Assert.Empty(Said);

        node.SetActive(true);
        Assert.Equal(["w created", "w enabled"], Said);

        // 0.02 seconds is long enough for one fixed step; the tests that pass 0 seconds get none.
        Frames(1, 0.02f);
        Assert.Equal(["w first frame", "w fixed step", "w step", "w late step"], Said[2..]);

        // Of these changes only the ones that alter the combined state log a line. Deactivating
        // the node logs nothing because the component is already disabled, and enabling it again
        // logs nothing while the node is inactive.
        Said.Clear();
        witness.Enabled = false;
        Frames(1);
        node.SetActive(false);
        witness.Enabled = true;
        Frames(1);
        node.SetActive(true);
        node.Destroy();
        // Destroy only takes effect in the next frame, which logs disabled and destroyed but no
        // step.
        Assert.True(witness.IsAlive);
        Frames(1);
        Assert.Equal(["w disabled", "w enabled", "w disabled", "w destroyed"], Said);
        Assert.True(witness.IsGone());
        Assert.Null(witness.OrNull());
        // A destroyed component still knows its node, so code that holds on to it can ask.
        Assert.Same(node, witness.Node);
    }

    [Fact]
    public void All_first_frame_hooks_run_before_any_step()
    {
        var first = new Node("a").Add(new Witness(Said, "1"));
        // "3" is made in the middle of the first-frame hooks. It is created and enabled inside the
        // constructor chain, but its own first frame comes only after the late steps of "1" and
        // "2".
        first.FirstFrame = () => new Node("late").Add(new Witness(Said, "3"));
        new Node("b").Add(new Witness(Said, "2"));
        Said.Clear();
        Frames(2, 0);
        Assert.Equal(
            ["1 first frame", "3 created", "3 enabled", "2 first frame", "1 step", "2 step", "1 late step", "2 late step",
             "3 first frame", "1 step", "2 step", "3 step", "1 late step", "2 late step", "3 late step"], Said);
    }

    [Fact]
    public void What_a_step_makes_sets_itself_up_before_that_frame_is_drawn()
    {
        // The maker writes to a list of its own, so Said shows only what happens to "2". It gets
        // its first frame within the same Frames call, but neither a step nor a late step.
        var maker = new Node("a").Add(new Witness([], "1"));
        maker.Stepped = () => new Node("screen").Add(new Witness(Said, "2"));
        Frames(1, 0);
        Assert.Equal(["2 created", "2 enabled", "2 first frame"], Said);
    }

    [Fact]
    public void A_copy_wakes_as_a_whole_after_its_fields_are_set()
    {
        Templates.Register("car", node =>
        {
            var body = node.Add(new Witness(Said, "body"));
            // The wheel's created hook has not run yet at this point, but the wheel must already
            // be alive and the tag set.
            body.Created = () => Said.Add("sees " + node.Child("wheel")!.Get<Witness>()!.IsAlive + " " + node.Tag);
            new Node("wheel", node).Add(new Witness(Said, "wheel"));
        });
        // Asking for the prototype runs the builder without waking anything: no hook is logged,
        // and the world doesn't find its components.
        Assert.NotNull(Templates.Prototype("car")!.GetBelow<Witness>());
        Assert.Empty(Said);
        Assert.Null(World.Current.Find<Witness>());

        // The callback sets the tag before any hook runs. The hooks then go from parent to child,
        // with created and enabled together for each component.
        var car = Templates.Create("car", null, node => node.Tag = "red")!;
        Assert.Equal(["body created", "sees True red", "body enabled", "wheel created", "wheel enabled"], Said);
        Assert.Equal("car", car.Template);
        Assert.Null(Templates.Create("no such thing"));
    }

    [Fact]
    public void Destroying_at_once_runs_hooks_inside_the_call_also_from_its_own_step()
    {
        var parent = new Node("parent");
        var child = new Node("child", parent).Add(new Witness(Said, "child"));
        child.Stepped = () =>
        {
            parent.DestroyNow();
            Said.Add("after");
        };
        Frames(2, 0);
        // The first three lines are created, enabled and first frame. "after" shows that the step
        // runs on to its end once its own node is gone; no late step follows.
        Assert.Equal(["child step", "child disabled", "child destroyed", "after"], Said[3..]);
    }

    [Fact]
    public void What_takes_itself_away_in_a_hook_disturbs_nobody_else()
    {
        Templates.Build("barrel", null, node =>
        {
            // The node's components and children are changed while they are being woken: "once"
            // removes itself and "lid" moves out to the root. "next" and "label" must still get
            // each hook exactly once.
            var once = node.Add(new Witness(Said, "once") { Quiet = true });
            once.Created = once.Remove;
            node.Add(new Witness(Said, "next"));
            var leaves = new Node("lid", node).Add(new Witness(Said, "lid") { Quiet = true });
            leaves.Created = () => leaves.Node.Parent = null;
            // Calls DestroyNow on the parent while that parent is already being destroyed; the
            // nested call must not repeat a hook. The disabled hooks run from parent to child, the
            // destroyed hooks from child to parent.
            new Node("label", node).Add(new Witness(Said, "label")).Destroyed = node.DestroyNow;
        }).DestroyNow();
        Assert.Equal(
            ["next created", "next enabled", "label created", "label enabled", "next disabled", "label disabled",
                "label destroyed", "next destroyed"], Said);
    }

    [Fact]
    public void A_child_that_moves_away_in_time_survives_its_parent()
    {
        var old = new Node("old car");
        var sound = new Node("sound", old).Add(new Witness(Said, "sound"));
        old.Destroy();
        // Destroy is still pending here, so what is below the node is settled only when the next
        // frame carries it out.
        sound.Node.SetParent(new Node("new car"), keepWorldPose: false);
        Frames(2, 0);
        Assert.True(sound.IsAlive);
        Assert.Contains("sound step", Said);
        Assert.False(old.IsAlive);
    }

    [Fact]
    public void An_error_in_one_step_leaves_the_others_running()
    {
        int errors = Log.ErrorCount;
        new Node("a").Add(new Witness(Said, "a")).Stepped = () => throw new InvalidOperationException("expected by a test");
        new Node("b").Add(new Witness(Said, "b"));
        Frames(1, 0);
        Assert.Contains("b step", Said);
        // Compared with the count from before, so that errors logged by earlier tests don't
        // matter.
        Assert.Equal(errors + 1, Log.ErrorCount);
    }

    [Fact]
    public void Scenes_switch_one_whole_frame_after_they_are_asked_for()
    {
        var kept = new Node("services");
        World.Current.KeepAcrossScenes(kept);
        Scenes.Register(1, "Garage", () => new Node("garage").Add(new Witness(Said, "garage")));
        Scenes.Register(2, "Run", () => new Node("run"));
        Scenes.Load("Garage");
        Frames(1, 0);
        Said.Clear();
        Clock.Slow("pause", 0);
        Scenes.Load(2);
        // The garage still gets its step in this frame, even at time scale 0, and is destroyed
        // before Frames returns. The switch also lifts the "pause" slowdown, which nobody releases
        // here.
        Frames(1, 0);
        Assert.Equal("Run", Scenes.CurrentName);
        Assert.Contains("garage step", Said);
        Assert.Contains("garage destroyed", Said);
        Assert.Null(World.Current.Find("garage"));
        Assert.True(kept.IsAlive);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void Whoever_remembers_one_object_of_a_scene_holds_no_other_once_it_was_left()
    {
        Component? remembered = null;
        Scenes.Register(1, "Garage", () =>
        {
            var car = new Node("car");
            new Node("wheel", car).Add(new Witness(Said, "wheel"));
            // This component stays referenced after the scene is left. If it still led to its
            // node's children, the wheel would be kept in memory too.
            remembered = car.Add(new Witness(Said, "car"));
        });
        Scenes.Register(2, "Run", () => new Node("run"));
        Scenes.Load("Garage");
        Frames(3);
        var wheel = Wheel();
        Scenes.Load("Run");
        Frames(1);
        // The test never calls for a collection itself, so the wheel must already be collected
        // when the frame returns.
        Assert.False(wheel.TryGetTarget(out _));
        Assert.False(remembered!.IsAlive);

        // Kept out of line so that no reference to the node stays on the test's own stack and
        // keeps it alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference<Node> Wheel() => new(World.Current.Find("wheel")!);
    }

    [Theory]
    [InlineData(0, 90, 0, 1, 0, 0)]   // yaw turns right
    [InlineData(90, 0, 0, 0, -1, 0)]  // pitch looks down
    [InlineData(30, 0, 200, 0, -0.5f, 0.8660254f)] // roll comes first and does not move the view
    public void Angles_turn_the_view_as_the_game_expects(float pitch, float yaw, float roll, float x, float y, float z)
    {
        // For pitch 30 the view drops by sin 30 = 0.5 and keeps cos 30 = 0.866 ahead; the roll of
        // 200 turns about the view axis and changes neither.
        var node = new Node("n") { Euler = new Vector3(pitch, yaw, roll) };
        Assert.True(Vector3.Distance(new Vector3(x, y, z), node.Forward) < 1e-5f);
    }

    [Fact]
    public void Angles_are_read_back_from_zero_to_360()
    {
        var node = new Node("n") { Euler = new Vector3(-20, -30, -40) };
        // Near 340 neighbouring floats lie about 0.00003 apart, so the 1e-5 used for positions
        // would demand an exact result.
        Assert.True(Vector3.Distance(new Vector3(340, 330, 320), node.Euler) < 1e-3f);
    }

    [Fact]
    public void Reparenting_keeps_the_place_that_is_asked_for()
    {
        var parent = new Node("p") { Position = new Vector3(1, 2, 3), Euler = new Vector3(0, 90, 0), LocalScale = new Vector3(2, 2, 2) };
        var child = new Node("c") { Position = new Vector3(5, 0, 0), Euler = new Vector3(10, 20, 30) };
        // The world pose stays, so the local one has to make up for the parent: the offset (4, -2,
        // -3), turned back by 90 degrees and halved, gives a local position of about (1.5, -1, 2).
        child.SetParent(parent, keepWorldPose: true);
        Assert.True(Vector3.Distance(new Vector3(5, 0, 0), child.Position) < 1e-5f);
        Assert.True(Vector3.Distance(new Vector3(10, 20, 30), child.Euler) < 1e-3f);
        Assert.Equal(1, child.Scale.X, 5);
        var local = child.LocalPosition;
        // Now the local values stay and the world pose changes; without a parent the two are the
        // same.
        child.SetParent(null, keepWorldPose: false);
        Assert.Equal(local, child.Position);
    }
}
