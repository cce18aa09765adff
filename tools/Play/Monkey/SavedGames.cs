using Sorvik.Engine;
using Sorvik.Game;
using Sorvik.Workshop;
using static Sorvik.Game.MenuTutorial.eID;

namespace Sorvik.Play;

/// <summary>A new player, stage 1-10, the fifth stage of chapter 3, and the finished story.</summary>
internal enum SavedGame { New, Early, Late, Finished }

/// <summary>Makes the profiles that the monkey starts from, by the current balance tables, so that they never go out of date.</summary>
internal static class SavedGames
{
    private static readonly MenuTutorial.eID[] lateTutorials =
    [
        quest, freeChest, mysterybox, forge, tierUnlock, showGameModeExplore, showGameModeEndurance, showGameModeChallenge,
        showGameModeTurret,
    ];

    /// <summary>Turns the new player into the wanted one. The caller plays a frame for each element.</summary>
    public static IEnumerable<int> Make(SavedGame game)
    {
        if (game == SavedGame.New) yield break;
        QuickStart.AtHub();
        while (GameState.FrontScreen() != nameof(GUI_MainMenu)) yield return 0;

        var (chapter, number, cash, gold, tokens) = game switch
        {
            SavedGame.Early => (eTier.tier1, 10, 6000, 60, 8),
            SavedGame.Late => (eTier.tier3, 5, 300_000, 600, 60),
            _ => (eTier.tier4, MissionSystem.GetLevelCountInTier(eTier.tier4), 5_000_000, 5000, 400),
        };
        for (var tier = eTier.tier1; tier <= chapter; tier++)
        {
            DEBUG_Game.SetActualLevel(tier, tier == chapter ? number : MissionSystem.GetLevelCountInTier(tier));
            var car = VehicleDatas.datas.Where(car => car.tier == tier).MinBy(static car => car.displayOrder)!;
            // The cars of finished chapters are fully upgraded, and so ready to evolve.
            int level = tier < chapter ? WeaponDatas.UPGRADE_PER_LEVEL : 2;
            User.RemoveVehicle(car.vType);
            User.AddVehicle(car.vType, new VehicleSaveData(car.vType, level, level, 0, []));
            User.SelectedVehicle = car.vType;
        }
        int damage = game == SavedGame.Early ? 1 : WeaponDatas.UPGRADE_PER_LEVEL;
        User.AddWeapon(ePartType.weapon_rifle, new WeaponSaveData(damage, damage, 0, ePartType.weapon_rifle));
        User.SelectedWeapon = ePartType.weapon_rifle;
        User.CheckTurretWeapon();
        (User.Params[eItemID.coin], User.Params[eItemID.gold]) = (cash, gold);
        foreach (var token in RewardTypes.All.Where(static item => item.ToString().StartsWith("token_"))) User.Params[token] = tokens;
        User.Params[eItemID.bounty_skull_1] = User.Params[eItemID.bounty_skull_2] = 3 * tokens;
        for (var ticket = eItemID.timerTicket0; ticket <= eItemID.timerTicket3; ticket++) User.Params[ticket] = tokens / 8;
        User.PlayCount = 2 * User.GetCompletedLevelCount(User.GetUnlockTier(eTier.tier1));
        User.OnParamChanged();
        User.Energy_Story?.ConsumeEnergy(User.Energy_Story.GetEnergies());

        Lessons.LeaveOnly();
        if (game == SavedGame.Finished) yield break;
        // The other games keep the explainers and the menus' tutorials still to come, so that the monkey meets them.
        Settings.Set(GUI_NewMenuTutorial.ShownSetting, 0);
        foreach (var id in lateTutorials) User.RemoveTutorial(id);
    }
}
