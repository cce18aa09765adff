/*
 * Lays out the end of a duel: a title band, the two duelists at the sides, and the crates above
 * the continue button between them. Show fills the panels through Refresh and then plays one of
 * two clips, chosen by the winner. That clip scales both panels and calls Crown on the winning
 * Duelist, which brings up the banner and the stars.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Results_Pvp
{
    /// <summary>
    /// The same movement with the roles swapped. The names are the node paths on which the clip
    /// works.
    /// </summary>
    private static readonly TrackClip playerWins = Crowning("player", "opponent"), opponentWins = Crowning("opponent", "player");

    private Label lbl_title = null!, lbl_mission = null!;
    private Duelist player = null!, opponent = null!;
    private GUI_Crate_Reward crateReward = null!;
    private Button btn_continue = null!;
    private AnimationPlayer ani_win = null!;

    /// <summary>The winner's panel swells under its banner, and the loser's steps back.</summary>
    private static TrackClip Crowning(string winner, string loser) => new TrackClip(1)
        .Scale(winner + "/body", Ease.Smooth, (0.3f, Vector3.One), (0.45f, new(1.1f, 1.1f, 1)), (0.7f, Vector3.One))
        .Scale(loser + "/body", Ease.Smooth, (0.3f, Vector3.One), (0.7f, new(0.88f, 0.88f, 1)))
        .Call<Duelist>(0.35f, winner, static duelist => duelist.Crown());

    protected override void Layout(Area screen)
    {
        (isPopup, NeedPopupBG, Enable3DCamera) = (false, false, true);
        screen.Solid();
        var title = screen.CutTop(104, 0);
        title.Color(Color.Rgb(0x0A070C).WithAlpha(0.8f));
        title = title.Inset(Area.Margin, 6);
        title.CutTop(56, 0).Text(out lbl_title, TextRole.Title);
        title.Text(out lbl_mission, TextRole.Name);

        var room = screen.Inset(Area.Margin);
        // The strip is dropped on purpose: only its height counts, as it pushes the panels down.
        room.CutTop(52, 0);
        // A room 1000 wide would give 220 and is raised to 250; 1300 gives 286; 2000 would give
        // 440 and is held at 330.
        float width = Math.Clamp(room.Width * 0.22f, 250, 330);
        room.CutLeft(width).CutTop(480).Put(out player);
        // Both sides are cut before the button and the crates, which therefore share the column
        // that is left.
        room.CutRight(width).CutTop(480).Put(out opponent);
        room.CutBottom(92).Middle(400, 92).Button(out btn_continue, "RIVALS_continue", PlateColor.Yellow, Key.Enter).Node.SetActive(false);
        room.CutBottom(200).CrateStrip(out crateReward, 130);
        // An existing player is kept, so a repeated layout does not add a second one.
        // AnimateWinner builds the clip names from 1 or 2, and they must match these.
        ani_win = Node.Get<AnimationPlayer>()
            ?? Node.Add(new AnimationPlayer().Add("GUI_Results_PVP_Win1", playerWins).Add("GUI_Results_PVP_Win2", opponentWins));
    }

    /// <summary>One side of the duel.</summary>
    private sealed class Duelist : Widget
    {
        private Node go_winner = null!;
        private Burst stars = null!;
        private Face avatar = null!;
        private RankBadge badge = null!;
        private Label lbl_name = null!, lbl_rankName = null!, lbl_score = null!, lbl_missionText = null!, lbl_skull_count = null!;

        protected override void Layout(Area area)
        {
            // Plate, texts and banner are all built within the body, so they scale together.
            var panel = area.Body();
            panel.Plate(static (width, height) => new PanelPlate(width, height));
            var room = panel.Inset(18, 18);
            room.CutTop(14, 0);
            var top = room.CutTop(116, 4).Columns(2, 4);
            top[0].Inset(4).Put(out avatar);
            top[1].Put(out badge);
            room.CutTop(44, 0).PlayerName(out lbl_name, TextRole.Heading, TextAlign.Center);
            room.CutTop(30, 8).Text(out lbl_rankName, TextRole.Body.Soft);
            lbl_skull_count = room.CutBottom(60, 8).IconText(icon_skull_1, "", TextRole.LargeValue);
            var score = room.Well(8, 8);
            score.CutBottom(32, 0).Text(out lbl_missionText, TextRole.Body);
            // Takes what the mission's text has left of the well.
            score.Text(out lbl_score, TextRole.Jackpot);

            // Set around the panel's top edge and 20 wider than the panel, so that the banner
            // overhangs it.
            var above = panel.At(0, panel.Height / 2 + 8, panel.Width + 20, 76).InFront("above");
            above.Stamped(out go_winner).Text("ARENA_winner", TextRole.Banner);
            stars = above.AsNode("stars").Burst(star_gold);
            (stars.Count, stars.Size, stars.Speed, stars.Seconds) = (24, 38, 520, 1);
        }

        /// <summary>
        /// The two duelists get opposite values of won, which decides the score's color and the
        /// number of skulls.
        /// </summary>
        public void Show(string name, int avatarID, PVPTournamentRange range, Mission_PVP mission, float score, bool won)
        {
            lbl_name.SetPlayerName(name);
            avatar.Show(avatarID);
            badge.Show(range, lbl_rankName);
            lbl_score.SetText(Util.Colorize(mission.Format(score), won ? WinnerColor : LoserColor));
            lbl_missionText.SetText(mission.GetParamString_Results());
            lbl_skull_count.SetText("x" + GMPvP.SkullsFor(won));
        }

        public void Crown()
        {
            // Reached from the clip at 0.35 s, while the panel is swelling. The loser's clip track
            // has no such call.
            go_winner.SetActive(true);
            stars.Play();
            Click(SoundManager.eSoundClip2D.GUI_PopUp_Hit_02);
        }
    }
}
