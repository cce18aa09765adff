/*
 * Fills a leaderboard row by row. Layout places only the first row, whose position anchors the
 * rest; Set, run as a coroutine, creates the others below it and starts a shake on each. Every row
 * holds a normal and a highlighted version of its cells, and its own Set shows one of them.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A leaderboard whose rows arrive one after another, each with a shake. It fills its area from the top.</summary>
public sealed class GUI_RankingList : Widget
{
    private const float RowDelay = 0.05f, ShakeSpeed = 10, ShakeIntensity = 5;

    private readonly List<GUI_RankingListSlot> slots = [];
    private GUI_RankingListSlot rankSlot = null!;
    /// <summary>
    /// Kept from Layout, because Set creates the further rows later and they must be as wide as the
    /// first.
    /// </summary>
    private float width;

    /// <summary>From one row to the next. Its rows are as high as this is when it is first placed.</summary>
    public int rankSlotHeight { get; init; } = 44;

    public IEnumerator<Wait> Set(List<Leaderboard.Score> scores)
    {
        var first = rankSlot.Node.LocalPosition;
        foreach (var (index, score) in scores.Index())
        {
            var row = index == 0 ? rankSlot : Area.Around(Node, width, rankSlotHeight).Put(out GUI_RankingListSlot _, $"rankSlot{index}");
            // Counted from the first row, not from the one before, which may still be shaking.
            // With a height of 44, row 3 lies 132 below the first.
            row.Node.LocalPosition = first with { Y = first.Y - rankSlotHeight * index };
            // Without a social plugin or a signed-in player the pattern fails, and no row is lit.
            bool isMe = PluginManager.social?.GetMe() is { } me && me == score.friend;
            row.Set(index, "#" + Util.FormatCash((int)score.rank), score.friend?.name ?? "", Util.FormatCash((int)score.score), isMe);
            slots.Add(row);
            // Not awaited, so shakes overlap: the next row follows after 0.05 seconds, and 20 rows
            // take about one second.
            Run(GUIAnimation.PlayShake(row.Node, ShakeSpeed, ShakeIntensity));
            yield return Wait.Seconds(RowDelay);
        }
    }

    protected override void Layout(Area area)
    {
        width = area.Width;
        area.CutTop(rankSlotHeight).Put(out rankSlot);
    }

    protected override void OnDestroyed()
    {
        // The first entry is the row that Layout placed; only the rows created by Set are
        // destroyed here.
        foreach (var row in slots.Skip(1)) row.Node.Destroy();
        slots.Clear();
    }
}

/// <summary>One row of the <see cref="GUI_RankingList"/>; the player's own is lit.</summary>
public sealed class GUI_RankingListSlot : Widget
{
    private Node goNormal = null!, goHighlight = null!, goNormalBackground = null!;
    private Label lbl_rank = null!, lbl_name = null!, lbl_value = null!, lbl_rank2 = null!, lbl_name2 = null!, lbl_value2 = null!;

    /// <summary>
    /// Writes only to the labels of the version that is shown; the hidden ones keep their old text.
    /// </summary>
    public void Set(int idx, string rank, string name, string value, bool highlighted)
    {
        goHighlight.SetActive(highlighted);
        goNormal.SetActive(!highlighted);
        // Rows with an even index get a background, which makes stripes. It belongs to the normal
        // version, so a lit row does not need it.
        if (!highlighted) goNormalBackground.SetActive(idx % 2 == 0);
        (highlighted ? lbl_rank2 : lbl_rank).SetText(rank);
        (highlighted ? lbl_name2 : lbl_name).SetText(name);
        (highlighted ? lbl_value2 : lbl_value).SetText(value);
    }

    protected override void Layout(Area area)
    {
        var normal = area.AsNode(out goNormal);
        normal.AsNode(out goNormalBackground).Well();
        Cells(normal, TextRole.SmallValue, out lbl_rank, out lbl_name, out lbl_value);
        var lit = area.AsNode(out goHighlight);
        lit.Plate(static (width, height) => new NamePlate(width, height, PlateColor.Yellow));
        Cells(lit, TextRole.SmallValue.OnYellow, out lbl_rank2, out lbl_name2, out lbl_value2);
        goHighlight.SetActive(false);
    }

    private static void Cells(Area row, TextRole role, out Label rank, out Label name, out Label value)
    {
        row = row.InFront("cells").Inset(14, 4);
        // Rank and value take fixed widths first and the name gets the rest: a row 600 wide leaves
        // 600 - 28 - 100 - 170 = 302 for it.
        row.CutLeft(100).Text(out rank, role, TextAlign.Left);
        row.CutRight(170).Text(out value, role, TextAlign.Right);
        // Names are free text, so markup is off and they show exactly as written.
        row.Text(out name, role, TextAlign.Left).Markup = false;
    }
}
