/*
 * Drives delayed calls, bullet time, the randomizer and the developer switches by stepping the
 * game loop by hand. A root node carrying CGame stands for the scene; Frames advances it, and
 * destroying it shows what must end with the scene. Clock factors are static and held by name, so
 * they are released both before and after each test.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Data;

/// <summary>Calls that come later, slow motion and random looks, frame by frame.</summary>
public class SceneToolsTests : GameFixture
{
    private readonly Node root = new("root");

    public SceneToolsTests()
    {
        Clock.ReleaseAll();
        // Delayed calls depend on this component: once the root is destroyed, CallWithDelay
        // returns null and runs nothing.
        root.Add<CGame>();
    }

    public override void Dispose()
    {
        root.DestroyNow();
        Clock.ReleaseAll();
        base.Dispose();
    }

    private static void Frames(int count)
    {
        // Each frame is 0.05 s of real time, so a delay of 0.1 s needs at least two at full speed.
        for (int i = 0; i < count; i++) GameLoop.Frame(0.05f);
    }

    [Fact]
    public void A_delayed_call_waits_for_game_time_and_goes_with_the_scene()
    {
        int calls = 0;
        Util.CallWithDelay(0, () => calls++);
        // Even a delay of 0 does not run at once but waits for the next frame.
        Assert.Equal(0, calls);
        Frames(1);
        Assert.Equal(1, calls);

        // A factor of 0 stops game time, so the ten frames that follow bring the 0.1 s call no
        // nearer.
        Clock.Slow("pause", 0);
        Util.CallWithDelay(0.1f, () => calls++);
        Frames(10);
        Assert.Equal(1, calls);
        Util.CallWithOneFrameDelay(() => calls += 10);
        Frames(1);
        Assert.Equal(11, calls); // a frame passes also while the game stands still
        calls = 1;
        Clock.Release("pause");
        // After the release three frames give 0.15 s, enough for the call that was held up.
        Frames(3);
        Assert.Equal(2, calls);

        Util.CallWithDelay(0.1f, () => calls++);
        // Destroying the scene also drops the call already waiting, so the count stays at 2.
        root.DestroyNow();
        Assert.Null(Util.CallWithDelay(0, () => calls++));
        Frames(10);
        Assert.Equal(2, calls);
    }

    [Fact]
    public void Slow_motion_ends_at_full_speed_and_leaves_a_pause_alone()
    {
        // The component serves here only as something that can run the routine.
        var host = root.Add<DEBUG_Game>();
        host.Run(Util.BulletTime(0.3f, 1));
        Frames(10);
        // The physics step shrinks along with the time scale, 0.3 of each.
        Assert.Equal((0.3f, Clock.NormalFixedStep * 0.3f), (Clock.Scale, Clock.FixedStep));
        Clock.Slow("pause", 0);
        Frames(10);
        // The pause wins while it is held, and bullet time must not overwrite it.
        Assert.Equal(0, Clock.Scale);
        Clock.Release("pause");
        Frames(100);
        Assert.Equal((1, Clock.NormalFixedStep), (Clock.Scale, Clock.FixedStep));

        host.Run(Util.BulletTime(0.3f, 1));
        Frames(10);
        // The slow motion is cut off halfway; its factor must go with its host, or the game would
        // stay slow.
        root.DestroyNow();
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void A_random_look_is_chosen_once_and_a_single_entry_changes_nothing()
    {
        var decoration = new Node("decoration", root);
        var children = Enumerable.Range(0, 3).Select(i => new Node($"{i}", decoration)).ToList();
        var own = new Material("World");
        var renderer = decoration.Add(new MeshRenderer { Material = own });
        // Of three children one survives. The material list has a single entry, so there is
        // nothing to choose and the renderer keeps its own instance. The randomizer then removes
        // itself.
        decoration.Add(new Randomizer { gos = children, materials = [new Material("World")] });
        Frames(2);
        Assert.Single(children, child => child.IsAlive);
        Assert.Same(own, renderer.Material);
        Assert.Null(decoration.Get<Randomizer>());
    }

    [Fact]
    public void Developer_switches_are_off_without_their_object()
    {
        // Without an instance the static readers fall back to off and to -1 for no chosen level.
        Assert.Equal((false, false, -1), (DEBUG_Game.InfiniteFuel, DEBUG_Game.IsDebugEnabled(), DEBUG_Game.ActualLevelId));
        Assert.Empty(DEBUG_Game.TestRoads);
        root.Add(new DEBUG_Game { infiniteFuel = true });
        // On an inactive node the fuel switch still reads as on, while IsDebugEnabled is false.
        root.SetActive(false);
        Assert.Equal((true, false), (DEBUG_Game.InfiniteFuel, DEBUG_Game.IsDebugEnabled()));
    }

    [Fact]
    public void A_chosen_stage_opens_the_chapters_before_it()
    {
        var stage = MissionSystem.GetLevel(eTier.tier3, 13)!;
        stage.missionParams[1] = 2;
        User.ActualMissionLevel[eTier.tier1] = 40;
        // A refused stage changes nothing, so the chapter remains at 1.
        Assert.False(DEBUG_Game.SetActualLevel(eTier.tier3, 21));
        Assert.Equal(1, User.ActualMissionLevel[eTier.tier3]);

        Assert.True(DEBUG_Game.SetActualLevel(eTier.tier3, 13));
        eTier[] chapters = [eTier.tier1, eTier.tier2, eTier.tier3, eTier.tier4];
        // Chapter 1 was already further, at 40, and is not set back; chapter 2 is raised to 16,
        // and chapter 4, after the chosen one, is left alone.
        Assert.Equal([40, 16, 13, 1], chapters.Select(tier => User.ActualMissionLevel[tier]));
        // Progress saved in the chosen stage, the 2 set above, is wiped so that it starts afresh.
        Assert.Equal([0, 0, 0], stage.missionParams);
    }
}
