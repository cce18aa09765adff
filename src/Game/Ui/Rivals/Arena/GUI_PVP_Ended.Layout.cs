/*
 * Builds the popup that closes a tournament: a three-step podium above a strip with the player's
 * rank, position, prize and the button to continue. The strip is cut off first, then the title,
 * and the podium gets what remains. PodiumPlace draws one column and fills it for a given place.
 * The podium array is ordered by place, not from left to right, so a loop over it can use index +
 * 1 as the place.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_PVP_Ended
{
    private readonly PodiumPlace[] podium = new PodiumPlace[3];
    private Label lbl_name = null!, lbl_rankname = null!, lbl_user_position = null!;
    private RankBadge spr_rank = null!;
    private PrizeCell ownPrize = null!;
    private Button btnClose = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 900, 700, "ARENA_ended", PlateColor.Violet);
        // A server reply opens it, so it must wait for an explainer or another tournament's popup to close.
        isOnlyOnePopup = true;
        var foot = panel.CutBottom(104, 12);
        foot.CutRight(290, 12).Inset(0, 8).Button(out btnClose, "RIVALS_continue", PlateColor.Yellow, Key.Enter);
        var mine = foot.Well(10, 4);
        mine.CutLeft(mine.Height, 10).Put(out spr_rank);
        mine.CutRight(140, 6).Inset(0, 18).Put(out ownPrize);
        mine.CutBottom(36, 0).Text(out lbl_rankname, TextRole.SmallValue, TextAlign.Left);
        mine.Text(out lbl_user_position, TextRole.Shout.Gold, TextAlign.Left);

        panel.Still(ArenaParts.Pit);
        var title = panel.CutTop(60, 4);
        title.Color(Color.Rgb(0x0A070C).WithAlpha(0.7f));
        title.Inset(12, 2).Text(out lbl_name, TextRole.Title);
        var columns = panel.Inset(30, 0).Columns(3, 10);
        // The winner stands in the middle, and highest.
        columns[1].Put(out podium[0], "first");
        // The columns are as high as the panel, so cutting 44 and 76 units less from the bottom
        // makes second and third place start that much lower than the winner.
        columns[0].CutBottom(panel.Height - 44).Put(out podium[1], "second");
        columns[2].CutBottom(panel.Height - 76).Put(out podium[2], "third");
    }

    /// <summary>
    /// The portrait and name take fixed heights and the step gets the rest, so a shorter column
    /// yields a lower step with the portrait standing on it.
    /// </summary>
    private sealed class PodiumPlace : Widget
    {
        private Face avatar = null!;
        private Label lblName = null!, lblPlace = null!;
        private PrizeCell prize = null!;

        protected override void Layout(Area area)
        {
            area.CutTop(140, 2).Put(out avatar);
            area.CutTop(40, 2).PlayerName(out lblName, TextRole.Name, TextAlign.Center);
            var step = area.Tile();
            step.CutBottom(52, 2).Well(2, 2).Middle(140, 48).Put(out prize);
            step.Text(out lblPlace, TextRole.Banner);
        }

        public void Show(int place, PvPPlayer? player, DReward? reward)
        {
            lblPlace.SetText(place.ToString());
            lblName.SetPlayerName(player?.Name ?? "");
            avatar.Show(player?.AvatarID);
            // A place that nobody holds shows no prize, even when the tournament has a reward for
            // it.
            prize.Show(player == null ? null : reward);
        }
    }
}
