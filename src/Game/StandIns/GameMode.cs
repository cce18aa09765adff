/*
 * Describes one stage: its place in the story, its missions, its requirements and its rules. Modes
 * such as GMEndurance and GMPvP derive from it, and the virtual methods are hooks whose defaults
 * do nothing or return a neutral value.
 */
namespace Sorvik.Game;

public class GameMode
{
    public enum eLevelMode
    {
        level = 0,
        challenge = 1,
        endurance = 2,
        explore = 3,
        pvp = 4,
        turret = 5,
    }

    public eTier tier;
    public int levelID;
    public int scoreMultiplier;
    public eTier RequiredTier;
    public int RequiredLevel;
    public List<Mission> missions = [];
    /// <summary>
    /// Refers to the list in GameDatas and doesn't copy it, so stages share it unless given their
    /// own.
    /// </summary>
    public IReadOnlyList<Road.eID> FixRoadList = GameDatas.FixRoadList;
    public MissionVehicle? MissionVehicle;
    public string Name = "";
    public bool FuelEnabled = true;
    public bool IsInverseControl;
    public bool IsBeastModeEnabled = true;
    /// <summary>
    /// Defaults to level, the enum's 0; derived modes don't get another value by themselves.
    /// </summary>
    public eLevelMode LevelMode;
    public TurretModeData? turretModeData;
    public List<eTier> AvailableCarTier = [];
    /// <summary>
    /// Three slots, as in checkedNegativeMissions, so only indexes 0 to 2 are valid in either.
    /// </summary>
    public float[] missionParams = new float[3];
    public bool[] checkedNegativeMissions = new bool[3];
    public int BestScore;
    public bool IsJustCompleted { get; set; }

    public virtual bool LoadLevelBalance() => true;
    /// <summary>
    /// A factor of 1 leaves cash unchanged.
    /// </summary>
    public virtual float GetCashMultiplier() => 1;
    public virtual void RefreshActualLevel() { }
    public virtual void OnStart() { }
    public virtual void OnEndGame() { }
    public virtual void OnDistanceTaken(float distance) { }
    public virtual void OnZombieKilled(int count) { }

    /// <summary>
    /// Returns the first mission of the type in list order, so a second one of the same type is
    /// never reached; null if there is none.
    /// </summary>
    public Mission? GetMission(Mission.eType type)
    {
        foreach (var mission in missions)
            if (mission.type == type) return mission;
        return null;
    }
}
