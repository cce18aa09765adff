using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

// The copy of the profile on the game server. A player who signs in to the social network has one; it follows him to other devices.
public static partial class User
{
    private static bool isWaitingForUpdateUserSaveData;

    /// <summary>True from the sending of an upload until its reply arrives.</summary>
    public static bool IsWaitingForUpdateUserSaveData => isWaitingForUpdateUserSaveData;

    private static string? SocialID =>
        PluginManager.social is { } social && social.IsLoggedIn(eSocialAdapter.Facebook) ? social.GetID(eSocialAdapter.Facebook) : null;

    /// <summary>
    /// Uploads the profile if the player is signed in and uploads are on. With <paramref name="holdMyData"/> false, the reply carries the
    /// server's copy, which replaces the local one.
    /// </summary>
    public static void SERVER_UpdateUserSaveData(bool holdMyData)
    {
        var server = ServerCommunication.Instance;
        if (SocialID is not { } socialID || server.GetServerTime() == DateTime.MinValue || !NeedToSaveUserEnabled)
        {
            ForgetPause();
            CheckConnection();
            return;
        }
        server.SetCommand(eCommand.GAME_UpdateUserSaveData);
        server.AddParams("fbID", socialID);
        server.AddParams("un", Name);
        server.AddParams("md", holdMyData ? "1" : "0");
        server.AddParams("usd", GetSaveDataStr());
        server.AddParams("aID", SelectedAvatar.ToString());
        server.AddParams("sdv", LastSaveDataVersion.ToString());
        server.AddParams("pi", ServerCommunication.PLATFORM_ID.ToString());
        server.AddParams("bv", ServerCommunication.BALANCE_VERSION_ID.ToString());
        isWaitingForUpdateUserSaveData = true;
        server.StartGameRequest(OnUserSaveDataUpdated, OnUserSaveDataFailed, EndUpload);
    }

    private static void EndUpload()
    {
        isWaitingForUpdateUserSaveData = false;
        ForgetPause();
    }

    public static void OnUserSaveDataUpdated(ResponseMsg msg)
    {
        Debug.Log("ccc - OnUserSaveDataUpdated - 1");
        if (msg.userID != -1)
        {
            ID = msg.userID;
            Debug.Log($"ccc - OnUserSaveDataUpdated - 2 - {ID}");
            if (msg.data is JsonObject data) TakeServerCopy(data);
        }
        CheckConnection();
        isWaitingForUpdateUserSaveData = false;
        GUI_2D.Instance?.guiTopBar?.RefreshParams();
        GUI_2D.Instance?.guiTopBar?.RefreshBadges();
        ForgetPause();
    }

    private static void TakeServerCopy(JsonObject data)
    {
        if (data.Int("sdv") is { } version) LastSaveDataVersion = Math.Max(LastSaveDataVersion, version) + 1;
        if (CGame.Instance is { HasApplicationPause: true })
        {
            // The game was paused during the upload: ignore this reply and upload the newer state.
            SERVER_UpdateUserSaveData(holdMyData: true);
            return;
        }
        Log.Info($"LastSaveDataVersion: {LastSaveDataVersion}");
        if (data.Text("sd") is not { } copy) return;
        Log.Info("server copy received");
        if (!MergeData(copy)) return;
        QuestSystem.LoadAnew();
        // The copy may have been sent during a run: the next one would forget the skulls of its missions.
        MissionSystem.PayMissions();
        needToSaveUserData = true;
        foreach (var level in MissionSystem.MissionLevels) level.RefreshActualLevel();
        NeedToSaveUserEnabled = true;
        SERVER_UpdateUserSaveData(holdMyData: true);
        LoadBalances(data);
    }

    public static void OnUserSaveDataFailed(string error)
    {
        CheckConnection();
        EndUpload();
        Log.Warn($"User - OnUserSaveDataFailed: {error}");
    }

    private static void ForgetPause()
    {
        if (CGame.Instance is { } root) root.HasApplicationPause = false;
    }

    // ---- after signing in: which copy does the player want? ----

    public static void SERVER_GetFBUser(string fbID)
    {
        ServerCommunication.Instance.SetCommand(eCommand.GAME_GetFBUser);
        ServerCommunication.Instance.AddParams("fbID", fbID);
        ServerCommunication.Instance.StartGameRequest(OnGetFBUser, OnGetFBUserFailed);
    }

    public static void OnGetFBUser(ResponseMsg msg)
    {
        if (msg.userID == -1 || msg.data is not JsonObject data) return;
        if (data.Text("sd") is { } copy)
        {
            if (ToHashTable(copy) is not { } theirs)
            {
                Log.Error("The server's copy of the profile can't be read; both copies stay as they are");
                return;
            }
            if (!JsonNode.DeepEquals(theirs, StoredCopy))
            {
                GUI_2D.Instance?.Run(GUI_FBLoggedIn.Open(theirs));
                return;
            }
        }
        SettleServerCopy(holdMyData: true);
    }

    /// <summary>Uploads once while uploads are switched off.</summary>
    internal static void SettleServerCopy(bool holdMyData)
    {
        NeedToSaveUserEnabled = true;
        SERVER_UpdateUserSaveData(holdMyData);
        NeedToSaveUserEnabled = false;
    }

    /// <summary>The profile as it is stored on this device; null when there is none that can be read.</summary>
    internal static JsonObject? StoredCopy => ToHashTable(Settings.GetText(StoredKey));

    public static void OnGetFBUserFailed(string error) => Log.Warn($"User - OnGetFBUserFailed: {error}");

    // ---- name and avatar ----

    /// <summary>Adopts the social network's name, unless the server has already confirmed it once.</summary>
    public static void SetSocialUserName()
    {
        if (IsSocialNameSet || PluginManager.social?.GetMe() is not { name: not "" } me) return;
        Name = me.name;
        needToSaveUserData = true;
        SERVER_UpdateUserName(Name, OnUserNameUpdated);
    }

    public static void OnUserNameUpdated(ResponseMsg msg) => IsSocialNameSet = true;

    public static void SERVER_UpdateUserName(string newUserName, RequestFinished? req) =>
        SERVER_UpdateUser(newUserName, SelectedAvatar, req);

    public static void SERVER_UpdateUserAvatarID(RequestFinished? req) => SERVER_UpdateUser(null, SelectedAvatar, req);

    public static void SERVER_UpdateUser(string? name, int avatarID, RequestFinished? req)
    {
        ServerCommunication.Instance.SetCommand(eCommand.GAME_UpdateUser);
        if (name != null) ServerCommunication.Instance.AddParams("un", name);
        ServerCommunication.Instance.AddParams("ua", avatarID.ToString());
        ServerCommunication.Instance.StartGameRequest(req, null);
    }

    // ---- the connection screen's retry ----

    public static void SERVER_CheckConnection()
    {
        var server = ServerCommunication.Instance;
        // Without an account nothing would be sent, and the connection screen would wait for ever.
        if (!server.IsLoggedIn || ID == -1) server.Login();
        else
        {
            server.SetCommand(eCommand.GAME_CheckConnection);
            server.StartGameRequest(OnServerConnectionChecked, OnServerConnectionCheckedFailed);
        }
    }

    public static void OnServerConnectionChecked(ResponseMsg msg) => CheckConnection();

    public static void OnServerConnectionCheckedFailed(string error) => Log.Warn($"User - OnServerConnectionCheckedFailed: {error}");
}
