using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A purchase in any currency: <c>new Purchase(price, "Buy car") { Grant = ... }.Make()</c> is the whole coroutine
/// of a buy button. It either pays and grants exactly once, or opens the not-enough popup.
/// </summary>
/// <param name="price">As it is at the moment of the tap.</param>
/// <param name="reason">The text of the back-office transaction.</param>
public sealed class Purchase(ItemRequirement price, string reason)
{
    /// <summary>A price in gold, 0 for what was made free.</summary>
    public Purchase(int gold, string reason) : this(ItemRequirement.Init(0, gold), reason) { }

    /// <summary>Grants the goods, in the same frame as the payment.</summary>
    public required Action Grant { get; init; }

    /// <summary>
    /// Whether the item is still available. Checked before and after the buy effect: half a second is enough for a timer to end
    /// or for the server to change the profile.
    /// </summary>
    public Func<bool> IsOnSale { get; init; } = static () => true;

    /// <summary>The button on which the effect of paying is played.</summary>
    public GUI_BuyButton? Button { get; init; }

    /// <summary>Run by the not-enough popup once videos have covered the shortfall.</summary>
    public Func<IEnumerator<Wait>>? Retry { get; init; }

    public bool IsDone { get; private set; }

    public IEnumerator<Wait> Make()
    {
        if (IsDone || !IsOnSale()) yield break;
        if (!price.IsProgressCompleted())
        {
            yield return Wait.For(TellWhatIsMissing());
            yield break;
        }
        SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Button_Buy_01);
        if (Button.OrNull() is { } button) yield return Wait.For(button.PlayBuyFx());
        if (IsDone || !IsOnSale() || !price.IsProgressCompleted()) yield break;
        IsDone = true;
        price.PayRequirement(reason);
        Grant();
        // Without a buy effect, nothing else would block the second tap of a double tap.
        if (Button == null) yield return Wait.Seconds(GUI_BuyButton.FxTime);
    }

    private IEnumerator<Wait> TellWhatIsMissing()
    {
        Click();
        if (price.FirstMissing() is var (kind, amount)) yield return Await(GUI_NotEnoughPopup.Open(kind, amount, Retry));
    }
}
