using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.eItemID;
using static Sorvik.Game.GUI_RewardItemCard.eRewardItemParticleType;

namespace Sorvik.Workshop;

/// <summary>Opens the reward and not-enough popups with made-up contents.</summary>
public static class RewardScreens
{
    public static void Reward() => RunScreens.Open<GUI_GetReward_2D>(static () => [Haul()]);

    /// <summary>The not-enough popup, for a player who has unlocked every way to get the item.</summary>
    public static void Short(eItemID item, int missing) => RunScreens.Open<GUI_NotEnoughPopup>(() =>
    {
        OpenEverything();
        return [item, missing];
    });

    /// <summary>Each chapter stands at its last stage.</summary>
    public static void OpenEverything()
    {
        foreach (var stage in MissionSystem.MissionLevels)
        {
            stage.LoadLevelBalance();
            if (stage is Level)
                User.ActualMissionLevel[stage.tier] = Math.Max(User.ActualMissionLevel.GetValueOrDefault(stage.tier), stage.levelID);
        }
    }

    /// <summary>The longest names and the widest numbers.</summary>
    public static DReward Haul() => new(
        new[] { (coin, 128_400), (gold, 25), (token_weapon_upgrade_bronze, 10), (token_vehicle_parts_silver, 4), (bounty_skull_1, 3) }
            .Select(static entry => KeyValuePair.Create(new DItem(entry.Item1, 0), entry.Item2)));

    /// <summary>The large cards: with each sparkle, and bare.</summary>
    public static void Cards()
    {
        var screens = GalleryScene.StartGame();
        Lay(GUI_RewardItemCard.InstantiateCardForReward(coin), -460, 110).Set(new DItem(coin, 0), 2500, true, true, simple);
        Lay(GUI_RewardItemCard.InstantiateCardForReward(token_weapon_gold), -150, 110)
            .Set(new DItem(token_weapon_gold, 0), 2, true, true, special);
        Lay(GUI_RewardItemCard.InstantiateCardForReward(energy_story), 160, 110).Set(new DItem(energy_story, 0), 5, true, true, popup);
        Lay(GUI_RewardItemCard.InstantiateCardForReward(vipPoint), 470, 110).Set(new DItem(vipPoint, 0), 40, true, true, simple);
        eItemID[] lesser =
            [gold, ammo_shotgun, timerTicket1, token_vehicle_bronze, token_vehicle_silver, refillStoryEnergy, bounty_skull_2];
        for (int i = 0; i < lesser.Length; i++)
        {
            var card = Lay(GUI_RewardItemCard.InstantiateCardForBundleReward(lesser[i]), (i - 3) * 170, -220);
            card.Set(new DItem(lesser[i], 0), 12, needCardBackground: i < 6, true, GUI_RewardItemCard.eRewardItemParticleType.none);
        }

        Area.Around(new Node("slot", screens.Node) { LocalPosition = new Vector3(0, 330, -50) }, 78, 76).RewardSlot(out var slot);
        screens.SetRewardGUI(new DItem(token_vehicle_silver, 0), 4, slot.vqs_icon, slot.lbl_count, null, shortenFormat: false);

        GUI_RewardItemCard Lay(GUI_RewardItemCard card, float x, float y)
        {
            card.Node.SetParent(screens.Node, keepWorldPose: false);
            card.Node.LocalPosition = new Vector3(x, y, -50);
            return card;
        }
    }
}
