using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

// Chooses patterns and spawns their elements as the vehicle comes near.
public sealed partial class RoadObjectGenerator
{
    /// <summary>A duel's road is free at its start and has a gate at its end, which nobody reaches in fair play.</summary>
    private const float DuelStart = 100, DuelEnd = 300_000, DuelEndZone = 130;

    /// <summary>
    /// A striker charges from afar. One that stood before this place would meet the car where nothing counts yet, just after the opening.
    /// </summary>
    private const float FirstStriker = GameLogic.StartZone + 100;

    /// <summary>The set of the story stage or of the duel.</summary>
    public List<RoadObjectPattern>? PatternList;
    public List<RoadObjectPattern>? ChallengePatternList, EndurancePatternList, TurretPatternList;

    /// <summary>The patterns that the current stage may use.</summary>
    private RoadObjectPattern[] patterns = [];

    /// <summary>How often a pattern was chosen in this run.</summary>
    private int patternCount;

    /// <summary>The current pattern; null when no pattern fits.</summary>
    private RoadObjectPattern? lastPattern;

    /// <summary>Index of the current pattern's next element.</summary>
    private int patternId;

    /// <summary>Where the next pattern begins.</summary>
    private float patternEnd;

    private CatmullRomSpline? spline;
    private bool spawnedPVPEndGate, patternHasEndGate;
    private bool hasFailed;

    /// <summary>The path of a turret's vehicle.</summary>
    public CatmullRomSpline? GetSpline() => spline;

    private ref List<RoadObjectPattern>? SetOf(GameMode mode)
    {
        switch (mode.LevelMode)
        {
            case GameMode.eLevelMode.turret: return ref TurretPatternList;
            case GameMode.eLevelMode.endurance: return ref EndurancePatternList;
            case GameMode.eLevelMode.challenge: return ref ChallengePatternList;
            default: return ref PatternList;
        }
    }

    private void LoadPatternSet()
    {
        if (GameLogic.Instance?.gameMode is { } mode) SetOf(mode) = PatternSets.Load(mode);
    }

    private void SelectPatterns()
    {
        var mode = GameLogic.Instance?.gameMode;
        var set = mode == null ? null : SetOf(mode);
        patterns = [.. set?.Where(pattern => pattern.GameModeLevelID == -1 || pattern.GameModeLevelID == mode!.levelID) ?? []];
        foreach (var pattern in patterns) pattern.Reset();
    }

    /// <summary>
    /// Chooses the next pattern: one that a level fix prescribes, else any whose distance window fits. Null if there is none.
    /// </summary>
    public RoadObjectPattern? GeneratePattern(float dist, RoadObjectPattern.ePattern patternType)
    {
        patternCount++;
        int prescribed = 0, fitting = 0;
        foreach (var pattern in patterns)
        {
            if (pattern.patternType != patternType) continue;
            prescribed += CountFixes(pattern);
            if (pattern.minDistance <= dist && dist <= pattern.maxDistance) fitting++;
        }
        int choice = Rng.Game.Range(0, prescribed > 0 ? prescribed : fitting);
        foreach (var pattern in patterns)
        {
            if (pattern.patternType != patternType) continue;
            if (prescribed > 0) choice -= CountFixes(pattern);
            else if (pattern.minDistance <= dist && dist <= pattern.maxDistance) choice--;
            if (choice < 0) return pattern;
        }
        // The choice is retried at every distance update, but the error is logged once.
        if (!hasFailed) Debug.LogError($"Pattern not found! + {patternType} at {dist} m, {patterns.Length} patterns {CGame.ActualLevelId}");
        hasFailed = true;
        return null;
    }

    private int CountFixes(RoadObjectPattern pattern)
    {
        int count = 0, stage = MissionSystem.Selected?.levelID ?? 0;
        foreach (var fix in pattern.levelFixes)
            if (fix.levelID == stage && fix.fixedID == patternCount) count++;
        return count;
    }

    private bool PlacePattern(RoadObjectPattern.ePattern kind)
    {
        lastPattern?.CleanUp();
        lastPattern = GeneratePattern(patternEnd, kind);
        (patternId, patternHasEndGate) = (0, false);
        if (lastPattern == null)
        {
            patternCount--;
            return false;
        }
        hasFailed = false;
        lastPattern.CleanUp();
        lastPattern.z = patternEnd;
        return true;
    }

