/*
 * Builds the board of the daily rewards: a large pad for today on the left, four smaller pages in
 * the middle and a special one on the right. The pages land in dailyItems by their distance from
 * today, the order in which InitCards fills them. The opening clip finds the pages and the button
 * by node name, so names in the clip and in Layout must agree.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_DailyBonus
{
    /// <summary>
    /// One page for today, two rows of two and the special one. tilts needs this many entries and
    /// places must yield as many, or the loop in Layout runs out of range.
    /// </summary>
    private const int Days = 6;

    /// <summary>Today's page hangs straight; the others were pinned up in a hurry.</summary>
    private static readonly float[] tilts = [0, 2, -1.5f, -2, 1.5f, -2];

    /// <summary>The board drops in, then the pages spring up one after the other, and at last the button.</summary>
    private static readonly TrackClip opening = Enumerable.Range(0, Days).Aggregate(
        new TrackClip(0.85f).Position("", Ease.Smooth, (0, new(0, 760, 0)), (0.22f, new(0, -16, 0)), (0.3f, Vector3.Zero))
            .Scale(nameof(btn_claim), Ease.Smooth,
                (0, new(0.01f, 0.01f, 1)), (0.6f, new(0.01f, 0.01f, 1)), (0.76f, new(1.06f, 1.06f, 1)), (0.85f, Vector3.One)),
        static (clip, day) => clip.Scale($"day{day}", Ease.Smooth,
            (0.2f + day * 0.08f, new(0.01f, 0.01f, 1)), (0.34f + day * 0.08f, new(1.08f, 1.08f, 1)), (0.42f + day * 0.08f, Vector3.One)));

    private readonly GUI_DailyBonusItem[] dailyItems = new GUI_DailyBonusItem[Days];
    private AnimationPlayer animShow = null!;
    private Button btn_claim = null!;
    private Label lbl_next = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 1000, 660, "DAILY_title", PlateColor.Red).Inset(-16, -10);
        hideTo = Side.Top;
        // Page n grows from 0.2 + 0.08n to 0.42 + 0.08n seconds. Page 5 thus starts at 0.6 and
        // rests at 0.82, just inside the clip's 0.85; more pages would need a longer clip.
        animShow = Clips.On(goAnim!, ShowClip, opening);
        panel.Plate(static (width, height) => new PinboardPlate(width, height));
        var board = panel.Inset(30, 28);

        var today = board.CutLeft(330, 26);
        today.CutBottom(80, 18).Button(out btn_claim, "QUESTS_claim", PlateColor.Yellow, Key.Enter);
        btn_claim.IsHighlighted = true;
        today.Plate(static (width, height) => new CalendarPadPlate(width, height));
        today.CutTop(CalendarPadPlate.Top, 0);
        today.CutBottom(CalendarPadPlate.Bottom, 0);
        today = today.Inset(CalendarPadPlate.Side, 0);
        // Laid out before the pages, so today's page covers it until it is torn off.
        today.Inset(24).Text(out lbl_next, PaperText.Heading);

        var hint = board.CutBottom(52, 20).Inset(10, 0);
        hint.Paper(name: "hint");
        hint.Inset(14, 6).Text("DAILY_hint", PaperText.Caption);
        var special = board.CutRight(206, 22).Middle(206, 340);
        Area[] places = [today, .. board.Rows(2, 22).SelectMany(static row => row.Columns(2, 18)), special];
        for (int i = 0; i < Days; i++) places[i].Put(out dailyItems[i], $"day{i}").Node.LocalEuler = new Vector3(0, 0, tilts[i]);
    }
}
