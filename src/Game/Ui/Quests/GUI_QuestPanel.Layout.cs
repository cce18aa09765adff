/*
 * Lays out a quest's row in one of two shapes: a low note, or a tall poster when IsLimited is set.
 * Both stack sheets of paper for the quest's states and keep one place at the right for the button
 * or the stamp. Nothing here depends on the quest itself; Refresh later fills the labels and
 * switches the nodes on and off. Fields that only one shape creates stay null in the other, so
 * code using them has to check.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_QuestPanel
{
    /// <summary>The button's distance from the row's center, and its width.</summary>
    private const float ButtonX = 380, ButtonWidth = 172;

    private Label lblIndex = null!, lblName = null!, lblDescription = null!, lblRemaining = null!, lblMax = null!, lblRewardValue = null!;
    private Node goActive = null!, goHighlightActive = null!, goToBeClaim = null!, goHighlightClaim = null!, goCompleted = null!;
    private VQSprite vqRewardIcon = null!;
    private Button btnGo = null!, btnClaim = null!;
    private Gauge progress = null!;

    // vqKind exists only on a small note; the other fields only on a limited quest's poster.
    private VQSprite? vqKind;
    private StillPicture? photo;
    private Node? goActiveLimited;
    private Label? lblLimitedTime;
    private Quad? lblAnim;

    protected override void Layout(Area row)
    {
        // The darker paper at the bottom is what shows of a claimed quest.
        row.Paper().Color = new Color(0.62f, 0.6f, 0.58f);
        // The sheets lie on top of each other in the order they are added, so the yellow one for a
        // claimable quest covers those before it.
        row.AsNode(out goActive).Paper();
        row.AsNode(out goHighlightActive).Paper().Color = new Color(1.05f, 1, 0.78f);
        row.AsNode(out goHighlightClaim).Paper(PaperColor.Yellow);

        // Measured from the row's center, so the button spans 294 to 466 across. On a poster, 250
        // high, it lies between -102 and -38, just below the prize box, which ends at 125 - 10 -
        // 142 = -27.
        var button = row.At(ButtonX, IsLimited ? -70 : 0, ButtonWidth, 64);
        var room = row.Inset(14, 10);
        // Takes the button's strip out of room, so that no text runs beneath it. Only the poster
        // uses the strip, for its prize.
        var right = room.CutRight(ButtonWidth + 4);
        if (IsLimited) LayOutPoster(row, room, right);
        else LayOutNote(room);

        // The go button, the claim button and the stamp share this place; Refresh picks between
        // them by activating their nodes.
        button.Button(out btnGo, "QUESTS_go", PlateColor.Steel);
        button.AsNode(out goToBeClaim).Button(out btnClaim, "QUESTS_claim", PlateColor.Yellow);
        btnClaim.IsHighlighted = true;
        var stamp = button.AsNode(out goCompleted);
        goCompleted.LocalEuler = new(0, 0, 6);
        Clips.WhenShown(goCompleted, "stamp", Clips.Stamp);
        stamp.Body().IconText(icon_check, "QUESTS_claimed", TextRole.Value.Green, iconSize: 46);
        row.Pin(22 - row.Width / 2);
    }

    private void LayOutNote(Area room)
    {
        room.CutLeft(34, 2).Text(out lblIndex, PaperText.Caption);
        room.CutLeft(64, 10).Icon(out vqKind);
        var reward = room.CutRight(128, 12).Inset(0, 6).Well(6, 4);
        reward.CutLeft(52, 4).Icon(out vqRewardIcon);
        reward.Text(out lblRewardValue, TextRole.SmallValue);
        LayOutProgress(room.CutRight(124, 12).Middle(124, 48), barHeight: 15);
        room.CutTop(30, 0).Text(out lblName, PaperText.Heading, TextAlign.Left);
        room.Text(out lblDescription, PaperText.Sentence, TextAlign.Left);
    }

    private void LayOutPoster(Area row, Area room, Area right)
    {
        const float barHeight = 22;
        var picture = room.CutLeft(250, 20).Inset(0, 6);
        // Empty until Refresh sets the picture that belongs to the quest.
        photo = picture.Still(null);
        var prize = right.CutTop(142).Well(8, 6);
        prize.CutBottom(34, 0).Text(out lblRewardValue, TextRole.Value);
        prize.TurningRays(150).Color = new Color(1, 0.75f, 0.25f, 0.6f);
        prize.Icon(out vqRewardIcon);

        var title = room.CutTop(52, 0);
        title.CutLeft(38, 2).Text(out lblIndex, PaperText.Title);
        title.Text(out lblName, PaperText.Title, TextAlign.Left);
        room.CutTop(56, 4).Text(out lblDescription, PaperText.Message, TextAlign.Left);
        var time = room.CutBottom(42, 8).CutLeft(230).AsNode(out goActiveLimited);
        time.Plate(static (width, height) => new TapePlate(width, height, PlateColor.Red));
        lblLimitedTime = time.Inset(12, 3).IconText(icon_timer, "", TextRole.SmallValue);
        // The glint that sweeps along the progress bar: its way counts from an object of its own.
        float bar = room.Center.Y + (barHeight - room.Height) / 2;
        // bar has to be computed before this call, because the cuts inside it shrink room itself.
        LayOutProgress(room, barHeight);
        // Subtracting glintFrom.Y cancels the offset that Step gives the glint. With the bar 80
        // below the row's center, this node sits at -80 + 35 = -45, and the glint at -45 - 35 =
        // -80, on the bar.
        lblAnim = row.At(0, bar - glintFrom.Y - row.Center.Y, 150, 30).AsNode("glint")
            .Plate(static (_, _) => new SpotPlate(), nameof(lblAnim));
        (lblAnim.Adds, lblAnim.Size) = (true, new(150, 30));
    }

    private void LayOutProgress(Area area, float barHeight)
    {
        // The bar takes the bottom edge. Above it the two labels are aligned towards each other,
        // so they read as one text such as "3 / 10".
        area.CutBottom(barHeight, 0).Bar(out progress, PlateColor.Green);
        var halves = area.Columns(2, 5);
        halves[0].Text(out lblRemaining, PaperText.Caption, TextAlign.Right);
        halves[1].Text(out lblMax, PaperText.Caption, TextAlign.Left);
    }
}
