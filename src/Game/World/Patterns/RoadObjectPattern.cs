using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A short stretch of road and what may stand on it. The spawner lays patterns one behind the other; since only one of them is laid out
/// at a time, the pattern itself is moved there and no copy is made.
/// </summary>
public sealed class RoadObjectPattern
{
    /// <summary>The kind of road that a pattern fits.</summary>
    public enum ePattern
    {
        /// <summary>A road of the usual width.</summary>
        General = 0,

        /// <summary>A narrow alley.</summary>
        Alley = 1,
    }

    /// <summary>Identifies the pattern in error messages.</summary>
    public string name = "";
    public ePattern patternType;
    public float length = 40;
    public float width = 10;

    /// <summary>The metres of road between which the pattern may begin, both included.</summary>
    public float minDistance = -1, maxDistance = 100000;

    /// <summary>In the order in which the vehicle meets them: the spawner stops at the first that is too far away.</summary>
    public RoadObjectPatternElement[] elements = [];

    /// <summary>The chance in percent of each group of elements, which appear together or not at all.</summary>
    public List<float> GroupProbabilities = [];

    /// <summary>The path of a turret's vehicle.</summary>
    public CatmullRomSpline? spline;

    /// <summary>The only stage of the set that the pattern is for; -1 for all.</summary>
    public int GameModeLevelID = -1;

    /// <summary>The group of challenges that the pattern was made for. No rule reads it.</summary>
    public int ChallengeLevel = -1;

    /// <summary>Positions in some stages' pattern sequence that this pattern must fill.</summary>
    public List<LevelFix> levelFixes = [];

    // ---- state of the current placement ----

    /// <summary>The z at which the pattern begins.</summary>
    public float z;

    /// <summary>The pattern's length when a change of the road's width cuts it short; -1 otherwise.</summary>
    public float tmpLength = -1;

    /// <summary>The outcome of each group's roll in the current placement.</summary>
    public readonly Dictionary<int, bool> CanSpawnGroups = new(4);

    public float GetLength() => tmpLength != -1 ? tmpLength : length;

    public void CleanUp()
    {
        CanSpawnGroups.Clear();
        tmpLength = -1;
    }

    public void Reset()
    {
        z = 0;
        CleanUp();
    }

    /// <summary>Rolls a group's chance once per placement.</summary>
    public bool CanSpawnGroupID(int id)
    {
        if (CanSpawnGroups.TryGetValue(id, out bool appears)) return appears;
        return CanSpawnGroups[id] = GroupProbabilities[id] >= Rng.Game.Value * 100;
    }
}

/// <summary>A place in a pattern, and what may stand there.</summary>
public class RoadObjectPatternElement
{
    /// <summary>The <see cref="group"/> of an element that rolls its own probability.</summary>
    public const int NoGroup = -1;

    public RoadObject.eRoadObjectType type = RoadObject.eRoadObjectType.zombie_normal;

    /// <summary>From the middle of the road at the beginning of the pattern.</summary>
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;

    /// <summary>In percent; counts only without a group.</summary>
    public float probability = 100;

    public int group = NoGroup;

    /// <summary>True to keep the rotation given here; otherwise the object may turn at random.</summary>
    public bool isFixedRotation;

    /// <summary>True for a zombie that runs across the road as the vehicle comes near.</summary>
    public bool crosses;

    /// <summary>True for a mission's target, which gets its own marker.</summary>
    public bool loadTargetMarker;
}

/// <summary>A slot for a spawner, which releases more objects when the vehicle has come near.</summary>
public sealed class RoadObjectPatternElement_Spawner : RoadObjectPatternElement
{
    /// <summary>Sorted by time. Entries are consumed: each is released once per run scene.</summary>
    public List<RoadObject_Spawner.Spawnable> spawnables = [];
}
