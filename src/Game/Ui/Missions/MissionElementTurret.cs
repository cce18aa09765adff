using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A mission of a turret stage: its goal, its reward and, after the ride, whether it was finished.</summary>
public sealed class MissionElementTurret : Component
{
    private const float MissedOpacity = 0.5f;

    /// <summary>The same words in the same place, bright and faint; one of them shows.</summary>
    private Label lblDescriptionYes = null!, lblDescriptionNo = null!;
    private VQSprite vqKind = null!;
    private RewardCell cell = null!;

    /// <summary>The stage, and which of its missions this is.</summary>
    public GMTurret? gm { get; private set; }
    public int idx { get; private set; }

    /// <summary>Lays the row out in a strip, ideally about 64 units high.</summary>
    internal static MissionElementTurret In(Area strip, bool isResult)
    {
        var row = strip.AsNode(nameof(MissionElementTurret));
        var element = row.Node.Get<MissionElementTurret>() ?? row.Node.Add(new MissionElementTurret());
        row.Plate(static (width, height) => new WellPlate(width, height));
        row = row.Inset(12, 6);
        element.cell = new RewardCell(row, isResult ? (VQSpriteData.eVQSprite.icon_check, VQSpriteData.eVQSprite.choose_no) : null);
        row.CutLeft(row.Height * 0.8f, 12).Icon(out element.vqKind);
        row.Text(out element.lblDescriptionYes, TextRole.Message, TextAlign.Left);
        row.Text(out element.lblDescriptionNo, TextRole.Message, TextAlign.Left);
        element.lblDescriptionNo.Color = element.lblDescriptionNo.Color with { A = MissedOpacity };
        element.lblDescriptionNo.Node.SetActive(!element.lblDescriptionYes.Node.ActiveSelf);
        return element;
    }

    public void Refresh(GMTurret gm, int idx)
    {
        (this.gm, this.idx) = (gm, idx);
        vqKind.Set(MissionPictures.Of(gm.missions[idx]));
        string description = gm.missions[idx].GetDescription(gm);
        lblDescriptionYes.SetText(description);
        lblDescriptionNo.SetText(description);
        if (idx < gm.rewards.Count) cell.Show(gm.rewards[idx]);
    }

    public void SetCompleted(bool completed)
    {
        lblDescriptionYes.Node.SetActive(completed);
        lblDescriptionNo.Node.SetActive(!completed);
        cell.SetCompleted(completed);
    }
}
