using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>An item and its amount: side by side, or one over the other in a cell that is not wide. Empty without a prize.</summary>
public sealed class PrizeCell : Widget
{
    /// <summary>
    /// The largest text for the room beside the icon. The longest amounts, such as "x4,400", just fit at that size, so that none has to be
    /// made smaller than a shorter one in the next row.
    /// </summary>
    private const float SizeToWidth = 0.36f;

    private Node goPrize = null!;
    private Label lblNone = null!;

    public VQSprite icon = null!;
    public Label lbl_reward = null!;

    protected override void Layout(Area area)
    {
        area.Text(out lblNone, TextRole.SmallValue.Soft);
        area = area.AsNode(out goPrize);
        if (area.Width > area.Height * 1.6f)
        {
            area.CutLeft(area.Height, 4).Icon(out icon);
            float size = MathF.Min(40, MathF.Min(area.Height * 0.74f, area.Width * SizeToWidth));
            area.Text(out lbl_reward, TextStyles.Display, size, TextAlign.Left);
            return;
        }
        float line = Math.Clamp(area.Height * 0.36f, 22, 36);
        area.CutBottom(line, 0).Text(out lbl_reward, TextStyles.Display, line - 2);
        area.Icon(out icon);
    }

    protected override void Wire() => goPrize.SetActive(false);

    /// <summary>There is room for one item: the first of the reward.</summary>
    public void Show(DReward? reward)
    {
        var (item, amount) = reward?.GetFirstItem() ?? default;
        goPrize.SetActive(item != null && amount > 0);
        lblNone.SetText(goPrize.ActiveSelf ? "" : "–");
        if (item != null && amount > 0) Screens.SetRewardGUI(item, amount, icon, lbl_reward, null, shortenFormat: true);
    }
}
