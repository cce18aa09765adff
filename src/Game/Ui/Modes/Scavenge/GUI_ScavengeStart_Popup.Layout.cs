/*
 * Builds the popup's widgets, which Show and Refresh fill and Wire connects. Layout reads
 * offersVideo, so Refresh decides that before it calls MakeLayout, and sets the chance texts
 * afterwards. Rows are cut from the bottom of the panel upwards, and the description takes
 * whatever is left.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_ScavengeStart_Popup
{
    /// <summary>The tutorial points at it.</summary>
    public Node goStartVideo = null!;

    private Button btnClose = null!, btnStart = null!, btnStartVideo = null!;
    private Snapshot snapshot = null!;
    private Label lblName = null!, lblAbout = null!, lbl_duration = null!;
    private Label lbl_chance = null!, lbl_chance_plus = null!, lbl_video_extra_chance = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 940, 560, "", PlateColor.Red);
        lblName = TitleLabel;
        CloseButton(out btnClose);
        panel.CutLeft(400, 22).Inset(4, 6).Put(out snapshot);

        // Cut first, so the video row lies at the bottom with the plain one above it; without an
        // offer the plain row takes the bottom and the description gains the space.
        if (offersVideo) PlaceVideo(panel.CutBottom(92, 12));
        var plain = panel.CutBottom(92);
        Chance(plain.CutLeft(124, 10).AsNode("without video")).Text(out lbl_chance, TextRole.LargeValue.Gold);
        plain.Button(out btnStart, "EXPEDITION_send", PlateColor.Yellow, Key.Enter);

        panel.CutBottom(56).Fact("EXPEDITION_time").Text(out lbl_duration, TextRole.Value, TextAlign.Right);
        panel.Text(out lblAbout, TextRole.Message, TextAlign.Left);
    }

    private void PlaceVideo(Area row)
    {
        Chance(row.CutLeft(124, 10).AsNode("with video")).Text(out lbl_chance_plus, TextRole.LargeValue.Green);
        var face = row.AsNode(out goStartVideo).ButtonFace(out btnStartVideo, PlateColor.Violet, Key.V);
        face.CutLeft(60, 8).Icon(icon_video_big);
        face.CutTop(face.Height * 0.42f, 0).Text("RESULTS_video", TextRole.Caption, TextAlign.Left);
        face.Text(out lbl_video_extra_chance, TextRole.Value, TextAlign.Left);
    }

    /// <summary>
    /// Returns the room left under the caption, where each caller places its own label. Both
    /// callers cut the cell 124 wide, which keeps the two chances in line.
    /// </summary>
    private static Area Chance(Area cell)
    {
        var room = cell.Well(6, 8);
        room.CutTop(24, 0).Text("EXPEDITION_chance", TextRole.Note);
        return room;
    }
}
