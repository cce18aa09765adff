/*
 * Runs staged encounters with the full physics and watches what happens, instead of calling
 * handlers. A director node is created and kept across scenes before StartRun, so that it is still
 * there when the run begins. GameLoop.Frame then advances the game, and the tests look at the
 * active objects, the car and the display after each frame. The last test uses its own director,
 * added after the start, to measure load, joints and allocations over a long run.
 */
using Sorvik.Engine;
using Sorvik.Workshop;

namespace Sorvik.Game.Tests;

/// <summary>
/// The real car with its real parts at full speed. No collision handler is called by the tests: all hits come from the physics.
/// </summary>
public sealed class MeetingTests : RunFixture
{
    /// <summary>
    /// Pairs a word with the sign that shows it. The order matters, because the result lists the
    /// words in table order: a chase gives "runs hangs falls", whichever came first. Entries that
    /// ignore their argument look at the car, but are still asked only while some road object is
    /// active.
    /// </summary>
    private static readonly (string Word, Func<RoadObject, bool> Shows)[] doings =
    [
        ("runs", static thing => thing is RoadObject_ZombieNormal { type: RoadObject.eRoadObjectType.zombie_normal, speed: >= 10 }),
        ("hangs", static thing => thing == Car.connectedZombie),
        ("feeds", static thing => thing is RoadObject_ZombieNormal { hyperAttacked: true }),
        ("clings", static thing => thing is RoadObject_ZombieJumper { state: 2 }),
        ("pulls", static _ => Car.vehiclePhysics.zombiePullForceNeed != 0),
        ("leaps", static thing => thing is RoadObject_ZombieFat { Node.Position.Y: > 3 }),
        ("charges", static thing => thing is RoadObject_ZombieStriker && thing.Node.Position.Z < thing.zPos - 30),
        ("burns", static _ => Car.strikerHitFlame != null),
        ("sawn", static thing => thing is FallingZombie { die_animation: true }),
        ("cut", static thing => thing is FallingZombie { ragdoll.IsCutInTwo: true }),
        ("ground", static _ => Car.vehicleModel.meatGrinder is { timer: > 0 }),
        ("falls", static thing => thing is FallingZombie { ragdollMode: true }),
    ];

    [Theory]
    [InlineData("chase", 10, "runs hangs falls", 1)]
    [InlineData("feast", 6, "runs feeds", 0)]
    [InlineData("grabbers", 6, "clings pulls", 0)]
    [InlineData("scrape", 5.5f, "clings falls", 1)]
    [InlineData("crushers", 5, "leaps falls", 1)]
    [InlineData("strikers", 4, "charges burns", 1)]
    [InlineData("tools", 5, "sawn cut ground falls", 4)]
    [InlineData("tools-green", 5, "falls", 4)]
    [InlineData("blasts", 3, "burns falls", 8)]
    public void Each_kind_does_what_it_is_known_for(string meeting, float seconds, string expected, int kills)
    {
        var stage = new Node("Director");
        World.Current.KeepAcrossScenes(stage);
        // Must be in place before StartRun, which would otherwise begin without the staged
        // zombies.
        stage.Add(MeetingScenes.Direct(meeting));
        StartRun();
        var seen = new HashSet<string>();
        Until(static () => Clock.Time > 5, 5);
        for (float time = 0; time < seconds; time += FrameTime)
        {
            GameLoop.Frame(FrameTime);
            // Looks after every frame, since a leap or a pull may be over soon. The set keeps a
            // word once it has been seen.
            foreach (var thing in Run.roadObjectGenerator!.GetActiveRoadObjects())
                seen.UnionWith(doings.Where(doing => doing.Shows(thing)).Select(static doing => doing.Word));
        }
        // Compares the whole list, so an unexpected deed fails the test just like a missing one.
        // The kills must match exactly.
        Assert.Equal((expected, kills), (string.Join(' ', doings.Select(static doing => doing.Word).Where(seen.Contains)), Run.Kills));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(20004, true)]
    [InlineData(20003, false)]
    public void Only_the_developers_stage_shows_how_long_grabbers_held_on(int stage, bool isShown)
    {
        var director = new Node("Director");
        World.Current.KeepAcrossScenes(director);
        director.Add(MeetingScenes.Direct("grabbers"));
        StartRun();
        // No stage of the catalogue has that number.
        typeof(GameMode).GetField(nameof(GameMode.levelID))!.SetValue(Run.gameMode, stage);
        Until(static () => Clock.Time > 9, 10);
        var bar = Hud.Node.FindBelow("go_grabber_time")!;
        // On other stages the bar is hidden and the time itself must not have passed 2 either, so
        // both values follow the same flag.
        Assert.Equal((isShown, isShown), (bar.ActiveInTree, Car.timeWithGrabbers > 2));
        if (isShown) Assert.InRange(bar.GetBelow<Gauge>()!.FilledShare, 0.5f, 0.95f);
    }

    /// <summary>Allocations that remain happen once: a finished mission or quest, a list that grows for the first time.</summary>
    [Fact]
    public void Sixty_zombies_fifteen_ragdolls_and_three_explosions_break_no_joint_and_leave_next_to_no_garbage()
    {
        // Counted in frames: 3600 to let pools and lists grow, then 1200 in which allocations are
        // counted.
        const int WarmUp = 60 * 60, Measured = 20 * 60;
        StartRun();
        new Node("Mayhem").Add(new MayhemScene.Director());
        // Fetched once and read after each frame, so it has to be the list that the pool itself
        // keeps up to date.
        var zombies = Run.roadObjectGenerator!.GetPool()[RoadObject.eRoadObjectType.zombie_normal].actived_objects;
        var (widestGap, fullFrames, dirtyFrames) = (0f, 0, 0);
        for (int frame = 0; frame < WarmUp + Measured; frame++)
        {
            // The two readings enclose the game's frame alone. The list built below allocates too
            // and must stay outside them.
            long before = GC.GetAllocatedBytesForCurrentThread();
            GameLoop.Frame(FrameTime);
            if (frame >= WarmUp && GC.GetAllocatedBytesForCurrentThread() > before) dirtyFrames++;
            var fallen = zombies.Cast<FallingZombie>().Where(static zombie => zombie.ragdollMode).ToList();
            // A frame is full with at least 15 fallen zombies and 60 others, so 75 or more are
            // active.
            if (fallen.Count >= 15 && zombies.Count - fallen.Count >= 60) fullFrames++;
            foreach (var zombie in fallen) widestGap = MathF.Max(widestGap, zombie.ragdoll.Ragdoll!.WidestGap);
        }
        // Full frames of the warm-up count as well: at least 1200 of the 4800 are required.
        Assert.InRange(fullFrames, Measured, int.MaxValue);
        Assert.InRange(widestGap, 0, 0.3f);
        // One percent of the measured frames, 12 of 1200, may allocate.
        Assert.InRange(dirtyFrames, 0, Measured / 100);
        Assert.Empty(Errors);
    }
}
