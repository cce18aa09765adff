/*
 * Deals the reward's cards and moves the row that holds them. Show runs DealCards after the crate
 * has burst; it sends the items one by one through AnimateRewards, which starts the flight, the
 * growth and, if needed, the scrolling, then waits before the next card. The place of the next
 * card is shared state that each card advances by one distance. Scrolling gets its limit only when
 * the last card is out.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GUI_RewardItemCard;

namespace Sorvik.Game;

// The cards fly out of the crate into a row, which scrolls when it is wider than the window. X is measured from the left edge.
public sealed partial class GUI_GetReward
{
    private const float CARD_DISTANCE = 256, RowHeight = 130, CardSeconds = 0.5f, FlightSpeed = 2.5f, GrowthSpeed = 2, ScrollSpeed = 4;

    private static readonly Vector3 startScale = new(0.1f, 0.1f, 1), cardSource = new(0, -300, 0);
    private static readonly Curve animationCurve = Curve.Linear((0, 0), (0.2f, 0.45f), (0.45f, 0.85f), (0.7f, 1.04f), (1, 1));

    private readonly List<GUI_RewardItemCard> cards = [];
    private float startX;
    private bool isDealt;
    private Routine? co_ScrollTo;

    public IReadOnlyList<GUI_RewardItemCard> Cards => cards;

    private static float Width => CGame.GetScreenWidth();

    private Node Container => scrollList.container!;

    /// <summary>X of the first card. A row that fits is centred.</summary>
    private float FirstPlace => Math.Max(Width / 2 - CARD_DISTANCE / 2 * (_reward.Items.Count - 1), CARD_DISTANCE / 2);

    /// <summary>
    /// Turns an x from the left edge into one from the middle: at a width of 1280, 640 becomes 0.
    /// </summary>
    private static Vector3 InRow(float x) => new(x - Width / 2, RowHeight, 0);

    private IEnumerator<Wait> DealCards()
    {
        startX = FirstPlace;
        // Lifts the limit while cards are dealt, so that the row can follow each new card.
        scrollList.minContainerPos = float.MinValue;
        foreach (var (item, amount) in _reward.Items.OrderBy(static entry => entry.Key.ItemID))
            if (amount >= 1 && IsAlive) yield return Wait.For(AnimateRewards(item, amount));
        isDealt = true;
        LimitScrolling();
    }

    /// <summary>
    /// Stops the row with its last card at the right edge: seven cards at a width of 1280 give 1280
    /// - 1792 = -512.
    /// </summary>
    private void LimitScrolling() =>
        scrollList.minContainerPos = Math.Min(Width - _reward.Items.Count * CARD_DISTANCE, scrollList.maxContainerPos);

    public override void OnGUILayoutChanged()
    {
        // A new width moves the first place, so the cards already dealt and the place of the next
        // one are computed anew.
        for (int i = 0; i < cards.Count; i++) cards[i].Node.LocalPosition = InRow(FirstPlace + i * CARD_DISTANCE);
        startX = FirstPlace + cards.Count * CARD_DISTANCE;
        if (isDealt) LimitScrolling();
    }

    /// <summary>A gold token, or a silver one unless the gold one of its family has come out too.</summary>
    public static bool IsRare(eItemID kind, DReward reward) => GameDatas.TokenOf(kind)?.Grade switch
    {
        2 => true,
        1 => reward.GetItem(kind + 1).Item is null,
        _ => false,
    };

    public IEnumerator<Wait> AnimateRewards(DItem item, int count)
    {
        bool isRare = IsRare(item.ItemID, _reward);
        var card = InstantiateCardForReward(item.ItemID);
        card.Set(item, count, needCardBackground: true, needName: true,
            isRare ? eRewardItemParticleType.special : eRewardItemParticleType.simple);
        card.Node.SetParent(Container, keepWorldPose: false);
        // Set in world space, so that the card leaves the crate's place even when the row has
        // scrolled.
        card.Node.Position = cardSource with { Z = Container.Position.Z };
        cards.Add(card);
        stage?.cardAnim.Play(isRare ? CrateStage.RareCardClip : CrateStage.CardClip);
        Click(isRare ? SoundManager.eSoundClip2D.GUI_PopUp_Reward_Item_02 : SoundManager.eSoundClip2D.GUI_Reward_Item_01);

        float rightEdge = startX + CARD_DISTANCE / 2;
        Launch(AnimateCardToPosition(card, InRow(startX)));
        Launch(GUIAnimation.PlayScale(card.Node, startScale, Vector3.One, GrowthSpeed));
        startX += CARD_DISTANCE;
        if (Container.LocalPosition.X + rightEdge > Width)
        {
            // The old scroll would otherwise go on writing the same position as the new one.
            co_ScrollTo?.Stop();
            co_ScrollTo = Screens.Run(ScrollTo(rightEdge));
        }
        // Longer than the flight, which takes 1 / 2.5 = 0.4 seconds.
        yield return Wait.Seconds(CardSeconds);
    }

    public static IEnumerator<Wait> AnimateCardToPosition(GUI_RewardItemCard card, Vector3 pos)
    {
        var from = card.Node.LocalPosition;
        for (float t = 0; t < 1; t += Clock.Delta * FlightSpeed)
        {
            // The curve rises to 1.04 and Lerp does not clamp, so the card flies slightly past its
            // place and settles back.
            card.Node.LocalPosition = Vector3.Lerp(from, pos, animationCurve.At(t));
            yield return Wait.Frame;
            if (!card.IsAlive) yield break;
        }
        // The loop ends without drawing t = 1, so the exact place is set here.
        card.Node.LocalPosition = pos;
    }

    /// <summary>Scrolls until that x of the row is at the window's right edge.</summary>
    public IEnumerator<Wait> ScrollTo(float toPosX)
    {
        float from = Container.LocalPosition.X;
        for (float t = 0; t < 1 && IsAlive;)
        {
            // Advanced and capped before it is used, so the last step lands exactly on the target.
            t = Math.Min(1, t + Clock.Delta * ScrollSpeed);
            Container.LocalPosition = Container.LocalPosition with { X = Util.Lerp(from, Width - toPosX, t) };
            yield return Wait.Frame;
        }
    }
}
