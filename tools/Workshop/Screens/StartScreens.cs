using System.Numerics;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>The screens before a run, for a player in the middle of the second chapter. The game itself opens only the first.</summary>
public static class StartScreens
{
    public static void Chapters() => Prepare().Run(GUI_Story.Open());

    public static void AllModes() => Prepare().Run(GUI_StartGame.Open(User.LastSelectedTier, User.LastSelectedLevelId));

    public static void SkipMission() => Prepare().Run(GUI_SkipMission.Open(0, null, new Vector3(0, 100, 0)));

    public static void Recommendations()
    {
        var screens = Prepare();
        Reach(eTier.tier2, 9).requirements =
            [new(RequirementType.vehicle, (float)eVehicle.pickup), new(RequirementType.weapon, (float)ePartType.weapon_minigun)];
        screens.Show<GUI_Recommendations>();
    }

    /// <summary>Makes a stage the current and selected one of its chapter, and returns it.</summary>
    public static GameMode Reach(eTier chapter, int number)
    {
        for (var before = eTier.tier1; before < chapter; before++)
            User.ActualMissionLevel[before] = MissionSystem.GetLevelCountInTier(before);
        User.ActualMissionLevel[chapter] = number;
        (User.LastSelectedTier, User.LastSelectedLevelId) = (chapter, number);
        return MissionSystem.GetLevel(chapter, number)!;
    }

    private static GUI_2D Prepare()
    {
        var screens = GalleryScene.StartGame();
        Lessons.SkipMenus();
        Reach(eTier.tier2, 9);
        User.AddVehicle(VehicleDatas.GetBestVehicleForTier(eTier.tier2));
        User.AddWeapon(ePartType.weapon_rifle);
        User.SelectedWeapon = ePartType.weapon_rifle;
        return screens;
    }
}
