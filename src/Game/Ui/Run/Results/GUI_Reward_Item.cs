using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A small card with one kind of thing that the player has got.</summary>
public static class GUI_Reward_Item
{
    public static void Fill(Area card, DItem item, int amount)
    {
        card.Plate(static (width, height) => new TilePlate(width, height));
        var room = card.Inset(10, 10);
        room.CutBottom(32, 2).Text(out var lbl_qty, TextStyles.Display, 28);
        room.Icon(out var icon);
        GUI_2D.Instance?.SetRewardGUI(item, amount, icon, lbl_qty, null, shortenFormat: false);
    }
}
