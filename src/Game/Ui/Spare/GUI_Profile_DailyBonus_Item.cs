/*
 * Shows one day's reward in one of three states. Layout stacks a background for each state under a
 * shared icon and amount, and Init turns on the one background that fits the day.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>One day of the daily rewards as a small cell: still to come, due today, or taken.</summary>
public sealed class GUI_Profile_DailyBonus_Item : Widget
{
    private Node go_notHave = null!, go_active = null!, go_alreadyHave = null!, goIcon = null!, goChestIcon = null!;
    private VQSprite vqIcon = null!, vqChestIcon = null!;
    private Label lbl = null!;
    private DailyBonus? _dailyBonus;

    /// <param name="Day">Counted from 0.</param>
    public void Init(int Day)
    {
        _dailyBonus = DailyBonus.GetDailyBonus(Day);
        // Days wrap around the list: with 7 bonuses, actual day 9 gives 2, so cells 0 and 1 are
        // taken, 2 is due or taken, and the rest are to come. The maximum avoids a division by
        // zero when the list is empty.
        int today = DailyBonus.GetActualDay() % Math.Max(1, DailyBonus.DailyBonuses.Count);
        bool isClaimed = DailyBonus.isActualBonusClaimed;
        go_notHave.SetActive(Day > today);
        go_active.SetActive(Day == today && !isClaimed);
        go_alreadyHave.SetActive(Day < today || Day == today && isClaimed);
        goIcon.SetActive(true);
        goChestIcon.SetActive(false);
        // Without a bonus the state is still shown, but icon and label stay as they were.
        if (_dailyBonus == null) return;
        foreach (var (item, amount) in _dailyBonus.Reward.Items)
            Screens.SetRewardGUI(item, amount, vqIcon, lbl, null, shortenFormat: false);
    }

    protected override void Layout(Area area)
    {
        area.AsNode(out go_notHave).Tile();
        area.AsNode(out go_active).Tile(PlateColor.Yellow);
        area.AsNode(out go_alreadyHave).Tile(PlateColor.Green);
        var front = area.InFront("front").Inset(12);
        front.AsNode(out goChestIcon).Icon(out vqChestIcon, mysterybox_basic);
        var reward = front.AsNode(out goIcon);
        reward.CutBottom(28, 2).Text(out lbl, TextRole.SmallValue);
        reward.Icon(out vqIcon);
    }
}
