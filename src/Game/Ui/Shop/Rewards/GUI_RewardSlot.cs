using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>What a loot box may hold, on its tile in the store. The tile fills it; <see cref="Area.RewardSlot"/> makes one.</summary>
public sealed class GUI_RewardSlot : Component
{
    public VQSprite vqs_icon = null!;
    public Label lbl_count = null!;
}
