using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A mission of a turret stage: what it wants, what it pays and, after the ride, whether it was done.</summary>
public sealed class MissionElementTurret : Component
{
    private const float MissedOpacity = 0.5f;

    private Label lblDescription = null!;
    private RewardCell cell = null!;

    /// <summary>Fills a strip, best some 64 units high.</summary>
    internal static MissionElementTurret In(Area strip, bool isResult)
    {
        var row = strip.Own(nameof(MissionElementTurret));
        var element = row.Node.Get<MissionElementTurret>() ?? row.Node.Add(new MissionElementTurret());
        row.Plate(static (width, height) => new WellPlate(width, height));
        row = row.Inset(12, 6);
        element.cell = new RewardCell(row, isResult ? (VQSpriteData.eVQSprite.icon_check, VQSpriteData.eVQSprite.choose_no) : null);
        row.Text(out element.lblDescription, TextStyles.Quiet, 24, TextAlign.Left);
        return element;
    }

    public void Refresh(GMTurret gm, int idx)
    {
        lblDescription.SetText(gm.missions[idx].GetDescription(gm));
        if (idx < gm.rewards.Count) cell.Show(gm.rewards[idx]);
    }

    public void SetCompleted(bool completed)
    {
        lblDescription.Color = lblDescription.Color with { A = completed ? 1 : MissedOpacity };
        cell.SetCompleted(completed);
    }
}
