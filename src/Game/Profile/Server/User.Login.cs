using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

// What the game server answers to the login.
public static partial class User
{
    public static void OnLoggedIn(ResponseMsg msg)
    {
        if (msg.userID != -1)
        {
            Log.Info("OnLoggedIn...");
            ID = msg.userID;
            PluginManager.analytics?.SetUserID(ID.ToString());
            try
            {
                if (msg.data is JsonObject data) TakeLoginData(data);
            }
            catch (Exception error)
            {
                // A malformed reply must not keep the player out of the game.
                Log.Error("The login reply", error);
            }

            ServerCommunication.Instance.IsLoggedIn = true;
            ServerCommunication.Instance.IsGameplayEnabled = true;
            CGame.Instance?.GetVehicle()?.RefreshPartDatas();
            SaveDeviceTokenToDB();
            PvPManager.GetPlayerCounts();
            AdminTool.Instance.Send_Login();
        }
        InitEnergySystem();
        SetSocialUserName();
        SERVER_UpdateUserSaveData(holdMyData: true);
        PluginManager.analytics?.TrackEvent(eEvent.LoggedIn, timed: false);
        PvPManager.UpdateServerTime();
        IsloggedIn = true;
        BeginSaving();
    }

    /// <summary>Continues offline with the built-in tables: keys recharge, timers complete and the profile is saved.</summary>
    public static void OnLoggedInFailed(string error)
    {
        ServerCommunication.Instance.IsGameplayEnabled = true;
        // Without tables there are no missions, and stored keys and levels would be cut down to the bare defaults.
        if (!isLoginOver) LoadBuiltInBalances();
        if (Energy_Story == null) InitEnergySystem();
        BeginSaving();
        CheckConnection();
        PluginManager.analytics?.TrackEvent(eEvent.LoggedInFailed, new Dictionary<string, object> { ["msg"] = error }, timed: false);
        Log.Warn($"User - OnLoggedInFailed: {error}");
    }

    /// <summary>Enables saving, and requests a save for the changes made so far.</summary>
    private static void BeginSaving()
    {
        isLoginOver = true;
        needToSaveUserData = true;
    }

    private static void TakeLoginData(JsonObject data)
    {
        if (data.PlayerName("n") is { } name)
        {
            Name = name;
            Log.Info($"Name: {name}");
        }
        LoadBalances(data);
        TakeEnduranceRewards(data);
        TakeNotices(data);
        foreach (var entry in data.Objects("tl"))
            if (entry.Int("levelID") is { } level && entry.Int("leagueID") is { } league)
                EnduranceManager.Instance.SetLeagueID(level, (eLeagueID)Math.Clamp(league, (int)eLeagueID.bronze, (int)eLeagueID.max));
    }

    private static void CheckConnection()
    {
        if (GUI_2D.Instance is { } screens) screens.Run(screens.CheckConnection());
    }
}
