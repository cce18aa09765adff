using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A star of a challenge: its reward and, after the run, whether it was won.</summary>
public sealed class MissionElementChallenge : Component
{
    private VQSprite[] stars = [];
    private RewardCell cell = null!;

    public int idx { get; private set; }
    public DReward? reward { get; private set; }

    /// <summary>Lays the row out in a strip, ideally about 64 units high. Stars are indexed from 0.</summary>
    internal static MissionElementChallenge In(Area strip, int idx, bool isResult)
    {
        var row = strip.AsNode(nameof(MissionElementChallenge));
        var element = row.Node.Get<MissionElementChallenge>() ?? row.Node.Add(new MissionElementChallenge());
        element.idx = idx;
        row.Plate(static (width, height) => new WellPlate(width, height));
        row = row.Inset(12, 6);
        element.cell = new RewardCell(row, isResult ? (VQSpriteData.eVQSprite.icon_check, VQSpriteData.eVQSprite.choose_no) : null);
        element.stars = new VQSprite[idx + 1];
        for (int i = 0; i <= idx; i++)
            row.CutLeft(row.Height * 0.8f, 4).Icon(out element.stars[i], VQSpriteData.eVQSprite.star_gold, $"star{i}");
        return element;
    }

    public void Refresh(DReward reward)
    {
        this.reward = reward;
        cell.Show(reward);
    }

    public void SetCompleted(bool completed)
    {
        foreach (var star in stars) star.Set(completed ? VQSpriteData.eVQSprite.star_gold : VQSpriteData.eVQSprite.star_grey);
        cell.SetCompleted(completed);
    }
}
