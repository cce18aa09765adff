using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

// Chooses patterns and fills their places as the vehicle comes near.
public sealed partial class RoadObjectGenerator
{
    /// <summary>A duel's road is free at its start and has a gate at its end, which nobody reaches in fair play.</summary>
    private const float DuelStart = 100, DuelEnd = 300_000, DuelEndZone = 130;

    /// <summary>The set of the story stage or of the duel.</summary>
    public List<RoadObjectPattern>? PatternList;
    public List<RoadObjectPattern>? ChallengePatternList, EndurancePatternList, TurretPatternList;

    /// <summary>What is laid on the present stage.</summary>
    private RoadObjectPattern[] patterns = [];

    /// <summary>How often a pattern was chosen in this run.</summary>
    private int patternCount;

    /// <summary>The pattern that is laid out now; none where no pattern fits.</summary>
    private RoadObjectPattern? lastPattern;

    /// <summary>Its next element.</summary>
    private int patternId;

    /// <summary>Where the next pattern begins when none is laid out.</summary>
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

    /// <summary>Chooses what is laid next: what the stage prescribes there, else anything that may begin there.</summary>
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
        // It is tried again with every step of the vehicle, and said once.
        if (!hasFailed) Debug.LogError($"Pattern not found! + {patternType} at {dist} m, {patterns.Length} patterns {CGame.ActualLevelId}");
        hasFailed = true;
        return null;
    }

    private int CountFixes(RoadObjectPattern pattern)
    {
        int count = 0;
        foreach (var fix in pattern.levelFixes)
            if (fix.levelID == User.LastSelectedLevelId && fix.fixedID == patternCount) count++;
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

    /// <summary>Fills the present pattern as far as the vehicle sees, and lays further ones behind it.</summary>
    private void LayPatterns()
    {
        if (DEBUG_Game.DisableRoadObjects) return;
        FillPattern();
        while (true)
        {
            // Where nothing fitted the road stays empty, and goes on at the border of what is seen.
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

    /// <summary>Places what an element asks for, if it appears at all. False when this and all later ones have to wait.</summary>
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
        if (element is RoadObjectPatternElement_Spawner more && placed is RoadObject_Spawner spawner) spawner.spawnables = more.spawnables;
        return true;
    }

    private static bool Appears(RoadObjectPattern pattern, RoadObjectPatternElement element) => element.group switch
    {
        RoadObjectPatternElement.Alone => Rng.Game.Value * 100 <= element.probability,
        >= 0 => pattern.CanSpawnGroupID(element.group),
        _ => false,
    };

    /// <summary>Places all that a pattern asks for, where it lies, at once and whatever the chances say.</summary>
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
