using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Game.Tests.Levels;

/// <summary>The events of missions: one that nothing sends or nothing counts would leave its mission open for ever.</summary>
public sealed partial class EventTests : LevelFixture
{
    /// <summary>
    /// An alley is a part of the city, NoMoreMissions only marks the end of the story, and the store sells nothing for real money
    /// (PinboardTests checks that no quest asks for that).
    /// </summary>
    private static readonly Mission.eType[] neverSent = [ReachAlley, NoMoreMissions, BuyIAP];

    /// <summary>Files that name events only to count or to describe them.</summary>
    private static readonly string[] readers =
    [
        "Mission.Events", "Mission.Kinds", "Mission.Texts", "Mission_PVP", "Quest.Texts", "Quest.Routes", "QuestLook",
        "GameLogic.Markers", "GameLogic.SetUp", "GMChallenge", "GMEndurance", "GameMode.Missions", "Catalogue",
        "GUI_HUD.Modes", "GUI_Story", "GUI_Story_Tier",
    ];

    [GeneratedRegex(@"\beType\.(\w+)")]
    private static partial Regex Named();

    [Fact]
    public void Every_event_is_reported_by_somebody()
    {
        var sent = new HashSet<Mission.eType>(Sources().SelectMany(file => Named().Matches(File.ReadAllText(file)))
            .Where(name => Enum.TryParse<Mission.eType>(name.Groups[1].Value, out _)).Select(name =>
                Enum.Parse<Mission.eType>(name.Groups[1].Value)));
        // Events of tokens are computed from the token's grade, so no sender names them.
        sent.UnionWith([GetTokenBronze, GetTokenSilver, GetTokenGold, SpendTokenBronze, SpendTokenSilver, SpendTokenGold]);
        Assert.Equal(neverSent.Order(), Enum.GetValues<Mission.eType>().Except(sent));
    }

    private static IEnumerable<string> Sources([CallerFilePath] string here = "") =>
        Directory.EnumerateFiles(Path.Combine(Path.GetDirectoryName(here)!, "..", "..", "..", "src", "Game"), "*.cs",
            SearchOption.AllDirectories)
            .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}") &&
                !readers.Contains(Path.GetFileNameWithoutExtension(file)));

    [Fact]
    public void Every_event_can_be_a_goal()
    {
        var stage = MissionSystem.GetLevel(eTier.tier1, 1)!;
        var goals = Enum.GetValues<Mission.eType>().Where(type => IsMission(type) || IsQuest(type));
        // NoEvent ends a league run, a missed zombie ends a challenge, and rammed barrels count in duels.
        Assert.Equal([NoEvent, ReachAlley, MissZombie, HitBarrels], Enum.GetValues<Mission.eType>().Except(goals));

        bool IsMission(Mission.eType type) => !new Mission(type, 1).GetDescription(stage).StartsWith("Please");
        bool IsQuest(Mission.eType type) => new QuestDaily(1, Quest.eType.daily, type, 1, new DReward()).GetName() is not ("N/A" or "");
    }
}
