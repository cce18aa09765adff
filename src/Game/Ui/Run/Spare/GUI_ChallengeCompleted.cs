/*
 * Shows a popup for a won challenge and holds its opener until the player has closed it. Layout
 * creates the controls, Wire sends both the button and the close action to OnContinue, and Show
 * fills the controls from the challenge, which it expects as the first value. OnContinue then
 * closes the popup and updates the top bar and the backgrounds.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Announces a completed challenge and that a harder one waits. It always names the first difficulty.</summary>
public sealed class GUI_ChallengeCompleted : GUI_Base
{
    private Button btn_share = null!;
    private Label lbl_level = null!;
    private Node go_hasmorelevel = null!, go_maxed = null!;
    private AnimationPlayer anim_show = null!;
    private StillPicture picture = null!;
    private GMChallenge _gmChallenge = null!;

    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open(GMChallenge challenge) => Screens.ShowIE<GUI_ChallengeCompleted>(challenge);

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 620, 540, "RESULTS_challenge_won", PlateColor.Red);
        panel.CutBottom(76).Middle(320, 76).Button(out btn_share, "RESULTS_continue", PlateColor.Yellow, Key.Enter);
        var line = panel.CutBottom(40, 8);
        // Both texts lie in the same strip, so only one of the two nodes may be active at a time.
        // Show sets which.
        line.AsNode(out go_hasmorelevel).Text("CHALLENGE_harder_waits", TextRole.Message);
        line.AsNode(out go_maxed).Text("CHALLENGE_all_done", TextRole.Message);
        picture = panel.Still();
        panel.Dusk(130);
        var stamp = panel.CutBottom(84).AsNode("stamp");
        stamp.Body().Text(out lbl_level, TextRole.Score.Gold.Leaning);
        anim_show = Clips.On(stamp.Node, Clips.Swell);
    }

    protected override void Wire()
    {
        OnCloseAction = OnContinue;
        btn_share.Tapped(OnContinue);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        _gmChallenge = Value<GMChallenge>(values, 0);
        picture.Still = ModePictures.Of(_gmChallenge);
        lbl_level.SetText(GameDatas.levelNames[0]);
        go_hasmorelevel.SetActive(true);
        go_maxed.SetActive(false);
        anim_show.Play();
        yield return Wait.For(base.Show([]));
        // Keeps the coroutine running while the popup is up; without it, the caller of Open would
        // go on at once.
        yield return Wait.For(UntilClosed());
    }

    public IEnumerator<Wait> OnContinue()
    {
        if (!inputEnabled) yield break;
        yield return Wait.For(Close());
        Screens.ShowTopBar(null, force: false);
        Screens.HideBackgrounds(isForce: false);
        yield return Wait.Frame;
    }
}
