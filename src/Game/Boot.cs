using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Starts the game's data. Profile, catalogues, prices and missions need each other, so they are set up one after the other,
/// here and nowhere else. Balance and language texts must have been handed over before.
/// </summary>
public static class Boot
{
    private static bool hasStarted;

    /// <summary>Fills all static classes anew. The program calls it once, and tests before each case.</summary>
    public static void Start()
    {
        hasStarted = true;
        GameLoop.FrameEnded -= User.SaveWhenAsked;
        User.ParamsChanged -= GUI_2D.OnParamsChanged;

        CGame.Setup();
        PluginManager.Setup();
        GameDatas.Setup();
        VehicleDatas.Setup();
        WeaponCollection.Setup();
        WeaponDatas.Setup();
        PartDatas.Setup();
        Metascore.Setup();
        VIPSystem.Setup();
        QuestSystem.Setup();
        AchievementSystem.Setup();
        DailyBonus.Setup();
        BountySystem.Setup();
        FlashSaleManager.Setup();
        SpecialOfferManager.Setup();
        PvPManager.Setup();
        EnduranceManager.Setup();
        MissionSystem.Setup();
        MenuTutorial.Setup();
        GUI_MainMenu.Setup();
        GUI_Notification.Setup();
        GUI_CarSelect_Popup.Setup();
        GUI_Garage.Setup();
        ScoreManager.Setup();
        ControlManager.Setup();
        GameLayers.Setup();
        LevelTemplates.Register();
        GUI_RewardItemCard.RegisterTemplates();
        ServerCommunication.Setup();
        AdminTool.Setup();
        User.Setup();

        GameLoop.FrameEnded += User.SaveWhenAsked;
        User.ParamsChanged += GUI_2D.OnParamsChanged;
    }

    internal static void EnsureStarted()
    {
        if (!hasStarted) Start();
    }
}
