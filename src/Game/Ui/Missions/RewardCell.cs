using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The right end of a row of a challenge or turret stage: what it pays, and whether that was won.</summary>
internal sealed class RewardCell
{
    private const float MissedOpacity = 0.4f;

    private readonly VQSprite vqRewardIcon;
    private readonly Label lblRewardValue;
    private readonly Node? goYes, goNo;

    /// <summary>Cuts its space off the right of a row. <paramref name="marks"/> is null on start screens, which show no result.</summary>
    public RewardCell(Area row, (VQSpriteData.eVQSprite Yes, VQSpriteData.eVQSprite No)? marks)
    {
        if (marks is { } icons)
        {
            var mark = row.CutRight(row.Height, 10);
            goYes = Mark(mark, nameof(goYes), icons.Yes);
            goNo = Mark(mark, nameof(goNo), icons.No);
        }
        row.CutRight(96, 12).Text(out lblRewardValue, TextRole.Value, TextAlign.Left);
        row.CutRight(row.Height, 8).Icon(out vqRewardIcon);
    }

    private static Node Mark(Area place, string name, VQSpriteData.eVQSprite icon)
    {
        var mark = place.AsNode(name);
        mark.Icon(icon);
        return mark.Node;
    }

    /// <summary>There is room for one item; of several the last one stays.</summary>
    public void Show(DReward reward)
    {
        foreach (var (item, amount) in reward.Items) GUI_2D.Instance?.SetRewardGUI(item, amount, vqRewardIcon, lblRewardValue, null,
            shortenFormat: false);
    }

    public void SetCompleted(bool completed)
    {
        goYes?.SetActive(completed);
        goNo?.SetActive(!completed);
        // A prize that was missed must not look like one that was won.
        vqRewardIcon.Node.Get<Quad>()?.Grey = completed ? 0 : 1;
        lblRewardValue.Color = Color.White.WithAlpha(completed ? 1 : MissedOpacity);
    }
}
