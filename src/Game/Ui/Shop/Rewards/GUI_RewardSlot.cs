using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One item that a loot box may hold, on the box's tile in the store. <see cref="Area.RewardSlot"/> creates it.</summary>
public sealed class GUI_RewardSlot : Component
{
    public VQSprite vqs_icon = null!;
    public Label lbl_count = null!;
}
