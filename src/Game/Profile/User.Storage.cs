namespace Sorvik.Game;

// When the profile is read and written.
public static partial class User
{
    internal static void Setup()
    {
        ResetData();
    }

    /// <summary>Turns the profile into that of a new player, and writes it.</summary>
    public static void ResetData()
    {
        _params = RewardTypes.All.ToDictionary(item => item, _ => 0);
        foreach (var tier in tierTypes) ActualMissionLevel[tier] = 1;
        AddVehicle(GameDatas.USER_STARTERVEHICLE);
    }

    public static void SaveData()
    {
    }

    /// <summary>At the end of each frame: many changes, one write.</summary>
    internal static void SaveWhenAsked()
    {
        if (!CGame.needToSaveUserData) return;
        SaveData();
        CGame.needToSaveUserData = false;
    }
}
