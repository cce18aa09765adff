using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One benefit of a VIP level in a list of all of them.</summary>
internal sealed class BenefitRow : Widget
{
    /// <summary>The height of a row, the gap included.</summary>
    public const float Pitch = 54;

    /// <summary>The height of a level's list, with two benefits side by side.</summary>
    public static float HeightOf(VIPSystem.VIPLevel? level) => ((level?.Benefits.Count() ?? 0) + 1) / 2 * Pitch;

    private VQSprite picture = null!;
    private Label lblName = null!, lblValue = null!;
    private Node goNew = null!;

    /// <param name="isNew">Marks what the level before has less of.</param>
    public void Refresh(VIPBenefit benefit, bool isNew)
    {
        picture.Set(benefit.Icon);
        lblName.SetText(benefit.Name);
        lblValue.SetText(benefit.Value);
        goNew.SetActive(isNew);
    }

    /// <summary>Shows all benefits of a level, those first that it improves.</summary>
    public static void Show(DataList<BenefitRow> rows, VIPSystem.VIPLevel level)
    {
        var gained = level.Gains.Select(static gain => gain.Icon).ToHashSet();
        rows.EmptyText = "VIP_nothing";
        rows.Show(level.Benefits.OrderByDescending(benefit => gained.Contains(benefit.Icon)),
            (row, benefit) => row.Refresh(benefit, gained.Contains(benefit.Icon)));
    }

    protected override void Layout(Area area)
    {
        area = area.Well(8, 4);
        area.CutLeft(area.Height, 8).Icon(out picture);
        area.CutRight(24, 4).AsNode(out goNew).Middle(24, 24).Icon(VQSpriteData.eVQSprite.icon_upgrade2);
        area.CutRight(78, 6).Text(out lblValue, TextRole.SmallValue.Gold, TextAlign.Right);
        area.Text(out lblName, TextRole.Body, TextAlign.Left);
    }
}
