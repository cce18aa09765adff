/*
 * Shows one picture in a popup that flies between its opener's position and the middle of the
 * screen. Show stores the start position and the texture, then fills the labels and the quad
 * before the base class shows the popup. Fly drives both the way in and the way out, and reads the
 * same _startPos each time.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One picture of a run, to be shared. It grows out of the place where its opener showed it small, and returns there.</summary>
public sealed partial class GUI_BestMoments : GUI_Base
{
    /// <summary>
    /// 2.5 flights per second make one flight last 0.4 seconds. The scale starts at 0.01 instead of
    /// zero.
    /// </summary>
    private const float FlightsPerSecond = 2.5f, Tiny = 0.01f;

    private Vector3 _startPos;
    private Texture? _texture;

    /// <summary>The coroutine ends when the popup is shown.</summary>
    public static IEnumerator<Wait> Open(Vector3 from, Texture picture) => Screens.ShowIE<GUI_BestMoments>(from, picture);

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btn_share.Sound = null;
        btn_share.Tapped(OnShare);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        inputEnabled = false;
        (_startPos, _texture) = (Value<Vector3>(values, 0), Value<Texture>(values, 1));
        InitLabels();
        InitTexture();
        yield return Wait.For(base.Show([]));
    }

    public void InitLabels()
    {
        lbl_share.SetText("SHARE");
        lbl_share_reward.SetText("+ bronz crate");
        // The reward's text and icon appear only while a reward is due; the title changes along
        // with them.
        bool isDue = User.NeedBestmomentsShareReward();
        lbl_share_title.SetText(isDue ? "Share your best moment and get a reward!" : "Share your best moment!");
        lbl_share_reward.Node.SetActive(isDue);
        img_share_reward.Node.SetActive(isDue);
    }

    public void InitTexture() => (img_shot.Color, img_shot.Material) = (Color.White, new Material("Interface") { MainTexture = _texture });

    public IEnumerator<Wait> OnClose() => Close();

    public IEnumerator<Wait> OnShare()
    {
        // Without a social plugin nothing is shared, and the coroutine still ends normally a frame
        // later.
        PluginManager.social?.Share([]);
        yield return Wait.Frame;
    }

    protected override IEnumerator<Wait> PlayShowAnim() => Fly(inwards: true);

    protected override IEnumerator<Wait> PlayHideAnim() => Fly(inwards: false);

    private IEnumerator<Wait> Fly(bool inwards)
    {
        tr_anim_comp.SetActive(true);
        // Also ends when the node is destroyed during the flight, so a dead node is not moved.
        for (float t = 0; tr_anim_comp.IsAlive; t += Clock.Delta * FlightsPerSecond)
        {
            // Runs from 0 to 1 on the way in and back on the way out. At t = 0.5 the panel is
            // halfway along, at scale 0.505.
            float there = inwards ? Math.Min(t, 1) : 1 - Math.Min(t, 1);
            tr_anim_comp.LocalScale = new Vector3(float.Lerp(Tiny, 1, there));
            tr_anim_comp.LocalPosition = Vector3.Lerp(_startPos, Vector3.Zero, there);
            yield return Wait.Frame;
            // Tested after the frame is drawn, so the clamped end position is shown even if a long
            // frame carries t past 1.
            if (t >= 1) break;
        }
    }
}
