/*
 * Divides the forge into a shelf of tokens on the left and three furnaces beside it, with the busy
 * notice in front. The shelf has a row for each family and a cell for each grade. The tokens array
 * is filled in that order, because SetTokens works back from an index to family and grade: index 7
 * is family 2, grade 1. Each token gets its recipe's id here, which Refresh later looks up.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_InventoryForge
{
    public readonly GUI_InventoryForgeSlot[] slots = new GUI_InventoryForgeSlot[3];

    /// <summary>Family by family: bronze, silver, gold.</summary>
    private readonly GUI_InventoryForgeToken[] tokens = new GUI_InventoryForgeToken[families.Length * Grades];

    private Button btnCloseNoSlot = null!;
    private Label lblNoSlot = null!;
    private Node goPopupNoSlot = null!, goPopupNoSlotAnim = null!, goPopupNoSlotBG = null!;

    protected override void Layout(Area area)
    {
        var whole = area.Middle(1500, area.Height);
        var shelf = whole.CutLeft(Math.Clamp(whole.Width * 0.34f, 340, 450)).Tile().Inset(4, 0);
        foreach (var (family, row) in shelf.Rows(families.Length, 4).Index()) LayOutFamily(row, family);
        foreach (var (i, place) in whole.Columns(slots.Length, 12).Index()) place.Put(out slots[i], $"slot{i}").idx = i;
        LayOutNoSlot(area.InFront(nameof(goPopupNoSlot), 5));
    }

    private void LayOutFamily(Area row, int family)
    {
        const float between = 22;
        var (name, bronze, recipe) = families[family];
        row = row.AsNode($"family{family}");
        row.CutTop(28, 0).Text(name, TextRole.Caption, TextAlign.Left);
        foreach (var (grade, cell) in row.Inset(0, 2).Columns(Grades, between).Index())
        {
            var token = cell.Put(out tokens[family * Grades + grade], (bronze + grade).ToString());
            // Grade 1 takes the family's first recipe and grade 2 the next one; bronze gets none,
            // as no recipe here makes it.
            token.id = grade == 0 ? DTokenConvert.eType.none : recipe + grade - 1;
            if (grade == 0) continue;
            // Counted from the cell's middle: at a cell width of 100, x is -61, the centre of the
            // gap of 22 to its left.
            cell.At(-(cell.Width + between) / 2, 0, 18, 18).Icon(out _, arrow, $"arrow{grade}").Node.LocalEuler = new(0, 0, 180);
        }
    }

    private void LayOutNoSlot(Area popup)
    {
        goPopupNoSlot = popup.Node;
        // Twice the interface's size, so that the shade reaches beyond it on all sides.
        goPopupNoSlotBG = popup.At(0, 0, 2 * InterfaceSpace.Width, 2 * InterfaceSpace.Height)
            .Sheet(Color.Black.WithAlpha(0.7f), nameof(goPopupNoSlotBG)).Node;
        var panel = popup.Middle(620, 320).InFront(nameof(goPopupNoSlotAnim));
        goPopupNoSlotAnim = panel.Node;
        panel = panel.Panel("FORGE_busy_title", PlateColor.Red);
        panel.CutBottom(72).Middle(260, 72).Button(out btnCloseNoSlot, "LBL_ok", PlateColor.Yellow, Key.Enter);
        panel.CutLeft(96).Middle(84, 84).Icon(icon_forge);
        panel.Text(out lblNoSlot, TextRole.Message, TextAlign.Left);
    }
}
