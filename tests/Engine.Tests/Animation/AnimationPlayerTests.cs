/*
 * Checks the animation player by the position its clips give to a single node. Player supplies
 * three clips with known positions, Seconds lets time pass in fixed frames, and the x that results
 * shows which clips play and with what weight. Two tests go further: one drives child nodes,
 * fields and calls through tracks, the other reads curves directly without a player.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests;

public sealed class AnimationPlayerTests : SceneFixture
{
    /// <summary>
    /// A frame lasts 0.05 s, so 0.25 s are 5 frames.
    /// </summary>
    private const float Frame = 1 / 20f;

    /// <summary>
    /// Target for the field and call tracks; Heard keeps the order of the calls as well as their
    /// number.
    /// </summary>
    private sealed class Gauge : Component
    {
        public float Value;
        public readonly List<string> Heard = [];
    }

    private readonly Node node = new("box");

    /// <summary>A clip that holds the object at x, to measure each clip's blend weight.</summary>
    private static TrackClip At(float x, float length = 1, bool loops = false) =>
        new TrackClip(length, loops).Position("", Ease.Step, (0, new Vector3(x, 0, 0)));

    /// <summary>A player whose "way" moves from 0 to 10 in one second, and whose "left" and "right" stand at -1 and 1.</summary>
    private AnimationPlayer Player()
    {
        var player = new AnimationPlayer()
            .Add("way", new TrackClip(1).Position("", Ease.Linear, (0, Vector3.Zero), (1, new Vector3(10, 0, 0))))
            .Add("left", At(-1, 1, loops: true))
            .Add("right", At(1, 1, loops: true));
        return node.Add(player);
    }

    /// <summary>
    /// Rounds, because a quotient just below a whole number would lose a frame if it were only cut
    /// off.
    /// </summary>
    private static void Seconds(float seconds) => Frames((int)MathF.Round(seconds / Frame), Frame);

    [Fact]
    public void A_cross_fade_mixes_both_clips_and_ends_with_the_new_one()
    {
        var player = Player();
        player.Play("left");
        Seconds(0.2f);
        Assert.Equal(-1, node.LocalPosition.X, 3);
        player.CrossFade("right", 0.4f);
        // Half of the 0.4 s fade has passed, so both clips weigh the same: 0.5 * -1 + 0.5 * 1 = 0.
        Seconds(0.2f);
        Assert.Equal(0, node.LocalPosition.X, 2);
        Assert.True(player.IsPlaying("left") && player.IsPlaying("right"));
        Seconds(0.25f);
        Assert.Equal(1, node.LocalPosition.X, 3);
        Assert.False(player.IsPlaying("left"));
    }

    [Fact]
    public void A_queued_clip_waits_for_the_end_of_a_clip_that_was_faded_in()
    {
        var player = Player();
        player.Play("left");
        Seconds(0.1f);
        player.CrossFade("way", 0.3f);
        player.Queue("right", 0.2f);
        // "way" runs for 1 s from its cross fade, so at 0.9 s it still holds the queue back. At
        // 1.05 s it is over, and "right" has begun its own fade of 0.2 s.
        Seconds(0.9f);
        Assert.False(player.IsPlaying("right"));
        Seconds(0.15f);
        Assert.True(player.IsPlaying("right"));
        Assert.False(player.IsPlaying("way"));
        Assert.InRange(node.LocalPosition.X, 5, 10); // it fades from where the first one ended
        Seconds(0.3f);
        Assert.Equal(1, node.LocalPosition.X, 3);

        player.Queue("left", 0); // a looping clip ends after its current cycle
        // A cycle of "right" lasts 1 s, so 1.1 s reach its end from wherever in the cycle the clip
        // was queued.
        Seconds(1.1f);
        Assert.Equal(-1, node.LocalPosition.X, 3);
    }

    [Fact]
    public void A_finished_clip_leaves_its_last_pose_and_then_lets_go()
    {
        var player = Player();
        player.Play("way");
        Seconds(1.2f);
        Assert.False(player.IsAnyPlaying);
        Assert.Equal(10, node.LocalPosition.X, 3);
        // Moved by hand after the end: a player that still wrote its last pose would put the node
        // back at 10.
        node.LocalPosition = new Vector3(3, 0, 0);
        Seconds(0.2f);
        Assert.Equal(3, node.LocalPosition.X, 3);
        player.Play("way");
        Seconds(0.5f);
        Assert.Equal(5, node.LocalPosition.X, 2); // from its start again
    }

    [Fact]
    public void A_blended_clip_outweighs_the_others_until_it_ends()
    {
        var player = Player().Add("blow", At(21, 0.5f));
        player.Play("right");
        Seconds(0.1f);
        player.Blend("blow", 9, 0.1f);
        Seconds(0.3f);
        // (9 * 21 + 1 * 1) / 10 = 19.
        Assert.Equal(19, node.LocalPosition.X, 1); // weights 9 : 1 on the positions 21 and 1
        // "blow" lasts 0.5 s and has run for 0.3 s, so it ends in this stretch and "right" gets
        // the full weight back.
        Seconds(0.6f);
        Assert.Equal(1, node.LocalPosition.X, 3);
        Assert.True(player.IsPlaying("right"));
    }

    [Fact]
    public void Switched_off_it_freezes_and_unknown_clips_are_skipped()
    {
        var player = Player();
        // Play keeps a time that was set beforehand. At double speed 0.1 s adds 0.2, so the clip
        // stands at 0.7 and x at 7.
        player["way"]!.Time = 0.5f;
        player["way"]!.Speed = 2;
        player.Play("way");
        Seconds(0.1f);
        Assert.Equal(7, node.LocalPosition.X, 2);
        player.Enabled = false;
        // Long enough for the clip to reach its end at 10 if the player were still running.
        Seconds(0.5f);
        Assert.Equal(7, node.LocalPosition.X, 2);
        player.Play("no such clip");
        Assert.True(player.IsPlaying("way"));
        Assert.Equal((0f, 1f), (player.LengthOf("no such clip"), player.LengthOf("way")));
        Assert.Equal(["way", "left", "right"], player.Clips.Select(clip => clip.Name));
    }

    [Fact]
    public void Tracks_drive_children_fields_and_calls()
    {
        var gauge = new Node("gauge", node).Add<Gauge>();
        var lockNode = new Node("lock", node);
        // The calls are added out of order, yet must be heard by time. The one at 0.52 falls
        // between the frames at 0.5 and 0.55, so it is only heard if the player looks at the whole
        // span of a frame. The scale track names a child that does not exist and must do no harm.
        var clip = new TrackClip(1, loops: true)
            .Active("lock", (0.5f, false))
            .Field<Gauge>("gauge", static (part, value) => part.Value = value, Curve.Linear((0, 0), (1, 100)))
            .Scale("not there", Ease.Smooth, (0, Vector3.One))
            .Call<Gauge>(0, "gauge", static part => part.Heard.Add("start"))
            .Call<Gauge>(1, "gauge", static part => part.Heard.Add("end"))
            .Call<Gauge>(0.52f, "gauge", static part => part.Heard.Add("middle"));
        var player = node.Add(new AnimationPlayer { PlaysOnEnable = true }.Add("unlock", clip));
        Seconds(0.25f);
        Assert.True(lockNode.ActiveSelf);
        Assert.Equal(25, gauge.Value, 2);
        // 1.15 s in all, which is 0.15 s into the second cycle. The lock stays off, as its track
        // has no key before 0.5 that would switch it on again.
        Seconds(0.9f);
        Assert.False(lockNode.ActiveSelf);
        Assert.Equal(["start", "middle", "end", "start"], gauge.Heard); // each once, whatever the length of a frame

        // Switching the node off and on starts the clip afresh through PlaysOnEnable, so after 0.1
        // s the gauge reads 10 and does not go on from the old time.
        node.SetActive(false);
        node.SetActive(true);
        Assert.Equal(0, player["unlock"]!.Time);
        Seconds(0.1f);
        Assert.Equal(10, gauge.Value, 2);
    }

    [Fact]
    public void A_curve_goes_through_its_points()
    {
        // The smooth curve is flat at its points: at 0.25 it gives 10 * (3 * 0.25² - 2 * 0.25³) =
        // 1.5625, where the straight one gives 2.5. Halfway between two points both agree, as at
        // 1.5 with 7. Before the first and after the last point the end values hold, hence 0 at -1
        // and 4 at 3.
        var smooth = Curve.Smooth((0, 0), (1, 10), (2, 4));
        var straight = Curve.Linear((0, 0), (1, 10), (2, 4));
        (float Time, float Smooth, float Linear)[] expected =
            [(-1, 0, 0), (0.25f, 1.5625f, 2.5f), (0.5f, 5, 5), (1, 10, 10), (1.5f, 7, 7), (3, 4, 4)];
        foreach (var (time, a, b) in expected)
        {
            Assert.Equal(a, smooth.At(time), 4);
            Assert.Equal(b, straight.At(time), 4);
        }
    }
}