    /// <summary>Spawns the current pattern's elements up to the generate distance, and appends further patterns.</summary>
    private void LayPatterns()
    {
        if (DEBUG_Game.DisableRoadObjects) return;
        FillPattern();
        while (true)
        {
            // Without a pattern the road stays empty, and the next try is at the generate distance.
            patternEnd = lastPattern != null
                ? lastPattern.z + lastPattern.GetLength()
                : MathF.Max(patternEnd, distanceTaken + GenerateDistance - 1);
            if (distanceTaken <= patternEnd - GenerateDistance) return;
            if (!PlacePattern(GameLogic.Instance?.roadGenerator?.GetPattern(patternEnd) ?? RoadObjectPattern.ePattern.General)) return;
            FillPattern();
        }
    }

    private void FillPattern()
    {
        for (; lastPattern != null && patternId < lastPattern.elements.Length; patternId++)
            if (!Fill(lastPattern, lastPattern.elements[patternId])) return;
    }

    /// <summary>Spawns an element if its chance roll succeeds. Returns false when it and all later elements have to wait.</summary>
    private bool Fill(RoadObjectPattern pattern, RoadObjectPatternElement element)
    {
        var (type, place) = (element.type, element.position with { Z = element.position.Z + pattern.z });
        if (distanceTaken <= place.Z - GenerateDistance) return false;
        if (IsMode(GameMode.eLevelMode.pvp))
        {
            if (type == powerup_coin) return true;
            if (place.Z < DuelStart || patternHasEndGate) return false;
            if (distanceTaken > DuelEnd - GenerateDistance && !spawnedPVPEndGate)
            {
                spawnedPVPEndGate = patternHasEndGate = true;
                SpawnRoadObject(challenge_finish, new Vector3(0, 0, DuelEnd), Quaternion.Identity, element.isFixedRotation, false);
                return false;
            }
            if (place.Z >= DuelEnd - DuelEndZone) return false;
        }

        var road = GameLogic.Instance?.roadGenerator;
        if (road != null && road.IsInNoObjectArea(place, type)) return true;
        if (!Appears(pattern, element)) return true;
        if (type == zombie_striker && place.Z < FirstStriker && !IsMode(GameMode.eLevelMode.turret)) return true;
        if (IsPowerUpPlace(type)) type = NextPowerUp();
        if (type == Unknown) return true;
        if (road != null && road.GetPattern(place.Z) != pattern.patternType)
        {
            // The road narrows or widens here: the rest of the pattern does not fit.
            pattern.tmpLength = place.Z - pattern.z;
            return false;
        }
        if (!r_pools.ContainsKey(type) && missing.Add(type))
            Debug.LogError($"Pattern '{pattern.name}', element {patternId}: there is no pool of {type}, its places on the road stay empty");
        if (SpawnRoadObject(type, place, element.rotation, element.isFixedRotation, element.loadTargetMarker) is not { } placed)
            return true;
        CreateMarkers(placed);
        if (element.crosses && placed is RoadObject_ZombieNormal walker) walker.WaitToCross();
        if (element is RoadObjectPatternElement_Spawner more && placed is RoadObject_Spawner spawner) spawner.spawnables = more.spawnables;
        return true;
    }

    private static bool Appears(RoadObjectPattern pattern, RoadObjectPatternElement element) => element.group switch
    {
        RoadObjectPatternElement.NoGroup => Rng.Game.Value * 100 <= element.probability,
        >= 0 => pattern.CanSpawnGroupID(element.group),
        _ => false,
    };

    /// <summary>Spawns every element of a pattern at once, ignoring their chances.</summary>
    public void GenerateObjects(RoadObjectPattern p)
    {
        foreach (var element in p.elements)
        {
            var placed = SpawnRoadObject(element.type, element.position with { Z = element.position.Z + p.z }, element.rotation,
                element.isFixedRotation, loadTargetMarker: false);
            if (placed is RoadObject_ZombieNormal zombie) zombie.TurnAnimMode();
        }
    }
}
