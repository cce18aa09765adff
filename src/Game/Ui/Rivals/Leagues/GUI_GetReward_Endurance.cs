/*
 * Walks the player through a claim for a past league day. Show stores the claim, fills the labels
 * and awards score points for a top place, then lets the screen come in, deals one card per prize
 * and enables the button. PlayShowAnim plays the medal's part and depends on the stored claim, so
 * reward must be set before base.Show.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Presents the player's place of a league day that is over, and its prize, which has been paid already.</summary>
public sealed partial class GUI_GetReward_Endurance : GUI_Base
{
    private const float CardDistance = 160, CardSeconds = 0.3f;

    /// <summary>
    /// Indexed by league number minus 1, so the order must follow the leagues.
    /// </summary>
    private static readonly string[] clipNames = ["Bronze", "Silver", "Gold", "Ruby", "Diamond"];

    private EnduranceReward reward = null!;

    /// <summary>The coroutine ends when the popup is closed. It shows all items of the claim, whichever it is opened for.</summary>
    public static IEnumerator<Wait> Open(EnduranceReward claim, DItem item, int amount) =>
        Screens.ShowIE<GUI_GetReward_Endurance>(claim, item, amount);

    protected override void Wire()
    {
        OnCloseAction = OnOk;
        btn_ok.Sound = null;
        btn_ok.Tapped(OnOk);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        reward = Value<EnduranceReward>(values, 0);
        // PositionIdx counts from 0: index 2 reads "#3".
        lbl_rank.SetText($"#{reward.PositionIdx + 1}");
        lbl_level_name.SetText(reward.gmEndurance?.Name);
        animShow.newBadge.Show((eLeagueID)reward.LeagueID, lbl_league_name);
        // Only the first three places score. The index is added to the enum value, so the values
        // for places 1 to 3 must follow one another.
        if (reward.PositionIdx <= 2) Metascore.Instance.AddPoints(eMetascore.Endurance_pos_1 + reward.PositionIdx, reward.LeagueID);

        using (HoldInput())
        {
            yield return Wait.For(base.Show([]));
            // Entries without an item or with no positive amount get no card and must not count in
            // the centring below.
            var items = reward.rewards.Items.Where(entry => entry.Key.ItemID != eItemID.none && entry.Value > 0).ToList();
            for (int i = 0; i < items.Count && IsAlive; i++)
            {
                // Centres the row on its parent: three cards stand at -160, 0 and 160, two at -80
                // and 80. Dividing by 2f keeps the half step that an integer division would lose.
                var place = new Vector3((i - (items.Count - 1) / 2f) * CardDistance, 20, 0);
                GUI_Reward_Item.Deal(cardParent, place, cardSize, items[i].Key, items[i].Value);
                yield return Wait.Seconds(CardSeconds);
            }
        }
        if (IsAlive) btn_ok.Node.SetActive(true);
        yield return Wait.For(UntilClosed());
    }

    protected override IEnumerator<Wait> PlayShowAnim()
    {
        // A league outside 1 to 5 falls back to 1, which keeps the index into clipNames in range:
        // 0 or 7 plays the Bronze clip.
        int league = reward.LeagueID is >= 1 and <= 5 ? reward.LeagueID : 1;
        yield return Wait.For(
            animShow.Play($"GUI_Get_Reward_Endurance_{clipNames[league - 1]}", league, RankBadge.LightOf((eLeagueID)league),
                hasOld: false));
        if (IsAlive) goWords.SetActive(true);
    }

    private IEnumerator<Wait> OnOk()
    {
        if (!inputEnabled) yield break;
        Click();
        yield return Wait.For(Close());
        Screens.ShowTopBar(null, force: false);
    }
}
