using System.Numerics;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>
/// All small pictures of the interface, as large as there is room for and at 26 units, where they must still be told apart.
/// </summary>
public sealed class GUI_GalleryIcons : GUI_Base
{
    private const int Columns = 16, Rows = 15;
    private const float Small = 26;

    protected override void Layout(Area screen)
    {
        var cells = FullScreen(screen, topBar: false).Rows(Rows, 2).SelectMany(static row => row.Columns(Columns, 2));
        foreach (var ((id, data), cell) in VQSpriteData.All.OrderBy(static entry => entry.Key).Zip(cells))
        {
            Show(cell.CutRight(Small, 0));
            Show(cell);

            void Show(Area place) => place.Icon(id).Node.LocalScale *= new Vector3(1, data.tiling.Y / data.tiling.X, 1);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        OnCloseAction = Close;
    }
}
