/*
 * Shows a popup with 200 generated rows, to try a long list. Layout creates the row list and the
 * close button; OnCreated then wires the button and adds the rows, so it relies on Layout having
 * run.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>A list of 200 rows, each with a button.</summary>
public sealed class GUI_GalleryList : GUI_Base
{
    private RowList rows = null!;
    private Button btn_close = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 760, 640, "GALLERY_rows");
        panel.CutBottom(64).CutRight(200, 0).Button(out btn_close, "GALLERY_back", PlateColor.Steel);
        panel.Rows(out rows, 64);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        OnCloseAction = Close;
        btn_close.Tapped(Close);
        for (int i = 0; i < 200; i++) Add(i + 1);
    }

    private void Add(int place) => rows.Add(row =>
    {
        row.Plate(static (width, height) => new WellPlate(width, height));
        row = row.Inset(14, 6);
        // Button and score are cut from the right first; the name gets the width that remains.
        row.CutRight(110).Button(out var btn, "GALLERY_go", PlateColor.Yellow);
        row.CutRight(140).Text(out var score, TextStyles.DisplayGold, 28, TextAlign.Right);
        row.Text(out var name, TextStyles.Quiet, 24, TextAlign.Left);
        // Falls from 127843 in row 1 to 5060 in row 200, so the figures differ in width and stay
        // positive.
        score.Set(128460 - place * 617);
        name.Text = $"{place}. Roadkill";
        // Places count from 1, but the list counts from 0.
        btn.Tapped(() => rows.JumpTo(place - 1));
    });
}
