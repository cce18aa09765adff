using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

// Loading and saving the profile, and recovering from one that can't be read.
public static partial class User
{
    private const string StoredKey = "PlayerData";

    /// <summary>The last stored profile that could be read without a fault.</summary>
    private const string GoodKey = "PlayerDataGood";

    /// <summary>Prefix of the numbered backups of profiles that were partly or wholly unreadable. They are never deleted.</summary>
    private const string DamagedKey = "PlayerDataDamaged";

    /// <summary>Set by all that changes the profile, so that all changes of a frame cost one write.</summary>
    private static bool needToSaveUserData;

    private static bool isLoaded;

    /// <summary>True once the first login has succeeded or failed. Its reply may change the profile, so nothing is saved before.</summary>
    private static bool isLoginOver;

    /// <summary>True once the game server has answered a login.</summary>
    public static bool IsloggedIn;

    /// <summary>True when all settings were deleted and the program is about to quit: a save would bring the old profile back.</summary>
    private static bool wasReset;

    /// <summary>Reads the profile at the start of the program.</summary>
    internal static void Setup()
    {
        isLoaded = isLoginOver = IsloggedIn = wasReset = needToSaveUserData = false;
        didSendDeviceToken = isWaitingForUpdateUserSaveData = ForceForbidUpdateTimers = IsRated = false;
        completeTimerCount = 0;
        _lastValideWeapon = ePartType.none;
        (Energy_Story, Energy_Challenge, Energy_PVP, Energy_Endurance, Energy_Turret) = (null, null, null, null, null);
        keyPools = [];
        Quests = [];
        News.Clear();
        EnduranceRewards.Clear();
        tokensGained.Clear();
        LastParams.Clear();
        LoadData();
        LoadClock();
    }

    /// <summary>Reads the stored profile, or makes a new one when there is none.</summary>
    public static void LoadData()
    {
        if (ReadStored() is { } data)
        {
            int refused = JsonFields.RefusedCount;
            Read(data);
            LoadNews();
            MoveFutureToNow();
            // Back up a partly unreadable profile: the next save would drop the values that were refused.
            if (JsonFields.RefusedCount > refused) KeepDamaged(Settings.GetText(StoredKey));
            else Settings.Set(GoodKey, Settings.GetText(StoredKey));
            IsSoundEnabled = IsSet("ISEn", true);
        }
        else ResetData();
        isLoaded = true;
    }

    /// <summary>Null when nothing is stored that can be read.</summary>
    private static JsonObject? ReadStored()
    {
        string stored = Settings.GetText(StoredKey);
        if (stored == "") return null;
        if (ToHashTable(stored) is { } data)
        {
            Logger.Log($"Player data loaded! (Data : {data.ToJsonString(compact)})");
            return data;
        }
        KeepDamaged(stored);
        var good = ToHashTable(Settings.GetText(GoodKey));
        Log.Error($"The stored profile can't be read; {(good == null ? "a new one" : "the last good one")} takes its place");
        Settings.Set(StoredKey, Settings.GetText(GoodKey));
        return good;
    }

    private static void KeepDamaged(string stored)
    {
        int number = 1;
        while (Settings.Has(DamagedKey + number)) number++;
        Settings.Set(DamagedKey + number, stored);
    }

    /// <summary>Decodes a scrambled or plain document; null when the text is neither.</summary>
    public static JsonObject? ToHashTable(string text) =>
        JsonFields.Parse(RC4.Decrypt(PlatformData.ScrambleKey, text)) as JsonObject ?? JsonFields.Parse(text) as JsonObject;

    /// <summary>Writes the profile and everything that goes with it, once the first login is over.</summary>
    public static void SaveData()
    {
        if (!isLoaded || !isLoginOver || wasReset) return;
        QuestSystem.Save();
        SaveDataByStr(GetSaveDataStr());
        foreach (var pool in keyPools) pool.Save();
        Set("ISEn", IsSoundEnabled);
        SaveClock();
        SaveNews();
    }

    /// <summary>Stores a document without reading it; the next save overwrites it.</summary>
    public static void SaveDataByStr(string jsonStr) => Settings.Set(StoredKey, RC4.Encrypt(PlatformData.ScrambleKey, jsonStr));

    /// <summary>Called at the end of each frame.</summary>
    public static void SaveWhenAsked()
    {
        if (!needToSaveUserData) return;
        SaveData();
        needToSaveUserData = false;
    }

    /// <summary>Replaces the profile by the server's copy. Returns false, changing nothing, when the copy can't be read.</summary>
    public static bool MergeData(string serverData)
    {
        if (ToHashTable(serverData) is not { Count: > 0 } data)
        {
            Log.Error("The server's copy of the profile can't be read; the one on this device stays");
            return false;
        }
        SaveDataByStr(data.ToJsonString(compact));
        LoadData();
        EndTutorialIfCompleted();
        VIPSystem.Instance.ResetLevel();
        if (Energy_Story != null) InitEnergySystem();
        MissionSystem.ForgetLevelUp();
        GUI_MainMenu.justUnlockedItem.Clear();
        GUI_2D.Instance?.guiTopBar?.RefreshAvatar();
        return true;
    }

    /// <summary>Deletes every setting on this device. The program must quit after it.</summary>
    public static void Reset()
    {
        Settings.DeleteAll();
        wasReset = true;
    }
}
