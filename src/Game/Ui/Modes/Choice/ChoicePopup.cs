using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Base of the choice of a car and of a weapon: a row of cards that slides in, the two stats that the stage requires, and buttons that
/// either continue or lead to where the selection is bought or upgraded.
/// </summary>
public abstract partial class ChoicePopup<TSlot> : GUI_Base where TSlot : ChoiceSlot, new()
{
    public const float FIRST_POS_X = 185, CARD_WIDTH = 310, SCROLL_LIST_WIDTH = 1000;

    private const float SlideDelay = 0.25f;

    private static readonly WidgetTemplate<TSlot> pSlot = new(CARD_WIDTH - 18, 388);

    /// <summary>Cubic ease-out.</summary>
    private static readonly Func<float, float> scrollInCurve = static t => 1 - MathF.Pow(1 - t, 3);

    public readonly List<TSlot> slots = [];

    /// <summary>The entry that is being started; null before the first show.</summary>
    public GameMode? gameMode;

    internal override GameMode? NextRun => gameMode;

    /// <summary>The continue button in use, big or small. Target of the tutorial's spotlight.</summary>
    public Node goContinue = null!;

    public float scrollSpeed = 3;

    public abstract void Refresh();

    /// <summary>The card that is marked, and that the continue button takes.</summary>
    protected abstract TSlot? Selected { get; }

    /// <summary>Shows the selection in the garage, which measures it against the entry.</summary>
    protected abstract void Present();

    /// <summary>Selects what the showroom shows, if it has a card here.</summary>
    protected abstract void TakeShown();

    /// <summary>What was looked at here goes back to what the player has chosen.</summary>
    protected abstract void PutBack();

    /// <summary>
    /// Comes up with the cards out of sight, then slides to the selected one. The buttons, which are about that card, come last. The caller
    /// holds the input.
    /// </summary>
    protected IEnumerator<Wait> ComeUp(Func<TSlot?, IEnumerator<Wait>> scrollIn)
    {
        goButtons.SetActive(false);
        scrollList.isScrollingEnabled = false;
        Place = SCROLL_LIST_WIDTH;
        yield return Wait.For(base.Show([]));
        yield return Wait.Seconds(SlideDelay);
        if (IsAlive) yield return Await(scrollIn(Selected ?? slots.FirstOrDefault()));
        if (!IsAlive) yield break;
        scrollList.isScrollingEnabled = true;
        goButtons.SetActive(true);
    }

    /// <summary>A duel has no start screen: going on from the last choice costs its keys.</summary>
    protected void GuardContinue(GameMode entry, Func<IEnumerator<Wait>> next)
    {
        if (entry.LevelMode != GameMode.eLevelMode.pvp) return;
        btnContinueBig.Commits(next);
        btnContinueSmall.Commits(next);
    }

    /// <summary>Replaces the cards by one for each item.</summary>
    protected void MakeSlots<TItem>(IEnumerable<TItem> items, Action<TSlot, TItem> init)
    {
        foreach (var slot in slots) slot.Node.DestroyNow();
        slots.Clear();
        foreach (var item in items)
        {
            var slot = pSlot.Make(scrollList.container, $"slot{slots.Count + 1}");
            slot.Node.LocalPosition = new Vector3(FIRST_POS_X + CARD_WIDTH * slots.Count, 0, 0.1f);
            slots.Add(slot);
            init(slot, item);
            slot.btnBgr.Tapped(() => OnSlotTapped(slot));
        }
        float spare = (1 - slots.Count) * CARD_WIDTH + SCROLL_LIST_WIDTH - 2 * FIRST_POS_X;
        scrollList.minContainerPos = Math.Min(spare, scrollList.maxContainerPos);
        // Center the cards when they don't fill the list.
        pivot.LocalPosition = pivot.LocalPosition with { X = (Math.Max(0, spare) - SCROLL_LIST_WIDTH) / 2 };
    }

