using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Shows a reward that has just been paid. While the popup closes, the top bar counts up to the new amounts.
/// Callers open it through <see cref="GUI_2D.ShowReward2D"/>.
/// </summary>
public sealed partial class GUI_GetReward_2D : GUI_Base
{
    private const float BandWidth = 4000;

    private DReward? reward;

    public DReward? Reward => reward;

    /// <summary>The coroutine ends when the popup is closed. A null reward shows an empty crate.</summary>
    /// <param name="title">What it is for; null for just a reward.</param>
    public static IEnumerator<Wait> Open(DReward? reward, string? title = null) => Screens.ShowIE<GUI_GetReward_2D>(reward, title);

    protected override void Wire()
    {
        OnCloseAction = OnOk;
        btn_close.Tapped(OnOk);
        btn_close.Sound = null;
        crateReward.Init(BandWidth, needFade: true);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        inputEnabled = false;
        reward = Value<DReward?>(values, 0, null);
        lblTitle.SetText(Value<string?>(values, 1, null) ?? Localization.Localize("REWARD_title"));
        goHasReward.SetActive(false);
        lbl_tap.SetActive(false);
        yield return Wait.For(base.Show([]));
        inputEnabled = false;
        yield return Wait.For(ShowRewards(reward));
        if (!IsAlive || isHided) yield break;
        inputEnabled = true;
        lbl_tap.SetActive(true);
        yield return Wait.For(UntilClosed());
    }

    public IEnumerator<Wait> ShowRewards(DReward? shown)
    {
        yield return Wait.For(crateReward.IE_ShowReward(shown));
        goHasReward.SetActive(shown != null && !isHided);
    }

    public IEnumerator<Wait> OnOk()
    {
        if (!inputEnabled) yield break;
        SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Button_01);
        lbl_tap.SetActive(false);
        yield return Wait.For(Close());
    }

    protected override IEnumerator<Wait> PlayHideAnim()
    {
        goHasReward.SetActive(false);
        yield return Wait.For(crateReward.Hide());
        if (GUI_2D.Instance is { } screens) screens.Run(screens.AnimateTopBarCurrencyIE(reward));
    }

    /// <summary>Replays the animation, which the screen above may have covered. An animation that is still running is left alone.</summary>
    public override void OnReactivate()
    {
        base.OnReactivate();
        if (inputEnabled) GUI_2D.Instance?.Run(ShowRewards(reward));
    }
}
