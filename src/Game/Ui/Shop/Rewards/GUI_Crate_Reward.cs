using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A crate that bursts, then one card for each item of a reward. A long row has smaller cards, and scrolls if it is still too long.
/// It pays nothing; the caller does. <see cref="Area.CrateStrip"/> creates one.
/// </summary>
public sealed partial class GUI_Crate_Reward : Component
{
    public const float REWARD_DISTANCE = 160;

    private const float SmallestCard = 0.65f, CrateSeconds = 1, CardSeconds = 0.25f, BeforeScroll = 0.15f, ScrollsPerSecond = 4;

    private readonly List<GUI_Reward_Item> cards = [];
    private float xSize = float.MaxValue;
    private bool needFade;

    /// <summary>The number of cards in the finished row.</summary>
    private int count;

    /// <summary>Incremented for each reward, so that the coroutine of an earlier reward knows that it must stop.</summary>
    private int showing;

    public IReadOnlyList<GUI_Reward_Item> Cards => cards;

    private Node Container => scrollList.container!;

    /// <summary>Hides everything until there is something to show.</summary>
    /// <param name="xSize">The greatest width of the dark band behind the row.</param>
    /// <param name="needFade">Light lies behind the row.</param>
    public void Init(float xSize, bool needFade)
    {
        (this.xSize, this.needFade) = (xSize, needFade);
        FitBand();
        goCrateReward.SetActive(false);
        goNoReward.SetActive(false);
    }

    /// <summary>Ends after the last card. The cards of an earlier reward are removed first.</summary>
    public IEnumerator<Wait> IE_ShowReward(DReward? rewards)
    {
        int mine = ++showing;
        bool IsOver() => !IsAlive || showing != mine;
        if (IsOver()) yield break;
        Clear();
        goCrateReward.SetActive(true);
        goNoReward.SetActive(rewards == null);
        goCrate.SetActive(rewards != null);
        goBgrFade.SetActive(needFade && rewards != null);
        if (rewards == null) yield break;
        crateAnim.Stop();
        crateAnim.Play();
        yield return Wait.Seconds(CrateSeconds);
        if (IsOver()) yield break;

        var items = rewards.Items.Where(static entry => entry.Value >= 1).ToList();
        count = items.Count;
        scrollList.minContainerPos = float.MinValue;
        foreach (var (item, amount) in items)
        {
            float x = PlaceOf(cards.Count);
            if (Container.LocalPosition.X + x + Pitch / 2 > width)
            {
                yield return Wait.Seconds(BeforeScroll);
                yield return Wait.For(ScrollTo(x));
            }
            else yield return Wait.Seconds(CardSeconds);
            if (IsOver()) yield break;
            cards.Add(GUI_Reward_Item.Deal(Container, default, cardSize, item, amount));
            PutInRow(cards.Count - 1);
        }
        LimitScrolling();
    }

    /// <summary>Brings the card at that distance from the left border to the right one.</summary>
    public IEnumerator<Wait> ScrollTo(float toX)
    {
        if (!IsAlive) yield break;
        float from = Within(Container.LocalPosition.X), to = Within(width - toX - Pitch / 2);
        for (float t = 0; t < 1 && IsAlive;)
        {
            t = Math.Min(1, t + Clock.Delta * ScrollsPerSecond);
            Container.LocalPosition = Container.LocalPosition with { X = Util.Sinerp(from, to, t) };
            yield return Wait.Frame;
        }

        float Within(float x) => Math.Clamp(x, scrollList.minContainerPos, scrollList.maxContainerPos);
    }

    public IEnumerator<Wait> Hide()
    {
        showing++;
        if (!goCrateReward.ActiveInTree) yield break;
        var leaving = Clips.On(goCrateReward, "GUI_Results_Reward_Hide", Clips.Collected);
        leaving.Play();
        yield return Wait.Seconds(leaving.LengthOf(leaving.Default));
    }

    private void Clear()
    {
        foreach (var card in cards) card.Node.DestroyNow();
        cards.Clear();
        count = 0;
        LimitScrolling();
        goNoReward.SetActive(false);
    }

    /// <summary>The cards' scale, at which as many as possible fit into the row.</summary>
    private float CardScale => Math.Clamp(width / (Math.Max(1, count) * distance), SmallestCard, 1);

    private float Pitch => distance * CardScale;

    /// <summary>X of a card, measured from the left edge. A row that fits is centred.</summary>
    private float PlaceOf(int index) => Math.Max(width / 2 - (count - 1) * Pitch / 2, Pitch / 2) + index * Pitch;

    private void PutInRow(int index)
    {
        var card = cards[index].Node;
        card.LocalPosition = new Vector3(PlaceOf(index) - width / 2, 0, 0);
        card.LocalScale = new Vector3(CardScale, CardScale, 1);
    }

    private void LimitScrolling() => scrollList.minContainerPos = Math.Min(width - count * Pitch, scrollList.maxContainerPos);
}
