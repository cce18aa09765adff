namespace Sorvik.Game;

/// <summary>The board beside the road on which a league group's ranking stands.</summary>
public sealed class Scoreboard : Widget
{
    public readonly RankingSlot[] rankingSlots = [.. Enumerable.Range(0, RankingSlot.GroupSize).Select(static _ => new RankingSlot())];

    protected override void Layout(Area area)
    {
        // The board's posts reach down out of the window.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            area.At(side * area.Width * 0.32f, -area.Height / 2, 30, 90)
                .Plate(static (width, height) => new NamePlate(width, height, PlateColor.Steel));
        area.Plate(static (width, height) => new PanelPlate(width, height));
        foreach (var (slot, row) in rankingSlots.Zip(area.Inset(16, 15).Rows(rankingSlots.Length, 2))) slot.Place(row);
    }

    protected override void Wire() => Show(null);

    /// <param name="rows">Null empties the board.</param>
    public void Show(List<RankData>? rows)
    {
        for (int i = 0; i < rankingSlots.Length; i++) rankingSlots[i].Set(rows?.ElementAtOrDefault(i), rows?.Count ?? 0);
    }
}
