using System.Globalization;
using Sorvik.Engine;

namespace Sorvik.Game;

// Values stored in this device's settings instead of the profile document. Setters write to the settings directly.
public static partial class User
{
    /// <summary>The player's id on the game server; -1 until it has given one.</summary>
    public static int ID
    {
        get => Settings.GetInt("vq_uid", -1);
        set => Settings.Set("vq_uid", value);
    }

    /// <summary>Which set of balance tables the server sent last.</summary>
    public static int LastBalanceVersion
    {
        get => Settings.GetInt("vq_lb_v");
        set => Settings.Set("vq_lb_v", value);
    }

    /// <summary>The version of the server's copy of the profile.</summary>
    public static int LastSaveDataVersion
    {
        get => Settings.GetInt("vq_sd_v", 1);
        set => Settings.Set("vq_sd_v", value);
    }

    /// <summary>True if the profile is uploaded: the player has then chosen between this device's copy and the server's.</summary>
    public static bool NeedToSaveUserEnabled
    {
        get => IsSet("ntsue", false);
        set => Set("ntsue", value);
    }

    /// <summary>True once the server has confirmed the name taken over from the social network.</summary>
    public static bool IsSocialNameSet
    {
        get => IsSet("ISSns", false);
        set => Set("ISSns", value);
    }

    public static bool IsMusicEnabled
    {
        get => IsSet("IMEn", true);
        set => Set("IMEn", value);
    }

    public static bool IsNotificationEnabled
    {
        get => IsSet("INEn", true);
        set => Set("INEn", value);
    }

    public static bool IsGoreModeEnabled
    {
        get => IsSet("IGEn", true);
        set => Set("IGEn", value);
    }

    public static bool IsBeastmodeWatched
    {
        get => IsSet("IBmw", false);
        set => Set("IBmw", value);
    }

    /// <summary>True once the gift for new players was given.</summary>
    public static bool IsStarterRewardAdded
    {
        get => IsSet("Isra", false);
        set => Set("Isra", value);
    }

    /// <summary>True once this device has given the gold for taking over a profile of the first client version.</summary>
    public static bool IsFilippinoRewardAdded
    {
        get => IsSet("Ifra", false);
        set => Set("Ifra", value);
    }

    /// <summary>Daily reward boxes started so far.</summary>
    public static int DailyRewardBoxCount
    {
        get => Settings.GetInt("Drbc");
        set => Settings.Set("Drbc", value);
    }

    public static eQuality Quality
    {
        get => (eQuality)Settings.GetInt("Qual");
        set => Settings.Set("Qual", (int)value);
    }

    /// <summary>When a best moment was last shared for a reward.</summary>
    public static DateTime LastShotRewardTime
    {
        get => FromTicks(long.TryParse(Settings.GetText("LSRT"), CultureInfo.InvariantCulture, out long ticks) ? ticks : 0);
        set => Settings.Set("LSRT", value.Ticks.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>The version of the game for which the news popup last appeared.</summary>
    public static string lastVersion
    {
        get => Settings.GetText("lastVersion");
        set => Settings.Set("lastVersion", value);
    }

    /// <summary>The league last shown to the player, for each league stage.</summary>
    public static eLeagueID GetLastLeagueID(int levelID) => (eLeagueID)Settings.GetInt($"lli_{levelID}", (int)eLeagueID.bronze);

    public static void SetLastLeagueID(int levelID, eLeagueID leagueID) => Settings.Set($"lli_{levelID}", (int)leagueID);

    private static bool IsSet(string key, bool otherwise) => Settings.GetInt(key, otherwise ? 1 : 0) == 1;

    private static void Set(string key, bool value) => Settings.Set(key, value ? 1 : 0);

    /// <summary>Converts stored ticks to a date. Damaged values are clamped to the valid range.</summary>
    internal static DateTime FromTicks(long ticks) => new(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks));
}
