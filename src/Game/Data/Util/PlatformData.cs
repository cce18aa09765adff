using System.Runtime.CompilerServices;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The publisher's ids, keys and links. The program calls <see cref="Read"/> before it starts the game.</summary>
public static class PlatformData
{
    private static ILookup<string, string> values = Array.Empty<string>().ToLookup(line => line);

    /// <summary>The key with which stored profiles are scrambled.</summary>
    public static string ScrambleKey => values[nameof(ScrambleKey)].FirstOrDefault("-");

    /// <summary>The base address of the game server; empty for the one that runs inside the game.</summary>
    public static string ServerAddress => Text();

    /// <summary>The same for the back office.</summary>
    public static string BackOfficeAddress => Text();

    /// <summary>The settings screen shows a button for each of these three that is not empty.</summary>
    public static string SupportMail => Text();
    public static string PrivacyPolicy => Text();
    public static string TermsOfService => Text();

    /// <summary>Appended to every request to the game server and the back office, to identify the client.</summary>
    public static string ServerTag => values[nameof(ServerTag)].FirstOrDefault("-");

    /// <summary>The page of the game in its store; empty without one.</summary>
    public static string StoreLink => Text();

    /// <summary>The id of the game's package in that store.</summary>
    public static string PackageID => Text();

    public static eStore Store => Enum.TryParse(Text(), out eStore store) ? store : eStore.GooglePlay;

    // Nothing uses these six so far.
    public static bool EnableNotifications => IsOn();
    public static bool EnableMoreGames => IsOn();
    public static bool EnableLeaderboards => IsOn();
    public static bool EnableAchievements => IsOn();
    public static bool EnableCloud => IsOn();
    public static bool EnableFacebook => IsOn();

    // The game's account ids with the advertising and analytics networks.
    public static string AndroidAppID => Text();
    public static string IOSAppID => Text();
    public static string UWPAppID => Text();
    public static string AppLovin_SdkKey => Text();
    public static string ChartboostAppID => Text();
    public static string ChartboostAppSignature => Text();
    public static string AdColony_AppVersion => Text();
    public static string AdColony_AppID => Text();
    public static string AdColony_InterstitialZone => Text();
    public static string AdColony_RewardedZone => Text();
    public static string FlurryApiKey => Text();
    public static string AppsFlyerDevKey => Text();
    public static string LumenAdAppID => Text();

    /// <summary>The games service's ids, in the order of the leaderboards.</summary>
    public static IReadOnlyList<string> Leaderboards { get; private set; } = [];

    /// <summary>The same for the achievements.</summary>
    public static IReadOnlyList<string> Achievements { get; private set; } = [];

    private static string Text([CallerMemberName] string name = "") => values[name].FirstOrDefault("");

    private static bool IsOn([CallerMemberName] string name = "") => Text(name) != "no";

    /// <summary>Lines of "name = value". Lines that begin with '#' are notes.</summary>
    public static void Read(TextReader settings)
    {
        var read = new List<string[]>();
        for (int number = 1; settings.ReadLine()?.Trim() is { } line; number++)
        {
            if (line == "" || line[0] == '#') continue;
            if (line.IndexOf('=') > 0) read.Add(line.Split('=', 2, StringSplitOptions.TrimEntries));
            else Log.Warn($"Platform settings, line {number}: no name and '='");
        }
        values = read.ToLookup(line => line[0], line => line[1]);
        Leaderboards = [.. values[nameof(Leaderboards)]];
        Achievements = [.. values[nameof(Achievements)]];
    }
}
