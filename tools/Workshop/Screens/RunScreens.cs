/*
 * Puts the pause, revive or results screen over a level's HUD scene, and plays the menu tutorials
 * one after another. The three single screens share Open, which builds the scene, hides the HUD
 * and then shows the screen with its values. The tutorials start from the gallery's game instead
 * and run as a coroutine on its screens.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>Opens the screens of a run directly, without driving first.</summary>
public static class RunScreens
{
    public static void Pause() => Open<GUI_Pause>(static () => []);
    public static void Revive() => Open<GUI_Revive>(static () => Offer);
    public static void Results() => Open<GUI_Results>(static () => [Ride()]);

    /// <summary>All pages, each when the one before is closed.</summary>
    public static void Explainers()
    {
        var screens = GalleryScene.StartGame();
        screens.Run(Explain());

        static IEnumerator<Wait> Explain()
        {
            foreach (var kind in Enum.GetValues<GUI_NewMenuTutorial.eType>())
            {
                yield return Wait.For(GUI_2D.Instance!.ShowIE<GUI_NewMenuTutorial>(kind));
                yield return Wait.Frame;
            }
        }
    }

    public static object?[] Offer => [0, GameDatas.REVIVE_GOLD_1, GameLogic.eState.endedFuel];

    /// <summary>
    /// The values come as a function so that they are computed after HudScene.Build. Ride depends
    /// on this order, since it reads the mission levels and sets the pending level-up.
    /// </summary>
    internal static void Open<T>(Func<object?[]> values) where T : GUI_Base, new()
    {
        HudScene.Build(GameMode.eLevelMode.level);
        World.Current.Find<GUI_HUD>()!.Node.SetActive(false);
        GUI_2D.Instance!.Show<T>(values());
    }

    /// <summary>A long ride that has completed its stage: the widest numbers.</summary>
    public static Result Ride()
    {
        // Takes the first entry of the level mode; the list must hold one, because the next line
        // reads its tier and ID.
        var stage = MissionSystem.MissionLevels.Find(static entry => entry.LevelMode == GameMode.eLevelMode.level)!;
        (MissionSystem.needToHandleLevelUp_Tier, MissionSystem.needToHandleLevelUp_LevelID) = (stage.tier, stage.levelID);
        // CashReward is the sum of the four parts: 11,284 + 11,070 + 10,860 + 10,482 = 43,696. The
        // VIP cash is not in it.
        return new Result
        {
            GameMode = stage,
            Score = 1_128_460,
            IsBestScore = true,
            Kills = 1214,
            CoinsCollected = 1086,
            VehicleCashBonus = 15,
            CashReward_score = 11_284,
            CashReward_kills = 11_070,
            CashReward_collected = 10_860,
            CashReward_vehicle = 10_482,
            CashReward = 43_696,
            CashRewardVIP = 13_370,
        };
    }
}
