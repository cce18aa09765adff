using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class MissionElement
{
    /// <summary>The button that skips the mission for gold; null on screens without skipping.</summary>
    public GUI_BuyButton? btn_skip;

    private Node goInProgress = null!, goCompleted = null!;
    private Label txt_title = null!, txt_remaining_value = null!;
    private Gauge pb_progress = null!;
    private VQSprite vqKind = null!;

    /// <summary>Lays the row out in a strip, ideally about 84 units high.</summary>
    internal static MissionElement In(Area strip, bool canSkip)
    {
        var row = strip.AsNode(nameof(MissionElement));
        var element = row.Node.Get<MissionElement>() ?? row.Node.Add(new MissionElement());
        element.Place(row, canSkip);
        return element;
    }

    private void Place(Area row, bool canSkip)
    {
        row.Plate(static (width, height) => new WellPlate(width, height));
        row = row.Inset(12, 8);
        row.CutLeft(row.Height * 0.8f, 12).Icon(out vqKind);

        // The button and the tick share a place: a mission has one or the other.
        var right = row.CutRight(canSkip ? 150 : 56, 12);
        if (canSkip) right.BuyButton(out btn_skip);
        var done = right.Middle(56, 56).AsNode(nameof(goCompleted));
        done.Icon(VQSpriteData.eVQSprite.icon_check);
        goCompleted = done.Node;

        var state = row.CutBottom(24, 2).AsNode(nameof(goInProgress));
        goInProgress = state.Node;
        state.CutRight(138, 8).Text(out txt_remaining_value, TextRole.Caption, TextAlign.Right);
        state.Inset(0, 3).Bar(out pb_progress, PlateColor.Yellow);
        row.Text(out txt_title, TextRole.Message, TextAlign.Left);
    }
}
