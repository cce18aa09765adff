using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Stands in for a video advert: five seconds with a made-up sponsor. Staying to the end earns the promised reward; closing it early gives
/// nothing.
/// </summary>
public sealed partial class GUI_Sponsor : GUI_Base
{
    private const int Seconds = 5;

    private Action? onWatched;
    private bool isDone;

    /// <summary>The coroutine ends when the panel is shown. The callback runs if the player stays to the end.</summary>
    public static IEnumerator<Wait> Open(Action onWatched) => Screens.ShowIE<GUI_Sponsor>(onWatched);

    public override IEnumerator<Wait> Show(object?[] values)
    {
        onWatched = Value<Action?>(values, 0, null);
        OnCloseAction = () => Finish(false);
        GuardBackKey();
        btn_close.Commits(() => Finish(false));
        int product = Rng.Effects.Range(0, products.Length);
        lbl_text.SetText(Localization.Localize($"SPONSOR_{product + 1}"));
        // A run that goes on afterwards is not held up by a photograph.
        if (!GameLogic.IsGoingOn) photo.Still = products[product];
        ShowTime(Seconds);
        Clock.Slow(nameof(GUI_Sponsor), 0);
        yield return Wait.For(base.Show([]));
        Launch(CountDown());
    }

    /// <summary>Not in Step: a menu that covers the panel would stop the countdown, and game time would stay frozen.</summary>
    private IEnumerator<Wait> CountDown()
    {
        double end = Clock.RealTime + Seconds;
        for (double left = Seconds; left > 0; left = end - Clock.RealTime)
        {
            if (!IsAlive || isDone) yield break;
            ShowTime(left);
            yield return Wait.Frame;
        }
        if (!IsAlive) yield break;
        ShowTime(0);
        yield return Wait.For(Finish(watched: true));
    }

    private void ShowTime(double left)
    {
        lbl_time.SetNumber((int)Math.Ceiling(left));
        bar_time.FilledShare = (float)(1 - left / Seconds);
    }

    private IEnumerator<Wait> Finish(bool watched)
    {
        if (isDone || GUI_2D.Instance is not { } screens) yield break;
        (isDone, inputEnabled) = (true, false);
        if (watched) onWatched?.Invoke();
        yield return Wait.For(screens.CloseIE(this));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Clock.Release(nameof(GUI_Sponsor));
    }
}
