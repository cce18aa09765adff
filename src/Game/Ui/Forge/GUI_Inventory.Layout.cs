/*
 * Lays the brick wall over the whole screen, puts the header with its back button on top, and
 * leaves the rest to the forge widget.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_Inventory
{
    public Button btn_back = null!;
    public GUI_InventoryForge guiForge = null!;

    protected override void Layout(Area screen)
    {
        screen.Plate(static (width, height) => new ForgeWallPlate(width, height), "wall");
        var menu = FullScreen(screen);
        Header(menu, "FORGE_title", out btn_back, 300).Text("FORGE_hint", TextRole.Body, TextAlign.Right);
        menu.Put(out guiForge);
    }
}
