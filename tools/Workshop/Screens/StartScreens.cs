using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>The screens before a run, for a player in the middle of the second chapter.</summary>
public static class StartScreens
{
    public static void Chapters() => Prepare().Run(GUI_Story.Open());

    /// <summary>Makes a stage the current and selected one of its chapter, and returns it.</summary>
    public static GameMode Reach(eTier chapter, int number)
    {
        for (var before = eTier.tier1; before < chapter; before++)
            User.ActualMissionLevel[before] = MissionSystem.GetLevelCountInTier(before);
        User.ActualMissionLevel[chapter] = number;
        MissionSystem.Select(chapter, number);
        return MissionSystem.GetLevel(chapter, number)!;
    }

    internal static GUI_2D Prepare()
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
