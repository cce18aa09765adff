/*
 * Follows the game from the splash scene to the benchmark, intro or garage, and from the intro to
 * the garage. Enter loads a scene and waits until it is current; the tests then let time pass and
 * check which scene comes next. Permissions.Current and Application.IsQuitting are static, so
 * Dispose resets them for later tests.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Presentation;

/// <summary>The logo and the intro, and which scene follows each.</summary>
public sealed class OpeningTests : RunFixture
{
    /// <summary>Refuses so many requests; the alerts are answered with the given buttons in turn.</summary>
    private sealed class Reluctant(int refusals, params string?[] buttons) : Permissions
    {
        public int Alerts, Requests;

        public override bool IsGranted(string permission) => Requests > refusals;
        /// <summary>
        /// The first permission is granted at once and only the second is refused. With two
        /// refusals, requests 1 and 2 fail and the third succeeds.
        /// </summary>
        public override void Request(string[] permissions, int requestCode) => Answer([true, ++Requests > refusals]);
        public override void ShowAlert(string title, string message, string positive, string negative) => Press(buttons[Alerts++]);
    }

    public override void Dispose()
    {
        (Permissions.Current, Application.IsQuitting) = (new Permissions(), false);
        base.Dispose();
    }

    private static void Enter(string scene)
    {
        Scenes.Load(scene);
        Until(() => Scenes.CurrentName == scene, 1);
    }

    /// <summary>
    /// A missing benchmark comes before everything else. The intro is shown only to a player on
    /// stage 1 who has not seen it; at stage 2 it is skipped even if unseen.
    /// </summary>
    [Theory]
    [InlineData(false, 5, true, "Benchmark")]
    [InlineData(true, 1, false, "Intro")]
    [InlineData(true, 1, true, "Garage")]
    [InlineData(true, 2, false, "Garage")]
    public void The_logo_leads_to_what_the_player_has_not_had_yet(bool isMeasured, int stage, bool sawIntro, string next)
    {
        if (isMeasured) Workshop.QuickStart.SkipBenchmark();
        Settings.Set("WasIntroPlayed", sawIntro ? 1 : 0);
        User.ActualMissionLevel[eTier.tier1] = stage;
        Enter("Splash");
        Until(static () => Scenes.CurrentName != "Splash", 2.2f);
        Assert.Equal(next, Scenes.CurrentName);
        Assert.Single(Lines, line => line.StartsWith("EventLog Splash"));
    }

    /// <summary>
    /// An alert comes before each request, and closing it with no button (null) still leads to the
    /// request. "Exit Game" on the second alert quits after a single request.
    /// </summary>
    [Theory]
    [InlineData(new[] { "Yes", null, "Yes" }, 3, false)]
    [InlineData(new[] { "Yes", "Exit Game" }, 1, true)]
    public void A_refused_permission_is_asked_for_again_until_the_player_gives_up(string?[] buttons, int requests, bool quits)
    {
        var platform = new Reluctant(2, buttons);
        Permissions.Current = platform;
        Enter("Splash");
        Seconds(2.2f);
        Assert.Equal((buttons.Length, requests, quits), (platform.Alerts, platform.Requests, Application.IsQuitting));
        Assert.Equal(quits ? "Splash" : "Benchmark", Scenes.CurrentName);
    }

    /// <summary>
    /// Taps 2.9 seconds apart end the intro at the second one, but 3.2 seconds are too long and it
    /// runs to 57. Two quick taps just before the end change nothing either.
    /// </summary>
    [Theory]
    [InlineData(new float[0], 57)]
    [InlineData(new[] { 5f, 7.9f }, 7.9f)]
    [InlineData(new[] { 5f, 8.2f }, 57)]
    [InlineData(new[] { 55.3f, 55.6f }, 57)]
    public void The_intro_ends_by_itself_or_at_two_quick_taps(float[] taps, float ends)
    {
        _ = PluginManager.Instance;
        Enter("Intro");
        double start = Clock.Time;
        foreach (float tap in taps)
        {
            Until(() => Clock.Time - start >= tap, 60);
            Assert.True(VQIntro.WasPlayed);
            Press(Key.Space);
        }
        Until(static () => Scenes.CurrentName == "Garage", 60);
        Assert.InRange(Clock.Time - start, ends, ends + 0.15f);
        Assert.Single(Lines, line => line.StartsWith("EventLog IntroEnded"));
        Assert.Empty(Errors);
    }
}
