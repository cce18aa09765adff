/*
 * Shows a popup with a long scoreboard whose buttons go dead once pressed. What was pressed is
 * kept as a set of places apart from the row widgets, and Refresh writes every row's state from
 * that set. A tap therefore only adds its place and refreshes.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>A list of 200 rows, each with a button that can be pressed once.</summary>
public sealed class GUI_GalleryList : GUI_Base
{
    /// <summary>
    /// Places whose button was pressed, counted from 1. Nothing is taken out again, so a press
    /// lasts as long as this object.
    /// </summary>
    private readonly HashSet<int> driven = [];
    private DataList<Row> rows = null!;

    protected override void Layout(Area screen)
    {
        Popup(screen, 760, 640, "GALLERY_rows").ListDown(out rows, pitch: 72);
        CloseButton(out var btn_close);
    }

    protected override void Wire() => OnCloseAction = Dismiss;

    /// <summary>
    /// Has no yield, so the rows are filled as soon as it is called and not at the first step of
    /// the returned enumerator.
    /// </summary>
    public override IEnumerator<Wait> Show(object?[] values)
    {
        Refresh();
        return base.Show([]);
    }

    private void Refresh() => rows.Show(Enumerable.Range(1, 200), (row, place) =>
    {
        row.name.SetText($"{place}. Roadkill");
        // Scores fall evenly from 127,843 at place 1 to 5,060 at place 200, so they stay above
        // zero and lose a digit on the way down.
        row.score.SetText(Util.FormatCash(128460 - place * 617));
        row.btn.IsEnabled = !driven.Contains(place);
        row.btn.Tapped(() =>
        {
            driven.Add(place);
            Refresh();
        });
    });

    private sealed class Row : Widget
    {
        public Button btn = null!;
        public Label name = null!, score = null!;

        protected override void Layout(Area area)
        {
            // Button and score are cut from the right in this order, and the name gets the width
            // that remains.
            var row = area.Well();
            row.CutRight(110).Button(out btn, "GALLERY_go", PlateColor.Yellow);
            row.CutRight(140).Text(out score, TextRole.SmallValue.Gold, TextAlign.Right);
            row.Text(out name, TextRole.Body, TextAlign.Left);
        }
    }
}
