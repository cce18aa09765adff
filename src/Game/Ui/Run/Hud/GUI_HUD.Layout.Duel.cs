/*
 * Lays out the duel's share of the HUD: two score rows at the upper right, the title strip that
 * opens the duel, and the place of the combo. PlaceDuel fills the fields that ShowPVPMission and
 * ShowDuel work on, so a layout pass must come before DuelRow.Show and SetLeading. ComboPlace
 * depends on the kind of mission, which is why SetupPVPHUD lays out again once it knows that the
 * combo counts.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_HUD
{
    /// <summary>
    /// Two rows with their gaps take 2 * (72 + 6) = 156 units. ComboPlace uses the same sum, which
    /// puts the top of its box 161 units below the upper edge, 5 below the rows.
    /// </summary>
    private const float DuelRowHeight = 72, DuelRowGap = 6;

    private readonly DuelRow pvpPlayer = new(), pvpOpponent = new();
    private Node go_pvp = null!, go_pvpRanking = null!, tr_pvpMissionTitleBG = null!;
    private Label lbl_pvpMissionTitle = null!;

    private void PlaceDuel(Area screen)
    {
        var duel = screen.AsNode(out go_pvp);
        // Inset(0) gives a separate area to cut from, because the title below still needs the full
        // width.
        var ranking = duel.Inset(0).CutRight(Math.Min(duel.Width / 2 - FreeAtHorizon, 380)).AsNode(out go_pvpRanking);
        pvpPlayer.Place(ranking.CutTop(DuelRowHeight, DuelRowGap).AsNode("go_pvpPlayerInfo"), PlateColor.Blue);
        pvpOpponent.Place(ranking.CutTop(DuelRowHeight, DuelRowGap).AsNode("go_pvpOpponentInfo"), PlateColor.Red);

        // Outside go_pvpRanking, so that ShowPVPMission can show the title while the rows are
        // hidden.
        var title = duel.Middle(Math.Min(duel.Width, 900), 120, 0, 190).AsNode(out tr_pvpMissionTitleBG);
        title.Plate(static (width, height) => new StripPlate(width, height));
        title.CutTop(10, 0).Plate(static (width, height) => new HazardPlate(width, height));
        title.CutBottom(10, 0).Plate(static (width, height) => new HazardPlate(width, height));
        title.Inset(24, 8).Text(out lbl_pvpMissionTitle, TextRole.Shout.Gold);
        tr_pvpMissionTitleBG.SetActive(false);
    }

    /// <summary>On the left, but below both scores in a duel that the combo decides.</summary>
    private Area ComboPlace(Area screen) => HasDuelCombo
        ? screen.At((screen.Width - ComboWidth) / 2 - 60, screen.Height / 2 - 2 * (DuelRowHeight + DuelRowGap) - 90, ComboWidth, 170)
        : screen.At((ComboWidth - screen.Width) / 2, screen.Height / 2 - 196, ComboWidth, 170);

    /// <summary>One driver: face, name, score, and what the score counts.</summary>
    private sealed class DuelRow
    {
        public Node go = null!;
        public Label lbl_score = null!;
        private Label lbl_name = null!, lbl_scoreType = null!;
        private GUI_Avatar? avatar;
        private Quad lead = null!;

        public void Place(Area row, PlateColor color)
        {
            go = row.Node;
            row.Plate(static (width, height) => new StripPlate(width, height));
            lead = row.CutRight(8, 10).Color(leading, "lead");
            var face = row.CutLeft(row.Height, 10).AsNode("face");
            face.Plate((width, height) => new NamePlate(width, height, color));
            // Later layout passes keep the avatar that the first one made.
            avatar ??= GUI_Avatar.Create(face.Node, face.Height - 10);
            row.CutRight(row.Width * 0.45f, 4).Text(out lbl_score, TextRole.Shout, TextAlign.Right).EvenDigits = true;
            // The point is for duels counted in seconds, which SetFormattedScore writes with one
            // decimal.
            lbl_score.Expected = Figures + ".";
            row = row.Inset(0, 7);
            row.CutTop(32, 0).Text(out lbl_name, TextRole.SmallValue, TextAlign.Left).Markup = false;
            row.Text(out lbl_scoreType, TextRole.Note, TextAlign.Left);
        }

        public void Show(string name, int avatarID, Mission_PVP mission)
        {
            lbl_name.SetPlayerName(name);
            // A placeholder: the last shown scores start at -1, so the first ShowDuel writes the
            // real ones.
            lbl_score.SetText("0");
            lbl_scoreType.SetText(mission.GetParamString());
            avatar?.Init(avatarID);
        }

        public void SetLeading(bool leads) => lbl_score.Color = lead.Color = leads ? leading : trailing;
    }
}