    protected virtual void OnSlotTapped(TSlot slot)
    {
        Click();
        scrollList.SetScrolling(false);
        Launch(slot.OnSelect());
    }

    private float Place
    {
        get => scrollList.container!.LocalPosition.X;
        set => scrollList.container!.LocalPosition = scrollList.container.LocalPosition with { X = value };
    }

    private float PlaceThatShows(TSlot? card) => card == null ? scrollList.maxContainerPos
        : Math.Clamp(SCROLL_LIST_WIDTH / 2 - card.Node.LocalPosition.X, scrollList.minContainerPos, scrollList.maxContainerPos);

    /// <summary>Slides a card to the center; with null, slides to the start of the row.</summary>
    protected IEnumerator<Wait> ScrollInTo(TSlot? actual)
    {
        float end = PlaceThatShows(actual);
        scrollList.maxContainerPos = SCROLL_LIST_WIDTH;
        float start = Math.Clamp(Place, scrollList.minContainerPos, SCROLL_LIST_WIDTH);
        for (float t = 0; t < 1 && IsAlive;)
        {
            t = Math.Min(1, t + Clock.Delta * scrollSpeed);
            Place = float.Lerp(start, end, scrollInCurve(t));
            yield return Wait.Frame;
        }
        Place = end;
        scrollList.maxContainerPos = 0;
    }

    /// <summary>Back from the garage or the weapons, where the player may have chosen another.</summary>
    public override void OnReactivate()
    {
        base.OnReactivate();
        TakeShown();
        Present();
        Refresh();
        scrollList.maxContainerPos = 0;
        Place = PlaceThatShows(Selected);
    }

    public override IEnumerator<Wait> Hide()
    {
        PutBack();
        return base.Hide();
    }

    public override void HideImmediate()
    {
        base.HideImmediate();
        PutBack();
    }

    /// <summary>What the player can do with the selection.</summary>
    protected enum Offer { Nothing, Buy, Continue, ContinueOrUpgrade, Upgrade }

    /// <summary>For a selection that falls short of the entry's requirements.</summary>
    protected static Offer OfferWhenShort => GameDatas.USE_REQUIREMENT ? Offer.Upgrade : Offer.ContinueOrUpgrade;

    protected void ShowButtons(Offer offer, bool isShort, Node goBuy, Node goUpgradeBig, Node goUpgradeSmall)
    {
        goBuy.SetActive(offer == Offer.Buy);
        goUpgradeBig.SetActive(offer == Offer.Upgrade);
        goContinueBig.SetActive(offer == Offer.Continue);
        goContinueSmall.SetActive(offer == Offer.ContinueOrUpgrade);
        goUpgradeSmall.SetActive(offer == Offer.ContinueOrUpgrade);
        goContinue = offer == Offer.ContinueOrUpgrade ? goContinueSmall : goContinueBig;
        weakGlow.Node.SetActive(isShort && offer == Offer.ContinueOrUpgrade);
        RecomendedGradient.Node.SetActive(isShort && offer != Offer.ContinueOrUpgrade);
    }

    /// <summary>Writes the entry's last open requirement of a kind into its row. False, with the row hidden, when there is none.</summary>
    protected bool ShowRequirement(RequirementType kind, Node row, Label value)
    {
        var need = gameMode?.GetMissionRequirements().FindLast(need => need.rType == kind && need.param > 0 && need.hasRequirement);
        value.SetText(need == null ? "-" : need.param.ToString("G7", Localization.Numbers));
        row.SetActive(need != null);
        return need != null;
    }

    /// <summary>How much of an upgrade the entry requires that the selection lacks; 0 when it has enough.</summary>
    protected static float Recommendation(GUI_Upgrade_Component.eUpgradeType upgrade) =>
        GUI_Upgrade_Component.UpgradeLogic.Get(upgrade).GetProperties().recommendation_value;
}
