using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Put into a scene by a developer to try something out: a chosen stage or road, endless fuel. Without it every switch is off.
/// </summary>
public sealed partial class DEBUG_Game : Component
{
    private static DEBUG_Game? instance;
    public static DEBUG_Game? Instance => instance.OrNull();

    /// <summary>Set by "--developer". It shows the social sign-in, and enables keys that players must not press by accident.</summary>
    public static bool DeveloperSwitch { get; set; }

    public eTier actualTier = eTier.none;
    public int actualLevelId = -1;
    public List<Road.eID> testRoads = [];
    public bool disableRoadObjects;
    public bool alwaysShowRevive;
    public bool infiniteArmor;
    public bool infiniteFuel;
    public bool infiniteAmmo;

    // Nothing reads these at present.
    public int challengeLevel = -1, dtutorialIdx = -1;
    public bool forceShowMissionDialogs, forceShowAllMission, skipStoryCinematicAndTexts, forceMorePowerups;

    protected override void OnCreated() => instance = this;

    /// <summary>The stage to play, when both are set.</summary>
    public static eTier ActualTier => Instance?.actualTier ?? eTier.none;
    public static int ActualLevelId => Instance?.actualLevelId ?? -1;

    /// <summary>Replaces the road of the stage when it has more than two pieces.</summary>
    public static List<Road.eID> TestRoads => Instance?.testRoads ?? [];

    public static bool DisableRoadObjects => Instance?.disableRoadObjects ?? false;

    /// <summary>Offers a revive in every mode, any number of times.</summary>
    public static bool AlwaysShowRevive => Instance?.alwaysShowRevive ?? false;

    public static bool InfiniteArmor => Instance?.infiniteArmor ?? false;
    public static bool InfiniteFuel => Instance?.infiniteFuel ?? false;
    public static bool InfiniteAmmo => Instance?.infiniteAmmo ?? false;

    public static int ChallengeLevel => Instance?.challengeLevel ?? -1;
    public static bool ForceShowMissionDialogs => Instance?.forceShowMissionDialogs ?? false;
    public static bool ForceShowAllMission => Instance?.forceShowAllMission ?? false;
    public static bool SkipStoryCinematicAndTexts => Instance?.skipStoryCinematicAndTexts ?? false;
    public static bool ForceMorePowerups => Instance?.forceMorePowerups ?? false;

    public static int DTutorialIdx
    {
        get => Instance?.dtutorialIdx ?? -1;
        set => Instance?.dtutorialIdx = value;
    }

    /// <summary>The run scene then logs in by itself and starts the last stage, without a way through the menus.</summary>
    public static bool IsDebugEnabled() => Instance is { Node.ActiveInTree: true };

    /// <summary>
    /// Moves the story progress to the start of a stage: earlier chapters are unlocked and later ones reset. Returns false and changes
    /// nothing for a stage that does not exist.
    /// </summary>
    public static bool SetActualLevel(eTier tier, int levelId)
    {
        if (tier is < eTier.tier1 or > eTier.tier4 || MissionSystem.GetLevel(tier, levelId) is not { } stage) return false;
        var reached = User.ActualMissionLevel;
        for (var chapter = eTier.tier1; chapter <= tier; chapter++)
        {
            var opens = User.GetUnlockTier(chapter);
            reached[opens.tier] = Math.Max(reached.GetValueOrDefault(opens.tier), opens.levelID + 1);
        }
        reached[tier] = levelId;
        for (var chapter = tier + 1; chapter <= eTier.tier4; chapter++) reached[chapter] = 1;
        (User.LastSelectedTier, User.LastSelectedLevelId) = (tier, levelId);
        Array.Clear(stage.missionParams);
        return true;
    }
}
