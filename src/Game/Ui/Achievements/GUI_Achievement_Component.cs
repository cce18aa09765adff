/*
 * Shows one achievement level as a list row and lets its reward be claimed. Layout builds the row,
 * Wire connects the claim button, and Set then fills the labels, gauge, stars and medal. Set also
 * stores the achievement, from which OnClaim takes the type to claim. GUI_Achievements calls Set
 * for its rows at each refresh.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>The row of an achievement's current level: its medal, progress and gold reward.</summary>
public sealed class GUI_Achievement_Component : Widget
{
    private const float MedalSize = 96;

    private readonly VQSprite[] stars = new VQSprite[GameAchievement.Levels];
    private Label lbl_name = null!, lbl_desc = null!, lbl_progress_value = null!, lbl_progress_max = null!, lbl_reward_gold = null!;
    private Node go_active = null!, go_toBeClaimed = null!, go_completed = null!, go_reward_gold = null!;
    private Gauge progressbar = null!;
    private Button btn_claim = null!;
    private Quad medalPicture = null!;
    /// <summary>
    /// True while OnClaim awaits the reward, so that a second tap meanwhile leaves at once.
    /// </summary>
    private bool isClaiming;

    /// <summary>Null before <see cref="Set"/>.</summary>
    public GameAchievement? achi { get; private set; }

    /// <summary>Enter presses this row's claim button, if it is shown.</summary>
    public bool TakesEnter
    {
        set => btn_claim.Shortcut = value ? Key.Enter : Key.None;
    }

    protected override void Wire() => btn_claim.Tapped(OnClaim);

    public void Set(GameAchievement achi)
    {
        this.achi = achi;
        lbl_name.SetText(achi.Title);
        lbl_desc.SetText(achi.Desc);
        lbl_progress_value.SetText(Util.FormatCash((int)achi.currentValue));
        lbl_progress_max.SetText("/ " + Util.FormatCash((int)achi.maxValue));
        // The clamp keeps progress outside 0 to 1 from drawing the bar past its ends.
        progressbar.FilledShare = Math.Clamp(achi.progess, 0, 1);
        // These three nodes lie in the same place, so their conditions exclude each other: still
        // running, ready to claim, or claimed. A level that is marked as claimed but not completed
        // shows none of them.
        go_active.SetActive(!achi.IsCompleted && !achi.isRewardClaimed);
        go_toBeClaimed.SetActive(achi.IsCompleted && !achi.isRewardClaimed);
        go_completed.SetActive(achi.IsCompleted && achi.isRewardClaimed);
        // Stars below the current level are gold, counting from 0. The last level has no successor
        // that would turn its own star gold, so completing it does. With three stars, level 1
        // gives one gold star, level 2 gives two, and a completed level 2 gives all three.
        for (int k = 0; k < stars.Length; k++)
            stars[k].Set(k < achi.level || achi.IsCompleted && achi.level == stars.Length - 1 ? star_gold : star_grey);
        go_reward_gold.SetActive(true);
        lbl_reward_gold.SetText(Util.FormatCash(achi.GetReward().GetFirstItem().Amount));
        medalPicture.Image = Image.Of(new MedalPlate(MedalSize, achi.type));
        // The quad takes the size of the drawn plate, so the image isn't stretched to the square
        // that Layout reserved.
        medalPicture.Size = medalPicture.Image.Size;
    }

    public IEnumerator<Wait> OnClaim()
    {
        if (isClaiming || achi == null) yield break;
        isClaiming = true;
        yield return Await(AchievementSystem.ClaimReward(achi.type));
        isClaiming = false;
    }

    protected override void Layout(Area row)
    {
        // Each cut takes its strip from what the earlier ones left, so the order of the calls sets
        // the arrangement: medal on the left, state on the right, prize beside it, and the texts
        // in the rest.
        var room = row.Tile().Inset(0, -4);
        medalPicture = room.CutLeft(MedalSize, 12).Middle(MedalSize, MedalSize).Color(Color.White, "medal");

        var end = room.CutRight(160, 12).Middle(160, 68);
        var waiting = end.AsNode(out go_active).Middle(160, 54);
        waiting.CutBottom(22, 0).Bar(out progressbar, PlateColor.Yellow);
        var halves = waiting.Columns(2, 5);
        halves[0].Text(out lbl_progress_value, TextRole.SmallValue, TextAlign.Right);
        halves[1].Text(out lbl_progress_max, TextRole.Body.Soft, TextAlign.Left);
        end.AsNode(out go_toBeClaimed).Button(out btn_claim, "QUESTS_claim", PlateColor.Yellow);
        btn_claim.IsHighlighted = true;
        end.AsNode(out go_completed).IconText(icon_check, "QUESTS_claimed", TextRole.Value.Green, iconSize: 44);

        var prize = room.CutRight(108, 12);
        foreach (var (k, place) in prize.CutTop(34, 4).Columns(stars.Length, 2).Index()) place.Icon(out stars[k], star_grey, $"star{k}");
        lbl_reward_gold = prize.Inset(0, 4).AsNode(out go_reward_gold).Well(6, 3).IconText(gold_small, "", TextRole.SmallValue.Gold);

        room.CutTop(44, 0).Text(out lbl_name, TextRole.Name, TextAlign.Left);
        room.Text(out lbl_desc, TextRole.Body, TextAlign.Left);
    }
}
